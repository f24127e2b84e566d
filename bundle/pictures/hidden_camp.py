"""The lumber camp at the log ride, where all lies in good order. Nearly."""
from functools import partial

import fair
from beasts import *
from foods import *
from goods import *
from log_ride import BARK, PALE, PINE

GRASS = '#7f9f5c'
WET = '#7fd0e4'


def cloud(x, y, size=1):
    d = smooth((-40, 14), (-44, 0), (-28, -10), (-16, -25), (6, -27), (20, -14), (38, -10), (44, 6), (34, 17), (0, 20), tension=.8)
    return group(body(d, '#fff3ea', stroke('M-20 -4Q-10 -14 0 -4M8 -8Q18 -12 24 0', '#f0cfc8', 4), line=3, shade=9), x=x, y=y, scale=size)


def fir(x, ground, h=118):
    """h: how high"""
    s = h / 118
    text = body('M-7 -18H7V2H-7z', BARK, shade=2, rim=1)
    for low, top, w in ((-12, -60, 38), (-40, -88, 31), (-68, -118, 23)):
        text += body(f'M0 {top}L{w} {low}Q{w * .5} {low + 7} 0 {low + 2}Q{-w * .5} {low + 7} {-w} {low}z', PINE, shade=5, rim=3)
    return group(text, x=x, y=ground, scale=s)


def saw(x, y):
    teeth = ''.join(f'L{a + 5.5} 21L{a + 11} 13' for a in range(-52, 36, 11))
    return group(body(f'M-52 13{teeth}V-10L-52 -4z', '#c4ccdc', stroke('M-44 2L40 -2', '#fff', 3, .8), shade=3), body('M34 -20H58Q66 -20 66 -10V10Q66 20 56 20H38Q30 10 36 0Q40 -10 34 -20z', TOMATO, fill(box(44, -8, 12, 16, 6), '#7a3c3c'), shade=4), x=x, y=y)


def tool_board():
    text = ''.join(body(box(x, 150, 14, 300, 5), BARK, shade=4, rim=2) for x in (486, 650))
    return text + body(box(478, 168, 194, 176, 10), '#b5784c', ''.join(stroke(f'M470 {y}H680', dark('#b5784c', .35), 3, .7) for y in (212, 256, 300)), line=4, shade=8) + saw(572, 208) + saw(572, 306) + ''.join(rod(f'M{x} {y}v5', GOLD, 6) for x, y in ((540, 236), (606, 236)))


def log_end(x, y, r=37):
    rings = ''.join(stroke(ellipse(1, 0, r * k, r * k * .96), '#c08a5a', 2.8) for k in (.2, .42, .64))
    return group(body(ellipse(0, 0, r), BARK, shade=5), body(ellipse(0, 0, r * .82), PALE, rings, stroke(f'M{-r * .1} {-r * .1}L{-r * .6} {-r * .5}', '#c08a5a', 2.4), line=0, shade=4, rim=1), x=x, y=y)


LOGS = [(x, y) for y in (242, 318, 394) for x in (748, 824, 900, 976)]


def log_store():
    text = fill('M706 196H1030V440H706z', '#4f3040')
    text += ''.join(log_end(x, y) for x, y in LOGS)
    text += ''.join(body(box(x, 180, 18, 262, 5), '#b5784c', shade=4, rim=2, line=4) for x in (694, 1012))
    roof = 'M676 200L712 142H1040V200z'
    return text + body(roof, TEAL, ''.join(stroke(f'M{x} 204L{x + 12} 138', dark(TEAL, .4), 3, .6) for x in range(700, 1040, 30)), line=4) + body(box(668, 194, 370, 14, 7), GOLD, line=4, shade=3) + body(box(684, 434, 350, 16, 6), '#b5784c', line=4, shade=3)


def lantern(x, y, colour=GOLD):
    shine = radial('#fffdf0', (.6, light(colour, .4)), (1, colour))
    return halo(x, y, 60, GLOW, .6) + rod(f'M{x} {y - 34}V{y - 24}', '#5c3a50', 4, 2.4) + shine[0] + solid(smooth((x - 14, y - 22), (x + 14, y - 22), (x + 24, y), (x + 14, y + 23), (x - 14, y + 23), (x - 24, y)), shine[1], stroke(f'M{x - 8} {y - 24}Q{x - 15} {y} {x - 8} {y + 25}M{x + 8} {y - 24}Q{x + 15} {y} {x + 8} {y + 25}', dark(colour, .25), 2.6), line=LINE, shade=4, rim=2) + \
        body(box(x - 12, y - 28, 24, 8, 3), TOMATO, shade=1, rim=1) + body(box(x - 10, y + 20, 20, 7, 3), TOMATO, shade=1, rim=1)


def log_boat(x, y):
    """Somebody may ride on it"""
    return group(body('M-58 -14H48Q60 -14 60 0Q60 16 48 16H-58Q-46 0 -58 -14z', BARK, stroke('M-34 -6H20M-20 5H38', dark(BARK, .4), 3.4), shade=5), body(ellipse(50, 1, 11, 15), PALE, stroke(ellipse(50, 1, 5, 7.5), '#c08a5a', 2.4), shade=2, rim=1), x=x, y=y)


def flume():
    text = ''.join(body(box(x, 410, 14, 70, 3), BARK, shade=3, rim=2) for x in range(250, 700, 96))
    text += body(box(180, 362, 530, 74, 6), '#a56a4a', fill('M170 370H720V418H170z', WET), ''.join(stroke(f'M{x} {y}q9 -5 18 0t18 0', '#eafcff', 3.4, .8) for x, y in ((236, 382), (350, 410), (470, 380), (620, 408), (650, 382), (500, 412))), line=4, shade=0)
    text += log_boat(298, 394) + log_boat(572, 394)
    return text + body(box(180, 414, 530, 22, 5), '#b5784c', ''.join(fill(ellipse(x, 425, 3.4), dark('#b5784c', .45)) for x in range(210, 700, 48)), line=4, shade=3)


def picket(x, y=462):
    return body(f'M{x - 15} {y + 88}V{y + 15}L{x} {y}L{x + 15} {y + 15}V{y + 88}z', '#fff0dc', shade=5)


def fence():
    rails = ''.join(body(box(190, y, 466, 13, 4), '#e8c8a8', shade=2, rim=1) for y in (486, 524))
    return rails + ''.join(picket(x) for x in (246, 292, 338, 430, 476, 522, 568, 614))


def toadstool(x, y, size=1):
    return group(shadow(0, 38, 36, 8), mushroom(), x=x, y=y, scale=size)


def boot(colour):
    return body('M-24 -38H6L8 -10Q32 -6 38 10V26H-28Q-20 -4 -24 -38z', colour, fill('M-40 18H50V30H-40z', '#4f3040'), stroke('M-10 -18L6 -22M-8 -8L8 -12', '#ffe9b0', 4), shade=6) + body(box(-29, -45, 40, 13, 6), '#fff3df', shade=2, rim=2)


def bench():
    text = shadow(840, 588, 180, 12) + ''.join(body(box(x, 540, 16, 46, 4), BARK, shade=3, rim=2) for x in (706, 964))
    return text + body(box(680, 528, 336, 18, 7), '#b5784c', line=4, shade=4) + ''.join(group(boot(c), x=x, y=502, scale=.92) for x, c in ((730, '#a8563c'), (900, '#a8563c'), (972, '#a8563c')))


def stick(x, turn, colour='#fffaf0'):
    """With a marshmallow"""
    return group(rod('M0 70V-34', '#a8703c', 6), body(box(-14, -66, 28, 34, 9), colour, shade=5), x=x, y=650, turn=turn, about=(0, 70))


def fire():
    logs = rod('M520 716L600 690M600 716L520 690', BARK, 15)
    flames = solid('M524 702C510 670 536 660 538 628C556 642 562 622 560 606C588 630 604 668 596 702z', '#ff8a3c', fill('M540 704C532 680 550 674 556 650C572 666 584 684 578 704z', '#ffe08a'), line=LINE, shade=0, rim=0)
    return shadow(560, 718, 76, 14) + halo(560, 670, 190, '#ff9a4a', .6) + stick(484, -9) + stick(638, 9) + flames + logs


def lily_pad(x, y, size=1, flower=False):
    d = 'M6 -4L40 -14A42 20 0 1 1 22 -19z'
    bloom = ''.join(body(f'M0 0Q{a - 8} -12 {a} -24Q{a + 8} -12 0 0z', '#ffb0c8', line=2.4, shade=1, rim=1) for a in (-17, 17, 0)) if flower else ''
    return group(body(d, '#5fae5a', stroke('M2 0L-34 -6M2 2L-20 14M4 2L26 12', '#8fd07a', 2.6), shade=4), group(bloom, x=-8, y=0), x=x, y=y, scale=size)


def frog(x, y):
    return group(body(ellipse(0, 0, 24, 16), '#8fcf4a', fill(ellipse(0, 6, 15, 8), '#dff0a0'), shade=4), ''.join(body(ellipse(a, -14, 8), '#8fcf4a', fill(ellipse(a, -14, 5), '#fff') + fill(ellipse(a + 1, -13, 3), INK), shade=0, rim=1) for a in (-11, 11)), stroke('M-9 0Q0 6 9 0', INK, 2.6), body(ellipse(-20, 13, 9, 5), '#8fcf4a', shade=1, rim=1), body(ellipse(20, 13, 9, 5), '#8fcf4a', shade=1, rim=1), x=x, y=y)


def stone(x, y, size=1):
    return group(body(smooth((-40, 16), (-36, -6), (-16, -20), (12, -21), (34, -8), (41, 14), (20, 21), (-20, 21)), '#a89cb4', stroke('M-18 -6Q-8 -12 2 -10M8 6h12', '#cfc4da', 4), shade=7), x=x, y=y, scale=size)


def pond():
    shore = smooth((690, 700), (760, 640), (880, 626), (1060, 640), (1060, 800), (720, 800))
    water = gradient('#8fd4dc', '#4f98b8')
    text = fill(smooth((676, 704), (752, 630), (880, 614), (1070, 628), (1070, 810), (700, 810)), '#c8a878') + water[0] + fill(shore, water[1]) + ''.join(stroke(f'M{x} {y}q9 -5 18 0t18 0', '#eafcff', 3, .7) for x, y in ((770, 668), (900, 650), (860, 742), (960, 742), (740, 752)))
    return text + lily_pad(780, 712, 1, True) + lily_pad(968, 704, 1) + frog(970, 690) + stone(716, 634) + stone(902, 622, .92) + stone(988, 626, .86)


def butterfly(x, y, colour, turn=0):
    wings = ''.join(group(body('M2 -2C8 -24 36 -28 38 -12C39 0 22 4 8 3C24 6 28 18 18 21C8 22 4 10 2 4z', colour, dots('#fff3df', (27, -13), (17, 12), r=4), shade=3, rim=2), scale=(side, 1)) for side in (1, -1))
    return group(wings, rod('M0 -10V14', '#5c3a50', 5, 2), stroke('M0 -12L-7 -22M0 -12L7 -22', INK, 2.6), x=x, y=y, turn=turn)


@picture('minigame_hog/log_ride/background', 1024, 768)
def background():
    sky = gradient((0, '#3a4a86'), (.25, '#7a6aa8'), (.45, '#e88f8a'), (.7, '#ffc58c'), x1=0, y1=0, x2=0, y2=500, units='userSpaceOnUse')
    text = sky[0] + fill('M0 0H1024V768H0z', sky[1]) + fair.stars(1024, 170, 60, 9)
    text += fair.hill([(180, 330), (300, 250), (440, 300), (600, 210), (760, 290), (1040, 240)], '#b5789a', '#9a6a96', 500)
    text += fair.hill([(180, 320), (330, 300), (520, 330), (800, 310), (1040, 330)], '#8f8a7c', '#7f9468', 768)
    text += cloud(274, 116) + cloud(452, 108, .94) + fir(266, 352) + fir(432, 352, 126)
    ground = gradient('#93b066', GRASS, '#5f7f58')
    text += ground[0] + fill('M0 446H1024V768H0z', ground[1]) + ''.join(stroke(f'M{x} {y}l-4 -11M{x + 5} {y}v-13M{x + 10} {y}l4 -10', '#b4cc7a', 3, .8) for x, y in ((250, 590), (460, 610), (640, 580), (250, 736), (330, 748), (450, 748), (660, 740), (400, 600), (690, 600)))
    text += tool_board() + log_store() + flume() + fence()
    line = sagging(492, 62, 724, 134, 6)
    text += stroke(polygon(*line, closed=False), '#2c1238', 3) + lantern(532, 114) + lantern(654, 134, '#ff8a6c') + rod('M592 94V100', '#5c3a50', 4, 2.4)
    text += bench() + pond() + toadstool(262, 664, .96) + toadstool(428, 672, .9) + fire()
    return text + butterfly(270, 588, '#ffb93b', -14) + butterfly(440, 590, '#5fb4e0', 12) + group(halo(0, 0, 330, '#ffe08a', .28), x=560, y=700, scale=(1, .3))


before('log_ride', 'fence', 182, 454, 480, 104, fence)

for name_, draw, *look in (
        ('sheep', sheep, .92), ('broccoli', broccoli, 1.12), ('comb', comb, .98), ('cinnamon_roll', cinnamon_roll, 1.04), ('dartboard', dartboard, 1.02), ('pineapple', pineapple, .72), ('baguette', baguette, .88), ('pencil', pencil, .82),
        ('roller_skate', roller_skate, .9), ('umbrella', partial(umbrella, TOMATO, '#fff3df')), ('paintbrush', paintbrush, .9), ('pizza', pizza, .9), ('turtle', turtle, .9), ('bow_tie', bow_tie, .86),
        ('fried_egg', fried_egg, .94), ('cactus', cactus, 1.1), ('toothbrush', toothbrush, .84, 90), ('cookie', cookie, 1.04), ('bicycle_wheel', bicycle_wheel, 1.02), ('strawberry', strawberry, .8), ('hot_dog', hot_dog, .88), ('lipstick', lipstick, .92),
        ('sock', sock, 1), ('ladybug', ladybug, .9), ('lollipop', lollipop, .9), ('daisy', daisy, .9), ('potato', potato, .92), ('candy', candy, .82),
        ('hedgehog', hedgehog, .92), ('snail', snail, .92), ('chef_hat', chef_hat, .85), ('ice_cream', ice_cream, 1.05), ('lemon_slice', lemon_slice, 1.04), ('pear', pear, .84), ('banana', banana, .95, 62), ('carrot', carrot, 1), ('teapot', teapot, .85),
        ('burger', burger, .92), ('saxophone', saxophone, .95)):
    hidden('log_ride', name_, draw, *look)
