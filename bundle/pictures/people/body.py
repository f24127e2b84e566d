"""The body that all people share: its parts in their order, its joints, and the moods of a face.

A person is a class with a head, a trunk and colours of its own; a pose says where hands, head and feet are. Figures are
drawn in units of their own, SCALE to a pixel, and look to the right. (0, 0) is on the ground between the feet of one who
stands and on the seat's front edge of one who sits; hands are told from the middle of the hips.
"""
import copy

from kit import *

SCALE, LINE = .42, 4.6


# What takes the colour that the game gives: dark of itself, with the colour's light added

def cloth(d, *inside, tint=.68, **look):
    n = name()
    stops = ''.join(f'<stop offset="{at}" stop-color="{colour}" tint="{tint * much:.2f}"/>'
                    for at, colour, much in ((0, '#5d4f5a', 1.12), (.5, '#473b47', 1), (1, '#3a2f3f', .84)))
    return (f'<linearGradient id="{n}" x1="0" y1="0" x2="0" y2="1">{stops}</linearGradient>' +
            solid(d, f'url(#{n})', *inside, **dict(dict(line=LINE, shade=8, rim=3), **look)))


def cloth_stroke(d, width, tint=.68, light_=True):
    colour = '#473b47' if light_ else '#382d3c'
    return stroke(d, colour, width, more=f'tint="{tint if light_ else tint * .72:.2f}"')


def body(d, colour, *inside, **look):
    return solid(d, colour, *inside, **dict(dict(line=LINE, shade=7, rim=3), **look))


def along_curve(points):
    return smooth(*points, closed=False, tension=.55)


def limb(points, width, colour=None, line=LINE):
    """An arm or a leg; without a colour it is of cloth"""
    d = along_curve(points)
    text = stroke(d, INK, width + 2 * line)
    if colour:
        return text + stroke(d, dark(colour, .2), width) + group(stroke(d, colour, width * .7), x=-width * .1, y=-width * .08)
    return text + cloth_stroke(d, width, light_=False) + group(cloth_stroke(d, width * .7), x=-width * .1, y=-width * .08)


def joint(a, b, length, side):
    """Where an arm or leg of this length, from a to b, bends to this side"""
    dx, dy = b[0] - a[0], b[1] - a[1]
    d = math.hypot(dx, dy) or 1
    out = math.sqrt(max(length * length - d * d, 0)) / 2 * side
    return (a[0] + dx / 2 - dy / d * out, a[1] + dy / 2 + dx / d * out)


def between(a, b, t):
    """On the way from a to b: of numbers and of all that holds numbers. What cannot be halved changes halfway."""
    if isinstance(a, (int, float)) and isinstance(b, (int, float)) and not isinstance(a, bool):
        return a + (b - a) * t
    if isinstance(a, tuple) and isinstance(b, tuple):
        return tuple(between(x, y, t) for x, y in zip(a, b))
    if isinstance(a, (Face, Pose, Held)) and type(a) is type(b):
        made = copy.copy(a)
        made.__dict__.update((part, between(getattr(a, part), getattr(b, part), t)) for part in {*a.__dict__, *b.__dict__})
        return made
    return a if t < .5 else b


def smoothed(poses, timelines):
    """The same movement with a pose between every two: (poses, timelines)"""
    poses, known, made = list(poses), {}, {}
    for name_, (time, order) in timelines.items():
        steps = [key_ if isinstance(key_, dict) else dict(frame=key_) for key_ in order]
        places, new = [], []
        for i, step in enumerate(steps):
            places.append(len(new))
            if 'frame' not in step:
                new.append(dict(jumpto=places[step['jumpto']]))
                continue
            after = steps[i + 1] if i + 1 < len(steps) else step
            after = steps[after['jumpto']] if 'jumpto' in after else after
            a, b, length = step['frame'], after['frame'], step.get('time', time)
            if a == b:
                new.append(dict(frame=a, time=length))
                continue
            pair = (min(a, b), max(a, b))
            if pair not in known:
                poses.append(between(poses[pair[0] - 1], poses[pair[1] - 1], .5))
                known[pair] = len(poses)
            half = min(length / 2, time / 2)
            new += [dict(frame=a, time=round(length - half)), dict(frame=known[pair], time=round(half))]
        made[name_] = (time, new)
    return poses, made


def ease(t):
    return t * t * (3 - 2 * t)


def wave(t):
    """0 at 0 and 1, 1 at .5, softly"""
    return .5 - .5 * math.cos(2 * math.pi * t)


def swing(t):
    return math.sin(2 * math.pi * t)


# Faces. Every part may be told apart by its person; (0, 0) is between the eyes of one who looks at us.

MOUTH = '#6a2338'


class Held:
    """What a hand holds, from its wrist"""
    def __init__(self, *parts, x=0, y=0, turn=0):
        self.parts, self.x, self.y, self.turn = ''.join(parts), x, y, turn

    def __str__(self):
        return group(self.parts, x=self.x, y=self.y, turn=self.turn)


class Face:
    """eyes: 0 shut, 1 open; brows: -1 sad to 1 angry; lift: raised brows; look: where the pupils are; red: anger in the
    cheeks; chew: 0 to 1; turn: how far the face is turned to the right; spin: for what moves on a head, in turns; quirk: for
    what only this head does; swoop: (x, y, with a crumb) of a bird before it"""
    swoop = None
    eyes, brows, lift, look, mouth, red, chew, turn, spin, quirk = 1, 0, 0, (1.5, 0), 'smile', 0, 0, 9, 0, 0

    def __init__(self, **more):
        self.__dict__.update(more)


class Person:
    skin, hair, shoes, trousers = '#f2b78f', '#a4502c', '#7a4a3a', '#4a5a8a'
    hips, trunk, shoulders, belly = 78, 80, 25, 27
    arm, leg, reach = 12, 14, 72
    sleeve = .55            # how much of the arm the sleeve covers
    skirt = 0               # how far it hangs below the hips
    pale_brows, wide_hair = False, False
    size = 1
    shirt = None            # a colour of its own; without one it takes the game's
    head_at = (4, -46)      # from the neck to between the eyes
    eye_size, eye_space = 1, 19
    pupil = '#3a2440'

    # Face

    def eye(self, x, side, f):
        s, skin = self.eye_size, mix(self.skin, '#e2433a', f.red * .5)
        if f.eyes <= .1:
            bow = 9 if f.mouth in ('laugh', 'smile', 'chew') else -4
            return stroke(f'M{x - 8 * s} 3Q{x} {3 - bow * s} {x + 8 * s} 3', '#3a1a33', 4.2)
        white = ellipse(x, 1, 9 * s, 11.5 * s)
        px, py = x + f.look[0] * 1.6, 2 + f.look[1] * 2.2
        text = fill(white, '#fffaf2') + clipped(
            white, fill(ellipse(px, py, 6.2 * s, 7.6 * s), self.pupil), fill(ellipse(px - 2.2, py - 3, 2.4 * s), '#fff'),
            self.lid(x, side, f, skin))
        return stroke(white, '#3a1a33', 3.4) + text

    def lid(self, x, side, f, skin):
        down = (1 - f.eyes) * 20
        inner, outer = (down + f.brows * 7, down - f.brows * 3) if f.brows > 0 else (down, down - f.brows * 4)
        left, right = (outer, inner) if side < 0 else (inner, outer)
        edge = f'M{x - 14} {-12 + left}L{x + 14} {-12 + right}'
        if max(left, right) < 1:
            return ''
        return fill(edge + f'V-30H{x - 14}z', dark(skin, .08)) + stroke(edge, '#3a1a33', 3.2)

    def brow(self, x, side, f):
        tilt = f.brows * 6
        inner, outer = -17 + tilt - f.lift * 6, -18 - tilt * .7 - f.lift * 6
        a, b = (outer, inner) if side < 0 else (inner, outer)
        d = f'M{x - 9} {a}Q{x} {(a + b) / 2 - 4 + abs(tilt) * .5} {x + 9} {b}'
        return stroke(d, INK, 9) + stroke(d, self.hair, 4) if self.pale_brows else stroke(d, dark(self.hair, .2), 5.4)

    def mouth(self, f):
        kind, c = f.mouth, f.chew
        if kind == 'smile':
            return stroke('M-11 24Q0 33 11 23', MOUTH, 4)
        if kind in ('laugh', 'shout'):
            d = ('M-14 21Q0 25 14 20Q14 40 0 41Q-13 40 -14 21z' if kind == 'laugh' else
                 'M-12 26Q0 17 13 25Q17 42 1 42Q-15 42 -12 26z')
            return solid(d, '#8a2340', fill('M-16 16h32v10q-16 5 -32 0z', '#fffaf2'), fill(ellipse(0, 43, 9, 7), '#ff7d78'),
                         line=3, shade=0, rim=0)
        if kind == 'flat':
            return stroke('M-10 28Q0 26 10 28', MOUTH, 4)
        if kind == 'frown':
            return stroke('M-11 32Q0 22 11 31', MOUTH, 4)
        if kind == 'teeth':
            d = box(-14, 22, 28, 13, 6)
            return solid(d, '#fffaf2', stroke('M-15 28.5H15M-5 20V36M5 20V36', '#b98', 1.8), line=3, shade=0, rim=0)
        if kind == 'open':
            return solid(ellipse(2, 30, 7.5, 6 + 4 * c), '#8a2340', line=3, shade=0, rim=0)
        if kind == 'lick':
            return stroke('M-11 24Q0 33 11 23', MOUTH, 4) + solid('M2 28Q3 40 11 38Q17 34 11 23Q7 28 2 28z', '#ff7d78', line=2.6, shade=0, rim=0)
        if kind == 'chew':
            return (fill(ellipse(10, 25 - c * 2, 10, 9), light(self.skin, .12)) + stroke(f'M-8 {28 - c * 2}Q0 {31 + c * 3} 9 {27 - c}', MOUTH, 4))
        return stroke('M-6 28Q0 31 6 28', MOUTH, 4)

    def cheeks(self, f):
        glow = '#ff6a5c' if f.red < .5 else '#e8322c'
        return halo(-24, 20, 15, glow, .7) + halo(24, 20, 15, glow, .7)

    def nose(self, f):
        return fill(ellipse(4, 13, 6, 5), dark(self.skin, .16)) + fill(ellipse(2.6, 11.6, 3, 2.4), light(self.skin, .3))

    def features(self, f):
        e = self.eye_space
        return group(self.cheeks(f), self.eye(-e, -1, f), self.eye(e, 1, f), self.brow(-e, -1, f), self.brow(e, 1, f), self.mouth(f),
                     self.nose(f), x=f.turn, scale=(1 - abs(f.turn) * .008, 1))

    def flush(self, f):
        """The skin of an angry head"""
        return mix(self.skin, '#e2433a', f.red * .45)

    skull = ((-45, -6), (-43, 20), (-27, 41), (2, 48), (30, 41), (45, 18), (46, -8), (38, -38), (0, -50), (-38, -38))

    def ear(self, f, x=-44):
        return body(ellipse(x, 9, 8, 10), self.flush(f), stroke(f'M{x - 3} 5q5 1 3 8', dark(self.skin, .4), 2.4), shade=3, rim=1.5)

    def head(self, f):
        skull = smooth(*self.skull)
        return (self.behind(f) + self.ear(f) + body(skull, self.flush(f), depth=.2) + clipped(skull, self.features(f)) + self.before(f))

    def head_from_behind(self, f):
        return ''

    def behind(self, f):
        """Hair and hat behind the face"""
        return ''

    def before(self, f):
        """and before it"""
        return ''

    # Trunk, arms, legs

    def coat(self, p, up):
        """The trunk above (0, 0), the middle of the hips"""
        s, b, h = self.shoulders, self.belly, self.trunk + up
        hem = [(b - 1, -2), (0, 5), (-b + 1, -2)]
        if self.skirt and not p.sits:
            w = b + self.skirt * .38
            hem = [(b + 2, -14), (w, self.skirt), (0, self.skirt + 6), (-w, self.skirt), (-b - 2, -14)]
        shape = smooth((-s, -h + 6), (0, -h - 3), (s, -h + 6), (b + 1, -h * .5), *hem, (-b, -h * .5))
        return self.cover(shape, *self.pattern(p, up))

    def cover(self, d, *inside, **look):
        return body(d, self.shirt, *inside, **look) if self.shirt else cloth(d, *inside, **look)

    def pattern(self, p, up):
        return ()

    def neckwear(self, p, up):
        return ''

    def on_back(self, p, up):
        """What is worn behind the trunk and the arms"""
        return ''

    def hand(self, x, y, turn, kind):
        """The wrist is at (x, y); the hand points up"""
        skin = self.skin
        if kind == 'open':
            fingers = [f'M{a * .6} -8L{a} {b}' for a, b in ((-9, -18), (-3, -22), (4, -21), (10, -16))] + ['M-4 -3L-13 -9']
            text = ''.join(stroke(d, INK, 6.4 + 2 * LINE) for d in fingers) + stroke(ellipse(0, -6, 9, 9), INK, 2 * LINE)
            text += ''.join(stroke(d, skin, 6.4) for d in fingers) + solid(ellipse(0, -6, 9, 9), skin, line=0, shade=3, rim=1.5)
        else:
            text = body(smooth((-9, -4), (-8, -14), (0, -18), (9, -13), (9, -3), (0, 2)), skin, shade=4, rim=2)
            text += stroke('M3 -15Q6 -10 4 -6', dark(skin, .35), 2, .7)
        return group(text, x=x, y=y, turn=turn)

    def arm_(self, shoulder, wrist, side, kind, shade=0):
        elbow = joint(shoulder, wrist, self.reach, side)
        points = [shoulder, elbow, wrist]
        skin = dark(self.skin, shade)
        text = limb(points, self.arm, skin)
        if self.sleeve:
            t = self.sleeve
            end = between(shoulder, elbow, t * 2) if t < .5 else between(elbow, wrist, t * 2 - 1)
            sleeve = [shoulder, elbow, end] if t > .5 else [shoulder, end]
            text = (text if t < 1 else '') + limb(sleeve, self.arm + 5, self.shirt and dark(self.shirt, shade))
        angle = math.degrees(math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0])) + 90
        return text, self.hand(*wrist, angle, kind)

    def leg_(self, hip, foot, shade=0, knee_side=-1):
        """A standing leg; foot: where its sole is"""
        ankle = (foot[0] - 1, foot[1] - 12)
        text = limb([hip, joint(hip, ankle, self.hips - 13.5, knee_side), ankle], self.leg, dark(self.trousers, shade))
        return text + self.shoe(*foot, dark(self.shoes, shade))

    def shoe(self, x, y, colour, turn=0):
        return group(body('M-10 -12Q-13 0 -11 0H15Q18 -8 5 -11L2 -14z', colour, stroke('M-12 -2H18', light(colour, .4), 3), shade=4, rim=2),
                     x=x, y=y, turn=turn)

    def legs(self):
        """The legs of one who sits; (0, 0) is the seat's front edge"""
        text = shadow(2, 70, 34, 8, .38)
        for x, shade in ((9, .22), (0, 0)):
            colour = dark(self.trousers, shade)
            text += limb([(-34 + x, -13), (-2 + x, -12), (2 + x, 24), (0 + x, 56)], self.leg + 2, colour) + self.shoe(x + 1, 71, dark(self.shoes, shade))
        if self.skirt:
            text += self.cover(smooth((-58, -24), (-20, -28), (10, -24), (20, -8), (22, 22), (8, 28), (-10, 24), (-16, 4), (-40, 2), (-58, -2)))
        return text

    # The whole

    def hips_at(self, p):
        return (-36 + p.at[0], -15 + p.at[1]) if p.sits else (p.at[0], -self.hips + p.at[1])

    def face_at(self, p):
        """Where one is between the eyes"""
        def turned(x, y, degrees):
            a = math.radians(degrees)
            return x * math.cos(a) - y * math.sin(a), x * math.sin(a) + y * math.cos(a)

        (hx, hy), (nx, ny) = self.hips_at(p), turned(1, -self.trunk - 2.6 * p.breath, p.lean)
        x, y = turned(self.head_at[0] + p.face.turn, self.head_at[1], p.tilt)
        return hx + nx + p.head[0] + x, hy + ny + p.head[1] + y

    def draw(self, p):
        up = 2.6 * p.breath
        sits = p.sits
        hx, hy = self.hips_at(p)
        s, h = self.shoulders, self.trunk + up
        neck = (1, -h)
        lean = math.radians(p.lean)

        def leant(x, y):
            return x * math.cos(lean) - y * math.sin(lean), x * math.sin(lean) + y * math.cos(lean)

        near, near_hand = self.arm_(leant(-s + 4, -h + 14), p.near, p.bend[0], p.hands[0])
        far, far_hand = self.arm_(leant(s - 5, -h + 13), p.far, p.bend[1], p.hands[1], .14)
        far_hand = group(str(p.far_holds), x=p.far[0], y=p.far[1]) + far_hand
        near_hand = group(str(p.near_holds), x=p.near[0], y=p.near[1]) + near_hand
        trunk = group(self.coat(p, up), self.neckwear(p, up), turn=p.lean)
        load = group(self.on_back(p, up), turn=p.lean)
        nx, ny = leant(*neck)
        head = group(self.head_from_behind(p.face) if p.view == 'back' else self.head(p.face), x=nx + self.head_at[0] + p.head[0], y=ny + self.head_at[1] + p.head[1], turn=p.tilt, about=(-self.head_at[0], -self.head_at[1]))
        throat = limb([leant(0, -h + 8), (nx, ny - 6)], 15, dark(self.skin, .18))
        text = ''
        if not sits:
            near_ground = 1 - min(lift for _, lift in p.feet) / 90
            if not p.over:
                text = shadow(hx + 1, -1, (self.belly + 22) * near_ground, 9 * near_ground, round(.42 * near_ground, 2))
            for i, (x, lift) in reversed(list(enumerate(p.feet))):
                side = -9 if i == 0 else 10
                text += self.leg_((hx + side, hy + 2), (x + side, -lift), (0, .2)[i])
        front = near + near_hand if not p.near_behind else ''
        far_all = far + far_hand
        if p.view == 'front':
            return text + group(throat, trunk, far, near, head, far_hand, near_hand, x=hx, y=hy)
        if p.view == 'back':
            return text + group(far, far_hand, near, near_hand, throat, trunk, head, x=hx, y=hy)
        if self.wide_hair and p.far[1] < -h:
            p.far_before = True
        body_ = ('' if p.far_before or p.crossed else far_all) + (near + near_hand if p.near_behind else '') + throat + trunk
        body_ += (far_all if p.crossed else '') + head + (far_all if p.far_before else '') + front
        return text + group(load, body_, x=hx, y=hy)


class Pose:
    """near, far: the wrists of the arm that is nearer to us and of the other, from the middle of the hips"""
    def __init__(self, sits=False, **more):
        self.sits, self.at, self.breath, self.lean, self.tilt, self.head = sits, (0, 0), 0, 0, 0, (0, 0)
        self.near, self.far = ((22, -16), (36, -17)) if sits else ((-33, -12), (31, -12))
        self.bend, self.hands, self.feet = (1, -1) if sits else (1, -1), ('fist', 'fist'), ((0, 0), (0, 0))
        self.near_holds = self.far_holds = ''
        self.near_behind = self.far_before = False
        self.crossed = False    # the arms, before the chest
        self.view = 'turned'    # or 'front', 'back'
        self.over = False       # something on which the shadow falls
        self.face = Face()
        self.food = None        # where its middle is, from the wrist
        self.napkin = 0         # tied before the chest: 1
        self.__dict__.update(more)
