"""The last evening of the season"""
import random

import fair
import ship_food as food
from comic2 import OWNER
from comic3 import spectre
from comics import *
from cook import Granny
from guest01 import Boy
from guest02 import TallLady
from guest06 import Drummer
from guest07 import StrongMan
from guest09 import Singer
from helper import Apprentice

GRANNY, APPRENTICE = Granny('log_ride'), Apprentice()


def park(ground=600):
    definition, paint = gradient((0, '#171238'), (.6, '#3b2568'), (1, '#7a3f86'))
    text = definition + fill(f'M{-EDGE} {-EDGE}H{W + EDGE}V{H + EDGE}H{-EDGE}z', paint) + group(fair.stars(W + 80, 420, 150, 7), x=-EDGE, y=-EDGE)
    text += fair.coaster([(-50, ground - 160), (60, ground - 260), (150, ground - 230), (260, ground - 90), (380, ground - 130), (520, ground - 40)], ground, '#6a3f80', '#c86a8a')
    return text


@scenery('comics/4/square')
def square():
    text = park() + group(fair.wheel(), x=650, y=120, scale=1)
    text += stroke('M850 320L760 620M850 320L940 620', INK, 22) + stroke('M850 320L760 620M850 320L940 620', '#a34a80', 12)
    text += fair.tent(110, 620, 240, 220, TOMATO, CREAM, GOLD) + fair.tent(960, 624, 200, 180, TEAL, CREAM, TOMATO)
    ground = gradient('#7a4372', '#4a2658')
    text += ground[0] + fill('M-50 606Q500 590 1080 608V840H-50z', ground[1])
    return text + fair.festoon(-40, 250, 512, 130, 60, 50, 9, (GLOW, '#ff9d8a', GLOW, '#8fe0d0')) + fair.festoon(512, 130, 1064, 250, 60, 50, 9, (GLOW, '#ff9d8a', GLOW, '#8fe0d0'))


def firework(colour, pale, rays=16):
    text = halo(0, 0, 150, colour, .6)
    for i in range(rays):
        a = math.tau * i / rays
        for r1, r2, w, c in ((34, 84 + 26 * (i % 2), 7, colour), (96 + 26 * (i % 2), 118 + 26 * (i % 2), 5, pale)):
            text += stroke(f'M{f(r1 * math.cos(a))} {f(r1 * math.sin(a))}L{f(r2 * math.cos(a))} {f(r2 * math.sin(a))}', c, w)
        text += fill(star(150 * math.cos(a), 150 * math.sin(a), 8 if i % 2 else 0.1, 4, .4), pale)
    return group(text, x=170, y=170)


for name_, colour_, pale_ in (('red', '#ff6a5c', '#ffd0a0'), ('gold', '#ffc84d', '#fff6cf'), ('green', '#5fe0b0', '#e0fff0')):
    picture(f'comics/4/firework_{name_}', 340, 340, colour_, pale_)(firework)


def cola():
    d = 'M-19 -38H19L14 18H-14z'
    drink = fill('M-30 -28H30V30H-30z', '#8a3f34') + ''.join(solid(box(x, y, 13, 12, 3), '#f6e0d8', line=0, shade=2, rim=1) for x, y in ((-13, -27), (2, -24)))
    return Held(stroke('M4 -30L14 -62', INK, 10) + stroke('M4 -30L14 -62', TOMATO, 5) + solid(d, '#f4e6f0', drink, line=4.4, shade=4, rim=3), x=2, y=-8)


def toasts(who, colour, size, i, side=1):
    """Raises a glass"""
    up = (0, .5, 1)[i]
    far = (56, -112 - 14 * up)
    face = dict(mouth=('smile', 'laugh', 'laugh')[i], eyes=(1, 1, 0)[i], lift=.4 + .4 * up, look=(1, -1), spin=i * .2)
    if isinstance(who, Guest):
        pose = who.posed(False, up, face, far=far, far_holds=cola(), far_before=True, bend=(who.rest(False).bend[0], 1), hands=('fist', 'fist'), tilt=-3 * up)
    else:
        pose = Pose(face=Face(**face), near=(-30, -20), far=far, far_holds=cola(), far_before=True, bend=(1, 1), tilt=-3 * up)
    return group(dyed(who.draw(pose), colour), scale=(side * size, size))


CROWD = {'captain': (Captain(-1), '#3f62a8', 1.3, -1), 'granny': (GRANNY, '#9a6cc0', 1.3, 1), 'owner': (OWNER, '#5fb4e0', 1.3, -1), 'lady': (TallLady(), '#2ba79b', 1.2, -1), 'strong_man': (StrongMan(), '#ee4b45', 1.2, 1),
         'singer': (Singer(), '#7b3b86', 1.2, 1), 'boy': (Boy(), '#ee4b45', 1.2, 1)}
for i_, who_ in enumerate(CROWD):
    acts(f'comics/4/{who_}', [lambda i=i, who=who_: toasts(*CROWD[who][:3], i, CROWD[who][3]) for i in range(3)], 480, 620, (240, 590), [dict(frame=1, time=300 + 170 * i_), 2, dict(frame=3, time=600), 2, dict(jumpto=0)], 130)


def cheered(**more):
    return lambda: quilla.shadow(0, -2, 60, 10, .45) + quilla.front(**more)


SHY = dict(left=((-58, -112), (-35, -94)), right=((52, -110), (26, -128)))
acts('comics/4/cheered', [cheered(mouth='laugh', **SHY), cheered(mouth='laugh', blink=True, tilt=-4, **SHY), cheered(mouth='smile', tilt=3, look=-3, **SHY)], 420, 580, (210, 550),
      [dict(frame=1, time=1200), dict(frame=2, time=700), dict(frame=3, time=900), dict(frame=2, time=200), dict(jumpto=0)], scale=1.5)


# On the wheel

@scenery('comics/4/heights')
def heights():
    """The fair from above"""
    definition, paint = gradient((0, '#171238'), (.55, '#4a2a78'), (1, '#a8508a'))
    text = definition + fill('M-50 -50H1080V840H-50z', paint) + group(fair.stars(W + 80, 640, 210, 12, moon_at=(220, 210, 56)), x=-EDGE, y=-EDGE)
    text += fair.hill([(-60, 660), (240, 620), (560, 650), (860, 610), (1100, 640)], '#5a2f72', '#3a1f56', 840)
    dice = random.Random(6)
    text += ''.join(fair.tent(x, 742 + i % 2 * 18, w, w * .9, a, CREAM, GOLD, .3) for i, (x, w, a) in enumerate(((60, 70, TOMATO), (170, 84, TEAL), (290, 62, '#f2a25c'), (400, 90, TOMATO), (640, 70, TEAL), (770, 92, '#f2a25c'), (900, 66, TOMATO), (1000, 80, TEAL))))
    text += ''.join(lamp(dice.randrange(0, 1030), dice.randrange(680, 780), 3, (GLOW, '#ff9d8a', '#8fe0d0')[i % 3], 5) for i in range(60))
    # A spoke of the wheel, with its lamps
    spoke = 'M1100 60L512 120L760 -60'
    return text + stroke(spoke, INK, 30) + stroke(spoke, '#a34a80', 19) + ''.join(lamp(x, y, 8) for x, y in ((600, 111), (700, 101), (800, 91), (900, 80), (1000, 70)))


def gondola(rider):
    """Hangs by (0, 0)"""
    text = stroke('M0 0V70', INK, 20) + stroke('M0 0V70', GOLD, 10) + halo(0, 300, 225, '#ffcf7d', .6)
    text += stroke('M-170 130V420M170 130V420', INK, 22) + stroke('M-170 130V420M170 130V420', GOLD, 11)
    text += clipped('M-400 -50H400V500H-400z', group(rider, y=566, scale=1.5))
    hull = 'M-200 388H200Q206 520 130 552H-130Q-206 520 -200 388z'
    text += solid(hull, TOMATO, stripes(-210, 380, 420, 180, 9, TOMATO, CREAM), line=6, shade=18, rim=7) + solid(box(-214, 376, 428, 30, 13), GOLD, line=6, shade=5, rim=3)
    roof = 'M-226 140Q-150 60 0 52Q150 60 226 140' + 'a25 22 0 0 1 -50.2 0' * 9 + 'z'
    return text + solid(roof, TEAL, line=6, shade=12, rim=6) + ''.join(lamp(-200 + i * 50, 142, 6) for i in range(9))




def rides(**more):
    return lambda: gondola(quilla.front(with_hat=False, **(dict(right=((66, -116), (84, -140)), held=('', LOLLY)) | more)))


acts('comics/4/rides', [rides(mouth='laugh', look=3), rides(mouth='laugh', look=-4, down=3), rides(mouth='laugh', blink=True)], 480, 600, (240, 14),
      [dict(frame=1, time=1500), dict(frame=3, time=130), dict(frame=2, time=1700), dict(frame=3, time=130), dict(jumpto=0)])


def sleeps(i):
    dip = (0, 1, 2, 1)[i]
    return lambda: gondola(quilla.front(with_hat=False, blink=True, mouth='o' if dip == 2 else 'smile', tilt=12 + 2 * dip, breath=dip / 2, right=((66, -122), (70, -112)), held=('', group(LOLLY, turn=62))))


acts('comics/4/sleeps', [sleeps(i) for i in range(4)], 480, 600, (240, 14), [dict(frame=1, time=500), 2, dict(frame=3, time=700), 4, dict(jumpto=0)], 260)


@picture('comics/4/z', 70, 70)
def snore():
    d = 'M16 16H52L18 54H54'
    return stroke(d, INK, 20) + stroke(d, '#fff6cf', 10)


# The dishes

@scenery('comics/4/kitchen')
def kitchen():
    text = park(520) + fair.tent(880, 560, 230, 210, TEAL, CREAM, TOMATO) + fair.festoon(-40, 90, 1064, 110, 80, 52, 9)
    ground = gradient('#7a4372', '#4a2658')
    text += ground[0] + fill('M-50 556Q500 540 1080 558V840H-50z', ground[1]) + group(halo(0, 0, 420, '#ffcf7d', .6), x=500, y=690, scale=(1, .26))
    # A tub with suds
    tub = solid('M40 560H330L306 720H64z', '#a86a45', *(stroke(f'M{x} 550L{x * .82 + 34} 730', dark('#a86a45', .5), 4, .7) for x in range(60, 330, 38)), line=6, shade=14, rim=5)
    tub += stroke('M46 600H324M58 680H312', INK, 18) + stroke('M46 600H324M58 680H312', '#b8a4c8', 9)
    return text + tub + ''.join(solid(ellipse(x, y, r), '#eafaff', line=4, shade=4, rim=3) for x, y, r in ((66, 552, 26), (110, 540, 32), (164, 548, 30), (214, 536, 34), (266, 546, 30), (308, 554, 24), (140, 520, 18), (240, 510, 16)))


def plates(n, sway):
    """A tower of them"""
    text = ''
    for k in range(n):
        x = sway * (k / n) ** 2 * 60
        text += group(fill(ellipse(0, 0, 56, 15), INK) + solid(ellipse(0, -3, 52, 12), ('#fffaf2', '#ffe6d8', '#e6f4ff')[k % 3], stroke(ellipse(0, -3, 34, 7), (SKY, TOMATO, TEAL)[k % 3], 3), line=0, shade=3, rim=2), x=x, y=-k * 13, turn=sway * 4 * k / n)
    return text


def balances(i):
    s = swing(i / 8)
    man = StrongMan()
    face = dict(mouth='o' if i % 4 else 'teeth', look=(0, -2.6), lift=1, turn=2)
    pose = man.posed(False, .5, face, near=(-52, -188), far=(54, -188), near_holds='', far_holds='', bend=(-1, 1), far_before=True, tilt=3 * s, feet=((-4, 5 * max(0, s)), (4, 5 * max(0, -s))))
    return group(plates(17, s), x=4, y=-256, scale=1.1) + dyed(man.draw(pose), '#5fb4e0')


def drops(down):
    """and then not"""
    man, dice = StrongMan(), random.Random(4)
    face = dict(mouth='o' if not down else 'teeth', look=(0, -2.6 if not down else 2), lift=1, turn=2, eyes=1)
    text = dyed(man.draw(man.posed(False, .5, face, near=(-66, -110), far=(70, -112), near_holds='', far_holds='', bend=(-1, 1), hands=('open', 'open'), far_before=True)), '#5fb4e0')
    for k in range(13):
        x, y = (dice.randrange(-150, 150), -250 - dice.randrange(0, 240)) if not down else (dice.choice((-1, 1)) * dice.randrange(50, 160), 4 - dice.randrange(0, 34))
        half = 'M-50 0Q-40 -28 0 -14L8 0L-4 12Q-40 22 -50 0z'
        text += group(solid(half, ('#fffaf2', '#ffe6d8', '#e6f4ff')[k % 3], line=4.4, shade=4, rim=2) if down else plates(1, 0), x=x, y=y, turn=dice.randrange(-60, 60), scale=.8 if down else 1)
    return text + group(plates(1, 0), x=6, y=-236, turn=-8) * down


acts('comics/4/balances', [lambda i=i: balances(i) for i in range(8)] + [lambda: drops(False), lambda: drops(True)], 500, 680, (250, 650),
      [*range(1, 9), *range(1, 7), dict(frame=9, time=260), dict(frame=10, time=60000), dict(jumpto=15)], 150, 1.15)


FINGER = Held(stroke('M-4 -10L-11 -30', INK, 16) + stroke('M-4 -10L-11 -30', '#efab86', 8))


def hushes(i):
    """The captain on tiptoe, a finger on his lips, or what can be seen of them"""
    face = dict(mouth='o', eyes=(1, .6)[i], lift=.6, look=(1.8, 0))
    captain = Captain()
    return captain.draw(captain.posed(False, .2, face, near=(-66, -84 + 6 * i), hands=('open', 'fist'), far=(38, -78), far_holds=FINGER, far_before=True, bend=(-1, 1), feet=((-6, 14 * i), (10, 14 - 14 * i)), lean=5))


acts('comics/4/hushes', [lambda i=i: hushes(i) for i in range(2)], 420, 520, (200, 490), [dict(frame=1, time=420), dict(frame=2, time=420), dict(jumpto=0)], 200, 1.36)


def dries(i):
    """The ghost rubs a plate, as far as he has hands"""
    s = swing(i / 4)
    return spectre(i, 2, 'laugh') + group(fill(ellipse(0, 0, 44, 44), INK) + solid(ellipse(0, 0, 40), '#fffaf2', stroke(ellipse(0, 0, 26), SKY, 4), line=0, shade=5, rim=3), x=100, y=-66) + \
        group(solid(smooth((-30, -20), (26, -26), (34, 18), (-20, 28)), TOMATO, line=4, shade=4, rim=2), x=104 + 10 * s, y=-60 + 6 * s)


acts('comics/4/dries', [lambda i=i: dries(i) for i in range(4)], 400, 340, (180, 290), [1, 2, 3, 4, dict(jumpto=0)], 130, 1.2)
