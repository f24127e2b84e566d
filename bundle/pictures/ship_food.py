"""What the pirate ship serves: fish and chips, salads, sweets and drinks. Raw, done and burnt differ in shape, not only in
colour. Each food is drawn around (0, 0)."""
from kit import *

POTATO, GOLDEN, CRISP, COAL = '#e9c878', '#ffc23d', '#ef9a34', '#4a2f3f'
PLATE, COLA = '#fdf8ee', '#6d2f2a'
ITEMS = 'restaurants/pirate_ship/items/'
SCALE = .9


def stick(x, y, turn, length=21, colour=GOLDEN, wide=5.4):
    end = fill(box(-wide / 2 + 1, -length + 1, wide - 2, 3, 1), light(colour, .6))
    return group(solid(box(-wide / 2, -length, wide, length, 1.4), colour, end, line=2, shade=2.4, rim=1.2), x=x, y=y, turn=turn)


STICKS = ((-9, 1, -20), (8.5, 1, 21), (-4.5, 0, -9), (4.5, 0, 11), (0, 0, 2), (-7, 3, -14), (7, 3, 13), (-2, 3, -4), (3, 4, 6))


def fries(left=9, colour=GOLDEN):
    """In a striped paper bag; some may have been eaten"""
    bag = 'M-13 -4Q0 1 13 -4L10 15Q0 18 -10 15z'
    stripes_ = ''.join(fill(f'M{x} -8h4.4L{f(x * .76 + 3.4)} 20h-3.4z', TOMATO) for x in (-12.5, -4, 4.5))
    return ''.join(stick(x, y, turn, 19 - i % 3 * 2.5, colour) for i, (x, y, turn) in enumerate(STICKS[:left])) + \
        solid(bag, CREAM, stripes_, line=2.6, shade=4, rim=1.6)


def potato(x, y, size=1, turn=0):
    eyes = ''.join(stroke(f'M{a} {b}q2 1.600 4 0', '#a87a3e', 1.8) for a, b in ((-7, -2), (2, -5), (3, 4), (-4, 5)))
    return group(solid(smooth((-13, 1), (-8, -8), (3, -9), (13, -3), (12, 6), (2, 9), (-9, 8)), '#d9a860', eyes, line=2.6, shade=5, rim=2), x=x, y=y, scale=size, turn=turn)


def raw_fries():
    return potato(-6, -1, .98, -12) + ''.join(stick(x, y, turn, 19, '#fbeec2') for x, y, turn in ((13, 13, 24), (3, 14, -8), (8, 15, 8)))


def burnt_fries():
    crooked = ((-12, 11, -34), (9, 12, 40), (-5, 12, -14), (3, 12, 17), (-14, 9, 74), (-8, 14, 95))
    return ''.join(stick(x, y, turn, 21, COAL) for x, y, turn in crooked) + embers((-6, 0), (5, 3), (0, 10))


def embers(*places):
    return ''.join(fill(ellipse(x, y, 1.7), '#ff8a4a') for x, y in places)


def wisp(x, y):
    return stroke(f'M{x} {y}q-5 -4 0 -8t0 -8', INK, 5, .5) + stroke(f'M{x} {y}q-5 -4 0 -8t0 -8', '#cbb8cf', 2.6)


# Fish look to the left

FISH = 'M-22 1C-18 -8 -8 -12 3 -10C9 -9 13 -5 15 -3L24 -10Q27 0 24 11L15 5C11 9 4 12 -4 11C-13 10 -19 7 -22 1z'


def raw_fish():
    scales = ''.join(stroke(f'M{x} {y}q4 3 0 6', '#4d87b4', 1.7) for x, y in ((-4, -6), (3, -6), (-1, 0), (6, 0), (10, -4)))
    belly = fill('M-24 2Q-4 8 18 4V16H-24z', '#eef6fa')
    return solid(FISH, '#7fb9de', belly, scales, stroke('M-10 -7Q-6 0 -10 7', '#3f74a0', 2), line=2.8, shade=4, rim=2) + \
        fill(ellipse(-15, -1.5, 3.3), '#ffffff') + fill(ellipse(-15.4, -1.3, 1.9), INK)


def lemon(x, y, r=6.5):
    slices = ''.join(stroke(f'M{x} {y}L{f(x + (r - 2) * math.cos(a))} {f(y + (r - 2) * math.sin(a))}', '#fff6b8', 1.1) for a in (i * math.tau / 6 for i in range(6)))
    return solid(ellipse(x, y, r), '#ffe14a', fill(ellipse(x, y, r - 1.8), '#ffd21f'), slices, line=2, shade=2, rim=1)


def grilled_fish():
    bars = ''.join(stroke(f'M{x} -14L{x - 8} 14', '#7a3524', 3.2) for x in (-5, 3, 11, 19))
    return solid(FISH, '#e8954a', fill('M-24 2Q-4 9 18 4V16H-24z', '#f7c27a'), bars, stroke('M-10 -7Q-6 0 -10 7', '#a8532c', 2), line=2.8, shade=4, rim=2.4) + \
        stroke('M-18 -1.500q2.500 2.500 5 0', INK, 1.9) + lemon(8, 8)


def burnt_fish():
    """Only bones are left of it"""
    bones = 'M-12 0H17M-5 -8Q-2 0 -5 8M2 -8Q5 0 2 8M9 -6Q12 0 9 6M17 0L24 -8M17 0L24 8'
    head = 'M-24 2Q-20 -9 -9 -8Q-12 0 -9 8Q-18 10 -24 2z'
    return stroke(bones, INK, 7.5) + stroke(bones, '#7a5a6e', 3) + solid(head, COAL, line=2.8, shade=3, rim=1.5) + \
        stroke('M-18.500 -3.500l4 4m0 -4l-4 4', '#e8d8e0', 1.8) + wisp(6, -9)


BATTER = smooth((-23, 0), (-19, -8), (-11, -10), (-5, -13), (3, -11), (10, -10), (16, -4), (17, 3), (12, 9), (5, 10), (-2, 13), (-10, 10), (-18, 9))
TAIL = 'M11 0L24 -10Q27 0 24 11z'


def battered_fish():
    drips = solid('M-12 7v6q2.500 4 5 0v-6zM2 8v5q2.200 3 4.400 0V8z', '#fff3d6', line=2.4, shade=1, rim=0)
    return solid(TAIL, '#7fb9de', line=2.8, shade=2, rim=1) + drips + \
        solid(BATTER, '#fff3d6', fill(ellipse(-8, -5, 5, 2.4), '#ffffff'), stroke('M-14 3q5 3 9 0M2 4q4 3 8 -1', '#e6cfa0', 2), line=2.8, shade=4, rim=1.5)


CRUMBS = ((-15, -2), (-9, -6), (-10, 4), (-3, -1), (-3, -8), (-4, 7), (3, -5), (4, 4), (9, -3), (11, 4), (-17, 4), (-1, 3))


def crisp_fish():
    crumbs = ''.join(fill(ellipse(x, y, 1.9, 1.5), ('#ffd98a', '#b9611f')[i % 2]) for i, (x, y) in enumerate(CRUMBS))
    return solid(TAIL, '#b9703a', stroke('M17 -2L23 -5M17 2L23 6', '#7a3f24', 1.6), line=2.8, shade=2, rim=1) + solid(BATTER, CRISP, crumbs, line=2.8, shade=4.5, rim=2.6)


def burnt_crisp_fish():
    cracks = stroke('M-16 1l5 -3l4 4l6 -5l4 5l6 -4', '#ff8a4a', 1.8)
    return solid(TAIL, '#5f4454', line=2.8, shade=2, rim=1) + solid(BATTER, COAL, cracks, line=2.8, shade=4, rim=1.5) + wisp(-6, -12) + wisp(7, -11)


# From the cook's board

def leaf(x, y, size, turn, colour):
    d = smooth((0, 9), (-8, 6), (-10, -1), (-7, -6), (-3, -7), (0, -11), (4, -7), (8, -6), (10, 0), (7, 6))
    return group(solid(d, colour, stroke('M0 8V-6M0 3L-5 -1M0 1L5 -3', light(colour, .6), 1.5), line=2.4, shade=3, rim=1.6), x=x, y=y, scale=size, turn=turn)


def cucumber(x, y):
    return solid(ellipse(x, y, 5.4, 5), '#5aa24a', fill(ellipse(x, y, 3.9, 3.5), '#dff2b0'), fill(ellipse(x - 1, y, .8) + ellipse(x + 1.4, y + .6, .8), '#9cc46a'), line=1.8, shade=1.5, rim=0)


def wedge(x, y, turn):
    return group(solid('M-6 -3Q0 8 6 -3Q0 -1 -6 -3z', TOMATO, fill('M-4.500 -2.500Q0 3 4.500 -2.500Q0 -1 -4.500 -2.500z', '#ff9a7a'), line=2, shade=1.5, rim=0), x=x, y=y, turn=turn)


SALAD = [lambda: leaf(-10, -3, .95, -48, '#6fb33c'), lambda: leaf(10, -3, .95, 46, '#6fb33c'), lambda: leaf(0, -7, 1, 4, '#93cf4c'),
         lambda: leaf(-5, 2, .8, -100, '#a6da5c') + leaf(7, 3, .8, 96, '#84c244'), lambda: cucumber(-7, 1), lambda: wedge(5, -2, -20), lambda: wedge(-1, 6, 12), lambda: cucumber(8, 5)]


def salad(parts=8):
    return ''.join(draw() for draw in SALAD[:parts])


def tomatoes(slices=5):
    """Slices of tomato and of cheese, each leaning on the next"""
    text = leaf(14, -7, .55, 60, '#6fb33c') if slices > 3 else ''
    for i in reversed(range(slices)):
        x, y = -13 + i * 6.5, 2 + (i - 2) ** 2 * .5 - 1
        if i % 2:
            text += solid(ellipse(x, y, 7.4, 8.6), '#fff8ea', line=2.4, shade=2.5, rim=1)
        else:
            seeds = fill(ellipse(x - 2.2, y - 3, 1.7, 2.1) + ellipse(x + 2, y - 2.6, 1.7, 2.1) + ellipse(x, y + 3.6, 2, 1.8), '#ffc46a')
            text += solid(ellipse(x, y, 7.8, 9), TOMATO, fill(ellipse(x, y, 5.6, 6.8), '#ff7a5c'), seeds, line=2.4, shade=2.5, rim=1)
    return text


# Sauces stand in pots of their own at the plate's edge: a square one and a round one

def ketchup(left=1):
    dip = stroke('M-6 -3Q-2 -6 1 -3T7 -3', '#ff9a8a', 1.6) if left > .6 else ''
    return solid(box(-10.5, -6, 21, 7, 2.5), '#e02f2f' if left > .3 else '#fff3df', dip, line=2.6, shade=0, rim=0) + \
        solid('M-10.500 -1H10.500L8 8H-8z', '#c3282f', line=2.6, shade=2, rim=1.4)


def remoulade(left=1):
    herbs = ''.join(fill(ellipse(x, y, 1.3), '#4f8f34') for x, y in ((-4, -4), (0, -7), (4, -4), (1, -3)))
    heap = solid(f'M-9 -1Q-8 {f(-2 - 6 * left)} 0 {f(-2 - 9 * left)}Q8 {f(-2 - 6 * left)} 9 -1z', '#fffbea', herbs if left > .6 else '', line=2.6, shade=2, rim=1)
    return heap + solid('M-11 -2Q0 2 11 -2Q11 9 0 9Q-11 9 -11 -2z', LEAF, line=2.6, shade=3, rim=1.4)


# Plates, sweets and drinks

def plate(*on):
    face = fill(ellipse(0, 6, 19, 6), '#ece0d4') + fill(ellipse(0, 7, 18, 5.2), '#f9f2e6')
    foot = fill('M-12 14h24v3q-12 4 -24 0z', INK)
    return foot + solid(ellipse(0, 6, 29, 10.5), PLATE, stroke(ellipse(0, 6, 25, 8.4), TEAL, 1.8), face, line=2.8, shade=3.4, rim=1.6, depth=.2) + ''.join(on)


def dirty_plate():
    mess = fill(smooth((-11, 5), (-2, 3), (7, 5), (4, 8), (-7, 9)), '#c9583a', .85) + fill(ellipse(9, 8, 1.7, 1.2) + ellipse(13, 5, 1.4, 1) + ellipse(-14, 7, 1.5, 1), '#8a5a34')
    fork = 'M-6 10L11 -2M11 -2l3 -5M13 -1l4 -4M15 1l4 -3M11 -2L15 1'
    napkin = solid('M-20 3L-15 -9L-9 -5L-4 -10L-1 -2L-5 4L-13 6z', '#ffe7ea', stroke('M-13 -3L-9 2M-6 -4L-8 1', '#dba4b4', 1.6), line=2.4, shade=2.5, rim=1)
    return plate(mess, napkin, stroke(fork, INK, 5), stroke(fork, '#dfe6ee', 2.2))


def donut(glaze='#ff7fae'):
    ring = ellipse(0, 0, 17, 14)
    icing = smooth((-14, -1), (-11, -9), (-2, -12), (8, -11), (14, -4), (13, 4), (8, 3), (5, 7), (-1, 4), (-6, 7), (-10, 3))
    hole = ellipse(0, -2, 5, 3.6)
    dots = ''.join(stroke(f'M{x} {y}l{a} {b}', c, 2.2) for x, y, a, b, c in ((-9, -5, 2, 1, '#fff'), (-3, -9, 2, 0, GOLD), (5, -8, 1, 2, '#8ff0e0'), (9, -3, 1, 2, '#fff'), (-7, 1, 2, 1, '#8ff0e0'), (6, 2, 2, -1, GOLD)))
    return solid(ring, '#dd9a4c', line=2.8, shade=5, rim=2) + solid(icing, glaze, dots, line=0, shade=2.5, rim=1.6) + solid(hole, '#a8602f', line=2, shade=0, rim=0)


def cupcake(eaten=0):
    """0 to 3 bites"""
    cup = solid('M-12 3H12L8 17Q0 19 -8 17z', TEAL, ''.join(stroke(f'M{x} 3L{f(x * .7)} 18', dark(TEAL, .3), 1.8) for x in (-7, -2.4, 2.4, 7)), line=2.6, shade=3.5, rim=1.4)
    cream = (solid(smooth((-15, 3), (-14, -3), (0, -6), (14, -3), (15, 3), (0, 6)), '#fff1dc', line=2.6, shade=3, rim=1.4),
             solid(smooth((-11, -4), (-9, -9), (0, -11), (10, -9), (11, -4), (0, -1)), '#ffe0d8', line=2.6, shade=3, rim=1.4),
             solid(smooth((-6, -10), (-4, -15), (1, -18), (5, -14), (6, -10), (0, -7)), '#fff1dc', line=2.6, shade=2.5, rim=1.4) +
             solid(ellipse(0, -19, 4.2), TOMATO, fill(ellipse(-1.4, -20.4, 1.3), '#fff'), line=2.2, shade=2, rim=0) + stroke('M0 -23q1 -4 5 -5', '#5a9a3a', 1.9))
    return cup + ''.join(cream[:3 - eaten])


GLASS = 'M-11 -15H11L8.500 16Q0 18.500 -8.500 16z'


def cubes():
    return ''.join(group(solid(box(-4.5, -4.5, 9, 9, 2), '#d8f4ff', fill(box(-3, -3, 3, 3, 1), '#ffffff'), line=1.9, shade=1.6, rim=1), x=x, y=y, turn=turn) for x, y, turn in ((-5, -14, 14), (4, -16, -18), (0, -9, 30)))


def straw(colour=TOMATO):
    d = 'M1 -8L6 -25L13 -27'
    return stroke(d, INK, 6) + stroke(d, '#fff6e8', 3) + f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="3" stroke-dasharray="3 3.500"/>'


def glass(level=1, ice=False, drinking_straw=True, colour=COLA, slice_=False):
    """level: how full it is, 0 to 1"""
    top = 14 - 25 * level
    drink = ''
    if level > .02:
        drink = fill(f'M-14 {f(top)}H14V20H-14z', colour) + fill(f'M-14 {f(top)}h28v3.400h-28z', '#d9975a') + \
            ''.join(fill(ellipse(x, y, 1.1), '#e8b48a') for x, y in ((-4, 4), (3, 8), (1, -1), (-2, 11), (5, 2)) if y > top + 4)
    shine = stroke('M-7 -10L-5.500 11', '#ffffff', 2.4, .65)
    text = (straw() if drinking_straw else '') + solid(GLASS, '#e6f3f6', drink, shine, line=2.8, shade=3, rim=0, depth=.18)
    return text + (cubes() if ice else '') + (lemon(10, -14, 5.6) if slice_ else '')


def dirty_glass():
    rest = fill('M-14 12H14V20H-14z', COLA) + stroke('M-6 -2q3 3 0 6M4 0v7', '#b98a70', 1.8)
    return group(straw('#b8727a'), solid(GLASS, '#dfe0d6', rest, line=2.8, shade=3, rim=0), stroke('M3 -15a3.500 2.500 0 0 0 7 0', TOMATO, 2.6), turn=8)


def coffee():
    cup = 'M-13 -6H13Q13 11 0 11Q-13 11 -13 -6z'
    steam = ''.join(stroke(f'M{x} -13q-4 -4 0 -7t0 -7', INK, 5, .35) + stroke(f'M{x} -13q-4 -4 0 -7t0 -7', '#fffaf2', 2.6) for x in (-4, 5))
    handle = 'M12 -3Q20 -4 19 2Q18 7 10 6'
    return solid(ellipse(0, 12, 20, 5.6), PLATE, line=2.6, shade=2, rim=1) + stroke(handle, INK, 8) + stroke(handle, '#4fc0b4', 3.4) + \
        solid(cup, TEAL, fill(star(0, 2, 5.4), GOLD), line=2.8, shade=4, rim=2) + solid(ellipse(0, -6, 13, 4), '#fff6e8', fill(ellipse(0, -5.4, 10.5, 2.8), '#6a3a28'), line=2.2, shade=0, rim=0) + steam


# What is carried

def carried(draw):
    return group(draw(), x=30, y=33, scale=SCALE)


for name_, draw in {
        'ml_item_raw01': raw_fries, 'ml_item01': fries, 'ml_item_bad01': burnt_fries,
        'mr_item_raw01': raw_fish, 'mr_item01': grilled_fish, 'mr_item_bad01': burnt_fish,
        'mr_item_raw02': battered_fish, 'mr_item02': crisp_fish, 'mr_item_bad02': burnt_crisp_fish,
        'mc_item01': salad, 'mc_item02': tomatoes, 'souse01': ketchup, 'souse02': remoulade,
        'empty_plate01': plate, 'dirty_plate01': dirty_plate, 'dirty_glass01': dirty_glass,
        'snack_bottom01': donut, 'dessert01': cupcake, 'coffee01': coffee, 'cola01': glass,
        'cola_ice01': lambda: glass(ice=True, slice_=True), 'cola_empty': lambda: glass(0, True, False)}.items():
    picture(ITEMS + name_, 60, 62)(lambda draw=draw: carried(draw))


# What is eaten, bite by bite

def eaten(name_, *frames):
    animation(ITEMS + name_, 60, 62, (30, 31), [lambda draw=draw: carried(draw) for draw in frames], {'main': (100, range(1, len(frames) + 1))})


def bitten(draw, share):
    """A fish that becomes shorter from its tail"""
    end = -24 + 50 * share
    bites = f'M-34 -30H{f(end)}q-5 5 0 9q-6 4 0 9q-6 4 0 9q-5 4 0 9V30H-34z'
    bone = f'M{f(end - 8)} 0H18M{f(end + 5)} -5V5M18 0l6 -5M18 0l6 5'
    return stroke(bone, INK, 5.6) + stroke(bone, '#fff6e8', 2.4) + clipped(bites, draw())


eaten('ml_item_anim01', *(lambda n=n: fries(n) for n in (9, 6, 4, 2)))
eaten('mr_item_anim01', grilled_fish, *(lambda s=s: bitten(grilled_fish, s) for s in (.72, .5, .3)))
eaten('mr_item_anim02', crisp_fish, *(lambda s=s: bitten(crisp_fish, s) for s in (.72, .5, .3)))
eaten('mc_item_anim01', *(lambda n=n: salad(n) for n in (8, 6, 4, 2)))
eaten('mc_item_anim02', *(lambda n=n: tomatoes(n) for n in (5, 4, 2, 1)))
eaten('souse_anim01', *(lambda s=s: ketchup(s) for s in (1, .5, .1)))
eaten('souse_anim02', *(lambda s=s: remoulade(s) for s in (1, .5, 0)))
eaten('dessert_anim01', *(lambda n=n: cupcake(n) for n in range(4)))
eaten('empty_plate_anim01', plate)
eaten('dirty_plate_anim01', dirty_plate)
eaten('dirty_glass_anim01', dirty_glass)


@picture('studies/ship_food', 1000, 330)
def food_study():
    row = (raw_fries, fries, burnt_fries, raw_fish, grilled_fish, burnt_fish, battered_fish, crisp_fish, burnt_crisp_fish, salad, tomatoes, ketchup, remoulade)
    more = (plate, dirty_plate, dirty_glass, donut, cupcake, coffee, glass, lambda: glass(ice=True, slice_=True), lambda: glass(0, True, False),
            lambda: fries(4), lambda: bitten(grilled_fish, .5), lambda: tomatoes(2), lambda: cupcake(2))
    text = fill('M0 0H1000V330H0z', '#b98a78')
    for y, things in ((60, row), (150, more)):
        text += ''.join(group(draw(), x=45 + i * 74, y=y, scale=1.4) for i, draw in enumerate(things))
    dishes = ((fries,), (grilled_fish,), (salad,), (fries, grilled_fish), (salad, fries), (salad, fries, crisp_fish), (salad, fries, grilled_fish, ketchup), (tomatoes, crisp_fish, remoulade))
    for i, dish in enumerate(dishes):
        text += group(served(*dish), x=60 + i * 110, y=260, scale=1.4)
    return text


PLACES = {fries: (-12, -9), grilled_fish: (6, 2), crisp_fish: (6, 2), ketchup: (-14, 10), remoulade: (-14, 10), salad: (6, -11), tomatoes: (6, -11)}


def served(*foods):
    order = [food for food in (salad, tomatoes, fries, grilled_fish, crisp_fish, ketchup, remoulade) if food in foods]
    return plate() + ''.join(group(food(), x=PLACES[food][0], y=PLACES[food][1]) for food in order)
