local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic2', 3, {
  comic.Back('comics/2/fall', 'shake'),
  comic.Part{ image = 'comics/2/falls', x = 500, y = 440, angle = 38, life = 'shake',
              sound = 'audio/sfx/comics/plunge' },
  comic.Part{ image = 'comics/2/bowler', x = 560, y = 130, life = 'hover' },
  comic.Part{ image = 'comics/2/soup', x = 320, y = 110, life = 'hover', shift = 0.5 },
  comic.Say{ 'comic2_scream', x = 650, y = 330, at = 0.5, balloon = 'shout' },
  comic.Say{ 'comic2_gone', x = 250, y = 270, at = 2.2, balloon = 'small', left = true,
             sound = 'audio/sfx/comics/granny_speaks' },
})
