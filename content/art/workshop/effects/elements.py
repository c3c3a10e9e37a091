"""What the eight elements are made of, and larger things of wind, water and fright."""
import math
from draw import E, P, R, RP, S, T, line, p, star
from blocks import B, BL, BS, DROP, F, I, K, O, W, cloud, crescent, pol, shine

LEAF = 'M-40 26C-46 -14 -14 -42 40 -40C42 6 14 40 -24 34L-38 46Z'
STONE = RP([(-34, 8), (-22, -26), (12, -32), (36, -8), (28, 24), (-10, 32)], 7)
MOON = 'M14 -42C-18 -40 -40 -18 -38 10C-36 36 -8 50 18 40C0 34 -10 20 -10 2C-10 -16 0 -32 14 -42Z'
ZAP = RP([(10, -46), (-26, 6), (-4, 8), (-12, 46), (26, -8), (4, -10)], 4)
FLAME = 'M6 -46C8 -28 32 -16 32 12C32 34 18 46 0 46C-20 46 -32 32 -32 14C-32 -2 -22 -12 -17 -22C-14 -14 -10 -10 -5 -10C-8 -24 -4 -36 6 -46Z'
GHOST = 'M-92 112C-104 20 -88 -116 0 -120C88 -116 104 20 92 112L62 84L34 118L0 88L-34 118L-62 84Z'


def fire(): return F((FLAME, B, dict(s=6, l=0)), (T(FLAME, s=.55, dx=1, dy=14), BL, dict(s=0, l=0, w=0)))
def water(): return F((T(DROP, s=.82), B, dict(s=8, l=5))) + shine(-12, 4, 10, 5, -70)
def nature(): return F((LEAF, B, dict(s=8, l=5))) + line('M-34 38C-18 8 4 -12 26 -26M-14 10L-16 -8M2 -6L18 -2', K, 3.5)
def earth(): return F((STONE, B, dict(s=10, l=5))) + line('M-4 -14L8 -2L4 12', BS, 4)
def electric(): return F((ZAP, B, dict(s=0, l=0)), (T(ZAP, s=.55), W, dict(s=0, w=0)))
def darkness(): return F((MOON, B, dict(s=7, l=4)), (star(26, 2, 15, .4, 4, -90, .1), BL, dict(s=0, l=0)))
def light(): return F((star(0, 0, 46, .42, 8, -90, .1), B, dict(s=0, l=0)), (E(0, 0, 19), W, dict(s=0, w=0)))
def plain(): return F((star(0, 2, 40, .54, 5, -90, .18), B, dict(s=6, l=4)))


def wind():
    """A curl of air"""
    curl = S((-46, 16), (-14, 22), (22, 14), (34, -10), (18, -30), (-4, -22), (0, -6), (12, -8), close=False)
    return line(curl, K, 24) + line(curl, B, 13) + line(curl, W, 5)


def orb():
    """A ball of magic with a tail, flying right"""
    tail = 'M8 -40C-30 -44 -70 -22 -118 -26C-92 -12 -96 -4 -126 4C-92 6 -88 16 -104 30C-66 22 -34 44 8 40Z'
    return F((tail, B, dict(s=0, l=0)), (E(8, 0, 40), B, dict(s=0, l=0)), (E(10, 0, 29), BL, dict(s=0, l=0, w=0)), (E(13, 0, 17), W, dict(s=0, w=0)))


def jaw():
    """The upper half of a bite, its teeth at the pivot"""
    teeth = [P((x - 17, -40), (x, 6 + 9 * (i % 2 == 0)), (x + 17, -40)) for i, x in enumerate(range(-78, 79, 26))]
    gum = S((-112, -34), (-92, -84), (0, -108), (92, -84), (112, -34), (60, -46), (0, -50), (-60, -46))
    return F(*[(RP(tooth_points(tooth), 4), W, dict(s=5)) for tooth in teeth], (gum, B, dict(s=10, l=6)))


def tooth_points(d): return [tuple(map(float, point.split())) for point in d[1:-1].split('L')]


def whirl():
    """A small tornado, standing on its pivot"""
    rows = [(0, -6, 20), (6, -44, 42), (-8, -88, 64), (8, -138, 90), (-2, -192, 116)]
    body = S((-14, 2), (-34, -40), (-72, -84), (-82, -134), (-124, -196), (-40, -226), (40, -226), (122, -196), (98, -134), (58, -84), (46, -40), (14, 2))
    bands = ''.join(line(S(*[(x + r * .92 * math.cos(math.radians(a)), y + r * .26 * math.sin(math.radians(a))) for a in range(10, 171, 20)], close=False), colour, width)
                    for x, y, r in rows[1:] for colour, width in ((BS, 9), (W, 4.5)))
    return '<g opacity=".93">' + F((body, B, dict(s=12, l=7))) + '</g>' + bands + F((E(-2, -200, 112, 24), BL, dict(s=0, l=0)), (E(-2, -198, 62, 10), BS, dict(s=0, w=0)), o=0)


def wave():
    """Rolls to the right, standing on its pivot"""
    body = 'M-190 0C-150 -50 -120 -180 -10 -216C60 -236 128 -196 132 -146C104 -166 66 -152 64 -112C62 -70 100 -36 150 0Z'
    foam = cloud([(-12, -212, 24), (34, -222, 26), (80, -206, 28), (118, -172, 24), (126, -140, 15)])
    lines = line('M-128 -30C-92 -84 -70 -140 -8 -170M-70 -22C-42 -60 -28 -108 14 -132', BL, 9) + line('M-20 -18C0 -46 10 -70 30 -88', BL, 7)
    return F((body, B, dict(s=14, l=0))) + lines + F((foam, W, dict(s=7, shade=BL)))


def ghost():
    face = p(E(-32, -32, 16, 24), K) + p(E(32, -32, 16, 24), K) + p(E(0, 34, 22, 28), K) + p(E(0, 46, 13, 12), BS) + p(E(-27, -40, 5, 7), W) + p(E(37, -40, 5, 7), W)
    arms = [('M-84 10C-118 -10 -140 -44 -122 -58C-104 -66 -84 -30 -70 -16Z', BL, dict(s=4, l=0)), ('M84 10C118 -10 140 -44 122 -58C104 -66 84 -30 70 -16Z', BL, dict(s=4, l=0))]
    return '<g opacity=".95">' + F(*arms, (GHOST, BL, dict(s=16, l=0, shade=B))) + face + '</g>'


def soap(): return F((E(0, 0, 34), BL, dict(s=6, l=0, shade=B))) + shine(-12, -13, 10, 6) + p(E(13, 12, 4), W)


def thread():
    """A loop that binds: half of it lies before the figure"""
    loop = [(128 * math.cos(math.radians(a)), 30 * math.sin(math.radians(a))) for a in range(-8, 189, 14)]
    d = S(*loop, close=False)
    return line(d, K, 26) + line(d, B, 15) + line(d, BL, 15, stroke_dasharray='5 15', opacity=.8)


def lash():
    """100 long, to be stretched: a whip, a tongue, a thread"""
    d = S((0, 0), (25, -9), (50, 6), (75, -5), (100, 0), close=False)
    return line(d, K, 22) + line(d, B, 12) + line(d, BL, 4.5)


SMALL = (-60, -60, 120, 120)
BLOCKS = {
    'matter-fire': (fire, SMALL), 'matter-water': (water, SMALL), 'matter-nature': (nature, SMALL), 'matter-wind': (wind, SMALL), 'matter-earth': (earth, SMALL),
    'matter-electric': (electric, SMALL), 'matter-darkness': (darkness, SMALL), 'matter-light': (light, SMALL), 'matter': (plain, SMALL),
    'orb': (orb, (-138, -54, 200, 108)), 'jaw': (jaw, (-124, -122, 248, 150)), 'whirl': (whirl, (-140, -242, 280, 256)), 'wave': (wave, (-204, -262, 370, 276)),
    'lash': (lash, (-14, -26, 128, 50)), 'ghost': (ghost, (-150, -134, 300, 270)), 'soap': (soap, (-44, -44, 88, 88)), 'thread': (thread, (-146, -24, 292, 72)),
}
