"""The Toy Castle: courts and walls of wooden blocks, up to the tower of the Moth Queen."""
from maps.common import *

NODES = [(200, 840), (430, 700), (660, 520), (900, 640), (1130, 850), (1380, 760), (1620, 540), (1860, 690), (2150, 480)]
WAY, GONE = carpet, '#C8405E'
STONES = ['#7A6AB8', '#8A6EB4', '#6C66B0', '#946CA8', '#7460A8']


def ground():
    r = random.Random(4); o = p(R(0, 0, W, HT), '#2C1C5C'); q = 120
    for j in range(-1, 10):                             # a court of wooden tiles, light and dark in turns
        for i in range(-1, 21):
            x, y = i*q, j*q+20; c = mix('#8C7CC6' if (i+j) % 2 else '#6A58AC', '#3A1E66', .1+.45*min(max(0, (x-1300)/1100), 1)); d = R(x+3, y+3, q-6, q-6, 10)
            o += p(R(x+5, y+9, q-6, q-6, 10), '#1C1244', opacity=.6) + cel(d, mix(c, '#B06A9C', r.uniform(0, .2)), 7, 5)
            if r.random() < .13: o += p(star(x+q/2, y+q/2, 30, .5) if r.random() < .6 else E(x+q/2, y+q/2, 25), sh(c, .2))
            elif r.random() < .12: o += line(P((x+20, y+30), (x+44, y+52), (x+38, y+74), close=False), sh(c, .45), 4, opacity=.7)
    # a moat of blue felt winds through the court; the way crosses it on a drawbridge
    m = S((1050, -60), (1020, 90), (1100, 240), (1180, 400), (1196, 620), (1200, 820), (1170, 980), (1130, 1140), (1300, 1140), (1316, 980), (1318, 820), (1322, 620), (1340, 420), (1430, 250), (1480, 90), (1470, -60))
    o += p(T(m, dy=14), '#1C1244', opacity=.6) + cel(m, '#4F7CC0', 14, 8) + clip(m, line(T(m, 0, (1240, 130), .95), '#A9D0F4', 4, stroke_dasharray='12 10', opacity=.6))
    for a, b in ((1130, 90), (1240, 200), (1320, 110), (1210, 340), (1228, 560), (1222, 960)): o += line(f'M{a} {b}Q{a+22} {b-12} {a+44} {b}Q{a+66} {b+12} {a+88} {b}', '#BFE0F8', 5, opacity=.5)
    o += ''.join(p(T(R(1150+i*31, 742, 27, 150, 5), -20, (1258, 812), dy=10), '#1C1244', opacity=.5) + cel(T(R(1150+i*31, 742, 27, 150, 5), -20, (1258, 812)), '#B07A78', 5, 4) for i in range(7))
    return o + glow(430, 220, 860, '#FFD9C0', .28, 560) + glow(2150, 420, 800, '#FF7F9C', .3, 560)


def keep(x, y, s, roof='#B0486E', c='#8C7AC4', lit=1):
    """A tower with a pointed roof; its foot is at x y."""
    w, h = 110*s, 170*s; o = soft(x+30*s, y, 110*s) + cel(R(x-w/2, y-h, w, h, 4*s), c, 16*s, 8*s) + ''.join(p(R(x-w/2, y-i*34*s, w, 3*s), sh(c, .4), opacity=.6) for i in range(1, 5))
    o += ''.join(cel(R(x-w*.62+i*w*.26, y-h-26*s, w*.19, 30*s, 3), li(c, .15), 4*s, 3*s) for i in range(5)) + cel(R(x-w*.62, y-h-6*s, w*1.24, 20*s, 4), li(c, .15), 5*s, 3*s)
    o += p(RP([(x, y-h-138*s), (x+w*.56, y-h-20*s), (x-w*.56, y-h-20*s)], 6*s), roof) + p(P((x, y-h-132*s), (x+w*.53, y-h-21*s), (x+w*.12, y-h-21*s)), sh(roof, .4)) + line(P((x, y-h-136*s), (x, y-h-176*s), close=False), '#E8C79A', 5*s) + p(P((x+2, y-h-176*s), (x+46*s, y-h-162*s), (x+2, y-h-148*s)), '#F0A45A')
    return o + glow(x, y-h*.56, 70*s, '#FFCF7A', .6*lit) + p(R(x-13*s, y-h*.72, 26*s, 46*s, 13*s), '#4A3380') + p(R(x-9*s, y-h*.69, 18*s, 38*s, 9*s), '#FFDB8C' if lit else '#6A4E98')


def wall(x0, y, x1, s=1, c='#8C7AC4'):
    n = int((x1-x0)/(40*s)); return p(R(x0, y+6, x1-x0, 22*s), '#1C1244', opacity=.4) + cel(R(x0, y-64*s, x1-x0, 70*s, 4), c, 9*s, 5*s) + ''.join(cel(R(x0+i*40*s+4, y-86*s, 26*s, 28*s, 3), li(c, .12), 4*s, 3*s) for i in range(n)) + ''.join(p(R(x0+20+i*56*s, y-36*s, 3*s, 34*s), sh(c, .4), opacity=.5) for i in range(int((x1-x0-20)/(56*s))))


def pawn(x, y, s, c):
    d = S((x-34*s, y), (x-28*s, y-18*s), (x-14*s, y-30*s), (x-12*s, y-70*s), (x+12*s, y-70*s), (x+14*s, y-30*s), (x+28*s, y-18*s), (x+34*s, y))
    return soft(x+12*s, y+2*s, 56*s) + cel(d, c, 8*s, 5*s) + cel(E(x, y-72*s, 24*s, 8*s), c, 3*s, 2*s) + cel(E(x, y-94*s, 23*s), c, 7*s, 4*s)


def knight(x, y, s, c): return soft(x+14*s, y+2*s, 66*s) + cel(S(*[(x+a*s, y-b*s) for a, b in ((-40, 0), (-30, 24), (-26, 60), (-36, 100), (-16, 132), (6, 146), (12, 130), (40, 108), (50, 88), (34, 82), (18, 88), (28, 60), (30, 24), (42, 0))]), c, 10*s, 6*s) + p(E(x+14*s, y-112*s, 4.5*s), '#2A1F3D') + cel(R(x-46*s, y-12*s, 92*s, 18*s, 7*s), li(c, .15), 4*s, 3*s)


def dice(x, y, s, c, a):
    t = lambda d: T(d, a, (x, y)); return soft(x+s*.2, y+s*.5, s) + cel(t(R(x-s/2, y-s/2, s, s, s*.18)), c, s*.1, s*.07) + ''.join(p(t(E(x+u*s*.26, y+v*s*.26, s*.085)), '#4A3380') for u, v in ((-1, -1), (1, 1), (0, 0), (1, -1), (-1, 1)))


def things():
    o = wall(500, 330, 900) + keep(500, 340, 1) + keep(900, 340, .9, '#6C5AB8') + knight(240, 420, 1.1, '#D9C4DE') + pawn(120, 450, .8, '#D9C4DE') + pawn(350, 440, .7, '#6A78C0') + dice(640, 930, 84, '#E6D6E0', -12) + dice(750, 970, 62, '#C8788A', 16) + pawn(330, 1010, 1, '#6A78C0')
    for i in range(8): t = 0 if i < 5 else 14+i*6; o += p(T(R(780+i*36, 930, 24, 66, 5), t, (792+i*36, 996), dx=5, dy=7), '#1C1244', opacity=.45) + cel(T(R(780+i*36, 930, 24, 66, 5), t, (792+i*36, 996)), '#D0BEE0', 4, 3)
    o += wall(1560, 320, 1860, .9, '#7A62AC') + keep(1560, 330, .9, '#6C5AB8', '#7A62AC') + keep(1850, 330, .9, '#B0486E', '#7A62AC') + keep(1600, 990, .85, '#B0486E', '#7A62AC', 0) + knight(2290, 960, 1.2, '#5A3E8C') + pawn(2170, 980, .9, '#5A3E8C') + pawn(2060, 950, .8, '#5A3E8C')
    for a in ((1990, 330, 60, 3), (2320, 700, 66, 8)): o += hole(*a)
    return o + ''.join(moth(*a, '#8E4A88', '#C07AA8') for a in ((1960, 480, .9, -20), (2330, 300, 1.1, 18), (2020, 220, .8, 10), (2340, 560, .8, -26), (1800, 480, .6, 30), (2240, 200, .7, -8)))
