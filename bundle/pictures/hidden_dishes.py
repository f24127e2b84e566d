"""The dish of the day as it is won between two evenings: large, on its plate. Its number is what levels call need_object_type_game."""
import gold_mine as mine
import haunted_house as house
import log_ride as camp
import ship_food as food
import submarine as boat
import tree_top as nest
from kit import *


def stands(draw, x=0, y=0):
    return lambda: group(draw(), x=x, y=y)


KETCHUP, REMOULADE = stands(food.ketchup, -16, 9), stands(food.remoulade, -16, 9)
DISHES = {
    'pirate_ship': {1000: (food.fries,), 10000: (food.grilled_fish,), 20000: (food.crisp_fish,), 100000: (food.salad,), 200000: (food.tomatoes,)},
    'log_ride': {1: (stands(camp.toast, -10, -3), stands(camp.clam_soup, 8, -4)), 4: (stands(camp.toast, -10, -3), stands(camp.tomato_soup, 8, -4)),
                 7: (stands(camp.bun, 0, -2), stands(camp.patty, 0, -4)), 8: (stands(camp.bun, 3, -2), stands(camp.patty, 3, -4), REMOULADE)},
    'haunted_house': {1: (stands(house.meatballs, -10, -7), stands(house.green_eyes, 11, -3)), 2: (stands(house.meatballs, -10, -7), stands(house.brown_eyes, 11, -3)),
                      5: (stands(lambda: house.supper(house.green_eyes, 0), 0, -3),), 6: (stands(lambda: house.supper(house.brown_eyes, 0), 0, -3),)},
    'submarine': {row: (stands(bread), *((stands(green, 0, -6),) if green else ()), stands(boat.grilled_patty, 0, -1))
                  for row, (bread, green) in enumerate(((b, g) for b in (boat.white_bread, boat.brown_bread) for g in (None, boat.lettuce, boat.tomato)), 1)},
    'tree_top': {4: (stands(nest.kebab, 0, -4),), 5: (stands(nest.rice, -13, -7), stands(camp.steak, 9, 0)), 6: (stands(nest.rice, -13, -7), stands(camp.steak, 9, 0), REMOULADE),
                 7: (stands(nest.rice, -13, -7), stands(nest.kebab, 9, 0), KETCHUP)},
    'gold_mine': {1: (stands(mine.red_beans, 0, -4),), 3: (stands(camp.steak, 0, -3),), 4: (stands(mine.fried_eggs, 0, -3),), 5: (stands(mine.red_beans, -12, -5), stands(camp.steak, 9, 0)),
                  8: (stands(mine.biscuit, 4, -13), stands(mine.white_beans, -12, -5), stands(mine.fried_eggs, 9, 0), KETCHUP), 9: (stands(mine.biscuit, 4, -13), stands(mine.white_beans, -12, -5), stands(camp.steak, 9, 0), KETCHUP)},
}


def dish(foods, y=56, scale=1.95):
    return group(food.plate(*(draw() for draw in foods)), x=74, y=y, scale=scale)


for world, dishes in DISHES.items():
    for number, foods in dishes.items():
        picture(f'minigame_hog/{world}/dish_{number}', 148, 104, foods, *((66, 1.6) if world == 'submarine' else ()))(dish)  # sandwiches stand high


@picture('minigame_hog/bonus_flash', 256, 256)
def flash():
    """Behind the bonus dish, drawn as light"""
    rays = ''.join(group(fill('M-7 0L-20 -124H20L7 0z', '#ffd98c', .5), x=128, y=128, turn=turn) for turn in range(0, 360, 30))
    fading = radial((0, '#fff'), (.5, '#777'), (1, '#000'))
    n = name()
    return fading[0] + f'<mask id="{n}"><path d="M0 0H256V256H0z" fill="{fading[1]}"/></mask><g mask="url(#{n})">{rays}</g>' + halo(128, 128, 120, '#fff0b0', .9)


@picture('studies/dishes', 1000, 700)
def study():
    return fill('M0 0H1000V700H0z', '#7b3b86') + ''.join(group(dish(foods), x=10 + i * 140, y=10 + k * 112) for k, dishes in enumerate(DISHES.values()) for i, foods in enumerate(dishes.values()))
