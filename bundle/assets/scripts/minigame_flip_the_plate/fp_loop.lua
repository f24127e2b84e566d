local screens = ReadFile('scripts/minigame_screens.lua')
screens.Game('Fp', {
  timer_pos_x = 590, timer_pos_y = 12,
  pic_reward_pos_x = 268, pic_reward_pos_y = 92, -- in the balloon of the first guest
  subs_start_x = 366, subs_start_y = -60, subs_end_x = 366, subs_end_y = 142,
}, screens.People('Fp', 'guest', 5, 206, { { 1, 100 }, { 2, 486 }, { 3, 652 }, { 4, 828 } }))
