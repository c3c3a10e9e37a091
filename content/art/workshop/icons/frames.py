"""Frames that hold a toy's face: snippets of cloth for shards, a round window for whole toys, and places behind a player's picture."""
import math
from draw import BRASS, E, P, R, T, clip, grad, li, line, mix, p
from pen import Part, bare, draw
from signs import *

RARITIES = dict(common='#9AA5B1', rare='#3F8EF0', epic='#A34EE0', legendary='#F5A623', mythic='#EE3B6B')


def face(x, y, size):
    """The square that the face fills; hat and shoulders reach beyond it."""
    return f'<svg id="face" x="{x}" y="{y}" width="{size}" height="{size}" overflow="visible"/>'


def patch(colour):
    """Zigzag cut, stitched all round."""
    steps = [i * 15 for i in range(8)]
    edge = [(12 + s + k * 7.5 - (7.5 if s == 105 and k else 0), 11 - 6 * k) for s in steps[:7] for k in (0, 1)] + [(117, 11)]
    side = [T(P(*edge, close=False), turn, (64, 64)) for turn in (0, 90, 180, 270)]
    cloth = side[0] + ''.join('L' + s[1:] for s in side[1:]) + 'Z'
    window = R(25, 25, 78, 78, 7)
    return (draw([Part(cloth, colour, 6, 4), bare(R(18, 18, 92, 92, 9), li(colour, .75), 3)]).replace('stroke-width="3"', 'stroke-width="3" stroke-dasharray="6 6"')
            + clip(window, p(window, mix(colour, '#2A1F5D', .45)) + face(22, 29, 84)) + line(window, '#2A1F3D', 4))


def medallion():
    """A ring of brass like that of the widgets, and wide enough inside for a face to be known at a finger's size."""
    window = E(64, 64, 51)
    return draw([Part(E(64, 64, 59), BRASS, 5, 3)]) + clip(window, p(window, '#5B3FA0') + face(15, 22, 98)) + line(window, '#2A1F3D', 4)


def place(top, bottom, things): return grad('M0 0L128 0L128 128L0 128Z', [(0, top), (1, bottom)]) + things + face(25, 32, 78)
def dots(colour, *at): return ''.join(p(E(x, y, r), colour) for x, y, r in at)


def night(): return place('#2C3F8F', '#6F6BC4', p(E(98, 28, 22), '#FFF0C4') + p(E(92, 24, 4), '#EBD9A4') + dots('#DDE6FF', (26, 24, 2.5), (46, 12, 1.8), (66, 26, 2), (14, 52, 2)))
def stage():
    folds = ''.join(p(P((x, 0), (x + 10, 0), (x + 8, 128), (x + 1, 128)), '#8F2444') for x in range(-4, 130, 19))
    return place('#D9476A', '#A82C4E', folds + p('M0 0L128 0L128 16C112 30 96 30 85 16C74 30 54 30 43 16C32 30 16 30 0 16Z', '#F2B33A'))
def meadow(): return place('#8FE0D0', '#4FB98F', dots('#E9FFF4', (24, 30, 12), (40, 28, 15), (56, 33, 10)) + p('M0 84C40 62 80 70 128 90L128 128L0 128Z', '#3E9C72') + dots('#FFD65A', (16, 104, 4), (112, 108, 4), (30, 92, 3)))
def rays(light, dark):
    beams = ''.join(p(P((64, 70), (64 + 120 * math.cos(a), 70 + 120 * math.sin(a)), (64 + 120 * math.cos(a + .26), 70 + 120 * math.sin(a + .26))), light) for a in [i * math.pi / 6 for i in range(12)])
    return place(dark, dark, beams)
def workshop(): return place('#5BA9C9', '#2F6FA0', ''.join(line(f'M0 {y}L128 {y}', '#4A93B5', 3) for y in (24, 56, 88)) + p(gear(20, 26, 22, 8), '#F2C35A') + p(E(20, 26, 8), '#4A93B5') + p(gear(110, 50, 17, 8), '#E8926A') + p(E(110, 50, 6), '#4A93B5'))
def quilt():
    return place('#B98CE0', '#B98CE0', ''.join(p(R(x * 32, y * 32, 32, 32), c) for y in range(4) for x in range(4) for c in [('#9A6AD0', '#C79BEA', '#E8A0C4', '#8FA8F0')[(x * 3 + y * 2) % 4]])
                 + line('M32 0L32 128M64 0L64 128M96 0L96 128M0 32L128 32M0 64L128 64M0 96L128 96', '#FFF3DC', 2, stroke_dasharray='5 5'))


FRAMES = {f'patch-{rarity}': (lambda colour=colour: patch(colour)) for rarity, colour in RARITIES.items()} | dict(
    medallion=medallion, night=night, stage=stage, meadow=meadow, sunrise=lambda: rays('#FFD98A', '#F5A95A'), blush=lambda: rays('#FFB3C8', '#EE7FA4'), workshop=workshop, quilt=quilt)
