"""Small signs of every restaurant: a table that is taken, a dish that is hot"""
from kit import *


def tablet(w, h, lit):
    """Holds the word "reserved": it stands on the table"""
    foot = solid(box(w / 2 - 14, h - 12, 28, 8, 3), WOOD, line=2.8, shade=2, rim=1)
    glow = blur(2, stroke(box(5, 5, w - 10, h - 14, 7), GLOW, 7)) if lit else ''
    return glow + foot + solid(box(5, 5, w - 10, h - 14, 7), GOLD if lit else WOOD, line=3, shade=4, rim=2) + solid(box(9, 9, w - 18, h - 22, 4), '#fff6e2', line=0, shade=2, rim=0)


for lit, ending in ((False, ''), (True, '_a')):
    picture('restaurants/common/tablet' + ending, 84, 36, 84, 36, lit)(tablet)
    picture('restaurants/common/tablet_big' + ending, 96, 48, 96, 48, lit)(tablet)


@picture('restaurants/plate_chili_effect', 30, 34)
def hot():
    """On a spiced dish"""
    flame = 'M15 4C18 10 25 13 25 21C25 27 20 31 15 31C10 31 5 27 5 21C5 17 8 15 9 11C11 13 12 13 12 14C14 11 14 7 15 4z'
    return solid(flame, '#ff6a35', fill('M15 30C11 30 9 27 10 23C11 24 12 23 13 20C17 22 20 24 20 26C20 29 18 30 15 30z', '#ffe27a'), line=2.8, shade=3, rim=1.6)

