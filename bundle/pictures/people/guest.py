"""What guests do: the pictures of every state, in the order in which a visit shows them.

A state is a list of poses and the timelines over them. All begin and end near the same rest, so that one can follow
another. Guests differ by giving their own version of a state, or of `rest` for standing and sitting.
"""
from body import *

PUFF = 6  # the frame, from 0, at which steam leaves the ears of the angry


def holds_at(x, y, *parts, turn=0):
    return Held(*parts, x=x, y=y, turn=turn)


def loop(*frames):
    return [*frames, dict(jumpto=0)]


def keys(*pairs):
    """(frame, milliseconds)"""
    return [dict(frame=frame, time=time) for frame, time in pairs]


BREATH = [1, 2, 3, 4, 5, 5, 4, 3, 2]


def calm(blink, extra=()):
    """Breathing of five frames, with a blink and what else comes now and then"""
    return [(90, BREATH + [1] + [blink] + BREATH[1:] + list(extra) + BREATH + [dict(jumpto=0)])]


FORK = (stroke('M0 6V-26', INK, 8) + stroke('M0 6V-26', '#dfe3ea', 3.6) +
        stroke('M-5 -28V-38M0 -28V-40M5 -28V-38M-5 -28H5', INK, 7) + stroke('M-5 -28V-38M0 -28V-40M5 -28V-38M-5 -28H5', '#dfe3ea', 3))
BITE = body(ellipse(0, -41, 9, 7), '#c8713a', line=3.4, shade=3, rim=2)


def menu_card():
    card = 'M-27 -34Q0 -40 27 -34V30Q0 24 -27 30z'
    return (body(card, TEAL, stroke('M-20 -26Q0 -31 20 -26V22Q0 17 -20 22z', GOLD, 3)) + fill(star(0, -4, 12), GOLD) +
            stroke('M-10 12H10', light(TEAL, .6), 3.4))


def glass():
    """As it is served: cola, and a straw"""
    d = 'M-13 -36H13L10 3Q0 7 -10 3z'
    drink = fill('M-16 -25H16V10H-16z', '#6d2f2a') + fill('M-16 -25H16V-20H-16z', '#d9975a') + stroke('M-6 -29L-4 -2', '#fff', 3.4, .65)
    return stroke('M2 -30L8 -54L18 -58', INK, 9) + stroke('M2 -30L8 -54L18 -58', TOMATO, 4.6) + body(d, '#e6f3f6', drink, shade=4, rim=1)


def spectacles(colour, glass='#bfeaff', r=15, space=19):
    rim = ''.join(ellipse(x, 1, r) for x in (-space, space)) + f'M{r - space} -1Q0 -7 {space - r} -1'
    return fill(''.join(ellipse(x, 1, r) for x in (-space, space)), glass, .3) + stroke(rim, INK, 9) + stroke(rim, colour, 4.6)


def daisy(x, y, r, colour, middle=GOLD):
    petals = ''.join(ellipse(x + r * .62 * math.cos(a), y + r * .62 * math.sin(a), r * .42) for a in (k * math.tau / 6 for k in range(6)))
    return stroke(petals, INK, 7) + fill(petals, colour) + body(ellipse(x, y, r * .36), middle, line=2.6, shade=1, rim=1)


def money():
    note = box(-24, -14, 48, 28, 5)
    return group(body(note, '#8fce6a', fill(ellipse(0, 0, 8), '#e9f7c8'), stroke(box(-19, -9, 38, 18, 3), '#5a9a4a', 2), line=3.6, shade=4, rim=2), turn=-14)


class Guest(Person):
    def keepsake(self):
        """What tells the second of a pair from the first, at a face whose eyes are at (0, 0)"""
        return ''

    def rest(self, sits, t=0, **more):
        """t: 0 to 1, how far the chest is filled"""
        pose = Pose(sits, breath=t, tilt=-1 + 2 * t, lean=.8 * t, **more)
        pose.head = (0, -1.2 * t)
        return pose

    def posed(self, sits, t=0, face=None, **more):
        pose = self.rest(sits, t)
        if face:
            pose.face = Face(**face)
        for name_, value in more.items():
            setattr(pose, name_, value)
        return pose

    # Waiting

    def waits(self, sits):
        look = dict(look=(-2.2, 0), turn=2)
        poses = [self.posed(sits, i / 4, dict(spin=i * .1)) for i in range(5)]
        poses += [self.posed(sits, 0, dict(eyes=0)), self.posed(sits, .4, dict(turn=5, eyes=.1)), self.posed(sits, .5, look), self.posed(sits, .9, look)]
        glance = [2, 7, *keys((8, 500), (9, 300), (8, 400)), 7, 2]
        return poses, {'main': (95, BREATH + [1, 6] + BREATH + glance + BREATH + [dict(jumpto=0)])}

    def stand_happy(self):
        return self.waits(False)

    def sit_happy(self):
        return self.waits(True)

    def grumbles(self, sits):
        """Shakes the head and taps"""
        poses = []
        for i in range(9):
            t = i / 9
            face = dict(brows=.7, mouth='frown', red=.35, eyes=.85, turn=9 - 9 * wave(t) if i < 9 else 9, look=(1 - 2 * wave(t), 0))
            poses.append(self.crossed(sits, t, face, 1.2 * swing(2 * t)))
        poses[0].face.eyes = .85
        return poses, {'main': (100, [1, 2, 3, 4, 5, 6, *keys((7, 160)), 8, 9, *keys((1, 260)), dict(jumpto=0)])}

    def crossed(self, sits, t, face, shake):
        """Arms before the chest"""
        tap = 5 * max(0, swing(2 * t))
        pose = self.posed(sits, wave(t) * .6, face, tilt=shake, near=(17, -43), far=(-15, -36 + tap * .4), far_before=False)
        pose.bend, pose.feet, pose.near_holds, pose.far_holds = (1, -1), ((0, 0), (0, 0 if sits else tap)), '', ''
        return pose

    def stand_angry(self):
        return self.grumbles(False)

    def sit_angry(self):
        return self.grumbles(True)

    def rages(self, sits):
        poses = []
        for i in range(10):
            t = i / 10
            shake = swing(3 * t)
            face = dict(brows=1, mouth='shout' if 4 <= i <= 7 else 'teeth', red=1, eyes=.9, look=(1, 0))
            lift = ease(min(1, max(0, wave(t) * 1.4)))
            rest = self.rest(sits)
            near = between(rest.near, (34, -30) if sits else (-46, -34), lift)
            far = between((40, -46), (70, -104), lift)
            face['spin'] = i * .3
            pose = self.posed(sits, .4 + .6 * wave(t), face, near=(near[0], near[1] + 8 * shake * lift), far=(far[0] + 5 * shake, far[1] - 7 * shake),
                              tilt=3 * shake, head=(0, -2 - 2 * abs(shake)), lean=3 * wave(t))
            pose.bend, pose.feet = (rest.bend[0] if lift < .5 else 1, 1), ((0, 0), (0, 0 if sits else 11 * max(0, shake)))
            poses.append(pose)
        storm = {'main': (85, [*range(1, 7), *keys((7, 150)), 8, 9, 10, dict(jumpto=0)])}
        return poses, storm | {'exit': (70, list(range(1, 11)) + [1])}

    def stand_very_angry(self):
        return self.rages(False)

    def sit_very_angry(self):
        return self.rages(True)

    # Reactions

    def cheers(self, sits):
        """A jump for joy, or arms thrown up at the table"""
        poses = []
        for i in range(10):
            t = i / 9
            high = ease(min(1, t * 3.2)) if t < .6 else 1 - ease((t - .6) / .4)
            jump = 0 if sits else 26 * max(0, math.sin((t - .12) / .62 * math.pi)) if .12 < t < .74 else 0
            squat = 5 * math.sin(t / .12 * math.pi) if t < .12 else 5 * math.sin((t - .74) / .26 * math.pi) if t > .74 else 0
            wag = 6 * swing(2 * t)
            rest = self.rest(sits)
            pose = self.posed(sits, high, dict(mouth='laugh' if .1 < t < .95 else 'smile', eyes=0 if .25 < t < .75 else 1, lift=high, spin=i * .28),
                              near=between(rest.near, (-66 + wag, -106), high), far=between(rest.far, (72 + wag, -108), high), tilt=wag * .6)
            pose.at = (0, squat - jump)
            pose.feet = ((-4 * high if jump else 0, jump), (4 * high if jump else 0, jump))
            pose.bend = (-1, 1) if high > .3 else pose.bend
            pose.hands = ('open', 'open') if high > .5 else ('fist', 'fist')
            poses.append(pose)
        return poses, {'main': (70, [*range(1, 11), 1])}

    def stand_glad(self):
        return self.cheers(False)

    def sit_glad(self):
        return self.cheers(True)

    def stand_hello(self):
        """Under the player's finger: waves at us. "handdown" ends it"""
        poses = []
        rest = self.rest(False)
        for stage, angle in ((.35, 0), (.8, 0), (1, -14), (1, 0), (1, 14), (1, 22)):
            hand_at = between(rest.far, (54 + angle * .5, -112 + abs(angle) * .2), stage)
            pose = self.posed(False, stage, dict(mouth='laugh' if stage > .5 else 'smile', turn=9 - 7 * stage, look=(0, -.4), lift=.6 * stage), far=hand_at, tilt=-3 * stage)
            pose.hands, pose.far_holds = ('fist', 'open' if stage > .5 else 'fist'), ''
            pose.bend = (rest.bend[0], 1 if stage > .5 else rest.bend[1])
            poses.append(pose)
        poses.append(self.posed(False, 0))
        return poses, {'main': (75, [1, 2, 3, 4, 5, 6, 5, 4, dict(jumpto=2)]), 'handdown': (75, [4, 2, 1, 7])}

    # At the table

    def sit_read_menu(self):
        poses = []
        for i in range(8):
            t = i / 8
            dip = wave(t)
            face = dict(look=(2.2 * math.cos(2 * math.pi * t), 1.1), mouth='o', lift=.5 if i in (3, 4) else 0, turn=10)
            poses.append(self.posed(True, .5 * dip, face, near=(38, -62 - 4 * dip), far=(66, -60 - 4 * dip), near_holds=holds_at(15, -10, menu_card(), turn=4 - 3 * dip),
                                    tilt=2 + 2 * swing(t), bend=(1, -1), far_holds=''))
        poses.append(self.posed(True, 0, dict(eyes=0, mouth='o', turn=10), near=(38, -62), far=(66, -60), near_holds=holds_at(15, -10, menu_card(), turn=4), tilt=2, bend=(1, -1), far_holds=''))
        return poses, {'main': (130, [*range(1, 9), 9, *range(2, 9), dict(jumpto=0)])}

    def bites(self, at, to, held, chew=4, hold_food=None):
        """A hand brings food from the table to the mouth, which then chews"""
        poses = []
        steps = ((0, 'smile', 0), (.35, 'smile', 0), (.75, 'open', .6), (1, 'open', 1), (1, 'chew', 0), (.7, 'chew', 1), (.25, 'chew', 0), (0, 'chew', 1), (0, 'chew', 0))
        for i, (high, mouth, c) in enumerate(steps):
            near = between(at, to, ease(high))
            face = dict(mouth=mouth, chew=c, look=(1.5, 1.4 - high), eyes=0 if i in (4, 7) else 1, turn=10)
            pose = self.posed(True, .2, face, near=near, lean=6 + 5 * (1 - high), tilt=1 + 3 * (1 - high), head=(0, 1.5 * c * (mouth == 'chew')), bend=(1, -1))
            pose.near_holds, pose.anchor = held(high, i), hold_food and (near[0] + hold_food[0], near[1] + hold_food[1])
            poses.append(pose)
        order = [1, 2, 3, *keys((4, 130)), 5, 6, 7, 8, 9, 8, 9, dict(jumpto=0)]
        return poses, order

    def sit_eat_from_plate(self):
        def fork(high, i):
            return holds_at(4, -4, FORK, BITE if 1 <= i <= 3 else '', turn=118 - 190 * ease(high))
        poses, order = self.bites((78, -36), (52, -78), fork)
        return poses, {'eat': (105, order), 'eatfast': (62, order), 'eatveryfast': (42, order)}

    def sit_eat_donut(self):
        poses, order = self.bites((60, -44), (44, -84), lambda high, i: '', hold_food=(6, -22))
        return poses, {'eat': (110, order)}

    def sit_drink(self):
        poses = []
        for i, (high, mouth) in enumerate(((0, 'smile'), (.4, 'smile'), (.8, 'o'), (1, 'o'), (1, 'o'), (1, 'o'), (.5, 'smile'), (0, 'smile'))):
            suck = i in (3, 5)
            near = between((62, -42), (52, -66), ease(high))
            face = dict(mouth=mouth, eyes=0 if high == 1 else 1, turn=10, look=(1.5, 1 - high))
            poses.append(self.posed(True, high * .5 + .4 * suck, face, near=near, near_holds=holds_at(8, -2, glass(), turn=-12 * high), lean=4, tilt=-3 * high, bend=(1, -1), far_holds=''))
        return poses, {'eat': (110, [1, 2, 3, 4, 5, 6, 5, 4, 5, 6, 5, 7, *keys((8, 300)), dict(jumpto=0)])}

    def sit_ready_to_pay(self):
        poses = []
        for i in range(8):
            wag = swing(i / 8)
            poses.append(self.posed(True, wave(i / 8), dict(turn=4 + 3 * wag, lift=.4, eyes=0 if i == 7 else 1), far=(76 + 4 * wag, -88), far_holds=holds_at(2, -20, money(), turn=12 * wag),
                                    tilt=-2 - 2 * wag, bend=(1, 1), near=(22, -16), near_holds=''))
        return poses, {'main': (95, [*range(1, 8), 1, *range(2, 9), dict(jumpto=0)])}

    STATES = ('stand_happy', 'stand_angry', 'stand_very_angry', 'stand_hello', 'stand_glad', 'sit_happy', 'sit_angry', 'sit_very_angry',
              'sit_glad', 'sit_read_menu', 'sit_eat_donut', 'sit_eat_from_plate', 'sit_drink', 'sit_ready_to_pay')


def entered(poses, timelines, rest):
    """The same state with a frame on the way to it from the rest: hands do not jump"""
    way = between(poses[0], rest, .5)
    way.face, way.near_holds, way.far_holds, way.bend = poses[0].face, poses[0].near_holds, poses[0].far_holds, poses[0].bend
    time, order = timelines['main']
    order = [dict(jumpto=key_['jumpto'] + 1) if isinstance(key_, dict) and 'jumpto' in key_ else key_ for key_ in order]
    return poses + [way], timelines | {'main': (time, [len(poses) + 1] + order)}


ENTERED = ('stand_angry', 'sit_angry', 'sit_read_menu', 'sit_ready_to_pay')


def figures(folder, person, states, size=(300, 230), foot=(120, 205)):
    """Draws these states of a person into the folder"""
    scale = SCALE * person.size
    for state in states:
        def sheet(state=state):
            poses, timelines = getattr(person, state)()
            if state in ENTERED:
                poses, timelines = entered(poses, timelines, person.rest(state.startswith('sit')))
            poses, timelines = smoothed(poses, timelines)
            frames = []
            for pose in poses:
                anchors = {'face': tuple(round(v * scale) for v in person.face_at(pose))}
                if pose.anchor:
                    x, y = pose.anchor
                    anchors['donut'] = (round((x - 36 + pose.at[0]) * scale), round((y - 15 + pose.at[1]) * scale))
                frames.append((lambda pose=pose: person.draw(pose), anchors))
            return frames, timelines
        figure(f'{folder}/{state}', size, foot, scale, sheet)


def guest(number, person, more=()):
    folder = f'customers/{number:02}'
    figures(folder, person, person.STATES + tuple(more))
    picture(f'{folder}/keepsake', 100, 100)(lambda: group(person.keepsake(), x=50, y=50, scale=SCALE * person.size))
    figure(f'{folder}/legs', (200, 120), (100, 50), SCALE * person.size, lambda: ([(person.legs, {})], {'main': (100, [1])}))
