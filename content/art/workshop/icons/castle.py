"""What gangs and lords of the castle leave behind, and the one trick of each lord."""
from draw import BRASS, E, P, R, RP, S, T, li, sh, star
from pen import Part, bare, cord, mark, move, specks
from signs import *
from items import bigger_purse, castle_coins, needle_and_thread, pickaxe, thimble_helm, vest
from skills import rush, sewn_heart
from states import glove, sword, swords, with_, wound
from toys import *
from more_toys import *

DARK = '#4B3A6B'


def bellows(): return [
    Part(P((4, 56), (34, 56), (34, 74), (4, 74)), BRASS, 4, 2),
    Part('M30 48C52 18 92 10 118 30L118 98C92 118 52 110 30 80Z', RED, 9, 4, marks=(mark('M52 24L52 104M72 14L72 114M94 12L94 116', sh(RED, .5), 6),)),
    Part(RP([(26, 42), (112, 6), (124, 18), (34, 60)], 6), WOOD, 5, 3), Part(RP([(26, 86), (112, 122), (124, 110), (34, 68)], 6), WOOD, 5, 3)]
def hedgehog(): return [
    Part(RP([(20, 88), (4, 74), (20, 62), (8, 44), (28, 40), (24, 20), (44, 24), (50, 4), (66, 16), (82, 4), (88, 24), (108, 22), (104, 44), (122, 54), (106, 70), (118, 90)], 3), '#8A5A44', 9, 4, marks=(mark('M44 40L52 56M68 32L72 50M88 48L84 62M36 62L48 72', li('#8A5A44', .5), 5),)),
    Part('M14 92C14 62 56 58 82 70C104 76 124 90 124 100C116 116 40 118 26 112C16 108 14 100 14 92Z', '#FFE3B8', 5, 3), bare(E(88, 84, 6), INK), bare(E(122, 98, 7), INK)]
def mask(colour=VIOLET): return [
    cord('M12 56C2 70 6 92 2 108M116 56C126 70 122 92 126 108', PINK, 6),
    Part('M8 44C26 28 46 34 64 44C82 34 102 28 120 44C122 84 98 98 82 90C72 84 68 76 64 76C60 76 56 84 46 90C30 98 6 84 8 44Z', colour, 8, 4, marks=(mark('M18 50C34 38 50 44 62 52M110 50C94 38 78 44 66 52', YELLOW, 4),)),
    Part('M26 62C34 52 48 56 54 68C46 76 30 76 26 62Z', DARK, 0, 0, 3), Part('M102 62C94 52 80 56 74 68C82 76 98 76 102 62Z', DARK, 0, 0, 3),
    Part('M64 40C52 26 54 8 66 0C76 10 76 28 64 40Z', '#8FE0D0', 4, 2)]
def soup(): return [cord('M42 34C34 26 50 18 42 6M64 30C56 22 72 14 64 2M86 34C78 26 94 18 86 6', WHITE, 6),
    Part('M8 60L120 60C120 92 98 116 64 116C30 116 8 92 8 60Z', BLUE, 9, 5, marks=(mark('M0 78L128 78', WHITE, 6),)), Part(E(64, 58, 57, 16), '#F2713C', 4, 0, 3.5, marks=(specks('#FFD65A', 6, (44, 56), (78, 52), (92, 62), (62, 64)),))]
def window(): return [Part(R(14, 6, 100, 108, 10), '#2F4E9C', 0, 0, marks=(mark('M0 0L128 0L0 128Z', '#4670C8'),)), cord('M64 10L64 110M18 60L110 60', WOOD, 9), cord(R(14, 6, 100, 104, 8), WOOD, 11), Part(R(4, 108, 120, 14, 5), li(WOOD, .2), 4, 2)]
def ice(): return [Part(RP([(18, 44), (64, 22), (112, 44), (112, 98), (64, 120), (18, 98)], 7), '#8FD4F5', 9, 5, marks=(mark('M18 44L64 66L112 44M64 66L64 124', '#DDF4FF', 4), mark('M30 60L30 86', WHITE, 6)))]
def plaster(colour='#F0B583'): return [Part(R(4, 44, 120, 40, 20), colour, 6, 4, marks=(mark(R(42, 44, 44, 40), li(colour, .5)), specks(sh(colour, .3), 3, (54, 56), (64, 56), (74, 56), (54, 72), (64, 72), (74, 72), (18, 64), (110, 64))))]
def sleep(): return [cord('M16 18L40 18L16 46L40 46', PAPER, 9), cord('M54 2L72 2L54 22L72 22', PAPER, 7)]
def dashes(r=44): return [cord(T('M64 20C88 20 108 40 108 64', turn, (64, 64), r / 44), PAPER, 7) for turn in (8, 98, 188, 278)]
def gate(): return [Part('M8 120L8 44L26 44L26 28L46 28L46 44L82 44L82 28L102 28L102 44L120 44L120 120Z', '#B9A3E8', 8, 4, marks=(mark('M0 68L128 68M0 94L128 94M36 44L36 68M92 44L92 68', sh('#B9A3E8', .35), 4),)), Part('M34 122L34 88C34 56 94 56 94 88L94 122Z', DARK, 0, 0, 3.5)]
def fist(colour='#FFD9A0'): return [Part(R(34, 84, 60, 40, 10), RED, 5, 3), Part(R(20, 40, 88, 56, 22), colour, 7, 4), *(Part(R(20 + i * 22, 18, 24, 46, 11), colour, 4, 3) for i in range(4)), Part(R(44, 58, 66, 24, 12), colour, 4, 3)]
def sleepy_eye(): return [Part(E(64, 64, 58, 42), PAPER, 6, 0, shade='#D9BCC0'), Part(E(64, 76, 24), BLUE, 5, 3), bare(E(64, 78, 11), INK),
    Part('M4 70C6 36 34 20 64 20C94 20 122 36 124 70C100 80 28 80 4 70Z', '#B98AD6', 8, 5, marks=(mark('M18 54C44 38 84 38 110 54', sh('#B98AD6', .35), 4),))]
def hoop(): return [Part(R(54, 0, 20, 18, 5), BRASS, 3, 2), Part(E(64, 68, 54), WOOD, 8, 4), Part(E(64, 68, 42), PAPER, 5, 0, 3.5, shade='#E0D0C8')]


BLESSINGS = {
    'matchbox': matchbox,
    'bellows': lambda: with_((bellows(), 16, 6, -14, .94), (flame(), -42, 20, -10, .44)),
    'wildfire': lambda: with_((flame(ORANGE), -34, 18, -14, .68), (flame(ORANGE), 34, 18, 14, .68), (flame(), 0, -4, 0, .98)),
    'hearth-in-the-heart': lambda: with_((heart(), 0, 0, 0, 1.06), (flame(ORANGE), 0, -8, 0, .6)),
    'cold-fingers': lambda: with_((glove('#9FD8F5'), -8, 0, -8, .96), (snow(), 32, 32, 0, .5)),
    'window-frost': lambda: with_((window(), 0, 0, 0, .98), (snow(), 0, -4, 0, .66)),
    'icebreaker': lambda: with_((ice(), -10, 16, 0, .84), (pickaxe(), 16, -20, 24, .84)),
    'long-winter': lambda: with_((hourglass(), -14, 0, 0, .92), (snow(), 30, 26, 0, .6)),
    'grudge': lambda: with_((wound(), 0, 0, 0, 1), (sword(), 20, 14, 40, .8)),
    'old-scars': lambda: [Part('M14 20L64 6L114 20C114 74 100 104 64 124C28 104 14 74 14 20Z', '#7FB0E8', 9, 5, marks=(mark('M38 34L88 94', INK, 4.5), mark('M36 52L54 38M48 66L66 52M60 80L78 66M72 94L90 80', INK, 5)))],
    'last-stitch': needle_and_thread,
    'thousand-stitches': lambda: with_((sewn_heart(), -6, -4, 0, .92), (plaster(), 22, 30, -32, .56)),
    'for-the-fallen': lambda: with_((candle(), 0, -8, 0, .9), (bow(RED), 0, 38, 0, .48)),
    'now-all-the-more': lambda: with_((burst(), 0, 0, 0, 1.04), (fist(), 0, 6, 0, .72)),
    'sewing-circle': lambda: hoop() + with_((heart(), -6, 4, 0, .5), (needle_and_thread(), 26, 10, 0, .72)),
    'pins-inside': cushion,
    'hedgehog': hedgehog,
    'good-evening': lambda: with_((moon(), -12, -4, 0, .9), (swords(), 24, 24, 0, .6)),
    'good-night': lambda: with_((pillow(), 0, 26, 0, .94), (moon(YELLOW), 0, -18, 0, .6)),
    'fresh-winding': lambda: with_((swirl(), 18, 26, 0, .74), (key(), -6, -8, 20, .96)),
    'overslept': lambda: with_((pillow(), 0, 28, 4, .98)) + sleep() + with_((sleep()[:1], 62, 8, 0, .8)),
    'avalanche': lambda: [Part(RP([(2, 120), (58, 10), (78, 44), (90, 34), (126, 120)], 6), '#7D8FC9', 8, 4, marks=(mark('M26 72L40 62L52 74L68 60L82 72L100 58L64 0Z', WHITE),)), *with_((snowball(), -22, 32, 0, .44), (snowball(), 20, 42, 0, .3))],
    'crumbs-for-all': lambda: with_((toast(), -8, -8, -8, .86), (heart(), 30, 28, 0, .46)) + [bare(*specks(INK, 8, (26, 116), (46, 122), (66, 116))), bare(*specks('#F0BE78', 4.5, (26, 116), (46, 122), (66, 116)))],
    'glass-marbles': lambda: with_((marble(GREEN, YELLOW), -28, -22, 0, .5), (marble(PINK, WHITE), 34, -18, 20, .42), (marble(), 2, 20, 0, .74)),
    'tin-coat': lambda: vest('#B5C3DC', mark('M64 40L64 128', '#6F7FA3', 4), specks('#6F7FA3', 4, (40, 52), (88, 52), (40, 110), (88, 110), (52, 68), (76, 68), (52, 90), (76, 90))),
    'hot-soup': soup,
    'long-night': sleepy_eye,
    'double-or-quits': lambda: with_((up(), -30, -16, 0, .74), (down(), 30, 16, 0, .74), (coins(), 0, 0, 0, .54)),
    'small-company': lambda: with_((dashes(), 34, -16, 0, .8), (teddy(), -20, 14, 0, .82)),
    'stranger-at-the-gate': lambda: with_((gate(), 0, 0, 0, 1), (thimble_helm(), 0, 28, 0, .56)),
    'masked-ball': mask,
    'abracadabra': lambda: with_((magic_hat(), -4, 8, 0, .92), (stars(), 38, -34, 12, .42), (stars(), -44, -32, -12, .3)),
    'deep-pockets': lambda: with_((castle_coins(), 22, -28, 0, .54), (castle_coins(), -20, -24, 0, .46), (bigger_purse(), 0, 14, 0, .96)),
    'loaded-dice': lambda: with_((dice(), -12, -8, 0, .86), (weight(), 28, 28, 0, .58)),
    'good-patients': lambda: with_((teddy(), 0, 0, 0, .98), (plaster(PAPER), -18, -26, -24, .44), (cross(RED), 34, 32, 0, .4)),
    'paper-crown': lambda: [Part(RP([(10, 108), (6, 34), (34, 62), (48, 20), (64, 54), (80, 20), (94, 62), (122, 34), (118, 108)], 4), WHITE, 8, 4, shade='#C9CFEA', marks=(mark('M34 62L34 112M64 54L64 112M94 62L94 112', '#C9CFEA', 4), mark(E(49, 88, 6), RED), mark(E(79, 88, 6), BLUE), mark(star(64, 78, 9), YELLOW)))],
}

TRICKS = {
    'under-the-lid': lambda: [Part(R(22, 70, 84, 52, 8), DARK, 6, 0), bare(E(46, 86, 10, 8), YELLOW), bare(E(82, 86, 10, 8), YELLOW), bare(E(48, 87, 4), INK), bare(E(80, 87, 4), INK), Part('M8 66C14 26 114 26 120 66C100 78 28 78 8 66Z', TIN, 8, 5, marks=(mark('M20 62C48 72 80 72 108 62', sh(TIN, .35), 4),)), Part(R(54, 22, 20, 16, 6), RED, 4, 2)],
    'a-page-for-everyone': lambda: with_((page(), -30, -14, -14, .66), (page(), 30, -14, 14, .66), (page(), 0, 8, 0, .8), (bomb(), 26, 34, 0, .42)),
    'wound-too-tight': lambda: with_((jack(), -10, 0, 0, .96), (key(ORANGE), 36, 28, 50, .58)),
    'coats-on-fire': lambda: with_((flame(), 0, -16, 0, 1.04), (vest(VIOLET, mark('M64 30L64 128', YELLOW, 4), specks(YELLOW, 5, (76, 60), (76, 84))), 0, 24, 0, .7)),
}


def icons():
    for name, paint in BLESSINGS.items(): yield f'blessings/{name}', paint()
    for name, paint in TRICKS.items(): yield f'skills/{name}', paint()
