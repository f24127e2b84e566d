local list = { name = 'players', w = kMax, fit = true }
for i, name in ipairs(gPlayers) do
  table.insert(list, Button{
    name = 'button' .. i, parent = gRow, type = kRadio, on = i == gPlayer, y = (i - 1) * 62,
    Text{ label = '#' .. name, x = 66, w = kMax - 84, h = kMax - 4, font = gTextFont, flags = kVAlignCenter + kAutoShrink },
    command = function() gPlayer = i end,
  })
end

local function NewPlayer()
  local name = DoModal('scripts/entername.lua')
  if name then
    AddPlayer(name)
    SwapToModal('scripts/chooseplayer.lua')
  end
end

local function Forget()
  if Ask('forget_title', 'forget_question') then
    ForgetPlayer()
    SwapToModal('scripts/chooseplayer.lua')
  end
end

local board = {
  Window{ x = 60, y = 94, w = 350, h = 314, ScrollingWindow(list) },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 430, default = true,
          command = function() CloseWindow() end },
}
if #gPlayers < kMostPlayers then
  table.insert(board, Button{ name = 'new', label = 'new_player', parent = gSmallButton, x = 424, y = 96, command = NewPlayer })
end
if #gPlayers > 1 then
  table.insert(board, Button{ name = 'forget', label = 'forget_player', parent = gSmallButton, x = 424, y = 170, command = Forget })
end
Board('large', 'players', board)
