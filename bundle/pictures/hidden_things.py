"""What can be hidden in a picture: things of the fair, each around (0, 0) and about as large as a hand on the screen. The scenes
(hidden_ship.py and its neighbours) put them where they look like something else."""
from kit import *

LINE = 3.2


def body(d, colour, *inside, line=LINE, shade=6, rim=3, **more):
    return solid(d, colour, *inside, line=line, shade=shade, rim=rim, **more)


def rod(d, colour, width, line=LINE):
    """Something thin, with its outline and its light"""
    return stroke(d, INK, width + 2 * line) + stroke(d, dark(colour, .12), width) + group(stroke(d, light(colour, .35), width * .4), x=-width * .14, y=-width * .12)


def banana():
    """Hangs like a crescent moon"""
    d = 'M22 -42C-14 -40 -40 -8 -28 26C-22 42 -2 48 14 40C20 37 20 31 14 30C-6 26 -10 -10 24 -30C30 -34 30 -42 22 -42z'
    return body('M20 -40L26 -52L34 -49L29 -34z', '#a8762f', shade=2, rim=1) + body(d, '#ffd83d', stroke('M20 -38C-10 -26 -28 2 -16 34', '#d99a2b', 3.4, .8), fill(ellipse(16, 36, 6, 5), '#8a5a34'))


def starfish():
    arms = star(0, 2, 42, 5, .5)
    dots = ''.join(fill(ellipse(r * math.cos(a), 2 + r * math.sin(a), 2.6), '#ffd9a0') for r in (17, 26) for a in (math.radians(i * 72 - 90) for i in range(5)))
    face = ''.join(fill(ellipse(x, -2, 3.2, 4), INK) + fill(ellipse(x - 1, -3.4, 1.2), '#fff') for x in (-7, 7)) + stroke('M-6 7Q0 13 6 7', INK, 2.6)
    return f'<path d="{arms}" fill="{INK}" stroke="{INK}" stroke-width="17" stroke-linejoin="round"/><path d="{arms}" fill="#ff8a5c" stroke="#ff8a5c" stroke-width="10.500" stroke-linejoin="round"/>' + \
        stroke('M-3 -36L-9 -18', '#ffd0a8', 4, .9) + dots + face


def fish():
    """Hangs by its tail"""
    tail = body('M0 -30C-8 -40 -22 -44 -24 -56Q-8 -58 0 -46Q8 -58 24 -56C22 -44 8 -40 0 -30z', '#4f9fd0', stroke('M-14 -50L-6 -42M14 -50L6 -42', '#2f6f9f', 2.4), shade=3, rim=2)
    trunk = smooth((0, -38), (14, -20), (23, 6), (18, 34), (0, 52), (-18, 34), (-23, 6), (-14, -20))
    scales = ''.join(stroke(f'M{x - 6} {y}q6 7 12 0', '#3f86b4', 2.4) for x, y in ((-6, -14), (6, -14), (-12, -3), (0, -3), (12, -3), (-6, 8), (6, 8)))
    eyes = ''.join(fill(ellipse(x, 26, 6), '#fff') + fill(ellipse(x, 28, 3), INK) for x in (-9, 9))
    return tail + body('M-22 0L-36 12L-20 18zM22 0L36 12L20 18z', '#4f9fd0', shade=2, rim=1) + body(trunk, '#6fbbe4', fill('M-30 18Q0 30 30 18V60H-30z', '#d4eef8'), scales) + eyes + body(ellipse(0, 45, 7, 4.5), '#ff9a8a', shade=0, rim=0, line=2.6)


def spoon(long=150):
    """Stands upright like an oar"""
    return rod(f'M0 {-long + 30}V{long - 56}', '#dfe6ee', 11) + body(ellipse(0, -long + 12, 12, 14), '#dfe6ee', shade=3, rim=2) + \
        body(ellipse(0, long - 38, 29, 40), '#dfe6ee', fill(ellipse(2, long - 36, 19, 29), '#b9c2d6'), fill(ellipse(-7, long - 50, 6, 12), '#ffffff', .9), shade=6)


def bowling_pin(size=1):
    d = 'M0 -54C12 -54 15 -44 13 -35C11 -26 9 -20 13 -8C22 8 23 30 12 46H-12C-23 30 -22 8 -13 -8C-9 -20 -11 -26 -13 -35C-15 -44 -12 -54 0 -54z'
    return group(body(d, '#fffaf0', fill('M-30 -27H30V-20H-30zM-30 -15H30V-8H-30z', TOMATO)), scale=size)


def alarm_clock(rim=TOMATO):
    bells = ''.join(group(body('M-14 0A14 14 0 0 1 14 0z', GOLD, shade=3, rim=2), x=side * 25, y=-31, turn=side * 38) for side in (-1, 1))
    feet = rod('M-20 32L-27 43M20 32L27 43', GOLD, 6)
    ticks = ''.join(stroke(f'M{f(21 * math.cos(a))} {f(21 * math.sin(a))}L{f(25 * math.cos(a))} {f(25 * math.sin(a))}', INK, 2.8) for a in (math.radians(i * 30) for i in range(12)))
    return bells + rod('M0 -38V-47', GOLD, 7) + feet + body(ellipse(0, 0, 37), rim) + body(ellipse(0, 0, 28), '#fffaf0', ticks, line=2.6, shade=4, rim=0) + stroke('M0 0V-17M0 0L12 7', INK, 4.4) + fill(ellipse(0, 0, 3.6), TOMATO)


def pretzel():
    """Like a rope that has been wound up"""
    d = 'M-9 33C-40 28 -50 -10 -33 -26C-16 -40 8 -20 16 8C20 22 26 32 30 36M9 33C40 28 50 -10 33 -26C16 -40 -8 -20 -16 8C-20 22 -26 32 -30 36M-9 33Q0 36 9 33'
    salt = ''.join(fill(box(x - 2.6, y - 2.6, 5.2, 5.2, 1.4), '#fffaf2') for x, y in ((-36, -12), (-24, -27), (24, -27), (37, -10), (-31, 14), (33, 13), (0, 33), (0, -14), (-11, 4), (12, 4)))
    return stroke(d, INK, 21) + stroke(d, '#a85a26', 14.5) + stroke(d, '#d98a3c', 8) + group(stroke(d, '#f6bd74', 2.6), x=-1.6, y=-2) + salt


def bowling_ball():
    holes = fill(ellipse(-2, -19, 5.4, 6) + ellipse(14, -15, 5.4, 6) + ellipse(6, -2, 5.4, 6), '#1d1030')
    return body(ellipse(0, 0, 34), '#4a5fb8', fill(ellipse(0, 0, 34), '#3a2f78', .25), holes, fill(ellipse(-17, -16, 6, 9), '#d4dcff', .9), shade=9)


def top_hat():
    brim = body(ellipse(0, 32, 47, 11), '#4a3566', shade=4, rim=3)
    crown = 'M-27 -38Q0 -46 27 -38Q22 -4 26 28Q0 40 -26 28Q-22 -4 -27 -38z'
    return brim + body(crown, '#4a3566', fill('M-40 8Q0 20 40 8V22Q0 36 -40 22z', TOMATO), shade=7, rim=4) + body(ellipse(0, -39, 27, 6.5), '#6a4f8c', shade=0, rim=0, line=2.6) + \
        rod('M14 14Q20 -6 34 -18', '#8fe0d0', 4, 2.4)


def umbrella():
    """Open, standing on its stick like a tent"""
    roof = 'M0 -44C30 -42 50 -18 53 8Q44 1 35 8Q26 1 17.500 8Q9 1 0 8Q-9 1 -17.500 8Q-26 1 -35 8Q-44 1 -53 8C-50 -18 -30 -42 0 -44z'
    panels = ''.join(fill(f'M0 -46Q{a * .75} -26 {a} 12H{b}Q{b * .75} -26 0 -46z', LEAF) for a, b in ((-53, -35), (-17.5, 0), (17.5, 35)))
    handle = 'M0 4V36Q0 47 9 47Q17 47 17 38'
    return rod(handle, WOOD, 5.4) + rod('M0 -44V-53', GOLD, 5) + body(roof, '#fff3a8', panels, shade=7)


def duck():
    """Made of rubber, looks to the left"""
    trunk = 'M-20 -4C-30 12 -24 36 2 36C30 36 44 20 44 -4Q34 6 22 2Q6 -6 -2 -2z'
    head = ellipse(-12, -20, 21, 20)
    beak = body('M-30 -22Q-46 -24 -47 -14Q-40 -6 -28 -10z', '#ff8a3c', stroke('M-45 -15Q-37 -15 -30 -16', '#b5482c', 2.4), shade=2, rim=1.5)
    wing = body('M4 8Q20 4 30 8Q28 24 14 24Q2 22 4 8z', '#ffc92e', shade=3, rim=2, line=2.4)
    return body(trunk, '#ffdb45') + beak + body(head, '#ffdb45', shade=5) + wing + fill(ellipse(-17, -24, 4.6, 5.6), INK) + fill(ellipse(-18.5, -26, 1.8), '#fff')


def donut(r=38):
    """Hangs like a life belt"""
    icing = smooth(*((r * k * math.cos(math.radians(i * 20)), r * k * math.sin(math.radians(i * 20))) for i in range(18) for k in ((.93, .84, .9)[i % 3],)))
    dots = ''.join(group(rod('M-3 0H3', c, 3.4, 0), x=r * .64 * math.cos(a), y=r * .64 * math.sin(a), turn=i * 67) for i in range(11) for a, c in ((i * math.tau / 11, ('#fffaf2', GOLD, '#8ff0e0')[i % 3]),))
    return body(ellipse(0, 0, r), '#dd9a4c') + body(icing, '#ff7fae', dots, line=0, shade=4, rim=2.4) + body(ellipse(0, 0, r * .33), '#7a4a5c', shade=0, rim=0, line=3)


def cheese():
    """A wedge, thick at its left"""
    top = 'M-46 -4L-30 -26Q10 -26 46 14L-46 14z'
    holes = fill(ellipse(-30, 16, 7, 6) + ellipse(-6, 25, 5) + ellipse(14, 17, 6, 5) + ellipse(-39, 30, 4), '#d9912b')
    return body('M-46 -2Q-42 -30 -26 -30Q14 -26 48 10V34Q46 37 42 37H-42Q-46 37 -46 33z', '#ffc93a', fill('M-50 -2Q-42 -34 -26 -34Q14 -26 52 8Q0 -4 -50 -2z', '#ffe88a'), holes)


def teapot():
    """Golden, as treasure is"""
    spout = body('M-24 8C-40 6 -36 -14 -50 -18L-42 -25C-28 -20 -28 -8 -18 -6z', GOLD, shade=3, rim=2)
    handle = 'M26 -8C48 -16 50 20 24 20'
    lid = body('M-17 -20Q0 -36 17 -20z', GOLD, shade=3, rim=2) + body(ellipse(0, -33, 5.5), TOMATO, shade=2, rim=1)
    return rod(handle, GOLD, 7) + spout + lid + body(smooth((0, -22), (22, -16), (31, 6), (22, 27), (0, 32), (-22, 27), (-31, 6), (-22, -16)), GOLD, fill(star(0, 6, 13, 5, .5), '#fff3b8'))


def pear():
    """Hangs like a lantern"""
    d = 'M0 -30C12 -30 13 -18 15 -8C18 2 29 8 28 23C27 38 13 42 0 42C-13 42 -27 38 -28 23C-29 8 -18 2 -15 -8C-13 -18 -12 -30 0 -30z'
    return body('M3 -32Q16 -50 30 -42Q22 -28 5 -29z', LEAF, shade=2, rim=1.5) + rod('M0 -30Q0 -40 -3 -45', '#8a5a34', 4, 2.6) + body(d, '#c8dc4a', fill(ellipse(13, 22, 11, 14), '#f0a04a', .55), fill(ellipse(-13, 15, 4.5, 9), '#fffbe0', .8))


def carrot():
    """Points to the right, like a pennant"""
    return rod('M-30 -4Q-44 -16 -50 -14M-30 0H-50M-30 4Q-42 16 -49 15', LEAF, 6, 2.8) + body('M-32 -15Q-22 -20 -14 -17L44 -3Q49 0 44 3L-14 17Q-22 20 -32 15Q-37 0 -32 -15z', '#ff8a3c', stroke('M-20 -14Q-16 -8 -18 -4M-2 14Q1 8 -1 4M14 -9Q17 -5 15 -1', '#c85a28', 2.8))


def lollipop():
    """A wheel on a stick"""
    return rod('M0 30V66', '#fff3df', 6) + body(ellipse(0, 0, 34), '#ff7f8f', ''.join(stroke(f'M0 0Q{f(20 * math.cos(a + .9))} {f(20 * math.sin(a + .9))} {f(40 * math.cos(a))} {f(40 * math.sin(a))}', '#fff6ea', 7.5) for a in (i * math.tau / 6 for i in range(6))))


def crown():
    return body('M-40 -20L-20 -2L0 -32L20 -2L40 -20L32 28H-32z', GOLD, fill('M-50 16H50V40H-50z', '#f09a2a')) + \
        ''.join(body(ellipse(x, y, 5.5), c, shade=1.5, rim=1, line=2.4) for x, y, c in ((-40, -23, TEAL), (0, -35, TOMATO), (40, -23, TEAL))) + ''.join(fill(ellipse(x, 22, 4), c) for x, c in ((-20, '#fff'), (0, TOMATO), (20, '#fff')))


def pineapple():
    leaves = ''.join(body(f'M-6 -18Q{x} -34 {x * 1.5} {y}Q{x * .2 + 6} -34 6 -18z', LEAF, shade=2, rim=1.5, line=2.8) for x, y in ((-18, -42), (18, -42), (-8, -54), (9, -54), (0, -60)))
    net = ''.join(stroke(f'M{x} -24L{x + 44} 44M{x + 44} -24L{x} 44', '#b5762a', 2.6) for x in range(-80, 50, 15))
    return leaves + body(smooth((0, -22), (20, -15), (28, 10), (20, 36), (0, 42), (-20, 36), (-28, 10), (-20, -15)), '#f0b03a', net)


def pencil(long=120):
    """Upright, its point above"""
    h = long / 2
    return body(f'M-15 {-h + 30}L-3 {-h}Q0 {-h - 4} 3 {-h}L15 {-h + 30}V{h - 8}Q15 {h} 8 {h}H-8Q-15 {h} -15 {h - 8}z', '#ffc93a',
                fill(f'M-20 {-h - 10}H20V{-h + 30}Q10 {-h + 24} 5 {-h + 31}Q0 {-h + 24} -5 {-h + 31}Q-10 {-h + 24} -20 {-h + 30}z', '#ffe6c0'), fill(f'M-8 {-h - 10}H8V{-h + 11}H-8z', INK),
                fill(f'M-6 {-h + 31}H6V{h}H-6z', '#ffe28a'), fill(f'M-20 {h - 28}H20V{h - 18}H-20z', '#b9c2d6'), fill(f'M-20 {h - 18}H20V{h + 4}H-20z', '#ff8aa0'))


def guitar():
    neck = body('M-6 -20V-74H6V-20z', '#8a4a34', ''.join(stroke(f'M-8 {y}H8', '#e8d0a8', 2) for y in range(-68, -20, 9)), shade=2, rim=1.5) + body(box(-9, -94, 18, 23, 4), WOOD, shade=2, rim=1.5) + \
        ''.join(fill(ellipse(x, y, 2.4), GOLD) for x in (-5, 5) for y in (-88, -78))
    trunk = smooth((0, -30), (20, -26), (23, -8), (20, 4), (31, 20), (27, 46), (0, 54), (-27, 46), (-31, 20), (-20, 4), (-23, -8), (-20, -26))
    return body(trunk, '#f0a04a') + neck + fill(ellipse(0, 8, 11), '#5b2b3a') + stroke(ellipse(0, 8, 13.5), '#fff0c0', 2.4) + body(box(-14, 32, 28, 7, 3), '#8a4a34', shade=0, rim=0, line=2.2) + ''.join(stroke(f'M{x} -70V34', '#fff6e0', 1.3) for x in (-3, 0, 3))


def sock(colour=TEAL):
    d = 'M-15 -40H13Q15 -14 16 2Q40 12 40 25Q38 36 22 36Q-4 36 -14 18Q-20 6 -15 -40z'
    return body(d, '#fff6e4', ''.join(fill(f'M-30 {y}H50V{y + 9}H-30z', colour) for y in (-26, -8)), fill('M22 0H50V40H26Q16 20 22 0z', colour), fill('M-30 14Q-4 10 2 40H-30z', colour), shade=5)


# How far each reaches from its middle, outline included

THINGS = {banana: (48, 58), starfish: (54, 54), fish: (44, 64), spoon: (36, 158), bowling_pin: (26, 62), alarm_clock: (52, 54), pretzel: (56, 46), bowling_ball: (40, 40), top_hat: (54, 52),
          umbrella: (60, 60), duck: (54, 48), donut: (44, 44), cheese: (54, 44), teapot: (58, 46), pear: (36, 54), carrot: (60, 28), lollipop: (42, 74), crown: (52, 48), pineapple: (36, 68),
          pencil: (24, 70), guitar: (38, 100), sock: (46, 48)}


def hidden(world, name_, draw, size=1, turn=0, looks=1):
    """A thing of a scene as a picture of its own, which stands with its middle where config/minigame_hog says. looks: -1, mirrored"""
    reach = THINGS[draw.func if hasattr(draw, 'func') else draw]
    a = math.radians(turn)
    w, h = (math.ceil(size * (reach[i] * abs(math.cos(a)) + reach[1 - i] * abs(math.sin(a)))) for i in (0, 1))
    picture(f'minigame_hog/{world}/{name_}', 2 * w, 2 * h)(lambda: group(draw(), x=w, y=h, scale=(looks * size, size), turn=turn))


@picture('studies/hidden_things', 1200, 800)
def things_study():
    text = fill('M0 0H1200V800H0z', '#b98a78')
    return text + ''.join(group(draw(), x=80 + i % 8 * 148, y=120 + i // 8 * 250) for i, draw in enumerate(THINGS))
