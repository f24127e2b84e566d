-- What the program looks for in the bundle. Most references need no rule: the checker finds them by itself wherever a
-- text in the code, in a script or in a configuration file begins with one of the folders below. Add here
-- what can't be seen there.
return {

  -- A text that begins with one of these is the name of something in the bundle, other texts with a slash are not.
  folders = { 'audio', 'comics', 'config', 'cursor', 'customers', 'fonts', 'fx', 'map', 'menu',
              'minigame_flip_the_plate', 'minigame_hog', 'minigame_stacker', 'minigame_up_in_the_air', 'people',
              'progress', 'restaurants', 'scripts', 'shop', 'ui' },

  -- "{world}" stands for each of these whose folder config/WORLD exists.
  worlds = { 'pirate_ship', 'log_ride', 'haunted_house', 'submarine', 'tree_top', 'gold_mine' },
  -- What the code in a folder or a file says of {world} holds for these.
  families = {
    pirate_ship = { pirate_ship = true },
    log_ride = { log_ride = true, haunted_house = true, submarine = true, tree_top = true, gold_mine = true },
    ua_recipes = { log_ride = true, haunted_house = true, submarine = true, tree_top = true, gold_mine = true },
    ua_loop = { log_ride = true, haunted_house = true, submarine = true, tree_top = true, gold_mine = true },
  },

  -- Named by the code already, but not made yet. Strike out what is there: the checker says when.
  coming = {},

  -- What a function of the code wants when its first argument is a plain text. Where several have one name, what stands
  -- in front of it tells which is meant.
  functions = {
    GetTexture = 'picture', GetMenuSceneTexture = 'picture', GetCursor = 'picture', GetAnimTexture = 'animation',
    PlaySoundW = 'sound', GetXml = 'file', GetIni = 'file', GetBSet = 'curves', GetBezierUnion = 'curves',
    ['GetStringTable()->GetString'] = 'text', ['strings->GetString'] = 'text', LookupString = 'text',
    GetText = 'text', Announce = 'text', CreateNote = 'text',
    PlaySound = 'sound', DoModal = 'file', SwapToModal = 'file',
  },

  -- What the keys of a window in a script name
  keys = {
    image = 'picture', back = 'picture', graphics = 'picture', sound = 'audio', label = 'text', font = 'font',
    enter_curve = 'curves', exit_curve = 'curves', enter = 'curves', life = 'curves',
    subs_sound_collected = 'audio', subs_back_texture = 'picture',
  },
  -- Windows whose picture must be an animation with a timeline
  animated = { AnimBitmap = 'main' },

  -- The checker tries every script; native functions answer 1 then, and these something better.
  results = { GetCurrLevelNum = 11 }, -- up in the air is not played on the pirate ship

  -- Files that must exist, with the elements that the program reads in them: 'parent/child', '@attribute'. Files with
  -- {world} count once that world has a folder; a missing one with "optional" is no fault.
  files = {
    { 'config/sounds.xml', 'sounds/sound/@name' },
    { 'fonts/default.mvec' },
    { 'scripts/mainloop.lua' },
    { 'audio/music/menu.ogg' },
    { 'audio/music/map.ogg' },
    { 'audio/music/{world}.ogg' },
    { 'audio/music/minigame_flip_the_plate.ogg' },
    { 'audio/music/minigame_hog.ogg' },
    { 'audio/music/minigame_stacker.ogg' },
    { 'audio/music/minigame_up_in_the_air.ogg' },
    { 'config/{world}/c_customers.xml', 'customers' },
    { 'config/{world}/c_customers_queue.xml' },
    { 'config/{world}/c_customer_tables.xml' },
    { 'config/{world}/c_car_window.xml' },
    { 'config/{world}/c_quilla.xml' },
    { 'config/{world}/interior.xml', 'interior' },
    { 'config/{world}/items.xml' },
    { 'config/{world}/scores.xml', 'scores' },
    { 'config/{world}/rollercoaster.ini' },
    { 'config/levels/*/path*.xml', 'path/*/@x', 'path/*/@y', optional = true },
  },

  -- What a level lends, and what it is called in the shop: it may not be sold, or the player pays for it afterwards.
  lent = {
    is_coffee = 'coffee', is_heater = 'heater', is_jukebox = 'jukebox', is_chili = 'chili',
    is_mc_item_place = 'mc_two_places', is_main_left_st2 = 'ml_double', is_main_right_st2 = 'mr_double',
    is_mc_freshbox = 'mc_heart_keep', is_ml_bakeware = 'stove_safe_flames',
  },

  -- The dishes that the mini games win in each world, and their codes in the evenings' timetables
  dishes = {
    { [1000] = 11, [10000] = 14, [20000] = 17, [100000] = 5, [200000] = 8 },
    { [1] = 5, [2] = 6, [4] = 8, [7] = 17, [8] = 18, [9] = 19 },
    { [1] = 11, [2] = 10, [3] = 9, [5] = 13, [6] = 12 },
    { 5, 6, 7, 11, 12, 13 },
    { 7, 10, 13, 16, 19, 20, 27, 23, 21 },
    { 7, 10, 13, 22, 16, 26, 17, 30, 21 },
  },

  -- Animations and the timelines that the code plays in them
  timelines = {
    { 'ui/empty_a', 'main' },
    { 'ui/surfaces/panel_lamps', 'start', 'goal', 'expert', 'fail' },
    { 'ui/surfaces/status_lamps', 'score', 'goal', 'expert' },
    { 'quilla/stand*', 'main' },
    { 'quilla/run_*', 'normal', 'accelerated' },
    { 'helper1/*', 'main' },
    { 'chef/stand', 'main' },
    { 'chef/cut', 'work', 'work_fast' },
    { 'chef/move', 'bring_dish', 'move_back' },
    { 'granny/*/stand', 'main' },
    { 'granny/*/work', 'work', 'work_fast' },
    { 'granny/*/move', 'main', 'bring_dish', 'move_back' },
    { 'restaurants/*/objects/coffee1', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/coffee2', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/cola1', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/cola2', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/stove1', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/stove2', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/burner', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/meat_chopper1', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/meat_chopper2', 'empty', 'work', 'ready' },
    { 'restaurants/*/objects/jukebox%d', 'ready', 'work', 'close' },
    { 'restaurants/*/objects/trashbin', 'main' },
    { 'restaurants/*/objects/cut_*', 'main' },
    { 'restaurants/haunted_house/objects/cut_*', 'work', 'work1' },
    { 'restaurants/tree_top/objects/cut_*', 'work', 'work1' },
    { 'restaurants/submarine/objects/granny/blender', 'empty', 'work_orange_juice', 'work_green_juice',
      'ready_orange_juice', 'ready_green_juice' },
    { 'restaurants/common/help_caller', 'fill', 'ready', 'work' },
    { 'restaurants/pirate_ship/objects/trashbin/*', 'main' },
    { 'restaurants/pirate_ship/objects/cola_ice_st/tap', 'empty', 'work', 'ready' },
    { 'restaurants/pirate_ship/objects/coffee_st/coffee_st%d', 'work', 'ready' },
    { 'restaurants/pirate_ship/objects/main_center/salad%d_anim', 'work', 'work1' },
    { 'customers/*/sit_eat_donut*', 'eat' },
    { 'customers/*/sit_eat_from_plate*', 'eat', 'eatfast', 'eatveryfast' },
    { 'customers/*/sit_drink*', 'eat' },
  },
  -- Those that end by themselves. Guests wait for it: one that began anew would keep them for ever.
  endings = {
    { 'customers/ear_steam', 'main' },
    { 'customers/*/stand_glad*', 'main' },
    { 'customers/*/sit_glad*', 'main' },
    { 'customers/*/sit_goodbye*', 'main' },
    { 'customers/*/stand_hello*', 'handdown' },
    { 'customers/*/stand_very_angry*', 'exit' },
    { 'customers/*/sit_very_angry*', 'exit' },
  },
  -- The last frame that the code shows by its number, counted from 1
  frames = {
    { 'customers/mood', 11 },
    { 'progress/progress_*', 9 },
    { 'ui/surfaces/status_lamps', 8 },
    { 'restaurants/*/objects/minced_meat1', 3 },
    { 'restaurants/*/objects/minced_meat2', 5 },
  },

  -- Texts that the code asks for in other ways; one with %d for each number from the first to the last
  texts = {
    { 'powerup_quilla_speed' }, { 'powerup_hearts' },
    { 'need_1_seat' }, { 'need_2_seats' }, { 'need_number_sit' }, { 'clear_dishes_sit' },
    { 'deliver_combo' }, { 'deliver_combo_m' }, { 'deliver_good_cooking' }, { 'pay_dessert' },
    { 'pay_money' }, { 'pay_money_m' }, { 'pay_tips' }, { 'pay_max_mood' }, { 'clear_combo' }, { 'clear_combo_m' },
    { 'color_combo' }, { 'color_combo_m' }, { 'customer_left' }, { 'trash_penalty' }, { 'trash_penalty_m' },
    { 'story_%d_intro', 1, 60 }, { 'story_%d_succeed', 1, 60 }, { 'story_%d_fail', 1, 60 },
    { 'expert_%d_intro', 1, 60 }, { 'expert_%d_succeed', 1, 60 }, { 'expert_%d_fail', 1, 60 },
    { 'points_succeed' }, { 'points_succeed_more' }, { 'points_fail' },
  },

  -- Curves that the code reads of a file
  curves = {
    { 'config/curves/fx_message*.xml', 'pos_x', 'pos_y', 'scale', 'alpha' },
    { 'config/curves/fx_mg_*_text.xml', 'pos_x', 'pos_y', 'scale', 'alpha' },
    { 'config/curves/fx_snowflake.xml', 'posX', 'posY', 'alpha', 'scale' },
    { 'config/curves/fx_work_snow*.xml', 'posX', 'posY', 'alpha', 'scale' },
    { 'config/curves/fx_car.xml', 'appear_x', 'appear_y', 'disappear_x', 'disappear_y' },
    { 'config/curves/fx_car_bell.xml', 'alpha' },
    { 'config/curves/fx_car_planks.xml', 'alpha' },
    { 'config/curves/fx_wave.xml', 'scale', 'alpha' },
    { 'config/curves/fx_hippie_heart*.xml', 'pos_x', 'pos_y', 'scale', 'angle', 'alpha' },
    { 'config/curves/board_*.xml', 'x_coord', 'y_coord', 'alpha' },
    { 'config/curves/fx_fly_*.xml', 'way', 'pos_y' },
    { 'config/curves/fx_item_blink.xml', 'alpha' },
    { 'config/curves/fx_stove_bright.xml', 'alpha' },
    { 'config/curves/fx_medal_showing.xml', 'alpha' },
    { 'config/curves/fx_blink.xml', 'scale' },
    { 'config/curves/fx_progress_blink.xml', 'scale' },
    { 'config/curves/fx_bonus.xml', 'scale', 'alpha' },
    { 'config/curves/fx_bonus_big.xml', 'scale', 'alpha' },
    { 'config/curves/fx_upg_btn_wave.xml', 'scale_x', 'scale_y', 'scale', 'rotation', 'alpha' },
  },
}
