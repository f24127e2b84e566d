"""What a restaurant's evening is told by: the bar at the bottom of the screen and the lamps of the boards before and after"""
from kit import *
from quilla import SKIN, front

LIT = (GLOW, '#ffb3a0', '#a8f0dc')  # the colours of the strings


@picture('ui/surfaces/black', 2, 2)
def black():
    return fill('M0 0h2v2H0z', '#000000')


def bulb(x, y, r, colour):
    """colour: None when it is out"""
    if colour:
        return lamp(x, y, r, colour, 3)
    return fill(ellipse(x, y, r), '#8d6a7c', more='stroke="#5a3040" stroke-width="1.5"') + fill(ellipse(x - r * .3, y - r * .3, r * .3), '#d8b8c0', .8)


def string(width, sag, count, r, colours):
    """Lamps on a wire that hangs in the upper part of a picture"""
    wire = sagging(10, 10, width - 10, 10, sag)
    text = stroke(polygon(*wire, closed=False), '#2c1238', 2.4)
    for i, (x, y, _) in enumerate(along(wire, (width - 20) / count * 1.004)):
        x += (width - 20) / count / 2
        y = 10 + 4 * sag * (x / width) * (1 - x / width)
        text += fill(box(x - 3, y - 2, 6, 8, 1.5), '#2c1238') + bulb(x, y + 5 + r, r, colours(i))
    return text


# Over a board: two by two before a level, all of them for the goal, a race of colours for experts, and hardly any

def board_lamps(colours, stars=None):
    """stars: how many of the three are won; None: there are none to be won yet"""
    text = ''.join(solid(box(x - 4, 5, 8, 105, 4), WOOD, line=3, shade=2, rim=1) + solid(ellipse(x, 6, 6), GOLD, line=3, shade=2, rim=1) for x in (10, 430))
    text += string(440, 14, 11, 8, colours)
    for i in (0, 2, 1) if stars is not None else ():  # the middle one lies over its neighbours
        x, y, r = 220 + (i - 1) * 88, (66, 58, 66)[i], (37, 46, 37)[i]
        won = (0, 2, 1).index(i) < stars
        text += halo(x, y, r * 1.5, opacity=.6) if won else ''
        text += solid(star(x, y, r, 5, .52), GOLD if won else '#7a4560', line=4, shade=7 if won else 4, rim=3 if won else 1)
    return lambda: text


BOARD = ([board_lamps(lambda i, n=n: LIT[i % 3] if i % 2 == n else None) for n in range(2)] +
         [board_lamps(lambda i, n=n: GLOW if (i + n) % 3 else None, 1) for n in range(3)] +
         [board_lamps(lambda i, n=n: LIT[(i + n) % 3], 3) for n in range(3)] +
         [board_lamps(lambda i, n=n: '#d9a06a' if i in n else None, 0) for n in ((2, 7), (7,))])


def rising(frame, share):
    """How they come: out of the board, and out of the air"""
    return lambda: clipped('M0 0H440V112H0z', group(BOARD[frame - 1](), y=30 * (1 - share), opacity=share))


RISING = {first: len(BOARD) + 1 + 3 * i for i, first in enumerate((1, 3, 6, 9))}  # by the frame that follows
COMING = [rising(first, share) for first in RISING for share in (.25, .55, .85)]


def lit(first, time, *keys):
    """Comes once, then goes round"""
    return time, [dict(frame=RISING[first] + i, time=40) for i in range(3)] + [*keys, dict(jumpto=3)]


animation('ui/surfaces/panel_lamps', 440, 112, (220, 50), BOARD + COMING, {
    'start': lit(1, 420, 1, 2),
    'goal': lit(3, 200, 3, 4, 5),
    'expert': lit(6, 140, 6, 7, 8),
    'fail': lit(9, 500, 9, dict(frame=10, time=90), 9, 9, dict(frame=10, time=160)),
}, 4)


LEDGE = -108  # of her own height: the board's lower frame, behind which she stands


def leans(mouth='smile', **pose):
    """She looks over the frame with a hand on it"""
    her = front(mouth=mouth, tilt=-3, left=((-52, -112), (-46, -84)), right=((66, -124), (57, -96)), **pose)
    fingers = ''.join(stroke(f'M{x} {LEDGE - 3}V{LEDGE + low}', colour, width) for colour, width in ((INK, 15), (SKIN, 8.6))
                      for x, low in ((45, 8), (53.5, 12), (62, 11), (70, 7)))
    return lambda: group(clipped(f'M-200 -400H200V{LEDGE}H-200z', her), fingers, x=80, y=258, scale=.72)


animation('ui/levelintro/quilla_wink', 160, 196, (80, 98), [
    leans(), leans('laugh'), leans('laugh', wink=True, brows=1), leans(blink=True)], {
    'main': (90, [dict(frame=1, time=900), dict(frame=2, time=120), dict(frame=3, time=420), dict(frame=2, time=300),
                  dict(frame=1, time=1500), 4, dict(frame=1, time=900), dict(jumpto=0)])})


# After the evening: she throws up her arms, or scratches her head

def after(tilt, **pose):
    return lambda: group(front(tilt=tilt, **pose), x=80, y=252, scale=.7)


def arms(up):
    return dict(left=((-62, -150 - up), (-66, -196 - up)), right=((62, -150 - up), (66, -196 - up)))


CHEER = [after(t, mouth='laugh', brows=3, breath=b, blink=b == 1, **arms(8 * b)) for t, b in ((-5, 0), (-2, .6), (3, 1), (5, .4))]
animation('ui/levelintro/quilla_cheers', 160, 260, (80, 130), CHEER, {'main': (130, [1, 2, 3, 4, 3, 2, dict(jumpto=0)])})
RUE = [after(6, mouth='worried', brows=b, cross=-4, look=-2, blink=blink, right=((80, -152), (63 + x * .6, -197 - x)))
       for x, b, blink in ((0, 3, False), (6, 4, False), (3, 3, True))]
animation('ui/levelintro/quilla_rues', 160, 260, (80, 130), RUE, {
    'main': (170, [dict(frame=1, time=900), 2, 1, 2, 1, dict(frame=3, time=130), dict(frame=1, time=700), dict(jumpto=0)])})


# The bar at the bottom: 1024 x 92. What is counted shows through its window.

BAR = (478, 42, 324, 26)


@picture('ui/panels/status', 1024, 92)
def status():
    x, y, w, h = BAR
    window = f'M{x} {y}v{h}h{w}v{-h}z'
    text = blur(5, fill('M0 12h1024v30H0z', '#1d0a30', .5))
    text += solid(f'M-20 20H1044V120H-20z{window}', TOMATO, line=4, shade=0, rim=4)
    text += stroke('M0 29H1024', '#ffd9a0', 2, .55)
    text += stroke(box(x - 1, y - 1, w + 2, h + 2, 12), INK, 9) + stroke(box(x - 1, y - 1, w + 2, h + 2, 12), GOLD, 4)
    for cx, cw, colour in ((14, 116, TEAL), (330, 136, '#5a2a55'), (816, 122, '#5a2a55')):
        text += solid(box(cx, 33, cw, 49, 15), colour, line=3, shade=5, rim=2)
    text += fill(ellipse(178, 57, 38), INK) + solid(ellipse(178, 57, 34), GOLD, line=0, shade=6, rim=3)
    return text


def bar(*colours):
    w, h = BAR[2:]
    definition, paint = gradient(*colours)
    glints = ''.join(stroke(f'M{i} {h + 4}l16 {-h - 8}', '#fff6cf', 7, .2) for i in range(-6, w, 27))
    return definition + fill(f'M0 0h{w}v{h}H0z', paint) + glints + fill(f'M0 3h{w}v5H0z', '#ffffff', .35)


picture('ui/surfaces/progress_score', BAR[2], BAR[3], '#63d8c4', TEAL, '#1c7f84')(bar)
picture('ui/surfaces/progress_score_expert', BAR[2], BAR[3], '#ffe08a', GOLD, '#e8862a')(bar)


@picture('ui/surfaces/progress_score_back', *BAR[2:])
def bar_back():
    w, h = BAR[2:]
    definition, paint = gradient('#2b1238', '#4b2255')
    return definition + fill(f'M0 0h{w}v{h}H0z', paint)


def score_lamps(colours):
    return lambda: ''.join(bulb(14 + i * 37, 16, 6, colours(i)) for i in range(9))


RACE = [score_lamps(lambda i, n=n: GLOW if (i - n) % 3 == 0 else None) for n in range(3)]
FLASH = [score_lamps(lambda i, n=n: LIT[(i + n) % 3]) for n in range(3)]
animation('ui/surfaces/status_lamps', 324, 32, (0, 16), RACE + FLASH + [score_lamps(lambda i: GLOW), score_lamps(lambda i: None)], {
    'score': (70, [1, 2, 3, 8]),
    'goal': (110, [7, 8] * 5),
    'expert': (110, [4, 5, 6] * 6 + [8]),
}, 2)


# The evening's clock: its red part is over

CLOCK = 32


def clock(share):
    def draw():
        c, r = 32, 29
        text = solid(ellipse(c, c, r), CREAM, line=0, shade=5, rim=2)
        if 0 < share < 1:
            angle = 2 * math.pi * share
            text += fill(f'M{c} {c}V{c - r}A{r} {r} 0 {int(share > .5)} 1 {f(c + r * math.sin(angle))} {f(c - r * math.cos(angle))}z', TOMATO, .85)
        elif share:
            text += fill(ellipse(c, c, r), TOMATO, .85)
        text += ''.join(group(fill(box(-1.6, -26, 3.2, 6, 1.5), INK), x=c, y=c, turn=90 * i) for i in range(4))
        hand_ = stroke('M0 4V-20', INK, 5) + stroke('M0 3V-19', GOLD, 2)
        return text + group(hand_, x=c, y=c, turn=360 * share) + fill(ellipse(c, c, 4.5), INK) + fill(ellipse(c - 1, c - 1, 1.8), GOLD)
    return draw


animation('restaurants/timer', 64, 64, (32, 32), [clock(i / CLOCK) for i in range(CLOCK + 1)], {'main': (100, range(1, CLOCK + 2))}, 11)
