"""Bathtub Bay: islands of foam, sponge and soap in a moonlit tub."""
from maps.common import *

NODES = [(220, 760), (460, 850), (690, 650), (920, 480), (1170, 620), (1410, 820), (1640, 690), (1850, 470), (2160, 640)]
WAY, GONE = chain, '#F2D27A'


def ground():
    r = random.Random(9); o = grad(R(0, 0, W, HT), [(0, '#3E86B8'), (1, '#3E86B8')])
    for j in range(6):                                                      # deep and shallow water
        d = S(*[(x, 90+j*180+34*math.sin(x/170+j*2)+18*math.sin(x/80+j)) for x in range(-80, W+160, 80)], close=False) + f'L{W+80} {HT+99}L-80 {HT+99}Z'; o += p(d, ['#4F9CC4', '#3F86B8', '#4A94C0', '#3877AC', '#4388B8', '#30659C'][j], opacity=.55)
    for _ in range(190): x, y, w = r.uniform(0, W), r.uniform(0, HT), r.uniform(16, 52); o += line(f'M{f(x)} {f(y)}Q{f(x+w*.5)} {f(y-w*.3)} {f(x+w)} {f(y)}Q{f(x+w*1.5)} {f(y+w*.3)} {f(x+w*2)} {f(y)}', '#BFEAF2', 4, opacity=r.choice([.2, .3, .42]))
    o += glow(520, 230, 900, '#DDF6FF', .4, 600)
    for i in range(16): o += p(E(500+r.uniform(-30, 30), 90+i*20, r.uniform(30, 130), 6), '#F6FADC', opacity=.4)
    return o


def isle(x, y, w, h, c, seed, spots=True):
    """A piece of sponge with surf around it."""
    r = random.Random(seed); pts = [(x+w*r.uniform(.84, 1.08)*math.cos(i*.628), y+h*r.uniform(.84, 1.08)*math.sin(i*.628)) for i in range(10)]; d = S(*pts)
    o = line(T(d, 0, (x, y), 1.1, dy=10), '#E6FAFA', 26, opacity=.4) + line(T(d, dy=8), '#F2FEFC', 20, opacity=.85) + p(T(d, dy=16), sh(c, .5)) + cel(d, c, 12, 8)
    return o + (clip(d, ''.join(p(E(x+r.uniform(-.9, .9)*w, y+r.uniform(-.9, .9)*h, r.uniform(5, 15), r.uniform(4, 9)), sh(c, .35), opacity=.7) for _ in range(26))) if spots else '')


def suds(x, y, w, n, seed):
    r = random.Random(seed); b = sorted([(x+r.uniform(-.8, .8)*w, y+r.uniform(-.32, .32)*w, r.uniform(.3, .52)*w) for _ in range(n)], key=lambda q: q[1])
    return soft(x+8, y+w*.3, w*1.5, w*.9, .3) + ''.join(p(E(a, c, q), '#9CC8E0') for a, c, q in b) + ''.join(p(E(a-q*.08, c-q*.12, q*.88), '#E3F5F8') for a, c, q in b) + ''.join(line(f'M{f(a-q*.5)} {f(c-q*.2)}Q{f(a-q*.4)} {f(c-q*.6)} {f(a)} {f(c-q*.62)}', '#FFFFFF', 4) for a, c, q in b[::2])


def duck(x, y, s, k=1, c='#E3BC5C'):
    X = lambda a, b: (x+k*a*s, y+b*s)
    o = p(E(x, y+30*s, 124*s, 26*s), '#1E4C7C', opacity=.45) + cel(E(*X(48, -66), 44*s, 42*s), c, 8*s, 5*s) + cel(S(X(-118, -44), X(-80, -28), X(-20, -22), X(50, -40), X(86, -8), X(70, 26), X(0, 40), X(-70, 32), X(-104, 2)), c, 11*s, 6*s)
    return o + cel(S(X(-66, -8), X(-10, -18), X(26, -4), X(0, 16), X(-44, 14)), sh(c, .12), 5*s, 4*s) + cel(S(X(82, -70), X(116, -68), X(118, -56), X(86, -50)), '#E0865E', 4*s, 2*s) + line(S(X(50, -74), X(57, -68), X(65, -74), close=False), '#4A3560', 4*s)


def boat(x, y, s):
    q = lambda *a: P(*[(x+u*s, y+v*s) for u, v in a])
    return p(E(x, y+10*s, 96*s, 14*s), '#1E4C7C', opacity=.4) + p(q((-86, -40), (86, -40), (50, 8), (-50, 8)), '#B7C6EE') + p(q((-36, -40), (0, -112), (36, -40)), '#E2E9FB') + p(q((0, -112), (36, -40), (0, -40)), '#95A6D8') + p(q((-86, -40), (0, -20), (-50, 8)), '#D2DCF6')


def tower(x, y, s):
    """The night-light that guides paper boats."""
    return glow(x, y-170*s, 260*s, '#FFD98C', .6) + cel(RP([(x-44*s, y), (x-30*s, y-140*s), (x+30*s, y-140*s), (x+44*s, y)], 5), '#D6E0EE', 10*s, 5*s, extra=''.join(p(P((x-60*s, y-a*s), (x+60*s, y-(a+8)*s), (x+60*s, y-(a-20)*s), (x-60*s, y-(a-28)*s)), '#C8788A') for a in (110, 62, 20))) + p(R(x-22*s, y-186*s, 44*s, 46*s, 5), '#FFE9A8') + p(R(x-38*s, y-146*s, 76*s, 11*s, 5), '#5C7CA8') + cel(P((x-34*s, y-184*s), (x, y-222*s), (x+34*s, y-184*s)), '#C8788A', 5*s, 3*s)


def bubble(x, y, r): return p(E(x, y, r), '#D8F6FA', opacity=.2) + line(E(x, y, r), '#E6FBFA', 3, opacity=.7) + line(f'M{f(x-r*.6)} {f(y-r*.1)}Q{f(x-r*.5)} {f(y-r*.6)} {f(x-r*.05)} {f(y-r*.64)}', '#FFFFFF', 5, opacity=.85)


def things():
    o = isle(620, 330, 170, 76, '#C9B27E', 2) + tower(640, 330, 1.15) + isle(1330, 300, 140, 64, '#B893AC', 4) + isle(250, 960, 150, 60, '#B893AC', 7) + isle(1180, 960, 190, 66, '#C9B27E', 8) + isle(2110, 920, 160, 74, '#7C6C9E', 5) + isle(2270, 300, 150, 70, '#7C6C9E', 12)
    o += duck(1010, 270, 1) + duck(1560, 330, .62, -1, '#D98EA0') + boat(320, 420, .9) + boat(1500, 540, .7) + boat(820, 970, .8) + suds(160, 250, 84, 13, 3) + suds(1720, 940, 90, 14, 6) + suds(1800, 230, 70, 12, 9) + suds(560, 1010, 56, 10, 2)
    x, y = 1330, 270; o += cel(R(x-70, y-20, 140, 56, 26), '#8FC4B0', 9, 5) + line(R(x-52, y-10, 104, 32, 15), '#5F9A90', 4, opacity=.7)
    for a in ((60, 560, 34), (120, 500, 18), (1090, 400, 22), (1800, 400, 30), (1620, 180, 18), (2010, 180, 26), (760, 180, 18), (1400, 960, 30)): o += bubble(*a)
    # the plughole, where the last one lives
    x, y = NODES[-1]; o += ''.join(line(S(*[(x+(q+i*5)*math.cos(i*.5+q), y+(q+i*5)*.62*math.sin(i*.5+q)) for i in range(16)], close=False), '#BFEAF2', 7, opacity=.3) for q in (120, 150, 180)) + p(E(x, y, 190, 118), '#1C2F66', opacity=.5) + p(E(x, y, 130, 80), '#141C4A', opacity=.7)
    return o
