-- The question of Ask and the notice of Tell (styles.lua)
local board = {
  Text{ label = gQuestion.text, x = 60, y = 88, w = kMax - 120, h = 116, font = gTextFont,
        flags = kHAlignCenter + kVAlignCenter + kEvenLines },
}
local function Answer(name, label, style, x, isDefault)
  table.insert(board, Button{ name = name, label = label, parent = style, x = x, y = 216, default = isDefault, cancel = isDefault,
                              command = function() CloseWindow(name) end })
end
if gQuestion.isNotice then
  Answer('done', 'done', gYesButton, kCenter, true)
else
  Answer('yes', gQuestion.yes, gYesButton, 62)
  Answer('no', gQuestion.no, gNoButton, 286, true)
end
Board('small', gQuestion.title, board)
