"""Where food flies through the air: three who throw it stand below, a shelf for the bowls hangs above. The three are pictures
of their own, before all that flies."""
import os
import xml.etree.ElementTree

import comic3
import fair
import gold_mine as mine
import haunted_house as house
import hungry_tables as tables
import log_ride as camp
import minigames
import plates
import submarine as boat
import thrown_food as thrown
import tree_top as nest
from comics import *
from cook import Granny
from guest07 import StrongMan

SHELF = 162
COOKS = (170, 512, 854)
REACH = 84  # how far their pans are from them; the levels know where food comes from, too


def pan():
    """Its middle is at (0, 0), the handle comes from below"""
    handle = 'M0 8V62'
    text = ''.join(stroke(f'M{a} -26V{-26 - b}', '#fff6dc', 5, .6) for a, b in ((-30, 20), (-10, 40), (11, 34), (31, 16)))
    return text + stroke(handle, INK, 19) + stroke(handle, WOOD, 10) + solid(ellipse(0, 0, 60, 18), '#6a6284', line=5, shade=5, rim=3) + fill(ellipse(0, -1, 48, 11), '#35304a') + stroke('M-40 -3Q-20 -9 6 -9', '#9a90b4', 3)


# up: how far the pans are lifted, 0 to 1

def person_throws(who, eyes_y, colour, up, size=.84):
    """Both hands up, a pan in each"""
    high, wide = who.trunk + 60 + 22 * up, REACH / size
    pose = Pose(face=Face(turn=2, look=(0, -2.4), mouth='laugh', lift=.8 + .8 * up), near=(-wide, -high), far=(wide, -high), near_holds=Held(pan(), y=-62), far_holds=Held(pan(), y=-62), bend=(-1, 1), far_before=True)
    return group(dyed(who.draw(pose), colour), y=eyes_y - 4 * up + (who.hips + who.trunk - who.head_at[1]) * size, scale=size)


def animal_throws(drawn, y, skin, up, wide=22):
    """drawn: its head and trunk around (0, 0)"""
    text, lift = drawn, 18 * up - 5
    for side in (-1, 1):
        arm = f'M{side * 42} 78Q{side * 78} 66 {side * REACH} {f(-8 - lift)}'
        text += group(pan(), x=side * REACH, y=-62 - lift, scale=.84) + stroke(arm, INK, wide + 9) + stroke(arm, skin, wide) + solid(ellipse(side * REACH, -10 - lift, wide * .62), skin, line=0, shade=4, rim=2)
    return group(text, y=y - 3 * up)


class Stage:
    world = ''
    boards = '#a8684a'
    air = '#fff0c0', .34   # a glow behind what flies

    def scene(self):
        """All of the screen, quiet in its middle"""

    def cook(self, number, up):
        """One of the three, around x = 0"""

    def moments(self, number):
        order = [1, 2, dict(frame=3, time=130), 2, dict(frame=1, time=260 + 90 * number)]
        return [(lambda up=up: group(self.cook(number, up), y=-768), {}) for up in (0, .5, 1)], {'main': (80, order * 2 + [dict(frame=1, time=500 - 140 * number), dict(jumpto=0)])}

    def shelf(self):
        """For the dish, and for three bowls"""
        text = ''.join(solid(f'M{x} {SHELF + 10}h16q0 26 -16 32z', dark(self.boards, .2), line=4, shade=3, rim=1) for x in (40, 316, 544))
        text += stroke('M34 -10V160M580 -10V160', INK, 9) + stroke('M34 -10V160M580 -10V160', '#e8c08a', 4)
        text += solid(box(8, SHELF - 4, 590, 20, 8), self.boards, stroke(f'M20 {SHELF + 5}H586', dark(self.boards, .35), 2, .6), line=4.6, shade=4, rim=2.6)
        return text

    def draw(self):
        dusk, paint = radial((0, '#2a1040', 0), (.62, '#2a1040', 0), (1, '#2a1040', .42), cy=.5, r=.74)
        colour, strength = self.air
        return self.scene() + group(halo(0, 0, 100, colour, strength), x=512, y=390, scale=(5.400, 2.5)) + dusk + fill('M0 0H1024V768H0z', paint) + self.shelf()


class Camp(Stage):
    """The bear has found work, and a hat"""
    world, boards = 'log_ride', '#b5764c'

    def scene(self):
        definition, paint = gradient((0, '#2f3a7a'), (.3, '#7a5a9c'), (.56, '#e0807f'), (.76, '#ffc08a'), (1, '#ffe0a0'), x1=0, y1=0, x2=0, y2=600, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V768H0z', paint) + fair.stars(1024, 220, 90, 9) + fair.cloud(30, 250, 330, '#b06a96', '#ffb894', .6) + fair.cloud(620, 320, 380, '#c8748c', '#ffcfa0', .6)
        text += fair.hill([(-20, 560), (150, 470), (330, 540), (520, 450), (730, 540), (900, 460), (1044, 530)], '#b0709a', '#80528a', 768)
        text += ''.join(camp.pine(x, 640 + j, h, camp.PINE, .35) for x, j, h in tables.scattered(2, 30, (-10, 1034), (-10, 8), (120, 190)))
        text += ''.join(camp.pine(x, 700, h, '#235e5a') for x, h in ((20, 260), (330, 170), (380, 130), (660, 150), (700, 190), (1004, 270)))
        ground = gradient('#8f6a5c', '#5c3a50')
        return text + ground[0] + fill('M-10 676Q512 650 1034 676V780H-10z', ground[1]) + fair.festoon(580, 4, 1044, 60, 40, 46, 7, (GLOW, '#ffb37a', GLOW, '#a8e6b8'))

    def cook(self, number, up):
        if number == 1:
            return animal_throws(tables.bear(0, 0, 1, False) + group(quilla.hat(40, False), y=-14, scale=.8), 694, '#a8694a', up, 26)
        return person_throws(StrongMan(), 690, TOMATO, up) if number else person_throws(Granny('log_ride'), 686, SKY, up)


def ghost(kind, laughs=True):
    face = fill(ellipse(-17, -10, 7.5, 10.500) + ellipse(17, -10, 7.5, 10.500), INK) + fill(ellipse(-15, -15, 2.8) + ellipse(19, -15, 2.8), '#fff') + halo(-32, 9, 13, '#ff9ac0', .8) + halo(32, 9, 13, '#ff9ac0', .8)
    face += solid('M-15 12Q0 17 15 12Q14 33 0 33Q-14 33 -15 12z', '#8a2340', fill(ellipse(0, 33, 9, 6), '#ff7d78'), line=3.4, shade=0, rim=0)
    bow = solid('M0 -58L-24 -71V-45zM0 -58L24 -71V-45z', '#ff8ab0', line=3.6, shade=2, rim=1.5) if kind else ''
    return halo(0, 0, 120, comic3.GREEN, .35) + solid('M-56 110V0C-56 -40 -32 -60 0 -60C32 -60 56 -40 56 0V110z', comic3.GHOST, face, line=4.4, shade=12, rim=5, depth=.2) + bow


def old_tree(x, side):
    """At the edge of the picture; its arms reach in above what flies"""
    arms = (('M0 0Q10 -130 -6 -270', 34), ('M-4 -150Q14 -220 62 -248Q84 -262 88 -296', 17), ('M54 -244Q84 -240 104 -254', 9), ('M-6 -230Q-14 -330 22 -392', 18), ('M4 -350Q-12 -392 -8 -426', 10), ('M-2 -180Q-30 -230 -64 -236', 16))
    return group(*(stroke(d, '#221a48', wide) for d, wide in arms), x=x, y=700, scale=(side, 1))


def drapes(x, y, size=1):
    """Spaghetti that did not come down again"""
    strands = ''.join(f'M{a} {b}C{a - 2} 8 {a} -10 {a + 11} -10C{a + 22} -10 {a + 20} 10 {a + 23} {c}' for a, b, c in ((-36, 44, 66), (-25, 72, 38), (-12, 50, 84), (0, 92, 58), (11, 60, 40)))
    ball = solid(ellipse(-12, 88, 11), '#9a4a28', fill(ellipse(-15, 84, 3.4, 2.2), '#ffe0c0'), line=3, shade=3, rim=1)
    return group(stroke(strands, INK, 9) + stroke(strands, '#ffd05a', 4.6) + ball, x=x, y=y, scale=size)


class Graveyard(Stage):
    """The trees have had spaghetti before"""
    world, boards = 'haunted_house', '#7a5a8c'
    air = '#d8ffc0', .2

    def scene(self):
        definition, paint = gradient((0, '#1a1746'), (.45, '#3b2f78'), (.8, '#6a5aa8'), (1, '#9ad0a0'), x1=0, y1=0, x2=0, y2=660, units='userSpaceOnUse')
        moon_ = radial('#fffce8', (.75, '#fff0b8'), (1, '#f0d890'))
        text = definition + fill('M0 0H1024V768H0z', paint) + fair.stars(1024, 420, 150, 4)
        text += halo(620, 370, 330, '#fff0b0', .6) + moon_[0] + fill(ellipse(620, 370, 138), moon_[1], .92) + fill(ellipse(570, 330, 24, 20) + ellipse(660, 420, 34, 28) + ellipse(680, 310, 13, 11) + ellipse(590, 440, 15, 12), '#e8d08a', .55)
        text += fair.cloud(40, 300, 360, '#5a4a94', '#8a7ac0', .7) + fair.cloud(640, 440, 400, '#5a4a94', '#a8a0d8', .7)
        text += fair.hill([(-20, 580), (160, 520), (340, 590), (520, 560), (720, 600), (900, 530), (1044, 570)], '#4a3f80', '#2f2a5c', 768) + house.castle(330, 592, 1.1) + house.castle(760, 600, .8)
        text += old_tree(40, 1) + old_tree(988, -1) + group(drapes(22, 476, .8) + drapes(1006, 476, .85), opacity=.7)
        text += ''.join(house.bat(*place, '#2a1f4e') for place in ((400, 250, 1.1), (820, 230, 1.3), (250, 420, .9)))
        stones = ''.join(solid(f'M{x} 700V{y}q0 -32 30 -32t30 32V700z', '#8a86b4', stroke(f'M{x + 30} {y - 14}v34M{x + 17} {y - 3}h26', '#55508a', 5), line=3.6, shade=6, rim=3) for x, y in ((300, 640), (664, 650)))
        mist = gradient((0, '#9ff08a', 0), (.6, '#9ff08a', .42), (1, '#9ff08a', .25), x1=0, y1=560, x2=0, y2=768, units='userSpaceOnUse')
        return text + stones + fill('M-10 690Q512 660 1034 690V780H-10z', '#2f2a5c') + mist[0] + fill('M0 560H1024V768H0z', mist[1])

    def cook(self, number, up):
        return person_throws(Granny('haunted_house'), 690, SKY, up) if number == 1 else animal_throws(ghost(number), 694, comic3.GHOST, up)


class Seabed(Stage):
    """One cook is enough"""
    world, boards = 'submarine', '#c98a52'
    air = '#c8fff4', .34

    def scene(self):
        definition, paint = gradient((0, '#5fd0d8'), (.35, '#2f94b8'), (.8, '#2a5a94'), (1, '#2a3f78'), x1=0, y1=0, x2=0, y2=760, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V768H0z', paint) + ''.join(fill(polygon((x, 0), (x + 60, 0), (x - 150, 768), (x - 310, 768)), '#d8fff0', .13) for x in range(120, 1400, 210))
        text += fill(smooth((-30, 610), (150, 560), (330, 600), (520, 570), (760, 610), (900, 560), (1050, 600), (1050, 800), (-30, 800)), '#2a6a94', .8)
        text += fill(smooth((-30, 680), (200, 650), (480, 672), (800, 650), (1050, 680), (1050, 820), (-30, 820)), '#e0c08a')
        text += ''.join(boat.weed(*place) for place in ((24, 700, 270, '#3fae7a'), (46, 700, 180, '#5fc88a'), (330, 680, 150, '#3fae7a'), (690, 676, 160, '#5fc88a'), (986, 700, 300, '#3fae7a'), (1006, 700, 200, '#5fc88a')))
        text += ''.join(boat.coral(*place) for place in ((170, 672, 2.400, boat.CORAL), (860, 668, 2.700, '#c88aff')))
        text += boat.fish(800, 240, 1.2, '#8fd0d8', '#d8f4f0') + boat.fish(150, 440, 1, '#8fc0d8', '#d8f4f0', -1)
        return text + ''.join(stroke(ellipse(x, y, r), '#e8ffff', 2, .7) for x, y, r in tables.scattered(3, 46, (0, 1024), (190, 640), (3, 9)))

    def cook(self, number, up):
        """Six arms throw, two rest"""
        skin, text, middle = '#d07ad0', '', 512 - COOKS[number]
        for side in (-1, 1):
            x, lift = side * REACH, 18 * (up if side < 0 else 1 - up) - 5
            far = x - middle
            arm = f'M{f(middle + far * .1)} 776C{f(middle + far * .65)} 790 {f(x + far * .15)} 740 {f(x)} {f(684 - lift)}'
            text += group(pan(), x=x, y=632 - lift, scale=.84) + stroke(arm, INK, 31) + stroke(arm, skin, 22) + solid(ellipse(x, 686 - lift, 13), skin, line=0, shade=4, rim=2)
        return text + (tables.octopus(0, 704, 1.04) + group(quilla.hat(40, False), y=684, scale=.84)) * (number == 1)


class Crowns(Stage):
    """The young ones have had enough of rice"""
    world, boards = 'tree_top', '#b98252'
    air = '#fff6c0', .36

    def scene(self):
        definition, paint = gradient((0, '#4a5aa0'), (.35, '#c08ab4'), (.66, '#ffb894'), (1, '#ffe6b0'), x1=0, y1=0, x2=0, y2=600, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V768H0z', paint) + fair.cloud(80, 250, 340, '#c08ab0', '#ffd8a8', .7) + fair.cloud(640, 300, 340, '#c08ab0', '#ffd8a8', .7)
        text += ''.join(nest.crown(x, y, r, '#a0a08c') for x, y, r in tables.scattered(6, 16, (0, 1024), (560, 640), (80, 120)))
        text += ''.join(fill(f'M{x - w} 790Q{x - w * .5} 600 {x - w * .6} {y}H{x + w * .6}Q{x + w * .5} 600 {x + w} 790z', '#7a5560') for x, w, y in ((330, 24, 490), (690, 26, 480))) + nest.tree_house(330, 500, 1.9, TEAL) + nest.tree_house(690, 488, 2.1, '#d8705c')
        text += ''.join(nest.crown(*place) for place in ((40, 640, 110, '#4f8f62'), (330, 650, 90, '#3f7f5a'), (690, 650, 96, '#4f8f62'), (990, 640, 116, '#3f7f5a'), (512, 700, 110, '#4f8f62'), (180, 720, 110, '#3f7f5a'), (850, 720, 110, '#4f8f62')))
        return text + ''.join(nest.bunch(x, -2 + i % 3 * 3, 1.5, i) for i, x in enumerate(range(-6, 1040, 42)))

    def cook(self, number, up):
        colour = ('#5fb4f0', '#ffd05a', '#ff9a7a')[number]
        twigs = ''.join(stroke(f'M{-92 + i * 9} {752 + i % 3 * 5}l{34 - i % 5 * 6} {(-9, 7, -4)[i % 3]}', c, 6) for i, c in zip(range(20), ('#a8704c', '#c99a6a', '#7a4a3c') * 7))
        return animal_throws(tables.chick(0, 0, colour, 1.05, .8 + .4 * up), 694, colour, up, 24) + solid('M-100 744Q0 766 100 744Q84 800 0 806Q-84 800 -100 744z', '#8f5c44', line=4, shade=4, rim=2) + twigs


class Dig(Stage):
    """The moles have struck a larder"""
    world, boards = 'gold_mine', '#a8704c'
    air = '#ffd890', .34

    def scene(self):
        definition, paint = gradient((0, '#1f1a44'), (.5, '#4a3a74'), (1, '#a0647c'), x1=0, y1=0, x2=0, y2=700, units='userSpaceOnUse')
        text = definition + fill('M0 0H1024V768H0z', paint)
        text += ''.join(fill(f'M{f(x - w)} 0Q{f(x - w * .3)} {f(h * .6)} {f(x)} {f(h)}Q{f(x + w * .3)} {f(h * .6)} {f(x + w)} 0z', '#2a2150') for x, w, h in tables.scattered(4, 22, (0, 1024), (24, 60), (50, 190)))
        text += ''.join(halo(x, y, 190, c, .4) for x, y, c in ((110, 560, mine.CRYSTAL), (930, 540, '#ff9ad0'), (520, 600, GOLD)))
        text += fill(smooth((-30, 620), (120, 560), (330, 610), (520, 580), (720, 616), (900, 556), (1054, 610), (1054, 800), (-30, 800)), '#5a4478')
        text += ''.join(mine.crystal(*place) for place in ((70, 610, 2.7), (130, 616, 1.9, '#ff9ad0'), (336, 626, 1.7), (690, 630, 1.8, '#ff9ad0'), (900, 600, 2.300), (966, 612, 2.9, '#ff9ad0')))
        ground = gradient('#7a5a70', '#4a3454')
        return text + ground[0] + fill('M-10 668Q512 644 1034 668V780H-10z', ground[1]) + fair.festoon(580, 4, 1044, 50, 40, 46, 7)

    def cook(self, number, up):
        heap = ''.join(solid(ellipse(a, 768 - b, r, r * .7), '#8a5f58', line=3.600, shade=5, rim=2) for a, b, r in ((-96, 0, 26), (-58, -3, 32), (96, 0, 26), (58, -3, 32), (0, -6, 42)))
        return animal_throws(tables.mole(0, 0, 1, lays=False), 694, '#7a6a94', up) + heap


STAGES = (Camp(), Graveyard(), Seabed(), Crowns(), Dig())
for stage in STAGES:
    picture(f'minigame_up_in_the_air/{stage.world}/background', 1024, 768)(stage.draw)
    for number in range(3):
        figure(f'minigame_up_in_the_air/{stage.world}/cook_{number + 1}', (900, 240), (450, 240), 1, lambda stage=stage, number=number: stage.moments(number), tinted=False)


def played(stage, level):
    """The screen as it is seen, with all that a level can throw"""
    file = os.path.join(os.path.dirname(plates.__file__), f'../assets/config/minigame_up_in_the_air/level{level}.xml')
    root = xml.etree.ElementTree.parse(file).getroot()
    numbers = [float(number) for number in root.find('end_points').attrib.values()]
    colour, things, dishes = thrown.ROSTER[stage.world]
    draws, text = list(things.values()), stage.draw()
    for i, (x, y) in enumerate(zip(numbers[::2], numbers[1::2])):
        text += group(thrown.thing(draws[i % len(draws)]), x=x - 52, y=y - 52)
    text += ''.join(group(stage.cook(number, .5), x=COOKS[number]) for number in (0, 2, 1))
    text += group(plates.plate(colour, dishes[root.get('need_object_type')]()), x=104 - 66, y=92 - 63) + group(minigames.badge(), x=152, y=100)
    for i, x in enumerate((278, 398, 518)):
        text += group(thrown.thing(draws[i]), x=x - 52, y=70 - 52) * (i != 1) + group(thrown.bowl(colour, i + 1), x=x - 58, y=122 - 39) + group(thrown.icon(draws[i]), x=x - 32, y=127 - 32)
    return text + group(minigames.combo(45, 45, 8), x=278 - 63, y=70 - 63) + group(minigames.timer_back(), minigames.timer(), x=604, y=12)


for stage, level in zip(STAGES, (201, 300, 402, 500, 602)):
    picture(f'studies/up_in_the_air_{stage.world}', 1024, 768, stage, level)(played)
