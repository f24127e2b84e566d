"""Toys, clothes and tools that can be hidden in a picture"""
from thing import *


@reach(36, 158)
def spoon(long=150):
    """Stands upright like an oar"""
    return rod(f'M0 {-long + 30}V{long - 56}', '#dfe6ee', 11) + body(ellipse(0, -long + 12, 12, 14), '#dfe6ee', shade=3, rim=2) + \
        body(ellipse(0, long - 38, 29, 40), '#dfe6ee', fill(ellipse(2, long - 36, 19, 29), '#b9c2d6'), fill(ellipse(-7, long - 50, 6, 12), '#ffffff', .9), shade=6)


@reach(26, 62)
def bowling_pin(size=1):
    d = 'M0 -54C12 -54 15 -44 13 -35C11 -26 9 -20 13 -8C22 8 23 30 12 46H-12C-23 30 -22 8 -13 -8C-9 -20 -11 -26 -13 -35C-15 -44 -12 -54 0 -54z'
    return group(body(d, '#fffaf0', fill('M-30 -27H30V-20H-30zM-30 -15H30V-8H-30z', TOMATO)), scale=size)


@reach(52, 54)
def alarm_clock(rim=TOMATO):
    bells = ''.join(group(body('M-14 0A14 14 0 0 1 14 0z', GOLD, shade=3, rim=2), x=side * 25, y=-31, turn=side * 38) for side in (-1, 1))
    feet = rod('M-20 32L-27 43M20 32L27 43', GOLD, 6)
    ticks = ''.join(stroke(f'M{f(21 * math.cos(a))} {f(21 * math.sin(a))}L{f(25 * math.cos(a))} {f(25 * math.sin(a))}', INK, 2.8) for a in (math.radians(i * 30) for i in range(12)))
    return bells + rod('M0 -38V-47', GOLD, 7) + feet + body(ellipse(0, 0, 37), rim) + body(ellipse(0, 0, 28), '#fffaf0', ticks, line=2.6, shade=4, rim=0) + stroke('M0 0V-17M0 0L12 7', INK, 4.4) + fill(ellipse(0, 0, 3.6), TOMATO)


@reach(40, 40)
def bowling_ball():
    holes = fill(ellipse(-2, -19, 5.4, 6) + ellipse(14, -15, 5.4, 6) + ellipse(6, -2, 5.4, 6), '#1d1030')
    return body(ellipse(0, 0, 34), '#4a5fb8', fill(ellipse(0, 0, 34), '#3a2f78', .25), holes, fill(ellipse(-17, -16, 6, 9), '#d4dcff', .9), shade=9)


@reach(54, 52)
def top_hat():
    brim = body(ellipse(0, 32, 47, 11), '#4a3566', shade=4, rim=3)
    crown = 'M-27 -38Q0 -46 27 -38Q22 -4 26 28Q0 40 -26 28Q-22 -4 -27 -38z'
    return brim + body(crown, '#4a3566', fill('M-40 8Q0 20 40 8V22Q0 36 -40 22z', TOMATO), shade=7, rim=4) + body(ellipse(0, -39, 27, 6.5), '#6a4f8c', shade=0, rim=0, line=2.6) + \
        rod('M14 14Q20 -6 34 -18', '#8fe0d0', 4, 2.4)


@reach(60, 60)
def umbrella(colour=LEAF, other='#fff3a8'):
    """Open, standing on its stick like a tent"""
    roof = 'M0 -44C30 -42 50 -18 53 8Q44 1 35 8Q26 1 17.500 8Q9 1 0 8Q-9 1 -17.500 8Q-26 1 -35 8Q-44 1 -53 8C-50 -18 -30 -42 0 -44z'
    panels = ''.join(fill(f'M0 -46Q{a * .75} -26 {a} 12H{b}Q{b * .75} -26 0 -46z', colour) for a, b in ((-53, -35), (-17.5, 0), (17.5, 35)))
    handle = 'M0 4V36Q0 47 9 47Q17 47 17 38'
    return rod(handle, WOOD, 5.4) + rod('M0 -44V-53', GOLD, 5) + body(roof, other, panels, shade=7)


@reach(58, 46)
def teapot(colour=GOLD):
    spout = body('M-24 8C-40 6 -36 -14 -50 -18L-42 -25C-28 -20 -28 -8 -18 -6z', colour, shade=3, rim=2)
    handle = 'M26 -8C48 -16 50 20 24 20'
    lid = body('M-17 -20Q0 -36 17 -20z', colour, shade=3, rim=2) + body(ellipse(0, -33, 5.5), TOMATO, shade=2, rim=1)
    return rod(handle, colour, 7) + spout + lid + body(smooth((0, -22), (22, -16), (31, 6), (22, 27), (0, 32), (-22, 27), (-31, 6), (-22, -16)), colour, fill(star(0, 6, 13, 5, .5), '#fff3b8'))


@reach(52, 48)
def crown():
    return body('M-40 -20L-20 -2L0 -32L20 -2L40 -20L32 28H-32z', GOLD, fill('M-50 16H50V40H-50z', '#f09a2a')) + \
        ''.join(body(ellipse(x, y, 5.5), c, shade=1.5, rim=1, line=2.4) for x, y, c in ((-40, -23, TEAL), (0, -35, TOMATO), (40, -23, TEAL))) + ''.join(fill(ellipse(x, 22, 4), c) for x, c in ((-20, '#fff'), (0, TOMATO), (20, '#fff')))


@reach(24, 70)
def pencil(long=120):
    """Upright, its point above"""
    h = long / 2
    return body(f'M-15 {-h + 30}L-3 {-h}Q0 {-h - 4} 3 {-h}L15 {-h + 30}V{h - 8}Q15 {h} 8 {h}H-8Q-15 {h} -15 {h - 8}z', '#ffc93a',
                fill(f'M-20 {-h - 10}H20V{-h + 30}Q10 {-h + 24} 5 {-h + 31}Q0 {-h + 24} -5 {-h + 31}Q-10 {-h + 24} -20 {-h + 30}z', '#ffe6c0'), fill(f'M-8 {-h - 10}H8V{-h + 11}H-8z', INK),
                fill(f'M-6 {-h + 31}H6V{h}H-6z', '#ffe28a'), fill(f'M-20 {h - 28}H20V{h - 18}H-20z', '#b9c2d6'), fill(f'M-20 {h - 18}H20V{h + 4}H-20z', '#ff8aa0'))


@reach(38, 100)
def guitar():
    neck = body('M-6 -20V-74H6V-20z', '#8a4a34', ''.join(stroke(f'M-8 {y}H8', '#e8d0a8', 2) for y in range(-68, -20, 9)), shade=2, rim=1.5) + body(box(-9, -94, 18, 23, 4), WOOD, shade=2, rim=1.5) + \
        ''.join(fill(ellipse(x, y, 2.4), GOLD) for x in (-5, 5) for y in (-88, -78))
    trunk = smooth((0, -30), (20, -26), (23, -8), (20, 4), (31, 20), (27, 46), (0, 54), (-27, 46), (-31, 20), (-20, 4), (-23, -8), (-20, -26))
    return body(trunk, '#f0a04a') + neck + fill(ellipse(0, 8, 11), '#5b2b3a') + stroke(ellipse(0, 8, 13.5), '#fff0c0', 2.4) + body(box(-14, 32, 28, 7, 3), '#8a4a34', shade=0, rim=0, line=2.2) + ''.join(stroke(f'M{x} -70V34', '#fff6e0', 1.3) for x in (-3, 0, 3))


@reach(46, 48)
def sock(colour=TEAL):
    d = 'M-15 -40H13Q15 -14 16 2Q40 12 40 25Q38 36 22 36Q-4 36 -14 18Q-20 6 -15 -40z'
    return body(d, '#fff6e4', ''.join(fill(f'M-30 {y}H50V{y + 9}H-30z', colour) for y in (-26, -8)), fill('M22 0H50V40H26Q16 20 22 0z', colour), fill('M-30 14Q-4 10 2 40H-30z', colour), shade=5)


@reach(34, 46)
def mitten():
    return body('M-20 34V-8C-20 -28 -12 -40 4 -40C20 -40 24 -28 22 -8C30 -14 36 -8 32 2Q28 16 18 20V34z', TEAL, ''.join(fill(star(x, y, 6.5, 4, .4), CREAM) for x, y in ((1, -22), (-8, -4), (8, 2))), shade=6) + body(box(-24, 26, 46, 15, 7), CREAM, stroke('M-12 28V39M-1 28V39M10 28V39', '#d8b8a0', 2.6), shade=3, rim=2)


@reach(28, 52)
def pawn():
    """Of a game of chess"""
    return body('M-22 46Q-24 34 -15 31Q-7 16 -8 -6H8Q7 16 15 31Q24 34 22 46z', '#fff3df', stroke('M-15 32Q0 37 15 32', '#d8a890', 3), shade=6) + body(ellipse(0, -9, 15, 5.4), '#fff3df', shade=2, rim=1) + body(ellipse(0, -26, 17), '#fff3df', shade=5)


@reach(44, 58)
def magnifier():
    """A round window with a handle"""
    glass = radial('#f4fdff', (.6, '#c4ecf4'), (1, '#8accdc'))
    return rod('M0 26V50', WOOD, 11) + body(ellipse(0, -12, 37), GOLD, shade=5) + glass[0] + fill(ellipse(0, -12, 28), glass[1]) + stroke(ellipse(0, -12, 28), INK, 3) + stroke('M-16 -18Q-12 -30 0 -32', '#fff', 5, .9)


@reach(62, 34)
def trumpet():
    """Blows to the left"""
    tube = rod('M-30 -8H46M-12 -8Q-22 -8 -22 4Q-22 16 -12 16H22Q32 16 32 4Q32 -8 22 -8', GOLD, 6)
    return tube + ''.join(rod(f'M{x} -8V-20', GOLD, 5, 2.4) + body(ellipse(x, -23, 5.4, 3.4), TOMATO, shade=1, rim=1, line=2.4) for x in (-4, 7, 18)) + body('M-26 -12Q-46 -14 -56 -28V14Q-46 -2 -26 -4z', GOLD, shade=4) + body(box(44, -14, 10, 12, 3), GOLD, shade=2, rim=1)


@reach(42, 42)
def billiard_ball():
    return body(ellipse(0, 0, 34), '#4a4060', fill(ellipse(-16, -18, 6, 8), '#c9c0e4', .9), shade=9) + fill(ellipse(4, -2, 16), '#fffaf0') + stroke(ellipse(4, -7.5, 4.2) + ellipse(4, 3, 5.4), INK, 3.6)


@reach(38, 56)
def flower_pot():
    petals = ''.join(body(ellipse(12 * math.cos(a), -33 + 12 * math.sin(a), 8.5), '#ff8ab0', line=2.4, shade=1.5, rim=1) for a in (i * math.tau / 6 for i in range(6)))
    return rod('M0 8V-24', LEAF, 5) + body('M2 2Q6 -14 26 -14Q22 4 2 4zM-2 4Q-8 -8 -24 -6Q-20 8 -2 6z', LEAF, shade=2, rim=1.5) + petals + body(ellipse(0, -33, 8), GOLD, shade=2, rim=1, line=2.4) + \
        body('M-22 14H22L16 46Q0 50 -16 46z', '#d9703c', shade=5) + body(box(-27, 6, 54, 13, 5), '#e88a52', shade=3, rim=2)


@reach(44, 44)
def daisy():
    """Like a star that has been cut of paper"""
    return ''.join(body(ellipse(0, -24, 10, 15), '#fffaf0', line=3, shade=2, rim=1).join((f'<g transform="rotate({turn})">', '</g>')) for turn in range(0, 360, 60)) + body(ellipse(0, 0, 13), GOLD, dots('#e08a2c', (-4, -3), (4, -4), (0, 4), (6, 3), (-6, 4), r=1.8), shade=4)


@reach(46, 46)
def dartboard():
    rings = ''.join(body(ellipse(0, 0, r), c, line=0, shade=0, rim=0) for r, c in ((31, '#fff3df'), (22, TOMATO), (14, '#fff3df'), (7, TOMATO)))
    dart = rod('M8 -6L26 -22', GOLD, 5, 2.4) + body('M22 -26L38 -40L40 -28L28 -18z', TEAL, shade=2, rim=1, line=2.6)
    return body(ellipse(0, 0, 39), '#8f5a3c') + rings + dart


@reach(66, 30)
def comb():
    """Its teeth look down, as a saw's do"""
    teeth = ''.join(f'M{x} 0V22Q{x} 25 {x + 3} 25Q{x + 6} 25 {x + 6} 22V0z' for x in range(-54, 52, 11))
    return body(teeth, '#ff8ab0', shade=2, rim=1) + body('M-58 4V-14Q-58 -24 -46 -24H46Q58 -24 58 -14V4z', '#ff8ab0', shade=4)


@reach(50, 48)
def roller_skate():
    wheels = ''.join(body(ellipse(x, 35, 9), GOLD, fill(ellipse(x, 35, 3.4), INK), shade=2, rim=1.5) for x in (-24, 26))
    return wheels + body('M-26 -40H2L6 -14Q34 -10 40 6V16H-30Q-24 -12 -26 -40z', '#fffaf0', fill('M-40 -34H10V-25H-40z', TOMATO), stroke('M-6 -16L8 -20M-4 -7L12 -10M0 2L18 0', TEAL, 4), shade=6) + body(box(-34, 14, 76, 11, 5), TOMATO, shade=3, rim=2)


@reach(24, 52)
def lipstick():
    """Stands like a candle"""
    return body('M-10 -4V-30Q6 -46 10 -44V-4z', TOMATO, shade=3, rim=2) + body(box(-13, -6, 26, 18, 3), GOLD, shade=3) + body(box(-18, 8, 36, 38, 5), '#6a4f9c', fill('M-30 16H30V21H-30z', GOLD), shade=5)


@reach(52, 30)
def bow_tie():
    wing = 'M-4 0L-40 -23Q-47 -25 -47 -17V17Q-47 25 -40 23z'
    return ''.join(group(body(wing, '#ff7a5c', dots('#fff3df', (-34, -10), (-34, 10), (-20, 0), r=4), shade=4), scale=(side, 1)) for side in (1, -1)) + body(box(-10, -12, 20, 24, 7), TOMATO, shade=3)


@reach(26, 84)
def paintbrush():
    """Upright, its hair above"""
    return rod('M0 -20V70', '#ffb93b', 11) + body('M-15 -30H15L11 -8H-11z', '#c4ccdc', stroke('M-14 -22H14', '#8a94ac', 2.6), shade=3) + body('M-16 -32Q-20 -54 -6 -62Q2 -68 6 -78Q22 -56 16 -32z', '#5fb4e0', shade=5)


@reach(26, 84)
def toothbrush():
    bristles = body('M-18 -70H-4V-36H-18z', '#fffaf0', stroke('M-20 -62H-6M-20 -53H-6M-20 -44H-6', '#9fd0e8', 3.4), shade=0, rim=0)
    return bristles + rod('M2 -68V-34Q2 -20 0 -10Q-2 10 0 70', '#ff7f8f', 11)


@reach(56, 26)
def moustache():
    """Flies like a bat"""
    return body('M0 -6Q-12 -22 -26 -10Q-36 2 -51 -10Q-48 18 -24 18Q-8 18 0 6Q8 18 24 18Q48 18 51 -10Q36 2 26 -10Q12 -22 0 -6z', '#8a5a44', stroke('M-8 -4Q-20 -6 -28 6M8 -4Q20 -6 28 6', '#b5805c', 3.4), shade=5)


@reach(54, 28)
def sunglasses():
    lens = lambda x: body(f'M{x - 20} -14H{x + 20}Q{x + 20} 20 {x} 20Q{x - 20} 20 {x - 20} -14z', '#5f4a9c', stroke(f'M{x - 9} -7L{x - 14} 5M{x} -7L{x - 7} 10', '#c4b4f4', 4), shade=5)
    return rod('M-47 -14H47M-8 -10Q0 -16 8 -10', '#ff8ab0', 6) + lens(-25) + lens(25)


@reach(40, 46)
def tooth():
    """Stands like a stone"""
    d = 'M0 -28C10 -38 30 -38 32 -18C34 -2 24 6 22 20C20 34 18 41 12 41C5 41 8 16 0 16C-8 16 -5 41 -12 41C-18 41 -20 34 -22 20C-24 6 -34 -2 -32 -18C-30 -38 -10 -38 0 -28z'
    return body(d, '#fffaf0', stroke('M-20 -20Q-16 -28 -9 -26', '#fff', 5), shade=8) + eyes(0, -8, 9, 3.4) + stroke('M-6 2Q0 7 6 2', INK, 2.8)


@reach(46, 50)
def chef_hat():
    """As white as a ghost"""
    puff = 'M-28 10C-48 2 -46 -28 -24 -28C-18 -46 14 -48 22 -30C44 -32 48 0 28 10z'
    return body(puff, '#fffaf0', stroke('M-12 6Q-16 -8 -10 -18M4 6Q2 -10 8 -20M18 6Q24 -4 20 -14', '#e0c8b8', 3.4), shade=8) + body('M-30 6Q0 16 30 6L28 40Q0 48 -28 40z', '#fffaf0', ''.join(fill(f'M{x} 0h7v50h-7z', TOMATO) for x in (-25, -11, 3, 17)), shade=5)


@reach(36, 54)
def light_bulb():
    glass = radial('#fffdf0', (.6, '#ffe98a'), (1, '#ffc23a'))
    return body('M-13 20H13V40Q0 50 -13 40z', '#b8c0d4', stroke('M-16 27L16 24M-16 35L16 32', '#7f88a4', 3.4), shade=3) + glass[0] + solid('M-13 24Q-13 12 -22 4C-36 -12 -30 -46 0 -47C30 -46 36 -12 22 4Q13 12 13 24z', glass[1], stroke('M-8 20L-9 -4L-3 4L0 -6L4 4L9 -4L8 20', '#d97a2c', 3), line=LINE, shade=5, rim=3)


@reach(44, 44)
def basketball():
    """As round as a pumpkin"""
    return body(ellipse(0, 0, 38), '#ff8a3c', stroke('M-40 0H40M0 -40V40M-28 -30Q-6 0 -28 30M28 -30Q6 0 28 30', '#7a3430', 3.6), shade=9)


@reach(50, 52)
def television():
    """In a frame, as pictures are"""
    screen = box(-33, -16, 50, 44, 9)
    shine = gradient('#a8ecf0', '#4fa8c8')
    return rod('M-4 -28L-20 -45M-4 -28L14 -45', '#b8c0d4', 4, 2.6) + rod('M-28 38L-32 46M28 38L32 46', WOOD, 6) + body(box(-43, -27, 86, 66, 13), '#e0863c', shade=7) + shine[0] + fill(screen, INK) + fill(box(-30, -13, 44, 38, 7), shine[1]) + fill('M-24 19L-8 -8H0L-16 19z', '#fff', .5) + \
        ''.join(body(ellipse(30, y, 5.4), CREAM, shade=1, rim=1, line=2.4) for y in (-10, 6)) + stroke('M25 19H35M25 26H35', '#8a4a2c', 3)


@reach(50, 42)
def camera():
    return body(box(-16, -34, 32, 18, 5), '#8a7ab0', shade=2, rim=2) + body(box(-42, -24, 84, 58, 11), '#6a5a94', fill('M-60 -6H60V18H-60z', '#fff3df'), shade=6) + body(ellipse(0, 6, 22), '#b8c0d4', shade=4) + body(ellipse(0, 6, 14), '#3a5f9c', fill(ellipse(-5, 0, 4.4), '#fff', .9), shade=3, rim=0) + body(box(22, -18, 13, 8, 3), GLOW, shade=1, rim=1, line=2.4)


@reach(34, 50)
def hourglass():
    glass = 'M-20 -32H20Q20 -10 5 0Q20 10 20 32H-20Q-20 10 -5 0Q-20 -10 -20 -32z'
    return body(glass, '#e4f8fa', fill('M-14 -14H14Q8 -6 0 -1Q-8 -6 -14 -14z', GOLD), fill('M-22 34Q-4 8 0 12Q4 8 22 34z', GOLD), stroke('M0 -4V16', GOLD, 3), shade=4) + ''.join(body(box(-28, y, 56, 11, 5), WOOD, shade=2, rim=2) for y in (-43, 32))


@reach(46, 46)
def bicycle_wheel():
    """Round, with spokes, as a web is"""
    spokes = ''.join(f'M0 0L{f(33 * math.cos(a))} {f(33 * math.sin(a))}' for a in (i * math.tau / 10 for i in range(10)))
    return stroke(spokes, INK, 4.6) + stroke(spokes, '#e8eef6', 2) + stroke(ellipse(0, 0, 35), INK, 14) + stroke(ellipse(0, 0, 35), '#8a4a5c', 7.6) + stroke(ellipse(0, 0, 31), '#dfe6f0', 2.6) + body(ellipse(0, 0, 7), GOLD, shade=2, rim=1.5)


@reach(56, 26)
def wrench():
    """Lies among bones"""
    return body('M-50 -7L-38 -4L-36 4L-48 12Q-36 20 -26 9L26 8Q34 20 48 12L38 5V-5L49 -13Q34 -20 26 -9H-26Q-38 -20 -50 -7z', '#b8c0d4', fill(box(-18, -3, 36, 6, 3), '#8a94ac'), shade=5)


@reach(56, 30)
def dumbbell():
    return rod('M-24 0H24', '#b8c0d4', 9) + ''.join(body(box(x, -h, 13, 2 * h, 5), c, shade=4, rim=2) for x, h, c in ((-50, 16, '#4fae9c'), (-37, 24, TEAL), (24, 24, TEAL), (37, 16, '#4fae9c')))


@reach(42, 50)
def traffic_cone():
    """Pointed, as a witch's hat is"""
    return body(box(-37, 32, 74, 13, 5), '#e8642c', shade=3, rim=2) + body('M-7 -42Q0 -48 7 -42L26 35H-26z', '#ff7a3c', fill('M-40 -18H40V-4H-40zM-40 10H40V24H-40z', '#fffaf0'), shade=7)


@reach(50, 38)
def teacup():
    return rod('M26 -14Q46 -16 43 2Q40 16 20 16', TEAL, 7) + body(ellipse(-2, 28, 40, 7), '#fffaf0', shade=2, rim=2) + body('M-34 -24H30Q32 26 -2 26Q-36 26 -34 -24z', TEAL, fill(star(-2, 4, 11, 5, .5), GOLD), shade=7) + body(ellipse(-2, -24, 32, 7), '#8a4a34', shade=0, rim=0)


@reach(46, 44)
def drum():
    """As round as a barrel"""
    ropes = ''.join(f'M{x} -14L{x + 10} 26L{x + 20} -14' for x in range(-40, 40, 20))
    return body('M-38 -18V24Q0 44 38 24V-18z', TOMATO, stroke(ropes, '#fff3df', 4), fill('M-50 20Q0 42 50 20V46H-50z', GOLD), shade=7) + body(ellipse(0, -18, 39, 14), '#fff3df', shade=0, rim=2) + rod('M-14 -20L20 -36M12 -18L-22 -36', WOOD, 4.4, 2.6)


@reach(62, 40)
def airplane():
    """Looks to the left, as fish do"""
    return body('M34 -6L48 -32L58 -30L54 0z', TOMATO, shade=3, rim=2) + body('M-52 6Q-50 -14 -22 -16L54 -6Q60 2 50 8L-20 20Q-50 20 -52 6z', '#fffaf0', fill('M-60 6H70V13H-60z', SKY), ''.join(fill(ellipse(x, -3, 4.4), '#4f88c0') for x in (-14, 0, 14)), shade=6) + \
        body('M-14 8H16L34 32H22z', TOMATO, shade=3, rim=2) + fill('M-46 -1Q-42 -9 -31 -10V-1z', '#4f88c0') + rod('M-54 -10V20', GOLD, 4, 2.4)


@reach(30, 62)
def tie():
    """Waves like weed"""
    return body('M-11 -54H11L7 -36H-7z', LEAF, shade=2, rim=2) + body('M-7 -36H7Q20 -6 16 8Q12 24 20 38L4 56L-14 40Q-8 20 -12 4Q-16 -10 -7 -36z', LEAF, stroke('M-20 -12L24 -26M-20 8L26 -6M-18 30L26 14M-14 50L26 34', '#fff6d0', 5), shade=5)


@reach(30, 72)
def mop():
    """Its fringe hangs down like many arms"""
    strands = ''.join(rod(f'M{x * .4} 12Q{x * 1.1} 30 {x} {62 - abs(x) * .4}', c, 7, 2.8) for x, c in ((-21, '#fff3df'), (21, '#fff3df'), (-13, '#f0dcc8'), (13, '#f0dcc8'), (-5, '#fff3df'), (5, '#fff3df')))
    return rod('M0 -66V6', WOOD, 7) + strands + body(box(-14, 2, 28, 14, 5), TOMATO, shade=3, rim=2)


@reach(40, 58)
def saxophone():
    """Stands like a sea horse"""
    d = 'M-8 -44C4 -40 2 -10 2 16C2 38 24 36 24 14'
    return stroke(d, INK, 22) + rod('M-8 -44Q-20 -50 -26 -42', GOLD, 5) + stroke(d, '#e09a2c', 15) + stroke(d, GOLD, 9) + body('M14 12Q12 -6 4 -12Q24 -18 38 -8Q34 2 33 14z', GOLD, shade=3, rim=2) + \
        ''.join(body(ellipse(x, y, 5), CREAM, line=2.4, shade=1, rim=1) for x, y in ((1, -24), (2, -8), (3, 8)))


@reach(42, 50)
def disco_ball():
    """A bubble that glitters"""
    net = stroke('M-40 -10H40M-40 6H40M-40 22H40M-34 -25H34', '#7a88b8', 2.6) + ''.join(stroke(f'M0 -32Q{x} 4 0 40', '#7a88b8', 2.6) for x in (-62, -30, 0, 30, 62))
    return rod('M0 -34V-45', GOLD, 5) + body(ellipse(0, 4, 35), '#c4d0f0', fill('M-22 -8H-9V4H-22zM6 8H18V20H6zM10 -22H20V-11H10z', '#fff'), fill('M-8 8H4V20H-8zM18 -8H30V4H18z', '#ff9ad0'), fill('M-6 -22H5V-11H-6zM-24 8H-12V20H-24z', '#8fe8e0'), net, shade=8)


@reach(44, 52)
def teddy():
    fur = '#c98a52'
    parts = ''.join(body(ellipse(x, y, rx, ry), fur, shade=2, rim=1.5) for x, y, rx, ry in ((-30, 10, 9, 13), (30, 10, 9, 13), (-17, 40, 13, 9), (17, 40, 13, 9), (-20, -38, 10, 10), (20, -38, 10, 10)))
    return parts + body(ellipse(0, 20, 25, 24), fur, fill(ellipse(0, 23, 14, 14), '#f0cf9a'), shade=5) + body(ellipse(0, -18, 28, 23), fur, shade=5) + fill(ellipse(0, -9, 12, 9), '#f0cf9a') + eyes(0, -22, 11, 3.4) + fill(ellipse(0, -13, 4.4, 3.2), INK) + stroke('M-5 -6Q0 -2 5 -6', INK, 2.6) + body('M-12 3L0 8L12 3V16L0 11L-12 16z', TOMATO, shade=1, rim=1, line=2.4)


@reach(38, 52)
def spinning_top():
    return rod('M0 -24V-45', WOOD, 7) + body('M-34 -8Q-34 -26 0 -26Q34 -26 34 -8Q28 20 0 46Q-28 20 -34 -8z', TEAL, fill('M-50 -10Q0 4 50 -10V2Q0 18 -50 2z', GOLD), fill('M-50 14Q0 32 50 14V22Q0 42 -50 22z', TOMATO), shade=7)


@reach(58, 36)
def accordion():
    """Folded like a caterpillar"""
    folds = ''.join(body(box(-28 + i * 9.4, -22 + (i % 2) * 3, 10, 44 - (i % 2) * 6, 3), ('#fff3df', TOMATO)[i % 2], line=2.6, shade=1, rim=0) for i in range(6))
    return folds + body(box(-52, -28, 26, 56, 7), '#4a7fc0', dots('#fffaf0', *((x, y) for x in (-44, -34) for y in (-16, -5, 6, 17)), r=3.2), shade=4) + body(box(26, -28, 26, 56, 7), '#4a7fc0', ''.join(fill(box(31, y, 15, 6, 2), '#fffaf0') for y in (-20, -10, 0, 10)), shade=4)


@reach(42, 54)
def anchor():
    """Stands like a pickaxe"""
    d = 'M0 -26V42M-17 -14H17M-34 16Q-28 42 0 42Q28 42 34 16'
    return stroke(ellipse(0, -36, 8.5), INK, 12) + stroke(d, INK, 16) + stroke(ellipse(0, -36, 8.5), '#7f8cc0', 6) + stroke(d, '#7f8cc0', 9) + body('M-42 22L-33 6L-24 20zM42 22L33 6L24 20z', '#7f8cc0', shade=2, rim=1) + group(stroke(d, '#c4ccf0', 2.8), x=-2, y=-2)


@reach(30, 56)
def cactus():
    pot = body('M-20 28H20L15 50H-15z', '#d9703c', shade=4) + body(box(-24, 22, 48, 10, 4), '#e88a52', shade=2, rim=2)
    return rod('M-12 6Q-24 6 -23 -10M12 -2Q24 -2 23 -18', '#5fae5a', 11) + body(box(-13, -46, 26, 72, 13), '#5fae5a', stroke('M-4 -36V20M5 -36V20', '#3f8a4a', 2.6), shade=5) + pot + body(star(2, -46, 10, 5, .55), '#ff8ab0', shade=1, rim=1, line=2.6)


study('studies/hidden_goods', globals())
