local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic1', 2, {
  comic.Back('comics/1/galley'),
  comic.Part{ image = 'comics/1/peeks', x = 690, y = 152 },
  comic.Part{ image = 'comics/1/fans', x = 890, y = 742 },
  comic.Part{ image = 'comics/1/captain', x = 330, y = 744 },
  comic.Say{ 'comic1_done', x = 340, y = 318, at = 0.6, left = true, sound = 'audio/sfx/comics/captain_speaks' },
  comic.Say{ 'comic1_was', x = 800, y = 176, at = 2.3, balloon = 'small', sound = 'audio/sfx/comics/quilla_asks' },
  comic.Say{ 'comic1_sails', x = 890, y = 434, at = 3.8, left = true, sound = 'audio/sfx/comics/granny_speaks' },
})
