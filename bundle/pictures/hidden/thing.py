"""How the things are drawn that can be hidden in a picture: each around (0, 0), about as large as a hand on the screen. The scenes
(hidden_ship.py and its neighbours) put them where they look like something else."""
import math

from kit import *

LINE = 3.2


def body(d, colour, *inside, line=LINE, shade=6, rim=3, **more):
    return solid(d, colour, *inside, line=line, shade=shade, rim=rim, **more)


def rod(d, colour, width, line=LINE):
    """Something thin, with its outline and its light"""
    return stroke(d, INK, width + 2 * line) + stroke(d, dark(colour, .12), width) + group(stroke(d, light(colour, .35), width * .4), x=-width * .14, y=-width * .12)


def dots(colour, *places, r=2.4):
    return fill(''.join(ellipse(x, y, r) for x, y in places), colour)


def eyes(x, y, apart=7, r=3.2):
    return ''.join(fill(ellipse(a, y, r, r * 1.25), INK) + fill(ellipse(a - r * .3, y - r * .45, r * .38), '#fff') for a in (x - apart, x + apart))


def reach(w, h):
    """How far a thing reaches from its middle, outline included"""
    def keep(draw):
        draw.reach = w, h
        return draw
    return keep


def hidden(world, name_, draw, size=1, turn=0, looks=1):
    """A thing of a scene as a picture of its own; its middle stands where config/minigame_hog says. looks: -1, mirrored"""
    far = getattr(draw, 'func', draw).reach
    a = math.radians(turn)
    w, h = (math.ceil(size * (far[i] * abs(math.cos(a)) + far[1 - i] * abs(math.sin(a)))) + 3 for i in (0, 1))
    picture(f'minigame_hog/{world}/{name_}', 2 * w, 2 * h)(lambda: group(group(draw(), scale=(looks, 1)), x=w, y=h, scale=size, turn=turn))


def row_shadow(x, y, w):
    """Under a row of things, and under that which is to be found among them"""
    return shadow(x, y, w / 2, 12, .42)


def before(world, name_, x, y, w, h, draw):
    """A piece of a scene once more, as a picture of its own: things can look out from behind it. Its middle stands in the middle of this area"""
    picture(f'minigame_hog/{world}/{name_}', w, h)(lambda: group(draw(), x=-x, y=-y))


def study(path, drawn):
    """All of them side by side, for those who draw them"""
    things = [draw for draw in drawn.values() if hasattr(draw, 'reach')]

    def draw_all():
        text = fill('M0 0H1200V1000H0z', '#b98a78')
        return text + ''.join(stroke(f'M{x - w} {y - h}h{2 * w}v{2 * h}h{-2 * w}z', '#fff', 1, .4) + group(draw(), x=x, y=y)
                              for i, draw in enumerate(things) for x, y, (w, h) in ((70 + i % 9 * 132, 80 + i // 9 * 165, draw.reach),))
    picture(path, 1200, 1000)(draw_all)
