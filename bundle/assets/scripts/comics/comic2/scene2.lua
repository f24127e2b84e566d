local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic2', 2, {
  comic.Back('comics/2/top'),
  comic.Part{ image = 'comics/2/teeters', x = 480, y = 500, life = 'teeter', sound = 'audio/sfx/comics/deck' },
  comic.Back('comics/2/edge'),
  comic.Say{ 'comic2_who', x = 290, y = 230, at = 1.2, sound = 'audio/sfx/comics/granny_speaks' },
  comic.Say{ 'comic2_not_now', x = 740, y = 180, at = 2.8,
             sound = 'audio/sfx/comics/quilla_speaks', balloon = 'small' },
})
