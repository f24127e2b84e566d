"""The small pictures that fly, burst and rise in every restaurant, and the lamps of the loading screen"""
from kit import *

S = 48


def heart(x, y, r):
    return (f'M{f(x)} {f(y + r * .92)}C{f(x - r * 1.5)} {f(y - r * .1)} {f(x - r * .85)} {f(y - r * 1.15)} {f(x)} {f(y - r * .42)}'
            f'C{f(x + r * .85)} {f(y - r * 1.15)} {f(x + r * 1.5)} {f(y - r * .1)} {f(x)} {f(y + r * .92)}z')


@picture('customers/hippie_heart', S, S)
def hippie_heart():
    return solid(heart(24, 25, 17), '#ff6f97', fill(ellipse(16, 17, 4, 3), '#ffffff', .8), line=3, shade=5, rim=2)


@picture('customers/noise', S, S)
def noise():
    bolt = polygon((27, 5), (10, 27), (21, 27), (16, 43), (37, 20), (25, 20), (33, 5))
    return solid(bolt, GOLD, line=3, shade=4, rim=2)


@picture('restaurants/cola_particle', 32, 32)
def crystal():
    arms = ''
    for i in range(3):
        arms += group('<path d="M16 4V28M16 8l-4 -3M16 8l4 -3M16 24l-4 3M16 24l4 3"/>', turn=60 * i, about=(16, 16))
    def drawn(colour, width):
        return f'<g fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round">{arms}</g>'
    return halo(16, 16, 16, '#bfeaff', .5) + drawn('#3f7fb4', 5.4) + drawn('#f4fcff', 2.6)


@picture('restaurants/cola_work_particle', 16, 16)
def bubble():
    return fill(ellipse(8, 8, 5.5), '#ffffff', .35) + stroke(ellipse(8, 8, 5.5), '#ffffff', 1.8) + fill(ellipse(6, 6, 1.6), '#ffffff')


@picture('restaurants/common/wave', 128, 128)
def wave():
    colour, paint = radial((0, '#fff3c4', 0), (.62, '#fff3c4', 0), (.86, GLOW, .85), (.93, '#ffffff', .9), (1, GLOW, 0))
    return colour + fill(ellipse(64, 64, 63), paint)


@picture('restaurants/common/flash', 256, 256)
def flash():
    """Of a camera: so bright that nobody sees who moves behind it"""
    glow, beams = radial((0, '#ffffff', 1), (.34, '#fffdf0', .96), (.58, '#fff3c4', .5), (1, GLOW, 0)), radial((0, '#ffffff', 1), (.5, '#ffffff', .9), (1, '#fff3c4', 0))
    return glow[0] + fill(ellipse(128, 128, 127), glow[1]) + beams[0] + fill(star(128, 128, 126, 8, .3, 8), beams[1])


def note(colour):
    flag = 'M31 7Q42 11 40 24Q37 17 31 17z'
    return (solid(ellipse(20, 36, 9, 7), colour, line=3, shade=3, rim=1.5) + stroke('M28.500 34V9', INK, 9) +
            fill(flag, INK, more=f'stroke="{INK}" stroke-width="6" stroke-linejoin="round"') + stroke('M28.500 34V9', colour, 4) +
            fill(flag, colour) + solid(ellipse(20, 36, 9, 7), colour, fill(ellipse(17, 33, 3, 2), '#ffffff', .7), line=0, shade=3, rim=1.5))


picture('restaurants/common/note', S, S, TEAL)(note)
picture('restaurants/common/evil_note', S, S, '#8c4a9c')(note)


@picture('restaurants/common/refused', 40, 40)
def cross():
    def arms(colour, width):
        return stroke('M12 12L28 28M28 12L12 28', colour, width)
    return arms(INK, 14) + arms(TOMATO, 8.5) + stroke('M12.500 11.500L18 17M28 11.500L24 15.500', '#ffffff', 2, .5)


@picture('restaurants/common/items/star', S, S)
def golden_star():
    d = smooth(*((24 + (19 if i % 2 == 0 else 10.5) * math.sin(math.radians(36 * i)),
                  25 - (19 if i % 2 == 0 else 10.5) * math.cos(math.radians(36 * i))) for i in range(10)), tension=.28)
    return solid(d, GOLD, line=3, shade=5, rim=2.5)


@picture('restaurants/common/quality_heart', S, S)
def quality_heart():
    return solid(heart(24, 25, 13), TOMATO, fill(ellipse(18, 19, 3.4, 2.4), '#ffffff', .85), line=3, shade=4, rim=2)


@picture('restaurants/common/quality_circle', 72, 72)
def quality_circle():
    def rays(width, colour):
        d = ''
        for i in range(12):
            a, b = math.radians(30 * i - 9), math.radians(30 * i + 9)
            d += f'M{f(36 + 29 * math.cos(a))} {f(36 + 29 * math.sin(a))}A29 29 0 0 1 {f(36 + 29 * math.cos(b))} {f(36 + 29 * math.sin(b))}'
        return stroke(d, colour, width)
    return group(halo(36, 36, 36, GLOW, .55) + rays(9, INK) + rays(5, GOLD), x=9, y=9, scale=.75)


# Stand for a picture that a file leaves out

picture('ui/empty', 4, 4)(lambda: '')
animation('ui/empty_a', 4, 4, (2, 2), [lambda: ''], {'main': (1000, [1])})


# The loading screen

@picture('ui/loader/lamp', 56, 64)
def loader_lamp():
    colour, paint = radial('#fffef4', (.5, '#ffe9a8'), (1, '#ffc35a'), cx=.4, cy=.36, r=.66)
    return (solid(box(20, 4, 16, 14, 4), '#a5673f', line=3, shade=3, rim=1.5) + colour +
            solid(ellipse(28, 36, 18), paint, line=3, shade=0, rim=0) + fill(ellipse(21, 28, 5, 3.6), '#ffffff', .9))


@picture('ui/loader/cable', 1024, 130)
def loader_cable():
    line = sagging(-20, 12, 1044, 12, 88)
    return stroke(polygon(*line, closed=False), INK, 8) + stroke(polygon(*line, closed=False), '#6b4a78', 3)


@picture('ui/loader/lamps', 1024, 170)
def loader_lamps():
    """All of them lit on their cable, as start_loader.lua leaves them: the main menu takes them from there"""
    text = loader_cable()
    for i in range(14):
        x = 68 + 68 * i
        way = (x + 20) / 1064
        text += group(loader_lamp(), x=x - 28, y=int(334 + 352 * way * (1 - way)) - 330)
    return text
