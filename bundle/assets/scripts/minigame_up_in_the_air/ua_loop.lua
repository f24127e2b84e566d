local screens = ReadFile('scripts/minigame_screens.lua')
local panel = {
  timer_pos_x = 604, timer_pos_y = 12,
  pic_reward_pos_x = 104, pic_reward_pos_y = 92,
  subs_start_x = 184, subs_start_y = -60, subs_end_x = 184, subs_end_y = 132,
}
for number, x in ipairs{ 278, 398, 518 } do -- a bowl with what belongs into it, and what looks out of it
  for name, y in pairs{ ticket = 122, icon = 127, product = 70 } do
    panel[name .. '_' .. number .. '_pos_x'], panel[name .. '_' .. number .. '_pos_y'] = x, y
  end
end
-- What they throw comes out from behind them.
screens.Game('Ua', panel, screens.People('Ua', 'cook', 200, 768, { { 1, 170 }, { 3, 854 }, { 2, 512 } }))
