"""What lies under the plates that are turned over. Each dish has an outline of its own; the last ones of a world resemble
earlier ones but for one thing, or are no dish at all."""
import gold_mine as mine
import haunted_house as house
import log_ride as camp
import ship_food as food
import submarine as boat
import tree_top as nest
from kit import *
from ship_room import crab

W, H = 132, 126
X, Y, RX, RY = 66, 63, 56, 41


def plate(rim, *on, size=1.75):
    """Seen from above, with food on it"""
    hollow = ellipse(X, Y + 2, RX * .7, RY * .68)
    text = blur(2, fill(ellipse(X + 2, Y + 6, RX, RY), '#1d0a30', .3)) + solid(ellipse(X, Y, RX, RY), '#fffaf0', stroke(ellipse(X, Y, RX - 6.5, RY - 5), rim, 4), line=3.4, shade=5, rim=2.4, depth=.2)
    return text + fill(hollow, '#ecdccb') + fill(ellipse(X, Y + 3.6, RX * .68, RY * .65), '#fff8ea') + group(''.join(on), x=X, y=Y - 1, scale=size)


def turned(rim, mark):
    """Its foot"""
    text = solid(ellipse(X, Y, RX, RY), '#f3e3d3', stroke(ellipse(X, Y, RX - 4, RY - 3), rim, 3, .8), line=3.4, shade=8, rim=3)
    return text + solid(ellipse(X, Y - 2, RX * .56, RY * .54), '#fff3e2', line=2.4, shade=4, rim=2, depth=.22) + fill(ellipse(X, Y, RX * .46, RY * .43), '#e8d3c2') + group(mark, x=X, y=Y, scale=(1.05, .76))


def put(draw, x=0, y=0, size=1):
    return group(draw(), x=x, y=y, scale=size)


def sauce(colour, shine):
    """In a great zigzag over all of it"""
    d = 'M-19 -4L-11 5L-6 -7L1 6L7 -8L12 4L19 -5'
    return stroke(d, INK, 7.4) + stroke(d, colour, 4.4) + stroke('M-16 -3l4 4M-5 -4l4 6M8 -5l3 5', shine, 1.4)


def burger():
    return camp.bun() + put(camp.patty, y=-2)


def soup_with_bread(soup):
    return put(camp.toast, -15, -6, .82) + put(soup, 5, 1, .95)


def eyes(pair):
    return put(house.meatballs, y=5, size=.94) + put(pair, y=-9, size=.94)


def sandwich(bread, green=None, filling=boat.grilled_patty):
    return bread() + (put(green, y=-6) if green else '') + put(filling, y=-1)


def old_boot():
    """Somebody has fished it out of the flume"""
    laces = stroke('M-5 -12h9M-5 -6h9M-4 0h9', CREAM, 2)
    return solid('M-9 -19H7L8 0Q21 2 23 10V14H-10Q-13 -4 -9 -19z', '#9a6a4c', laces, line=2.8, shade=4, rim=2) + solid('M-11 12H24V17H14V15H1V18H-11z', '#5c3a40', line=2.6, shade=0, rim=0) + stroke('M-10 -18Q-1 -14 7 -18', light(WOOD), 2)


def sleeping_bat():
    """Does not want to be found"""
    wings = solid('M0 -5Q-9 -15 -24 -11Q-20 -3 -23 7Q-16 4 -12 11Q-7 6 0 11Q7 6 12 11Q16 4 23 7Q20 -3 24 -11Q9 -15 0 -5z', '#6a4a9c', stroke('M-8 -8L-12 9M8 -8L12 9', '#4a2f78', 2), line=2.8, shade=4, rim=2)
    head = solid('M-9 -4L-9 -17L-3 -12H3L9 -17V-4Q9 7 0 7Q-9 7 -9 -4z', '#8a68b8', line=2.8, shade=3, rim=2)
    return wings + head + stroke('M-6 -3q2 2 4 0M2 -3q2 2 4 0', INK, 1.9) + fill('M-3 2h2l-1 3zM1 2h2l-1 3z', '#fff')


WORLDS = {
    'pirate_ship': (TEAL, lambda: stroke('M0 -12V13M-7 -5H7M-12 4Q-10 14 0 14Q10 14 12 4', '#b08a8c', 4), (
        food.crisp_fish, food.salad, food.fries, food.donut, food.grilled_fish, food.tomatoes, food.cupcake, lambda: put(lambda: crab(0), -29, -24, 1.35))),
    'log_ride': ('#3f8f7a', lambda: fill('M0 -14L12 8H4V14H-4V8H-12z', '#b08a8c'), (
        burger, lambda: soup_with_bread(camp.clam_soup), camp.baked_potato, camp.steak, lambda: soup_with_bread(camp.tomato_soup), camp.berry_pie, lambda: burger() + put(lambda: sauce('#e02f2f', '#ffb0a0'), y=-14, size=.8), old_boot)),
    'haunted_house': (house.VELVET, lambda: house.bat(0, 2, .8, '#a88aa0'), (
        lambda: eyes(house.green_eyes), house.spaghetti, house.green_salad, house.ghost_cake, lambda: eyes(house.brown_eyes), house.web_donut, lambda: house.spaghetti() + sauce('#d8262e', '#ff9a8a'), sleeping_bat)),
    'submarine': ('#34508f', lambda: stroke('M0 -12V13M-7 -5H7M-12 4Q-10 14 0 14Q10 14 12 4', '#b08a8c', 4), (
        lambda: sandwich(boat.white_bread), boat.shell_cake, lambda: sandwich(boat.brown_bread), lambda: boat.juice(boat.ORANGE), lambda: sandwich(boat.white_bread, boat.tomato, boat.ham), old_boot)),
    'tree_top': (LEAF, lambda: fill('M0 14Q-14 0 0 -15Q14 0 0 14z', '#b08a8c'), (
        nest.rice, nest.kebab, nest.steak, nest.pork, nest.nest_cake, food.salad, food.donut)),
    'gold_mine': (GOLD, lambda: fill(star(0, 0, 14, 6, .5), '#b08a8c'), (
        mine.fried_eggs, mine.red_beans, mine.steak, mine.biscuit, mine.gold_bar, mine.white_beans)),
}

for world, (rim, mark, dishes) in WORLDS.items():
    folder = f'minigame_flip_the_plate/{world}/plate_'
    picture(folder + 'empty', W, H)(lambda rim=rim, mark=mark: turned(rim, mark()))
    for number, dish in enumerate(dishes, 1):
        picture(folder + str(number), W, H)(lambda rim=rim, dish=dish: plate(rim, dish()))


@picture('minigame_flip_the_plate/shadow', 156, 126)
def below():
    return group(shadow(0, 0, 100, 100, .5), x=78 + 5, y=Y + 8, scale=(.7, .5))


@picture('minigame_flip_the_plate/plate_select', W + 8, H + 8)
def chosen():
    """Around a plate that is right"""
    ring = ellipse(X + 4, Y + 4, RX + 2, RY + 2)
    return blur(3, stroke(ring, GLOW, 11, .9)) + stroke(ring, INK, 9.4) + stroke(ring, '#8fe07a', 5) + stroke(ring, '#e8ffd0', 1.6)


@picture('studies/plates', 1120, 740)
def study():
    text = fill('M0 0H1120V740H0z', '#b0705c')
    for row, (rim, mark, dishes) in enumerate(WORLDS.values()):
        text += group(turned(rim, mark()), x=0, y=row * 122) + ''.join(group(plate(rim, dish()), x=122 * i, y=row * 122) for i, dish in enumerate(dishes, 1))
    return text
