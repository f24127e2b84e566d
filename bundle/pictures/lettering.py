"""Drawn letters for signs: single lines, so that they can be painted in layers and set with lamps"""
from kit import *

# The baseline is 0, small letters are 100 high. Each: its width and its lines
LETTERS = {
    'Q': (136, [ellipse(68, -78, 68, 78), 'M106 -22Q120 0 150 9']),
    'u': (84, ['M0 -100V-42A42 42 0 0 0 84 -42V-100', 'M84 -100V0']),
    'i': (0, ['M0 -100V0']),
    'l': (16, ['M0 -158V-26Q0 0 18 0']),
    'a': (92, [ellipse(44, -50, 44, 50), 'M88 -100V-26Q88 -2 104 0']),
    't': (34, ['M8 -146V-30Q8 0 38 0', 'M-16 -100H36']),
    'h': (80, ['M0 -168V0', 'M0 -54A40 46 0 0 1 80 -54V0']),
    'e': (86, ['M2 -54H86A43 50 0 1 0 74 -14']),
    'F': (78, ['M0 0V-156H82', 'M0 -84H62']),
    'r': (44, ['M0 -100V0', 'M0 -52Q4 -100 48 -98']),
    ' ': (20, []),
}


KERNING = {'Fa': -24, 'ai': 12, 'ir': 8, 'at': 2}  # more or less room between two letters


def word(text, gap):
    """The lines of a word: where each letter stands and what it is drawn with; and its whole width"""
    x, letters = 0, []
    for letter, following in zip(text, text[1:] + ' '):
        width, lines = LETTERS[letter]
        letters.append((x, letter, lines))
        x += width + gap + KERNING.get(letter + following, 0)
    return letters, x - gap
