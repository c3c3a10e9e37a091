"""Bookshelf Cliffs: canyons of old books, a ribbon for a bridge, a green reading lamp."""
from scenery import *

SPINES = ['#6A5590', '#8A5A80', '#57649C', '#9A6A78', '#5E4C84', '#7A6CA0', '#8C6F92']


def canyon():
    o = shape(R(0, 0, W, HT), [(0, '#2E2452'), (.5, '#594077'), (1, '#4B3668')], 0, 760)
    r = random.Random(4)
    for k, (y, h) in enumerate(((128, 150), (300, 150), (470, 148))):       # shelves that fade into the distance
        x = -10
        while x < W:
            w = r.choice([30, 38, 46, 54]); c = mix(r.choice(SPINES), '#54407A', .62)
            if 640 < x + w/2 < 1320 and k < 2: x += w; continue
            o += book(x, y, w, r.uniform(.6, .92)*h, c, r.randrange(4)); x += w + 2
        o += p(R(0, y, W, 16), '#6E5490') + p(R(0, y, W, 4), '#9478B4') + p(R(0, y + 12, W, 4), '#3E2C60')
    x, y, w, h = 660, -40, 640, 360                                        # a round-headed window between the shelves
    o += p(R(x-40, -60, w+80, h+60, 20), '#4B3668') + glow(980, 150, 620, '#9FC3FF', .4, 420)
    arch = f'M{x} {y+h}L{x} 150C{x} -60 {x+w} -60 {x+w} 150L{x+w} {y+h}Z'
    o += clip(arch, shape(arch, [(0, '#20306F'), (.6, '#3B63AE'), (1, '#86B4DE')], 0, 330) + stars(x, 0, x+w, 200, 34, 3) + moon(830, 140, 76) +
              p(S((x-20, 300), (760, 250), (860, 282), (980, 228), (1100, 276), (1220, 250), (1320, 300), (1320, 360), (x-20, 360)), '#3E5F9E', opacity=.8))
    for a in (-106, 0, 106): o += p(R(980+a*1.0-6, -20, 12, h-20), '#8E78B6') + p(R(980+a-6, -20, 3, h-20), '#C3B0DE')
    o += p(R(x, 168, w, 12), '#8E78B6') + line(arch, '#7A62A6', 26) + line(arch, '#B7A2D6', 5, opacity=.8)
    o += bar(x-46, y+h-6, w+92, 26, '#7D66A8')
    o += beam((700, 1240, 0), (430, 1500, 760), '#CFE0FF', .07)
    return o


def cliffs():
    r = random.Random(12); o = ''

    def pile(x, y, width, n, lean):                                        # books lying on books, like layers of rock
        q = ''
        for i in range(n):
            w = width*r.uniform(.8, 1.05); h = r.uniform(34, 58); a = x - w/2 + lean*i + r.uniform(-22, 22)
            q += lying_book(a, y, w, h, mix(r.choice(SPINES), '#4E5A9A', .12), r.random() < .45); y -= h
        return q, y
    left, top = pile(330, 640, 460, 11, -9); o += left
    inner, mid = pile(640, 640, 270, 5, 4); o += inner
    right, peak = pile(2090, 640, 520, 9, 8); o += right
    shelf, step = pile(1740, 640, 320, 5, -3); o += shelf
    # ribbon bridge with a paper lantern or two
    a, b = (430, top + 116), (1640, step - 6); sag = 210
    way = f'M{f(a[0])} {f(a[1])}Q1080 {f(sag+180)} {f(b[0])} {f(b[1])}'
    o += line(way, '#7B3F68', 26) + line(way, '#C87A8C', 18) + line(way, '#EFC0B4', 3, stroke_dasharray='12 10', opacity=.8)
    for t in (.2, .4, .6, .8):
        x = (1-t)**2*a[0] + 2*t*(1-t)*1080 + t*t*b[0]; y = (1-t)**2*a[1] + 2*t*(1-t)*(sag+180) + t*t*b[1]
        o += line(P((x, y+8), (x, y+30), close=False), '#8E5A78', 3) + glow(x, y+48, 80, '#FFC98A', .5) + p(E(x, y+46, 14, 18), '#F2BE86') + p(E(x-3, y+42, 6, 9), '#FFE6B4') + p(R(x-8, y+28, 16, 5, 2), '#9A5F70')
    for x, y in (a, b): o += p(E(x, y, 15), '#8A5426') + p(E(x-1, y-2, 13), '#E0B060') + p(E(x-4, y-6, 4), '#FFF0C0')
    # the green reading lamp: the one warm light
    x, y = 1750, step
    o += glow(x-40, y-60, 480, '#FFD27A', .5, 330)
    o += p(R(x-70, y-18, 140, 18, 9), '#B4834E') + p(R(x-70, y-18, 140, 6, 4), '#EBC78A') + p(R(x-7, y-186, 14, 172), '#B4834E') + p(R(x-7, y-186, 5, 172), '#EBC78A')
    shade = f'M{x-152} {f(y-140)}C{x-140} {f(y-214)} {x+140} {f(y-214)} {x+152} {f(y-140)}Z'
    o += cel(shade, '#4FA08A', 12, 7, shade='#2F6E7C', light='#A9E0BE') + p(E(x, y-140, 152, 12), '#FFE7A6') + p(E(x, y-200, 12, 9), '#D9A860')
    name, gradient = lg([(0, '#FFE08E', .42), (1, '#FFE08E', 0)], 0, y-140, 0, 760, True)
    o += f'<defs>{gradient}</defs>' + p(P((x-146, y-138), (x+146, y-138), (x+420, 760), (x-420, 760)), f'url(#{name})')
    # ivy falls from the left cliff, a mouse-sized ladder leans on it
    for x, n, y0 in ((520, 10, top+70), (556, 7, top+150), (1880, 8, peak+60)):
        pts = [(x+10*math.sin(i*1.2), y0+i*25) for i in range(n)]; o += line(S(*pts, close=False), '#4A6E8A', 5)
        for i, (a, b) in enumerate(pts[1:]): s = 1 if i % 2 else -1; o += p(S((a, b), (a+s*13, b-14), (a+s*32, b+2), (a+s*15, b+14)), '#5F8F9E' if i % 3 else '#86B8B4')
    for a in (0, 46): o += line(P((792+a, 620), (724+a, 330), close=False), '#C49A78', 8)
    for t in range(9): o += line(P((788-t*7.2, 600-t*31), (832-t*7.2, 600-t*31), close=False), '#A67C6E', 7)
    return o + fade(340, 620, '#A493D2', 0, .5)


def pages():
    """Open books lie about: their pages are the hills."""
    o = ''
    back = swell(512, (260, 230, 66), (640, 190, 46), (1180, 230, 44), (1560, 190, 60), (2180, 250, 86))
    front = swell(556, (40, 250, 88), (470, 200, 62), (960, 230, 34), (1420, 210, 50), (1900, 200, 46), (2360, 230, 96))

    def leaf(y, top, low, ink, seed):
        r = random.Random(seed); d = hill(y); q = shape(d, [(0, top), (1, low)], 420, 660)
        for j in range(8):
            x = -30
            while x < W:                                                   # lines of print
                n = r.choice([70, 110, 160, 220]); q += line(S(*[(x+i*n/4, y(x+i*n/4)+24+j*17) for i in range(5)], close=False), ink, 5, opacity=.34 - j*.03); x += n + 22
        return q + line(ridge(y, -40, W+40, 40, 3), li(top, .6), 7, opacity=.8)
    o += leaf(back, '#A79CCB', '#7C72AC', '#564A8A', 1)
    for x, h, c in ((130, 96, '#7E9CC8'), (380, 74, '#9A86C0'), (760, 84, '#7E9CC8'), (1300, 70, '#9A86C0'), (1690, 92, '#7E9CC8'), (2040, 80, '#9A86C0')): o += fir(x, back(x)+8, h, c)
    o += leaf(front, '#C4B3CE', '#8A76A6', '#6A5590', 2)
    for x, h, c in ((70, 150, '#8FB8B8'), (236, 104, '#B58CA8'), (560, 90, '#8FB8B8'), (1460, 104, '#B58CA8'), (1600, 84, '#8FB8B8'), (2110, 100, '#B58CA8'), (2270, 146, '#8FB8B8')): o += fir(x, front(x)+10, h, c)
    x, y = 1000, front(1000) + 12                                           # reading glasses, forgotten
    for a in (0, 112): o += p(E(x+a, y-34, 44, 36), '#D8E6FF', opacity=.3) + line(E(x+a, y-34, 44, 36), '#B98A5E', 8) + line(f'M{x+a-26} {f(y-44)}L{x+a-6} {f(y-58)}', '#FFFFFF', 5, opacity=.6)
    o += line(f'M{x+42} {f(y-42)}Q{x+56} {f(y-56)} {x+70} {f(y-42)}M{x+156} {f(y-42)}L{x+214} {f(y-8)}', '#B98A5E', 8)
    return o + fade(566, 626, '#3A2458', 0, .5)


def fir(x, y, h, c):
    """A tree folded from paper."""
    o = p(R(x-5, y-h*.3, 10, h*.3), '#9A7484')
    for i, (a, b, w) in enumerate(((.16, .56, .36), (.4, .78, .28), (.62, 1, .2))): o += p(P((x, y-h*b), (x+h*w, y-h*a), (x, y-h*(a+.05))), sh(c, .3)) + p(P((x, y-h*b), (x, y-h*(a+.05)), (x-h*w, y-h*a)), li(c, .3 - i*.03))
    return o


def cover():
    """The ground is the cover of the largest book in the house."""
    d = R(0, 588, W, HT); o = shape(d, [(0, '#A1708A'), (.3, '#855A80'), (1, '#43305F')], 588, 1080) + p(R(0, 584, W, 10), '#D3A6AE') + p(R(0, 594, W, 5), '#5E3C66', opacity=.5)
    r = random.Random(2); q = ''
    for _ in range(210):                                                   # the grain of the leather
        y = r.uniform(606, 1080); s = .3 + (y-600)/480; x = r.uniform(0, W); q += line(f'M{f(x)} {f(y)}Q{f(x+17*s)} {f(y-5*s)} {f(x+36*s)} {f(y+s)}', r.choice(['#D9A6B0', '#3F2A5A']), 2.6*s + .8, opacity=.2)
    gold = '#E6BE86'
    for y, w, op in ((622, 4, .6), (634, 9, .45), (1000, 16, .32), (1030, 7, .34)): q += p(R(0, y, W, w), gold, opacity=op)
    for x in range(0, W+60, 96): q += p(T(star(x, 659, 15, .4, 4, 0), 0, (x, 659), 1.5, .55), gold, opacity=.4)
    for rx, w, op in ((560, 8, .42), (536, 3, .5), (396, 4, .36)): q += line(oval(rx), gold, w, opacity=op)
    q += p(oval(520), '#6A4470', opacity=.4) + p(oval(390), '#9A6A88', opacity=.3)
    for i in range(16):
        t = i*math.pi/8; q += p(E(CENTRE[0]+466*math.cos(t), CENTRE[1]+126*math.sin(t), 20 if i % 2 else 11, 6), gold, opacity=.4)
    q += p(lying_star(376, 8, .36, 0), gold, opacity=.2) + p(lying_star(270, 8, .3, 22.5), '#E9C6C0', opacity=.24) + line(oval(84), gold, 5, opacity=.5) + p(oval(52), gold, opacity=.3)
    q += glow(960, 730, 700, '#DCE4FF', .3, 180) + glow(1740, 690, 600, '#FFDA8C', .4, 150) + fade(860, 1080, '#2A1E50', 0, .55) + sides('#2A1E50')
    return o + clip(d, q)


def near():
    r = random.Random(3); o = shade_foot()
    for i in range(34):                                                    # edges of pages, curling up
        x = i*74 + r.uniform(-10, 10); h = low(x)*r.uniform(.6, 1.05); b = r.uniform(-30, 30); c = r.choice(['#3A2B62', '#2C2150', '#463572'])
        o += p(f'M{f(x-44)} 1090Q{f(x-30+b*.2)} {f(1080-h*.6)} {f(x+b-26)} {f(1080-h)}L{f(x+b+30)} {f(1080-h+8)}Q{f(x+34+b*.2)} {f(1080-h*.5)} {f(x+44)} 1090Z', c) + line(f'M{f(x-34)} 1080Q{f(x-26+b*.2)} {f(1080-h*.6)} {f(x+b-24)} {f(1080-h+3)}', '#7A64A6', 3, opacity=.5)
    x, y = 110, 1080                                                        # an inkwell with its feather, a stack of cards
    o += p(S((x+10, y-120), (x+60, y-240), (x+150, y-330), (x+146, y-240), (x+90, y-160), (x+24, y-108)), '#4A3A7C') + line(S((x+6, y-100), (x+70, y-220), (x+144, y-322), close=False), '#8A76B8', 4, opacity=.7)
    o += p(R(x-90, y-90, 180, 110, 34), '#2F3C74') + p(R(x-74, y-82, 12, 70, 6), '#6E84C4', opacity=.6) + p(R(x-44, y-122, 88, 40, 10), '#3E4C8A') + p(R(x-44, y-122, 88, 8, 4), '#8094D0', opacity=.7)
    x = 2290
    for i, c in enumerate(('#4A2F62', '#35447C', '#54365E')): o += lying_book(x-130+i*14, y-i*40, 280, 40, c, 0)
    return o


def bookcase():
    """Three boards that go on above and below, in the dark behind what is climbed."""
    r = random.Random(21); w, h, board = 480, 540, 180; dusk = '#2C2560'
    o = p(R(0, 0, w, h), '#1D1740')
    for k in range(3):
        foot, x = (k + 1)*board - 16, 24
        while x < w - 40:
            if r.random() < .1: x += r.choice([16, 30]); continue
            width = min(r.choice([26, 32, 40, 48]), w - 24 - x)
            o += book(x, foot, width, r.uniform(.58, .84)*board, mix(r.choice(SPINES), dusk, .5), r.randrange(4)); x += width + 2
        o += p(R(0, foot, w, 16), '#493A7C') + p(R(0, foot, w, 4), '#6A58A4') + p(R(0, foot + 16, w, 10), '#120D2C', opacity=.5)
    for x in (0, w - 22): o += p(R(x, 0, 22, h), '#3B2F6A') + p(R(x, 0, 5, h), '#5C4B92')
    return o


LAYERS = {'1-canyon': canyon, '2-cliffs': cliffs, '3-pages': pages, '4-cover': cover, '5-near': near}
PICTURES = {'bookcase': (bookcase, (480, 540))}
