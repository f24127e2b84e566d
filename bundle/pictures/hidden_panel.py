"""What stands beside the pictures with hidden things: the list, the dish that is earned bit by bit and those that have been won"""
from kit import *

W, H = 224, 768


@picture('minigame_hog/panel', W, H)
def panel():
    """A notice board of the fair"""
    text = fill(f'M{W - 12} 0h12v{H}h-12z', '#1d0a30', .3)
    text += body_(f'M-20 -20H{W - 12}V{H + 20}H-20z', TOMATO)
    x1, x2 = 9, W - 21
    for y in range(16, H, 46):
        text += lamp(W - 17, y, 4.4, glow=3)
    paper = box(10, 14, W - 40, 344, 14)
    colour, paint = gradient('#fff6e2', '#ffe9c4')
    text += fill(box(6, 10, W - 32, 352, 17), INK) + colour + fill(paper, paint)
    text += ''.join(stroke(f'M24 {y}H{W - 44}', '#e3b27a', 2, .55) for y in range(80, 350, 46))
    text += ''.join(solid(ellipse(x, 26, 6), TEAL, line=2.4, shade=2, rim=1.4) for x in (24, W - 44))
    return text + fill(box(6, 374, W - 32, 204, 17), INK) + solid(box(10, 378, W - 40, 196, 14), '#7b3b86', line=0, shade=8, rim=3)


def body_(d, colour):
    return solid(d, colour, line=5, shade=9, rim=4)


@picture('minigame_hog/progress_back', 150, 150)
def progress_back():
    """An empty place for a dish"""
    text = solid(ellipse(75, 75, 60), '#5a2a68', line=4, shade=0, rim=0)
    return text + stroke(ellipse(75, 75, 46), '#8c5a9c', 3, .8) + fill(ellipse(75, 92, 46, 15), '#8c5a9c', .45)


@picture('minigame_hog/holder', 184, 160)
def holder():
    """A shelf under an awning"""
    return group(shelf(), scale=(.94, 1))


def shelf():
    text = solid(box(8, 14, 180, 138, 12), '#8f4a4c', stroke('M0 60H200M0 96H200', '#5c2c52', 3, .4), line=4, shade=8, rim=3)
    text += halo(98, 60, 80, '#ffb56b', .5) + solid(box(2, 122, 192, 16, 7), WOOD, line=4, shade=4, rim=3)
    roof = 'M12 6H184L192 30' + 'a12 12 0 0 1 -23.500 0' * 8 + 'z'
    return text + solid(roof, CREAM, stripes(4, 0, 188, 60, 8, TOMATO, CREAM), line=4, shade=4, rim=2)


@picture('minigame_hog/stroke', 176, 14)
def strike():
    """Through the name of what has been found"""
    return stroke('M6 8Q50 4 90 7T170 6', TOMATO, 6, .9)
