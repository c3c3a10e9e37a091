"""Gifts of the castle's nights."""
from pen import Part, cord
from signs import *
from states import with_
from toys import *

BLESSINGS = {
    'second-wind': lambda: with_((wind(), -8, 0, 0, .9), (key(), 24, 26, 30, .56)),
    'golden-thread': lambda: with_((spool(YELLOW), -4, 0, 0, .88)) + [cord('M92 78C120 84 118 110 98 112C84 112 90 98 104 122', YELLOW, 6)],
}


def icons():
    for name, paint in BLESSINGS.items(): yield f'blessings/{name}', paint()
