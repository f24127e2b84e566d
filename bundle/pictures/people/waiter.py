"""How those run who wait at tables, and the hand that they raise for a plate."""
from kit import *

GROUND = .3         # the part of a stride for which a foot stands on it


def gait(step):
    """A running foot by its place in the stride: how far it is before its owner, -1 to 1, how high, 0 to 1, and how its
    toes point down, in degrees"""
    step %= 1
    if step < GROUND:
        way = step / GROUND
        return 1 - 2 * way, 0, 26 * way * way - 14 * (1 - way) ** 3
    way = (step - GROUND) / (1 - GROUND)
    high = math.sin(math.pi * way ** .8)
    return -math.cos(math.pi * way), high, 26 + 44 * math.sin(math.pi * min(1, way * 1.4)) - 40 * way ** 2


def leap(step):
    """How high one is over the ground, 0 to 1: least when a foot is below"""
    return .5 - .5 * math.cos(4 * math.pi * (step - GROUND / 2))


def feet(step, nearer):
    """How high both feet are on the picture, of one who leaps; nearer: a foot before is nearer to us, or farther"""
    return [26 * high - 6 * nearer * fore - 6 * leap(step) for fore, high, _ in (gait(step), gait(step + .5))]


def run(steps):
    """The timelines of a run in so many pictures: as many strides as the floor passes below"""
    order = [*range(1, steps + 1), dict(jumpto=0)]
    return {'normal': (round(384 / steps), order), 'accelerated': (round(264 / steps), order)}


def tray(x, y, skin, line, side=1):
    """An open hand from the wrist, its palm up"""
    palm = smooth((-6, -4), (0, -9), (12, -8), (19, -13), (21, -8), (14, 2), (2, 4), (-6, 2))
    thumb = smooth((1, -8), (5, -14), (9, -13), (8, -6))
    return group(solid(thumb, skin, line=line, shade=1.5, rim=1), solid(palm, skin, line=line, shade=3, rim=1.5), x=x, y=y, scale=(side, 1))
