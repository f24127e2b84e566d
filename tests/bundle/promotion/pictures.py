"""Other games, all invented, and the strips that advertise them: what tests let a server hand out.

python3 tools/drawing/draw.py tests/bundle/promotion/pictures.py tests/bundle/promotion/promo
"""
from kit import *


def strip(w, h, colour=PLUM, top=10):
    """Canvas with a row of lamps along the upper edge"""
    paint, ink = gradient(light(colour, .18), colour, dark(colour, .5))
    text = paint + fill(f'M0 {top}h{w}v{h - top}H0z', ink)
    text += fill(f'M0 8h{w}v6H0z', INK) + fill(f'M0 10h{w}v3H0z', GOLD)
    for i in range(n := w // 64):
        text += lamp(w / n * (i + .5), 11, 4.5, glow=3)
    return text


def plate(w, h, colour):
    return solid(box(5, 5, w - 10, h - 14, 26), colour, line=4, shade=7, rim=4)


def arrow(size, turn):
    c = size / 2
    lines = f'M{-c * .5} {c * .28}L0 {-c * .3}L{c * .5} {c * .28}'
    return group(stroke(lines, INK, size * .3), stroke(lines, GOLD, size * .17), x=c, y=c, turn=turn)


def studio(w, h):
    """The mark of those who make the games: a lamp between two sprigs"""
    c, m = w / 2, h / 2
    text = ''
    for side in (-1, 1):
        for i in range(3):
            text += group(solid(ellipse(0, 0, h * .17, h * .08), LEAF, line=2, shade=3, rim=1), x=c + side * h * (.5 + i * .3),
                          y=m + h * .12 - i * h * .1, turn=-side * (30 + i * 12))
    return text + lamp(c, m, h * .24, glow=1.6)


def ground(colour):
    top, paint = gradient(light(colour, .45), colour)
    return box(8, 8, 164, 160, 36), colour, top + fill('M0 0h180v180H0z', paint)


def lighthouse():
    frame, colour, air = ground(SKY)
    text = air + fill(smooth((0, 132), (50, 118), (100, 134), (190, 120), (190, 190), (0, 190)), TEAL)
    text += halo(90, 50, 40)
    text += solid(polygon((72, 64), (108, 64), (118, 142), (62, 142)), CREAM,
                  fill('M50 84h80v18H50zM50 118h80v14H50z', TOMATO))
    text += solid(box(74, 42, 32, 24, 6), GLOW, line=3) + solid(polygon((66, 44), (90, 22), (114, 44)), TOMATO, line=3)
    return solid(frame, colour, text, line=5)


def teapot():
    frame, colour, air = ground(APRICOT)
    text = air + shadow(90, 140, 56, 9)
    text += stroke('M128 84C160 76 158 124 122 120', INK, 17) + stroke('M128 84C160 76 158 124 122 120', TEAL, 9)
    text += solid(polygon((24, 72), (40, 68), (66, 106), (52, 126)), TEAL)
    text += solid(ellipse(92, 102, 46, 37), TEAL, fill('M40 98h110v14H40z', CREAM)) + solid(ellipse(92, 64, 24, 8), CREAM, line=3)
    text += solid(ellipse(92, 52, 8), TOMATO, line=3)
    return solid(frame, colour, text, line=5)


def balloon():
    frame, colour, air = ground(ROSE)
    text = air + stroke('M66 92L78 124M114 92L102 124', INK, 3)
    text += solid(ellipse(90, 66, 42, 44), GOLD, fill(ellipse(90, 66, 17, 44), TOMATO))
    text += solid(box(72, 120, 36, 28, 7), WOOD) + solid(box(79, 111, 22, 15, 2), CREAM, stroke('M79 111l11 9l11-9', INK, 2), line=2)
    return solid(frame, colour, text, line=5)


def button(colour, pressed, lines, w=176, h=84):
    """A pill with a sign"""
    y = 6 * pressed
    text = fill(box(4, 10, w - 8, h - 14, h / 2), INK)
    text += solid(box(7, 7 + y, w - 14, h - 20, h / 2), dark(colour, .3) if pressed else colour, line=4, shade=7, rim=4)
    at = f'transform="translate({w / 2} {h / 2 + y - 3})"'
    return text + stroke(lines, INK, 17, .4, f'transform="translate({w / 2} {h / 2 + y})"') + stroke(lines, CREAM, 10, more=at)


def side_by_side(*games, size, gap=8, x=0, y=0):
    return ''.join(group(game(), x=x + i * (size + gap), y=y, scale=size / 180) for i, game in enumerate(games))


def small(game, size, pressed=False):
    return group(group(game(), x=9 * pressed, y=14 * pressed, scale=1 - .1 * pressed), scale=size / 180)


games = lighthouse, teapot, balloon
for game in games:
    for pressed in (False, True):
        picture(f'games/{game.__name__}' + '_down' * pressed, 112, 112, game, 112, pressed)(small)
picture('games/announced', 84, 84, lighthouse, 84)(small)
for state in ('up', 'down'):
    picture(f'games/get_{state}', 176, 84, TOMATO, state == 'down', 'M0 -16V12M-13 1L0 14L13 1')(button)
    picture(f'games/look_{state}', 176, 84, TEAL, state == 'down', 'M-9 -14L13 0L-9 14z')(button)
    picture(f'common/button_announce_{state}', 620, 108, 620, 108, '#3a1a52' if state == 'up' else '#2a1140')(plate)


def row(w, h):
    """Between two fine lines, for words stand close to the edges"""
    paint, colour = gradient('#6a3277', '#57276a')
    return paint + fill(f'M0 0h{w}v{h}H0z', colour) + fill(f'M0 0h{w}v2H0z', '#8b4f92') + fill(f'M0 {h - 3}h{w}v3H0z', dark(PLUM, .5))


def header(w, h):
    paint, colour = gradient(dark(PLUM, .5), dark(PLUM, .2))
    return paint + fill(f'M0 0h{w}v{h}H0z', colour)


# For each kind of device: its width and the heights of the strip and of a row
for device, level, w, strip_h, row_h in (('ipad_hz', 'ipad_', 1024, 64, 64), ('ipad_vt', 'ipad_vt_', 768, 64, 64),
                                         ('iphone_hz', '', 960, 124, 140), ('iphone_vt', 'vt_', 640, 184, 216)):
    picture(f'common/xsellbg_{device}', w, strip_h, w, strip_h)(strip)
    picture(f'common/inner_row_bg_{device}', w, row_h, w, row_h)(row)
    picture(f'common/freemium/headerbg_{device}', w, 64, w, 64)(header)
    for state in ('up', 'down'):
        picture(f'common/freemium/igamoregames_bg_{level}{state}', w, 64, w, 64, PLUM if state == 'up' else dark(PLUM))(strip)
picture('common/qklogo_c', 130, 44, 130, 44)(studio)
picture('common/qklogo_a', 110, 44, 110, 44)(studio)
for what, turn in (('closed', 0), ('open', 180)):  # above their middle, beside the words
    picture(f'common/slider_arrow_{what}', 48, 48, turn)(lambda turn: group(arrow(48, turn), y=-9))


def pill(w, h, colour, turn):
    shown = () if turn else (lighthouse, balloon)
    return plate(w, h, colour) + side_by_side(*shown, size=36, gap=6, x=16, y=9) + group(arrow(30, turn), x=w - 48, y=h / 2 - 20)


for what, turn in (('open', 0), ('close', 180)):
    picture(f'common/freemium/xsellbg_{what}', 150, 60, 150, 60, TEAL, turn)(pill)
picture('common/freemium/xsellbg_anim_bg', 60, 60)(lambda: fill(ellipse(30, 28, 18), INK))
picture('common/freemium/xsellbg_anim_cross', 48, 48)(lambda: stroke('M14 14L34 34M34 14L14 34', GOLD, 7))
for device, w, shown, gap in (('ipad_', 260, games, 34), ('', 110, (lighthouse, balloon), 8)):
    picture(f'common/freemium/igamoregames_{device}textlabel', w, 64, shown, gap)(
        lambda shown, gap: side_by_side(*shown, size=40, gap=gap, x=12, y=19))
    for what, turn in (('up', 180), ('down', 0)):
        picture(f'common/freemium/igamoregames_{device}arrow{what}', 56, 64, turn)(lambda turn: group(arrow(36, turn), x=8, y=19))


def notice(w, h):
    text = blur(6, fill(box(14, 20, w - 28, h - 32, 34), '#1d0a30', .5))
    text += solid(box(12, 12, w - 24, h - 32, 34), TOMATO, line=5, shade=9, rim=4)
    paint, ink = gradient('#fff6e2', '#ffe9c4')
    return text + paint + fill(box(34, 34, w - 68, h - 76, 18), ink)


picture('ads/board', 560, 420, 560, 420)(lambda w, h: notice(w, h) + group(lighthouse(), x=195, y=128, scale=.93))
picture('ads/letter', 560, 420, 560, 420)(notice)
picture('ads/note', 460, 240, 460, 240)(notice)
picture('ads/entry', 460, 76)(lambda: solid(box(4, 12, 452, 54, 20), LINEN, line=4, shade=0, rim=0))
