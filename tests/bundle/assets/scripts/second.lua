local rows = { name = 'rows', w = kMax, fit = true }
for i = 1, 20 do
  table.insert(rows, Text{ label = '#Row ' .. i, y = i * 44, w = 400, h = 40, font = { '__DEFAULT', 30, kInk } })
end

MakeDialog{
  name = 'second',
  Bitmap{ image = 'ui/white', scale = 16, tint = Color(1, 0.91, 0.79) },
  Window{ name = 'list', x = kCenter, y = 100, w = 400, h = 400, (ScrollingWindow or Window)(rows) },
  SetStyle(gButtons),
  Button{ name = 'back', label = '#Back', x = kCenter, y = 560, command = function() SwapToModal('scripts/menu.lua') end },
}
