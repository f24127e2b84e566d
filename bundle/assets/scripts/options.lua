local function Level(name, label, y)
  return Window{
    x = 70, y = y, w = kMax - 140, h = 90,
    Text{ label = label, h = 36, font = gTextFont },
    Slider{ name = name, x = kCenter, y = 40, image = 'ui/slider/thumb', back = 'ui/slider/track' },
  }
end

Board('medium', 'options', {
  OptionsWindow{
    Level('sfxlevelslider', 'sound_level', 100),
    Level('musiclevelslider', 'music_level', 204),
  },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 322, default = true,
          command = function()
            SaveVolumes()
            CloseWindow()
          end },
})
