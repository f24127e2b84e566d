"""The fair in the evening: what the title screen is built of, from the sky to the ground, and what other screens may
borrow of it."""
import math
import random

from kit import *


def sky(width, height, horizon):
    definition, paint = gradient((0, '#24184a'), (.2, '#3f2166'), (.42, '#7a3a86'), (.62, '#cf5a80'),
                                 (.8, '#ff9a6e'), (.94, '#ffd391'), (1, '#ffe2a6'), x1=0, y1=0, x2=0, y2=horizon,
                                 units='userSpaceOnUse')
    return definition + fill(f'M0 0h{width}v{height}h{-width}z', paint)


def stars(width, height, count, seed=3, moon_at=None):
    """moon_at: the middle and the size of a moon, through whose dark part no star shines"""
    dice = random.Random(seed)
    text = ''
    for _ in range(count):
        x, y = dice.random() * width, dice.random() ** 1.6 * height
        r = dice.choice([1, 1, 1.4, 1.8, 2.4])
        opacity = round((1 - y / height) * dice.uniform(.5, 1), 2)
        if moon_at and math.hypot(x - moon_at[0], y - moon_at[1]) < moon_at[2] + 8:
            continue
        if r > 2:
            text += halo(x, y, 10, '#fff1d6', opacity * .6) + fill(star(x, y, 5, 4, .3), '#fff6e0', opacity)
        else:
            text += fill(ellipse(x, y, r), '#fff1d6', opacity)
    return text + (moon(*moon_at) if moon_at else '')


def moon(x, y, r):
    definition, paint = gradient('#fffbe6', '#ffe3a0', x1=0, y1=0, x2=1, y2=1)
    crescent = (f'M{f(x + r * .5)} {f(y - r * .87)}A{r} {r} 0 1 0 {f(x + r * .93)} {f(y + r * .36)}'
                f'A{f(r * .82)} {f(r * .82)} 0 1 1 {f(x + r * .5)} {f(y - r * .87)}z')
    return halo(x, y, r * 4.6, '#ffe9b0', .55) + definition + fill(crescent, paint)


def cloud(x, y, w, colour, lit, opacity=.9):
    """A long evening cloud, lit from below, that ends in mist"""
    h = w * .16
    humps = [(.2, .42, .26), (.31, .14, .42), (.46, -.12, .62), (.62, .06, .5), (.75, .36, .3)]
    d = smooth((x, y + h), (x + w * .3, y + h * .72), (x + w * .7, y + h * .74), (x + w, y + h), (x + w * .74, y + h * 1.16),
               (x + w * .3, y + h * 1.2))
    d += ''.join(ellipse(x + w * a, y + h * (b + .45), h * c * 1.3, h * c) for a, b, c in humps)
    definition, paint = gradient((0, colour), (.5, colour), (.85, lit), (1, lit, .5), x1=0, y1=y - h * .3, x2=0,
                                 y2=y + h * 1.2, units='userSpaceOnUse')
    return definition + blur(1.4, fill(d, paint, opacity))


def hill(points, top, bottom, height):
    line = smooth(*points, closed=False)
    definition, paint = gradient(top, bottom)
    return definition + fill(line + f'L{points[-1][0]} {height}L{points[0][0]} {height}z', paint)


def coaster(points, ground, colour, rail, lamps=True, spacing=34):
    """A roller coaster: its track through the points, on trestles down to the ground"""
    line = []
    n = len(points)
    for i in range(n - 1):
        a, b, c, e = points[max(i - 1, 0)], points[i], points[i + 1], points[min(i + 2, n - 1)]
        for k in range(24):
            t = k / 24
            line.append(tuple(.5 * (2 * b[j] + (c[j] - a[j]) * t + (2 * a[j] - 5 * b[j] + 4 * c[j] - e[j]) * t * t +
                                    (3 * b[j] - a[j] - 3 * c[j] + e[j]) * t ** 3) for j in (0, 1)))
    line.append(points[-1])
    text = ''
    posts = along(line, spacing)
    for (x, y, _), (x2, y2, _) in zip(posts, posts[1:] + posts[-1:]):
        text += stroke(polygon((x, y), (x, ground), closed=False), colour, 3.4)
        rows = int((ground - y) // 40)
        for row in range(rows + 1):
            top, low = y + row * 40, min(y + row * 40 + 40, ground)
            if x2 != x and low > y2:
                text += stroke(polygon((x, top), (x2, max(low, y2)), closed=False), colour, 1.6, .8)
                text += stroke(polygon((x, low), (x2, low), closed=False), colour, 1.6, .8)
    d = polygon(*line, closed=False)
    text += stroke(d, dark(colour, .45), 11) + stroke(d, rail, 6)
    text += stroke(polygon(*((x, y - 2) for x, y in line), closed=False), light(rail, .6), 1.8, .9)
    if lamps:
        text += ''.join(lamp(x, y - 8, 3.2, GLOW, 4.5) for x, y, _ in along(line, 30)[1:])
    return text


def train(x, y, turn, colours=(TOMATO, GOLD, TEAL)):
    """The cars of the coaster with their happy passengers; their first wheel stands at (x, y)"""
    text = ''
    for i, colour in enumerate(colours):
        at = i * 40
        for head in (12, 25):
            skin = ('#f3c29b', '#a86a45', '#d99a70')[(i + head) % 3]
            text += stroke(f'M{at + head} -18L{at + head - 7} -34M{at + head} -18L{at + head + 6} -35', dark(skin, .15), 3.6)
            text += fill(ellipse(at + head, -25, 6), skin)
            text += fill(f'M{at + head - 6.5} -25a6.5 6.5 0 0 1 13 0q-5 -4 -13 0z', ('#5b2b3a', '#e9a23b', '#3a2140')[(i + head) % 3])
        body = f'M{at} -18h36q3 9 -3 17h-28q-7 -6 -5 -17z'
        text += solid(body, colour, line=2, shade=4, rim=2)
        text += fill(ellipse(at + 18, -9, 3.4), CREAM)
    return group(text, x=x, y=y, turn=turn)


def tent(x, ground, w, h, a, b, flag=TOMATO, far=0, door=True):
    """A striped tent whose middle stands at x. far: how much of the evening air lies between (0 to 1)"""
    air = lambda c: mix(c, '#b5527f', far)
    wall, top, left = h * .4, ground - h, x - w / 2
    eaves = ground - wall
    n = 8
    text = ''
    # The wall, a little narrower than the roof
    inset = w * .07
    d = f'M{f(left + inset)} {f(eaves - 6)}h{f(w - 2 * inset)}l{f(inset * .35)} {f(wall + 6)}h{f(-w + inset * 1.3)}z'
    drapes = stripes(left + inset * .6, eaves - 8, w - 1.2 * inset, wall + 10, 2 * n, air(mix(a, '#5a2a50', .16)), air(mix(b, '#5a2a50', .16)))
    glow_definition, glow = gradient((0, '#3a1040', .45), (.35, '#3a1040', 0), (1, '#ffb45a', .35))
    inner = ''
    if door:
        dw = w * .2
        opening = f'M{f(x)} {f(eaves - 4)}q{f(-dw * .3)} {f(wall * .7)} {f(-dw)} {f(wall + 8)}h{f(2 * dw)}q{f(-dw * .7)} {f(-wall * .3)} {f(-dw)} {f(-wall - 8)}z'
        definition, paint = gradient('#b5442f', '#ffcf6b', '#fff0b8')
        inner = definition + stroke(opening, air(CREAM), 5) + fill(opening, paint)
    text += solid(d, air(b), drapes, glow_definition + fill(d, glow), inner, line=0 if far > .3 else 3, shade=0, rim=0)
    # The roof: stripes that meet at the top
    roof = f'M{f(x)} {f(top)}C{f(x + w * .1)} {f(top + h * .34)} {f(x + w * .32)} {f(eaves - h * .12)} {f(x + w / 2)} {f(eaves)}'
    scallops = ''.join(f'q{f(-w / n / 2)} {f(h * .13)} {f(-w / n)} 0' for _ in range(n))
    roof += scallops + f'C{f(x - w * .32)} {f(eaves - h * .12)} {f(x - w * .1)} {f(top + h * .34)} {f(x)} {f(top)}z'
    panels = ''
    for i in range(n):
        x1, x2 = left + i * w / n, left + (i + 1) * w / n
        bend = lambda e: x + (e - x) * .36
        panels += fill(f'M{f(x)} {f(top - 2)}Q{f(bend(x1))} {f(eaves - h * .2)} {f(x1)} {f(eaves)}v{f(h * .14)}H{f(x2)}v{f(-h * .14)}'
                       f'Q{f(bend(x2))} {f(eaves - h * .2)} {f(x)} {f(top - 2)}z', air((a, b)[i % 2]))
    text += solid(roof, air(b), panels, line=0 if far > .3 else 3, shade=h * .05, rim=h * .018, depth=.3 * (1 - far))
    # The flag
    text += stroke(f'M{f(x)} {f(top + 2)}v{f(-h * .2)}', air(INK), max(h * .014, 2))
    text += fill(f'M{f(x)} {f(top - h * .2)}q{f(h * .08)} {f(-h * .05)} {f(h * .17)} {f(h * .035)}q{f(-h * .08)} {f(h * .02)} {f(-h * .17)} {f(h * .06)}z', air(flag))
    if far <= .3:
        text += ''.join(lamp(left + (i + .0) * w / n, eaves + 1, max(h * .014, 2.6), GLOW, 5) for i in range(n + 1))
    return text


WHEEL = 400


@picture('menu/wheel', WHEEL, WHEEL)
def wheel():
    c, r, text = WHEEL / 2, 158, ''
    def at(radius, degrees):
        return c + radius * math.cos(math.radians(degrees)), c + radius * math.sin(math.radians(degrees))
    steel, pale = '#8d3f7c', '#ffc9a0'
    for i in range(24):
        text += stroke(polygon((c, c), at(r, i * 15), closed=False), steel, 4 if i % 2 else 2.6)
        text += stroke(polygon((c, c), at(r, i * 15), closed=False), pale, 1.4, .55)
    for radius, w in ((r, 8), (r - 22, 5), (r * .42, 5)):
        text += stroke(ellipse(c, c, radius), dark(steel, .3), w + 2) + stroke(ellipse(c, c, radius), mix(steel, pale, .35), w - 2)
    for i in range(24):
        text += stroke(polygon(at(r, i * 15), at(r - 22, i * 15 + 7.5), at(r, i * 15 + 15), closed=False), mix(steel, pale, .3), 2)
    for i in range(48):
        text += lamp(*at(r, i * 7.5), 3.2, GLOW, 4.5)
    for i in range(12):
        for k in range(3, 7):
            text += lamp(*at(r * k / 8, i * 30), 2.4, ('#ffd0e0', GLOW)[i % 2], 4)
    text += halo(c, c, 90, GLOW, .8)
    text += solid(ellipse(c, c, 25), TOMATO, fill(star(c, c, 20, 8, .45), GOLD), line=3, shade=5)
    text += lamp(c, c, 6)
    # Round lanterns for cabins: they look upright at every turn
    for i in range(12):
        x, y = at(r + 15, i * 30)
        colour = (TOMATO, GOLD, TEAL)[i % 3]
        definition, paint = radial('#fff8d8', (.4, light(colour, .5)), (.8, colour), (1, dark(colour, .15)))
        text += halo(x, y, 26, light(colour, .5), .55) + definition
        text += f'<path d="{ellipse(x, y, 17)}" fill="{paint}" stroke="{INK}" stroke-width="3"/>'
    return text


# The picture's middle is the tent's foot, so that it can grow out of the ground

def _tent(w, h, a, b, flag, far=0):
    return tent(w * .65, h * 1.3, w, h, a, b, flag, far)


for name_, w, h, *colours in (('left', 260, 250, TOMATO, CREAM, GOLD), ('middle', 170, 150, '#f2a25c', CREAM, TEAL, .42),
                              ('right', 170, 150, TEAL, CREAM, TOMATO)):
    picture(f'menu/tent_{name_}', round(w * 1.3), round(h * 2.6), w, h, *colours)(_tent)


@picture('menu/sky', 1024, 768)
def background():
    return sky(1024, 768, 640) + stars(1024, 420, 110, moon_at=(902, 92, 38))


def _cloud(w, h, *look):
    return cloud(10, h * .25, w - 20, *look)


CLOUDS = (((630, 165), (350, 98, '#8a4490', '#f08a86', .55)), ((50, 301), (400, 114, '#c65c86', '#ffb98c', .7)),
          ((690, 340), (420, 120, '#d9667f', '#ffc694', .75)), ((370, 417), (320, 90, '#f0837a', '#ffd9a0', .8)))
for number, (_, look) in enumerate(CLOUDS, 1):
    picture(f'menu/cloud_{number}', *look[:2], *look)(_cloud)


@picture('menu/shooting_star', 200, 24)
def shooting_star():
    """Flies to the left"""
    definition, paint = gradient((0, '#fffbe6'), (.25, '#fff1c9', .7), (1, '#fff1c9', 0), x1=0, y1=0, x2=1, y2=0)
    return definition + fill('M12 12Q14 9 22 9.6L196 12L22 14.4Q14 15 12 12z', paint) + halo(14, 12, 12, '#fff6d8', .9)


FAR_TOP = 280


@picture('menu/far', 1024, 768 - FAR_TOP)
def far_away():
    """The hills and the roller coaster"""
    text = hill([(-20, 560), (120, 520), (300, 548), (480, 510), (690, 545), (860, 505), (1044, 540)], '#c9557f', '#a5427a', 768)
    text += coaster([(-30, 470), (60, 392), (150, 372), (235, 470), (330, 560), (430, 520), (530, 548), (640, 520),
                     (745, 380), (850, 310), (950, 350), (1060, 480)], 640, '#93407c', '#e8748a')
    for car in ((708, 420, -55, [TOMATO]), (732, 387, -45, [GOLD]), (761, 358, -41, [TEAL])):
        text += train(*car)
    text += hill([(-20, 620), (150, 596), (360, 612), (560, 590), (800, 610), (1044, 588)], '#8e3a74', '#6a2c66', 768)
    return group(text, y=-FAR_TOP)


@picture('menu/evening', 1024, 768)
def evening():
    """What is there before the menu: as config/menu/start_scene.ini begins"""
    clouds = ''.join(group(_cloud(*look), x=x, y=y) for (x, y), look in CLOUDS)
    return background() + clouds + group(far_away(), y=FAR_TOP)


@picture('menu/wheel_legs', 240, 200)
def wheel_legs():
    """The axle lies at (120, 20)"""
    x, y, text = 120, 20, ''
    for side in (-1, 1):
        leg = polygon((x - 7 * side, y - 8), (x + 9 * side, y - 8), (x + 100 * side, y + 175), (x + 80 * side, y + 175))
        text += solid(leg, '#a34a80', line=3, shade=4, rim=2)
    return text + solid(ellipse(x, y, 13), GOLD, line=3, shade=4) + lamp(x, y, 5)


SQUARE_TOP, SQUARE_HEIGHT = 618, 190  # it reaches below the screen, for when it swings


@picture('menu/square', 1024, SQUARE_HEIGHT)
def square():
    """The ground before the tents, with pools of light"""
    edge = 'M-10 652C200 628 340 660 520 648S860 640 1034 656V820H-10z'
    definition, paint = gradient('#b5607a', '#8d4571', '#5c2c62', x1=0, y1=640, x2=0, y2=780, units='userSpaceOnUse')
    lights = ''.join(group(halo(0, 0, r, '#ffcf7d', .75), x=a, y=b, scale=(1, .26))
                     for a, b, r in ((90, 676, 210), (455, 672, 190), (700, 700, 240), (250, 742, 260)))
    cracks = ''
    for i in range(1, 6):
        level = 652 + i * i * 4.6
        cracks += stroke(f'M-10 {f(level)}Q512 {f(level - 12)} 1034 {f(level)}', '#5c2c62', 1 + i * .35, .3)
    for i in range(-12, 13):
        cracks += stroke(f'M{512 + i * 58} 650L{512 + i * 150} 780', '#5c2c62', 1.6, .25)
    return group(definition, fill(edge, paint), clipped(edge, cracks, lights), y=-SQUARE_TOP)


# The strings of lamps over everything: two long coloured ones and two short ones

def _lamps(*string):
    return group(festoon(*string), x=20, y=30)


for side, coloured, plain in (('left', (-20, 60, 360, -12), (-20, 150, 240, -20)),
                              ('right', (0, -12, 380, 50), (0, -20, 244, 150))):
    picture(f'menu/lamps_{side}', 420, 220, *coloured, 110, 46, 8, (GLOW, '#ff9d8a', GLOW, '#8fe0d0'))(_lamps)
    picture(f'menu/lamps_{side}_short', 300, 220, *plain, 60, 40, 6, (GLOW,))(_lamps)


def sparkle(strength):
    text = halo(32, 32, 31, '#fff3c4', .95 * strength)
    for turn in (0, 90):
        text += group(fill(f'M32 {f(32 - 24 * strength)}Q33.5 32 32 {f(32 + 24 * strength)}Q30.5 32 32 {f(32 - 24 * strength)}z', '#fffdf0'), turn=turn, about=(32, 32))
    return text


picture('menu/sparkle', 64, 64, 1)(sparkle)

# Over a lamp, now and then; three paces, so that no two neighbours do it together
for pace, pauses in enumerate(((900, 2300, 1500), (1700, 1100, 2900), (2600, 700, 1900)), 1):
    animation(f'ui/twinkle_{pace}', 64, 64, (32, 32), [lambda s=s: sparkle(s) if s else '' for s in (0, .3, .6, .85, 1)],
              {'main': (55, [key for pause in pauses for key in (dict(frame=1, time=pause), 2, 3, 4, 5, 5, 4, 3, 2)] + [dict(jumpto=0)])})
