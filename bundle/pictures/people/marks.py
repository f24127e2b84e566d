"""What shows how a guest feels: the heart beside the head, and steam from the ears."""
from body import *

HEART = 'M0 17C-26 0 -21 -18 -10 -18C-4 -18 0 -13 0 -9C0 -13 4 -18 10 -18C21 -18 26 0 0 17z'


def heart(mood):
    """mood: 0 to 10. It empties from above, pales, and loses its smile."""
    colour = TOMATO if mood >= 5 else '#ff9a3c' if mood >= 3 else '#b47ac0'
    level = 17 - 36 * (.12 + .88 * mood / 10)
    wave_ = f'M-30 {level}Q-12 {level - 4} 0 {level}T30 {level}V30H-30z' if mood < 10 else 'M-30 -30H30V30H-30z'
    inside = fill(wave_, colour) + (stroke(f'M-30 {level}Q-12 {level - 4} 0 {level}T30 {level}', light(colour, .5), 2) if mood < 10 else '')
    bend = (mood - 4.5) * .75
    eyes = 'M-8 -5V-3M8 -5V-3' if mood >= 3 else 'M-11 -8L-6 -5M11 -8L6 -5M-8 -3V-2M8 -3V-2'
    ink = INK if mood >= 5 else '#fff6e6'
    look = stroke(eyes, ink, 3.8) + stroke(f'M-5 {4 - bend * .4}Q0 {4 + bend} 5 {4 - bend * .4}', ink, 3)
    shine = stroke('M-13 -8Q-13 -13 -8 -13.5', '#fff', 3, .8)
    return solid(HEART, '#6a4a72', inside, line=3.4, shade=4, rim=0, depth=.25) + look + shine


def soft(x, y, r, colour, opacity):
    definition, paint = radial((0, colour, opacity), (.62, colour, round(opacity * .9, 2)), (1, colour, 0))
    return definition + fill(ellipse(x, y, r), paint)


def steam(t):
    """A jet leaves the ear to the right, billows and thins out"""
    back = front = ''
    for i in range(7):
        age = (t - .075 * i) / .55
        if not 0 <= age < 1:
            continue
        far = 1 - (1 - age) ** 2.2
        x, y, r = 2 + 40 * far, (-1) ** i * (2 + i) * far * .9 - 9 * age * age, 4 + 10.5 * far ** .8
        thin = round(min(1, 1.5 * (1 - age)), 2)
        back += soft(x + .8, y + 1.8, r + 1.6, '#8a5a94', round(.5 * thin, 2))
        front += soft(x, y, r, '#ffffff', thin)
    return back + front


figure('customers/mood', (60, 60), (30, 30), .85, lambda: ([(lambda m=m: heart(m), {}) for m in range(11)], {'main': (100, range(1, 12))}), tinted=False)
figure('customers/ear_steam', (80, 60), (20, 30), .8, lambda: ([(lambda i=i: steam(i / 10), {}) for i in range(11)], {'main': (60, range(1, 12))}), tinted=False)
