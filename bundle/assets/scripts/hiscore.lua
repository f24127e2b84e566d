-- Who has scored how much in all evenings together, in the story or as an expert. With a score service ("hiscorelocal" is
-- off) the board is wider: its tables are on the left as well, and the way to them is on the right.
local kRowHeight, kList = 28, 620
local hasService = not IsSettingEnabled('hiscorelocal')
local kMiddle = kHAlignCenter + kVAlignCenter + kAutoShrink

-- Of the window: it has changed what it shows.
function UpdateButtons()
  local state = HSGetState()
  EnableWindow('nobody', GetLabel('name1') == '' and (state == 0 or state == 4))
  if not hasService then return end
  SetChecked(state == 0 and 'viewlocal' or 'view', true)
  EnableWindow('categories', state == 4)
  EnableWindow('submit', (state == 0 or state == 4) and ScoreAvailable())
end

local board = {
  image = hasService and 'ui/panels/wide' or 'ui/panels/large', x = kCenter, y = kCenter,
  Text{ label = 'high_scores', x = 140, y = 6, w = kMax - 280, h = 60, font = gTitleFont, flags = kMiddle },
  Button{ name = 'gamemodeleft', parent = gBackButton, x = 120, y = 82 },
  Text{ name = 'gamemode', x = 192, y = 86, w = kList - 384, h = 60, font = { kRound, 30, kTomato }, flags = kMiddle },
  Button{ name = 'gamemoderight', parent = gForwardButton, x = kList - 192, y = 82 },
  Text{ name = 'nobody', label = 'no_scores', x = 110, y = 200, w = kList - 220, h = 160, font = gTextFont,
        flags = kHAlignCenter + kVAlignCenter + kEvenLines },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = hasService and 574 or 432, default = true, cancel = true,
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

if hasService then
  local function Note(name, y, h, color, label)
    table.insert(board, Text{ name = name, label = label, x = 590, y = y, w = 290, h = h, font = { kRound, 23, color },
                              flags = kMiddle + kEvenLines })
  end
  table.insert(board, Window{
    name = 'categories', x = 590, y = 82, w = 290, h = 72,
    Button{ name = 'categoryleft', parent = gBackButton },
    Button{ name = 'categoryright', parent = gForwardButton, x = kMax - 72 },
  })
  Note('category', 154, 40, kTomato)
  for _, name in ipairs{ 'server', 'info', 'congratulations', 'dnq', 'yourrankglobalinfo' } do
    Note(name, 200, 110, kInk, 'score_' .. name)
  end
  Note('error', 200, 110, kTomato)
  Note('yourrank', 312, 34, kBrown)
  table.insert(board, Choice('score_viewlocal', { name = 'viewlocal', group = true, x = 656, y = 356 }))
  table.insert(board, Choice('score_view', { name = 'view', x = 656, y = 424 })) -- again: asks once more
  table.insert(board, Button{ name = 'submit', label = 'score_submit', parent = gNoButton, x = 634, y = 500, command = function()
    local outcome = SubmitScores(false)
    if outcome then SubmissionDone(outcome == 'qualified') end
  end })
  table.insert(board, Button{ name = 'scrollup', parent = gBackButton, x = 232, y = 446 })
  table.insert(board, Button{ name = 'scrolldown', parent = gForwardButton, x = 316, y = 446 })
end
MakeDialog{ name = 'hiscore', Bitmap{ image = 'menu/evening' }, HiscoreWindow{ w = kMax, h = kMax, Bitmap(board) } }
