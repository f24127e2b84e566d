"""The salesman, who talks to his telephone, loudly, wherever he is."""
from guest import *


def telephone(on=0):
    text = stroke('M-7 -26V-42', INK, 8) + stroke('M-7 -26V-42', '#c9c2d6', 3)
    return text + body(box(-12, -28, 24, 48, 7), '#4a4660', fill(box(-6, -20, 13, 10, 3), '#9fe07a' if on else '#7fb8c9'),
                       *(fill(ellipse(x, y, 2.2), '#e9e2f2') for x in (-4, 4) for y in (-3, 4, 11)), line=3.8, shade=4, rim=2)


class Salesman(Guest):
    skin, hair, shoes, trousers = '#f0b690', '#3f3350', '#4a2f3a', '#6a5d7a'
    hips, trunk, shoulders, belly, sleeve = 82, 80, 23, 20, .95
    arm, leg, reach = 11, 12, 74
    skull = ((-37, -6), (-35, 20), (-22, 44), (3, 54), (26, 44), (37, 18), (39, -8), (32, -40), (0, -52), (-32, -40))
    eye_size = .95

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        pose.near, pose.bend = (-38, -104 - t), (-1, -1)
        pose.near_holds = Held(telephone(), y=-4, turn=8)
        return pose

    def pastime(self, sits):
        """Explains his business to the telephone"""
        far = (64, -66) if sits else (50, -58)
        steps = []
        for hand, mouth, nod in ((0, 'open', 0), (1, 'laugh', 2), (.3, 'open', 0), (1, 'open', -2), (.2, 'laugh', 2), (0, 'flat', 0)):
            pose = self.posed(sits, hand, dict(mouth=mouth, chew=hand, lift=hand, eyes=0 if nod > 0 else 1, turn=9 - 3 * hand), far=(far[0] + 8 * hand, far[1] - 20 * hand), tilt=nod * 1.5)
            pose.bend, pose.hands = (pose.bend[0], 1), ('fist', 'open')
            steps.append((pose, 190))
        return steps + steps[:5]

    def crossed(self, sits, t, face, shake):
        """Nobody answers"""
        pose = super().crossed(sits, t, face | dict(look=(.8, 1.6)), shake)
        pose.near, pose.near_holds, pose.crossed = (30, -50), Held(telephone(1), x=6, y=-8, turn=6 + 5 * swing(2 * t)), False
        pose.far, pose.bend = (44, -22) if sits else (30, -12), (1, -1)
        return pose

    def keepsake(self):
        goatee = body('M-10 38Q2 34 14 38Q12 58 3 62Q-8 58 -10 38z', self.hair, line=3.4, shade=3, rim=1)
        return spectacles(TOMATO) + goatee

    def pattern(self, p, up):
        h = self.trunk + up
        grid = tuple(stroke(f'M{x} -100V10', '#fff3df', 2.6, .55) for x in range(-32, 34, 11)) + tuple(stroke(f'M-50 {y}H50', '#fff3df', 2.6, .55) for y in range(-78, 8, 12))
        return grid + (fill(f'M-6 {-h - 8}L8 {-h + 38}L24 {-h - 8}z', '#fffaf2'), stroke(f'M-7 {-h - 8}L8 {-h + 40}L25 {-h - 8}M8 {-h + 40}V10', INK, 3.2))

    def neckwear(self, p, up):
        y, fly = -self.trunk - up + 4, 18 * abs(swing(p.face.spin * 1.3)) if p.face.mouth in ('shout', 'laugh') else 0
        return body(f'M3 {y}H15L13 {y + 8}L{19 + fly} {y + 32 - fly * .6}L{10 + fly} {y + 41 - fly}L{2 + fly * .7} {y + 32 - fly * .3}L6 {y + 8}z', GOLD, line=3.4, shade=3, rim=1.5)

    def nose(self, f):
        return body('M1 0Q22 14 15 22Q8 26 0 20z', mix(self.skin, '#e2433a', .15), line=3, shade=3, rim=1.5)

    def mouth(self, f):
        thin = 'M-13 24Q-4 18 2 22Q9 18 17 23'
        return group(super().mouth(f), y=3) + stroke(thin, self.hair, 4.6)

    def before(self, f):
        wave_ = 'M-40 0C-52 -30 -44 -62 -14 -68C10 -86 44 -76 50 -56C54 -44 46 -38 40 -34C44 -46 36 -52 26 -50C6 -48 -12 -44 -26 -28C-32 -20 -34 -8 -34 8z'
        shine = stroke('M-36 -28C-32 -48 -14 -58 8 -62M-20 -36C-8 -48 10 -56 34 -62', light(self.hair, .55), 3.6, .8)
        return body(wave_, self.hair, shine, shade=7)

    eats_with = 'far'  # the other one is on the telephone

    def mouthful(self):
        """And talks on"""
        poses, order = super().mouthful()
        says = []
        for mouth, high, nod in (('laugh', .2, 3), ('open', .3, -2), ('shout', .35, 2), ('open', .2, -3)):
            pose = self.forks(high, mouth, .7, 0 if nod == 3 else 1, down=True)
            pose.tilt, pose.face.lift, pose.face.look = nod, .7, (-1, -.4)
            pose.far = (pose.far[0], pose.far[1] - 8 * nod)
            says.append(pose)
        return poses + says, order + [10, 11, 12, 13, 10, 13]

    def treat(self):
        """Takes a call on it, and nearly bites into the telephone"""
        poses, order = super().treat()
        for near_mouth, mouth, eyes, lift in ((0, 'open', 1, .6), (1, 'open', 1, 0), (1, 'o', 1, 1.4)):
            pose = self.nibbles(.6, mouth, .8, eyes, lift=lift, look=(1.6, .6))
            x, y = self.mouth_at(pose)
            pose.far = (x + 50, y - 8)
            if near_mouth:
                pose.near, pose.bend = (x + 26, y + 30), (1, -1)
                pose.near_holds = Held(telephone(1), x=0, y=-6, turn=-14)
            poses.append(pose)
        return poses, order + [1, 2, *keys((10, 420), (11, 200), (12, 520))]

    def reads(self, pose, t):
        """Aloud"""
        rest = self.rest(True)
        card = (pose.near[0] + 22, pose.near[1])
        pose.near, pose.near_holds, pose.bend = rest.near, rest.near_holds, (-1, -1)
        pose.far, pose.far_holds, pose.far_before = card, holds_at(4, -10, menu_card(), turn=6 + 3 * swing(t)), True
        pose.face.mouth, pose.face.chew = ('open', 'flat', 'laugh', 'open')[int(t * 8) % 4], .6

    def drinks(self, pose, high, sips):
        rest = self.rest(True)
        pose.far, pose.far_holds, pose.far_before = pose.near, pose.near_holds, True
        pose.near, pose.near_holds, pose.bend = rest.near, rest.near_holds, (-1, -1)

    def noise(self):
        """Tells the telephone, and everybody else"""
        poses = []
        for i in range(8):
            shake = swing(i / 4)
            loud = i % 4 < 3
            pose = self.posed(True, .5 + .5 * shake, dict(mouth='shout' if loud else 'open', chew=.5, eyes=0 if i in (1, 2, 5, 6) else 1, lift=.7, turn=6 + 4 * swing(i / 8), spin=i / 4),
                              far=(58 + 8 * shake, -84 - 14 * swing(i / 8)), tilt=-4 + 4 * shake, lean=2 * shake)
            pose.hands, pose.bend = ('fist', 'open'), (-1, 1)
            pose.near_holds = Held(telephone(1), x=2 * shake, y=-4, turn=8 + 5 * shake)
            poses.append(pose)
        return poses, {'main': (80, [*range(1, 9), dict(jumpto=0)])}


guest(4, Salesman(), ('noise',))
