"""The winter fair by night: a big wheel over tents, and a square of trodden snow between them."""
import random
from draw import *
from maps.winter_fair import LAMPS, carousel, fir, lamps, snowman, tent

W = 2400


def drift(y, h, c, seed):
    r = random.Random(seed); return p(S(*[(x, y+r.uniform(-h, h)) for x in range(-160, W+400, 240)], close=False)+f'L{W+200} 1180L-200 1180Z', c)


def sky():
    r = random.Random(3); o = grad(R(0, 0, W, 1080), [(0, '#1B2358'), (.5, '#4A4A9A'), (1, '#7C74C0')]) + glow(1840, 170, 420, '#FFF3C8', .55) + p(E(1840, 170, 70), '#EDE6CE') + p(E(1816, 156, 14), '#D8CDB8', opacity=.6) + p(E(1862, 196, 20), '#D8CDB8', opacity=.5)
    return o + ''.join(p(E(r.uniform(0, W), r.uniform(0, 520), r.uniform(1.5, 4)), '#F4F0FF', opacity=r.uniform(.3, .8)) for _ in range(90)) + drift(520, 40, '#6C68B4', 4)


def wheel():
    x, y, q = 760, 330, 250; o = ''.join(line(P((x, y), (x+a, y+360), close=False), '#4A4688', 18) for a in (-130, 130)) + line(E(x, y, q), '#6A62AE', 13) + line(E(x, y, q*.74), '#6A62AE', 7)
    for i in range(12):
        a = i*math.pi/6+.15; u, v = x+q*math.cos(a), y+q*math.sin(a); c = ('#D8607A', '#5A94C4', '#D8A04E')[i % 3]
        o += line(P((x, y), (u, v), close=False), '#6A62AE', 6) + glow(u, v+18, 54, LAMPS[i % 4], .45) + p(RP([(u-25, v+4), (u+25, v+4), (u+18, v+42), (u-18, v+42)], 8), c) + p(P((u-28, v+4), (u, v-16), (u+28, v+4)), sh(c, .25))
    return o + p(E(x, y, 18), '#E3C06E') + p(S((-40, 560), (500, 528), (1100, 566), (1700, 530), (2440, 566), close=False)+f'L{W+60} 1100L-60 1100Z', '#7E7CC6') + ''.join(fir(*a) for a in ((130, 566, 1.1), (330, 560, .9), (1180, 566, .9), (1320, 560, 1.1), (2260, 566, 1.2)))


def tents():
    o = ''.join(tent(*a) for a in ((440, 600, 330, 340, '#B8506C'), (1500, 596, 360, 370, '#4A86A8'), (2040, 606, 320, 320, '#7A5CA8'))) + carousel(1010, 588, .9)
    return o + lamps(-20, 150, 900, 130, 110, 11) + lamps(900, 130, 1700, 140, 110, 10, 2) + lamps(1700, 140, 2420, 120, 90, 9, 1) + drift(604, 12, '#8E90D2', 9)


def square():
    r = random.Random(6); o = grad(P((0, 592), (W, 592), (W, 1080), (0, 1080)), [(0, '#8C92D6'), (.35, '#7F86CC'), (1, '#5A5CA6')])
    for j, y in enumerate((640, 720, 820, 940)): o += line(S(*[(x, y+r.uniform(-9, 9)) for x in range(-60, W+120, 160)], close=False), '#A4AAE4', 5+j*2, opacity=.35)
    o += p(E(1200, 830, 640, 130), '#9AA0E0', opacity=.35) + line(E(1200, 830, 560, 108), '#B8BEF0', 5, opacity=.35, stroke_dasharray='26 20')
    return o + ''.join(p(E(x, y, w, w*.28), '#4A4C96', opacity=.25) for x, y, w in ((r.uniform(0, W), r.uniform(640, 1060), r.uniform(14, 34)) for _ in range(46)))


def near():
    o = p(S((-40, 1000), (240, 950), (620, 1030), (1200, 1052), (1800, 1032), (2160, 950), (2440, 1000), close=False)+f'L{W+60} 1120L-60 1120Z', '#2E2C64')
    for x, s in ((120, 1.5), (330, 1), (2290, 1.5), (2070, .95)): o += ''.join(p(RP([(x-w*s, 1010-a*s), (x, 1010-(a+110)*s), (x+w*s, 1010-a*s)], 8), '#242256') for w, a in ((98, 10), (78, 66), (54, 122)))
    return o


LAYERS = {'1-sky': sky, '2-wheel': wheel, '3-tents': tents, '4-ground': square, '5-near': near}
