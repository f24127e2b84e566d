"""The gold mine's restaurant: rock between beams, crystals in the dark, and a breakfast for people who dig"""
import ship_food as food
import ship_kitchen as galley
import ship_room as ship
from kit import *
from log_ride import burnt_pot, burnt_steak, pot, raw_steak, soup, steak, steaming, steaks_on_ice
from ride_kitchen import Kitchen, in_bites
from ride_room import BASE, Room, at, gloom, rows, scattered

ROCK, BEAM, CRYSTAL = '#6a5a78', '#a86f4c', '#6fe0d8'


def crystal(x, y, size, colour=CRYSTAL):
    """A group of three that glows"""
    text = halo(x, y - 12 * size, 30 * size, colour, .6)
    for dx, h, w, turn in ((-8, 20, 6, -20), (8, 24, 7, 16), (0, 34, 9, 0)):
        d = f'M{-w} 0L{-w} {-h * .66}L0 {-h}L{w} {-h * .66}V0z'
        text += group(solid(d, colour, fill(f'M0 2V{-h}L{w + 1} {-h * .66}V2z', dark(colour, .25), .7), fill(f'M{-w} 0V{-h * .66}L0 {-h}L{-w * .3} 0z', '#ffffff', .35), line=2, shade=0, rim=0), x=x + dx * size, y=y, scale=size, turn=turn)
    return text


def nugget(x, y, size=1):
    return group(solid(polygon((-8, 2), (-5, -6), (3, -8), (9, -2), (6, 6), (-4, 7)), GOLD, fill(polygon((-5, -6), (3, -8), (1, -1)), '#fff0a0'), line=2.4, shade=2, rim=1), x=x, y=y, scale=size)


def mine_cart(x, y, size=1):
    """Full of gold; (0, 0) is the rail under its middle"""
    heap = ''.join(nugget(a, b, 1.1) for a, b in ((-22, -40), (-8, -46), (8, -47), (22, -41), (-14, -38), (2, -38), (16, -38)))
    wheels = ''.join(solid(ellipse(a, -7, 8), '#4a3a5c', solid(ellipse(a, -7, 3), '#b8a8c8', line=0, shade=0, rim=0), line=2.6, shade=1, rim=1) for a in (-18, 18))
    body = solid('M-36 -38H36L27 -10H-27z', '#8a7a9c', stroke('M-32 -30H32M-12 -38L-9 -10M12 -38L9 -10', '#5c4a70', 2.4), line=3, shade=5, rim=2.4)
    return group(heap + body + wheels, x=x, y=y, scale=size)


def rails():
    """From the right along the counter, then down between two tables, to where the cart of the day is parked"""
    way = [(1050, 466), (900, 466), (740, 466), (600, 466), (546, 468), (504, 478), (474, 496), (458, 522), (452, 552), (448, 584), (438, 614), (418, 638), (386, 654), (346, 661), (270, 662), (196, 662)]
    points, text, sides = [], '', ([], [])
    for (x, y), (a, b) in zip(way, way[1:]):
        steps = max(1, round(math.hypot(a - x, b - y) / 21))
        points += [(x + (a - x) * i / steps, y + (b - y) * i / steps) for i in range(steps)]
    for i, ((x0, y0), (x, y), (x1, y1)) in enumerate(zip(points, points[1:], points[2:])):
        long = math.hypot(x1 - x0, y1 - y0)
        dx, dy = (y0 - y1) / long, (x1 - x0) / long * .7
        if i % 2:
            text += stroke(f'M{f(x - 21 * dx)} {f(y - 21 * dy)}L{f(x + 21 * dx)} {f(y + 21 * dy)}', '#7a5450', 11, .85)
        for side, sign in zip(sides, (-12, 12)):
            side.append((x + sign * dx, y + sign * dy))
    for side in sides:
        line = smooth(*side, closed=False)
        text += group(stroke(line, '#4a3450', 5, .6), y=2) + stroke(line, '#a89ab0', 3.6, .95)
    return text + fill(ellipse(258, 674, 44, 8), '#2a1c40', .4) + group(mine_cart(256, 672, 1.05), opacity=.86)


class Mine(Room):
    world = 'gold_mine'
    windows, arch = ((400, 14, 184, 88), (716, 18, 78, 80)), 20
    cooks_window = (178, 16, 168, 104)
    lanterns = (92, 373, 650)
    tables = ((305, 552), (590, 632), (865, 632))
    counters = (('counter1', -14, 200, 3), ('left_table_raw', 294, 224, 3), ('right_table_raw', 518, 512, 7))
    ceiling = ((-6, 92, 6, 12), (92, 172, 6, 8), (352, 500, 6, 14), (500, 650, 6, 14), (650, 842, 6, 16))
    rug_size = .9
    statue_at = (728, 398)
    frame = BEAM
    floors = ('#a88478', '#8f8494', '#b8905c')
    walls = (ROCK, '#5a6a7a', '#7a5560')
    kitchen_tint, edge = '#5c5070', GOLD
    carpet, carpet_rim = '#8a5540', GOLD
    bar, bar_top, bar_grain = '#74505a', '#d0a070', '#a07550'
    sign, awning = '#b5763a', ('#e09a2c', CREAM)
    seat_legs = '#7a5148'
    plain_tiles, rich_tiles = ('#8f8090', '#b0a0a8', '#5c4c60'), ('#5c4a78', '#e0b860', '#3a2a50')
    rugs = (('#8a6a5c', '#f0dcc0', lambda: stroke(ellipse(0, 0, 62), '#c09a80', 10), 4), ('#6a3f5c', GOLD, lambda: fill(star(0, 0, 92, 4, .5), '#e09a2c') + fill(star(0, 0, 56, 4, .5), '#fff0a0'), 4))
    string = '#d9a268'

    def outside(self):
        """Deeper in the mountain"""
        definition, paint = gradient((0, '#1f1a44'), (.6, '#3a2f6a'), (1, '#7a4f78'), x1=0, y1=0, x2=0, y2=180, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V250H0z', paint)
        for x, w, h in scattered(4, 30, (0, 1024), (10, 26), (18, 56)):
            text += fill(f'M{f(x - w)} 0Q{f(x - w * .3)} {f(h * .6)} {f(x)} {f(h)}Q{f(x + w * .3)} {f(h * .6)} {f(x + w)} 0z', '#1c163c')
        text += ''.join(halo(x, 80, 90, c, .5) for x, c in ((100, CRYSTAL), (420, '#ff9ad0'), (540, CRYSTAL), (660, GOLD), (920, CRYSTAL)))
        for x, w, h in scattered(8, 26, (0, 1024), (24, 50), (16, 34)):
            text += fill(f'M{f(x - w)} 132Q{f(x - w * .4)} {f(118 - h)} {f(x)} {f(116 - h)}Q{f(x + w * .5)} {f(120 - h)} {f(x + w)} 132z', '#4a3a70')
        text += fill('M830 132Q860 108 900 116T970 112Q1010 112 1030 124V250H830z', '#6a5296') + fill('M830 160Q900 134 950 148T1030 146V250H830z', '#503f7a')
        text += ''.join(crystal(*place) for place in ((82, 92, .8), (120, 94, .6, '#ff9ad0'), (262, 94, .7, '#ff9ad0'), (420, 104, 1, '#ff9ad0'), (446, 106, .7), (528, 104, 1.1), (640, 92, .8), (672, 94, .6, GOLD), (780, 94, .8, '#ff9ad0'), (884, 120, 1), (984, 124, 1.2, '#ff9ad0')))
        text += ''.join(fill(f'M{x - r} {y + 9}Q{x - r} {y - 3} {x - r * .3} {y - 3}T{x + r * .5} {y - 2}T{x + r} {y + 9}z', '#5f4a86') + stroke(f'M{x - r * .8} {y}Q{x - r * .6} {y - 3} {x - r * .3} {y - 3}T{x + r * .5} {y - 2}', '#9a84c0', 1.6, .7) for x, y, r in ((82, 93, 18), (120, 95, 15), (262, 95, 17), (420, 105, 22), (446, 107, 16), (528, 105, 24), (640, 93, 18), (672, 95, 14), (780, 95, 18), (884, 122, 24), (984, 126, 28)))
        text += ''.join(stroke(f'M{x} 104V250', '#6f4a58', 5) + stroke(f'M{x - 9} 105H{x + 9}', '#8a5f5c', 4) for x in range(8, 1030, 24))
        return text + stroke('M0 101H1024', INK, 6) + stroke('M0 101H1024', '#b8a8c8', 2.6) + fill('M836 178H1024V250H836z', '#5c4670')

    def wall_face(self, colour, number):
        """Rock with gold in it, and the beams that hold it"""
        text = fill(f'M0 0H1024V{BASE}H0z', dark(colour, .3))
        for x, y, w, h, k in scattered(number, 190, (-20, 1040), (-10, 215), (24, 46), (14, 28), (-.2, .16)):
            d = polygon((x - w, y + h * .3), (x - w * .6, y - h * .8), (x + w * .2, y - h), (x + w * .9, y - h * .4), (x + w, y + h * .5), (x + w * .1, y + h))
            text += fill(d, light(colour, k) if k > 0 else dark(colour, -k)) + fill(polygon((x - w * .6, y - h * .8), (x + w * .2, y - h), (x - w * .2, y - h * .4)), light(colour, .4), .35)
        for x, y in ((96, 150), (262, 178), (300, 128), (470, 160), (540, 186), (652, 142), (782, 172)):
            text += fill(ellipse(x, y, 19, 9), dark(colour, .45), .55) + ''.join(group(fill(polygon((-8, 2), (-5, -6), (3, -8), (9, -2), (6, 6), (-4, 7)), '#d9a04a') + fill(polygon((-5, -6), (3, -8), (1, -1)), '#fff0a0'), x=x + a, y=y + b, scale=size) for a, b, size in ((-10, 1, .6), (1, -2, .8), (11, 2, .5)))
        for x in (18, 92, 373, 612, 832):
            text += fill(f'M{x - 13} 0h26v{BASE}h-26z', dark(BEAM, .3)) + fill(f'M{x - 13} 0h5v{BASE}h-5z', light(BEAM, .3), .5) + stroke(f'M{x - 13} 0V{BASE}M{x + 13} 0V{BASE}', dark(BEAM, .7), 2.6) + stroke(f'M{x - 2} 20v46M{x + 5} 96v60', dark(BEAM, .55), 2, .6)
        return text + fill('M0 0H1024V12H0z', dark(BEAM, .2)) + stroke('M0 12H1024', dark(BEAM, .7), 2.6)

    def ground(self, y1, y2, colour, number):
        """Rock, broken as it came, with earth between"""
        text, w = fill(f'M0 {y1}H1024V{y2}H0z', dark(colour, .4)), 88
        heights = rows(y1 - 20, y2 + 40, 31)
        dice = iter(scattered(number, 1000, (-15, 15), (-6, 6), (-.09, .12)))
        corners = [[(i * w + r % 2 * w / 2, y, *next(dice)) for i in range(-4, 17)] for r, y in enumerate(heights)]
        def corner(r, i):
            x, y, dx, dy, _ = corners[r][i]
            return at(x + dx, y + dy)
        for r in range(len(heights) - 1):
            for i in range(20):
                points = [corner(r, i), corner(r, i + 1), corner(r + 1, i + 1), corner(r + 1, i)]
                if r % 2:
                    points = [corner(r, i), corner(r, i + 1), corner(r + 1, min(i + 2, 20)), corner(r + 1, i + 1)]
                mx, my = (sum(p[k] for p in points) / 4 for k in (0, 1))
                points = [(mx + (a - mx) * .95, my + (b - my) * .9) for a, b in points]
                tone = corners[r][i][4]
                tone = light(colour, tone) if tone > 0 else dark(colour, -tone)
                text += fill(smooth(*points, tension=.16), tone) + stroke(polygon(points[3], points[0], points[1], closed=False), light(tone, .4), 1.6, .45)
        return text

    def below_table(self, x):
        return ''

    def lies_about(self, number):
        """The rails of the carts, and what has fallen out of them"""
        text = rails()
        for x, y, size in scattered(number + 6, 14, (190, 1020), (396, 590), (.3, .6)):
            text += group(fill(polygon((-8, 2), (-5, -6), (3, -8), (9, -2), (6, 6), (-4, 7)), '#c99a5c') + fill(polygon((-5, -6), (3, -8), (1, -1)), '#f0cf8a'), x=x, y=y, scale=size)
        pick = 'M968 434L992 396'
        text += shadow(992, 434, 44, 8) + ''.join(solid(polygon((x - r, y + 4), (x - r * .5, y - r * .7), (x + r * .5, y - r * .7), (x + r, y + 4), (x, y + r * .6)), '#7a6a88', line=2.6, shade=2, rim=1) for x, y, r in ((1008, 428, 13), (986, 430, 11))) + \
            stroke(pick, INK, 9) + stroke(pick, '#9a6a54', 4.4) + solid('M970 400Q990 382 1014 402Q992 394 970 400z', '#a89ab0', line=2.8, shade=2, rim=1)
        return text + ''.join(group(halo(0, 0, 100, c, .45), x=x, y=y, scale=(w / 100, .34)) for x, y, w, c in ((1012, 560, 150, CRYSTAL), (1016, 700, 150, '#ff9ad0'), (190, 408, 110, CRYSTAL)))

    def mood(self):
        return gloom('#1c1038', .62) + ''.join(group(halo(0, 0, 100, '#ffc46a', .5), x=x, y=y, scale=(2.1, .7)) for x, y in (*((x, y - 16) for x, y in self.tables), (470, 300)))

    def lantern(self, x, y):
        """A miner's lamp with its shining plate"""
        plate = radial('#fffdf0', (.35, '#ffe890'), (1, '#e0a848'))
        return halo(x, y, 84, '#ffcf7a', .85) + stroke(f'M{x} {y - 34}V{y - 14}', INK, 6) + stroke(f'M{x} {y - 34}V{y - 14}', '#b8a8c8', 2.4) + solid(box(x - 7, y + 10, 14, 13, 3), '#8a7a9c', line=2.8, shade=2, rim=1) + \
            plate[0] + fill(ellipse(x, y, 17.5), INK) + fill(ellipse(x, y, 14.5), plate[1]) + solid(f'M{x} {y - 9}C{x + 6} {y - 2} {x + 5} {y + 5} {x} {y + 5}C{x - 5} {y + 5} {x - 6} {y - 2} {x} {y - 9}z', '#ff9a3c', fill(ellipse(x, y + 1.5, 2, 3), '#fff6c0'), line=1.8, shade=0, rim=0)

    def barrier(self):
        """A chain between old sleepers"""
        posts = [(151, 404), (154, 500), (157, 598), (161, 700)]
        text = ''
        for (x, y), (x2, y2) in zip(posts, posts[1:]):
            line = [(x + (x2 - x) * t, y - 36 + (y2 - y) * t) for t in (i / 10 for i in range(11))]
            text += ''.join(stroke(ellipse(a + (i % 2 * 2 - 1) * .8, b, 3.2, 5.4), INK, 5.4) + stroke(ellipse(a + (i % 2 * 2 - 1) * .8, b, 3.2, 5.4), '#b8a8c8', 2) for i, (a, b) in enumerate(line[1:-1]))
        for x, y in posts:
            text += shadow(x + 3, y, 14, 5) + solid(box(x - 6.5, y - 46, 13, 47, 2), '#9a6450', stroke(f'M{x - 2} {y - 38}v14M{x + 2} {y - 20}v12', '#6a4048', 1.8), line=2.6, shade=3, rim=1.4) + solid(box(x - 8, y - 39, 16, 7, 2), '#8a7a9c', line=2.4, shade=1, rim=1)
        return text

    def runner_mark(self, x, y, size):
        return fill(polygon((x, y - size), (x + size, y - size * .2), (x, y + size), (x - size, y - size * .2)), light(self.carpet, .3), .7)

    def panel(self, x, y, w, h):
        """Crossed beams, and a nugget"""
        return fill(box(x, y, w, h, 4), dark(self.bar, .4)) + stroke(f'M{f(x + 4)} {y + 4}L{f(x + w - 4)} {y + h - 4}M{f(x + w - 4)} {y + 4}L{f(x + 4)} {y + h - 4}', '#9a6a54', 5) + nugget(x + w / 2, y + h / 2, .85)

    def bar_edge(self, x, y, w):
        bolts = ''.join(fill(ellipse(a, y + 4.5, 2), '#4f3f60') for a in range(int(x) + 12, int(x + w) - 6, 26))
        return solid(box(x, y, w, 9, 3), '#9a8aac', bolts, line=2.4, shade=2, rim=1)

    def finial(self):
        return nugget(0, 2, .85)

    def table(self):
        """A board on a barrel of powder that is empty, of course"""
        barrel = 'M58 36H98Q104 58 96 80H60Q52 58 58 36z'
        text = shadow(78, 81, 46, 9, .5) + solid(barrel, '#b5583f', fill('M48 46Q78 51 108 46v6Q78 57 48 52zM48 68Q78 73 108 68v6Q78 79 48 74z', '#5c4a66'), line=3, shade=6, rim=2)
        return text + solid(ellipse(78, 35, 72, 21), '#7a5148', line=3.2, shade=0, rim=0) + solid(ellipse(78, 30, 71, 19), '#e3b67e', stroke('M12 24H144M8 32H148M20 40H136', '#b98a58', 1.8, .8), line=0, shade=4, rim=2.6)

    def trinket(self, rich, i):
        if i % 2:
            return solid(box(-5, 0, 10, 13, 4), '#ffdf8a', line=2.4, shade=2, rim=1) + halo(0, 7, 20, GLOW, .7)
        return nugget(0, 7, .8) if rich else solid('M-6 0H6L4 12H-4z', '#9a8aac', line=2.4, shade=2, rim=1)

    def statue(self, rich):
        text = shadow(48, 146, 46, 8) + stroke('M4 144H92', INK, 8) + stroke('M4 144H92', '#b8a8c8', 3.6) + mine_cart(48, 142, 1.12)
        return (halo(48, 78, 50, GOLD, .7) + crystal(34, 92, 1.2) + crystal(62, 92, 1.3, '#ff9ad0') if rich else '') + text

    def corner(self):
        """A shovel and stones"""
        spade = 'M38 8L24 44'
        return stroke(spade, INK, 9) + stroke(spade, '#9a6a54', 4) + ''.join(solid(polygon((x - r, y + 4), (x - r * .5, y - r * .7), (x + r * .5, y - r * .7), (x + r, y + 4), (x, y + r * .6)), '#7a6a88', line=2.6, shade=2, rim=1) for x, y, r in ((14, 52, 12), (36, 53, 13), (25, 41, 11)))


Mine().furnish()
animation('restaurants/gold_mine/cart', 90, 66, (45, 33), [lambda y=y, turn=turn: group(mine_cart(45, 62), y=y, turn=turn, about=(45, 62)) for y, turn in ((0, 0), (-1, 1.5), (0, 0), (-1, -1.5))], {'main': (100, range(1, 5))})


def mouse(t):
    """Digs too, and has a lamp"""
    step = 3 * math.sin(t)
    feet = ''.join(solid(ellipse(x, 27.4, 3.4, 2), '#e8a8a8', line=1.6, shade=0, rim=0) for x in (15 + step, 29 - step))
    tail = f'M33 20Q40 {f(16 + step)} 42 {f(20 - step)}'
    helmet = solid('M7 13Q8 4 16 5Q21 6 21 12z', GOLD, line=2, shade=1, rim=1)
    return halo(4, 11, 14, GLOW, .8) + shadow(22, 27, 16, 3) + stroke(tail, INK, 4.4) + stroke(tail, '#e8a8a8', 1.8) + feet + solid('M3 20Q8 11 16 12Q30 9 35 20Q35 26 27 26H12Q4 25 3 20z', '#a898b4', fill(ellipse(11, 17, 1.5), INK), line=2.2, shade=2, rim=1.4) + \
        solid(ellipse(20, 12, 4, 4.4), '#c9a8bc', line=1.8, shade=0, rim=0) + helmet + fill(ellipse(7, 10, 2.2), '#fffbe0') + fill(ellipse(3, 20, 1.7), '#e8808a')


ship.runs('gold_mine', mouse)


# Food

def raw_eggs():
    one = lambda x, y, t: group(solid('M0 -13C8 -12 11 -2 10 4Q7 12 0 12Q-7 12 -10 4C-11 -2 -8 -12 0 -13z', '#fff1dc', fill(ellipse(-3, -4, 2.600, 3.600), '#fff'), line=2.8, shade=4, rim=1), x=x, y=y, turn=t)
    return one(-9, 1, -12) + one(9, 2, 14)


def broken_eggs():
    """Just in the pan: still clear, with their shells beside them"""
    clear = smooth((-19, 3), (-14, -5), (-3, -7), (7, -6), (17, -5), (20, 3), (12, 8), (0, 9), (-12, 8))
    yolk = ''.join(solid(ellipse(x, y, 6, 5.4), '#ffc95a', fill(ellipse(x - 2, y - 2, 1.8, 1.3), '#ffffff'), line=1.8, shade=2, rim=0) for x, y in ((-6, 1), (7, 1)))
    shell = lambda x, y, turn: group(solid('M-8 0L-5 -4L-2 0L1 -4L4 0L8 -3Q9 9 0 9Q-9 9 -8 0z', '#fff1dc', line=2.4, shade=3, rim=1), x=x, y=y, turn=turn)
    return solid(clear, '#c9e4e4', yolk, line=2.2, shade=0, rim=1) + shell(-16, -11, 24) + shell(15, -12, -28)


def fried_eggs(yolks=2):
    white = smooth((-22, 3), (-19, -6), (-9, -8), (-2, -11), (8, -8), (18, -9), (22, 0), (17, 8), (7, 9), (-2, 13), (-12, 10))
    yolk = ''.join(solid(ellipse(x, y, 7, 6), '#ffae1f', fill(ellipse(x - 2, y - 2, 2, 1.400), '#fff6c0'), line=2, shade=3, rim=1) for x, y in ((-8, 0), (9, -1))[:yolks])
    herbs = ''.join(stroke(f'M{x} {y}l2 1', '#4f9a3a', 2) for x, y in ((0, 6), (-1, -6), (16, 4), (-16, 5)))
    return solid(white, '#fffdf4', yolk, herbs, line=2.8, shade=3, rim=1)


def burnt_eggs():
    d = smooth((-19, 5), (-17, -4), (-8, -3), (-3, -9), (6, -5), (15, -9), (18, 1), (13, 5), (9, 11), (-1, 8), (-10, 12))
    return solid(d, food.COAL, ''.join(stroke(ellipse(x, 0, 5, 4), '#ff8a4a', 1.8) for x in (-7, 8)), line=2.8, shade=3, rim=1.5) + food.wisp(-4, -9) + food.wisp(9, -9)


def bean(x, y, turn, colour):
    return group(solid('M-6 -1Q-5 -5 0 -4Q5 -5 6 -1Q6 4 2 3Q0 1 -2 3Q-6 4 -6 -1z', colour, line=1.8, shade=1.4, rim=1.2), x=x, y=y, turn=turn)


HEAP = ((-12, -4, 20), (-2, -7, -30), (9, -6, 10), (-7, 0, -12), (4, -1, 36), (13, -2, -20))


def beans(colour, count=6):
    return ''.join(bean(*place, colour) for place in HEAP[:count])


RED, WHITE = '#b53a34', '#fff0c8'


def red_beans(count=6):
    """With a pepper"""
    return soup(TOMATO, '#d9622f', beans(RED, count), group(galley.tomato(), x=13, y=-7, scale=.4) if count > 4 else '')


def white_beans(count=6):
    """With bacon and leaves"""
    bacon = solid('M-12 -8q5 -4 9 0t9 0l1 5q-5 4 -9 0t-9 1z', '#e8706a', stroke('M-11 -5q5 -4 9 0t9 0', '#ffd9d0', 2), line=2, shade=1, rim=1)
    return soup(LEAF, '#f0d490', beans(WHITE, count), bacon if count > 4 else '')


POTS = {
    'beans1_raw': lambda: pot('#a8d8ea', beans(RED), colour=TOMATO), 'beans1': lambda: pot('#d9622f', beans(RED), group(galley.tomato(), x=-2, y=-9, scale=.5), colour=TOMATO) + steaming(), 'beans1_bad': lambda: burnt_pot(TOMATO),
    'beans2_raw': lambda: pot('#a8d8ea', beans(WHITE), colour=LEAF), 'beans2': lambda: pot('#f0d490', beans(WHITE), food.leaf(0, -8, .6, 30, '#5aae3f'), colour=LEAF) + steaming(), 'beans2_bad': lambda: burnt_pot(LEAF),
}


def biscuit():
    """Two flaky layers with butter between"""
    return solid('M-15 2H15V9Q0 14 -15 9z', '#e8b060', line=2.6, shade=3, rim=1.6) + solid('M-16 0H16V4Q8 8 5 4Q0 8 -5 4Q-10 7 -16 4z', '#ffe27a', line=2, shade=1, rim=0) + \
        solid('M-15 0Q-16 -11 0 -11Q16 -11 15 0Q0 4 -15 0z', '#f0bd6c', stroke('M-8 -5q8 -4 16 0', '#c98a40', 2), line=2.6, shade=3, rim=2)


def gold_bar(eaten=0):
    """Layers of sponge and chocolate under a golden glaze, with cream and a sugar nugget; 0 to 2 bites"""
    front = solid('M-20 -3H20L23 13H-23z', '#f6cf86', fill('M-26 2H26V5.5H-26zM-26 8.5H26V12H-26z', '#8a4a34'), line=2.8, shade=3, rim=0)
    glaze = solid('M-15 -11H15L21 -2Q19 5 15 0Q12 6 8 0Q3 4 -1 0Q-6 7 -10 0Q-15 5 -21 -2z', '#ffb52e', stroke('M-13 -8H6', '#fff0a8', 2.4), line=2.6, shade=2, rim=1.6)
    cream = solid(smooth((-9, -9), (-7, -15), (0, -19), (7, -15), (9, -9), (0, -6)), '#fff6e6', stroke('M-5 -12q5 3 11 -1', '#ecd4c0', 1.8), line=2.4, shade=2.5, rim=1) + nugget(0, -19, .72)
    body = front + glaze
    if not eaten:
        return body + cream
    end = (0, 8, -5)[eaten]
    return clipped(f'M-32 -28H{end}q-5 5 0 9q-6 4 0 9q-5 4 0 9q-5 4 0 9V24H-32z', body)


def donut():
    """With sugar"""
    return food.donut('#fff0dc')


class MineKitchen(Kitchen):
    world = 'gold_mine'
    stove, burner_colour, jukebox_colour, coffee_colour = '#4f8f9a', '#b5583f', '#b5763a', '#7a6a9c'

    def badge(self):
        return nugget(0, 0, .8)

    def above_jukebox(self):
        """Crystals grow on it"""
        return group(crystal(0, 0, .8), x=-25, y=-56, turn=-34) + group(crystal(0, 0, .8, '#ff9ad0'), x=25, y=-56, turn=34) + crystal(0, -62, .8, GOLD)

    def cola_tank(self):
        """A powder keg. Only the cola fizzes."""
        fuse = 'M0 -38Q-2 -47 8 -45T20 -42'
        hoops = fill('M-32 -27Q0 -22 32 -27V-20Q0 -15 -32 -20zM-32 17Q0 22 32 17V24Q0 29 -32 24z', '#5c4a70')
        return shadow(0, 33, 30, 6) + solid('M-20 -38H20Q29 0 20 32H-20Q-29 0 -20 -38z', '#c8402f', stroke('M-15 -38Q-21 0 -15 32M15 -38Q21 0 15 32', '#8f2c30', 2), hoops, line=3.2, shade=7, rim=3) + \
            solid(ellipse(0, -38, 20, 5.4), '#e8705a', line=3, shade=0, rim=1.4) + stroke(fuse, INK, 6) + stroke(fuse, '#e8d8b8', 2.6) + nugget(-20, -4, .7) + nugget(20, -4, .7)


kitchen = MineKitchen()
kitchen.equip()
kitchen.drinks_and_plates()


def basket_of_eggs():
    return group(raw_eggs(), x=0, y=-10, scale=.86) + group(raw_eggs(), x=-2, y=-1, scale=.86) + galley.crate(WOOD, 42)


def biscuits():
    return galley.cake_stand(group(biscuit(), x=-9, y=-3, scale=.7), group(biscuit(), x=9, y=-3, scale=.7), group(biscuit(), x=0, y=-13, scale=.74))


def gold_bars():
    return galley.cake_stand(group(gold_bar(), x=-9, y=-4, scale=.6), group(gold_bar(), x=10, y=-4, scale=.6), group(gold_bar(), x=0, y=-15, scale=.64))


kitchen.supplies(egg=basket_of_eggs, meat=steaks_on_ice, breadbin=biscuits, snack=lambda: galley.donuts(donut), dessert=gold_bars, souse1=galley.white_jar, souse2=galley.red_bottle)
kitchen.cooked(pan_egg_raw=broken_eggs, pan_egg=fried_eggs, pan_egg_bad=burnt_eggs, pan_meat_raw=raw_steak, pan_meat=steak, pan_meat_bad=burnt_steak, **{'pot_' + name_: draw for name_, draw in POTS.items()})
kitchen.cut(beans1_raw=[lambda place=place: bean(*place, RED) for place in HEAP], beans2_raw=[lambda place=place: bean(*place, WHITE) for place in HEAP])
kitchen.orders(beans1_raw=red_beans, beans2_raw=white_beans)
BEANS = {'beans1': tuple(lambda n=n: red_beans(n) for n in (6, 4, 2, 0)), 'beans2': tuple(lambda n=n: white_beans(n) for n in (6, 4, 2, 0))}
MAINS = {'meat': in_bites(steak, .72, .5, .3), 'egg': (fried_eggs, lambda: fried_eggs(1), lambda: fried_eggs(0))}
BISCUIT = in_bites(biscuit, .7, .4)
kitchen.items(egg_raw=raw_eggs, egg_bad=burnt_eggs, meat_raw=raw_steak, meat_bad=burnt_steak,
              **BEANS, **MAINS, biscuit=BISCUIT, snack_bottom01=donut, dessert01=tuple(lambda n=n: gold_bar(n) for n in range(3)),
              **{name_: lambda draw=POTS[name_]: group(draw(), scale=.85) for name_ in ('beans1_raw', 'beans1_bad', 'beans2_raw', 'beans2_bad')})
for main, on_right in MAINS.items():
    kitchen.together(**{main + '_biscuit': ((-9, -9, BISCUIT), (9, 0, on_right))})
for side, on_left in BEANS.items():
    kitchen.together(**{side + '_biscuit': ((12, -9, BISCUIT), (-10, -3, on_left))})
    for main, on_right in MAINS.items():
        kitchen.together(**{f'{side}_{main}': ((-12, -5, on_left), (9, 0, on_right)), f'{side}_{main}_biscuit': ((4, -13, BISCUIT), (-12, -5, on_left), (9, 0, on_right))})


@picture('studies/gold_mine', 1000, 240)
def study():
    things = (raw_eggs, fried_eggs, burnt_eggs, red_beans, white_beans, biscuit, gold_bar, *POTS.values())
    return fill('M0 0H1000V240H0z', '#a88478') + ''.join(group(draw(), x=40 + i * 74, y=60, scale=1.1) for i, draw in enumerate(things)) + \
        ''.join(group(draw(), x=50 + i * 90, y=180, scale=1.1) for i, draw in enumerate((basket_of_eggs, biscuits, gold_bars, lambda: kitchen.cooker(False)))) + group(Mine().table(), x=420, y=140) + group(Mine().chair(TOMATO), x=600, y=130) + group(Mine().statue(True), x=720, y=80)
