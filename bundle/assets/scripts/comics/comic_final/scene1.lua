local comic = ReadFile('scripts/comics/comic.lua')

local parts = { comic.Back('comics/4/square') }
for i, work in ipairs{ { 'gold', 230, 230 }, { 'red', 560, 190 }, { 'green', 860, 250 }, { 'red', 380, 150 } } do
  table.insert(parts, comic.Part{ image = 'comics/4/firework_' .. work[1], x = work[2], y = work[3], at = i * 0.7,
                                  life = 'firework', sound = i % 2 == 1 and 'audio/sfx/comics/fireworks' or nil })
end
for _, guest in ipairs{ { 'singer', 250, 640 }, { 'lady', 926, 650 }, { 'strong_man', 96, 730 },
                        { 'captain', 800, 730 }, { 'boy', 216, 790 }, { 'granny', 356, 770 },
                        { 'owner', 674, 770 } } do
  table.insert(parts, comic.Part{ image = 'comics/4/' .. guest[1], x = guest[2], y = guest[3] })
end
table.insert(parts, comic.Part{ image = 'comics/4/cheered', x = 512, y = 770 })
table.insert(parts, comic.Tell{ 'comic4_season' })
table.insert(parts, comic.Say{ 'comic4_to_quilla', x = 850, y = 330, at = 1.4, left = true, balloon = 'shout',
                               sound = 'audio/sfx/comics/captain_speaks' })
comic.Scene('comic_final', 1, parts)
