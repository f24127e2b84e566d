-- The question of AskName (styles.lua). Who leaves it open, perhaps for want of a keyboard, may play all the same.
local function Close()
  local name = GetLabel('name'):gsub('^%s+', ''):gsub('%s+$', '')
  if name == '' then name = gName end
  if name == '' then name = LookupString('nameless_player') .. ' ' .. GetNumUsers() + 1 end
  CloseWindow(name)
end

Board('small', 'your_name', {
  Text{ label = 'name_question', y = 88, h = 34, font = gTextFont, flags = kHAlignCenter },
  Bitmap{
    image = 'ui/entry', x = kCenter, y = 134,
    TextEdit{ name = 'name', label = gName, x = 24, y = 4, w = kMax - 48, h = kMax - 8, length = 12,
              ignore = '<>\\%', font = { kRound, 32, kInk }, flags = kVAlignCenter + kNoWrap + kAutoShrink },
  },
  Button{ name = 'ok', label = 'done', parent = gYesButton, x = 62, y = 216, default = true, command = Close },
  Button{ name = 'cancel', label = 'cancel', parent = gNoButton, x = 286, y = 216, cancel = true, command = function() CloseWindow() end },
})
KludgeSetFocus('name')
