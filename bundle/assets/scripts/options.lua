local function Level(name, label, y)
  return Window{
    x = 68, y = y, w = kMax - 136, h = 44,
    Text{ label = label, w = 130, font = gTextFont, flags = kVAlignCenter + kAutoShrink },
    Slider{ name = name, x = 142, image = 'ui/slider/thumb', back = 'ui/slider/track' },
  }
end

local function Switch(name, label, y, command)
  return Button{
    name = name, parent = gSwitch, type = kToggle, x = 68, y = y, w = kMax - 136, h = 44, command = command,
    Text{ label = label, x = 98, w = kMax - 98, font = gTextFont, flags = kVAlignCenter + kAutoShrink },
  }
end

-- Not every desktop can call the player back.
local reminders = CanNotify() and Switch('onofnotifications', 'reminders', 332, function()
  SetNotifications(not AreNotificationsOn())
end)
local step = reminders and 56 or 70

Board('large', 'options', {
  OptionsWindow{
    Level('sfxlevelslider', 'sound_level', 98),
    Level('musiclevelslider', 'music_level', 98 + step),
    Switch('mutebox', 'mute', 108 + 2 * step, function() SetMuted(not IsMuted()) end),
    Switch('fullscreen', 'full_screen', 108 + 3 * step, function() SetFullScreen(not IsFullScreen()) end),
    reminders or nil,
  },
  Button{ name = 'credits', label = 'credits', parent = gSmallButton, x = 48, y = 436,
          command = function() DoModal('scripts/credits.lua') end },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 430, default = true, cancel = true,
          command = function()
            SaveVolumes()
            CloseWindow()
          end },
})
