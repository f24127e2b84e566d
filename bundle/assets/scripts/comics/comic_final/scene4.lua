local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic_final', 4, {
  comic.Back('comics/4/kitchen'),
  comic.Part{ image = 'comics/4/dries', x = 360, y = 640, life = 'bob' },
  comic.Part{ image = 'comics/4/balances', x = 800, y = 750 },
  comic.Part{ image = 'comics/4/hushes', x = 560, y = 750 },
  comic.Say{ 'comic4_quiet', x = 476, y = 340, at = 0.6, left = true, sound = 'audio/sfx/comics/captain_speaks' },
  comic.Say{ 'comic4_crash', x = 810, y = 440, at = 2.2, balloon = 'shout', left = true,
             sound = 'audio/sfx/comics/crash' },
  comic.Say{ 'comic4_heard', x = 640, y = 44, at = 3.6, below = true, balloon = 'small',
             sound = 'audio/sfx/comics/quilla_speaks' },
  comic.Tell{ 'comic4_end', x = 512, y = 700, at = 5 },
})
