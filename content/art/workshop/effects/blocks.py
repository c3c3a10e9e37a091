"""Effect blocks: pivot at 0,0; things that fly or strike point right; units as in the figures (a hero is 300 high). Words in braces are colours of the skill."""
import math, random
from draw import E, P, R, RP, S, T, clip, fig, glow, grad, line, p, star
B, BS, BL, W, K = '{base}', '{base-s}', '{base-l}', '{white}', '{line}'
O, I = 6, 3
def F(*parts, o=None, i=None):
    """like fig(), but shade and light are tokens of the same material"""
    q = []
    for t in parts:
        k = dict(t[2]) if len(t) > 2 else {}; m = t[1]
        if m.startswith('{') and m not in (W, K): k.setdefault('shade', m[:-1].replace('-l', '') + ('}' if '-l' in m else '-s}')); k.setdefault('light', m[:-1].replace('-l', '').replace('-s', '') + '-l}')
        else: k.setdefault('shade', '{white-s}'); k.setdefault('light', W); k.setdefault('l', 0)
        q.append((t[0], m, k))
    return fig(q, O if o is None else o, I if i is None else i, K)
def pol(r, a, cx=0, cy=0): a = math.radians(a); return cx + r*math.cos(a), cy + r*math.sin(a)
def spiky(r, n, k=.55, seed=1, jit=.18, rot=0, cx=0, cy=0, rnd=.05):
    """an uneven star: long and short points take turns"""
    q = random.Random(seed); pts = []
    for i in range(n):
        a = rot + 360*i/n; L = r*(1 if i % 2 == 0 else .78)*(1 - q.random()*jit); pts += [pol(L, a + q.uniform(-3, 3), cx, cy), pol(r*k*(1 - q.random()*.12), a + 180/n, cx, cy)]
    return RP(pts, r*rnd)
def cloud(lobes, n=26):
    """outline of a heap of circles (x, y, r), seen from its middle"""
    cx = sum(l[0] for l in lobes)/len(lobes); cy = sum(l[1] for l in lobes)/len(lobes); out = []
    for i in range(144):
        a = math.radians(i*2.5); dx, dy = math.cos(a), math.sin(a); m = 0
        for x, y, r in lobes:
            x -= cx; y -= cy; b = x*dx + y*dy; c = x*x + y*y - r*r; D = b*b - c
            if D >= 0: m = max(m, b + math.sqrt(D))
        out.append((cx + m*dx, cy + m*dy))
    return P(*out)
def ray_lines(r0, r1, angs, c=BL, w=7):
    o = ''
    for i, a in enumerate(angs):
        L = r1 - (r1 - r0)*.35*(i % 2); d = P(pol(r0, a), pol(L, a), close=False); o += line(d, K, w + 2*O - 2)
    for i, a in enumerate(angs):
        L = r1 - (r1 - r0)*.35*(i % 2); d = P(pol(r0, a), pol(L, a), close=False); o += line(d, c, w)
    return o
def crescent(R, a0, a1, w, peak=.68, inn=1., n=22, off=0):
    """a blade of light on a circle round the pivot: thin tail at a0, fat near the end a1"""
    o, q = [], []
    for i in range(n + 1):
        t = i/n; a = a0 + (a1 - a0)*t; k = (t/peak)**1.25 if t < peak else max(0, 1 - ((t - peak)/(1 - peak))**2.2)
        o.append(pol(R + off + w*.22*k, a)); q.append(pol(R + off - w*.78*k*inn, a))
    return S(*o, *q[::-1][1:-1], close=True)
def shine(x, y, rx=9, ry=5, a=-35, o=.9): return p(T(E(0, 0, rx, ry), a, dx=x, dy=y), W, opacity=o)
def glowt(cx, cy, r, c, o=.6, ry=None): return grad(E(cx, cy, r, ry), [(0, c, o), (.5, c, o*.45), (1, c, 0)], 'r')
FLAME = 'M4 -62C8 -40 40 -24 40 12C40 40 23 56 1 56C-22 56 -40 40 -40 15C-40 -2 -28 -14 -21 -26C-17 -17 -13 -13 -7 -12C-10 -30 -7 -46 4 -62Z'
DROP = 'M0 -54C12 -32 38 -12 38 14C38 36 21 52 0 52C-21 52 -38 36 -38 14C-38 -12 -12 -32 0 -54Z'
CROSS = RP([(-15, -42), (15, -42), (15, -15), (42, -15), (42, 15), (15, 15), (15, 42), (-15, 42), (-15, 15), (-42, 15), (-42, -15), (-15, -15)], 9)

# ------------------------------------------------------------ strikes
def slash():
    """a blade of light; its pivot is the middle of its circle, so turning it sweeps it along its own path"""
    a = crescent(128, -128, 64, 74); arc = lambda r, a0, a1: S(*[pol(r, a0 + (a1 - a0)*i/8) for i in range(9)], close=False); o = ''
    for c, w in ((K, 15), (BL, 5.5)): o += line(arc(62, -72, -12), c, w) + line(arc(45, -30, 26), c, w)
    return o + F((a, B, dict(s=0, l=0, extra=p(crescent(104, -118, 58, 44, .7), BS) + p(crescent(130, -104, 61, 40, .72), BL) + p(crescent(135, -70, 58, 19, .74), W))), o=7)
def impact_small():
    return F((spiky(62, 9, .52, 3, rot=-90), B, dict(s=0, l=0, extra=p(spiky(46, 9, .5, 3, rot=-90, cx=-1, cy=-1), BL))), (spiky(29, 8, .62, 5, rot=-70), W, dict(s=0, w=0)))
def impact_big():
    r = ray_lines(112, 158, [-168, -122, -74, -28, 16, 62, 108, 152], BL, 9)
    return r + F((spiky(118, 13, .6, 8, .2, -90, rnd=.03), BS, dict(s=0, l=0)), (spiky(94, 13, .6, 8, .2, -90, rnd=.03), B, dict(s=0, l=0, w=0, noout=1)), (spiky(68, 11, .6, 4, .2, -76, rnd=.03), BL, dict(s=0, l=0, w=0, noout=1)), (spiky(42, 9, .64, 5, .1, -60), W, dict(s=0, w=0, noout=1)), o=7)
def muzzle():
    d = RP([(-4, -11), (14, -20), (20, -52), (42, -26), (74, -42), (66, -16), (126, 0), (66, 16), (74, 42), (42, 26), (20, 52), (14, 20), (-4, 11)], 4)
    return F((d, B, dict(s=0, l=0, extra=p(T(d, s=.76, dx=3), BL) + p(T(d, s=.46, dx=5), W))))
def streak(): return F(('M-80 0C-40 -7 20 -9 72 -6Q82 0 72 6C20 9 -40 7 -80 0Z', BL, dict(s=0, l=0)), o=4)
def shock():
    o = ''
    for q, c, w in ((0, K, 24), (0, B, 13), (-1.5, BL, 5)): o += ''.join(line(S(*[(130*math.cos(math.radians(a+i*15)), 39*math.sin(math.radians(a+i*15)) + q) for i in range(5)], close=False), c, w) for a in (-80, 10, 100, 190))
    return o
# ------------------------------------------------------------ things that fly
def cork():
    q = RP([(-34, -17), (24, -23), (34, -16), (34, 16), (24, 23), (-34, 17)], 8)
    return F((q, '{cork}', dict(s=8, l=5, extra=''.join(p(E(a, b, r), '{cork-s}') for a, b, r in ((-20, -4, 3.2), (20, -8, 3.4), (26, 7, 2.6), (-25, 8, 2.2))) + p(P((-8, -40), (7, -40), (7, 40), (-8, 40)), B) + p(P((-8, 9), (7, 9), (7, 40), (-8, 40)), BS)))) + line('M-8 -20L-8 20M7 -21L7 21', K, 3) + shine(19, -14, 7, 2.6, 4)
def arrow():
    f_ = lambda s: RP([(-78, 4*s), (-92, 22*s), (-58, 22*s), (-40, 4*s)], 4)
    return F((f_(-1), B, dict(s=4, l=2)), (f_(1), BS, dict(s=0, l=0)), (R(-74, -6, 130, 12, 5), '{wood}', dict(s=4, l=2)), (RP([(42, -19), (92, 0), (42, 19), (52, 0)], 4), '{metal}', dict(s=7, l=3)), (R(36, -9, 13, 18, 4), BL, dict(s=3, l=0)))
def rocket():
    body = 'M-44 -25C-10 -32 26 -28 46 -14L46 14C26 28 -10 32 -44 25Z'; nose = 'M30 -25C54 -20 70 -9 78 0C70 9 54 20 30 25C36 10 36 -10 30 -25Z'
    fin = lambda s: RP([(-44, 15*s), (-66, 46*s), (-34, 46*s), (-12, 25*s)], 7)
    o = F((fin(-1), B, dict(s=5, l=3)), (fin(1), BS, dict(s=0, l=0)), (R(-58, -16, 18, 32, 5), '{metal}', dict(s=6, l=3)), (body, '{paper}', dict(s=9, l=0)), (nose, B, dict(s=7, l=4)))
    o += p(E(4, -7, 4.2, 5.4), K) + p(E(21, -7, 4.2, 5.4), K) + line('M4 5C8 12 17 12 21 5', K, 3.4) + p(E(-5, 4, 4.5, 3), B, opacity=.6) + line('M-30 -22L-30 22', B, 6) + shine(52, -9, 7, 2.6, 24)
    return o
def jet():
    d = 'M2 -17C-30 -24 -58 -14 -92 0C-58 14 -30 24 2 17Q10 0 2 -17Z'
    return F((d, B, dict(s=0, l=0, extra=p(T(d, s=.74), BL) + p(T(d, s=.44), W))), o=5)
def needle():
    th = S((-66, 0), (-88, -20), (-112, -6), (-104, 16), (-84, 8), (-92, -12), (-124, -22), (-150, -2), close=False)
    return line(th, K, 15) + line(th, B, 6) + F((RP([(-76, -5), (-64, -10), (-40, -9), (88, 0), (-40, 9), (-64, 10), (-76, 5)], 5), '{metal}', dict(s=5, l=3))) + p(T(E(0, 0, 9, 3.2), dx=-58), K) + line('M-64 0L-56 0', B, 3)
def ray():
    return ''.join(p(P((0, -a), (100, -a), (100, a), (0, a)), c) for a, c in ((32, K), (26, BS), (22, B), (14, BL), (7, W)))
def ray_end():
    return F((spiky(58, 10, .72, 2, .1), B, dict(s=0, l=0)), (E(0, 0, 33), BL, dict(s=0, l=0, w=0)), (E(0, 0, 21), W, dict(s=0, w=0)))
def bolt():
    c = [(0, 0), (16, -20), (27, 6), (44, -24), (56, 20), (73, -12), (84, 14), (100, 0)]; z = P(*c, close=False)
    m = lambda d, c, w: p(d, 'none', stroke=c, stroke_width=w, stroke_linejoin='miter', stroke_linecap='round', stroke_miterlimit=6)
    return m(z, K, 25) + m(z, B, 14) + m(z, BL, 8) + m(z, W, 3.5)
# ------------------------------------------------------------ puffs
def boom():
    L = [(0, -6, 62), (-52, -22, 38), (-30, -58, 34), (18, -66, 36), (56, -34, 38), (62, 14, 32), (30, 46, 36), (-18, 52, 34), (-58, 22, 34)]
    k = lambda s, dx, dy, g=0: cloud([(x*s + dx, y*s + dy, r*s + g) for x, y, r in L])
    st = line('M-70 10C-62 18 -52 20 -44 16M36 54C44 50 50 44 52 36M34 -78C44 -74 50 -66 52 -58M-46 -66C-52 -60 -56 -52 -56 -44', K, 3.5)
    return F((k(1, 0, 0), BS, dict(s=0, l=0)), (k(.9, -6, -7), B, dict(s=0, l=0, w=0, noout=1)), (k(.62, -8, -10), BL, dict(s=0, l=0, w=0, noout=1)), (spiky(38, 9, .62, 6, .1, -80, -8, -12), W, dict(s=0, w=0, noout=1)), o=7) + st
def dust():
    L = [(0, 4, 34), (-36, 12, 25), (34, 12, 27), (-16, -18, 24), (18, -16, 26)]
    return F((cloud(L), B, dict(s=11, l=6))) + line('M-22 10C-18 18 -8 20 -2 14M14 -4C20 -10 30 -8 32 0', BS, 4.5)
# ------------------------------------------------------------ healing and guarding
def sparkle(): return F((star(0, 0, 40, .34, 4, -90, .1), BL, dict(s=0, l=0)), (star(0, 0, 19, .42, 4, -90, .1), W, dict(s=0, w=0)), o=5)
def cross():
    return F((CROSS, B, dict(s=8, l=5))) + line(RP([(-8, -34), (8, -34), (8, -8), (34, -8), (34, 8), (8, 8), (8, 34), (-8, 34), (-8, 8), (-34, 8), (-34, -8), (-8, -8)], 5), W, 3.4, stroke_dasharray='7 6.5')
def bubble():
    d = E(0, 0, 150, 172); o = glowt(0, 0, 150, BL, 0, 172) if 0 else ''
    o += grad(d, [(0, BL, .06), (.7, B, .2), (1, B, .55)], 'r')
    o += line(d, K, 17) + line(d, B, 9) + line(T(E(0, 0, 149, 171), dx=-1, dy=-1.5), BL, 3.5) + line(E(0, 0, 131, 152), W, 4.5, stroke_dasharray='17 14', opacity=.8)
    o += line(S(*[(108*math.cos(math.radians(a)), 127*math.sin(math.radians(a))) for a in range(188, 247, 10)], close=False), W, 15, opacity=.95) + line(S(*[(108*math.cos(math.radians(a)), 127*math.sin(math.radians(a))) for a in range(257, 268, 5)], close=False), W, 15, opacity=.95)
    return o + line(S(*[(112*math.cos(math.radians(a)), 131*math.sin(math.radians(a))) for a in range(20, 61, 10)], close=False), BL, 9, opacity=.8)
def ring(kind):
    k = .3; e = lambda r: E(0, 0, r, r*k); o = p(e(130), B, opacity=.25) + line(T(e(130), dy=3), K, 14, opacity=.55)
    if kind == 'own': return o + line(e(130), B, 8) + line(e(106), BL, 4, stroke_dasharray='15 11')
    el = lambda r, a: (r*math.cos(math.radians(a)), r*k*math.sin(math.radians(a)))
    if kind == 'foe':                                 # teeth of a trap, pointing outwards
        t = [P(el(130, a - 7), el(158, a), el(130, a + 7)) for a in range(0, 360, 30)]
        return ''.join(p(q, K, stroke=K, stroke_width=9, stroke_linejoin='round') for q in t) + o + ''.join(p(q, B, stroke=B, stroke_width=1) for q in t) + line(e(130), B, 8) + line(e(108), BL, 4)
    q = [P(el(84, a), el(160, a - 15), el(138, a), el(160, a + 15)) for a in (35, 145, 215, 325)]   # four darts pointing inwards
    return o + line(e(130), B, 6, stroke_dasharray='26 16') + ''.join(p(d, K, stroke=K, stroke_width=15, stroke_linejoin='round') for d in q) + ''.join(p(d, BL, stroke=BL, stroke_width=2, stroke_linejoin='round') for d in q)
def aura():
    t = 'M-118 4C-150 -60 -128 -120 -104 -168C-100 -140 -92 -128 -82 -120C-92 -190 -64 -250 -30 -300C-32 -262 -22 -244 -8 -232C4 -262 10 -290 4 -330C52 -286 70 -236 66 -186C80 -196 88 -214 90 -236C128 -180 146 -80 118 4C70 34 -70 34 -118 4Z'
    return '<g opacity=".94">' + F((t, B, dict(s=0, l=0)), (T(t, s=.84, dy=2), BL, dict(s=0, l=0, w=0, noout=1)), (T(t, s=.66, dy=0), W, dict(s=0, w=0, noout=1)), o=5) + '</g>'
def lightray(): return grad('M-14 0L-74 -420L74 -420L14 0Z', [(0, BL, 0), (.2, BL, .42), (.8, W, .62), (1, W, 0)])
# ------------------------------------------------------------ rewards and party
def button():
    return F((E(0, 0, 44), B, dict(s=7, l=4))) + p(E(0, 0, 30), BS) + p(E(1.5, 2, 28), B) + line(E(0, 0, 30), K, 2.6, opacity=.6) + ''.join(p(E(a*10, b*10, 6), K) for a in (-1, 1) for b in (-1, 1)) + shine(-24, -29, 11, 4)
def sticker(): return F((star(0, 3, 50, .54, 5, -96, .2), W, dict(s=5)), (star(0, 3, 35, .54, 5, -96, .2), B, dict(s=5, l=4)))
def conf_strip(): return F((S((-26, -8), (-12, -18), (2, -6), (16, 2), (28, -8), (30, 6), (16, 16), (0, 8), (-12, -2), (-24, 8)), B, dict(s=4, l=3)), o=4, i=0)
def conf_dot(): return F((E(0, 0, 15, 12), B, dict(s=4, l=3)), o=4, i=0) + p(E(0, 0, 3.4, 2.8), K)
def conf_tri(): return F((RP([(-17, 12), (2, -17), (17, 11)], 4), B, dict(s=4, l=3)), o=4, i=0)
# ------------------------------------------------------------ ice, smoke of poison, summoning
def shard():
    d = RP([(-17, 0), (-22, -52), (-4, -108), (20, -58), (17, 0)], 5)
    return F((d, B, dict(s=0, l=0, extra=p(P((-40, 10), (-22, -52), (-4, -108), (-6, -50), (-3, 10)), BL) + p(P((6, 10), (8, -56), (-4, -108), (40, -60), (40, 10)), BS)))) + line('M-13 -50L-8 -74', W, 5)
def iceblock():
    d = RP([(-128, 10), (-140, -96), (-118, -226), (-66, -322), (18, -344), (92, -306), (132, -208), (142, -84), (124, 12), (0, 26)], 14)
    fac = p(P((-150, 40), (-140, -96), (-118, -226), (-66, -322), (-84, -210), (-96, -90), (-90, 40)), BL, opacity=.42) + p(P((92, -306), (150, -200), (160, 40), (84, 40), (98, -90), (86, -214)), BS, opacity=.36) + p(P((-66, -322), (18, -344), (92, -306), (86, -214), (-84, -210)), W, opacity=.28)
    o = clip(d, p(d, B, opacity=.2) + fac) + line(d, K, 12) + line(T(d, s=.975, dy=-4), BL, 4, opacity=.8)
    o += line('M-104 -196L-84 -262M-84 -170L-74 -204', W, 13) + line('M104 -60L98 -24', W, 9) + line('M-84 -210L86 -214L98 -90M86 -214L92 -290', W, 3.5, opacity=.6)
    sn = RP([(-146, 20), (-140, -8), (-108, -20), (-80, -6), (-44, -24), (-8, -4), (36, -20), (72, -4), (108, -22), (142, -6), (150, 20), (90, 36), (0, 40), (-90, 36)], 14)
    return o + F((sn, W, dict(s=9, shade=BL)))
def blob():
    return F((E(0, 0, 30), B, dict(s=7, l=4))) + shine(-10, -12, 8, 5)
def box():
    """a jack-in-the-box for summoning: pivot in the middle of its foot"""
    o = F((R(-66, -96, 132, 100, 12), B, dict(s=12, l=6)), (R(-74, -108, 148, 24, 9), BL, dict(s=5, l=0, shade=B))) + F((star(0, -42, 30, .5, 5), W, dict(s=4)), o=0)
    return o
def lid(): return F((RP([(-74, 6), (-66, -20), (66, -20), (74, 6)], 8), BL, dict(s=6, l=0, shade=B)), (E(0, -26, 12, 9), '{metal}', dict(s=4, l=2)))
# ------------------------------------------------------------ one sign for each state, about 100 wide
def arrow_sign(up): return T(RP([(0, -27), (27, 3), (12, 3), (12, 27), (-12, 27), (-12, 3), (-27, 3)], 5), 0 if up else 180)
def sword(): return [(RP([(-8, -44), (0, -56), (8, -44), (8, 16), (-8, 16)], 3), '{metal}', dict(s=5, l=3)), (R(-6, 20, 12, 30, 5), '{wood}', dict(s=3, l=0)), (R(-24, 12, 48, 13, 6), '{wood}', dict(s=4, l=2))]
def mv(q, a=0, s=1, dx=0, dy=0): return [(T(d, a, s=s, dx=dx, dy=dy), *r) for d, *r in q]
def s_burn(): return F((FLAME, B, dict(s=8, l=4)), (T('M2 -24C12 -8 22 2 22 20C22 36 12 44 0 44C-13 44 -22 34 -22 20C-22 6 -10 -6 2 -24Z', dy=4), BL, dict(s=0, l=0, w=0, noout=1)), (E(0, 34, 10, 12), W, dict(s=0, w=0, noout=1)))
def s_freeze():
    arm = RP([(-7, -54), (7, -54), (7, 0), (-7, 0)], 5); br = [T(RP([(-5, -24), (5, -24), (5, 0), (-5, 0)], 4), a, dy=-28) for a in (52, -52)]
    return F(*[(T(d, a*60), BL, dict(s=3, l=0, w=0, shade=B)) for a in range(6) for d in (*br, arm)], (RP([pol(21, a) for a in range(30, 390, 60)], 5), W, dict(s=4, shade=B)))
def s_poison():
    return F((DROP, B, dict(s=9, l=5)), (E(44, -34, 11), B, dict(s=3, l=2)), (E(-42, -42, 7), B, dict(s=0, l=0))) + p(E(-14, 8, 8, 10), K) + p(E(14, 8, 8, 10), K) + line('M-16 32L16 32M-9 27L-9 37M0 27L0 37M9 27L9 37', K, 4) + shine(-18, -16, 8, 4, -60)
def s_stun():
    sp = S(*[((5+i*1.45)*math.cos(i*.56), (5+i*1.45)*math.sin(i*.56)) for i in range(17)], close=False)
    return F((star(0, 2, 56, .58, 5, -90, .18), B, dict(s=7, l=4))) + line(T(sp, dy=4, s=.92), K, 5.5)
def s_taunt():
    q = [(RP([(-14, -14), (34, -46), (42, -40), (42, 32), (34, 38), (-14, 12)], 6), B, dict(s=9, l=4)), (R(-46, -17, 36, 32, 10), W, dict(s=6)), (RP([(-36, 13), (-20, 13), (-14, 42), (-28, 44)], 6), '{wood}', dict(s=4, l=0)), (E(40, -4, 9, 39), BL, dict(s=0, l=0))]
    return F(*mv(q, -12, .94, -10, 4)) + ''.join(line(d, K, 15) for d in ('M46 -38L56 -48', 'M52 -14L63 -16', 'M49 10L58 17')) + ''.join(line(d, BL, 6) for d in ('M46 -38L56 -48', 'M52 -14L63 -16', 'M49 10L58 17'))
def s_atk(up): return F(*mv(sword(), 0, 1, -20, 0), (T(arrow_sign(up), s=1.12, dx=24, dy=10 if up else 16), B, dict(s=7, l=3)))
def s_lock():
    return F(('M-30 -4L-30 -20C-30 -40 -18 -54 0 -54C18 -54 30 -40 30 -20L30 -4L15 -4L15 -18C15 -30 10 -38 0 -38C-10 -38 -15 -30 -15 -18L-15 -4Z', '{metal}', dict(s=4, l=2)), (R(-43, -10, 86, 62, 15), B, dict(s=8, l=4))) + p(E(0, 15, 9.5), K) + p(RP([(-4, 16), (4, 16), (7, 37), (-7, 37)], 3), K) + shine(-28, 0, 8, 3.5, -20)
# name: (drawing, box x y w h)
BLOCKS = {
 'slash': (slash, (-150, -150, 310, 300)), 'impact-small': (impact_small, (-72, -72, 144, 144)), 'impact-big': (impact_big, (-172, -172, 344, 344)), 'muzzle': (muzzle, (-14, -62, 150, 124)),
 'streak': (streak, (-88, -16, 172, 32)), 'ring-shock': (shock, (-146, -54, 292, 108)),
 'thing-cork': (cork, (-44, -32, 88, 64)), 'thing-arrow': (arrow, (-102, -32, 204, 64)), 'thing-rocket': (rocket, (-76, -56, 164, 112)), 'thing-needle': (needle, (-162, -34, 260, 66)), 'jet': (jet, (-100, -30, 116, 60)),
 'ray': (ray, (0, -34, 100, 68)), 'ray-end': (ray_end, (-68, -68, 136, 136)), 'bolt': (bolt, (-14, -40, 128, 76)),
 'puff-boom': (boom, (-112, -116, 222, 216)), 'puff-dust': (dust, (-72, -52, 144, 100)),
 'heal-sparkle': (sparkle, (-48, -48, 96, 96)), 'heal-cross': (cross, (-52, -52, 104, 104)), 'bubble': (bubble, (-162, -184, 324, 368)),
 'ring-own': (lambda: ring('own'), (-140, -50, 280, 104)), 'ring-foe': (lambda: ring('foe'), (-168, -58, 336, 116)), 'ring-target': (lambda: ring('target'), (-172, -58, 344, 116)), 'aura': (aura, (-150, -336, 300, 372)), 'light-ray': (lightray, (-78, -424, 156, 428)),
 'reward-button': (button, (-54, -54, 108, 108)), 'reward-star': (sticker, (-60, -60, 120, 120)), 'confetti-strip': (conf_strip, (-36, -28, 76, 54)), 'confetti-dot': (conf_dot, (-22, -20, 44, 40)), 'confetti-tri': (conf_tri, (-24, -24, 48, 46)),
 'ice-shard': (shard, (-32, -118, 64, 128)), 'ice-block': (iceblock, (-162, -354, 324, 404)), 'blob': (blob, (-40, -40, 80, 80)), 'box': (box, (-84, -118, 168, 132)), 'box-lid': (lid, (-84, -46, 168, 62)),
 'state-burn': (s_burn, (-60, -72, 120, 140)), 'state-freeze': (s_freeze, (-62, -66, 124, 132)), 'state-poison': (s_poison, (-60, -66, 124, 128)), 'state-stun': (s_stun, (-66, -66, 132, 130)), 'state-taunt': (s_taunt, (-72, -66, 146, 132)),
 'state-attack-up': (lambda: s_atk(1), (-58, -66, 122, 130)), 'state-lock': (s_lock, (-56, -66, 112, 130))}
