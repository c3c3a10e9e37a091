"""The whole house with its front taken off: six rooms, six regions. All parts share the coordinates of a screen of 1920 x 1080."""
from scenery import *

WOOD = '#C98F55'
ROOMS = [R(98, 776, 584, 232, 10), R(718, 776, 584, 232, 10), R(718, 524, 584, 232, 10), R(98, 524, 584, 232, 10), RP([(122, 498), (352, 228), (686, 228), (686, 498)], 12), R(728, 272, 566, 228, 10)]
BOXES = [(98, 776, 584, 232), (718, 776, 584, 232), (718, 524, 584, 232), (98, 524, 584, 232), (122, 228, 564, 270), (728, 272, 566, 228)]
WAYS = [((380, 966), (560, 978), (700, 952), (770, 964)), ((770, 950), (784, 840), (770, 720)), ((770, 708), (640, 724), (500, 698), (380, 712)), ((150, 700), (150, 600), (224, 540), (260, 460)), ((460, 456), (600, 474), (700, 440), (780, 456))]


def walls():
    """Everything round the rooms, with holes where they are."""
    o = fig([(R(196, 150, 74, 190, 6), '#A8606E', dict(s=12, l=6)), (R(184, 138, 98, 30, 8), '#C98A8A', dict(s=5, l=4))], 7, 3.5)
    for a in (770, 1250):
        o += fig([(RP([(a-66, 216), (a, 84), (a+66, 216)], 10), '#E8553F', dict(s=14, l=7)), (R(a-54, 208, 108, 110, 6), '#8E7FCB', dict(s=12, l=6))], 7.5, 3.5) + line(P((a, 90), (a, 40), close=False), INK, 11) + line(P((a, 90), (a, 40), close=False), WOOD, 5)
        o += fig([(RP([(a+3, 38), (a+62, 52), (a+3, 72)], 4), '#F5A623', dict(s=4, l=3))], 5, 3)
    o += fig([*[(R(836+i*74, 206, 46, 60, 5), '#8E7FCB', dict(s=8, l=5)) for i in range(5)], (R(700, 246, 612, 270, 8), '#8E7FCB', dict(s=12, l=6))], 8, 4)
    tiles = ''.join(line(S(*[(40+i*30, 196+j*30+(9 if i % 2 else 0)) for i in range(24)], close=False), '#4A2F7E', 4, opacity=.7) for j in range(12))
    o += fig([(RP([(36, 512), (322, 180), (716, 180), (716, 512)], 12), '#8A4FA8', dict(s=14, l=8, extra=tiles)), (R(66, 500, 1268, 530, 14), '#6E56A8', dict(s=16, l=8))], 9, 4)
    name = uid('c')
    o = f'<defs><clipPath id="{name}"><path clip-rule="evenodd" d="{R(0, 0, 1400, 1080)}{"".join(ROOMS)}"/></clipPath></defs><g clip-path="url(#{name})">{o}</g>'
    return o + ''.join(line(d, INK, 11) for d in ROOMS)


def garden():
    r = random.Random(7); o = ''.join(p(E(a, b+60, q, 130), c) for a, b, q, c in ((-60, 1040, 330, '#22326E'), (420, 1090, 420, '#2A3C7C'), (1100, 1090, 460, '#22326E'), (1700, 1050, 420, '#2A3C7C')))
    return o + glow(700, 760, 900, '#FFC890', .2, 480)


def grass():
    r = random.Random(7); o = p(S((-240, 1046), (300, 1026), (700, 1038), (1100, 1024), (1500, 1040), (2160, 1022), (2160, 1200), (-240, 1200)), '#1E2C66')
    o += ''.join(p(P((a-9, b+12), (a-13+r.uniform(-4, 4), b-r.uniform(14, 34)), (a, b+4), (a+9+r.uniform(-4, 4), b-r.uniform(18, 40)), (a+11, b+12)), r.choice(['#2A4486', '#26397A', '#31549A'])) for a, b in [(r.uniform(-230, 2150), r.uniform(1040, 1084)) for _ in range(190)])
    return o + ''.join(glow(a, b, 42, '#FFE89A', .8) + p(E(a, b, 4.5), '#FFFBE0') for a, b in ((70, 1010), (1362, 1000), (690, 1056), (1330, 1050), (30, 900)))


def here(d): return lambda: line(d, INK, 20) + line(d, '#FFD65A', 11) + line(d, '#FFF6D0', 3)
def thread(pts):
    d = S(*pts, close=False, t=1/5)
    return lambda: line(d, INK, 17) + line(d, '#E8486A', 10) + line(T(d, dx=-1, dy=-2), '#FFC9C4', 3, stroke_dasharray='11 9')
def dots(pts): return lambda: line(S(*pts, close=False, t=1/5), INK, 13, opacity=.55) + line(S(*pts, close=False, t=1/5), '#B9A5DB', 6, stroke_dasharray='4 17')


def label(c): return lambda: p(R(0, 0, 200, 56, 14), INK) + cel(R(4, 4, 192, 48, 10), c, 5, 3)


def number(c):
    """A round button for the number of a room."""
    return lambda: p(E(33, 33, 32), INK) + cel(E(33, 32, 27), c, 5, 3) + p(T(E(22, 19, 9, 4.5), -35, (22, 19)), '#FFFFFF', opacity=.7)


def check(): return number('#4DB848')() + line(P((20, 34), (30, 44), (47, 23), close=False), INK, 15) + line(P((20, 34), (30, 44), (47, 23), close=False), CREAM, 7)


def around(points, room=24):
    xs, ys = zip(*points)
    return min(xs)-room, min(ys)-room, max(xs)-min(xs)+2*room, max(ys)-min(ys)+2*room


BLOCKS = {'walls': (walls, (0, 0, 1400, 1080)), 'garden': (garden, (-240, 0, 2400, 1080)), 'grass': (grass, (-240, 860, 2400, 220))}
BLOCKS['check'] = (check, (0, 0, 66, 66))
for state, plate, disc in (('won', '#E0A93B', '#4DB848'), ('here', '#FFD65A', '#F2603C'), ('closed', '#8D74C4', '#4B3B8C')): BLOCKS[f'label-{state}'], BLOCKS[f'number-{state}'] = (label(plate), (0, 0, 200, 56)), (number(disc), (0, 0, 66, 66))
for i, (d, (x, y, w, h)) in enumerate(zip(ROOMS, BOXES)): BLOCKS[f'here-{i+1}'] = (here(d), (x-14, y-14, w+28, h+28))
for i, way in enumerate(WAYS): BLOCKS[f'gone-{i+1}'], BLOCKS[f'way-{i+1}'] = (thread(way), around(way)), (dots(way), around(way))
