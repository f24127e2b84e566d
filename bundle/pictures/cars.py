"""What people drive up in, one for each world: from the side, to the left, around (0, 0), with the ground at y = 40. Who drives
sits between the two pictures of a car: the back one has the steering wheel at (-13, -13), where the hands are, and the
front one hides the lap from y = -2 down. The window shows what lies between x = -96 and 88."""
from gold_mine import crystal, nugget
from kit import *

SIZE, SMALLER = (200, 156), .87
IRON, BARK, PALE, VELVET, BRASS, BONE = '#6a5a80', '#8f5a3e', '#f2c896', '#5b3a86', '#ffc04a', '#fff3df'


def part(d, colour, *inside, **look):
    return solid(d, colour, *inside, **dict(dict(line=3.2, shade=5, rim=2.4), **look))


def steering_wheel(colour=IRON):
    """Seen from the side, on its column"""
    rim = ellipse(0, 0, 5.5, 13)
    return stroke('M-13 -12L-30 6', INK, 8) + stroke('M-13 -12L-30 6', colour, 3.2) + group(stroke(rim, INK, 8), stroke(rim, colour, 3.6), x=-13, y=-13, turn=-24)


def spoked(x, y, r, colour, hub=GOLD, spokes=8):
    lines = ''.join(f'M{f(x)} {f(y)}L{f(x + r * math.cos(a))} {f(y + r * math.sin(a))}' for a in (k * math.tau / spokes for k in range(spokes)))
    return fill(ellipse(x, y, r), '#4a2a50') + stroke(lines, colour, 3) + stroke(ellipse(x, y, r), INK, 9.5) + stroke(ellipse(x, y, r), colour, 4.4) + part(ellipse(x, y, 4.4), hub, line=2, shade=1, rim=1)


def tyre(x, y, r, hub):
    return part(ellipse(x, y, r), '#4a3050', part(ellipse(x, y, r * .55), hub, line=2, shade=2, rim=1.4), stroke(f'M{f(x - r * .7)} {f(y - r * .35)}A{f(r * .8)} {f(r * .8)} 0 0 1 {f(x)} {f(y - r * .8)}', '#9a7aa0', 2))


def headlamp(x, y, colour='#fff3b0', rim=BRASS, r=9):
    return part(ellipse(x + 3, y, r * .8, r), rim, line=3, shade=2, rim=1.4) + fill(ellipse(x - 1, y, r * .55, r * .78), colour) + halo(x - 6, y, r * 3.4, GLOW if colour == '#fff3b0' else colour, .75)


# The pirate ship: a galleon for one

def galleon():
    hull = 'M-92 -24Q-80 -12 -62 -8Q-20 0 36 -3L40 -28Q62 -36 88 -40Q90 -4 70 20Q64 29 50 29H-46Q-76 22 -92 -24z'
    planks = stroke('M-86 -4Q-20 14 82 2M-76 12Q-10 26 74 18', '#7a3f34', 2.4)
    gold = stroke('M-92 -20Q-60 -2 -10 2Q16 3 38 2', GOLD, 4.6)
    window = part(box(53, -25, 22, 18, 5), '#ffe39a', stroke('M64 -27V-6M52 -16H77', '#7a3f34', 2.4), line=2.6, shade=0, rim=0)
    gun = part('M-34 8Q-34 3 -40 3L-58 2V16L-40 15Q-34 15 -34 10z', IRON, line=2.8, shade=2, rim=1.4) + part(box(-62, 0, 6, 18, 3), IRON, line=2.6, shade=1, rim=1)
    port = part(box(-38, 0, 20, 18, 4), '#4a2444', line=2.6, shade=0, rim=0)
    figure = part('M-92 -20Q-108 -26 -106 -38Q-98 -46 -88 -38Q-82 -30 -84 -16z', GOLD, fill(ellipse(-96, -34, 2.4), INK), line=3, shade=3, rim=2) + part('M-104 -36L-112 -31L-102 -28z', TOMATO, line=2.6, shade=0, rim=0)
    star_ = fill(star(8, 14, 9, 5, .5), GOLD)
    return shadow(0, 42, 84, 7) + part(hull, WOOD, planks, gold, star_, shade=8, rim=3) + window + port + gun + figure + spoked(-28, 30, 12, '#e8a860') + spoked(46, 30, 12, '#e8a860')


def galleon_back():
    skull = fill(ellipse(0, -2, 6.4, 6) + box(-3.6, 1, 7.2, 6, 1.6), BONE) + fill(ellipse(-2.4, -1, 1.7) + ellipse(2.4, -1, 1.7), INK)
    flag = part('M66 -66Q52 -72 44 -66T24 -66V-42Q34 -36 44 -42T66 -42z', '#4a2a50', group(skull, x=45, y=-54), line=2.8, shade=3, rim=0)
    mast = stroke('M68 -66V0', INK, 9) + stroke('M68 -66V0', '#e8a860', 3.6)
    spokes = ''.join(f'M-14 -13L{f(-14 + 17 * math.cos(a) * .62)} {f(-13 + 17 * math.sin(a))}' for a in (k * math.tau / 8 for k in range(8)))
    helm = stroke(spokes, INK, 7) + stroke(ellipse(-14, -13, 7, 11.5), INK, 8) + stroke(spokes, '#e8a860', 2.8) + stroke(ellipse(-14, -13, 7, 11.5), '#e8a860', 3.6)
    return flag + mast + stroke('M-14 -8V10', INK, 9) + stroke('M-14 -8V10', WOOD, 4) + helm


# The log ride: a log on wheels

def rings(x, y, rx, ry):
    return part(ellipse(x, y, rx, ry), PALE, ''.join(stroke(ellipse(x + .6, y, rx * k, ry * k), '#c98a52', 2) for k in (.68, .36)), fill(ellipse(x, y, rx * .1, ry * .1), '#a86a3c'), line=3.2, shade=3, rim=1.6)


def log():
    trunk = 'M-78 -12Q-60 -16 -34 -14Q-24 -2 -8 -2H34Q46 -4 50 -20Q68 -22 84 -16Q92 8 82 28H-78z'
    bark = stroke('M-58 -4Q-40 -8 -28 2M-54 10H-30M-18 8Q4 4 20 10T56 8M-40 20Q-10 16 10 21M26 19H70M60 -8Q70 -10 80 -4', '#5f3a34', 2.6)
    knot = stroke(ellipse(60, -2, 7, 5), '#5f3a34', 2.4) + fill(ellipse(60, -2, 3, 2), '#5f3a34')
    moss = fill('M48 -22Q68 -26 90 -16L88 -8Q80 -12 76 -5Q70 -13 64 -10Q58 -16 50 -12z', LEAF)
    front = rings(-78, 8, 15, 21)
    face = ''.join(fill(ellipse(x, 3, 2.6, 3.4), INK) for x in (-84, -73)) + stroke('M-85 14Q-79 20 -72 14', INK, 2.8)
    toadstool = part(box(66, -30, 7, 12, 3), BONE, line=2.6, shade=1, rim=0) + part('M56 -28Q58 -42 70 -42Q82 -42 84 -28Q70 -24 56 -28z', TOMATO, fill(ellipse(66, -36, 3) + ellipse(76, -33, 2.6), BONE), line=3, shade=3, rim=2)
    return shadow(0, 42, 84, 7) + toadstool + part(trunk, BARK, bark, knot, moss, shade=8, rim=3) + front + face + rings(-40, 28, 13, 13) + rings(48, 28, 13, 13) + halo(-90, 6, 24, GLOW, .4)


def log_back():
    """An axe has been forgotten in it"""
    haft = 'M60 -10L46 -52'
    blade = part('M38 -48Q30 -62 40 -70Q46 -62 56 -62L52 -50Q46 -52 38 -48z', '#dfe6f0', line=2.8, shade=2.4, rim=1.6)
    rear = part('M34 2Q30 -30 46 -32Q54 -30 54 2z', '#6f463a', line=3, shade=3, rim=1.6)
    return stroke(haft, INK, 9) + stroke(haft, '#e8a860', 4) + blade + rear + steering_wheel('#e8a860')


# The haunted house: a hearse

def hearse():
    glow = '#c8f08a'
    body = 'M-84 -10Q-60 -18 -34 -16L-26 -3H34L38 -66Q62 -74 92 -66V26H-84z'
    pane = 'M50 -8V-38Q50 -54 65 -54Q80 -54 80 -38V-8z'
    coffin = part('M48 -22H84V-8H48z', '#a8704a', stroke('M48 -17H84', '#6a3f44', 2), line=2.6, shade=1, rim=1)
    arm = stroke('M64 -20V-34', INK, 7) + stroke('M64 -20V-34', BONE, 3.2) + ''.join(stroke(f'M64 -34l{a} -8', INK, 6) for a in (-6, 0, 6)) + ''.join(stroke(f'M64 -34l{a} -8', BONE, 2.8) for a in (-6, 0, 6))
    curtain = fill('M44 -60H86V-44Q80 -34 80 -46Q74 -36 68 -47Q62 -36 56 -47Q50 -34 48 -46z', '#c84a78')
    window = part(pane, '#2c1e50', arm, coffin, curtain, line=3, shade=0, rim=0) + stroke(pane, glow, 2.2)
    roof = ''.join(part(f'M{x - 5} -70L{x} -84L{x + 5} -70z', VELVET, line=2.8, shade=1, rim=1) for x in (46, 65, 84)) + part(box(34, -74, 62, 10, 4), '#7a58a8', line=3, shade=2, rim=1.6)
    grave = part('M-96 26V-6Q-96 -24 -84 -24Q-72 -24 -72 -6V26z', '#b0a2c4', stroke('M-90 -2H-78M-90 6H-78M-90 14H-78', '#6a5a80', 3), line=3.2, shade=4, rim=2)
    fenders = ''.join(part(f'M{x - 24} 30Q{x - 20} 8 {x} 8Q{x + 20} 8 {x + 24} 30z', '#7a58a8', line=3.2, shade=3, rim=2) for x in (-46, 56))
    return shadow(0, 42, 88, 7) + roof + part(body, VELVET, stroke('M-70 0H34M-2 -2V26M36 4H92', glow, 2.4, .8), shade=8, rim=3) + window + grave + fenders + tyre(-46, 28, 14, BONE) + tyre(56, 28, 14, BONE) + headlamp(-66, -8, glow, '#7a58a8', 8)


def hearse_back():
    seat = part('M30 2Q28 -26 36 -30H46V2z', '#c84a78', stroke('M37 -24V-2', '#8a2f5c', 2), line=3, shade=2, rim=1.4)
    pane = 'M-34 -14L-24 -44'
    return seat + stroke(pane, INK, 7) + stroke(pane, '#c8f08a', 2.8) + steering_wheel(BONE)


# The submarine: one for one

def submarine():
    hull = 'M-94 8Q-92 -18 -56 -19Q-42 -19 -36 -14L-28 -3H32L40 -22Q74 -22 92 2V8Q74 34 36 34H-54Q-92 32 -94 8z'
    belly = fill('M-100 18Q0 30 100 12V50H-100z', '#e8862e', .9)
    ports = ''.join(part(ellipse(x, 8, 11.5), BRASS, part(ellipse(x, 8, 7.6), '#8fe0f0', inside, stroke(f'M{x - 4} 6Q{x - 3} 2 {x} 2', '#ffffff', 2), line=2, shade=0, rim=0), line=2.8, shade=2, rim=1.4)
                    for x, inside in ((-28, ''), (4, fill('M0 9Q4 4 9 8L13 5V12L9 10Q4 13 0 9z', '#ff7d5c')), (36, '')))
    fin = part('M52 -20Q56 -42 80 -46Q82 -30 76 -14z', TOMATO, stroke('M64 -22Q68 -34 76 -39', light(TOMATO, .5), 2.4), line=3.2, shade=4, rim=2)
    low = part('M28 26L44 44H62L56 24z', TOMATO, line=3, shade=3, rim=2)
    screw = part('M92 4Q88 -22 100 -20Q108 -12 98 4z', BRASS, line=3, shade=2, rim=1.6) + part('M92 8Q88 34 100 32Q108 24 98 8z', BRASS, line=3, shade=2, rim=1.6) + part(ellipse(94, 5, 5, 6), IRON, line=2.8, shade=1, rim=1)
    eye = part(ellipse(-70, 0, 12), '#ffffff', fill(ellipse(-73, 0, 6), INK), fill(ellipse(-75, -3, 2.2), '#ffffff'), line=3, shade=0, rim=0)
    smile = stroke('M-90 16Q-76 24 -62 16', INK, 3.2)
    rivets = ''.join(fill(ellipse(x, 25, 1.8), '#a85a2c') for x in range(-50, 70, 14))
    return shadow(0, 44, 66, 5, .25) + screw + fin + low + part(hull, GOLD, belly, shade=8, rim=3) + rivets + ports + eye + smile


def submarine_back():
    scope = 'M64 -10V-66Q64 -74 56 -74H50'
    tower = part('M30 2L34 -24H46V2z', '#e8862e', line=3, shade=2, rim=1.4)
    glass = part(ellipse(47, -74, 5, 8), '#8fe0f0', line=2.8, shade=0, rim=0)
    bubbles = ''.join(stroke(ellipse(x, y, r), '#e8ffff', 2, .9) for x, y, r in ((92, -36, 4), (84, -50, 6), (96, -60, 3)))
    return stroke(scope, INK, 12) + stroke(scope, TOMATO, 5.6) + glass + tower + bubbles + steering_wheel(BRASS)


# The gold mine: a cart that has come up on the rails

def cart():
    tub = 'M-84 2H88L75 32H-69z'
    planks = stroke('M-80 13H82M-74 22H76', '#8a4a34', 2.4)
    bands = ''.join(fill(d, IRON) for d in ('M-58 0H-46L-41 34H-53zM56 0H68L61 34H49z',)) + ''.join(fill(ellipse(x, y, 2), '#c9b8d8') for x, y in ((-51, 12), (-48, 26), (61, 12), (56, 26)))
    rim = part(box(-90, -3, 184, 10, 4), IRON, ''.join(fill(ellipse(x, 2, 1.8), '#c9b8d8') for x in range(-82, 92, 16)), line=3, shade=2, rim=1.6)
    rails = stroke('M-106 43H106', INK, 7) + stroke('M-106 42H106', '#b8a8c8', 2.8)
    gold = ''.join(nugget(*at) for at in ((72, -25, .9), (56, -15, 1), (84, -14, 1), (70, -12, .9)))
    badge = part(ellipse(4, 17, 11), IRON, stroke('M-3 23L10 12M-2 12L11 23', GOLD, 3), line=2.8, shade=2, rim=1.4)
    lamp_ = part('M-90 0H-100V22H-90z', IRON, line=2.8, shade=1, rim=1) + headlamp(-100, 10, r=11)
    wheels = ''.join(part(ellipse(x, 30, 12), '#7a6a94', part(ellipse(x, 30, 4), GOLD, line=2, shade=0, rim=1), stroke(f'M{x - 8} 30H{x + 8}M{x} 22V38', '#4a3a5c', 2), line=3, shade=2, rim=1.6) for x in (-42, 48))
    return rails + gold + part(tub, '#d98a3c', planks, bands, shade=7, rim=3) + rim + badge + wheels + lamp_


def cart_back():
    """With a pick, a brake, and what shines in the deep"""
    haft, head = 'M62 0L88 -56', 'M66 -62Q86 -66 106 -44'
    pick = stroke(haft, INK, 9) + stroke(haft, '#e8a860', 4) + stroke(head, INK, 12) + stroke(head, '#c9c2d6', 5.6)
    return pick + crystal(50, -4, 1.2, '#ff9ad0') + steering_wheel()


# The tree top: a ladybird who gives lifts

def ladybird():
    shell = 'M-44 26Q-46 -4 -22 -6L-12 -2H32L40 -18Q74 -20 90 12Q92 26 80 27z'
    spots = ''.join(fill(ellipse(x, y, r, r * .92), '#4a2444') for x, y, r in ((-18, 12, 8), (10, 7, 7), (36, 16, 8), (56, -4, 8), (74, 12, 6)))
    seam = stroke('M-36 22Q20 18 88 22', dark('#ee4b45', .45), 2.4)
    head = part(smooth((-94, 6), (-86, -18), (-64, -24), (-44, -14), (-38, 8), (-48, 26), (-78, 27)), '#5c3a5e', line=3.2, shade=5, rim=2.6)
    eyes = ''.join(part(ellipse(x, -4, 9, 10.5), '#fffaf2', fill(ellipse(x - 3, -3, 4.6, 5.6), INK), fill(ellipse(x - 4.6, -5.6, 1.8), '#ffffff'), line=2.6, shade=0, rim=0) for x in (-80, -60))
    smile = stroke('M-84 12Q-72 22 -58 12', '#ffb8a8', 3) + fill(ellipse(-54, 8, 5, 3.4) + ellipse(-90, 7, 3, 3), '#ff7d78', .8)
    boots = ''.join(stroke(f'M{x} 26L{x - 3} 34', INK, 7) + part(f'M{x - 12} 41Q{x - 12} 33 {x - 5} 33H{x + 3}V41z', c, line=2.8, shade=1.6, rim=1.4) for x, c in ((-56, TEAL), (-26, GOLD), (6, TEAL), (38, GOLD), (68, TEAL)))
    feelers = 'M-76 -20Q-84 -42 -98 -42M-60 -23Q-60 -46 -74 -54'
    return shadow(0, 46, 66, 4, .3) + boots + part(shell, '#ee4b45', spots, seam, shade=8, rim=3.4) + stroke(feelers, INK, 4.4) + ''.join(part(ellipse(x, y, 4), GOLD, line=2.4, shade=1, rim=1) for x, y in ((-98, -42), (-75, -55))) + head + eyes + smile


def ladybird_back():
    """Its wings, half open, are the back of the seat; reins in place of a wheel"""
    wings = ''.join(part(d, '#e4f6ff', stroke(v, '#9ac0dc', 2), line=2.8, shade=3, rim=2) for d, v in (
        ('M42 -8Q58 -56 98 -60Q106 -36 62 -4z', 'M50 -10Q66 -40 92 -52M58 -8Q78 -28 98 -42'), ('M36 -6Q34 -52 60 -74Q76 -52 52 -6z', 'M43 -10Q44 -44 60 -62')))
    case = part('M34 2Q26 -32 44 -42Q58 -28 52 2z', '#ee4b45', fill(ellipse(43, -20, 5, 6), '#4a2444'), line=3, shade=3, rim=2)
    reins = 'M-14 -12Q-34 0 -52 -6M-10 -8Q-30 6 -48 2'
    return wings + case + stroke(reins, INK, 6) + stroke(reins, '#e8a860', 2.6)


for world, front, back in (('pirate_ship', galleon, galleon_back), ('log_ride', log, log_back), ('haunted_house', hearse, hearse_back),
                           ('submarine', submarine, submarine_back), ('gold_mine', cart, cart_back), ('tree_top', ladybird, ladybird_back)):
    for name_, draw in (('car', front), ('car_back', back)):
        picture(f'restaurants/{world}/{name_}', *SIZE)(lambda draw=draw: group(draw(), x=SIZE[0] / 2, y=SIZE[1] / 2, scale=SMALLER))
