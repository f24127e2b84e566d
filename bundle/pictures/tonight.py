"""What is new on an evening: a card for the board before it. assets/scripts/tonight.lua says which."""
import cars as vehicles
import haunted_house as house
import kitchen
import log_ride as camp
import ship_food as food
import ship_kitchen as galley
from body import SCALE, Face, Pose
from comics import dyed, person
from guest03 import Gentleman
from guest07 import StrongMan
from guest08 import FilmStar
from guest09 import Singer
from help import BLUE, FLOOR, GREEN, RED, W, H, card, seated
from helper import Apprentice
from kit import *
from wishes import photo

SIZE, MIDDLE = 1.16, W / 2


def news(name_):
    """Above a function that gives what is on the card, in the help's measures"""
    def keep(draw):
        picture('ui/tonight/' + name_, round(W * SIZE), round(H * SIZE))(lambda: group(card(draw()), scale=SIZE))
        return draw
    return keep


def shine(x=MIDDLE, y=78, r=74):
    """Rays behind what is new"""
    rays = ''.join(fill(polygon((0, 0), (3 * r * math.cos(a), 3 * r * math.sin(a)), (3 * r * math.cos(a + .2), 3 * r * math.sin(a + .2))), GLOW, .2) for a in (i * math.tau / 12 for i in range(12)))
    return group(halo(0, 0, r * 1.3, GLOW, .75), rays, x=x, y=y)


def on_plate(*foods, x=MIDDLE, y=86, scale=2.5):
    """Each food is a function, or one with its place: (x, y, function)"""
    dish = ''.join(group(one[2](), x=one[0], y=one[1]) if isinstance(one, tuple) else one() for one in foods)
    return group(food.plate() + group(dish, y=-5), x=x, y=y, scale=scale)


def alone(draw, x=MIDDLE, y=88, scale=2.3):
    return group(draw(), x=x, y=y, scale=scale)


def comes(who, colour, feet, **pose):
    """Somebody who has not been here before, down to the waist; feet: how far below the card they would stand"""
    return shine() + person(who, MIDDLE - 4, H + feet, .84, colour, **pose)


def together(*dishes, scale=1.5):
    """Several plates: two behind, the others before"""
    places = ((70, 62), (194, 62), (50, 108), (MIDDLE, 112), (214, 108))
    return shine() + ''.join(on_plate(*dish, x=x, y=y, scale=scale) for dish, (x, y) in zip(dishes, places[-len(dishes):]))


# Who comes

@news('old_gentleman')
def old_gentleman():
    return comes(Gentleman(), BLUE, 62, face=dict(mouth='smile'))


@news('film_star')
def film_star():
    return comes(FilmStar(), '#cc00cc', 80, face=dict(mouth='laugh')) + group(photo(), x=196, y=66, scale=1, turn=8)


@news('star_with_soup')
def star_with_soup():
    soup = group(camp.tomato_soup(), x=190, y=104, scale=2) + group(camp.steaming(), x=190, y=84, scale=1.2)
    return shine() + person(FilmStar(), 92, H + 76, .76, RED, face=dict(mouth='laugh')) + soup


@news('famous_guests')
def famous_guests():
    star = person(FilmStar(), 62, H + 76, .7, BLUE, face=dict(mouth='laugh'))
    return shine(96) + star + person(Singer(), 176, H + 72, .74, RED, face=dict(mouth='shout', eyes=0))


@news('singer')
def singer():
    note = stroke('M0 10V-15L17 -20V5', INK, 9) + stroke('M0 10V-15L17 -20V5', GOLD, 4) + solid(ellipse(-5, 11, 7, 5), GOLD, line=3, shade=2, rim=1) + solid(ellipse(12, 6, 7, 5), GOLD, line=3, shade=2, rim=1)
    return comes(Singer(), RED, 78, face=dict(mouth='shout', eyes=0)) + group(note, x=210, y=60, turn=8) + group(note, x=48, y=80, scale=.8, turn=-10)


@news('strong_man')
def strong_man():
    return comes(StrongMan(), GREEN, 48, face=dict(mouth='laugh'))


@news('apprentice')
def apprentice():
    return shine(96) + group(Apprentice().draw(Pose(face=Face(mouth='laugh'), far=(52, -96), hands=('fist', 'open'), far_before=True, bend=(1, 1))), x=92, y=H + 40, scale=.8) + group(kitchen.bell(), x=152, y=64, scale=1.3)


@news('cars')
def cars():
    return shine() + drives(vehicles.galleon, vehicles.galleon_back)


@news('cars_in_fog')
def cars_in_fog():
    fog = ''.join(fill(ellipse(x, y, rx, 15), '#efe8ff', .4) for x, y, rx in ((40, 128, 66), (150, 138, 90), (230, 122, 60), (90, 52, 50), (210, 66, 56)))
    return shine() + drives(vehicles.hearse, vehicles.hearse_back) + fog


def drives(front, back):
    who = Gentleman()
    driver = group(dyed(who.draw(who.drives()[1]), BLUE), x=10, y=6, scale=(-.72 * SCALE, .72 * SCALE))
    return group(group(back(), scale=vehicles.SMALLER), driver, group(front(), scale=vehicles.SMALLER), x=MIDDLE, y=94, scale=1.14)


# What there is to eat

@news('three_dishes')
def three_dishes():
    return together((food.grilled_fish,), (food.crisp_fish,), (food.salad,), scale=1.65)


@news('fish_and_chips')
def fish_and_chips():
    return shine() + group(food.served(food.grilled_fish, food.fries), x=MIDDLE, y=92, scale=2.6)


@news('dish_of_the_day')
def dish_of_the_day():
    lid = solid('M-30 0C-30 -40 30 -40 30 0z', '#dfe6ee', stroke('M-20 -10Q-16 -23 -4 -26', '#fff', 3.4, .9), line=3, shade=6, rim=2) + solid(ellipse(0, -33, 4.500), GOLD, line=2.6, shade=1.5, rim=1)
    return shine() + on_plate(food.grilled_fish, y=100) + group(lid, x=MIDDLE + 44, y=58, scale=1.5, turn=24) + camp_steam(MIDDLE - 20, 66)


def camp_steam(x, y):
    return group(camp.steaming(), x=x, y=y, scale=1.7)


@news('cola')
def cola():
    return shine() + alone(food.glass, 92) + alone(food.glass, 172)


@news('ice')
def ice():
    return shine() + alone(lambda: food.glass(1, True), 108, 90, 2.6) + group(food.cubes(), x=186, y=110, scale=2.2)


@news('cupcake')
def cupcake():
    return shine() + alone(food.cupcake, y=84, scale=2.9)


@news('second_grill')
def second_grill():
    return shine() + group(galley.grill(), x=74, y=FLOOR - 50, scale=1.2) + group(galley.grill(), x=190, y=FLOOR - 50, scale=1.2)


@news('ship_menu')
def ship_menu():
    return together((food.grilled_fish,), (food.tomatoes,), (food.salad,), (food.crisp_fish,), (food.fries,), scale=1.35)


@news('clam_soup')
def clam_soup():
    return shine() + alone(camp.clam_soup, y=92, scale=3.2) + camp_steam(MIDDLE, 62)


@news('tomato_soup')
def tomato_soup():
    return shine() + alone(camp.tomato_soup, y=92, scale=3.2) + camp_steam(MIDDLE, 62)


@news('berry_pie')
def berry_pie():
    return shine() + on_plate((0, -2, camp.berry_pie), y=92, scale=2.7)


@news('steak_and_potato')
def steak_and_potato():
    return shine() + on_plate((-13, -5, camp.baked_potato), (9, 2, camp.steak), y=92, scale=2.7)


@news('ketchup')
def ketchup():
    return shine() + alone(galley.red_bottle, 84, 92, 2.3) + on_plate((0, 0, camp.steak), food.ketchup, x=178, y=102, scale=1.8)


@news('camp_menu')
def camp_menu():
    return together((camp.steak,), (lambda: camp.bun() + group(camp.patty(), y=-2),), (camp.clam_soup,), (camp.baked_potato,), (camp.tomato_soup,), scale=1.35)


@news('eyeballs')
def eyeballs():
    return shine() + on_plate((-14, -6, house.meatballs), (10, 1, house.brown_eyes), y=92, scale=2.6)


@news('red_salad')
def red_salad():
    return shine() + on_plate(house.red_salad, y=92, scale=2.7)


@news('ghost_cake')
def ghost_cake():
    return shine() + alone(house.ghost_cake, y=92, scale=2.9)


@news('supper_of_eyes')
def supper_of_eyes():
    return shine() + on_plate(lambda: house.supper(house.brown_eyes), y=96, scale=2.7)


@news('red_sauce')
def red_sauce():
    return shine() + alone(galley.red_bottle, 84, 92, 2.3) + on_plate(house.spaghetti, food.ketchup, x=178, y=102, scale=1.8)


@news('house_menu')
def house_menu():
    return together((house.spaghetti,), (house.meatballs,), (house.green_salad,), (house.green_eyes,), (house.red_salad,), scale=1.35)


@news('covered_dish')
def covered_dish():
    """For evenings that name nothing"""
    lid = solid('M-26 0C-26 -36 26 -36 26 0z', '#dfe6ee', stroke('M-17 -9Q-14 -21 -4 -24', '#fff', 3, .9), line=3, shade=6, rim=2) + solid(ellipse(0, -30, 4), GOLD, line=2.6, shade=1.5, rim=1)
    return shine() + group(food.plate() + group(lid, y=-2), x=MIDDLE, y=104, scale=2.5)


@picture('studies/tonight', 5 * 312, 6 * 196)
def study():
    from kit import pictures
    names = [name_ for name_ in pictures if name_.startswith('ui/tonight/')]
    return ''.join(group(pictures[name_][2](), x=i % 5 * 312, y=i // 5 * 196) for i, name_ in enumerate(names))
