"""Food that can be hidden in a picture"""
from thing import *


@reach(48, 58)
def banana():
    """Hangs like a crescent moon"""
    d = 'M22 -42C-14 -40 -40 -8 -28 26C-22 42 -2 48 14 40C20 37 20 31 14 30C-6 26 -10 -10 24 -30C30 -34 30 -42 22 -42z'
    return body('M20 -40L26 -52L34 -49L29 -34z', '#a8762f', shade=2, rim=1) + body(d, '#ffd83d', stroke('M20 -38C-10 -26 -28 2 -16 34', '#d99a2b', 3.4, .8), fill(ellipse(16, 36, 6, 5), '#8a5a34'))


@reach(56, 46)
def pretzel():
    """Like a rope that has been wound up"""
    d = 'M-9 33C-40 28 -50 -10 -33 -26C-16 -40 8 -20 16 8C20 22 26 32 30 36M9 33C40 28 50 -10 33 -26C16 -40 -8 -20 -16 8C-20 22 -26 32 -30 36M-9 33Q0 36 9 33'
    salt = ''.join(fill(box(x - 2.6, y - 2.6, 5.2, 5.2, 1.4), '#fffaf2') for x, y in ((-36, -12), (-24, -27), (24, -27), (37, -10), (-31, 14), (33, 13), (0, 33), (0, -14), (-11, 4), (12, 4)))
    return stroke(d, INK, 21) + stroke(d, '#a85a26', 14.5) + stroke(d, '#d98a3c', 8) + group(stroke(d, '#f6bd74', 2.6), x=-1.6, y=-2) + salt


@reach(44, 44)
def donut(r=38):
    """Hangs like a life belt"""
    icing = smooth(*((r * k * math.cos(math.radians(i * 20)), r * k * math.sin(math.radians(i * 20))) for i in range(18) for k in ((.93, .84, .9)[i % 3],)))
    dots = ''.join(group(rod('M-3 0H3', c, 3.4, 0), x=r * .64 * math.cos(a), y=r * .64 * math.sin(a), turn=i * 67) for i in range(11) for a, c in ((i * math.tau / 11, ('#fffaf2', GOLD, '#8ff0e0')[i % 3]),))
    return body(ellipse(0, 0, r), '#dd9a4c') + body(icing, '#ff7fae', dots, line=0, shade=4, rim=2.4) + body(ellipse(0, 0, r * .33), '#7a4a5c', shade=0, rim=0, line=3)


@reach(54, 44)
def cheese():
    """A wedge, thick at its left"""
    top = 'M-46 -4L-30 -26Q10 -26 46 14L-46 14z'
    holes = fill(ellipse(-30, 16, 7, 6) + ellipse(-6, 25, 5) + ellipse(14, 17, 6, 5) + ellipse(-39, 30, 4), '#d9912b')
    return body('M-46 -2Q-42 -30 -26 -30Q14 -26 48 10V34Q46 37 42 37H-42Q-46 37 -46 33z', '#ffc93a', fill('M-50 -2Q-42 -34 -26 -34Q14 -26 52 8Q0 -4 -50 -2z', '#ffe88a'), holes)


@reach(36, 54)
def pear():
    """Hangs like a lantern"""
    d = 'M0 -30C12 -30 13 -18 15 -8C18 2 29 8 28 23C27 38 13 42 0 42C-13 42 -27 38 -28 23C-29 8 -18 2 -15 -8C-13 -18 -12 -30 0 -30z'
    return body('M3 -32Q16 -50 30 -42Q22 -28 5 -29z', LEAF, shade=2, rim=1.5) + rod('M0 -30Q0 -40 -3 -45', '#8a5a34', 4, 2.6) + body(d, '#c8dc4a', fill(ellipse(13, 22, 11, 14), '#f0a04a', .55), fill(ellipse(-13, 15, 4.5, 9), '#fffbe0', .8))


@reach(60, 28)
def carrot():
    """Points to the right, like a pennant"""
    return rod('M-30 -4Q-44 -16 -50 -14M-30 0H-50M-30 4Q-42 16 -49 15', LEAF, 6, 2.8) + body('M-32 -15Q-22 -20 -14 -17L44 -3Q49 0 44 3L-14 17Q-22 20 -32 15Q-37 0 -32 -15z', '#ff8a3c', stroke('M-20 -14Q-16 -8 -18 -4M-2 14Q1 8 -1 4M14 -9Q17 -5 15 -1', '#c85a28', 2.8))


@reach(42, 74)
def lollipop():
    """A wheel on a stick"""
    return rod('M0 30V66', '#fff3df', 6) + body(ellipse(0, 0, 34), '#ff7f8f', ''.join(stroke(f'M0 0Q{f(20 * math.cos(a + .9))} {f(20 * math.sin(a + .9))} {f(40 * math.cos(a))} {f(40 * math.sin(a))}', '#fff6ea', 7.5) for a in (i * math.tau / 6 for i in range(6))))


@reach(36, 68)
def pineapple():
    leaves = ''.join(body(f'M-6 -18Q{x} -34 {x * 1.5} {y}Q{x * .2 + 6} -34 6 -18z', LEAF, shade=2, rim=1.5, line=2.8) for x, y in ((-18, -42), (18, -42), (-8, -54), (9, -54), (0, -60)))
    net = ''.join(stroke(f'M{x} -24L{x + 44} 44M{x + 44} -24L{x} 44', '#b5762a', 2.6) for x in range(-80, 50, 15))
    return leaves + body(smooth((0, -22), (20, -15), (28, 10), (20, 36), (0, 42), (-20, 36), (-28, 10), (-20, -15)), '#f0b03a', net)


@reach(54, 40)
def croissant():
    """Lies like a moon, its horns down"""
    d = 'M-46 26C-50 0 -34 -30 0 -31C34 -30 50 0 46 26C44 33 36 32 34 24C28 8 18 3 0 3C-18 3 -28 8 -34 24C-36 32 -44 33 -46 26z'
    return body(d, '#e9a04a', stroke('M-36 -16Q-26 -4 -24 12M-18 -30Q-10 -14 -11 6M18 -30Q10 -14 11 6M36 -16Q26 -4 24 12', '#a8602a', 3.4), stroke('M-30 -14Q-24 -20 -20 -22M-6 -27H6', '#ffdf9a', 4), shade=7)


@reach(42, 50)
def cupcake():
    cup = body('M-29 8H29L21 43Q0 48 -21 43z', TEAL, ''.join(stroke(f'M{x} 8L{f(x * .72)} 48', dark(TEAL, .3), 3) for x in (-18, -6, 6, 18)), shade=5)
    cream = ''.join(body(smooth((-w, y), (-w * .9, y - 13), (0, y - 17), (w * .9, y - 13), (w, y), (0, y + 9)), c, shade=4, rim=2) for w, y, c in ((35, 7, '#fff1dc'), (26, -8, '#ffd0dc'), (14, -22, '#fff1dc')))
    return cup + cream + body(ellipse(0, -39, 7.5), TOMATO, shade=2, rim=2)


@reach(46, 46)
def pizza():
    """Round and whole"""
    spots = ''.join(body(ellipse(x, y, 7.5), '#d8402f', line=1.8, shade=1.5, rim=1) for x, y in ((-14, -14), (14, -11), (-17, 9), (3, 18), (19, 11), (0, 0)))
    leaves = ''.join(group(fill('M0 -6Q5 0 0 6Q-5 0 0 -6z', LEAF), x=x, y=y, turn=turn) for x, y, turn in ((2, -22, 40), (-6, 11, -50), (10, 2, 70), (-24, -3, 10)))
    return body(ellipse(0, 0, 40), '#e0953a') + body(ellipse(0, 0, 32), '#ffd45a', spots, leaves, line=0, shade=4, rim=1)


@reach(52, 34)
def melon():
    """A slice that floats like a boat"""
    return body('M-46 -22H46C46 8 26 27 0 27C-26 27 -46 8 -46 -22z', '#4f9f3f', fill('M-41 -30H41C41 2 22 20 0 20C-22 20 -41 2 -41 -30z', '#eaf6c0'), fill('M-36 -30H36C36 -1 20 14 0 14C-20 14 -36 -1 -36 -30z', '#ff5f5f'),
                dots('#4a2038', (-20, -10), (-7, -3), (7, -10), (20, -8), (0, 6), (-13, 3), (12, 2), r=3))


@reach(50, 38)
def fried_egg():
    """As white as a cloud"""
    d = smooth((-40, 2), (-34, -16), (-16, -20), (0, -29), (20, -22), (36, -18), (43, 2), (32, 16), (14, 18), (-2, 28), (-18, 20), (-34, 20), tension=.75)
    return body(d, '#fffaf0', shade=8) + body(ellipse(2, -3, 15, 13.5), '#ffb52e', fill(ellipse(-3, -9, 5, 3.4), '#fff', .85), shade=4, rim=2, line=2.4)


@reach(46, 54)
def broccoli():
    """Stands like a tree"""
    crown = smooth((-36, 4), (-42, -12), (-30, -26), (-20, -40), (-2, -46), (16, -42), (28, -28), (41, -14), (36, 4), (18, 10), (0, 6), (-18, 10), tension=.8)
    return body('M-12 2H12L9 34Q10 48 0 48Q-10 48 -9 34z', '#b5d66a', stroke('M-4 10V40', '#8fb04a', 3)) + body('M-8 14L-26 0L-20 -6L-4 4zM8 14L26 0L20 -6L4 4z', '#b5d66a', shade=2, rim=1) + \
        body(crown, '#5f9f3f', dots('#7cc04f', (-24, -10), (-8, -24), (12, -26), (24, -10), (0, -6), (-14, -34), r=7), dots('#4a8434', (-14, -12), (8, -14), (-2, -36), (30, -2), (-32, -1), r=3.4), shade=8)


@reach(44, 44)
def cinnamon_roll():
    """Cut like a log, with its years"""
    d = 'M3 0C3 -7 -8 -7 -9 1C-9 11 6 14 13 6C21 -5 9 -19 -4 -17C-21 -15 -25 5 -14 17C-3 28 20 24 26 8C31 -8 22 -24 8 -29'
    return body(ellipse(0, 0, 38), '#e0a05a') + stroke(d, '#8a4a2a', 5.4) + stroke('M-30 -8Q-32 12 -18 26M10 34Q26 30 32 14', '#ffdca0', 4, .8) + fill(smooth((-22, -30), (-4, -37), (16, -33), (12, -24), (2, -27), (-4, -18), (-10, -25), (-20, -20)), '#fffaf0')


@reach(74, 28)
def baguette():
    """Floats like a log"""
    return body('M-66 4C-66 -14 -44 -20 -20 -20H24C48 -20 66 -12 66 2C66 16 46 20 24 20H-20C-44 20 -66 18 -66 4z', '#e0984a', ''.join(body(f'M{x} -12Q{x + 12} -10 {x + 18} 10Q{x + 4} 8 {x} -12z', '#ffe0a0', line=0, shade=0, rim=0) + stroke(f'M{x} -12Q{x + 4} 8 {x + 18} 10', '#a8602a', 2.6) for x in (-46, -20, 6, 32)), shade=7)


@reach(70, 28)
def hot_dog():
    bun = 'M-54 -2C-54 -20 -40 -22 -24 -22H24C40 -22 54 -20 54 -2C54 18 40 22 24 22H-24C-40 22 -54 18 -54 -2z'
    return body(bun, '#efb25a', shade=7) + body('M-64 -3C-64 -13 -54 -13 -44 -12Q0 -6 44 -12C54 -13 64 -13 64 -3C64 6 52 8 44 8Q0 12 -44 8C-52 8 -64 6 -64 -3z', '#d8523a', shade=4, rim=2.4) + stroke('M-46 0Q-38 -9 -30 0T-14 0T2 0T18 0T34 0T48 -3', '#ffd83d', 5)


@reach(38, 48)
def strawberry():
    """Hangs like a lantern"""
    d = 'M0 -24C14 -34 34 -26 32 -8C30 14 14 34 0 41C-14 34 -30 14 -32 -8C-34 -26 -14 -34 0 -24z'
    return body(d, '#ee3f4a', dots('#ffd98c', (-16, -10), (0, -12), (16, -10), (-10, 4), (8, 4), (0, 18), (18, 6), (-8, 28), r=2.8), shade=8) + body('M0 -18L-10 -14L-22 -20L-12 -28L-16 -38L-3 -32L4 -42L8 -31L20 -35L14 -26L22 -18L10 -14z', LEAF, shade=2, rim=2)


@reach(56, 34)
def candy():
    """Wrapped, with two wings"""
    wing = 'M-18 0L-46 -22Q-42 -8 -50 0Q-42 8 -46 22z'
    return ''.join(group(body(wing, '#8fe0d0', stroke('M-22 0L-42 -12M-22 0H-44M-22 0L-42 12', '#4fa89c', 2.6), shade=3, rim=2), scale=(side, 1)) for side in (1, -1)) + body(ellipse(0, 0, 23), '#ff7f8f', ''.join(stroke(f'M0 0Q{f(12 * math.cos(a + .9))} {f(12 * math.sin(a + .9))} {f(28 * math.cos(a))} {f(28 * math.sin(a))}', '#fff6ea', 5.4) for a in (i * math.tau / 5 for i in range(5))))


@reach(46, 46)
def cookie():
    """Somebody has taken a bite"""
    d = 'M26 -28A38 38 0 1 0 38 4Q28 6 26 -3Q15 -4 18 -14Q12 -26 26 -28z'
    return body(d, '#d9964a', dots('#5f3428', (-14, -18), (4, -24), (-24, 3), (-6, -1), (8, 10), (-12, 20), (10, 28), (26, 18), r=4.6), shade=7)


@reach(38, 46)
def toast():
    """Stands upright like a stone"""
    d = 'M-28 40V-8Q-36 -14 -32 -28Q-26 -40 0 -40Q26 -40 32 -28Q36 -14 28 -8V40z'
    return body(d, '#c8803c') + body('M-20 33V-11Q-26 -17 -23 -25Q-18 -32 0 -32Q18 -32 23 -25Q26 -17 20 -11V33z', '#ffe2a8', line=0, shade=4, rim=2) + body('M-11 -6L9 -11L13 6L-8 10z', '#fff3a0', line=2.6, shade=2, rim=1.5)


@reach(34, 62)
def ice_cream():
    cone = body('M-24 -6H24L4 52Q0 58 -4 52z', '#e8a95a', ''.join(stroke(f'M{x} -10L{x + 30} 56M{-x} -10L{-x - 30} 56', '#b5702c', 2.4) for x in (-44, -28, -12, 4)), shade=4)
    return cone + body(smooth((-27, -6), (-27, -26), (0, -38), (27, -26), (27, -6), (18, 1), (9, -4), (0, 3), (-9, -4), (-18, 1)), '#ffb0c8', fill(ellipse(-10, -24, 6, 4), '#fff', .8)) + body(ellipse(6, -45, 8.5), TOMATO, shade=2, rim=2)


@reach(44, 44)
def lemon_slice():
    """Round, with spokes"""
    wedges = ''.join(group(fill('M0 -4L-9 -26Q0 -31 9 -26z', '#ffe45a'), turn=turn) for turn in range(0, 360, 45))
    return body(ellipse(0, 0, 38), '#ffc92e') + body(ellipse(0, 0, 32), '#fffbe0', wedges, line=0, shade=4, rim=0)


@reach(46, 38)
def burger():
    top = 'M-38 -4C-40 -24 -20 -32 0 -32C20 -32 40 -24 38 -4z'
    return body('M-37 14H37Q38 30 26 31H-26Q-38 30 -37 14z', '#e99a42', shade=4) + body('M-39 7H39Q42 18 34 18H-34Q-42 18 -39 7z', '#7a4030', shade=2, rim=1) + body('M-36 0H36L26 7L18 15L8 7H-36z', '#ffd23d', shade=0, rim=1, line=2.6) + \
        body(smooth((-41, 0), (-30, -5), (0, -6), (30, -5), (41, 0), (31, 5), (20, 1), (10, 5), (0, 1), (-10, 5), (-20, 1), (-31, 5)), LEAF, shade=1, rim=1, line=2.6) + body(top, '#e99a42', ''.join(group(fill(ellipse(0, 0, 3.8, 2), '#fff3d0'), x=x, y=y, turn=t) for x, y, t in ((-18, -15, -30), (-4, -23, 5), (12, -20, 20), (22, -12, 40), (2, -12, -10))))


@reach(40, 46)
def mushroom():
    return body('M-12 0H12Q10 20 15 36Q0 43 -15 36Q-10 20 -12 0z', '#fff3df') + body('M-35 2C-36 -26 -18 -40 0 -40C18 -40 36 -26 35 2Q0 14 -35 2z', TOMATO, dots('#fff6e8', (-17, -16), (6, -25), (19, -8), (-2, -3), r=6.4), shade=7)


@reach(46, 38)
def potato():
    d = smooth((-40, 2), (-30, -20), (-6, -27), (20, -29), (40, -12), (38, 12), (16, 27), (-14, 28), (-34, 20))
    return body(d, '#d9a860', dots('#a87a3e', (-20, -6), (2, -14), (18, 4), (-6, 12), (24, -14), r=3.2), shade=8)


@reach(28, 58)
def ice_lolly():
    """Stands like a crystal"""
    return rod('M0 20V48', '#f0cf9a', 9) + body('M-20 24V-26Q-20 -48 0 -48Q20 -48 20 -26V24Q20 29 14 29H-14Q-20 29 -20 24z', '#6fdce0', fill('M-30 -60H30V-20Q0 -12 -30 -20z', '#ff8ab0'), fill('M-30 10Q0 2 30 10V40H-30z', '#ffe06a'), stroke('M-8 -34V16', '#ffffff', 4, .55))


study('studies/hidden_foods', globals())
