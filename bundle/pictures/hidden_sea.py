"""What has sunk beside the submarine, and who has moved in"""
from functools import partial

from beasts import *
from foods import *
from goods import *
from submarine import BRASS, CORAL

SAND = '#e6c894'


def swimmer(x, y, colour, stripe, looks=1, size=1):
    """Looks to the left"""
    d = 'M-42 0Q-22 -27 12 -20L20 -9L44 -26Q38 0 44 26L20 9L12 20Q-22 27 -42 0z'
    return group(body(d, colour, fill('M-10 -34H4V34H-10z', stripe), stroke('M26 -8L38 -14M28 0H38M26 8L38 14', dark(colour, .3), 3), shade=6), eyes(-24, -4, 0, 4.4), stroke('M-36 6q5 3 8 0', INK, 2.6), x=x, y=y, scale=(looks * size, size))


def jellyfish(x, y, colour):
    arms = ''.join(rod(f'M{a} 2Q{a + 9} 14 {a} 26T{a} {50 - abs(a) * .4}', light(colour, .25), 5, 2.4) for a in (-22, -8, 8, 22))
    return group(arms, body('M-38 4C-38 -30 -20 -42 0 -42C20 -42 38 -30 38 4Q28 12 19 4Q9 12 0 4Q-9 12 -19 4Q-28 12 -38 4z', colour, fill(ellipse(-14, -24, 6, 8), '#fff', .6), shade=7), eyes(0, -12, 10, 3.4), stroke('M-5 -5Q0 -1 5 -5', INK, 2.6), x=x, y=y)


def weed(x, ground, tall, colour='#3fae7a'):
    d = f'M{x - 9} {ground}C{x - 32} {ground - tall * .3} {x + 10} {ground - tall * .5} {x - 8} {ground - tall}C{x + 26} {ground - tall * .7} {x - 4} {ground - tall * .4} {x + 12} {ground}z'
    return body(d, colour, stroke(f'M{x} {ground}C{x - 16} {ground - tall * .3} {x + 16} {ground - tall * .5} {x} {ground - tall * .86}', light(colour, .35), 3), shade=4)


def coral(x, ground, colour=CORAL):
    d = 'M0 0V-40M0 -20Q-28 -22 -28 -58M0 -28Q24 -32 26 -66M-28 -42L-42 -60M26 -48L40 -62M0 -40V-74'
    return group(stroke(d, INK, 20), stroke(d, dark(colour, .12), 13.4), group(stroke(d, light(colour, .3), 4), x=-2, y=-2), x=x, y=ground)


def shell(x, y, colour='#ffc4b0'):
    """Open like a fan"""
    ribs = ''.join(stroke(f'M0 24L{a} {-20 + abs(a) * .4}', dark(colour, .3), 3) for a in (-30, -16, 0, 16, 30))
    return group(body('M-9 30L-12 20Q-44 6 -40 -12Q-30 -22 -24 -18Q-14 -32 0 -27Q14 -32 24 -18Q30 -22 40 -12Q44 6 12 20L9 30z', colour, ribs, shade=6), x=x, y=y)


def urchin(x, y):
    return group(f'<path d="{star(0, 0, 42, 18, .66)}" fill="{INK}" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/>', body(star(0, 0, 39, 18, .66), '#7a4f9c', dots('#b48ad0', (-9, -10), (8, -12), (12, 6), (-12, 8), (0, 0), r=3), line=0, shade=8), eyes(0, -2, 8, 4), x=x, y=y)


def tortoise(x, y, looks=1):
    return group(turtle(), x=x, y=y, scale=(looks, 1))


def octopus(x, y, colour):
    """Hangs about"""
    arms = ''.join(rod(f'M{a * .6} 4Q{a * 1.2} 26 {a} 44q{-6 if a < 0 else 6} 8 {-12 if a < 0 else 12} 0', colour, 9, 2.8) for a in (-26, 26, -9, 9))
    return group(arms, body('M-28 8C-40 -30 -28 -56 0 -56C28 -56 40 -30 28 8Q0 18 -28 8z', colour, shade=7), eyes(0, -16, 10, 4.4), stroke('M-6 -3Q0 3 6 -3', INK, 2.8), x=x, y=y)


def seahorse(x, y, colour, looks=1):
    curl = 'M4 -20Q20 4 4 24Q-6 40 4 46Q14 48 14 40'
    return group(stroke(curl, INK, 21), body('M18 -14L30 -6L20 2L30 10L17 14z', GOLD, shade=1, rim=1), stroke(curl, dark(colour, .1), 14.4), stroke(curl, light(colour, .2), 7), body('M-8 -38L0 -50L6 -42L14 -50L16 -38z', GOLD, shade=1, rim=1), body('M-34 -26L-14 -32Q-8 -44 8 -42Q20 -38 16 -24Q8 -10 -6 -16L-32 -17Q-38 -20 -34 -26z', colour, shade=4),
                 eyes(0, -30, 0, 4), x=x, y=y, scale=(looks, 1))


def bubble(x, y, r):
    glass = radial((0, '#e8ffff', .1), (.7, '#c8f4fa', .35), (1, '#ffffff', .9))
    return glass[0] + fill(ellipse(x, y, r), glass[1]) + stroke(ellipse(x, y, r), '#eafdff', 3.4) + stroke(f'M{x - r * .56} {y - r * .2}Q{x - r * .5} {y - r * .6} {x - r * .1} {y - r * .64}', '#fff', 5)


def sea_star(x, y, colour):
    arms = star(0, 2, 33, 5, .5)
    return group(f'<path d="{arms}" fill="{INK}" stroke="{INK}" stroke-width="17" stroke-linejoin="round"/>', f'<path d="{arms}" fill="{colour}" stroke="{colour}" stroke-width="10.500" stroke-linejoin="round"/>',
                 dots('#fff6e8', *((r * math.cos(a), 2 + r * math.sin(a)) for r in (12, 22) for a in (math.radians(i * 72 - 90) for i in range(5))), r=2.4), x=x, y=y)


def lit_porthole(x, y, r=28):
    """Somebody is at home"""
    glass = radial('#fffbe0', (.6, '#ffd66b'), (1, '#f09a3a'))
    return halo(x, y, r * 2.4, GLOW, .6) + body(ellipse(x, y, r + 8), BRASS, shade=4, rim=3) + glass[0] + fill(ellipse(x, y, r - 2), glass[1]) + stroke(ellipse(x, y, r - 2), INK, 3) + eyes(x, y + 2, 9, 4)


def wreck():
    """A ship that has lain here for long"""
    hull = 'M694 398Q724 470 760 560H1040V372Q930 420 800 404Q744 400 694 398z'
    planks = ''.join(stroke(f'M690 {y}Q860 {y + 36} 1040 {y - 16}', dark('#9c6a58', .45), 3.4, .7) for y in (436, 474, 512, 548))
    rim = body('M680 388Q740 396 800 394Q930 408 1040 360V384Q930 430 800 414Q740 412 686 408z', BRASS, line=4, shade=4)
    return body(hull, '#9c6a58', planks, line=4, shade=12) + rim + lit_porthole(806, 478) + lit_porthole(974, 470)


@picture('minigame_hog/submarine/background', 1024, 768)
def background():
    water = gradient((0, '#74dce0'), (.35, '#3fa4c0'), (1, '#34689c'))
    text = water[0] + fill('M0 0H1024V768H0z', water[1]) + ''.join(fill(polygon((x, 0), (x + 50, 0), (x - 110, 700), (x - 230, 700)), '#e0fff4', .15) for x in range(240, 1300, 170))
    text += fill(smooth((180, 560), (330, 470), (520, 540), (700, 470), (900, 520), (1060, 450), (1060, 800), (180, 800)), '#2f7a9c', .8) + wreck()
    ground = gradient('#f2dca8', SAND, '#b8946c')
    text += ground[0] + fill('M0 566Q300 536 620 566T1024 552V768H0z', ground[1]) + ''.join(stroke(f'M{x} {y}q16 -7 34 0', '#c8a474', 3.4, .8) for x, y in ((250, 620), (480, 640), (680, 616), (880, 632), (320, 748), (560, 744), (800, 744), (960, 700)))
    text += swimmer(284, 106, '#ffb93b', CREAM) + swimmer(494, 104, '#ff8a6c', CREAM)
    text += jellyfish(274, 224, '#f49ad0') + jellyfish(446, 216, '#b49af0')
    text += octopus(536, 322, '#ff8a7a') + octopus(692, 314, '#b678d8')
    text += seahorse(798, 312, '#ff9a6c') + seahorse(968, 312, '#ff9a6c', -1)
    text += bubble(800, 128, 36) + bubble(960, 148, 32)
    text += weed(250, 590, 210) + weed(300, 592, 190, '#5fc88a') + weed(424, 592, 200) + weed(470, 592, 178, '#5fc88a')
    text += coral(548, 606) + coral(716, 606, '#c88aff')
    text += ''.join(row_shadow(*place) for place in ((360, 700, 290), (654, 732, 310), (908, 738, 270), (886, 646, 270), (634, 606, 280)))
    text += shell(274, 670) + shell(446, 672, '#f4b8e0')
    text += tortoise(560, 704) + tortoise(748, 704)
    return text + urchin(838, 706) + urchin(978, 706) + sea_star(806, 614, '#ffb0c0') + sea_star(966, 614, '#ffcf7a')


before('submarine', 'weed', 380, 380, 130, 220, lambda: weed(424, 592, 200) + weed(470, 592, 178, '#5fc88a'))

for name_, draw, *look in (
        ('airplane', airplane, .86), ('umbrella', partial(umbrella, '#ff8ab0', '#fff0f4'), .96), ('mop', mop, .94), ('saxophone', saxophone), ('disco_ball', disco_ball, .92), ('tie', tie, 1.5), ('cactus', cactus, .92), ('croissant', croissant, .88), ('burger', burger, 1),
        ('hedgehog', hedgehog, .86), ('daisy', daisy, .94), ('alarm_clock', partial(alarm_clock, BRASS), .86),
        ('banana', banana, .9, 50), ('mushroom', mushroom, 1.02), ('tooth', tooth, 1.02), ('duck', duck, .9), ('light_bulb', light_bulb, .82), ('pencil', pencil, 1.4), ('broccoli', broccoli, .94), ('cupcake', cupcake, .9), ('potato', potato, .98),
        ('pineapple', pineapple, .86), ('lemon_slice', lemon_slice, .88), ('crown', crown, .84),
        ('carrot', carrot, .9), ('mitten', mitten, 1), ('strawberry', strawberry), ('dartboard', dartboard, .86), ('ladybug', ladybug, .88), ('top_hat', top_hat, .9), ('guitar', guitar, 1), ('basketball', basketball, .9)):
    hidden('submarine', name_, draw, *look)
