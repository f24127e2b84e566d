"""The rooms of the restaurants at the rides. A world gives its plan, its colours, what is seen through its windows and how its wood
is carved. The wall has real holes: what passes outside is behind it. The places are those of the world's interior.xml."""
import random

import ship_room as ship
from kit import *
from ship_room import gloom  # for the worlds

BASE = ship.BASE
LANTERNS = ship.LANTERNS


def opening(x, y, w, h, arch=0, r=8):
    """A window, against the turn of the wall's outline, so that it stays free. arch: the height of its pointed top"""
    def corner(dx, dy):
        return f'a{f(r)} {f(r)} 0 0 0 {f(dx * r)} {f(dy * r)}'
    low = f'M{f(x)} {f(y + h - r)}{corner(1, 1)}H{f(x + w - r)}{corner(1, -1)}'
    if arch:
        return low + f'V{f(y + arch)}Q{f(x + w)} {f(y + arch * .3)} {f(x + w / 2)} {f(y)}Q{f(x)} {f(y + arch * .3)} {f(x)} {f(y + arch)}z'
    return low + f'V{f(y + r)}{corner(-1, -1)}H{f(x + r)}{corner(-1, 1)}z'


class Room:
    world = ''
    windows = ()            # x, y, width, height
    arch, rounding = 0, 8   # of their tops, and of their corners
    cooks_window, drive = ship.STERN, ship.DRIVE    # behind her, and where cars stop
    lanterns = LANTERNS
    tables = ((315, 616), (590, 616), (865, 616))                   # their middles
    counters = (('counter1', -14, 200, 3), ('left_table_raw', 178, 224, 3), ('right_table_raw', 538, 492, 7))  # left edge, width, panels on the front
    statue_at = (870, 406)
    enters_right = False    # where the guests wait
    frame = '#d9a04a'
    floors = ('#b87f72',) * 3
    walls = ('#7a4668',) * 3
    kitchen_tint = '#6a4a6e'
    edge = GOLD             # between kitchen and dining room
    carpet, carpet_rim = '#a8435f', GOLD
    bar, bar_top, bar_grain = '#7d4650', '#d9a474', '#b07a52'
    sign, awning = TEAL, (TOMATO, CREAM)
    seat_legs = '#8a5148'
    glow = '#ffd08a'
    plain_tiles, rich_tiles = ('#a8808f', '#c9a49c', '#7a5068'), ('#46538f', '#6c7ab8', GOLD)
    rug_size = 1
    rugs = ()               # two: colour, rim, what lies in the middle, the points of the stars around it
    string = LEAF

    # What a world draws itself

    def outside(self):
        """1024 x 250, behind the windows"""

    def wall_face(self, colour, number):
        """What covers the wall, 1024 x BASE"""

    def hangs_on_wall(self, number):
        return ''

    def inlay(self, number):
        """What is worked into the floor of the dining room"""
        return ''

    def panel(self, x, y, w, h):
        """On the front of a counter"""

    def bar_edge(self, x, y, w):
        """Below the top of a counter"""

    def finial(self):
        """On the back of a chair, around (0, 0)"""

    def chair_back(self):
        return 'M8 12Q14 4 20 10Q22 36 22 64H12Q12 36 8 12z'

    def table(self):
        """156 x 92; the middle of its top is (78, 30)"""

    def lantern(self, x, y):
        return ship.lantern(x, y)

    def runner_mark(self, x, y, size):
        return fill(star(x, y, size, 5, .5), light(self.carpet, .3), .7)

    def trinket(self, rich, i):
        """Hangs from a garland, around (0, 0)"""

    def statue(self, rich):
        """96 x 156, beside the dining room's wall"""

    def ground(self, y1, y2, colour, number):
        """What one walks on, between two heights of the screen"""
        return ship.boards(y1, y2, colour, number, 84)

    def below_table(self, x):
        return ship.rosette(x)

    def lies_about(self, number):
        """On the floor of the dining room: light from the windows, and what has fallen"""
        return ''

    def mood(self):
        """The light that lies over all of the floor, 1024 x 768"""
        return ''

    # Floor and wall

    def floor(self, number):
        colour = self.floors[number - 1]
        galley, deck = 'M0 214H1024V384H0z', 'M0 384H1024V768H0z'
        text = self.outside() + clipped(galley, self.ground(214, 384, mix(colour, self.kitchen_tint, .55), number))
        text += clipped(deck, self.ground(384, 768, colour, number), *(group(self.below_table(x), y=y - 616) for x, y in self.tables), self.inlay(number), self.lies_about(number))
        line = ship.pool_of_light(80, 560, 120, 170, .3) + self.runner() + self.barrier()
        text += ''.join(ship.pool_of_light(x, y + 24, 190, 62) for x, y in self.tables) + ship.pool_of_light(465, 330, 110, 60, .35)
        text += fill('M0 380H1024V386H0z', self.edge, .75) + fill('M0 386H1024V389H0z', INK, .5)
        top = gradient((0, '#2a1040', .5), (1, '#2a1040', 0), x1=0, y1=214, x2=0, y2=262, units='userSpaceOnUse')
        low = gradient((0, '#2a1040', 0), (1, '#2a1040', .5), x1=0, y1=600, x2=0, y2=768, units='userSpaceOnUse')
        return text + top[0] + fill('M0 214H1024V262H0z', top[1]) + (group(line, x=1024, scale=(-1, 1)) if self.enters_right else line) + clipped('M0 214H1024V768H0z', self.mood()) + low[0] + fill('M0 600H1024V768H0z', low[1])

    def runner(self):
        """On which the guests wait"""
        text = solid('M18 392H136L146 780H-6z', self.carpet, stroke('M27 392L8 780M128 392L134 780', self.carpet_rim, 3.4, .85), line=2.4, shade=0, rim=0)
        return text + ''.join(self.runner_mark(79 - (y - 400) * .03, y, 9 + (y - 400) / 60) for y in (430, 500, 570, 640, 710))

    def barrier(self):
        return ship.barrier()

    def wall(self, number):
        holes = [opening(*place, self.arch, min(self.rounding, place[2] / 2, place[3] / 2)) for place in (*self.windows, self.cooks_window)] + [opening(*self.drive, 0, 10)]
        colour = self.walls[number - 1]
        glow = ''.join(halo(x, 66, 120, self.glow, .36) for x in self.lanterns)
        foot = fill(f'M0 {BASE - 16}h1024v16H0z', dark(colour, .58)) + stroke(f'M0 {BASE - 15}H1024', light(colour, .5), 3, .5)
        top = gradient((0, '#2a1040', .55), (1, '#2a1040', 0), x1=0, y1=0, x2=0, y2=56, units='userSpaceOnUse')
        text = clipped(f'M0 0H1024V{BASE}H0z' + ''.join(holes), self.wall_face(colour, number), glow, foot, top[0], fill('M0 0h1024v56H0z', top[1]))
        for d in holes[:-1]:
            text += stroke(d, INK, 15) + stroke(d, self.frame, 9) + stroke(d, light(self.frame, .5), 1.8, .7)
        text += ship.square_frame(*self.drive, 10, self.frame, 8) + self.hangs_on_wall(number)
        sill = self.drive[0] - 12
        text += solid(box(sill, 186, 184, 13, 5), self.bar_top, line=3, shade=3, rim=2) + ship.canopy(sill, 22, 184, 30, 10, *self.awning)
        return text + ''.join(self.lantern(x, 62) for x in self.lanterns)

    # Furniture of the kitchen

    def counter(self, width, panels):
        """104 high; things stand on it from y = 12 to 50"""
        x, w = 6, width - 12
        step, inner = (w - 8) / panels, ''
        for i in range(panels):
            inner += self.panel(x + 4 + i * step + 8, 58, step - 16, 28)
        top = box(x, 6, w, 44, 9)
        grain = ''.join(stroke(f'M{x} {y}H{x + w}', self.bar_grain, 1.8, .5) for y in (16, 27, 37))
        return shadow(width / 2, 98, width * .54, 9, .45) + solid(box(x + 4, 34, w - 8, 62, 6), self.bar, inner, line=3, shade=6, rim=0) + \
            solid(top, self.bar_top, grain, line=3, shade=5, rim=2.4) + self.bar_edge(x - 1, 45, w + 2)

    def cooks_table(self):
        """Before the cook, whose orders and tickets hang on its front"""
        front = solid(box(12, 32, 176, 41, 7), light(self.bar, .1), fill(box(20, 46, 160, 22, 6), dark(self.bar, .25)), line=3, shade=6, rim=0)
        top = solid(box(5, 9, 190, 33, 9), light(self.bar_top, .12), stroke('M10 19H190M10 31H190', self.bar_grain, 1.8, .5), line=3.2, shade=4, rim=2.4)
        return shadow(100, 73, 100, 8, .45) + front + top

    def chopping_board(self, spices):
        text = solid(box(68, 10, 58, 20, 6), '#f0cd98', stroke('M78 16H114M78 23H106', '#cf9a62', 1.6), line=2.6, shade=2.5, rim=1.4)
        if spices:
            text += ''.join(solid(box(x, 4, 10, 19, 3), c, fill(box(x, 4, 10, 6, 0), '#e8dcd0'), line=2.4, shade=2, rim=1) for x, c in ((140, TOMATO), (152, LEAF), (164, GOLD)))
        return text

    def stand(self, on):
        """Where the dish of the day lies, with a star that shines as long as there is some"""
        colour = GOLD if on else '#a8789a'
        text = shadow(50, 118, 44, 8) + solid(box(14, 68, 72, 46, 7), self.sign if on else '#7a5470', fill(box(14, 80, 72, 5, 0), colour), line=3.2, shade=6, rim=2.4)
        text += solid(star(50, 100, 12, 5, .52), colour, line=2.6, shade=2, rim=1.4) + solid(box(10, 48, 80, 32, 9), '#fff0d8' if on else '#c69a88', line=3.2, shade=4, rim=2)
        posts = ''.join(solid(box(x, 16, 6, 36, 2), self.bar_top, line=2.4, shade=1.6, rim=1) for x in (13, 81))
        return posts + ship.canopy(8, 6, 84, 20, 7, self.sign if on else '#6c6a9a', CREAM if on else '#c9aeb4') + text + (''.join(lamp(x, 29, 3, GLOW, 4.5) for x in (20, 35, 50, 65, 80)) if on else ship.shutter(mix(self.sign, '#7a5470', .5)))

    # The dining room

    def chair(self, colour):
        """From the side; (50, 60) is the middle of the seat's front edge"""
        legs = ''.join(solid(d, self.seat_legs, line=2.8, shade=2, rim=1) for d in ('M16 64H22L18 94H12z', 'M44 64H50L54 94H48z'))
        back = solid(self.chair_back(), colour, stroke('M14 20Q17 38 17 58', light(colour, .55), 2.4, .8), line=3.2, shade=4, rim=2)
        return shadow(34, 93, 32, 6) + legs + back + solid(box(10, 60, 43, 12, 6), colour, line=3.2, shade=4, rim=2.4) + group(self.finial(), x=13, y=9)

    def furnish(self):
        """Draws all of it"""
        room, seats = f'restaurants/{self.world}/interior/', f'restaurants/{self.world}/chairs/'
        for number in (1, 2, 3):
            picture(f'{room}floor0{number}', 1024, 768, number)(self.floor)
            picture(f'{room}wall0{number}', 1024, BASE + 2, number)(self.wall)
        for name_, _, width, panels in self.counters:
            picture(room + name_, width, 112, width, panels)(self.counter)
        for place in ('objects/table', 'interior/center_table01'):  # with her, and in the shop's view
            picture(f'restaurants/{self.world}/{place}', 200, 80)(self.cooks_table)
        picture(room + 'center_table_w1', 194, 46, False)(self.chopping_board)
        picture(room + 'center_table_w2', 194, 46, True)(self.chopping_board)
        picture(room + 'greenbin01', 52, 68)(self.corner)
        picture(room + 'trashbin_over', 44, 34)(ship.bin_plate)
        picture(room + 'dish_of_the_day_on', 100, 128, True)(self.stand)
        picture(room + 'dish_of_the_day_off', 100, 128, False)(self.stand)
        picture(room + 'closed_rest', 176, 84)(ship.closed)
        animation(room + 'bell', 56, 56, (28, 28), [lambda a=a: ship.bell(a) for a in (0, 14, 24, 14, 0, -14, -24, -14)], {'main': (45, [*range(1, 9)] * 4 + [1])})
        picture(f'studies/{self.world}_bought', 1024, 768)(self.bought)
        for number, rich in ((1, False), (2, True)):
            picture(f'{room}floor_kitchen0{number}', 1024, 168, rich)(self.tiles)
            picture(f'{room}floor_decor0{number}', 300 + self.spread(0), 104 + self.spread(1), self.rugs[number - 1])(self.carpets)
            picture(f'{room}decor10{number}', 842, 46, rich, self.ceiling, 27)(self.garland)
            picture(f'{room}decor20{number}', 96, 156, rich)(self.statue)
            picture(f'{room}decor30{number}', 482, 40, rich, self.counter_front, 26)(self.garland)
        for name_, colour in ship.COLOURS.items():
            picture(f'{seats}chair_{name_}01', 108, 136, colour)(lambda colour: group(self.chair(colour), x=4, y=8))  # room for its finial
            picture(f'{seats}tray_{name_.replace("gray", "grey")}01', 64, 28, colour)(ship.tray)
        picture(seats + 'table01', 156, 92)(self.table)
        animation(seats + 'chair_nums', 64, 64, (32, 32), [lambda n=n: ship.combo(n) for n in (2, 3, 4)], {'main': (1000, [1, 2, 3])})

    # What the player may buy for it

    def tiles(self, rich):
        """Over the kitchen's boards"""
        rows, eye = 8, -900
        one, two, line = self.rich_tiles if rich else self.plain_tiles
        def corner(i, row):
            y = 214 + 172 * (row / rows) ** 1.12
            return 512 + i * 40 * (y - eye) / (768 - eye), y
        text = ''
        for row in range(rows):
            for i in range(-22, 22):
                d = polygon(corner(i, row), corner(i + 1, row), corner(i + 1, row + 1), corner(i, row + 1))
                text += fill(d, (one, two)[(i + row) % 2]) + stroke(d, line, 1, .35)
                if rich and (i + row) % 2 == 0:
                    text += group(self.runner_mark(0, 0, 7), x=sum(corner(i + a, row + b)[0] for a in (0, 1) for b in (0, 1)) / 4, y=(corner(i, row)[1] + corner(i, row + 1)[1]) / 2, scale=(1, .6))
        shade = gradient((0, '#2a1040', .5), (.3, '#2a1040', .08), (1, '#2a1040', .08))
        return group(clipped('M0 214H1024V380H0z', text, shade[0], fill('M0 214H1024V380H0z', shade[1]), ship.pool_of_light(465, 330, 150, 70, .35)), y=-214)

    def bought(self):
        """The room with the dearest of everything, for those who draw"""
        longest = max(self.counters, key=lambda counter: counter[2])
        parts = ((self.floor(3), 0, 0), (self.tiles(True), 0, 214), (self.carpets(self.rugs[1]), min(x for x, _ in self.tables) - 150, min(y for _, y in self.tables) - 28), (self.wall(3), 0, 0),
                 *((self.counter(width, panels), x, 278) for _, x, width, panels in self.counters), (self.garland(True, self.counter_front, 26), longest[1] + 5, 340), (self.statue(True), self.statue_at[0] - 48, self.statue_at[1] - 78))
        return ''.join(group(text, x=x, y=y) for text, x, y in parts)

    def spread(self, axis):
        """How far apart the tables stand"""
        places = [place[axis] for place in self.tables]
        return max(places) - min(places)

    def carpets(self, look):
        """One below each table, from the highest and leftmost on"""
        left, top = (min(place[i] for place in self.tables) for i in (0, 1))
        return ''.join(group(ship.rug(0, 0, *look), x=x - left + 150, y=y - top + 52, scale=self.rug_size) for x, y in self.tables)

    ceiling = ((-6, 186, 6, 16), (186, 384, 6, 16), (560, 712, 6, 14), (712, 842, 6, 12))  # from where to where, at what height, how deep
    counter_front = [(10 + i * 77, 87 + i * 77, 4, 9) for i in range(6)]

    def garland(self, rich, spans, step):
        text = ''
        for x1, x2, y, sag in spans:
            line = sagging(x1, y, x2, y, sag)
            text += stroke(polygon(*line, closed=False), INK, 6.4 if rich else 4) + stroke(polygon(*line, closed=False), self.string, 3 if rich else 1.4)
            text += ''.join(group(self.trinket(rich, i), x=x, y=y_) for i, (x, y_, _) in enumerate(along(line, step)[1:]))
        return text

    def corner(self):
        """Beside the bin: no use to the finger, and not bright"""


# The floor runs away from the viewer

def at(x, y):
    """Of a place on the floor that would stand at x on the lower edge of the screen"""
    return 512 + (x - 512) * (y + 900) / 1668, y


def rows(y1, y2, deep):
    """The heights at which rows begin that are so deep on the lower edge; the last one ends below y2"""
    heights = [y1]
    while heights[-1] < y2:
        heights.append(heights[-1] + deep * ((heights[-1] + 900) / 1668) ** 2)
    return heights


def tile(x1, x2, y1, y2):
    return polygon(at(x1, y1), at(x2, y1), at(x2, y2), at(x1, y2))


def window_light(x, y, colour, strength=.2, pointed=False):
    """How a window of four panes falls on the floor"""
    def pane(a, b):
        top = f'L{f(a + 34)} {f(b - 13)}' if pointed and b < 0 else ''
        return f'M{a} {b}{top}L{a + 52} {b}L{a + 68} {b + 30}L{a + 16} {b + 30}z'
    return group(blur(1.6, fill(''.join(pane(a + b * .53, b) for a in (-62, -4) for b in (-33, 3)), colour)), x=x, y=y, opacity=strength)


def beams(colour, strength, *places):
    """Light that falls in from the upper left; a place is its x on the upper edge and its width"""
    definition, paint = gradient((0, colour, 0), (.4, colour, strength), (1, colour, 0), x1=0, y1=214, x2=0, y2=680, units='userSpaceOnUse')
    return definition + blur(5, *(fill(f'M{x} 190h{w}l{180 + w * .4} 500h{f(-w * 1.8)}z', paint) for x, w in places))


def scattered(seed, count, *ranges):
    dice = random.Random(seed)
    return [[dice.uniform(*r) for r in ranges] for _ in range(count)]
