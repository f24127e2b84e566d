-- The main menu. What lies behind its buttons, and how they come, tell the scenes in config/menu.
local function ShowPlayer()
  local name = GetUserName(GetCurrentUser())
  SetLabel('cook', LookupString(name == '' and 'who_cooks' or 'cooking_tonight') .. ' ' .. name)
end

-- What a main menu can have and this one doesn't
local function Without(...)
  local places = {}
  for _, name in ipairs{ ... } do table.insert(places, Window{ name = name }) end
  return Window(places)
end

MakeDialog{
  name = 'mainmenu',
  Bitmap{ image = 'menu/evening' }, -- until the scenes are there
  MainMenu{
    Without('changeplayer', 'switchplayer', 'gamemode2', 'moregames', 'strategyguide'),
    AnimBitmap{ name = 'welcome_holder', image = 'menu/quilla', x = 70, y = 302, off_x = 143, off_y = 448 },
    Bitmap{
      name = 'play_buttons_holder', image = 'menu/booth', x = 584, y = 232,
      Button{ name = 'gamemode1', label = 'play', parent = gPlayButton, x = kCenter, y = 140, default = true,
              command = function()
                if CheckUsers() then SetGameMode(1) end
              end },
      Text{ name = 'cook', x = 64, y = 440, w = kMax - 128, h = 36, font = { kRound, 22, kCream },
            flags = kHAlignCenter + kVAlignCenter + kNoWrap + kAutoShrink },
    },
    Window{
      name = 'buttons_holder', x = 584, y = 232, w = 430, h = 520,
      SetStyle(gLargeButton),
      Button{ name = 'players', label = 'players', x = kCenter, y = 244,
              command = function()
                if CheckUsers() then ChoosePlayer() end
                ShowPlayer()
              end },
      Button{ name = 'options', label = 'options', x = kCenter, y = 340,
              command = function() DoModal('scripts/options.lua') end },
    },
    Window{
      name = 'copyright_holder', x = kMax - 156, y = 8, w = 148, h = 72,
      Button{ name = 'help', parent = gHelpButton, command = function() DoModal('scripts/help.lua') end },
      Button{ name = 'leave', parent = gCloseButton, x = 76, command = function()
        if Ask('leave_title', 'leave_question') then LeaveGame() end
      end },
    },
    Button{ name = 'cheat', parent = gSmallButton, label = '#Levels', x = 8, y = 8,
            command = function() SwapCheatMode() end },
  },
  MoreGamesWidget{}, -- like its kin, nothing until other games are announced
}
ShowPlayer()

TellSaveTrouble()
-- At the program's start Quilla waits for start_loader.lua.
if GetConfigPreloadProgress() == 1 then EnableWindow('welcome_holder', true) end
