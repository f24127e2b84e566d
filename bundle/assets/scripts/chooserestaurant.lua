-- The map: where to cook tonight
local cafes = {
  { picture = 'pirate_ship', x = 40, y = 460 },
  { picture = 'log_ride', x = 332, y = 468 },
  { picture = 'haunted_house', x = 452, y = 256 },
  { picture = 'submarine', x = 152, y = 244 },
  { picture = 'tree_top', x = 302, y = 52 },
}

local function GetCafe(level) return (level - 1 - (level - 1) % 10) / 10 + 1 end

-- The level that the player would play there; nil: not open yet
local function GetLevel(cafe)
  local first, highest = 10 * cafe - 9, GetHighLevelNum()
  for _, level in ipairs{ GetCurrLevelNum(), highest } do
    if GetCafe(level) == cafe then return level end
  end
  if first <= highest then return first end
end

function SelectCafe(cafe)
  gCafe = cafe
  SetLabel('cafe_name', LookupString('cafe_' .. cafe .. '_name'))
  SetLabel('cafe_text', LookupString('cafe_' .. cafe .. '_text'))
  local isOpen = GetLevel(cafe) ~= nil
  EnableWindow('play', isOpen)
  EnableWindow('opening_soon', not isOpen)
end

gCafe = gCafe or GetCafe(GetCurrLevelNum())
local map = { image = 'map/background' }
for i, cafe in ipairs(cafes) do
  local picture = 'map/' .. cafe.picture
  table.insert(map, Button{
    name = 'cafe' .. i, type = kRadio, on = i == gCafe, x = cafe.x, y = cafe.y,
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
    Text{ name = 'opening_soon', label = 'opening_soon', x = 52, y = 350, w = kMax - 104, h = 40, font = gSmallFont, flags = kHAlignCenter },
    Button{ name = 'play', label = 'play', parent = gYesButton, x = kCenter, y = 336, default = true,
            command = function()
              SetCurrLevelNum(GetLevel(gCafe))
              SetLoadPart(2)
              LuaLoader()
            end },
  },
  Button{ name = 'back', parent = gBackButton, x = 16, y = 16, command = function() SwapToModal('scripts/mainmenu.lua') end },
}
SelectCafe(gCafe)
EnterMap()
