"""What guests want, and what they leave for whoever brings it: the clouds beside their heads, money, and presents"""
from effects import heart
from kit import *

PAPER, LIT = '#fffaf0', '#ffe08a'


def puffs(places, colour):
    """Between a mouth and its cloud, the farthest first"""
    return ''.join(solid(ellipse(x, y, r), colour, line=2.8, shade=2, rim=0, depth=.15) for x, y, r in places)


def cloud_shape(w, h):
    """Bulges all around a middle of (0, 0), those at the ends the biggest"""
    across = max(2, round(w / 30))
    top = [(-w / 2 + 10 + (w - 20) * i / across, -h / 2 + (9 if i in (0, across) else 4)) for i in range(across + 1)]
    points = top + [(-x, -y) for x, y in top]
    d = f'M{f(points[0][0])} {f(points[0][1])}'
    for (ax, ay), (x, y) in zip(points, points[1:] + points[:1]):
        r = math.hypot(x - ax, y - ay) * .56
        d += f'A{f(r)} {f(r)} 0 0 1 {f(x)} {f(y)}'
    return d + 'z'


def wish(w, h, lit, tail):
    colour = LIT if lit else PAPER
    d = cloud_shape(w, h)
    glow = stroke(d, GOLD, 14, .55) if lit else ''
    return glow + puffs(tail, colour) + solid(d, colour, line=3.4, shade=6, rim=2.5, depth=.16)


# A guest's mouth is to the left and above; who faces left has the cloud upside down, and higher up.
TAIL = ((-52, -19, 3.4), (-43, -12, 5.6))
for lit, ending in ((False, ''), (True, '_a')):
    picture('customers/cloud' + ending, 124, 92)(lambda lit=lit: group(wish(76, 58, lit, TAIL), x=62, y=46))
    for count, width in ((1, 66), (2, 118), (3, 170)):
        # Over somebody in a car
        picture(f'customers/car_cloud{count}{ending}', width + 40, 104)(
            lambda lit=lit, width=width: group(wish(width, 56, lit, ((18, 43, 3.4), (12, 35, 5.6))), x=width / 2 + 20, y=52))


# On the table

def note(x, y, turn, colour='#8fce6a'):
    paper = box(-21, -11.5, 42, 23, 4)
    return group(solid(paper, colour, fill(ellipse(0, 0, 6.5), '#e9f7c8'), stroke(box(-16.5, -7.5, 33, 15, 2), '#5a9a4a', 1.8), line=3, shade=4, rim=2), x=x, y=y, turn=turn)


def coin(x, y, r=7):
    return solid(ellipse(x, y, r, r * .82), GOLD, stroke(ellipse(x, y, r * .55, r * .45), '#c9802a', 1.8), line=2.8, shade=2.5, rim=1.8)


def money(t):
    """It lies there and glints"""
    lift = 3 * math.sin(math.pi * min(t * 2.2, 1))
    glint = max(0, 1 - abs(t - .5) * 5)
    shine = fill(star(-9, -8 - lift, 11 * glint, 4, .3), '#ffffff') if glint > .1 else ''
    return shadow(0, 8, 30, 9, .3) + note(2, 2, 6, '#7dbf5c') + note(0, -3 - lift, -9) + coin(15, 7) + coin(21, 2 - lift) + shine


figure('restaurants/common/money', (80, 60), (40, 34), 1,
       lambda: ([(lambda i=i: money(i / 12), {}) for i in range(12)], {'main': (80, [*range(1, 13), dict(frame=1, time=900), dict(jumpto=0)])}), tinted=False)


def present(t, inside, colour):
    """A bubble of light with what it gives"""
    beat = 1 + .06 * math.sin(math.tau * t)
    rays = ''.join(group(fill('M-3.500 -25L0 -37L3.500 -25z', GLOW, .9), turn=45 * i + 45 * t) for i in range(8))
    ball = solid(ellipse(0, 0, 24), colour, line=3.4, shade=6, rim=3)
    return halo(0, 0, 40, GLOW, .7) + rays + group(ball + inside, scale=beat)


def three_hearts():
    return ''.join(solid(heart(x, y, r), TOMATO, line=2.4, shade=2.5, rim=1.5) for x, y, r in ((-9, 4, 7.5), (9, 4, 7.5), (0, -6, 9.5)))


def shoe():
    """Quilla's, with a wing"""
    wing = solid('M-6 -3C-20 -6 -20 -17 -13 -19C-10 -15 -4 -13 0 -12z', '#ffffff', stroke('M-14 -13Q-9 -9 -4 -8', '#b8c8dc', 1.8), line=2.4, shade=2, rim=0)
    sole = solid('M-10 -7Q-4 -3 3 -6Q7 3 16 4Q19 10 14 11H-10Q-13 2 -10 -7z', TOMATO, fill('M-14 7.500H20V13H-14z', CREAM), line=2.8, shade=3, rim=1.8)
    return stroke('M-21 0H-15M-23 6H-16', '#ffffff', 3) + sole + wing


for name_, inside, colour in (('hearts_bonus', three_hearts, '#ffd0dc'), ('quilla_speed_bonus', shoe, '#8fd8e8')):
    figure('restaurants/common/' + name_, (88, 88), (44, 44), 1,
           lambda inside=inside, colour=colour: ([(lambda i=i: present(i / 12, inside(), colour), {}) for i in range(12)], {'main': (70, [*range(1, 13), dict(jumpto=0)])}), tinted=False)


@picture('restaurants/common/items/photo', 64, 60)
def photo():
    """Please take one of us"""
    body = solid(box(9, 17, 46, 33, 7), '#5a4a6a', fill('M0 26H64V32H0z', '#3f3350'), line=3.4, shade=5, rim=2)
    top = solid('M22 18L26 10H38L42 18z', '#5a4a6a', line=3, shade=2, rim=1.5)
    lens = solid(ellipse(32, 34, 12), CREAM, line=2.8, shade=3, rim=1.5) + fill(ellipse(32, 34, 8.5), '#2f4f78') + fill(ellipse(29, 31, 3), '#bfe4ff')
    flash = fill(star(50, 13, 11, 8, .45), '#fff3b0', more=f'stroke="{INK}" stroke-width="2.4" stroke-linejoin="round"') + fill(ellipse(50, 13, 3.4), '#ffffff')
    return top + body + lens + flash
