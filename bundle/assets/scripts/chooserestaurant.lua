-- The map: where to cook tonight
local cafes = {
  { picture = 'pirate_ship', x = 40, y = 460 },
  { picture = 'log_ride', x = 332, y = 468 },
  { picture = 'haunted_house', x = 452, y = 256 },
  { picture = 'submarine', x = 152, y = 244 },
  { picture = 'tree_top', x = 302, y = 52 },
}

function SelectCafe(cafe)
  gCafe = cafe
  SetLabel('cafe_name', LookupString('cafe_' .. cafe .. '_name'))
  SetLabel('cafe_text', LookupString('cafe_' .. cafe .. '_text'))
end

local map = { image = 'map/background' }
for i, cafe in ipairs(cafes) do
  local picture = 'map/' .. cafe.picture
  table.insert(map, Button{
    name = 'cafe' .. i, type = kRadio, on = i == (gCafe or 1), x = cafe.x, y = cafe.y,
    graphics = { picture .. '_up', picture .. '_down', picture .. '_over', picture .. '_down' },
    sound = 'audio/sfx/menu/click_level_button', command = function() SelectCafe(i) end,
  })
end

MakeDialog{
  name = 'map',
  Bitmap(map),
  Twinkles(318, 262, 84, 432, 548, 552, 590, 482, 476, 362, 372, 408, 300, 630, 660, 292),
  Text{ label = 'choose_restaurant', x = 560, y = 110, w = 440, h = 60, font = { kRound, 42, kCream },
        flags = kHAlignCenter + kVAlignCenter },
  Bitmap{
    image = 'map/panel', x = 680, y = 200,
    Text{ name = 'cafe_name', x = 58, y = 6, w = kMax - 116, h = 60, font = { kRound, 29, kCream },
          flags = kHAlignCenter + kVAlignCenter + kNoWrap + kAutoShrink },
    Text{ name = 'cafe_text', x = 52, y = 84, w = kMax - 104, h = 110, font = { kRound, 21, kInk }, flags = kHAlignCenter },
    AnimBitmap{ image = 'people/quilla', x = kCenter, y = 182, off_x = 60, off_y = 162 },
    Text{ label = 'opening_soon', x = 52, y = 350, w = kMax - 104, h = 40, font = gSmallFont, flags = kHAlignCenter },
  },
  Button{ name = 'back', parent = gBackButton, x = 16, y = 16, command = function() SwapToModal('scripts/mainmenu.lua') end },
}
SelectCafe(gCafe or 1)
EnterMap()
