local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic3', 4, {
  comic.Back('comics/3/hall'),
  comic.Part{ image = 'comics/3/tastes', x = 530, y = 622 },
  comic.Part{ image = 'comics/3/serves', x = 220, y = 744 },
  comic.Part{ image = 'comics/3/mops', x = 850, y = 744, at = 1.8, enter = 'from_right' },
  comic.Say{ 'comic3_through', x = 480, y = 332, at = 0.9, sound = 'audio/sfx/comics/guest_speaks' },
  comic.Say{ 'comic3_noticed', x = 876, y = 418, at = 2.9, left = true, balloon = 'small',
             sound = 'audio/sfx/comics/granny_speaks' },
  comic.Say{ 'comic3_more', x = 300, y = 246, at = 4.2, balloon = 'small', sound = 'audio/sfx/comics/quilla_asks' },
})
