"""What all comics share: their paper, their speech balloons, and the people of the fair in clothes of their own colour"""
import re

import quilla
from body import *
from guest import Guest
from kit import *

W, H, EDGE = 1024, 768, 40


# People

def dyed(text, colour):
    """A guest's picture in this colour, as the game gives it"""
    def mixed(tag):
        tint = re.search(r' tint="([\d.]+)"', tag[0])
        if not tint:
            return tag[0]
        def light_up(paint):
            parts = [min(255, int(paint[2][i:i + 2], 16) + float(tint[1]) * int(colour[i + 1:i + 3], 16)) for i in (0, 2, 4)]
            return f'{paint[1]}="#' + ''.join(f'{round(part):02x}' for part in parts) + '"'
        return re.sub(r'(stop-color|fill|stroke)="#([0-9a-f]{6})"', light_up, tag[0])
    return re.sub(r'<[^>]+>', mixed, text)


def person(who, x, y, size=1, colour=SKY, turn=0, sits=False, **pose):
    """Somebody who stands at (x, y); looks to the left when the size is told as (-1, 1) times it"""
    return group(dyed(who.draw(who.posed(sits, **pose)), colour), x=x, y=y, scale=size, turn=turn)


def quilla_(x, y, size=1, turn=0, **pose):
    return group(quilla.front(**pose), x=x, y=y, scale=size, turn=turn)


LOLLY = (stroke('M0 4V-58', INK, 10) + stroke('M0 4V-58', '#fff3df', 4.4) +
         solid(ellipse(0, -76, 24), TOMATO, stroke('M0 -76a6 6 0 0 1 10 4a12 12 0 0 1 -22 2a17 17 0 0 1 30 -14', CREAM, 5), line=4, shade=4, rim=3))


def ladle(*soup):
    return (stroke('M0 10V-52', INK, 12) + stroke('M0 10V-52', '#dfe6ee', 6) +
            solid('M-22 -66H22Q20 -40 0 -40Q-20 -40 -22 -66z', '#dfe6ee', *soup, line=4.4, shade=4, rim=2))


class Captain(Guest):
    """He commands the pirate ship, and until tonight he cooked there too"""
    skin, hair, shoes, trousers, shirt = '#efab86', '#d9622f', '#5b3340', '#fff3df', '#3f62a8'
    hips, trunk, shoulders, belly, sleeve = 62, 84, 33, 42, .9
    arm, leg, reach = 14, 16, 76
    skull = ((-47, -4), (-47, 22), (-32, 43), (2, 49), (34, 43), (48, 20), (48, -6), (38, -38), (0, -48), (-38, -38))
    pupil = '#3a5f8a'

    def __init__(self, patch=1):
        self.patch = patch  # over which eye; -1 for pictures that are mirrored

    def pattern(self, p, up):
        h = self.trunk + up
        stripes_ = tuple(stroke(f'M-4 {y}H26', TOMATO, 6) for y in range(-int(h) + 8, 0, 13))
        return (fill(f'M-6 {-h - 8}L0 10H22L28 {-h - 8}z', '#fffaf2'), *stripes_, stroke(f'M-6 {-h - 8}L0 10M28 {-h - 8}L22 10', INK, 3.6),
                *(fill(ellipse(x, -h + d, 3.6), GOLD) for d in (26, 44, 62) for x in (-14, 36)), fill('M-60 -17Q0 -4 60 -17V-5Q0 9 -60 -5z', '#6b3b34'), fill(box(2, -15, 18, 15, 4), GOLD))

    def eye(self, x, side, f):
        if side != self.patch:
            return super().eye(x, side, f)
        patch = smooth((x - 13, -8), (x, -12), (x + 13, -8), (x + 10, 12), (x, 15), (x - 10, 12))
        return stroke(f'M{x - 60 * side} -34L{x + 26 * side} 2', '#3a2440', 4) + fill(patch, '#3a2440') + stroke(f'M{x - 7} -4Q{x - 2} -7 {x + 3} -6', '#8a7090', 2.6)

    def behind(self, f):
        return body(smooth((-42, -24), (-58, 4), (-52, 34), (-34, 40), (-24, 0)), self.hair, shade=4)

    def before(self, f):
        mouth_ = {'laugh': 5, 'shout': 6, 'open': 5}.get(f.mouth, 0)
        beard = f'M-47 10C-56 36 -48 66 -24 {78 + mouth_}L-16 {70 + mouth_}L-2 {88 + mouth_}L10 {72 + mouth_}L26 {80 + mouth_}C50 64 56 36 48 10C42 18 36 22 29 21C20 15 2 15 -6 21C-20 26 -38 23 -47 10z'
        curls = stroke('M-28 36Q-30 54 -18 62M2 50V70M26 38Q30 54 20 62', light(self.hair, .35), 3.2, .7)
        hat = 'M-66 -18C-74 -50 -44 -58 -30 -60C-16 -88 26 -88 36 -60C56 -58 78 -46 68 -16C44 -30 -40 -34 -66 -18z'
        sign = (stroke('M-11 -66L13 -42M13 -66L-11 -42', LINEN, 5) + fill(ellipse(-12, -67, 6.5, 5), LINEN) + stroke('M10 -70L15 -65M14 -73L18 -68', LINEN, 3.4) + fill(ellipse(1, -54, 3), '#43203f'))
        band = stroke('M-64 -20C-40 -36 42 -32 67 -18', GOLD, 5)
        return (body(beard, self.hair, curls, shade=8) + group(super().mouth(f), x=f.turn, y=8) + fill(ellipse(f.turn + 4, 13, 9, 7), mix(self.skin, '#e2433a', .4)) +
                body(hat, '#4a2f5c', band, group(sign, x=2, y=6), shade=9))

    def mouth(self, f):
        return ''

    def nose(self, f):
        return ''


def acts(path, poses, width, height, foot, order, time=140, scale=1):
    """Somebody who moves: his poses and their order"""
    figure(path, (width, height), foot, scale, lambda: ([(pose, {}) for pose in poses], {'main': (time, order)}), tinted=False)


# Speech. The body of a balloon is in the middle of its picture, its tail ends below on the left; the game turns it over.

BALLOONS = {'tiny': (132, 64), 'small': (210, 84), 'medium': (300, 112), 'large': (380, 140)}
TAIL = 46


def speech(w, h):
    """The whole outline as one line"""
    x, y, r = w / 2, h / 2, h * .46
    return (f'M{-x + r} {-y}Q0 {-y - 5} {x - r} {-y}C{x - r * .3} {-y} {x} {-r * .75} {x} 0C{x} {r * .75} {x - r * .3} {y} {x - r} {y}'
            f'Q0 {y + 5} {-x + r * 1.7} {y}Q{-x + r * 1.2} {y + TAIL * .6} {-x + r * .7} {y + TAIL}Q{-x + r * .75} {y + TAIL * .4} {-x + r * .8} {y - 1}'
            f'C{-x + r * .2} {y - 4} {-x} {r * .75} {-x} 0C{-x} {-r * .75} {-x + r * .3} {-y} {-x + r} {-y}z')


def scenery(path, *arguments):
    """Above a function: a picture that fills the screen and more, so that it may sway; (0, 0) is the screen's corner"""
    def keep(draw):
        picture(path, W + 2 * EDGE, H + 2 * EDGE)(lambda: group(draw(*arguments), x=EDGE, y=EDGE))
        return draw
    return keep


def paper(d, colour='#fffaf0'):
    return group(blur(5, fill(d, '#1d0a30', .35)), y=6) + fill(d, colour, more=f'stroke="{INK}" stroke-width="9" stroke-linejoin="round"') + fill(d, colour)


def balloon(kind):
    w, h = BALLOONS[kind]
    return group(paper(speech(w, h)), x=w / 2 + 16, y=h / 2 + TAIL + 16)


def burst(w, h):
    """For what is shouted"""
    points = []
    for i in range(26):
        a = math.tau * i / 26 + .1
        far = (1.16, .9)[i % 2] + .05 * math.sin(i * 2.4)
        points.append((w / 2 * far * math.cos(a), h / 2 * far * math.sin(a)))
    points[8:10] = [(-w * .22, h * .42), (-w * .4, h * .86), (-w * .37, h * .34)]
    return polygon(*points)


for kind_, (w_, h_) in BALLOONS.items():
    picture(f'comics/{kind_}', w_ + 32, h_ + 2 * TAIL + 32, kind_)(balloon)


def shout(w=340, h=160):
    return group(paper(burst(w, h), '#ffe9a0'), x=w / 2 + 40, y=h / 2 + 60)


picture('comics/shout', 420, 280)(shout)
picture('comics/cry', 310, 238, 230, 118)(shout)


@picture('comics/caption', 620, 74)
def caption():
    """What the storyteller says"""
    return paper(box(10, 10, 600, 50, 8), '#ffe3a3')


@picture('comics/frame', W, H)
def frame():
    """The paper around a picture"""
    page, hole = f'M-9 -9H{W + 9}V{H + 9}H-9z', box(18, 18, W - 36, H - 36, 22)
    inner = f'M18 40V{H - 40}a22 22 0 0 0 22 22H{W - 40}a22 22 0 0 0 22 -22V40a22 22 0 0 0 -22 -22H40a22 22 0 0 0 -22 22z'
    return fill(page + inner, '#fff3df', more='fill-rule="evenodd"') + stroke(hole, INK, 6)


@picture('studies/comics', 1300, 760)
def study():
    text = fill('M0 0h1300v760H0z', '#c98a9a')
    captain = Captain()
    text += person(captain, 150, 420, 1.2) + person(captain, 400, 420, 1.2, face=dict(mouth='shout', brows=.5), far=(70, -90), hands=('fist', 'open'))
    for i, more in enumerate((dict(mouth='o', wide=1, brows=6), dict(mouth='worried', cross=-5, brows=4), dict(mouth='crooked', cross=4, look=3), dict(mouth='teeth', wide=.4, cross=-4), dict(mouth='laugh', down=3))):
        text += group(quilla.head(with_hat=i % 2 == 0, **more), x=610 + i * 150, y=180, scale=1.1)
    text += balloon('small') + group(balloon('medium'), x=560, y=330) + group(shout(), x=880, y=330) + group(caption(), x=20, y=600)
    return text + quilla_(760, 740, .8, held=('', LOLLY), wide=1, mouth='o')
