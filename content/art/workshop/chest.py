"""The chest on the window sill, in which the toys gather what they find: empty, filling, full, and open for a moment when it is emptied."""
from draw import *

BOX = (260, 250, '-130 -230 260 250')                                     # 200 wide, its feet at 0 0
BRASS_ = dict(light='#FFD873', shade='#A8712B')
LID = 'M-98 -86C-98 -142 -78 -166 -44 -166L44 -166C78 -166 98 -142 98 -86Z'
GOLD, ROSE, SKY, MINT = '#FFC63D', '#F27C9B', '#6FB9F2', '#7FD0A0'


def dots(y0, y1, c): return ''.join(p(star(x, y, 8, .5), c) for j, y in enumerate(range(y0, y1, 30)) for x in range(-88 + (j % 2) * 22, 100, 44))
def brass(d, s=4, l=3): return d, BRASS, dict(s=s, l=l, **BRASS_)
def strap(y, h): return [brass(R(a, y, 22, h, 6)) for a in (-70, 48)]


FEET = [brass(E(-70, -2, 15, 10), 5), brass(E(70, -2, 15, 10), 5)]
BODY = [*FEET, (R(-92, -88, 184, 88, 16), '#AD5B37', dict(s=11, l=0, shade='#84402F', extra=dots(-70, 0, '#D68A55'))), *strap(-86, 84)]
RIM = brass(R(-100, -98, 200, 22, 9), 4, 4)
LOCK = [brass(R(-25, -112, 50, 54, 14), 5, 4), (star(0, -85, 15), '#F7CF5A', dict(s=2, l=2, light='#FFF0B0', shade='#C98A2B'))]
TOP = [(LID, '#B5623A', dict(s=9, l=6, light='#DB9660', shade='#8A4336', extra=dots(-152, -90, '#DB9660'))),
       *[brass(f'M{a} -86L{a} {-150 if a < 0 else -163}L{a + 22} {-163 if a < 0 else -150}L{a + 22} -86Z') for a in (-70, 48)]]


def lifted(parts, turn, up):
    """The lid goes up round its left corner."""
    return [(T(d, turn, (-96, -90), dy=-up), colour, {**look, 'extra': g(look.get('extra', ''), f'translate(0 {-up}) rotate({turn} -96 -90)')}) for d, colour, look in parts]


def button(x, y, r, c=GOLD, turn=0):
    holes = ''.join(p(T(E(x + a * r * .24, y + b * r * .24, r * .12), turn, (x, y)), INK) for a in (-1, 1) for b in (-1, 1))
    return [(E(x, y, r), c, dict(s=r * .16, l=r * .12)), (E(x, y, r * .66), li(c, .22), dict(s=0, l=0, w=1.8, noout=True, top=holes))]


def honey(x, y, r):
    return [(f'M{f(x)} {f(y - r * 1.3)}C{f(x + r * .3)} {f(y - r * .6)} {f(x + r)} {f(y - r * .3)} {f(x + r)} {f(y + r * .3)}C{f(x + r)} {f(y + r * 1.1)} {f(x - r)} {f(y + r * 1.1)} {f(x - r)} {f(y + r * .3)}C{f(x - r)} {f(y - r * .3)} {f(x - r * .3)} {f(y - r * .6)} {f(x)} {f(y - r * 1.3)}Z',
             '#FF9E2C', dict(s=r * .2, l=r * .16, top=p(T(E(x - r * .35, y + r * .1, r * .14, r * .26), 20, (x - r * .35, y + r * .1)), '#FFF3DC')))]


def pile(*things): return fig([part for thing in things for part in thing], 5.5, 2.4)


def closed(): return fig([*BODY, *TOP, RIM, *LOCK], 7, 3.2)


def opened(inside=''):
    back = 'M-94 -92L-86 -150C-82 -192 -56 -206 0 -206C56 -206 82 -192 86 -150L94 -92Z'; lining = 'M-74 -92L-68 -148C-64 -176 -44 -188 0 -188C44 -188 64 -176 68 -148L74 -92Z'
    return fig([brass(back, 5, 4), (lining, '#4F3C82', dict(s=0, l=6, light='#605691'))], 7, 3.2) + glow(0, -118, 120, '#FFE58A' if inside else '#D2D0BE', .95, 86) + inside + fig([*BODY, RIM], 7, 3.2)


def some():
    """The lid no longer closes: the first buttons look out."""
    gap = P((-88, -96), (-90, -104), (88, -134), (92, -96))
    things = pile(button(-18, -100, 17, GOLD, 10), button(74, -112, 19, ROSE, 20), honey(46, -106, 16), button(20, -106, 20, GOLD, 30))
    lid = lifted([*TOP, RIM, *LOCK], -10, 24)
    return fig(BODY, 7, 3.2) + p(gap, INK, stroke=INK, stroke_width=10, stroke_linejoin='round') + grad(gap, [(0, '#6E5697'), (1, '#4F3C82')]) + fig(lid, 7, 3.2) + things + fig([RIM], 7, 3.2)


def half():
    return opened(pile(button(-50, -118, 20, SKY), button(52, -120, 21, ROSE, 20), button(2, -132, 23, GOLD, 40), honey(30, -112, 17), button(-24, -110, 21, GOLD, 10), button(64, -100, 18, GOLD), button(-66, -98, 18, MINT)))


def much():
    return opened(pile(button(0, -162, 21, GOLD, 30), button(-36, -148, 20, GOLD, 12), button(38, -148, 21, ROSE, 25), honey(-2, -140, 18), button(-62, -122, 20, SKY, 30), button(62, -124, 20, GOLD, 40),
                       button(-30, -118, 22, GOLD, 5), button(28, -118, 22, MINT, 20), button(-74, -100, 18, GOLD), button(76, -102, 18, SKY), button(0, -104, 20, GOLD, 45), honey(52, -104, 15)))


def full():
    """Nothing more fits."""
    heap = pile(button(-34, -172, 20, ROSE, 15), button(32, -174, 21, GOLD, 30), honey(0, -190, 18), button(-62, -146, 21, GOLD, 10), button(62, -148, 22, SKY, 25), button(0, -158, 24, GOLD, 45),
                button(-36, -132, 23, MINT, 30), button(38, -132, 23, GOLD, 12), button(-78, -112, 19, GOLD), button(80, -114, 19, ROSE, 30), button(0, -118, 22, GOLD), honey(-56, -110, 16), honey(58, -110, 17))
    spilt = pile(button(-96, -12, 17, GOLD, 20), button(100, -12, 19, GOLD, 40), button(72, -8, 13, ROSE, 10))
    return opened(heap) + pile(button(-28, -92, 18, GOLD, 20), button(40, -90, 17, SKY, 35)) + spilt


PICTURES = {f'chest-home-{name}': (paint, BOX) for name, paint in dict(closed=closed, some=some, half=half, much=much, full=full, open=opened).items()}
