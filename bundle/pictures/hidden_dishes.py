"""The dish of the day as it is won between two evenings: large, on its plate. Its number is the level's need_object_type_game."""
import ship_food as food
from kit import *

SHIP = {1000: food.fries, 10000: food.grilled_fish, 20000: food.crisp_fish, 100000: food.salad, 200000: food.tomatoes}


def dish(draw):
    return group(food.plate(draw()), x=66, y=52, scale=2)


for number, draw in SHIP.items():
    picture(f'minigame_hog/pirate_ship/dish_{number}', 132, 98, draw)(dish)


@picture('minigame_hog/bonus_flash', 256, 256)
def flash():
    """Behind the bonus dish, drawn as light"""
    rays = ''.join(group(fill('M-7 0L-20 -124H20L7 0z', '#ffd98c', .5), x=128, y=128, turn=turn) for turn in range(0, 360, 30))
    fading = radial((0, '#fff'), (.5, '#777'), (1, '#000'))
    n = name()
    return fading[0] + f'<mask id="{n}"><path d="M0 0H256V256H0z" fill="{fading[1]}"/></mask><g mask="url(#{n})">{rays}</g>' + halo(128, 128, 120, '#fff0b0', .9)
