local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic2', 1, {
  comic.Back('comics/2/climb'),
  comic.Part{ image = 'comics/2/climbs', x = 470, y = 530, angle = -11.5, enter = 'from_left', life = 'rattle' },
  comic.Tell{ 'comic2_surprise' },
  comic.Say{ 'comic2_kitchen', x = 470, y = 300, at = 1.4, left = true, sound = 'audio/sfx/comics/guest_speaks' },
  comic.Say{ 'comic2_walk', x = 718, y = 200, at = 3, sound = 'audio/sfx/comics/quilla_asks', balloon = 'small' },
  comic.Say{ 'comic2_soup', x = 216, y = 352, at = 4.6, left = true, balloon = 'small',
             sound = 'audio/sfx/comics/granny_speaks' },
})
