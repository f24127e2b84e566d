ReadFile('scripts/minigame_screens.lua').Game('Stacker', {
  timer_pos_x = 290, timer_pos_y = 16,
  subs_start_x = 890, subs_start_y = -60, subs_end_x = 890, subs_end_y = 60, subs_back_layer = 4030, subs_text_layer = 4031,
  pic_background_texture = 'minigame_stacker/panel', pic_background_layer = 4000,
  pic_background_pos_x = 824, pic_background_pos_y = 58,
  pic_holder_texture = 'minigame_stacker/holder', pic_holder_layer = 4010, pic_holder_pos_x = 786, pic_holder_pos_y = 88,
  pic_dish_layer = 4020, pic_dish_pos_x = 786, pic_dish_pos_y = 60, pic_dish_scale = 0.62,
})
