"""The mouse pointers: a golden arrow, whose tip is its upper left corner, and Quilla's oven glove"""
from kit import *

GLOVE = TOMATO


@picture('cursor/arrow', 36, 40)
def arrow():
    return solid('M3.5 3.5L29 20Q24 23.5 18 22.5L24 33L17.5 36L12.5 25Q8 28 5.5 31.5z', GOLD, line=2.4, shade=4, rim=2)


def glove(fingers, thumb, width=12):
    lines = ''.join(stroke(d, INK, width + 5) for d in fingers) + stroke(thumb, INK, 15)
    palm = box(11, 19, 25, 20, 9)
    cuff = box(12, 35, 23, 9, 4)
    body = ''.join(stroke(d, GLOVE, width) for d in fingers) + stroke(thumb, GLOVE, 10)
    gleam = ''.join(group(stroke(d, light(GLOVE, .5), 2.2, .8), x=-2.6, y=1) for d in fingers)
    return lines + fill(palm, INK, more=f'stroke="{INK}" stroke-width="5"') + body + solid(palm, GLOVE, line=0, shade=4, rim=0) + gleam + solid(cuff, CREAM, line=2.4, shade=3, rim=1)


@picture('cursor/click', 46, 48)
def click():
    return glove(['M18 27V10', 'M29 27V23'], 'M13 30Q8 27 7.5 22', 9)


@picture('cursor/open', 46, 48)
def open_():
    return glove(['M15 26V11', 'M23.5 26V8', 'M32 26V12'], 'M14 31Q8 27 7.5 21', 7.5)


@picture('cursor/grab', 46, 48)
def grab():
    return glove(['M15 26V20', 'M23.5 26V18', 'M32 26V20'], 'M12 31Q16 34 22 32', 8.5)
