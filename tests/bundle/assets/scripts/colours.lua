-- Changes the colour of the whole screen on every frame, and shows what came back from JSON and an asset list.
local saved = JsonStringify{ title = 'Colours', steps = 90 }
local read = JsonParse(saved)
LoadAssets('scripts/assets.lua', 'Screens')

MakeDialog{
  name = 'colours',
  Bitmap{ name = 'sky', image = 'ui/white', scale = 16 },
  Text{ name = 'title', label = '#' .. read.title, font = { '__DEFAULT', 64, Color(0.23, 0.16, 0.25) },
        flags = kHAlignCenter + kVAlignCenter },
}

for step = 0, read.steps do
  local t = step / read.steps
  SetColor('sky', Color(1 - 0.5 * t, 0.7 + 0.25 * t, 0.5 + 0.4 * t))
  WaitFrame()
end
CloseWindow()
