-- The question of Ask (styles.lua)
Board('small', gQuestion.title, {
  Text{ label = gQuestion.text, x = 60, y = 84, w = kMax - 120, h = 110, font = gTextFont,
        flags = kHAlignCenter + kVAlignCenter },
  Button{ name = 'yes', label = 'yes', parent = gYesButton, x = 36, y = 210,
          command = function() CloseWindow('yes') end },
  Button{ name = 'no', label = 'no', parent = gNoButton, x = 252, y = 210, default = true,
          command = function() CloseWindow('no') end },
})
