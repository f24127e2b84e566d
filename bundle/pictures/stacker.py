"""The stacker: what falls from above, and Quilla who catches it on her tray. Products lie flat, so that they pile up: each has
a shape and a colour of its own, good ones are round and bright, bad ones dark and angular."""
import quilla
from kit import *

GAME = 'minigame_stacker/'
W, H = 108, 80  # of a product's picture


def body(d, colour, *inside, line=3.2, shade=6, rim=3, **more):
    return solid(d, colour, *inside, line=line, shade=shade, rim=rim, **more)


# Good ones: each gives its outline and what is drawn; 76 to 84 wide, 30 to 42 high

def donut():
    d = ellipse(0, 0, 40, 17)
    icing = smooth((-37, -2), (-30, -12), (0, -17), (30, -12), (37, -2), (31, 5), (22, 2), (13, 8), (3, 4), (-8, 9), (-17, 3), (-28, 6))
    dots = ''.join(stroke(f'M{x} {y}l{a} {b}', c, 3.4) for x, y, a, b, c in ((-26, -5, 4, -2, '#fff'), (-12, -12, 5, 0, GOLD), (8, -13, 4, 2, '#8ff0e0'), (23, -7, 4, 1, '#fff'), (-16, 0, 4, 1, '#8ff0e0'), (15, 1, 4, -2, GOLD), (29, 0, 2, -2, '#8ff0e0')))
    return d, body(d, '#dd9a4c') + body(icing, '#ff7fae', dots, line=0, shade=4, rim=2) + body(ellipse(0, -5, 11, 4.4), '#a8602f', shade=0, rim=0, line=2.6)


def cheese():
    d = 'M-39 -11Q0 -17 39 -11V4L31 17L22 6H-6L-14 14L-22 6H-39z'
    return d, body(d, '#ffc93a', fill(ellipse(-22, -3, 6, 4) + ellipse(4, -6, 5, 3.4) + ellipse(24, -1, 6, 4), '#e09a2c'), fill('M-44 -20H44V-9Q0 -15 -44 -9z', '#ffec9a'))


def lettuce():
    d = smooth(*((x, (-13 if i % 2 else -8)) for i, x in enumerate(range(-34, 36, 11))), (41, -1), *((x, (13 if i % 2 else 7)) for i, x in enumerate(range(34, -36, -11))), (-41, 1), tension=.7)
    return d, body(d, '#7cc242', stroke('M-34 0Q0 -6 34 0M-20 -2L-26 -8M-6 -3L-10 -10M8 -3L13 -10M22 -2L28 -8M-14 -2L-18 6M2 -3L0 7M17 -2L20 6', '#d4f08a', 3.4))


def tomato():
    d = ellipse(0, 0, 37, 15)
    seeds = ''.join(fill(ellipse(x, y, 8, 3.6), '#ffc46a') for x, y in ((-17, -1), (0, -6), (17, -1), (0, 5)))
    return d, body(d, '#e8392f') + fill(ellipse(0, -2, 29, 10.5), '#ff7a5c') + seeds


def bread():
    d = 'M-40 8C-42 -14 -24 -22 0 -22C24 -22 42 -14 40 8Q38 15 30 15H-30Q-38 15 -40 8z'
    return d, body(d, '#e99a42', fill('M-50 6Q0 12 50 6V20H-50z', '#ffdf9a'), ''.join(group(fill(ellipse(0, 0, 4, 2.2), '#fff3d0'), x=x, y=y, turn=turn) for x, y, turn in ((-22, -8, -30), (-8, -14, 10), (8, -8, -15), (22, -9, 30), (-14, -1, 5), (15, -15, 14))), shade=7)


def waffle():
    d = 'M-37 -10Q-36 -14 -32 -14H32Q36 -14 37 -10L39 9Q39 14 34 14H-34Q-39 14 -39 9z'
    net = ''.join(stroke(f'M{x} -18V18', '#b5702c', 3) for x in (-22, -7, 8, 23)) + stroke('M-42 -3H42M-42 6H42', '#b5702c', 3)
    return d, body(d, '#efb04e', net) + body('M-10 -20L8 -22L14 -13L-5 -10z', '#fff0a0', shade=2, rim=1.5, line=2.6)


def fish():
    d = 'M-40 1C-32 -14 -12 -18 6 -14C16 -12 22 -6 26 -4L40 -16Q45 0 40 16L26 6C18 13 4 17 -10 15C-24 14 -34 9 -40 1z'
    scales = ''.join(stroke(f'M{x} {y}q6 4 0 9', '#3f86b4', 2.6) for x, y in ((-6, -9), (6, -9), (0, 0), (12, -1)))
    return d, body(d, '#6fbbe4', fill('M-44 4Q-8 12 34 7V24H-44z', '#dcf2fa'), scales, stroke('M-18 -11Q-12 0 -18 10', '#2f6f9f', 2.8)) + fill(ellipse(-26, -3, 5.6), '#fff') + fill(ellipse(-26.6, -2.6, 3), INK)


def pumpkin():
    d = smooth((0, -16), (16, -18), (33, -12), (39, 2), (32, 14), (14, 17), (0, 15), (-14, 17), (-32, 14), (-39, 2), (-33, -12), (-16, -18))
    face = fill('M-19 -6L-10 -8L-13 1zM19 -6L10 -8L13 1zM-20 4Q0 16 20 4Q12 6 8 5L4 9L0 6L-4 9L-8 5Q-12 6 -20 4z', '#5a2a3a')
    return d, stroke('M0 -14Q1 -22 9 -23', INK, 12) + stroke('M0 -14Q1 -22 9 -23', '#6aa83a', 5.6) + body(d, '#ff9a3c', stroke('M-22 -14Q-33 0 -22 15M22 -14Q33 0 22 15', '#c8642c', 2.8), face)


def jelly():
    d = 'M-38 15Q-32 -4 -28 -12Q-24 -20 0 -20Q24 -20 28 -12Q32 -4 38 15Q0 20 -38 15z'
    return d, body(d, '#a06ae0', ''.join(stroke(f'M{a} -16Q{b} 0 {c} 15', '#c9a0f4', 4) for a, b, c in ((-15, -17, -22), (0, 0, 0), (15, 17, 22))), fill(ellipse(-20, -9, 5, 3), '#fff', .8)) + body(ellipse(0, -21, 6), TOMATO, shade=2, rim=1, line=2.6)


def nut_cake():
    """A golden bar of nuts"""
    d = 'M-36 -13H36L40 13H-40z'
    return d, body(d, '#c8803c', ''.join(body(ellipse(x, y, 6, 4.4), '#ffd98c', line=2, shade=1.5, rim=1) for x, y in ((-25, -5), (-9, 3), (7, -6), (23, 3), (-24, 8), (25, -8), (9, 8))))


GOOD = dict(donut=donut, cheese=cheese, lettuce=lettuce, tomato=tomato, bread=bread, waffle=waffle, fish=fish, pumpkin=pumpkin, jelly=jelly, nut_cake=nut_cake)


# Bad ones

def boot():
    d = 'M-26 -27H2L4 -6Q28 -4 33 8Q35 16 32 20H-30Q-26 0 -26 -27z'
    return d, body(d, '#7a5540', fill('M-40 13H40V24H-40z', '#3f2a3a'), stroke('M-14 -14L0 -18M-13 -6L3 -9', '#e8d0a8', 3.2), stroke('M-22 2q6 4 12 1', '#4f3430', 3), shade=7) + body('M-30 -31H6V-21H-30z', '#a07a5a', shade=2, rim=1.5)


def weight():
    """Of iron; takes two things along"""
    d = 'M-20 -12H20L32 24H-32z'
    return d + 'M-12 -12A13 13 0 1 1 12 -12z', stroke('M-9 -12A11.500 11.500 0 1 1 9 -12', INK, 14) + stroke('M-9 -12A11.500 11.500 0 1 1 9 -12', '#7f7a9c', 7) + body(d, '#5f5a80', fill(star(0, 8, 10, 5, .5), '#a9a4c8'), shade=8)


def bomb():
    d = ellipse(0, 5, 25)
    fuse = 'M8 -19Q12 -30 22 -27'
    spark = halo(25, -25, 18, '#ffb04a', .9) + fill(star(25, -25, 9, 6, .45), '#ffe08a')
    return d + 'M4 -24L16 -22L14 -14L2 -16z', stroke(fuse, INK, 9) + stroke(fuse, '#e8c48a', 4) + body(d, '#3f3558', fill(ellipse(-10, -5, 5, 8), '#b9b0dc', .9), shade=8) + body('M2 -24L15 -21L13 -12L0 -15z', '#6a5f8c', shade=2, rim=1) + \
        stroke('M-8 4l6 6m0 -6l-6 6M6 4l6 6m0 -6l-6 6M-5 18q7 -5 14 0', '#fff0d8', 2.8) + spark


BAD = dict(boot=boot, weight=weight, bomb=bomb)


def warning(d):
    """Bad things glow red, so that they are seen in the dark too"""
    return blur(3.5, stroke(d, '#ff5a5a', 13, .9)) + stroke(d, '#ffb09a', 9.5)


for name_, draw in (GOOD | BAD).items():
    picture(f'{GAME}products/{name_}', W, H)(lambda draw=draw, bad=name_ in BAD: group(warning(draw()[0]) if bad else '', draw()[1], x=W / 2, y=H / 2))
    picture(f'{GAME}products/{name_}_outline', W + 24, H + 24)(lambda draw=draw, colour=GLOW if name_ in GOOD else '#ff6a5c': group(
        blur(3, stroke(draw()[0], colour, 20, .8)), stroke(draw()[0], '#fffbe0' if colour == GLOW else '#ffb0a0', 13), x=W / 2 + 12, y=H / 2 + 12))


# Quilla

TRAY = (122, -126)  # where her palm is
SIZE = .74


def balances(step=0, **face):
    """Her tray is a picture of its own. step: 0 to 1, how she shifts her weight"""
    s = math.sin(math.tau * step)
    reach = ((70, -112), (TRAY[0] - 6, TRAY[1] + 8))
    return quilla.front(breath=.5 + .5 * s, left=((-58, -112), (-37, -92 + 2 * s)), right=reach, trays=(False, True), look=4.5, down=-3, brows=3, tilt=2 + 1.5 * s, lift=(max(0, 7 * s), max(0, -7 * s)), **face)


POSES = [lambda i=i: balances(i / 8) for i in range(8)] + [lambda i=i: balances(i / 8, blink=True) for i in (0, 1)] + [lambda i=i: balances(i / 8, mouth='laugh') for i in range(8)]
STEPS = [*range(1, 9)]
animation(GAME + 'quilla', 280, 290, (110, 276), [lambda draw=draw: group(shadow(0, -2, 56, 9, .45), draw(), x=110, y=276, scale=SIZE) for draw in POSES],
          {'main': (85, STEPS + [9, 10] + STEPS[2:] + STEPS + [*range(11, 19)] * 2 + [dict(jumpto=0)])}, 6)


@picture(GAME + 'tray', 124, 34)
def tray():
    face = stroke('M20 12Q62 18 104 12', '#fff6d8', 3, .8)
    return solid('M6 8Q62 2 118 8Q116 24 92 27H32Q8 24 6 8z', GOLD, face, line=3.4, shade=6, rim=3)


@picture(GAME + 'thought_cloud', 96, 92)
def thought_cloud():
    """How many are still missing"""
    d = smooth((14, 38), (18, 20), (36, 13), (54, 12), (74, 18), (82, 36), (76, 54), (56, 60), (36, 60), (19, 54), tension=.62)
    return body(ellipse(72, 68, 7, 6), '#fffaf0', shade=2, rim=0, line=3) + body(ellipse(83, 80, 4.500, 4), '#fffaf0', shade=1, rim=0, line=2.600) + body(d, '#fffaf0', shade=6, rim=0, depth=.16)


@picture(GAME + 'product_highlight', 130, 90)
def highlight():
    return group(halo(0, 0, 64, GLOW, .9), x=65, y=45, scale=(1, .66))


# What shows how it stands; it hangs on the awning

@picture(GAME + 'panel', 236, 112)
def panel():
    text = stroke('M50 -10V30M186 -10V30', INK, 9) + stroke('M50 -10V30M186 -10V30', GOLD, 4)
    return text + blur(4, fill(box(8, 24, 220, 86, 26), '#1d0a30', .5)) + solid(box(8, 16, 220, 88, 26), TOMATO, line=4.4, shade=7, rim=4) + fill(box(18, 26, 200, 68, 18), INK) + solid(box(21, 29, 194, 62, 15), '#7b3b86', line=0, shade=5, rim=2)


@picture(GAME + 'holder', 118, 24)
def holder():
    """A little shelf"""
    return solid(box(5, 5, 108, 12, 6), WOOD, line=3.4, shade=3, rim=2)


@picture('studies/stacker', 1000, 560)
def study():
    text = fill('M0 0H1000V560H0z', '#6a4a7c')
    for i, draw in enumerate((GOOD | BAD).values()):
        text += group(draw()[1], x=70 + i % 7 * 104, y=60 + i // 7 * 90)
    y = 530
    text += group(balances(), x=820, y=y, scale=SIZE) + group(tray(), x=820 + TRAY[0] * SIZE - 62, y=y + TRAY[1] * SIZE - 28)
    pile = y + TRAY[1] * SIZE - 24
    for draw, h in ((bread, 37), (lettuce, 28), (cheese, 34), (donut, 34), (tomato, 30)):
        text += group(draw()[1], x=820 + TRAY[0] * SIZE, y=pile - h / 2)
        pile -= h
    return text + group(thought_cloud(), x=820 - 130, y=y - 270)
