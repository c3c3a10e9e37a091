"""The winter fair: tents and lights on a snow of cotton wool, only there from Friday to Monday."""
from maps.common import *

NODES = [(230, 700), (500, 850), (760, 700), (980, 480), (1250, 560), (1520, 780), (1800, 700), (2120, 520)]
WAY, GONE = chain, '#FFD27A'
LAMPS = ['#FFD65A', '#FF8A9A', '#7FE0D0', '#B79AF0']


def ground():
    r = random.Random(21); o = grad(R(0, 0, W, HT), [(0, '#7C86CE'), (1, '#A6B2E6')])
    for j in range(7):                                                      # drifts, one before the other
        d = S(*[(x, 60+j*160+46*math.sin(x/260+j*1.7)+20*math.sin(x/110+j)) for x in range(-80, W+160, 80)], close=False) + f'L{W+80} {HT+99}L-80 {HT+99}Z'; o += p(d, ['#8E9ADA', '#9BA8E2', '#A9B6EA', '#B2BEEE', '#A9B6EA', '#BAC6F2', '#AEBBEC'][j], opacity=.85)
    for _ in range(260): x, y, q = r.uniform(0, W), r.uniform(0, HT), r.uniform(2, 6); o += p(E(x, y, q), '#F4F7FF', opacity=r.uniform(.3, .8))
    for _ in range(40): x, y = r.uniform(0, W), r.uniform(0, HT); o += p(E(x, y, r.uniform(40, 130), r.uniform(8, 18)), '#6A74BE', opacity=.13)
    return o + glow(1180, 420, 1100, '#FFE2B0', .28, 600)


def tent(x, y, w, h, c, c2='#F4ECDC'):
    o = soft(x+w*.12, y+4, w*.72, h*.16); n = 7; wall = RP([(x-w*.44, y-h*.5), (x+w*.44, y-h*.5), (x+w*.44, y), (x-w*.44, y)], 5); o += p(wall, sh(c, .3))
    for i in range(n):
        a, b, col = -.44+.88*i/n, -.44+.88*(i+1)/n, c if i % 2 == 0 else c2; o += p(P((x+w*a, y-h*.5), (x+w*b, y-h*.5), (x+w*b, y), (x+w*a, y)), sh(col, .16))
    o += p(P((x-w*.12, y), (x, y-h*.42), (x+w*.12, y)), '#FFD98A') + p(P((x-w*.12, y), (x-w*.02, y), (x, y-h*.42)), '#4A3A70', opacity=.4)
    for i in range(n):
        a, b, col = -.5+i/n, -.5+(i+1)/n, c if i % 2 == 0 else c2; o += p(P((x+w*a, y-h*.5), (x+w*b, y-h*.5), (x, y-h)), col) + p(E(x+w*(a+b)/2, y-h*.5, w/n/2, w/n*.42), col)
    o += p(P((x, y-h), (x+w*.5, y-h*.5), (x+w*.2, y-h*.5)), '#2B2458', opacity=.14) + p(S((x-w*.3, y-h*.7), (x-w*.1, y-h*.93), (x, y-h-6), (x+w*.09, y-h*.92), (x+w*.02, y-h*.82), (x-w*.08, y-h*.86), (x-w*.16, y-h*.72)), '#F4F7FF', opacity=.9)
    return o + line(P((x, y-h), (x, y-h-40), close=False), '#C8A05E', 6) + p(P((x, y-h-40), (x+44, y-h-28), (x, y-h-14)), '#FFD65A')


def carousel(x, y, s):
    o = soft(x+20*s, y+14*s, 190*s, 60*s) + glow(x, y-110*s, 300*s, '#FFD98C', .5) + p(E(x, y, 160*s, 46*s), '#6A4E86') + p(E(x, y-10*s, 160*s, 46*s), '#A878B8') + p(R(x-14*s, y-210*s, 28*s, 200*s), '#E3C06E')
    for i, c in enumerate(('#E5708A', '#6FB0DC', '#F0BE5A', '#8FD0A0', '#B79AE8')):
        a = x+(-128+i*64)*s; b = y+(14 if i % 2 else -6)*s; o += line(P((a, y-190*s), (a, b), close=False), '#E9DDBE', 5*s) + cel(S((a-34*s, b-40*s), (a-10*s, b-54*s), (a+16*s, b-52*s), (a+24*s, b-82*s), (a+42*s, b-80*s), (a+38*s, b-50*s), (a+30*s, b-22*s), (a-26*s, b-18*s)), c, 6*s, 4*s)
    for i in range(8): a, b = x+(-180+i*45)*s, x+(-135+i*45)*s; o += p(P((a, y-190*s), (b, y-190*s), (x, y-300*s)), ('#E5708A', '#F4ECDC')[i % 2]) + p(E((a+b)/2, y-190*s, 22.5*s, 17*s), ('#E5708A', '#F4ECDC')[i % 2])
    return o + p(E(x, y-304*s, 13*s), '#FFD65A')


def fir(x, y, s):
    o = soft(x+12*s, y+2*s, 70*s, 24*s) + p(R(x-9*s, y-26*s, 18*s, 28*s), '#7A5A5E')
    for i, w in enumerate((76, 60, 42)): b = y-(18+i*44)*s; o += cel(RP([(x-w*s, b), (x, b-86*s), (x+w*s, b)], 9*s), '#4E8E86', 9*s, 6*s) + p(S((x-w*.4*s, b-36*s), (x, b-84*s), (x+w*.3*s, b-42*s), (x+w*.05*s, b-52*s), (x-w*.1*s, b-40*s)), '#EEF3FF', opacity=.85)
    return o


def lamps(x1, y1, x2, y2, sag, n, k=0):
    at_ = lambda t: (x1+(x2-x1)*t, y1+(y2-y1)*t+sag*4*t*(1-t)); o = line(S(*[at_(i/12) for i in range(13)], close=False), '#4A427E', 5)
    for i in range(1, n): a, b = at_(i/n); c = LAMPS[(i+k) % 4]; o += glow(a, b+14, 60, c, .6) + p(E(a, b+14, 10, 13), c) + p(E(a-3, b+10, 3), '#FFFFFF', opacity=.8)
    return o


def snowman(x, y, s):
    o = soft(x+14*s, y, 66*s, 22*s) + cel(E(x, y-36*s, 50*s, 44*s), '#F1F4FF', 9*s, 5*s) + cel(E(x, y-104*s, 35*s, 33*s), '#F1F4FF', 7*s, 4*s) + p(P((x+4*s, y-104*s), (x+40*s, y-98*s), (x+4*s, y-94*s)), '#F0954E')
    o += ''.join(p(E(x+a*s, y+b*s, 4.5*s), '#3B2F5E') for a, b in ((-10, -112), (10, -112), (0, -54), (0, -34))) + p(R(x-34*s, y-82*s, 68*s, 13*s, 6*s), '#E5708A') + p(R(x+14*s, y-76*s, 14*s, 40*s, 5*s), '#C85674')
    return o + p(R(x-26*s, y-142*s, 52*s, 9*s, 4*s), '#3B2F5E') + p(R(x-18*s, y-178*s, 36*s, 40*s, 4*s), '#4A3F74') + p(R(x-18*s, y-150*s, 36*s, 8*s), '#E5708A')


def things():
    o = lamps(-20, 120, 620, 90, 70, 9) + lamps(620, 90, 1320, 130, 80, 10, 1) + lamps(1320, 130, 2420, 80, 90, 15, 2)
    o += tent(330, 480, 270, 300, '#E5708A') + tent(1560, 500, 300, 330, '#5FA8C8') + tent(1010, 1010, 250, 270, '#F0B55A') + carousel(690, 420, .92) + tent(2220, 980, 290, 300, '#9A7AC8')
    o += ''.join(fir(*a) for a in ((90, 520, 1), (160, 960, 1.1), (1180, 300, .9), (1260, 320, .7), (1960, 380, 1), (2340, 420, 1.1), (720, 1020, .9), (1700, 1020, 1), (1790, 1040, .75)))
    return o + snowman(1340, 980, 1) + snowman(1880, 940, .75) + ''.join(soft(x, y, w, w*.3, .16) + p(S((x-w, y), (x-w*.4, y-w*.34), (x+w*.2, y-w*.42), (x+w, y), close=False)+'Z', '#F1F4FF', opacity=.95) for x, y, w in ((420, 1000, 80), (900, 280, 60), (1420, 360, 70), (2040, 820, 60)))
