"""The haunted house is hungry"""
import random

import fair
from comics import *
from haunted_house import aunt, bare_tree, bat, candle, castle, cobweb, count, portrait, pumpkin
from helper import Apprentice

STONE, GHOST, GREEN = '#6f5f9a', '#f2fff4', '#b8ff9a'
BOY = Apprentice()


def once(*pairs):
    return [dict(frame=frame, time=time) for frame, time in pairs]


def night(seed=5):
    definition, paint = gradient((0, '#1a1440'), (.5, '#3b2f78'), (1, '#7a6ab0'))
    text = definition + fill(f'M{-EDGE} {-EDGE}H{W + EDGE}V{H + EDGE}H{-EDGE}z', paint)
    return text + group(fair.stars(W + 80, 460, 120, seed), x=-EDGE, y=-EDGE)


# Before the door

@scenery('comics/3/door')
def door():
    moon_ = radial('#fffce8', (.7, '#fff0b8'), (1, '#f0d890'))
    text = night() + halo(200, 170, 250, '#fff0b0', .75) + moon_[0] + fill(ellipse(200, 170, 74), moon_[1]) + fill(ellipse(176, 150, 12) + ellipse(226, 192, 17) + ellipse(214, 140, 8), '#e8d08a', .7)
    text += ''.join(bat(x, y, size, '#1f173f', turn) for x, y, size, turn in ((150, 190, 1.5, 0), (300, 110, 1.1, 8), (90, 90, .9, -8), (380, 220, .8, 0)))
    text += castle(60, 560, 1.4) + bare_tree(330, 640, 330, '#251b48')
    # The house
    wall = 'M470 -60H1100V840H470z'
    bricks = ''.join(fill(box(x, y, 64, 26, 6), (light, dark)[(x + y) // 7 % 2](STONE, .12), .7) for y in range(-20, 680, 92) for x in range(492 + y % 3 * 60, 1080, 190))
    text += solid(wall, STONE, bricks, line=6, shade=22, rim=7)
    text += solid('M440 118H1100V152H440z', light(STONE, .15), line=6, shade=8, rim=4)
    arch = 'M612 664V330Q620 190 770 176Q920 190 928 330V664z'
    text += solid(arch, dark(STONE, .25), line=6, shade=0, rim=6)
    leaf = 'M640 664V340Q648 218 770 204Q892 218 900 340V664z'
    text += solid(leaf, '#7a3f6a', *(stroke(f'M{x} 180V680', dark('#7a3f6a', .5), 5, .8) for x in range(640, 910, 43)), stroke('M770 190V680', INK, 6), line=5, shade=14, rim=5)
    for y in (380, 560):
        text += stroke(f'M650 {y}H742M798 {y}H890', INK, 20) + stroke(f'M650 {y}H742M798 {y}H890', '#8f86b0', 11)
    for x in (726, 814):  # knockers with faces
        text += solid(ellipse(x, 452, 22), GOLD, fill(ellipse(x - 7, 447, 3.4, 5) + ellipse(x + 7, 447, 3.4, 5), INK), line=4, shade=4, rim=2) + stroke(ellipse(x, 478, 17), INK, 12) + stroke(ellipse(x, 478, 17), GOLD, 6)
    for x in (560, 980):
        text += halo(x, 330, 130, '#9fff8a', .6) + solid(f'M{x - 26} 300H{x + 26}L{x + 18} 366H{x - 18}z', GREEN, line=5, shade=6, rim=3) + solid(f'M{x - 34} 302L{x} 268L{x + 34} 302z', '#4a3a6a', line=5, shade=3, rim=2)
    text += cobweb(470, 150, 120) + cobweb(1000, 152, 110, -1)
    ground = gradient('#4f4a86', '#2f2a5c')
    text += ground[0] + fill('M-50 668Q300 640 560 660H1080V840H-50z', ground[1]) + stroke('M-50 668Q300 640 560 660H1080', INK, 5)
    for i, y in enumerate((660, 694)):
        text += solid(box(580 - i * 30, y, 380 + i * 60, 36, 6), light(STONE, .1), line=5, shade=6, rim=4)
    return text + group(pumpkin(0, 0, 4, face=True), x=120, y=680) + group(pumpkin(0, 0, 2.6), x=30, y=716)


def lantern():
    body_ = solid(box(-17, 6, 34, 44, 7), '#ffe08a', line=4, shade=5, rim=3)
    return stroke('M0 0V8', INK, 8) + halo(0, 28, 90, '#ffcf6a', .9) + body_ + solid('M-21 8L0 -6L21 8z', '#6b3b34', line=4, shade=2, rim=1) + solid(box(-20, 48, 40, 9, 3), '#6b3b34', line=4, shade=2, rim=1)


def brave(**more):
    return lambda: quilla.shadow(0, -2, 60, 10, .45) + quilla.front(right=((66, -120), (92, -150)), held=('', lantern()), **more)


acts('comics/3/brave', [brave(look=3), brave(look=3, blink=True), brave(look=-4, mouth='crooked', brows=4), brave(look=-4, mouth='laugh', brows=4)], 460, 580, (200, 550),
      once((1, 1600), (2, 120), (1, 500), (3, 1900), (2, 120), (3, 700), (4, 1500)) + [dict(jumpto=3)], scale=1.42)


def afraid(i):
    """Every part of him shakes, save his word"""
    s = (-1, 1, -1, 1)[i]
    face = Face(turn=4, mouth=('teeth', 'teeth', 'smile', 'smile')[i], eyes=1, lift=.8, look=(2.2, 0), brows=-.9, spin=i * .25)
    return BOY.draw(Pose(face=face, near=(-12 + 2 * s, -44), far=(20 - 2 * s, -42), bend=(1, -1), tilt=1.6 * s, feet=((3 * s, 0), (-3 * s, 0)), far_before=True))


acts('comics/3/afraid', [lambda i=i: afraid(i) for i in range(4)], 360, 430, (180, 405), [1, 2, dict(jumpto=0)], 60, 1.36)


# In the dark

@scenery('comics/3/dark')
def darkness():
    definition, paint = radial((0, '#2a1f52'), (1, '#140e2c'), r=.75)
    return definition + fill('M-50 -50H1080V840H-50z', paint)


def blinking(path, draw, width, height, shut):
    """Eyes that shut now and then"""
    acts(path, [lambda: draw(False), lambda: draw(True)], width, height, (width // 2, height // 2), [dict(frame=1, time=shut), dict(frame=2, time=130), dict(jumpto=0)])


def quillas_eyes(shut):
    return group(quilla.eye(-20, -1, shut, 3, 0, .8 * (not shut)) + quilla.eye(20, 1, shut, 3, 0, .8 * (not shut)), scale=1.7)


def boys_eyes(shut):
    f = Face(eyes=not shut, look=(-2, 0), mouth='flat')
    return group(BOY.eye(-19, -1, f) + BOY.eye(19, 1, f), scale=1.5)


def ghosts_eyes(shut, tall=1.5, slant=0):
    if shut:
        return stroke('M-44 4Q-28 12 -12 4M12 4Q28 12 44 4', GREEN, 6)
    text = halo(0, 0, 52, GREEN, .5)
    for side in (-1, 1):
        text += group(fill(ellipse(0, 0, 17, 17 * tall), GREEN) + fill(ellipse(2, 3, 6, 8 * tall), '#1a1038') + fill(ellipse(-1, -2, 2.6), '#fff'), x=side * 28, turn=side * slant)
    return text


blinking('comics/3/eyes_quilla', quillas_eyes, 170, 90, 1700)
blinking('comics/3/eyes_boy', boys_eyes, 150, 80, 900)
for number, (tall_, slant_, shut_) in enumerate(((1.5, 0, 1300), (1, 18, 2100), (1.8, -14, 1100), (1.2, 8, 1600)), 1):
    blinking(f'comics/3/eyes_{number}', lambda shut, a=tall_, b=slant_: ghosts_eyes(shut, a, b), 200, 110, shut_)


# In the light

@scenery('comics/3/hall')
def hall():
    wall = gradient('#6a4f9a', '#8a5f9a')
    text = wall[0] + fill('M-50 -50H1080V840H-50z', wall[1]) + ''.join(fill(f'M{x} -50h34V840h-34z', '#7f62b0', .55) for x in range(-40, 1080, 76))
    text += solid('M-60 470H1100V850H-60z', '#5a3f6a', *(stroke(box(x, 500, 120, 200, 10), dark('#5a3f6a', .4), 6) for x in range(-30, 1060, 150)), line=5, shade=0, rim=5)
    text += group(portrait(-36, -36, 72, 72, count), x=190, y=250, scale=2.2) + group(portrait(-36, -36, 72, 72, aunt), x=840, y=250, scale=2.2)
    # The chandelier
    text += halo(512, 130, 420, '#ffd98a', .8) + stroke('M512 -50V70', INK, 13) + stroke('M512 -50V70', GOLD, 6)
    arms = 'M360 110Q380 190 512 176Q644 190 664 110M436 120Q450 160 512 160Q574 160 588 120'
    text += stroke(arms, INK, 20) + stroke(arms, GOLD, 11) + solid(ellipse(512, 96, 26, 34), GOLD, line=5, shade=6, rim=3)
    text += ''.join(group(candle(0, 0, 20), x=x, y=y, scale=1.9) for x, y in ((360, 108), (436, 116), (588, 116), (664, 108)))
    return text + cobweb(-EDGE, -EDGE, 210) + cobweb(W + EDGE, -EDGE, 230, -1)


def spectre(i, kind=0, mouth='o'):
    """A guest whom one can see through. i: 0 to 3, how it flutters"""
    s = swing(i / 4)
    w = (0, 14, -12)[kind]
    top = (0, -34, 22)[kind]
    d = (f'M{-74 - w} 10C{-82 - w} {-130 + top} -40 {-176 + top} 0 {-176 + top}C40 {-176 + top} {82 + w} {-130 + top} {74 + w} 10Q{60 + w} {40 + 8 * s} {40 + w / 2} 12Q20 {44 - 8 * s} 0 14Q-20 {42 + 8 * s} {-40 - w / 2} 12Q{-60 - w} {40 - 8 * s} {-74 - w} 10z')
    y = -112 + top * .8
    face = ''.join(fill(ellipse(x, y, 11, 16), INK) + fill(ellipse(x - 3, y - 6, 4), '#fff') for x in (-26, 26)) + halo(-48, y + 26, 17, '#ff9ac0', .7) + halo(48, y + 26, 17, '#ff9ac0', .7)
    if mouth == 'o':
        face += solid(ellipse(0, y + 40, 17, 15 + 5 * s), '#8a2340', fill(ellipse(0, y + 50, 12, 8), '#ff7d78'), line=3.4, shade=0, rim=0)
    elif mouth == 'laugh':
        face += solid(f'M-24 {y + 26}Q0 {y + 34} 24 {y + 26}Q22 {y + 58} 0 {y + 59}Q-22 {y + 58} -24 {y + 26}z', '#8a2340', fill(ellipse(0, y + 58, 14, 9), '#ff7d78'), line=3.4, shade=0, rim=0)
    else:
        face += stroke(f'M-16 {y + 38}Q0 {y + 30} 16 {y + 38}', INK, 5)
    sign = ('', solid(f'M-40 {-160 + top}L-22 {-230 + top}H22L40 {-160 + top}z', '#4a3a6a', fill(f'M-50 {-178 + top}H50v14H-50z', TOMATO), line=4.6, shade=5, rim=2) + solid(box(-62, -168 + top, 124, 14, 7), '#4a3a6a', line=4.6, shade=3, rim=2),
            solid(f'M0 {-172 + top}L-34 {-190 + top}V{-154 + top}zM0 {-172 + top}L34 {-190 + top}V{-154 + top}z', '#ff8ab0', line=4.4, shade=3, rim=2))[kind]
    ribbon = f'M{-73 - w} {y + 66}Q0 {y + 92} {73 + w} {y + 66}'
    napkin = clipped(d, stroke(ribbon, INK, 15) + stroke(ribbon, TEAL, 7))
    napkin += solid(f'M-46 {y + 74}Q0 {y + 86} 46 {y + 74}L40 {y + 118}Q0 {y + 138} -40 {y + 118}z', TEAL, *(fill(ellipse(a, y + b, 5), LINEN) for a, b in ((-26, 96), (0, 102), (26, 96), (-14, 116), (14, 116))), line=4.4, shade=4, rim=2)
    up = 8 * s
    arms = ''.join(solid(smooth((side * (66 + w), -50), (side * (104 + w), -70 - up), (side * (112 + w), -58 - up), (side * (100 + w), -30 - up), (side * (70 + w), -18)), GHOST, line=4.6, shade=4, rim=2) for side in (-1, 1))
    fork = stroke('M0 14V-50M-11 -50V-66M0 -50V-70M11 -50V-66M-11 -50H11', INK, 12) + stroke('M0 14V-50M-11 -50V-66M0 -50V-70M11 -50V-66M-11 -50H11', '#dfe3ea', 5)
    knife = stroke('M0 14V-20', INK, 12) + stroke('M0 14V-20', '#dfe3ea', 5) + solid('M-5 -20V-66Q14 -60 8 -20z', '#dfe3ea', line=3.6, shade=3, rim=1)
    return halo(0, -80, 190, GREEN, .3) + group(fork, x=-108 - w, y=-56 - up, turn=-8) + group(knife, x=108 + w, y=-56 - up, turn=8) + arms + solid(d, GHOST, face, line=5, shade=14, rim=6, depth=.2) + napkin + sign


for kind_ in range(3):
    acts(f'comics/3/ghost{kind_ + 1}', [lambda i=i, kind=kind_: spectre(i, kind) for i in range(4)], 400, 400, (200, 345), [1, 2, 3, 4, dict(jumpto=0)], 130, 1.1)


@picture('comics/3/table', W + 60, 340)
def table():
    """Laid for those who wait"""
    cloth_ = f'M0 40H{W + 60}V260H0z'
    lace = ''.join(f'a30 26 0 0 1 -60 0' for _ in range(18))
    text = solid(cloth_, '#f0cfc4', line=5, shade=0, rim=6) + solid(f'M{W + 60} 70' + lace + f'V38H{W + 60}z', TOMATO, line=4, shade=5, rim=3)
    for x in (190, 540, 890):
        text += fill(ellipse(x, 48, 78, 16), INK) + solid(ellipse(x, 44, 74, 14), '#fffaf2', stroke(ellipse(x, 44, 50, 8), SKY, 3), line=0, shade=3, rim=2)
    return group(text, ''.join(group(candle(0, 0, 24), x=x, y=46, scale=1.9) for x in (365, 715)), y=80)


# The soup

def tastes(i):
    """Eats, and the soup goes its own way"""
    drop = (0, 1, 2, 3)[i]
    text = spectre(i, 0, ('laugh', 'o', 'laugh', 'flat')[i])
    for k in range(3):
        y = -60 + (k * 50 + drop * 30) % 170
        text += solid(f'M{-8 + k * 9} {y}q-12 20 0 27q12 -7 0 -27z', '#f0703a', line=3.6, shade=2, rim=1)
    return text + group(fill(ellipse(0, 60, 96, 15), INK) + fill(ellipse(0, 58, 91, 12), '#f0703a') + fill(ellipse(-20, 56, 30, 4), '#ffa06a'), y=16)


acts('comics/3/tastes', [lambda i=i: tastes(i) for i in range(4)], 420, 484, (210, 345), [1, 2, 3, 4, dict(jumpto=0)], 150, 1.4)


def serves(**more):
    return lambda: quilla.shadow(0, -2, 60, 10, .45) + quilla.front(right=((66, -118), (84, -142)), held=('', ladle(fill('M-30 -70H30V-58H-30z', '#f0703a'))), **more)


acts('comics/3/serves', [serves(look=5, mouth='smile'), serves(look=5, mouth='o', brows=5, down=4), serves(blink=True, mouth='laugh'), serves(look=5, mouth='laugh')], 420, 580, (190, 550),
      once((1, 1100), (2, 2200), (4, 900), (3, 600)) + [dict(jumpto=2)], scale=1.42)


def mops(i):
    s = swing(i / 6)
    mop = Held(stroke('M0 -40V62', INK, 14) + stroke('M0 -40V62', WOOD, 7) + body('M-14 58H14L30 92Q14 84 8 94Q0 84 -8 94Q-16 84 -30 92z', '#e8dff0', shade=4, rim=2), turn=10 + 14 * s)
    face = Face(turn=9, mouth='flat', eyes=.6 if i % 3 else 0, look=(2, 1.4), lift=.2, spin=i / 6)
    return group(BOY.draw(Pose(face=face, near=(30 + 9 * s, -30), near_holds=mop, far=(38 + 8 * s, -56), far_before=False, bend=(1, -1), lean=4 + 2 * s)), scale=(-1, 1))


acts('comics/3/mops', [lambda i=i: mops(i) for i in range(6)], 400, 430, (230, 400), [*range(1, 7), dict(jumpto=0)], 100, 1.36)
