local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic3', 1, {
  comic.Back('comics/3/door'),
  comic.Part{ image = 'comics/3/brave', x = 300, y = 738, enter = 'from_left' },
  comic.Part{ image = 'comics/3/afraid', x = 590, y = 744, at = 1, enter = 'from_left',
              sound = 'audio/sfx/comics/knees' },
  comic.Tell{ 'comic3_away' },
  comic.Say{ 'comic3_noise', x = 400, y = 296, at = 2, sound = 'audio/sfx/comics/quilla_asks' },
  comic.Say{ 'comic3_knees', x = 640, y = 396, at = 3.4, sound = 'audio/sfx/comics/knees', balloon = 'small' },
  comic.Say{ 'comic3_not_afraid', x = 676, y = 560, at = 4.8, sound = 'audio/sfx/comics/guest_speaks' },
})
