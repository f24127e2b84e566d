"""The hall of the haunted house. Its owners have collected for six hundred years."""
from functools import partial

import fair
from beasts import *
from foods import *
from goods import *
from haunted_house import BONE, SLIME, VELVET, aunt, castle, count, portrait

WALL, FLOOR = '#6f55a0', '#5a4a7c'


def bat(x, y, turn=0):
    d = 'M0 8Q-10 0 -18 10Q-28 -4 -46 8Q-44 -20 -20 -22Q-12 -20 -10 -12L-7 -24L0 -16L7 -24L10 -12Q12 -20 20 -22Q44 -20 46 8Q28 -4 18 10Q10 0 0 8z'
    return group(body(d, '#4a3a7c', shade=4), eyes(0, -8, 5, 2.6), x=x, y=y, turn=turn)


def web(x, y, r=36):
    spokes = [(math.cos(i * math.tau / 8 + .2), math.sin(i * math.tau / 8 + .2)) for i in range(8)]
    lines = ''.join(f'M0 0L{f(r * a)} {f(r * b)}' for a, b in spokes)
    for k in (.35, .65):
        lines += polygon(*((r * k * a, r * k * b) for a, b in spokes))
    rim = polygon(*((r * a, r * b) for a, b in spokes))
    return group(rod(f'M0 {-r - 12}V{-r + 2}', '#e8dcf4', 3, 2), stroke(rim, INK, 9), stroke(lines, INK, 6), stroke(rim + lines, '#e8dcf4', 3), x=x, y=y)


def bottle(x, y, colour, wide=17):
    """Stands on (x, y)"""
    d = f'M-7 -62H7V-44Q{wide + 2} -38 {wide} -20V-6Q{wide} 0 {wide - 6} 0H{6 - wide}Q{-wide} 0 {-wide} -6V-20Q{-wide - 2} -38 -7 -44z'
    return group(body(d, '#d8ecf0', fill(f'M-30 -28Q0 -34 30 -28V10H-30z', colour), dots('#ffffff', (-5, -16), (5, -22), (3, -10), r=2.6), stroke(f'M{-wide + 6} -30V-10', '#fff', 4, .7), shade=4), body(box(-9, -69, 18, 11, 4), WOOD, shade=2, rim=1), x=x, y=y)


def skull(x, y):
    """Stands on (x, y)"""
    return group(body('M-29 -34C-29 -62 29 -62 29 -34C29 -22 22 -18 16 -14V0H-16V-14C-22 -18 -29 -22 -29 -34z', BONE, fill(ellipse(-11, -31, 7.5, 9) + ellipse(11, -31, 7.5, 9) + 'M0 -22L-4 -14H4z', '#4a3060'), stroke('M-6 -8V0M0 -8V0M6 -8V0', '#4a3060', 2.6), shade=6), x=x, y=y)


def candle(x, y, tall=52):
    """Stands on (x, y)"""
    flame = solid(f'M0 {-tall - 32}C12 {-tall - 14} 9 {-tall - 2} 0 {-tall - 2}C-9 {-tall - 2} -12 {-tall - 14} 0 {-tall - 32}z', '#ffb03a', fill(ellipse(0, -tall - 9, 4, 6), '#fff6c0'), line=2.8, shade=0, rim=0)
    return group(halo(0, -tall - 12, 70, '#ffc46a', .7), flame, body(f'M-11 {-tall}Q-4 {-tall + 4} 0 {-tall}T11 {-tall}V0H-11z', BONE, fill(f'M-14 {-tall - 4}H3V{-tall + 14}Q-1 {-tall + 24} -5 {-tall + 14}Q-9 {-tall + 18} -14 {-tall + 10}z', '#fff'), shade=4), x=x, y=y)


def hat(x, y):
    """A witch's, on its peg"""
    return group(body(ellipse(0, 30, 40, 10), '#5a3f94', shade=2, rim=2), body('M-24 28Q-12 -6 4 -42Q10 -44 14 -34Q12 -6 24 28Q0 38 -24 28z', '#5a3f94', fill('M-40 10Q0 22 40 10V22Q0 36 -40 24z', SLIME), shade=6), x=x, y=y)


def bone(x, y, turn=0):
    ends = ''.join(ellipse(a, b, 9) for a in (-28, 28) for b in (-7, 7))
    d = 'M-28 -6H28V6H-28z' + ends
    return group(f'<path d="{d}" fill="{INK}" stroke="{INK}" stroke-width="{2 * LINE}"/>', fill(d, BONE), fill('M-28 1H28V6H-28z', '#d8c4b8'), x=x, y=y, turn=turn)


def broom(x, turn=0):
    twigs = ''.join(stroke(f'M{a * .5} 34L{a} 84', '#a8702c', 3) for a in (-14, -5, 5, 14))
    return group(rod('M0 -86V30', WOOD, 8), body('M-10 26H10L24 86Q0 92 -24 86z', '#e0a84a', twigs, shade=5), body(box(-13, 24, 26, 11, 4), VELVET, shade=2, rim=1), x=x, y=410, turn=turn)


def ghost(x, y, looks=1):
    d = 'M-32 36V-8C-32 -34 -18 -46 0 -46C18 -46 32 -34 32 -8V36L20 26L10 38L0 27L-10 38L-20 26z'
    return group(halo(0, 0, 70, '#d8ffe0', .5), body(d, '#f4fff6', shade=8), eyes(2, -14, 9, 4), fill(ellipse(2, 2, 5, 6), '#7a3a5c'), halo(-16, -4, 9, '#ff9ab0', .7), halo(20, -4, 9, '#ff9ab0', .7), x=x, y=y, scale=(looks, 1))


def pumpkin(x, y, size=1, face=True):
    ribs = stroke('M-16 -26Q-28 0 -16 28M16 -26Q28 0 16 28', '#c8642c', 3)
    grin = fill('M-20 -10L-9 -14L-11 -2zM20 -10L9 -14L11 -2zM-22 6Q0 26 22 6Q12 9 8 8L4 13L0 9L-4 13L-8 8Q-12 9 -22 6z', '#ffe98a')
    return group(shadow(2, 30, 42, 7), rod('M0 -24Q0 -36 9 -38', '#5a9a3a', 7), body(smooth((0, -27), (20, -30), (38, -14), (38, 12), (22, 29), (-22, 29), (-38, 12), (-38, -14), (-20, -30)), '#ff8a3c', grin if face else ribs, shade=8), x=x, y=y, scale=size)


def cat(x, y, looks=1):
    """Sits on (x, y)"""
    tail = rod('M20 -8C44 -6 44 -40 32 -44', '#4a3a6c', 8)
    ears = body('M-22 -62L-20 -88L-4 -74zM22 -62L20 -88L4 -74z', '#4a3a6c', shade=1, rim=1)
    return group(shadow(0, 0, 34, 6), tail, body('M-22 0Q-28 -34 -10 -48H10Q28 -34 22 0z', '#4a3a6c', shade=6), ears, body(ellipse(0, -60, 25, 20), '#4a3a6c', shade=5), ''.join(fill(ellipse(a, -62, 6.4, 7), SLIME) + fill(ellipse(a, -62, 2, 5.4), INK) for a in (-10, 10)),
                 fill('M-3 -53H3L0 -49z', '#ff9ab0'), stroke('M-22 -54L-34 -57M-22 -50H-34M22 -54L34 -57M22 -50H34', '#c4b4e4', 2), x=x, y=y, scale=(looks, 1))


def cauldron(x, y):
    return group(shadow(0, 34, 46, 8), ''.join(rod(f'M{a} 24L{a * 1.2} 36', '#4f4a6c', 7) for a in (-22, 22)), body('M-40 -16Q-48 32 0 32Q48 32 40 -16z', '#5f5a84', shade=8), body(ellipse(0, -17, 42, 10), '#7f7aa4', shade=1, rim=1), fill(ellipse(0, -16, 34, 6.4), SLIME), dots('#d8ffb0', (-14, -17), (6, -15), (18, -18), r=3.4),
                 halo(0, -30, 40, SLIME, .4), x=x, y=y)


def window():
    d = 'M556 300V150Q556 74 622 66Q688 74 688 150V300z'
    sky = gradient('#2a2660', '#5f5aa0', '#8fbf9c')
    disc = radial('#fffce8', (.7, '#fff0b8'), (1, '#f0d890'))
    view = sky[0] + fill(d, sky[1]) + fair.stars(1024, 240, 90, 4) + halo(594, 150, 70, '#fff0b0', .6) + disc[0] + fill(ellipse(594, 150, 25), disc[1]) + fill(ellipse(588, 144, 4) + ellipse(602, 156, 6), '#e8d08a') + group(castle(0, 0, .95), x=628, y=300)
    return fill('M548 308V150Q548 66 622 58Q696 66 696 150V308z', '#2a1040', .3) + stroke(d, INK, 20) + stroke(d, '#a394c4', 12) + clipped(d, view) + body(box(538, 296, 168, 15, 6), '#a394c4', line=4, shade=3)


def board(x, y, w):
    return fill(f'M{x + 6} {y + 10}h{w - 12}v14h{12 - w}z', '#2a1040', .3) + body(box(x, y, w, 13, 5), '#a8725c', line=3.6, shade=3, rim=2)


def fireplace():
    hearth = 'M776 590V470Q776 440 806 440H934Q964 440 964 470V590z'
    flame = lambda x, h, c: fill(f'M{x - 26} 586C{x - 34} {586 - h * .5} {x - 6} {586 - h * .6} {x} {586 - h}C{x + 8} {586 - h * .6} {x + 34} {586 - h * .5} {x + 26} 586z', c)
    fire = halo(870, 560, 130, SLIME, .9) + ''.join(flame(x, h, '#5fbf4a') for x, h in ((826, 70), (870, 104), (914, 76))) + ''.join(flame(x, h, '#d8ffa0') for x, h in ((840, 40), (872, 62), (904, 40)))
    bricks = ''.join(stroke(f'M{a} {y}h54v24', '#5f5280', 3) for r, y in enumerate(range(420, 600, 24)) for a in range(730 + r % 2 * 27, 1010, 54))
    return body('M736 596V414H1004V596z', '#8a7ab0', bricks, line=4, shade=8) + fill(hearth, '#1f1438') + clipped(hearth, fire) + stroke(hearth, INK, 4) + body(box(720, 402, 304, 17, 6), '#b8a8d0', line=4, shade=4)


@picture('minigame_hog/haunted_house/background', 1024, 768)
def background():
    wall = gradient('#5a4490', WALL, '#5f4a8c')
    text = wall[0] + fill('M0 0H1024V540H0z', wall[1]) + ''.join(fill(f'M{x} 0h26v540h-26z', '#7f66b4', .4) for x in range(200, 1024, 52)) + halo(622, 260, 420, '#ffc46a', .25)
    text += fill('M0 500H1024V548H0z', dark(WALL, .35)) + stroke('M0 500H1024M0 546H1024', INK, 4) + stroke('M0 505H1024', '#a394c4', 3)
    ground = gradient(FLOOR, '#3f3464')
    text += ground[0] + fill('M0 548H1024V768H0z', ground[1]) + clipped('M0 550H1024V768H0z', ''.join(stroke(f'M{620 + i * 80} 548L{620 + i * 150} 768', '#2f2654', 3.4, .6) for i in range(-8, 8)) + ''.join(stroke(f'M0 {y}H1024', '#2f2654', 3.4, .5) for y in (576, 618, 680)))
    text += fill(ellipse(636, 672, 150, 42), '#7a3f78') + stroke(ellipse(636, 672, 138, 36), SLIME, 4, .7)
    text += window() + bat(270, 106, -6) + bat(470, 106, 8) + group(portrait(-36, -40, 72, 80, count), x=282, y=236) + group(portrait(-36, -40, 72, 80, aunt), x=482, y=236)
    text += ''.join(rod(f'M{x} {y}v8', GOLD, 6) for x, y in ((370, 88), (382, 186), (530, 338), (832, 62)))
    text += broom(252, -4) + broom(368, 4) + hat(448, 370) + hat(612, 370) + bone(446, 458, -8) + bone(616, 458, 8)
    text += web(756, 108) + web(908, 112) + board(726, 236, 290) + bottle(752, 236, '#ff7fae') + bottle(808, 236, SLIME, 20) + bottle(930, 236, '#5fb4e0', 19) + bottle(986, 236, '#ffb93b')
    text += board(726, 322, 290) + skull(766, 322) + skull(908, 322) + skull(978, 322)
    text += fireplace() + candle(752, 402, 30) + candle(906, 402, 36) + candle(976, 402, 28)
    text += ''.join(row_shadow(*place) for place in ((358, 738, 290), (885, 736, 290)))
    text += ghost(272, 586) + ghost(446, 580, -1) + pumpkin(270, 704) + pumpkin(446, 708, .96) + cat(560, 690) + cat(714, 690, -1) + cauldron(796, 702) + cauldron(974, 702)
    return text


before('haunted_house', 'pumpkin', 402, 664, 92, 84, lambda: pumpkin(446, 708, .96))

for name_, draw, *look in (
        ('moustache', moustache, .88), ('television', television, 1), ('paintbrush', paintbrush, 1.08), ('traffic_cone', traffic_cone, .88), ('wrench', wrench, .84), ('hourglass', hourglass, .72), ('tooth', tooth, .8), ('lipstick', lipstick, .74),
        ('chef_hat', chef_hat, .92), ('basketball', basketball, .88), ('rabbit', rabbit, .9), ('teacup', teacup, .92), ('bicycle_wheel', bicycle_wheel, .9), ('cookie', cookie, .7),
        ('sunglasses', sunglasses, .88), ('camera', camera, .92), ('mop', mop, 1.2), ('spinning_top', spinning_top, .84, 180), ('dumbbell', dumbbell, .82), ('light_bulb', light_bulb, .68), ('fried_egg', fried_egg, .8), ('ice_cream', ice_cream, .66),
        ('sheep', sheep, .9), ('teapot', partial(teapot, '#ff8a3c'), .94), ('penguin', penguin, .92), ('drum', drum, .9), ('lemon_slice', lemon_slice, .88), ('toast', toast, 1)):
    hidden('haunted_house', name_, draw, *look)
