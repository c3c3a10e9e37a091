#!/usr/bin/env python3
"""Draws places, maps and icons anew. `build.py` = all, `build.py bookshelf icons` = only these."""
import importlib, os, sys

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE]
from draw import reset, save

ART = os.path.dirname(HERE)
GROUNDS = ['bookshelf', 'bathtub', 'kitchen', 'attic', 'castle', 'castle-hall', 'arena', 'mine']


def draw_ground(name):
    place = importlib.import_module('places.' + name.replace('-', '_'))
    for layer, paint in place.LAYERS.items():
        reset()
        save(f'{ART}/grounds/{name}/{layer}.svg', paint(), 2400, 1080)


if __name__ == '__main__':
    for name in sys.argv[1:] or GROUNDS: draw_ground(name)
