local function Volume(name, y)
  return Slider{ name = name, x = kCenter, y = y, value = 0.5, image = 'ui/thumb', back = 'ui/track' }
end

MakeDialog{
  name = 'options', x = kCenter, y = kCenter, w = 520, h = 360,
  Bitmap{
    image = 'ui/panel',
    Caption('Sound and music', 30),
    Volume('sound', 80),
    Volume('music', 130),
    Bitmap{
      image = 'ui/entry', x = kCenter, y = 190,
      TextEdit{ name = 'player', label = 'Quilla', length = 12, x = 12, w = kMax - 24, flags = kVAlignCenter,
                font = { '__DEFAULT', 30, kInk } },
    },
    SetStyle(gButtons),
    Button{ name = 'done', label = '#Done', x = kCenter, y = 262, default = true,
            command = function() CloseWindow(GetLabel('player')) end },
  },
}
