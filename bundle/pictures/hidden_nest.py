"""Among the branches of the tree top, where everybody has a place to sit"""
from functools import partial

import fair
from beasts import *
from foods import *
from goods import *
from hidden_camp import butterfly, toadstool
from tree_top import BRIGHT, DEEP, crown, tree_house

BARK = '#9a6448'


def branch(x1, y1, x2, y2, thick):
    """Grows thinner to its end at (x1, y1)"""
    m = (x1 + x2) / 2
    d = f'M{x1} {y1}Q{m} {y1 + 12} {x2} {y2}V{y2 + thick}Q{m} {y1 + thick * .8 + 8} {x1} {y1 + 10}Q{x1 - 8} {y1 + 5} {x1} {y1}z'
    grain = stroke(f'M{x1 + 40} {y1 + 11}Q{m} {y1 + 20} {x2} {y2 + thick * .4}M{m} {y1 + 26}Q{m + 90} {y1 + 30} {x2} {y2 + thick * .72}', dark(BARK, .3), 3, .8)
    return body(d, BARK, grain, line=4, shade=6)


def leaves(x, y, size=1, turn=0):
    text = ''.join(group(body('M0 0Q-15 -14 0 -40Q15 -14 0 0z', c, stroke('M0 -2V-28', dark(c, .25), 2.4), line=2.8, shade=3, rim=2), turn=a) for a, c in ((-70, LEAF), (-24, BRIGHT), (22, LEAF), (68, BRIGHT)))
    return group(text, x=x, y=y, scale=size, turn=turn)


def sparrow(x, y, colour, looks=1):
    """Sits on (x, y), looks to the left"""
    legs = rod('M-4 -6V0M8 -6V0', '#ff9a3c', 3, 2)
    return group(legs, body('M20 -24L48 -34L44 -18L24 -10z', dark(colour, .15), shade=2, rim=1), body('M-28 -34C-28 -60 8 -62 14 -42C28 -36 30 -18 20 -8Q0 0 -16 -8Q-28 -18 -28 -34z', colour, fill(ellipse(-12, -14, 16, 12), '#fff0d0'), shade=6), body('M-27 -38L-42 -32L-27 -28z', GOLD, shade=1, rim=1, line=2.6),
                 body('M2 -30Q20 -32 26 -18Q12 -10 2 -16z', dark(colour, .2), shade=2, rim=1, line=2.6), eyes(-14, -40, 0, 3.8), x=x, y=y, scale=(looks, 1))


def owl(x, y, colour):
    """Sits on (x, y)"""
    feet = ''.join(rod(f'M{a} -3V2', '#ff9a3c', 5, 2.2) for a in (-14, -7, 7, 14))
    breast = ''.join(stroke(f'M{a} {b}q5 6 10 0', dark(colour, .3), 2.6) for a, b in ((-15, -24), (-5, -24), (5, -24), (-10, -14), (0, -14)))
    return group(body('M-34 -78L-22 -92L0 -82L22 -92L34 -78Q40 -40 28 -10Q0 4 -28 -10Q-40 -40 -34 -78z', colour, fill(ellipse(0, -20, 20, 20), light(colour, .5)), breast, shade=8), feet, ''.join(body(ellipse(a, -60, 15), '#fffaf0', fill(ellipse(a, -60, 8), GOLD) + fill(ellipse(a, -60, 4.6), INK), shade=0, rim=0, line=2.8) for a in (-15, 15)),
                 body('M-5 -54H5L0 -44z', '#ff9a3c', shade=1, rim=1, line=2.4), x=x, y=y)


def acorn(x, y):
    """Hangs from (x, y)"""
    return group(rod('M0 0V22', '#7a5038', 4, 2.4), body('M-20 40Q-20 62 0 76Q20 62 20 40z', '#d9964a', shade=5), body('M-26 42Q-24 18 0 18Q24 18 26 42Q0 50 -26 42z', '#8a5a3c', stroke('M-20 30L12 44M-8 22L22 36M20 30L-12 44M8 22L-22 36', '#6a4030', 2.4), shade=4), x=x, y=y)


def apple(x, y):
    """Hangs from (x, y)"""
    return group(rod('M0 0V26', '#7a5038', 4, 2.4), body('M2 20Q10 4 26 8Q20 22 4 22z', LEAF, shade=2, rim=1), body('M0 30C10 22 34 22 34 46C34 70 16 82 6 80Q0 78 -6 80C-16 82 -34 70 -34 46C-34 22 -10 22 0 30z', '#ee4a3f', fill(ellipse(-18, 42, 5, 9), '#fff', .75), shade=8), x=x, y=y)


def caterpillar(x, y):
    """Crawls to the left along (x, y)"""
    balls = ''.join(body(ellipse(a, -18 - (5 if i % 2 else 0), 15), c, shade=4) + rod(f'M{a} -4V2', '#ff8a3c', 4, 2) for i, (a, c) in enumerate(((44, LEAF), (24, BRIGHT), (4, LEAF), (-16, BRIGHT))))
    return group(balls, rod('M-42 -40L-48 -52M-32 -42L-30 -54', '#ff8a3c', 3, 2), body(ellipse(-38, -26, 18), BRIGHT, shade=5), eyes(-40, -29, 7, 3.6), stroke('M-46 -18Q-40 -13 -34 -18', INK, 2.6), x=x, y=y)


def nest():
    egg = lambda x, c: body(smooth((x, 300), (x + 19, 322), (x + 15, 346), (x - 15, 346), (x - 19, 322)), c, dots(dark(c, .25), (x - 6, 316), (x + 7, 324), (x - 2, 334), r=2.6), shade=6)
    return egg(318, '#bfe6ee') + egg(436, '#bfe6ee')


def twigs():
    """The nest's edge, before the eggs"""
    straws = ''.join(stroke(f'M{x} {338 + i % 3 * 9}q22 {(-8, 7)[i % 2]} 44 0', ('#f0cf8a', '#a8743c')[i % 2], 4) for i, x in enumerate(range(280, 440, 13)))
    return body('M268 334Q377 352 486 334Q478 388 377 388Q276 388 268 334z', '#d0a05a', straws, shade=8)


def flag(x, y, colour):
    return body(f'M{x - 27} {y}H{x + 27}L{x} {y + 62}z', colour, fill(star(x, y + 19, 10, 5, .5), CREAM), shade=5)


def husk(x, y):
    """Of a chestnut, which looks out"""
    return group(shadow(2, 34, 40, 7), body(star(0, 0, 40, 18, .76), '#9cc44a', shade=8), body(ellipse(0, 0, 17, 15), '#8f4f34', fill(ellipse(-5, -5, 5, 4), '#d99a7a'), shade=3, rim=1), x=x, y=y)


def window(x, y, r=32):
    glass = radial('#fffbe0', (.6, '#ffd66b'), (1, '#f09a3a'))
    return halo(x, y, r * 2, GLOW, .5) + body(ellipse(x, y, r + 7), '#d99a5c', shade=4, rim=3) + glass[0] + fill(ellipse(x, y, r - 1), glass[1]) + stroke(ellipse(x, y, r - 1), INK, 3) + stroke(f'M{x - r} {y}H{x + r}M{x} {y - r}V{y + r}', '#a8603c', 5)


@picture('minigame_hog/tree_top/background', 1024, 768)
def background():
    sky = gradient((0, '#5a6ab0'), (.35, '#c08ab4'), (.65, '#ffb894'), (1, '#ffe8b4'), x1=0, y1=0, x2=0, y2=560, units='userSpaceOnUse')
    text = sky[0] + fill('M0 0H1024V768H0z', sky[1]) + fair.cloud(240, 190, 300, '#c08ab8', '#ffd8a8', .7) + fair.cloud(560, 280, 300, '#d89ab0', '#ffe0b0', .7)
    text += ''.join(crown(x, 500 + x % 40, 74, '#a6ae8c') for x in range(220, 900, 90)) + group(tree_house(0, 0, 1.7, '#c88a8a'), x=700, y=476, opacity=.7) + ''.join(crown(x, 560 + x % 30, 60, '#86a07c') for x in range(230, 900, 76))
    trunk = 'M886 -20Q900 300 868 600H1050V-20z'
    text += branch(210, 166, 910, 150, 42) + branch(210, 384, 910, 380, 46)
    text += body(trunk, BARK, stroke('M906 0Q918 300 890 600M1004 0Q996 200 1010 600M930 500Q950 540 936 600', dark(BARK, .3), 4, .8), line=4, shade=14)
    text += ''.join(leaves(x, y, s, t) for x, y, s, t in ((234, 172, .9, -60), (500, 172, .9, 8), (826, 150, 1, 0), (236, 392, .9, -70), (520, 388, .8, 0), (866, 378, 1, 20), (1000, 120, 1.1, 40), (880, 150, 1, -40)))
    text += sparrow(280, 168, '#5fb4e0') + sparrow(462, 172, '#ff9a6c') + owl(590, 172, '#b07a54') + owl(766, 168, '#a88ab8')
    text += acorn(282, 186) + acorn(448, 190) + apple(588, 192) + apple(768, 192) + nest() + twigs() + caterpillar(612, 386) + caterpillar(816, 384)
    text += butterfly(276, 466, '#ffb93b', -14) + butterfly(450, 466, '#8a7ae0', 12)
    line = sagging(520, 426, 862, 424, 16)
    text += stroke(polygon(*line, closed=False), INK, 4) + flag(570, 434, TOMATO) + flag(640, 440, TEAL) + flag(784, 436, TOMATO)
    text += window(952, 210) + window(952, 400)
    floor = gradient('#d8a06a', '#9a6450')
    text += body('M180 562H1050V780H180z', '#b87f54', floor[0] + fill('M180 562H1050V780H180z', floor[1]), ''.join(stroke(f'M{620 + i * 66} 562L{620 + i * 106} 768', '#7a4a3c', 3.4, .5) for i in range(-9, 9)), group(halo(0, 0, 330, '#ffe08a', .5), x=620, y=680, scale=(1, .24)), line=4, shade=0, rim=4)
    text += ''.join(row_shadow(*place) for place in ((360, 656, 290), (664, 654, 310), (924, 660, 230), (362, 750, 290), (670, 754, 290)))
    return text + toadstool(274, 614, .95) + toadstool(446, 614, .95) + group(snail(), x=570, y=622) + group(snail('#d98ab8'), x=756, y=622) + husk(274, 714) + husk(450, 714) + group(flower_pot(), x=858, y=616) + group(flower_pot(), x=990, y=616) + \
        group(drum(), x=580, y=720, scale=.9) + group(drum(), x=760, y=720, scale=.9)


before('tree_top', 'twigs', 260, 326, 234, 70, twigs)

for name_, draw, *look in (
        ('duck', duck, .84), ('teddy', teddy, .92), ('spinning_top', spinning_top, .8), ('ladybug', ladybug, .88), ('potato', potato, .72, 80), ('accordion', accordion, .92), ('bow_tie', bow_tie, .88), ('ice_cream', ice_cream, .74),
        ('cookie', cookie, 1.1), ('umbrella', partial(umbrella, TOMATO, '#fff3df'), .86), ('cinnamon_roll', cinnamon_roll, .92), ('hedgehog', hedgehog, .9), ('cactus', cactus, .9), ('cupcake', cupcake, .94),
        ('pear', pear, .86), ('alarm_clock', alarm_clock, .88), ('strawberry', strawberry, .92), ('basketball', basketball, .84), ('light_bulb', light_bulb, .72, 180), ('hot_dog', hot_dog, .8), ('candy', candy, .84), ('carrot', carrot, .72, 90),
        ('dartboard', dartboard, 1.06), ('mushroom', mushroom, .9), ('lollipop', lollipop, .84), ('broccoli', broccoli, .86), ('ice_lolly', ice_lolly, .9), ('teacup', teacup, .92), ('rabbit', rabbit, .86)):
    hidden('tree_top', name_, draw, *look)
