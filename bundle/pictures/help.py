"""What the help shows: an evening and its tricks, each as a scene on a card"""
import quilla
import ship_food as food
import ship_kitchen as galley
from comics import dyed, person
from effects import heart
from guest01 import Boy
from guest03 import Gentleman
from guest06 import Drummer
from guest08 import FilmStar
from kit import *
from marks import heart as mood
from minigames import clock
from ship_room import COLOURS, chair, combo, table, tray
from wishes import coin, money, photo, present, shoe, three_hearts, wish

W, H, FLOOR = 264, 164, 142
RED, GREEN, BLUE = '#ff0000', '#00cc00', '#0000ff'  # of clothes


def card(*scene):
    """An evening behind, boards below, and (0, 0) in the upper left corner"""
    frame = box(6, 5, W - 12, H - 13, 18)
    sky, paint = gradient('#5c3584', (.6, '#a84f86'), (1, '#e88a78'))
    boards = fill(f'M0 {FLOOR - 18}H{W}V{H}H0z', '#b0694e') + stroke(f'M0 {FLOOR - 18}H{W}', '#7a4038', 3) + stroke(f'M0 {FLOOR + 2}H{W}', '#94543f', 2, .7)
    lamps = festoon(-6, 12, W + 6, 12, 12, 30, 3.4, (GLOW, '#ff9d8a', GLOW, '#8fe0d0'), 3)
    under = blur(3, fill(box(6, 9, W - 12, H - 13, 18), '#7a3b2e', .45))
    return under + fill(box(2, 1, W - 4, H - 5, 21), INK) + sky + clipped(frame, fill(frame, paint), lamps, boards, *scene)


def scene(name_, *arguments):
    """Above a function that gives what is on the card"""
    def keep(draw):
        picture('ui/help/' + name_, W, H)(lambda: card(draw(*arguments)))
        return draw
    return keep


def stands(who, x, colour=RED, size=.46, **pose):
    return shadow(x, FLOOR, 24, 6) + person(who, x, FLOOR, size, colour, **pose)


def seated(who, x, colour=RED, seat='red', **pose):
    """On a chair, with a table before"""
    back = group(chair(COLOURS[seat]), x=x - 50, y=FLOOR - 100)
    legs = group(dyed(who.legs(), colour), x=x, y=FLOOR - 40, scale=.42)
    return back + legs + person(who, x, FLOOR - 40, .42, colour, sits=True, **pose)


def board(x, *on):
    return group(table(), x=x - 78, y=FLOOR - 82) + group(*on, x=x - 20, y=FLOOR - 58)


def finger(x, y, size=1):
    """Touches what is at (x, y)"""
    hand = 'M-5 26V4Q-5 -1 0 -1Q5 -1 5 4V16L20 20Q25 22 24 28L21 42H0L-13 27Q-15 21 -9 22z'
    rings = stroke(ellipse(0, 1, 12), '#ffffff', 3, .9) + stroke(ellipse(0, 1, 18), '#ffffff', 2, .5)
    return group(rings + solid(hand, '#ffe3c8', line=3, shade=4, rim=2), x=x, y=y, scale=size)


def arrow(x1, y1, x2, y2, lift=34):
    """A dotted way from one place to another"""
    d = f'M{x1} {y1}Q{(x1 + x2) / 2} {min(y1, y2) - lift} {x2} {y2}'
    turn = math.degrees(math.atan2(y2 - min(y1, y2) + lift, (x2 - x1) / 2))
    tip = group(solid('M7 0L-9 -9L-5 0L-9 9z', GOLD, line=2.6, shade=2, rim=1), x=x2, y=y2, turn=turn)
    dots = 'stroke-dasharray="1 11"'
    return stroke(d, INK, 8, 1, dots) + stroke(d, '#fff6cf', 5, 1, dots) + tip


def cloud(x, y, *inside, w=76, lit=False):
    return group(wish(w, 58, lit, ((-w / 2 - 14, 19, 3.4), (-w / 2 - 5, 12, 5.6))), *inside, x=x, y=y)


# An evening

@scene('seat')
def seat():
    return stands(Boy(), 58, face=dict(mouth='laugh')) + group(chair(COLOURS['red']), x=166, y=FLOOR - 100) + arrow(88, 70, 196, 66) + finger(62, 108, .9)


@scene('order')
def order():
    return seated(Gentleman(), 74, BLUE, 'blue') + board(128) + cloud(186, 56, group(food.served(food.grilled_fish, food.fries), scale=1.05))


@scene('cook')
def cook():
    return (group(galley.fish_on_ice(), x=58, y=FLOOR - 32) + group(galley.grill(), x=196, y=FLOOR - 46) + arrow(78, 74, 182, 70, 26) + finger(62, 112, .8))


@scene('serve')
def serve():
    heroine = quilla.front(left=((-47, -100), (-62, -128)), right=((47, -100), (62, -128)), trays=(True, True))
    dishes = group(food.served(food.salad), x=-74, y=-148, scale=1.25) + group(food.served(food.grilled_fish), x=74, y=-148, scale=1.25)
    return shadow(132, FLOOR + 4, 25, 6) + group(heroine + dishes, x=132, y=FLOOR + 5, scale=.385)


@scene('pay')
def pay():
    wave = dict(far=(76, -88), face=dict(mouth='laugh'))
    return seated(Drummer(), 84, GREEN, 'green', **wave) + board(138) + group(money(.3), x=156, y=FLOOR - 62) + finger(172, FLOOR - 46, .9)


@scene('clear')
def clear():
    return board(84, group(food.dirty_plate(), x=20)) + arrow(100, 74, 204, 70, 28) + group(galley.bin_(1), x=206, y=FLOOR - 46) + finger(90, FLOOR - 36, .8)


# Its tricks

@scene('colours')
def colours():
    blue = group(chair(COLOURS['blue']), x=176, y=FLOOR - 100)
    return seated(Boy(), 84, RED, 'red', face=dict(mouth='laugh')) + group(combo(2), x=104, y=16, scale=1.1) + blue


@scene('moods')
def moods():
    hearts = ''.join(group(mood(level), x=48 + i * 56, y=74, scale=size) for i, (level, size) in enumerate(((10, 1.3), (7, 1.15), (4, 1.05), (1, .95))))
    return hearts + clock(132, 122, 17)


@scene('hearts')
def hearts():
    sign = solid(star(0, 0, 20, 8, .8), GOLD, line=3, shade=3, rim=2) + stroke('M0 -8V2M0 8V8.500', INK, 5)
    dish = group(food.served(food.grilled_fish), x=200, y=92, scale=1.5) + group(solid(heart(0, 0, 14), TOMATO, line=3, shade=4, rim=2), x=226, y=60)
    return group(galley.grill(), x=74, y=FLOOR - 46) + group(sign, x=74, y=44) + finger(84, 58, .8) + arrow(112, 74, 166, 76, 22) + dish


@scene('requests')
def requests():
    dessert = cloud(176, 50, group(food.cupcake(), y=-4, scale=1.25))
    return seated(FilmStar(), 70, '#cc00cc', 'purple') + dessert + group(photo(), x=150, y=84)


@scene('combos')
def combos():
    text = ''.join(group(coin(0, 0, 17), x=52 + i * 58, y=102 - i * 13) for i in range(3))
    return text + arrow(56, 70, 106, 58, 18) + arrow(114, 57, 164, 44, 18) + group(combo(3), x=176, y=22, scale=1.2)


@scene('presents')
def presents():
    return board(132) + group(present(.2, three_hearts(), '#ffd0dc'), x=90, y=62, scale=1.1) + group(present(.6, shoe(), '#8fd8e8'), x=178, y=62, scale=1.1)
