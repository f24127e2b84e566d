-- What is new on each evening: the picture on the board before it, whose text is "story_N_intro" in strings.xml. Both
-- tell of the same thing, something that the evening brings for the first time. bundle/pictures/tonight.py draws the
-- pictures (all of them: draw.py tonight.py /tmp studies/tonight); the bundle checker knows a name that isn't there.
local news = {
  -- The pirate ship
  'ui/tonight/three_dishes',
  'ui/tonight/old_gentleman',
  'ui/tonight/fish_and_chips',
  'ui/tonight/dish_of_the_day',
  'ui/tonight/cola',
  'ui/tonight/cars',
  'ui/tonight/film_star',
  'ui/tonight/cupcake',
  'ui/tonight/second_grill',
  'ui/tonight/ship_menu',
  -- The log ride
  'ui/tonight/clam_soup',
  'ui/tonight/star_with_soup',
  'ui/tonight/cola',
  'ui/tonight/berry_pie',
  'ui/tonight/apprentice',
  'ui/tonight/ice',
  'ui/tonight/steak_and_potato',
  'ui/tonight/famous_guests',
  'ui/tonight/ketchup',
  'ui/tonight/camp_menu',
  -- The haunted house
  'ui/tonight/eyeballs',
  'ui/tonight/strong_man',
  'ui/tonight/red_salad',
  'ui/tonight/cars_in_fog',
  'ui/tonight/ghost_cake',
  'ui/tonight/ice',
  'ui/tonight/supper_of_eyes',
  'ui/tonight/film_star',
  'ui/tonight/red_sauce',
  'ui/tonight/house_menu',
}

return news[GetCurrLevelNum()] or 'ui/tonight/covered_dish'
