"""The singer: more hair than anyone, a boa of feathers, and a voice."""
from guest import *


MICROPHONE = stroke('M0 12V-16', INK, 10) + stroke('M0 12V-16', '#5a4f6e', 5) + body(ellipse(0, -23, 10), GOLD, stroke('M-10 -23H10M0 -33V-13', dark(GOLD, .3), 2), line=3.6, shade=3, rim=2)


class Singer(Guest):
    skin, hair, shoes, trousers = '#9a5a3c', '#e0508a', GOLD, '#9a5a3c'
    hips, trunk, shoulders, belly, skirt, sleeve = 78, 80, 22, 24, 58, 0
    arm, leg, reach = 11, 12, 74
    skull = ((-40, -6), (-38, 20), (-23, 40), (2, 48), (26, 40), (40, 18), (41, -8), (34, -38), (0, -50), (-34, -38))
    pupil, wide_hair = '#4a2a20', True

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        if not sits:
            pose.far, pose.bend, pose.far_holds = (42, -52 - t), (1, 1), Held(MICROPHONE, y=-6, turn=14)
            pose.far_before = True
        return pose

    def keepsake(self):
        """Glasses like stars"""
        stars = star(-20, 1, 28, 5, .62) + star(20, 1, 28, 5, .62)
        holes = ellipse(-20, 1, 12) + ellipse(20, 1, 12)
        return fill(stars + holes, GOLD, more='fill-rule="evenodd"') + stroke(stars, INK, 4) + stroke(holes, INK, 3)

    def pastime(self, sits):
        """Tries her voice"""
        steps = []
        for i in range(8):
            up, sway = min(1, (i + 1) / 2, (8 - i) / 2), swing(i / 4)
            face = dict(mouth='open' if i % 2 else 'o', chew=i % 4 / 3, eyes=0 if 0 < i < 7 else 1, lift=up, turn=9 - 6 * up, spin=i / 4)
            pose = self.posed(sits, up, face, tilt=6 * sway * up, lean=-2 * sway)
            x, y = self.mouth_at(pose)
            pose.far = between(pose.far, (58 + 6 * sway, -74 - 8 * sway) if sits else (x + 22, y + 30), up)
            pose.bend, pose.hands = (pose.bend[0], 1), ('fist', 'open' if sits else 'fist')
            steps.append((pose, 190))
        return steps

    def mouthful(self):
        """And a verse into the fork"""
        poses, order = super().mouthful()
        verse = []
        for i in range(4):
            sway = (1, 0, -1, 0)[i]
            pose = self.forks(.8, ('laugh', 'open')[i % 2], 1, 0, food='')
            x, y = self.mouth_at(pose)
            pose.near, pose.near_holds = (x + 24, y + 50), holds_at(2, -4, FORK, turn=-12)
            pose.far, pose.far_before, pose.hands, pose.bend = (74 + 10 * sway, -92 - 8 * sway), True, ('fist', 'open'), (1, 1)
            pose.tilt, pose.face.turn, pose.face.lift, pose.face.spin = 7 * sway, 5, 1, i / 4
            verse.append(pose)
        return poses + verse, order + keys(*((n, 150) for n in (10, 11, 12, 13, 10, 11, 12, 13)))

    def treat(self):
        """A microphone that one can eat"""
        poses, order = super().treat()
        for i in range(4):
            sway = (1, 0, -1, 0)[i]
            pose = self.nibbles(.9, ('laugh', 'open')[i % 2], 1, 0, lift=1, turn=5, spin=i / 4)
            x, y = self.mouth_at(pose)
            pose.near, pose.tilt = (x + 22, y + 36), 7 * sway
            pose.far, pose.far_before, pose.hands, pose.bend = (74 + 10 * sway, -92 - 8 * sway), True, ('fist', 'open'), (1, 1)
            poses.append(pose)
        return poses, order + [1, 2, *keys(*((n, 150) for n in (10, 11, 12, 13, 10, 11, 12, 13)))]

    def reads(self, pose, t):
        """Has chosen long ago, and fans herself"""
        x, y = self.mouth_at(pose)
        pose.near, pose.near_holds = (x + 40, y + 46), holds_at(2, -30, menu_card(), turn=-16 + 26 * swing(2 * t))
        pose.face.eyes, pose.face.mouth, pose.tilt, pose.face.spin = 0, 'smile', -6 + 2 * swing(t), 2 * t

    def drinks(self, pose, high, sips):
        """And gargles, for her voice"""
        if high == 1:
            pose.tilt, pose.face.mouth, pose.face.chew, pose.face.spin = -16 - 4 * sips, 'open', sips, .25 + .5 * sips

    def sit_glad(self):
        """Thanks with a song"""
        poses = []
        for i in range(14):
            t = i / 14
            up = ease(min(1, t * 5)) if t < .8 else 1 - ease((t - .8) / .2)
            note = swing(t * 2.5)
            face = dict(mouth='laugh' if .12 < t < .9 else 'smile', eyes=0 if .2 < t < .8 else 1, lift=up, turn=9 - 5 * up, spin=t * 2)
            rest = super().rest(True)
            pose = self.posed(True, up, face, near=between(rest.near, (-58, -96 + 10 * note), up), far=between(rest.far, (40, -80), up), tilt=-5 * up + 4 * note * up, lean=-3 * up)
            pose.bend, pose.hands, pose.far_before = (-1 if up > .4 else 1, 1), ('open' if up > .5 else 'fist', 'fist'), up > .3
            pose.far_holds = Held(MICROPHONE, y=-6, turn=-24) if up > .2 else ''
            poses.append(pose)
        return poses, {'main': (95, [*range(1, 15)])}

    def pattern(self, p, up):
        return tuple(fill(star(x, y, 6, 4, .3), '#fff6c8', .95) for x, y in ((-12, -40), (12, -26), (-18, -8), (8, 6), (26, 24), (-22, 30), (0, 40)))

    def neckwear(self, p, up):
        y = -self.trunk - up + 8
        puffs = [(-32, 10), (-22, 16), (-10, 20), (3, 22), (16, 19), (27, 13), (33, 4)]
        return ''.join(body(star(x, y + d, 14, 9, .78, x * 5), '#fff0f4', line=3.4, shade=4, rim=2) for x, d in puffs)

    def eye(self, x, side, f):
        lash = '' if f.eyes <= .1 else stroke(f'M{x + side * 8} -5l{side * 8} -6M{x + side * 9} 0l{side * 8} -2', '#3a1a33', 3.4)
        return fill(ellipse(x, -7, 11, 9), '#58c4e0', .75) + super().eye(x, side, f) + lash

    def mouth(self, f):
        if f.mouth == 'smile':
            return solid('M-11 25Q-4 19 1 23Q6 19 12 24Q3 37 -11 25z', '#e8324a', line=2.6, shade=0, rim=0) + stroke('M-9 26Q1 28 10 25', '#8a1838', 2)
        return super().mouth(f)

    def behind(self, f):
        sway = 3 * swing(f.spin)
        cloud = [(-26, -66), (2, -76), (32, -66), (56, -44), (66, -14), (58, 14), (-70, -20), (-56, -48), (-74, 10), (-66, 36), (-48, 52)]
        bases = ''.join(stroke(ellipse(x + sway, y, 25), INK, 2 * LINE) for x, y in cloud)
        curls = ''.join(solid(ellipse(x + sway, y, 25), self.hair, stroke(f'M{x - 10 + sway} {y + 5}a12 12 0 1 1 16 6', light(self.hair, .4), 3.6, .75), line=0, shade=7, rim=3) for x, y in cloud)
        return bases + curls + fill(ellipse(0, -14, 58, 52), dark(self.hair, .2))

    def before(self, f):
        fringe = 'M-42 4C-52 -26 -40 -56 -4 -58C34 -60 52 -32 43 0C36 -18 24 -30 8 -34C-14 -30 -34 -18 -42 4z'
        ring = stroke(ellipse(-43, 28, 8, 9), INK, 8) + stroke(ellipse(-43, 28, 8, 9), GOLD, 3.6)
        crown = body('M-26 -50L-30 -76L-14 -62L2 -84L18 -62L34 -76L30 -50Q2 -60 -26 -50z', GOLD, shade=4) + body(ellipse(2, -62, 5), TOMATO, line=3, shade=1, rim=1)
        return ring + body(fringe, self.hair, stroke('M-34 -12C-28 -34 -10 -46 10 -46M38 -12C36 -28 28 -38 18 -44', light(self.hair, .45), 4, .7), shade=5) + crown


guest(9, Singer())
