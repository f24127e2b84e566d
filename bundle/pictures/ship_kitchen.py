"""The machines and supplies of the pirate ship's galley. What the finger can use is enamelled and bright; the furniture
around it is dark wood. Everything stands on the middle of its place, seen a little from above."""
import ship_food as food
from kit import *

OBJECTS = 'restaurants/pirate_ship/objects/'
STEEL, IRON, BRASS = '#d5dde6', '#5c4a66', '#f2b645'


def at(x, y, draw, scale=1):
    """A picture's middle is its place"""
    return group(draw, x=x, y=y, scale=scale)


def thing(name_, width, height, draw):
    picture(OBJECTS + name_, width, height)(lambda: at(width / 2, height / 2, draw()))


def moving(name_, width, height, frames, timelines, columns=8):
    animation(OBJECTS + name_, width, height, (width // 2, height // 2),
              [lambda draw=draw: at(width // 2, height // 2, draw()) for draw in frames], timelines, columns)


def looped(frames, time=80):
    return time, [*range(1, frames + 1), dict(jumpto=0)]


def anchor(x, y, size=1, colour=GOLD):
    d = 'M0 -7V9M-8 2Q-7 9 0 9Q7 9 8 2M-5 -3H5'
    return group(stroke(d, colour, 3), stroke(ellipse(0, -9.4, 2.3), colour, 2.4), x=x, y=y, scale=size)


# Fryers and grills: a cabinet, its top from y = -24 to 10

def cabinet(colour, top, upgraded, *front):
    feet = ''.join(solid(box(x, 42, 10, 9, 3), GOLD if upgraded else IRON, line=3, shade=2, rim=0) for x in (-33, 23))
    trim = fill(box(-38, 14, 76, 5, 0), GOLD if upgraded else dark(colour, .3))
    text = shadow(0, 50, 46, 8) + feet + solid(box(-38, 2, 76, 44, 8), colour, trim, *front, line=3.4, shade=7, rim=3)
    text += solid(box(-40, -25, 80, 38, 9), top, line=3.4, shade=4, rim=3)
    if upgraded:
        text += stroke(box(-37, -22, 74, 32, 7), GOLD, 3.4) + ''.join(lamp(x, 16.5, 2.8, GLOW, 3) for x in (-32, -16, 0, 16, 32))
    return text


def fryer(upgraded=False):
    well = solid(box(-31, -20, 62, 27, 10), '#7b5560', fill(box(-31, -10, 62, 20, 8), '#e7a93a'), line=2.6, shade=0, rim=0)
    dial = solid(ellipse(21, 32, 8), CREAM, stroke('M21 32L25 28', TOMATO, 2.4), line=2.6, shade=2, rim=0)
    return cabinet(TEAL, STEEL, upgraded, anchor(-14, 32, 1, light(TEAL, .6)), dial) + well


DOOR = box(-27, 23, 54, 18, 7)


def grill(upgraded=False):
    bars = ''.join(stroke(f'M{x} -19V6', '#8f7a98', 2.6) for x in range(-26, 30, 8))
    door = solid(DOOR, '#53233f', fill(ellipse(0, 42, 22, 9), '#a8412f'), ''.join(stroke(f'M{x} 22V42', '#3a1a36', 2.4) for x in (-14, 0, 14)), line=2.8, shade=0, rim=0)
    return cabinet(TOMATO, IRON, upgraded, door) + solid(box(-31, -20, 62, 27, 6), '#3f2c4c', bars, line=2.6, shade=0, rim=0)


for upgraded in (False, True):
    for place in (101, 201, 202):
        thing(f'main_left/station{place}' + 'upg' * upgraded, 100, 116, lambda u=upgraded: fryer(u))
    for place in (101, 201, 202, 301, 302, 303):
        thing(f'main_right/station{place}' + 'upg' * upgraded, 100, 116, lambda u=upgraded: grill(u))


def basket(gold):
    """Hangs in the oil, its handle to the front"""
    metal = BRASS if gold else '#eef2f6'
    net = ''.join(stroke(f'M{x} -14L{f(x * .86)} 12', metal, 1.5, .8) for x in range(-24, 25, 6)) + stroke('M-27 -4H27M-25 4H25', metal, 1.5, .8)
    rim = box(-28, -12, 56, 22, 8)
    return fill(rim, '#8a5a34', .5) + net + stroke(rim, INK, 6) + stroke(rim, metal, 2.8) + \
        solid(box(-4, 9, 8, 17, 4), TOMATO if gold else WOOD, line=2.6, shade=2, rim=1.4)


def grate(gold):
    metal = BRASS if gold else '#a99bb4'
    rim = box(-28, -12, 56, 23, 7)
    net = ''.join(stroke(f'M{x} -11V10', metal, 2.4) for x in range(-21, 24, 7))
    ends = ''.join(solid(box(x, -6, 8, 11, 3), TOMATO if gold else WOOD, line=2.4, shade=1.6, rim=1) for x in (-37, 29))
    return ends + net + stroke(rim, INK, 6) + stroke(rim, metal, 2.8)


def glass_lid(colour):
    """One sees through it what cooks"""
    dome = 'M-30 15Q-30 -14 0 -15Q30 -14 30 15Q0 20 -30 15z'
    clear = gradient((0, '#ffffff', .45), (1, '#d8f4ff', .14))
    return clear[0] + fill(dome, clear[1]) + stroke(dome, INK, 5) + stroke(dome, '#eaf8ff', 2) + stroke('M-22 4Q-20 -6 -9 -9', '#ffffff', 3.4, .9) + \
        solid(ellipse(0, -18, 6, 4.6), colour, line=2.6, shade=2, rim=1.2)


for number in (1, 2):
    thing(f'main_left/bakeware0{number}', 80, 60, lambda n=number: basket(n == 2))
    thing(f'main_right/bakeware0{number}', 88, 40, lambda n=number: grate(n == 2))
thing('main_left/lid', 76, 60, lambda: glass_lid(TEAL))
thing('main_right/lid', 76, 60, lambda: glass_lid(TOMATO))


def sticks(colour, crooked=0):
    places = ((-17, 5, 68), (-6, -6, 112), (4, 6, 80), (-12, 8, 100), (8, -3, 66), (-2, 1, 94), (-15, -1, 58), (0, 9, 108))
    return ''.join(food.stick(x, y, turn + crooked * (i % 3 - 1) * 16, 22, colour) for i, (x, y, turn) in enumerate(places))


for name_, draw in {'main_left/item_raw01': lambda: sticks('#fbeec2'), 'main_left/item01': lambda: sticks(food.GOLDEN),
                    'main_left/item_bad01': lambda: sticks(food.COAL, 1) + food.embers((-8, 0), (6, 4), (12, -3)),
                    'main_right/item_raw01': food.raw_fish, 'main_right/item01': food.grilled_fish, 'main_right/item_bad01': food.burnt_fish,
                    'main_right/item_raw02': food.battered_fish, 'main_right/item02': food.crisp_fish, 'main_right/item_bad02': food.burnt_crisp_fish}.items():
    thing(name_, 64, 56, draw)


@picture(OBJECTS + 'main_right/stove_bright', 84, 48)
def embers_glow():
    """The fire behind the grill's door"""
    tongues = ''.join(group(fill('M0 9C-7 9 -7 2 -3 -4C-2 -1 0 -2 1 -8C5 -3 7 1 6 5C5 8 3 9 0 9z', c), x=x, y=26, scale=s) for x, s, c in
                      ((24, .8, '#ff9a3c'), (34, 1, '#ffc24a'), (43, 1.2, '#ff9a3c'), (52, .95, '#ffd86a'), (61, .8, '#ff9a3c')))
    return group(halo(0, 0, 42, '#ff9a4a', .8), x=42, y=24, scale=(1, .55)) + tongues


def pool(shine=0):
    surface = box(-26, -8, 52, 17, 7)
    return fill(surface, '#ffc545', .62) + stroke(f'M{-18 + shine} -3q8 -3 16 0M{2 + shine} 3q7 -2.500 14 0', '#fff3c0', 2, .8)


moving('main_left/oil', 64, 32, [lambda i=i: pool(i) for i in (0, 2, 4, 2)], {'main': looped(4, 140)})


def bubbles(t):
    text = ''
    for k, (x, y) in enumerate(((-20, -3), (-11, 4), (-3, -5), (5, 3), (13, -4), (20, 4), (-16, 6), (10, 8), (0, 7))):
        age = (t + k * .37) % 1
        r = 1.4 + 3.6 * age
        text += fill(ellipse(x, y - 5 * age, r), '#fff0b0', round(.9 * (1 - age ** 3), 2)) + stroke(ellipse(x, y - 5 * age, r), '#c9772a', 1.4, round(1 - age ** 3, 2))
    return text


moving('main_left/oil_bubbles', 64, 40, [lambda i=i: bubbles(i / 10) for i in range(10)], {'main': looped(10, 60)})


# The cook's dishes: what she cuts, and what she brings

def board_with(*parts):
    return solid(box(-27, 1, 54, 11, 5), '#e9b477', stroke('M-20 6H18', '#c98a4f', 1.8), line=2.6, shade=2.5, rim=1.4) + ''.join(parts)


def cut(draw, parts, whole):
    """Frames in which the heap grows and what is whole shrinks"""
    frames = [lambda i=i: board_with(group(whole(), x=-15, y=-3, scale=.8 - .09 * i) if i < 5 else '', group(draw(parts[i]), x=9, y=-3, scale=.78)) for i in range(6)]
    return frames, {'work': (320, [*range(1, 7), dict(jumpto=0)]), 'work1': (190, [*range(1, 7), dict(jumpto=0)]), 'main': looped(6, 320)}


def lettuce():
    return food.leaf(-7, 0, 1.05, -34, '#6fb33c') + food.leaf(7, 0, 1.05, 34, '#6fb33c') + food.leaf(0, 0, 1.2, 0, '#a6da5c')


def tomato(x=0, y=0, size=1):
    stem = fill(star(0, -7.500, 6, 5, .36), '#4f9a3a')
    return group(solid(ellipse(0, 0, 10.5, 9.6), TOMATO, stem, line=2.6, shade=4, rim=2), x=x, y=y, scale=size)


for number, parts in ((1, (food.salad, (1, 2, 3, 4, 6, 8), lettuce)), (2, (food.tomatoes, (1, 2, 3, 4, 5, 5), tomato))):
    moving(f'main_center/salad{number}_anim', 72, 56, *cut(*parts))
thing('main_center/station01', 68, 60, lambda: food.served(food.salad))
thing('main_center/station02', 68, 60, lambda: food.served(food.tomatoes))


@picture(OBJECTS + 'main_center/fresh_box01', 84, 72)
def fresh_box():
    """A glass cover with ice in its rim, over what the cook has set down"""
    dome = 'M10 50V34Q10 8 42 8Q74 8 74 34V50z'
    clear = gradient((0, '#ffffff', .26), (1, '#bfeaff', .08))
    return clear[0] + fill(dome, clear[1]) + stroke(dome, INK, 5.4) + stroke(dome, '#dff6ff', 2.4) + stroke('M18 36Q19 20 33 15', '#ffffff', 4, .9) + \
        solid(ellipse(42, 8, 6, 4.4), SKY, line=2.6, shade=2, rim=1) + solid(box(5, 48, 74, 10, 5), SKY, ''.join(fill(star(x, 53, 4, 6, .3), '#ffffff') for x in (17, 42, 67)), line=2.8, shade=3, rim=1.4)


def order_icon(draw):
    return solid(ellipse(22, 22, 18), '#fffaf0', line=3, shade=3, rim=1, depth=.15) + group(draw(), x=22, y=24, scale=.72)


picture('chef/pirate_ship/item01', 44, 44, food.salad)(order_icon)
picture('chef/pirate_ship/item02', 44, 44, food.tomatoes)(order_icon)


# Supplies stand on the counters, on y = 22

def crate(colour='#e0a05c', wide=38):
    x = -wide / 2
    return solid(box(x, 2, wide, 20, 3), colour, stroke(f'M{x} 12H{-x}', dark(colour, .4), 2.4), ''.join(fill(ellipse(a, b, 1.2), dark(colour, .5)) for a in (x + 4, -x - 4) for b in (7, 17)), line=3, shade=4, rim=2)


def bowl(colour, *inside):
    return solid(ellipse(0, 0, 20, 6), light(colour, .5), line=3, shade=0, rim=0) + ''.join(inside) + \
        solid('M-20 1Q0 9 20 1Q18 20 9 22H-9Q-18 20 -20 1z', colour, line=3, shade=5, rim=2)


def potatoes():
    return food.potato(-8, -7, .82, -20) + food.potato(8, -6, .82, 24) + food.potato(0, -1, .9, 4) + crate()


def fish_on_ice():
    ice = ''.join(group(solid(box(-5, -5, 10, 10, 2.5), '#d8f4ff', line=2, shade=1.6, rim=1), x=x, y=y, turn=t) for x, y, t in ((-14, 0, 12), (-4, -2, 40), (6, 0, 20), (15, -1, 60)))
    return group(food.raw_fish(), x=-3, y=-13, turn=-28, scale=.78) + group(food.raw_fish(), x=7, y=-9, turn=-52, scale=.78) + ice + crate(SKY, 44)


def batter():
    whisk = 'M8 -4L20 -26'
    return bowl('#f08a4a', fill(ellipse(0, 0, 17, 4.4), '#fff3d6'), stroke('M-9 0q5 -2.500 10 0t9 0', '#e6cfa0', 1.8), stroke(whisk, INK, 8), stroke(whisk, '#dfe6ee', 4),
                stroke('M4 1Q-1 -9 8 -8Q17 -6 10 2', INK, 5), stroke('M4 1Q-1 -9 8 -8Q17 -6 10 2M7 2L9 -7', '#f4f7fa', 2)) + fill(star(0, 12, 5), '#fff0c0')


def cake_stand(*on):
    return solid('M-5 6H5L12 20Q0 24 -12 20z', '#fff6e8', line=2.8, shade=3, rim=1) + \
        solid(ellipse(0, 5, 22, 6), '#ffb9cf', line=3, shade=2.5, rim=1.6) + ''.join(on)


def donuts(one=food.donut):
    return cake_stand(group(one(), x=-8, y=-3, scale=.68), group(one(), x=9, y=-3, scale=.68), group(one(), x=0, y=-16, scale=.74))


def cupcakes():
    return cake_stand(group(food.cupcake(), x=-10, y=-8, scale=.72), group(food.cupcake(), x=10, y=-8, scale=.72), group(food.cupcake(), x=0, y=-5, scale=.86))


def glasses_with_ice():
    return group(food.glass(0, True, False), x=-11, y=-3, scale=.76) + group(food.glass(0, True, False), x=11, y=-3, scale=.76) + group(food.glass(0, True, False), x=0, y=2, scale=.84) + \
        solid('M-22 10H22L19 22H-19z', SKY, ''.join(fill(star(x, 16, 4.2, 6, .3), '#ffffff') for x in (-11, 0, 11)), line=3, shade=3, rim=1.6)


def bottle(colour, cap, sign):
    return solid('M-3.500 -28L3.500 -28L5 -17H-5z', cap, line=2.6, shade=2, rim=1) + solid('M-6 -18H6Q13 -13 13 -4V18Q13 22 9 22H-9Q-13 22 -13 18V-4Q-13 -13 -6 -18z', colour, sign, line=3, shade=5, rim=2.4)


def red_bottle():
    return bottle('#e02f2f', '#fff3df', fill(ellipse(0, 4, 8), '#fff3df') + group(tomato(), y=5, scale=.62))


def white_jar():
    """Round, with a spoon: no one takes it for the bottle"""
    spoon = 'M5 -10L13 -29'
    herbs = ''.join(fill(ellipse(x, y, 1.5), '#5a9a3a') for x, y in ((-8, -9), (-2, -11), (3, -8), (8, -10)))
    return solid(ellipse(0, -9, 14, 4.6), '#fff7dc', herbs, line=3, shade=0, rim=0) + stroke(spoon, INK, 7) + stroke(spoon, '#dfe6ee', 3.4) + \
        solid('M-14 -8Q0 -2 14 -8Q18 4 14 16Q12 22 0 22Q-12 22 -14 16Q-18 4 -14 -8z', '#f6efe0', fill('M-20 4H20V12H-20z', LEAF), line=3, shade=5, rim=2)


def lettuces():
    return group(lettuce(), x=-8, y=-6, scale=.95) + group(lettuce(), x=9, y=-5, scale=.95) + crate('#c98a4f')


def tomato_crate():
    cheese = solid('M-2 -6L16 -13L18 -2L0 4z', '#fff3c8', fill(ellipse(8, -5, 2) + ellipse(13, -8, 1.4), '#ecd48a'), line=2.6, shade=2.5, rim=1.4)
    return tomato(-9, -8, .86) + cheese + tomato(-11, 0, .8) + tomato(4, 1, .86) + crate('#c98a4f')


for name_, draw in {'raw_left_1': potatoes, 'raw_right_1': fish_on_ice, 'batter_1': batter, 'snack_bottom': donuts, 'dessert': cupcakes, 'cola_ice01': glasses_with_ice,
                    'souse_1': red_bottle, 'souse_2': white_jar, 'raw_center_1': lettuces, 'raw_center_2': tomato_crate}.items():
    thing('supply/' + name_, 64, 72, draw)


# Coffee: the machine's foot is at y = 40

def coffee_machine(t, ready=False, better=False, plain='#c8553f', badge=''):
    """t: 0 to 1, how full the cup is"""
    colour = GOLD if better else plain
    text = shadow(0, 40, 30, 6) + solid(box(-23, 31, 46, 9, 4), IRON, line=3, shade=2, rim=1) + solid(box(-23, -34, 46, 30, 9), colour, fill(box(-23, -14, 46, 5, 0), CREAM), line=3.2, shade=6, rim=3)
    text += solid(box(-22, -6, 12, 40, 3), dark(colour, .1), line=3, shade=3, rim=2) + solid(box(-1, -6, 12, 8, 3), STEEL, line=2.6, shade=2, rim=1)
    text += solid('M-14 -34Q-12 -44 0 -44Q12 -44 14 -34z', '#e8d6c8', fill(ellipse(-3, -37, 2.4, 1.8) + ellipse(4, -38, 2.4, 1.8), '#6a3a28'), line=2.8, shade=2, rim=1) + group(badge, x=-7, y=-23)
    text += lamp(14, -24, 4, '#7fe08a' if ready else '#ff8a5c', 3.6 if ready else 2.4)
    cup = 'M-5 12H15V20Q15 30 5 30Q-5 30 -5 20z'
    text += stroke('M14 16q7 0 6 5t-8 4', INK, 6) + stroke('M14 16q7 0 6 5t-8 4', '#4fc0b4', 2.6)
    gauge = box(-19, 0, 6, 28, 3)
    text += fill(gauge, '#fff0dc', more=f'stroke="{INK}" stroke-width="2"') + clipped(gauge, fill(f'M-20 {f(28 - 28 * t)}h8v30h-8z', '#7a3f2a'))
    text += solid(cup, TEAL, fill(star(5, 21, 4.4), GOLD), line=2.8, shade=3, rim=1.6)
    if ready:
        text += fill(ellipse(5, 12.5, 8, 2.4), '#6a3a28')
    else:
        text += stroke('M5 3V12', '#6a3a28', 2.6)
    return text


def steam_over(t):
    return ''.join(stroke(f'M{x} {f(9 - 4 * t)}q{f(-4 * math.cos(t * math.tau))} -4 0 -8t0 -6', '#fffaf2', 2.4, .9) for x in (1, 9))


for number in (1, 2):
    moving(f'coffee_st/coffee_st0{number}', 72, 104,
           [lambda i=i, n=number: group(coffee_machine(i / 6, False, n == 2), x=0 if i % 2 else .7) for i in range(6)] +
           [lambda i=i, n=number: coffee_machine(1, True, n == 2) + steam_over(i / 6) for i in range(6)],
           {'work': (110, [*range(1, 7), dict(jumpto=0)]), 'ready': (110, [*range(7, 13), dict(jumpto=0)]), 'main': (100, [1])}, 6)


# Cola: a barrel, and before it a brass tap with its glass

def barrel():
    d = 'M-20 -38H20Q29 0 20 32H-20Q-29 0 -20 -38z'
    staves = ''.join(stroke(f'M{x} -38Q{f(x * 1.4)} 0 {x} 32', dark(WOOD, .4), 2) for x in (-12, -4, 4, 12))
    hoops = ''.join(fill(f'M-32 {y}Q0 {y + 5} 32 {y}V{y + 6}Q0 {y + 11} -32 {y + 6}z', IRON) for y in (-30, 17))
    return shadow(0, 33, 30, 6) + solid(d, '#c97a45', staves, hoops, line=3.2, shade=7, rim=3) + solid(ellipse(0, -38, 20, 5.4), '#dd9a5e', line=3, shade=0, rim=1.4)


thing('cola_ice_st/barrel', 72, 92, barrel)


def tap(level=None, ready=False, better=False):
    """level: of the glass; none: no glass stands there"""
    text = solid(box(-17, 18, 34, 7, 3), GOLD if better else IRON, line=2.8, shade=2, rim=1)
    if level is not None:
        text += group(food.glass(level, False, False), y=3, scale=.86)
    if ready:
        text += stroke('M-9 14L-8 -4', '#ffffff', 2.4, .9) + fill(star(12, -2, 10, 4, .28), '#ffffff') + fill(star(-13, 9, 7, 4, .28), '#fff3c4')
    text += solid('M-7 -34H7V-24Q12 -24 12 -18V-14H4V-18H-7z', BRASS, line=2.8, shade=3, rim=1.8) + solid(box(-11, -43, 22, 8, 4), TOMATO, line=2.8, shade=2.5, rim=1.6)
    if better:
        text += solid(star(0, -41, 9, 5, .55), GOLD, line=2.4, shade=2, rim=1.4)
    return text


def tap_at_barrel(level, ready=False):
    """The game gives only the first tap a barrel of its own"""
    return group(barrel(), y=-10) + tap(level, ready)


moving('cola_ice_st/tap', 72, 116, [lambda i=i: tap_at_barrel(i / 8) for i in range(9)] + [lambda: tap_at_barrel(1, True)],
       {'empty': (1000, [1]), 'work': (520, [*range(1, 10)]), 'ready': (1000, [10]), 'main': (1000, [1])}, 5)
moving('cola_ice_st/flow', 16, 40, [lambda i=i: stroke(f'M0 -12q{1.5 - i % 2 * 3} 8 0 13t0 10', food.COLA, 3.6) + stroke(f'M-.8 {-9 + 5 * i}v5', '#c98a6a', 1.4) for i in range(4)], {'main': looped(4, 70)})


# Food warmers

def warmer():
    """The hot plate: an iron that glows"""
    coils = stroke('M-18 4H18M-14 0H14', '#ffb04a', 2.6)
    return group(halo(0, 0, 34, '#ff9a4a', .7), scale=(1, .5)) + solid(ellipse(0, 3, 25, 8), '#7a3a44', coils, line=2.8, shade=2, rim=1)


thing('food_holder/holder', 72, 48, warmer)


def cabinet_of_warmth():
    """Stands in the row of the counters, with a fire behind its door"""
    fire = ''.join(group(fill('M0 9C-7 9 -7 2 -3 -4C-2 -1 0 -2 1 -8C5 -3 7 1 6 5C5 8 3 9 0 9z', c), x=x, y=24, scale=s) for x, s, c in ((-9, .8, '#ff9a3c'), (0, 1.1, '#ffd05a'), (9, .8, '#ff9a3c')))
    door = solid(box(-17, 10, 34, 24, 6), '#5c2440', fire, line=2.6, shade=0, rim=0)
    return shadow(0, 43, 32, 6) + solid(box(-25, -6, 50, 47, 7), '#f0913a', door, line=3.2, shade=6, rim=3) + solid(box(-26, -42, 52, 40, 8), '#ffc76a', line=3.2, shade=4, rim=2.4)


for number in (1, 2):
    thing(f'food_holder_st/food_holder0{number}', 72, 104, cabinet_of_warmth)
thing('dish_day/counter', 36, 28, lambda: solid(box(-14, -10, 28, 20, 6), '#fffaf0', line=3, shade=2.5, rim=1))


# The bin: a keg that fills, and is pressed down when it is full

def rubbish(level):
    heap = ((-14, '#e9b477', 7), (-2, '#9fc46a', 8), (11, '#ffffff', 7), (-8, TOMATO, 6), (5, '#e9b477', 8), (0, '#c8b8d0', 7))
    text = ''.join(solid(ellipse(x, -16 - level * 3 + i % 3 * 3, r, r * .8), c, line=2.4, shade=2.5, rim=1) for i, (x, c, r) in enumerate(heap[:level]))
    if level > 2:
        text += group(food.burnt_fish(), x=4, y=-26 - level, turn=-50, scale=.55)
    return text


def bin_(level, lid=0):
    """lid: how far it is closed, pressing"""
    d = 'M-26 -16H26L21 34Q0 40 -21 34z'
    staves = ''.join(stroke(f'M{x} -14L{f(x * .82)} 38', '#2f7a4a', 2) for x in (-15, -5, 5, 15))
    text = shadow(0, 35, 34, 7) + solid(ellipse(0, -16, 26, 7), '#2a4438', line=3.2, shade=0, rim=0) + rubbish(level)
    text += solid(d, '#56a868', staves, fill('M-30 18Q0 25 30 18V24Q0 31 -30 24z', '#2f7a4a'), line=3.2, shade=7, rim=3)
    if lid:
        text += solid(box(-7, -35, 14, 8, 3.5), IRON, line=2.8, shade=2, rim=1) + solid('M-30 -15Q-28 -29 0 -30Q28 -29 30 -15Q30 -10 0 -8Q-30 -10 -30 -15z', '#3f8f56', line=3.2, shade=4, rim=2)
        text = text if lid == 1 else group(text, y=2, scale=(1.03, .96))
    return text


moving('trashbin/trashbin', 88, 112, [lambda i=i: bin_(i) for i in range(6)] + [lambda: bin_(0, 1), lambda: bin_(0, 2)],
       {'main': (90, [7, 8, 8, 7, 1])}, 4)


def drip(t):
    """From the tap on the wall into the bin"""
    fall = max(0, t - .4) / .6
    drop = solid('M0 -6Q5 1 0 4Q-5 1 0 -6z', SKY, line=1.8, shade=1, rim=0)
    return group(drop, y=-10 + 20 * fall * fall, scale=min(1, .3 + t * 1.8)) if t < 1 else ''


moving('trashbin/water_drop', 16, 40, [lambda i=i: drip(i / 10) for i in range(11)], {'main': (90, [*range(1, 11), dict(frame=11, time=1400), dict(jumpto=0)])}, 6)


@picture('studies/ship_kitchen', 1000, 560)
def kitchen_study():
    text = fill('M0 0H1000V560H0z', '#8a5a70')
    def cooks(machine, ware, what, lid=None, heat=''):
        return machine + group(heat, y=28 if machine.startswith('x') else -12) + group(ware, y=-8) + group(what, y=-12) + (group(lid, y=-18) if lid else '')
    row = (cooks(fryer(), basket(0), '', glass_lid(TEAL)), cooks(fryer(), basket(0), pool() + sticks('#fbeec2') + bubbles(.3), glass_lid(TEAL)), cooks(fryer(True), basket(1), pool() + sticks(food.GOLDEN)),
           cooks(fryer(), basket(0), food.crisp_fish()), cooks(grill(), grate(0), '', glass_lid(TOMATO)), cooks(grill(), grate(0), food.raw_fish(), glass_lid(TOMATO)),
           cooks(grill(True), grate(1), food.grilled_fish()), cooks(grill(), grate(0), food.burnt_fish()), bin_(0), bin_(4), bin_(3, 1))
    text += ''.join(group(draw, x=50 + i * 90, y=70) for i, draw in enumerate(row))
    text += fill('M0 165H1000V215H0z', '#7a4a3c')
    supplies = (potatoes, red_bottle, white_jar, lettuces, tomato_crate, fish_on_ice, batter, donuts, cupcakes, lambda: group(coffee_machine(.5), y=-18), lambda: group(coffee_machine(1, True, True) + steam_over(.2), y=-18),
                lambda: group(barrel() + group(tap(0), y=10), y=-14), lambda: group(barrel() + group(tap(1, True), y=10), y=-14), lambda: group(tap(.5), y=-4), glasses_with_ice)
    text += ''.join(group(draw(), x=40 + i * 62, y=180) for i, draw in enumerate(supplies))
    text += group(board_with(group(food.salad(4), x=9, y=-3, scale=.78), group(lettuce(), x=-15, y=-3, scale=.6)), x=60, y=280) + group(warmer(), x=160, y=280) + group(cabinet_of_warmth(), x=240, y=300) + \
        group(drip(.7), x=300, y=290) + group(fresh_box(), x=330, y=250)
    return text
