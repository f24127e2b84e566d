"""Animals that can be hidden in a picture"""
from thing import *


@reach(54, 54)
def starfish():
    arms = star(0, 2, 42, 5, .5)
    dots = ''.join(fill(ellipse(r * math.cos(a), 2 + r * math.sin(a), 2.6), '#ffd9a0') for r in (17, 26) for a in (math.radians(i * 72 - 90) for i in range(5)))
    face = ''.join(fill(ellipse(x, -2, 3.2, 4), INK) + fill(ellipse(x - 1, -3.4, 1.2), '#fff') for x in (-7, 7)) + stroke('M-6 7Q0 13 6 7', INK, 2.6)
    return f'<path d="{arms}" fill="{INK}" stroke="{INK}" stroke-width="17" stroke-linejoin="round"/><path d="{arms}" fill="#ff8a5c" stroke="#ff8a5c" stroke-width="10.500" stroke-linejoin="round"/>' + \
        stroke('M-3 -36L-9 -18', '#ffd0a8', 4, .9) + dots + face


@reach(44, 64)
def fish():
    """Hangs by its tail"""
    tail = body('M0 -30C-8 -40 -22 -44 -24 -56Q-8 -58 0 -46Q8 -58 24 -56C22 -44 8 -40 0 -30z', '#4f9fd0', stroke('M-14 -50L-6 -42M14 -50L6 -42', '#2f6f9f', 2.4), shade=3, rim=2)
    trunk = smooth((0, -38), (14, -20), (23, 6), (18, 34), (0, 52), (-18, 34), (-23, 6), (-14, -20))
    scales = ''.join(stroke(f'M{x - 6} {y}q6 7 12 0', '#3f86b4', 2.4) for x, y in ((-6, -14), (6, -14), (-12, -3), (0, -3), (12, -3), (-6, 8), (6, 8)))
    eyes = ''.join(fill(ellipse(x, 26, 6), '#fff') + fill(ellipse(x, 28, 3), INK) for x in (-9, 9))
    return tail + body('M-22 0L-36 12L-20 18zM22 0L36 12L20 18z', '#4f9fd0', shade=2, rim=1) + body(trunk, '#6fbbe4', fill('M-30 18Q0 30 30 18V60H-30z', '#d4eef8'), scales) + eyes + body(ellipse(0, 45, 7, 4.5), '#ff9a8a', shade=0, rim=0, line=2.6)


@reach(54, 48)
def duck():
    """Made of rubber, looks to the left"""
    trunk = 'M-20 -4C-30 12 -24 36 2 36C30 36 44 20 44 -4Q34 6 22 2Q6 -6 -2 -2z'
    head = ellipse(-12, -20, 21, 20)
    beak = body('M-30 -22Q-46 -24 -47 -14Q-40 -6 -28 -10z', '#ff8a3c', stroke('M-45 -15Q-37 -15 -30 -16', '#b5482c', 2.4), shade=2, rim=1.5)
    wing = body('M4 8Q20 4 30 8Q28 24 14 24Q2 22 4 8z', '#ffc92e', shade=3, rim=2, line=2.4)
    return body(trunk, '#ffdb45') + beak + body(head, '#ffdb45', shade=5) + wing + fill(ellipse(-17, -24, 4.6, 5.6), INK) + fill(ellipse(-18.5, -26, 1.8), '#fff')


@reach(36, 54)
def penguin():
    """Stands upright among other birds"""
    feet = body(ellipse(-11, 43, 10, 5), '#ff9a3c', shade=1, rim=1) + body(ellipse(11, 43, 10, 5), '#ff9a3c', shade=1, rim=1)
    wings = ''.join(body(f'M{side * 20} -10Q{side * 36} 6 {side * 30} 26Q{side * 20} 20 {side * 20} 8z', '#4a4476', shade=2, rim=1.5) for side in (-1, 1))
    trunk = smooth((0, -48), (18, -42), (24, -22), (27, 10), (20, 38), (0, 44), (-20, 38), (-27, 10), (-24, -22), (-18, -42))
    front = smooth((0, -24), (9, -34), (17, -24), (16, -10), (19, 12), (14, 34), (0, 39), (-14, 34), (-19, 12), (-16, -10), (-17, -24), (-9, -34))
    return feet + wings + body(trunk, '#4a4476', fill(front, '#fffaf0'), shade=7) + eyes(0, -24, 8, 3.4) + body('M-7 -17H7L0 -8z', '#ffb03a', shade=1, rim=1, line=2.4)


@reach(48, 42)
def snail(shell='#e9a04a'):
    """Its shell is wound like a rope"""
    trunk = body('M-44 34Q-30 26 -16 28H22Q26 10 28 -4Q34 -16 42 -6Q44 14 40 34Q30 36 -44 34z', '#ffd9a0', shade=4, rim=2)
    horns = rod('M30 -8L24 -24M39 -9L43 -24', '#ffd9a0', 4, 2.4) + fill(ellipse(24, -25, 4.4) + ellipse(43, -25, 4.4), INK)
    spiral = 'M2 2C2 -5 -9 -5 -10 3C-10 13 5 16 11 7C18 -4 5 -17 -8 -14C-22 -10 -25 6 -15 17'
    return horns + trunk + body(ellipse(-4, 2, 29), shell, stroke(spiral, dark(shell, .45), 5), shade=7) + stroke('M32 10q4 4 8 1', INK, 2.6)


@reach(54, 42)
def sheep():
    """Looks to the left, as soft as a cloud"""
    legs = rod('M-16 18V34M-2 20V35M18 20V35M29 18V33', '#6a4f6c', 6, 2.8)
    wool = smooth((-30, 2), (-32, -14), (-18, -24), (-4, -31), (12, -28), (28, -24), (42, -12), (42, 4), (34, 18), (16, 22), (0, 24), (-18, 20), tension=.85)
    return legs + body(wool, '#fffaf0', stroke('M-8 -14Q2 -22 8 -12M14 -8Q24 -16 30 -4M-6 4Q4 -2 10 8', '#e0cfc4', 3.4), shade=8) + body('M-50 -6Q-48 -22 -34 -22Q-20 -20 -20 -6Q-24 12 -36 12Q-50 10 -50 -6z', '#6a4f6c', shade=3, rim=2) + \
        body(smooth((-48, -18), (-38, -28), (-26, -26), (-20, -18), (-34, -14)), '#fffaf0', shade=2, rim=1, line=2.6) + ''.join(fill(ellipse(x, -7, 3.8, 4.6), '#fff') + fill(ellipse(x - .8, -6, 2.2, 2.8), INK) for x in (-41, -30))


@reach(52, 38)
def turtle():
    """Like a stone, until it looks up; to the left"""
    skin = '#9ccc5a'
    legs = ''.join(body(ellipse(x, 24, 10, 8), skin, shade=2, rim=1) for x in (-14, 24))
    return body('M40 14L50 20L38 22z', skin, shade=1, rim=1) + legs + body('M-48 4Q-50 -14 -36 -14Q-24 -14 -24 2L-14 18H-30Q-46 18 -48 4z', skin, shade=4, rim=2) + \
        body('M-26 19C-24 -14 -8 -27 10 -27C30 -27 42 -12 44 19Q10 28 -26 19z', '#4f9f6a', stroke('M2 -24L-6 -6L4 8L20 8L28 -6L18 -24M-6 -6L-22 2M4 8L0 22M20 8L24 22M28 -6L42 0', '#2f6f50', 3), shade=7) + eyes(-40, -3, 0, 3.4) + stroke('M-47 5q4 5 9 3', INK, 2.6)


@reach(40, 50)
def rabbit():
    """Sits among the cats"""
    ears = ''.join(body(f'M{x - 6} -18Q{x - 10 + t} -46 {x + t} -46Q{x + 10 + t} -46 {x + 7} -18z', '#fff3ea', fill(f'M{x - 2} -20Q{x - 4 + t} -40 {x + t} -40Q{x + 4 + t} -40 {x + 3} -20z', '#ffb0c0'), shade=2, rim=1) for x, t in ((-10, -4), (10, 5)))
    trunk = body(smooth((0, -2), (20, 8), (27, 30), (16, 42), (-16, 42), (-27, 30), (-20, 8)), '#fff3ea', fill(ellipse(0, 28, 13, 13), '#fff'), shade=6)
    return ears + trunk + body(ellipse(0, -8, 23, 19), '#fff3ea', shade=5) + eyes(0, -11, 9, 3.6) + fill('M-4 -3H4L0 2z', '#ff7f9a') + stroke('M0 2v3M-6 6Q0 9 6 6', INK, 2.4) + body(ellipse(-12, 40, 9, 5), '#fff3ea', shade=1, rim=1) + body(ellipse(12, 40, 9, 5), '#fff3ea', shade=1, rim=1)


@reach(48, 40)
def hedgehog():
    """A ball of thorns, looks to the left"""
    spikes = star(8, 0, 38, 17, .78)
    return ''.join(body(ellipse(x, 31, 8, 5), '#f0c49a', shade=1, rim=1) for x in (-14, 20)) + body(spikes, '#8a5a44', stroke('M6 -20l-4 9M22 -14l-6 8M26 6l-9 2M4 2l-5 8M14 18l-7 3M-4 -8l-6 6', '#5c3a38', 3.4), shade=7) + \
        body('M-10 -14Q-16 24 -12 26Q-30 26 -42 12Q-44 6 -38 4Q-26 -12 -10 -14z', '#f0c49a', shade=4, rim=2) + fill(ellipse(-42, 8, 5), INK) + eyes(-24, 2, 0, 3.6) + stroke('M-30 15q5 4 10 1', INK, 2.6)


@reach(44, 46)
def ladybug():
    """Round and red like an apple"""
    legs = rod('M-30 -8L-39 -13M-33 8H-42M-28 22L-37 29M30 -8L39 -13M33 8H42M28 22L37 29', '#4a3050', 4, 2)
    return legs + rod('M-9 -30L-15 -41M9 -30L15 -41', '#4a3050', 3.4, 2) + body(ellipse(0, -21, 19, 15), '#4a3050', shade=3, rim=2) + body(ellipse(0, 6, 33, 32), TOMATO, dots('#4a3050', (-17, -6), (17, -6), (-19, 14), (19, 14), (-8, 26), (8, 26), r=5.6), stroke('M0 -28V40', '#4a3050', 4), shade=7) + \
        ''.join(fill(ellipse(x, -26, 4.4, 5), '#fff') + fill(ellipse(x, -25, 2.4, 3), INK) for x in (-8, 8))


study('studies/hidden_beasts', globals())
