-- The fair's lamps go on one after another while the game reads its configuration. They hang over the main menu, whose
-- config/menu/start_scene.ini begins as this ends.
local kLamps = 14
local kDark, kLit = Color(0.42, 0.36, 0.58), Color(1, 1, 1)

local screen = { name = 'start_loader', Bitmap{ image = 'ui/loader/cable', y = 330 } }
for i = 1, kLamps do
  local x = 68 + 68 * (i - 1)
  local way = (x + 20) / 1064
  table.insert(screen, Bitmap{ name = 'lamp' .. i, image = 'ui/loader/lamp', x = x - 28, y = 334 + 352 * way * (1 - way), tint = kDark })
end
MakeDialog(screen)

StartConfigPreload()
local lit = 0
while lit < kLamps do
  WaitFrame()
  if lit + 1 <= GetConfigPreloadProgress() * kLamps then -- the last one only when all has been read
    lit = lit + 1
    SetColor('lamp' .. lit, kLit)
  end
end
WaitFrame()
EnableWindow('welcome_holder', true)
CreateScenes()
CloseWindow()
