"""What lies between the regions: a wall with a door that the way goes through, and the dust over all that isn't open yet."""
from maps.common import *

GAP = 118                                                                # half the height of a door
DOOR = (240, 2160)
DUST = (2400, 1080)


def wall(y0, y1):
    """A piece of wall, cut open as in a doll's house."""
    o = grad(R(30, y0, 180, y1-y0), [(0, '#120C30', 0), (.3, '#120C30', .5), (.7, '#120C30', .5), (1, '#120C30', 0)], 'h')
    o += p(R(70, y0, 100, y1-y0, 10), INK) + p(R(77, y0+7, 86, y1-y0-14, 6), '#5F479C') + p(R(77, y0+7, 24, y1-y0-14, 6), '#8069BE') + p(R(147, y0+7, 16, y1-y0-14, 6), '#49347F')
    return o + ''.join(line(P((112, y), (138, y), close=False), '#49347F', 5, opacity=.8) for y in range(int(y0)+60, int(y1)-40, 74))


def post(y, s):
    """The frame round the opening."""
    top = y if s > 0 else y-54
    return cel(R(52, top, 136, 54, 16), '#C98F55', 8, 6) + line(P((70, top+17), (170, top+17), close=False), '#E9BE86', 5, opacity=.8)


def door():
    m = DOOR[1]/2
    step = p(R(84, m-GAP, 72, GAP*2), '#2A1F3D', opacity=.45) + cel(R(92, m-GAP-6, 56, GAP*2+12, 8), '#8C5F42', 7, 4)
    step += line(P((120, m-GAP+16), (120, m+GAP-16), close=False), '#E0A93B', 7) + ''.join(p(E(120, m+k, 6), '#FFE3A0') for k in (-78, 0, 78))
    return wall(-20, m-GAP-20) + wall(m+GAP+20, DOOR[1]+20) + step + post(m-GAP-54, 1) + post(m+GAP+54, -1)


def bank(seed, edge, colour, rim, r0, r1):
    """One bank of dust: puffs along a wavy edge, lit from the upper left as one body, and all that lies behind them."""
    q = random.Random(seed); puffs = []; y = -80
    while y < DUST[1]+120:
        r = q.uniform(r0, r1); puffs.append((edge + 60*math.sin(y/170+seed) + q.uniform(-26, 26), y, r)); y += r*1.25
    body = lambda k, dx, dy: ''.join(E(x+dx, y+dy, r*k) for x, y, r in puffs) + R(edge+r0*.5, -20, DUST[0]-edge+40, DUST[1]+40)
    curls = ''.join(line(f'M{f(x-r*.3)} {f(y+r*.36)}C{f(x+r*.1)} {f(y+r*.5)} {f(x+r*.5)} {f(y+r*.2)} {f(x+r*.36)} {f(y-r*.16)}', rim, 6, opacity=.4) for x, y, r in puffs[::2])
    return p(body(1, 0, 0), mix(colour, INK, .35)) + p(body(.95, 3, 3), rim) + p(body(.9, 12, 14), colour) + curls


def dust():
    """Banks one behind the other, with lint and whoever waits in there."""
    q = random.Random(5)
    o = g(bank(3, 170, '#8F80C0', '#C9BDE8', 80, 130), opacity=.62)
    for seed, edge, colour, rim in ((8, 330, '#6E5EA6', '#9C8DCB'), (2, 560, '#54468C', '#7A6AB0'), (6, 820, '#403474', '#5D4E96'), (11, 1120, '#2F2660', '#43377C')): o += bank(seed, edge, colour, rim, 100, 170)
    for _ in range(30):
        x, y, s = q.uniform(420, 2300), q.uniform(40, 1040), q.uniform(10, 22)
        o += line(f'M{f(x-s)} {f(y)}Q{f(x)} {f(y-s*1.5)} {f(x+s)} {f(y+s*.2)}', '#B9ABDD', 3.4, opacity=.3)
    for x, y, s in ((760, 310, 1.1), (1010, 730, 1.4), (640, 900, .8)):
        for a in (-1, 1): o += glow(x+a*19*s, y, 26*s, '#FFC24B', .4) + p(E(x+a*19*s, y, 10*s, 12*s), '#FFD873') + p(E(x+a*17*s, y+1, 4*s, 7*s), '#2A1F3D')
    return o
