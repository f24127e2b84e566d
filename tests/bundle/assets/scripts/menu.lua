ReadFile('scripts/styles.lua')

MakeDialog{
  name = 'menu',
  Bitmap{ name = 'back', image = 'ui/white', scale = 16, tint = Color(0.66, 0.88, 0.81) },
  Text{ name = 'title', label = '#Test screens', y = 70, h = 90, font = { '__DEFAULT', 72, kInk },
        flags = kHAlignCenter },
  SetStyle(gButtons),
  Button{ name = 'options', label = '#Options', x = kCenter, y = 240,
          command = function() DoModal('scripts/options.lua') end },
  Button{ name = 'second', label = '#Second', x = kCenter, y = 340,
          command = function() SwapToModal('scripts/second.lua') end },
  Button{ name = 'reset', label = '#Reset', x = kCenter, y = 440,
          command = function()
            if DoModal('scripts/yesno.lua') == 'yes' then SetLabel('title', 'Reset!') end
          end },
}
