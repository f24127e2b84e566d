"""The log ride gets a cook, and soup"""
import random

import fair
from comics import *
from cook import Granny
from guest03 import Gentleman
from log_ride import pine

BARK, WATER_BLUE, ROCK = '#b0703f', '#4fa6d0', '#a8765f'


class Owner(Gentleman):
    """He owns the fair. There is always some sauce on his moustache"""
    bare = False

    def features(self, f):
        return super().features(f) + group(fill(smooth((14, 16), (24, 14), (28, 21), (20, 26), (12, 23)), '#e8432f'), x=f.turn, scale=(.88, 1))

    def before(self, f):
        if not self.bare:
            return super().before(f)
        return stroke('M-10 -46Q-4 -62 8 -58M2 -47Q8 -58 18 -54', INK, 8) + stroke('M-10 -46Q-4 -62 8 -58M2 -47Q8 -58 18 -54', self.hair, 3.4)


OWNER, GRANNY = Owner(), Granny('log_ride')
BLUE = '#5fb4e0'


def pot(x=0, y=0, soup=True, turn=0):
    """Granny's"""
    inside = fill(ellipse(0, -62, 50, 13), '#5b2a3f') + (fill(ellipse(0, -60, 46, 10), '#f0703a') + ''.join(fill(ellipse(a, b, 5, 3), c) for a, b, c in ((-20, -62, '#9fd05a'), (8, -58, GOLD), (26, -62, '#9fd05a'))) if soup else '')
    text = stroke('M-58 -46H-74M58 -46H74', INK, 18) + stroke('M-58 -46H-74M58 -46H74', '#5b3340', 9)
    text += solid('M-56 -62Q0 -48 56 -62L48 -6Q0 8 -48 -6z', TEAL, line=5, shade=9, rim=4) + fill(ellipse(0, -62, 57, 17), INK) + solid(ellipse(0, -62, 53, 14), light(TEAL, .35), line=0, shade=0, rim=0) + inside
    return group(text, x=x, y=y, turn=turn)


FOAM = '#e6f8ff'


def log(length=640, swims=True):
    """The side of the boat, its upper edge at y = 0. What is under water isn't seen, and there is foam where it begins"""
    half = length / 2
    side = f'M{-half} -4Q0 12 {half - 10} -4L{half - 10} 104Q0 124 {-half + 16} 100Q{-half - 20} 50 {-half} -4z'
    bark = ''.join(stroke(f'M{-half + 14} {y}Q0 {y + 16} {half - 30} {y - 2}', dark(BARK, .45), 4, .6) for y in (24, 48, 74))
    knots = ''.join(stroke(ellipse(x, y, 15, 9), dark(BARK, .5), 4, .7) + fill(ellipse(x, y, 6, 3.6), dark(BARK, .5), .7) for x, y in ((-half * .5, 40), (half * .38, 62)))
    end = solid(ellipse(half - 8, 50, 32, 57), '#f2c98f', stroke(ellipse(half - 8, 50, 21, 40), '#c98a52', 4), stroke(ellipse(half - 8, 50, 10, 21), '#c98a52', 4), line=5.4, shade=6, rim=3)
    boat = solid(side, BARK, bark, knots, line=5.4, shade=16, rim=6) + end
    if not swims:
        return boat
    line = f'M{-half - 34} 76' + ''.join(f'q20 {(-9, 9)[i % 2]} 40 0' for i in range(int(length / 40) + 2))
    bow = ''.join(solid(ellipse(half + x, 78 - r * .5, r), FOAM, line=4, shade=3, rim=0) for x, r in ((30, 11), (8, 15), (-18, 11)))
    return clipped(f'{line}V-40H{-half - 60}z', boat) + stroke(line, '#35709c', 14) + stroke(line, FOAM, 7) + bow


def riders(owner, quilla_pose, granny, owner_hat=True, with_pot=True, soup=True, swims=True):
    """From the front of the boat: Quilla, the owner, Granny with her pot. (0, 0) is the middle of the boat's upper edge"""
    man = Owner()
    man.bare = not owner_hat
    text = group(dyed(man.draw(man.posed(False, **owner)), BLUE), x=14, y=104, scale=1.2)
    text += group(GRANNY.draw(Pose(**granny)), x=-196, y=64, scale=1.2)
    text += group(quilla.front(**quilla_pose), x=212, y=112, scale=1.3)
    return clipped('M-600 -900H600V50H-600z', text, pot(-166, 36, soup, 0) if with_pot else '') + log(swims=swims)


def flume(y1, y2, width=1180, wave=0):
    """A trough of planks with water in it, from the left edge to the right"""
    turn = math.degrees(math.atan2(y2 - y1, width))
    text = fill(f'M-60 -10H{width}V30H-60z', WATER_BLUE) + ''.join(stroke(f'M{x} 4q14 -7 28 0t28 0', '#d8f4ff', 4, .85) for x in range(-40, width, 110))
    text += solid(box(-70, 26, width + 140, 64, 6), WOOD, stroke(f'M-70 48H{width + 70}M-70 70H{width + 70}', dark(WOOD, .45), 3.6, .6), line=5.4, shade=9, rim=4)
    text += ''.join(fill(ellipse(x, 58, 5), dark(WOOD, .6)) for x in range(-40, width, 90))
    return group(text, x=-60, y=y1, turn=turn)


def forest(seed, far_count, ground):
    text = group(fair.sky(W + 80, H + 80, 620) + fair.stars(W + 80, 360, 110), x=-EDGE, y=-EDGE)
    dice = random.Random(seed)
    text += fair.cloud(60, 280, 360, '#c65c86', '#ffb98c', .7) + fair.cloud(620, 360, 360, '#f0837a', '#ffd9a0', .7)
    text += fair.hill([(-60, ground - 120), (180, ground - 190), (400, ground - 130), (660, ground - 210), (900, ground - 150), (1100, ground - 200)], '#a5527f', '#7a3f74', 840)
    for x in sorted(dice.sample(range(-20, 1060, 24), far_count)):
        text += pine(x, ground + dice.randrange(-40, 40), dice.randrange(150, 260), '#3f7a70', .28)
    return text


@scenery('comics/2/climb')
def climb():
    """Up the hill"""
    text = forest(4, 22, 560) + fair.moon(170, 130, 40)
    for x in range(60, 1100, 150):
        y = 692 - (x + 60) * .2
        text += solid(box(x - 11, y, 22, 300, 4), dark(WOOD, .2), line=5, shade=5, rim=2)
    text += flume(712, 472)
    return text + ''.join(pine(x, 830, h, '#2f7f6a') for x, h in ((40, 190), (330, 130), (620, 170), (960, 230)))


TOP = 572


@scenery('comics/2/edge')
def edge():
    """Where the trough ends, as it is seen before the boat: the water goes on, straight down"""
    fall_ = f'M452 {TOP + 8}H486C530 {TOP + 6} 552 {TOP + 40} 556 {TOP + 110}L566 840H498V{TOP + 100}C498 {TOP + 60} 490 {TOP + 36} 452 {TOP + 30}z'
    water = solid(fall_, WATER_BLUE, stroke(f'M506 {TOP + 22}Q536 {TOP + 40} 540 {TOP + 120}V840M516 {TOP + 70}Q520 {TOP + 100} 522 840', FOAM, 5, .8), line=5, shade=0, rim=3)
    wave = f'M-50 {TOP + 6}' + ''.join(f'q20 {(-8, 8)[i % 2]} 40 0' for i in range(13)) + f'H480V{TOP + 34}H-50z'
    planks = solid(box(-70, TOP + 26, 566, 64, 6), WOOD, stroke(f'M-70 {TOP + 48}H500M-70 {TOP + 70}H500', dark(WOOD, .45), 3.6, .6), line=5.4, shade=9, rim=4)
    return water + fill(wave, WATER_BLUE) + stroke(wave.split('H480')[0], FOAM, 6) + planks + ''.join(fill(ellipse(x, TOP + 58, 5), dark(WOOD, .6)) for x in range(-40, 480, 90))


@scenery('comics/2/top')
def top():
    """Nothing but sky ahead, and very small tents below"""
    text = group(fair.sky(W + 80, H + 80, 620) + fair.stars(W + 80, 360, 120, moon_at=(880, 120, 44)), x=-EDGE, y=-EDGE)
    text += fair.cloud(560, 560, 420, '#f0837a', '#ffd9a0', .9) + fair.cloud(40, 500, 300, '#c65c86', '#ffb98c', .8)
    text += fair.hill([(-60, 720), (300, 700), (700, 712), (1100, 690)], '#7a3f74', '#5a2f62', 840)
    text += ''.join(fair.tent(x, y, w, w * .9, a, CREAM, GOLD, .25) for x, y, w, a in ((640, 742, 60, TOMATO), (730, 752, 72, TEAL), (850, 744, 56, '#f2a25c'), (940, 756, 80, TOMATO)))
    text += ''.join(lamp(x, 762 - i % 2 * 8, 3, GLOW, 5) for i, x in enumerate(range(560, 1060, 34)))
    return text + flume(TOP, TOP, 480) + ''.join(solid(box(x, 650, 26, 260, 4), dark(WOOD, .2), line=5, shade=5, rim=2) for x in (60, 260, 430))


STEEP = 38


@scenery('comics/2/fall')
def fall():
    """Straight down, with all the speed that lines can give"""
    sky = gradient('#5a3a9a', '#d4587c', '#ffb86c', x1=0, y1=0, x2=.6, y2=1)
    text = sky[0] + fill('M-50 -50H1080V830H-50z', sky[1])
    dice = random.Random(8)
    lines = ''
    for _ in range(70):
        x, y, long = dice.randrange(-900, 900), dice.randrange(-800, 760), dice.randrange(120, 420)
        lines += fill(polygon((x, y), (x + long, y - 3), (x + long, y + 3)), '#fff0d0', dice.uniform(.2, .6))
    text += group(lines, x=512, y=384, turn=STEEP)
    slide = fill('M-900 90H1000V150H-900z', WATER_BLUE) + ''.join(stroke(f'M{x} {y}h{90 + x % 70}', '#e6f8ff', 6, .8) for x, y in ((-640, 108), (-420, 126), (-200, 106), (40, 128), (260, 108), (430, 130)))
    slide += solid(box(-900, 146, 1900, 90, 4), WOOD, stroke('M-900 176H1000M-900 206H1000', dark(WOOD, .45), 4, .6), line=6, shade=9, rim=4)
    return text + group(slide, x=511, y=418, turn=STEEP)


@scenery('comics/2/pool')
def pool_():
    text = forest(9, 24, 430)
    # The hut where Splash & Grill will be, still with boards on its door
    hut = solid('M-130 0V-130H130V0z', '#c98a4a', *(stroke(f'M-140 {y}H140', dark('#c98a4a', .45), 4, .6) for y in (-104, -78, -52, -26)), line=5, shade=10, rim=4)
    hut += solid('M-164 -122L0 -214L164 -122Q0 -146 -164 -122z', TOMATO, line=5, shade=9, rim=4) + solid('M-34 0V-92H34V0z', '#5b3340', line=5, shade=3, rim=0) + group(solid(box(-56, -10, 112, 20, 4), '#e0b070', line=4, shade=3, rim=1), y=-60, turn=-14) + group(solid(box(-56, -10, 112, 20, 4), '#e0b070', line=4, shade=3, rim=1), y=-30, turn=12)
    text += group(hut, x=800, y=440) + fair.festoon(640, 300, 980, 300, 24, 40, 7)
    text += flume(-40, 500, 460)
    lake = gradient('#8fd4e8', WATER_BLUE, '#35609c')
    text += lake[0] + fill('M-50 444Q300 424 560 440T1080 436V840H-50z', lake[1]) + stroke('M-50 444Q300 424 560 440T1080 436', '#e6f8ff', 6)
    dice = random.Random(2)
    return text + ''.join(stroke(f'M{dice.randrange(0, 1000)} {dice.randrange(470, 740)}q16 -8 32 0t32 0', '#d8f4ff', 4.4, .7) for _ in range(34))


# In the boat

HOLD = dict(near=(-20, -40), far=(42, -40), bend=(1, -1))


def climbs(i):
    return riders(dict(face=dict(mouth=('smile', 'laugh', 'laugh')[i], eyes=(1, 0, 1)[i], lift=.4), far=(66, -96 - 6 * i), hands=('fist', 'open'), bend=(1, 1), near=(-40, -30), near_holds=''),
                  dict(look=-4, mouth=('smile', 'o', 'crooked')[i], blink=i == 3, brows=4),
                  dict(face=Face(mouth=('smile', 'smile', 'laugh')[i], eyes=(1, 0, 1)[i]), **HOLD))


acts('comics/2/climbs', [lambda i=i: climbs(i) for i in range(3)], 860, 620, (430, 460), [dict(frame=1, time=700), dict(frame=2, time=600), dict(frame=3, time=900), dict(jumpto=0)])


def teeters(i):
    return riders(dict(face=dict(mouth=('smile', 'laugh')[i % 2], lift=.8, look=(2, 1.5)), far=(70, -116), near=(-56, -110), hands=('open', 'open'), bend=(-1, 1), near_holds=''),
                  dict(mouth=('o', 'teeth', 'teeth')[i], wide=1, down=5, look=3, brows=7, cross=-3, right=((64, -112), (52, -88)), left=((-64, -112), (-52, -88))),
                  dict(face=Face(mouth='laugh' if i else 'smile', look=(1.5, 0)), near=(-20, -40), far=(62, -92), far_before=True, bend=(1, 1), far_holds=Held(ladle(), turn=10 + 10 * i)), swims=False)


acts('comics/2/teeters', [lambda i=i: teeters(i) for i in range(3)], 860, 620, (430, 460), [dict(frame=1, time=1500), dict(frame=2, time=500), dict(frame=3, time=700), dict(frame=2, time=260), dict(jumpto=2)])


def falls(i):
    shake = (0, 1)[i]
    return riders(dict(face=dict(mouth='shout', eyes=1, lift=1, look=(1, 1)), far=(64, -124 + 8 * shake), near=(-64, -120), hands=('open', 'open'), bend=(-1, 1), near_holds=''),
                  dict(mouth='laugh', wide=1, brows=8, right=((62, -150), (66, -196)), left=((-62, -150), (-66, -196 + 6 * shake)), tilt=-5 + 3 * shake),
                  dict(face=Face(mouth='smile', eyes=0), **HOLD), owner_hat=False, soup=False)


acts('comics/2/falls', [lambda i=i: falls(i) for i in range(2)], 900, 680, (450, 500), [1, 2, dict(jumpto=0)], 90)


@picture('comics/2/bowler', 170, 130)
def bowler():
    """The owner's, seen from the front"""
    text = solid('M-50 18C-54 -34 -30 -46 0 -46C30 -46 54 -34 50 18z', '#6d4a56', fill('M-60 2H60V18H-60z', BLUE), line=5, shade=9, rim=4)
    return group(text + solid('M-76 14Q0 34 76 14Q80 28 60 30Q0 44 -60 30Q-80 28 -76 14z', '#6d4a56', line=5, shade=4, rim=2), x=85, y=68)


@picture('comics/2/soup', 230, 190)
def soup():
    """On its way by itself"""
    blob = smooth((30, 90), (60, 50), (110, 60), (150, 34), (196, 70), (186, 120), (140, 132), (104, 158), (56, 136))
    text = solid(blob, '#f0703a', *(solid(ellipse(x, y, r), c, line=3, shade=2, rim=1) for x, y, r, c in ((78, 92, 11, '#9fd05a'), (130, 82, 13, GOLD), (150, 108, 9, '#9fd05a'), (104, 122, 10, GOLD))), line=5, shade=12, rim=6)
    return text + ''.join(solid(ellipse(x, y, r), '#f0703a', line=4.4, shade=3, rim=2) for x, y, r in ((26, 48, 9), (206, 150, 11), (178, 22, 7), (34, 160, 7)))


SPOON = stroke('M0 14V-40', INK, 11) + stroke('M0 14V-40', '#dfe6ee', 5) + solid(ellipse(0, -52, 11, 15), '#dfe6ee', line=4, shade=3, rim=2)


def full_bowler():
    text = fill(ellipse(0, -12, 46, 14), '#5b2a3f') + fill(ellipse(0, -10, 42, 11), '#f0703a') + fill(ellipse(-12, -12, 6, 4), GOLD) + fill(ellipse(16, -9, 6, 4), '#9fd05a')
    return solid('M-46 -12C-46 40 -24 52 0 52C24 52 46 40 46 -12z', '#6d4a56', fill('M-60 -10H60V8H-60z', BLUE), line=5, shade=8, rim=3) + fill(ellipse(0, -12, 62, 19), INK) + fill(ellipse(0, -12, 57, 15), light('#6d4a56', .2)) + text


def eats(i):
    up = (0, .6, 1, 1)[i]
    drops = ''.join(fill(f'M{x} {y}q-6 10 0 14q6 -4 0 -14z', '#bfeaff', more=f'stroke="{INK}" stroke-width="2.4"') for x, y in ((160, -150 + 8 * i), (258, -120 - 6 * i), (-240, -80 + 6 * i), (90, -60)))
    return riders(dict(face=dict(mouth=('smile', 'open', 'chew', 'laugh')[i], eyes=(1, 1, 0, 1)[i], lift=.6, look=(1, 1.4 - up)), far=(64, -46 - 40 * up), far_holds=Held(SPOON, turn=-30 * up), far_before=True,
                       near=(14, -34), near_holds=Held(full_bowler(), x=12, y=-22), bend=(1, 1)),
                  dict(mouth=('worried', 'worried', 'o', 'laugh')[i], look=-5, blink=False, brows=4, cross=-3 if i < 2 else 0, tilt=3),
                  dict(face=Face(mouth='smile' if i < 2 else 'laugh', look=(2, 0)), **HOLD), owner_hat=False, soup=False) + drops


acts('comics/2/eats', [lambda i=i: eats(i) for i in range(4)], 860, 620, (430, 460), [dict(frame=1, time=1300), dict(frame=2, time=300), dict(frame=3, time=900), dict(frame=4, time=2400), dict(jumpto=0)])


@picture('comics/2/splash', 900, 420)
def splash():
    """What the boat throws up: a crown of water with foam at its tips"""
    jets = ((95, 100), (190, 240), (315, 180), (440, 330), (565, 230), (690, 270), (785, 110))

    def crown(high, colour, shift=0):
        points = [(12, 440)]
        for x, h in jets:
            lean = (x - 440) * .08
            points += [(x - 46 + shift, 420 - h * high * .45), (x - 17 + lean + shift, 420 - h * high), (x + 17 + lean + shift, 420 - h * high), (x + 46 + shift, 420 - h * high * .45)]
        return solid(smooth(*points, (888, 440), tension=.62), colour, line=5, shade=0, rim=5)

    drops = ''.join(solid(f'M{x} {y - 2.2 * r}C{x + r * .5} {y - r} {x + r} {y - r * .5} {x + r} {y}a{r} {r} 0 0 1 {-2 * r} 0C{x - r} {y - r * .5} {x - r * .5} {y - r} {x} {y - 2.2 * r}z', '#eafaff', line=4, shade=3, rim=0) for x, y, r in
                    ((90, 140, 10), (222, 90, 13), (350, 70, 9), (500, 70, 12), (650, 70, 10), (806, 120, 12)))
    return crown(1, '#8fd4ee') + crown(.66, '#c8eefb', 24) + ''.join(solid(ellipse(x + (x - 440) * .08, 412 - h, 19), '#f4fdff', line=4.4, shade=4, rim=0) for x, h in jets) + drops
