"""The title screen's own: the name of the game and the booth that carries the buttons"""
import math

from kit import *
from lettering import LETTERS, word

# The name of the game in pieces: each letter's dark ground, on which its neighbours cast no line, and the letter itself. All
# of them stand as they do here when their middles lie at NAME_AT + that of the letter.
_letters, _width = word('Quilla', 50)
_SCALE, _BASE = .84, 186
_LEFT = (660 - _width * _SCALE) / 2 - 4
_TILTS, _RISES = (-7, -3, 0, 3, 5, 8), (10, -2, -8, -8, -3, 8)
_MIDDLES = [round(_LEFT + (x + LETTERS[letter][0] / 2) * _SCALE) for x, letter, _ in _letters]
_WIDTHS, PIECE_HEIGHT, PIECE_MIDDLE = (250, 180, 130, 140, 140, 200), 280, 120


def _strokes(i, colour, w, dx=0, dy=0, opacity=1):
    x, _, lines = _letters[i]
    return group(*(stroke(d, colour, w, opacity) for d in lines), x=_LEFT + x * _SCALE + dx, y=_BASE + _RISES[i] + dy, scale=_SCALE,
                 turn=_TILTS[i])


def _piece(i, *parts):
    return group(*parts, x=_WIDTHS[i] // 2 - _MIDDLES[i], y=PIECE_HEIGHT // 2 - PIECE_MIDDLE)


def letter_ground(i):
    return _piece(i, blur(9, _strokes(i, '#1b0d36', 66, 4, 12, .55)), _strokes(i, INK, 66, 0, 7), _strokes(i, INK, 64))


def letter(i):
    x, name_, _ = _letters[i]
    red_definition, red = gradient((0, '#ff8a5c'), (.45, '#f0484a'), (1, '#c22b55'), x1=0, y1=-170, x2=0, y2=10,
                                   units='userSpaceOnUse')
    gold_definition, gold = gradient((0, '#fff3c0'), (.5, '#ffc84d'), (1, '#ee8b33'), x1=0, y1=-180, x2=0, y2=20,
                                     units='userSpaceOnUse')
    text = red_definition + gold_definition + _strokes(i, '#c8642f', 53, 0, 4) + _strokes(i, gold, 53)
    text += _strokes(i, dark('#c22b55', .5), 37) + _strokes(i, red, 33)
    decoration = ''.join(lamp(a, b, 4.6, GLOW, 3.6) for a, b in LAMPS[name_])
    if name_ == 'i':  # its dot is a star
        decoration += solid(star(0, -152, 31, 5, .56), GOLD, line=6, shade=7, rim=4) + lamp(0, -150, 5)
    return _piece(i, text, group(decoration, x=_LEFT + x * _SCALE, y=_BASE + _RISES[i], scale=_SCALE, turn=_TILTS[i]))


for number in range(len(_letters)):
    picture(f'menu/letter_{number + 1}', _WIDTHS[number], PIECE_HEIGHT, number)(letter)
    picture(f'menu/letter_{number + 1}_ground', _WIDTHS[number], PIECE_HEIGHT, number)(letter_ground)


def _ring(x, y, rx, ry, n, start=-90):
    return [(x + rx * math.cos(math.radians(start + i * 360 / n)), y + ry * math.sin(math.radians(start + i * 360 / n)))
            for i in range(n)]


def _row(x1, y1, x2, y2, n):
    return [(x1 + (x2 - x1) * i / (n - 1), y1 + (y2 - y1) * i / (n - 1)) for i in range(n)]


LAMPS = {
    'Q': _ring(68, -78, 68, 78, 16) + [(142, 6)],
    'u': _row(0, -100, 0, -46, 3) + [(12, -15), (42, -1), (71, -16)] + _row(84, -100, 84, -46, 3) + [(84, 0)],
    'i': _row(0, -100, 0, 0, 5),
    'l': _row(0, -166, 0, -28, 6) + [(13, -2)],
    'a': _ring(44, -50, 44, 50, 11, 0)[2:-1] + _row(88, -98, 88, -26, 4) + [(100, -2)],
}


@picture('menu/ribbon', 440, 90)
def ribbon():
    """"at the Fair" on a band"""
    x, y, w, h = 220, 44, 316, 58
    text = ''
    for side in (-1, 1):
        end = (f'M{f(x + side * (w / 2 - 34))} {f(y - h / 2 + 14)}h{side * 84}l{-side * 20} {h / 2}l{side * 20} {h / 2}'
               f'h{-side * 84}z')
        text += solid(end, dark(TEAL, .28), line=5, shade=5)
    d = f'M{x - w / 2} {y - h / 2 + 6}Q{x} {y - h / 2 - 10} {x + w / 2} {y - h / 2 + 6}v{h}Q{x} {y + h / 2 - 10} {x - w / 2} {y + h / 2 + 6}z'
    text += solid(d, TEAL, line=5, shade=6, rim=3)
    letters, width = word('at the Fair', 38)
    scale = .235
    left = x - width * scale / 2
    for colour, w, dy in ((dark(TEAL, .6), 40, 7), (CREAM, 25, 0)):
        for at, _, lines in letters:
            t = (at / width - .5) * 2
            text += group(*(stroke(d, colour, w) for d in lines), x=left + at * scale, y=y + 13 + 6 * t * t + dy * scale, scale=scale)
        if colour == CREAM:
            dot_x = left + next(at for at, letter, _ in letters if letter == 'i') * scale
            text += fill(star(dot_x, y + 13 - 30 + 4, 6.5, 5, .5), GOLD)
    return text


BOOTH_WIDTH, BOOTH_HEIGHT = 430, 520


@picture('menu/booth', BOOTH_WIDTH, BOOTH_HEIGHT)
def booth():
    x, w = 40, 350
    text = shadow(215, 500, 215, 22, .6)
    # The board
    wood = gradient('#7d3f6b', '#5d2a5c')
    text += wood[0] + solid(box(x, 60, w, 440, 18), '#b5693c', line=5, shade=8, rim=4)
    planks = ''.join(stroke(f'M{x} {y}h{w}', '#3d184a', 2.5, .35) for y in range(140, 500, 58))
    inner = box(x + 17, 80, w - 34, 404, 10)
    text += fill(inner, INK) + clipped(box(x + 20, 83, w - 40, 398, 8), fill(f'M0 0h{BOOTH_WIDTH}v{BOOTH_HEIGHT}H0z', wood[1]), planks,
                                       group(halo(0, 0, 230, '#ffb56b', .65), x=215, y=120, scale=(1, .7)))
    for y in range(170, 490, 52):
        text += lamp(x + 9, y, 4.6) + lamp(x + w - 9, y, 4.6)
    # The awning
    n, left, width, top, low = 9, 12, 406, 14, 92
    roof = f'M{left + 30} {top}H{left + width - 30}Q{left + width - 4} {top + 40} {left + width} {low}'
    roof += ''.join(f'a{f(width / n / 2)} 25 0 0 1 {f(-width / n)} 0' for _ in range(n)) + f'Q{left + 4} {top + 40} {left + 30} {top}z'
    panels = ''
    for i in range(n):
        a, b = left + i * width / n, left + (i + 1) * width / n
        up = lambda e: 215 + (e - 215) * (width - 60) / width
        panels += fill(f'M{f(up(a))} {top - 2}L{f(a)} {low}v40H{f(b)}V{low}L{f(up(b))} {top - 2}z', (TOMATO, CREAM)[i % 2])
    fold = gradient((0, '#5a1a5e', .0), (.62, '#5a1a5e', .0), (.66, '#5a1a5e', .22), (1, '#5a1a5e', .05))
    text += group(blur(6, fill(roof, '#1d0a30', .5)), y=12)
    text += fold[0] + solid(roof, CREAM, panels, fill(roof, fold[1]), line=5, shade=7, rim=4)
    text += ''.join(lamp(left + i * width / n, low + 2, 5) for i in range(1, n))
    return text
