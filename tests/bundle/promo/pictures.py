"""Other games, all invented, and the strips that advertise them: what tests let a server hand out.

python3 tools/drawing/draw.py tests/bundle/promo/pictures.py tests/bundle/promo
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


def button(colour, pressed, lines):
    """Round, with a sign"""
    y = 84 if pressed else 78
    text = fill(ellipse(80, 88, 66), INK) + solid(ellipse(80, y, 62), dark(colour, .3) if pressed else colour, line=5, shade=8, rim=4)
    return text + stroke(lines, INK, 22, .4, f'transform="translate(80 {y + 3})"') + \
        stroke(lines, CREAM, 15, more=f'transform="translate(80 {y})"')


for game in (lighthouse, teapot, balloon):
    picture(f'games/{game.__name__}', 180, 180)(game)
    picture(f'games/{game.__name__}_down', 180, 180)(
        lambda game=game: group(game(), x=7, y=9, scale=.92))
picture('games/announced', 90, 90)(lambda: group(lighthouse(), scale=.5))
for state in ('up', 'down'):
    picture(f'games/get_{state}', 160, 160, TOMATO, state == 'down', 'M0 -26V20M-20 2L0 22L20 2')(button)
    picture(f'games/look_{state}', 160, 160, TEAL, state == 'down', 'M-14 -24L20 0L-14 24z')(button)
    picture(f'common/button_announce_{state}', 840, 108, 840, 108, '#3a1a52' if state == 'up' else '#2a1140')(plate)

picture('common/xsellbg_ipad_hz', 1024, 64, 1024, 64)(strip)
picture('common/inner_row_bg_ipad_hz', 1024, 112)(
    lambda: fill('M0 0h1024v112H0z', dark(PLUM, .4)) + plate(1024, 118, '#6a3277'))
picture('common/qklogo_c', 130, 44, 130, 44)(studio)
picture('common/qklogo_a', 110, 44, 110, 44)(studio)
picture('common/slider_arrow_closed', 48, 48, 48, 0)(arrow)
picture('common/slider_arrow_open', 48, 48, 48, 180)(arrow)


def pill(w, h, colour, turn):
    games = (group(draw(), x=16 + 42 * i, y=9, scale=.2) for i, draw in enumerate((lighthouse, balloon)))
    return plate(w, h, colour) + ''.join(games if not turn else ()) + group(arrow(30, turn), x=w - 48, y=h / 2 - 20)


for what, turn in (('open', 0), ('close', 180)):
    picture(f'common/freemium/xsellbg_{what}', 150, 60, 150, 60, TEAL, turn)(pill)
picture('common/freemium/xsellbg_anim_bg', 60, 60)(lambda: fill(ellipse(30, 28, 18), INK))
picture('common/freemium/xsellbg_anim_cross', 48, 48)(lambda: stroke('M14 14L34 34M34 14L14 34', GOLD, 7))
picture('common/freemium/headerbg_ipad_hz', 1024, 72, 1024, 72, PLUM, 0)(strip)
for state in ('up', 'down'):
    picture(f'common/freemium/igamoregames_bg_ipad_{state}', 1024, 56, 1024, 56, PLUM if state == 'up' else dark(PLUM))(strip)
picture('common/freemium/igamoregames_ipad_textlabel', 260, 56)(
    lambda: ''.join(group(draw(), x=24 + 74 * i, y=12, scale=.24) for i, draw in enumerate((lighthouse, teapot, balloon))))
for what, turn in (('up', 180), ('down', 0)):
    picture(f'common/freemium/igamoregames_ipad_arrow{what}', 56, 56, turn)(lambda turn: group(arrow(36, turn), x=8, y=16))


def notice(w, h):
    text = blur(6, fill(box(14, 20, w - 28, h - 32, 34), '#1d0a30', .5))
    text += solid(box(12, 12, w - 24, h - 32, 34), TOMATO, line=5, shade=9, rim=4)
    paint, ink = gradient('#fff6e2', '#ffe9c4')
    return text + paint + fill(box(34, 34, w - 68, h - 76, 18), ink)


picture('ads/board', 560, 420, 560, 420)(lambda w, h: notice(w, h) + group(lighthouse(), x=190, y=130))
picture('ads/note', 460, 240, 460, 240)(notice)
for state in ('up', 'down'):
    picture(f'ads/go_{state}', 220, 76, 220, 76, TOMATO if state == 'up' else dark(TOMATO))(plate)
    picture(f'ads/close_{state}', 160, 160, TEAL, state == 'down', 'M-20 -20L20 20M20 -20L-20 20')(button)
