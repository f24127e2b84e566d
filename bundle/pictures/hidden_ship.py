"""The pirate ship's deck, on which nobody ever tidies up. Each thing to find stands in a row of things that it resembles: what is drawn
here is the rest of those rows."""
from functools import partial

import fair
from beasts import *
from foods import *
from goods import *

WALL, DECK = '#9c4f5c', '#c98563'
RAIL = 470          # its upper edge
SHORE = 398


def paper_star(x, y, colour, turn=0):
    return group(body(star(0, 0, 33, 5, .55), colour, stroke(star(0, 0, 20, 5, .55), light(colour, .5), 3), line=3), x=x, y=y, turn=turn)


def garland():
    """Of paper stars, between the edge and the mast"""
    line = sagging(200, 70, 500, 64, 38)
    text = stroke(polygon(*line, closed=False), '#2c1238', 3)
    for x, y, colour, turn in ((262, 122, GOLD, 8), (420, 128, TEAL, 9), (340, 134, CREAM, 6)):
        text += stroke(f'M{x} {y - 34}V{y - 20}', '#2c1238', 2.6) + (paper_star(x, y, colour, turn) if colour != CREAM else '')
    return text


def porthole(x, y, r=31):
    glass = radial('#fffbe0', (.6, '#ffd66b'), (1, '#f09a3a'))
    bolts = ''.join(fill(ellipse(x + (r + 4) * math.cos(a), y + (r + 4) * math.sin(a), 2.6), dark(GOLD, .45)) for a in (k * math.tau / 8 + .4 for k in range(8)))
    return halo(x, y, r * 2.2, GLOW, .5) + body(ellipse(x, y, r + 8), GOLD, shade=4, rim=3) + bolts + glass[0] + fill(ellipse(x, y, r - 2), glass[1]) + stroke(ellipse(x, y, r - 2), INK, 3) + \
        stroke(f'M{x - r * .5} {y - r * .2}q{r * .2} {-r * .4} {r * .6} {-r * .4}', '#fff', 4, .8)


def life_belt(x, y, r=37):
    bands = ''.join(group(fill(f'M-9 {-r - 4}H9V{-r * .3}H-9z', TOMATO), turn=turn) for turn in (45, 135, 225, 315))
    return fill(ellipse(x + 3, y + 6, r + 3), '#2a1040', .3) + group(body(ellipse(0, 0, r), '#fff6e4', bands), body(ellipse(0, 0, r * .47), WALL, shade=0, rim=0, line=3), x=x, y=y)


def rope_coil(x, y):
    text = rod(f'M{x} {y - 40}V{y - 24}', GOLD, 7)
    for r in (31, 24, 17):
        text += stroke(ellipse(x, y + 4, r, r * .94), INK, 11) + stroke(ellipse(x, y + 4, r, r * .94), '#d9a868', 6.4) + \
            f'<path d="{ellipse(x, y + 4, r, r * .94)}" fill="none" stroke="#a8733c" stroke-width="5" stroke-dasharray="2.400 6"/>'
    return text + rod(f'M{x - 6} {y - 30}Q{x} {y - 16} {x + 7} {y + 22}', '#d9a868', 6)


def cabin():
    wall = 'M774 214H1040V566H774z'
    planks = ''.join(stroke(f'M770 {y}H1040', dark(WALL, .5), 3, .6) for y in range(250, 566, 38)) + ''.join(fill(ellipse(x, y, 2.6), dark(WALL, .55)) for x in (786, 852, 932) for y in range(231, 566, 38))
    text = body('M832 200V128H872V200z', '#8a7a9c', ''.join(stroke(f'M828 {y}H876', '#5d4a72', 2.6) for y in (148, 166, 184)), shade=5)
    text += body(wall, WALL, planks, halo(892, 380, 230, '#ffb56b', .3), shade=10, line=4)
    roof = 'M752 216L786 176H1040V216z'
    text += body(roof, TEAL, ''.join(stroke(f'M{x} 216L{x + 12} 174', dark(TEAL, .4), 3, .6) for x in range(782, 1040, 30)), line=4) + body(box(744, 210, 300, 14, 7), GOLD, line=4, shade=3)
    text += porthole(816, 276) + porthole(976, 276) + life_belt(816, 370) + life_belt(976, 370) + rope_coil(816, 464) + rope_coil(976, 464)
    return text + ''.join(rod(f'M896 {y}V{y + 9}', GOLD, 7) for y in (328, 424))


def gull(x, y, looks=1):
    """Stands on (x, y)"""
    legs = stroke('M-4 0V-12M7 0V-12M-9 0H0M3 0H12', INK, 6) + stroke('M-4 0V-12M7 0V-12M-9 0H0M3 0H12', '#ff9a3c', 2.6)
    wing = body('M-10 -26Q14 -36 42 -18Q22 -8 4 -10Q-8 -14 -10 -26z', '#a9b4d0', stroke('M12 -16L30 -20', '#7f8ab4', 2.4), shade=2, rim=1.5)
    return group(legs, body('M-24 -28Q-20 -46 -12 -34Q8 -42 40 -16Q20 -4 2 -6Q-20 -8 -24 -28z', '#fffaf2'), body('M-30 -48L-46 -42L-29 -39z', '#ffb03a', shade=1, rim=1), body(ellipse(-18, -46, 14, 13), '#fffaf2'), wing,
                 fill(ellipse(-23, -49, 2.8, 3.4), INK), stroke('M-28 -56l7 2', INK, 2.4), x=x, y=y, scale=(looks, 1))


def baluster(x, y=RAIL + 12):
    return body(f'M{x - 12} {y + 66}V{y + 40}Q{x - 20} {y + 26} {x - 9} {y + 12}Q{x - 12} {y + 5} {x - 10} {y - 2}H{x + 10}Q{x + 12} {y + 5} {x + 9} {y + 12}Q{x + 20} {y + 26} {x + 12} {y + 40}V{y + 66}z', '#fff3df',
                fill(f'M{x - 20} {y + 40}h40v6h-40zM{x - 20} {y + 8}h40v5h-40z', TOMATO), shade=5)


def railing():
    text = ''.join(baluster(x) for x in (238, 284, 330, 376, 422, 468, 548, 594, 686, 732))
    return text + body(box(190, RAIL - 12, 590, 17, 7), WOOD, line=4, shade=4) + body(box(190, RAIL + 74, 590, 13, 5), WOOD, line=4, shade=3)


def oar(x, turn=0):
    """Its blade is above"""
    return group(rod('M0 -60V140', WOOD, 10), body('M-19 -128Q-20 -146 0 -148Q20 -146 19 -128L13 -70Q10 -56 0 -54Q-10 -56 -13 -70z', WOOD, fill('M-30 -120H30V-104H-30z', CREAM), stroke('M0 -96V-62', dark(WOOD, .35), 3), shade=5), x=x, y=552, turn=turn)


def oars():
    """In a rack"""
    rack = body(box(226, 640, 178, 18, 6), '#8a4a4c', shade=3) + body(box(226, 520, 178, 14, 6), '#8a4a4c', shade=3)
    return shadow(312, 700, 100, 16) + body(box(232, 630, 14, 74, 4), '#8a4a4c', shade=3) + body(box(384, 630, 14, 74, 4), '#8a4a4c', shade=3) + rack + oar(262, -2) + oar(364, 2)


def cannon():
    """Looks to the left"""
    barrel = body('M-110 -50Q-118 -48 -118 -34V2Q-118 16 -110 18L70 32Q96 20 96 -8Q96 -36 70 -48z', '#5d5580', fill('M-96 -60H-80V30H-96zM-10 -60H6V34H-10zM44 -60H58V40H44z', '#7f78a4'), shade=12, rim=4)
    wheel = lambda x: body(ellipse(x, 56, 31), WOOD, stroke(f'M{x - 30} 56H{x + 30}M{x} 26V86', dark(WOOD, .45), 5), shade=5) + body(ellipse(x, 56, 9), GOLD, shade=2, rim=1.5)
    return group(shadow(0, 88, 130, 16), body('M-56 10H86L96 60H-66z', '#a8563c', shade=6), barrel, body(ellipse(-115, -16, 9, 26), '#2a1c40', shade=0, rim=0), body(ellipse(103, -8, 11), '#5d5580', shade=3), wheel(-44), wheel(66), x=618, y=624, scale=.84)


def ball(x, y, r=31):
    return body(ellipse(x, y, r), '#4d4468', fill(ellipse(x - 11, y - 12, 6, 8), '#c9c0e4', .8), shade=9)


def balls():
    return shadow(738, 738, 80, 14) + ''.join(ball(x, y) for x, y in ((700, 704), (766, 704)))


def goblet(x, y, colour=GOLD, size=1):
    return group(body('M-5 8H5V24H14V31H-14V24H-5z', colour, shade=3, rim=2), body('M-19 -26H19Q20 12 0 12Q-20 12 -19 -26z', colour, fill(ellipse(0, -8, 6), TEAL), shade=4), x=x, y=y, scale=size)


def chest():
    lid = body('M810 604Q808 524 850 520H984Q1024 524 1020 604z', WOOD, fill('M836 500H854V620H836zM976 500H994V620H976z', GOLD), fill('M826 604Q828 546 856 544H976Q1002 546 1004 604z', '#6a2f44'), line=4)
    return shadow(915, 730, 130, 16) + lid + goblet(846, 580) + goblet(984, 580, GOLD, .94) + treasure()


def treasure():
    """Gold up to the edge; more may lie in it"""
    coins = ''.join(body(ellipse(x, y, 13, 8), GOLD, fill(ellipse(x, y - 1, 7, 3.6), '#fff0a8'), line=2.6, shade=2, rim=1) for x, y in ((836, 616), (868, 622), (900, 618), (932, 622), (964, 616), (994, 622), (852, 606), (916, 608), (980, 606), (884, 606), (948, 606)))
    front = body('M800 616H1030V716Q1028 728 1018 728H812Q802 728 800 716z', WOOD, stroke('M796 652H1034M796 690H1034', dark(WOOD, .4), 3, .7), fill('M826 600H848V740H826zM982 600H1004V740H982z', GOLD), line=4, shade=10)
    return coins + front + body(box(896, 622, 38, 40, 9), GOLD, shade=4) + fill(ellipse(915, 637, 5.4) + 'M911 638h8l2 14h-12z', INK)


def tub():
    """With an octopus in it"""
    x, y, skin = 448, 694, '#b678d8'
    arms = rod('M-30 -18C-66 -26 -72 -60 -52 -72', skin, 14) + rod('M32 -16C58 -12 74 -30 66 -52', skin, 14)
    suckers = ''.join(fill(ellipse(a, b, 2.8), '#e8c4f4') for a, b in ((-56, -34), (-62, -48), (-60, -60), (52, -18), (64, -28), (68, -42)))
    face = ''.join(fill(ellipse(a, -42, 8, 10), '#fff') + fill(ellipse(a + 2, -40, 4.6, 6), INK) + fill(ellipse(a, -43, 1.8), '#fff') for a in (-12, 12)) + stroke('M-9 -22Q0 -13 9 -22', INK, 3.4) + halo(-24, -26, 10, '#ff6a8c', .8) + halo(24, -26, 10, '#ff6a8c', .8)
    head = body('M-34 0C-52 -40 -36 -84 0 -84C36 -84 52 -40 34 0z', skin, fill(ellipse(-16, -68, 7, 4) + ellipse(8, -74, 4, 3), '#dba8f0'), shade=8) + face
    barrel = body('M-46 -12H46Q50 24 40 50H-40Q-50 24 -46 -12z', WOOD, ''.join(stroke(f'M{a} -16L{a * .88} 54', dark(WOOD, .4), 3) for a in (-28, -10, 10, 28)), fill('M-60 0H60V9H-60zM-60 30H60V39H-60z', '#8a86a4'), shade=8)
    return group(shadow(0, 50, 66, 12), head, arms, suckers, barrel, x=x, y=y)


def washing():
    """On a line between mast and cabin"""
    line = sagging(506, 150, 768, 196, 14)
    text = stroke(polygon(*line, closed=False), INK, 3.4)
    shirt = body('M-20 0L-44 16L-34 34L-24 28V66H24V28L34 34L44 16L20 0Q0 12 -20 0z', '#fff6e4', ''.join(fill(f'M-50 {y}H50V{y + 8}H-50z', SKY) for y in (8, 24, 40, 56)))
    peg = lambda x, y: body(box(x - 4, y - 9, 8, 17, 3), GOLD, shade=1.5, rim=1, line=2.4)
    text += group(shirt, x=572, y=172) + group(sock(TOMATO), x=712, y=236)
    return text + peg(554, 172) + peg(590, 178) + peg(711, 196) + peg(648, 184)


@picture('minigame_hog/pirate_ship/background', 1024, 768)
def background():
    text = fair.sky(1024, 768, 460) + fair.stars(1024, 300, 90, 6, moon_at=(286, 236, 37))
    text += fair.cloud(380, 250, 330, '#a84f88', '#ffab8a', .6) + fair.cloud(220, 330, 260, '#d9667f', '#ffc694', .7)
    text += fair.coaster([(200, 330), (260, 300), (330, 350), (400, 372), (470, 340), (520, 372)], SHORE, '#a84a80', '#f08a8c', spacing=26)
    text += fair.hill([(180, SHORE), (420, SHORE - 6), (800, SHORE - 2), (1040, SHORE)], '#8e5a94', '#5d3a78', 500)
    text += fair.tent(560, SHORE + 4, 96, 90, TOMATO, CREAM, GOLD, .12) + fair.tent(736, SHORE + 4, 92, 86, '#f2a25c', CREAM, TEAL, .12)
    sea = gradient('#7a86cc', '#4a5fa8')
    text += sea[0] + fill(f'M0 {SHORE + 4}H1024V600H0z', sea[1]) + ''.join(stroke(f'M{x} {y}q12 -6 24 0t24 0', '#d8e4ff', 3, .6) for x, y in ((250, 420), (390, 434), (540, 418), (640, 440), (700, 424), (300, 500), (560, 520), (640, 500)))
    deck = gradient('#d9925c', '#8d4f4c')
    text += deck[0] + fill('M0 552H1024V768H0z', deck[1]) + clipped('M0 554H1024V768H0z', ''.join(stroke(f'M{620 + i * 66} 552L{620 + i * 108} 768', '#6a3444', 3.4, .5) for i in range(-9, 9)),
                                                                    group(halo(0, 0, 330, '#ffe08a', .6), x=620, y=690, scale=(1, .24)))
    text += railing() + gull(572, RAIL - 12) + gull(742, RAIL - 12, -1)
    mast = body(box(486, -20, 38, 590, 10), WOOD, ''.join(stroke(f'M480 {y}Q505 {y + 11} 530 {y}', dark(WOOD, .4), 5) for y in (90, 104, 330, 344)), line=4, shade=10)
    text += mast + garland() + washing() + cabin() + oars() + cannon() + balls() + tub() + chest()
    return text


before('pirate_ship', 'treasure', 790, 594, 234, 140, treasure)

for name_, draw, *look in (
        # The first evening
        ('banana', banana, .9), ('starfish', starfish, .72, 6), ('fish', fish, .95), ('spoon', spoon), ('bowling_pin', bowling_pin, .7), ('alarm_clock', partial(alarm_clock, GOLD), .96), ('pretzel', pretzel, .9),
        ('bowling_ball', bowling_ball, .95), ('top_hat', top_hat, .84), ('umbrella', umbrella, .8), ('duck', duck, .8), ('donut', donut, .92), ('cheese', cheese, .84), ('teapot', teapot, .84), ('lollipop', lollipop, .9),
        # The second
        ('croissant', croissant, .82, -62), ('daisy', daisy, .84), ('mitten', mitten, .95, 180), ('cupcake', cupcake, .9), ('penguin', penguin, .78), ('pawn', pawn, .78), ('magnifier', magnifier, .86), ('pizza', pizza, 1),
        ('snail', snail, .88), ('trumpet', trumpet, .9), ('crown', crown, .8), ('guitar', guitar, 1.35), ('melon', melon, .86), ('billiard_ball', billiard_ball, .95), ('flower_pot', flower_pot, .85),
        # The third
        ('lemon_slice', lemon_slice, 1.06), ('bicycle_wheel', bicycle_wheel, .96), ('ice_cream', ice_cream, .85), ('sunglasses', sunglasses, .78), ('saxophone', saxophone, .85), ('basketball', basketball, .88),
        ('traffic_cone', traffic_cone, .88), ('pencil', pencil, 1.9), ('baguette', baguette, 1), ('sock', sock, .95)):
    hidden('pirate_ship', name_, draw, *look)
