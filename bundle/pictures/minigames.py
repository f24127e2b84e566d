"""What the games between two evenings share: the time that is left, the heart that brings more of it, the lamps of a combo"""
from effects import heart
from kit import *

GAMES = ('flip_the_plate', 'hog', 'stacker', 'up_in_the_air')
TIMER = (300, 44)  # what it loses from the right; the clock stands beside it


def clock(x, y, r):
    hands = f'M{x} {y}V{f(y - r * .5)}M{x} {y}L{f(x + r * .4)} {f(y + r * .2)}'
    marks = ''.join(fill(ellipse(x + r * .66 * math.cos(a), y + r * .66 * math.sin(a), r * .09), INK, .7) for a in (i * math.tau / 8 + .39 for i in range(8)))
    return solid(ellipse(x, y, r), CREAM, marks, line=3, shade=3, rim=1.6) + stroke(ellipse(x, y, r - 1), GOLD, r * .2) + stroke(hands, INK, r * .17)


def timer_back():
    w, h = TIMER
    text = blur(2, fill(box(4, 8, w - 2, h - 9, 17), '#1d0a30', .4)) + solid(box(4, 6, w - 6, h - 13, 15), GOLD, line=3.4, shade=3, rim=2)
    hollow, paint = gradient('#2b1238', '#5a2a5c')
    return text + fill(box(9, 11, w - 16, h - 23, 10.500), INK) + hollow + fill(box(11, 13, w - 20, h - 27, 8.500), paint) + clock(w + 15, h / 2 - 1, 18)


def timer():
    w, h = TIMER
    d = box(11, 13, w - 20, h - 27, 8.5)
    definition, paint = gradient('#ffe08a', '#ff9d4a', '#ee5a45')
    glints = ''.join(stroke(f'M{x} {h}l20 {-h}', '#fff6cf', 7, .22) for x in range(0, w, 27))
    return definition + clipped(d, fill(d, paint), glints, fill(f'M0 15h{w}v4H0z', '#ffffff', .45))


def heart_of_time():
    return solid(heart(24, 25, 18), TOMATO, fill(ellipse(12, 16, 4, 3), '#ffffff', .8), line=3, shade=5, rim=2) + clock(24, 24, 8.5)


def badge():
    """For how many servings have been won"""
    return solid(star(32, 33, 27, 12, .88), GOLD, line=3.4, shade=4, rim=2) + solid(ellipse(32, 33, 19.5), TOMATO, line=2, shade=4, rim=2)


for game in GAMES:
    picture(f'minigame_{game}/timer_back', TIMER[0] + 36, TIMER[1])(timer_back)
    picture(f'minigame_{game}/timer', *TIMER)(timer)
    picture(f'minigame_{game}/heart', 48, 48)(heart_of_time)
    picture(f'minigame_{game}/counter', 64, 64)(badge)


LAMPS = 14


def combo(rx, ry, lit):
    """Lamps around what was caught last. They go out one after the other."""
    cx, cy, text = rx + 18, ry + 18, stroke(ellipse(rx + 18, ry + 18, rx, ry), INK, 8) + stroke(ellipse(rx + 18, ry + 18, rx, ry), GOLD, 3.4)
    for i in range(LAMPS):
        a = math.tau * i / LAMPS - math.pi / 2
        x, y = cx + rx * math.cos(a), cy + ry * math.sin(a)
        text += lamp(x, y, 6.4, glow=2.8) if i >= LAMPS - lit else fill(ellipse(x, y, 6), INK) + fill(ellipse(x, y, 4), '#8d6a7c')
    return text


for game, rx, ry in (('flip_the_plate', 67, 52), ('up_in_the_air', 45, 45), ('hog', 72, 72)):
    animation(f'minigame_{game}/combo_timer', 2 * rx + 36, 2 * ry + 36, (rx + 18, ry + 18), [lambda rx=rx, ry=ry, lit=lit: combo(rx, ry, lit) for lit in range(LAMPS, -1, -1)], {'main': (100, range(1, LAMPS + 2))}, 5)
