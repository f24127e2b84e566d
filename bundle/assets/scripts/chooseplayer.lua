-- The list of ChoosePlayer (styles.lua)
local kMostPlayers = 10
local kRow, kShown, kEdge = 58, 322, 16 -- the height of a row with its gap, of the list, and of the room above and below the rows

-- Of a long list the part with the current player shows.
local top, lowest = (GetCurrentUser() - 2) * kRow, GetNumUsers() * kRow + 2 * kEdge - kShown
if top > lowest then top = lowest end
if top < 0 then top = 0 end
local list = { name = 'players', w = kMax, h = GetNumUsers() * kRow + 2 * kEdge, y = -top, decay = 0.004 }
for i = 0, GetNumUsers() - 1 do
  table.insert(list, Button{
    name = 'button' .. i, parent = gRow, type = kRadio, on = i == GetCurrentUser(), y = kEdge + i * kRow,
    Text{ name = 'name' .. i, x = 66, w = kMax - 84, h = kMax - 4, font = gTextFont,
          flags = kVAlignCenter + kAutoShrink },
    command = function() SetCurrentUser(i) end,
  })
end

-- Of the window around the list
function UpdatePlayerChoices(current, count, names)
  for i, name in ipairs(names) do SetLabel('name' .. i - 1, name) end
end

local board = {
  ChoosePlayerWindow{ x = 54, y = 92, w = 350, h = kShown, ScrollingWindow(list) },
  Bitmap{ image = 'ui/list/edge_top', x = 54, y = 92 }, -- where rows go on, they sink into the paper
  Bitmap{ image = 'ui/list/edge_bottom', x = 54, y = 92 + kShown - 18 },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 430, default = true, cancel = true,
          command = function() CloseWindow() end },
}

-- The buttons beside the list, from the top
local function Changes(name, label, change)
  local y = 92 + 66 * (#board - 4)
  table.insert(board, Button{ name = name, label = label, parent = gSmallButton, x = 417, y = y, command = function()
    if change() then CloseWindow('changed') end
  end })
end
if GetNumUsers() < kMostPlayers then Changes('new', 'new_player', NewPlayer) end
Changes('rename', 'rename_player', function()
  local name = AskName(GetUserName(GetCurrentUser()))
  return name and RenameUser(GetCurrentUser(), name)
end)
Changes('forget', 'forget_player', function()
  local name = GetUserName(GetCurrentUser()) -- the question lies over the list
  if not Ask('forget_title', '#' .. name .. '<br>' .. LookupString('forget_question')) then return false end
  DeleteUser(GetCurrentUser())
  return true
end)
Changes('scores', 'scores', function() DoModal('scripts/hiscore.lua') end)
Changes('medals', 'medals', function() DoModal('scripts/medals.lua') end)
Board('large', 'players', board, gPlayersChanged)
