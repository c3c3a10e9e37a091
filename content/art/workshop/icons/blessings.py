"""Gifts of the castle's nights, and the auras of a team. Auras are round badges of felt."""
import math
from draw import E, RP, f, li
from pen import Part, bare, cord, mark, specks
from signs import *
from states import crowd, glove, with_
from toys import *
from more_toys import *

SCALLOPS = 'M' + ''.join(f'{f(64 + 51 * math.cos(a))} {f(64 + 51 * math.sin(a))}Q{f(64 + 68 * math.cos(a + .2244))} {f(64 + 68 * math.sin(a + .2244))} ' for a in (i * math.tau / 14 for i in range(14))) + '115 64Z'


def badge_of(colour, parts):
    return [Part(SCALLOPS, colour, 8, 5), bare(E(64, 64, 42), li(colour, .75), 3), *with_((parts, 0, 0, 0, .54))]


def peak(): return [Part(RP([(6, 112), (50, 18), (76, 60), (90, 38), (122, 112)], 7), '#C98A4B', 7, 4, marks=(mark('M34 52L46 62L54 52L66 60L50 10Z', WHITE),))]
def same(colour, *places):
    return [Part(E(x, y, 25), colour, 5, 3, marks=(specks(INK, 3.6, *((x + a, y + b) for a in (-6, 6) for b in (-6, 6))),)) for x, y in places]


BLESSINGS = {
    'second-wind': lambda: with_((wind(), -8, 0, 0, .9), (key(), 24, 26, 30, .56)),
    'wound-up-again': lambda: with_((heart(), 0, 0, 0, 1), (key(YELLOW), 0, 8, 0, .62)),
    'golden-thread': lambda: with_((spool(YELLOW), -4, 0, 0, .88)) + [cord('M92 78C120 84 118 110 98 112C84 112 90 98 104 122', YELLOW, 6)],
    'warm-tea': lambda: [cord('M40 28C32 20 48 14 40 2M66 28C58 20 74 14 66 2', WHITE, 6), *with_((cup(ORANGE), 0, 12, 0, .96), (heart(), -9, 26, 0, .3))],
    'many-hands': lambda: with_((glove('#FFD9A0'), -36, 6, -24, .66), (glove('#BFE9F7'), 36, 6, 24, .66), (glove(), 0, -6, 0, .8)),
    'old-friends': lambda: with_((teddy(), -8, -4, 0, .9), (heart(), 34, 34, 0, .46)),
    'collectors-pride': cup_prize,
    'bring-them-all': lambda: with_((bunny(), 0, -20, 0, .84), (shield(), 0, 30, 0, .62)),
    'shoulder-to-shoulder': lambda: with_((crowd(), 4, -14, 0, .94), (shield(), 0, 32, 0, .58)),
    'all-at-once': lambda: with_((burst(), 0, 0, 0, .86), (up(RED), 0, 50, 0, .46), (up(BLUE), 44, -30, 236, .46), (up(GREEN), -44, -30, 124, .46)),
    'whispering-shelf': shelf,
    'tin-lining': lambda: with_((swirl(), 24, 24, 0, .78), (thimble(), -16, -8, -10, .9)),
    'lucky-button': lambda: with_((leaf(), -32, -30, -90, .48), (leaf(), 32, -30, 0, .48), (leaf(), 32, 30, 90, .48), (leaf(), -32, 30, 180, .48), (button(), 0, 0, 0, .62)),
    'pepper-in-the-barrel': chilli,
    'heavy-buttons': lambda: with_((weight(), 0, 0, 0, 1), (button(), 0, 17, 0, .46)),
    'bubble-wrap': bubbles,
    'choir-of-wings': lambda: with_((moth(VIOLET), -8, 12, 0, .9), (notes(), 34, -34, 0, .42)),
    'fresh-paint': lambda: with_((drop('#5CC24A'), -22, -14, -14, .62), (drop('#F5A623'), 26, -22, 12, .52), (heart(), 0, 26, 0, .74)),
    'honey-drip': lambda: with_((honey_pot(), -6, 14, 0, .86), (drop('#FFBE3A'), 32, -34, 0, .44)),
    'heavy-corks': lambda: with_((weight(), 0, 16, 0, .84), (cork(), 0, -34, -8, .58)),
    'sharp-eyes': lambda: with_((target(), 0, 0, 0, .96), (eye(), 0, 2, 0, .66)),
    'double-seam': lambda: with_((shield(GREEN), 0, 0, 0, .96), (needle(), 6, 2, 38, .8)),
    'thick-felt': lambda: with_((heart(PINK), 0, 0, 0, 1), (up(GREEN), 28, 26, 0, .52)),
    'sticky-corks': lambda: with_((cork(), -12, 14, -16, .82), (swirl(), 30, -28, 0, .6)),
    'for-a-friend': lambda: with_((candle(), -18, 0, 0, .92), (heart(), 30, 26, 0, .54)),
    'a-friend-in-tin': tin_guard,
    'twin-barrels': lambda: with_((cork(), 4, -28, 0, .74), (cork(), 4, 28, 0, .74), (burst(), -44, 0, 0, .5)),
    'aura-water': lambda: badge_of('#3FA7E0', drop('#DDF1FF')), 'aura-fire': lambda: badge_of('#F2603C', flame('#FFC04A', '#FFF0B0')),
    'aura-nature': lambda: badge_of('#6CBF4B', leaf('#D6F08A')), 'aura-wind': lambda: badge_of('#7CCDBA', wind(WHITE)),
    'aura-earth': lambda: badge_of('#A9764A', peak()), 'aura-electric': lambda: badge_of('#F0A92A', bolt('#FFF0A8')),
    'aura-darkness': lambda: badge_of('#7A4FB5', moon()), 'aura-light': lambda: badge_of('#F5DC8A', sun()),
    'two-of-a-kind': lambda: same(RED, (40, 40), (88, 88)), 'three-of-a-kind': lambda: same(ORANGE, (64, 34), (34, 86), (94, 86)), 'four-of-a-kind': lambda: same(GREEN, (34, 34), (94, 34), (34, 94), (94, 94)), 'five-of-a-kind': lambda: same(BLUE, (26, 26), (102, 26), (26, 102), (102, 102), (64, 64)),
    'matching-set': lambda: with_((spool(VIOLET), -20, -14, -8, .76), (bow(VIOLET), 20, 30, 0, .66)),
}


def icons():
    for name, paint in BLESSINGS.items(): yield f'blessings/{name}', paint()
