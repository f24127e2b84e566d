local comic = ReadFile('scripts/comics/comic.lua')

-- The ship begins to swing at once; nobody minds but Quilla.
comic.Scene('comic1', 4, {
  comic.Back('comics/1/deck', 'deck'),
  comic.Part{ image = 'comics/1/proud', x = 210, y = 736, life = 'deck' },
  comic.Part{ image = 'comics/1/salutes', x = 840, y = 736, life = 'deck' },
  comic.Part{ image = 'comics/1/hired', x = 512, y = 736, life = 'deck' },
  comic.Part{ image = 'comics/1/hat', x = 512, y = 736, image_x = 5, image_y = -453, life = 'deck', at = 0.7,
              enter = 'drop', sound = 'audio/sfx/comics/hat' },
  comic.Say{ 'comic1_fits', x = 140, y = 396, at = 1.7, sound = 'audio/sfx/comics/granny_speaks' },
  comic.Say{ 'comic1_only', x = 618, y = 262, at = 3, sound = 'audio/sfx/comics/quilla_asks' },
  comic.Say{ 'comic1_hold', x = 872, y = 372, at = 4.6, left = true, balloon = 'small',
             sound = 'audio/sfx/comics/captain_speaks' },
})
