"""Where the stacker is played: one stall of each world. What falls must be seen before all else, so that everything behind it has
no outlines and takes on the colour of the air."""
import fair
from gold_mine import CRYSTAL, crystal, mine_cart
from haunted_house import SLIME, bat, castle, pumpkin
from kit import *
from log_ride import PINE, pine, spray
from ride_room import scattered
from submarine import BRASS, CORAL, coral, fish, weed
from tree_top import DEEP, crown, tree_house


def dead_tree(x, ground, size):
    lines = ((0, 10, 0, -90, -6, -190, 17), (0, -70, 34, -100, 50, -160, 10), (-1, -104, -40, -120, -56, -168, 9), (38, -118, 62, -124, 74, -146, 5), (-40, -134, -66, -134, -78, -124, 5), (-3, -150, 10, -176, 24, -192, 6))
    return group(*(stroke(f'M{a} {b}Q{c} {d} {e} {g}', '#2a2352', w) for a, b, c, d, e, g, w in lines), x=x, y=ground, scale=(size, abs(size)))


class Stall:
    """A view between an awning and a counter"""
    world = ''
    awning = TOMATO, CREAM
    wood = WOOD
    lamps = GLOW, '#ff9d8a', GLOW, '#8fe0d0'

    def build(self):
        folder = f'minigame_stacker/{self.world}/'
        picture(folder + 'background', 1024, 768)(self.background)
        picture(folder + 'interface/ceiling', 1024, 140)(self.ceiling)
        picture(folder + 'interface/bar', 1024, 64)(self.bar)

    def background(self):
        dusk = gradient((0, '#2a1040', .35), (.3, '#2a1040', 0), (.8, '#2a1040', 0), (1, '#2a1040', .35))
        return self.view() + dusk[0] + fill('M0 0H1024V768H0z', dusk[1])

    def view(self):
        return ''

    def ceiling(self):
        """What falls comes out from behind it"""
        n, low, w = 16, 92, 1024 / 16
        edge = ''.join(f'a{w / 2} 22 0 0 1 {-w} 0' for _ in range(n))
        roof = f'M-10 -20H1034V{low}H1024{edge}H-10z'
        fold = gradient((0, '#5a1a5e', .3), (.7, '#5a1a5e', .04), (.78, '#5a1a5e', .26), (1, '#5a1a5e', .08))
        text = group(blur(6, fill(roof, '#1d0a30', .55)), y=10) + solid(roof, CREAM, stripes(0, -20, 1024, 150, n, *self.awning), line=5, shade=8, rim=0) + fold[0] + clipped(roof, fill('M0 0H1024V140H0z', fold[1]))
        return text + ''.join(lamp(i * w, low + 1, 6, self.lamps[i % 4], 3.4) for i in range(n + 1))

    def bar(self):
        """The counter's edge, behind which all ends that nobody catches"""
        wood = self.wood
        grain = ''.join(stroke(f'M{x} {y}q{w / 2} 4 {w} 0', dark(wood, .3), 2.6, .6) for x, y, w in ((30, 40, 120), (240, 48, 90), (410, 38, 150), (620, 50, 110), (800, 42, 130), (150, 54, 70), (930, 52, 80)))
        return solid('M-10 12H1034V80H-10z', wood, fill('M-10 0H1034V27H-10z', light(wood, .35)), stroke('M-10 28H1034', dark(wood, .45), 3), grain, line=5, shade=0, rim=3) + \
            ''.join(solid(star(x, 46, 11, 5, .52), self.awning[0], line=2.6, shade=2, rim=1.4) for x in range(64, 1024, 128))


class Ship(Stall):
    world = 'pirate_ship'

    def view(self):
        text = fair.sky(1024, 768, 560) + fair.stars(1024, 380, 110, 5, moon_at=(180, 230, 46))
        text += fair.cloud(420, 260, 420, '#8a4490', '#f08a86', .55) + fair.cloud(-60, 400, 380, '#d9667f', '#ffc694', .6)
        text += fair.coaster([(560, 500), (640, 420), (730, 380), (820, 470), (920, 430), (1060, 500)], 560, '#b0507f', '#e8808c', spacing=30) + fair.tent(470, 566, 150, 130, TOMATO, CREAM, GOLD, .5) + fair.tent(330, 566, 120, 100, TEAL, CREAM, GOLD, .55)
        sea = gradient('#7f86c8', '#4a5fa8', '#34407f')
        return text + sea[0] + fill('M0 560H1024V768H0z', sea[1]) + ''.join(stroke(f'M{f(x)} {f(y)}q14 -7 28 0t28 0', '#d8e4ff', 3, .5) for x, y in scattered(3, 26, (-20, 1000), (574, 720)))


class Camp(Stall):
    world = 'log_ride'
    awning, wood = (PINE, CREAM), '#a5683f'

    def view(self):
        sky = gradient((0, '#3a4a86'), (.35, '#7a6aa8'), (.6, '#e88f8a'), (.85, '#ffc58c'), (1, '#ffe2a6'), x1=0, y1=0, x2=0, y2=560, units='userSpaceOnUse')
        text = sky[0] + fill('M0 0H1024V768H0z', sky[1]) + fair.stars(1024, 260, 60, 9) + fair.cloud(120, 250, 380, '#9a6aa0', '#ffc09a', .6) + fair.cloud(640, 200, 360, '#9a6aa0', '#ffc09a', .6)
        text += fair.hill([(-20, 470), (160, 330), (300, 440), (520, 320), (720, 450), (880, 360), (1050, 440)], '#b5789a', '#9a6a96', 768)
        text += ''.join(pine(x, 560 + jitter, h * 1.7, PINE, .45) for x, jitter, h in scattered(2, 30, (-10, 1034), (-18, 10), (70, 110)))
        # The trough with its water
        text += ''.join(stroke(f'M{x} {f(520 + x * .1)}L{x - 22} 768M{x} {f(520 + x * .1)}L{x + 22} 768', '#8a5a6a', 9) for x in range(30, 1040, 120))
        text += fill('M-10 500L1034 604V640L-10 536z', '#8f5f68') + fill('M-10 496L1034 600V618L-10 514z', '#8fd0dc') + ''.join(stroke(f'M{x} {f(510 + x * .1 + i % 2 * 5)}q9 -4 20 0', '#e8fbff', 3.4, .8) for i, x in enumerate(range(0, 1024, 44)))
        return text + ''.join(pine(x, 740 + i % 2 * 24, h, mix(PINE, '#6a4a6c', .25)) for i, (x, h) in enumerate(((10, 250), (110, 190), (200, 150), (830, 160), (920, 210), (1010, 270))))


class House(Stall):
    world = 'haunted_house'
    awning, wood = ('#6a3fa0', '#d8f0b0'), '#7a5490'
    lamps = SLIME, GLOW, '#ff9a3c', GLOW

    def view(self):
        sky = gradient((0, '#1f1c4e'), (.35, '#3b2f78'), (.7, '#5f5aa0'), (1, '#8fbf9c'), x1=0, y1=0, x2=0, y2=620, units='userSpaceOnUse')
        disc = radial('#fffce8', (.7, '#fff0b8'), (1, '#f0d890'))
        text = sky[0] + fill('M0 0H1024V768H0z', sky[1]) + fair.stars(1024, 420, 120, 4)
        text += halo(500, 300, 330, '#fff0b0', .6) + disc[0] + fill(ellipse(500, 300, 92), disc[1]) + fill(ellipse(470, 274, 15) + ellipse(530, 326, 22) + ellipse(524, 262, 9) + ellipse(456, 330, 9), '#e8d08a', .6)
        text += fair.cloud(120, 320, 420, '#4a4488', '#8a86c0', .75) + fair.cloud(560, 360, 400, '#4a4488', '#8a86c0', .7)
        text += group(castle(0, 0, 2.1), x=810, y=552, opacity=.62) + fair.hill([(-20, 600), (180, 520), (330, 560), (560, 580), (760, 530), (900, 540), (1050, 600)], '#3a3270', '#2f2a5c', 768)
        text += dead_tree(150, 540, 1) + dead_tree(330, 572, -.62)
        text += ''.join(bat(x, y, size, '#2a2352', turn) for x, y, size, turn in ((420, 190, 1.5, -8), (610, 220, 1.1, 10), (660, 170, .9, 0), (300, 240, 1, 6)))
        text += fair.hill([(-20, 680), (200, 650), (480, 676), (760, 650), (1050, 684)], '#4f5a78', '#3a3f68', 768)
        stones = ''.join(group(fill('M-17 6V-22Q-17 -38 0 -38Q17 -38 17 -22V6z', '#8088a8') + fill('M-17 6V-22Q-17 -38 0 -38Q-9 -34 -9 -22V6z', '#a8b0c8') + stroke('M-7 -23h3M4 -23h3M-6 -13q6 5 12 0', '#5f678c', 3), x=x, y=y, turn=turn, scale=1.2) for x, y, turn in ((60, 676, -6), (240, 664, 4), (600, 682, -3), (730, 668, 7), (960, 682, -5)))
        return text + stones + ''.join(group(halo(0, 0, 100, '#a8f08a', .35), x=x, y=y, scale=(w / 100, .4)) for x, y, w in ((160, 690, 260), (520, 706, 300), (880, 690, 260))) + \
            group(pumpkin(0, 0, 1.9, '#a8705a'), x=420, y=692) + group(pumpkin(0, 0, 1.4, '#a8705a'), x=462, y=700)


class Boat(Stall):
    world = 'submarine'
    awning, wood = ('#34508f', CREAM), BRASS

    def view(self):
        water = gradient((0, '#63c8d4'), (.35, '#3a98b8'), (.8, '#30689c'), (1, '#2f4a84'))
        text = water[0] + fill('M0 0H1024V768H0z', water[1]) + ''.join(fill(polygon((x, 0), (x + 60, 0), (x - 130, 768), (x - 270, 768)), '#d8fff0', .12) for x in range(100, 1400, 190))
        # A whale, far away
        text += group(fill('M-190 10C-170 -60 -60 -90 40 -60C100 -40 140 -20 170 -30C180 -60 200 -74 226 -70C216 -44 216 -24 230 0C200 0 186 -10 172 -6C130 40 40 70 -60 60C-130 54 -180 40 -190 10z', '#3a7fa8') +
                      fill('M-186 20C-120 60 -20 60 60 34C20 80 -150 74 -186 20z', '#8fc4d4', .7) + fill(ellipse(-130, 2, 6), '#2a4a78') + stroke('M-176 20Q-150 30 -120 22', '#2a5a88', 4), x=650, y=300, opacity=.8)
        text += fair.hill([(-20, 600), (150, 540), (360, 610), (640, 560), (860, 600), (1050, 530)], '#3a7ca4', '#34689a', 768)
        text += fair.hill([(-20, 690), (260, 660), (560, 694), (820, 660), (1050, 690)], '#c8b08c', '#a08a90', 768)
        pale = lambda c: mix(c, '#4a8fb0', .35)
        text += ''.join(weed(x, g, h, pale('#3fae7a')) for x, g, h in ((40, 690, 210), (66, 690, 140), (360, 684, 110), (930, 680, 230), (960, 680, 150), (990, 684, 190)))
        text += ''.join(coral(x, g, s, pale(c)) for x, g, s, c in ((130, 686, 3, CORAL), (270, 676, 2.2, '#c88aff'), (760, 676, 2.6, CORAL), (860, 676, 2, '#c88aff')))
        return text + group(fish(230, 330, 1.3, pale(GOLD), '#cfe0d8') + fish(150, 372, 1, pale(CORAL), '#cfe0d8') + fish(880, 470, 1.4, pale(CORAL), '#cfe0d8', -1), opacity=.85) + \
            ''.join(stroke(ellipse(x, y, r), '#e8ffff', 2.4, .5) for x, y, r in scattered(3, 40, (0, 1024), (120, 700), (3, 9)))


class Nest(Stall):
    world = 'tree_top'
    awning, wood = ('#5f9f4a', CREAM), '#a8754c'

    def view(self):
        sky = gradient((0, '#4a5aa0'), (.35, '#b07fb0'), (.65, '#f5a894'), (1, '#ffe0ac'), x1=0, y1=0, x2=0, y2=640, units='userSpaceOnUse')
        text = sky[0] + fill('M0 0H1024V768H0z', sky[1]) + fair.stars(1024, 220, 50, 7) + fair.cloud(200, 260, 420, '#b088b8', '#ffd0a8', .7) + fair.cloud(640, 340, 360, '#c88ab0', '#ffd8a8', .7)
        text += ''.join(crown(x, y, r * 2, '#a3a892') for x, y, r in scattered(6, 20, (0, 1024), (560, 620), (34, 52)))
        trunks = ((130, 40, 400), (420, 26, 470), (690, 32, 430), (920, 46, 380))
        text += ''.join(fill(f'M{x - w} 768Q{x - w * .5} 560 {x - w * .6} {y}H{x + w * .6}Q{x + w * .5} 560 {x + w} 768z', '#94687a') for x, w, y in trunks)
        for (x1, _, y1), (x2, _, y2) in zip(trunks, trunks[1:]):
            line = sagging(x1, y1, x2, y2, 34)
            text += stroke(polygon(*line, closed=False), '#a8786c', 7) + stroke(polygon(*((x, y - 26) for x, y in line), closed=False), '#a8786c', 3) + ''.join(stroke(f'M{f(x)} {f(y)}v-26', '#a8786c', 2.4) for x, y, _ in along(line, 34)) + ''.join(lamp(x, y - 34, 4, GLOW, 4) for x, y, _ in along(line, 68)[1:])
        text += group(tree_house(130, 402, 2.6, '#6aa8a0') + tree_house(420, 472, 1.8, '#d88a7c') + tree_house(690, 432, 2.1, '#d8a870') + tree_house(920, 382, 2.8, '#d88a7c'), opacity=.9)
        return text + ''.join(crown(x, y, r, mix(c, '#a07f90', .2)) for x, y, r, c in ((20, 650, 110, DEEP), (180, 700, 90, '#4f8f62'), (340, 720, 80, DEEP), (500, 716, 84, '#4f8f62'), (660, 720, 80, DEEP), (810, 700, 90, '#4f8f62'), (980, 660, 110, DEEP)))


class Mine(Stall):
    world = 'gold_mine'
    awning, wood = ('#d98a2c', CREAM), '#94624c'

    def view(self):
        dusk = gradient((0, '#3a2f68'), (.5, '#5c4a8c'), (1, '#8f6490'))
        text = dusk[0] + fill('M0 0H1024V768H0z', dusk[1]) + ''.join(halo(x, y, 260, c, .4) for x, y, c in ((140, 560, CRYSTAL), (520, 480, '#ff9ad0'), (880, 560, GOLD)))
        text += ''.join(fill(f'M{f(x - w)} 60Q{f(x - w * .3)} {f(100 + h * .6)} {f(x)} {f(120 + h)}Q{f(x + w * .3)} {f(100 + h * .6)} {f(x + w)} 60z', '#32285c') for x, w, h in scattered(4, 22, (0, 1024), (24, 60), (30, 130)))
        text += fair.hill([(-20, 520), (120, 430), (260, 540), (470, 500), (660, 550), (860, 440), (1050, 520)], '#6a5a9c', '#5a4a88', 768)
        text += group(''.join(crystal(*place) for place in ((90, 500, 2.6), (230, 560, 1.8, '#ff9ad0'), (520, 530, 2.2, '#ff9ad0'), (620, 560, 1.6), (820, 500, 2.6, GOLD), (960, 520, 2.2))), opacity=.75)
        text += fair.hill([(-20, 640), (260, 610), (560, 640), (800, 606), (1050, 640)], '#8468a4', '#634c88', 768)
        text += ''.join(stroke(f'M{x} 676L{x - 14} 716', '#7f5a68', 12) for x in range(10, 1040, 52)) + stroke('M-10 682H1034M-10 708H1034', '#9a8ab4', 6)
        return text + group(mine_cart(300, 694, 1.9), opacity=.8)


for stall in (Ship, Camp, House, Boat, Nest, Mine):
    stall().build()
