-- The question of Ask (styles.lua)
Board('small', gQuestion.title, {
  Text{ label = gQuestion.text, x = 60, y = 88, w = kMax - 120, h = 116, font = gTextFont,
        flags = kHAlignCenter + kVAlignCenter },
  Button{ name = 'yes', label = 'yes', parent = gYesButton, x = 62, y = 216,
          command = function() CloseWindow('yes') end },
  Button{ name = 'no', label = 'no', parent = gNoButton, x = 286, y = 216, default = true,
          command = function() CloseWindow('no') end },
})
