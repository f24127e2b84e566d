"""How Quilla came to the pirate ship's kitchen"""
import random

import fair
import ship_food as food
from comics import *
from cook import Granny
from guest01 import Boy
from guest02 import TallLady
from guest03 import Gentleman
from guest05 import Wanderer
from guest07 import StrongMan

HULL, NIGHT_SEA = '#a85f3c', '#4a5fa8'
CAPTAIN, GRANNY = Captain(), Granny('pirate_ship')


def porthole(x, y, r, lit=True):
    definition, paint = radial('#fffbe0', (.6, '#ffd66b'), (1, '#f09a3a')) if lit else radial('#7f8ac0', '#3f3a78')
    return (halo(x, y, r * 2.6, GLOW, .6) * lit + solid(ellipse(x, y, r + 7), GOLD, line=4, shade=4, rim=2) + definition +
            fill(ellipse(x, y, r), paint) + stroke(ellipse(x, y, r), INK, 3) + stroke(f'M{x - r * .5} {y - r * .2}q{r * .2} {-r * .4} {r * .6} {-r * .4}', '#fff', 4, .8))


def sail(x, top, w, h, colour=TOMATO):
    d = f'M{x - w / 2} {top}Q{x} {top - 14} {x + w / 2} {top}Q{x + w / 2 + 34} {top + h / 2} {x + w / 2} {top + h}Q{x} {top + h - 30} {x - w / 2} {top + h}Q{x - w / 2 + 28} {top + h / 2} {x - w / 2} {top}z'
    yard = solid(box(x - w / 2 - 16, top - 12, w + 32, 12, 6), WOOD, line=4, shade=3, rim=2)
    return solid(d, CREAM, stripes(x - w / 2 - 10, top - 20, w + 60, h + 40, 9, colour, CREAM), line=5, shade=14, rim=5) + yard


def ship():
    text = ''
    for x, high in ((590, -30), (800, -60)):
        text += solid(box(x - 9, high, 18, 520, 8), WOOD, line=5, shade=6, rim=2)
    text += stroke('M590 -40L440 380M800 -70L1060 330M590 20L800 -30', '#5b3340', 3.4, .8)
    text += sail(590, 120, 190, 150) + sail(800, 40, 240, 210)
    # A ladle and a fork, crossed, on the great sail
    sign = stroke('M-26 -30L26 34M26 -30L-26 34', INK, 17) + stroke('M-26 -30L26 34M26 -30L-26 34', '#fff3df', 9)
    sign += solid(ellipse(-29, -36, 15, 12), '#fff3df', line=4, shade=3, rim=1) + stroke('M20 -34L34 -48M30 -26L44 -40M26 -30L39 -44', INK, 11) + stroke('M20 -34L34 -48M30 -26L44 -40M26 -30L39 -44', '#fff3df', 4.4)
    text += group(sign, x=806, y=140, turn=3)
    # The hull, with the galley's chimney
    text += solid('M662 392V300h30V392z', '#7a6a8c', line=5, shade=5, rim=2) + solid(box(652, 286, 50, 18, 7), '#8f7fa4', line=5, shade=4, rim=2)
    hull = 'M402 336Q470 388 560 380H900Q1010 372 1090 300L1090 700H560Q440 640 402 336z'
    planks = ''.join(stroke(f'M390 {y}Q700 {y + 46} 1100 {y - 10}', dark(HULL, .5), 3.4, .55) for y in range(420, 700, 42))
    rail = fill('M380 318Q470 372 560 366H900Q1010 358 1110 270V330Q1010 408 900 410H560Q450 404 380 360z', GOLD) + stroke('M380 360Q450 404 560 410H900Q1010 408 1110 330', INK, 4)
    text += solid(hull, HULL, planks, rail, line=6, shade=22, rim=7)
    text += ''.join(porthole(x, y, 25) for x, y in ((560, 482), (680, 492), (800, 492), (920, 482)))
    return text + fair.festoon(420, 330, 590, 20, 40, 40, 7) + fair.festoon(590, 20, 800, -30, 44, 40, 7) + fair.festoon(800, -30, 1070, 250, 50, 40, 7)


@scenery('comics/1/quay')
def quay():
    text = group(fair.sky(W + 80, H + 80, 640) + fair.stars(W + 80, 420, 120, moon_at=(170, 205, 44)), x=-EDGE, y=-EDGE)
    text += fair.cloud(20, 210, 330, '#8a4490', '#f08a86', .6) + fair.cloud(120, 330, 360, '#d9667f', '#ffc694', .7)
    text += fair.coaster([(-50, 380), (40, 300), (130, 330), (210, 440), (300, 420), (420, 470)], 600, '#93407c', '#e8748a')
    text += fair.tent(90, 604, 190, 170, TEAL, CREAM, GOLD, .35) + fair.tent(290, 600, 150, 130, '#f2a25c', CREAM, TEAL, .45)
    text += ship()
    water = gradient('#6a78c0', NIGHT_SEA, '#2f3a80')
    text += water[0] + fill('M-50 590Q500 570 1080 592V840H-50z', water[1])
    dice = random.Random(3)
    text += ''.join(stroke(f'M{dice.randrange(380, 1040)} {dice.randrange(606, 680)}q14 -7 28 0t28 0', '#bcd0ff', 3.4, .7) for _ in range(26))
    # The quay, of boards
    ground = gradient('#c98563', '#8d4f5c', '#5c2c52')
    edge = 'M-50 640Q200 626 470 652Q700 676 1080 664V840H-50z'
    boards = ''.join(stroke(f'M{x} 600L{x * 1.5 - 260} 860', '#5c2c52', 3.4, .45) for x in range(-400, 1500, 74))
    text += ground[0] + group(fill(edge, '#3a1c48'), y=-9) + clipped(edge, fill(edge, ground[1]), boards, group(halo(0, 0, 260, '#ffcf7d', .7), x=230, y=716, scale=(1, .25)))
    for x, y in ((470, 672), (960, 690)):
        text += solid(f'M{x - 15} {y}V{y - 40}h30V{y}z', '#6b4a5c', line=4.4, shade=5, rim=2) + solid(ellipse(x, y - 42, 20, 9), '#8f6a7c', line=4.4, shade=3, rim=2)
    return text


STROLL = dict(left=((-58, -112), (-35, -94)), right=((66, -116), (92, -140)), held=('', LOLLY))


def strolls(**more):
    return lambda: quilla.shadow(0, -2, 60, 10, .45) + quilla.front(with_hat=False, **(STROLL | more))


acts('comics/1/strolls', [strolls(), strolls(blink=True), strolls(look=4, brows=4, mouth='o'), strolls(look=5, brows=7, mouth='o', wide=1)], 420, 560, (200, 530),
      [dict(frame=1, time=900), dict(frame=2, time=120), dict(frame=1, time=500), dict(frame=3, time=420), dict(frame=4, time=2600), dict(frame=3, time=130), dict(frame=4, time=1700), dict(jumpto=4)], scale=1.42)


@picture('comics/puff', 150, 150)
def puff():
    definition, paint = radial((0, '#7a6a8c', .95), (.7, '#8f7fa4', .85), (1, '#8f7fa4', 0))
    return definition + ''.join(fill(ellipse(x, y, r), paint) for x, y, r in ((60, 84, 44), (92, 80, 42), (76, 56, 44)))


# In the galley

@scenery('comics/1/galley')
def galley():
    wall = gradient('#6a3a5c', '#8d4f5c')
    text = wall[0] + fill('M-50 -50H1080V830H-50z', wall[1])
    text += ''.join(stroke(f'M-50 {y}H1080', '#4a2448', 5, .55) + ''.join(fill(ellipse(x, y + 14, 3.4), '#4a2448', .6) for x in range(40, 1080, 190)) for y in range(20, 560, 74))
    text += halo(560, 190, 420, '#ffb04a', .55)
    # Pans and ladles on a rail
    text += stroke('M300 84H980', INK, 14) + stroke('M300 84H980', GOLD, 7)
    for x, r, c in ((360, 34, '#c8713a'), (450, 27, '#8a86a4'), (856, 30, '#8a86a4'), (940, 38, '#c8713a')):
        text += stroke(f'M{x} 84V128', INK, 13) + stroke(f'M{x} 84V128', '#5b3340', 6) + solid(ellipse(x, 128 + r, r), c, stroke(ellipse(x, 128 + r, r * .7), dark(c, .3), 4), line=4.6, shade=6, rim=3)
    # The stove
    stove = box(430, 470, 380, 330, 20)
    text += solid(stove, '#5b4a6e', fill(box(490, 560, 260, 150, 16), INK), halo(620, 660, 150, '#ff8a3c', .95), line=6, shade=16, rim=5)
    text += ''.join(stroke(f'M{x} 566V706', '#5b4a6e', 14) for x in (540, 594, 648, 702)) + stroke(box(490, 560, 260, 150, 16), '#8f7fa4', 6)
    text += solid(box(410, 452, 420, 34, 10), '#8f7fa4', line=6, shade=6, rim=4)
    floor = gradient('#7a4352', '#4a2448')
    return text + floor[0] + fill('M-50 730H1080V840H-50z', floor[1]) + stroke('M-50 730H1080', INK, 5)


PAN = 'M-92 -14Q-84 22 -54 24H54Q84 22 92 -14z'


def pan(*inside):
    handle = stroke('M88 -6L176 -26', INK, 24) + stroke('M88 -6L176 -26', WOOD, 13)
    return handle + ''.join(inside) + solid(PAN, '#4a4660', line=5, shade=7, rim=4)


BLACK_FISH = group(food.burnt_fish(), scale=3.4, turn=-12)


def flame(h, lean, colour, inner):
    d = f'M-34 0C-50 {-h * .4} {-20 + lean} {-h * .6} {lean} {-h}C{10 + lean} {-h * .64} 48 {-h * .44} 34 0z'
    return solid(d, colour, group(fill(d, inner), scale=.56), line=4, shade=0, rim=0)


def cooks(i):
    """The captain with a burning pan"""
    a, b = swing(i / 4), math.cos(math.tau * i / 4)
    fire = ''.join(group(flame(h, lean, '#ff8a3c', '#ffe08a'), x=x, y=-8) for x, h, lean in ((-50, 84 + 16 * a, 10 * b), (44, 90 - 18 * a, -12 * a), (-4, 132 + 22 * b, 12 * a)))
    held = Held(group(pan(fire, group(BLACK_FISH, y=-40)), scale=(-.8, .8), x=134, y=16), turn=2 * a)
    return CAPTAIN.draw(CAPTAIN.posed(False, .5 + .5 * a, dict(mouth='laugh', look=(1.5, .5), lift=.5), far=(84, -52), far_holds=held, far_before=True, tilt=2 * a, bend=(1, -1)))


acts('comics/1/captain', [lambda i=i: cooks(i) for i in range(4)], 740, 560, (210, 520), [1, 2, 3, 4, dict(jumpto=0)], 110, scale=1.5)


PEEK = 104  # the porthole's radius


def peeks(high, **face):
    """Quilla behind a round window, so far up"""
    glass = ellipse(0, 0, PEEK - 4)
    night = fair.sky(300, 300, 200)
    text = clipped(glass, group(night, x=-150, y=-190), group(quilla.head(with_hat=False, **face), y=170 - 150 * high, scale=1.35))
    return text + stroke(ellipse(0, 0, PEEK + 6), INK, 34) + stroke(ellipse(0, 0, PEEK + 6), GOLD, 24) + stroke(ellipse(0, 0, PEEK + 12), '#fff6cf', 4, .7) + \
        ''.join(fill(ellipse((PEEK + 6) * math.cos(a), (PEEK + 6) * math.sin(a), 5), dark(GOLD, .4)) for a in (k * math.tau / 8 for k in range(8)))


acts('comics/1/peeks', [lambda high=high, more=more: peeks(high, **more) for high, more in
                         ((0, {}), (.25, dict(mouth='o', wide=.6)), (.7, dict(mouth='o', wide=1, look=4, brows=5)), (1.04, dict(mouth='o', wide=1, look=4, brows=6)), (1, dict(mouth='worried', look=5, cross=-4, brows=3)),
                          (1, dict(mouth='worried', look=5, cross=-4, brows=3, blink=True)))],
      260, 260, (130, 130), [dict(frame=1, time=1700), dict(frame=2, time=60), dict(frame=3, time=60), dict(frame=4, time=1500), dict(frame=5, time=1300), dict(frame=6, time=120), dict(jumpto=4)])


def fans(i):
    """Granny drives the smoke away with a lid"""
    s = swing(i / 6)
    lid = Held(body(ellipse(0, -26, 34 - 8 * abs(s), 34), '#c8713a', stroke(ellipse(0, -26, 22 - 6 * abs(s), 22), dark('#c8713a', .3), 4), shade=6) + body(ellipse(0, -26, 7), INK, shade=0, rim=0), turn=26 * s)
    pose = Pose(face=Face(turn=9, eyes=0 if i in (2, 3) else 1, mouth='flat', lift=.6, look=(1.5, 0)), near=(-30, -24), far=(66 + 12 * s, -74 - 6 * s), far_holds=lid, far_before=True, bend=(1, 1), tilt=2 * s, lean=3 * s)
    return group(GRANNY.draw(pose), scale=(-1, 1))


acts('comics/1/fans', [lambda i=i: fans(i) for i in range(6)], 420, 420, (250, 390), [*range(1, 7), dict(jumpto=0)], 80, scale=1.42)


# The smell of a good fish

@scenery('comics/1/rays')
def rays():
    ground = radial('#fff0b8', (.5, '#ffc46a'), (1, '#f0785a'), r=.72)
    text = ground[0] + fill('M-50 -50H1080V830H-50z', ground[1])
    for i in range(0, 36, 2):
        a, b = math.tau * i / 36, math.tau * (i + 1) / 36
        text += fill(polygon((512, 330), (512 + 1000 * math.cos(a), 330 + 1000 * math.sin(a)), (512 + 1000 * math.cos(b), 330 + 1000 * math.sin(b))), '#fff6cf', .38)
    return text


@picture('comics/1/counter', W + 2 * EDGE, 400)
def counter():
    """She stands behind it, and those who smell something before it"""
    board = gradient('#a8556a', '#6a2f58')
    text = board[0] + fill(f'M0 40H{W + 2 * EDGE}V400H0z', board[1]) + ''.join(stroke(f'M{x} 40V400', '#5c2c52', 4, .6) for x in range(20, W + 2 * EDGE, 86))
    return text + solid(box(-20, 14, W + 2 * EDGE + 40, 36, 8), WOOD, line=6, shade=8, rim=5)


def throws():
    """Only down to her waist; the pan is before her"""
    fish_pan = group(pan(), x=150, y=10, scale=(-.82, .82))
    return quilla.front(with_hat=False, mouth='laugh', down=-4, brows=5, left=((-58, -112), (-35, -94)), right=((56, -104), (66, -122)), held=('', fish_pan))


acts('comics/1/throws', [throws], 760, 620, (220, 570), [1], scale=1.62)


@picture('comics/1/fish', 210, 150)
def fish():
    return group(food.grilled_fish(), x=105, y=75, scale=3.7)


# Noses over the edge of the table. Each head hangs below its eyes.
NOSES = {'boy': (Boy(), '#ee4b45', 1.5), 'lady': (TallLady(), '#2ba79b', 1.24), 'gentleman': (Gentleman(), '#5fb4e0', 1.5), 'wanderer': (Wanderer(), '#7cb342', 1.42), 'strong_man': (StrongMan(), '#ffb93b', 1.62)}


def smells(who, i):
    person_, colour, size = NOSES[who]
    side = -1 if who in ('wanderer', 'strong_man') else 1
    face = (dict(eyes=1, look=(1.8, -2.6), mouth='o', lift=1), dict(eyes=0, mouth='smile', lift=1), dict(eyes=1, look=(2, -2.6), mouth='open', chew=1, lift=1))[i]
    trunk = group(dyed(person_.draw(person_.posed(False, face=face, tilt=-7)), colour), scale=(side * size, size))
    return trunk


for who_ in NOSES:
    acts(f'comics/1/smells_{who_}', [lambda i=i, who=who_: smells(who, i) for i in range(3)], 480, 540, (240, 620),
          [dict(frame=1, time=1500), dict(frame=2, time=900), dict(frame=3, time=1700), dict(frame=2, time=300), dict(jumpto=2)])


# On deck

@scenery('comics/1/deck')
def deck():
    text = group(fair.sky(W + 80, H + 80, 620) + fair.stars(W + 80, 400, 110, moon_at=(860, 150, 44)), x=-EDGE, y=-EDGE)
    text += fair.cloud(600, 300, 400, '#c65c86', '#ffb98c', .7) + fair.cloud(40, 380, 360, '#f0837a', '#ffd9a0', .7)
    sea = gradient('#7a86cc', '#4a5fa8')
    text += sea[0] + fill('M-50 500H1080V840H-50z', sea[1]) + ''.join(stroke(f'M{x} {y}q14 -7 28 0t28 0', '#d8e4ff', 3.4, .7) for x, y in ((60, 524), (250, 540), (420, 520), (640, 536), (820, 522), (950, 544), (150, 556), (720, 560)))
    text += solid(box(180, -60, 40, 720, 14), WOOD, ''.join(stroke(f'M176 {y}Q200 {y + 12} 226 {y}', dark(WOOD, .4), 5) for y in (120, 150, 400, 430)), line=6, shade=12, rim=5)
    text += stroke('M200 60L-60 560M200 60L640 600M200 -20L1080 300', '#5b3340', 4, .8)
    text += fair.festoon(200, 20, 1080, 130, 90, 52, 10) + fair.festoon(-60, 130, 200, 20, 40, 48, 9)
    for x in range(-30, 1080, 90):
        text += solid(f'M{x} 650V612q-10 -14 0 -30q-6 -12 4 -18h16q10 6 4 18q10 16 0 30V650z', GOLD, line=4.6, shade=6, rim=3)
    text += solid(box(-60, 542, 1160, 28, 8), WOOD, line=5.4, shade=7, rim=4)
    floor = gradient('#d9925c', '#8d4f4c')
    text += floor[0] + fill('M-50 640H1080V840H-50z', floor[1]) + stroke('M-50 640H1080', INK, 6)
    return text + clipped('M-50 643H1080V840H-50z', ''.join(stroke(f'M{512 + i * 74} 640L{512 + i * 128} 840', '#6a3444', 4, .55) for i in range(-9, 10)), group(halo(0, 0, 330, '#ffe08a', .6), x=512, y=740, scale=(1, .24)))


def hired(**more):
    return lambda: quilla.shadow(0, -2, 60, 10, .45) + quilla.front(with_hat=False, **more)


OUT = dict(left=((-64, -120), (-70, -158)), right=((64, -120), (70, -158)), lift=(0, 0))
acts('comics/1/hired', [hired(), hired(blink=True), hired(look=0, down=-5, mouth='o', brows=6), hired(blink=True, mouth='teeth', tilt=0, **OUT), hired(mouth='o', brows=5, wide=.5), hired(mouth='worried', look=-4, cross=-5, brows=3, **OUT),
                         hired(mouth='teeth', wide=1, brows=6, look=4, **OUT), hired(mouth='teeth', wide=1, brows=6, look=-4, **OUT)], 420, 560, (210, 530),
      [dict(frame=1, time=300), dict(frame=3, time=500), dict(frame=4, time=260), dict(frame=5, time=1500), dict(frame=6, time=2000), dict(frame=7, time=900), dict(frame=8, time=900), dict(jumpto=5)], scale=1.62)


@picture('comics/1/hat', 260, 200)
def falling_hat():
    """The lower edge of its band lies in the middle of the picture"""
    return group(quilla.hat(), x=130, y=100 + 40, scale=1.62, turn=6)


def proud(i):
    face = (dict(mouth='laugh'), dict(mouth='laugh', eyes=0), dict(mouth='smile', turn=4))[i]
    pose = Pose(face=Face(**face), near=(-20, -40), far=(44, -62 - 5 * i), far_before=True, hands=('fist', 'open'), bend=(1, 1), tilt=2 * i - 2)
    return GRANNY.draw(pose)


acts('comics/1/proud', [lambda i=i: proud(i) for i in range(3)], 420, 420, (200, 390), [dict(frame=1, time=700), dict(frame=2, time=300), dict(frame=1, time=900), dict(frame=3, time=700), dict(jumpto=0)], scale=1.42)


def salutes(i):
    face = dict(mouth=('smile', 'laugh', 'shout')[i], eyes=(1, 0, 1)[i], lift=.4)
    far = (46, -126) if i < 2 else (70, -96)
    captain = Captain(-1)
    return group(captain.draw(captain.posed(False, i / 2, face, far=far, far_before=True, hands=('fist', 'open'), bend=(1, 1), tilt=-2 * i)), scale=(-1, 1))


acts('comics/1/salutes', [lambda i=i: salutes(i) for i in range(3)], 480, 500, (250, 470), [dict(frame=1, time=3300), dict(frame=2, time=500), dict(frame=3, time=1100), dict(frame=2, time=400), dict(jumpto=2)], scale=1.42)
