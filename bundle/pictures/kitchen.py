"""The signs of every kitchen: what cooks, what is ready, what burns, what is asked for"""
from kit import *

DONE, BURNS = '#4fae5c', TOMATO


def wedge(x, y, r, share):
    """A piece of a clock's face, from twelve on"""
    if share >= .999:
        return ellipse(x, y, r)
    a = math.radians(360 * share - 90)
    return f'M{x} {y}V{f(y - r)}A{r} {r} 0 {int(share > .5)} 1 {f(x + r * math.cos(a))} {f(y + r * math.sin(a))}z'


def dial(x, y, r, share, colour, face='#fff6e0', line=3):
    return solid(ellipse(x, y, r), face, fill(wedge(x, y, r, share), colour) if share > 0 else '', line=line, shade=3, rim=1.5, depth=.2)


# Above the pan: how far it is. What burns has rays, and the last picture of each says it with a sign, for those who do not see
# the colours.

def cooking(i):
    return dial(20, 20, 13, i / 8, DONE) + (stroke('M13 20.500L18.500 26L27.500 15', '#ffffff', 4.4) if i == 8 else '')


def burning(i):
    rays = solid(star(20, 20, 18, 8, .72), '#ffb33a', line=1.9, shade=0, rim=0)
    return rays + dial(20, 20, 10, i / 8, BURNS, line=2) + (stroke('M20 12.500V21', '#ffffff', 4.6) + fill(ellipse(20, 27.5, 2.7), '#ffffff') if i == 8 else '')


for name_, draw in (('green', cooking), ('red', burning)):
    animation(f'progress/progress_{name_}', 40, 40, (20, 20), [lambda i=i, draw=draw: draw(i) for i in range(9)], {'main': (100, range(1, 10))})

picture('progress/progress_done', 40, 40)(lambda: cooking(8))

FLAME = 'M0 14C-13 14 -14 1 -7 -6C-6 -1 -3 -1 -3 -4C-4 -10 0 -15 5 -18C4 -11 12 -6 12 3C12 10 7 14 0 14z'
HEARTH = 'M1 13C-6 13 -7 6 -3 2C-2 5 0 4 1 0C4 3 7 5 7 8C7 11 5 13 1 13z'


def flame(colour, inner):
    return solid(FLAME, colour, line=3, shade=4, rim=1.5) + fill(HEARTH, inner)


def safe_flame(i):
    """A tame flame, in a ring that runs out"""
    ring = ellipse(20, 20, 15) if i == 12 else f'M20 5A15 15 0 {int(i > 6)} 1 {f(20 + 15 * math.sin(math.tau * i / 12))} {f(20 - 15 * math.cos(math.tau * i / 12))}'
    return stroke(ellipse(20, 20, 15), INK, 8.5) + stroke(ellipse(20, 20, 15), '#f4e4d0', 4) + (stroke(ring, TEAL, 4) if i else '') + \
        group(flame('#58c4d8', '#e8fbff'), x=19.5, y=21.5, scale=.56)


animation('restaurants/common/pre_burn_timer', 40, 40, (20, 20), [lambda i=i: safe_flame(i) for i in range(13)], {'main': (100, range(1, 14))})
picture('restaurants/common/burn_icon', 40, 44)(lambda: group(flame('#ff7a35', '#ffe27a'), x=19, y=24))


# The cloud of a wish. Its own picture beats in the middle; the cloud fills while the time runs out.

CLOUD = 'M22 64C8 64 3 52 10 44C2 34 10 22 21 23C24 10 40 5 50 13C62 6 78 13 78 26C90 27 93 42 84 48C88 58 78 66 68 62C62 70 50 70 45 65C38 70 28 70 22 64z'


def cloud(i):
    share = i / 12
    top = 68 - 62 * share
    hot = mix('#ffd27a', '#ff7a5c', share)
    level = f'M0 {f(top)}Q23 {f(top - 5)} 46 {f(top)}T92 {f(top)}V90H0z'
    tail = solid(ellipse(47, 77, 6.5, 5.5), '#fffaf0', line=3, shade=2, rim=0, depth=.15) + solid(ellipse(49, 88, 3.6, 3.2), '#fffaf0', line=2.6, shade=1, rim=0, depth=.15)
    return tail + solid(CLOUD, '#fffaf0', fill(level, hot) if i else '', line=3.5, shade=6, rim=2, depth=.15)


animation('progress/cloud_progress', 94, 96, (46, 39), [lambda i=i: cloud(i) for i in range(13)], {'main': (100, range(1, 14))}, columns=5)


# What rises from the fire

def black_smoke(t):
    """A plume: thin and dense over the pan, it billows, sways and thins out"""
    puffs = []
    for k in range(11):
        age = (t + k / 11) % 1
        sway = (11 - 4 * age) * math.sin(k * 2.4) + 9 * age * math.sin(5.5 * age + 1.2)
        puffs.append((40 + sway, 88 - 70 * age ** .85, 5 + 10 * math.sin(math.pi * min(1, age * .75 + .1)), min(1, (1 - age) * 2.4), k))
    text = ''.join(fill(ellipse(x, y, r + 2.2), '#2b1830', round(seen, 2)) for x, y, r, seen, _ in puffs)
    text += ''.join(fill(ellipse(x, y, r), '#5d4c60', round(seen, 2)) for x, y, r, seen, _ in puffs)
    curls = (f'M{f(x - r * .55)} {f(y + r * .2)}A{f(r * .6)} {f(r * .6)} 0 0 1 {f(x + r * .3)} {f(y - r * .5)}' for x, y, r, _, _ in puffs)
    return text + ''.join(stroke(d, '#97809a', 2.6, round(.8 * seen * min(1, r / 9), 2)) for d, (_, _, r, seen, k) in zip(curls, puffs) if k % 2)


def wisps(t):
    """Steam: curls that climb, thick in their middle, and thin out"""
    text = ['', '']
    for k, x in enumerate((21, 40, 59)):
        for age in ((t + k * .37) % 1, (t + k * .37 + .5) % 1):
            top, thick = 70 - 66 * age, 4 * min(1, age * 5, (1 - age) * 2.6)
            length = min(92 - top, 48 * (1 - .45 * age))
            if thick < .8:
                continue
            way = [(x + 5 * math.sin((top + length * i / 10) / 7.5), top + length * i / 10, thick * math.sin(math.pi * i / 10)) for i in range(11)]
            for layer, more, colour in ((0, 1.8, '#a583aa'), (1, 0, '#fffaf2')):
                edge = [(px - w - more, y) for px, y, w in way] + [(px + w + more, y) for px, y, w in reversed(way)]
                text[layer] += fill(smooth(*edge), colour)
    return ''.join(text)


def smoke(path, draw):
    animation(path, 80, 104, (40, 92), [lambda i=i: group(draw(i / 16), opacity=.85) for i in range(16)], {'main': (70, [*range(1, 17), dict(jumpto=0)])})


smoke('restaurants/steam', wisps)
smoke('restaurants/steam_bad', black_smoke)


def sizzle(t):
    text = ''
    for k, (x, phase) in enumerate(((-22, 0), (-13, .45), (-3, .2), (7, .7), (16, .1), (24, .55))):
        age = (t + phase) % 1
        place = (36 + x + 4 * (k % 2 * 2 - 1) * age, 34 - 26 * age + 18 * age * age)
        text += fill(ellipse(*place, 3.6 * (1 - age * .5) + 1.3), INK, round(1 - age, 2)) + fill(ellipse(*place, 3.6 * (1 - age * .5)), ('#ffe9a8', '#ffffff')[k % 2], round(1 - age * .8, 2))
    return text


animation('restaurants/cook_effect', 72, 48, (36, 34), [lambda i=i: sizzle(i / 10) for i in range(10)], {'main': (55, [*range(1, 11), dict(jumpto=0)])})


# What the food wants

def wanted(*tool, turn):
    """Drawn upright in 48 x 50, it fits there when it leans, too"""
    return group(group(*tool, turn=turn, about=(24, 25)), x=2.9, y=3, scale=.88)


def shaker(glass, grains, cap='#dfe6ee'):
    holes = ''.join(fill(ellipse(x, 10, 1.4), INK) for x in (19, 24, 29))
    body = solid('M14 17H34L37 42Q37 45 34 45H14Q11 45 11 42z', glass, fill('M10 29Q24 25 38 29V46H10z', grains), line=3, shade=5, rim=2)
    return wanted(body, solid('M15 17Q15 5 24 5Q33 5 33 17z', cap, holes, line=3, shade=3, rim=1.5), turn=24)


picture('restaurants/common/salt', 48, 50)(lambda: shaker('#d8f0f4', '#ffffff'))
picture('restaurants/common/pepper', 48, 50)(lambda: shaker('#f0dcc0', '#6a4038', GOLD))


@picture('restaurants/common/paddle', 48, 50)
def paddle():
    slots = ''.join(stroke(f'M{x} 8V18', INK, 2.6) for x in (19, 24, 29))
    return wanted(solid(box(21.5, 24, 5, 22, 2.5), WOOD, line=3, shade=2, rim=1), solid(box(13, 3, 22, 22, 5), '#cfd8e2', slots, line=3, shade=4, rim=2), turn=32)


@picture('restaurants/common/strainer', 48, 50)
def strainer():
    net = ''.join(stroke(f'M{x} 0V30M4 {x - 8}H36', '#7d8ea0', 1.6) for x in range(9, 34, 5))
    return wanted(solid(box(35, 16, 14, 5, 2.5), WOOD, line=3, shade=2, rim=1) + solid('M5 15H35Q35 34 20 34Q5 34 5 15z', '#e3eaf1', net, line=3, shade=4, rim=1.5) +
                 solid(box(3, 12.5, 34, 5, 2.5), '#cfd8e2', line=2.6, shade=1, rim=1), turn=-18)


# Quilla's list of visits

@picture('restaurants/pointer', 36, 34)
def check():
    d = 'M8 17L15 25L28 8'
    return stroke(d, INK, 12) + stroke(d, '#ffffff', 7) + stroke(d, GOLD, 5)


# Machines

def drop(colour):
    """Fills from below behind a machine"""
    return solid('M17 3C17 3 6 15 6 23A11 11 0 0 0 28 23C28 15 17 3 17 3z', colour, fill(ellipse(13, 22, 2.4, 4), '#ffffff', .7), line=3, shade=4, rim=1.5)


picture('progress/progress_drink', 34, 38)(lambda: drop(SKY))


@picture('progress/progress_chili', 34, 38)
def chili_progress():
    return solid(ellipse(17, 19, 14), TOMATO, line=3, shade=4, rim=2)


@picture('progress/progress_jukebox', 72, 96)
def jukebox_progress():
    return solid('M6 92V36Q6 6 36 6Q66 6 66 36V92z', GOLD, line=3, shade=5, rim=3)


@picture('restaurants/common/items/chili', 26, 26)
def chili():
    return solid('M8 7Q17 5 19 13Q20 21 6 23Q12 19 10 14Q6 11 8 7z', TOMATO, line=2.6, shade=3, rim=1.5) + stroke('M9 7Q9 3 13 2.500', INK, 6) + stroke('M9 7Q9 3 13 2.500', LEAF, 3)


@picture('restaurants/common/speed_icon', 30, 32)
def speed():
    return solid(polygon((17, 3), (6, 18), (13, 18), (10, 29), (24, 12), (16, 12), (20, 3)), GOLD, line=2.6, shade=3, rim=1.5)


# The bell that calls the apprentice

def bell(turn=0, colour=GOLD, glow=0, press=0):
    base = solid(box(9, 50, 50, 9, 4.5), WOOD, line=3, shade=3, rim=1.5)
    dome = solid('M13 49Q13 25 34 25Q55 25 55 49z', colour, fill('M20 44Q20 32 29 30', '#ffffff', .35), line=3, shade=6, rim=3)
    return halo(34, 38, 34, GLOW, glow) * bool(glow) + group(solid(box(30, 18 + press, 8, 8, 3), '#e8d8c0', line=3, shade=2, rim=1) + dome, turn=turn, about=(34, 50)) + base


animation('restaurants/common/help_caller', 68, 68, (34, 40),
          [lambda: bell(colour='#c7b6a4')] + [lambda a=a: bell(6 * math.sin(a * math.tau / 8), glow=.5 + .3 * math.sin(a * math.tau / 8)) for a in range(8)] + [lambda: bell(press=4)],
          {'fill': (1000, [1]), 'ready': (60, [*range(2, 10), *range(2, 10), dict(frame=2, time=900), dict(jumpto=0)]), 'work': (1000, [10])})


@picture('restaurants/common/help_caller_back', 20, 52)
def bar_back():
    return solid(box(4, 4, 12, 44, 6), '#6a4a72', line=3, shade=3, rim=0)


@picture('restaurants/common/help_caller_progress', 20, 52)
def bar():
    return fill(box(4, 4, 12, 44, 6), GOLD) + fill(box(6, 7, 3, 38, 1.5), '#ffffff', .45)


def help_left(share):
    """His hat, so that one knows whose time it is"""
    hat = 'M14.500 26.500V21.500C9.500 20.500 10.500 13 16 14.200C17.500 10.300 22.500 10.300 24 14.200C29.500 13 30.500 20.500 25.500 21.500V26.500z'
    return dial(20, 20, 16, share, TEAL) + solid(hat, '#ffffff', fill('M13 22.600H27V27H13z', TEAL), line=2.2, shade=0, rim=0)


animation('restaurants/common/help_caller_timer', 40, 40, (-4, 60), [lambda i=i: help_left(1 - i / 12) for i in range(13)], {'main': (100, range(1, 14))})
