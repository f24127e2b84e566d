"""The film star: a quiff, dark glasses, and teeth that glint."""
from guest import *


class FilmStar(Guest):
    skin, hair, shoes, trousers = '#e0a273', '#f0c04a', '#fffaf2', '#fff3df'
    hips, trunk, shoulders, belly, sleeve = 84, 84, 31, 22, .95
    arm, leg, reach = 12, 14, 78
    skull = ((-41, -8), (-40, 18), (-28, 40), (2, 52), (30, 40), (42, 18), (42, -8), (36, -38), (0, -48), (-36, -38))

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        if not sits:  # one hand on the hip, the other shows who is meant
            pose.near, pose.far, pose.bend = (-30, -14), (43, -58 - t), (1, 1)
        return pose

    def pastime(self, sits):
        """Lifts his glasses and winks at somebody"""
        steps = []
        for up, wink, time in ((.4, 0, 90), (.8, 0, 90), (1, 0, 300), (1, 1, 480), (1, 0, 160), (.5, 0, 110)):
            pose = self.posed(sits, up, dict(quirk=up + wink, turn=9 - 6 * up, look=(0, 0)), tilt=-3 * up - 3 * wink)
            x, y = self.mouth_at(pose)
            pose.far, pose.bend, pose.far_before = between(pose.far, (x + 40, y - 24), up), (pose.bend[0], 1), True
            steps.append((pose, time))
        return steps

    def sit_eat_from_plate(self):
        """Throws each bite up, and catches it with his teeth"""
        throw = [self.forks(0, food='')]
        for hand, bite, mouth, tilt in ((.15, (0, -22), 'smile', 0), (.5, (-2, -52), 'open', -4), (.3, (-28, -104), 'open', -14), (.2, (-62, -92), 'laugh', -16), (.1, None, 'chew', -6)):
            pose = self.forks(hand, mouth, 1, food='')
            pose.near_holds = holds_at(4, -4, FORK, turn=60 - 90 * hand) if not bite else Held(str(holds_at(4, -4, FORK, turn=60 - 90 * hand)), group(BITE, x=bite[0] + 18, y=bite[1] + 18))
            pose.tilt, pose.face.look, pose.face.turn = tilt, (1, -2), 8
            throw.append(pose)
        grin = self.forks(0, 'smile', food='')
        grin.face.turn, grin.face.quirk, grin.tilt = 3, 0, -3
        chews = self.chews()[3:]
        return throw + chews + [grin], self.meal([1, 2, 3, 4, 5, 6, 7, 8, 7, 8, *keys((9, 480))])

    def treat(self):
        """Tosses it, and doesn't even look"""
        poses, order = super().treat()
        for (x, y), hand, face in (((8, -20), .2, {}), ((22, -66), .5, dict(look=(1, -2))), ((16, -112), .35, dict(turn=2, mouth='laugh', quirk=.6)), ((20, -66), .3, dict(turn=0, mouth='laugh', quirk=.6)), ((6, -22), .15, dict(turn=2, mouth='smile'))):
            pose = self.nibbles(hand, **face)
            pose.food, pose.tilt = (x, y), -3 if 'quirk' in face else 0
            poses.append(pose)
        return poses, [1, 10, 11, *keys((12, 160)), 13, *keys((14, 300)), *order[1:]]

    def reads(self, pose, t):
        """Signs it"""
        pen = stroke('M0 4L12 -20', INK, 10) + stroke('M0 4L12 -20', GOLD, 4.6)
        pose.far, pose.far_holds, pose.far_before = (pose.near[0] + 24, pose.near[1]), holds_at(0, -10, menu_card(), turn=5), True
        pose.near, pose.near_holds = (pose.near[0] + 2 + 16 * t, pose.near[1] + 20 + 6 * swing(3 * t)), Held(pen, x=8, y=-14)
        pose.face.mouth, pose.face.turn = 'smile', 8

    def drinks(self, pose, high, sips):
        """Looks over his glasses who is watching"""
        if sips:
            pose.face.mouth, pose.face.look, pose.face.turn, pose.face.eyes = 'open', (2.4, -.6), 7, 1

    def purse(self):
        return ''.join(group(money(), turn=turn, about=(-14, 14)) for turn in (34, 8, -18))

    def keepsake(self):
        """A hat for the wide plains"""
        crown = 'M-44 -24C-46 -60 -40 -92 -18 -88Q-4 -80 10 -88C32 -92 40 -60 40 -24z'
        brim = 'M-76 -42Q-58 -14 -2 -20Q52 -14 72 -42Q66 -6 -2 -6Q-70 -6 -76 -42z'
        return body(crown, '#fff3df', fill('M-60 -40Q-2 -34 60 -40V-27Q-2 -21 -60 -27z', TOMATO), shade=7) + body(brim, '#fff3df', shade=4)

    def pattern(self, p, up):
        h = self.trunk + up
        return (fill(f'M-6 {-h - 8}L9 {-h + 44}L26 {-h - 8}z', '#fffaf2'), stroke(f'M-8 {-h - 8}L9 {-h + 46}L28 {-h - 8}M9 {-h + 46}V10', INK, 3.4),
                fill(star(-14, -h + 34, 8), GOLD), stroke(star(-14, -h + 34, 8), INK, 2))

    def neckwear(self, p, up):
        y = -self.trunk - up
        scarf = f'M-20 {y}Q4 {y + 14} 26 {y}Q28 {y + 10} 14 {y + 14}L8 {y + 30}L2 {y + 14}Q-18 {y + 10} -20 {y}z'
        return body(scarf, TOMATO, *(fill(ellipse(x, y + d, 2), '#fffaf2') for x, d in ((-8, 8), (4, 11), (16, 7), (8, 20))), line=3.6, shade=3, rim=1.5)

    def eye(self, x, side, f):
        if f.quirk > .3 or f.red > .6 or f.mouth == 'open':  # the glasses are elsewhere
            return super().eye(x, side, Face(**f.__dict__ | dict(eyes=0)) if f.quirk > 1.5 and side > 0 else f)
        return ''

    def features(self, f):
        down = 17 if f.red > .6 else 9 if f.mouth == 'open' else -24 * min(f.quirk, 1)
        glass = ''.join(body(f'M{s * 4} -11Q{s * 20} -16 {s * 36} -10Q{s * 37} 12 {s * 21} 13Q{s * 5} 12 {s * 4} -11z', '#3b2a5c',
                             fill(f'M{s * 20 - 12} 8l12 -24h7l-12 24z', '#8f7bd0', .8), line=3.6, shade=0, rim=0) for s in (-1, 1))
        shades = stroke('M-6 -8Q0 -12 6 -8M-36 -8H-56', INK, 5) + glass
        return super().features(f) + group(shades, x=f.turn, y=down, scale=(.9, 1))

    def nose(self, f):
        return stroke('M5 10Q9 17 3 18', dark(self.skin, .4), 3.4)

    def mouth(self, f):
        if f.mouth == 'smile':
            d = 'M-13 22Q2 27 17 19Q16 35 3 36Q-9 36 -13 22z'
            glint = fill(star(12, 24, 9 + 9 * (f.quirk > 1), 4, .22), '#fff') if f.turn < 4 and f.eyes else ''
            return solid(d, '#fffaf2', line=3, shade=0, rim=0) + glint
        return super().mouth(f)

    def behind(self, f):
        return body(smooth((-34, -36), (-47, -14), (-46, 8), (-38, 18), (-26, 0)), dark(self.hair, .15), shade=4)

    def before(self, f):
        quiff = 'M-44 -8C-54 -30 -50 -54 -34 -62C-34 -78 -6 -92 22 -84C48 -80 66 -58 54 -40C50 -54 40 -56 34 -50C36 -40 36 -32 33 -27C10 -36 -14 -36 -31 -24C-36 -20 -38 -8 -38 4z'
        combed = ''.join(stroke(d, c, 3.6, .8) for d, c in (('M-30 -34C-24 -58 4 -72 34 -66', light(self.hair, .6)), ('M-14 -38C-4 -56 16 -60 42 -54', dark(self.hair, .25)), ('M-38 -30C-38 -52 -20 -66 -2 -72', dark(self.hair, .25))))
        return body(quiff, self.hair, combed, shade=8)


guest(8, FilmStar())
