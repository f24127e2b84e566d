"""Quilla at work in the restaurants: she stands and walks in three directions, with empty hands, one or two full ones.
What she carries is the game's: it lies on her raised palms, the first before her when she walks to the side."""
import quilla
from quilla import *
from waiter import feet, run

quilla.LINE = 4.2  # she is small there

SCALE = .44
STEPS, LEAP = 12, 9  # frames


def arms(carries, swing=0):
    """Her arms from the front: the first full hand is the picture's right one. swing: how far they are in a run"""
    x, y = PALM
    right = ((47, -100), PALM) if carries else ((54, -114 - swing * .2), (44 - abs(swing) * .4, -96 - swing))
    left = ((-47, -100), (-x, y)) if carries > 1 else ((-54, -114 + swing * .2), (-44 + abs(swing) * .4, -96 + swing))
    return dict(left=left, right=right, trays=(carries > 1, carries > 0))


def stands(carries):
    poses = [dict(breath=i / 4) for i in range(5)] + [dict(blink=True)]
    if not carries:
        hips = dict(left=((-58, -112), (-35, -94)), right=((58, -112), (35, -94)))
        poses = [pose | hips for pose in poses]
    else:
        poses = [pose | arms(carries) for pose in poses]
    breath = [1, 2, 3, 4, 5, 5, 4, 3, 2]
    return [lambda pose=pose: front(**pose) for pose in poses], {'main': (85, breath + [1, 6, 6] + breath * 2 + [dict(jumpto=0)])}


def toward(step, carries):
    """Runs to us"""
    s = math.sin(2 * math.pi * step)
    pose = front(lift=feet(step, 1), tilt=2.5 * s, **arms(carries, 15 * s))
    return group(pose, y=-6 * leap(step), turn=1.5 * s, about=(0, -60))


def away(step, carries):
    """and from us"""
    s = math.sin(2 * math.pi * step)
    return group(behind(feet(step, -1), arms(carries, 15 * s), s), y=-6 * leap(step), turn=1.5 * s, about=(0, -60))


def behind(lift, hold, s=0, apart=0, toss=0):
    """Her back; s: -1 to 1, to which side she sways, the rest as for front()"""
    text = ''
    for side_, high in zip((-1, 1), lift):
        x = side_ * (16 + apart * .7)
        text += limb([(side_ * 15, -70), (side_ * (16 + apart), -40 - high * .4), (x, -12 - high)], 13, SKIN)
        back = 'M-11 -12Q-13 3 -10 5H10Q13 3 11 -12z'
        sole = max(0, high - 8) * .5   # is seen when she kicks up her heel
        shoe_ = solid(back, SHOES, line=quilla.LINE, shade=4, rim=2) + stroke('M-10 4H10', LINEN, 2.6)
        text += group(shoe_, solid(ellipse(0, 4, 10, sole), LINEN, line=quilla.LINE * .8, shade=2, rim=0) if sole > 2 else '', x=x + side_, y=-5 - high, turn=-side_ * apart)
    trays = hold.get('trays', (False, False))
    for side_, (elbow, wrist), full in ((-1, hold['left'], trays[0]), (1, hold['right'], trays[1])):
        text += limb([(side_ * 30, -141), elbow, wrist], 12, SKIN)
        text += tray(*wrist, SKIN, quilla.LINE, side_) if full else hand(*wrist, math.degrees(math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0])) + 90, False, -side_)
    sway = 3 * s
    skirt = smooth((-22, -104), (22, -104), (38, -78), (47 + sway, -48), (24, -43), (0, -41), (-24, -43), (-47 + sway, -48), (-38, -78))
    text += solid(skirt, DRESS, stroke(f'M{-48 + sway} -53Q0 -42 {48 + sway} -53', LINEN, 3.8), stroke('M-30 -88Q-36 -66 -38 -50M30 -88Q36 -66 38 -50M0 -92V-46', dark(DRESS, .4), 2.6, .5),
                  line=quilla.LINE, shade=7, rim=3)
    torso = smooth((-31, -150), (0, -156), (31, -150), (30, -126), (24, -100), (0, -97), (-24, -100), (-30, -126))
    text += solid(torso, DRESS, line=quilla.LINE, shade=6, rim=3)
    for side_ in (-1, 1):
        text += solid(ellipse(side_ * 35, -138, 14.5, 13.5), LINEN, line=quilla.LINE, shade=5, rim=2, depth=.24)
    bow = 'M0 -100C-12 -114 -28 -112 -26 -98C-25 -88 -10 -90 0 -98C10 -90 25 -88 26 -98C28 -112 12 -114 0 -100z'
    tails = f'M-3 -98L{-13 + sway} -66L{-4 + sway} -70L0 -94L{5 + sway} -70L{14 + sway} -66L3 -98z'
    text += solid('M-24 -107Q0 -101 24 -107L24 -98Q0 -92 -24 -98z', TOMATO, line=quilla.LINE * .8, shade=3, rim=1)
    text += solid(tails, TOMATO, line=quilla.LINE * .8, shade=3, rim=1.5) + solid(bow, TOMATO, stroke('M0 -106V-92', dark(TOMATO, .4), 3), line=quilla.LINE * .8, shade=4, rim=2)
    text += solid('M-24 -154Q0 -146 24 -154L8 -138Q0 -132 -8 -138z', TOMATO, line=quilla.LINE * .9, shade=4, rim=2)
    hair = smooth((-56, -6), (-54, -44), (0, -66), (54, -44), (57, -4), (51, 28), (30, 44), (0, 48), (-30, 44), (-52, 30))
    strands = stroke('M0 -50Q-4 0 0 40M-24 -46Q-40 -6 -26 34M24 -46Q40 -6 26 34', light(HAIR, .3), 2.8, .6)
    back = ''.join(solid(ellipse(x, 8, 8, 10), SKIN, line=quilla.LINE, shade=3, rim=1) for x in (-54, 54)) + solid(hair, HAIR, strands, line=quilla.LINE, shade=9, rim=3)
    braid = plait([((4 * s + 60 * toss) * (i / 48) ** 2, -168 + i * (1.4 - toss)) for i in range(49)], 15)
    return text + group(back, group(hat(moon=False), x=0, y=-45), x=0, y=-210, turn=1.5 * s, about=(0, 44)) + braid


def over(way, carries, toward_us):
    """Leaps over a counter. way: 0 to 1, from the floor to the floor"""
    high = 4 * way * (1 - way)
    hold = arms(carries) if carries else dict(left=((-62, -130), (-86, -152)), right=((62, -130), (86, -152)))
    pose = dict(lift=(34 * high, 30 * high), apart=34 * high, toss=max(0, way - .3))
    text = front(mouth='laugh', brows=3 * high, **pose, **hold) if toward_us else behind(hold=hold, **pose)
    return group(text, scale=(1.03 - .03 * high, .95 + .05 * high))


def walk(draw, carries):
    return [lambda i=i: draw(i / STEPS, carries) for i in range(STEPS)], run(STEPS)


def runs_or_tunes(carries):
    """Her way to the right, and what she does at the jukebox"""
    frames, timelines = walk(side, carries)
    if carries:
        return frames, timelines
    beats = [lambda i=i: side(i / 8, tunes=True) for i in range(8)]
    return frames + beats, timelines | {'main': (62, [*range(STEPS + 1, STEPS + 9), dict(jumpto=0)])}


def sheet(frames, timelines):
    return [(lambda draw=draw: shadow(0, -2, 46, 9, .42) + draw(), {}) for draw in frames], timelines


def flight(carries, toward_us):
    """The game shows the frame of the place where she is, and her shadow on what is below"""
    return [(lambda i=i: over(i / (LEAP - 1), carries, toward_us), {}) for i in range(LEAP)], {'main': (60, range(1, LEAP + 1))}


for carries in range(3):
    suffix = str(carries or '')
    for state, make in (('stand', stands), ('run_d', lambda n: walk(toward, n)), ('run_u', lambda n: walk(away, n)), ('run_r', runs_or_tunes)):
        figure(f'quilla/{state}{suffix}', (200, 190), (100, 172), SCALE, lambda make=make, n=carries: sheet(*make(n)), tinted=False)
    for state, toward_us in (('leap_d', True), ('leap_u', False)):
        figure(f'quilla/{state}{suffix}', (200, 190), (100, 172), SCALE, lambda n=carries, toward_us=toward_us: flight(n, toward_us), tinted=False)


@picture('restaurants/common/leap_shadow', 48, 14)
def leap_shadow():
    return shadow(24, 7, 22, 5, .6)
