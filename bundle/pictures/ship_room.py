"""The pirate ship's room: a galley whose portholes look at the fair, and the deck on which the guests sit. It is darker and
softer than what the finger uses. The wall has real holes: what passes outside is behind it."""
import random

import fair
from kit import *

ROOM = 'restaurants/pirate_ship/interior/'
HULL, DECK, BAR, ROPE = '#7a4668', '#b87f72', '#7d4650', '#e3b878'
BASE = 222  # of the wall

PORTHOLES = ((100, 62, 40), (277, 62, 40), (652, 62, 40), (782, 62, 34))
STERN = (388, 16, 168, 104)     # the large window behind the cook
DRIVE = (850, 44, 160, 146)     # the window for cars
LANTERNS = (188, 352, 592, 717)


def hole(x, y, r):
    """Turns the other way than the shapes of the house, so that it stays free"""
    return f'M{f(x - r)} {f(y)}a{f(r)} {f(r)} 0 1 0 {f(2 * r)} 0a{f(r)} {f(r)} 0 1 0 {f(-2 * r)} 0z'


def gap(x, y, w, h, r):
    return (f'M{f(x + r)} {f(y)}a{r} {r} 0 0 0 {-r} {r}v{f(h - 2 * r)}a{r} {r} 0 0 0 {r} {r}h{f(w - 2 * r)}a{r} {r} 0 0 0 {r} {-r}v{f(2 * r - h)}a{r} {r} 0 0 0 {-r} {-r}z')


def pier():
    """Where cars come along"""
    planks = ''.join(stroke(f'M{x} 156L{f(x + (x - 930) * .22)} 196', '#5c3a66', 2) for x in range(836, 1030, 13))
    rail = ''.join(fill(box(x, 138, 5, 20, 1), '#7a4a6c') + lamp(x + 2.5, 135, 2.6, GLOW, 5) for x in (858, 905, 952, 999))
    return fill('M830 156H1030V250H830z', '#86597e') + planks + fill('M830 155H1030V159H830z', '#a8749a') + stroke('M838 145H1024', '#7a4a6c', 3) + rail


def outside():
    """What is seen through the windows: the fair from the water's edge"""
    text = fair.sky(1024, 250, 190) + fair.stars(1024, 60, 60, 8, moon_at=(290, 44, 15))
    text += fair.cloud(560, 40, 260, '#8a4490', '#f08a86', .6) + fair.cloud(30, 70, 220, '#a84f88', '#ffab8a', .6)
    text += group(fair.wheel(), x=378, y=14, scale=.46)
    text += fair.coaster([(560, 150), (610, 96), (650, 58), (700, 92), (750, 130), (800, 70), (850, 60), (930, 120), (1040, 96)], 190, '#93407c', '#e8748a', spacing=22)
    text += fair.tent(84, 120, 90, 74, TOMATO, CREAM, GOLD, .2) + fair.tent(136, 124, 60, 52, TEAL, CREAM, TOMATO, .3) + fair.tent(956, 150, 96, 84, TEAL, CREAM, TOMATO, .2)
    text += fair.hill([(-20, 116), (200, 108), (420, 118), (700, 112), (840, 140), (1044, 136)], '#8e5a94', '#5d3a78', 250)
    text += ''.join(lamp(x, 112 + (x % 60) / 10, 2.6, GLOW, 5) for x in range(20, 820, 46)) + pier()
    return text + stroke('M0 30L1024 66', '#3a1a4e', 2.4)  # the gondolas hang on it (rollercoaster.ini)


@picture('restaurants/pirate_ship/gondola', 64, 64)
def gondola():
    windows = ''.join(fill(box(x, 28, 13, 13, 3), '#ffe39a') + fill(ellipse(x + 6.500, 37, 4), c) for x, c in ((15, '#a86a45'), (35, '#5b2b3a')))
    return stroke('M31 0L31 22', '#3a1a4e', 3) + halo(31, 36, 30, GLOW, .45) + solid(box(10, 22, 43, 30, 9), TOMATO, windows, fill('M8 44H56V54H8z', CREAM), line=2.4, shade=4, rim=2)


@picture('restaurants/pirate_ship/balloon', 72, 104)
def balloon():
    ropes = stroke('M22 58L29 82M50 58L43 82', '#5c3050', 2)
    bag = 'M36 4C62 4 68 28 60 44C54 56 46 62 44 66H28C26 62 18 56 12 44C4 28 10 4 36 4z'
    return halo(36, 66, 24, '#ff9a4a', .8) + ropes + solid(bag, GOLD, fill('M36 0C50 20 48 50 40 68H32C24 50 22 20 36 0z', TEAL), fill('M0 30H72V38H0z', CREAM, .8), line=2.4, shade=7, rim=3) + \
        solid(box(27, 80, 18, 13, 3), WOOD, line=2.4, shade=3, rim=1)


# Floors. Their boards run away from the viewer.

def boards(y1, y2, colour, seed, wide=64, contrast=.09):
    """Between two heights of the screen"""
    dice, text, eye = random.Random(seed), '', -900
    def x_at(i, y):
        return 512 + i * wide * (y - eye) / (768 - eye)
    for i in range(-14, 14):
        shade = dice.uniform(-contrast, contrast)
        tone = dark(colour, shade) if shade > 0 else light(colour, -shade)
        text += fill(polygon((x_at(i, y1), y1), (x_at(i + 1, y1) + .6, y1), (x_at(i + 1, y2) + .6, y2), (x_at(i, y2), y2)), tone)
        y = y1 + dice.uniform(0, 120)
        while y < y2:
            text += stroke(f'M{f(x_at(i, y))} {f(y)}H{f(x_at(i + 1, y))}', dark(colour, .45), 1.8, .5)
            for side in (.14, .86):
                x = x_at(i + side, y + 6)
                text += fill(ellipse(x, y + 6, 1.6, 1.2) + ellipse(x, y - 6, 1.6, 1.2), dark(colour, .5), .5)
            y += dice.uniform(110, 230)
        text += stroke(polygon((x_at(i, y1), y1), (x_at(i, y2), y2), closed=False), dark(colour, .42), 2, .5)
    return text


def pool_of_light(x, y, rx, ry, strength=.5):
    return group(halo(0, 0, 100, '#ffd08a', strength), x=x, y=y, scale=(rx / 100, ry / 100))


def gloom(colour, strength):
    """Darkness that gathers at the sides"""
    definition, paint = radial((0, colour, 0), (.45, colour, 0), (1, colour, strength), cy=.62, r=.62)
    return definition + fill('M0 0H1024V768H0z', paint)


def runner():
    """The carpet on which the guests wait, between the gangway and a rope"""
    d = 'M18 392H136L146 780H-6z'
    text = solid(d, '#a8435f', stroke('M27 392L8 780M128 392L134 780', GOLD, 3.4, .85), line=2.4, shade=0, rim=0)
    return text + ''.join(fill(star(79 - (y - 400) * .03, y, 9 + (y - 400) / 60, 5, .5), '#c45f74', .8) for y in (430, 500, 570, 640, 710))


def barrier():
    posts = [(151, 404), (154, 500), (157, 598), (161, 700)]
    text = ''
    for (x, y), (x2, y2) in zip(posts, posts[1:]):
        line = smooth((x, y - 40), ((x + x2) / 2 + 1, (y + y2) / 2 - 22), (x2, y2 - 40), closed=False)
        text += stroke(line, INK, 8) + stroke(line, '#d9546a', 4)
    for x, y in posts:
        text += shadow(x + 3, y, 13, 5) + solid(ellipse(x, y - 1, 9, 4), '#c98f3a', line=2.4, shade=1, rim=0) + solid(box(x - 2.6, y - 42, 5.2, 41, 2), GOLD, line=2.4, shade=2, rim=1) + \
            solid(ellipse(x, y - 45, 5.4), GOLD, line=2.4, shade=2, rim=1.4)
    return text


def floor(colour, style):
    galley, deck = 'M0 214H1024V384H0z', 'M0 384H1024V768H0z'
    text = outside()
    text += clipped(galley, boards(214, 384, mix(colour, '#6a4a6e', .55), 4, 54, .05)) + clipped(deck, boards(384, 768, colour, 7, 78))
    text += ''.join(rosette(x) for x in (315, 590, 865)) + style() + lies_on_deck()
    text += ''.join(pool_of_light(x, 640, 190, 62) for x in (315, 590, 865)) + pool_of_light(465, 330, 110, 60, .35) + pool_of_light(80, 560, 120, 170, .3)
    text += fill('M0 380H1024V386H0z', GOLD, .75) + fill('M0 386H1024V389H0z', INK, .5)
    top = gradient((0, '#2a1040', .5), (1, '#2a1040', 0), x1=0, y1=214, x2=0, y2=262, units='userSpaceOnUse')
    low = gradient((0, '#2a1040', 0), (1, '#2a1040', .5), x1=0, y1=600, x2=0, y2=768, units='userSpaceOnUse')
    text += top[0] + fill('M0 214H1024V262H0z', top[1]) + runner() + barrier() + clipped('M0 214H1024V768H0z', gloom('#3a1450', .42), *(pool_of_light(x, 600, 230, 90, .4) for x in (315, 590, 865))) + low[0] + fill('M0 600H1024V768H0z', low[1])
    return text


def lies_on_deck():
    """The way to a treasure, which has been dug out, a hatch above the lamps in the hold, and a rope"""
    way = [(196, 520), (300, 446), (420, 486), (520, 520), (700, 512), (752, 440), (846, 462)]
    dashes = f'<path d="{smooth(*way, closed=False)}" fill="none" stroke="#7a3f4c" stroke-width="5" stroke-linecap="round" stroke-dasharray="15 13" opacity=".38"/>'
    text = dashes + stroke('M852 452L884 474M886 452L850 474', '#a83a48', 8, .4)
    hatch = 'M524 428H656L664 484H516z'
    bars = ''.join(stroke(f'M{f(524 + i * 16.5)} 428L{f(516 + i * 18.5)} 484', '#7f4f52', 6) for i in range(9)) + ''.join(stroke(f'M510 {y}H670', '#94605a', 5) for y in (439, 453, 469))
    glow = radial('#dba468', (1, '#a86a54'))
    text += group(halo(0, 0, 100, '#ffc46a', .25), x=590, y=456, scale=(1.4, .6)) + glow[0] + clipped(hatch, fill(hatch, glow[1]), bars) + stroke(hatch, '#6a3f4c', 9) + stroke(hatch, '#a87062', 4.6)
    coil = ''.join(stroke(ellipse(994, 418 - i * 5, 25 - i * 2.5, 8.5 - i), c, w) for i in range(4) for c, w in (('#6a4a50', 7.5), ('#c39a72', 4.4)))
    return text + shadow(994, 424, 36, 11) + coil


def plain():
    return ''


def rosette(x):
    """Inlaid where a table stands, or will stand one day"""
    rose = fill(star(0, 0, 118, 16, .55), '#6a3850', .2) + fill(star(0, 0, 112, 8, .42), '#ffe0b0', .2) + fill(star(0, 0, 70, 8, .4, -67), '#6a3850', .22)
    return group(stroke(ellipse(0, 0, 132), '#6a3850', 7, .32) + stroke(ellipse(0, 0, 124), '#ffe0b0', 2.4, .4) + rose, x=x, y=640, scale=(1, .31))


def bordered():
    """An inlaid rim around the deck"""
    return stroke('M186 412H1006V742H178z', '#5c3050', 9, .5) + stroke('M186 412H1006V742H178z', GOLD, 3.4, .8)


def compass():
    """A wind rose of inlaid woods lies under the middle table"""
    rose = fill(star(0, 0, 150, 8, .42), '#5c3050', .45) + fill(star(0, 0, 138, 4, .2), GOLD, .55) + fill(star(0, 0, 92, 4, .24, -45), CREAM, .5) + stroke(ellipse(0, 0, 150), GOLD, 5, .6)
    return bordered() + group(rose, x=590, y=640, scale=(1.5, .52))


for number, colour, style in ((1, DECK, plain), (2, '#c98d6a', bordered), (3, '#a8707c', compass)):
    picture(f'{ROOM}floor0{number}', 1024, 768, colour, style)(floor)


# The wall

def frame_around(x, y, r, metal):
    ring = ellipse(x, y, r + 7)
    bolts = ''.join(fill(ellipse(x + (r + 4.4) * math.cos(a), y + (r + 4.4) * math.sin(a), 1.9), dark(metal, .5)) for a in (i * math.tau / 8 + .3 for i in range(8)))
    return stroke(ellipse(x, y, r + 4.4), INK, 14) + stroke(ellipse(x, y, r + 4.4), metal, 8.6) + stroke(f'M{f(x - r - 4)} {y}A{r + 4} {r + 4} 0 0 1 {x} {f(y - r - 4)}', light(metal, .7), 2.6, .9) + bolts + \
        stroke(f'M{f(x - r * .62)} {f(y - r * .1)}A{f(r * .7)} {f(r * .7)} 0 0 1 {f(x - r * .1)} {f(y - r * .66)}', '#ffffff', 4, .4) * bool(ring)


def square_frame(x, y, w, h, r, metal, width=9):
    d = box(x - width / 2, y - width / 2, w + width, h + width, r + width / 2)
    return stroke(d, INK, width + 6) + stroke(d, metal, width) + stroke(box(x - width + 1.5, y - width + 1.5, w + 2 * width - 3, h + 2 * width - 3, r + width), light(metal, .5), 1.8, .6)


def lantern(x, y):
    hook = f'M{x} {y - 30}V{y - 16}'
    text = halo(x, y, 78, '#ffc46a', .75) + stroke(hook, INK, 5) + stroke(hook, GOLD, 2)
    body = f'M{x - 10} {y - 10}H{x + 10}L{x + 8} {y + 13}H{x - 8}z'
    colour = radial('#fffbe0', (.6, '#ffd66b'), (1, '#f09a3a'))
    return text + colour[0] + f'<path d="{body}" fill="{colour[1]}" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/>' + fill(body, colour[1]) + \
        solid(f'M{x - 13} {y - 9}Q{x} {y - 23} {x + 13} {y - 9}z', GOLD, line=2.6, shade=2, rim=1) + solid(box(x - 11, y + 12, 22, 6, 3), GOLD, line=2.6, shade=2, rim=1)


def water_pipe():
    """Beside the bin, with a tap over it that nobody can stop (objects/trashbin/water_drop)"""
    brass, d = '#e0a848', 'M107 212V128Q107 116 96 116Q84 116 84 126V130'
    clips = ''.join(solid(box(100, y, 14, 7, 3), '#6a5a80', line=2.4, shade=1, rim=1) for y in (142, 184))
    wheel = solid(ellipse(107, 124, 7.5), TOMATO, fill(ellipse(107, 124, 2.4), CREAM), line=2.6, shade=2, rim=1)
    return stroke(d, INK, 11) + stroke(d, brass, 5.6) + stroke('M105.5 210V130', '#fff0b0', 1.6, .7) + clips + wheel + solid(box(78.5, 127, 11, 6, 2), brass, line=2.6, shade=1, rim=1)


def wall(colour, metal, pattern):
    whole = f'M0 0H1024V{BASE}H0z' + ''.join(hole(*p) for p in PORTHOLES) + gap(*STERN, 26) + gap(*DRIVE, 10)
    dice, planks = random.Random(5), ''
    for i in range(8):
        y, h = i * 28, 28
        planks += fill(f'M0 {y}h1024v{h}H0z', mix(dark(colour, .28 - i * .035), light(colour, .1), dice.uniform(0, .22)))
        planks += stroke(f'M0 {y}H1024', dark(colour, .62), 2.2, .6) + stroke(f'M0 {y + 2.4}H1024', light(colour, .5), 1.2, .22)
    for x in (18, 188, 352, 592, 717, 832):
        planks += fill(box(x - 11, -10, 22, 250, 2), dark(colour, .42)) + fill(f'M{x - 11} 0h4v{BASE}h-4z', light(colour, .35), .3) + \
            ''.join(fill(ellipse(x, y, 2), dark(colour, .7)) for y in (24, 96, 168))
    glow = ''.join(halo(x, 66, 120, '#ffb866', .36) for x in LANTERNS)
    foot = fill(f'M0 {BASE - 16}h1024v16H0z', dark(colour, .58)) + stroke(f'M0 {BASE - 15}H1024', ROPE, 3.4, .55)
    top = gradient((0, '#2a1040', .55), (1, '#2a1040', 0), x1=0, y1=0, x2=0, y2=56, units='userSpaceOnUse')
    text = clipped(whole, planks, pattern(), glow, foot, top[0], fill('M0 0h1024v56H0z', top[1]))
    text += ''.join(frame_around(*p, metal) for p in PORTHOLES)
    x, y, w, h = STERN
    text += ''.join(stroke(f'M{a} {y}V{y + h}', INK, 9) + stroke(f'M{a} {y}V{y + h}', metal, 4.4) for a in (x + w / 3, x + w * 2 / 3)) + square_frame(*STERN, 26, metal)
    text += square_frame(*DRIVE, 10, '#c9824f', 8)
    # The sill for what is handed out, and an awning
    text += solid(box(838, 186, 184, 13, 5), '#e2a365', line=3, shade=3, rim=2)
    text += canopy(838, 22, 184, 30, 10)
    return text + water_pipe() + ''.join(lantern(x, 62) for x in LANTERNS) + festoon(-10, -6, 344, -6, 15, 30, 4, (GLOW, '#ff9d8a', GLOW, '#8fe0d0'), 4) + festoon(600, -6, 1034, -6, 15, 30, 4, (GLOW, '#ff9d8a', GLOW, '#8fe0d0'), 4)


def canopy(x, y, w, h, n, a=TOMATO, b=CREAM):
    step = w / n
    edge = f'M{x} {y}H{x + w}V{y + h - 8}' + ''.join(f'q{f(-step / 2)} {12} {f(-step)} 0' for _ in range(n)) + 'z'
    return fill(f'M{x} {y + h}h{w}v10h{-w}z', '#2a1040', .25) + solid(edge, b, stripes(x, y - 2, w, h + 10, n, a, b), line=3, shade=4, rim=2)


def stencilled():
    """Gilded anchors on the boards"""
    return ''.join(group(stroke('M0 -9V11M-10 3Q-9 11 0 11Q9 11 10 3M-6 -4H6', GOLD, 3.4), stroke(ellipse(0, -12, 3), GOLD, 2.8), x=x, y=150, opacity=.7) for x in (188, 352, 592, 717, 832))


def panelled():
    """Panels of blue silk with stars"""
    text = ''
    for a, b in ((30, 176), (200, 340), (364, 580), (604, 705), (729, 820)):
        text += fill(box(a, 112, b - a, 88, 8), '#3f4a8c', .75) + stroke(box(a, 112, b - a, 88, 8), GOLD, 3, .9)
        text += ''.join(fill(star(x, y, 5, 5, .45), GOLD, .8) for x in range(a + 18, b - 8, 30) for y in (132, 164))
    return text


for number, colour, metal, pattern in ((1, HULL, '#c8904c', plain), (2, '#5f5a94', '#e8b450', stencilled), (3, '#8a4458', '#f4c860', panelled)):
    picture(f'{ROOM}wall0{number}', 1024, BASE + 2, colour, metal, pattern)(wall)


# Furniture of the galley

def bar(width, panels):
    """A counter 104 high whose top the cook sees: things stand on it from y = 12 to 50"""
    x, w = 6, width - 12
    text = shadow(width / 2, 98, width * .54, 9, .45)
    front, inner = box(x + 4, 34, w - 8, 62, 6), ''
    step = (w - 8) / panels
    for i in range(panels):
        a = x + 4 + i * step
        inner += fill(box(a + 8, 58, step - 16, 28, 6), dark(BAR, .3)) + stroke(box(a + 8, 58, step - 16, 28, 6), light(BAR, .3), 1.8, .6)
        inner += stroke(f'M{f(a + step / 2)} 64V80M{f(a + step / 2 - 8)} 73Q{f(a + step / 2)} 86 {f(a + step / 2 + 8)} 73', '#c98a5a', 3, .75)
    text += solid(front, BAR, inner, line=3, shade=6, rim=0)
    top = box(x, 6, w, 44, 9)
    grain = ''.join(stroke(f'M{x} {y}H{x + w}', '#8f5a56', 1.8, .5) for y in (16, 27, 37))
    rope = ''.join(stroke(f'M{a} 52l5 -5', '#a8743f', 2) for a in range(int(x), int(x + w), 8))
    return text + solid(top, '#b98070', grain, line=3, shade=5, rim=2.4) + solid(box(x - 1, 45, w + 2, 9, 4.5), ROPE, rope, line=2.4, shade=2, rim=0)


picture(ROOM + 'left_table_raw', 224, 112, 224, 3)(bar)
picture(ROOM + 'right_table_raw', 492, 112, 492, 7)(bar)
picture(ROOM + 'counter1', 200, 112, 200, 3)(bar)


@picture(ROOM + 'center_table01', 200, 76)
def cook_table():
    """Before the cook; its top is another picture"""
    front = solid(box(12, 20, 176, 46, 7), '#94586a', ''.join(fill(box(a, 34, 46, 24, 5), '#6d3a54') + fill(ellipse(a + 23, 39, 4, 3), GOLD) for a in (21, 77, 133)), line=3, shade=6, rim=0)
    return shadow(100, 67, 100, 8, .45) + front


def table_top(places):
    cloth = ''.join(solid(ellipse(x, 22, 35, 12), '#fff6e6', stroke(ellipse(x, 22, 29, 9), TEAL, 2), line=2.4, shade=2, rim=0, depth=.15) for x in places)
    return solid(box(5, 5, 184, 34, 9), '#c48c78', stroke('M10 16H184M10 28H184', '#94605a', 1.8, .5), line=3.2, shade=4, rim=2.4) + cloth


picture(ROOM + 'center_table_w1', 194, 46, (57,))(table_top)
picture(ROOM + 'center_table_w2', 194, 46, (57, 142))(table_top)


# What the player may buy for it

def tiles(rich):
    """Over the galley's boards"""
    text, eye, top, rows = '', -900, 214, 8
    def x_at(i, y):
        return 512 + i * 40 * (y - eye) / (768 - eye)
    def y_at(row):
        return top + 172 * (row / rows) ** 1.12
    one, two, line = ('#46538f', '#6c7ab8', GOLD) if rich else ('#a8808f', '#c9a49c', '#7a5068')
    for row in range(rows):
        y1, y2 = y_at(row), y_at(row + 1)
        for i in range(-22, 22):
            d = polygon((x_at(i, y1), y1), (x_at(i + 1, y1), y1), (x_at(i + 1, y2), y2), (x_at(i, y2), y2))
            text += fill(d, (one, two)[(i + row) % 2]) + stroke(d, line, 1, .35)
            if rich and (i + row) % 2 == 0:
                x, y = (x_at(i + .5, y1) + x_at(i + .5, y2)) / 2, (y1 + y2) / 2
                text += group(fill(star(0, 0, 8, 4, .4), GOLD, .75), x=x, y=y, scale=(1, .6))
    shade = gradient((0, '#2a1040', .5), (.3, '#2a1040', .08), (1, '#2a1040', .08))
    return group(clipped('M0 214H1024V380H0z', text, shade[0], fill('M0 214H1024V380H0z', shade[1]), pool_of_light(465, 330, 150, 70, .35)), y=-214)


picture(ROOM + 'floor_kitchen01', 1024, 168, False)(tiles)
picture(ROOM + 'floor_kitchen02', 1024, 168, True)(tiles)


def rug(x, y, colour, rim, sign, n):
    fringe = ''.join(stroke(polygon((x + 141 * math.cos(a), y + 42 * math.sin(a)), (x + 147 * math.cos(a), y + 45 * math.sin(a)), closed=False), rim, 3) for a in (i * math.tau / 64 for i in range(64)))
    text = fringe + solid(ellipse(x, y, 138, 41), colour, stroke(ellipse(x, y, 126, 36), rim, 4), group(sign(), x=x, y=y, scale=(1, .3)), line=2.4, shade=0, rim=0)
    return text + ''.join(group(fill(star(0, 0, 9, n, .5), rim), x=x + 108 * math.cos(a), y=y + 30 * math.sin(a), scale=(1, .5)) for a in (i * math.tau / 12 for i in range(12)))


def rugs(*look):
    return ''.join(rug(x, 52, *look) for x in (150, 425, 700))


picture(ROOM + 'floor_decor01', 850, 104, '#5f7f9a', '#f0dcc0', lambda: stroke(ellipse(0, 0, 62), '#8fb0c4', 10), 4)(rugs)
picture(ROOM + 'floor_decor02', 850, 104, '#8f3f62', GOLD, lambda: fill(star(0, 0, 92, 8, .5), '#b85a78') + fill(star(0, 0, 60, 8, .5), GOLD, .8), 5)(rugs)


def flags(rich):
    """Signal flags under the ceiling, left and right of the large window"""
    text, colours = '', (TOMATO, CREAM, TEAL, GOLD, SKY)
    for x1, x2, sag in ((-6, 186, 16), (186, 384, 16), (560, 712, 14), (712, 842, 12)):
        line = sagging(x1, 8, x2, 8, sag)
        text += stroke(polygon(*line, closed=False), INK, 3.4)
        for i, (x, y, turn) in enumerate(along(line, 25)[1:]):
            c, other = colours[i % 5], colours[(i + 2) % 5]
            if rich:
                flag = solid('M-9 0H9V19L0 14L-9 19z', c, fill(ellipse(0, 8, 4), other), line=2.4, shade=2.5, rim=1.4)
            else:
                flag = solid('M-9 0H9L0 19z', c, line=2.4, shade=2.5, rim=1.4)
            text += group(flag, x=x, y=y, turn=turn)
        if rich:
            text += solid(ellipse(x2, 12, 9, 11), '#ffb45a', stroke(f'M{x2 - 9} 12H{x2 + 9}M{x2 - 8} 6H{x2 + 8}M{x2 - 8} 18H{x2 + 8}', '#e8843a', 1.4), line=2.4, shade=2, rim=2) + halo(x2, 12, 28, GLOW, .7) if x2 < 800 else ''
    return text


picture(ROOM + 'decor101', 842, 46, False)(flags)
picture(ROOM + 'decor102', 842, 46, True)(flags)


def parrot(colour, wing, tip):
    tail = solid('M-6 10Q-10 34 -4 46Q2 34 6 12z', wing, line=2.8, shade=3, rim=1)
    body = solid('M-13 -18Q-15 -36 0 -37Q14 -36 13 -18Q16 6 2 17Q-14 10 -13 -18z', colour, line=3, shade=6, rim=2.6)
    side = solid('M1 -14Q16 -14 14 4Q11 17 2 20Q-3 4 1 -14z', wing, stroke('M5 -4Q9 4 5 13', tip, 2.6), line=2.6, shade=3, rim=1.6)
    beak = solid('M-11 -29Q-24 -30 -21 -15Q-15 -19 -10 -20z', '#3f2c4c', line=2.4, shade=1, rim=1)
    return tail + body + side + solid(ellipse(-6, -26, 6.4), '#fffaf0', line=0, shade=0, rim=0) + fill(ellipse(-7.5, -26, 3), INK) + fill(ellipse(-8.4, -27.2, 1.1), '#fff') + beak


def perch(rich):
    metal = GOLD if rich else '#b57a4a'
    text = shadow(46, 146, 34, 8) + solid(box(43, 72, 7, 72, 3), metal, line=2.8, shade=2, rim=1.4) + solid(ellipse(46, 144, 17, 5), metal, line=2.8, shade=2, rim=1.4) + solid(box(18, 66, 57, 7, 3.5), metal, line=2.8, shade=2, rim=1.4)
    if rich:
        ring = ellipse(46, 44, 38)
        text += stroke(ring, INK, 9) + stroke(ring, GOLD, 4.4)
        chest = solid('M54 128Q54 114 72 114Q90 114 90 128z', '#a8654a', fill('M68 110h8v22h-8z', GOLD), line=2.8, shade=3, rim=2) + ''.join(solid(ellipse(x, 127, 4.4, 3.4), '#ffe07a', line=1.8, shade=1, rim=1) for x in (59, 66, 73, 80, 86)) + \
            solid(box(53, 129, 38, 18, 4), '#a8654a', fill(box(67, 127, 10, 22, 0), GOLD), line=2.8, shade=4, rim=2)
        return text + group(parrot('#3f8fe0', '#ffc93a', TOMATO), x=46, y=50) + chest
    return text + group(parrot('#4fb85a', TOMATO, GOLD), x=46, y=50)


picture(ROOM + 'decor201', 96, 156, False)(perch)
picture(ROOM + 'decor202', 96, 156, True)(perch)


def lifebuoy(x, y):
    ring = ellipse(x, y, 12)
    bands = ''.join(f'M{f(x + 12 * math.cos(a))} {f(y + 12 * math.sin(a))}A12 12 0 0 1 {f(x + 12 * math.cos(a + .7))} {f(y + 12 * math.sin(a + .7))}' for a in (i * math.tau / 4 + .4 for i in range(4)))
    return stroke(ring, INK, 13) + stroke(ring, CREAM, 7.5) + f'<path d="{bands}" fill="none" stroke="{TOMATO}" stroke-width="7.500"/>'


def on_the_bar(rich):
    """Hangs on the front of the right counter"""
    text = ''
    for i in range(6):
        line = polygon(*sagging(12 + i * 76, 4, 88 + i * 76, 4, 18), closed=False)
        text += stroke(line, INK, 8 if rich else 6.5) + stroke(line, GOLD if rich else ROPE, 4 if rich else 3)
        if rich:
            text += ''.join(lamp(x, y + 5, 3.4, GLOW, 4) for x, y, _ in along(sagging(12 + i * 76, 4, 88 + i * 76, 4, 18), 19)[1:4])
    for i in range(7):
        x = 12 + i * 76
        if rich:
            text += solid(f'M{x - 12} 0H{x + 12}V14Q{x + 11} 26 {x} 31Q{x - 11} 26 {x - 12} 14z', ('#3f6fb0', TOMATO)[i % 2], fill(star(x, 13, 8, 5, .5), GOLD), line=2.8, shade=4, rim=2)
        else:
            text += lifebuoy(x, 18) if i % 2 else solid(ellipse(x, 5, 5), GOLD, line=2.4, shade=2, rim=1)
    return text


picture(ROOM + 'decor301', 482, 40, False)(lambda rich: group(on_the_bar(rich), x=1))
picture(ROOM + 'decor302', 482, 40, True)(lambda rich: group(on_the_bar(rich), x=1))


@picture(ROOM + 'greenbin01', 52, 68)
def bottles():
    """Empty bottles in a box: no use to the finger, and not bright"""
    glass = ''.join(solid(f'M{x - 2.5} 8H{x + 2.5}V20Q{x + 6} 24 {x + 6} 30V46H{x - 6}V30Q{x - 6} 24 {x - 2.5} 20z', c, line=2.4, shade=3, rim=1) for x, c in ((15, '#6f8f6a'), (27, '#8a6f5a'), (38, '#6f8f6a')))
    return glass + solid(box(6, 36, 40, 26, 3), '#8a5a54', stroke('M6 49H46', '#5c3844', 2.4), line=2.6, shade=4, rim=1)


@picture(ROOM + 'trashbin_over', 44, 34)
def bin_plate():
    """On the bin: what belongs into it"""
    bones = 'M13 17H31M18 12V22M23 12V22M28 13V21M31 17L36 12M31 17L36 22'
    return solid(box(4, 4, 36, 26, 7), '#fff6e4', line=2.6, shade=3, rim=1) + stroke(bones, '#2f7a4a', 2.6) + fill('M16 17Q15 11 9 14Q7 17 9 20Q15 23 16 17z', '#2f7a4a')


def stand(on):
    """Where the dish of the day lies, with a star that shines as long as there is some"""
    colour = GOLD if on else '#a8789a'
    text = shadow(50, 118, 44, 8) + solid(box(14, 68, 72, 46, 7), '#3f7f8c' if on else '#7a5470', fill(box(14, 80, 72, 5, 0), colour), line=3.2, shade=6, rim=2.4)
    text += solid(star(50, 100, 12, 5, .52), colour, line=2.6, shade=2, rim=1.4)
    text += solid(box(10, 48, 80, 32, 9), '#fff0d8' if on else '#c69a88', line=3.2, shade=4, rim=2)
    posts = ''.join(solid(box(x, 16, 6, 36, 2), ROPE, line=2.4, shade=1.6, rim=1) for x in (13, 81))
    return posts + canopy(8, 6, 84, 20, 7, TEAL if on else '#6c6a9a', CREAM if on else '#c9aeb4') + text + (''.join(lamp(x, 29, 3, GLOW, 4.5) for x in (20, 35, 50, 65, 80)) if on else shutter(mix(TEAL, '#7a5470', .6)))


def shutter(colour):
    """Before the stand, as long as it is closed"""
    slats = ''.join(stroke(f'M10 {y}H90', dark(colour, .35), 2) + stroke(f'M10 {y + 2}H90', light(colour, .3), 1.2, .6) for y in (36, 44, 52, 60))
    return solid('M13 28H87V65Q87 68 84 68H16Q13 68 13 65z', colour, slats, line=3, shade=3, rim=1) + solid(box(42, 61, 16, 8, 3), '#c9a07a', line=2.6, shade=1, rim=1)


picture(ROOM + 'dish_of_the_day_on', 100, 128, True)(stand)
picture(ROOM + 'dish_of_the_day_off', 100, 128, False)(stand)


@picture(ROOM + 'closed_rest', 176, 84)
def closed():
    chains = 'M44 22L66 0M132 22L110 0'
    text = stroke(chains, INK, 6) + stroke(chains, GOLD, 2.6) + solid(box(8, 20, 160, 56, 14), TOMATO, line=4, shade=6, rim=3)
    return text + solid(box(17, 28, 142, 40, 9), '#fff3dc', line=0, shade=3, rim=0) + ''.join(lamp(x, 24, 2.8, GLOW, 3) for x in range(26, 160, 18))


# Who lives here without paying. They run along the counters, to the left; t: the angle of their step

def crab(t):
    legs = ''.join(f'M{x} 16q{s * 5} -2 {s * 7} {f(7 + 2 * math.sin(t + x))}' for x, s in ((12, -1), (16, -1), (26, 1), (30, 1)))
    claws = ''.join(solid(f'M{x} 10q{-4 * s} -7 {2 * s} -9q-1 4 {2 * s} 4q2 -2 {s} -4q{4 * s} 5 {-2 * s} 9z', '#d8705c', line=2, shade=1, rim=0) for x, s in ((8, -1), (34, 1)))
    eyes = ''.join(stroke(f'M{x} 11V6', INK, 2.2) + fill(ellipse(x, 5, 2.6), INK) + fill(ellipse(x, 5, 1.8), '#fff') + fill(ellipse(x - .6, 5, .9), INK) for x in (18, 25))
    return shadow(21, 25, 15, 3) + group(stroke(legs, INK, 4.6) + stroke(legs, '#d8705c', 2) + claws + solid(ellipse(21, 15, 10, 6.5), '#d8705c', line=2.2, shade=2, rim=1.4) + eyes, y=math.sin(2 * t))


def runs(world, draw):
    animation(f'restaurants/{world}/lodger', 72, 48, (36, 42), [lambda t=i * math.tau / 6: group(draw(t), x=12, y=15) for i in range(6)], {'main': (100, range(1, 7))})


runs('pirate_ship', crab)


# The window for cars

@picture(ROOM + 'shutters', 176, 162)
def shutters():
    text = fill('M4 4H172V158H4z', '#4a2444')
    for i, turn in enumerate((-2, 1.5, -1, 2.5, -1.5)):
        y = 6 + i * 30
        text += group(solid(box(2, y, 172, 27, 4), ('#a8704f', '#b87f5a')[i % 2], stroke(f'M16 {y + 9}h60M92 {y + 17}h66', '#7a4a3c', 2, .7), ''.join(fill(ellipse(x, y + 13, 3), '#5c3844') for x in (12, 164)), line=3, shade=5, rim=2), turn=turn, about=(88, y + 13))
    return text


def bell(turn):
    d = 'M10 40Q14 36 14 26Q14 12 28 12Q42 12 42 26Q42 36 46 40z'
    return stroke('M28 0V12', INK, 5) + stroke('M28 0V12', ROPE, 2.4) + group(solid(ellipse(28, 42, 5), '#c98f3a', line=2.6, shade=1, rim=0), solid(d, GOLD, line=3, shade=5, rim=2.6), turn=turn, about=(28, 4))


animation(ROOM + 'bell', 88, 60, (44, 28), [lambda a=a: group(bell(a), x=16) for a in (0, 14, 24, 14, 0, -14, -24, -14)], {'main': (45, [*range(1, 9)] * 4 + [1])})


# Chairs, trays and tables

SEATS = 'restaurants/pirate_ship/chairs/'
# Near the clothes of the guests who belong there, also for who cannot tell red from green
COLOURS = {'gray': '#b3a8b2', 'red': '#e0373f', 'green': '#62c94e', 'blue': '#3d55ea', 'yellow': '#ffdc3a', 'purple': '#cb5ce0', 'turquoise': '#35d6c4'}


def chair(colour):
    """From the side; (50, 60) is the middle of the seat's front edge"""
    legs = ''.join(solid(d, '#8a5148', line=2.8, shade=2, rim=1) for d in ('M16 64H22L18 94H12z', 'M44 64H50L54 94H48z'))
    back = 'M8 12Q14 4 20 10Q22 36 22 64H12Q12 36 8 12z'
    text = shadow(34, 93, 32, 6) + legs + solid(back, colour, stroke('M14 18Q17 38 17 58', light(colour, .55), 2.4, .8), line=3.2, shade=4, rim=2)
    return text + solid(box(10, 60, 43, 12, 6), colour, line=3.2, shade=4, rim=2.4) + solid(ellipse(13, 9, 5.5), GOLD, line=2.6, shade=2, rim=1)


def tray(colour):
    return solid(ellipse(32, 14, 27, 10), colour, stroke(ellipse(32, 14, 22, 7.2), light(colour, .6), 1.8, .9), line=2.8, shade=2.6, rim=1.6)


for name_, colour in COLOURS.items():
    picture(f'{SEATS}chair_{name_}01', 100, 120, colour)(chair)
    picture(f'{SEATS}tray_{name_.replace("gray", "grey")}01', 64, 28, colour)(tray)


@picture(SEATS + 'table01', 156, 92)
def table():
    """A round board on a keg"""
    keg = 'M60 36H96Q103 58 94 80H62Q53 58 60 36z'
    hoops = ''.join(fill(f'M50 {y}Q78 {y + 5} 106 {y}v5Q78 {y + 10} 50 {y + 5}z', '#5c4a66') for y in (46, 68))
    text = shadow(78, 80, 44, 8, .5) + solid(keg, '#a8654a', hoops, line=3, shade=6, rim=2)
    return text + solid(ellipse(78, 34, 71, 20), '#a86c48', line=3.2, shade=0, rim=0) + solid(ellipse(78, 30, 71, 19), '#f0c594', stroke(ellipse(78, 30, 62, 15.5), '#d39c68', 2.2, .8), line=0, shade=4, rim=2.6)


DIGITS = {2: 'M-4 -4Q-4 -9 1 -9Q6 -9 6 -4Q6 -1 -4 8H7', 3: 'M-4 -8H6L0 -2Q7 -2 7 3Q7 8 1 8Q-4 8 -5 5', 4: 'M4 8V-9L-6 3H8'}


def combo(n):
    """So many times the points for a guest of the chair's colour"""
    times = 'M-15 -1L-8 6M-8 -1L-15 6'
    return solid(star(32, 32, 23, 10, .8), GOLD, line=3.2, shade=4, rim=2.4) + group(*(stroke(d, c, w) for c, w in ((INK, 9), ('#ffffff', 4.4)) for d in (times, DIGITS[n])), x=34.5, y=32, scale=.85)


animation(SEATS + 'chair_nums', 64, 64, (32, 32), [lambda n=n: combo(n) for n in (2, 3, 4)], {'main': (1000, [1, 2, 3])})
