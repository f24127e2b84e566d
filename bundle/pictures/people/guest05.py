"""The wanderer: everything he owns is on his back, and he is always hungry."""
from guest import *


PAN = stroke('M0 0V18', INK, 9) + stroke('M0 0V18', '#8a8698', 4) + body(ellipse(0, 30, 14), '#a8a4b6', fill(ellipse(0, 30, 9), '#8a8698'), shade=4, rim=2)


class Wanderer(Guest):
    skin, hair, shoes, trousers = '#e9a982', '#8a4a2a', '#8a5a34', '#7a8a5a'
    hips, trunk, shoulders, belly, sleeve = 66, 76, 26, 27, .9
    arm, leg, reach = 12, 15, 68
    pupil = '#3a5a3a'

    def pastime(self, sits):
        """His stomach speaks"""
        steps = []
        for i in range(8):
            x, y = math.cos(i * math.pi / 2), math.sin(i * math.pi / 2)
            pose = self.posed(sits, .5 + .5 * y, dict(mouth='lick', look=(2, 1.6), lift=.8, eyes=0 if i in (5, 6) else 1), near=(4 + 11 * x, -34 + 9 * y), tilt=2 + x)
            pose.bend = (1, pose.bend[1])
            steps.append((pose, 150))
        return steps

    def rages(self, sits):
        """Beats his pan"""
        poses, timelines = super().rages(sits)
        for i, pose in enumerate(poses):
            pose.far_holds = Held(group(PAN, scale=1.2), y=-8, turn=(-72, -120, -170, -155, -105)[i % 5])
        return poses, timelines

    def purse(self):
        """His last coin"""
        return body(ellipse(0, 0, 18), GOLD, stroke(ellipse(0, 0, 12), dark(GOLD, .25), 2.6), fill(star(0, 0, 9), '#fff3c4'), shade=4, rim=3)

    lip = 34

    def reads(self, pose, t):
        """All of it, please"""
        pose.face.mouth, pose.face.lift = 'lick', .9
        pose.far, pose.bend = (10 + 12 * math.cos(t * math.tau), -32 + 9 * swing(t)), (1, -1)
        pose.crossed = True

    def drinks(self, pose, high, sips):
        """Without a straw, to the last drop"""
        x, y = self.mouth_at(pose)
        pose.near = between((66, -36), (x + 40, y + 14), ease(high))
        pose.near_holds, pose.tilt = holds_at(2, -4, glass(False, 1 - .85 * high), turn=-78 * ease(high) - 8 * sips), -13 * ease(high)

    def treat(self):
        """Bite after bite, and then licks his lips"""
        poses, _ = super().treat()
        poses += [self.nibbles(.7, 'lick', 0, eyes, look=(2, 1.6), lift=.8) for eyes in (1, 0)]
        return poses, [1, 3, 4, 6, 4, 6, 5, 4, 5, 6, 4, 5, 6, *keys((10, 320), (11, 160), (10, 200))]

    def sit_eat_from_plate(self):
        """With a fork in each hand, and no pause"""
        poses = []
        for i in range(8):
            near, far = max(0, math.cos(i * math.pi / 4)) ** .7, max(0, -math.cos(i * math.pi / 4)) ** .7
            full = i in (0, 4)
            pose = self.forks(near, 'open' if full else 'chew', 1 if full else i % 2, food=BITE if i in (7, 0) else '')
            x, y = self.mouth_at(pose)
            pose.far, pose.far_before, pose.bend = between((92, -32), (x + 44, y + 10), ease(far)), far > .3, (1, -1)
            pose.far_holds = holds_at(4, -4, FORK, BITE if i in (3, 4) else '', turn=110 - 182 * ease(far))
            pose.tilt, pose.lean, pose.face.lift = (2, 5)[i > 3], 9, .5 * full
            poses.append(pose)
        return poses, self.meal([*range(1, 9)])

    def keepsake(self):
        """Flowers at the cap"""
        return ''.join(daisy(*flower) for flower in ((-36, -34, 15, '#ff8ab0'), (-8, -42, 17, '#fffaf2'), (22, -36, 15, '#8fd4ff'))) + spectacles('#c98a4a')

    def on_back(self, p, up):
        h, sway = self.trunk + up, p.tilt * .6
        sack = smooth((-20, -h - 14), (-58, -h - 10), (-66, -h * .5), (-60, -8), (-24, 0), (-10, -40))
        mat = group(body(box(-74 + sway, -h - 36, 62, 24, 12), SKY, stroke(ellipse(-62 + sway, -h - 24, 5), dark(SKY, .4), 3), shade=5, rim=3),
                    *(stroke(f'M{x + sway} {-h - 37}V{-h - 11}', '#7a4a2a', 5) for x in (-46, -24)))
        pan = '' if p.far_holds else group(PAN, x=-66, y=-h * .55, turn=3 * p.tilt + 6)
        pocket = body(box(-60, -34, 30, 26, 8), '#b5763c', stroke('M-60 -26H-30', INK, 3), shade=3, rim=1.5)
        return body(sack, '#c98a4a', stroke(f'M-62 {-h * .62}Q-40 {-h * .56} -14 {-h * .66}', '#7a4a2a', 4), shade=9) + pocket + mat + pan

    def pattern(self, p, up):
        h = self.trunk + up
        return (stroke(f'M7 {-h}V10', INK, 3), stroke(f'M-18 {-h - 4}Q-24 -44 -14 -4', INK, 10), stroke(f'M-18 {-h - 4}Q-24 -44 -14 -4', '#b5763c', 5),
                *(fill(ellipse(13, -h + d, 2.8), '#fff3df') for d in (22, 38, 54)))

    def behind(self, f):
        return body(smooth((-40, -20), (-52, 4), (-48, 30), (-34, 36), (-24, 0)), self.hair, shade=4)

    def before(self, f):
        beard = 'M-46 12C-48 42 -24 64 6 62C34 62 50 42 47 12C42 18 36 23 29 22C20 16 2 16 -6 22C-20 27 -38 24 -46 12z'
        chewing = stroke(f'M-8 {28 - f.chew * 2}Q0 {32 + f.chew * 4} 9 {27 - f.chew}', MOUTH, 4)
        mouth_ = group(chewing if f.mouth == 'chew' else super().mouth(f), x=f.turn, y=7, scale=.92)
        beard_ = body(beard, self.hair, stroke('M-26 34Q-22 48 -12 52M4 46V56M24 34Q24 46 18 52', light(self.hair, .3), 3, .6), shade=6)
        bob = 3 * swing(f.spin)
        dome = 'M-46 -20C-50 -62 -24 -76 0 -76C26 -76 50 -60 46 -20Q0 -36 -46 -20z'
        hat = cloth(dome, *(stroke(f'M-60 {y}Q0 {y - 14} 60 {y}', '#fff3df', 5) for y in (-42, -56)), shade=8) + body('M-50 -16Q0 -34 50 -16V-32Q0 -52 -50 -32z', '#fff3df', *(stroke(f'M{x} -50V-10', '#d9c2b0', 2.4) for x in range(-44, 50, 9)), shade=3)
        pompom = body(star(bob, -84 + abs(bob) * .5, 15, 10, .8), '#fff3df', shade=5)
        return beard_ + mouth_ + fill(ellipse(f.turn + 5, 13, 7, 6), mix(self.skin, '#e2433a', .35)) + pompom + hat

    def mouth(self, f):
        return ''

    def nose(self, f):
        return ''


guest(5, Wanderer())
