-- What the current player has earned. Where the medals hang tells config/trophy.xml.
local names = { 'first_evening', 'ship', 'log_ride', 'haunted_house', 'all_served', 'ten_stars', 'thirty_stars',
                'expert_ship', 'expert_fair' }

-- Of the window: all medals are there.
function UpdateSubmit()
  EnableWindow('submit', not IsSettingEnabled('hiscorelocal'))
end

local medals = { w = kMax, h = kMax }
for i, name in ipairs(names) do
  local x, y = 60 + 276 * ((i - 1) % 3), 156 + 160 * ((i - 1) - (i - 1) % 3) / 3
  table.insert(medals, TrophyObject{ name = name, config = 'config/trophy.xml', section = name })
  table.insert(medals, Text{ label = 'medal_' .. name, x = x + 120, y = y - 62, w = 156, h = 124, font = { kRound, 23, kInk },
                             flags = kVAlignCenter + kAutoShrink + kEvenLines })
end
table.insert(medals, Button{ name = 'submit', label = 'submit_send', parent = gSmallButton, x = 700, y = 580,
                             command = function() SubmitScores(true) end })
Board('wide', 'medals', {
  MedalsWindow(medals),
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 574, default = true, cancel = true,
          command = function() CloseWindow() end },
})
