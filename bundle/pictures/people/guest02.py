"""A tall lady with a tower of hair. A bird lives in it and shares her moods."""
from guest import *


HANDBAG = stroke('M-13 8Q-12 -8 0 -8T13 8', INK, 8) + stroke('M-13 8Q-12 -8 0 -8T13 8', GOLD, 3) + body('M-19 7H19L23 34Q0 39 -23 34z', '#7b3b86', fill(ellipse(0, 14, 4), GOLD), shade=5)


class TallLady(Guest):
    skin, hair, shoes, trousers = '#f1c3a6', '#a78bd0', '#7b3b86', '#e3ae95'
    hips, trunk, shoulders, belly, skirt, sleeve = 84, 84, 20, 21, 40, .85
    arm, leg, reach = 10, 9, 74
    skull = ((-39, -6), (-38, 20), (-24, 40), (2, 50), (26, 40), (39, 18), (40, -8), (34, -38), (0, -50), (-34, -38))
    eye_size, eye_space, pupil = .9, 18, '#3f5f8f'

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        if not sits:
            pose.near, pose.far, pose.bend, pose.far_holds = (-30, -14), (34, -38), (1, 1), Held(HANDBAG, y=2, turn=2 * t)
        return pose

    def rages(self, sits):
        """With her handbag"""
        poses, timelines = super().rages(sits)
        for i, pose in enumerate(poses):
            pose.far_holds = Held(HANDBAG, y=2, turn=(0, -40, -130, -60, 30)[i % 5] if sits else (0, -20, -70, -20, 20)[i % 5])
        return poses, timelines

    def pastime(self, sits):
        """The bird comes out and sings, and she conducts"""
        def conducts(out, sings, beat):
            pose = self.posed(sits, .5, dict(quirk=out + sings, look=(.4, -2.2), lift=1, turn=7, spin=beat / 6), tilt=-3 + 2 * beat)
            pose.hands = ('open', 'fist')
            pose.near, pose.bend = between(pose.near, (-50 + 10 * beat, -92 - 9 * abs(beat)), out), (-1, pose.bend[1])
            return pose
        song = [(conducts(1, i % 2 / 2, (0, 1, 0, -1)[i]), 170) for i in range(4)]
        lifts = [(conducts(out, 0, 0), 110) for out in (.25, .7)]
        return [*lifts, *song, *song, *lifts[::-1]]

    def sit_eat_from_plate(self):
        """Every other bite is the bird's"""
        poses, order = self.mouthful()
        theft = []
        for swoop, fed, mouth, look, lift, eyes in (((66, -64, 0), 1, 'o', (2, 0), 0, 1), ((78, 12, 0), 1, 'open', (2, .6), 0, 0), ((58, -44, 1), 0, 'open', (1, .4), 0, 0), ((34, -108, 1), 0, 'flat', (1.6, .8), .6, 1), (None, 0, 'flat', (.6, -2.4), 1.6, 1), (None, 0, 'frown', (1.6, 1), 0, 1)):
            pose = self.forks(.86 if len(theft) < 4 else .5, mouth, .6, eyes, food=BITE if fed else '')
            pose.face.swoop, pose.face.look, pose.face.lift, pose.face.quirk = swoop, look, lift, .9 if len(theft) == 4 else 0
            theft.append(pose)
        return poses + theft, self.meal(order + [1, 2, 10, 11, 12, 13, *keys((14, 420), (15, 260))])

    def treat(self):
        """The bird must taste it, too"""
        poses, order = super().treat()
        tastes = []
        for swoop, mouth, look, lift in (((84, -34, 0), 'o', (2, -.6), .6), ((78, 10, 0), 'smile', (2.2, .6), .6), ((80, -2, 1), 'smile', (2.2, .2), .3), ((50, -86, 1), 'laugh', (1, -2.2), .8)):
            pose = self.nibbles(.55, mouth, .4, look=look, lift=lift, swoop=swoop)
            pose.near = (pose.near[0] + 18, pose.near[1])
            tastes.append(pose)
        return poses + tastes, order + [1, 2, 10, *keys((11, 160)), 12, *keys((11, 160)), 12, 13]

    def reads(self, pose, t):
        """The bird chooses too"""
        pose.face.quirk = .55 + .3 * swing(t)

    def drinks(self, pose, high, sips):
        """The bird has the other side of the glass"""
        pose.face.swoop = (82, 34 + 8 * sips, 0) if high == 1 else (82, -44, 0) if high > .7 else None

    def keepsake(self):
        return daisy(-46, -32, 27, '#ff8ab0') + daisy(-28, -50, 19, '#fff3df')

    def neckwear(self, p, up):
        y = -self.trunk - up + 2
        pearls = [(x, y + 9 - (x / 16) ** 2 * 8) for x in range(-16, 19, 7)]
        buttons = ''.join(body(ellipse(7, y + d, 3.4), GOLD, line=2.6, shade=1, rim=1) for d in (30, 48, 66))
        return buttons + ''.join(body(ellipse(*at, 4.6), '#fff8ee', line=3, shade=2, rim=1) for at in pearls)

    def eye(self, x, side, f):
        frame = f'M{x - 14} {-8}Q{x} -16 {x + 14} -8Q{x + 14} 14 {x} 14Q{x - 14} 14 {x - 14} -8z'
        tip = stroke(f'M{x + side * 13} -9l{side * 7} -8', TEAL, 6)
        return super().eye(x, side, f) + stroke(frame, TEAL, 4.4) + (tip if side < 0 or f.turn < 6 else '')

    def mouth(self, f):
        if f.mouth == 'smile':
            return solid('M-9 25Q-4 21 0 24Q5 21 10 24Q2 34 -9 25z', '#d8405a', line=2.4, shade=0, rim=0)
        return super().mouth(f)

    def behind(self, f):
        return body(smooth((-36, -40), (-50, -14), (-47, 12), (-34, 22), (0, 10), (34, -30)), dark(self.hair, .15), shade=5)

    def before(self, f):
        earring = body(ellipse(-43, 25, 4.5, 6), GOLD, line=3, shade=2, rim=1)
        sway = 3 * swing(f.spin)
        rolls = ''
        for i, (y, w) in enumerate(((-110, 27), (-92, 38), (-70, 46), (-46, 49))):
            x, tilt = 2 + sway * (3 - i) / 2, (-7, 6)[i % 2]
            roll = smooth((-w, 4), (-w * .8, -15), (0, -20), (w * .8, -15), (w, 4), (w * .7, 17), (0, 15), (-w * .7, 17))
            shine = stroke(f'M{-w * .62} -3Q{-w * .1} -14 {w * .5} -8', light(self.hair, .55), 4.4, .8) + stroke(f'M{-w * .5} 7Q0 -1 {w * .66} 4', dark(self.hair, .3), 3, .7)
            rolls += group(body(roll, self.hair, shine, shade=7), x=x, y=y, turn=tilt)
        bow = group(body('M0 0L-17 -11V11zM0 0L17 -11V11z', TEAL, line=3.6, shade=3, rim=1.5), body(ellipse(0, 0, 5), TEAL, line=3.4, shade=1, rim=1), x=30, y=-60, turn=-20)
        return earring + (rolls + bow + self.thief(*f.swoop) if f.swoop else self.bird(f, sway) + rolls + bow)

    def thief(self, x, y, fed):
        """The bird in flight, with what it has taken"""
        wings = ''.join(body(d, '#ffb93b', line=3.4, shade=2, rim=1) for d in ('M-4 -4Q-20 -26 -30 -16Q-24 0 -6 6z', 'M2 -6Q0 -30 14 -32Q18 -14 10 -2z'))
        crumb = body(ellipse(22, 10, 8, 6), '#c8713a', line=3.4, shade=2, rim=1) if fed else ''
        return group(wings, crumb, body('M13 2L27 6L14 12z', TOMATO, line=3.4, shade=1, rim=1), body(ellipse(0, 2, 15, 14), '#ffd94a', shade=4), fill(ellipse(6, -1, 3), INK), x=x, y=y, turn=-16, scale=(1 if fed else -1, 1))

    def bird(self, f, sway):
        out = 24 if f.mouth == 'laugh' else 20 if f.mouth == 'shout' else 11 if f.red else 17 + 15 * min(f.quirk, 1)
        beak = 'M14 -2L27 -5L14 6z' if f.mouth not in ('laugh', 'shout') and f.quirk <= 1.2 else 'M13 -6L27 -10L17 -1L26 6L12 5z'
        crest = stroke('M-4 -13l-4 -9M1 -14l1 -9', INK, 6) + stroke('M-4 -13l-4 -9M1 -14l1 -9', GOLD, 2.4)
        look = fill(ellipse(6, -3, 3), INK) + (stroke('M0 -11L12 -7', INK, 3) if f.red else '')
        return group(crest, body(beak, TOMATO, line=3.4, shade=1, rim=1), body(ellipse(0, 2, 15, 16), '#ffd94a', shade=4), look, x=3 + sway * 1.5, y=-121 - out + 6)


guest(2, TallLady())
