local comic = ReadFile('scripts/comics/comic.lua')

local parts = {
  comic.Back('comics/1/rays'),
  comic.Part{ image = 'comics/1/throws', x = 230, y = 640, life = 'tosses' },
  comic.Part{ image = 'comics/1/fish', x = 530, y = 390, life = 'toss' },
  comic.Tell{ 'comic1_pan' },
}
-- Noses come up one after another.
for i, nose in ipairs{ { 'boy', 120, 870 }, { 'lady', 300, 940 }, { 'gentleman', 500, 880 }, { 'wanderer', 700, 880 },
                       { 'strong_man', 900, 880 } } do
  table.insert(parts, comic.Part{ image = 'comics/1/smells_' .. nose[1], x = nose[2], y = nose[3], at = 0.6 + i * 0.5,
                                  enter = 'rise', life = 'nod', sound = 'audio/sfx/comics/sniff' })
end
table.insert(parts, comic.Say{ 'comic1_sniff_1', x = 150, y = 540, at = 1.4, balloon = 'small' })
table.insert(parts, comic.Say{ 'comic1_sniff_2', x = 356, y = 530, at = 2.4, balloon = 'small' })
table.insert(parts, comic.Say{ 'comic1_sniff_3', x = 920, y = 530, at = 3.6, balloon = 'shout', left = true })
comic.Scene('comic1', 3, parts)
