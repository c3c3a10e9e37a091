"""The window sill where the player's toys live: moon outside, lamps inside. Two layers; the toys stand on the second."""
import chest
from scenery import *


def drape(x, k, h=800, w=330, c='#5C4590', dark='#3E2C6A', light='#7A62B2', edge='#8D74C4'):
    """A curtain tied back; k = 1 hangs at the left, -1 at the right."""
    X = lambda a: x+k*a*w/330
    out = f'M{f(X(-260))} -20L{f(X(330))} -20C{f(X(316))} 220 {f(X(230))} 400 {f(X(70))} {f(h*.62)}C{f(X(120))} {f(h*.75)} {f(X(150))} {f(h*.88)} {f(X(140))} {f(h)}L{f(X(-260))} {f(h)}Z'
    folds = ''.join(line(f'M{f(X(a))} -20C{f(X(a*.95))} 240 {f(X(a*.6))} 420 {f(X(a*.12+14))} {f(h*.62)}C{f(X(a*.3+8))} {f(h*.78)} {f(X(a*.36+10))} {f(h*.9)} {f(X(a*.36+6))} {f(h+20)}', col, wd, opacity=op)
                    for a, col, wd, op in ((300, edge, 20, .9), (252, dark, 30, .7), (196, light, 26, .8), (142, dark, 32, .7), (92, light, 22, .7), (40, dark, 30, .6), (4, light, 16, .5), (-50, dark, 26, .5)))
    tie = lambda a, b, e, q: T(R(X(20)-a, h*.62-b, 2*a, e, q), -14*k, (X(20), h*.62))
    return clip(out, p(out, c) + folds) + p(tie(64, 22, 44, 20), '#C99A5B') + p(tie(58, 18, 12, 6), '#F0CF8F')


def cloud(x, y, s, c): return p(S((x-120*s, y+16), (x-70*s, y-14*s), (x-30*s, y-10*s), (x+14*s, y-34*s), (x+62*s, y-8*s), (x+118*s, y+16), (x, y+22)), c, opacity=.5)


def window():
    o = grad(R(0, 0, W, HT), [(0, '#2B2C66'), (.6, '#4A4C92'), (1, '#3A3A78')])
    for i, x in enumerate(range(0, W, 200)): o += p(R(x, 0, 100, 760), '#7D86D0', opacity=.07) + ''.join(p(star(x+150, y+(90 if i % 2 else 0), 18, .34, 4), '#A9B4F0', opacity=.13) for y in range(60, 700, 180))
    x, y, w, h = 660, -60, 1080, 640
    o += glow(1200, 250, 1050, '#9DB9FF', .42, 760)
    sky = shape(R(x, y, w, h), [(0, '#1D2768'), (.55, '#3A55B0'), (1, '#7FA2E6')], y, y+h) + stars(x, 0, x+w, 380, 70, 5) + moon(1200, 224, 132)
    sky += cloud(860, 400, 1.5, '#8FAEEA') + cloud(1260, 450, 1.9, '#9CB9F0') + cloud(1620, 380, 1.4, '#8FAEEA')
    sky += p('M600 590L600 500L740 420L870 500L870 476L906 476L906 520L1030 520L1170 430L1320 520L1420 520L1420 480L1470 480L1470 536L1600 450L1760 540L1760 600Z', '#2F3E8C') + ''.join(p(R(a, b, 22, 27, 4), '#F7D48A', opacity=.85) for a, b in ((730, 500), (1160, 510), (1590, 520), (1630, 520)))
    o += clip(R(x, y, w, h), sky)
    c = '#8785C4'; o += bar(x-44, y, 48, h, c, 5, 10) + bar(x+w-4, y, 48, h, c, 5, 10) + bar(x+w/2-20, y, 40, h, c, 5, 9) + bar(x, 288, w, 32, c, 4, 8) + bar(x-44, y+h-8, w+88, 42, c, 6, 11) + bar(x-104, y+h+30, w+208, 50, c, 12, 13)
    o += drape(x-250, 1, 740, 380) + drape(x+w+250, -1, 740, 380)
    o += grad(R(0, 664, W, 90), [(0, '#6D6CB2'), (1, '#4A488E')]) + p(R(0, 664, W, 10), '#9C9DDB')
    return o + beam((900, 1560, 0), (330, 1320, 820), '#D6E4FF', .075, 60, 820)


def lights():
    """Coloured bulbs on a wire across the picture."""
    hang = lambda x: 112+60*math.sin(math.pi*((x % 600)/600)); cs = ['#FFD27A', '#FF9E8A', '#8FE0D0', '#FFE9A8', '#B9A4FF']
    o = line(S(*[(x, hang(x)) for x in range(0, W+1, 50)], close=False), '#2A2152', 5)
    for i, x in enumerate(range(50, W, 100)): b = hang(x); o += glow(x, b+20, 52, cs[i % 5], .55) + p(R(x-5, b-2, 10, 12, 3), '#4A3C7A') + p(S((x-10, b+12), (x, b+8), (x+10, b+12), (x+9, b+26), (x, b+34), (x-9, b+26)), cs[i % 5]) + p(E(x-3, b+18, 2.8), '#FFFFFF', opacity=.9)
    return o


def plank(y, t=58):
    """The board that the toys stand on, and the cupboard below it."""
    o = grad(R(0, y+t, W, HT-y-t), [(0, '#3A2C66'), (1, '#221A45')]) + ''.join(p(R(x, y+t, 4, HT), '#1A1338', opacity=.45) + p(R(x+4, y+t, 3, HT), '#6B57A0', opacity=.28) for x in range(74, W, 322))
    o += grad(R(0, y-62, W, 66), [(0, '#9A6A62'), (1, '#C28A66')]) + p(R(0, y, W, t), '#8C5A58') + p(R(0, y, W, 9), '#E8B98A') + p(R(0, y+t-12, W, 12), '#643F58'); r = random.Random(4)
    for _ in range(22): a, b = r.uniform(0, W), y+r.uniform(18, t-18); o += line(S((a, b), (a+r.uniform(60, 130), b+r.uniform(-3, 3)), (a+r.uniform(180, 300), b), close=False), '#6E4452', 3, opacity=.45)
    return o + grad(R(0, y+t, W, 60), [(0, '#120C28', .6), (1, '#120C28', 0)])


def sill():
    o = lights() + glow(1200, 520, 520, '#FFE3B0', .3, 420) + plank(748)
    for i, (w, h, c) in enumerate(((290, 44, '#5E4A90'), (250, 40, '#4F74A2'), (270, 42, '#8F5F86'))): o += lying_book(1692+(0, 24, 8)[i], 742-(0, 44, 84)[i], w, h, c, 0)
    return o + block(1780, 617, 92, '#6C8CC0', -4, 0) + block(1884, 617, 76, '#B07A98', 5, 1) + fade(0, 170, '#1B1440', .7, 0)


def close():
    """The window from nearby, with the moon in the middle: what stands before it is looked at closely."""
    folds = ''.join(line(f'M{x} -20L{x} 779', c, w, opacity=op) for x, c, w, op in ((24, '#3E2C6A', 34, .55), (76, '#7A62B2', 30, .6), (134, '#3E2C6A', 36, .6), (2424, '#3E2C6A', 36, .6), (2480, '#7A62B2', 30, .6), (2534, '#3E2C6A', 34, .55)))
    return g(window(), 'translate(-256 -70) scale(1.28)') + clip(R(0, 0, 2560, 780), folds) + g(lights(), 'translate(-40 14) scale(1.1)') + fade(0, 170, '#1B1440', .6, 0)


LAYERS = {'1-window': window, '2-sill': sill}
PICTURES = {'night-window': (close, (2560, 1080)), **chest.PICTURES}
