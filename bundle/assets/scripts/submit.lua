-- The question of SubmitScores (styles.lua): as whom
assert(loadstring(GetLuaServerSubmitSetupVars(gMedalsMode)))()

-- Of the window: it waits for the service, or no longer.
function SwitchModes(busy)
  EnableWindow('entries', not busy)
  EnableWindow('submitconnect', busy)
  for _, name in ipairs{ 'submiterror', 'submiterrorok' } do EnableWindow(name, false) end
  EnableWindow('submittoserver', not busy and GetLabel('nameedit') .. GetLabel('accountedit') ~= '')
end

local function Entry(name, label, text, y, isPassword)
  return Window{
    x = 54, y = y, w = 512, h = 64,
    Text{ label = label, w = 140, font = gTextFont, flags = kVAlignCenter + kAutoShrink },
    Bitmap{
      image = 'ui/entry', x = 150,
      TextEdit{ name = name, label = text, x = 24, y = 4, w = kMax - 48, h = kMax - 8, length = 30, password = isPassword,
                font = { kRound, 28, kInk }, flags = kVAlignCenter + kNoWrap + kAutoShrink },
    },
  }
end

local function Note(name, label, color)
  return Text{ name = name, label = label, x = 70, y = 160, w = kMax - 140, h = 160, font = { kRound, 26, color },
               flags = kHAlignCenter + kVAlignCenter + kEvenLines }
end

Board('large', 'score_submit', {
  SubmitWindow{
    w = kMax, h = kMax,
    Window{
      name = 'entries', w = kMax, h = 424,
      Entry('nameedit', 'submit_name', gNameEdit, 88),
      Text{ label = 'submit_or', x = 54, y = 154, w = 512, h = 30, font = gSmallFont, flags = kHAlignCenter + kVAlignCenter },
      Entry('accountedit', 'submit_account', gAccountEdit, 188),
      Entry('passwordedit', 'submit_password', gPassEdit, 262, true),
      Button{ name = 'remember', parent = gSwitch, type = kToggle, on = gRemember, x = 204, y = 342, w = 340, h = 44,
              Text{ label = 'submit_remember', x = 98, w = kMax - 98, font = gTextFont, flags = kVAlignCenter + kAutoShrink } },
    },
    Note('submitconnect', 'score_server', kInk),
    Note('submiterror', nil, kTomato),
    Button{ name = 'submittoserver', label = 'submit_send', parent = gYesButton, x = 84, y = 430, default = true,
            command = function()
              SubmitToServer(GetLabel('nameedit'), GetLabel('accountedit'), GetLabel('passwordedit'), GetChecked('remember'), gMedalsMode)
            end },
    Button{ name = 'submiterrorok', label = 'try_again', parent = gYesButton, x = 84, y = 430, command = function() SwitchModes(false) end },
    Button{ name = 'cancel', label = 'cancel', parent = gNoButton, x = 324, y = 430, cancel = true, command = function() CloseWindow() end },
  },
})
gPassEdit = nil
SwitchModes(false)
KludgeSetFocus('nameedit')
