"""How the desktop shows the game"""
from kit import *
from quilla import head


@picture('ui/icon', 128, 128)
def icon():
    evening = gradient(VIOLET, ROSE, APRICOT)
    round_ = ellipse(64, 66, 56)
    text = solid(round_, GOLD, line=3, shade=5, rim=3) + evening[0]
    text += clipped(ellipse(64, 66, 49), fill('M0 0h128v128H0z', evening[1]), halo(64, 60, 60, GLOW, .7))
    return text + group(head(mouth='laugh'), x=63, y=92, scale=.64)
