MakeDialog{
  name = 'yesno', x = kCenter, y = kCenter, w = 520, h = 360,
  Bitmap{
    image = 'ui/panel',
    Caption('Really?', 80),
    SetStyle(gButtons),
    Button{ name = 'yes', label = '#Yes', x = 16, y = 200, command = function() CloseWindow('yes') end },
    Button{ name = 'no', label = '#No', x = 264, y = 200, default = true, command = function() CloseWindow('no') end },
  },
}
