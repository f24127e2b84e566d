"""A round old gentleman: moustache, bowler hat, watch chain. The hat has a will of its own."""
from guest import *

BOWLER = '#6d4a56'


WATCH = body(ellipse(0, -27, 5), GOLD, line=3, shade=1, rim=1) + body(ellipse(0, -12, 13), GOLD, fill(ellipse(0, -12, 9), '#fffaf2'), stroke('M0 -18V-12H5', INK, 2.6), line=3.6, shade=3, rim=2)


def napkin(y):
    cloth_ = f'M-30 {y - 4}Q6 {y + 10} 40 {y - 4}L34 {y + 48}Q6 {y + 64} -22 {y + 48}z'
    return body(cloth_, '#fffaf2', *(stroke(d, TOMATO, 4, .75) for d in (f'M-28 {y + 38}Q6 {y + 52} 38 {y + 38}', f'M-16 {y - 10}L-10 {y + 60}M28 {y - 10}L22 {y + 60}')), shade=5) + \
        body(f'M-28 {y - 2}L-46 {y - 14}L-44 {y + 4}z', '#fffaf2', line=3.6, shade=2, rim=1)


class Gentleman(Guest):
    skin, hair, shoes, trousers = '#f3b596', '#fbf3e6', '#6b3b34', '#6f6280'
    hips, trunk, shoulders, belly, sleeve = 56, 78, 30, 43, .92
    arm, leg, reach = 14, 17, 74
    skull = ((-48, -4), (-49, 22), (-32, 43), (2, 49), (36, 43), (50, 20), (49, -6), (38, -38), (0, -48), (-38, -38))
    eye_size, pupil, pale_brows = .88, '#4a6a4a', True

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        pose.near, pose.far = ((32, -26), (46, -26)) if sits else ((-58, -22), (44, -18))
        if not sits:
            cane = 'M0 76V-6Q0 -16 -9 -15T-17 -5'
            pose.near_holds = stroke(cane, INK, 11) + stroke(cane, WOOD, 5) + stroke('M0 76V68', GOLD, 5)
        return pose

    def pastime(self, sits):
        """Falls asleep, and starts up"""
        def nods(deep, puff):
            return self.posed(sits, 1 - puff, dict(mouth='o', eyes=.55 if deep < .5 else 0, quirk=puff, turn=9), head=(4 * deep, 11 * deep), tilt=9 * deep, lean=4 * deep)
        awake = self.posed(sits, 1, dict(mouth='o', quirk=-1, lift=1.5, look=(0, 0), turn=4), head=(0, -6))
        return [(nods(.3, 0), 420), (nods(.7, 0), 260), *((nods(1, i % 2), 420) for i in range(4)), (awake, 420)]

    def crossed(self, sits, t, face, shake):
        """Consults his watch"""
        pose = super().crossed(sits, t, face | dict(look=(.6, 1.8), turn=face.get('turn', 9)), shake)
        pose.near, pose.near_holds, pose.crossed, pose.hands = (30, -44 - 2 * wave(2 * t % 1)), Held(WATCH, x=6, y=-2), False, ('fist', 'fist')
        pose.far, pose.bend = (46, -26) if sits else (44, -18), (1, -1)
        return pose

    def sit_eat_from_plate(self):
        """Not before his napkin is tied"""
        poses, order = self.mouthful()
        for pose in poses:
            pose.napkin = 1
        ties = []
        for i, (near, far) in enumerate((((44, -46), (66, -48)), ((18, -64), (50, -66)), ((-14, -90), (42, -88)), ((-20, -92), (40, -90)))):
            pose = self.posed(True, .6, dict(turn=8, look=(1, 2 - i), lift=.4 * i, mouth='smile', eyes=0 if i == 3 else 1), near=near, far=far, tilt=-2 * i, bend=(1, -1))
            pose.napkin = 1 if i > 1 else 0
            pose.near_holds = Held(napkin(0), x=16, y=-30) if i < 2 else ''
            ties.append(pose)
        first = len(poses) + 1
        return poses + ties, self.meal([*keys((first, 200), (first + 1, 160), (first + 2, 130), (first + 3, 200), (first + 2, 130), (first + 3, 130)), *order], 6)

    def treat(self):
        """Breathes it in first, as one does with wine"""
        poses, order = super().treat()
        for i in range(4):
            a = i * math.pi / 2
            pose = self.nibbles(1, 'smile', 0, 0, lift=1, turn=7, quirk=.3 * (i % 2))
            pose.near = (pose.near[0] + 12 + 9 * math.cos(a), pose.near[1] - 4 + 6 * math.sin(a))
            pose.tilt = -5 + 2 * math.sin(a)
            poses.append(pose)
        return poses, [1, 2, *keys(*((n, 130) for n in (10, 11, 12, 13, 10, 11, 12, 13))), *order[2:]]

    far_sight = 26

    def drinks(self, pose, high, sips):
        """The fizz lifts his hat"""
        pose.face.quirk = -1 if sips else 0

    def farewell(self, pose, up, wag):
        """Takes off his hat"""
        super().farewell(pose, up, wag)
        if up == 1:
            pose.face.quirk, pose.far_holds = -2, Held(self.bowler(), x=6, y=26, turn=16 + 12 * wag)
            pose.far, pose.hands = (72 + 8 * wag, -98), ('fist', 'fist')

    def keepsake(self):
        """Whiskers and a monocle"""
        whisker = 'M-40 -12C-54 -8 -66 10 -60 22L-66 30L-54 32L-52 42L-40 36C-32 30 -34 8 -34 -6z'
        sides = ''.join(group(body(whisker, self.hair, stroke('M-52 6Q-54 18 -48 26', '#cdbfc0', 3), shade=5), x=x, scale=(side, 1)) for side, x in ((1, 0), (-.8, 2)))
        return sides + stroke('M32 6Q44 24 30 44', INK, 5) + stroke('M32 6Q44 24 30 44', GOLD, 2.4) + stroke(ellipse(19, 1, 14), INK, 8) + stroke(ellipse(19, 1, 14), GOLD, 4)

    def pattern(self, p, up):
        h = self.trunk + up
        shirt = f'M-6 {-h - 6}L8 {-h + 30}L24 {-h - 6}z'
        return (fill(shirt, '#fff6e6'), stroke(f'M-6 {-h - 6}L8 {-h + 32}L24 {-h - 6}M8 {-h + 32}V8', INK, 3.4),
                *(fill(ellipse(15, -h + d, 3.2), GOLD) for d in (44, 58)), stroke(f'M8 {-h + 50}Q26 {-h + 70} 42 {-h + 48}', GOLD, 3.6))

    def neckwear(self, p, up):
        y = -self.trunk - up + 4
        tie = body(f'M9 {y}L-6 {y - 8}V{y + 8}zM9 {y}L24 {y - 8}V{y + 8}z', TOMATO, line=3.4, shade=3, rim=1)
        return napkin(y) if p.napkin else tie

    def behind(self, f):
        return body(smooth((-46, -22), (-56, 0), (-52, 22), (-38, 26), (-30, 0)), self.hair, shade=4)

    def features(self, f):
        wag = 3 * swing(f.spin * 2) - (13 if f.red else 0) + 17 * max(f.quirk, 0)
        top = 22 + (-4 if f.mouth in ('laugh', 'shout', 'open') else 0)
        half = f'M0 {top - 6}C14 {top - 12} 34 {top - 6} 44 {top - 14 - wag}C46 {top + 8} 20 {top + 16} 0 {top + 6}z'
        tache = ''.join(group(body(half, self.hair, stroke(f'M8 {top + 1}Q22 {top + 4} 36 {top - 4}', '#cdbfc0', 2.4), line=3.6, shade=4, rim=2), scale=(s, 1)) for s in (-1, 1))
        return super().features(f) + group(tache, self.big_nose(f), x=f.turn + 3, scale=(.88, 1))

    def big_nose(self, f):
        return body(ellipse(1, 11, 10, 8), mix(self.flush(f), '#f0705a', .35), line=3, shade=3, rim=1.5)

    def mouth(self, f):
        return '' if f.mouth in ('smile', 'frown', 'flat', 'o') else group(super().mouth(f), y=4)

    def before(self, f):
        hop = 17 * f.lift if f.mouth == 'laugh' else 22 if f.quirk < 0 else 9 * abs(swing(f.spin * 2)) if f.red > .6 else 0
        return '' if f.quirk <= -2 else group(self.bowler(), y=-hop, turn=hop * .5)

    def bowler(self):
        brim = 'M-60 -28Q-58 -20 -40 -24Q0 -38 42 -25Q62 -20 64 -30Q52 -37 38 -37H-36Q-52 -36 -60 -28z'
        dome = 'M-42 -30C-46 -72 -26 -86 2 -86C30 -86 48 -72 43 -31Q0 -44 -42 -30z'
        band = solid('M-43 -32Q0 -46 44 -33V-46Q0 -59 -43 -45z', '#473b47', line=0, shade=0, rim=0)
        tinted = fill('M-46 -31Q0 -46 48 -33V-47Q0 -60 -46 -45z', '#473b47', more='tint=".7"')
        return body(dome, BOWLER, tinted, stroke('M-46 -45Q0 -60 48 -47', INK, 3), shade=9) + body(brim, BOWLER, shade=3)


guest(3, Gentleman())
