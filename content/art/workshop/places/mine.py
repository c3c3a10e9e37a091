"""The Button Mine below the floorboards: pencil props, a zip for rails, brass in every wall."""
from scenery import *

GEMS = ['#5FD0D8', '#8F8CF0', '#F08CB4', '#7FE0A8']


def rock(pts, c, k=1): return cel(P(*pts), c, 12*k, 7*k)


def cave():
    o = shape(R(0, 0, W, HT), [(0, '#1F1B40'), (.5, '#3A3058'), (1, '#54426A')], 0, 640)
    r = random.Random(5)
    for _ in range(70): x, y, s = r.uniform(0, W), r.uniform(120, 620), r.uniform(40, 130); o += p(S(*[(x+s*r.uniform(.8, 1.15)*math.cos(i), y+s*.6*r.uniform(.8, 1.15)*math.sin(i)) for i in range(6)]), r.choice(['#5C4A74', '#2C2550', '#4C4070']), opacity=.28)
    o += glow(1180, 330, 640, '#6FD8E0', .34, 330)                          # a deep gallery, lit by what grows there
    hole = S((820, 640), (850, 380), (960, 240), (1180, 196), (1400, 246), (1510, 390), (1540, 640)); o += p(T(hole, 0, (1180, 640), 1.06), '#6E5A86', opacity=.6) + shape(hole, [(0, '#1B2A58'), (1, '#357A92')], 190, 640)
    inner = ''.join(p(S((x-w, 660), (x-w*.5, 660-h*.7), (x, 660-h), (x+w*.6, 660-h*.6), (x+w, 660)), c) for x, w, h, c in ((900, 90, 220, '#2A4A7C'), (1450, 110, 250, '#2A4A7C'), (1060, 110, 130, '#2F5C88'), (1310, 110, 150, '#2F5C88')))
    o += clip(hole, inner + ''.join(crystal(x, y, s, c, a) for x, y, s, c, a in ((896, 478, .8, '#6FE0E4', -10), (1056, 540, 1, '#8F9CF4', 6), (1450, 462, .9, '#6FE0E4', 10), (1306, 522, .8, '#E08CC8', -6), (1180, 600, .9, '#6FE0E4', 0))) + ''.join(p(E(r.uniform(860, 1500), r.uniform(260, 560), r.choice([2, 3, 4])), '#BFF6F2', opacity=.7) for _ in range(26)))
    # floorboards far above, with light between them
    for i in range(9): x = i*290-80; o += p(R(x, -20, 280, 96), '#5C4668') + p(R(x, 66, 280, 10), '#2C2044') + p(R(x+8, -20, 7, 84), '#8A6E88', opacity=.6) + ''.join(p(E(x+a, 50, 5), '#2C2044') for a in (24, 256))
    for x in (200, 780, 1650, 2230): o += p(R(x, -20, 10, 96), '#FFE0A0') + beam((x, x+10, 20), (x-200, x+110, 700), '#FFE0A8', .12, 20, 640, 4)
    return o


def crystal(x, y, s, c, a=0):
    d = lambda *q: T(P(*q), a, (0, 0), s, dx=x, dy=y)
    return glow(x, y-40*s, 110*s, c, .5) + p(d((-22, 10), (-26, -60), (0, -104), (24, -64), (20, 10)), c) + p(d((0, -104), (24, -64), (20, 10), (4, 10), (4, -56)), sh(c, .36)) + p(d((0, -104), (-26, -60), (-12, -54)), '#FFFFFF', opacity=.7) + p(d((-22, 10), (-26, -60), (-12, -54), (-10, 10)), li(c, .5), opacity=.8)


def brass_button(x, y, q, c='#E0AC50', squash=1):
    return p(E(x, y, q, q*squash), sh(c, .45)) + p(E(x-1, y-q*.07, q*.94, q*.94*squash), c) + p(E(x, y, q*.68, q*.68*squash), sh(c, .28)) + p(E(x+1, y+2, q*.64, q*.62*squash), mix(c, '#FFE3A0', .15)) + ''.join(p(E(x+a*q*.22, y+b*q*.22*squash, q*.11, q*.11*squash), '#5A3A5A') for a in (-1, 1) for b in (-1, 1))


def pencil(x, y0, y1, w, c):
    """A pencil that carries the roof."""
    return p(R(x, y0, w, y1-y0), c) + p(R(x, y0, w*.3, y1-y0), li(c, .34)) + p(R(x+w*.68, y0, w*.32, y1-y0), sh(c, .4)) + p(R(x-3, y0+30, w+6, 40, 4), '#B8B4CC') + ''.join(p(R(x-3, y0+36+i*11, w+6, 4), '#7A7698') for i in range(3)) + p(R(x, y0-10, w, 42, 10), '#D08A98')


def props():
    o = ''; r = random.Random(31)
    o += rock([(-20, 660), (-20, 90), (150, 130), (260, 260), (330, 420), (470, 520), (560, 660)], '#5E4A70') + rock([(2420, 660), (2420, 70), (2240, 120), (2150, 280), (2040, 400), (1980, 520), (1860, 660)], '#5E4A70')
    o += rock([(180, 660), (220, 470), (330, 400), (430, 470), (520, 660)], '#6E567C', .8) + rock([(1900, 660), (1960, 480), (2070, 420), (2170, 500), (2240, 660)], '#6E567C', .8)
    for x, y, q in ((90, 300, 40), (170, 420, 30), (60, 470, 26), (270, 520, 34), (360, 470, 22), (2290, 280, 42), (2210, 430, 30), (2340, 440, 28), (2060, 500, 34), (1990, 560, 22), (150, 220, 18), (2260, 190, 20)): o += glow(x, y, q*2.2, '#FFD27A', .35) + brass_button(x, y, q)
    o += crystal(420, 600, 1.1, '#6FE0E4', -12) + crystal(470, 610, .8, '#8F9CF4', 14) + crystal(1880, 606, 1.2, '#E08CC8', 10) + crystal(1826, 612, .8, '#6FE0E4', -14)
    for a, b, c in ((620, 1700, '#D09A5A'),):                               # two props and a ruler across
        o += pencil(a, 150, 640, 52, c) + pencil(b, 150, 640, 52, '#7F9CD0')
        o += p(R(a-90, 104, b-a+232, 54, 5), '#C8A070') + p(R(a-90, 104, b-a+232, 10, 4), '#F0D2A0') + p(R(a-90, 146, b-a+232, 12, 4), '#8A6468') + ''.join(p(R(a-74+i*24, 114, 3, 22 if i % 5 == 0 else 13), '#6A4A66') for i in range(53))
    x, y = 1010, 158                                                        # a lamp on its own wire
    o += line(P((x, y), (x, y+96), close=False), '#3A2C54', 6) + glow(x, y+150, 420, '#FFCE7A', .6, 330) + p(R(x-16, y+88, 32, 28, 6), '#9A8AA8') + p(S((x-15, y+114), (x-40, y+152), (x-24, y+190), (x, y+198), (x+24, y+190), (x+40, y+152), (x+15, y+114)), '#FFE7A4') + line(P((x-10, y+128), (x-8, y+160), (x, y+148), (x+8, y+160), (x+10, y+128), close=False), '#E8944A', 4)
    o += line(f'M{x} 158C1200 250 1420 250 {1700} 190', '#3A2C54', 5)
    return o + fade(400, 630, '#8A7CB0', 0, .42)


def heaps():
    r = random.Random(14); o = ''
    y = swell(566, (240, 220, 70), (820, 200, 28), (1640, 240, 40), (2180, 220, 84))
    o += shape(hill(y), [(0, '#7E6488'), (1, '#57446E')], 470, 660)
    for cx, w, h, n in ((230, 230, 84, 62), (2180, 240, 92, 66), (1000, 120, 30, 18)):                 # heaps of buttons
        b = []
        for _ in range(n): t = r.uniform(-1, 1); b.append((y(cx+t*w)-h*(1-t*t)*r.random()+8, cx+t*w))
        o += ''.join(brass_button(x, yy, r.uniform(17, 27), r.choice(['#D9A650', '#D9A650', '#C98A78', '#7FA8C0', '#A98AC8', '#E0BC6A']), r.uniform(.5, .9)) for yy, x in sorted(b))
    # the matchbox cart on its zip
    x, yy = 1420, 566
    o += p(R(-10, yy+6, W+20, 12, 3), '#3A2C54') + ''.join(p(R(i*26, yy+2, 14, 22, 4), '#B4A87E') + p(R(i*26, yy+2, 14, 6, 3), '#E8DCA8') for i in range(94))
    load = ''.join(brass_button(x+a, yy-b, q, c, .8) for a, b, q, c in ((-64, 92, 26, '#D9A650'), (-18, 104, 30, '#E0BC6A'), (34, 100, 27, '#7FA8C0'), (72, 88, 22, '#D9A650'), (8, 86, 24, '#C98A78')))
    o += load + cel(RP([(x-116, yy-84), (x+116, yy-84), (x+96, yy-14), (x-96, yy-14)], 7), '#5C86A8', 11, 6) + p(RP([(x-92, yy-72), (x+92, yy-72), (x+80, yy-30), (x-80, yy-30)], 5), '#E8D2B4', opacity=.85) + p(star(x, yy-51, 17, .5), '#B8586E') + ''.join(p(E(x+a, yy-4, 21), '#4A3A5E') + p(E(x+a, yy-5, 17), '#B88A5E') + p(E(x+a, yy-5, 6), '#4A3A5E') for a in (-58, 58))
    return o + fade(574, 632, '#2C2048', 0, .45)


def ground():
    top = lambda x: 598+6*math.sin(x/150)
    d = hill(top, step=40); o = shape(d, [(0, '#A08298'), (.3, '#7E668A'), (1, '#342A58')], 592, 1080); q = ''; r = random.Random(9)
    for _ in range(150):                                                    # trodden earth with flat stones
        y = 606+474*r.random()**1.3; s = .35+(y-600)/330; x = r.uniform(0, W); w = r.uniform(20, 56)*s
        q += p(S(*[(x+w*r.uniform(.8, 1.15)*math.cos(i*1.05), y+w*.3*r.uniform(.8, 1.15)*math.sin(i*1.05)) for i in range(6)]), r.choice(['#C8A8B0', '#4A3A66', '#9A80A0']), opacity=.18) + line(f'M{f(x-w*.6)} {f(y-w*.2)}Q{f(x)} {f(y-w*.36)} {f(x+w*.5)} {f(y-w*.22)}', '#F0D8D0', 1+1.4*s, opacity=.16)
    # an enormous button, sunk into the floor
    q += p(oval(566, .27, 0, 8), '#2C2048', opacity=.4) + p(oval(556), '#C89A68', opacity=.4) + line(oval(540), '#FFE0A0', 6, opacity=.4) + p(oval(420), '#7A567A', opacity=.42) + p(oval(404, .27, 0, 6), '#B88A78', opacity=.4) + line(oval(420), '#FFE0A0', 3, opacity=.36)
    q += ''.join(line(f'M{1200-a*130} {832-30}L{1200+a*130} {832+34}', c, w, opacity=o) for c, w, o in (('#5E4468', 30, .3), ('#FFE0A0', 16, .3)) for a in (-1, 1))          # sewn on with a cross of thread
    q += glow(1010, 700, 760, '#FFD28A', .36, 170) + glow(420, 680, 360, '#6FE0E4', .26, 90) + glow(1870, 680, 380, '#E08CC8', .24, 90) + fade(850, 1080, '#1A1440', 0, .6) + sides('#1A1440')
    o += clip(d, q)
    for x, y, s, c in ((110, 666, 15, '#D9A650'), (640, 652, 11, '#7FA8C0'), (1540, 650, 11, '#D9A650'), (2260, 668, 16, '#C98A78')): o += cast(x+4, y+4, s*1.5, s*.5) + brass_button(x, y, s, c, .5)
    return o


def near():
    r = random.Random(3); o = shade_foot('#120E30')
    for c, hi, n, k in (('#33284E', '#6A5888', 24, 1.25), ('#241C40', '#544874', 24, .85)):
        for i in range(n):
            x = (i+.5)*W/n+r.uniform(-20, 20); h = low(x)*k*r.uniform(.7, 1.1); w = r.uniform(56, 84)
            o += p(P((x-w, 1100), (x-w*.7, 1080-h*.6), (x-w*.1, 1080-h), (x+w*.5, 1080-h*.8), (x+w, 1100)), c) + line(P((x-w*.68, 1080-h*.6), (x-w*.1, 1083-h), (x+w*.44, 1081-h*.8), close=False), hi, 4, opacity=.5)
    return o + crystal(150, 990, 1.5, '#3E6A96', -14) + crystal(2270, 980, 1.6, '#5A4A94', 12)


LAYERS = {'1-cave': cave, '2-props': props, '3-heaps': heaps, '4-ground': ground, '5-near': near}


def board(shape, c, extra=''):
    """A sign of 250 x 66 over a tunnel; dark letters stand in its middle."""
    return p(shape, INK) + cel(T(shape, 0, (125, 33), 242/250, 58/66), c, 6, 4, extra=extra)


def brass():
    return board(R(0, 0, 250, 66, 14), '#E0A93B') + ''.join(p(E(x, 33, 4.5), '#8A5426') for x in (20, 230))


def ruler():
    ticks = ''.join(line(f'M{x} 62L{x} {50 if i % 5 else 44}', '#8A5426', 3) for i, x in enumerate(range(15, 245, 10)))
    return board(R(0, 4, 250, 58, 5), '#F2C75C', ticks)


def biscuit():
    """With teeth all round, and holes where no letter stands."""
    shape = RP([(x, y) for n in range(12) for x, y in ((n*20.8+4, 7), (n*20.8+14.4, 1))] + [(243, 7), (249, 20), (243, 33), (249, 46), (243, 59)]
               + [(x, y) for n in reversed(range(12)) for x, y in ((n*20.8+14.4, 65), (n*20.8+4, 59))] + [(1, 46), (7, 33), (1, 20)], 4)
    return board(shape, '#EDBE7A', ''.join(p(E(x, y, 3.5), '#A8794C') for x in (24, 226) for y in (20, 33, 46)))


def label():
    """A scrap of paper that two strips of tape hold."""
    paper = P((14, 5), (238, 3), (242, 30), (236, 61), (126, 63), (10, 60), (15, 34))
    return board(paper, '#FFF3DC') + ''.join(p(T(R(x, 4, 42, 18), turn, (x+21, 13)), '#7FB8D8', opacity=.9) for x, turn in ((-2, -32), (210, 32)))


def lolly():
    """The stick of an ice cream."""
    return board(R(0, 6, 250, 54, 27), '#E6BE92', ''.join(line(f'M{x} {y}L{x+w} {y}', '#B98A62', 3, opacity=.7) for x, y, w in ((26, 22, 40), (16, 34, 24), (190, 46, 38), (206, 24, 24))))


PICTURES = {f'tunnel-sign-{i}': (paint, (250, 66)) for i, paint in enumerate((brass, ruler, biscuit, label, lolly))}
