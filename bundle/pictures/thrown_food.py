"""What flies through the air, what it becomes, and the bowls in which it is caught. A bowl stands before what lies in it."""
import gold_mine as mine
import haunted_house as house
import log_ride as camp
import plates
import ship_food as food
import ship_kitchen as galley
import submarine as boat
import tree_top as nest
from kit import *


def bottle():
    return group(galley.red_bottle(), y=3, scale=.88)


def jar():
    return group(galley.white_jar(), y=3, scale=.88)


def bone():
    d = 'M-15 9L15 -9'
    ends = ''.join(ellipse(x, y, 6) for x, y in ((-19, 6), (-14, 14), (19, -6), (14, -14)))
    return fill(ends, INK, more=f'stroke="{INK}" stroke-width="5.6"') + stroke(d, INK, 15) + stroke(d, house.BONE, 9.6) + fill(ends, house.BONE) + stroke('M-12 5L12 -9', '#ffffff', 2.4)


def duck():
    """Yellow, of rubber"""
    body = solid('M-22 2Q-14 4 -8 1Q-12 -18 4 -20Q18 -19 16 -5Q14 0 18 3Q22 16 4 17H-8Q-24 16 -22 2z', '#ffd23a', stroke('M-10 7Q-2 14 8 7', '#e8962a', 2.4), line=2.8, shade=4, rim=2)
    return group(body + solid('M15 -10L27 -8Q25 -2 15 -3z', '#ff8a3c', line=2.4, shade=1, rim=0) + fill(ellipse(8, -11, 2.6), INK) + fill(ellipse(7, -12, .9), '#fff'), x=-2)


def apple():
    return solid(smooth((0, -10), (9, -13), (17, -6), (15, 8), (6, 15), (0, 13), (-6, 15), (-15, 8), (-17, -6), (-9, -13)), '#e5484a', fill(ellipse(-8, -4, 3, 5), '#fff', .6), line=2.8, shade=5, rim=2) + stroke('M0 -10q0 -7 4 -10', INK, 4) + food.leaf(8, -17, .6, 70, LEAF)


# World: the bowls' colour, its things by name (their numbers follow from this order, as in the recipes), its dishes

ROSTER = {
    'log_ride': ('#3f8f7a', dict(
        bun=camp.bun, patty=lambda: group(camp.patty(), scale=1.1), mayonnaise=jar, bread=lambda: group(camp.toast(), scale=1.2), clams=lambda: group(camp.shell(0, 3, 0), scale=1.9), tomato=lambda: galley.tomato(0, 1, 1.7),
        potato=lambda: food.potato(0, 0, 1.4, -14), duck=duck, boot=plates.old_boot),
        dict(tomato_soup=lambda: plates.soup_with_bread(camp.tomato_soup), burger=lambda: plates.burger() + plates.put(food.remoulade, -20, 9, .8), clam_soup=lambda: plates.soup_with_bread(camp.clam_soup) + plates.put(food.remoulade, -19, 10, .72))),
    'haunted_house': (house.VELVET, dict(
        meatballs=house.meatballs, round_eyes=house.brown_eyes, cats_eyes=house.green_eyes, spaghetti=house.raw_spaghetti, ketchup=bottle, pumpkin=lambda: house.pumpkin(0, 2, 1.2, face=True), bone=lambda: group(bone(), scale=.9), bat=lambda: group(plates.sleeping_bat(), y=3)),
        dict(staring_balls=lambda: plates.eyes(house.brown_eyes), supper_cat=lambda: house.supper(house.green_eyes), supper_round=lambda: house.supper(house.brown_eyes))),
    'submarine': ('#34508f', dict(
        white_bread=lambda: group(boat.white_bread(), y=6), brown_bread=lambda: group(boat.brown_bread(), y=6), patty=lambda: group(boat.grilled_patty(), scale=1.05), lettuce=lambda: group(galley.lettuce(), scale=1.25), tomato=lambda: galley.tomato(0, 1, 1.7), ham=lambda: group(boat.ham(), scale=(.9, 1.26)), fish=lambda: boat.fish(0, 0, 1.1, GOLD, CREAM), boot=plates.old_boot),
        dict(white_sandwich=lambda: plates.sandwich(boat.white_bread, boat.tomato), brown_sandwich=lambda: plates.sandwich(boat.brown_bread, boat.lettuce))),
    'tree_top': (LEAF, dict(
        rice=nest.raw_rice, steak=nest.steak, kebab=nest.kebab, pork=nest.pork, ketchup=bottle, mayonnaise=jar, apple=apple, egg=lambda: group(mine.raw_eggs())),
        dict(steak_with_rice=lambda: plates.put(nest.rice, -13, -6, .8) + plates.put(nest.steak, 9, 3, .85), kebab_with_rice=lambda: plates.put(nest.rice, -12, -5, .85) + plates.put(nest.kebab, 8, 3, .95) + plates.put(food.ketchup, -18, 11, .7),
             pork_with_rice=lambda: plates.put(nest.rice, -14, -5, .8) + plates.put(nest.pork, 10, 3, .85) + plates.put(food.remoulade, -16, 12, .7))),
    'gold_mine': (GOLD, dict(
        beans=lambda: ''.join(mine.bean(x * 1.5, y * 1.8 + 4, t, mine.RED) for x, y, t in mine.HEAP), steak=mine.steak, eggs=mine.raw_eggs, biscuit=lambda: group(mine.biscuit(), scale=1.3), nugget=lambda: mine.nugget(0, 0, 1.7), lamp=lambda: lamp(0, 0, 15, glow=1.7), boot=plates.old_boot, tomato=lambda: galley.tomato(0, 1, 1.7)),
        dict(steak_with_beans=lambda: plates.put(mine.red_beans, -13, -6, .85) + plates.put(mine.steak, 9, 4, .85), miners_breakfast=lambda: plates.put(mine.red_beans, -14, -7, .8) + plates.put(mine.biscuit, 13, -9, .8) + plates.put(mine.fried_eggs, 3, 7, .85))),
}

SIZE = 104


def thing(draw):
    return group(draw(), x=SIZE / 2, y=SIZE / 2, scale=1.9)


def icon(draw):
    return group(draw(), x=32, y=32, scale=1.12)


def bowl(colour, number):
    """With room for the picture of what belongs into it"""
    tone = (colour, light(colour, .14), dark(colour, .1))[number - 1]
    d = 'M4 8H112Q112 62 78 72H38Q4 62 4 8z'
    paper = solid(ellipse(58, 44, 36, 25), '#fffaf0', line=3.4, shade=3, rim=0, depth=.14)
    return solid(d, tone, stroke('M0 20H116', light(tone, .55), 4), line=3.6, shade=8, rim=3) + solid(box(2, 3, 112, 12, 6), light(tone, .3), line=3.6, shade=3, rim=2) + paper


for world, (colour, things, dishes) in ROSTER.items():
    folder = f'minigame_up_in_the_air/{world}/'
    for name_, draw in things.items():
        picture(f'{folder}products/{name_}', SIZE, SIZE, draw)(thing)
        picture(f'{folder}icons/{name_}', 64, 64, draw)(icon)
    for empty in ('products', 'icons'):
        picture(f'{folder}{empty}/empty', 4, 4)(lambda: '')
    for name_, draw in dishes.items():
        picture(f'{folder}dishes/{name_}', plates.W, plates.H)(lambda colour=colour, draw=draw: plates.plate(colour, draw()))
    for number in (1, 2, 3):
        picture(f'{folder}icons_back_{number}', 116, 78, colour, number)(bowl)
    picture(folder + 'shadow', 100, 80)(lambda: group(halo(0, 0, 50, '#1d0a30', 1), fill(ellipse(0, 0, 34), '#1d0a30', .8), x=50, y=40, scale=(1, .8)))


@picture('studies/thrown_food', 1100, 700)
def study():
    text = fill('M0 0H1100V700H0z', '#b97a78')
    for row, (colour, things, dishes) in enumerate(ROSTER.values()):
        text += ''.join(group(thing(draw), x=i * 84, y=row * 140, scale=.8) + group(icon(draw), x=i * 84 + 20, y=row * 140 + 84) for i, draw in enumerate(things.values()))
        text += ''.join(group(plates.plate(colour, draw()), x=760 + i * 112, y=row * 140, scale=.86) for i, draw in enumerate(dishes.values()))
    return text
