-- The map: where to cook tonight, and which evening
local cafes = { -- where each stands, and how large it looks from here
  { picture = 'pirate_ship', x = 118, y = 548 },
  { picture = 'log_ride', x = 340, y = 548 },
  { picture = 'haunted_house', x = 562, y = 548 },
  { picture = 'submarine', x = 124, y = 334, scale = 0.9 },
  { picture = 'tree_top', x = 338, y = 330, scale = 0.9 },
  { picture = 'gold_mine', x = 556, y = 334, scale = 0.9 },
}
local kLevels, kCafesWithLevels = 10, 3

local function GetCafe(level) return (level - 1 - (level - 1) % kLevels) / kLevels + 1 end
local function IsOpen(cafe) return cafe == 1 or cafe <= GetCafe(GetHighLevelNum()) end

-- The signs of the levels, by restaurant
for cafe = 1, kCafesWithLevels do
  for _, kind in ipairs{ 'Goal', 'Expert' } do
    local picture = 'map/level' .. cafe .. '_' .. kind:lower()
    _G['Map' .. kind .. 'ButtonGraphics' .. cafe] =
      { picture .. '_up', picture .. '_down', picture .. '_over', picture .. '_downover' }
  end
  _G['MapLockedButtonGraphics' .. cafe] = { 'map/level_locked' }
end

function CreateMapRadioButtonText(level)
  local badge = ({ 'map/won', 'map/star' })[GetLevelResult(level)]
  return Window{
    Text{ label = "#<outline size='2' color='43203f'>" .. level, y = 4, h = 76, font = { kRound, 32, kCream },
          flags = kHAlignCenter + kVAlignCenter },
    badge and Bitmap{ image = badge, x = 56, y = 52 } or nil,
  }
end

-- How many of a restaurant's evenings went well
local function CountWon(cafe)
  local count = 0
  for level = kLevels * (cafe - 1) + 1, kLevels * cafe do
    if GetLevelResult(level) > 0 then count = count + 1 end
  end
  return count
end

function SelectCafe(cafe)
  ChooseRestaurant(cafe)
  SetLabel('cafe_text', LookupString(GetCurrGameMode() == 1 and 'expert_mode_text' or 'cafe_' .. cafe .. '_text'))
  local hasLevels = cafe <= kCafesWithLevels
  local canPlay = hasLevels and IsOpen(cafe)
  EnableWindow('results', canPlay)
  EnableWindow('play', canPlay)
  EnableWindow('closed', not canPlay)
  SetLabel('closed', LookupString(hasLevels and 'cafe_locked' or 'opening_soon'))
end

-- It has just opened: the lamps go on.
function ShowNewWorld(cafe)
  EnableWindow('shine' .. cafe, true)
end

local function Hide(name) return function() EnableWindow(name, false) end end

local function ModeButton(mode, label, x)
  return Choice(label, {
    name = label, group = mode == 0, on = GetCurrGameMode() == mode, x = x, y = 12,
    command = function()
      SetCurrentGameMode(mode)
      SwapToModal('scripts/chooserestaurant.lua')
    end,
  })
end

-- A text and its shadow, which the map fills in
local function Engraved(name, entry, shadow)
  local function Layer(suffix, color, dy)
    return Text{ name = name .. suffix, x = entry.x, y = entry.y + dy, w = entry.w, h = entry.h,
                 font = { kRound, entry.size, color }, flags = entry.flags + kVAlignCenter + kNoWrap + kAutoShrink }
  end
  return Window{ Layer('_shadow', shadow, 2), Layer('', entry.color, 0) }
end

local map = {}
for i = 1, 10 do -- the ten signs along the promenade
  map['bx' .. i], map['by' .. i] = i * 100 - 82, i % 2 == 1 and 639 or 609
end
map.fire_off_x, map.fire_off_y = -28, -30

local function Add(...)
  for _, entry in ipairs{ ... } do table.insert(map, entry) end
end

local shown = GetCafe(GetCurrLevelNum())
if shown > kCafesWithLevels then shown = kCafesWithLevels end

for i = 1, 9 do
  Add(BlinkBitmap{ image = 'map/glow', x = i * 100 - 24, y = 558, min_alpha = 0.1, max_alpha = 0.8, min_time = 1,
                   max_time = 3 })
end
for i, cafe in ipairs(cafes) do
  local x, y = cafe.x, cafe.y - 100
  Add(Window{
    name = 'shine' .. i,
    AnimBitmap{ image = 'map/shine', x = x - 150, y = y - 150, off_x = 150, off_y = 150 },
    Twinkles(x - 96, y - 62, x + 100, y - 44, x - 58, y - 98, x + 54, y - 104, x + 112, y + 26),
  }, Hide('shine' .. i))
end
for i, cafe in ipairs(cafes) do
  local scale = cafe.scale or 1
  local picture = 'map/' .. cafe.picture .. (IsOpen(i) and '' or '_closed')
  Add(Button{
    name = 'cafe' .. i, type = kRadio, group = i == 1, on = i == shown, scale = scale,
    x = cafe.x - 110 * scale, y = cafe.y - 200 * scale,
    graphics = { picture .. '_up', picture .. '_down', picture .. '_over', picture .. '_down' },
    sound = 'audio/sfx/menu/click_level_button', command = function() SelectCafe(i) end,
  })
  if i <= kCafesWithLevels and IsOpen(i) then
    Add(Bitmap{
      image = 'map/plaque', x = cafe.x - 46, y = cafe.y - 26,
      function()
        Text{ label = '#' .. CountWon(i) .. '/' .. kLevels, x = 32, w = 52, h = 34, font = { kRound, 20, kInk },
              flags = kHAlignCenter + kVAlignCenter }()
      end,
    })
  end
end

Add(
  AnimBitmap{ name = 'smoke', x = 158, y = 314, w = 72, h = 104, off_x = 36, off_y = 100 },
  Text{ label = 'choose_restaurant', x = 100, y = 18, w = 520, h = 60, font = { kRound, 42, kCream },
        flags = kHAlignCenter + kVAlignCenter },
  Bitmap{
    image = 'map/panel', x = 684, y = 88,
    Engraved('cafe_name_st', { x = 58, y = 6, w = 214, h = 60, size = 29, color = kCream, flags = kHAlignCenter },
             Color(0.1, 0.3, 0.32)),
    Text{ name = 'cafe_text', x = 54, y = 86, w = kMax - 108, h = 100, font = { kRound, 20, kInk },
          flags = kHAlignCenter + kEvenLines },
    AnimBitmap{ image = 'people/quilla', x = 24, y = 172, off_x = 60, off_y = 162 },
    Window{
      name = 'results', x = 134, y = 206, w = 154, h = 116,
      Engraved('level_name', { x = 0, y = 0, w = 152, h = 36, size = 24, color = kTomato, flags = kHAlignLeft },
               Color(1, 1, 1)),
      Engraved('bestscore', { x = 0, y = 42, w = 152, h = 36, size = 19, color = kInk, flags = kHAlignLeft },
               Color(1, 1, 1)),
      Engraved('customerslost', { x = 0, y = 76, w = 152, h = 36, size = 19, color = kBrown, flags = kHAlignLeft },
               Color(1, 1, 1)),
    },
    Text{ name = 'closed', x = 134, y = 200, w = 146, h = 130, font = gSmallFont,
          flags = kHAlignCenter + kVAlignCenter + kEvenLines },
    Button{ name = 'play', label = 'play', parent = gYesButton, x = kCenter, y = 348, default = true,
            command = function() SetDifficulty(GetCurrGameMode()) end },
  },
  ModeButton(0, 'story_mode', 690),
  ModeButton(1, 'expert_mode', 850),
  Button{ name = 'back', parent = gBackButton, x = 16, y = 16, cancel = true, command = function() SwapToModal('scripts/mainmenu.lua') end },
  Button{ name = 'medals', parent = gMedalsButton, x = 16, y = 96, command = function() DoModal('scripts/medals.lua') end },
  AnimBitmap{ name = 'fire', w = 144, h = 144, off_x = 72, off_y = 72 }
)
MakeDialog{ name = 'map', Map(map) }
