-- How to play, in pictures: an evening, its tricks, and who comes. Opens from the title and from a pause.
local pages = {
  { 'seat', 'order', 'cook', 'serve', 'pay', 'clear' },
  { 'colours', 'moods', 'hearts', 'requests', 'combos', 'presents' },
}
local kPages = 3
local shown = 1

local function Turn(by)
  shown = shown + by
  for page = 1, kPages do EnableWindow('page' .. page, page == shown) end
  EnableWindow('before', shown > 1)
  EnableWindow('after', shown < kPages)
end

local function Cards(page)
  local cards = { name = 'page' .. page, w = kMax, h = kMax }
  for i, name in ipairs(pages[page]) do
    local column, row = (i - 1) % 3, i > 3 and 1 or 0
    table.insert(cards, Window{
      x = 56 + 282 * column, y = 88 + 238 * row, w = 264, h = 230,
      Bitmap{ image = 'ui/help/' .. name },
      Text{ label = 'help_' .. name, y = 166, h = 60, font = { kRound, 22, kInk },
            flags = kHAlignCenter + kVAlignCenter + kEvenLines + kAutoShrink },
    })
  end
  return Window(cards)
end

local function Guests(page)
  local guests = { name = 'page' .. page, w = kMax, h = kMax }
  for i = 1, 9 do
    local x, feet = 60 + 282 * ((i - 1) % 3), 232 + 156 * ((i - 1) - (i - 1) % 3) / 3
    guests['customer' .. i .. 'x'], guests['customer' .. i .. 'y'] = x + 44, feet
    table.insert(guests, Text{ label = 'guest_' .. i, x = x + 96, y = feet - 124, w = 172, h = 118, font = { kRound, 23, kInk },
                               flags = kVAlignCenter + kAutoShrink + kEvenLines })
  end
  return ZVPanelHelp4(guests)
end

Board('wide', 'help', {
  Cards(1), Cards(2), Guests(3),
  Button{ name = 'before', parent = gBackButton, x = 272, y = 576, command = function() Turn(-1) end },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 574, default = true, cancel = true,
          command = function() CloseWindow() end },
  Button{ name = 'after', parent = gForwardButton, x = 596, y = 576, command = function() Turn(1) end },
})
Turn(0)
