"""Quilla's apprentice: small, quick, and lost in a hat and an apron made for someone bigger."""
from body import *


class Apprentice(Person):
    skin, hair, shoes, trousers, shirt = '#f0b088', '#c9772e', '#4a8ac0', '#4a5a8a', '#ffb93b'
    hips, trunk, shoulders, belly, sleeve = 62, 70, 23, 26, .5
    arm, leg, reach = 12, 14, 53

    def pattern(self, p, up):
        h = self.trunk + up
        if p.view == 'back':
            bow = 'M0 -24L-17 -33V-14zM0 -24L17 -33V-14z'
            return stroke('M-40 -26Q0 -20 40 -26', LINEN, 7), stroke('M-3 -22L-8 2M3 -22L8 2', LINEN, 5), fill(bow, LINEN), stroke(bow, INK, 2.6)
        x = 0 if p.view == 'front' else 6
        return fill(f'M{x - 13} {-h * .8}H{x + 15}L{x + 22} -30V20H{x - 20}V-30z', LINEN), stroke(f'M{x - 13} {-h * .8}H{x + 15}L{x + 22} -30V20M{x - 13} {-h * .8}L{x - 20} -30V20', INK, 3.4), \
            stroke(f'M{x - 18} -27H{x + 22}', TOMATO, 6)

    def neckwear(self, p, up):
        y = -self.trunk - up + 5
        knot = '' if p.view == 'back' else f'L9 {y + 22}L2 {y + 12}L-6 {y + 21}L-3 {y + 9}'
        return body(f'M-20 {y - 4}Q3 {y + 8} 23 {y - 4}Q20 {y + 8} 7 {y + 10}{knot}Q-18 {y + 8} -20 {y - 4}z', TEAL, line=3.8, shade=3, rim=1.5)

    def behind(self, f):
        return body(smooth((-40, -30), (-54, -8), (-50, 22), (-38, 34), (-24, 10)), self.hair, shade=5)

    def before(self, f):
        tufts = 'M-46 -10C-48 8 -42 16 -36 14C-38 2 -30 -4 -26 -14C-10 -6 -2 -20 6 -12C14 -8 22 -20 30 -10C36 -10 42 -16 42 -26L30 -40H-34z'
        freckles = ''.join(fill(ellipse(x + f.turn, y, 1.9), '#b8662e', .8) for x, y in ((-27, 16), (-21, 20), (23, 20), (29, 16)))
        return freckles + body(tufts, self.hair, shade=4, rim=2) + group(self.hat(f), x=2, y=-26, turn=8)

    def hat(self, f):
        lean = 4 * swing(f.spin)
        puff = f'M-44 -14C-66 -22 -62 -54 -40 -52C-34 -76 {lean} -78 {8 + lean} -62C24 -80 56 -70 50 -46C70 -44 66 -18 46 -14z'
        return body(puff, LINEN, stroke('M-20 -16Q-26 -34 -16 -44M12 -16Q12 -32 16 -42', '#d9a98f', 3, .8), shade=9, rim=3, depth=.24) + \
            body('M-47 -18Q0 -32 48 -18L46 4Q0 -10 -45 4z', TEAL, shade=4, rim=2)

    def head_from_behind(self, f):
        hair = smooth((-48, -10), (-44, -40), (0, -52), (44, -40), (48, -8), (44, 24), (26, 40), (0, 34), (-24, 41), (-44, 24))
        return self.ear(f, -46) + self.ear(f, 46) + body(hair, self.hair, stroke('M-20 -20Q-26 10 -18 32M18 -20Q24 8 18 30M0 -16V28', dark(self.hair, .3), 3, .6), shade=8) + \
            group(self.hat(f), y=-24, turn=-3)


CARRY = (64, -50)


def stands(carries):
    poses = []
    for i in range(6):
        t = i / 4 if i < 5 else 0
        pose = Pose(breath=t, tilt=1.5 * t, view='front', face=Face(turn=2, eyes=i < 5), near=(-34, -16), far=CARRY if carries else (34, -16))
        pose.bend = (1, 1 if carries else -1)
        poses.append(pose)
    return poses, {'main': (85, [1, 2, 3, 4, 5, 5, 4, 3, 2, 1, 6, *range(2, 6), 5, 4, 3, 2, dict(jumpto=0)])}


def walks(view, carries):
    poses = []
    for i in range(8):
        s, c = swing(i / 8), math.cos(2 * math.pi * i / 8)
        up = 3 * abs(s if view == 'turned' else c)
        pose = Pose(view=view, at=(0, -up), face=Face(turn=(11 if view == 'turned' else 0), spin=i / 8), tilt=2 * s)
        if view == 'turned':
            pose.lean, pose.bend = 5, (-1, -1)
            pose.feet = ((22 * c, 12 * max(0, s)), (-22 * c, 12 * max(0, -s)))
            pose.near, pose.far = (-6 - 26 * c, -18 - 5 * abs(c)), CARRY if carries else (14 + 26 * c, -18 - 5 * abs(c))
        else:
            pose.feet = ((0, 12 * max(0, s)), (0, 12 * max(0, -s)))
            pose.near, pose.far = (-36 + abs(s) * 4, -20 - 8 * s), CARRY if carries else (36 - abs(s) * 4, -20 + 8 * s)
        pose.bend = (pose.bend[0], 1) if carries else pose.bend
        poses.append(pose)
    return poses, {'main': (62, [*range(1, 9), dict(jumpto=0)])}


def sheet(who, poses, timelines):
    poses, timelines = smoothed(poses, timelines)
    return [(lambda pose=pose: who.draw(pose), {}) for pose in poses], timelines


for carries in range(2):
    suffix = str(carries or '')
    for state, make in (('stand', stands), ('run_d', lambda n: walks('front', n)), ('run_u', lambda n: walks('back', n)), ('run_r', lambda n: walks('turned', n))):
        figure(f'helper1/{state}{suffix}', (200, 190), (100, 172), SCALE, lambda make=make, n=carries: sheet(Apprentice(), *make(n)), tinted=False)
