"""The drummer: her crest of hair has the game's colour and a mood of its own."""
from guest import *

STUD = '#e6e2f0'


def stick(turn):
    return Held(stroke('M0 8V-42', INK, 9) + stroke('M0 8V-42', '#e8b878', 4) + fill(ellipse(0, -43, 4.5), INK) + fill(ellipse(0, -43, 2.6), '#e8b878'), y=-4, turn=turn)


class Drummer(Guest):
    skin, hair, shoes, trousers = '#f6cdb4', '#4a3560', '#3f3350', '#5a4f6e'
    hips, trunk, shoulders, belly, sleeve = 76, 72, 23, 21, .92
    arm, leg, reach = 11, 13, 66
    skull = ((-41, -6), (-39, 20), (-24, 40), (2, 47), (27, 40), (41, 18), (42, -8), (35, -38), (0, -49), (-35, -38))
    pupil = '#4f8a5a'

    def keepsake(self):
        """A star painted around one eye"""
        hole = ellipse(-19, 1, 11)
        return fill(star(-19, 1, 34, 5, .56) + hole, '#8a5aa8', more='fill-rule="evenodd"') + stroke(star(-19, 1, 34, 5, .56), INK, 3.4)

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        pose.near_holds = pose.far_holds = stick(20)
        if not sits:
            pose.near, pose.far, pose.bend = (4, -44 - 2 * t), (40, -42 - 2 * t), (1, 1)
            pose.near_holds, pose.far_holds = stick(52), stick(-12)
        return pose

    def pastime(self, sits):
        """Lets a stick turn about her fingers"""
        steps = []
        for i in range(8):
            pose = self.posed(sits, .5, dict(look=(.4, 1.4), mouth='smile' if i < 7 else 'laugh', lift=.5), tilt=2 * swing(i / 4))
            pose.near_holds = stick(52 + 90 * (i + 1))
            steps.append((pose, 90))
        return steps

    def sit_happy(self):
        """Cannot wait without drumming on the table"""
        poses = []
        for i in range(8):
            a, b = abs(swing(i / 8)), abs(math.cos(2 * math.pi * i / 8))
            pose = self.posed(True, .3 * a, dict(eyes=0 if i in (2, 3) else 1, look=(1.5, .8), turn=9, spin=i / 8), near=(38, -34 - 16 * a), far=(58, -36 - 16 * b), tilt=2 * swing(i / 4), head=(0, 1.5 * a))
            pose.near_holds, pose.far_holds, pose.bend = stick(112 - 38 * a), stick(108 - 38 * b), (1, 1)
            poses.append(pose)
        calm_ = [self.posed(True, i / 2, near=(38, -34), far=(58, -36), near_holds=stick(112), far_holds=stick(108), bend=(1, 1)) for i in range(3)]
        beat = [*range(1, 9)]
        return self.or_drives(poses + calm_, {'main': (62, beat * 3 + keys((9, 260), (10, 160), (11, 260), (10, 160)) * 2 + [dict(jumpto=0)])})

    def forks(self, high, mouth='smile', chew=0, eyes=1, food=BITE, down=False):
        """With her sticks"""
        pose = super().forks(high, mouth, chew, eyes, food, down)
        turn = 118 - 190 * (ease(high) ** 6 if down else min(1, 1.17 * ease(high)))
        bite = group(food, y=-6) if food and not down else ''
        pose.near_holds = holds_at(4, -4, group(str(stick(0)), turn=-7, y=4), bite, group(str(stick(0)), turn=9, y=4), turn=turn)
        return pose

    def mouthful(self):
        """And a roll on the table"""
        poses, order = super().mouthful()
        roll = []
        for i in range(4):
            a, b = (i % 2, 1 - i % 2)
            pose = self.posed(True, .4, dict(mouth='chew', chew=a, look=(1.5, 1.2), spin=i / 4, eyes=b), near=(46, -34 - 20 * a), far=(70, -36 - 20 * b), head=(0, 2 * a), bend=(1, 1), lean=4)
            pose.near_holds, pose.far_holds = stick(112 - 44 * a), stick(108 - 44 * b)
            roll.append(pose)
        return poses + roll, order[:8] + keys(*((n, 75) for n in (10, 11, 10, 11, 12, 13, 12, 13))) + [9]

    def treat(self):
        """Sounds a little like a cymbal"""
        poses, order = super().treat()
        for hit in (0, 1):
            pose = self.nibbles(.2, 'laugh' if hit else 'smile', .6, 1 - hit, spin=hit * .3, lift=hit * .6)
            x, y = pose.near
            pose.far, pose.far_holds, pose.far_before, pose.bend = (x + 34, y - 4 - 26 * (1 - hit)), stick(-70 - 44 * hit), True, (1, 1)
            pose.tilt = 5 * hit
            poses.append(pose)
        return poses, order + [1, *keys(*((n, 95) for n in (10, 11, 10, 11, 10, 11))), *keys((10, 200), (11, 240))]

    def reads(self, pose, t):
        """Knocks at each line"""
        knock = abs(swing(t * 2))
        pose.far, pose.far_holds, pose.far_before = (pose.near[0] + 22, pose.near[1]), holds_at(0, -10, menu_card(), turn=5), True
        pose.near, pose.near_holds = (pose.near[0] - 14, pose.near[1] + 14), stick(66 - 34 * knock)

    def drinks(self, pose, high, sips):
        """One stick goes on"""
        pose.far, pose.far_holds, pose.bend = (60, -36 - 16 * (not sips)), stick(108 - 40 * (not sips)), (1, 1)

    def pattern(self, p, up):
        h = self.trunk + up
        return (fill(f'M-3 {-h - 8}L4 8H16L20 {-h - 8}z', '#fffaf2'), *(stroke(f'M-10 {y}H30', '#4a3560', 5) for y in range(-62, 4, 12)), stroke(f'M-3 {-h - 8}L4 8M20 {-h - 8}L16 8', INK, 3.4),
                *(fill(ellipse(x, y, 2.6), STUD) for x, y in ((-16, -h + 8), (-15, -h + 20), (-14, -h + 32))))

    def neckwear(self, p, up):
        y = -self.trunk - up + 2
        return body(f'M-13 {y - 6}Q2 {y + 4} 17 {y - 6}V{y + 3}Q2 {y + 13} -13 {y + 3}z', '#4a3560', line=3.2, shade=1, rim=0) + ''.join(fill(ellipse(x, y + 4 - abs(x - 2) * .25, 2.6), STUD) for x in (-8, 2, 12))

    def eye(self, x, side, f):
        return fill(ellipse(x, 0, 14, 14), '#8a5aa8', .55) + super().eye(x, side, f)

    def behind(self, f):
        return body(smooth((-38, -30), (-46, -10), (-42, 14), (-30, 4)), self.hair, shade=3)

    def before(self, f):
        shaved = clipped(smooth(*self.skull), fill('M-50 4C-38 -14 -30 -30 -8 -34C14 -38 34 -30 50 -16V-70H-50z', self.hair, .75))
        rise = {'laugh': 1.16, 'shout': 1.2, 'teeth': 1.1, 'frown': .8}.get(f.mouth, 1)
        sway = 4 * swing(f.spin)
        crest, spikes = 'M-48 14C-50 -8 -44 -26 -30 -38', 6
        for i in range(spikes):  # a fan from the nape to the forehead
            a = math.radians(-160 + 108 * i / (spikes - 1))
            high = (50 + 30 * math.sin(math.pi * (i + .6) / spikes)) * rise
            tip = (-8 + (44 + high * .62) * math.cos(a) + sway, -20 + (32 + high) * math.sin(a))
            b = math.radians(-160 + 108 * (i + .5) / (spikes - 1))
            gap = (-8 + 54 * math.cos(b) + sway * .5, -20 + 54 * math.sin(b))
            crest += f'L{f_(tip[0])} {f_(tip[1])}' + (f'L{f_(gap[0])} {f_(gap[1])}' if i < spikes - 1 else '')
        crest += 'L26 -40C10 -52 -14 -50 -26 -34C-36 -22 -38 -6 -36 12z'
        rings = ''.join(stroke(ellipse(-47, y, 4, 4.5), INK, 6) + stroke(ellipse(-47, y, 4, 4.5), GOLD, 2.6) for y in (2, 12, 21))
        return shaved + cloth(crest, shade=9) + rings


def f_(v):
    return f'{v:.1f}'


guest(6, Drummer())
