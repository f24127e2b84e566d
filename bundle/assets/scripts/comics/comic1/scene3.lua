local comic = ReadFile('scripts/comics/comic.lua')

local parts = {
  comic.Back('comics/1/rays'),
  comic.Tell{ 'comic1_pan' },
  comic.Part{ image = 'comics/1/throws', x = 290, y = 555, life = 'tosses' },
  comic.Part{ image = 'comics/1/fish', x = 590, y = 305, life = 'toss' },
  comic.Part{ image = 'comics/1/counter', x = 512, y = 612 },
}
-- Noses come up one after another.
for i, nose in ipairs{ { 'boy', 226, 940 }, { 'lady', 376, 982 }, { 'gentleman', 530, 950 }, { 'wanderer', 700, 950 },
                       { 'strong_man', 856, 950 } } do
  table.insert(parts, comic.Part{ image = 'comics/1/smells_' .. nose[1], x = nose[2], y = nose[3], at = 0.6 + i * 0.5,
                                  enter = 'rise', life = 'nod', sound = 'audio/sfx/comics/sniff' })
end
table.insert(parts, comic.Say{ 'comic1_sniff_1', x = 190, y = 536, at = 1.4, balloon = 'tiny', left = true })
table.insert(parts, comic.Say{ 'comic1_sniff_2', x = 530, y = 548, at = 2.4, balloon = 'tiny' })
table.insert(parts, comic.Say{ 'comic1_sniff_3', x = 778, y = 538, at = 3.6, balloon = 'cry' })
comic.Scene('comic1', 3, parts)
