-- The fair's lamps go on one after another while the game reads its configuration. The main menu, which lies below, takes
-- this evening over as it is: config/menu/start_scene.ini begins with it.
local kLamps = 14
local kDark, kLit = Color(0.42, 0.36, 0.58), Color(1, 1, 1)

local screen = {
  name = 'start_loader',
  Bitmap{ image = 'menu/sky' },
  Bitmap{ image = 'menu/cloud_1', x = 630, y = 165 },
  Bitmap{ image = 'menu/cloud_2', x = 50, y = 301 },
  Bitmap{ image = 'menu/cloud_3', x = 690, y = 340 },
  Bitmap{ image = 'menu/cloud_4', x = 370, y = 417 },
  Bitmap{ image = 'menu/far', y = 280 },
  Bitmap{ image = 'ui/loader/cable', y = 330 },
}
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
