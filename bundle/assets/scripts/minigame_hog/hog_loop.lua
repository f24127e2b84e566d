local function Picture(panel, name, x, y, layer, texture)
  panel['pic_' .. name .. '_pos_x'], panel['pic_' .. name .. '_pos_y'] = x, y
  panel['pic_' .. name .. '_layer'], panel['pic_' .. name .. '_texture'] = layer, texture
end

-- The list and the servings stand on the left, the picture fills the rest.
local panel = {
  timer_pos_x = 470, timer_pos_y = 8,
  subs_start_x = -60, subs_start_y = 712, subs_end_x = 164, subs_end_y = 712, subs_back_layer = 220, subs_text_layer = 225,
  order_start_position_x = 98, order_start_position_y = 42, order_additional_offset = 18, order_max_visible = 6,
  order_text_font = kRound, order_text_size = 28, order_text_color = kInk, order_text_layer = 220,
  order_text_line_padding = 2, order_stroke_texture = 'minigame_hog/stroke', order_stroke_layer = 225,
}
Picture(panel, 'background', 112, 384, 200, 'minigame_hog/panel')
Picture(panel, 'holder', 98, 676, 205, 'minigame_hog/holder')
Picture(panel, 'reward', 84, 672, 210)
Picture(panel, 'progress_back', 98, 476, 205, 'minigame_hog/progress_back')
Picture(panel, 'progress', 98, 476, 210)
Picture(panel, 'combo_timer', 98, 476, 215, 'minigame_hog/combo_timer')

ReadFile('scripts/minigame_screens.lua').Game('Hog', panel)
