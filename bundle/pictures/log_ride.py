"""The log ride's restaurant: a lumber camp beside the flume. Round logs, pines and lanterns, and the smell of something in a pan"""
import random

import fair
import ship_food as food
import ship_kitchen as galley
import ship_room as ship
from kit import *
from ride_kitchen import Kitchen, in_bites
from ride_room import BASE, Room, at, beams, rows, scattered, window_light

PINE, BARK, PALE = '#2f7466', '#8a5347', '#eec48e'


def pine(x, ground, h, colour, far=0):
    """far: how much of the evening air lies between"""
    tone = mix(colour, '#c9708a', far)
    text = fill(box(x - h * .035, ground - h * .16, h * .07, h * .17, 1), mix('#5a3a4a', '#c9708a', far))
    for i, (top, low, wide) in enumerate(((.34, .1, .3), (.6, .34, .24), (1, .58, .17))):
        y1, y2, w = ground - h * top, ground - h * low, h * wide
        text += fill(f'M{f(x)} {f(y1)}L{f(x + w)} {f(y2)}q{f(-w * .33)} {f(h * .04)} {f(-w * .66)} 0t{f(-w * .68)} 0t{f(-w * .66)} 0z', light(tone, .05 * i))
        text += fill(f'M{f(x)} {f(y1)}L{f(x - w)} {f(y2)}q{f(w * .2)} {f(h * .03)} {f(w * .4)} 0z', light(tone, .3), .5)
    return text


def flume(y1, y2, x1=-20, x2=1044):
    """The trough in which the logs come down, on trestles"""
    def at(x):
        return y1 + (y2 - y1) * (x - x1) / (x2 - x1)
    text = ''
    for x in range(x1 + 10, x2, 56):
        text += stroke(f'M{x} {f(at(x))}L{x - 12} 230M{x} {f(at(x))}L{x + 12} 230M{x - 5} {f(at(x) + 34)}H{x + 5}', '#6b4056', 4.4)
    text += fill(polygon((x1, y1 - 7), (x2, y2 - 7), (x2, y2 + 12), (x1, y1 + 12)), '#7a4a50') + fill(polygon((x1, y1 - 8), (x2, y2 - 8), (x2, y2 + 1), (x1, y1 + 1)), '#7fd4ea')
    for i, x in enumerate(range(x1, x2, 26)):
        text += stroke(f'M{x} {f(at(x) - 4 + i % 2 * 3)}q5 -2.500 12 0', '#e8fbff', 2.2, .9)
    return text + stroke(polygon((x1, y1 + 12), (x2, y2 + 12), closed=False), '#b9795a', 3)


def spray(x, y, size):
    drops = ''.join(fill(ellipse(x + a * size, y - b * size, r * size), c) for a, b, r, c in
                    ((-20, 4, 11, '#8edcf0'), (20, 5, 11, '#8edcf0'), (-9, 12, 12, '#c8f2fb'), (10, 14, 13, '#c8f2fb'), (0, 4, 16, '#f2fdff'), (-18, 22, 4, '#f2fdff'), (18, 26, 4.600, '#f2fdff'), (3, 32, 3.400, '#f2fdff'), (-5, 27, 2.600, '#c8f2fb')))
    return drops


# Its middle and half its width, from the right to the left: around the table that stands further back
BROOK = ((1110, 484, 15), (960, 480, 14), (872, 481, 14), (796, 480, 14), (744, 500, 13), (728, 560, 12), (722, 610, 13), (690, 646, 14), (590, 658, 15),
         (490, 646, 14), (458, 610, 13), (452, 560, 12), (436, 500, 13), (384, 480, 14), (296, 481, 14), (220, 480, 14), (60, 484, 15))


def brook():
    """Water that has missed the flume finds its way through the camp. Quilla has bridges where she crosses it."""
    dice, way = random.Random(8), []
    for (x, y, w), (a, b, c) in zip(BROOK, BROOK[1:]):
        steps = max(1, round(math.hypot(a - x, b - y) / 26))
        way += [(x + (a - x) * i / steps, y + (b - y) * i / steps, w + (c - w) * i / steps) for i in range(steps)]
    sides = ([], [])
    for (ax, ay, _), (x, y, w), (bx, by, _) in zip(way, way[1:], way[2:]):
        long = math.hypot(bx - ax, by - ay)
        for side, sign in zip(sides, (1, -1)):
            wide = sign * (w + dice.uniform(-2.4, 2.4)) / long
            side.append((x, y, (ay - by) * wide, (bx - ax) * wide * .8))

    def band(grow, shift=0):
        return smooth(*((x + dx * grow, y + dy * grow + shift) for side in (sides[0], reversed(sides[1])) for x, y, dx, dy in side))
    text = fill(band(1.5), '#5c3a40', .3) + fill(band(1.22), '#6a4a44') + fill(band(1), '#3f5f72') + fill(band(.9, 2), '#5a97a0') + fill(band(.5, 3), '#7ab4b2', .6)
    for i, (x, y, w) in enumerate(way[2:-2]):
        if i % 3 == 0 and abs(way[i + 4][1] - y) < 12:
            text += stroke(f'M{f(x - 9)} {f(y + i % 2 * 5 - 2)}q6 -3 12 0t12 0', '#c0e0d8', 1.8, .5)
    for i, (x, y, dx, dy) in enumerate((*sides[0], *sides[1])):
        if i % 5 == 1:
            text += ''.join(solid(ellipse(x + dx * 1.15 + a, y + dy * 1.15 + b, r, r * .66), '#93766e', line=1.4, shade=1.6, rim=.8) for a, b, r in ((0, 0, 6), (8, 2, 4)))
        elif i % 5 == 3:
            text += ''.join(stroke(f'M{f(x + dx * 1.3)} {f(y + dy * 1.3 + 2)}l{a} {b}', '#6f8a52', 2, .8) for a, b in ((-5, -6), (0, -8), (5, -6)))
    return text + ''.join(bridge(x, 481) for x in (296, 872))


def bridge(x, y):
    """Half logs, side by side"""
    logs = ''.join(fill(box(x - 35 + i * 10, y - 23 + i % 2 * 3, 9.4, 44, 4), ('#b07a56', '#bd8860')[i % 2]) + stroke(f'M{x - 32 + i * 10} {y - 16 + i % 2 * 3}v32', '#d9a67c', 1.6, .6) for i in range(7))
    return fill(box(x - 38, y - 22, 77, 50, 7), '#3a2436', .45) + fill(box(x - 37, y - 21, 74, 42, 5), '#6a4440') + logs


class Camp(Room):
    world = 'log_ride'
    windows, cooks_window = ((50, 20, 96, 80), (234, 20, 252, 80)), (640, 16, 168, 104)
    lanterns = (190, 564)
    tables = ((305, 632), (590, 552), (875, 632))
    counters = (('counter1', -14, 200, 3), ('left_table_raw', 178, 492, 7), ('right_table_raw', 800, 224, 3))
    rug_size = .86
    statue_at = (770, 362)
    ceiling = ((-6, 190, 6, 16), (190, 414, 6, 16), (414, 636, 6, 16))
    frame = '#c98a52'
    floors = ('#c08a62', '#a97a5e', '#cf9a5e')
    walls = ('#96604c', '#7f6a52', '#a2563f')
    kitchen_tint, edge = '#7a5248', '#e6b06a'
    carpet, carpet_rim = '#3f7a68', CREAM
    bar, bar_top, bar_grain = BARK, '#e3ae74', '#bb8050'
    sign, awning = PINE, (PINE, CREAM)
    seat_legs = '#8a5644'
    glow = '#ffc070'
    plain_tiles, rich_tiles = ('#9a7a6c', '#b8957e', '#6f4c4c'), ('#3f7468', '#d9b890', '#2f4c4c')
    rugs = (('#4f7f74', '#f0dcc0', lambda: stroke(ellipse(0, 0, 62), '#8fb8a4', 10), 4), ('#b04a3f', '#f5d9a0', lambda: fill(star(0, 0, 92, 6, .5), '#8f3438') + fill(star(0, 0, 56, 6, .5), '#f5d9a0'), 6))
    string = '#5f9a4a'

    def outside(self):
        definition, paint = gradient((0, '#3a4a86'), (.3, '#7a6aa8'), (.55, '#e88f8a'), (.8, '#ffc58c'), (1, '#ffe2a6'), x1=0, y1=0, x2=0, y2=150, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V250H0z', paint) + fair.stars(1024, 40, 34, 9) + fair.cloud(210, 30, 200, '#9a6aa0', '#ffc09a', .7) + fair.cloud(600, 24, 220, '#9a6aa0', '#ffc09a', .7)
        text += fair.hill([(-20, 96), (90, 52), (190, 92), (330, 44), (480, 34), (600, 86), (700, 46), (800, 88), (930, 56), (1044, 90)], '#b0709a', '#8a5a90', 250)
        for x, jitter, h in scattered(2, 44, (-10, 1034), (-8, 4), (58, 92)):
            text += pine(x, 118 + jitter, h, PINE, .3)
        text += flume(70, 112)
        for x, h in ((44, 82), (156, 74), (228, 70), (330, 84), (380, 96), (572, 92), (618, 62), (704, 78), (738, 66), (824, 80), (862, 118), (1012, 124)):
            text += pine(x, 150 if x < 840 else 190, h, '#235e5a')
        return text + spray(470, 118, 1.1) + fill('M840 160Q930 150 1024 162V250H840z', '#6a5470') + fill('M840 172Q930 162 1024 174V250H840z', '#8a6a74') + \
            ''.join(fill(ellipse(x, y, 9, 3.4), '#4f7a60') + stroke(f'M{x - 4} {y}l-3 -9M{x} {y}v-11M{x + 4} {y}l3 -9', '#5f8f68', 2.2) for x, y in ((866, 168), (912, 163), (958, 164), (1000, 169)))

    def wall_face(self, colour, number):
        """Round logs, one on the other, held by posts"""
        text, h = '', 32
        for i in range(7):
            y = i * h
            body = gradient((0, light(colour, .2)), (.35, colour), (1, dark(colour, .42)))
            text += body[0] + fill(f'M0 {y}h1024v{h}H0z', body[1]) + stroke(f'M0 {y}H1024', dark(colour, .65), 3)
        for x, y, w in scattered(number, 60, (0, 1000), (0, 212), (20, 70)):
            y = y // h * h + 8 + y % 14
            text += stroke(f'M{f(x)} {f(y)}q{f(w / 2)} 2.500 {f(w)} 0', dark(colour, .38), 1.8, .5)
        for x, y in scattered(number + 20, 14, (0, 1000), (0, 7)):
            y = int(y) * h + 17
            text += stroke(ellipse(x, y, 6, 4), dark(colour, .4), 1.8, .6) + fill(ellipse(x, y, 2.6, 1.8), dark(colour, .45), .7)
        for x in POSTS:
            text += fill(f'M{x - 12} 0h24v{BASE}h-24z', dark(colour, .4)) + fill(f'M{x - 12} 0h5v{BASE}h-5z', light(colour, .25), .4) + stroke(f'M{x - 12} 0V{BASE}M{x + 12} 0V{BASE}', dark(colour, .65), 2.4)
        return text

    def hangs_on_wall(self, number):
        """Curtains of checked cloth, and a string of lamps"""
        text, cloth = '', (TOMATO, '#3f8f7a', '#e0953a')[number - 1]
        for x, y, w, h in self.windows:
            for side in (0, 1):
                a, b = (x + 2, 1) if side == 0 else (x + w - 2, -1)
                d = f'M{a} {y + 1}H{a + 20 * b}Q{a + 16 * b} {y + 26} {a + 3 * b} {y + 42}Q{a + 6 * b} {y + 58} {a + 6 * b} {y + h - 4}H{a}z'
                checks = ''.join(fill(f'M{a + k * b} {y}h{4 * b}v{h}h{-4 * b}z', cloth, .75) for k in (3, 11, 19)) + ''.join(fill(f'M{min(a, a + 26 * b)} {y + k}h26v4h-26z', cloth, .6) for k in range(4, h, 9))
                text += solid(d, CREAM, checks, line=2.4, shade=3, rim=0) + solid(box(a + (1 if b > 0 else -9), y + 39, 8, 5, 2.5), GOLD, line=2, shade=1, rim=0)
        lamps = (GLOW, '#ffb37a', GLOW, '#a8e6b8')
        return text + festoon(-10, -6, 636, -6, 13, 30, 4, lamps, 4) + festoon(812, -6, 1034, -6, 13, 30, 4, lamps, 4)

    def ground(self, y1, y2, colour, number):
        """Logs, worn flat"""
        text, dice = '', scattered(number, 60, (-.05, .07), (0, 400), (330, 520))
        heights = rows(y1, y2, 37)
        for (a, b), (tone, start, long) in zip(zip(heights, heights[1:]), dice):
            tone = light(colour, tone) if tone > 0 else dark(colour, -tone)
            body = gradient((0, light(tone, .14)), (.3, tone), (1, dark(tone, .2)))
            text += body[0] + fill(f'M0 {f(a)}H1024V{f(b + .5)}H0z', body[1]) + stroke(f'M0 {f(a)}H1024', dark(colour, .5), 2.2, .55)
            for x in range(int(start) - 400, 1100, int(long)):
                text += stroke(polygon(at(x, a + 2), at(x, b - 2), closed=False), dark(colour, .5), 2.2, .5)
                text += ''.join(stroke(f'M{f(x + c)} {f(a + (b - a) * d)}q40 2.500 {e} 0', dark(colour, .3), 1.6, .4) for c, d, e in ((40, .35, 90), (170, .65, 120)))
        return text

    def mood(self):
        return beams('#ffb060', .3, (240, 80), (430, 80), (620, 80))

    def below_table(self, x):
        return ''

    def lies_about(self, number):
        """The last sun, and what shoes have brought in from the wood"""
        text = ''.join(window_light(x, 426, '#ffcf8a', .3) for x in (300, 480, 590))
        for x, y, turn, kind in scattered(number + 5, 26, (180, 1024), (394, 452), (0, 360), (0, 3)):
            text += group(fill('M0 6Q-7 -1 0 -10Q7 -1 0 6z', ('#b9573a', '#cf8f3c', '#9a7a48')[int(kind)], .6), stroke('M0 8V-6', '#7a4a3c', 1.2, .5), x=x, y=y, turn=turn, scale=(1, .7))
        axe = stroke('M966 384L990 402', INK, 9) + stroke('M966 384L990 402', '#a8705a', 4.4) + solid('M984 396L998 390Q1004 400 998 412L988 406z', '#a8a0a8', line=2.6, shade=2, rim=1)
        stump = solid('M966 410H1010Q1010 424 1018 432Q1000 428 988 432Q976 428 958 432Q966 424 966 410z', '#8f5f4c', line=2.6, shade=4, rim=1) + solid(ellipse(988, 410, 22, 7), '#c99a74', stroke(ellipse(988, 410, 14, 4.4), '#a8764f', 1.6), stroke(ellipse(988, 410, 6, 1.8), '#a8764f', 1.4), line=2.6, shade=0, rim=0)
        return text + group(shadow(990, 430, 42, 8), stump, axe, x=-16, y=12) + brook()

    def inlay(self, number):
        """Strips of darker and lighter wood around the room"""
        d, (low, high) = 'M186 412H1006V742H178z', (('#5c3a40', '#e6b06a'), ('#2f5c54', '#f5d9a0'))[number == 3]
        return stroke(d, low, 9, .5) + stroke(d, high, 3.4, .8) if number > 1 else ''

    def runner_mark(self, x, y, size):
        return fill(f'M{f(x)} {f(y - size)}L{f(x + size * .8)} {f(y + size * .7)}H{f(x - size * .8)}z', light(self.carpet, .35), .7) + fill(box(x - 1.6, y + size * .7, 3.2, 5, 0), light(self.carpet, .35), .7)

    def barrier(self):
        """A rail of peeled poles"""
        posts = [(151, 404), (154, 500), (157, 598), (161, 700)]
        text = ''.join(stroke(f'M{x} {y - h}L{x2} {y2 - h}', INK, 11) + stroke(f'M{x} {y - h}L{x2} {y2 - h}', '#d9a268', 5.4) for (x, y), (x2, y2) in zip(posts, posts[1:]) for h in (17, 36))
        for x, y in posts:
            text += shadow(x + 3, y, 15, 5) + solid(box(x - 6, y - 47, 12, 48, 3), '#b5764c', stroke(f'M{x - 2} {y - 38}v30', '#8a5240', 1.8), line=2.6, shade=3, rim=1.6) + solid(ellipse(x, y - 47, 6, 3), PALE, line=2.4, shade=0, rim=0)
        return text

    def panel(self, x, y, w, h):
        """The ends of stacked logs"""
        text = fill(box(x - 4, y - 4, w + 8, h + 8, 6), dark(self.bar, .4))
        count = max(1, round(w / 25))
        for i in range(count):
            cx, cy, r = x + (i + .5) * w / count, y + h / 2, min(w / count / 2, h / 2) - .5
            text += fill(ellipse(cx, cy, r), dark(self.bar, .15)) + fill(ellipse(cx, cy, r - 2.6), '#cf9768') + stroke(ellipse(cx, cy, r * .55), '#a46c4c', 1.6, .8) + fill(ellipse(cx, cy, 1.8), '#a46c4c')
        return text

    def bar_edge(self, x, y, w):
        """Bark"""
        notches = ''.join(stroke(f'M{f(a)} {y + 3}h9', '#5e3a3c', 1.8, .7) for a in range(int(x) + 8, int(x + w) - 10, 19))
        return solid(box(x, y, w, 9, 4.5), '#9a6048', notches, line=2.4, shade=2, rim=1)

    def finial(self):
        """A cone"""
        scales = ''.join(stroke(f'M-6 {y}q3 3 6 0t6 0', '#6a3f34', 1.5) for y in (0, 3.500))
        return solid('M0 -5C6 -3 7 3 5 6Q0 9 -5 6C-7 3 -6 -3 0 -5z', '#b9774a', scales, line=2.6, shade=2, rim=1)

    def table(self):
        """A slice of a thick trunk"""
        trunk = 'M56 36H100Q98 60 108 80Q96 77 90 83Q78 77 68 83Q62 77 48 80Q58 60 56 36z'
        text = shadow(78, 81, 50, 9, .5) + solid(trunk, '#9a6048', *(stroke(f'M{x} 50q2 12 {s} 26', '#6f4038', 2.4, .7) for x, s in ((66, -4), (78, 0), (90, 4))), line=3, shade=6, rim=2)
        rings = ''.join(stroke(ellipse(77, 30, 71 * k, 19 * k), '#cf945e', 2.2, .75) for k in (.84, .62, .4, .2))
        return text + solid(ellipse(78, 35, 72, 21), '#8a5442', line=3.2, shade=0, rim=0) + solid(ellipse(78, 30, 71, 19), '#f3cb96', rings, line=0, shade=4, rim=2.6)

    def trinket(self, rich, i):
        if i % 3 == 1:
            return group(self.finial(), y=7, scale=.95) if not rich else solid(box(-5, 0, 10, 13, 4), '#ffdf8a', line=2.4, shade=2, rim=1) + halo(0, 7, 22, GLOW, .8)
        needles = ''.join(stroke(f'M0 0L{x} {y}', '#3f7f4a', 3) for x, y in ((-8, 7), (-4, 11), (0, 12), (4, 11), (8, 7)))
        return needles + (solid(ellipse(0, 3, 4), TOMATO, line=2, shade=1.5, rim=1) if rich else '')

    def statue(self, rich):
        """A bear, carved out of a trunk. The dear one has caught a fish."""
        wood = '#b97a4e' if rich else '#a86c4c'
        text = shadow(48, 146, 38, 8) + solid('M22 132H74L78 148H18z', '#7d4a40', line=3, shade=3, rim=1)
        ears = ''.join(solid(ellipse(x, 27, 8), wood, fill(ellipse(x, 28, 4), dark(wood, .35)), line=3, shade=2, rim=1) for x in (31, 65))
        body = solid('M24 66Q14 100 22 134H74Q82 100 72 66Q48 50 24 66z', wood, fill(ellipse(48, 104, 17, 24), light(wood, .35)), stroke('M28 84q4 3 2 10M68 84q-4 3 -2 10M30 122q5 3 9 0M58 122q5 3 9 0', dark(wood, .4), 2.4), line=3.2, shade=7, rim=3)
        face = solid(ellipse(48, 44, 25, 23), wood, fill(ellipse(48, 53, 12, 9.5), light(wood, .45)), line=3.2, shade=5, rim=2.6) + fill(ellipse(38, 41, 3.2, 4) + ellipse(58, 41, 3.2, 4) + ellipse(48, 48, 4.6, 3.4), INK) + stroke('M48 51V55M42 56q6 5 12 0', INK, 2.4)
        text += body + ears + face
        if rich:
            text += group(food.raw_fish(), x=50, y=84, turn=-14, scale=1.05) + ''.join(solid(ellipse(x, y, 8, 7), wood, line=3, shade=2, rim=1) for x, y in ((33, 92), (66, 82))) + solid('M30 70Q48 82 66 70L62 80Q48 88 34 80z', TOMATO, line=2.6, shade=2, rim=1)
        return text

    def corner(self):
        """Firewood"""
        return ''.join(solid(ellipse(x, y, 10.5, 10), '#8f5c4a', fill(ellipse(x, y, 7.4, 7), '#bf8a66'), stroke(ellipse(x, y, 3.6), '#96654c', 1.4), line=2.6, shade=2, rim=0)
                       for x, y in ((14, 53), (36, 53), (25, 36), (14, 19), (36, 19)))


POSTS = (18, 190, 530, 598, 832)
Camp().furnish()


def log_boat(t=0):
    """Passes outside, with those who will get wet"""
    text = ''.join(fill(ellipse(x + 2 * math.sin(t + y), y + 3 * math.cos(t + x), r), c) for x, y, r, c in ((132, 54, 15, '#c8f2fb'), (142, 44, 7, '#f2fdff'), (128, 64, 13, '#f2fdff'), (143, 62, 6, '#8edcf0'), (136, 32, 4, '#f2fdff')))
    for x, skin, hair, shirt in ((50, '#f3c29b', '#5b2b3a', GOLD), (74, '#a86a45', '#2f1f3c', SKY), (98, '#f0b890', '#e9a23b', TOMATO)):
        wave = 4 * math.sin(t + x)
        arms = f'M{x - 4} 36L{f(x - 13 - wave)} 14M{x + 4} 36L{f(x + 12 - wave)} 13'
        text += stroke(arms, INK, 8) + stroke(arms, skin, 4) + \
            solid(box(x - 9, 30, 18, 20, 7), shirt, line=2.4, shade=3, rim=1) + solid(ellipse(x, 22, 9), skin, fill(f'M{x - 10} 22a10 10 0 0 1 20 0q-10 -7 -20 0z', hair), stroke(f'M{x + 1} 26q3 3 5 -1', '#7a2f3a', 2), line=2.4, shade=2, rim=1)
    d = 'M14 42Q70 48 128 40Q136 54 122 66H24Q8 58 14 42z'
    return text + solid(d, '#a8694a', stroke('M30 54h36M82 56h28M44 61h20', '#6f4038', 2.4, .7), line=3, shade=5, rim=2) + solid(ellipse(18, 54, 8, 12), PALE, stroke(ellipse(18, 54, 4, 6.5), '#b5764c', 1.6), line=2.6, shade=0, rim=0) + \
        fill('M0 66q10 -6 20 0t20 0t20 0t20 0t20 0t20 0t20 0V74H0z', '#a8e6f4', .9)


animation('restaurants/log_ride/log', 150, 74, (75, 37), [lambda t=i * math.tau / 6: log_boat(t) for i in range(6)], {'main': (100, range(1, 7))}, 3)


def beaver(t):
    """Has found a branch"""
    step = 3 * math.sin(t)
    feet = ''.join(solid(ellipse(x, 27.4, 4, 2.4), '#6f4038', line=1.8, shade=0, rim=0) for x in (16 + step, 29 - step))
    tail = solid('M33 22Q46 16 50 21Q47 27 34 25z', '#6a4a50', line=2, shade=1, rim=0)
    face = fill(ellipse(11, 13, 1.5), INK) + fill(box(6, 18.5, 3.4, 4, .5), '#fff6e0') + fill(ellipse(5.5, 15.5, 2, 1.5), INK)
    branch = 'M1 21L18 24'
    return shadow(25, 27, 18, 3) + tail + feet + solid('M6 18Q5 9 14 8Q18 8 20 11Q34 8 36 20Q36 26 28 26H14Q6 25 6 18z', '#a8704f', face, line=2.2, shade=3, rim=1.4) + solid(ellipse(17, 9, 2.6), '#a8704f', line=1.8, shade=0, rim=0) + stroke(branch, INK, 5) + stroke(branch, '#d9a268', 2.2)


ship.runs('log_ride', beaver)


# What is cooked

def shards(colour, x=0, y=0):
    return group(food.embers((-7, 1), (4, 4), (9, -3)), x=x, y=y) + food.wisp(-3 + x, -10 + y) * bool(colour)


def raw_potato():
    return food.potato(-7, -2, 1, -16) + food.potato(8, 4, .92, 20)


def baked_potato():
    """Burst open, with butter that melts"""
    skin = smooth((-21, 3), (-17, -7), (-6, -10), (7, -10), (18, -6), (21, 3), (13, 12), (0, 14), (-13, 12))
    inside = smooth((-14, 0), (-10, -6), (-3, -8), (1, -4), (6, -8), (13, -5), (14, 1), (7, 4), (2, 8), (-4, 4), (-10, 5))
    chives = ''.join(stroke(f'M{x} {y}l{a} {b}', '#4f9a3a', 2) for x, y, a, b in ((-9, -2, 3, 1), (7, -4, 2, 2), (-4, 3, 3, -1), (9, 1, -2, 1)))
    return solid(skin, '#c9813f', line=2.8, shade=5, rim=2) + solid(inside, '#fff0bd', chives, line=2.2, shade=2.5, rim=1) + solid(box(-5, -8, 10, 8, 2), '#ffd23a', line=2, shade=2, rim=1.2) + fill('M-4 0q0 5 2 5t2 -4z', '#ffd23a')


def burnt_potato():
    d = smooth((-17, 5), (-19, -2), (-10, -5), (-6, -10), (3, -6), (12, -9), (17, -1), (14, 6), (17, 10), (2, 9), (-9, 12))
    return solid(d, food.COAL, stroke('M-13 1l6 -3l4 6l7 -6l4 5l5 -4', '#ff8a4a', 2), line=2.8, shade=4, rim=1.5) + food.wisp(-6, -11) + food.wisp(7, -10)


STEAK = smooth((-21, 3), (-20, -7), (-9, -12), (3, -10), (13, -12), (22, -5), (20, 5), (10, 8), (2, 13), (-11, 12))


def raw_steak():
    lean = smooth((-16, 2), (-15, -5), (-7, -8), (3, -6), (12, -8), (17, -3), (15, 3), (7, 4), (1, 9), (-9, 8))
    marble = stroke('M-10 -1q5 3 9 -1M3 -2q5 2 8 -2M-5 5q4 0 6 -3', '#ffd9d4', 2)
    return solid(STEAK, '#ffeadf', line=2.8, shade=3, rim=1) + solid(lean, '#e5454c', marble, line=0, shade=4, rim=1.6) + bone(-11, 3)


def bone(x, y):
    return solid(ellipse(x, y, 4.4, 3.6), '#fff8ea', fill(ellipse(x, y, 1.8, 1.3), '#e3a08a'), line=2, shade=0, rim=0)


def steak():
    """Stripes of the grill, and butter with herbs"""
    bars = ''.join(stroke(f'M{x} -16L{x - 11} 16', '#5f2c26', 3.6) for x in (-11, -1, 9, 19, 29))
    butter = solid(ellipse(4, -3, 6.4, 5), '#ffe27a', fill(ellipse(2, -4, 1.2) + ellipse(6, -2, 1.2) + ellipse(4, -5.500, 1), '#4f9a3a'), line=2.2, shade=2, rim=1.2)
    return solid(STEAK, '#b4633a', bars, stroke('M-16 -5Q-8 -9 2 -7', '#f0a86a', 2.4, .8), line=2.8, shade=5, rim=2.6) + bone(-12, 4) + butter


def burnt_steak():
    d = smooth((-17, 5), (-20, -4), (-10, -7), (-5, -12), (5, -6), (14, -11), (18, -2), (13, 3), (16, 9), (2, 7), (-6, 12))
    return solid(d, food.COAL, stroke('M-12 -2l6 4l4 -6l6 6l7 -5', '#ff8a4a', 2), line=2.8, shade=4, rim=1.5) + bone(-11, 5) + food.wisp(-2, -11) + food.wisp(10, -10)


def mince():
    """Strings, just out of the mill"""
    d = smooth((-18, 7), (-17, -1), (-10, -9), (0, -13), (10, -9), (17, -1), (18, 7), (0, 12))
    strings = ''.join(stroke(d_, c, 3.2) for d_, c in (('M-15 3q5 -6 10 0t10 0t9 -1', '#ffb0a6'), ('M-11 -4q5 -5 9 0t9 -1', '#ffb0a6'), ('M-12 9q5 -5 9 -1t9 0t7 -1', '#c93f4a'), ('M-5 -9q4 -3 8 1', '#c93f4a')))
    return solid(d, '#ef6a68', strings, line=2.8, shade=3, rim=1.5)


def patty():
    """With cheese that runs over its edge"""
    meat = box(-20, -5, 40, 15, 7.5)
    cheese = 'M-18 -6L0 -12L19 -6L12 -1L10 6L5 -1L-6 0L-9 5L-12 -2z'
    return solid(meat, '#8f4a2c', ''.join(fill(ellipse(x, y, 2.2, 1.5), '#5f2c22') for x, y in ((-14, 4), (-3, 6), (4, 4), (14, 5), (-9, 8), (9, 8))), line=2.8, shade=4, rim=2.4) + solid(cheese, '#ffc630', line=2.4, shade=2, rim=1.6)


def burnt_patty():
    return solid(smooth((-18, 4), (-15, -5), (-5, -3), (4, -7), (14, -4), (18, 3), (11, 9), (0, 7), (-10, 11)), food.COAL, stroke('M-12 2l6 -4l5 6l5 -6l6 4', '#ff8a4a', 2), line=2.8, shade=4, rim=1.5) + food.wisp(-6, -8) + food.wisp(6, -9)


# Bread

def bun():
    """Open: its lid leans behind, with lettuce between"""
    seeds = ''.join(group(fill(ellipse(0, 0, 1.9, 1.2), '#fff1c8'), x=x, y=y, turn=t) for x, y, t in ((-8, -14, 20), (0, -17, 0), (8, -14, -20), (-3, -11, 10), (5, -10, 0), (-12, -9, 30), (12, -9, -30)))
    lid = solid('M-19 -4Q-19 -22 0 -22Q19 -22 19 -4z', '#e39a45', seeds, line=2.8, shade=5, rim=2.6)
    low = solid('M-20 5H20Q20 15 11 15H-11Q-20 15 -20 5z', '#e8a552', line=2.8, shade=4, rim=2)
    return lid + low + solid('M-23 4q4 -6 8 -2q4 -5 8 -1q4 -4 7 0q4 -4 8 1q4 -4 8 1q4 -2 7 3q-5 5 -9 1q-4 5 -9 1q-4 4 -9 0q-5 4 -9 0q-5 3 -10 -4z', '#8acb45', line=2.4, shade=2, rim=1.4)


def slice_of_bread(x, y, turn):
    crumb = ''.join(fill(ellipse(a, b, 1.3, 1), '#e8c88a') for a, b in ((-4, -2), (3, -4), (1, 4), (-3, 5)))
    return group(solid(ellipse(0, 0, 9.5, 13), '#c8793a', line=2.6, shade=3, rim=1.5) + solid(ellipse(-1, 0, 7, 10.4), '#ffeab8', crumb, line=0, shade=2, rim=0), x=x, y=y, turn=turn)


def toast():
    return slice_of_bread(6, -2, 24) + slice_of_bread(-6, 1, -10)


# Soups

def soup(bowl, broth, *on):
    return solid('M-20 0H20Q19 17 7 17H-7Q-19 17 -20 0z', bowl, fill('M-24 6H24V9H-24z', light(bowl, .6)), line=2.8, shade=5, rim=2) + solid(ellipse(0, 0, 20, 8), light(bowl, .4), line=2.8, shade=0, rim=0) + \
        clipped('M-24 -26H24V0H17A17 6 0 0 1 -17 0H-24z', fill(ellipse(0, 0, 17, 6), broth), *on)


def shell(x, y, turn, open_=True, size=1):
    half = 'M-8 3Q-8 -8 0 -8Q8 -8 8 3Q0 6 -8 3z'
    ribs = 'M0 3L-4 -6M0 3V-7M0 3L4 -6'
    low = solid(half, '#f2dcc8', fill(ellipse(0, -1, 4.600, 3), '#ff9d5c'), line=2.2, shade=2, rim=1)
    lid = solid(half, '#8a7fb0', stroke(ribs, '#5f5688', 1.5), line=2.2, shade=2, rim=1)
    return group(low + group(lid, x=5, y=-6, turn=48, scale=.9) if open_ else lid, x=x, y=y, turn=turn, scale=size)


def clam_soup(level=1):
    on = (shell(-8, -4, -14), shell(5, -2, 10, size=.9), stroke('M-2 2l3 1M10 2l2 -1', '#4f9a3a', 2.4)) if level > .6 else (shell(-3, -1, -10, size=.85),) if level > .3 else ()
    return soup(SKY, '#fff0cf' if level > .1 else '#dfe9ee', *on)


def tomato_soup(level=1):
    swirl = stroke('M-9 1q4 -4 9 -2t7 3', '#fff3df', 2.6)
    basil = ''.join(group(solid('M0 0Q-7 -4 -1 -13Q7 -6 0 0z', '#5aae3f', line=2, shade=1.5, rim=1), x=x, y=2, turn=t) for x, t in ((0, -50), (1, 34), (1, -6)))
    return soup(GOLD, '#e5392f' if level > .1 else '#ffe2a0', swirl, basil if level > .6 else '')


def pot(broth, *on, colour=TEAL):
    ears = 'M-25 0H-31V8M25 0H31V8'
    return stroke(ears, INK, 9) + stroke(ears, '#dfe6ee', 4) + solid('M-25 -3H25V15Q24 23 14 23H-14Q-24 23 -25 15z', colour, fill('M-28 9H28V13H-28z', light(colour, .5)), line=3.2, shade=6, rim=2.4) + \
        solid(ellipse(0, -3, 25, 9), '#dfe6ee', line=3, shade=0, rim=0) + clipped('M-30 -34H30V-3H21A21 7 0 0 1 -21 -3H-30z', fill(ellipse(0, -3, 21, 7), broth), *on)


def raw_tomato(x, y):
    return galley.tomato(x, y, .74)


def burnt_pot(colour):
    crust = solid(smooth((-22, -2), (-15, -10), (-6, -7), (1, -13), (9, -8), (17, -10), (23, -2), (15, 4), (12, 12), (7, 5), (-6, 5), (-10, 10), (-14, 4)), food.COAL, food.embers((-9, -3), (3, -5), (12, -3)), line=2.8, shade=3, rim=1.5)
    return pot('#3a2436', colour=mix(colour, '#5c4a66', .55)) + crust + food.wisp(-7, -11) + food.wisp(8, -13)


def steaming(x=0, y=-14):
    return ''.join(stroke(f'M{x + a} {y}q-4 -4 0 -8t0 -7', INK, 5, .3) + stroke(f'M{x + a} {y}q-4 -4 0 -8t0 -7', '#fffaf2', 2.6) for a in (-13, 13))


POTS = {
    'clam_raw': lambda: pot('#a8d8ea', shell(-10, -6, -12, False), shell(2, -3, 6, False), shell(12, -6, 20, False), colour=SKY),
    'clam': lambda: pot('#fff0cf', shell(-9, -6, -12), shell(6, -4, 6), colour=SKY) + steaming(),
    'clam_bad': lambda: burnt_pot(SKY),
    'tomato_raw': lambda: pot('#a8d8ea', raw_tomato(-10, -6), raw_tomato(10, -6), raw_tomato(0, -3), colour=GOLD),
    'tomato': lambda: pot('#e5392f', stroke('M-12 -3q6 -5 12 -2t11 2', '#fff3df', 3), food.leaf(4, -7, .6, 20, '#5aae3f'), food.leaf(-3, -6, .5, -40, '#5aae3f'), colour=GOLD) + steaming(),
    'tomato_bad': lambda: burnt_pot(GOLD),
}


# Sweets

def berry_pie(eaten=0):
    """A slice with a lattice; 0 to 3 bites"""
    x = 22 - 13 * eaten
    side = polygon((-20, 2), (x, -2), (x, 9), (-20, 14))
    berries = ''.join(fill(ellipse(a, 6 + (a % 3), 3), ('#7a3fae', '#a04fd0')[i % 2]) for i, a in enumerate(range(-18, 22, 6)))
    top = polygon((-20, 2), (4, -14), (22, -2) if eaten == 0 else (x, -2 - 4 * (eaten < 3)))
    cream = solid(smooth((-6, -6), (-5, -13), (1, -18), (7, -13), (8, -6), (1, -3)), '#fff8ea', line=2.4, shade=2.5, rim=1.2) + fill(ellipse(1, -17, 2.6), '#7a3fae') if eaten < 2 else ''
    return solid(side, '#f0b86a', berries, line=2.8, shade=3, rim=1) + solid(top, '#f3b45c', stroke('M-14 2L8 -9M-6 3L16 -6M-8 -6L6 2M2 -11L16 -1', '#c9803a', 2.2), line=2.8, shade=3, rim=2) + cream


def pie_dish():
    whole = solid(ellipse(0, 0, 21, 9), '#f3b45c', fill(ellipse(0, 0, 16.500, 6.400), '#7a3fae'), stroke('M-14 -4L12 5M-6 -7L18 2M-16 3L4 -7M-6 7L16 -3', '#f3b45c', 3.4), line=3, shade=2, rim=1.5)
    return galley.cake_stand(group(whole, y=0))


def donut():
    """With chocolate"""
    return food.donut('#6f3430')


class CampKitchen(Kitchen):
    world = 'log_ride'
    stove = '#e2653a'
    burner_colour = '#3f8f7a'
    coffee_colour = PINE

    def badge(self):
        return fill('M0 -7L6 0H3L8 6H-8L-3 0H-6z', CREAM)

    def above_jukebox(self):
        """Antlers"""
        horns = ''.join(f'M{s * 8} -66Q{s * 20} -74 {s * 27} -68Q{s * 41} -70 {s * 42} -85M{s * 20} -71Q{s * 21} -80 {s * 17} -86M{s * 32} -69Q{s * 33} -78 {s * 30} -86' for s in (-1, 1))
        return stroke(horns, INK, 11) + stroke(horns, '#e0b88a', 5)

    def cola_tank(self):
        """A trunk, hollowed out"""
        bark = ''.join(stroke(f'M{x} -30q{3 - i % 2 * 6} 14 0 26t0 30', '#6f4038', 2.4) for i, x in enumerate((-21, -15, 15, 21)))
        twig = 'M22 -16L32 -26'
        return shadow(0, 33, 32, 6) + stroke(twig, INK, 11) + stroke(twig, '#9a6048', 5) + food.leaf(32, -30, .62, 20, LEAF) + solid('M-24 -36H24L23 10Q23 24 30 32Q14 28 0 33Q-14 28 -30 32Q-23 24 -23 10z', '#9a6048', bark, line=3.2, shade=6, rim=2.6) + \
            solid(ellipse(0, -37, 24, 7), PALE, stroke(ellipse(0, -37, 16, 4.4), '#b5764c', 1.8), stroke(ellipse(0, -37, 8, 2.2), '#b5764c', 1.6), line=3, shade=0, rim=1)

    def stove_door(self):
        tree = fill('M0 25L7 33H3L9 39H-9L-3 33H-7z', '#7a2c34')
        return solid(galley.DOOR, '#53233f', fill(ellipse(0, 42, 22, 9), '#e0682f'), tree, line=2.8, shade=0, rim=0)


kitchen = CampKitchen()
kitchen.equip()
kitchen.drinks_and_plates()


def crate_of_buns():
    small = lambda x, y: solid(f'M{x - 10} {y + 6}Q{x - 11} {y - 7} {x} {y - 7}Q{x + 11} {y - 7} {x + 10} {y + 6}z', '#e39a45', fill(ellipse(x - 4, y - 2, 1.500, 1) + ellipse(x + 1, y - 4, 1.500, 1) + ellipse(x + 4, y - 1, 1.500, 1), '#fff1c8'), line=2.6, shade=3, rim=2)
    return small(0, -12) + small(-11, -3) + small(11, -3) + galley.crate()


def basket_of_loaves():
    loaf = lambda x, turn: group(solid(box(-6, -32, 12, 38, 6), '#d98a3f', *(stroke(f'M-4 {y}l7 -4', '#ffe0a0', 2.6) for y in (-22, -13, -4)), line=2.8, shade=3, rim=2), x=x, turn=turn)
    weave = ''.join(stroke(f'M-24 {y}H24', '#a8703f', 2) for y in (8, 14)) + ''.join(stroke(f'M{x} 0V24', '#a8703f', 2) for x in range(-16, 20, 8))
    return loaf(-6, -16) + loaf(8, 18) + loaf(1, 2) + solid('M-20 2H20L16 22H-16z', '#e3b066', weave, line=3, shade=4, rim=2)


def steaks_on_ice():
    return group(raw_steak(), x=-3, y=-13, scale=.82) + group(raw_steak(), x=4, y=-3, scale=.82) + galley.crate(SKY, 44)


kitchen.supplies(potato=galley.potatoes, meat=steaks_on_ice, breadbin1=crate_of_buns, breadbin2=basket_of_loaves, snack=lambda: galley.donuts(donut), dessert=pie_dish, souse1=galley.white_jar, souse2=galley.red_bottle)


def bowl_of_mince(portions):
    places = ((-8, -2), (8, -3), (0, -10), (0, 1))[:portions]
    return solid(ellipse(0, 0, 21, 7), '#dfe6ee', line=3, shade=0, rim=0) + ''.join(group(mince(), x=x, y=y, scale=.62) for x, y in places) + solid('M-21 1Q0 9 21 1Q18 20 9 22H-9Q-18 20 -21 1z', '#f4f1ea', fill('M-24 11H24V14H-24z', TOMATO), line=3, shade=5, rim=2)


for number, capacity in ((1, 2), (2, 4)):
    kitchen.bowl(number, capacity, bowl_of_mince)
    kitchen.chop(number)

kitchen.cooked(pan_potato_raw=raw_potato, pan_potato=baked_potato, pan_potato_bad=burnt_potato, pan_meat_raw=raw_steak, pan_meat=steak, pan_meat_bad=burnt_steak,
               pan_cutlet_raw=mince, pan_cutlet=patty, pan_cutlet_bad=burnt_patty, **{f'pot_soup_{name_}': draw for name_, draw in POTS.items()})
kitchen.cut(soup_clam_raw=[lambda x=x: shell(x, 2, x, False) for x in (-16, 0, 16)], soup_tomato_raw=[lambda x=x: raw_tomato(x, 0) for x in (-16, 0, 16)])
kitchen.orders(soup_clam_raw=clam_soup, soup_tomato_raw=tomato_soup)
POTATO, GRILLED, PATTY, BUN = (in_bites(draw, *left) for draw, left in ((baked_potato, (.7, .4)), (steak, (.72, .5, .3)), (patty, (.7, .4)), (bun, (.7, .4))))
kitchen.items(potato_raw=raw_potato, potato=POTATO, potato_bad=burnt_potato, meat_raw=raw_steak, meat=GRILLED, meat_bad=burnt_steak,
              cutlet_raw=mince, cutlet=PATTY, cutlet_bad=burnt_patty, bread_for_meat=BUN, bread_for_soup=(toast, lambda: slice_of_bread(-4, 0, -10)),
              soup_clam=tuple(lambda n=n: clam_soup(n) for n in (1, .5, .2, 0)), soup_tomato=tuple(lambda n=n: tomato_soup(n) for n in (1, .5, 0)),
              soup_clam_raw=lambda: group(POTS['clam_raw'](), scale=.85), soup_clam_bad=lambda: group(POTS['clam_bad'](), scale=.85),
              soup_tomato_raw=lambda: group(POTS['tomato_raw'](), scale=.85), soup_tomato_bad=lambda: group(POTS['tomato_bad'](), scale=.85),
              snack_bottom01=donut, dessert01=tuple(lambda n=n: berry_pie(n) for n in range(3)))
side = (-13, -7, POTATO)
kitchen.together(potato_meat=(side, (9, 0, GRILLED)), potato_bun=(side, (8, -2, BUN)), potato_cutlet=(side, (8, -4, PATTY)), potato_burger=(side, (8, -2, BUN), (8, -4, PATTY)))


@picture('studies/log_ride', 1000, 560)
def study():
    text = fill('M0 0H1000V560H0z', '#a8705a')
    rows = ((raw_potato, baked_potato, burnt_potato, raw_steak, steak, burnt_steak, mince, patty, burnt_patty, bun, toast, lambda: bun() + group(patty(), y=-2), lambda: berry_pie(1)),
            (*POTS.values(), clam_soup, tomato_soup, pie_dish, crate_of_buns, basket_of_loaves, steaks_on_ice, berry_pie),
            (lambda: kitchen.cooker(False), lambda: kitchen.cooker(True) + group(kitchen.pan(), y=-10) + group(steak(), y=-14), kitchen.burner, lambda: kitchen.burner() + group(POTS['clam'](), y=-14),
             lambda: bowl_of_mince(2), lambda: bowl_of_mince(4), kitchen.ice, kitchen.chili, lambda: kitchen.chopper(False), lambda: kitchen.chopper(True, 2), lambda: kitchen.jukebox(False, 1)))
    for y, scale, things in ((60, 1.4, rows[0]), (180, 1.1, rows[1]), (320, 1.1, rows[2])):
        text += ''.join(group(draw(), x=45 + i * 76, y=y, scale=scale) for i, draw in enumerate(things))
    return text + ''.join(group(Camp().chair(c), x=20 + i * 70, y=430) for i, c in enumerate((TOMATO, SKY))) + group(Camp().table(), x=180, y=440) + group(Camp().cooks_table(), x=350, y=440) + group(log_boat(), x=600, y=450)
