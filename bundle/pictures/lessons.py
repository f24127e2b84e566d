"""What a lesson speaks with: Quilla's board, its buttons, and the arrow that points at what she means"""
from kit import *
from quilla import head
from ui import icon


@picture('ui/panels/hint', 520, 176)
def hint():
    paper = box(46, 56, 462, 106, 30)
    colour, paint = gradient('#fff6e2', '#ffe9c4')
    text = blur(6, fill(box(46, 64, 462, 106, 30), '#1d0a30', .5))
    text += colour + solid(paper, TEAL, line=5, shade=7, rim=3)
    text += fill(box(56, 66, 442, 84, 21), INK) + fill(box(59, 69, 436, 78, 18), paint)
    return text + group(head(), x=62, y=116, scale=.8)


for state in ('up', 'down', 'over'):
    picture(f'ui/buttons/next_{state}', 72, 72, 72, TOMATO, state, 'M-12 0H12M2 -11L13 0L2 11')(icon)


# Its tip is at (5, 32), and it points to the left; the game turns it.

def arrow(away):
    def draw():
        d = 'M5 32L42 4V20H78Q84 20 84 26V38Q84 44 78 44H42V60z'
        return group(blur(2, group(fill(d, '#1d0a30', .4), y=3)), solid(d, GOLD, line=4, shade=6, rim=3), x=away)
    return draw


animation('ui/surfaces/arrow', 106, 68, (5, 32), [arrow(away) for away in (0, 3, 7, 11, 14)], {
    'main': (50, [dict(frame=1, time=90), 2, 3, 4, dict(frame=5, time=110), 4, 3, 2, dict(jumpto=0)])})
