"""The floors of the castles: a doll's house, cut open. Each column of rooms stands in a part of the building of its own."""
from draw import *

HEIGHT, GROUND, MARGIN = 1080, 926, 400
SHORT, LONG = (1, 2, 3, 2), (1, 2, 3, 2, 3, 2)
MIDDLE, STEP, PITCH, ROOM = 560, 226, 274, 178


def places(columns):
    """The middle of each column, the lord's and the chest's included, and how wide the floor is."""
    xs = [154 + PITCH * i for i in range(len(columns))]
    return xs + [xs[-1] + 336, xs[-1] + 710], xs[-1] + 944


def roof(x, w, t, c, banner):
    top = t - 24 - w * .42
    return (p(RP([(x - w * .36, t - 24), (x, top), (x + w * .36, t - 24)], 8), c) + p(P((x, top + 4), (x + w * .34, t - 26), (x + w * .08, t - 26)), sh(c, .4))
            + line(P((x, top - 2), (x, top - 42), close=False), '#D9B384', 5) + p(RP([(x + 2, top - 42), (x + 48, top - 30), (x + 2, top - 16)], 3), banner))


def wall(x, w, t, c, battlements=True):
    a = x - w / 2; n = 5; q = w / (2 * n - 1); o = ''
    if battlements: o += ''.join(p(R(a + i * 2 * q, t - 26, q, 40, 4), c) + p(R(a + i * 2 * q, t - 26, q, 6, 3), li(c, .35)) for i in range(n))
    o += p(R(a, t, w, GROUND - t + 20), c) + p(R(a, t, w, 9), li(c, .35))
    for j in range(int((GROUND - t) / 44) + 1):
        y = t + j * 44
        o += line(P((a, y), (a + w, y), close=False), sh(c, .3), 3, opacity=.5)
        o += ''.join(line(P((a + i * 92 + (j % 2) * 46, y), (a + i * 92 + (j % 2) * 46, min(y + 44, GROUND + 20)), close=False), sh(c, .3), 3, opacity=.5) for i in range(int(w / 92) + 1) if 0 < i * 92 + (j % 2) * 46 < w)
    return o + p(R(a, t, 8, GROUND - t + 20), li(c, .25), opacity=.6) + p(R(a + w - 16, t, 16, GROUND - t + 20), sh(c, .4), opacity=.55)


def lamp(x, y, c='#FFD68A'): return glow(x, y, 54, '#FFCF85', .55) + p(R(x - 12, y - 22, 24, 42, 12), '#4A3F84') + p(R(x - 8, y - 17, 16, 34, 8), c)


def building(columns, colours, top):
    """Each part as high as its rooms ask for. `top` adds what is on it: x, width, upper edge, number."""
    xs, _ = places(columns); o = ''
    tops = [MIDDLE + ROOM / 2 - (n - 1) / 2 * STEP - ROOM - (24 if n == 3 else 50) for n in columns] + [306, 356]
    widths = [250] + [276] * (len(columns) - 1) + [366, 390]
    for i, (x, w, t) in enumerate(zip(xs, widths, tops)): o += top(x, w, t, i) + wall(x, w, t, colours[i % len(colours)])
    below = [(xs[0] - 50, 800), (xs[0] + 50, 800), *((xs[-2] + d, 850) for d in (-96, 0, 96)), *((xs[-1] + d, 850) for d in (-110, 0, 110))]
    return o, below


def ground(w, c, c2): return grad(R(-MARGIN, GROUND, w + 2 * MARGIN, HEIGHT - GROUND), [(0, c), (1, c2)]) + grad(R(-MARGIN, GROUND - 90, w + 2 * MARGIN, 112), [(0, c, 0), (1, c, .85)])
def back(w, *stops): return grad(R(-MARGIN, 0, w + 2 * MARGIN, HEIGHT), list(stops))
def across(w, step, start=0): return range(int(-MARGIN + start), int(w + MARGIN), step)
def bricks(w, c, o=.5): return ''.join(p(R(x + (y // 60 % 2) * 70, y, 128, 50, 8), c, opacity=f2(o * (.55 + .45 * ((x * 7 + y * 3) % 11) / 10))) for y in range(0, GROUND, 60) for x in across(w, 140))
def pipe(d, c, w=34): return line(d, sh(c, .62), w + 8) + line(d, c, w) + line(T(d, dx=-5, dy=-7), li(c, .45), 6, opacity=.7)


def cellar():
    w = places(SHORT)[1]; o = back(w, (0, '#241B48'), (1, '#43305E')) + bricks(w, '#4C3A72', .62)
    o += pipe(P((-MARGIN, 120), (330, 120), (330, 210), (820, 210), (820, 96), (1290, 96), (1290, 190), (w + MARGIN, 190), close=False), '#8C7FA8')
    o += pipe(P((-MARGIN, 330), (60, 330), (60, 0), close=False), '#B07A5C', 26) + pipe(P((1540, 0), (1540, 300), (w + MARGIN, 300), close=False), '#B07A5C', 26)
    o += ''.join(p(R(x - 26, y - 25, 52, 50, 8), '#6E618C') + p(R(x - 26, y - 25, 52, 9, 4), '#A79BC4') for x, y in ((330, 165), (820, 150), (1290, 143), (60, 180)))
    x = 1056; o += line(P((x, 0), (x, 150), close=False), '#1B1433', 6) + glow(x, 196, 420, '#FFD98A', .85) + p(R(x - 16, 142, 32, 30, 6), BRASS) + p(E(x, 200, 32, 36), '#FFF3C0') + line('M1044 204L1050 188L1056 204L1062 188L1068 204', '#F0A030', 4)
    top = lambda x, w, t, i: (p(R(x - w / 2 - 10, t - 46, w + 20, 26, 8), '#7A5546') + p(R(x - w / 2 - 10, t - 46, w + 20, 7, 4), '#B98A62'))
    house, below = building(SHORT, ('#75638F', '#826E99', '#6B5A86'), top)
    coal = ''.join(p(RP([(x - 34, GROUND + 12), (x - 22, GROUND - 26 - x % 13), (x + 12, GROUND - 34 + x % 9), (x + 34, GROUND + 12)], 6), c) for x, c in ((350, '#2A2240'), (396, '#352B50'), (322, '#3A3056'), (1120, '#2A2240'), (1156, '#3A3056'), (1500, '#352B50'), (1480, '#2A2240')))
    return o + house + coal + ground(w, '#241A42', '#171030'), w


def great_hall():
    w = places(LONG)[1]; o = back(w, (0, '#2C2866'), (1, '#5A4A92')) + bricks(w, '#5C5298', .3)
    for x in across(w, 480, 120):
        o += p(f'M{x} 760L{x} 210C{x} 70 {x + 200} 70 {x + 200} 210L{x + 200} 760Z', '#231C50') + grad(f'M{x + 14} 760L{x + 14} 214C{x + 14} 92 {x + 186} 92 {x + 186} 214L{x + 186} 760Z', [(0, '#5E86E0'), (1, '#8E9CF0')]) + line(P((x + 100, 110), (x + 100, 760), close=False), '#231C50', 9) + ''.join(line(P((x + 14, y), (x + 186, y), close=False), '#231C50', 9) for y in (230, 380, 530))
        b = x + 290; o += line(P((b - 66, 60), (b + 66, 60), close=False), BRASS, 10) + cel(P((b - 54, 64), (b + 54, 64), (b + 54, 320), (b, 270), (b - 54, 320)), ('#B8405A', '#7A4FB5', '#C9853A')[x // 480 % 3], 12, 6) + p(star(b, 170, 32), '#FFE08A') + line(P((b - 40, 78), (b - 40, 286), close=False), '#FFE9C0', 4, stroke_dasharray='12 9', opacity=.6)
    def top(x, w_, t, i):
        return p(R(x - w_ / 2 - 16, t - 58, w_ + 32, 26, 8), '#C9BCEB') + p(R(x - w_ / 2 - 16, t - 58, w_ + 32, 8, 4), '#F1E9FF') + p(R(x - w_ / 2 - 4, t - 36, w_ + 8, 16, 5), '#9C8ECB')
    house, below = building(LONG, ('#8478C0', '#9285CC', '#7A6CBC'), top)
    pages = ''.join(g(p(R(-26, -34, 52, 68, 4), CREAM) + p('M-26 -34L-8 -34L-26 -14Z', '#D9C7B0') + ''.join(line(P((-16, y), (16, y), close=False), '#B9A3B8', 4) for y in (-10, 2, 14)), f'translate({x} {y}) rotate({r}) scale({s})') for x, y, r, s in ((300, 900, 78, .8), (560, 904, -64, .9), (1118, 902, 82, .8), (1390, 906, -80, .9), (1690, 900, 70, .8), (2060, 904, -70, .9), (430, 120, 24, .7), (1116, 84, -18, .8), (1640, 150, 33, .7)))
    return o + house + ground(w, '#2A2258', '#1C1544') + pages + ''.join(lamp(x, y) for x, y in below), w


def sky(w, moon, c=('#171A4E', '#3A3C98', '#7A62C8')):
    o = back(w, (0, c[0]), (.55, c[1]), (1, c[2]))
    o += ''.join(p(star(x + (i * 97) % 120, 30 + (i * 173) % 560, 5 + i % 4 * 2, .3, 4), '#F4F0DA', opacity=f2(.4 + i % 5 * .12)) for i, x in enumerate(across(w, 62)))
    x, y = moon; o += glow(x, y, 380, '#FFF0C8', .5) + p(E(x, y, 136), '#F4E7C0') + ''.join(p(E(x + a, y + b, r), '#DCC9A0', opacity=.6) for a, b, r in ((-50, -30, 26), (36, 44, 34), (52, -50, 16), (-20, 60, 14)))
    return o + ''.join(p(S((x, y_), (x + 90, y_ - 34), (x + 180, y_ - 10), (x + 280, y_ - 30), (x + 380, y_)), '#B9A8F0', opacity=.16) for x, y_ in ((-300, 330), (240, 180), (1180, 420), (1700, 240), (w - 100, 460)))


def lamp_tower():
    w = places(SHORT)[1]; o = sky(w, (1148, 150))
    for x in across(w, 300, 60): o += p(R(x, 620 + x % 7 * 18, 210, 400), '#2E2A70') + p(RP([(x - 14, 624 + x % 7 * 18), (x + 105, 500 + x % 7 * 18), (x + 224, 624 + x % 7 * 18)], 8), '#3A2F78') + ''.join(p(R(x + a, 670 + x % 7 * 18, 26, 38, 6), '#FFCF7A', opacity=.75) for a in (36, 92, 148))
    def top(x, w_, t, i): return roof(x, w_, t, '#A8547E', '#F0A84A') if i in (1, 3, 5) else lamp(x - w_ * .3, t - 48) + lamp(x + w_ * .3, t - 48)
    house, below = building(SHORT, ('#6E62AE', '#7A6CBC', '#8476C6'), top); xs = places(SHORT)[0]
    more = [(xs[1] - 100, 880), (xs[1], 880), (xs[1] + 100, 880), (xs[3] - 100, 880), (xs[3], 880), (xs[3] + 100, 880), (xs[4] - 80, 352), (xs[4] + 80, 352), (xs[5] - 96, 420), (xs[5] + 96, 420), (xs[0], 390), (xs[0] - 70, 390), (xs[0] + 70, 390)]
    return o + house + ground(w, '#2A2258', '#1C1544') + ''.join(lamp(x, y) for x, y in below + more), w


def coat(x, y, c, s=1): return g(line('M0 -26C0 -44 18 -40 14 -28', '#D9B384', 6) + fig([('M-62 8L-14 -22L14 -22L62 8L50 190L-50 190Z', c, dict(s=14, l=6))], 5, 3, mix(INK, c, .15)) + line('M0 -18L0 188', sh(c, .5), 5) + p(E(10, 40, 5), BRASS) + p(E(10, 84, 5), BRASS) + p(E(10, 128, 5), BRASS), f'translate({x} {y}) scale({s})')


def cloakroom():
    w = places(SHORT)[1]; o = back(w, (0, '#3A1F4E'), (1, '#7A3F5E')) + ''.join(p(R(x, 0, 10, GROUND), '#2A1440', opacity=.35) + p(R(x + 10, 0, 4, GROUND), '#C98A9A', opacity=.2) for x in across(w, 96))
    o += p(R(-MARGIN, 96, w + 2 * MARGIN, 30, 8), '#8A5A48') + p(R(-MARGIN, 96, w + 2 * MARGIN, 8, 4), '#D9A27A')
    o += ''.join(coat(x, 166, ('#4F74A2', '#A8445E', '#5FA97A', '#C9853A', '#7A5FD0')[i % 5], 1 + i % 3 * .08) for i, x in enumerate(across(w, 188, 40)))
    o += glow(500, 150, 360, '#FF9A50', .4) + glow(1560, 130, 380, '#FF9A50', .45)
    top = lambda x, w_, t, i: p(R(x - w_ / 2 - 12, t - 50, w_ + 24, 28, 10), '#B5743F') + p(R(x - w_ / 2 - 12, t - 50, w_ + 24, 8, 4), '#F0C08A')
    house, below = building(SHORT, ('#9A5A72', '#A9667C', '#8C5070'), top)
    return o + house + ground(w, '#33183E', '#200E2E') + ''.join(lamp(x, y, '#FFB060') for x, y in below), w


def ballroom():
    w = places(LONG)[1]; o = sky(w, (1650, 190), ('#2A1450', '#6A2E86', '#C05A9A'))
    for x in across(w, 620, 180):
        o += line(P((x, 0), (x, 90), close=False), BRASS, 7) + glow(x, 150, 300, '#FFE0A0', .7) + line(f'M{x - 110} 120C{x - 90} 200 {x + 90} 200 {x + 110} 120M{x} 90L{x} 190', BRASS, 12) + ''.join(p(R(x + a - 7, 88, 14, 34, 4), CREAM) + p(S((x + a, 60), (x + a + 9, 78), (x + a, 90), (x + a - 9, 78)), '#FFD65A') for a in (-110, -56, 0, 56, 110))
        c = x + 310; o += cel(f'M{c - 100} 0C{c - 60} 200 {c - 110} 420 {c - 150} 620L{c - 40} 620C{c} 420 {c} 200 {c} 0Z', '#8A2E5E', 14, 6) + cel(f'M{c + 100} 0C{c + 60} 200 {c + 110} 420 {c + 150} 620L{c + 40} 620C{c} 420 {c} 200 {c} 0Z', '#A23A6A', 14, 6)
    def top(x, w_, t, i): return p(R(x - w_ / 2 - 16, t - 56, w_ + 32, 26, 10), BRASS) + p(R(x - w_ / 2 - 16, t - 56, w_ + 32, 8, 4), '#FFE9A8') + ''.join(p(E(x + a * w_ / 2, t - 62, 13), '#FFD65A') for a in (-.8, 0, .8))
    house, below = building(LONG, ('#8C5AA8', '#9A66B6', '#7E4F9C'), top)
    return o + house + ground(w, '#341650', '#1F0C38') + ''.join(lamp(x, y) for x, y in below), w


FLOORS = {'cellar': cellar, 'great-hall': great_hall, 'lamp-tower': lamp_tower, 'cloakroom': cloakroom, 'ballroom': ballroom}
