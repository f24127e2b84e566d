local kMostPlayers = 10
local kRow, kShown = 58, 322 -- the height of a row with its gap, and of the list: half a row more tells that there are more

-- Of a long list the part with the current player shows.
local top, lowest = (GetCurrentUser() - 2) * kRow, GetNumUsers() * kRow - kShown
if top > lowest then top = lowest end
if top < 0 then top = 0 end
local list = { name = 'players', w = kMax, fit = true, y = -top }
for i = 0, GetNumUsers() - 1 do
  table.insert(list, Button{
    name = 'button' .. i, parent = gRow, type = kRadio, on = i == GetCurrentUser(), y = i * kRow,
    Text{ label = '#' .. GetUserName(i), x = 66, w = kMax - 84, h = kMax - 4, font = gTextFont,
          flags = kVAlignCenter + kAutoShrink },
    command = function() SetCurrentUser(i) end,
  })
end

local function ShowAgain() SwapToModal('scripts/chooseplayer.lua') end

local board = {
  Window{ x = 60, y = 94, w = 350, h = kShown, ScrollingWindow(list) },
  Button{ name = 'rename', label = 'rename_player', parent = gSmallButton, x = 424, y = 170,
          command = function()
            local name = AskName(GetUserName(GetCurrentUser()))
            if name and RenameUser(GetCurrentUser(), name) then ShowAgain() end
          end },
  Button{ name = 'forget', label = 'forget_player', parent = gSmallButton, x = 424, y = 244,
          command = function()
            local name = GetUserName(GetCurrentUser()) -- the question lies over the list
            if not Ask('forget_title', '#' .. name .. '<br>' .. LookupString('forget_question')) then return end
            DeleteUser(GetCurrentUser())
            if GetNumUsers() > 0 then ShowAgain() else CloseWindow() end
          end },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 430, default = true,
          command = function() CloseWindow() end },
}
if GetNumUsers() < kMostPlayers then
  table.insert(board, Button{ name = 'new', label = 'new_player', parent = gSmallButton, x = 424, y = 96,
                              command = function()
                                if NewPlayer() then ShowAgain() end
                              end })
end
Board('large', 'players', board)
