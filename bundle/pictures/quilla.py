"""Quilla, who runs the restaurants. She stands on (0, 0) and is about 330 high; what screens need is scaled from that.

Her signs, in every view and size: the puffy cook's hat with its striped band, the plait over one shoulder with the gold
ribbon, the moon on her hat, the red neckerchief, the teal dress under a striped apron.
"""
from body import joint
from kit import *
from waiter import gait, leap, tray

SKIN, HAIR, LINEN, DRESS, SHOES = '#d68f63', '#5b2a3f', '#fff3df', TEAL, '#c8403f'
LINE = 3.2


def limb(points, width, colour, outline=True):
    """An arm or a leg along its points"""
    d = smooth(*points, closed=False, tension=.5)
    text = stroke(d, INK, width + 2 * LINE) if outline else ''
    return (text + stroke(d, dark(colour, .2), width) +
            group(stroke(d, colour, width * .74), x=-width * .11, y=-width * .06))


def hand(x, y, turn=0, open_=False, side=1):
    """A soft hand; open, it shows its fingers. The wrist is at (x, y), the hand points up"""
    fingers = [(-8, -17), (-3, -21), (3, -20.5), (8, -16)] if open_ else []
    thumb = f'M{-5 * side} -4L{-12 * side} -11' if open_ else f'M{-3 * side} -4L{-7 * side} -9'
    palm = ellipse(0, -7, 8.5, 9.5)
    lines = [f'M{a * .55} -8L{a} {b}' for a, b in fingers] + [thumb]
    text = ''.join(stroke(d, INK, 5.6 + 2 * LINE) for d in lines) + stroke(palm, INK, 2 * LINE)
    text += ''.join(stroke(d, SKIN, 5.6) for d in lines) + solid(palm, SKIN, line=0, shade=3, rim=1.5)
    if not open_:
        text += stroke('M2 -14Q4 -10 3 -7', dark(SKIN, .35), 1.4, .7)
    return group(text, x=x, y=y, turn=turn)


# The head, seen from the front; (0, 0) is between the eyes

def eye(x, side, closed, look=0, down=0, wide=0):
    """look, down: where the pupil is; wide: 0 to 1, how much it is startled"""
    if closed:
        return stroke(f'M{x - 9} 4Q{x} 11 {x + 9} 4', '#3a1a33', 3.2)
    if wide:
        return startled_eye(x, side, look, down, wide)
    white = ellipse(x, 2, 9.8, 12.2)
    iris, paint = gradient('#2e1430', '#7a3d2c', '#c97a3a')
    text = fill(white, '#fffaf2')
    text += clipped(white, iris, fill(ellipse(x + look, 3.4 + down, 7.7, 9.6), paint), fill(ellipse(x + look, 3 + down, 4, 5.4), '#200d24'),
                    fill(f'M{x - 12} -14h24v8q-12 -4 -24 0z', '#5a1a5e', .2))
    text += fill(ellipse(x + look - 2.8, -1.6 + down, 2.9, 3.4), '#fff') + fill(ellipse(x + look + 3, 7.4 + down, 1.6), '#fff', .85)
    lash = f'M{x - 10.6} -1Q{x - 7} -11.6 {x + side} -11.6T{x + 10.6} -1'
    text += stroke(lash, '#3a1a33', 3.4)
    return text + stroke(f'M{x + side * 10.4} -2l{side * 4.6} -4M{x + side * 8.4} -6.4l{side * 3.4} -4.4', '#3a1a33', 2.4)


def startled_eye(x, side, look, down, wide):
    white = ellipse(x, 1, 10.5 + wide, 13 + 2.5 * wide)
    iris, paint = gradient('#2e1430', '#7a3d2c', '#c97a3a')
    r = 7 - 2.6 * wide
    pupil = iris + fill(ellipse(x + look, 2 + down, r, r * 1.2), paint) + fill(ellipse(x + look, 2 + down, r * .55, r * .7), '#200d24')
    return (stroke(white, '#3a1a33', 5) + fill(white, '#fffaf2') + clipped(white, pupil) + fill(ellipse(x + look - 1.8, -.8 + down, 1.9, 2.2), '#fff') +
            stroke(f'M{x + side * 11} -6l{side * 5} -5M{x + side * 8} -10l{side * 3.4} -5', '#3a1a33', 2.4))


def hat(width=47, moon=True):
    """The band sits on (0, 0)"""
    w = width
    puff = (f'M{-w * .86} -16C{-w * 1.5} -22 {-w * 1.42} -62 {-w * .82} -58C{-w * .66} -84 {-w * .02} -86 {w * .1} -68'
            f'C{w * .5} -88 {w * 1.1} -74 {w * 1.02} -50C{w * 1.42} -46 {w * 1.3} -16 {w * .86} -16z')
    folds = stroke(f'M{-w * .42} -18Q{-w * .52} -36 {-w * .36} -50M{w * .06} -18Q{w * .02} -34 {w * .1} -46M{w * .5} -18Q{w * .62} -34 {w * .52} -46',
                   '#d9a98f', 2.6, .8)
    text = solid(puff, LINEN, folds, line=LINE, shade=10, rim=4, depth=.24)
    band = f'M{-w * .92} -20Q0 -30 {w * .92} -20L{w * .9} 1Q0 -9 {-w * .9} 1z'
    bars = ''.join(fill(f'M{f(-w + (i + .5) * w / 5.5)} -32h{f(w / 11)}v40h{f(-w / 11)}z', TOMATO) for i in range(11))
    text += solid(band, LINEN, bars, line=LINE, shade=4, rim=1.5)
    if not moon:
        return text
    moon = 'M4 -26A11 11 0 1 0 11 -9A9 9 0 1 1 4 -26z'
    return text + solid(moon, GOLD, line=2.4, shade=3, rim=1.5)


def plait(points, size):
    """A plait along a line, its ribbon at the end"""
    places = along(points, size * .86)
    text = ''
    for i, (x, y, turn) in reversed(list(enumerate(places))):
        r = size * (1 - .45 * i / len(places))
        strand = f'M0 {f(-r * .62)}C{f(r * .9)} {f(-r * .9)} {f(r * 1.1)} {f(r * .2)} 0 {f(r * .8)}C{f(-r * 1.1)} {f(r * .2)} {f(-r * .9)} {f(-r * .9)} 0 {f(-r * .62)}z'
        text += group(solid(strand, HAIR, line=LINE, shade=4, rim=2),
                      stroke(f'M{f(-r * .5)} {f(-r * .3)}Q{f(-r * .2)} {f(r * .2)} 0 {f(r * .5)}', light(HAIR, .35), 1.8, .6), x=x, y=y, turn=turn - 90)
    x, y, turn = places[-1]
    r = size * .5
    end = group(solid(f'M-4 0Q-9 12 -2 20Q7 13 4 0z', HAIR, line=LINE, shade=3, rim=1),
                solid(box(-7, -4, 14, 8, 4), GOLD, line=LINE * .8, shade=3, rim=1.5), x=x, y=y + r, turn=(turn - 90) * .6)
    return end + text


def lips(mouth):
    """Her mouth: smile, laugh, and what only comics need"""
    if mouth == 'smile':
        return stroke('M-13 27Q0 38 13 27', '#6a2338', 3.2) + stroke('M-15 25l2.5 2.6M15 25l-2.5 2.6', '#6a2338', 2.6)
    if mouth == 'o':
        return solid(ellipse(0, 33, 6.5, 8), '#8a2340', fill(ellipse(0, 39, 5, 4), '#ff7d78'), line=2.2, shade=0, rim=0)
    if mouth == 'worried':
        return stroke('M-13 33Q-8 27 -3 31T6 31T14 32', '#6a2338', 3.2)
    if mouth == 'crooked':
        return stroke('M-11 31Q2 34 13 25', '#6a2338', 3.2) + stroke('M14 22l2 4', '#6a2338', 2.6)
    if mouth == 'teeth':
        return solid('M-16 26Q0 30 16 26Q15 38 0 39Q-15 38 -16 26z', '#fffaf2', stroke('M-17 32.5H17M-8 24V40M0 24V40M8 24V40', '#c9a9a8', 1.4), line=2.4, shade=0, rim=0)
    d = 'M-16 25Q0 30 16 25Q15 43 0 44Q-15 43 -16 25z'
    return solid(d, '#8a2340', fill('M-17 22h34v8q-17 5 -34 0z', '#fffaf2'), fill(ellipse(0, 45, 10, 7), '#ff7d78'),
                 line=2.2, shade=0, rim=0)


def face(blink=False, mouth='smile', look=0, brows=0, down=0, wide=0, cross=0, wink=False):
    """brows: how high; cross: how far their inner ends are down; wink: one eye of two is closed"""
    cheeks = halo(-27, 21, 16, '#ff6a5c', .75) + halo(27, 21, 16, '#ff6a5c', .75)
    text = cheeks + ''.join(fill(ellipse(x, y, 1.1), dark(SKIN, .4), .55) for x, y in ((-30, 15), (-25, 18), (-33, 20), (30, 15), (25, 18), (33, 20)))
    text += eye(-20, -1, blink, look, down, wide) + eye(20, 1, blink or wink, look, down, wide)
    text += stroke(f'M-30 {-17 - brows - cross}Q-21 {-23.5 - brows} -12 {-18.5 - brows + cross}M12 {-18.5 - brows + cross}Q21 {-23.5 - brows} 30 {-17 - brows - cross}', HAIR, 4)
    text += stroke('M-2.5 16Q1 19.5 4.5 16', dark(SKIN, .4), 2.6)
    return text + lips(mouth)


def head(blink=False, mouth='smile', look=0, brows=0, with_hat=True, **more):
    back = smooth((-56, -6), (-54, -44), (0, -66), (54, -44), (57, -4), (51, 28), (30, 44), (-30, 44), (-52, 30))
    text = solid(back, HAIR, line=LINE, shade=9, rim=3)
    ears = ''.join(solid(ellipse(x, 8, 8, 10), SKIN, line=LINE, shade=3, rim=1.5) +
                   solid(ellipse(x * 1.03, 20, 3.6), GOLD, line=1.8, shade=1.5, rim=1) for x in (-49, 49))
    skull = smooth((-48, -4), (-46, 20), (-31, 41), (0, 51), (31, 41), (46, 20), (48, -4), (40, -40), (0, -54), (-40, -40))
    text += ears + solid(skull, SKIN, line=LINE, shade=7, rim=2.5, depth=.22)
    under = ('M-50 2C-46 -14 -38 -20 -26 -26C-6 -31 10 -36 19 -47C24 -32 40 -26 50 2L60 -34L0 -62L-60 -34z')
    text += clipped(skull, group(fill(under, '#8a3a4e', .35), y=6))
    text += face(blink, mouth, look, brows, **more)
    fringe = ('M18 -53C14 -36 -8 -33 -24 -27C-38 -21 -43 -8 -47 8C-57 2 -61 -22 -52 -40C-42 -60 -12 -68 18 -62'
              'C44 -62 62 -40 56 -10C55 0 52 6 48 9C47 -10 40 -26 27 -34C22 -38 19 -46 18 -53z')
    strands = stroke('M6 -57C-10 -46 -32 -44 -46 -18M-6 -60C-24 -54 -42 -46 -51 -24M27 -54C40 -44 48 -30 50 -14', light(HAIR, .4), 2.4, .55)
    text += solid(fringe, HAIR, strands, line=LINE, shade=6, rim=3)
    return text + (group(hat(), x=3, y=-45, turn=6) if with_hat else '')


# The body, seen from the front

def shoe(x, y, turn=0, side=1):
    d = 'M-9 -10Q-11 2 -11 4Q0 9 12 4Q12 -6 8 -10z'
    return group(solid(d, SHOES, line=LINE, shade=4, rim=2), stroke('M-9 4Q0 8 11 4', LINEN, 2.4), x=x, y=y, turn=turn, scale=(side, 1))


def front(breath=0, blink=False, mouth='smile', look=0, brows=0, tilt=0, left=((-58, -112), (-35, -94)), right=((58, -112), (35, -94)),
          wave=None, lift=(0, 0), apart=0, toss=0, held=('', ''), trays=(False, False), **more):
    """breath: 0 to 1; left, right: elbow and wrist on the picture's left and right side; wave: the angle of the open
    right hand; lift: how far each foot is off the ground; apart: how far each knee is beside its hip; toss: 0 to 1, how
    high the plait flies; held: what the two hands hold, from their wrists; trays: which of them are raised for a plate"""
    up = -2.6 * breath
    text = ''
    for side, high in zip((-1, 1), lift):
        x = side * (16 + apart * .7)
        text += limb([(side * 15, -70), (side * (16 + apart), -40 - high * .4), (x, -12 - high)], 13, SKIN)
        text += solid(box(x - 7.5, -19 - high, 15, 10, 4), LINEN, line=LINE * .8, shade=2, rim=1)
        text += shoe(x + side, -5 - high, -side * apart, side)
    # The dress
    w = 1 + .012 * breath
    skirt = smooth((-22, -104), (22, -104), (38, -78), (48, -48), (24, -43), (0, -41), (-24, -43), (-48, -48), (-38, -78))
    folds = stroke('M-34 -80Q-40 -62 -42 -48M34 -80Q40 -62 42 -48', dark(DRESS, .4), 2.4, .6)
    hem = stroke('M-48 -53Q0 -42 48 -53', LINEN, 3.4)
    text += solid(skirt, DRESS, folds, hem, line=LINE, shade=7, rim=3)
    torso = smooth((-31, -150 + up), (0, -156 + up), (31, -150 + up), (30, -126 + up), (24, -100), (0, -97), (-24, -100), (-30, -126 + up))
    text += solid(torso, DRESS, line=LINE, shade=6, rim=3)
    # The apron
    apron = f'M-16 {-137 + up}Q0 {-134 + up} 16 {-137 + up}L20 -103Q31 -76 31 -58Q0 -48 -31 -58Q-31 -76 -20 -103z'
    bars = ''.join(fill(f'M{f(x * .62)} -142L{f(x)} -45h5.4L{f((x + 5.4) * .62)} -142z', TOMATO, .9) for x in range(-37, 38, 11))
    text += solid(apron, LINEN, bars, line=LINE * .8, shade=6, rim=2, depth=.22)
    text += solid('M-22 -106Q0 -100 22 -106L23 -97Q0 -91 -23 -97z', TOMATO, line=LINE * .8, shade=3, rim=1.5)
    text += solid('M-13 -84Q0 -81 13 -84L12 -69Q0 -62 -12 -69z', LINEN, fill(star(0, -75, 6.5, 5, .5), GOLD), line=2, shade=2, rim=1)
    # Neck and neckerchief
    text += limb([(0, -165 + up), (0, -150 + up)], 15, dark(SKIN, .16))
    # Arms
    for side, (elbow, wrist), thing, tray_ in ((-1, left, held[0], trays[0]), (1, right, held[1], trays[1])):
        shoulder = (side * 31, -141 + up)
        elbow, wrist = (elbow[0], elbow[1] + up * .8), (wrist[0], wrist[1] + up * .6)
        text += limb([shoulder, elbow, wrist], 12, SKIN)
        if thing:
            text += group(thing, x=wrist[0], y=wrist[1])
        if side > 0 and wave is not None:
            text += hand(*wrist, wave, True, side)
        elif tray_:
            text += tray(*wrist, SKIN, LINE, side)
        else:
            angle = math.degrees(math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0])) + 90
            text += hand(*wrist, angle, False, side)
        x, y = shoulder[0] + (elbow[0] - shoulder[0]) * .22, shoulder[1] + (elbow[1] - shoulder[1]) * .22
        text += solid(ellipse(x, y, 14.5, 13.5), LINEN, line=LINE, shade=5, rim=2, depth=.24)
    scarf = f'M-24 {-155 + up}Q0 {-142 + up} 24 {-155 + up}Q22 {-146 + up} 7 {-141 + up}L13 {-127 + up}L1 {-134 + up}L-11 {-126 + up}L-6 {-141 + up}Q-22 {-146 + up} -24 {-155 + up}z'
    text += solid(scarf, TOMATO, line=LINE * .9, shade=4, rim=2)
    # The head
    neck = (0, -166 + up)
    line = sagging(-40, -178 + up, -37 - 44 * toss, -104 + up * .5 - 46 * toss, -12 * toss)
    text += group(plait([(x - 9 * math.sin((i / 48) * 3.1), y) for i, (x, y) in enumerate(line)], 15), turn=tilt * .3, about=neck)
    return text + group(head(blink, mouth, look, brows, **more), x=0, y=-210 + up * 1.25, turn=tilt, about=(0, 44))


# On her way

PALM = (76, -108)   # where a raised hand carries, and the same on her other side


def turned_head(blink=False, mouth='smile'):
    back = smooth((-61, -4), (-58, -44), (-6, -67), (46, -48), (46, 0), (20, 40), (-28, 48), (-54, 32))
    text = solid(back, HAIR, line=LINE, shade=9, rim=3)
    skull = smooth((-34, -6), (-34, 22), (-14, 43), (14, 50), (38, 40), (50, 18), (51, -8), (42, -40), (4, -54), (-28, -40))
    text += solid(skull, SKIN, line=LINE, shade=6, rim=2, depth=.22)
    text += clipped(skull, fill('M-40 -60H60V-8C46 -28 30 -34 22 -38C14 -20 0 -14 -8 -2C-12 8 -10 24 -18 44H-40z', '#8a3a4e', .35))
    text += clipped(skull, group(face(blink, mouth, 1.5), x=17, scale=(.86, 1)))
    side = ('M51 -16C46 -34 30 -40 20 -44C14 -28 -4 -22 -12 -8C-17 2 -15 8 -19 16C-27 36 -50 40 -59 12C-66 -30 -42 -66 2 -66'
            'C36 -66 56 -46 51 -16z')
    strands = stroke('M14 -50C-6 -40 -26 -24 -40 20M4 -56C-20 -46 -42 -26 -48 14M30 -54C40 -48 45 -40 47 -30', light(HAIR, .4), 2.4, .55)
    text += solid(side, HAIR, strands, line=LINE, shade=6, rim=3)
    text += solid(ellipse(-19, 12, 8.5, 10.5), SKIN, line=LINE, shade=3, rim=1.5) + stroke('M-21 8q6 0 4 8', dark(SKIN, .4), 2)
    text += solid(ellipse(-19, 25, 3.6), GOLD, line=1.8, shade=1.5, rim=1)
    return text + group(hat(44), x=-2, y=-46, turn=2)


def side(step, carries=0, tunes=False):
    """Runs to the right. step: 0 to 1, where in her stride she is; carries: how many hands she holds up, the one before her first;
    tunes: she stands at a machine instead and dances while she turns its knobs"""
    turn = 2 * math.pi * step
    up = -4 * abs(math.sin(turn)) if tunes else -6 * leap(step)

    def leg(phase, shade):
        fore, high, toes = (.5 - 2 * phase / 1.6, .16 * max(0, math.sin(turn + 2 * math.pi * phase)), 0) if tunes else gait(step + phase)
        foot = (33 * fore - 3, -12 - 26 * high - .12 * max(0, toes))
        hip = (0, -66 + up)
        skin = dark(SKIN, shade)
        return limb([hip, joint(hip, foot, 58, -1), foot], 13, skin) + \
            group(solid('M-9 -7Q-12 4 -10 7H13Q15 -2 3 -5L2 -8z', dark(SHOES, shade), line=LINE, shade=4, rim=2),
                  stroke('M-9 6H12', LINEN, 2.4), x=foot[0], y=foot[1] + 5, turn=toes, about=(0, -4))

    def arm(phase, shade, held=None):
        fore = -gait(step + phase)[0]
        elbow, wrist = held or ((-7 + 17 * fore, -114 + up), (8 + 26 * fore, -104 - 13 * fore + up))
        text = limb([(-2, -141 + up), elbow, wrist], 12, dark(SKIN, shade))
        text += tray(*wrist, SKIN, LINE, 1 if wrist[0] > 0 else -1) if held and not tunes else hand(*wrist, math.degrees(math.atan2(wrist[1] - elbow[1], wrist[0] - elbow[0])) + 90, False, -1)
        return text + solid(ellipse(-2 + 3 * fore, -137 + up, 14, 13), dark(LINEN, shade), line=LINE, shade=5, rim=2, depth=.24)

    sway = 4 * math.cos(2 * turn) - 5
    before, behind = ((40, -100 + up * .5), PALM), ((-44, -102 + up * .5), (-PALM[0], PALM[1]))
    if tunes:
        before, behind = ((30, -116), (62, -132 + 9 * math.sin(turn))), ((22, -104), (56, -108 - 9 * math.sin(turn)))
    text = arm(0, .22, before if carries or tunes else None) + leg(.5, .2) + leg(0, 0)
    skirt = smooth((-17, -104 + up), (17, -104 + up), (29, -78 + up), (39 + sway, -50), (0, -43), (-41 + sway, -48), (-30, -78 + up))
    text += solid(skirt, DRESS, stroke(f'M{-41 + sway} -53Q0 -44 {41 + sway} -55', LINEN, 3.4),
                  stroke('M-14 -92Q-24 -70 -24 -52', dark(DRESS, .4), 2.4, .6), line=LINE, shade=7, rim=3)
    torso = smooth((-20, -150 + up), (2, -155 + up), (20, -148 + up), (22, -126 + up), (18, -99 + up), (0, -97 + up), (-18, -100 + up), (-21, -126 + up))
    text += solid(torso, DRESS, line=LINE, shade=6, rim=3)
    apron = f'M12 {-138 + up}Q19 {-138 + up} 21 {-134 + up}L19 {-103 + up}Q34 {-76 + up} {37 + sway} -60Q26 -54 {8 + sway} -57Q6 {-80 + up} 5 {-103 + up}z'
    bars = ''.join(fill(f'M{x} -145L{x * 1.9 - 8} -45h6L{x + 3.5} -145z', TOMATO, .9) for x in (4, 11, 18, 25))
    text += solid(apron, LINEN, bars, line=LINE * .8, shade=5, rim=2, depth=.22)
    text += solid(f'M-20 {-106 + up}Q0 {-100 + up} 20 {-106 + up}V{-97 + up}Q0 {-91 + up} -20 {-97 + up}z', TOMATO, line=LINE * .8, shade=3, rim=1.5)
    text += solid(f'M-19 {-104 + up}q-16 -8 -15 2q1 8 15 5q-12 6 -10 16q6 2 13 -14z', TOMATO, line=LINE * .8, shade=3, rim=1.5)
    text += limb([(1, -165 + up), (1, -150 + up)], 15, dark(SKIN, .16))
    scarf = f'M-17 {-155 + up}Q4 {-143 + up} 21 {-155 + up}Q24 {-146 + up} 15 {-141 + up}L22 {-128 + up}L10 {-132 + up}L4 {-140 + up}Q-14 {-146 + up} -17 {-155 + up}z'
    text += solid(scarf, TOMATO, line=LINE * .9, shade=4, rim=2)
    swing = 7 + 5 * math.cos(2 * turn + .8)
    text += plait([(-38 - swing * (i / 48) ** 2 * 2 - 5 * math.sin(i / 48 * 3.1), -180 + up + i * 1.5) for i in range(49)], 15)
    return text + arm(.5, 0, behind if carries > 1 or tunes else None) + group(turned_head(), x=2, y=-210 + up * 1.1, turn=1.5 * math.cos(2 * turn), about=(0, 44))


# What screens use. Her animations:
#   idle   breathes and blinks       wave   greets, then is idle again
#   walk   to the right              main   idle, and a greeting now and then

HIPS = ((-58, -112), (-35, -94))


def waving(stage, turn):
    """stage: 0 to 1, how far the hand is up"""
    mix_ = lambda a, b: tuple(x + (y - x) * stage for x, y in zip(a, b))
    swing = turn / 3.2
    elbow, wrist = mix_((58, -112), (65, -126)), mix_((35, -94), (74 + swing, -165 + abs(turn) * .1))
    return dict(right=(elbow, wrist), mouth='laugh', tilt=-3.5 * stage, brows=2 * stage, wave=turn if stage > .4 else None)


IDLE = [dict(breath=i / 5) for i in range(6)] + [dict(blink=True), dict(breath=1, blink=True)]
WAVE = [waving(.2, 40), waving(.45, 36), waving(.75, 30), waving(.95, 25), waving(1, 22), waving(1, 8), waving(1, -6), waving(1, -16)]


def standing(scale, width, height, draw):
    return lambda: group(shadow(0, -2, 52, 9, .45), draw(), x=width // 2, y=height - 10, scale=scale)


def key(frame, time=None, **more):
    return dict(frame=frame, **({'time': time} if time else {}), **more)


BREATH = [key(1, 260)] + [2, 3, 4, 5] + [key(6, 240)] + [5, 4, 3, 2]
BLINK = [key(1, 200), key(7, 110)] + BREATH[1:]
GREETING = [key(i, 55) for i in (9, 10, 11, 12)] + [13, 14, 15, 16, 15, 14] * 2 + [13] + [key(i, 55) for i in (12, 11, 10, 9)]
TIMELINES = {
    'idle': (90, BREATH + BLINK + BREATH + [dict(jumpto=0)]),
    'wave': (80, GREETING + [dict(switchtotimeline='idle')]),
    'main': (90, BLINK + GREETING + (BREATH + BREATH + BLINK) * 2 + [dict(jumpto=0)]),
}

poses = [lambda pose=pose: front(**pose) for pose in IDLE + WAVE]
animation('menu/quilla', 286, 458, (143, 448), [standing(1.3, 286, 458, pose) for pose in poses], TIMELINES, 7)

steps = [lambda i=i: side(i / 8) for i in range(8)]
animation('people/quilla', 120, 172, (60, 162), [standing(.46, 120, 172, pose) for pose in poses + steps],
          TIMELINES | {'walk': (75, [*range(17, 25), dict(jumpto=0)])}, 8)


@picture('studies/quilla', 1500, 760)
def model_sheet():
    """For those who draw her"""
    text = fill('M0 0h1500v760H0z', '#f6d9b8')
    for x, draw in ((190, lambda: front(**waving(1, 8))), (530, lambda: front(breath=1)), (850, lambda: side(.1))):
        text += shadow(x, 690, 120, 20) + group(draw(), x=x, y=690, scale=2)
    return text + group(head(mouth='smile'), x=1260, y=440, scale=3)
