"""Bookshelf Cliffs: closed books laid side by side, with what readers leave behind."""
from maps.common import *

NODES = [(200, 560), (440, 760), (690, 870), (930, 690), (1170, 500), (1420, 640), (1650, 850), (1860, 690), (2150, 470)]
WAY, GONE = ribbon, '#D9566A'
LEATHER = ['#7A4F7E', '#4F5C9A', '#8A5068', '#4B7A8C', '#6A4F92', '#94686C', '#56508C']


def cover(x, y, w, h, c, k, r):
    """One book from above: leather, gold lines, an emblem, worn corners."""
    gold = mix('#E6BE86', c, .3); d = R(x+5, y+5, w-10, h-10, 14); cx, cy = x+w/2, y+h/2; m = min(w, h)
    o = p(R(x+9, y+15, w-10, h-10, 14), '#120C30', opacity=.5) + cel(d, c, 10, 6)
    o += clip(d, p(R(x, y, 42, h), sh(c, .3), opacity=.7) + line(P((x+44, y), (x+44, y+h), close=False), li(c, .4), 3, opacity=.5) + ''.join(line(f'M{f(a)} {f(b)}Q{f(a+16)} {f(b-5)} {f(a+34)} {f(b)}', li(c, .5), 2.6, opacity=.2) for a, b in [(r.uniform(x, x+w), r.uniform(y, y+h)) for _ in range(16)]) + glow(x+w*.4, y+h*.3, m*.8, '#E6DCFF', .18))
    o += line(R(x+62, y+24, w-92, h-48, 10), gold, 4, opacity=.7) + line(R(x+72, y+34, w-112, h-68, 6), gold, 2, opacity=.55) + ''.join(p(star(a, b, 15, .4, 4, 0), gold, opacity=.8) for a in (x+84, x+w-52) for b in (y+46, y+h-46))
    cx += 16; q = m*.24
    sign = (star(cx, cy, q, .5), E(cx, cy, q) + E(cx+q*.34, cy-q*.1, q*.84), RP([(cx, cy-q), (cx+q*.8, cy), (cx, cy+q), (cx-q*.8, cy)], 5), gear(cx, cy, q, 10, .25), star(cx, cy, q, .3, 8))[k % 5]
    return o + p(sign, gold, opacity=.55, fill_rule='evenodd') + (line(E(cx, cy, q*1.35), gold, 3, opacity=.5) if k % 2 else '')


def ground():
    r = random.Random(6); o = p(R(0, 0, W, HT), '#241A44'); y = -70
    for h in (300, 360, 310, 280):
        x = -r.uniform(40, 260)
        while x < W:
            w = r.uniform(270, 470); t = max(0, (x+w/2-1400)/1000); o += cover(x, y, w, h, mix(r.choice(LEATHER), '#33245E', .12+.45*min(t, 1)), r.randrange(5), r); x += w
        y += h
    return o + glow(560, 220, 900, '#FFE2B0', .22, 560)


def letter(x, y, w, a, c='#D9CDE0'):
    t = lambda d: T(d, a, (x, y)); h = w*.64
    return p(T(t(R(x-w/2, y-h/2, w, h, 5)), dx=6, dy=9), '#120C30', opacity=.4) + p(t(R(x-w/2, y-h/2, w, h, 5)), c) + p(t(P((x-w/2, y-h/2), (x+w/2, y-h/2), (x, y+h*.12))), li(c, .5)) + line(t(P((x-w/2+3, y-h/2+3), (x, y+h*.12), (x+w/2-3, y-h/2+3), close=False)), sh(c, .3), 3) + cel(t(E(x, y+h*.1, w*.09)), '#C8566A', 3, 2)


def pencil(x, y, L, a, c):
    t = lambda d: T(d, a, (x, y))
    return p(T(t(R(x, y-13, L, 26, 5)), dx=5, dy=11), '#120C30', opacity=.4) + p(t(R(x, y-13, L, 26, 4)), c) + p(t(R(x, y-13, L, 8, 3)), li(c, .4)) + p(t(R(x, y+5, L, 8, 3)), sh(c, .4)) + p(t(P((x+L, y-13), (x+L+36, y), (x+L, y+13))), '#E3C7A0') + p(t(P((x+L+24, y-5), (x+L+38, y), (x+L+24, y+5))), '#4A3A5E') + p(t(R(x-30, y-13, 34, 26, 6)), '#D98E98') + p(t(R(x-6, y-14, 18, 28, 3)), '#B9B4CC')


def glasses(x, y, s, a):
    t = lambda d: T(d, a, (x, y), s); c = '#C9985E'; rims = E(x-52, y, 44, 38)+E(x+52, y, 44, 38)
    arms = f'M{x-94} {y-10}L{x-112} {y-96}M{x+94} {y-10}L{x+128} {y-90}M{x-10} {y-8}Q{x} {y-20} {x+10} {y-8}'
    return line(T(t(rims), dx=6, dy=12), '#120C30', 9*s, opacity=.35) + p(t(rims), '#DCEBFF', opacity=.28) + line(t(arms), sh(c, .3), 9*s) + line(t(arms), c, 5*s) + line(t(rims), sh(c, .3), 11*s) + line(t(rims), c, 7*s) + line(t(f'M{x-74} {y-12}L{x-54} {y-24}M{x+30} {y-12}L{x+50} {y-24}'), '#FFFFFF', 5*s, opacity=.7)


def lamp(x, y, s):
    return soft(x+26*s, y+6*s, 120*s) + glow(x, y-40*s, 260*s, '#FFD27A', .5) + cel(E(x, y, 66*s, 24*s), '#B4834E', 7*s, 4*s) + p(R(x-6*s, y-120*s, 12*s, 118*s), '#C9985E') + p(E(x, y-112*s, 86*s, 12*s), '#FFE7A6') + cel(f'M{f(x-88*s)} {f(y-112*s)}C{f(x-80*s)} {f(y-180*s)} {f(x+80*s)} {f(y-180*s)} {f(x+88*s)} {f(y-112*s)}Z', '#4FA08A', 9*s, 5*s)


def things():
    o = lamp(660, 380, 1.15) + glasses(1270, 270, 1.1, -8) + letter(230, 250, 190, -10) + letter(340, 330, 150, 12, '#C4CDE6') + pencil(900, 960, 330, -7, '#D9A450') + pencil(1480, 300, 230, 22, '#5F93C0')
    x, y = 1060, 860                                                        # an inkwell that someone knocked over
    o += p(S((x+20, y+10), (x+100, y-20), (x+190, y+10), (x+170, y+60), (x+90, y+50), (x+30, y+70)), '#221A5C', opacity=.9) + p(S((x+60, y+6), (x+104, y-8), (x+140, y+4)), '#6C7ACB', opacity=.6) + soft(x+10, y+34, 70) + cel(R(x-54, y-34, 80, 72, 18), '#5A74B4', 9, 5) + cel(R(x+22, y-20, 20, 44, 5), '#8098D0', 4, 3)
    for a in ((2310, 300, 74, 3), (2040, 960, 84, 5), (2310, 800, 60, 8), (1900, 260, 46, 6)): o += hole(*a, '#C4A088', '#E3C9B4')
    return o + pin(90, 830, 84, '#E8B860', -8) + pin(130, 860, 64, '#79C0B0', 8) + button(520, 985, 50, '#C9A46E') + moth(2000, 420, .8, -16) + moth(2320, 560, 1, 20) + moth(2140, 760, .7, 30)
