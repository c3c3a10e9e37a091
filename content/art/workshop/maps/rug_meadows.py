"""Rug Meadows: a quilt with everything that falls out of a sewing basket."""
from maps.common import *

NODES = [(210, 820), (450, 620), (700, 780), (940, 560), (1190, 700), (1430, 480), (1670, 680), (1900, 850), (2150, 500)]
WAY, GONE = tape, '#EFC35E'
PATCHES = ['#5D7CBE', '#7566B4', '#4F93A2', '#9470A8', '#6A90C4', '#5570A6', '#8579C4', '#5FA39C', '#A27C9E']


def warp(x, y): return x+12*math.sin(y/120+x/420), y+15*math.sin(x/230)+8*math.sin(y/95+1)


def patch(x, y, w, h, m=0):
    q = [(x+m+(w-2*m)*i/4, y+m) for i in range(4)]+[(x+w-m, y+m+(h-2*m)*i/4) for i in range(4)]+[(x+w-m-(w-2*m)*i/4, y+h-m) for i in range(4)]+[(x+m, y+h-m-(h-2*m)*i/4) for i in range(4)]
    return P(*[warp(*a) for a in q])


def pattern(k, x, y, c, r):
    X, Y = x-20, y-20
    dots = lambda x0, y0, w_, gap, n: line(f'M{f(x0)} {f(y0)}L{f(x0+gap*n)} {f(y0)}', c, w_, stroke_dasharray=f'0 {gap}')
    if k == 0: o = ''.join(dots(X+18+(j % 2)*23, Y+18+j*40, 16, 46, 7) for j in range(8))
    elif k == 1: o = p(''.join(P((X-300+i*52, Y+330), (X-278+i*52, Y+330), (X+52+i*52, Y), (X+30+i*52, Y)) for i in range(13)), c)
    elif k == 2: o = p(''.join(R(X+i*64, Y, 30, 340) for i in range(6)), c, opacity=.6) + p(''.join(R(X, Y+j*64, 360, 30) for j in range(6)), c, opacity=.6)
    elif k == 3: o = p(''.join(star(X+34+i*72+(j % 2)*36, Y+34+j*60, 17, .48, 5, -90+r.uniform(-20, 20), 0) for i in range(5) for j in range(5)), c)
    elif k == 4: o = ''.join(dots(X+36+(j % 2)*38+11*math.cos(t), Y+34+j*64+11*math.sin(t), 16, 76, 4) for j in range(5) for t in [q*1.2566 for q in range(5)])
    elif k == 5: o = ''.join(line(P(*[(X+i*24, Y+20+j*44+(10 if i % 2 else -10)) for i in range(15)], close=False), c, 8) for j in range(8))
    else: o = ''
    return g(o, opacity=.30)


def thimble(x, y, s):
    """A thimble cottage with light in the window."""
    d = f'M{f(x-62*s)} {f(y)}C{f(x-54*s)} {f(y-70*s)} {f(x-44*s)} {f(y-124*s)} {f(x)} {f(y-126*s)}C{f(x+44*s)} {f(y-124*s)} {f(x+54*s)} {f(y-70*s)} {f(x+62*s)} {f(y)}Z'
    o = soft(x+22*s, y+2*s, 104*s) + glow(x, y-10*s, 130*s, '#FFD07A', .34) + cel(d, '#A3B4DC', 13*s, 5*s, extra=''.join(p(E(x+(i-4+(j % 2)*.5)*15*s, y-(52+j*13)*s, 3.4*s), '#6F7FB4') for i in range(9) for j in range(6)))
    return o + cel(R(x-70*s, y-16*s, 140*s, 20*s, 9*s), '#C3D0EE', 5*s, 3*s) + p(R(x-16*s, y-50*s, 32*s, 52*s, 15*s), '#6B4A86') + p(R(x-11*s, y-44*s, 22*s, 44*s, 11*s), '#FFD68A') + p(E(x+36*s, y-34*s, 9*s), '#FFD68A')


def ground():
    r = random.Random(21); o = p(R(0, 0, W, HT), '#2E2860'); pw, ph = 300, 272
    for j in range(-1, 5):
        for i in range(-1, 9):
            x, y = i*pw, j*ph-10; t = max(0, (x+150-1500)/900); c = mix(PATCHES[(i*4+j*5+(i*j) % 3) % len(PATCHES)], '#3B2A6E', .16+.42*min(t, 1)); d = patch(x, y, pw, ph)
            o += clip(d, p(d, c) + pattern(r.randrange(7), x, y, li(c, .6), r) + glow(x+pw*.42, y+ph*.38, 190, '#E2ECFF', .2) + line(d, '#221A4C', 40, opacity=.13) + line(d, '#221A4C', 20, opacity=.2) + line(d, '#1A1340', 7, opacity=.7))
            o += line(patch(x, y, pw, ph, 15), '#F3E6D2', 3.4, stroke_dasharray='12 10', opacity=.42)
    return o + glow(420, 240, 900, '#CFE2FF', .30, 620)


def things():
    r = random.Random(3)
    o = thimble(640, 400, 1.25) + spool(1130, 330, 1.15, '#C07A92') + spool(1230, 375, .85, '#5E9FC0') + yarn(560, 950, 52, '#6FA6B8') + yarn(1680, 320, 74, '#7D6BB4')
    for a, b, e, h in ((470, 830, 330, 1010), (520, 846, 350, 980)): o += line(P((a, b), (e, h), close=False), '#B98F72', 10) + line(P((a, b-2), (e, h-2), close=False), '#E6CBA0', 4) + cel(E(a, b, 14), '#D98A6A', 3, 2)
    o += yarn(440, 930, 72, '#C98A86')
    for x, y, h, c in ((330, 420, 96, '#E07A6A'), (372, 452, 74, '#E8B860'), (800, 372, 84, '#79C0B0'), (1340, 260, 92, '#E8B860'), (1400, 930, 96, '#B78AD0'), (1446, 960, 72, '#79C0B0'), (90, 500, 88, '#79C0B0'), (136, 530, 66, '#E07A6A'), (1860, 330, 84, '#A58AD0')): o += pin(x, y, h, c, r.uniform(-10, 12))
    o += button(150, 260, 62, '#7FA8CC') + button(1090, 930, 70, '#B9849C') + button(1220, 985, 40, '#8FBBB2') + button(800, 985, 52, '#C9A46E')
    for a in ((2300, 250, 84, 3), (2130, 960, 90, 5), (2320, 760, 62, 8), (1930, 230, 44, 6)): o += hole(*a)
    return o + ''.join(moth(*a) for a in ((2010, 330, .8, -20), (2320, 600, 1, 16), (2060, 700, .7, 30), (1800, 480, .55, -8)))
