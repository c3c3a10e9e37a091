"""What all story maps share: the way, its nodes, and things that lie on the ground seen from above."""
import random
from draw import *

W, HT = 2400, 1080
LATE = '#8E83B4'                                                        # the colour of a way not yet gone


def soft(x, y, rx, ry=None, o=.34): return glow(x, y, rx, '#191238', o*1.7, ry or rx*.36)


def door(nodes):
    """How high the way comes in from the region before."""
    return nodes[0][1] - 60


def course(nodes, after=None):
    """From the left edge through all nodes and on to the door of the next region; x always grows, so that the gone part can be cut off at a node."""
    points = [(-60, door(nodes)), (40, door(nodes))]
    for a, b in zip(nodes, nodes[1:]): points += [a, ((a[0]+b[0])/2, (a[1]+b[1])/2)]
    return S(*points, nodes[-1], *([(W-40, door(after)), (W+60, door(after))] if after else []), close=False)


def tape(d, c):
    return line(d, sh(c, .5), 62) + line(d, c, 54) + p(d, 'none', stroke=sh(c, .55), stroke_width=54, stroke_dasharray='3.5 20') + line(d, c, 32) + line(d, li(c, .5), 4, opacity=.8, stroke_dasharray='16 14')


def ribbon(d, c): return line(d, sh(c, .5), 62) + line(d, c, 54) + line(d, li(c, .3), 38) + line(d, c, 32) + line(T(d, dy=-21), li(c, .6), 3, stroke_dasharray='10 9') + line(T(d, dy=21), li(c, .6), 3, stroke_dasharray='10 9')


def chain(d, c): return line(d, sh(c, .5), 12) + line(d, sh(c, .5), 52, stroke_dasharray='0 46') + line(d, c, 43, stroke_dasharray='0 46') + line(T(d, dx=-5, dy=-6), li(c, .6), 17, stroke_dasharray='0 46')


def icing(d, c): return line(d, sh(c, .42), 60) + line(d, sh(c, .42), 68, stroke_dasharray='0 42') + line(d, c, 50) + line(d, c, 58, stroke_dasharray='0 42') + line(T(d, dx=-6, dy=-8), li(c, .65), 15, stroke_dasharray='0 42') + line(T(d, dy=10), li(c, .3), 6, opacity=.5)


def film(d, c): return line(d, sh(c, .7), 62) + p(d, 'none', stroke=mix(c, '#FFFFFF', .1), stroke_width=52, stroke_dasharray='10 12') + line(d, sh(c, .62), 42) + p(d, 'none', stroke=c, stroke_width=34, stroke_dasharray='46 9') + p(T(d, dy=-9), 'none', stroke=li(c, .5), stroke_width=7, stroke_dasharray='46 9', opacity=.6)


def carpet(d, c): return line(d, sh(c, .6), 66) + line(d, '#E0A93B' if c != LATE else sh(c, .25), 58) + line(d, c, 46) + line(d, li(c, .35), 5, opacity=.8, stroke_dasharray='0 22') + line(d, li(c, .2), 22, opacity=.3)


def way(style, d, colour, gone=False):
    """Shadow and bed belong to the map; the part already gone is drawn over it."""
    under = '' if gone else line(T(d, dx=5, dy=16), '#17103A', 74, opacity=.22) + line(T(d, dx=3, dy=10), '#17103A', 66, opacity=.3)
    return under + style(d, colour if gone else LATE)


def dusk(x0=1500, o=.5, c='#1B1440'):
    """Towards the boss and the lower edge it gets dark."""
    name, gradient = lg([(0, c, 0), (1, c, o)], x0, 0, W, 0, True)
    return f'<defs>{gradient}</defs>' + p(R(x0, 0, W-x0, HT), f'url(#{name})') + grad(R(0, 860, W, 220), [(0, c, 0), (1, c, .5)])


def yarn(x, y, r, c):
    q = ''.join(line(f'M{f(x-r)} {f(y+k*r)}Q{f(x)} {f(y+k*r-r*.8)} {f(x+r)} {f(y+k*r+r*.1)}', li(c, .35), r*.06, opacity=.7) for k in (-.25, 0, .25, .5, .75, 1))
    q += ''.join(line(f'M{f(x+k*r)} {f(y-r)}Q{f(x+k*r+r*.7)} {f(y-r*.1)} {f(x+k*r+r*.1)} {f(y+r)}', sh(c, .35), r*.05, opacity=.55) for k in (-.3, 0, .3))
    return soft(x+r*.4, y+r*.86, r*1.5) + cel(E(x, y, r), c, r*.17, r*.09) + clip(E(x, y, r), q)


def spool(x, y, s, c):
    o = soft(x+14*s, y+4*s, 74*s) + cel(R(x-34*s, y-84*s, 68*s, 76*s, 5*s), c, 9*s, 4*s) + ''.join(line(P((x-32*s, y-(74-k*12)*s), (x+32*s, y-(78-k*12)*s), close=False), li(c, .35), 2.6*s, opacity=.7) for k in range(6))
    return o + ''.join(cel(R(x-46*s, y+a*s, 92*s, h*s, 8*s), '#C79A6C', 5*s, 3*s) for a, h in ((-16, 18), (-98, 18)))


def pin(x, y, h, c, a=6): return soft(x+h*.2, y, h*.3, o=.2) + line(T(P((x, y), (x, y-h), close=False), a, (x, y)), '#C9D4F0', 4) + cel(T(E(x, y-h, h*.17), a, (x, y)), c, h*.035, h*.02)


def button(x, y, r, c):
    o = soft(x+r*.2, y+r*.3, r*1.3, r*1.1, .3) + cel(E(x, y, r, r*.9), c, r*.1, r*.06) + p(E(x, y, r*.72, r*.64), sh(c, .25)) + p(E(x+1, y+2, r*.68, r*.6), c)
    return o + ''.join(p(E(x+a*r*.2, y+b*r*.18, r*.1), sh(c, .75)) for a in (-1, 1) for b in (-1, 1))


def hole(x, y, r, seed, rim='#8E7BB8', hair='#B7A4D6'):
    """Eaten by moths."""
    q = random.Random(seed); n = 13; pt = [(x+r*q.uniform(.78, 1.15)*math.cos(i*2*math.pi/n), y+r*.72*q.uniform(.78, 1.15)*math.sin(i*2*math.pi/n)) for i in range(n)]
    o = p(S(*pt), rim, opacity=.6, stroke=rim, stroke_width=9) + p(S(*pt), '#1D1540') + clip(S(*pt), p('M-9 -9L3000 -9L3000 3000L-9 3000Z'+T(S(*pt), dx=6, dy=9), '#0F0A26', fill_rule='evenodd'))
    for i in range(26):
        t = i*2*math.pi/26; a, b = x+r*1.02*math.cos(t), y+r*.74*math.sin(t); o += line(P((a, b), (a-q.uniform(.1, .32)*r*math.cos(t+.3), b-q.uniform(.1, .3)*r*math.sin(t+.3)), close=False), hair, 3, opacity=.8)
    return o


def moth(x, y, s, t, dark='#A58AB8', light='#D9C3D6'):
    w = ''.join(p(T(q, t, (0, 0), s*k, s, dx=x, dy=y), c) for k in (1, -1) for q, c in (('M2 0C10 -26 38 -34 48 -22C48 -4 26 8 2 4Z', light), ('M2 3C20 4 34 14 28 26C14 30 4 18 2 3Z', dark)))
    return soft(x+10, y+50, 34*s, o=.2) + w + p(T(E(0, 4, 5, 14), t, (0, 0), s, dx=x, dy=y), '#5B3F78')
