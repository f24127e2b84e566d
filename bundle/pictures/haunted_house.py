"""The haunted house's restaurant: candles, portraits that smile, green fire in the stoves, and ghosts who only want to be fed"""
import fair
import ship_food as food
import ship_kitchen as galley
import ship_room as ship
from kit import *
from ride_kitchen import Kitchen
from ride_room import BASE, Room, at, gloom, rows, window_light

SLIME, VELVET, PUMPKIN, BONE = '#8fe05a', '#6a3fa0', '#ff9a3c', '#f6ead2'


def pumpkin(x, y, size=1, colour=PUMPKIN, face=False):
    ribs = stroke('M-6 -11Q-12 0 -6 11M6 -11Q12 0 6 11M0 -11V11', dark(colour, .35), 2)
    smile = fill('M-9 -4L-5 -8L-2 -3zM9 -4L5 -8L2 -3zM-10 2Q0 12 10 2Q6 4 4 3L2 6L0 3L-3 6L-5 3Q-8 4 -10 2z', '#fff09a') if face else ''
    return group(stroke('M0 -12Q0 -18 5 -19', INK, 8) + stroke('M0 -12Q0 -18 5 -19', '#5a9a3a', 3.6) +
                 solid(smooth((0, -11), (9, -12), (16, -5), (16, 5), (9, 11), (0, 11), (-9, 11), (-16, 5), (-16, -5), (-9, -12)), colour, '' if face else ribs, smile, line=2.8, shade=4, rim=2), x=x, y=y, scale=size)


def bat(x, y, size, colour, turn=0):
    d = 'M0 4Q-4 0 -8 4Q-14 -1 -20 5Q-19 -7 -9 -9Q-5 -8 -4 -4L-3 -9L0 -6L3 -9L4 -4Q5 -8 9 -9Q19 -7 20 5Q14 -1 8 4Q4 0 0 4z'
    return group(fill(d, colour), x=x, y=y, scale=size, turn=turn)


def cobweb(x, y, size, sx=1, colour='#e8dcf4', opacity=.5):
    """In an upper corner"""
    spokes = [(math.cos(math.radians(a)), math.sin(math.radians(a))) for a in (2, 24, 46, 68, 88)]
    text = ''.join(stroke(f'M0 0L{f(c * size)} {f(s * size)}', colour, 1.4) for c, s in spokes)
    for r in (.3, .52, .74, .95):
        for (a, b), (c, d) in zip(spokes, spokes[1:]):
            text += stroke(f'M{f(a * r * size)} {f(b * r * size)}Q{f((a + c) * r * size * .4)} {f((b + d) * r * size * .4)} {f(c * r * size)} {f(d * r * size)}', colour, 1.3)
    return group(text, x=x, y=y, scale=(sx, 1), opacity=opacity)


def web(r, colour=SLIME):
    """The whole of it"""
    corners = [(math.cos(i * math.tau / 10), math.sin(i * math.tau / 10)) for i in range(10)]
    return stroke(''.join(f'M0 0L{f(r * x)} {f(r * y)}' for x, y in corners), colour, 4) + ''.join(stroke(polygon(*((r * k * x, r * k * y) for x, y in corners)), colour, 4) for k in (.3, .62, .92))


def bare_tree(x, ground, h, colour, turn=1):
    arms = ((0, 0, 2, -.5, 0, -1, .07), (1, -.42, 10, -.6, .3, -.86, .04), (0, -.55, -8, -.7, -.3, -.82, .04), (.3, -.86, 0, -.9, .12, -1.04, .02), (-.3, -.82, 0, -.9, -.2, -1.02, .02), (-.12, -.72, 0, -.7, -.36, -.64, .02))
    return group(''.join(stroke(f'M{f(a * h * .1)} {f(b * h)}Q{f(c)} {f(d * h)} {f(e * h * .8)} {f(g * h)}', colour, w * h) for a, b, c, d, e, g, w in arms), x=x, y=ground, scale=(turn, 1))


def castle(x, ground, size):
    """Far away, with lit windows"""
    wall = '#211845'
    d = 'M-60 0V-34H-52V-60H-58L-46 -86L-34 -60H-40V-40H-16V-78H-24L-8 -112L8 -78H0V-50H18V-66H12L24 -90L36 -66H30V-34H52V0z'
    lights = ''.join(fill(box(a, b, 5, 8, 2.4), '#ffe08a') for a, b in ((-49, -52), (-11, -68), (-11, -50), (21, -58), (-30, -26), (4, -30), (36, -22)))
    return group(fill(d, wall) + stroke('M-52 -60V-34M-34 -60L-46 -86M8 -78L-8 -112M36 -66L24 -90', '#8a7ac8', 2, .8) + lights, x=x, y=ground, scale=size)


def candle(x, y, tall=16):
    text = halo(x, y - tall - 6, 44, '#ffc46a', .8) + solid(box(x - 4, y - tall, 8, tall, 2), BONE, fill(f'M{x - 5} {y - tall}h10v3q-2 5 -4 0t-4 1z', '#ffffff'), line=2.6, shade=2, rim=1)
    flame = f'M{x} {y - tall - 13}C{x + 6} {y - tall - 6} {x + 4} {y - tall} {x} {y - tall}C{x - 4} {y - tall} {x - 6} {y - tall - 6} {x} {y - tall - 13}z'
    return text + solid(flame, '#ffb03a', fill(ellipse(x, y - tall - 3, 2, 3), '#fff6c0'), line=1.8, shade=0, rim=0)


def portrait(x, y, w, h, who):
    """In a gilded frame"""
    back = radial((0, '#7f9a6a'), (1, '#3f4a5a'))
    canvas = box(x, y, w, h, 6)
    text = fill(box(x - 3, y + 2, w + 12, h + 12, 8), '#2a1040', .35) + back[0] + clipped(canvas, fill(canvas, back[1]), group(who(), x=x + w / 2, y=y + h / 2 + 4))
    frame = box(x - 3, y - 3, w + 6, h + 6, 8)
    text += stroke(frame, INK, 15) + stroke(frame, '#d9a04a', 9) + stroke(box(x - 6, y - 6, w + 12, h + 12, 10), '#fff0b0', 1.8, .6)
    return text + ''.join(solid(ellipse(a, b, 6), GOLD, line=2.6, shade=2, rim=1) for a in (x - 3, x + w + 3) for b in (y - 3, y + h + 3))


def count():
    """A vampire who minds his manners"""
    collar = solid('M-34 44L-26 6L-8 22H8L26 6L34 44z', '#a8303f', line=2.8, shade=3, rim=1)
    face = solid('M-17 -12Q-17 -26 0 -26Q17 -26 17 -12Q17 10 0 18Q-17 10 -17 -12z', '#d8e0c8', line=2.8, shade=4, rim=2)
    hair = solid('M-19 -6Q-22 -32 0 -32Q22 -32 19 -6L14 -17L0 -9L-14 -17z', '#3a2a4a', line=2.6, shade=2, rim=2)
    return collar + face + hair + fill(ellipse(-6.5, -4, 2.4, 3) + ellipse(6.5, -4, 2.4, 3), INK) + stroke('M-7 6Q0 11 7 6', INK, 2.2) + fill('M-4.500 8l1.500 4l1.500 -3zM4.500 8l-1.500 4l-1.500 -3z', '#fff') + solid('M-8 24L0 28L8 24V34L0 30L-8 34z', GOLD, line=2.2, shade=1, rim=0)


def aunt():
    """A lady of stitched parts, with a white strand"""
    hair = solid('M-16 6Q-24 -40 0 -42Q24 -40 16 6z', '#4a2f5c', stroke('M-10 -4Q-16 -24 -8 -36M9 -4Q16 -24 8 -36', '#f0e6f4', 3.4), line=2.8, shade=4, rim=2)
    face = solid(ellipse(0, 0, 14, 16), '#a9d08a', stroke('M-11 5l7 2M-9 3l1 5M-6 4l1 5', '#5f8a4a', 1.6), line=2.8, shade=3, rim=2)
    dress = solid('M-30 44Q-24 20 0 18Q24 20 30 44z', VELVET, line=2.8, shade=3, rim=1)
    return hair + dress + face + ''.join(fill(ellipse(x, -2, 2.3, 2.8), INK) + stroke(f'M{x - 4} -7q4 -3 8 0', INK, 1.8) for x in (-5.5, 5.5)) + stroke('M-5 8Q0 12 5 8', '#a8303f', 3) + ''.join(fill(ellipse(x, 22, 2.4), '#fff6e0') for x in (-9, -3, 3, 9))


def graveyard():
    """Those who lie below the last table would rather sit at it. Low, and as calm as the floor"""
    def stone(x, y, h, turn, sign, colour='#877aa0'):
        d = f'M-17 0V{f(-h * .55)}Q-17 {f(-h)} 0 {f(-h)}Q17 {f(-h)} 17 {f(-h * .55)}V0z'
        moss = fill('M-17 0V-6q5 -4 8 0t7 -1t7 1t12 0V0z', '#7f9a72', .8)
        return fill(ellipse(x + 3, y + 1, 27, 6), '#3a2458', .4) + group(solid(d, colour, moss, group(sign, y=-h * .55), line=2, shade=5, rim=1.4), x=x, y=y, turn=turn)
    dim = '#5c4c78'
    bone = stroke('M-6 0H6', dim, 3) + fill(ellipse(-7, -2, 2.4) + ellipse(-7, 2, 2.4) + ellipse(7, -2, 2.4) + ellipse(7, 2, 2.4), dim)
    fork = stroke('M-4 -7V-2Q-4 1 0 1Q4 1 4 -2V-7M0 -7V9', dim, 2.2)
    beds = blur(2, fill(smooth((584, 668), (640, 650), (728, 652), (812, 646), (858, 664), (836, 684), (728, 692), (620, 688)), '#5c5470', .75)) + ''.join(fill(ellipse(x, y, 36, 7), '#3f3458', .4) for x, y in ((640, 674), (728, 681), (812, 671)))
    grass = ''.join(stroke(f'M{x} {y}l-4 -6M{x} {y}v-8M{x} {y}l4 -6', '#7f9a72', 2, .7) for x, y in ((600, 672), (612, 678), (684, 668), (692, 684), (770, 670), (778, 682), (846, 666)))
    return beds + stone(640, 666, 38, -5, bat(0, 0, .6, dim)) + stone(728, 672, 32, 3, bone, '#8f80a4') + stone(812, 662, 40, 6, fork) + grass


class House(Room):
    world = 'haunted_house'
    windows, arch = ((206, 12, 58, 94), (286, 12, 58, 94), (366, 12, 58, 94)), 34
    cooks_window, drive = (528, 16, 168, 104), (14, 44, 160, 146)
    lanterns = (476, 742, 892)
    tables = ((159, 632), (434, 592), (709, 552))
    counters = (('left_table_raw', -6, 492, 7), ('right_table_raw', 622, 224, 3), ('counter1', 838, 200, 3))
    enters_right, rug_size = True, .9
    statue_at = (838, 396)
    ceiling = ((6, 168, 6, 14), (168, 338, 6, 14), (522, 684, 6, 14), (684, 848, 6, 14))
    frame = '#9a8ab8'
    floors = ('#9a7a9c', '#7f88a4', '#a87a86')
    walls = ('#5f4a86', '#3f6a70', '#84405f')
    kitchen_tint, edge = '#5a5a8a', '#a8e07a'
    carpet, carpet_rim = '#5a3a8c', '#b8e88a'
    bar, bar_top, bar_grain = '#57406f', '#b8a2c4', '#8a7298'
    sign, awning = VELVET, (VELVET, '#d8f0b0')
    seat_legs = '#5f4668'
    glow = '#ffc46a'
    plain_tiles, rich_tiles = ('#7a6a94', '#a392b4', '#4a3a6a'), ('#4a3a78', '#b8d89a', '#2f2550')
    rugs = (('#6a5a8c', '#d8cce8', lambda: stroke(ellipse(0, 0, 62), '#a394c4', 10), 4), ('#4a2f78', SLIME, lambda: web(86), 5))
    string = '#b9a6d0'

    def outside(self):
        definition, paint = gradient((0, '#1f1c4e'), (.4, '#3b2f78'), (.75, '#5c5a9a'), (1, '#8fc49a'), x1=0, y1=0, x2=0, y2=160, units='userSpaceOnUse')
        moon_ = radial('#fffce8', (.7, '#fff0b8'), (1, '#f0d890'))
        text = definition + fill('M0 0H1024V250H0z', paint) + fair.stars(1024, 110, 90, 4)
        text += halo(668, 46, 110, '#fff0b0', .7) + moon_[0] + fill(ellipse(668, 46, 25), moon_[1]) + fill(ellipse(660, 40, 4) + ellipse(676, 54, 6) + ellipse(674, 36, 2.6), '#e8d08a', .7)
        text += fair.cloud(60, 40, 220, '#5a4a94', '#8a7ac0', .6) + fair.cloud(540, 62, 240, '#5a4a94', '#a8a0d8', .6)
        text += fair.hill([(-20, 112), (120, 118), (240, 90), (330, 104), (420, 92), (560, 84), (700, 108), (1044, 96)], '#4a3f80', '#2f2a5c', 250)
        text += castle(562, 92, .62) + castle(84, 112, .9) + fill(ellipse(84, 128, 104, 24), '#3f3a78') + bare_tree(234, 124, 84, '#2a1f4e') + bare_tree(404, 124, 78, '#2a1f4e', -1) + bare_tree(156, 168, 96, '#251b48')
        text += ''.join(bat(*place, '#2a1f4e') for place in ((248, 34, .5), (316, 44, .5), (390, 34, .42), (570, 34, .5), (130, 66, .7)))
        mist = gradient((0, '#9ff08a', 0), (.5, '#9ff08a', .42), (1, '#9ff08a', .2), x1=0, y1=84, x2=0, y2=190, units='userSpaceOnUse')
        graves = ''.join(solid(f'M{x} {y}V{y - 16}q0 -9 9 -9t9 9V{y}z', '#8a86b4', stroke(f'M{x + 9} {y - 19}v10M{x + 5} {y - 15}h8', '#55508a', 2), line=2, shade=2, rim=1) for x, y in ((236, 108), (296, 106), (322, 110), (372, 108), (44, 170), (112, 176)))
        return text + graves + mist[0] + fill('M0 84H1024V250H0z', mist[1])

    def wall_face(self, colour, number):
        """Striped paper with a pattern of bats and moons above dark panels"""
        text = stripes(0, 0, 1024, BASE, 32, light(colour, .07), dark(colour, .14))
        for i in range(32):
            for k in range(4):
                x, y = i * 32 + 16, 22 + k * 30 + i % 2 * 15
                text += bat(x, y, .5, light(colour, .28)) if (i + k) % 2 else fill(f'M{x + 3} {y - 7}a7 7 0 1 0 3 11a6 6 0 1 1 -3 -11z', light(colour, .28), .8)
        text += fill(f'M0 136H1024V{BASE}H0z', dark(colour, .42)) + fill('M0 132H1024V141H0z', light(colour, .12)) + stroke('M0 141H1024M0 131H1024', dark(colour, .7), 2.4)
        for x in range(-10, 1030, 52):
            text += fill(f'M{x + 6} {BASE - 20}V164Q{x + 6} 150 {x + 26} 148Q{x + 46} 150 {x + 46} 164V{BASE - 20}z', dark(colour, .58)) + stroke(f'M{x + 6} {BASE - 20}V164Q{x + 6} 150 {x + 26} 148Q{x + 46} 150 {x + 46} 164', light(colour, .2), 1.8, .6)
        return text

    def hangs_on_wall(self, number):
        return portrait(780, 24, 72, 72, count) + portrait(932, 24, 66, 72, aunt) + cobweb(188, 0, 30) + cobweb(1024, 0, 62, -1) + cobweb(524, 0, 46, -1) + cobweb(712, 0, 36)

    def ground(self, y1, y2, colour, number):
        """Slabs of two stones, on their corners"""
        heights, w = rows(y1 - 30, y2 + 40, 27), 62
        text = fill(f'M0 {y1}H1024V{y2}H0z', dark(colour, .13))
        for r, (a, b, c) in enumerate(zip(heights, heights[1:], heights[2:])):
            for i in range(-5, 14):
                x = i * 2 * w + r % 2 * w
                d = polygon(at(x, a), at(x + w, b), at(x, c), at(x - w, b))
                text += (fill(d, light(colour, .05 + (i * 7 + r * 3) % 5 * .012)) if r % 2 else fill(d, dark(colour, .13 + (i * 5 + r) % 4 * .015))) + stroke(d, dark(colour, .55), 1.8, .45)
        return text

    def below_table(self, x):
        return group(web(150, '#4a2f6c'), x=x, y=640, scale=(1, .31), opacity=.22)

    def lies_about(self, number):
        """The moon, and a mist that knows no doors"""
        text = ''.join(window_light(x, 428, '#cfe0ff', .3, True) for x in (250, 400))
        return text + ''.join(group(halo(0, 0, 100, '#a8f08a', .4), x=x, y=y, scale=(w / 100, .3)) for x, y, w in ((700, 674, 250), (860, 640, 160), (210, 420, 150), (300, 742, 260), (520, 452, 200))) + shadow(50, 430, 44, 8) + \
            pumpkin(36, 414, 1.05, '#b9805a') + pumpkin(64, 420, .8, '#a8765c') + graveyard()

    def mood(self):
        return gloom('#1a1450', .5)

    def lantern(self, x, y):
        """A bracket with candles"""
        arm = f'M{x} {y + 18}V{y + 6}M{x - 12} {y}Q{x - 11} {y + 9} {x} {y + 9}Q{x + 11} {y + 9} {x + 12} {y}'
        return stroke(arm, INK, 8) + stroke(arm, GOLD, 3.4) + solid(ellipse(x, y + 20, 5.4), GOLD, line=2.6, shade=2, rim=1) + ''.join(candle(a, b, c) for a, b, c in ((x - 12, y, 15), (x + 12, y, 11))) + candle(x, y + 5, 24)

    def runner_mark(self, x, y, size):
        return bat(x, y, size / 13, light(self.carpet, .35))

    def barrier(self):
        """An iron fence"""
        posts = [(151, 404), (154, 500), (157, 598), (161, 700)]
        text = ''
        for (x, y), (x2, y2) in zip(posts, posts[1:]):
            for h in (12, 32):
                text += stroke(f'M{x} {y - h}L{x2} {y2 - h}', INK, 8) + stroke(f'M{x} {y - h}L{x2} {y2 - h}', '#8f7fb4', 3.4)
        for x, y in posts:
            text += shadow(x + 3, y, 13, 5) + solid(box(x - 4, y - 42, 8, 42, 2), '#7a6aa4', line=2.6, shade=2, rim=1.4) + solid(f'M{x} {y - 58}L{x + 7} {y - 46}L{x} {y - 39}L{x - 7} {y - 46}z', SLIME, line=2.6, shade=2, rim=1.4)
        return text

    def panel(self, x, y, w, h):
        """A pointed arch, behind which it glows green"""
        d = f'M{f(x + 4)} {y + h}V{f(y + 10)}Q{f(x + 6)} {y} {f(x + w / 2)} {y - 3}Q{f(x + w - 6)} {y} {f(x + w - 4)} {f(y + 10)}V{y + h}z'
        shine = radial((0, '#a8e87a', .75), (1, '#a8e87a', .08), cy=.9, r=.7)
        return fill(d, dark(self.bar, .5)) + shine[0] + fill(d, shine[1]) + bat(x + w / 2, y + 15, .85, dark(self.bar, .6)) + stroke(d, light(self.bar, .3), 1.8, .7)

    def bar_edge(self, x, y, w):
        drops = ''.join(f'q{f(-w / n / 2)} {(9, 5, 12, 6)[i % 4]} {f(-w / n)} 0' for n in (round(w / 19),) for i in range(n))
        return solid(f'M{x} {y}H{f(x + w)}V{y + 5}{drops}z', '#8fd46a', line=2.4, shade=2, rim=1.4)

    def chopping_board(self, two):
        """Where she leaves what is ready"""
        return ''.join(solid(ellipse(x, 20, 21, 10), '#fff6e6', stroke(ellipse(x, 20, 16, 7), VELVET, 1.8), line=2.4, shade=2, rim=0, depth=.15) for x in ((41, 143) if two else (143,)))

    def finial(self):
        return solid('M0 -10Q7 -4 5 3Q0 7 -5 3Q-7 -4 0 -10z', GOLD, line=2.6, shade=2, rim=1)

    def chair_back(self):
        """High and pointed"""
        return 'M6 14Q10 8 13 2Q17 8 21 14Q23 38 22 64H12Q11 38 6 14z'

    def table(self):
        """Round, on a turned leg; a spider has made the cloth"""
        leg = 'M70 40H86Q84 52 92 58Q98 64 88 68L106 80Q94 84 84 78H72Q62 84 50 80L68 68Q58 64 64 58Q72 52 70 40z'
        text = shadow(78, 81, 48, 9, .5) + solid(leg, '#7a5a8c', line=3, shade=5, rim=2)
        rays = ''.join(stroke(f'M78 30L{f(78 + 70 * math.cos(a))} {f(30 + 18 * math.sin(a))}', '#b39cc8', 1.6) for a in (i * math.tau / 10 + .2 for i in range(10)))
        rings = ''
        for r in (.35, .62, .88):
            corners = [(78 + 70 * r * math.cos(i * math.tau / 10 + .2), 30 + 18 * r * math.sin(i * math.tau / 10 + .2)) for i in range(10)]
            rings += stroke(polygon(*corners), '#b39cc8', 1.6)
        return text + solid(ellipse(78, 35, 72, 21), '#6f5084', line=3.2, shade=0, rim=0) + solid(ellipse(78, 30, 71, 19), '#e6d6ee', rays, rings, line=0, shade=4, rim=2.6)

    def trinket(self, rich, i):
        if i % 2:
            return bat(0, 8, .62, VELVET if rich else '#3a2a5c') + (fill(ellipse(-2, 6, 1) + ellipse(2, 6, 1), SLIME) if rich else '')
        return (halo(0, 10, 20, PUMPKIN, .7) if rich else '') + group(pumpkin(0, 0, .58, face=rich), y=10)

    def statue(self, rich):
        """A suit of armour; in the dear one somebody is at home"""
        steel = '#f0c050' if rich else '#a8a2c0'
        text = shadow(48, 148, 36, 7) + ''.join(solid(box(x, 104, 14, 40, 5), steel, stroke(f'M{x} 122H{x + 14}', dark(steel, .4), 2), line=3, shade=3, rim=2) for x in (31, 51))
        text += ''.join(solid(box(x, 60, 13, 40, 6), steel, line=3, shade=3, rim=2) for x in (14, 69)) + solid('M26 58H70L66 100Q48 112 30 100z', steel, stroke('M48 62V104M32 84H64', dark(steel, .35), 2.2), line=3.2, shade=6, rim=3)
        eyes = fill(ellipse(41, 39, 4, 3.4) + ellipse(55, 39, 4, 3.4), SLIME if rich else '#5a4a78')
        plume = solid('M48 18Q40 -2 62 4Q78 10 66 26Q62 12 48 18z', TOMATO if rich else VELVET, line=2.8, shade=3, rim=2)
        text += plume + solid('M28 50V34Q28 16 48 16Q68 16 68 34V50Q48 60 28 50z', steel, fill(box(32, 33, 32, 12, 5), '#2f2048'), eyes, stroke('M40 50v4M48 51v5M56 50v4', dark(steel, .4), 2.4), line=3.2, shade=5, rim=3)
        return text + solid(box(82, 30, 5, 114, 2), '#8a6a5a', line=2.6, shade=1, rim=1) + solid('M84.500 10L92 30L84.500 38L77 30z', steel, line=2.8, shade=2, rim=1.4)

    def corner(self):
        return pumpkin(27, 49, 1, '#b9805a') + pumpkin(16, 26, .72, '#a8765c') + pumpkin(38, 24, .6, '#b9805a')


House().furnish()


def ghost(t=0):
    """Flies to the left and waves"""
    d = 'M12 40Q12 12 36 12Q60 12 64 36Q68 56 90 66Q78 74 66 70Q62 80 52 74Q44 84 36 74Q26 80 22 70Q12 62 12 40z'
    face = fill(ellipse(25, 36, 4.4, 6) + ellipse(41, 36, 4.4, 6), INK) + fill(ellipse(23.6, 33.4, 1.500) + ellipse(39.6, 33.4, 1.500), '#fff') + fill('M26 46Q33 57 40 46z', '#7a3a5c') + fill(ellipse(18, 45, 3.4, 2.4) + ellipse(47, 45, 3.4, 2.4), '#ffb0c0', .8)
    return halo(40, 46, 46, '#b8ffb0', .6) + group(group(solid('M14 48Q2 46 4 32Q12 32 20 42z', '#f2fff4', line=2.4, shade=1, rim=1), turn=20 * math.sin(2 * t), about=(18, 44)) + solid(d, '#f2fff4', face, line=2.6, shade=6, rim=3, depth=.2), opacity=.92, y=3 * math.sin(t))


def bats(t=0):
    text = ''
    for i, (x, y, size) in enumerate(((28, 30, 1.1), (66, 18, .8), (86, 42, .95))):
        beat = math.cos(2 * t + i * 2)
        text += group(bat(0, 0, 1, '#20183f') + fill(ellipse(-1.6, -2, 1) + ellipse(1.6, -2, 1), SLIME), x=x, y=y - 2 * beat, scale=(size * (.86 + .14 * beat), size * (.75 + .45 * beat)))
    return text


for name_, width, height, draw in (('ghost', 96, 92, ghost), ('bats', 110, 60, bats)):
    animation('restaurants/haunted_house/' + name_, width, height, (width // 2, height // 2), [lambda t=i * math.tau / 10, draw=draw: draw(t) for i in range(10)], {'main': (100, range(1, 11))}, 5)


def spider(t):
    """In four pairs of shoes"""
    legs, shoes = '', ''
    for i, (x, s) in enumerate(((14, -2), (17, -1), (25, 1), (28, 2))):
        foot = x + s * 5 + 2.4 * math.sin(t + i * 2)
        legs += f'M{x} 16Q{f(x + s * 4)} 7 {f(foot)} 24'
        shoes += solid(f'M{f(foot - 4)} 26q0 -4 4 -4q3 0 3 4z', '#c9506a', line=1.6, shade=0, rim=0)
    return shadow(21, 26, 17, 3) + stroke(legs, INK, 2.6) + shoes + solid(ellipse(21, 13, 8.5, 8), '#6a4a8c', fill(ellipse(18, 12, 2.6) + ellipse(23, 12, 2.6), '#fff') + fill(ellipse(17.4, 12.4, 1.3) + ellipse(22.4, 12.4, 1.3), INK), line=2.2, shade=2, rim=1.4)


ship.runs('haunted_house', spider)


# What is cooked

def raw_spaghetti():
    """Straight and tied"""
    straws = ''.join(stroke(f'M{x - 4} {15 - abs(x) * .2}L{x * 1.3 + 4} {-17 + abs(x) * .3}', c, 2.4) for x, c in zip(range(-9, 10, 3), ('#f4d68a', '#fff0bc', '#e8c26a', '#fff0bc', '#f4d68a', '#fff0bc', '#e8c26a')))
    return group(solid('M-14 15L-9 -18Q4 -22 17 -16L6 16Q-4 20 -14 15z', '#f4d68a', straws, line=2.8, shade=3, rim=1) + solid('M-13 -2Q0 5 13 0L11 7Q0 11 -13 5z', TOMATO, line=2.4, shade=2, rim=1), turn=38)


def stiff_spaghetti():
    """Just in the pan: it does not fit yet"""
    straws = [(f'M{x * .8 - 8} {7 - i % 3}L{x * 1.7 + 13} {-15 + abs(x) * .3}', c) for i, (x, c) in enumerate(zip(range(-12, 13, 3), ('#f4d68a', '#fff0bc', '#e8c26a') * 3))]
    return stroke(''.join(d for d, _ in straws), INK, 6.4) + ''.join(stroke(d, c, 2.8) for d, c in straws)


def spaghetti(left=4, basil=True):
    """A nest of long loops with a little basil"""
    size = .4 + .15 * left
    d = smooth((-22, 7), (-20, -2), (-11, -8), (0, -13), (11, -8), (20, -2), (22, 7), (10, 12), (0, 13), (-10, 12))
    loops = ''.join(stroke(p, c, 3) for p, c in (('M-20 4Q-10 -8 2 2T21 3', '#fff0a8'), ('M-18 -2Q-4 -14 6 -4T19 -3', '#e09a2c'), ('M-17 9Q-6 0 4 8T19 8', '#e09a2c'), ('M-10 -8Q0 -14 10 -7', '#fff0a8'), ('M-12 4Q-2 12 10 5', '#fff0a8'), ('M-22 7Q-14 12 -6 7', '#fff0a8')))
    ends = ''.join(stroke(p, INK, 6.4) + stroke(p, '#ffc845', 2.8) for p in ('M-18 8q-6 2 -6 7', 'M17 9q7 0 6 6'))
    return group(ends + solid(d, '#ffc845', loops, line=2.8, shade=4, rim=2.4) + (food.leaf(0, -11, .55, 20, '#5aae3f') + food.leaf(-5, -9, .45, -50, '#5aae3f') if basil and left > 2 else ''), scale=size)


def burnt_spaghetti():
    """A black mat with stiff ends"""
    ends = ''.join(stroke(p, INK, 6) + stroke(p, '#6a4a5c', 2.4) for p in ('M-12 0L-24 -8', 'M-6 -4L-12 -17', 'M10 -2L22 -11', 'M14 6L26 9', 'M-14 7L-25 11', 'M3 -5L7 -17'))
    return ends + solid(smooth((-17, 6), (-14, -4), (-3, -7), (9, -6), (17, 1), (15, 9), (2, 12), (-11, 11)), food.COAL, stroke('M-12 2q6 -5 11 0t11 0M-8 7q6 -4 9 0t10 -1', '#ff8a4a', 1.8), line=2.8, shade=4, rim=1.5) + food.wisp(-2, -12)


BALLS = ((-11, 3), (11, 3), (0, -7))


def raw_meatballs():
    """Rough and pink"""
    one = smooth((-9, 1), (-7, -6), (-1, -9), (4, -7), (9, -3), (8, 4), (3, 9), (-4, 8))
    specks = stroke('M-5 -2q3 -3 5 0M0 4q3 -2 5 -1M2 -5h3', '#ffd6cf', 2.2)
    return ''.join(group(solid(one, '#f0716e', specks, line=2.6, shade=3, rim=1.4), x=x, y=y, turn=x * 5) for x, y in BALLS)


def meatballs(left=3):
    """Glazed, each with a shine and herbs"""
    herbs = stroke('M-4 2l3 1M2 4l2 -2M3 -2l2 1', '#7ac043', 2)
    return ''.join(group(solid(ellipse(0, 0, 10, 9.4), '#9a4a28', fill('M-11 -1Q-5 3 0 0T11 -1V-12H-11z', '#d2402c'), herbs, line=2.6, shade=4, rim=0) + fill(ellipse(-3, -5, 3.4, 2), '#ffe0c0', .9), x=x, y=y) for x, y in BALLS[:left])


def burnt_meatballs():
    """Shrunk and cracked"""
    lump = smooth((-8, 2), (-8, -4), (-2, -5), (1, -8), (7, -5), (6, 0), (8, 5), (0, 7))
    return ''.join(group(solid(lump, food.COAL, stroke('M-5 -1l4 3l2 -5l4 3', '#ff8a4a', 1.8), line=2.6, shade=3, rim=1.2), x=x, y=y, turn=x * 8) for x, y in BALLS) + food.wisp(-7, -10) + food.wisp(9, -8)


# Eyes: little balls of cheese that look at who eats them

def eye(x, y, iris, slit, size=1):
    if slit:
        pupil = fill('M0 -5.500Q3.400 0 0 5.500Q-3.400 0 0 -5.500z', INK)
    else:
        pupil = fill(ellipse(0, 0, 3), INK)
    ball = solid(ellipse(0, 0, 10.5), '#fffaf0', stroke('M-10 3l4 -2M-8 7l3 -3M8 7l-2 -3', '#f0909a', 1.5) if not slit else '', line=2.6, shade=3.5, rim=1)
    return group(ball + solid(ellipse(1, -1, 6.2), iris, line=1.4, shade=1.5, rim=1) + group(pupil, x=1, y=-1) + fill(ellipse(-1.5, -3.6, 1.8), '#fff'), x=x, y=y, scale=size)


def brown_eyes(left=2):
    """Round pupils, olives around them"""
    return ''.join((eye(-9, 0, '#a8602f', False), eye(10, -1, '#a8602f', False))[:left])


def green_eyes(left=2):
    """A cat's, with lids of basil"""
    lids = ''.join(solid(f'M{x - 11} -3Q{x} -19 {x + 11} -3Q{x} -9 {x - 11} -3z', '#5aae3f', line=2.2, shade=2, rim=1.4) for x in (-9, 10)[:left])
    return ''.join((eye(-9, 0, '#8fdc3a', True), eye(10, -1, '#8fdc3a', True))[:left]) + lids


def supper(eyes, bites=0):
    """All together: the meat and the eyes look over a nest of spaghetti"""
    behind = group(meatballs(3 - bites), x=-14, y=-8, scale=.74) + group(eyes(1 if bites > 1 else 2), x=13, y=-9, scale=.8)
    return behind + group(spaghetti(4 - bites, False), y=9, scale=(1.12, .66))


# Salads

def olive_spider(x, y):
    legs = ''.join(f'M{s * 3} {b}q{s * 5} -4 {s * 8} {c}' for s in (-1, 1) for b, c in ((-2, -2), (0, 2), (2, 5)))
    return group(stroke(legs, INK, 2) + solid(ellipse(0, 0, 5.4, 4.8), '#4a3a5c', line=2, shade=2, rim=1.4) + fill(ellipse(-1.8, -.6, 1.5) + ellipse(1.8, -.6, 1.5), '#fff') + fill(ellipse(-1.6, -.4, .7) + ellipse(1.6, -.4, .7), INK), x=x, y=y)


def green_salad(parts=8):
    return food.salad(parts) + (olive_spider(1, -4) if parts > 4 else '')


def red_salad(slices=5):
    """Fans of tomato and cheese: no leaf hides them"""
    return food.tomatoes(slices)


# Sweets

def web_donut():
    ring, hole = ellipse(0, 0, 17, 14), ellipse(0, -2, 5, 3.6)
    icing = smooth((-14, -1), (-11, -9), (-2, -12), (8, -11), (14, -4), (13, 4), (8, 3), (5, 7), (-1, 4), (-6, 7), (-10, 3))
    web = ''.join(stroke(f'M{f(5 * math.cos(a))} {f(-2 + 3.6 * math.sin(a))}L{f(16 * math.cos(a))} {f(-2 + 12 * math.sin(a))}', '#fff', 1.5) for a in (i * math.tau / 8 for i in range(8))) + stroke(ellipse(0, -2, 10, 7.4), '#fff', 1.5)
    return solid(ring, '#dd9a4c', line=2.8, shade=5, rim=2) + solid(icing, '#8a4fc8', web, line=0, shade=2.5, rim=1.6) + solid(hole, '#a8602f', line=2, shade=0, rim=0)


def ghost_cake(eaten=0):
    """A ghost of cream in a cup; 0 to 3 bites"""
    cup = solid('M-12 3H12L8 17Q0 19 -8 17z', PUMPKIN, ''.join(stroke(f'M{x} 3L{f(x * .7)} 18', dark(PUMPKIN, .3), 1.8) for x in (-7, -2.4, 2.4, 7)), line=2.6, shade=3.5, rim=1.4)
    base = solid(smooth((-15, 3), (-14, -3), (0, -6), (14, -3), (15, 3), (0, 6)), '#8a4fc8', line=2.6, shade=3, rim=1.4)
    spirit = solid('M-10 0Q-12 -22 0 -24Q12 -22 10 0Q7 -4 4 0Q0 -4 -4 0Q-7 -4 -10 0z', '#fffaf2', line=2.6, shade=3.5, rim=1.4) + fill(ellipse(-3.6, -13, 1.8, 2.6) + ellipse(3.6, -13, 1.8, 2.6) + ellipse(0, -7.5, 1.9, 2.3), INK)
    half = solid('M-10 0Q-11 -9 -5 -9Q-2 -5 2 -8Q6 -12 10 0Q7 -4 4 0Q0 -4 -4 0Q-7 -4 -10 0z', '#fffaf2', line=2.6, shade=2, rim=1)
    return cup + (base if eaten < 3 else '') + (spirit, half, '', '')[eaten]


class HouseKitchen(Kitchen):
    world = 'haunted_house'
    stove, burner_colour, jukebox_colour = '#8a55c0', VELVET, VELVET

    coffee_colour = '#7a4fb0'

    def badge(self):
        return bat(0, 0, .62, SLIME)

    def above_jukebox(self):
        """Wings"""
        return ''.join(solid(f'M{s * 20} -46Q{s * 24} -74 {s * 46} -86Q{s * 41} -74 {s * 47} -66Q{s * 39} -64 {s * 44} -52Q{s * 36} -52 {s * 34} -40z', '#4a2f78', stroke(f'M{s * 26} -52Q{s * 32} -72 {s * 44} -82M{s * 30} -50L{s * 44} -65', SLIME, 1.8), line=3, shade=3, rim=1.4) for s in (-1, 1)) + \
            ''.join(solid(f'M{s * 6} -66L{s * 15} -86L{s * 22} -62z', '#4a2f78', line=3, shade=2, rim=1) for s in (-1, 1))

    def cola_tank(self):
        """A coffin; he who lives in it has moved out"""
        d = 'M-15 -43H15L27 -22L17 32H-17L-27 -22z'
        return shadow(0, 33, 30, 6) + solid(d, '#5f4a86', stroke('M-11 -37H11L21 -21L13 28H-13L-21 -21z', '#a890d0', 2.4), bat(0, -33, .6, GOLD), line=3.2, shade=6, rim=3) + ''.join(solid(ellipse(x, y, 3), GOLD, line=2, shade=1, rim=1) for x, y in ((-21, -8), (21, -8)))

    def stove_door(self):
        """A pumpkin's grin with green fire in it"""
        grin = 'M-24 26L-12 24L-8 31L-18 33zM24 26L12 24L8 31L18 33zM-22 36Q0 44 22 36L16 41Q0 47 -16 41z'
        return solid(galley.DOOR, PUMPKIN, fill(grin, '#3a2048'), line=2.8, shade=3, rim=1.4)

    def coals(self):
        return group(halo(0, 0, 42, '#30e040', .35), scale=(1, .55)) + fill('M-24 -6L-12 -8L-8 -1L-18 1zM24 -6L12 -8L8 -1L18 1zM-22 4Q0 12 22 4L16 9Q0 15 -16 9z', '#38ff50')


kitchen = HouseKitchen()
kitchen.equip()
kitchen.drinks_and_plates()


def sheaf_of_spaghetti():
    return group(raw_spaghetti(), x=-7, y=-10, turn=-52, scale=.9) + group(raw_spaghetti(), x=8, y=-10, turn=-20, scale=.9) + galley.crate(VELVET, 40)


def tray_of_meatballs():
    return group(raw_meatballs(), x=-8, y=-4, scale=.72) + group(raw_meatballs(), x=8, y=-4, scale=.72) + group(raw_meatballs(), x=0, y=-12, scale=.72) + galley.crate(SKY, 44)


def jar(eyes, colour):
    """They swim in it and look around"""
    glass = 'M-17 -13H17Q20 -10 20 -4V18Q20 22 15 22H-15Q-20 22 -20 18V-4Q-20 -10 -17 -13z'
    return solid(glass, '#d4f0e4', fill('M-22 -6H22V24H-22z', colour, .35), *eyes, line=3, shade=4, rim=2, depth=.18) + solid(box(-18, -21, 36, 10, 4), GOLD, line=3, shade=2, rim=1.5) + stroke('M-15 -6V10', '#ffffff', 3, .7)


JARS = {
    'brown_eyes': lambda: jar([eye(x, y, '#a8602f', False, .72) for x, y in ((-9, 13), (9, 13), (0, 1))], '#e0a860'),
    'pink_eyes': lambda: jar([eye(x, y, '#8fdc3a', True, .72) for x, y in ((-9, 13), (9, 13), (0, 1))], SLIME),
}


def donuts():
    return galley.donuts(web_donut)


def cakes():
    return galley.cake_stand(group(ghost_cake(), x=-10, y=-8, scale=.72), group(ghost_cake(), x=10, y=-8, scale=.72), group(ghost_cake(), x=0, y=-5, scale=.86))


kitchen.supplies(spaghetti=sheaf_of_spaghetti, meatballs=tray_of_meatballs, snack=donuts, dessert=cakes, souse1=galley.white_jar, souse2=galley.red_bottle)
kitchen.stations(**JARS)
kitchen.cooked(pan_spaghetti_raw=stiff_spaghetti, pan_spaghetti=spaghetti, pan_spaghetti_bad=burnt_spaghetti, pan_meatballs_raw=raw_meatballs, pan_meatballs=meatballs, pan_meatballs_bad=burnt_meatballs)
kitchen.cut(salad_green=food.SALAD, salad_red=[lambda n=n: group(food.tomatoes(n), scale=1) for n in range(1, 6)])
kitchen.orders(salad_green=green_salad, salad_red=red_salad)
kitchen.items(spaghetti_raw=raw_spaghetti, spaghetti=tuple(lambda n=n: spaghetti(n) for n in (4, 3, 2, 1)), spaghetti_bad=burnt_spaghetti,
              meatballs_raw=raw_meatballs, meatballs=tuple(lambda n=n: meatballs(n) for n in (3, 2, 1)), meatballs_bad=burnt_meatballs,
              brown_eyes=(brown_eyes, lambda: brown_eyes(1)), green_eyes=(green_eyes, lambda: green_eyes(1)),
              supper_brown=tuple(lambda n=n: supper(brown_eyes, n) for n in range(3)), supper_green=tuple(lambda n=n: supper(green_eyes, n) for n in range(3)),
              salad_green=tuple(lambda n=n: green_salad(n) for n in (8, 6, 4, 2)), salad_red=tuple(lambda n=n: red_salad(n) for n in (5, 4, 2, 1)),
              snack_bottom01=web_donut, dessert01=tuple(lambda n=n: ghost_cake(n) for n in range(4)))


@picture('studies/haunted_house', 1000, 560)
def study():
    text = fill('M0 0H1000V560H0z', '#8a6f9a')
    rows = ((raw_spaghetti, spaghetti, burnt_spaghetti, raw_meatballs, meatballs, burnt_meatballs, brown_eyes, green_eyes, green_salad, red_salad, web_donut, ghost_cake, lambda: ghost_cake(1)),
            (sheaf_of_spaghetti, tray_of_meatballs, *JARS.values(), donuts, cakes, lambda: kitchen.cooker(False), lambda: kitchen.cooker(True) + group(kitchen.coals(), y=32) + group(kitchen.pan(), y=-10) + group(spaghetti(), y=-14), lambda: kitchen.jukebox(False, 1),
             lambda: food.plate() + group(spaghetti(), y=-4) + group(meatballs(), x=6, y=-8) + group(green_eyes(), x=6, y=-10)))
    for y, scale, things in ((60, 1.4, rows[0]), (200, 1.1, rows[1])):
        text += ''.join(group(draw(), x=45 + i * 76, y=y, scale=scale) for i, draw in enumerate(things))
    house = House()
    return text + ''.join(group(house.chair(c), x=20 + i * 70, y=430) for i, c in enumerate((TOMATO, SKY))) + group(house.table(), x=180, y=440) + group(house.cooks_table(), x=350, y=440) + \
        group(ghost(), x=600, y=430) + group(bats(), x=700, y=440) + group(house.statue(False), x=810, y=390) + group(house.statue(True), x=900, y=390)
