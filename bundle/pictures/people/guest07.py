"""The strong man of the fair, as wide as he is high, who always has his napkin on. He wears colours of his own; only his
belt and his wristbands take the game's."""
from guest import *

LEOPARD = '#f2a53c'


KNIFE = stroke('M2 -4V-24', INK, 9) + stroke('M2 -4V-24', '#dfe3ea', 4) + body('M-2 -26V-56Q10 -54 8 -26z', '#dfe3ea', line=3.4, shade=2, rim=1)


def ham(meat):
    """Held at its bone, which is all that is left of it without meat"""
    bone = 'M0 8V-46' + ellipse(-5, -50, 4) + ellipse(5, -50, 4)
    text = stroke(bone, INK, 16) + stroke(bone, '#fff3df', 8)
    if meat:
        text += body(smooth((-8, -14), (-25, -40), (-20, -70), (4, -80), (27, -66), (26, -36), (8, -14)), '#b8592f', stroke('M-12 -44Q-12 -62 2 -68', '#f0a868', 5), shade=7)
    return text


class StrongMan(Guest):
    skin, hair, shoes, trousers = '#eda27c', '#7a2f2a', '#8a4a2f', '#eda27c'
    hips, trunk, shoulders, belly, sleeve = 48, 88, 46, 54, 0
    arm, leg, reach = 21, 19, 84
    head_at = (6, -38)
    skull = ((-36, -6), (-40, 18), (-30, 38), (2, 44), (34, 38), (43, 16), (39, -8), (30, -34), (0, -43), (-30, -34))
    eye_size, eye_space, size = .78, 15, 1.12

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        pose.near, pose.far = ((36, -38), (66, -40)) if sits else ((-62, -22), (60, -24))
        if sits:  # knife and fork stand ready
            pose.near_holds, pose.far_holds, pose.bend = group(FORK, x=2, y=-12, scale=1.15), KNIFE, (1, 1)
        return pose

    joy, joy_hands = ((-64, -124), (72, -124)), 'fist'

    def pastime(self, sits):
        """Beats time for his dinner, or shows what he has and kisses it"""
        steps = []
        if sits:
            for i in range(8):
                a, b = 15 * (i % 2), 15 * (1 - i % 2)
                pose = self.posed(True, .5, dict(mouth='laugh' if i > 3 else 'smile', look=(2, 1.4), lift=.6), head=(0, 2 * (i % 2)), tilt=4 * (i % 2) - 2)
                pose.near, pose.far = (pose.near[0], pose.near[1] + 6 - a), (pose.far[0], pose.far[1] + 6 - b)
                steps.append((pose, 130))
            return steps
        for up, mouth, turn, time in ((.5, 'smile', 4, 100), (1, 'laugh', -4, 260), (.85, 'laugh', -4, 130), (1, 'laugh', -4, 260), (1, 'o', -14, 420), (.5, 'smile', 2, 120)):
            pose = self.posed(False, up, dict(mouth=mouth, turn=turn, look=(-2, 0), eyes=0 if mouth == 'o' else 1, lift=up), tilt=-8 * (mouth == 'o'))
            pose.near, pose.bend = between(pose.near, (-62, -122), up), (-1, pose.bend[1])
            steps.append((pose, time))
        return steps

    def sit_eat_from_plate(self):
        """A whole ham in one bite. The bone he throws over his shoulder"""
        def grips(high, mouth, meat, chew=0, eyes=1, **face):
            pose = self.eats(high, mouth, chew, eyes, at=(80, -40), beside=(46, 26), holds=holds_at(-2, -6, ham(meat), turn=64 - 122 * high))
            pose.face.__dict__.update(face)
            return pose
        poses = [grips(0, 'smile', 1), grips(.5, 'laugh', 1, lift=.6), grips(1, 'shout', 1, lift=1.2), grips(1, 'chew', 0, eyes=0, quirk=1), grips(.72, 'chew', 0, quirk=1)]
        for i, (chew, eyes) in enumerate(((1, 1), (0, 1), (1, 0), (0, 0))):
            pose = self.eats(0, 'chew', chew, eyes, at=((-30, -118), (12, -60), (40, -44), (58, -40))[i])
            pose.near_holds = holds_at(-46, -34, ham(0), turn=-150) if i == 0 else ''
            pose.bend, pose.face.quirk = (-1, 1) if i == 0 else (1, -1), (1, .9, .7, .4)[i]
            poses.append(pose)
        gulp = self.eats(0, 'laugh', 0, 1, at=(70, -40))
        gulp.head, gulp.face.lift = (0, -5), 1
        return poses + [gulp], self.meal([1, 2, *keys((3, 190)), 4, *keys((5, 160)), 6, 7, 8, 9, 8, 9, *keys((10, 260))])

    def treat(self):
        """Lifts it like a weight, twice. Then it is gone in one bite, nearly"""
        poses, order = super().treat()
        for up, mouth, eyes in ((0, 'frown', .8), (.5, 'teeth', .5), (1, 'laugh', 1), (1, 'smile', 0)):
            pose = self.nibbles(0, mouth, .5, eyes, lift=up, turn=6, red=.5 * (up == .5))
            pose.near, pose.tilt, pose.lean = between((-52, -66), (-66, -142), up), 4 * up, 2
            pose.bend = (-1, pose.bend[1])
            poses.append(pose)
        return poses, [1, 10, 11, *keys((12, 260), (13, 160)), 11, 10, 11, *keys((12, 260), (13, 160)), *order[2:]]

    def reads(self, pose, t):
        """Small print"""
        pose.near = (pose.near[0] + 14, pose.near[1] - 6)
        pose.near_holds, pose.face.eyes = holds_at(6, -24, group(menu_card(), scale=.66), turn=4 * swing(t)), min(pose.face.eyes, .62)
        pose.face.brows, pose.head = .3, (10, 2)

    def drinks(self, pose, high, sips):
        """In one gulp, and is there no more?"""
        x, y = self.mouth_at(pose)
        pose.near = between((74, -40), (x + 44, y + 12), ease(high))
        pose.near_holds, pose.tilt = holds_at(0, -12, glass(False, high < 1), turn=-120 * ease(high)), -16 * ease(high)

    def keepsake(self):
        band = 'M-43 -26Q-4 -34 33 -26L35 -13Q-4 -21 -44 -13z'
        return body(band, TOMATO, *(fill(ellipse(x, -23, 3), '#fff6e0') for x in (-32, -18, -4, 10, 24)), line=4, shade=3, rim=2) + body('M-42 -22L-62 -32L-58 -18zM-42 -18L-60 -6L-46 -6z', TOMATO, line=4, shade=2, rim=1)

    def coat(self, p, up):
        h, s, b = self.trunk + up, self.shoulders, self.belly
        shape = smooth((-s, -h + 12), (0, -h - 2), (s, -h + 12), (b + 1, -h * .42), (b - 6, -4), (0, 6), (-b + 6, -4), (-b, -h * .42))
        fur = f'M{-s - 12} {-h - 20}L{-s + 22} {-h - 8}Q4 {-h * .62} {s + 20} {-h * .66}V30H{-s - 20}z'
        spots = ''.join(group(stroke('M-5 -2A6 5 0 1 1 4 4', '#7a3f22', 3.6), x=x, y=y, turn=x * 7)
                        for x, y in ((-36, -66), (-18, -54), (-40, -42), (2, -42), (24, -50), (40, -40), (-24, -30), (14, -26), (36, -24)))
        belt = f'M{-b - 8} -17Q0 -3 {b + 8} -17V0Q0 15 {-b - 8} 0z'
        return body(shape, self.skin, fill(fur, LEOPARD), stroke(fur, INK, 4), spots, fill(belt, '#473b47', more='tint=".7"'), stroke(belt, INK, 4), shade=12, rim=4) + \
            body(box(-4, -12, 22, 18, 5), GOLD, line=3.6, shade=3, rim=1.5)

    def neckwear(self, p, up):
        y = -self.trunk - up
        napkin = f'M-30 {y + 2}Q4 {y + 16} 34 {y + 2}Q30 {y + 24} 6 {y + 46}Q-18 {y + 26} -30 {y + 2}z'
        return body(napkin, '#fffaf2', *(stroke(f'M{x} {y - 10}V60', TOMATO, 3, .6) for x in (-16, 2, 20)), *(stroke(f'M-40 {y + d}H40', TOMATO, 3, .6) for d in (14, 30)), shade=4)

    def hand(self, x, y, turn, kind):
        band = body(box(-13, 0, 26, 13, 4), '#473b47', fill('M-20 -5H20V20H-20z', '#473b47', more='tint=".7"'), shade=3, rim=1.5)
        return group(band, x=x, y=y, turn=turn) + group(super().hand(0, 0, 0, kind), x=x, y=y, turn=turn, scale=1.3)

    def features(self, f):
        drop = 5 if f.mouth in ('laugh', 'shout', 'open', 'teeth') else 0
        up = -12 if f.red < .3 else 2
        half = f'M0 {17}C10 13 20 {17} 27 {18}C36 {18} 40 {10 + up * .4} 34 {4 + up * .3}C46 {2 + up * .3} 46 {24} 30 {27}C16 30 6 26 0 24z'
        tache = ''.join(group(body(half, self.hair, line=3.4, shade=3, rim=1.5), scale=(s, 1)) for s in (-1, 1))
        mouth_ = group(super().mouth(f), y=3 + drop, scale=.9)
        return super().features(f) + group(mouth_, tache, fill(ellipse(1, 12, 7, 6), dark(self.skin, .2)), x=f.turn + 2, scale=.84)

    def mouth(self, f):
        return ''

    def before(self, f):
        lock = 'M4 -44C-10 -54 -8 -66 4 -66C12 -66 14 -56 6 -56'
        return stroke(lock, INK, 12) + stroke(lock, self.hair, 5.4) + stroke('M-24 -30Q-16 -36 -8 -37', '#fff', 5, .6)


guest(7, StrongMan())
