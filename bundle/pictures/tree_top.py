"""The restaurant in the tree top: lanterns between the leaves, an owl for company, and skewers from the fire"""
import fair
import ship_food as food
import ship_kitchen as galley
import ship_room as ship
from kit import *
from log_ride import burnt_steak, raw_steak, steak, steaks_on_ice
from ride_kitchen import Kitchen, in_bites
from ride_room import BASE, Room, beams, scattered

BRIGHT, DEEP = '#9ccc4e', '#3f7f5a'


def leaf(x, y, size, turn, colour):
    return group(solid('M0 0Q-8 -7 0 -20Q8 -7 0 0z', colour, stroke('M0 -1V-15', dark(colour, .25), 1.4), line=2, shade=2, rim=1.2), x=x, y=y, scale=size, turn=turn)


def bunch(x, y, size=1, seed=0):
    colours = (BRIGHT, LEAF, '#5f9f4a')
    return ''.join(leaf(x, y, size * (1 + .12 * (i % 3)), a, colours[(i + seed) % 3]) for i, a in enumerate((-160, 160, -125, 125, 180)))


def crown(x, y, r, colour):
    """A tree's head, of many balls"""
    balls = ((-.6, .2, .5), (.6, .2, .52), (-.3, -.25, .55), (.35, -.3, .5), (0, .15, .62))
    return ''.join(fill(ellipse(x + a * r, y + b * r, c * r), colour) for a, b, c in balls) + ''.join(fill(ellipse(x + a * r - r * .12, y + b * r - r * .14, c * r * .62), light(colour, .22), .7) for a, b, c in balls)


def blossom(x, y, size, colour='#ffb8cc'):
    return group(''.join(solid(ellipse(5 * math.cos(a), 5 * math.sin(a), 4), colour, line=1.8, shade=1, rim=1) for a in (i * math.tau / 5 for i in range(5))) + fill(ellipse(0, 0, 3), GOLD), x=x, y=y, scale=size)


def tree_house(x, y, size, roof):
    """On a platform around its trunk"""
    lights = ''.join(halo(a, -12, 12, GLOW, .8) + fill(box(a - 3.5, -17, 7, 10, 3), '#ffe89a') for a in (-8, 8))
    return group(fill('M-17 0V-23H17V0z', '#a8654a') + fill('M-17 0V-23H-8V0z', '#c07c56') + lights + fill('M-25 -21Q-6 -30 0 -48Q6 -30 25 -21z', roof) + fill('M-25 -21Q-6 -30 0 -48Q-1 -30 -8 -21z', light(roof, .3)) +
                 fill(box(-26, -1, 52, 5, 2), '#8a5a50') + stroke('M-24 -8H-18M18 -8H24M-24 -8V0M24 -8V0', '#8a5a50', 1.8), x=x, y=y, scale=size)


def nest(x, y):
    """Somebody sits below the highest table, and will hatch soon"""
    twigs = ''.join(stroke(f'M{f(x + 74 * math.cos(a))} {f(y + 20 * math.sin(a))}Q{f(x + 84 * math.cos(a + .3))} {f(y + 25 * math.sin(a + .3))} {f(x + 72 * math.cos(a + .6))} {f(y + 19 * math.sin(a + .6))}', c, 4.4) for i, (a, c) in enumerate((k * math.tau / 19, ('#8a6a4c', '#a3805a', '#75563f')[k % 3]) for k in range(19)))
    eggs = ''.join(group(solid(ellipse(0, 0, 13, 17), '#b8c4a8', fill(ellipse(-4, -5, 2.4) + ellipse(5, 1, 2) + ellipse(-2, 7, 2.2), '#8a9a7a'), line=2, shade=4, rim=1.6), x=x + a, y=y + b, turn=t) for a, b, t in ((-24, -6, -24), (22, -7, 20), (-1, -2, 4)))
    return fill(ellipse(x + 3, y + 12, 90, 20), '#3a2a30', .35) + fill(ellipse(x, y, 76, 21), '#5c4438') + eggs + clipped(f'M{x - 100} {y + 2}H{x + 100}V{y + 40}H{x - 100}z', fill(ellipse(x, y + 5, 82, 23), '#7d5f48')) + twigs


class Nest(Room):
    world = 'tree_top'
    windows, rounding = ((290, 18, 106, 84), (432, 18, 106, 84), (574, 18, 106, 84)), 40
    cooks_window = (50, 16, 168, 104)
    lanterns = (254, 724, 792)
    tables, enters_right = ((159, 552), (434, 592), (709, 632)), True
    counters = (('left_table_raw', -10, 224, 3), ('right_table_raw', 344, 492, 7), ('counter1', 838, 200, 3))
    ceiling = ((222, 408, 6, 16), (408, 564, 6, 16), (564, 712, 6, 14), (712, 842, 6, 12))
    rug_size = .9
    statue_at = (640, 396)
    frame = '#b98252'
    floors = ('#b08a66', '#98946a', '#c09a72')
    walls = ('#8a7050', '#6f7f58', '#9a6a58')
    kitchen_tint, edge = '#6a6a4c', BRIGHT
    carpet, carpet_rim = '#5f8a4a', CREAM
    bar, bar_top, bar_grain = '#80583f', '#dcb680', '#b38a58'
    sign, awning = DEEP, ('#6fae4a', CREAM)
    seat_legs = '#8a6048'
    glow = '#ffe09a'
    plain_tiles, rich_tiles = ('#9a8a68', '#b8a882', '#6a5c44'), ('#5f8a5a', '#e8d8a0', '#3a5a44')
    rugs = (('#7f9a5a', '#f0ecc8', lambda: stroke(ellipse(0, 0, 62), '#b0c48a', 10), 4), ('#4a7f5a', '#ffe09a', lambda: fill(star(0, 0, 92, 5, .6), '#ffb8cc') + fill(ellipse(0, 0, 30), GOLD), 5))
    string = '#6f9f4a'

    def outside(self):
        """The other trees, with houses and lamps in them"""
        definition, paint = gradient((0, '#4a5aa0'), (.4, '#c88ab0'), (.7, '#ffbf94'), (1, '#ffe6b0'), x1=0, y1=0, x2=0, y2=150, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V250H0z', paint) + fair.cloud(220, 20, 220, '#c08ab0', '#ffd8a8', .8) + fair.cloud(640, 34, 200, '#c08ab0', '#ffd8a8', .8) + fair.cloud(850, 44, 180, '#c08ab0', '#ffd8a8', .8)
        for x, y, r in scattered(6, 26, (0, 1024), (96, 118), (26, 44)):
            text += crown(x, y, r, '#8f9a8a')
        text += ''.join(fill(f'M{f(x - w)} 250Q{f(x - w * .5)} 120 {f(x - w * .6)} {y}H{f(x + w * .6)}Q{f(x + w * .5)} 120 {f(x + w)} 250z', '#7a5560') for x, w, y in ((100, 13, 70), (266, 11, 50), (440, 15, 70), (510, 18, 60), (664, 13, 66), (786, 11, 50), (936, 26, 104)))
        for x1, y1, x2, y2, sag in ((100, 80, 266, 66, 9), (266, 66, 440, 78, 9), (510, 76, 664, 76, 9), (664, 76, 786, 64, 8), (786, 66, 936, 108, 10), (936, 108, 1060, 92, 10)):
            line = sagging(x1, y1, x2, y2, sag)
            text += stroke(polygon(*line, closed=False), '#8f5f58', 3.4) + stroke(polygon(*((x, y - 8) for x, y in line), closed=False), '#8f5f58', 1.4) + ''.join(stroke(f'M{f(x)} {f(y)}v-8', '#8f5f58', 1.2) for x, y, _ in along(line, 12))
            text += ''.join(lamp(x, y - 11, 1.8, GLOW, 4) for x, y, _ in along(line, 26)[1:])
        text += tree_house(100, 80, .72, TEAL) + tree_house(266, 66, .56, '#d8705c') + tree_house(440, 78, .62, '#c88ad0') + tree_house(510, 76, .9, '#d8705c') + tree_house(664, 76, .72, GOLD) + tree_house(786, 64, .56, TEAL) + tree_house(936, 108, 1.25, '#d8705c')
        text += ''.join(crown(*place) for place in ((70, 112, 34, '#4f8f62'), (132, 116, 30, '#3f7f5a'), (250, 114, 38, '#4f8f62'), (312, 118, 28, '#3f7f5a'), (398, 122, 34, '#3f7f5a'), (470, 128, 32, '#4f8f62'), (552, 124, 36, '#4f8f62'), (628, 112, 32, '#3f7f5a'), (690, 116, 30, '#4f8f62'), (770, 112, 36, '#4f8f62'), (872, 162, 44, '#3f7f5a'), (1000, 164, 48, '#4f8f62')))
        return text + fill('M836 176Q930 168 1024 176V250H836z', '#7a5a4c') + stroke('M840 177H1024', '#d9a268', 4)

    def wall_face(self, colour, number):
        """Upright branches, woven together"""
        text, x = fill(f'M0 0H1024V{BASE}H0z', dark(colour, .5)), -8
        for i, (w, k, a, b) in enumerate(scattered(number, 70, (15, 24), (-.12, .16), (-4, 4), (-4, 4))):
            d = f'M{f(x)} 0Q{f(x + a)} 110 {f(x)} {BASE}H{f(x + w)}Q{f(x + w + b)} 110 {f(x + w)} 0z'
            tone = light(colour, k) if k > 0 else dark(colour, -k)
            text += fill(d, tone) + stroke(f'M{f(x + 3)} 0Q{f(x + a + 3)} 110 {f(x + 3)} {BASE}', light(tone, .4), 2, .5) + stroke(f'M{f(x + w)} 0Q{f(x + w + b)} 110 {f(x + w)} {BASE}', dark(colour, .6), 2.2)
            if i % 3 == 0:
                text += stroke(ellipse(x + w / 2, 130 + 9 * (i % 7), 3.4, 5), dark(tone, .35), 1.7)
            x += w - 1
        for y in (112, 184):
            text += stroke(f'M0 {y}H1024', dark(colour, .6), 11) + stroke(f'M0 {y}H1024', '#cfa468', 6.4) + ''.join(stroke(f'M{x} {y + 3}l5 -6', '#9a7444', 2) for x in range(0, 1024, 10))
        return text

    def hangs_on_wall(self, number):
        """Leaves hang from the ceiling"""
        text = ''
        for i, x in enumerate(range(-6, 1040, 30)):
            if not 40 < x < 228:
                text += bunch(x, -3 + i % 3 * 3, 1.05, i) + (blossom(x + 12, 12 + i % 2 * 5, .8, ('#ffb8cc', '#ffffff')[i % 2]) if i % 4 == 0 else '')
        return text + ''.join(bunch(x, y, .7, i) for i, (x, y) in enumerate(((42, 112), (226, 112), (838, 66))))

    def ground(self, y1, y2, colour, number):
        """The tree itself, sawn through: its years run around the tables"""
        text, x, y = fill(f'M0 {y1}H1024V{y2}H0z', dark(colour, .3)), 434, 610
        def ring(r):
            return smooth(*((x + r * math.cos(a) * (1 + .03 * math.sin(3 * a + 1) + .012 * math.sin(7 * a + r * .02)), y + .42 * r * math.sin(a) * (1 + .03 * math.sin(2 * a))) for a in (i * math.tau / 28 for i in range(28))))
        years = [r for r, in scattered(number + 2, 58, (20, 1080))]
        for i, r in enumerate(sorted(years, reverse=True)):
            text += fill(ring(r), light(colour, .1) if i % 2 else dark(colour, .045)) + stroke(ring(r), dark(colour, .32), 2 + i % 3, .4)
        for turn, r1, r2 in scattered(number, 13, (0, math.tau), (90, 300), (420, 1000)):
            c, s = math.cos(turn), .42 * math.sin(turn)
            text += fill(polygon((x + r1 * c, y + r1 * s), (x + r2 * c - 9 * s, y + r2 * s + 4 * c), (x + r2 * c + 9 * s, y + r2 * s - 4 * c)), dark(colour, .5), .4)
        return text

    def below_table(self, x):
        return ''

    def lies_about(self, number):
        """Moss, petals, and the sun between the leaves"""
        text = ''.join(group(*(fill(ellipse(a, b, r, r * .42), c, .8) for a, b, r, c in ((0, 0, 44, '#6f9a4c'), (30, 5, 30, '#7fae54'), (-28, 6, 26, '#7fae54'), (6, -4, 24, '#94c060'))), x=x, y=y) for x, y in ((830, 446), (20, 470), (60, 690), (330, 398)))
        text += blur(3.5, *(fill(ellipse(x, y, r, r * .4), '#fff2b0', .24) for x, y, r in scattered(number + 9, 70, (10, 860), (396, 590), (7, 24))))
        for x, y, turn, kind in scattered(number + 4, 34, (10, 860), (394, 580), (0, 360), (0, 3)):
            text += group(fill('M0 6Q-6 -2 0 -10Q6 -2 0 6z', ('#ffc4d4', '#7fb04a', '#a8c85a')[int(kind)], .85), x=x, y=y, turn=turn)
        for x, y, size in ((818, 434, .8), (844, 438, .7), (830, 440, 1.15)):
            text += group(solid('M-4 -10H4L6 3H-6z', '#ead8b8', line=2.4, shade=2, rim=0) + solid('M-14 -9Q-13 -24 0 -24Q13 -24 14 -9Q0 -4 -14 -9z', '#c9685a', fill(ellipse(-5, -15, 2.6, 2) + ellipse(5, -17, 2.2, 1.7) + ellipse(2, -10, 2, 1.4), '#f4dcc8'), line=2.4, shade=3, rim=1.4), x=x, y=y, scale=size)
        return text + nest(160, 650)

    def mood(self):
        return beams('#fff0a0', .38, (190, 70), (330, 36), (560, 90), (760, 44))

    def lantern(self, x, y):
        """Fireflies in a jar"""
        flies = ''.join(halo(x + a, y + b, 9, '#f6ff8a', 1) + fill(ellipse(x + a, y + b, 2.3), '#fffff0') for a, b in ((-5, 8), (4, 1), (6, 11), (-3, -3), (0, 14)))
        return halo(x, y, 78, '#ffe88a', .7) + stroke(f'M{x - 9} {y - 10}Q{x} {y - 40} {x + 9} {y - 10}', INK, 6) + stroke(f'M{x - 9} {y - 10}Q{x} {y - 40} {x + 9} {y - 10}', '#c9a05c', 2.6) + \
            solid(f'M{x - 9} {y - 9}H{x + 9}Q{x + 14} {y - 4} {x + 13} {y + 14}Q{x + 12} {y + 20} {x} {y + 20}Q{x - 12} {y + 20} {x - 13} {y + 14}Q{x - 14} {y - 4} {x - 9} {y - 9}z', '#cfe08a', flies, line=2.8, shade=0, rim=2.4) + solid(box(x - 10, y - 14, 20, 7, 3), '#b98252', line=2.6, shade=1, rim=1)

    def runner_mark(self, x, y, size):
        return group(fill('M0 12Q-11 2 0 -14Q11 2 0 12z', light(self.carpet, .4)), x=x, y=y, scale=size / 12, turn=24, opacity=.8)

    def barrier(self):
        """Sticks with a rope of leaves"""
        posts = [(151, 404), (154, 500), (157, 598), (161, 700)]
        text = ''
        for (x, y), (x2, y2) in zip(posts, posts[1:]):
            line = [(x + (x2 - x) * t, y - 38 + (y2 - y) * t + 40 * t * (1 - t)) for t in (i / 12 for i in range(13))]
            text += stroke(polygon(*line, closed=False), INK, 8) + stroke(polygon(*line, closed=False), '#6f9f4a', 4) + ''.join(leaf(a, b, .6, (70, -70)[i % 2], BRIGHT) for i, (a, b) in enumerate(line[1:-1:2]))
        for x, y in posts:
            text += shadow(x + 3, y, 13, 5) + solid(box(x - 4.5, y - 46, 9, 47, 4), '#b07a52', stroke(f'M{x - 1} {y - 36}v26', '#80583f', 1.6), line=2.6, shade=2, rim=1.4) + blossom(x, y - 46, .9)
        return text

    def panel(self, x, y, w, h):
        """Woven twigs"""
        text = fill(box(x - 3, y - 3, w + 6, h + 6, 6), dark(self.bar, .4))
        for i in range(n := round(w / 9)):
            a = x + (i + .5) * w / n
            text += stroke(f'M{f(a)} {y}V{y + h}', '#7a5540', 3.4)
        for k in range(4):
            b = y + 4 + k * 7
            text += stroke(f'M{f(x)} {b}' + ''.join(f'q{f(w / n / 2)} {(-3, 3)[(i + k) % 2]} {f(w / n)} 0' for i in range(n)), '#c09062', 4)
        return text

    def bar_edge(self, x, y, w):
        knots = ''.join(stroke(f'M{a} {y + 8}l5 -7', '#9a7444', 2) for a in range(int(x), int(x + w), 9))
        leaves = ''.join(leaf(a, y + 5, .55, (150, -150, 180)[i % 3], (BRIGHT, LEAF)[i % 2]) for i, a in enumerate(range(int(x) + 16, int(x + w) - 8, 46)))
        return solid(box(x, y, w, 9, 4.5), '#dcb070', knots, line=2.4, shade=2, rim=0) + leaves

    def chopping_board(self, two):
        """Large leaves for what is ready"""
        return ''.join(solid(f'M{x - 24} 20Q{x - 8} 6 {x + 24} 20Q{x - 8} 34 {x - 24} 20z', BRIGHT, stroke(f'M{x - 20} 20H{x + 18}', '#5f9f4a', 2), line=2.4, shade=2, rim=1) for x in ((41, 143) if two else (143,)))

    def finial(self):
        return leaf(-3, 4, .8, -40, BRIGHT) + leaf(3, 4, .8, 40, LEAF)

    def table(self):
        """Grown, not built"""
        trunk = 'M66 36H92Q88 56 96 66L112 80Q100 84 92 76Q84 86 76 78Q66 86 60 76Q54 84 44 80L60 66Q70 56 66 36z'
        text = shadow(78, 81, 48, 9, .5) + solid(trunk, '#9a6a50', stroke('M74 46Q76 60 68 72M84 46Q82 60 88 72', '#70483c', 2.2), line=3, shade=5, rim=2)
        return text + solid(ellipse(78, 35, 72, 21), '#7f9f4a', line=3.2, shade=0, rim=0) + solid(ellipse(78, 30, 71, 19), '#e8c890', *(stroke(ellipse(76, 30, 71 * k, 19 * k), '#c69a60', 1.8, .8) for k in (.8, .55, .28)), line=0, shade=4, rim=2.6) + \
            leaf(12, 42, .8, -130, BRIGHT) + leaf(144, 42, .8, 130, LEAF)

    def trinket(self, rich, i):
        if i % 2:
            return blossom(0, 6, 1, ('#ffb8cc', '#ffffff', '#ffd36a')[i % 3])
        return halo(0, 8, 22, GLOW, .8) + solid(ellipse(0, 8, 7, 8), '#ffb45a', stroke('M-7 8H7M-6 4H6M-6 12H6', '#e8843a', 1.2), line=2.2, shade=2, rim=1.4) if rich else leaf(0, 0, .8, 180, LEAF)

    def statue(self, rich):
        """An owl on its perch; the dear one has a nest with young ones"""
        stand = solid('M42 92H54L58 144H38z', '#9a6a50', stroke('M46 104v28', '#70483c', 2), line=3, shade=3, rim=2) + solid(box(12, 86, 72, 9, 4.5), '#b07a52', line=3, shade=2, rim=1.4)
        feathers = '#d89a5a' if rich else '#a8846a'
        body = solid('M24 40L28 14L40 24H56L68 14L72 40Q78 86 48 88Q18 86 24 40z', feathers, solid(ellipse(48, 68, 15, 18), '#ffe8c0', ''.join(stroke(f'M{x} {y}q3 3 6 0', '#c98a52', 1.8) for x, y in ((38, 60), (48, 60), (43, 68), (52, 68), (45, 76))), line=0, shade=0, rim=0), line=3.2, shade=6, rim=2.6)
        wings = ''.join(solid(f'M{48 + s * 23} 48Q{48 + s * 34} 66 {48 + s * 20} 82Q{48 + s * 14} 64 {48 + s * 23} 48z', dark(feathers, .2), line=2.8, shade=3, rim=1) for s in (-1, 1))
        face = ''.join(solid(ellipse(x, 40, 11), '#fff6e0', fill(ellipse(x, 40, 6.4), GOLD), fill(ellipse(x, 40, 4), INK), fill(ellipse(x - 1.500, 38, 1.500), '#fff'), line=2.4, shade=0, rim=0) for x in (37, 59)) + solid('M44 46H52L48 54z', '#ff9a3c', line=2, shade=1, rim=0)
        text = shadow(48, 146, 32, 7) + stand + body + wings + face
        if rich:
            chick = lambda x: solid(ellipse(x, 106, 9), '#ffd98a', fill(ellipse(x - 3, 104, 1.6) + ellipse(x + 3, 104, 1.6), INK), fill(f'M{x - 2} 107h4l-2 4z', '#ff8a3c'), line=2.4, shade=2, rim=1)
            text += chick(38) + chick(58) + solid('M20 112Q48 120 76 112Q72 134 48 134Q24 134 20 112z', '#b07a52', stroke('M24 118q12 6 24 2t24 0M28 126q12 5 20 1t20 0', '#70483c', 2.2), line=3, shade=4, rim=1.6)
        return text + bunch(14, 92, .7) + bunch(82, 92, .7, 1)

    def corner(self):
        """Ferns in a pot"""
        return ''.join(stroke(f'M25 44Q{25 + a} {22 - b} {25 + 1.7 * a} {26 - b}', '#4f7a4c', 5) for a, b in ((-12, 0), (-5, 12), (5, 14), (12, 2), (0, 6))) + solid('M11 40H40L36 62H15z', '#9a6a54', line=2.8, shade=4, rim=1.4)


Nest().furnish()


def bird(lift=1):
    """Brings a letter. lift: of its wing, -1 to 1"""
    wing = solid(f'M34 28Q{f(28 - 2 * lift)} {f(26 - 22 * lift)} {f(14 + 4 * abs(lift))} {f(28 - 23 * lift)}Q{f(22 + 2 * lift)} {f(32 - 10 * lift)} 48 33z', '#3f8fe0', line=2.4, shade=3, rim=1.5)
    return solid('M12 34L2 30L4 40z', '#3f8fe0', line=2.4, shade=1, rim=0) + solid('M10 34Q24 20 44 24Q52 14 62 22Q68 30 58 38Q40 52 10 34z', '#5fb4f0', fill('M20 40Q40 34 58 36V50H20z', '#fff0dc'), line=2.6, shade=4, rim=2) + wing + \
        fill(ellipse(57, 26, 2.2), INK) + solid('M65 26L76 30L65 33z', GOLD, line=2, shade=1, rim=0) + solid(box(66, 32, 15, 11, 1), '#fff8ea', stroke('M67 33l6 5l7 -5', '#c98a8a', 1.4), line=2, shade=1, rim=0)


animation('restaurants/tree_top/bird', 84, 60, (42, 30), [lambda a=a: group(bird(math.cos(a)), y=2 * math.cos(a)) for a in (i * math.tau / 6 for i in range(6))], {'main': (100, range(1, 7))})


def hedgehog(t):
    """Takes an apple home"""
    step = 2.6 * math.sin(t)
    feet = ''.join(solid(ellipse(x, 27, 3.4, 2.2), '#b9825a', line=1.6, shade=0, rim=0) for x in (15 + step, 29 - step))
    spines = 'M10 18L8 10L14 11L14 5L20 8L23 3L27 8L33 6L33 12L39 13L36 18L39 22L32 25H13z'
    apple = solid(ellipse(23, 2, 4.6), '#e0604c', line=1.8, shade=1.5, rim=1) + stroke('M23 -3q1 -3 4 -3', INK, 1.8)
    return shadow(24, 26, 17, 3) + feet + apple + solid(spines, '#8f6450', stroke('M18 12l2 4M25 11l2 4M31 14l2 3M22 18l2 3M29 19l2 3', '#c99a72', 1.6), line=2.2, shade=2, rim=1) + solid('M15 25Q3 24 3 20Q8 13 15 14Q19 19 15 25z', '#e8bc8a', fill(ellipse(10, 17.5, 1.4), INK), line=2, shade=1, rim=0) + fill(ellipse(3.6, 20, 2), INK)


ship.runs('tree_top', hedgehog)


# Food

def grains(places, colour='#ffffff'):
    return ''.join(group(fill(ellipse(0, 0, 2.4, 1.1), colour), x=x, y=y, turn=t) for x, y, t in places)


def raw_rice():
    """Loose, in a little sack"""
    heap = scattered(2, 34, (-11, 11), (-12, -6), (0, 180))
    return solid('M-15 -6Q-20 14 -12 15H12Q20 14 15 -6z', '#d8a868', fill(star(0, 5, 6, 4, .4), '#a8703f'), line=2.8, shade=4, rim=2) + solid(ellipse(0, -8, 15, 6.5), '#fff6e0', grains(heap, '#d8c8a0'), line=2.6, shade=0, rim=0) + solid('M-17 -7Q0 4 17 -7L15 -1Q0 7 -15 -1z', '#e8bc7c', line=2.2, shade=1, rim=1)


def soaking_rice():
    """In the pan's water"""
    bubbles = ''.join(stroke(ellipse(x, y, r), '#ffffff', 1.6) for x, y, r in ((-13, 3, 2.4), (14, -3, 2.8), (6, 6, 1.8), (-4, -6, 2)))
    return solid(ellipse(0, 1, 23, 9), '#9fd0e0', grains(scattered(4, 60, (-19, 19), (-5, 7), (0, 180)), '#fffaf0'), bubbles, line=2.4, shade=2, rim=1.4)


def rice(left=3):
    """A steaming hill with peas and carrots"""
    size = .55 + .15 * left
    peas = ''.join(solid(ellipse(x, y, 2.7), '#6fc040', line=1.4, shade=0, rim=.8) for x, y in ((-9, 0), (3, -7), (10, 3), (-2, 5))) + ''.join(group(solid(box(-2.6, -2.6, 5.2, 5.2, 1), '#ff9a3c', line=1.4, shade=0, rim=.8), x=x, y=y, turn=t) for x, y, t in ((-4, -4, 20), (8, -3, 50), (-13, 6, 10), (4, 2, 70)))
    return group(solid('M-20 9Q-19 -13 0 -14Q19 -13 20 9Q0 15 -20 9z', '#fffaf0', grains(scattered(5, 40, (-16, 16), (-10, 9), (0, 180)), '#e8d8bc'), peas, line=2.8, shade=4, rim=1), scale=size)


def burnt_rice():
    return solid(smooth((-18, 9), (-16, -1), (-8, -3), (-2, -9), (5, -4), (14, -3), (18, 9), (0, 12)), food.COAL, grains([(x, y, t) for x, y, t in scattered(5, 14, (-12, 12), (-2, 8), (0, 180))], '#8a6a7a'), food.embers((-6, 3), (6, 5)), line=2.8, shade=4, rim=1.5) + food.wisp(-6, -9) + food.wisp(8, -8)


CUBES = ((-12, 4, 8), (0, 6, -12), (12, 4, 14), (-6, -4, -18), (7, -5, 22), (0, -12, 6))


def raw_pork():
    """Cubes with a rim of fat"""
    return ''.join(group(solid(box(-6, -6, 12, 12, 2.5), '#ff9a9a', fill('M-8 -8H8V-3H-8z', '#fff4ec'), line=2.4, shade=2, rim=1), x=x, y=y, turn=t) for x, y, t in CUBES)


def pork(left=6):
    """Glazed, with sesame and onion greens"""
    rings = ''.join(stroke(ellipse(x, y, 2.6, 2), '#7fc93a', 1.9) for x, y in ((-9, -1), (4, 1), (1, -9), (12, 2))[:left])
    return ''.join(group(solid(box(-6.5, -6.5, 13, 13, 4), '#c0582a', fill(ellipse(-2, -3, 3, 1.6), '#ffc88a'), fill(ellipse(2, 2, 1.3, .8), '#fff0c8'), line=2.4, shade=3, rim=1.4), x=x, y=y, turn=t) for x, y, t in CUBES[:left]) + rings


def burnt_pork():
    lump = polygon((-6, -3), (-1, -6), (5, -4), (4, 1), (6, 5), (-1, 4), (-5, 6))
    return ''.join(group(solid(lump, food.COAL, stroke('M-3 0l3 -2l2 3', '#ff8a4a', 1.6), line=2.4, shade=2, rim=1), x=x, y=y, turn=t * 2) for x, y, t in CUBES[:5]) + food.wisp(-5, -12) + food.wisp(9, -11)


def skewer(*on):
    d = 'M-24 15L24 -15'
    return stroke(d, INK, 6.4) + stroke(d, '#e8c08a', 2.8) + ''.join(group(part, x=-14 + i * 28 / max(1, len(on) - 1), y=8.800 - i * 17.500 / max(1, len(on) - 1), turn=-32) for i, part in enumerate(on))


def piece(colour, *inside):
    return solid(box(-5.5, -8, 11, 16, 4), colour, *inside, line=2.4, shade=2.5, rim=1.3)


def raw_kebab():
    meat = lambda: piece('#ff9a9a', fill('M-8 -10H8V-4H-8z', '#fff4ec'))
    return skewer(meat(), piece('#fff4f4', stroke('M-2 -8V8M2 -8V8', '#d8a8d0', 1.4)), meat(), piece('#8fd45a'))


def kebab(left=4):
    meat = lambda: piece('#b4562c', stroke('M-6 -3H6M-6 3H6', '#5f2c22', 2.4))
    return skewer(*(meat(), piece('#ffd23a', stroke('M-6 0H6', '#c98a2a', 2)), meat(), piece('#e5392f', fill(ellipse(-2, -4, 1.6, 2), '#fff0d0')))[:left]) if left > 1 else skewer()


def burnt_kebab():
    lump = lambda: solid(polygon((-5, -6), (1, -8), (5, -4), (3, 1), (5, 6), (-1, 7), (-5, 3)), food.COAL, fill(ellipse(0, 0, 1.7), '#ff8a4a'), line=2.4, shade=2, rim=1)
    return skewer(lump(), lump(), lump(), lump()) + food.wisp(-8, -4) + food.wisp(8, -14)


def nest_cake(eaten=0):
    """A nest of chocolate with eggs of sugar"""
    straw = ''.join(stroke(f'M{x} {y}q6 {3 - i % 2 * 6} 12 0', ('#a8653f', '#5c3028')[i % 2], 2.4) for i, (x, y) in enumerate(((-17, 4), (-6, 6), (5, 4), (-14, 9), (-2, 11), (-10, 1), (2, 1))))
    eggs = ''.join(solid(ellipse(x, y, 5.2, 6.4), c, fill(ellipse(x - 1.500, y - 2, 1.500), '#fff'), line=2.2, shade=2, rim=1) for x, y, c in ((-8, -4, '#8fd8f0'), (8, -4, '#ffb8cc'), (0, -6, '#fff0a8'))[:3 - eaten])
    return solid(ellipse(0, 0, 18, 7), '#5c3028', line=2.8, shade=0, rim=0) + eggs + solid('M-19 0Q0 9 19 0Q17 15 0 16Q-17 15 -19 0z', '#7f4a34', straw, line=2.8, shade=4, rim=1.6)


def donut():
    """With pistachios"""
    return food.donut('#a4d458')


class NestKitchen(Kitchen):
    world = 'tree_top'
    stove, jukebox_colour, coffee_colour = '#d86a48', DEEP, '#5f9f4a'

    def badge(self):
        return blossom(0, 0, .72)

    def above_jukebox(self):
        """It has taken root, and flowers"""
        leaves = ''.join(leaf(x, y, 1.1, turn, c) for x, y, turn, c in ((-26, -58, -62, LEAF), (-18, -64, -34, BRIGHT), (-7, -68, -12, LEAF), (7, -68, 12, BRIGHT), (18, -64, 34, LEAF), (26, -58, 62, BRIGHT)))
        return leaves + blossom(-28, -72, 1.15) + blossom(2, -84, 1.05, '#ffffff') + blossom(30, -70, 1.15, '#ffd36a')

    def cola_tank(self):
        """A gourd on the vine"""
        vine = 'M0 -38Q2 -46 12 -46'
        ribs = stroke('M-12 -36Q-30 0 -12 31M12 -36Q30 0 12 31M0 -38V32', '#b9702c', 2.2)
        return shadow(0, 33, 30, 6) + stroke(vine, INK, 9) + stroke(vine, '#6f9a3f', 4.4) + leaf(14, -40, .85, 70, BRIGHT) + solid('M-13 -37Q0 -43 13 -37Q22 -30 19 -18Q30 -6 27 12Q24 32 0 32Q-24 32 -27 12Q-30 -6 -19 -18Q-22 -30 -13 -37z', '#eda24a', ribs, line=3.2, shade=7, rim=3.4)


kitchen = NestKitchen()
kitchen.equip()
kitchen.drinks_and_plates()


def sack_of_rice():
    return group(raw_rice(), y=3, scale=1.25)


def cup_of_skewers():
    sticks = ''.join(stroke(d, INK, 6) + stroke(d, '#e8c08a', 2.8) for d in ('M-8 4L-13 -28', 'M-3 4L-4 -32', 'M3 4L5 -31', 'M8 4L13 -27'))
    return sticks + solid('M-13 -4H13L11 20Q0 25 -11 20z', TEAL, fill('M-16 4H16V9H-16z', CREAM), line=3, shade=4, rim=2)


def bowl_of_pork(portions):
    return solid(ellipse(0, 0, 21, 7), '#dfe6ee', line=3, shade=0, rim=0) + ''.join(group(raw_pork(), x=x, y=y, scale=.55) for x, y in ((-8, -1), (8, -2), (0, -9), (0, 1))[:portions]) + \
        solid('M-21 1Q0 9 21 1Q18 20 9 22H-9Q-18 20 -21 1z', '#f4f1ea', fill('M-24 11H24V14H-24z', LEAF), line=3, shade=5, rim=2)


kitchen.supplies(rice=sack_of_rice, meat=steaks_on_ice, snack=lambda: galley.donuts(donut), souse1=galley.white_jar, souse2=galley.red_bottle,
                 dessert=lambda: galley.cake_stand(group(nest_cake(), x=-10, y=-4, scale=.62), group(nest_cake(), x=10, y=-4, scale=.62), group(nest_cake(), x=0, y=-14, scale=.66)))
kitchen.stations(batter=cup_of_skewers)
for number, capacity in ((1, 2), (2, 4)):
    kitchen.bowl(number, capacity, bowl_of_pork)
    kitchen.chop(number)
kitchen.cooked(pan_rice_raw=soaking_rice, pan_rice=rice, pan_rice_bad=burnt_rice, pan_meat_raw=raw_steak, pan_meat=steak, pan_meat_bad=burnt_steak, pan_diced_pork_raw=raw_pork, pan_diced_pork=pork, pan_diced_pork_bad=burnt_pork,
               pan_kebab_raw=raw_kebab, pan_kebab=kebab, pan_kebab_bad=burnt_kebab)
kitchen.cut(salad_green=food.SALAD, salad_red=[lambda n=n: food.tomatoes(n) for n in range(1, 6)])
kitchen.orders(salad_green=food.salad, salad_red=food.tomatoes)
RICE, STEAK = tuple(lambda n=n: rice(n) for n in (3, 2, 1)), in_bites(steak, .72, .5, .3)
PORK, KEBAB = tuple(lambda n=n: pork(n) for n in (6, 4, 2)), tuple(lambda n=n: kebab(n) for n in (4, 3, 2))
kitchen.items(rice_raw=raw_rice, rice=RICE, rice_bad=burnt_rice, meat_raw=raw_steak, meat=STEAK, meat_bad=burnt_steak,
              diced_pork_raw=raw_pork, diced_pork=PORK, diced_pork_bad=burnt_pork, skewer=skewer, kebab_raw=raw_kebab, kebab=KEBAB, kebab_bad=burnt_kebab,
              salad_green=tuple(lambda n=n: food.salad(n) for n in (8, 6, 4, 2)), salad_red=tuple(lambda n=n: food.tomatoes(n) for n in (5, 4, 2, 1)), snack_bottom01=donut, dessert01=tuple(lambda n=n: nest_cake(n) for n in range(4)))
kitchen.together(**{'rice_' + name_: ((-13, -7, RICE), (9, 0, draws)) for name_, draws in (('meat', STEAK), ('diced_pork', PORK), ('kebab', KEBAB))})


@picture('studies/tree_top', 1000, 240)
def study():
    things = (raw_rice, rice, burnt_rice, raw_pork, pork, burnt_pork, raw_kebab, kebab, burnt_kebab, skewer, nest_cake, cup_of_skewers, lambda: bowl_of_pork(2))
    return fill('M0 0H1000V240H0z', '#b08a66') + ''.join(group(draw(), x=40 + i * 74, y=60, scale=1.2) for i, draw in enumerate(things)) + \
        group(Nest().table(), x=40, y=140) + group(Nest().chair(TOMATO), x=210, y=130) + group(Nest().statue(False), x=320, y=80) + group(Nest().statue(True), x=420, y=80) + group(bird(), x=540, y=150)
