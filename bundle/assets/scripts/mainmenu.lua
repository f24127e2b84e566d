-- The title screen
local function Open(file)
  return function() DoModal(file) end
end

MakeDialog{
  name = 'mainmenu',
  Bitmap{ image = 'menu/sky' },
  AnimBitmap{ image = 'menu/wheel', x = 202, y = 146, off_x = 250, off_y = 250 },
  Bitmap{ image = 'menu/ground' },
  Bitmap{ image = 'menu/lamps' },
  Bitmap{ image = 'menu/title', x = 30, y = 8 },
  AnimBitmap{ image = 'menu/quilla', x = 70, y = 302, off_x = 143, off_y = 448 },

  Bitmap{
    name = 'buttons_holder', image = 'menu/booth', x = 584, y = 232,
    SetStyle(gLargeButton),
    Button{ name = 'gamemode1', label = 'play', parent = gPlayButton, x = kCenter, y = 140, default = true,
            command = function() SwapToModal('scripts/chooserestaurant.lua') end },
    Button{ name = 'changeplayer', label = 'players', x = kCenter, y = 252, command = Open('scripts/chooseplayer.lua') },
    Button{ name = 'options', label = 'options', x = kCenter, y = 356, command = Open('scripts/options.lua') },
  },
}
