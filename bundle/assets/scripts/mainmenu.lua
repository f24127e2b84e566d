-- The title screen
local function ShowPlayer()
  local name = GetUserName(GetCurrentUser())
  SetLabel('welcome1', LookupString(name == '' and 'who_cooks' or 'cooking_tonight') .. ' ' .. name)
end

MakeDialog{
  name = 'mainmenu',
  Bitmap{ image = 'menu/sky' },
  AnimBitmap{ image = 'menu/wheel', x = 246, y = 270, off_x = 200, off_y = 200 },
  Bitmap{ image = 'menu/ground' },
  Bitmap{ image = 'menu/lamps' },
  Twinkles(15, 100, 54, 125, 302, 66, 333, 32, 693, 34, 760, 97, 842, 137, 933, 133, 821, 21, 210, 31),
  Bitmap{ image = 'menu/title', x = 30, y = 8 },
  AnimBitmap{ image = 'menu/quilla', x = 70, y = 302, off_x = 143, off_y = 448 },

  Button{ name = 'leave', parent = gCloseButton, x = kMax - 80, y = 8, command = function()
    if Ask('leave_title', 'leave_question') then LeaveGame() end
  end },

  Bitmap{
    name = 'buttons_holder', image = 'menu/booth', x = 584, y = 232,
    SetStyle(gLargeButton),
    Button{ name = 'gamemode1', label = 'play', parent = gPlayButton, x = kCenter, y = 140, default = true,
            command = function()
              if CheckUsers() then SwapToModal('scripts/chooserestaurant.lua') end
            end },
    Button{ name = 'changeplayer', label = 'players', x = kCenter, y = 244,
            command = function()
              if CheckUsers() then ChoosePlayer() end
              ShowPlayer()
            end },
    Button{ name = 'options', label = 'options', x = kCenter, y = 340,
            command = function() DoModal('scripts/options.lua') end },
    Text{ name = 'welcome1', x = 64, y = 440, w = kMax - 128, h = 36, font = { kRound, 22, kCream },
          flags = kHAlignCenter + kVAlignCenter + kAutoShrink },
  },
}
ShowPlayer()
EnterMainMenu()

local trouble = TakeSaveTrouble()
if trouble ~= '' then Tell('save_title', trouble) end
