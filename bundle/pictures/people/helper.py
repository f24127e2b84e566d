"""Quilla's apprentice: small, quick, and lost in a hat and an apron made for someone bigger."""
from body import *
from waiter import feet, gait, leap, run, tray


class Apprentice(Person):
    skin, hair, shoes, trousers, shirt = '#f0b088', '#c9772e', '#4a8ac0', '#4a5a8a', '#ffb93b'
    hips, trunk, shoulders, belly, sleeve = 62, 70, 23, 26, .5
    arm, leg = 12, 14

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

    def draw(self, p):
        self.view = p.view
        return super().draw(p)

    def hand(self, x, y, turn, kind):
        return tray(x, y, self.skin, LINE) if kind == 'tray' else super().hand(x, y, turn, kind)

    def arm_(self, shoulder, wrist, side, kind, shade=0):
        self.reach = 74 if kind == 'tray' else 53
        return super().arm_(shoulder, wrist, side, kind, shade)

    def leg_(self, hip, foot, shade=0, knee_side=-1):
        if self.view == 'turned':
            return super().leg_(hip, foot, shade, knee_side)
        ankle = (foot[0], foot[1] - 10)
        return limb([hip, between(hip, ankle, .5), ankle], self.leg, dark(self.trousers, shade)) + self.shoe(*foot, dark(self.shoes, shade))

    def shoe(self, x, y, colour, turn=0):
        if self.view != 'turned':
            sole = stroke('M-11 -2Q0 1 11 -2', light(colour, .4), 3)
            return group(body('M-9 -14Q-12 -3 -11 -2Q0 3 11 -2Q12 -3 9 -14z', colour, sole, shade=4, rim=2), x=x, y=y)
        toes = min(60, max(-14, -.8 * x - 1.2 * y))   # up when it lands, down when it has pushed off
        return group(super().shoe(0, 0, colour), x=x, y=y, turn=toes, about=(0, -10))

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


CARRY = (78, -51)
STEPS, LEAP = 12, 9  # frames


def hands(carries):
    return dict(far=CARRY, hands=('fist', 'tray')) if carries else {}


def stands(carries):
    poses = []
    for i in range(6):
        t = i / 4 if i < 5 else 0
        poses.append(Pose(breath=t, tilt=1.5 * t, view='front', face=Face(turn=2, eyes=i < 5), **dict(near=(-34, -16), far=(34, -16), bend=(1, 1 if carries else -1)) | hands(carries)))
    return poses, {'main': (85, [1, 2, 3, 4, 5, 5, 4, 3, 2, 1, 6, *range(2, 6), 5, 4, 3, 2, dict(jumpto=0)])}


def runs(view, carries):
    poses = []
    for i in range(STEPS):
        step = i / STEPS
        s, up = swing(step), 6 * leap(step)
        pose = Pose(view=view, at=(0, -up), face=Face(turn=(11 if view == 'turned' else 0), spin=step), tilt=2 * s)
        if view == 'turned':
            near, far = gait(step), gait(step + .5)
            pose.lean, pose.bend = 6, (-1, -1)
            pose.feet = tuple((32 * fore - 3, 26 * high) for fore, high, _ in (near, far))
            pose.near, pose.far = (-4 - 28 * near[0], -28 + 12 * near[0]), (12 + 28 * near[0], -28 - 12 * near[0])
        else:
            pose.feet = tuple((0, high + up) for high in feet(step, 1 if view == 'front' else -1))
            pose.near, pose.far = (-36 + abs(s) * 5, -24 + 13 * s), (36 - abs(s) * 5, -24 - 13 * s)
        if carries:
            pose.__dict__.update(hands(carries), bend=(pose.bend[0], 1))
        poses.append(pose)
    return poses, {'main': run(STEPS)['normal']}


def leaps(view, carries):
    """Over a counter; the game shows the frame of the place where he is"""
    poses = []
    for i in range(LEAP):
        way = i / (LEAP - 1)
        high = 4 * way * (1 - way)
        pose = Pose(view=view, over=True, feet=((-16 * high, 30 * high), (16 * high, 26 * high)), near=(-62, -46 - 10 * way), far=(62, -46 - 10 * way), bend=(-1, 1), face=Face(mouth='laugh'))
        pose.__dict__.update(hands(carries))
        poses.append(pose)
    return poses, {'main': (60, range(1, LEAP + 1))}


def sheet(who, poses, timelines):
    return [(lambda pose=pose: who.draw(pose), {}) for pose in poses], timelines


for carries in range(2):
    suffix = str(carries or '')
    for state, make in (('stand', stands), ('run_d', lambda n: runs('front', n)), ('run_u', lambda n: runs('back', n)), ('run_r', lambda n: runs('turned', n)),
                        ('leap_d', lambda n: leaps('front', n)), ('leap_u', lambda n: leaps('back', n))):
        figure(f'helper1/{state}{suffix}', (200, 190), (100, 172), SCALE, lambda make=make, n=carries: sheet(Apprentice(), *make(n)), tinted=False)
