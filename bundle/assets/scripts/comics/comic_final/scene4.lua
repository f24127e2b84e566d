local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic_final', 4, {
  comic.Back('comics/4/kitchen'),
  comic.Part{ image = 'comics/4/dries', x = 300, y = 640, life = 'bob' },
  comic.Part{ image = 'comics/4/balances', x = 750, y = 700 },
  comic.Part{ image = 'comics/4/hushes', x = 510, y = 744 },
  comic.Say{ 'comic4_quiet', x = 440, y = 350, at = 0.6, left = true, sound = 'audio/sfx/comics/captain_speaks' },
  comic.Say{ 'comic4_crash', x = 660, y = 410, at = 2.2, balloon = 'shout',
             sound = 'audio/sfx/comics/crash' },
  comic.Say{ 'comic4_heard', x = 770, y = 40, at = 3.6, below = true, balloon = 'small',
             sound = 'audio/sfx/comics/quilla_speaks' },
  comic.Tell{ 'comic4_end', at = 5 },
})
