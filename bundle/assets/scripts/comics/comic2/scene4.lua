local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic2', 4, {
  comic.Back('comics/2/pool'),
  comic.Part{ image = 'comics/2/eats', x = 440, y = 610, enter = 'swim_in', life = 'bob' },
  comic.Part{ image = 'comics/2/splash', x = 440, y = 560, at = 0.28, enter = 'splash',
              sound = 'audio/sfx/comics/splash' },
  comic.Say{ 'comic2_good', x = 440, y = 360, at = 2.4, left = true, sound = 'audio/sfx/comics/guest_speaks' },
  comic.Say{ 'comic2_dry', x = 720, y = 310, at = 4.2, balloon = 'small', sound = 'audio/sfx/comics/quilla_speaks' },
})
