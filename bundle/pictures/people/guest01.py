"""A boy of ten whose cap has a propeller. It turns as he feels."""
from guest import *


class Boy(Guest):
    skin, hair, shoes, trousers = '#f6c09a', '#d9652b', '#ee4b45', '#5b6ea8'
    hips, trunk, shoulders, belly, reach = 66, 70, 23, 25, 53

    def rest(self, sits, t=0, **more):
        pose = super().rest(sits, t, **more)
        if not sits:  # thumbs behind his back
            pose.near, pose.far, pose.bend = (-29, -9), (27, -9), (1, -1)
        return pose

    def pastime(self, sits):
        """Blows a bubble of gum until it bursts in his face"""
        steps = [(self.posed(sits, size, dict(mouth='o', quirk=size, look=(.8, 1.6 * size), lift=size, turn=9), tilt=-2 * size), time)
                 for size, time in ((.25, 170), (.5, 170), (.42, 130), (.75, 200), (.68, 130), (1, 520))]
        burst = self.posed(sits, .2, dict(mouth='o', quirk=2, look=(0, 1), lift=1.4, brows=-.6), tilt=3, head=(-3, 0))
        return steps + [(burst, 620), (self.posed(sits, 0, dict(mouth='lick', eyes=0)), 300)]

    def purse(self):
        """All that he has saved"""
        pink = '#ff9fb8'
        legs = ''.join(body(box(x, 8, 8, 12, 3), pink, line=3.2, shade=1, rim=0) for x in (-13, 5))
        coin = body(ellipse(-1, -17, 8), GOLD, line=3, shade=1, rim=1)
        pig = body(ellipse(0, 0, 22, 15), pink, stroke('M-6 -11H5', INK, 3), line=3.6, shade=4, rim=2)
        ear = body('M6 -12L15 -21L17 -9z', pink, line=3, shade=1, rim=0)
        return legs + coin + pig + ear + body(ellipse(22, 0, 5, 7), '#ff7f9f', line=3, shade=0, rim=1) + fill(ellipse(12, -4, 2.6), INK)

    def sit_eat_from_plate(self):
        """The fork is an aeroplane, and may land only after a loop"""
        poses, _ = self.mouthful()
        loop = []
        for i in range(5):
            a = math.radians(40 - 72 * i)
            pose = self.forks(.5, 'laugh' if i < 4 else 'open')
            pose.near = (106 + 20 * math.cos(a), -96 + 24 * math.sin(a))
            pose.near_holds = holds_at(0, -4, FORK, BITE, turn=math.degrees(a))
            pose.face.look, pose.face.spin, pose.tilt = (2.4, math.sin(a)), i * .4, 3 * math.cos(a)
            loop.append(pose)
        return poses + loop, self.meal([1, 2, 10, 11, 12, 13, 14, 3, *keys((4, 130)), 5, 6, 7, 8, 9, 8, 9])

    def treat(self):
        """A flying saucer, which comes down on his head first"""
        poses, order = super().treat()
        flight = []
        for (x, y), mouth, look in (((104, -84), 'laugh', (2.4, 0)), ((96, -132), 'laugh', (2, -2.4)), ((46, -166), 'o', (.6, -2.6)), ((18, -146), 'laugh', (0, -2.6)), ((22, -150), 'smile', (0, -2.6))):
            pose = self.nibbles(.5, mouth, .7, look=look, lift=.8, spin=len(flight) * .4)
            pose.near, pose.tilt, pose.near_behind = (x, y), (4, 2, -2, 0, 0)[len(flight)], len(flight) > 0
            flight.append(pose)
        return poses + flight, [1, 10, 11, 12, *keys((13, 260), (14, 200), (13, 200)), 12, 11, *order[1:]]

    def reads(self, pose, t):
        """Upside down, and tries to follow"""
        pose.near_holds = holds_at(15, -10, menu_card(), turn=176 + 6 * swing(t))
        pose.tilt, pose.face.lift = 16 + 9 * swing(t), 1

    def drinks(self, pose, high, sips):
        """Blows, which is more fun"""
        if high == 1:
            foam = ''.join(body(ellipse(x, y - 7 * sips, r + 1.5 * sips), '#f0c08a', line=3, shade=2, rim=1.5) for x, y, r in ((-11, -40, 6), (13, -39, 7), (4, -47, 8), (17, -52, 5)))
            pose.near_holds, pose.face.eyes, pose.face.lift = holds_at(8, -2, glass(), foam), 1, .9 * sips

    leap = 42  # the cap pulls

    def pattern(self, p, up):
        # white stripes on his shirt
        return tuple(stroke(f'M-40 {y}Q0 {y + 7} 40 {y}', '#fff3df', 7) for y in (-52, -34, -16))

    def keepsake(self):
        """His sister's bunches"""
        bunch = 'M0 0C-26 -14 -36 8 -24 30Q-16 22 -12 34Q-2 22 2 4z'
        return ''.join(group(body(bunch, self.hair, stroke('M-8 4Q-22 10 -18 24', light(self.hair, .4), 3), shade=4), body(ellipse(-1, 2, 7), TEAL, line=3.4, shade=2, rim=1), x=-6 + side * 44, y=4, scale=(-side, 1), turn=-side * 52) for side in (-1, 1))

    def behind(self, f):
        tuft = 'M-38 -28C-62 -22 -62 14 -50 26L-46 16L-42 30L-34 16L-30 -20z'
        return body(tuft, self.hair, shade=5)

    def before(self, f):
        side = 'M-47 -14C-48 2 -40 8 -36 12C-38 0 -30 -8 -26 -20z'
        fringe = 'M-38 -24C-20 -8 -12 -20 -6 -12C2 -6 10 -18 18 -12C28 -10 38 -14 42 -26L34 -40H-34z'
        freckles = ''.join(fill(ellipse(x + f.turn, y, 1.8), '#c8693a', .8) for x, y in ((-27, 14), (-21, 18), (-30, 20), (22, 18), (28, 14), (30, 20)))
        return freckles + body(side, self.hair, shade=3, rim=2) + body(fringe, self.hair, shade=4, rim=2) + self.cap(f) + self.gum(f)

    def gum(self, f):
        pink, x = '#ff8fb8', f.turn + 3
        if f.quirk > 1:
            return body(star(x, 24, 25, 7, .62), pink, line=3, shade=3, rim=2)
        r = 25 * f.quirk
        shine = fill(ellipse(x + r * .15, 27 - r * .1, r * .2, r * .28), '#fff', .8)
        return body(ellipse(x + r * .5, 27 + r * .35, r), pink, shine, line=3, shade=4, rim=2) if r > 2 and f.mouth == 'o' else ''

    def cap(self, f):
        dome = 'M-47 -22C-50 -62 -24 -74 0 -74C26 -74 50 -62 46 -22Q0 -34 -47 -22z'
        seams = stroke('M-18 -27Q-22 -56 0 -74Q22 -56 20 -27', '#2f2534', 3, .7)
        brim = 'M-2 -32Q40 -36 62 -20Q66 -10 56 -12Q34 -22 0 -20z'
        return self.propeller(f) + cloth(dome, seams) + body(brim, GOLD, shade=4) + body(ellipse(0, -75, 6, 4.5), GOLD, shade=2, rim=1)

    def propeller(self, f):
        r = 31 * math.cos(f.spin * math.pi)
        blades = ''.join(body(smooth((0, -88), (s * abs(r) * .6, -95), (s * (abs(r) + 2), -90), (s * abs(r) * .6, -84)), colour, shade=2, rim=1.5)
                         for s, colour in ((-1, TOMATO), (1, SKY)) if abs(r) > 4)
        return stroke('M0 -74V-90', INK, 9) + stroke('M0 -74V-90', GOLD, 3.4) + blades


guest(1, Boy())
