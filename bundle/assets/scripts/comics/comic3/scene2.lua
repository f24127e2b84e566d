local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic3', 2, {
  comic.Back('comics/3/dark'),
  comic.Part{ image = 'comics/3/eyes_quilla', x = 440, y = 520 },
  comic.Part{ image = 'comics/3/eyes_boy', x = 610, y = 600, life = 'shake' },
  comic.Part{ image = 'comics/3/eyes_1', x = 230, y = 270, at = 1, enter = 'pop', sound = 'audio/sfx/comics/ghosts' },
  comic.Say{ 'comic3_huu_1', x = 280, y = 230, at = 1.2, balloon = 'small' },
  comic.Part{ image = 'comics/3/eyes_2', x = 800, y = 330, at = 2.4, enter = 'pop', sound = 'audio/sfx/comics/ghosts' },
  comic.Say{ 'comic3_huu_2', x = 760, y = 280, at = 2.6, balloon = 'small', left = true },
  comic.Part{ image = 'comics/3/eyes_3', x = 520, y = 380, at = 3.8, enter = 'pop', sound = 'audio/sfx/comics/ghosts' },
  comic.Part{ image = 'comics/3/eyes_4', x = 200, y = 620, at = 4.1, enter = 'pop' },
  comic.Say{ 'comic3_huu_3', x = 260, y = 590, at = 4.3 },
})
