"""The map of the park and its restaurants. Each world stands on the middle of its picture's lower edge."""
import math
import random
import re

import fair
from kit import *
from ui import board, sign

GRASS, WATER = '#4f9a78', '#3f8fc4'
W, H = 220, 200
SHORE = smooth((16, 160), (42, 145), (110, 139), (178, 145), (204, 160), (184, 178), (110, 185), (36, 178))


def island(colour=GRASS, wet=False):
    text = group(blur(4, fill(SHORE, '#2a1040', .4)), y=8)
    text += group(fill(SHORE, dark(colour, .5), more=f'stroke="{INK}" stroke-width="7" stroke-linejoin="round"'), y=7)
    inside = ()
    if wet:
        inside = tuple(stroke(f'M{x} {y}q8 -5 16 0t16 0', '#d8f4ff', 2.6, .7) for x, y in ((30, 166), (150, 160), (90, 180), (160, 176)))
    return text + solid(SHORE, colour, *inside, line=3.5, shade=5, rim=3)


def window(x, y, r, w=2.4):
    definition, paint = radial('#fffbe0', (.6, '#ffd66b'), (1, '#f09a3a'))
    return halo(x, y, r * 3, GLOW, .6) + definition + f'<path d="{ellipse(x, y, r)}" fill="{paint}" stroke="{INK}" stroke-width="{w + 1.5}"/>'


def pirate_ship():
    text = island(WATER, True)
    for x, top, w, h in ((78, 62, 62, 58), (140, 36, 78, 82)):
        text += solid(box(x - 3.5, top - 16, 7, 150 - top, 3), WOOD, line=2.6, shade=3, rim=1)
        sail = f'M{x - w / 2} {top}Q{x} {top - 8} {x + w / 2} {top}Q{x + w / 2 + 14} {top + h / 2} {x + w / 2} {top + h}Q{x} {top + h - 12} {x - w / 2} {top + h}Q{x - w / 2 + 12} {top + h / 2} {x - w / 2} {top}z'
        text += solid(sail, CREAM, stripes(x - w / 2 - 4, top - 10, w + 20, h + 14, 7, TOMATO, CREAM), line=3, shade=6, rim=2.5)
    text += solid(ellipse(144, 76, 19), CREAM, line=2.6, shade=4, rim=2) + stroke(ellipse(144, 76, 12), '#d9a98f', 2)
    text += stroke('M137 69l14 14M151 69l-14 14', INK, 3.6)
    text += fill('M140 20q13 -9 27 0q-9 4 0 12q-14 -7 -27 1z', '#3a1d42')
    text += solid(box(181, 72, 10, 44, 2), '#8f7a94', line=2.6, shade=3, rim=1) + solid(box(177, 68, 18, 7, 3), '#b8a4bc', line=2.6, shade=2, rim=1)
    hull = 'M22 106Q44 122 70 118H160Q184 116 204 98Q200 146 172 168Q112 178 56 168Q28 146 22 106z'
    planks = stroke('M26 130Q112 146 200 128M36 148Q112 162 190 146', dark(WOOD, .5), 2.4, .6)
    text += solid(hull, WOOD, planks, fill('M10 90Q40 122 70 118H160Q184 116 210 90V108Q186 128 160 129H70Q40 130 10 108z', GOLD), line=3.5, shade=8, rim=3)
    text += ''.join(window(x, 143, 6.4) for x in (68, 98, 128, 158))
    text += clipped('M0 164h220v36H0z', *(stroke(f'M{x} 169q9 -7 18 0t18 0', '#e6f8ff', 3.4, .9) for x in (22, 62, 102, 142)))
    return text


def log_ride():
    text = island()
    rock = smooth((36, 160), (44, 96), (66, 52), (104, 34), (136, 56), (146, 100), (188, 158), (112, 172))
    text += solid(rock, '#a8765f', stroke('M64 84q14 8 10 24M108 60q-4 16 8 24M60 128q16 4 18 16', dark('#a8765f', .45), 3, .6), line=3.5, shade=10, rim=4)
    slide = 'M88 42Q104 30 116 44Q134 84 150 122Q160 146 194 150L190 176Q146 178 124 140Q104 100 92 62z'
    text += solid(slide, WATER, stroke('M104 50Q120 96 140 130Q156 158 184 162M98 60Q112 104 132 138', '#d8f4ff', 3.4, .8), line=3.5, shade=6, rim=3)
    text += ''.join(solid(ellipse(x, y, r), '#eafaff', line=2.4, shade=3, rim=0) for x, y, r in ((168, 166, 11), (186, 158, 9), (200, 166, 10), (184, 172, 10)))
    boat = solid('M-30 -8H30Q34 8 26 12H-26Q-36 8 -30 -8z', WOOD, stroke('M-24 0H22M-18 6H16', dark(WOOD, .5), 2, .6), line=3, shade=5, rim=2)
    boat += solid(ellipse(30, 1, 6, 10), '#ffd9a0', stroke(ellipse(30, 1, 2.5, 5), WOOD, 1.6), line=2.6, shade=2, rim=0)
    people = ''
    for x, skin, hair, shirt in ((-14, '#f3c29b', '#e9a23b', TOMATO), (8, '#a86a45', '#3a2140', GOLD)):
        people += stroke(f'M{x - 5} -16L{x - 12} -32M{x + 5} -16L{x + 12} -32', INK, 8) + stroke(f'M{x - 5} -16L{x - 12} -32M{x + 5} -16L{x + 12} -32', skin, 4)
        people += solid(box(x - 8, -18, 16, 14, 6), shirt, line=2.4, shade=3, rim=1) + solid(ellipse(x, -26, 9.5), skin, line=2.4, shade=3, rim=1)
        people += fill(f'M{x - 9.5} -26a9.5 9.5 0 0 1 19 0q-8 -6 -19 0z', hair) + stroke(f'M{x - 3} -22q3 3 6 0', INK, 1.8)
    text += group(people, boat, x=134, y=92, turn=50, scale=.9)
    for x, y, s in ((34, 150, 1), (58, 164, .8), (26, 168, .7)):
        text += pine(x, y, s)
    return text


def pine(x, y, scale=1, colour='#2f7f6a'):
    text = solid(box(-4, -10, 8, 14, 2), WOOD, line=3, shade=2, rim=0)
    for top, w in ((-30, 20), (-44, 16), (-58, 12)):
        text += solid(f'M0 {top - 12}Q{w * .5} {top + 8} {w} {top + 20}Q0 {top + 28} {-w} {top + 20}Q{-w * .5} {top + 8} 0 {top - 12}z', colour, line=2.6, shade=5, rim=2)
    return group(text, x=x, y=y, scale=scale)


def haunted_house():
    text = island('#6f6aa0')
    wall = '#8a68b0'
    for x, y, w, h, roof in ((44, 92, 42, 76, 44), (138, 78, 42, 90, 50)):
        text += solid(f'M{x} {y}h{w}l4 {h}h{-w - 6}z', wall, line=3.5, shade=8, rim=3)
        text += solid(f'M{x - 9} {y + 3}Q{x + w * .42} {y - 8} {x + w * .62} {y - roof}Q{x + w * .7} {y - 8} {x + w + 9} {y + 3}Q{x + w / 2} {y + 10} {x - 9} {y + 3}z', '#4b3f86', line=3.5, shade=6, rim=3)
        text += window(x + w / 2, y + 26, 8.5) + stroke(f'M{x + w / 2} {y + 18}v17M{x + w / 2 - 8} {y + 26}h17', INK, 2.4)
    text += solid('M76 86H150L154 170H72z', light(wall, .12), stroke('M84 104h14M120 112h18M82 142h12', dark(wall, .4), 3, .5), line=3.5, shade=9, rim=3)
    text += solid('M64 92Q96 78 110 30Q124 78 160 92Q112 104 64 92z', '#4b3f86', line=3.5, shade=7, rim=3)
    text += window(112, 76, 8)
    door = 'M96 172V138Q112 112 130 138V172z'
    definition, paint = gradient('#ffe694', '#f58f3a')
    text += halo(113, 148, 44, GLOW, .6) + definition + f'<path d="{door}" fill="{paint}" stroke="{INK}" stroke-width="7"/>' + fill(door, paint)
    text += fill(ellipse(106, 146, 3.4, 5) + ellipse(120, 146, 3.4, 5), INK) + stroke('M105 158q8 6 16 0', INK, 3)
    ghost = 'M-15 18V-6A15 15 0 0 1 15 -6V18l-7 -5l-8 6l-8 -6z'
    text += group(solid(ghost, '#f6f0ff', line=3, shade=5, rim=2), fill(ellipse(-5, -4, 2.6, 4) + ellipse(5, -4, 2.6, 4), INK), fill(ellipse(0, 5, 3, 3.6), INK), x=190, y=112, turn=10)
    for x, y, s in ((30, 44, 1), (186, 40, .8)):
        text += group(fill('M0 0Q-6 -10 -20 -8Q-12 -2 -12 5Q-6 1 0 6Q6 1 12 5Q12 -2 20 -8Q6 -10 0 0z', '#3a1d52'), x=x, y=y, scale=s)
    return text


def submarine():
    text = island(WATER, True)
    text += solid('M96 66V42q0 -8 8 -8h14v10h-10v22z', GOLD, line=3.5, shade=4, rim=2) + fill(ellipse(119, 39, 3.4, 5), '#bfeeff')
    text += solid('M84 96L90 62H140L148 96z', TOMATO, line=3.5, shade=7, rim=3) + window(116, 79, 8)
    text += solid('M26 112Q6 92 12 82Q26 82 42 104z', TOMATO, line=3.5, shade=4, rim=2) + solid('M24 136Q4 154 10 166Q28 162 42 142z', TOMATO, line=3.5, shade=4, rim=2)
    hull = smooth((24, 124), (58, 95), (116, 88), (176, 98), (203, 126), (180, 156), (116, 166), (56, 154))
    text += solid(hull, GOLD, fill('M0 136Q110 150 220 134V190H0z', '#f08a3c'), stroke('M0 136Q110 150 220 134', CREAM, 4), line=3.5, shade=9, rim=5)
    for x in (66, 104, 142):
        text += solid(ellipse(x, 121, 15), CREAM, line=3, shade=3, rim=1.5)
        definition, paint = radial('#d8fbff', '#68c2e6')
        text += definition + f'<path d="{ellipse(x, 121, 9.6)}" fill="{paint}" stroke="{INK}" stroke-width="2.6"/>' + stroke(f'M{x - 5} 118q2 -4 6 -4', '#fff', 2.6)
    text += lamp(188, 121, 7)
    text += clipped('M0 150h220v50H0z', *(stroke(f'M{x} 165q9 -7 18 0t18 0', '#e6f8ff', 3.4, .9) for x in (30, 72, 114, 156)))
    return text


def tree_top():
    text = island()
    leaf = '#5aa85a'
    text += solid('M88 174Q100 140 94 96H130Q124 140 140 174Q112 180 88 174z', WOOD, stroke('M104 166Q110 136 106 104M122 168Q116 140 120 106', dark(WOOD, .5), 2.6, .6), line=3.5, shade=7, rim=3)
    for x, y, r in ((56, 84, 34), (168, 84, 34), (84, 50, 36), (142, 48, 38), (112, 34, 30)):
        text += fill(ellipse(x, y, r + 3.5), INK)
    for x, y, r, c in ((56, 84, 34, .1), (168, 84, 34, .16), (84, 50, 36, 0), (142, 48, 38, .06), (112, 34, 30, -.0)):
        text += solid(ellipse(x, y, r), dark(leaf, c), line=0, shade=9, rim=4)
    text += solid('M68 76H156V118H68z', '#e9a868', stroke('M68 90H156M68 104H156', dark(WOOD, .4), 2, .6), line=3.5, shade=7, rim=3)
    text += solid('M54 80L112 42L170 80Q112 70 54 80z', TOMATO, stripes(54, 40, 116, 42, 9, TOMATO, CREAM), line=3.5, shade=6, rim=3)
    text += window(92, 97, 8) + solid('M114 118V98a10 10 0 0 1 20 0V118z', '#6d3a44', line=2.6, shade=2, rim=0)
    text += solid(box(58, 116, 108, 9, 4), WOOD, line=3, shade=3, rim=1)
    text += stroke('M122 125V176M138 125V176M122 136H138M122 148H138M122 160H138', INK, 7) + stroke('M122 125V176M138 125V176M122 136H138M122 148H138M122 160H138', '#f0c88e', 3)
    return text + festoon(40, 66, 184, 66, 22, 22, 4, (GLOW, '#ff9d8a', '#8fe0d0'), 4)


def gold_mine():
    text = island('#8a8f6a')
    rock = smooth((24, 158), (34, 108), (62, 84), (80, 48), (112, 30), (138, 58), (170, 76), (192, 116), (200, 158), (112, 172))
    text += solid(rock, '#8f7a9a', stroke('M70 78q16 8 10 26M118 40q-8 18 6 28M168 92q-14 8 -10 24', dark('#8f7a9a', .45), 3, .6), line=3.5, shade=10, rim=4)
    text += fill('M82 47Q98 33 112 30Q126 40 138 58Q126 56 120 64Q112 54 104 62Q94 50 82 47z', '#f4ecff')
    for x, y, size, colour in ((50, 150, 1, '#6fe0d8'), (178, 148, 1.1, '#ff9ad0')):
        gem = ''.join(group(solid(f'M-5 0L-6 {-h * .7}L0 {-h}L6 {-h * .7}L5 0z', colour, line=2.4, shade=3, rim=1), x=dx, turn=turn) for dx, h, turn in ((-8, 17, -22), (8, 19, 20), (0, 28, 0)))
        text += halo(x, y - 12, 26, colour, .6) + group(gem, x=x, y=y, scale=size)
    definition, paint = gradient('#5c3a5c', '#f0a04a')
    text += definition + fill('M82 168V126a30 32 0 0 1 60 0V168z', INK) + fill('M86 168V126a26 28 0 0 1 52 0V168z', paint) + halo(112, 140, 40, GLOW, .5)
    text += ''.join(solid(d, WOOD, line=2.8, shade=3, rim=1) for d in (box(76, 108, 10, 62, 3), box(138, 108, 10, 62, 3), box(70, 98, 84, 12, 4)))
    nuggets = ''.join(solid(ellipse(x, y, 6.5, 5.5), GOLD, line=2.2, shade=2, rim=1.5) for x, y in ((-14, -24), (0, -28), (14, -24), (-6, -22), (7, -21)))
    cart = nuggets + solid('M-24 -22H24L18 -5H-18z', '#7a6a94', line=3, shade=4, rim=2) + ''.join(solid(ellipse(x, -3, 5.5), '#4a3a5c', line=2.4, shade=1, rim=1) for x in (-11, 11))
    return text + lamp(112, 116, 6) + group(cart, x=112, y=176)


WORLDS = {'pirate_ship': pirate_ship, 'log_ride': log_ride, 'haunted_house': haunted_house, 'submarine': submarine, 'tree_top': tree_top,
          'gold_mine': gold_mine}


def padlock():
    text = stroke('M16 30V20a12 12 0 0 1 24 0V30', INK, 14) + stroke('M16 30V20a12 12 0 0 1 24 0V30', '#e8dff0', 7)
    return text + solid(box(8, 28, 40, 30, 8), GOLD, line=3.5, shade=6, rim=3) + fill(ellipse(28, 41, 4.6) + 'M26 42h4l2 9h-8z', INK)


UNFINISHED = ('submarine', 'tree_top', 'gold_mine')  # no key opens these


def scaffold():
    """They still build there"""
    def pole(d, width=4.6):
        return stroke(d, INK, width + 5) + stroke(d, '#e3a060', width)
    text = pole('M44 166L92 106M92 166L140 106M140 166L186 106M44 104L92 52M186 104L138 52', 3)
    text += ''.join(pole(f'M{x} {top}V174') for x, top in ((44, 66), (92, 34), (138, 34), (186, 66)))
    text += ''.join(solid(box(x, y, w, 9, 3), '#f4c88a', line=3, shade=3, rim=1.5) for x, y, w in ((78, 48, 74), (32, 102, 166)))
    beam = box(30, 144, 170, 20, 5)
    bars = ''.join(fill(f'M{x} 170L{x + 14} 138h14L{x + 14} 170z', TOMATO) for x in range(20, 210, 28))
    return text + solid(beam, CREAM, bars, line=3.5, shade=4, rim=2) + lamp(44, 138, 6, '#ffb04a', 4) + lamp(186, 138, 6, '#ffb04a', 4)


def world(name_, state):
    text = WORLDS[name_]()
    if state.startswith('closed'):  # asleep, behind a lock
        text = re.sub('#[0-9a-f]{6}', lambda colour: mix(colour[0], '#5f5080', .66), text)
        text += scaffold() if name_ in UNFINISHED else halo(110, 108, 70, '#2a1a4a', .8) + group(padlock(), x=75, y=66, scale=1.25)
        state = state[7:]
    if state == 'up':
        return text
    # A bright ring around the island and its edge, which must end inside the picture
    ring = ''.join(group(stroke(SHORE, colour, width), y=y) for colour, width in ((INK, 27), ('#fff6cc' if state == 'down' else GOLD, 20)) for y in (0, 7))
    return ring + text


for which in WORLDS:
    for state in ('up', 'down', 'over', 'closed_up', 'closed_down', 'closed_over'):
        picture(f'map/{which}_{state}', W, H + 8, which, state)(world)


# The evenings of a restaurant: a sign each on the promenade

SIGN = 88  # width and height; the disc's middle is at (44, 42)
RESTAURANTS = (TOMATO, TEAL, '#8c5ac0')


def plate(restaurant, kind, state):
    colour, c, r = RESTAURANTS[restaurant - 1], SIGN / 2, 31
    selected = state in ('down', 'downover')
    if state in ('over', 'downover'):
        colour = light(colour, .22)
    text = blur(3, fill(ellipse(c, c + 6, r + 3, r), '#1d0a30', .5))
    if selected:
        glow = r + (11 if kind == 'expert' else 7)
        text += blur(1.5, fill(ellipse(c, c - 1, glow + 1), GLOW)) + fill(ellipse(c, c - 1, glow), '#fff6cc')
    if kind == 'locked':
        text += solid(ellipse(c, c + 4, r), '#5c4a70', line=3.5, shade=0, rim=0) + solid(ellipse(c, c - 2, r), '#8f80a4', line=0, shade=6, rim=2.5)
        moon = 'M5 -13A13 13 0 1 0 13 7A11 11 0 1 1 5 -13z'  # its evening has yet to come
        return text + fill(ellipse(c, c - 2, r - 7), '#75668c') + group(solid(moon, '#b5a6c8', line=2.6, shade=3, rim=1.5), x=c, y=c - 2)
    if kind == 'expert':  # a golden medal
        rays = ''.join(ellipse(c + (r - 1) * math.cos(a), c - 2 + (r - 1) * math.sin(a), 6.5) for a in (math.tau * i / 14 for i in range(14))) + ellipse(c, c - 2, r)
        text += group(solid(rays, '#b5693c', line=3.5, shade=0, rim=0), y=6) + solid(rays, GOLD, line=3.5, shade=7, rim=3)
        text += fill(ellipse(c, c - 2, r - 6), '#a8582c') + solid(ellipse(c, c - 2, r - 8), colour, line=0, shade=6, rim=2)
        return text
    text += solid(ellipse(c, c + 4, r), WOOD, line=3.5, shade=0, rim=0) + solid(ellipse(c, c - 2, r), CREAM, line=0, shade=4, rim=2)
    gloss, paint = gradient((0, '#ffffff', .4), (1, '#ffffff', .04))
    return text + fill(ellipse(c, c - 2, r - 4), dark(colour, .5)) + solid(ellipse(c, c - 2, r - 6), colour, gloss, fill(ellipse(c, c - 14, r - 12, 11), paint), line=0, shade=6, rim=2)


for restaurant in (1, 2, 3):
    for kind in ('goal', 'expert'):
        for state in ('up', 'down', 'over', 'downover'):
            picture(f'map/level{restaurant}_{kind}_{state}', SIGN, SIGN, restaurant, kind, state)(plate)
picture('map/level_locked', SIGN, SIGN, 1, 'locked', 'up')(plate)


@picture('map/won', 30, 30)
def won():
    """On the sign of an evening that went well"""
    return solid(ellipse(15, 14, 10.5), LEAF, line=3, shade=3, rim=1.5) + stroke('M10 14l4 4.500l7 -8', CREAM, 3.6)


@picture('map/star', 34, 34)
def expert_star():
    return solid(star(17, 18, 13, 5, .54), '#fff0a0', line=3, shade=3, rim=2)


BEATS = 16


def pan_glow(frame):
    """Behind the sign of the evening that comes next: light that breathes, and rays that turn by one a round"""
    t = frame / BEATS
    breath = .5 + .5 * math.sin(math.tau * t)
    rays = ''.join(f'M0 0L{f(r * math.cos(a - .13))} {f(r * math.sin(a - .13))}L{f(r * math.cos(a + .13))} {f(r * math.sin(a + .13))}z'
                   for a, r in ((math.tau * (i + t) / 12, 64) for i in range(12)))
    definition, paint = radial((0, '#fff6cc', 1), (.62, '#ffe39a', .85), (1, '#ffd27a', 0))
    text = halo(0, 0, 62 + 8 * breath, '#ffd98c', .95) + definition + group(fill(ellipse(0, 0, 66), '#ffffff', 0), fill(rays, paint))
    text += fill(ellipse(0, 0, 41 + 2 * breath), '#ffe9a8')
    for i, (x, y) in enumerate(((-41, -34), (45, -26), (8, -55))):
        shine_ = max(0, math.sin(math.tau * (t + i / 3)))
        text += fill(star(x, y, 11 * shine_ + .1, 4, .3), '#fffdf0')
    return group(text, x=72, y=72)


animation('map/pan_fire', 144, 144, (72, 72), [lambda i=i: pan_glow(i) for i in range(BEATS)], {'main': (80, range(1, BEATS + 1))}, columns=4)

PUFFS = 20


def smoke(frame):
    """From a chimney at (36, 100)"""
    text = ''
    for i in range(5):
        t = (i / 5 + frame / PUFFS / 5) % 1
        x, y, r = 36 + 13 * t + 7 * math.sin(t * 6), 94 - 78 * t, 4 + 11 * t
        text += fill(ellipse(x, y, r), '#ffe9f0', .62 * (1 - t) * min(t * 8, 1)) + fill(ellipse(x - r * .3, y - r * .3, r * .5), '#ffffff', .4 * (1 - t) * min(t * 8, 1))
    return text


animation('map/smoke', 72, 104, (36, 100), [lambda i=i: smoke(i) for i in range(PUFFS)], {'main': (80, range(1, PUFFS + 1))}, columns=10)


@picture('map/shine', 300, 300)
def shine():
    """Turns behind a restaurant that has just opened"""
    text = halo(150, 150, 148, GLOW, .9)
    definition, paint = radial((0, '#fff6cc', .95), (.55, '#ffe39a', .6), (1, '#ffe39a', 0), r=.5)
    rays = ''.join(f'M150 150L{f(150 + 146 * math.cos(a - .11))} {f(150 + 146 * math.sin(a - .11))}L{f(150 + 146 * math.cos(a + .11))} {f(150 + 146 * math.sin(a + .11))}z' for a in (math.tau * i / 12 for i in range(12)))
    return text + definition + fill(rays, paint)


turning('map/shine', 300, 30, 24, 60)


@picture('map/glow', 72, 72)
def glow():
    """Of a lamp, laid over it while it swells"""
    return halo(36, 36, 36, '#ffcf7d', .9)


@picture('map/plaque', 92, 36)
def plaque():
    """Under a restaurant: how many of its evenings went well"""
    return solid(box(5, 4, 82, 27, 13), CREAM, line=3, shade=4, rim=2) + group(won(), x=4, y=3)


def mode(state):
    """One of the two ways to play, like a tab with a lamp that burns for the chosen one"""
    chosen = state == 'down'
    text = sign(158, 66, '#f6a52f' if chosen else '#7a5a94', 'over' if state == 'over' else 'up')
    return text + lamp(27, 29, 6.5, glow=3) if chosen else text + fill(ellipse(27, 29, 7), dark('#7a5a94', .6)) + fill(ellipse(25, 27, 2), '#b89ad0')


for state in ('up', 'down', 'over'):
    picture(f'map/mode_{state}', 158, 66, state)(mode)


def lamp_post(x, y):
    text = group(halo(0, 0, 60, '#ffcf7d', .7), x=x, y=y, scale=(1, .34))
    text += stroke(f'M{x} {y}V{y - 34}', INK, 6) + stroke(f'M{x} {y}V{y - 34}', '#a8688c', 2.4)
    return text + lamp(x, y - 38, 6.5, GLOW, 5)


# Where the worlds stand, the ways between them, and the promenade with its ten signs
PLACES = [(118, 548), (340, 548), (562, 548), (124, 334), (338, 330), (556, 334)]
WAYS = [[(118, 530), (230, 548), (340, 532), (450, 548), (562, 530), (700, 560)], [(340, 532), (300, 440), (338, 316)],
        [(124, 320), (230, 336), (338, 316), (450, 336), (556, 320), (760, 250), (1060, 232)]]
PROMENADE = [(62 + i * 100, 668 + (-1 if i % 2 else 1) * 15) for i in range(10)]


picture('map/panel', 330, 460, 330, 460, 290)(board)


def way(line, width, dots=True):
    text = stroke(line, '#5a3a5a', width + 14, .35) + stroke(line, '#c98a5a', width + 8) + stroke(line, '#ffd9a0', width)
    return text + dots * f'<path d="{line}" fill="none" stroke="#e0a468" stroke-width="4.5" stroke-dasharray="0.1 17" stroke-linecap="round"/>'


@picture('map/background', 1024, 768)
def background():
    dice = random.Random(11)
    text = fair.sky(1024, 768, 250) + fair.stars(1024, 120, 40, moon_at=(646, 50, 22))
    text += fair.cloud(420, 80, 220, '#8a4490', '#f08a86', .6) + fair.cloud(30, 96, 240, '#a84f88', '#ffab8a', .6)
    text += fair.coaster([(-30, 190), (40, 128), (110, 96), (180, 140), (240, 190), (320, 178), (380, 196)], 230, '#93407c', '#e8748a', spacing=26)
    text += fair.hill([(-20, 190), (200, 168), (470, 186), (760, 160), (1044, 184)], '#7f6a94', '#5f7f86', 768)
    land = 'M-10 216Q220 180 512 204T1034 196V780H-10z'
    green = gradient('#78a87c', '#4f9076', '#3a6f72')
    text += green[0] + fill(land, green[1])
    # Meadows of another green, the lake, the ways
    patches = ''.join(fill(ellipse(dice.randrange(1024), dice.randrange(230, 760), dice.randrange(60, 170), dice.randrange(18, 46)), '#8fc08a', .16) for _ in range(26))
    lake = smooth((-40, 250), (60, 262), (190, 292), (232, 360), (206, 440), (238, 500), (190, 574), (60, 592), (-40, 588))
    blue = gradient('#7cc4d8', '#3f86b8', '#35609c')
    waves = ''.join(stroke(f'M{x} {y}q9 -5 18 0t18 0', '#e6f8ff', 2.4, .45) for x, y in ((20, 362), (150, 352), (90, 386), (10, 470), (190, 530), (96, 572), (14, 560)))
    text += clipped(land, patches)
    text += fill(lake, '#e9c48c', more='stroke="#e9c48c" stroke-width="16"') + blue[0] + clipped(lake, fill(lake, blue[1]), waves,
                                                                                       stroke(lake, '#e6f8ff', 12, .35))
    text += ''.join(way(smooth(*points, closed=False, tension=.9), 18) for points in WAYS)
    text += way(smooth((-60, 660), *PROMENADE, (1084, 660), closed=False, tension=.9), 62, False)

    def free(x, y):
        on_way = any(abs(x - a) < 40 and -14 < y - b < 50 for points in WAYS for a, b in points)
        in_lake = x < 262 and 240 < y < 606
        return not on_way and not in_lake and all(abs(x - a) > 112 or not -170 < y - b < 20 for a, b in PLACES) and not 590 < y
    trees = [(x, y) for x, y in ((dice.randrange(8, 1016), dice.randrange(226, 800)) for _ in range(260)) if free(x, y)]
    for x, y in sorted(trees, key=lambda p: p[1])[:90]:
        size = .45 + (y - 230) / 900
        if dice.random() < .5:
            text += shadow(x, y + 2, 18 * size, 5 * size) + pine(x, y, size, dice.choice(['#2f7f6a', '#3a8f6a']))
        else:
            r = 17 * size
            text += shadow(x, y + 2, 18 * size, 5 * size) + solid(box(x - 3 * size, y - 10 * size, 6 * size, 12 * size, 2), WOOD, line=2.4 * size, shade=0, rim=0)
            text += solid(ellipse(x, y - 9 * size - r, r), dice.choice(['#6aa860', '#8ab85a', '#d98a5a']), line=2.8 * size, shade=5 * size, rim=2 * size)
    text += ''.join(lamp_post(112 + i * 100, 632) for i in range(9))
    for _ in range(70):
        x, y, colour = dice.randrange(1024), dice.randrange(728, 764), dice.choice(['#ff9a8a', '#ffd27a', '#f6e6ff', '#e88ac0'])
        text += stroke(f'M{x} {y + 9}q-1 -5 0 -8M{x} {y + 9}q5 -2 6 -5', '#3f8a62', 2.2)
        text += ''.join(fill(ellipse(x + 3.2 * math.cos(a), y + 3.2 * math.sin(a), 2.5), colour) for a in (math.tau * i / 5 for i in range(5))) + fill(ellipse(x, y, 1.9), '#b5693c')
    text += festoon(-40, 736, 342, 736, 15, 36, 5) + festoon(342, 736, 684, 736, 15, 36, 5) + festoon(684, 736, 1064, 736, 15, 36, 5)
    text += ''.join(stroke(f'M{x} 732V790', INK, 9) + stroke(f'M{x} 732V790', '#a8688c', 4) + solid(ellipse(x, 732, 6), GOLD, line=2.5, shade=2, rim=1) for x in (342, 684))
    # The sun has gone: evening lies over the edges
    veil = radial((0, '#2a1040', 0), (.62, '#2a1040', .04), (1, '#2a1040', .5), r=.72)
    return text + veil[0] + fill('M0 0h1024v768H0z', veil[1])


@picture('studies/map', 1024, 768)
def study():
    """How it comes together on the screen"""
    text = background()
    for i, (which, (x, y)) in enumerate(zip(WORLDS, PLACES)):
        scale = 1 if i < 3 else .9
        text += group(world(which, ('down', 'up', 'closed_up', 'closed_up', 'closed_up', 'up')[i]), x=x - 110 * scale, y=y - 200 * scale, scale=scale)
    for i, (x, y) in enumerate(PROMENADE):
        if i == 6:
            text += group(pan_glow(3), x=x - 72, y=y - 74)
        text += group(plate(i % 3 + 1, 'locked' if i > 6 else 'expert' if i % 2 else 'goal', 'down' if i == 6 else 'up'), x=x - 44, y=y - 44)
    text += group(board(330, 460, 290), x=684, y=88) + group(mode('down'), x=690, y=12) + group(mode('up'), x=850, y=12)
    return text + group(won(), x=100, y=100) + group(expert_star(), x=140, y=100)
