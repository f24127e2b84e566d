"""The gold mine after work: every tool on its hook"""
from functools import partial

from beasts import *
from foods import *
from goods import *
from gold_mine import BEAM, CRYSTAL
from hidden_house import bat
from ride_room import scattered

ROCK, IRON = '#7a6a94', '#8f8ab0'


def timber(x):
    return body(box(x - 15, 40, 30, 550, 6), BEAM, stroke(f'M{x - 5} 60V560M{x + 6} 90V580', dark(BEAM, .3), 3, .7), line=4, shade=8) + ''.join(fill(ellipse(x, y, 4), dark(BEAM, .5)) for y in (84, 560))


def miner_lamp(x, y):
    """Hangs from (x, y)"""
    shine = radial('#fffdf0', (.6, '#ffe08a'), (1, '#ffb03a'))
    return group(halo(0, 42, 90, GLOW, .8), rod('M0 0V12M-16 28Q0 -2 16 28', IRON, 4, 2.4), shine[0], solid(box(-18, 28, 36, 36, 8), shine[1], stroke('M-6 26V66M6 26V66', '#b5702c', 3), line=LINE, shade=4, rim=2), body(box(-22, 20, 44, 11, 5), TEAL, shade=2, rim=2), body(box(-22, 60, 44, 11, 5), TEAL, shade=2, rim=2), x=x, y=y)


def helmet(x, y):
    """Lies on (x, y)"""
    return group(body('M-34 -8C-34 -46 34 -46 34 -8z', GOLD, stroke('M-8 -36V-10M8 -36V-10', '#d98a2c', 3), shade=6), body(box(-42, -11, 84, 12, 6), GOLD, shade=3, rim=2), body(ellipse(0, -27, 10.5), '#fffbe0', shade=2, rim=1), halo(0, -27, 32, GLOW, .6), x=x, y=y)


def pickaxe(x, y, turn=0):
    return group(rod('M0 -28V52', WOOD, 9), body('M-46 -12Q-30 -42 0 -42Q30 -42 46 -12Q26 -26 0 -26Q-26 -26 -46 -12z', IRON, shade=4), x=x, y=y, turn=turn)


def gold_bar(x, y):
    """Lies on (x, y)"""
    return group(body('M-36 0L-28 -26H28L36 0z', GOLD, fill('M-30 -30H30L28 -18H-28z', '#fff0a0'), fill(star(0, -9, 7, 5, .5), '#d98a2c'), shade=5), x=x, y=y)


def dynamite(x, y):
    """Stands on (x, y)"""
    return group(rod('M0 -58Q2 -70 14 -70', '#f0dcb0', 3.4, 2.4), fill(star(16, -70, 8, 6, .45), '#ffe08a'), body(box(-14, -58, 28, 58, 6), TOMATO, fill('M-20 -42H20V-34H-20zM-20 -16H20V-8H-20z', CREAM), shade=5), x=x, y=y)


def coil(x, y, r=30):
    text = ''
    for k in (r, r - 8, r - 16):
        text += stroke(ellipse(x, y, k, k * .94), INK, 11.4) + stroke(ellipse(x, y, k, k * .94), '#d9a868', 6.4) + f'<path d="{ellipse(x, y, k, k * .94)}" fill="none" stroke="#a8733c" stroke-width="5" stroke-dasharray="2.400 6"/>'
    return text


def shelf(x, y, w):
    return fill(f'M{x + 6} {y + 10}h{w - 12}v14h{12 - w}z', '#2a1040', .35) + body(box(x, y, w, 13, 5), BEAM, line=3.6, shade=3, rim=2)


def crystal(x, y, colour):
    """Grows on (x, y)"""
    text = halo(0, -36, 70, colour, .5)
    for a, h, w, turn in ((-15, 52, 10, -16), (15, 58, 10, 14), (0, 80, 14, 0)):
        text += group(body(f'M{-w} 0V{-h * .7}L0 {-h}L{w} {-h * .7}V0z', colour, fill(f'M0 4V{-h}L{w + 4} {-h * .7}V4z', dark(colour, .25), .6), fill(f'M{-w} 4V{-h * .7}L0 {-h}L{-w * .3} 4z', '#fff', .35), shade=0, rim=0), x=a, turn=turn)
    return group(text, x=x, y=y)


def barrel(x, y):
    """Stands on (x, y)"""
    return group(shadow(2, 0, 40, 7), body('M-28 0Q-40 -38 -28 -76H28Q40 -38 28 0Q0 6 -28 0z', '#b5693c', ''.join(stroke(f'M{a} -78Q{a * 1.3} -38 {a} 4', dark(WOOD, .35), 3) for a in (-14, 0, 14)), fill('M-50 -62H50V-52H-50zM-50 -24H50V-14H-50z', IRON), shade=8), body(ellipse(0, -76, 28, 7), '#d99a5c', shade=0, rim=1), x=x, y=y)


def wheel(x, y, r=34):
    spokes = ''.join(f'M0 0L{f(r * math.cos(a))} {f(r * math.sin(a))}' for a in (i * math.tau / 6 + .3 for i in range(6)))
    return group(stroke(ellipse(0, 0, r), INK, 18), stroke(spokes, INK, 12), stroke(ellipse(0, 0, r), IRON, 11), stroke(spokes, IRON, 6), stroke(ellipse(0, 0, r + 2), light(IRON, .5), 2.6), body(ellipse(0, 0, 10), '#6a5f8c', shade=2, rim=2), x=x, y=y)


def mole(x, y):
    """Looks out of its heap at (x, y)"""
    paws = ''.join(body(ellipse(a, 6, 11, 8), '#ffb0b8', stroke(f'M{a - 4} 8v5M{a + 2} 8v5', INK, 2), shade=1, rim=1) for a in (-27, 27))
    return group(body('M-26 10V-20C-26 -52 26 -52 26 -20V10z', '#6f5a84', shade=7), ''.join(stroke(ellipse(a, -22, 9), INK, 6) + fill(ellipse(a, -22, 9), '#e4f4fa') + stroke(ellipse(a, -22, 9), GOLD, 2.4) + fill(ellipse(a, -21, 3), INK) for a in (-11, 11)), body(ellipse(0, -9, 7.5, 6), '#ff8a9a', shade=1, rim=1), paws,
                 body(smooth((-50, 30), (-38, 14), (-20, 10), (0, 13), (20, 10), (38, 14), (50, 30), (0, 36)), '#8a5a54', dots('#b07a68', (-24, 20), (4, 24), (26, 19), r=3.6), shade=6), x=x, y=y)


def nugget(x, y):
    d = polygon((-34, 10), (-26, -16), (-4, -26), (22, -20), (34, 0), (28, 20), (0, 26), (-24, 22))
    return group(shadow(2, 22, 38, 7), body(d, GOLD, fill(polygon((-26, -16), (-4, -26), (6, -6), (-14, 2)), '#fff0a0') + fill(polygon((34, 0), (28, 20), (0, 26), (6, 6)), '#e08a2c', .6), shade=5), x=x, y=y)


def cart():
    """On its rails, full of gold"""
    heap = ''.join(group(nugget(0, 0), x=x, y=y, scale=.62) for x, y in ((586, 442), (626, 430), (672, 428), (714, 440), (606, 452), (650, 446), (694, 452)))
    return heap + wagon()


def wagon():
    text = body('M550 450H750L724 556H576z', IRON, stroke('M546 480H756M610 450L618 556M690 450L682 556', dark(IRON, .4), 4), fill(star(650, 516, 20, 5, .5), GOLD), line=4, shade=12) + body(box(540, 440, 220, 17, 7), '#b0a8cc', line=4, shade=4)
    return text + wheel(606, 574, 17) + wheel(694, 574, 17)


@picture('minigame_hog/gold_mine/background', 1024, 768)
def background():
    wall = gradient('#5c4a7c', ROCK, '#6a5488')
    text = wall[0] + fill('M0 0H1024V768H0z', wall[1])
    for x, y, w, h, k in scattered(3, 150, (190, 1040), (50, 590), (24, 46), (14, 28), (-.12, .12)):
        d = polygon((x - w, y + h * .3), (x - w * .6, y - h * .8), (x + w * .2, y - h), (x + w * .9, y - h * .4), (x + w, y + h * .5), (x + w * .1, y + h))
        text += fill(d, light(ROCK, k) if k > 0 else dark(ROCK, -k), .7) + fill(polygon((x - w * .6, y - h * .8), (x + w * .2, y - h), (x - w * .2, y - h * .4)), light(ROCK, .3), .3)
    tunnel = 'M536 590V300Q536 178 650 174Q764 178 764 300V590z'
    deep = radial('#8f5a7c', (1, '#2f2452'), cy=.7)
    text += deep[0] + fill(tunnel, deep[1]) + halo(650, 400, 130, '#ffb04a', .6) + stroke(tunnel, INK, 22) + stroke(tunnel, '#9a86b4', 14)
    text += timber(510) + timber(788) + body(box(190, 34, 850, 32, 7), BEAM, stroke('M200 50H1020', dark(BEAM, .3), 3, .7), line=4, shade=6)
    text += miner_lamp(276, 66) + miner_lamp(448, 66) + rod('M362 66V76', IRON, 4, 2.4) + bat(574, 112, -6) + bat(726, 110, 8)
    text += shelf(230, 232, 266) + helmet(276, 232) + helmet(448, 232) + pickaxe(278, 312, -10) + pickaxe(446, 312, 10) + rod('M362 262V272', GOLD, 6)
    text += shelf(806, 168, 214) + gold_bar(846, 168) + gold_bar(978, 168) + shelf(806, 274, 214) + dynamite(834, 274) + dynamite(872, 274) + dynamite(988, 274) + rod('M842 312V324M912 312V322M982 312V324', GOLD, 6) + coil(842, 356) + coil(982, 356)
    floor = gradient('#a07a8c', '#6a4f78')
    text += floor[0] + fill('M0 586H1024V768H0z', floor[1]) + stroke('M0 586H1024', INK, 4) + fill('M0 589H1024V596H0z', '#c09aa4', .7)
    text += ''.join(body(box(x, 592, 16, 20, 3), BEAM, shade=2, rim=1) for x in range(520, 790, 40)) + body(box(506, 594, 290, 7, 3), IRON, shade=1, rim=1)
    text += crystal(272, 492, CRYSTAL) + crystal(448, 492, '#ff9ad0') + shelf(230, 490, 266) + cart()
    text += barrel(836, 588) + barrel(988, 588)
    text += ''.join(row_shadow(*place) for place in ((361, 706, 290), (915, 732, 240)))
    return text + wheel(276, 666) + wheel(446, 670) + mole(566, 712) + mole(738, 712) + nugget(846, 706) + nugget(984, 710)


before('gold_mine', 'wagon', 536, 434, 228, 166, wagon)

for name_, draw, *look in (
        ('pear', pear, .84), ('moustache', moustache, .74), ('turtle', turtle, .88), ('anchor', anchor, .92), ('ice_lolly', ice_lolly, .8), ('cheese', cheese, .68), ('lipstick', lipstick, .66), ('pretzel', pretzel, .78), ('drum', drum, .9), ('donut', donut, 1.02),
        ('teddy', teddy, .9), ('potato', potato, .9), ('crown', crown, .94),
        ('light_bulb', light_bulb, .72), ('sunglasses', sunglasses, .74), ('mushroom', mushroom, .78), ('umbrella', partial(umbrella, '#8f8ab0', '#c4bfe0'), .86), ('pencil', pencil, .66), ('burger', burger, .78), ('carrot', carrot, .62, -90), ('snail', snail, .82),
        ('top_hat', top_hat, .92), ('pizza', pizza, 1), ('hedgehog', hedgehog, .94), ('croissant', croissant, .84), ('duck', duck, .92),
        ('strawberry', strawberry, .76), ('bow_tie', bow_tie, .72), ('melon', melon, .78, 180), ('trumpet', trumpet, .9), ('cactus', cactus, .84), ('lemon_slice', lemon_slice, .84), ('bicycle_wheel', bicycle_wheel, 1), ('rabbit', rabbit, .92), ('fried_egg', fried_egg, .92)):
    hidden('gold_mine', name_, draw, *look)
