"""What guests do: the pictures of every state, in the order in which a visit shows them.

A state is a list of poses and the timelines over them. All begin and end near the same rest, so that one can follow
another. Guests differ by giving their own version of a state, or of `rest` for standing and sitting.
"""
from body import *


def holds_at(x, y, *parts, turn=0):
    return Held(*parts, x=x, y=y, turn=turn)


def keys(*pairs):
    """(frame, milliseconds)"""
    return [dict(frame=frame, time=time) for frame, time in pairs]


BREATH = [1, 2, 3, 4, 5, 5, 4, 3, 2]

FORK = (stroke('M0 6V-26', INK, 8) + stroke('M0 6V-26', '#dfe3ea', 3.6) +
        stroke('M-5 -28V-38M0 -28V-40M5 -28V-38M-5 -28H5', INK, 7) + stroke('M-5 -28V-38M0 -28V-40M5 -28V-38M-5 -28H5', '#dfe3ea', 3))
BITE = body(ellipse(0, -41, 9, 7), '#c8713a', line=3.4, shade=3, rim=2)


def menu_card():
    """Its back shows a covered dish, so that one sees which way up it is"""
    card = 'M-27 -34Q0 -40 27 -34V30Q0 24 -27 30z'
    return (body(card, TEAL, stroke('M-20 -26Q0 -31 20 -26V22Q0 17 -20 22z', GOLD, 3)) + fill('M-14 4A14 15 0 0 1 14 4z' + ellipse(0, -14, 3.6), GOLD) +
            stroke('M-17 9H17', light(TEAL, .7), 4.4))


def glass(straw=True, full=1):
    """As it is served: cola, and a straw"""
    d, top = 'M-13 -36H13L10 3Q0 7 -10 3z', 6 - 31 * full
    drink = (fill(f'M-16 {top}H16V10H-16z', '#6d2f2a') + fill(f'M-16 {top}H16V{top + 5}H-16z', '#d9975a')) * (full > 0) + stroke('M-6 -29L-4 -2', '#fff', 3.4, .65)
    return (stroke('M2 -30L-4 -54L-15 -59', INK, 9) + stroke('M2 -30L-4 -54L-15 -59', TOMATO, 4.6)) * straw + body(d, '#e6f3f6', drink, shade=4, rim=1)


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
        deeds = self.pastime(sits)
        acts = keys(*((len(poses) + i, time) for i, (_, time) in enumerate(deeds, 1)))
        return poses + [pose for pose, _ in deeds], {'main': (95, BREATH + [1, 6] + BREATH + acts + BREATH + glance + BREATH + [dict(jumpto=0)])}

    def pastime(self, sits):
        """What this guest does now and then while nothing happens: (pose, milliseconds) of each step"""
        return []

    def stand_happy(self):
        poses, timelines = self.waits(False)
        first = len(poses) + 1
        return poses + self.smiles(), timelines | {'photo': (300, [*keys((first, 640), (first + 1, 900)), dict(jumpto=0)])}

    def smiles(self):
        """For a photo, arm in arm with whoever stands to the right"""
        poses = []
        for t in (0, 1):
            pose = self.posed(False, t, dict(mouth='laugh', turn=3, look=(0, 0), lift=.4, spin=t * .3), tilt=3 + 2 * t, lean=2, far=(self.shoulders + 1, -36 - 2 * t), far_holds='')
            pose.bend = (pose.bend[0], -1)
            poses.append(pose)
        return poses

    def sit_happy(self):
        return self.or_drives(*self.waits(True))

    def or_drives(self, poses, timelines):
        first = len(poses) + 1
        return poses + self.drives(), timelines | {'drive': (300, [*keys((first, 900), (first + 1, 640)), dict(jumpto=0)])}

    def drives(self):
        """Hands at the wheel of what stands at the window"""
        poses = []
        for t in (0, 1):
            pose = self.posed(True, t, dict(look=(2 - 3 * t, 0), turn=9 - 5 * t), tilt=-1 + 2 * t, near=(102, -42 - 4 * t), far=(112, -56 + 4 * t), near_holds='', far_holds='', bend=(1, -1))
            poses.append(pose)
        return poses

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
        """Arms before the chest, a finger and a foot that tap"""
        tap = 5 * max(0, swing(2 * t))
        x, y = self.shoulders - 25, 80 - self.trunk
        pose = self.posed(sits, wave(t) * .6, face, tilt=shake, near=(22 + x, -46 + y), far=(-18 - x, -38 + y + tap * .5), crossed=True, far_before=False)
        pose.bend, pose.feet, pose.near_holds, pose.far_holds = (1, -1), ((0, 0), (0, 0 if sits else tap)), '', ''
        return pose

    def stand_angry(self):
        return self.grumbles(False)

    def sit_angry(self):
        return self.grumbles(True)

    def rages(self, sits):
        """A fist beats the table, or the air while the feet stamp"""
        poses = []
        up_at, down_at = ((66, -102), (84, -26)) if sits else ((70, -108), (48, -58))
        for i in range(10):
            beat, up = i // 5, (0, .55, 1, .95, .4)[i % 5]
            hit = i % 5 == 0
            face = dict(brows=1, mouth='shout' if up > .5 else 'teeth', red=1, eyes=.9, look=(1, 0), spin=i * .3)
            pose = self.posed(sits, up, face, tilt=(3 if beat else -3) * up + 3 * hit, head=(2 * hit, 5 * hit - 3 * up), lean=5 - 5 * up)
            pose.far = between(down_at, up_at, up)
            pose.near = (pose.near[0], pose.near[1] - 4 * up)
            pose.bend, pose.feet = (pose.bend[0], 1 if up > .3 or not sits else -1), ((0, 0), (0, 0))
            if not sits:
                pose.feet = ((0, 13 * up), (0, 0)) if beat else ((0, 0), (0, 13 * up))
            poses.append(pose)
        storm = {'main': (85, [*range(1, 11), dict(jumpto=0)])}
        return poses, storm | {'exit': (70, list(range(1, 11)) + [1])}

    def stand_very_angry(self):
        return self.rages(False)

    def sit_very_angry(self):
        return self.rages(True)

    # Reactions

    joy = ((-66, -106), (72, -108))  # where the hands are thrown
    joy_hands, leap = 'open', 26

    def cheers(self, sits):
        """A jump for joy, or arms thrown up at the table"""
        poses = []
        for i in range(10):
            t = i / (10 if sits else 9)  # who sits lays down the hands in the next state
            high = ease(min(1, t * 3.2)) if t < .6 else 1 - ease((t - .6) / .4)
            jump = 0 if sits else self.leap * max(0, math.sin((t - .12) / .62 * math.pi)) if .12 < t < .74 else 0
            squat = 5 * math.sin(t / .12 * math.pi) if t < .12 else 5 * math.sin((t - .74) / .26 * math.pi) if t > .74 else 0
            wag = 6 * swing(2 * t)
            rest = self.rest(sits)
            pose = self.posed(sits, high, dict(mouth='laugh' if .1 < t < .95 else 'smile', eyes=0 if .25 < t < .75 else 1, lift=high, spin=i * .28),
                              near=between(rest.near, (self.joy[0][0] + wag, self.joy[0][1]), high), far=between(rest.far, (self.joy[1][0] + wag, self.joy[1][1]), high), tilt=wag * .6)
            pose.at = (0, squat - jump)
            pose.feet = ((-4 * high if jump else 0, jump), (4 * high if jump else 0, jump))
            pose.bend = (-1, 1) if high > .3 else pose.bend
            pose.hands = (self.joy_hands, self.joy_hands) if high > .5 else ('fist', 'fist')
            poses.append(pose)
        return poses, {'main': (70, [*range(1, 11)] if sits else [*range(1, 11), 1])}

    def stand_glad(self):
        return self.cheers(False)

    def sit_glad(self):
        return self.cheers(True)

    def stand_hello(self):
        """Under the player's finger: waves at us. "handdown" ends it"""
        poses = []
        rest = self.rest(False)
        beside, above = min(76, self.shoulders - 5 + .74 * self.reach), 13 - self.trunk - .67 * self.reach
        for stage, angle in ((.35, 0), (.8, 0), (1, -14), (1, 0), (1, 14), (1, 22)):
            hand_at = between(rest.far, (beside + angle * .6, above + abs(angle) * .25), stage)
            pose = self.posed(False, stage, dict(mouth='laugh' if stage > .5 else 'smile', turn=9 - 7 * stage, look=(0, -.4), lift=.6 * stage), far=hand_at, tilt=-3 * stage)
            pose.hands, pose.far_holds = ('fist', 'open' if stage > .5 else 'fist'), ''
            pose.bend = (rest.bend[0], 1 if stage > .5 else rest.bend[1])
            poses.append(pose)
        poses.append(self.posed(False, 0))
        return poses, {'main': (75, [1, 2, 3, 4, 5, 6, 5, 4, dict(jumpto=2)]), 'handdown': (75, [4, 2, 1, 7])}

    # At the table

    lip = 28            # how far the mouth is below the eyes
    far_sight = 0       # how far the menu moves to and fro until it can be read

    def mouth_at(self, pose):
        """From the middle of the hips, as hands are"""
        (x, y), (hips_x, hips_y) = self.face_at(pose), self.hips_at(pose)
        return x - hips_x, y - hips_y + self.lip

    def reads(self, pose, t):
        """How this guest holds the menu; t: 0 to 1, from line to line"""

    def drinks(self, pose, high, sips):
        """high: how near the glass is to the mouth"""

    def sit_read_menu(self):
        poses = []
        for i in range(9):
            t = i % 8 / 8
            dip, away = wave(t), self.far_sight * wave(t)
            face = dict(look=(2.2 * math.cos(2 * math.pi * t), 1.1), mouth='o', lift=.7 if i in (3, 4) else 0, turn=10, eyes=i < 8)
            pose = self.posed(True, .5 * dip, face, tilt=2 + 2 * swing(t), bend=(1, -1), far_holds='')
            top = self.mouth_at(self.posed(True, turn=10))[1] + 46
            pose.near, pose.far = (37 + away, top - 4 * dip), (66 + away, top + 2 - 4 * dip)
            pose.near_holds = holds_at(15, -10, menu_card(), turn=4 - 3 * dip)
            self.reads(pose, t)
            poses.append(pose)
        return poses, {'main': (130, [*range(1, 9), 9, *range(2, 9), dict(jumpto=0)])}

    eats_with = 'near'  # this hand

    def eats(self, high, mouth='smile', chew=0, eyes=1, at=(78, -36), beside=(38, 14), holds=''):
        """high: how far the hand is on its way from the table, `at`, to the mouth; beside: where it is then, from there"""
        face = dict(mouth=mouth, chew=chew, look=(1.5, 1.4 - high), eyes=eyes, turn=10)
        pose = self.posed(True, .2, face, lean=6 + 5 * (1 - high), tilt=1 + 3 * (1 - high), head=(0, 1.5 * chew * (mouth == 'chew')))
        x, y = self.mouth_at(pose)
        hand = between(at, (x + beside[0], y + beside[1]), ease(high))
        if self.eats_with == 'near':
            pose.near, pose.near_holds, pose.bend = hand, holds, (1, -1)
        else:
            pose.far, pose.far_holds, pose.bend, pose.far_before = hand, holds, (pose.bend[0], -1), True
        return pose

    def forks(self, high, mouth='smile', chew=0, eyes=1, food=BITE, down=False):
        """With a fork, which turns on its way to the mouth and is brought down empty"""
        turn = 118 - 190 * (ease(high) ** 6 if down else min(1, 1.17 * ease(high)))
        return self.eats(high, mouth, chew, eyes, holds=holds_at(4, -4, FORK, '' if down else food, turn=turn))

    def chews(self):
        """Until the next bite, while the fork goes down"""
        return [self.forks(high, 'chew', chew, eyes, down=True) for high, chew, eyes in ((1, 0, 0), (.7, 1, 1), (.25, 0, 1), (0, 1, 0), (0, 0, 1))]

    def mouthful(self):
        """From the plate to the next bite: (poses, key frames)"""
        poses = [self.forks(0, food=''), self.forks(.35), self.forks(.75, 'open', .6), self.forks(1, 'open', 1), *self.chews()]
        return poses, [1, 2, 3, *keys((4, 130)), 5, 6, 7, 8, 9, 8, 9]

    def sit_eat_from_plate(self):
        poses, order = self.mouthful()
        return poses, self.meal(order)

    def meal(self, order, back=0):
        """At the speeds that chili gives; back: the key frame after the last"""
        order = [*order, dict(jumpto=back)]
        return {'eat': (105, order), 'eatfast': (62, order), 'eatveryfast': (42, order)}

    def nibbles(self, high, mouth='smile', chew=0, eyes=1, **face):
        """With something sweet in the hand"""
        pose = self.eats(high, mouth, chew, eyes, at=(60, -44), beside=(22, 28))
        pose.food = (6, -22)
        pose.face.__dict__.update(face)
        return pose

    def treat(self):
        """From the hand to the next bite: (poses, key frames)"""
        poses = [self.nibbles(*step) for step in ((0,), (.35,), (.75, 'open', .6), (1, 'open', 1), (1, 'chew', 0, 0), (.7, 'chew', 1), (.25, 'chew'), (0, 'chew', 1, 0), (0, 'chew'))]
        return poses, [1, 2, 3, *keys((4, 130)), 5, 6, 7, 8, 9, 8, 9]

    def sit_eat_donut(self):
        poses, order = self.treat()
        return poses, {'eat': (110, [*order, dict(jumpto=0)])}

    def sit_drink(self):
        """Through the straw"""
        poses = []
        for i, (high, mouth) in enumerate(((0, 'smile'), (.4, 'smile'), (.8, 'o'), (1, 'o'), (1, 'o'), (1, 'o'), (.5, 'smile'), (0, 'smile'))):
            suck = i in (3, 5)
            face = dict(mouth=mouth, eyes=0 if high == 1 else 1, turn=10, look=(1.5, 1 - high))
            pose = self.posed(True, high * .5 + .4 * suck, face, near_holds=holds_at(8, -2, glass()), lean=4, tilt=3 * high, head=(0, 2 * suck), bend=(1, -1), far_holds='')
            x, y = self.mouth_at(pose)
            pose.near = between((66, -36), (x + 16, y + 60), ease(high))
            self.drinks(pose, high, suck)
            poses.append(pose)
        return poses, {'eat': (110, [1, 2, 3, 4, 5, 6, 5, 4, 5, 6, 5, 7, *keys((8, 300)), dict(jumpto=0)])}

    def purse(self):
        """What is paid from"""
        return money()

    def sit_ready_to_pay(self):
        poses = []
        for i in range(8):
            wag = swing(i / 8)
            poses.append(self.posed(True, wave(i / 8), dict(turn=4 + 3 * wag, lift=.4, eyes=0 if i == 7 else 1), far=(76 + 4 * wag, -88), far_holds=holds_at(2, -20, self.purse(), turn=12 * wag),
                                    tilt=-2 - 2 * wag, bend=(1, 1), near=(22, -16), near_holds=''))
        return poses, {'main': (95, [*range(1, 8), 1, *range(2, 9), dict(jumpto=0)])}

    def farewell(self, pose, up, wag):
        """What the hands of somebody do who goes content: up and wag are 0 to 1 and -1 to 1"""
        pose.far, pose.far_holds, pose.hands = between(pose.far, (66 + 14 * wag, -112 - 5 * abs(wag)), up), '', ('fist', 'open')
        pose.bend = (pose.bend[0], 1)

    def sit_goodbye(self):
        poses = []
        for high, wag in ((.4, 0), (.85, -.4), (1, -1), (1, 0), (1, 1), (1, 0), (1, -1), (1, 0), (1, 1)):
            pose = self.posed(True, high, dict(mouth='laugh' if high > .5 else 'smile', lift=high, turn=9 - 5 * high, look=(.6, -.3), spin=wag * .2), tilt=3 * wag - 2)
            self.farewell(pose, ease(high), wag)
            poses.append(pose)
        return poses, {'main': (85, [*range(1, 10), 4])}

    STATES = ('stand_happy', 'stand_angry', 'stand_very_angry', 'stand_hello', 'stand_glad', 'sit_happy', 'sit_angry', 'sit_very_angry',
              'sit_glad', 'sit_read_menu', 'sit_eat_donut', 'sit_eat_from_plate', 'sit_drink', 'sit_ready_to_pay', 'sit_goodbye')


def entered(poses, timelines, before):
    """The same state with a frame on the way to it from another pose: hands do not jump"""
    first = poses[0]
    way = between(first, before, .5)
    for part in ('face', 'near_holds', 'far_holds', 'bend', 'food', 'crossed'):
        setattr(way, part, getattr(first, part))
    made = {}
    for name_, (time, order) in timelines.items():
        if name_ not in ('exit', 'handdown', 'drive'):
            order = [dict(jumpto=key_['jumpto'] + 1) if isinstance(key_, dict) and 'jumpto' in key_ else key_ for key_ in order]
            order = [len(poses) + 1] + order
        made[name_] = (time, order)
    return poses + [way], made


def pose_before(person, state):
    """What somebody mostly did who comes into this state"""
    sits = state.startswith('sit')
    if state == 'sit_happy':  # sat down, or had something in the hands
        return person.posed(True, 1, near=(48, -46), far=(62, -48), at=(0, -7), bend=(1, -1))
    if state.endswith('very_angry'):
        return person.crossed(sits, 0, {}, 0)
    if state in ('stand_angry', 'sit_angry', 'sit_read_menu', 'sit_ready_to_pay', 'sit_eat_donut', 'sit_eat_from_plate', 'sit_drink'):
        pose = person.rest(sits)
        pose.near = (pose.near[0], max(pose.near[1], -50))  # from the ear past the chest, not past the face
        return pose
    return None


def figures(folder, person, states, size=(300, 230), foot=(120, 205)):
    """Draws these states of a person into the folder"""
    scale = SCALE * person.size
    for state in states:
        def sheet(state=state):
            poses, timelines = getattr(person, state)()
            before = pose_before(person, state)
            if before:
                poses, timelines = entered(poses, timelines, before)
            poses, timelines = smoothed(poses, timelines)
            frames = []
            for pose in poses:
                anchors = {'face': tuple(round(v * scale) for v in person.face_at(pose))}
                if pose.food:
                    hand = pose.near if person.eats_with == 'near' else pose.far
                    x, y = hand[0] + pose.food[0], hand[1] + pose.food[1]
                    anchors['donut'] = (round((x - 36 + pose.at[0]) * scale), round((y - 15 + pose.at[1]) * scale))
                frames.append((lambda pose=pose: person.draw(pose), anchors))
            return frames, timelines
        figure(f'{folder}/{state}', size, foot, scale, sheet)


def guest(number, person, more=()):
    folder = f'customers/{number:02}'
    figures(folder, person, person.STATES + tuple(more))
    picture(f'{folder}/keepsake', 100, 100)(lambda: group(person.keepsake(), x=50, y=50, scale=SCALE * person.size))
    figure(f'{folder}/legs', (200, 120), (100, 50), SCALE * person.size, lambda: ([(person.legs, {})], {'main': (100, [1])}))
