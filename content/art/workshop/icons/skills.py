"""What each skill does, in one look. The button behind it brings the colour."""
from draw import E, P, R, RP, S, T
from pen import Part, bare, cord, mark
from signs import *
from states import ghost, glove, strings, swords, toy, with_
from toys import *

SKILLS = {
    'cork-shot': lambda: with_((burst(), -26, 0, 0, .74), (cork(), 26, 0, 0, .62)),
    'pop-and-drop': lambda: with_((cork(), 0, 14, -24, .84), (stars(), -36, -38, -14, .4), (stars(), 8, -50, 8, .46), (stars(), 48, -30, 16, .34)),
    'honey-dip': lambda: with_((honey_spoon(), 0, 0, 35, 1)),
    'honey-for-everyone': lambda: with_((honey_pot(), 0, 18, 0, .88), (heart(), -30, -38, -14, .34), (heart(), 30, -38, 14, .34), (heart(), 0, -46, 0, .34)),
    'dusty-bite': lambda: with_((cloud(), 0, 16, 0, .98), (fangs(), 0, -10, 0, .8)),
    'lid-slam': lambda: [Part(E(60, 60, 50, 46), TIN, 8, 4, marks=(mark(E(60, 60, 36, 33), sh(TIN, .25), 4), mark(E(60, 60, 22, 20), sh(TIN, .25), 4)))] + with_((burst(), 34, 34, 0, .48)),
    'royal-clatter': lambda: with_((crown(), 0, 12, 0, .84)) + hits('M16 30L6 20M64 14L64 4M112 30L122 20'),
}


def icons():
    for name, paint in SKILLS.items(): yield f'skills/{name}', paint()
