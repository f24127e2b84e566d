"""Granny Yolvie, who cooks wherever Quilla has a restaurant. She is the same in every world; her hat is the world's."""
from body import *


class Granny(Person):
    skin, hair, shoes, trousers, shirt = '#eab08c', '#efe6f2', '#6b3b34', '#8a6a9a', '#9a6cc0'
    hips, trunk, shoulders, belly, skirt, sleeve = 54, 72, 25, 33, 30, .55
    arm, leg, reach = 13, 13, 58
    head_at = (0, -44)
    pale_brows, eye_size, pupil = True, .85, '#4a5f8a'

    def __init__(self, world):
        self.hat = getattr(self, world)

    def pattern(self, p, up):
        h = self.trunk + up
        apron = f'M-17 {-h + 14}Q0 {-h + 20} 17 {-h + 14}L24 -26Q38 0 38 26Q0 38 -38 26Q-38 0 -24 -26z'
        return (*(fill(ellipse(x, y, 2.6), '#d9b8ee') for x in range(-44, 50, 11) for y in range(-70, 40, 13)), fill(apron, LINEN), stroke(apron, INK, 3.4),
                stroke('M-25 -27Q0 -20 25 -27', TOMATO, 6), fill(star(0, -4, 8), GOLD))

    def neckwear(self, p, up):
        y = -self.trunk - up + 6
        return body(f'M-20 {y - 5}Q0 {y + 8} 20 {y - 5}L16 {y + 7}Q0 {y + 17} -16 {y + 7}z', '#fffaf2', line=3.6, shade=3, rim=1.5)

    def behind(self, f):
        return body(ellipse(-46, -18, 17, 16), self.hair, stroke('M-54 -24Q-44 -30 -38 -18', dark(self.hair, .3), 3), shade=5) + \
            body(smooth((-46, -24), (-54, 0), (-44, 24), (0, 30), (44, 24), (54, 0), (46, -24)), self.hair, shade=4)

    def eye(self, x, side, f):
        glass = ellipse(x, 2, 14.5, 14)
        return super().eye(x, side, f) + fill(f'M{x - 8} 10l8 -17h5l-8 17z', '#fff', .35) + stroke(glass, '#7a3b56', 4)

    def features(self, f):
        wrinkles = stroke('M-36 10l-5 2M-35 15l-4 4M36 10l5 2M35 15l4 4', dark(self.skin, .35), 2, .8)
        return super().features(f) + group(wrinkles, stroke('M-5 1Q0 -3 5 1', '#7a3b56', 4), x=f.turn)

    def before(self, f):
        fringe = 'M-48 4C-52 -26 -40 -54 0 -56C40 -54 52 -26 48 4C42 -16 28 -32 4 -36C-24 -34 -42 -18 -48 4z'
        return body(fringe, self.hair, stroke('M-38 -14Q-28 -38 2 -46M38 -14Q32 -34 12 -44', dark(self.hair, .25), 3, .7), shade=5) + self.hat(f)

    # Her hats

    def pirate_ship(self, f):
        cloth_ = 'M-50 -18C-54 -58 -26 -74 2 -73C34 -72 54 -54 50 -18Q0 -46 -50 -18z'
        dots = ''.join(fill(ellipse(x, y, 4.4), LINEN) for x, y in ((-34, -38), (-14, -58), (-8, -38), (14, -52), (32, -38), (-30, -60), (34, -60)))
        knot = body('M-46 -26L-70 -36L-66 -18z', TOMATO, shade=3, rim=1) + body('M-46 -24L-66 -8L-52 -4z', TOMATO, shade=3, rim=1)
        ring = stroke(ellipse(-48, 22, 6, 7), INK, 7) + stroke(ellipse(-48, 22, 6, 7), GOLD, 3)
        return knot + body(cloth_, TOMATO, dots, shade=8) + ring

    def log_ride(self, f):
        fur = 'M-52 -20Q-54 -42 -38 -46Q0 -60 40 -46Q54 -42 52 -20Q0 -44 -52 -20z'
        dome = body('M-42 -42C-44 -72 -24 -82 0 -82C26 -82 44 -72 42 -42z', TOMATO, *(stroke(d, '#5a2a3a', 6, .55) for d in ('M-20 -84V-40M0 -84V-40M20 -84V-40', 'M-50 -66H50')), shade=8)
        flaps = ''.join(body(smooth((s * 44, -28), (s * 58, -20), (s * 58, 8), (s * 47, 14), (s * 42, -6)), '#c99a6a', shade=4) for s in (-1, 1))
        return flaps + dome + body(fur, '#c99a6a', shade=5) + body(ellipse(0, -84, 8), '#c99a6a', shade=3)

    def haunted_house(self, f):
        cone = 'M-34 -38C-22 -70 -16 -96 22 -118C18 -106 24 -100 32 -98C22 -92 28 -66 36 -38Q0 -52 -34 -38z'
        brim = 'M-72 -30Q-50 -48 0 -50Q50 -48 74 -30Q50 -18 36 -28Q0 -42 -36 -28Q-52 -18 -72 -30z'
        return body(cone, '#6a3fa0', fill('M-46 -36Q0 -52 46 -36V-52Q0 -66 -46 -50z', GOLD), shade=8) + body(brim, '#6a3fa0', shade=4) + fill(star(4, -56, 7), TOMATO)

    def submarine(self, f):
        crown = 'M-46 -34C-60 -60 -40 -76 0 -76C42 -76 62 -60 46 -34Q0 -52 -46 -34z'
        peak = 'M-40 -30Q0 -50 40 -30Q42 -16 30 -18Q0 -34 -30 -18Q-42 -16 -40 -30z'
        anchor = stroke('M0 -68V-50M-7 -57Q0 -46 7 -57M-5 -64H5', GOLD, 4)
        return body(crown, '#fffaf2', shade=8) + body('M-46 -34Q0 -54 46 -34V-46Q0 -66 -46 -46z', '#34508f', shade=3, rim=1) + anchor + body(peak, '#34508f', shade=3, rim=2)

    def tree_top(self, f):
        leaves = ''.join(group(body('M0 0C-15 -10 -13 -30 0 -38C13 -30 15 -10 0 0z', colour, stroke('M0 -4V-30', dark(colour, .3), 2.6), shade=4, rim=2), x=x, y=y, turn=a)
                         for x, y, a, colour in ((-42, -26, -52, LEAF), (42, -26, 52, LEAF), (-28, -40, -30, '#9ccc4e'), (28, -40, 30, '#9ccc4e'), (-10, -48, -10, LEAF), (12, -48, 12, '#9ccc4e')))
        flower = ''.join(body(ellipse(-24 + 9 * math.cos(a), -44 + 9 * math.sin(a), 6), '#ffe0ea', line=3, shade=1, rim=0) for a in (0, 1.26, 2.51, 3.77, 5.03))
        return leaves + flower + body(ellipse(-24, -44, 5), GOLD, line=2.6, shade=1, rim=1)

    def gold_mine(self, f):
        dome = 'M-48 -26C-50 -62 -28 -78 0 -78C30 -78 50 -62 48 -26Q0 -46 -48 -26z'
        brim = 'M-58 -24Q0 -52 58 -24Q58 -16 48 -18Q0 -40 -48 -18Q-58 -16 -58 -24z'
        return body(dome, GOLD, stroke('M-20 -40Q-20 -66 -8 -78M20 -40Q20 -66 8 -78', dark(GOLD, .3), 3.4), shade=8) + body(brim, GOLD, shade=3) + halo(0, -54, 34, opacity=.6) + \
            body(ellipse(0, -54, 11), '#fff8d0', shade=2, rim=0) + stroke(ellipse(0, -54, 6), GOLD, 2.6)


KNIFE = stroke('M0 0H-13', INK, 11) + stroke('M0 0H-13', WOOD, 5) + body('M2 -7H42Q44 8 24 9H2z', '#dfe6ee', line=3, shade=3, rim=1.5)


def stands():
    poses = [Pose(view='front', breath=i / 4, face=Face(turn=0, look=(0, .3)), tilt=i / 4, near=(-20, -30), far=(20, -30), bend=(1, -1)) for i in range(5)]
    for change in (dict(eyes=0), dict(look=(2.2, 0), turn=5), dict(look=(-2.2, 0), turn=-5)):
        poses.append(Pose(view='front', face=Face(**dict(dict(turn=0, look=(0, .3)), **change)), near=(-20, -30), far=(20, -30), bend=(1, -1), breath=.3))
    breath = [1, 2, 3, 4, 5, 5, 4, 3, 2]
    main = (95, breath + [1, 6] + breath + [dict(frame=7, time=700), 6, dict(frame=8, time=600)] + breath + [dict(jumpto=0)])
    return poses, {'main': main, 'idle': main}


def works():
    """Cuts what lies before her"""
    poses = []
    for i in range(6):
        up = (0, .5, 1, .8, .3, 0)[i]
        poses.append(Pose(view='front', face=Face(turn=1, look=(.6, 1.4), mouth='smile', eyes=.85), tilt=-2 + 2 * up, lean=1.5, head=(0, 2 - 2 * up), near=(-46, -34 - up), far=(60, -32 - 25 * up),
                          far_holds=Held(group(KNIFE, scale=(-1, 1)), x=-5, y=-8, turn=-16 + 44 * up), bend=(1, -1), breath=up * .5))
    order = [*range(1, 7), dict(jumpto=0)]
    return poses, {'work': (75, order), 'work_fast': (42, order), 'main': (75, order)}


def walks():
    """Sideways behind her table, with her hands ready for a dish, or without"""
    poses = []
    for carries in (True, False):
        for i in range(6):
            s = swing(i / 6)
            hands = dict(near=(-43, -32 + s), far=(43, -32 + s)) if carries else dict(near=(-37, -22 + 5 * s), far=(37, -22 - 5 * s))
            poses.append(Pose(view='front', at=(0, -3 * abs(s)), tilt=2.4 * s, lean=1.4 * s, face=Face(turn=0, mouth='smile'), feet=((0, 9 * max(0, s)), (0, 9 * max(0, -s))), bend=(1, -1), **hands))
    return poses, {'bring_dish': (80, [*range(1, 7), dict(jumpto=0)]), 'move_back': (80, [*range(7, 13), dict(jumpto=0)]), 'main': (80, [*range(7, 13), dict(jumpto=0)])}


def cook(folder, world, names):
    granny = Granny(world)
    for name_, make in zip(names, (stands, works, walks)):
        def sheet(make=make):
            poses, timelines = smoothed(*make())
            return [(lambda pose=pose: granny.draw(pose), {}) for pose in poses], timelines
        figure(f'{folder}/{name_}', (200, 190), (100, 172), SCALE, sheet, tinted=False)


cook('chef', 'pirate_ship', ('stand', 'cut', 'move'))
for world in ('log_ride', 'haunted_house', 'submarine', 'tree_top', 'gold_mine'):
    cook(f'granny/{world}', world, ('stand', 'work', 'move'))
