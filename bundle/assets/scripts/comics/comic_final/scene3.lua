local comic = ReadFile('scripts/comics/comic.lua')

local parts = {
  comic.Back('comics/4/heights'),
  comic.Part{ image = 'comics/4/sleeps', x = 512, y = 120, life = 'sway' },
}
for i = 0, 2 do
  table.insert(parts, comic.Part{ image = 'comics/4/z', x = 640, y = 340, at = 0.4 + i * 0.8, life = 'snore' })
end
table.insert(parts, comic.Say{ 'comic4_dishes', x = 250, y = 740, at = 2, sound = 'audio/sfx/comics/guest_speaks' })
comic.Scene('comic_final', 3, parts)
