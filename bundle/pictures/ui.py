"""What every screen uses: buttons, boards, sliders, entries"""
from kit import *

BUTTONS = {  # width, height, colours
    'large': (290, 92, dict(red=TOMATO, teal=TEAL)),
    'medium': (212, 76, dict(red=TOMATO, teal=TEAL)),
    'small': (150, 64, dict(gold='#f6a52f', plum='#8c4a9c')),
}


def sign(w, h, colour, state, round_=None):
    """An enamelled sign with a cream rim that gives way to the finger"""
    margin, lip, rim = 7, 8, 6
    pressed = lip - 2 if state == 'down' else 0
    x, y, bw, bh = margin, margin - 2 + pressed, w - 2 * margin, h - 2 * margin - lip + 2
    r = bh / 2 if round_ is None else round_
    if state == 'over':
        colour = light(colour, .22)
    if state == 'down':
        colour = mix(colour, dark(colour), .25)
    text = blur(3, fill(box(x, margin + 8, bw, bh + 2, r), '#1d0a30', .45))
    if state == 'over':
        text += blur(3.5, stroke(box(x, y, bw, bh + lip - pressed, r), GLOW, 7, .9))
    text += fill(box(x - 3.5, y - 3.5, bw + 7, bh + lip - pressed + 7, r + 3.5), INK)
    lip_colour = gradient((0, '#d99a5c'), (.75, '#b56c42'), (1, '#8f4a38'))
    text += lip_colour[0] + fill(box(x, y, bw, bh + lip - pressed, r), lip_colour[1])
    text += solid(box(x, y, bw, bh, r), CREAM, line=0, shade=4, rim=2)
    inner = box(x + rim, y + rim, bw - 2 * rim, bh - 2 * rim, r - rim)
    gloss, paint = gradient((0, '#ffffff', .42), (1, '#ffffff', .06))
    text += fill(box(x + rim - 2, y + rim - 2, bw - 2 * rim + 4, bh - 2 * rim + 4, r - rim + 2), dark(colour, .5))
    text += solid(inner, colour, gloss, fill(box(x + rim + 5, y + rim + 3, bw - 2 * rim - 10, (bh - 2 * rim) * .42, r), paint),
                  line=0, shade=6, rim=2, depth=.28)
    return text


for size, (width, height, colours) in BUTTONS.items():
    for name_, colour in colours.items():
        for state in ('up', 'down', 'over'):
            picture(f'ui/buttons/{size}_{name_}_{state}', width, height, width, height, colour, state)(sign)


def icon(size, colour, state, lines):
    """A round button with a sign on it"""
    dy = 6 if state == 'down' else 0
    c = size / 2
    return sign(size, size, colour, state) + group(
        stroke(lines, dark(colour, .55), 10), group(stroke(lines, CREAM, 7.5), y=-2), x=c, y=c - 5 + dy)


ICONS = {
    'close': (TOMATO, 'M-10 -10L10 10M10 -10L-10 10'),
    'back': (TEAL, 'M12 0H-12M-2 -11L-13 0L-2 11'),
    'forward': (TEAL, 'M-12 0H12M2 -11L13 0L2 11'),
    'pause': (TEAL, 'M-7 -10V10M7 -10V10'),
    'medals': ('#f6a52f', 'M-10 -15L-4 -5M10 -15L4 -5M-9 6a9 9 0 1 1 18 0a9 9 0 1 1 -18 0M0 5.5V6.500'),
    'help': (TEAL, 'M-7 -5Q-7 -13 0 -13Q8 -13 7 -6Q6 -2 0 2V4M0 12V12.500'),
}
for what, (colour, lines) in ICONS.items():
    for state in ('up', 'down', 'over'):
        picture(f'ui/buttons/{what}_{state}', 72, 72, 72, colour, state, lines)(icon)


def board(w, h, sign_width=300):
    """What dialogs are written on: cream paper in a frame with lamps, and a sign for the title on top"""
    top, m = 34, 12
    text = blur(8, fill(box(m, top + 8, w - 2 * m, h - top - m, 34), '#1d0a30', .55))
    text += solid(box(m, top, w - 2 * m, h - top - m, 34), TOMATO, line=5, shade=9, rim=4)
    text += fill(box(m + 23, top + 23, w - 2 * m - 46, h - top - m - 46, 18), INK)
    paper = box(m + 27, top + 27, w - 2 * m - 54, h - top - m - 54, 15)
    colour, paint = gradient('#fff6e2', '#ffe9c4')
    text += colour + fill(paper, paint)
    inner = gradient((0, '#b5693c', .38), (1, '#b5693c', 0))
    text += clipped(paper, inner[0], fill(f'M0 {top}h{w}v62H0z', inner[1]))
    text += stroke(box(m + 36, top + 36, w - 2 * m - 72, h - top - m - 72, 10), '#e3b27a', 2, .8)
    # Lamps on the frame
    x1, x2, y1, y2 = m + 12, w - m - 12, top + 12, h - m - 12
    for i in range(n := round((w - 2 * m - 60) / 44) + 1):
        x = x1 + 18 + (x2 - x1 - 36) * i / (n - 1)
        text += lamp(x, y2, 5, glow=3.4) + (lamp(x, y1, 5, glow=3.4) if abs(x - w / 2) > sign_width / 2 + 12 else '')
    for i in range(n := round((h - top - m - 90) / 44) + 1):
        y = y1 + 34 + (y2 - y1 - 68) * i / (n - 1)
        text += lamp(x1, y, 5, glow=3.4) + lamp(x2, y, 5, glow=3.4)
    # The sign
    sw, sh, sx = sign_width, 66, (w - sign_width) / 2
    d = f'M{sx + 22} 6h{sw - 44}q4 18 22 20q-8 13 0 {sh - 40}q-18 2 -22 20h{44 - sw}q-4 -18 -22 -20q8 -13 0 {40 - sh}q18 -2 22 -20z'
    text += group(blur(4, fill(d, '#1d0a30', .45)), y=6)
    text += solid(d, TEAL, line=5, shade=6, rim=3) + fill(ellipse(sx + 21, 6 + sh / 2 - 3, 4.5), GOLD) + fill(ellipse(sx + sw - 21, 6 + sh / 2 - 3, 4.5), GOLD)
    return text


picture('ui/panels/wide', 940, 700, 940, 700, 360)(board)
picture('ui/panels/large', 620, 560, 620, 560, 340)(board)
picture('ui/panels/medium', 540, 460, 540, 460, 300)(board)
picture('ui/panels/small', 560, 340, 560, 340, 280)(board)


@picture('ui/surfaces/panel_fade', 256, 192)
def panel_fade():
    """Behind a dialog, four times as large: the evening steps back"""
    definition, paint = radial((0, '#2a1040', .45), (1, '#1a0a30', .78), r=.75)
    return definition + fill('M0 0h256v192H0z', paint)


@picture('ui/slider/track', 340, 44)
def track():
    colour = gradient('#b98556', '#f0c88e')
    notches = ''.join(fill(ellipse(30 + i * 28, 22, 2.6), '#9c6238', .6) for i in range(11))
    return fill(box(4, 8, 332, 28, 14), INK) + colour[0] + fill(box(8, 12, 324, 20, 10), colour[1]) + notches


@picture('ui/slider/thumb', 48, 44)
def thumb():
    text = blur(2, fill(ellipse(24, 26, 17), '#1d0a30', .4))
    return text + solid(ellipse(24, 21, 17.5), TOMATO, line=3, shade=5, rim=3) + solid(ellipse(24, 21, 8.5), GOLD, line=1.5, shade=2, rim=1.5)


def switch(state):
    """A knob that slides to the right, where a lamp is lit for it"""
    x, colour = (59, TEAL) if state == 'on' else (23, '#c99765')
    text = fill(box(3, 3, 76, 38, 19), INK) + solid(box(7, 7, 68, 30, 15), colour, line=0, shade=0, rim=0)
    text += fill('M7 22a15 15 0 0 1 15 -15h38a15 15 0 0 1 15 15a15 11 0 0 0 -15 -11h-38a15 11 0 0 0 -15 11z', dark(colour, .5), .6)
    text += solid(ellipse(x, 22, 16), CREAM, line=3, shade=4, rim=2)
    return text + (lamp(x, 22, 6, glow=2) if state == 'on' else fill(ellipse(x, 22, 5), '#c99765'))


for state in ('off', 'on'):
    picture(f'ui/switch/{state}', 82, 44, state)(switch)


@picture('ui/entry', 360, 64)
def entry():
    text = fill(box(3, 3, 354, 58, 20), INK) + fill(box(7, 7, 346, 50, 16), '#fffdf4')
    shade = gradient((0, '#b5693c', .4), (1, '#b5693c', 0))
    return text + shade[0] + clipped(box(7, 7, 346, 50, 16), fill('M0 7h360v14H0z', shade[1]))


def row(state):
    """One line of a list, like a ticket"""
    w, h = 350, 54
    d = (f'M14 3H{w - 14}a6 6 0 0 0 8 8V{h - 13}a6 6 0 0 0 -8 8H14a6 6 0 0 0 -8 -8V11a6 6 0 0 0 8 -8z')
    colour = {'up': '#ffe0ac', 'over': '#ffeac2', 'down': GOLD}[state]
    text = solid(d, colour, line=2.5, shade=4, rim=2, depth=.2)
    text += f'<path d="M52 8V{h - 10}" stroke="{dark(colour, .35)}" stroke-width="2.4" stroke-dasharray="1 6" stroke-linecap="round"/>'
    if state == 'down':
        return text + solid(star(29, h / 2 - 1, 13, 5, .52), TOMATO, line=2, shade=3, rim=1.5)
    return text + stroke(star(29, h / 2 - 1, 11, 5, .52), dark(colour, .3), 2.5)


for state in ('up', 'down', 'over'):
    picture(f'ui/list/row_{state}', 350, 54, state)(row)


def edge(width, colour, from_, to):
    """Where a list goes on: the paper covers its rows more and more"""
    definition, paint = gradient((0, colour, from_), (1, colour, to))
    return definition + fill(f'M0 0h{width}v18H0z', paint)


for name_, width in (('edge', 354), ('wide_edge', 512)):
    picture(f'ui/list/{name_}_top', width, 18, width, '#fff5df', 1, 0)(edge)
    picture(f'ui/list/{name_}_bottom', width, 18, width, '#ffedcb', 0, 1)(edge)
