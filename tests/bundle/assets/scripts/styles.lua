-- What the test screens share
kInk = Color(0.23, 0.16, 0.25)

gButtons = {
  graphics = { 'ui/up', 'ui/down', 'ui/over' },
  font = { '__DEFAULT', 30, kInk },
}

function Caption(label, y)
  return Text{ label = '#' .. label, x = 0, y = y, h = 40, font = { '__DEFAULT', 30, kInk }, flags = kHAlignCenter }
end
