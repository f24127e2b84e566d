local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic_final', 2, {
  comic.Back('comics/4/heights'),
  comic.Part{ image = 'comics/4/rides', x = 512, y = 120, life = 'sway' },
  comic.Tell{ 'comic4_at_last' },
  comic.Say{ 'comic4_ride', x = 420, y = 420, at = 1.4, left = true, sound = 'audio/sfx/comics/quilla_speaks' },
})
