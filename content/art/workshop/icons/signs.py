"""Signs that many icons speak with, each around 64 64 and about 100 high."""
import math
from draw import BRASS, E, R, RP, S, T, gear, li, sh, star
from pen import Part, bare, cord, mark, move

RED, ORANGE, YELLOW, GREEN, BLUE, VIOLET, PINK = '#E8553F', '#F5A623', '#F6C52E', '#5CC24A', '#3F8EF0', '#8E5BD0', '#EE6A9A'
TIN, WOOD, AQUA, WHITE, FELT, GLASS, PAPER = '#A9BCDD', '#C98A4B', '#5CCBD6', '#FFF8EA', '#5B4A86', '#CFE6F2', '#FFF3DC'
ELEMENTS = dict(water='#3FA7E0', fire='#F2603C', nature='#6CBF4B', wind='#8FD9C8', earth='#B98552', electric='#F6C52E', darkness='#7A4FB5', light='#F7E7A6')

FLAME = 'M64 6C74 30 104 46 104 80C104 104 86 120 64 120C42 120 24 104 24 80C24 62 34 54 40 40C46 48 50 52 54 52C62 42 62 24 64 6Z'
DROP = 'M64 8C80 36 102 54 102 80C102 104 86 120 64 120C42 120 26 104 26 80C26 54 48 36 64 8Z'
HEART = 'M64 114C24 88 10 66 10 44C10 26 24 14 40 14C50 14 58 19 64 28C70 19 78 14 88 14C104 14 118 26 118 44C118 66 104 88 64 114Z'
BOLT = 'M74 6L26 72L56 72L46 122L102 50L70 50Z'
LEAF = 'M18 110C10 50 50 14 114 14C118 76 84 116 18 110Z'
SHIELD = 'M64 8C78 20 96 24 114 24C116 70 100 102 64 120C28 102 12 70 14 24C32 24 50 20 64 8Z'
CROSS = RP([(48, 14), (80, 14), (80, 48), (114, 48), (114, 80), (80, 80), (80, 114), (48, 114), (48, 80), (14, 80), (14, 48), (48, 48)], 8)
ARROW = RP([(64, 10), (110, 60), (82, 60), (82, 116), (46, 116), (46, 60), (18, 60)], 8)
MOON = 'M78 14C40 14 14 38 14 68C14 98 38 118 68 116C88 114 104 102 110 86C84 94 56 82 56 54C56 36 66 22 78 14Z'


def sign(d, colour, s=7, l=4, marks=(), **more): return [Part(d, colour, s, l, marks=tuple(marks), **more)]


def flame(colour='#F2603C', inner='#FFD65A'):
    return sign(FLAME, colour, 8, 4, [mark('M64 60C76 76 84 82 84 96C84 110 75 122 64 122C52 122 44 110 44 96C44 84 56 76 64 60Z', inner), mark(E(64, 102, 9, 12), '#FFF6D6')])
def drop(colour='#3FA7E0'): return sign(DROP, colour, 9, 4, [mark(T(E(46, 80, 6, 14), 16, (46, 80)), WHITE)])
def heart(colour=RED): return sign(HEART, colour, 9, 5, [mark(T(E(32, 38, 10, 6), -40, (32, 38)), WHITE)])
def bolt(colour=YELLOW): return sign(BOLT, colour, 6, 4)
def leaf(colour='#6CBF4B'): return sign(LEAF, colour, 7, 4, [mark('M16 112C40 80 66 54 96 32M52 74L50 48M70 56L92 62', sh(colour, .5), 5)])
def shield(colour=BLUE): return sign(SHIELD, colour, 9, 5, [mark('M64 0L64 128L0 128L0 0Z', li(colour, .28))])
def cross(colour=PAPER): return sign(CROSS, colour, 7, 0, shade='#E0BFA8' if colour == PAPER else '')
def up(colour=GREEN): return sign(ARROW, colour, 7, 4)
def down(colour='#E5484D'): return move(sign(T(ARROW, 180, (64, 64)), colour, 7, 4))
def moon(colour='#FFF3DC'): return sign(MOON, colour, 7, 4)
def spark(x, y, r, colour=YELLOW): return [Part(star(x, y, r, .36, 4, -90, .1), colour, 0, 0, 2.5)]
def stars(x=64, y=64, r=50, colour=YELLOW): return [Part(star(x, y, r), colour, 6, 4)]
def burst(colour=ORANGE, inner='#FFE58A'): return [Part(star(64, 64, 56, .56, 9, 0, .1), colour, 0, 4), Part(star(64, 64, 32, .56, 9, 0, .1), inner, 0, 0, 0)]
def hits(*lines, colour='#FFD65A', width=6): return [cord(d, colour, width) for d in lines]
def speed(*rows, colour='#BFF0FF'): return [cord(f'M{x} {y}L{x + length} {y}', colour, 5) for x, y, length in rows]


def snow(colour='#A8E4FF'):
    arm = 'M64 64L64 12M64 30L50 18M64 30L78 18'
    turned = ''.join(T(arm, a * 60, (64, 64)) for a in range(6))
    return [cord(turned, colour, 10), Part(RP([(64, 46), (80, 55), (80, 73), (64, 82), (48, 73), (48, 55)], 5), '#E6F8FF', 5, 0, 3, shade='#86CDF4')]


def swirl(colour=YELLOW, turns=20):
    return [cord(S(*[(64 + (6 + i * 2.4) * math.cos(i * .52), 64 + (5 + i * 2.1) * math.sin(i * .52)) for i in range(turns)], close=False, t=.17), colour, 11)]


def wind(colour='#BFF0E4'): return [cord('M18 46L78 46C102 46 102 14 82 14C70 14 66 24 70 31', colour, 10), cord('M26 68L98 68C120 68 118 100 98 98C88 98 84 90 87 83', colour, 10), cord('M14 90L52 90C68 90 68 112 54 112', colour, 10)]
def eye(colour=BLUE, white=PAPER):
    return [Part('M6 64C24 34 44 24 64 24C84 24 104 34 122 64C104 94 84 104 64 104C44 104 24 94 6 64Z', white, 6, 0, shade='#D9C3D6', marks=(mark(E(64, 64, 28), colour), mark(E(64, 64, 14), '#2A1F3D'), mark(E(54, 52, 8), WHITE)))]
def cog(colour=BRASS, hole='#8A5426'): return [Part(gear(64, 64, 54, 8), colour, 7, 4), Part(E(64, 64, 18), hole, 0, 0)]
def fangs(colour=WHITE, gum='#C2405A'):
    return [Part('M10 26C40 14 88 14 118 26C118 52 108 60 96 60L32 60C20 60 10 52 10 26Z', gum, 5, 4), Part(RP([(20, 44), (44, 44), (34, 84)], 4), colour, 4, 0), Part(RP([(48, 46), (80, 46), (64, 68)], 4), colour, 4, 0), Part(RP([(84, 44), (108, 44), (94, 84)], 4), colour, 4, 0)]
def skull(colour=PAPER):
    return [Part('M14 56C14 26 36 10 64 10C92 10 114 26 114 56C114 74 106 82 98 88L98 112L30 112L30 88C22 82 14 74 14 56Z', colour, 8, 0, shade='#D9BCC0', marks=(mark(E(42, 62, 13, 15), '#2A1F3D'), mark(E(86, 62, 13, 15), '#2A1F3D'), mark('M64 78L72 90L56 90Z'), mark('M50 100L50 114M64 100L64 114M78 100L78 114', '#2A1F3D', 4.5)))]
def ring(colour=YELLOW, r=50, width=9): return [cord(E(64, 64, r), colour, width)]
def target(colour=RED): return [Part(E(64, 64, 54), colour, 6, 4, marks=(mark(E(64, 64, 39), WHITE), mark(E(64, 64, 25), colour), mark(E(64, 64, 11), WHITE)))]
def gauge(colour=YELLOW, fill=.7):
    return [Part(R(8, 44, 112, 40, 18), '#3A2A5E', 0, 0), Part(R(16, 52, 96 * fill, 24, 11), colour, 5, 3, 2.5)]
def padlock():
    return [cord('M40 62L40 42C40 10 88 10 88 42L88 62', TIN, 12), Part(R(20, 54, 88, 62, 16), BRASS, 8, 4), bare(E(64, 80, 8), '#2A1F3D'), bare('M64 82L64 98', '#2A1F3D', 7)]
