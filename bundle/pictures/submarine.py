"""The submarine's restaurant: brass and rivets, light from above the water, and fish who look in at the sandwiches"""
import ship_food as food
import ship_kitchen as galley
import ship_room as ship
from kit import *
from log_ride import burnt_patty, mince
from ride_kitchen import Kitchen, in_bites
from ride_room import Room, at, gloom, rows, scattered, tile

BRASS, CORAL = '#e0a848', '#ff7f8a'


def fish(x, y, size, colour, stripe, turn=1):
    """Looks to the left"""
    d = 'M-18 0Q-8 -12 6 -9L10 -4L20 -11Q17 0 20 11L10 4L6 9Q-8 12 -18 0z'
    return group(solid(d, colour, fill('M-4 -14H2V14H-4z', stripe), line=2.2, shade=3, rim=1.6) + fill(ellipse(-10, -2, 2.8), '#fff') + fill(ellipse(-10.6, -2, 1.5), INK), x=x, y=y, scale=(size * turn, size))


def weed(x, ground, h, colour):
    d = smooth(*((x + 5 * math.sin(i * 1.3 + x), ground - h * i / 6) for i in range(7)), closed=False)
    return stroke(d, dark(colour, .3), 9) + stroke(d, colour, 5)


def coral(x, ground, size, colour):
    d = 'M0 0V-16M0 -8Q-12 -10 -12 -24M0 -12Q10 -14 11 -28M-12 -18L-19 -26M11 -20L18 -25M0 -16V-30'
    return group(stroke(d, dark(colour, .35), 9) + stroke(d, colour, 5.4), x=x, y=ground, scale=size)


class Boat(Room):
    world = 'submarine'
    windows, rounding = ((470, 14, 246, 90), (790, 18, 78, 78), (930, 18, 78, 78)), 45
    cooks_window, drive = (236, 16, 168, 104), (14, 44, 160, 146)
    lanterns = (438, 753, 899)
    tables = ((305, 552), (590, 632), (875, 552))
    counters = (('left_table_raw', -10, 224, 3), ('right_table_raw', 296, 440, 6), ('counter1', 838, 200, 3))
    ceiling, counter_front = ((228, 408, 6, 14), (408, 571, 6, 14), (571, 717, 6, 12), (717, 848, 6, 12)), [(6 + i * 70, 76 + i * 70, 4, 9) for i in range(6)]
    rug_size = .9
    statue_at = (690, 404)
    frame = BRASS
    floors = ('#7f94a8', '#8fa89c', '#7fa4b8')
    walls = ('#4a7a8c', '#4f8a70', '#4a5a9c')
    kitchen_tint, edge = '#4a6a88', BRASS
    carpet, carpet_rim = '#2f6f8a', BRASS
    bar, bar_top, bar_grain = '#3f6478', '#b8c8cc', '#8a9ea8'
    sign, awning = '#34508f', ('#34508f', CREAM)
    seat_legs = '#5f6f88'
    glow = '#ffd890'
    plain_tiles, rich_tiles = ('#7a94a8', '#a8bcc4', '#4f6a80'), ('#2f6a88', '#a8dcd4', '#1f4a68')
    rugs = (('#4f7f94', '#d8ecf0', lambda: stroke(ellipse(0, 0, 62), '#8fb8c8', 10), 4), ('#34508f', BRASS, lambda: fill(star(0, 0, 92, 8, .5), '#5f7fc0') + fill(star(0, 0, 56, 8, .5), BRASS), 8))
    string = '#d8ecf0'

    def outside(self):
        """The bottom of the sea, in the last light"""
        return group(self.sea(), x=1024, scale=(-1, 1))

    def sea(self):
        definition, paint = gradient((0, '#5fd0d8'), (.35, '#2f94b8'), (.8, '#2a5a94'), (1, '#2a3f78'), x1=0, y1=0, x2=0, y2=190, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V250H0z', paint)
        text += ''.join(fill(polygon((x, 0), (x + 26, 0), (x - 40, 190), (x - 100, 190)), '#d8fff0', .16) for x in range(60, 1120, 96))
        text += fill(smooth((-30, 108), (100, 90), (220, 106), (330, 92), (470, 110), (600, 94), (760, 104), (860, 150), (1050, 146), (1050, 260), (-30, 260)), '#2a6a94', .8)
        text += fill(smooth((-30, 112), (90, 104), (260, 110), (470, 116), (660, 104), (780, 108), (880, 172), (1050, 168), (1050, 270), (-30, 270)), '#e0c08a')
        text += ''.join(weed(*place) for place in ((76, 106, 46, '#3fae7a'), (86, 106, 30, '#5fc88a'), (300, 106, 52, '#3fae7a'), (402, 116, 54, '#3fae7a'), (414, 116, 36, '#5fc88a'), (682, 106, 44, '#5fc88a'), (758, 104, 40, '#3fae7a'), (866, 176, 74, '#3fae7a'), (880, 176, 48, '#5fc88a')))
        text += ''.join(coral(*place) for place in ((120, 106, .8, CORAL), (258, 108, .9, '#c88aff'), (540, 116, 1.1, CORAL), (636, 104, .8, '#c88aff'), (796, 106, .8, CORAL), (984, 174, 1.4, CORAL)))
        text += fish(270, 56, .6, GOLD, CREAM) + fish(506, 60, .8, CORAL, CREAM, -1) + fish(660, 60, .6, '#8f7fe0', GOLD) + fish(950, 84, .8, GOLD, CREAM, -1)
        return text + ''.join(stroke(ellipse(x, y, r), '#e8ffff', 1.4, .8) for x, y, r in scattered(3, 60, (0, 1024), (10, 110), (1.5, 4)))

    def wall_face(self, colour, number):
        """Plates with rivets, and pipes"""
        text = ''
        for row, (y, h) in enumerate(((0, 74), (74, 74), (148, 74))):
            for i in range(-1, 8):
                x = i * 148 + row % 2 * 74
                sheen = gradient((0, light(colour, .12)), (.5, colour), (1, dark(colour, .25)))
                text += sheen[0] + fill(f'M{x} {y}h148v{h}h-148z', sheen[1]) + stroke(f'M{x} {y}h148v{h}', dark(colour, .55), 2.6) + stroke(f'M{x + 3} {y + 3}h142', light(colour, .5), 1.4, .5)
                text += ''.join(fill(ellipse(x + a, y + b, 2.4), dark(colour, .5)) + fill(ellipse(x + a - .7, y + b - .8, 1.1), light(colour, .6)) for a in range(12, 148, 31) for b in (9, h - 8))
        for y, c in ((118, '#c98a52'), (128, BRASS)):
            text += stroke(f'M0 {y}H1024', INK, 10) + stroke(f'M0 {y}H1024', c, 5.6) + stroke(f'M0 {y - 1.6}H1024', light(c, .6), 1.4, .8)
        return text + ''.join(solid(box(x - 7, 111, 14, 24, 3), '#c98a52', line=2.4, shade=2, rim=1) for x in range(34, 1024, 130))

    def hangs_on_wall(self, number):
        """Bolts around the portholes, and a valve"""
        text = ''
        for x, y, w, h in self.windows:
            text += ''.join(fill(ellipse(x + w / 2 + (w / 2) * math.cos(a), y + h / 2 + (h / 2) * math.sin(a), 1.9), '#7a4a3c') for a in (i * math.tau / 8 + .3 for i in range(8))) + stroke(f'M{x + 14} {y + 34}Q{x + 18} {y + 18} {x + 34} {y + 13}', '#ffffff', 4, .5)
        wheel, spokes = ellipse(718, 130, 13), 'M705 130H731M718 117V143'
        return text + stroke(wheel, INK, 10) + stroke(wheel, TOMATO, 5) + stroke(spokes, INK, 7) + stroke(spokes, TOMATO, 3)

    def ground(self, y1, y2, colour, number):
        """Plates of steel on which nobody slips"""
        text, w = '', 176
        heights = rows(y1, y2, 66)
        for r, (a, b) in enumerate(zip(heights, heights[1:])):
            for i in range(-2, 8):
                x, tone = i * w + r % 2 * w / 2, (i * 5 + r * 3) % 4 * .03
                text += fill(tile(x, x + w + .5, a, b + .5), mix(light(colour, .06), dark(colour, .12), tone * 8)) + stroke(polygon(at(x, b), at(x, a), at(x + w, a), closed=False), dark(colour, .5), 2.4, .55)
                text += stroke(polygon(at(x + 3, b - 3), at(x + 3, a + 2.5), at(x + w - 3, a + 2.5), closed=False), light(colour, .5), 1.4, .4)
                studs = ''
                for k in range(5):
                    for j in range(9):
                        px, py = at(x + 18 + j * 17.5, a + 9 + k * (b - a - 18) / 4)
                        studs += f'M{f(px - 3)} {f(py + (1.6, -1.6)[(j + k) % 2])}L{f(px + 3)} {f(py - (1.6, -1.6)[(j + k) % 2])}'
                text += stroke(studs, dark(colour, .3), 2.2, .3)
        return text

    def below_table(self, x):
        return stroke(ellipse(x, 640, 132, 41), dark('#7f94a8', .4), 7, .35) + stroke(ellipse(x, 640, 124, 38.5), BRASS, 2.6, .6) + ''.join(fill(ellipse(x + 132 * math.cos(a), 640 + 41 * math.sin(a), 3, 2), light('#7f94a8', .5), .8) for a in (i * math.tau / 16 for i in range(16)))

    def lies_about(self, number):
        """Two windows in the floor, and the light that the water throws"""
        text = ''
        for x, who in ((305, fish(-26, 3, 1.1, '#d98a5a', '#e8d0a8') + fish(34, -6, .7, '#d98a5a', '#e8d0a8')), (875, fish(20, 3, 1.1, '#8a8fd0', '#d8c08a', -1) + fish(-40, -5, .7, '#8a8fd0', '#d8c08a', -1))):
            deep = radial('#3f9ab0', (1, '#2a5a84'))
            glass = ellipse(x, 652, 104, 24)
            text += stroke(glass, dark('#7f94a8', .5), 15, .6) + stroke(glass, '#b08f5c', 9) + deep[0] + clipped(glass, fill(glass, deep[1]), group(who, x=x, y=652, scale=(1, .6)), fill(f'M{x - 70} 680L{x - 30} 624H{x}L{x - 40} 680z', '#d8fff8', .18))
        dice = iter(scattered(number, 600, (-14, 14), (-5, 5)))
        knots = []
        for r, y in enumerate(rows(392, 768, 31)):
            knots.append([(at(i * 48, y)[0] + dx, y + dy + (4, -4)[(i + r) % 2]) for i, (dx, dy) in zip(range(-2, 26), dice)])
        net = ''.join(smooth(*row, closed=False, tension=.7) for row in knots)
        net += ''.join(smooth(a[i], ((a[i][0] + b[i][0]) / 2 + 6, (a[i][1] + b[i][1]) / 2), b[i], closed=False) for r, (a, b) in enumerate(zip(knots, knots[1:])) for i in range(r % 2, 27, 2))
        chain = ''.join(stroke(ellipse(x, y, 5, 3), INK, 5) + stroke(ellipse(x, y, 5, 3), '#a8a0a0', 2) for x, y in ((962, 430), (953, 433), (944, 431), (936, 427)))
        ring = ellipse(988, 389, 5)
        iron = 'M988 394V426M976 402H1000M966 414Q968 428 988 428Q1008 428 1010 414'
        text += group(shadow(986, 432, 42, 7), chain, *(stroke(d, INK, w) for d, w in ((iron, 11), (ring, 7.4))), *(stroke(d, '#a4b4c0', w) for d, w in ((iron, 6), (ring, 3))), y=15)
        return text + group(blur(1.3, stroke(net, '#d8fff4', 4.4)), opacity=.17)

    def mood(self):
        return gloom('#0f2a5c', .5) + group(halo(0, 0, 100, '#9ff0f0', .3), x=590, y=440, scale=(5, 1.8))

    def lantern(self, x, y):
        """A lamp in a cage"""
        bars = stroke(f'M{x - 6} {y - 9}V{y + 13}M{x} {y - 9}V{y + 17}M{x + 6} {y - 9}V{y + 13}M{x - 11} {y + 1}H{x + 11}', BRASS, 2)
        return halo(x, y, 78, '#ffe0a0', .7) + solid(f'M{x - 11} {y - 10}H{x + 11}V{y + 5}Q{x + 11} {y + 17} {x} {y + 17}Q{x - 11} {y + 17} {x - 11} {y + 5}z', '#ffe9a0', fill(ellipse(x, y + 2, 6, 8), '#fffdf0'), bars, line=2.8, shade=0, rim=1) + \
            solid(box(x - 14, y - 18, 28, 10, 4), BRASS, line=2.8, shade=2, rim=1.4) + solid(box(x - 5, y - 28, 10, 11, 2), '#8a6a4c', line=2.6, shade=1, rim=1)

    def barrier(self):
        """Pipes with taps"""
        posts = [(151, 404), (154, 500), (157, 598), (161, 700)]
        text = ''.join(stroke(f'M{x} {y - h}L{x2} {y2 - h}', INK, 10.5) + stroke(f'M{x} {y - h}L{x2} {y2 - h}', c, 5) + stroke(f'M{x - 1.3} {y - h}L{x2 - 1.3} {y2 - h}', light(c, .6), 1.4) for (x, y), (x2, y2) in zip(posts, posts[1:]) for h, c in ((14, '#c98a52'), (34, BRASS)))
        for x, y in posts:
            text += shadow(x + 3, y, 14, 5) + solid(box(x - 5, y - 42, 10, 43, 2), '#6f8a9c', line=2.6, shade=2, rim=1.4) + solid(ellipse(x, y - 46, 8, 5), TOMATO, fill(ellipse(x, y - 46, 2.6, 1.6), INK), line=2.6, shade=1, rim=1)
        return text

    def runner_mark(self, x, y, size):
        return group(galley.anchor(0, 0, 1, light(self.carpet, .4)), x=x, y=y, scale=size / 11, opacity=.8)

    def panel(self, x, y, w, h):
        """A hatch with a porthole of light"""
        glass = radial('#d8fff0', (1, '#4fb0c0'))
        return fill(box(x, y, w, h, 7), dark(self.bar, .35)) + stroke(box(x, y, w, h, 7), light(self.bar, .3), 1.8, .6) + glass[0] + stroke(ellipse(x + w / 2, y + h / 2, 9), BRASS, 4) + fill(ellipse(x + w / 2, y + h / 2, 7.4), glass[1]) + \
            ''.join(fill(ellipse(a, b, 1.6), light(self.bar, .5)) for a in (x + 6, x + w - 6) for b in (y + 6, y + h - 6))

    def bar_edge(self, x, y, w):
        return solid(box(x, y, w, 9, 4.5), BRASS, ''.join(fill(ellipse(a, y + 4.5, 1.7), '#8a5a3c') for a in range(int(x) + 10, int(x + w) - 6, 22)), line=2.4, shade=2, rim=1.4)

    def chopping_board(self, two):
        """Where the blenders stand"""
        return ''.join(solid(ellipse(x, 24, 21, 9), '#34508f', stroke(ellipse(x, 24, 15, 5.6), BRASS, 2), line=2.6, shade=2, rim=1) for x in ((41, 143) if two else (143,)))

    def finial(self):
        return solid(ellipse(0, 0, 6.5), BRASS, fill(ellipse(-2, -2, 2), '#fff6d0'), line=2.6, shade=2, rim=1)

    def table(self):
        """A hatch on a pipe"""
        text = shadow(78, 82, 44, 8, .5) + solid('M68 38H88V70Q98 72 102 81H54Q58 72 68 70z', '#c98a52', fill('M60 52H96V58H60z', BRASS), line=3, shade=5, rim=2)
        bolts = ''.join(fill(ellipse(78 + 65 * math.cos(a), 30 + 16.5 * math.sin(a), 2.2, 1.5), '#7a8a98') for a in (i * math.tau / 14 for i in range(14)))
        return text + solid(ellipse(78, 35, 72, 21), '#8a6a4c', line=3.2, shade=0, rim=0) + solid(ellipse(78, 30, 71, 19), '#d4e0e2', stroke(ellipse(78, 30, 57, 13.6), '#a4b4bc', 2), bolts, line=0, shade=4, rim=2.6)

    def trinket(self, rich, i):
        if i % 2 and rich:
            return halo(0, 7, 20, GLOW, .7) + solid(ellipse(0, 7, 6), '#ffe9a8', line=2.4, shade=2, rim=1)
        return solid(star(0, 8, 9, 5, .55), (CORAL, GOLD, '#8fe0d0')[i % 3], line=2.4, shade=2, rim=1) if i % 2 == 0 else solid('M0 0Q9 2 8 9L0 14L-8 9Q-9 2 0 0z', '#fff0dc', stroke('M0 1V13M-3 2L-5 10M3 2L5 10', '#e0b8a0', 1.4), line=2.4, shade=2, rim=1)

    def statue(self, rich):
        """A diver's suit; in the dear one lives an octopus"""
        copper = GOLD if rich else '#c9824f'
        suit = '#d8705c' if rich else '#a8947c'
        text = shadow(48, 148, 38, 8) + ''.join(solid(box(x, 104, 17, 34, 6), suit, line=3, shade=3, rim=2) + solid(box(x - 3, 132, 23, 14, 5), '#5c5470', line=3, shade=2, rim=1) for x in (28, 51))
        text += ''.join(group(solid(box(-7, 0, 14, 44, 7), suit, line=3, shade=3, rim=2), x=x, y=64, turn=t) for x, t in ((22, 12), (74, -12))) + solid('M24 60H72L74 108Q48 118 22 108z', suit, fill('M20 92H76V99H20z', '#5c5470'), line=3.2, shade=6, rim=2.6)
        text += solid(ellipse(48, 62, 27, 9), copper, ''.join(fill(ellipse(x, 64, 1.9), '#7a4a3c') for x in (30, 39, 48, 57, 66)), line=3, shade=2, rim=1) + solid(ellipse(48, 36, 26, 25), copper, line=3.2, shade=6, rim=3)
        text += solid(ellipse(48, 38, 15), '#2a5a94', group(solid(ellipse(0, 4, 10, 11), CORAL, line=2, shade=2, rim=1) + fill(ellipse(-4, 2, 3) + ellipse(4, 2, 3), '#fff') + fill(ellipse(-4, 2, 1.6) + ellipse(4, 2, 1.6), INK) + stroke('M-3 8q3 3 6 0', INK, 1.6), x=48, y=37) if rich else stroke('M39 38Q40 30 47 28', '#d8f8ff', 3.4), line=3, shade=0, rim=0)
        return text + stroke(ellipse(48, 38, 16.5), BRASS, 3.4) + (''.join(stroke(d, INK, 9) + stroke(d, CORAL, 5) for d in ('M28 16Q16 8 14 20', 'M68 16Q80 6 82 18')) if rich else '')

    def corner(self):
        """Bottles of air"""
        return ''.join(solid(box(x, 16, 17, 46, 8), '#6f8a94', fill(f'M{x} 28h17v6h-17z', '#b8a070'), line=2.6, shade=4, rim=1.6) + solid(box(x + 5, 9, 7, 8, 2), '#9a8a70', line=2.4, shade=1, rim=1) for x in (7, 27))


Boat().furnish()


def shoal(t):
    return ''.join(group(fish(0, 0, s, GOLD, CREAM), x=x, y=y + 2 * math.sin(t + i), scale=(1 - .09 * (1 + math.sin(2 * t + i * 2)), 1)) for i, (x, y, s) in enumerate(((30, 34, .9), (66, 18, .7), (74, 50, .8), (106, 32, .75), (130, 52, .6))))


def turtle(t=0):
    """t: the angle of its stroke"""
    skin, stroke_ = '#8fcf7a', 24 * math.sin(t)
    limbs = ''.join(group(solid(d, skin, line=2.4, shade=3, rim=1), turn=turn, about=about) for d, turn, about in
                    (('M66 46Q72 66 90 68Q90 52 78 42z', stroke_, (72, 42)), ('M36 46Q30 64 18 64Q18 50 28 42z', -stroke_ * .7, (32, 42)), ('M20 40L8 46L18 34z', 0, (0, 0))))
    return group(limbs + solid(ellipse(92, 32, 12, 10), skin, line=2.4, shade=2, rim=1) + fill(ellipse(95, 30, 2), INK) + stroke('M97 36q3 0 4 -2', INK, 1.6) + solid('M18 42Q22 12 52 12Q80 12 84 40Q52 52 18 42z', '#c98a52', stroke('M38 16L44 46M64 16L60 46M24 30Q52 36 82 30', '#8a5a3c', 2.4), line=2.6, shade=5, rim=2), x=0, y=0)


for name_, width, height, draw in (('shoal', 150, 70, shoal), ('turtle', 110, 76, turtle)):
    animation('restaurants/submarine/' + name_, width, height, (width // 2, height // 2), [lambda t=i * math.tau / 10, draw=draw: draw(t) for i in range(10)], {'main': (100, range(1, 11))}, 5)


def octopus(t):
    """On a visit, with a bowl of water on her head"""
    arms = ''.join(f'M{x} 19q{f(2 * math.sin(t + x))} 4 {f(3 * math.sin(t + x + 1) - 2)} 7' for x in (13, 18, 23, 28))
    glass = ellipse(21, 12, 12, 11)
    return shadow(21, 26, 15, 3) + stroke(arms, INK, 6) + stroke(arms, '#c98ad0', 3) + solid('M10 20Q8 4 21 4Q34 4 32 20Q21 25 10 20z', '#c98ad0', fill(ellipse(16, 13, 2.6) + ellipse(23, 13, 2.6), '#fff') + fill(ellipse(15.4, 13.4, 1.4) + ellipse(22.4, 13.4, 1.4), INK), stroke('M18 18q2 1.500 4 0', INK, 1.4), line=2.2, shade=2, rim=1.4) + fill(glass, '#d8f8ff', .25) + stroke(glass, '#e8ffff', 1.6, .8)


ship.runs('submarine', octopus)


# Sandwiches. The bread is one picture: its lid stands behind what lies between, so that one sees all of it. Greens come
# behind the meat.

def white_bread():
    """Square slices of toast with a golden crust"""
    lid = 'M-20 -13Q-24 -16 -22 -22Q-21 -28 -12 -28H12Q21 -28 22 -22Q24 -16 20 -13V2H-20z'
    face = 'M-17 -13Q-21 -17 -19 -21Q-18 -25 -11 -25H11Q18 -25 19 -21Q21 -17 17 -13V2H-17z'
    return solid(lid, '#e8a24a', fill(face, '#fff3cf'), *(fill(ellipse(x, y, 1.8, 1.2), '#f0d48e') for x, y in ((-11, -20), (-3, -16), (4, -21), (12, -17))), line=2.8, shade=3, rim=1.8) + \
        solid(box(-23, 2, 46, 11, 4), '#e8a24a', fill(box(-23, 1, 46, 5.5, 2), '#fff3cf'), line=2.8, shade=3, rim=1)


def brown_bread():
    """A dark round roll under pale seeds"""
    seeds = ''.join(group(fill(ellipse(0, 0, 2.5, 1.5), '#fff0c8'), x=x, y=y, turn=t) for x, y, t in ((-13, -12, -30), (-6, -18, 20), (2, -13, -10), (9, -18, 30), (14, -11, 10), (-3, -23, 0)))
    return solid('M-23 2Q-26 -26 0 -27Q26 -26 23 2z', '#7d4630', seeds, line=2.8, shade=4, rim=2.4) + solid('M-23 2H23Q24 13 13 13H-13Q-24 13 -23 2z', '#7d4630', fill('M-26 0H26V5H-26z', '#b9825a'), line=2.8, shade=3, rim=0)


def grilled_patty():
    """A dark slab, marked by the grill, with melting cheese"""
    cheese = 'M-21 -6H21L14 -3L9 3L3 -3H-6L-12 2L-16 -3z'
    return solid(box(-23, -6, 46, 12, 6), '#8f4528', stroke('M-15 -2l-3 8M-4 -2l-3 8M7 -2l-3 8M18 -2l-3 8', '#52261f', 3), line=2.8, shade=4, rim=2) + solid(cheese, '#ffc53a', line=2.2, shade=0, rim=1)


def ham():
    """Thin slices that hang in folds, with a white rim"""
    d = 'M-24 -5Q0 -10 24 -5Q27 2 20 6Q15 10 11 4Q6 12 0 5Q-6 12 -11 4Q-15 10 -20 6Q-27 2 -24 -5z'
    return solid(d, '#ff9aa8', stroke('M-24 1Q-19 10 -11 1Q-6 10 0 2Q6 10 11 1Q19 10 24 1', '#fff2ee', 3), stroke('M-13 -6q2 4 1 7M0 -7q1 5 0 8M13 -6q-2 4 -1 7', '#e8607a', 2), line=2.8, shade=0, rim=1.4)


def lettuce():
    """A frill"""
    return solid('M-25 3Q-29 -4 -22 -5Q-20 -10 -14 -6Q-10 -12 -4 -7Q1 -12 6 -7Q12 -12 16 -6Q22 -9 23 -4Q29 -3 25 3z', '#8fd348', stroke('M-18 2q1 -4 0 -6M-9 2q-1 -5 1 -7M1 2v-8M11 2q1 -5 -1 -7M19 2q-1 -4 0 -5', '#d4f59a', 2), line=2.6, shade=0, rim=1.4)


def tomato():
    """Thick slices, their seeds towards the viewer"""
    return ''.join(solid(ellipse(x, -3, 10.5, 8), '#d8302f', fill(ellipse(x, -3.4, 7.6, 5.4), '#ff8a6a'), fill(ellipse(x - 3.4, -4.5, 1.9, 1.5) + ellipse(x + 3.4, -4.5, 1.9, 1.5) + ellipse(x, -.5, 1.7, 1.4), '#ffe08a'), line=2.6, shade=0, rim=1) for x in (-15, 15, 0))


ORANGE, GREEN = '#ffa52c', '#5a9a30'


def juice(colour, level=1):
    """With the fruit on its rim: a slice of orange, or a kiwi and a leaf"""
    if colour == ORANGE:
        fruit = food.lemon(10, -14, 7.5) + stroke(ellipse(10, -14, 7), ORANGE, 2.4)
    else:
        fruit = food.leaf(12, -20, .7, 40, '#5aae3f') + solid(ellipse(10, -13, 7), '#8fcf4a', fill(ellipse(10, -13, 2.4), '#fff8d8'), ''.join(fill(ellipse(10 + 4.2 * math.cos(a), -13 + 4.2 * math.sin(a), .9), INK) for a in (i * math.tau / 7 for i in range(7))), line=2, shade=2, rim=1)
    return food.glass(level, False, True, colour) + fruit


def shell_cake(eaten=0):
    """A cake like a shell, with a pearl of cream"""
    d = 'M-17 8Q-20 -10 0 -12Q20 -10 17 8L6 13H-6z'
    body = solid(d, '#ffb48a', stroke('M0 12V-11M-4 12L-11 -8M4 12L11 -8M-6 12L-17 0M6 12L17 0', '#d9784f', 2.2), line=2.8, shade=4, rim=2)
    pearl = solid(ellipse(0, 4, 6), '#fffaf4', fill(ellipse(-2, 2, 1.800), '#ffffff'), line=2.2, shade=2, rim=1)
    return (body, clipped('M-30 -20H8q-5 5 0 9q-6 4 0 9q-5 4 0 9V24H-30z', body), clipped('M-30 -20H-4q-5 5 0 9q-6 4 0 9q-5 4 0 9V24H-30z', body))[eaten] + (pearl if eaten == 0 else '')


class BoatKitchen(Kitchen):
    world = 'submarine'
    stove, jukebox_colour, coffee_colour = '#e0853a', '#34508f', '#3f78b0'

    def badge(self):
        return fish(0, 0, .46, GOLD, CREAM)

    def above_jukebox(self):
        """Horns of a ship"""
        return ''.join(stroke(f'M{s * 12} -60Q{s * 14} -78 {s * 26} -78', INK, 14) + stroke(f'M{s * 12} -60Q{s * 14} -78 {s * 26} -78', BRASS, 7) + solid(f'M{s * 24} -83L{s * 40} -89Q{s * 46} -77 {s * 40} -66L{s * 24} -73z', BRASS, line=3, shade=3, rim=2) + solid(ellipse(s * 41, -77.5, 4, 11), '#8a5a3c', line=2.6, shade=0, rim=0) for s in (-1, 1))

    def cola_tank(self):
        """A boiler with a valve"""
        rivets = ''.join(fill(ellipse(x, y, 1.8), '#7a4a3c') for x in (-21, 21) for y in (-22, -10, 2, 14, 25))
        valve = solid(ellipse(0, -45, 8, 3.4), TOMATO, line=2.6, shade=0, rim=1)
        return shadow(0, 33, 30, 6) + solid(box(-3, -46, 6, 10, 1), BRASS, line=2.6, shade=1, rim=1) + solid('M-26 -16Q-26 -40 0 -40Q26 -40 26 -16V24Q26 32 18 32H-18Q-26 32 -26 24z', '#d98a5a', fill('M-30 -17H30V-12H-30zM-30 20H30V25H-30z', BRASS), rivets, line=3.2, shade=7, rim=3.4) + valve


kitchen = BoatKitchen()
kitchen.equip()
kitchen.drinks_and_plates()


def loaves(draw, colour):
    return lambda: ''.join(group(draw(), x=x, y=y, scale=.56) for x, y in ((0, -13), (-11, -3), (11, -3))) + galley.crate(colour, 46)


def stack(draw, colour):
    return lambda: ''.join(group(draw(), x=x, y=y, scale=.72) for x, y in ((0, -2), (1, -9), (-1, -16))) + galley.crate(colour, 42)


def blender(colour=None, t=None):
    """(0, 0) is the middle of its jug's foot; t: how far the blades have turned, when it works"""
    jug = 'M-13 -34H13L9 2H-9z'
    drink = ''
    if colour:
        wave = 0 if t is None else 3 * math.sin(t * math.tau)
        drink = fill(f'M-16 {f(-22 + wave)}Q0 {f(-22 - wave * 2)} 16 {f(-22 - wave)}V4H-16z', colour) + ''.join(fill(ellipse(x, y - (0 if t is None else 6 * ((t + x * .1) % 1)), 1.7), light(colour, .7)) for x, y in ((-5, -4), (3, -9), (6, -3), (-2, -14)))
    shake = 0 if t is None else (-.8, .8)[int(t * 8) % 2]
    return group(solid(jug, '#e6f3f6', drink, stroke('M-8 -29L-6 -3', '#ffffff', 2.4, .7), line=2.8, shade=3, rim=0, depth=.18) + solid(box(-14, -40, 28, 7, 3), TOMATO, line=2.6, shade=2, rim=1) + solid('M-11 2H11L14 15H-14z', TOMATO, lamp(0, 9, 2.6, '#8fe08a' if colour and t is None else GLOW, 2), line=2.8, shade=3, rim=2), x=shake)


frames = [lambda: blender()]
order = {'empty': (1000, [1]), 'main': (1000, [1])}
for name_, colour in (('orange_juice', ORANGE), ('green_juice', GREEN)):
    first = len(frames) + 1
    frames += [lambda i=i, c=colour: blender(c, i / 8) for i in range(8)] + [lambda c=colour: blender(c)]
    order['work_' + name_] = (60, [*range(first, first + 8), dict(jumpto=0)])
    order['ready_' + name_] = (1000, [first + 8])
kitchen.moving('granny/blender', 48, 100, frames, order, 10)

kitchen.supplies(breadbin1=loaves(white_bread, '#e0a05c'), breadbin2=loaves(brown_bread, '#8a5a44'), ham=stack(ham, SKY), greenbin1=galley.lettuces, greenbin2=lambda: galley.tomato(-9, -8, .86) + galley.tomato(9, -8, .86) + galley.tomato(-1, -1, .9) + galley.crate('#c98a4f'),
                 meat=lambda: group(mince(), x=-7, y=-8, scale=.8) + group(mince(), x=8, y=-5, scale=.8) + galley.crate(SKY, 44), dessert=lambda: galley.cake_stand(group(shell_cake(), x=-9, y=-5, scale=.66), group(shell_cake(), x=10, y=-5, scale=.66), group(shell_cake(), x=0, y=-14, scale=.72)),
                 souse1=galley.white_jar, souse2=galley.red_bottle)
kitchen.cooked(pan_meat_raw=mince, pan_meat=grilled_patty, pan_meat_bad=burnt_patty)
kitchen.orders(orange_juice=lambda: juice(ORANGE), green_juice=lambda: juice(GREEN))
kitchen.items(meat_raw=mince, meat_bad=burnt_patty, **{name_: in_bites(draw, .72, .45) for name_, draw in (('white_bread', white_bread), ('brown_bread', brown_bread), ('meat', grilled_patty), ('ham', ham), ('lettuce', lettuce), ('tomato', tomato))},
              orange_juice=lambda: juice(ORANGE), green_juice=lambda: juice(GREEN), snack_bottom01=food.donut, dessert01=tuple(lambda n=n: shell_cake(n) for n in range(3)))


@picture('studies/submarine', 1000, 240)
def study():
    sandwich = lambda bread_, filling, green: food.plate() + bread_() + group(green(), y=-6) + group(filling(), y=-1)
    things = (mince, grilled_patty, burnt_patty, white_bread, brown_bread, ham, lettuce, tomato, lambda: juice(ORANGE), lambda: juice(GREEN), shell_cake, lambda: sandwich(white_bread, ham, lettuce), lambda: sandwich(brown_bread, grilled_patty, tomato))
    return fill('M0 0H1000V240H0z', '#7f94a8') + ''.join(group(draw(), x=40 + i * 74, y=60, scale=1.2) for i, draw in enumerate(things)) + \
        ''.join(group(draw(), x=40 + i * 66, y=180, scale=1.1) for i, draw in enumerate((loaves(white_bread, '#e0a05c'), loaves(brown_bread, '#8a5a44'), stack(ham, SKY), blender, lambda: blender(ORANGE, .3), lambda: blender(GREEN)))) + \
        group(Boat().table(), x=440, y=140) + group(Boat().chair(TOMATO), x=610, y=130) + group(Boat().statue(False), x=700, y=80) + group(Boat().statue(True), x=800, y=80) + group(turtle(), x=900, y=150)
