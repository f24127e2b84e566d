"""The hand that draws the game: its colours, its light and its outlines. bundle/pictures/README.md tells the rules.

Every function gives a piece of SVG as text; a shape is the "d" of a path, so that it can be filled, clipped and
outlined alike. Light falls from the upper left.
"""
import math
import sys

# Evening
NIGHT, PLUM, VIOLET, ROSE, APRICOT, BUTTER = '#2a1a4a', '#4a2465', '#7b3b86', '#d4587c', '#ff9d6c', '#ffd98c'
# Things
INK = '#43203f'
CREAM, TOMATO, TEAL, LEAF, GOLD, WOOD, SKY = '#fff1d6', '#ee4b45', '#2ba79b', '#7cb342', '#ffb93b', '#b5693c', '#5fb4e0'
GLOW, LINEN = '#ffe39a', '#fff3df'

_count, _letter = 0, 'p'  # p: of parts that are drawn once, when their file is read, and used in many pictures


def name():
    global _count
    _count += 1
    return f'{_letter}{_count}'


def restart_names():
    """For a new picture"""
    global _count, _letter
    _count, _letter = 0, 'i'


# Colours

def mix(a, b, t):
    one, two = ([int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (a, b))
    return '#' + ''.join(f'{round(x + (y - x) * t):02x}' for x, y in zip(one, two))


def dark(colour, t=.35):
    return mix(colour, '#4a1550', t)


def light(colour, t=.4):
    return mix(colour, '#fff3c4', t)


def gradient(*stops, x1=0, y1=0, x2=0, y2=1, units='objectBoundingBox'):
    """The definition of a linear gradient and its name; a stop is a colour, or (place, colour[, opacity])"""
    return _gradient('linearGradient', f'x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}" gradientUnits="{units}"', stops)


def radial(*stops, cx=.5, cy=.5, r=.5):
    return _gradient('radialGradient', f'cx="{cx}" cy="{cy}" r="{r}"', stops)


def _gradient(kind, place, stops):
    n = name()
    text = ''
    for i, stop in enumerate(stops):
        if isinstance(stop, str):
            stop = (i / max(len(stops) - 1, 1), stop)
        opacity = f' stop-opacity="{stop[2]}"' if len(stop) > 2 else ''
        text += f'<stop offset="{stop[0]:.3f}" stop-color="{stop[1]}"{opacity}/>'
    return f'<{kind} id="{n}" {place}>{text}</{kind}>', f'url(#{n})'


# Shapes

def f(v):
    return f'{v:.1f}'.rstrip('0').rstrip('.')


def ellipse(x, y, rx, ry=None):
    ry = rx if ry is None else ry
    return f'M{f(x - rx)} {f(y)}a{f(rx)} {f(ry)} 0 1 1 {f(2 * rx)} 0a{f(rx)} {f(ry)} 0 1 1 {f(-2 * rx)} 0z'


def box(x, y, w, h, r=12):
    r = min(r, w / 2, h / 2)
    return (f'M{f(x + r)} {f(y)}h{f(w - 2 * r)}a{f(r)} {f(r)} 0 0 1 {f(r)} {f(r)}v{f(h - 2 * r)}'
            f'a{f(r)} {f(r)} 0 0 1 {f(-r)} {f(r)}h{f(2 * r - w)}a{f(r)} {f(r)} 0 0 1 {f(-r)} {f(-r)}v{f(2 * r - h)}'
            f'a{f(r)} {f(r)} 0 0 1 {f(r)} {f(-r)}z')


def polygon(*points, closed=True):
    return 'M' + 'L'.join(f'{f(x)} {f(y)}' for x, y in points) + ('z' if closed else '')


def smooth(*points, closed=True, tension=.5):
    """A soft line through the points"""
    n = len(points)
    def at(i):
        return points[i % n] if closed else points[min(max(i, 0), n - 1)]
    d = f'M{f(points[0][0])} {f(points[0][1])}'
    for i in range(n if closed else n - 1):
        a, b, c, e = at(i - 1), at(i), at(i + 1), at(i + 2)
        k = tension / 3 * 2
        d += (f'C{f(b[0] + (c[0] - a[0]) * k / 2)} {f(b[1] + (c[1] - a[1]) * k / 2)} '
              f'{f(c[0] - (e[0] - b[0]) * k / 2)} {f(c[1] - (e[1] - b[1]) * k / 2)} {f(c[0])} {f(c[1])}')
    return d + ('z' if closed else '')


def star(x, y, r, points=5, inner=.5, turn=-90):
    corners = []
    for i in range(points * 2):
        a, q = math.radians(turn + i * 180 / points), r if i % 2 == 0 else r * inner
        corners.append((x + q * math.cos(a), y + q * math.sin(a)))
    return polygon(*corners)


# Paint

def group(*parts, x=0, y=0, scale=1, turn=0, about=(0, 0), opacity=1, more=''):
    transform = f'translate({f(x)} {f(y)})' if x or y else ''
    if turn:
        transform += f'rotate({turn:.2f} {f(about[0])} {f(about[1])})'
    if scale != 1:
        sx, sy = scale if isinstance(scale, tuple) else (scale, scale)
        transform += f'scale({sx:.4f} {sy:.4f})'
    attributes = (f' transform="{transform}"' if transform else '') + (f' opacity="{opacity}"' if opacity != 1 else '')
    return f'<g{attributes} {more}>' + ''.join(parts) + '</g>'


def fill(d, colour, opacity=1, more=''):
    return f'<path d="{d}" fill="{colour}"' + (f' opacity="{opacity}"' if opacity != 1 else '') + f' {more}/>'


def stroke(d, colour=INK, width=4, opacity=1, more=''):
    return (f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{f(width)}" stroke-linecap="round" '
            f'stroke-linejoin="round"' + (f' opacity="{opacity}"' if opacity != 1 else '') + f' {more}/>')


def clipped(d, *parts):
    n = name()
    return f'<clipPath id="{n}"><path d="{d}"/></clipPath><g clip-path="url(#{n})">' + ''.join(parts) + '</g>'


def blur(amount, *parts):
    n = name()
    return (f'<filter id="{n}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="{amount}"/>'
            f'</filter><g filter="url(#{n})">' + ''.join(parts) + '</g>')


def _beside(d, dx, dy, soft, colour, opacity):
    """What of a shape its own copy, moved by (dx, dy), leaves free: the crescent of light or shadow"""
    n, blurring = name(), name()
    whole = 'x="-3000" y="-3000" width="8000" height="8000"'
    soften = f' filter="url(#{blurring})"' if soft else ''
    definition = f'<filter id="{blurring}"><feGaussianBlur stdDeviation="{soft}"/></filter>' if soft else ''
    return (f'{definition}<mask id="{n}" maskUnits="userSpaceOnUse" {whole}><rect {whole} fill="#fff"/>'
            f'<path d="{d}" transform="translate({f(dx)} {f(dy)})" fill="#000"{soften}/></mask>'
            f'<path d="{d}" fill="{colour}" opacity="{opacity}" mask="url(#{n})"/>')


def solid(d, colour, *inside, line=4, shade=8, rim=3, depth=.3, shine=.45, soft=1.2):
    """A body: its outline, its colour, what is painted on it, the shadow on its lower right and the light on its
    upper left"""
    definition, paint = '', colour
    if colour.startswith('#'):
        definition, paint = gradient(light(colour, .16), colour, dark(colour, .08))
    outline = ''
    if line:
        outline = f'<path d="{d}" fill="{INK}" stroke="{INK}" stroke-width="{f(2 * line)}" stroke-linejoin="round"/>'
    body = fill(d, paint) + ''.join(inside)
    if shade:
        body += _beside(d, -shade * .7, -shade, soft, '#5a1a5e', depth)
    if rim:
        body += _beside(d, rim * .8, rim, soft * .5, '#fff6cf', shine)
    return definition + outline + (clipped(d, body) if inside else body)


def shadow(x, y, rx, ry, opacity=.35):
    definition, paint = radial((0, '#2a1040', opacity), (.6, '#2a1040', opacity * .75), (1, '#2a1040', 0))
    return definition + fill(ellipse(x, y, rx, ry), paint)


def halo(x, y, r, colour=GLOW, opacity=.8):
    definition, paint = radial((0, colour, opacity), (.25, colour, opacity * .45), (.6, colour, opacity * .12),
                               (1, colour, 0))
    return definition + fill(ellipse(x, y, r), paint)


def lamp(x, y, r=7, colour=GLOW, glow=4.5):
    definition, paint = radial('#fffdf0', (.45, light(colour, .3)), (1, mix(colour, '#f08a2c', .55)), cx=.42, cy=.4,
                               r=.6)
    return (halo(x, y, r * glow, colour) * bool(glow) + definition +
            f'<path d="{ellipse(x, y, r)}" fill="{paint}" stroke="#7a3b2e" stroke-width="{f(max(r * .22, 1))}"/>')


def along(d_points, step):
    """Places at equal distances along a line of many points, each with its direction in degrees"""
    places, rest = [], 0
    for (ax, ay), (bx, by) in zip(d_points, d_points[1:]):
        length = math.hypot(bx - ax, by - ay)
        at = rest
        while at < length:
            places.append((ax + (bx - ax) * at / length, ay + (by - ay) * at / length,
                           math.degrees(math.atan2(by - ay, bx - ax))))
            at += step
        rest = at - length
    return places


def sagging(x1, y1, x2, y2, sag, n=48):
    return [(x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * sag * t * (1 - t)) for t in (i / n for i in range(n + 1))]


def festoon(x1, y1, x2, y2, sag, step=44, r=7, colours=(GLOW,), glow=4.5):
    """A string of lamps between two points"""
    line = sagging(x1, y1, x2, y2, sag)
    text = stroke(polygon(*line, closed=False), '#2c1238', max(r * .38, 1.4))
    for i, (x, y, _) in enumerate(along(line, step)[1:]):
        text += fill(box(x - r * .45, y - r * .1, r * .9, r * .8, 1.5), '#2c1238')
        text += lamp(x, y + r * 1.25, r, colours[i % len(colours)], glow)
    return text


def stripes(x, y, w, h, n, a, b):
    """n stripes from left to right"""
    return ''.join(fill(f'M{f(x + i * w / n)} {f(y)}h{f(w / n + .5)}v{f(h)}h{f(-w / n - .5)}z', (a, b)[i % 2])
                   for i in range(n))


# Pictures

pictures = {}   # name: width, height, the function that draws it
documents = {}  # name: the function that writes it
figures = {}    # name: size, resting point, scale, what gives the frames and timelines, whether it takes a colour


def _is_ours():
    """Not of a file that only lends its shapes"""
    frame = sys._getframe(1)
    while frame.f_code.co_name != '<module>':
        frame = frame.f_back
    return frame.f_globals.get('__name__') == 'drawings'


def picture(path, width, height, *arguments):
    """Above a function: it draws this picture. Given arguments, several pictures can come of one function."""
    ours = _is_ours()

    def keep(draw):
        if ours:
            pictures[path] = (width, height, lambda: draw(*arguments))
        return draw
    return keep


def animation(path, width, height, foot, frames, timelines, columns=8):
    """An animated texture: a sheet of frames, each of this size and standing on the point "foot" of it, and the
    timelines over them. frames: functions that draw one each. timelines: name: (milliseconds of a frame, key frames);
    a key frame is a frame's number from 1, or its attributes"""
    if not _is_ours():
        return
    rows = -(-len(frames) // columns)

    def sheet():
        text = ''
        for i, draw in enumerate(frames):
            x, y = i % columns * width, i // columns * height
            text += group(clipped(f'M1 1h{width - 2}v{height - 2}h{2 - width}z', draw()), x=x, y=y)
        return text

    def description():
        return animation_text(path, ((i % columns * width, i // columns * height, width, height, foot, None)
                                     for i in range(len(frames))), timelines)

    pictures[path] = (min(columns, len(frames)) * width, rows * height, sheet)
    documents[path + '.xml'] = description


def figure(path, size, foot, scale, sheet, tinted=True):
    """An animated texture that tools/painter draws: fast, and cut closely around each frame. sheet() gives its frames, each
    a function that draws it around (0, 0) and its anchors by name, and the timelines as for animation(). A tinted one has
    a twin, PATH_mask, for the colour that the game gives."""
    if _is_ours():
        figures[path] = (size, foot, scale, sheet, tinted)


def figure_text(path):
    """For the painter"""
    (width, height), (x, y), scale, sheet, tinted = figures[path]
    restart_names()
    frames, timelines = sheet()
    text = f'<sheet name="{path}" width="{width}" height="{height}" x="{x}" y="{y}"{" tinted=" + chr(34) + "1" + chr(34) if tinted else ""}>'
    for draw, anchors in frames:
        marks = ''.join(f'<anchor name="{n}" x="{ax}" y="{ay}"/>' for n, (ax, ay) in anchors.items())
        text += f'<frame>{marks}{group(draw(), x=x, y=y, scale=scale)}</frame>'
    return text + timelines_text(timelines) + '</sheet>'


def turning(path, size, degrees, steps, frametime):
    """Lets a picture of this size turn about its middle, by so many degrees before it looks the same again"""
    def description():
        c = size // 2
        frames = []
        for i in range(steps):
            a = math.radians(degrees * i / steps)
            frames.append((0, 0, size, size, (c, c), (math.cos(a), math.sin(a), -math.sin(a), math.cos(a), 0, 0)))
        return animation_text(path, frames, {'main': (frametime, range(1, steps + 1))})
    if _is_ours():
        documents[path + '.xml'] = description


def animation_text(path, frames, timelines):
    text = f'<animation>\n    <img name="{path.split("/")[-1]}.png"/>\n    <framelist>\n'
    for x, y, w, h, (foot_x, foot_y), turn in frames:
        turn = ' xform="' + ' '.join(f'{v:.5f}' for v in turn) + '"' if turn else ''
        text += f'        <frame x="{x}" y="{y}" w="{w}" h="{h}" regx="{foot_x}" regy="{foot_y}"{turn}/>\n'
    return text + '    </framelist>\n' + timelines_text(timelines) + '</animation>\n'


def timelines_text(timelines):
    text = ''
    for timeline, (frametime, keys) in timelines.items():
        text += f'    <timeline name="{timeline}" frametime="{frametime}">\n'
        for key in keys:
            key = key if isinstance(key, dict) else {'frame': key}
            text += '        <keyframe' + ''.join(f' {k}="{v}"' for k, v in key.items()) + '/>\n'
        text += '    </timeline>\n'
    return text


def picture_text(path):
    """For the painter"""
    width, height, draw = pictures[path]
    restart_names()
    return f'<picture name="{path}" width="{width}" height="{height}">{draw()}</picture>'


def svg(path):
    width, height, draw = pictures[path]
    restart_names()
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
            f'viewBox="0 0 {width} {height}">{draw()}</svg>')
