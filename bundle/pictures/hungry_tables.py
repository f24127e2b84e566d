"""Where plates are turned over: a long table, and behind it those who can hardly wait. One of them says what he wants: his
balloon has room for a plate. Guests are pictures of their own, so that they blink and bang on the table."""
import os
import xml.etree.ElementTree

import comic3
import fair
import gold_mine as mine
import haunted_house as house
import log_ride as camp
import minigames
import plates
import ship_food as food
import submarine as boat
import tree_top as nest
from comics import *
from guest01 import Boy
from guest02 import TallLady
from guest03 import Gentleman
from guest05 import Wanderer
from guest06 import Drummer
from guest07 import StrongMan
from guest09 import Singer
from ride_room import scattered

EDGE_Y = 206  # the far edge of the table
SEATS = (100, 486, 652, 828)  # where the guests' pictures stand on it
STEEL = '#e6ecf4'


def fork():
    d = 'M0 14V-40M-9 -42V-56M0 -42V-60M9 -42V-56M-9 -42H9'
    return stroke(d, INK, 12) + stroke(d, STEEL, 5)


def knife():
    return stroke('M0 14V-34', INK, 12) + stroke('M0 14V-34', STEEL, 5) + solid('M-5 -16V-60Q14 -54 8 -16z', STEEL, line=4, shade=3, rim=1)


# up: how far the cutlery is lifted, 0 to 1. shut: whether the eyes are

def eager(who, x, eyes_y, colour, size=.8, up=0, shut=False, face=None, **more):
    """Looks over the table, with knife and fork"""
    high = who.trunk + 14 + 16 * up
    more['face'] = dict(face, eyes=0) if shut else face
    more['tilt'] = more.get('tilt', 0) + 2 * up
    pose = dict(near=(-62, -high), far=(66, -high - 4), near_holds=Held(fork(), x=2, y=-8), far_holds=Held(knife(), x=2, y=-8), hands=('fist', 'fist'), far_before=True, bend=(-1, 1))
    return person(who, x, eyes_y - 3 * up + (who.hips + who.trunk - who.head_at[1]) * size, size, colour, **dict(pose, **more))


def napkin(x, y, size=1):
    """Around the neck of those who wear nothing else"""
    dots = ''.join(fill(ellipse(a, b, 2.8), CREAM) for a, b in ((-22, -5), (-9, 0), (9, 0), (22, -5), (0, 9), (-11, 13), (11, 13), (0, 23)))
    ends = ''.join(solid(f'M{a * 32} -9l{a * 10} -7l{a * 2} 12z', TOMATO, line=3, shade=1, rim=0) for a in (-1, 1))
    return group(ends, solid('M-34 -13Q0 0 34 -13L35 -3L5 32Q0 36 -5 32L-35 -3z', TOMATO, dots, line=3.4, shade=4, rim=2), x=x, y=y, scale=size)


def round_eyes(*places, r=6, look=(1, 2), shut=False):
    if shut:
        return ''.join(stroke(f'M{x - r} {y}q{r} {f(r * .9)} {2 * r} 0', INK, 3.4) for x, y in places)
    return ''.join(solid(ellipse(x, y, r, r * 1.15), '#fffaf2', line=2.4, shade=0, rim=0) + fill(ellipse(x + look[0], y + look[1], r * .58, r * .66), INK) + fill(ellipse(x + look[0] - 1.4, y + look[1] - 2, r * .22), '#fff') for x, y in places)


def behind(room):
    """What the windows of a world's restaurant show"""
    return group(room.outside(), x=-128, scale=1.25)


class Table:
    world = ''
    wood = '#b8744f'
    shine, dusk = '#ffd08a', '#2a1040'
    rim_top = 195

    def scene(self):
        """Behind the table, down to EDGE_Y"""

    def guests(self, up=0, shut=False):
        """Four, from the left; the first one wants something"""

    def top(self):
        """What the plates lie on, from EDGE_Y down: planks"""
        text, heights = '', [EDGE_Y, 262, 330, 410, 502, 606, 722, 800]
        for i, (a, b) in enumerate(zip(heights, heights[1:])):
            tone = light(self.wood, .07 * (i % 2)) if i % 3 else dark(self.wood, .05)
            text += fill(f'M0 {a}H1024V{b + 1}H0z', tone) + stroke(f'M0 {a}H1024', dark(self.wood, .5), 2.6, .55) + stroke(f'M0 {a + 3}H1024', light(self.wood, .5), 1.6, .35)
        return text + ''.join(stroke(f'M{f(x)} {f(y)}q{f(w / 2)} 5 {f(w)} 0', dark(self.wood, .3), 2, .4) for x, y, w in scattered(5, 46, (0, 960), (EDGE_Y + 20, 760), (60, 190)))

    def rim(self):
        """Along its far edge"""
        return solid(box(-20, EDGE_Y - 7, 1064, 17, 7), light(self.wood, .22), line=4, shade=4, rim=2)

    def draw(self):
        d = f'M-10 {EDGE_Y}H1034V790H-10z'
        lights = ''.join(group(halo(0, 0, 100, self.shine, s), x=x, y=y, scale=(w / 100, h / 100)) for x, y, w, h, s in ((300, 380, 420, 210, .5), (760, 440, 460, 230, .42)))
        dusk, paint = radial((0, self.dusk, 0), (.55, self.dusk, 0), (1, self.dusk, .5), cy=.42, r=.72)
        below = gradient((0, self.dusk, .45), (1, self.dusk, 0), x1=0, y1=EDGE_Y, x2=0, y2=EDGE_Y + 46, units='userSpaceOnUse')
        return self.scene() + clipped(d, self.top(), lights, dusk, fill(d, paint), below[0], fill(f'M0 {EDGE_Y}h1024v50H0z', below[1])) + self.rim() + self.wish()

    def seat(self, number):
        """The moments of one guest"""
        def moment(up, shut):
            x = SEATS[number]
            return group(clipped(f'M{x - 130} 0h260v{self.rim_top}h-260z', self.guests(up, shut)[number]), x=-x, y=-EDGE_Y)
        calm = [dict(frame=1, time=900 + 370 * number), dict(frame=2, time=110), dict(frame=1, time=1300 - 210 * number)]
        bangs = [dict(frame=3, time=70), dict(frame=4, time=90), dict(frame=3, time=50), dict(frame=1, time=120)]
        order = calm + bangs * (2 + number % 2) + calm[::-1] + bangs * (3 - number % 2) + [dict(jumpto=0)]
        return [(lambda up=up, shut=shut: moment(up, shut), {}) for up, shut in ((0, False), (0, True), (.5, False), (1, False))], {'main': (100, order)}

    def wish(self):
        """The balloon, around (268, 92)"""
        d = 'M268 10C344 10 372 40 372 92C372 146 342 172 268 172C236 172 212 167 195 157Q178 170 148 170Q168 156 172 136C166 124 164 110 164 92C164 40 194 10 268 10z'
        return paper(d) + stroke('M182 70Q190 34 246 26', '#ffffff', 5)


class Deck(Table):
    """The captain commands, and the boy can hardly look over the edge"""
    world = 'pirate_ship'

    def scene(self):
        text = fair.sky(1024, 300, 236) + fair.stars(1024, 120, 60, 5, moon_at=(962, 128, 22))
        text += fair.cloud(400, 70, 300, '#c65c86', '#ffb98c', .7) + fair.cloud(700, 104, 260, '#f0837a', '#ffd9a0', .7)
        sea = gradient('#8a8ad0', '#5a62b0')
        text += sea[0] + fill('M0 164H1024V260H0z', sea[1]) + ''.join(stroke(f'M{x} {y}q10 -5 20 0t20 0', '#e4e4ff', 2.6, .7) for x, y in ((400, 176), (550, 190), (700, 178), (900, 188), (960, 172), (10, 180)))
        text += solid(box(386, -20, 26, 260, 8), WOOD, line=4, shade=7, rim=3) + stroke('M399 10L180 210M399 10L640 210', '#5b3340', 3, .8)
        return text + fair.festoon(-20, 22, 399, -4, 26, 44, 7) + fair.festoon(399, -4, 1044, 40, 34, 46, 7, (GLOW, '#ff9d8a', GLOW, '#8fe0d0'))

    def guests(self, up=0, shut=False):
        return (eager(Captain(), 84, 138, '#3f62a8', .86, up, shut, dict(mouth='shout', look=(1.8, .6), lift=.5), tilt=-3), eager(TallLady(), 486, 150, TEAL, .68, up, shut, dict(look=(-1, 2), mouth='smile', turn=2), tilt=2),
                eager(Boy(), 646, 180 - 12 * up, TOMATO, .84, 0, shut, dict(look=(0, 2), mouth='o', turn=0, lift=1)), eager(Gentleman(), 822, 150, '#8a5aa0', .78, up, shut, dict(look=(-1, 2), turn=-4, lift=.6), tilt=-2))


def bear(x, y, size=1, lays=True, up=0, shut=False):
    """A real one. Nobody has noticed yet."""
    fur = '#a8694a'
    text = ''.join(solid(ellipse(a, -38, 15), fur, fill(ellipse(a, -37, 8), '#e0a888'), line=4, shade=3, rim=2) for a in (-34, 34))
    text += solid('M-66 110Q-70 46 -30 34H30Q70 46 66 110z', fur, line=4, shade=8, rim=3) + solid(smooth((-46, -6), (-36, -36), (0, -46), (36, -36), (46, -6), (34, 28), (0, 38), (-34, 28)), fur, fill(ellipse(0, 14, 24, 18), '#e8bc98'), line=4, shade=9, rim=4)
    text += round_eyes((-17, -10), (17, -10), r=6.4, look=(-1, 2), shut=shut) + fill(ellipse(0, 5, 9, 6.4), INK) + fill(ellipse(-3, 3, 2.6, 1.6), '#fff', .8) + stroke('M0 10V16M-11 17Q0 27 11 17', INK, 3.4) + napkin(0, 44)
    arms = ''.join(group(draw(), x=a, y=44 - 14 * up, turn=t) + solid(ellipse(a, 52 - 14 * up, 15, 14), fur, line=4, shade=4, rim=2) for a, t, draw in ((-66, -6, fork), (66, 6, knife)))
    return group(text + arms * lays, x=x, y=y, scale=size)


class Clearing(Table):
    """One of those who sit here came out of the wood"""
    rim_top = 193
    world, wood = 'log_ride', '#c08a5c'

    def scene(self):
        return behind(camp.Camp()) + fair.festoon(-20, 14, 500, -8, 22, 44, 6, (GLOW, '#ffb37a', GLOW, '#a8e6b8')) + fair.festoon(500, -8, 1044, 20, 26, 44, 6, (GLOW, '#ffb37a', GLOW, '#a8e6b8'))

    def top(self):
        """A trunk, sawn through"""
        text, x, y = fill(f'M0 {EDGE_Y}H1024V790H0z', dark(self.wood, .1)), 560, 470
        def ring(r):
            return smooth(*((x + r * math.cos(a) * (1 + .03 * math.sin(3 * a + 1)), y + .56 * r * math.sin(a) * (1 + .03 * math.sin(2 * a + r * .01))) for a in (i * math.tau / 24 for i in range(24))))
        for i, r in enumerate(range(760, 10, -34)):
            text += fill(ring(r), light(self.wood, .12) if i % 2 else self.wood) + stroke(ring(r), dark(self.wood, .3), 2 + i % 3, .38)
        return text + fill(polygon((640, 440), (1060, 250), (1060, 276)), dark(self.wood, .5), .35) + fill(polygon((430, 530), (60, 790), (20, 790)), dark(self.wood, .5), .35)

    def rim(self):
        notches = ''.join(stroke(f'M{x} {EDGE_Y - 3}q8 5 18 1', '#5e3a3c', 2.4, .7) for x in range(-10, 1030, 37))
        return solid(box(-20, EDGE_Y - 9, 1064, 20, 8), '#9a6048', notches, line=4, shade=4, rim=2)

    def guests(self, up=0, shut=False):
        return (eager(StrongMan(), 86, 132, TOMATO, .86, up, shut, dict(mouth='shout', look=(1.8, .6), lift=.5), tilt=-3), eager(Wanderer(), 486, 150, TEAL, .78, 0, shut, dict(look=(2.6 - 3 * up, .4), mouth='flat', turn=12 - 8 * up, lift=1.4), tilt=-3),
                bear(652, 138, .92, up=up, shut=shut), eager(TallLady(), 822, 152, '#d8507a', .68, up, shut, dict(look=(-2.4, 1), turn=-4, mouth='smile'), tilt=-3))


class Feast(Table):
    """Ghosts with good manners, and a living guest who has only now looked to his left"""
    world, wood, rim_top = 'haunted_house', '#6f5490', 199
    shine, dusk = '#c8a8ff', '#1a1040'

    def scene(self):
        return behind(house.House()) + house.cobweb(1024, 0, 120, -1)

    def top(self):
        """A cloth, woven by those who know how"""
        text = fill(f'M0 {EDGE_Y}H1024V790H0z', self.wood)
        corners = [(math.cos(i * math.tau / 16), .6 * math.sin(i * math.tau / 16)) for i in range(16)]
        web = ''.join(f'M512 480L{f(512 + 860 * a)} {f(480 + 860 * b)}' for a, b in corners)
        for r in range(90, 900, 92):
            points = [(512 + r * a, 480 + r * b) for a, b in corners]
            web += f'M{f(points[0][0])} {f(points[0][1])}' + ''.join(f'Q{f(512 + ((a + c) / 2 - 512) * .93)} {f(480 + ((b + d) / 2 - 480) * .93)} {f(c)} {f(d)}' for (a, b), (c, d) in zip(points, points[1:] + points[:1]))
        return text + stroke(web, '#9a80bc', 3, .55)

    def rim(self):
        lace = ''.join('a16 13 0 0 1 -32 0' for _ in range(34))
        return solid(f'M1050 {EDGE_Y - 4}V{EDGE_Y + 4}' + lace + f'V{EDGE_Y - 4}z', '#d8c8e8', line=3.4, shade=3, rim=2)

    def guests(self, up=0, shut=False):
        def ghost(x, y, size, *kind):
            return group(comic3.spectre(up, *kind), x=x, y=y - 6 * up, scale=size)
        return (ghost(100, 244, .7, 1, 'laugh'), ghost(486, 236, .68, 0), eager(Gentleman(), 664, 158, '#c8506a', .74, 0, shut, dict(look=(-2.6 + 5 * up, 0), turn=-6 + 10 * up, lift=1.6, quirk=-1, brows=-.8, mouth='o'), tilt=4 - 6 * up, hands=('open', 'open'), near_holds='', far_holds=''),
                ghost(838, 240, .72, 2, 'laugh'))


def octopus(x, y, size=1, shut=False):
    skin = '#d07ad0'
    spots = ''.join(fill(ellipse(a, b, r), light(skin, .4), .7) for a, b, r in ((-26, -40, 8), (-8, -54, 5), (24, -48, 7), (34, -28, 4.600)))
    head = solid('M-46 60Q-40 30 -52 4Q-66 -62 0 -66Q66 -62 52 4Q40 30 46 60z', skin, spots, line=4.6, shade=12, rim=5)
    face = round_eyes((-18, -4), (18, -4), r=11, look=(3, 2), shut=shut) + halo(-34, 16, 14, '#ff6a8a', .8) + halo(34, 16, 14, '#ff6a8a', .8) + solid('M-14 20Q0 24 14 20Q13 38 0 38Q-13 38 -14 20z', '#8a2340', fill(ellipse(0, 38, 9, 6), '#ff7d78'), line=3.4, shade=0, rim=0)
    return group(head + face + napkin(0, 58, 1.1), x=x, y=y, scale=size)


def tentacle(x, bend, hold, turn=0, up=0):
    """Comes up behind the table"""
    d = f'M{x} 250C{x - bend} 214 {x + bend} 190 {x} 158'
    suckers = ''.join(fill(ellipse(x + a * bend * .3, y, 3.4), '#ffd0f4') for a, y in ((-.3, 196), (.5, 182), (.5, 170)))
    return group(group(hold, x=x, y=156, scale=.86, turn=turn) + stroke(d, INK, 27) + stroke(d, '#d07ad0', 18) + suckers + solid(ellipse(x, 158, 11, 9), '#d07ad0', line=0, shade=3, rim=2), y=-12 * up)


class Mess(Table):
    """One guest has laid for eight, and all eight are his"""
    world, wood, rim_top = 'submarine', '#7f9cac', 194
    shine, dusk = '#c8fff0', '#0f2a5c'

    def scene(self):
        return behind(boat.Boat())

    def top(self):
        """Plates of steel"""
        text = fill(f'M0 {EDGE_Y}H1024V790H0z', self.wood)
        for r, (y, h) in enumerate(((EDGE_Y, 120), (326, 150), (476, 180), (656, 200))):
            for i in range(-1, 5):
                x = i * 256 + r % 2 * 128
                sheen = gradient(light(self.wood, .12), dark(self.wood, .1))
                text += sheen[0] + fill(f'M{x} {y}h256v{h}h-256z', sheen[1]) + stroke(f'M{x} {y + h}V{y}H{x + 256}', dark(self.wood, .5), 2.6, .6) + stroke(f'M{x + 4} {y + 3.500}H{x + 252}', light(self.wood, .6), 1.8, .6)
                text += ''.join(fill(ellipse(x + a, y + b, 4), dark(self.wood, .4), .7) + fill(ellipse(x + a - 1.2, y + b - 1.4, 1.7), '#fff', .7) for a in (16, 240) for b in (16, h - 16))
        return text

    def rim(self):
        rivets = ''.join(fill(ellipse(x, EDGE_Y + 1, 3), '#8a5a34') for x in range(10, 1030, 42))
        return solid(box(-20, EDGE_Y - 8, 1064, 18, 8), boat.BRASS, rivets, line=4, shade=4, rim=2.4)

    def guests(self, up=0, shut=False):
        def arms(*those):
            return ''.join(tentacle(x, b, draw(), t, (up, 1 - up)[i % 2]) for i, (x, b, draw, t) in enumerate(those))
        empty = dict(near_holds='', far_holds='', near=(-28, -30), far=(28, -30))
        return (octopus(98, 118 - 3 * up, .98, shut) + arms((18, 10, fork, -8)), eager(Boy(), 522, 170, GOLD, .76, 0, shut, dict(look=(-2, 1), mouth='o', turn=-2, lift=1.2), **empty) + arms((404, 16, knife, 6), (452, -14, fork, -5)),
                eager(Singer(), 668, 156, TEAL, .64, 0, shut, dict(look=(2, 1), turn=10, lift=1), **empty) + arms((590, 14, knife, 4), (742, -16, fork, -6)), boat.fish(838, 150 - 5 * up, 2.1, GOLD, CREAM) + arms((908, 14, knife, 7), (940, -12, fork, 0)))


def chick(x, y, colour, size=1, mouth=1, shut=False):
    """Wide open, as long as nobody brings anything"""
    beak = group(solid('M-15 0L0 -16L15 0L0 14z', GOLD, fill('M-9 0L0 -9L9 0L0 8z', '#c8304a'), line=3.4, shade=0, rim=1), scale=(1, mouth)) if mouth else solid('M-9 -2L0 -7L9 -2L0 8z', GOLD, line=3.4, shade=2, rim=1)
    tuft = 'M-4 -40q-8 -12 -2 -20M2 -41q0 -12 8 -18'
    return group(stroke(tuft, INK, 9) + stroke(tuft, colour, 4) + solid(smooth((-42, 60), (-40, -6), (-26, -36), (0, -44), (26, -36), (40, -6), (42, 60)), colour, fill(ellipse(0, 46, 25, 30), light(colour, .5)), line=4, shade=8, rim=4) + round_eyes((-18, -17), (18, -17), r=6.6, look=(1, -1), shut=shut) + beak + napkin(0, 26, .9), x=x, y=y, scale=size)


class Branch(Table):
    """Whoever opens his mouth widest is fed first: the boy has understood"""
    world, wood, rim_top = 'tree_top', '#b08a5c', 193
    shine = '#fff0a0'

    def scene(self):
        leaves = ''.join(nest.bunch(x, -2 + i % 3 * 3, 1.5, i) for i, x in enumerate(range(-6, 1040, 42)))
        return behind(nest.Nest()) + leaves

    def top(self):
        """Woven of rushes"""
        text = fill(f'M0 {EDGE_Y}H1024V790H0z', self.wood)
        for r, y in enumerate(range(EDGE_Y, 780, 24)):
            for i in range(-1, 14):
                x = i * 80 + r % 2 * 40
                text += fill(box(x + 2, y + 2, 76, 21, 8), light(self.wood, .1 + (i * 3 + r) % 3 * .035)) + stroke(f'M{x + 9} {y + 8}h60', light(self.wood, .5), 1.6, .4)
        return text

    def rim(self):
        return solid(box(-20, EDGE_Y - 9, 1064, 20, 9), '#8f6448', *(stroke(f'M{x} {EDGE_Y - 2}q20 6 46 1', '#5e3a3c', 2.2, .6) for x in range(-10, 1030, 71)), line=4, shade=4, rim=2) + ''.join(nest.bunch(x, EDGE_Y, .8, x) for x in (14, 420, 730, 1006))

    def guests(self, up=0, shut=False):
        cry = .7 + .6 * up
        return (chick(90, 124, '#5fb4f0', 1.08, cry, shut), chick(480, 150, '#ffd05a', .86, cry, shut), eager(Boy(), 640, 166, TOMATO, .78, up, shut, dict(look=(0, -2), mouth='shout', turn=0, lift=1.6), tilt=-4),
                chick(780, 152, '#ff9a7a', .84, cry, shut) + chick(888, 160, '#8fd07a', .76, 0, shut))


def mole(x, y, size=1, mouth='o', lays=True, up=0, shut=False):
    fur = '#7a6a94'
    text = halo(0, -52, 60, GLOW, .8) + solid(smooth((-50, 70), (-46, -8), (-28, -40), (0, -48), (28, -40), (46, -8), (50, 70)), fur, line=4, shade=10, rim=4)
    glasses = ''.join(solid(ellipse(a, -12, 13), '#bfeaff', fill(ellipse(a - 3, -16, 4, 3), '#fff'), line=4, shade=0, rim=0) for a in (-15, 15)) + ''.join(stroke(f'M{a - 6} -12q6 5 12 0', INK, 3) if shut else fill(ellipse(a + 3, -10, 4), INK) for a in (-15, 15))
    smile = solid(ellipse(0, 25, 10, 9), '#8a2340', fill(ellipse(0, 31, 6, 4), '#ff7d78'), line=3.2, shade=0, rim=0) if mouth == 'o' else stroke('M-11 22Q0 31 11 22', INK, 3.6)
    helmet = solid('M-44 -26Q-44 -66 0 -68Q44 -66 44 -26Q0 -42 -44 -26z', GOLD, line=4, shade=7, rim=3) + solid(ellipse(0, -52, 11), '#fffbe0', line=3.4, shade=0, rim=0)
    hands = ''.join(group(draw(), x=a, y=34 - 14 * up, turn=t, scale=.9) + solid(ellipse(a, 42 - 14 * up, 14, 12), '#ffb8b0', line=4, shade=3, rim=1.5) for a, t, draw in ((-58, -5, fork), (58, 5, knife)))
    return group(text + glasses + solid(ellipse(0, 6, 12, 9), '#ff9aa8', fill(ellipse(-3, 3, 3.4, 2.2), '#fff', .8), line=3.4, shade=2, rim=0) + smile + helmet + (napkin(0, 46) + hands) * lays, x=x, y=y, scale=size)


class Shaft(Table):
    """The night shift has come up, or down, to eat. The drummer cannot find out which."""
    world, wood, rim_top = 'gold_mine', '#94707c', 194
    shine = '#ffcf80'

    def scene(self):
        return behind(mine.Mine()) + fair.festoon(-20, 10, 512, -6, 24, 46, 6) + fair.festoon(512, -6, 1044, 16, 26, 46, 6)

    def top(self):
        """Rock, worn flat, with veins of gold"""
        text = fill(f'M0 {EDGE_Y}H1024V790H0z', self.wood)
        for x, y, w, h, tone in scattered(12, 70, (-30, 1050), (EDGE_Y, 790), (70, 150), (24, 56), (-.12, .12)):
            d = smooth((x - w, y), (x - w * .4, y - h), (x + w * .5, y - h * .8), (x + w, y + h * .1), (x + w * .3, y + h), (x - w * .6, y + h * .8), tension=.25)
            text += fill(d, light(self.wood, tone) if tone > 0 else dark(self.wood, -tone), .8)
        for points in (((-10, 330), (120, 352), (210, 330), (330, 372), (420, 350)), ((600, 790), (680, 700), (800, 690), (900, 600), (1040, 580)), ((700, 250), (820, 300), (930, 280), (1040, 320))):
            text += stroke(smooth(*points, closed=False), dark(self.wood, .4), 9, .5) + stroke(smooth(*points, closed=False), '#e8b048', 4, .8)
        return text

    def rim(self):
        return solid(box(-20, EDGE_Y - 8, 1064, 19, 8), '#b5764c', *(stroke(f'M{x} {EDGE_Y}q30 4 70 0', '#7a4a3c', 2.2, .6) for x in range(0, 1030, 106)), line=4, shade=4, rim=2)

    def guests(self, up=0, shut=False):
        return (mole(92, 128, 1.02, up=up, shut=shut), mole(484, 152, .82, 'smile', up=up, shut=shut), eager(Drummer(), 652, 160, TOMATO, .74, up, shut, dict(look=(-1.6, 1.6), turn=0, lift=1, mouth='smile'), tilt=-2), mole(828, 148, .86, up=up, shut=shut))


TABLES = (Deck(), Clearing(), Feast(), Mess(), Branch(), Shaft())
for table in TABLES:
    picture(f'minigame_flip_the_plate/{table.world}/background', 1024, 768)(table.draw)
    for number in range(4):
        figure(f'minigame_flip_the_plate/{table.world}/guest_{number + 1}', (260, EDGE_Y), (130, EDGE_Y), 1, lambda table=table, number=number: table.seat(number), tinted=False)


def played(table, level):
    """The screen as it is seen, with the plates of a level"""
    file = os.path.join(os.path.dirname(plates.__file__), f'../assets/config/minigame_flip_the_plate/level{level}.xml')
    root = xml.etree.ElementTree.parse(file).getroot()
    numbers = [float(number) for number in root.find('points').attrib.values()]
    rim, mark, dishes = plates.WORLDS[table.world]
    text, wanted = table.draw() + clipped(f'M0 0H1024V{table.rim_top}H0z', *table.guests()), int(root.get('need_object_type'))
    def at(x, y, draw):
        return group(draw, x=x - plates.W / 2, y=y - plates.H / 2)
    for i, (x, y) in enumerate(zip(numbers[::2], numbers[1::2])):
        kind = (0, wanted, 0, i % len(dishes) + 1, 0)[i % 5]
        text += at(x - 12, y, plates.below()) + at(x, y, plates.plate(rim, dishes[kind - 1]()) if kind else plates.turned(rim, mark()))
        if i == 6:
            text += at(x - 4, y - 4, plates.chosen()) + group(minigames.combo(67, 52, 9), x=x - 85, y=y - 70)
    text += at(268, 92, plates.plate(rim, dishes[wanted - 1]())) + group(minigames.badge(), x=334, y=110)
    return text + group(minigames.timer_back(), minigames.timer(), x=590, y=12)


for table, level in zip(TABLES, (104, 202, 301, 403, 505, 607)):
    picture(f'studies/flip_the_plate_{table.world}', 1024, 768, table, level)(played)
