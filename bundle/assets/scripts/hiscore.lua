-- Who has scored how much in all evenings together, in the story or as an expert
local kRowHeight = 28

-- Of the window: it has changed what it shows.
function UpdateButtons()
  EnableWindow('nobody', GetLabel('name1') == '')
end

local board = {
  image = 'ui/panels/large', x = kCenter, y = kCenter,
  Text{ label = 'high_scores', x = 140, y = 6, w = kMax - 280, h = 60, font = gTitleFont,
        flags = kHAlignCenter + kVAlignCenter + kAutoShrink },
  Button{ name = 'gamemodeleft', parent = gBackButton, x = 120, y = 77 },
  Text{ name = 'gamemode', x = 192, y = 81, w = kMax - 384, h = 60, font = { kRound, 30, kTomato },
        flags = kHAlignCenter + kVAlignCenter + kAutoShrink },
  Button{ name = 'gamemoderight', parent = gForwardButton, x = kMax - 192, y = 77 },
  Text{ name = 'nobody', label = 'no_scores', x = 110, y = 200, w = kMax - 220, h = 160, font = gTextFont,
        flags = kHAlignCenter + kVAlignCenter + kEvenLines },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 432, default = true, cancel = true,
          command = function() CloseWindow() end },
}
for row = 1, 10 do
  local function Entry(name, x, w, color, align)
    table.insert(board, Text{ name = name .. row, x = x, y = 125 + kRowHeight * row, w = w, h = kRowHeight,
                              font = { kRound, 25, color }, flags = align + kVAlignCenter + kNoWrap + kAutoShrink })
  end
  Entry('', 92, 50, kBrown, kHAlignRight)
  Entry('name', 160, 250, kInk, kHAlignLeft)
  Entry('score', 410, 112, kInk, kHAlignRight)
end
MakeDialog{ name = 'hiscore', Bitmap{ image = 'menu/evening' }, HiscoreWindow{ w = kMax, h = kMax, Bitmap(board) } }
