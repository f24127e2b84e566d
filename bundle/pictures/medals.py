"""The nine medals of a cook, each on its ribbon. Who has not earned one sees its place on the wall."""
import quilla
from effects import heart
from kit import *
from map import padlock

W, H = 112, 128
SILVER, BRONZE = '#cfd9e6', '#e0935a'


def wheel(r=20):
    """A ship's"""
    spokes = ''.join(group(stroke(f'M0 0V{-r - 6}', INK, 8) + stroke(f'M0 0V{-r - 6}', '#fff1d6', 3.6), turn=45 * i) for i in range(8))
    ring = stroke(ellipse(0, 0, r * .72), INK, 11) + stroke(ellipse(0, 0, r * .72), '#fff1d6', 5.5)
    return spokes + ring + solid(ellipse(0, 0, 6), GOLD, line=2.6, shade=2, rim=1)


def splash():
    """A log in the water"""
    log = solid(box(-20, -10, 36, 16, 8), '#a8603c', stroke('M-12 -3H4M-8 2H8', '#7a4038', 2), line=3, shade=3, rim=2) + solid(ellipse(14, -2, 5.5, 8), '#f0c594', stroke(ellipse(14, -2, 2.4, 4), '#b5693c', 1.6), line=2.6, shade=0, rim=0)
    waves = solid('M-26 6Q-19 -2 -13 5Q-6 -2 0 5Q7 -2 13 5Q20 -2 26 6Q18 22 0 23Q-18 22 -26 6z', '#dff6ff', line=3, shade=4, rim=1.5)
    drops = ''.join(solid(ellipse(x, y, 3.4), '#dff6ff', line=2, shade=0, rim=0) for x, y in ((-17, -18), (-4, -21), (10, -17)))
    return group(log, turn=-12) + waves + drops


def ghost():
    shape = 'M-16 20V-4Q-16 -23 0 -23Q16 -23 16 -4V20L10 14L5 20L0 14L-5 20L-10 14z'
    return solid(shape, '#ffffff', line=3.2, shade=5, rim=0, depth=.2) + fill(ellipse(-6, -6, 3, 4.2) + ellipse(6, -6, 3, 4.2), INK) + stroke('M-5 4Q0 9 5 4', INK, 2.8)


def hat():
    puff = smooth((-17, 2), (-24, -8), (-14, -19), (0, -22), (14, -19), (24, -8), (17, 2))
    return solid(puff, '#ffffff', line=3.2, shade=5, rim=0, depth=.2) + solid('M-17 0H17L15 17H-15z', TOMATO, ''.join(stroke(f'M{x} 0V18', CREAM, 4) for x in (-9, 1, 11)), line=3.2, shade=3, rim=1)


def full_heart():
    return solid(heart(0, 1, 21), '#ffffff', line=3.2, shade=5, rim=0, depth=.2) + solid(heart(0, 1, 12), TOMATO, line=0, shade=3, rim=1.5)


def stars(count):
    places = {1: ((0, 1, 22),), 3: ((-13, 8, 12), (13, 8, 12), (0, -9, 14))}[count]
    return ''.join(solid(star(x, y, r, 5, .52), '#ffffff', line=3, shade=3, rim=0, depth=.2) for x, y, r in places)


def whisk():
    """The experts' tool"""
    loops = ''.join(stroke(f'M0 4C{-x} -2 {-x} -24 0 -24C{x} -24 {x} -2 0 4', c, w) for x in (22, 11) for c, w in ((INK, 6), ('#ffffff', 2.8)))
    return group(loops + solid(box(-4.5, 2, 9, 24, 4), TOMATO, line=3, shade=2, rim=1.5), turn=35)


def crown():
    d = 'M-23 -12L-12 0L0 -19L12 0L23 -12L18 15H-18z'
    return solid(d, '#ffffff', fill('M-30 8H30V16H-30z', TOMATO), line=3.2, shade=4, rim=0, depth=.2) + ''.join(solid(ellipse(x, y, 3.6), TOMATO, line=2.4, shade=0, rim=1) for x, y in ((-23, -13), (0, -20), (23, -13)))


MEDALS = {  # metal, enamel, ribbon, what is on it
    'first_evening': (BRONZE, TEAL, (TOMATO, CREAM), hat),
    'ship': (SILVER, TOMATO, ('#3f62a8', CREAM), wheel),
    'log_ride': (SILVER, TEAL, (LEAF, CREAM), splash),
    'haunted_house': (SILVER, '#8c5ac0', ('#5c3584', GOLD), ghost),
    'all_served': (BRONZE, '#f07a8c', (TEAL, CREAM), full_heart),
    'ten_stars': (GOLD, '#3f7ac0', (TOMATO, GOLD), lambda: stars(1)),
    'thirty_stars': (GOLD, '#c23f6a', ('#8c5ac0', GOLD), lambda: stars(3)),
    'expert_ship': (SILVER, '#2f8f86', (INK, GOLD), whisk),
    'expert_fair': (GOLD, '#6a3fa8', (TOMATO, CREAM), crown),
}


def medal(metal, enamel, ribbon, emblem):
    c, y, r = W / 2, 78, 36
    band = 'M28 6H84L72 52H40z'
    folds = ''.join(fill(f'M{28 + 56 * i / 5} 0L{40 + 32 * i / 5} 56L{40 + 32 * (i + 1) / 5} 56L{28 + 56 * (i + 1) / 5} 0z', ribbon[i % 2]) for i in range(5))
    text = blur(3, fill(ellipse(c, y + 6, r + 4), '#1d0a30', .4)) + solid(band, ribbon[0], folds, line=3.4, shade=4, rim=2)
    text += solid(box(24, 3, 64, 11, 5), metal, line=3, shade=3, rim=2)
    edge = ''.join(ellipse(c + (r + 1) * math.cos(a), y + (r + 1) * math.sin(a), 6) for a in (math.tau * i / 16 for i in range(16))) + ellipse(c, y, r + 2)
    text += solid(edge, metal, line=3.4, shade=7, rim=3) + fill(ellipse(c, y, r - 3), dark(metal, .45))
    gloss, paint = gradient((0, '#ffffff', .42), (1, '#ffffff', .03))
    return text + solid(ellipse(c, y, r - 5), enamel, gloss, fill(ellipse(c, y - 13, r - 11, 13), paint), line=0, shade=6, rim=2) + group(emblem(), x=c, y=y)


def place():
    """Where it will hang: a nail, and what has kept the wall pale"""
    c, y, r = W / 2, 78, 36
    shape = ellipse(c, y, r + 4)
    pale = fill('M30 14H82L71 48H41z', '#d9ac7c', .55) + fill(shape, '#d9ac7c', .55)
    return pale + stroke(ellipse(c, y, r - 3), '#b98556', 2.6, .8, 'stroke-dasharray="2 8"') + solid(ellipse(c, 9, 5), '#b98556', line=2.6, shade=2, rim=1.5) + \
        group(padlock(), x=c - 17, y=y - 19, scale=.6, opacity=.75)


for name_, look in MEDALS.items():
    picture('ui/medals/' + name_, W, H, *look)(medal)
picture('ui/medals/place', W, H)(place)
