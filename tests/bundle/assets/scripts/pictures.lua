-- One cake in every picture format and with every option.
ReadFile('scripts/styles.lua')
LoadAssets('scripts/assets.lua', 'Tiles') -- the frames of pictures/tiles lie in it

local pictures = {
  'cake', 'cake?noalpha', 'cake?565', 'cake?5551', 'cake?4444', 'photo',
  'photo?565', 'cut_out', 'stencil', 'photo?mask=pictures/cut_out.mask', 'wavelet', 'web',
  'web?webp16bit', '8888', '4444', '5551', '565', 'pvrtc4',
  'pvrtc2', 'packed', 'tiles',
}
local notes = {
  cut_out = 'jpg + mask.png', stencil = 'jpg + mask.pal', wavelet = 'jp2', web = 'webp', packed = 'pvz, pvrtc4',
  photo = 'jpg', tiles = 'atlas', cake = 'png', ['photo?mask=pictures/cut_out.mask'] = 'jpg?mask=',
}
local font = { '__DEFAULT', 17, kInk }

MakeDialog{
  name = 'pictures',
  Bitmap{ image = 'ui/white', scale = 16, tint = Color(0.66, 0.88, 0.81) },
  function()
    for i, name in ipairs(pictures) do
      local column = (i - 1) % 6
      local x, y = column * 165 + 40, (i - 1 - column) / 6 * 180 + 40
      local label = notes[name] or name:gsub('^cake', 'png'):gsub('^photo', 'jpg'):gsub('^%d+$', 'pvr %0')
                                        :gsub('^pvrtc', 'pvr, pvrtc')
      Bitmap{ image = 'pictures/' .. name, x = x, y = y }()
      Text{ label = '#' .. label, x = x - 20, y = y + 116, w = 160, h = 30, font = font, flags = kHAlignCenter }()
    end
  end,
}
