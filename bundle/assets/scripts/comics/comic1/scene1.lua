local comic = ReadFile('scripts/comics/comic.lua')

local parts = { comic.Back('comics/1/quay') }
for i = 0, 4 do
  table.insert(parts, comic.Part{ image = 'comics/puff', x = 677, y = 290, life = 'smoke', shift = i * 0.6 })
end
for _, part in ipairs{
  comic.Part{ image = 'comics/1/strolls', x = 230, y = 712, enter = 'from_left' },
  comic.Tell{ 'comic1_rides', at = 0.4 },
  comic.Say{ 'comic1_smoke', x = 320, y = 330, at = 2.1, sound = 'audio/sfx/comics/quilla_asks' },
  comic.Say{ 'comic1_supper', x = 800, y = 470, at = 3.6, below = true, left = true,
             sound = 'audio/sfx/comics/captain_speaks' },
} do table.insert(parts, part) end
comic.Scene('comic1', 1, parts)
