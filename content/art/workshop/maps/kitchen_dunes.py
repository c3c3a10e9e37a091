"""Kitchen Dunes: a baking table after midnight, dusted with flour."""
from maps.common import *

NODES = [(210, 660), (440, 480), (690, 600), (920, 820), (1170, 880), (1400, 690), (1640, 500), (1850, 600), (2160, 810)]
WAY, GONE = icing, '#F0A0AC'


def ground():
    r = random.Random(5); o = p(R(0, 0, W, HT), '#8A5468')
    for j in range(5):                                                      # the boards of the table
        y = j*220-10; c = ['#96606C', '#8A5468', '#9C6670', '#85506A', '#8E5A6C'][j]; o += p(R(0, y, W, 216), c) + p(R(0, y, W, 6), li(c, .3), opacity=.6) + p(R(0, y+212, W, 8), '#3E2348')
        for _ in range(26): x, yy, w = r.uniform(-60, W), y+r.uniform(20, 200), r.uniform(90, 320); o += line(f'M{f(x)} {f(yy)}Q{f(x+w*.5)} {f(yy+r.uniform(-14, 14))} {f(x+w)} {f(yy)}', '#5A3350', r.choice([3, 4, 5]), opacity=.3)
    for x, y, w, h, a, c in ((1420, 260, 700, 420, -7, '#7F9CC8'), (330, 930, 560, 300, 6, '#C8788A')):                   # tea towels
        t = lambda d: T(d, a, (x, y)); d = t(R(x-w/2, y-h/2, w, h, 8)); o += p(T(d, dx=8, dy=12), '#2C1838', opacity=.35) + clip(d, p(d, mix('#EBDCE4', '#8A5468', .2)) + ''.join(p(t(R(x-w/2+i*70, y-h/2, 34, h)), c, opacity=.4) for i in range(11)) + ''.join(p(t(R(x-w/2, y-h/2+i*70, w, 34)), c, opacity=.4) for i in range(7))) + line(t(R(x-w/2+14, y-h/2+14, w-28, h-28, 4)), '#FFF6EA', 3, stroke_dasharray='12 9', opacity=.6)
    for x, y, w, h, s in ((640, 760, 560, 190, 2), (1900, 560, 520, 230, 3), (1040, 330, 330, 130, 4), (90, 360, 300, 150, 5)):   # flour
        q = random.Random(s); blob = lambda k: S(*[(x+w*k*q.uniform(.78, 1.12)*math.cos(i*.45), y+h*k*q.uniform(.78, 1.12)*math.sin(i*.45)) for i in range(14)])
        o += p(blob(1), '#F0DCD8', opacity=.3) + p(blob(.82), '#F6E6E0', opacity=.4) + p(blob(.55), '#FFF6EE', opacity=.45) + ''.join(p(E(x+q.uniform(-1.2, 1.2)*w, y+q.uniform(-1.3, 1.3)*h, q.uniform(2, 7)), '#FFF0E6', opacity=.5) for _ in range(60))
    return o + glow(2000, 300, 800, '#FFA75E', .34, 560) + glow(420, 200, 700, '#DCE2FF', .26, 460)


def biscuit(x, y, r, c='#D9A064', k=0):
    d = E(x, y, r) if k == 0 else star(x, y, r*1.2, .56, 5, -80, .22) if k == 1 else T('M0 34C-40 4 -44 -30 -20 -34C-8 -36 -2 -28 0 -20C2 -28 8 -36 20 -34C44 -30 40 4 0 34Z', 8, (0, 0), r/30, dx=x, dy=y)
    q = random.Random(int(x)); top = ''.join(cel(E(x+q.uniform(-.56, .56)*r, y+q.uniform(-.56, .56)*r, r*.13), '#6A3F5A', 2, 1) for _ in range(8)) if k == 0 else line(T(d, 0, (x, y), .74), '#FFF0E6', r*.11) + ''.join(p(E(x+a*r*.3, y+b*r*.22, r*.07), '#E0607A') for a, b in ((-1, 0), (1, 0), (0, 1)))
    return soft(x+r*.2, y+r*.4, r*1.4, r*1.1, .34) + p(T(d, dy=r*.12), sh(c, .45)) + cel(d, c, r*.12, r*.08) + top


def egg(x, y, r, a): return soft(x+r*.3, y+r*.5, r*1.4, r*.9, .4) + cel(T(f'M{x} {y-r*1.25}C{x+r*.8} {y-r*1.2} {x+r} {y} {x+r*.9} {y+r*.3}C{x+r*.7} {y+r} {x-r*.7} {y+r} {x-r*.9} {y+r*.3}C{x-r} {y} {x-r*.8} {y-r*1.2} {x} {y-r*1.25}Z'.replace('  ', ' '), a, (x, y)), '#EBD2C4', r*.2, r*.1)


def cube(x, y, s): return soft(x+s*.3, y, s*.9) + p(P((x-s/2, y-s*.7), (x+s*.3, y-s*.7), (x+s*.3, y), (x-s/2, y)), '#D9C3D2') + p(P((x+s*.3, y-s*.7), (x+s*.56, y-s*.94), (x+s*.56, y-s*.22), (x+s*.3, y)), '#9C7F9E') + p(P((x-s/2, y-s*.7), (x-s*.22, y-s*.94), (x+s*.56, y-s*.94), (x+s*.3, y-s*.7)), '#FBEEE6')


def rolling_pin(x, y, L, a):
    t = lambda d: T(d, a, (x, y)); c = '#C08A66'
    return p(T(t(R(x-L/2, y-36, L, 72, 30)), dx=10, dy=24), '#2C1838', opacity=.4) + ''.join(cel(t(R(x+k*L/2+(-70 if k < 0 else 0), y-15, 70, 30, 14)), '#C8566A', 6, 4) for k in (-1, 1)) + cel(t(R(x-L/2, y-38, L, 76, 22)), c, 15, 9) + line(t(P((x-L*.4, y-14), (x+L*.3, y-14), close=False)), li(c, .5), 4, opacity=.5)


def whisk(x, y, s, a):
    t = lambda d: T(d, a, (x, y), s); c = '#B9C4DC'
    return ''.join(line(t(f'M{x} {y}C{x-q} {y-60} {x-q} {y-160} {x} {y-170}C{x+q} {y-160} {x+q} {y-60} {x} {y}'), c, 6*s) for q in (12, 40, 66)) + cel(t(R(x-14, y-4, 28, 130, 12)), '#5F93A8', 6*s, 4*s)


def things():
    o = rolling_pin(560, 230, 380, -9) + whisk(1170, 330, 1.1, 52) + egg(1390, 250, 52, 20) + egg(1490, 300, 48, -30) + biscuit(200, 900, 62) + biscuit(330, 960, 52, '#D9A064', 1) + biscuit(470, 890, 54, '#C98A5E', 2)
    for row, n in enumerate((4, 3, 2, 1)): o += ''.join(cube(1600+(i-(n-1)/2)*62, 960-row*46, 60) for i in range(n))
    o += cube(1450, 980, 56) + cube(90, 480, 54) + cube(148, 512, 50)
    x, y = 760, 380; o += glow(x, y-30, 170, '#FFCF85', .5) + soft(x+20, y+6, 110) + p(P((x-84, y), (x-10, y-112), (x+10, y-112), (x+84, y)), '#E0CCC0') + p(P((x+10, y-112), (x+84, y), (x+28, y)), '#A88398') + p(P((x, y-74), (x+24, y), (x-24, y)), '#FFD894')   # the tea-bag tent
    o += biscuit(1780, 270, 66, '#C98A5E') + biscuit(1000, 1010, 46, '#D9A064', 2)
    # towards the toaster everything is a little burnt
    for x, y, w, a in ((2270, 330, 190, 12), (1960, 980, 160, -10), (2060, 260, 150, -14)):
        t = lambda d: T(d, a, (x, y)); d = t(RP([(x-w/2, y+w*.46), (x-w/2, y-w*.2), (x-w*.56, y-w*.4), (x-w*.3, y-w*.54), (x+w*.3, y-w*.54), (x+w*.56, y-w*.4), (x+w/2, y-w*.2), (x+w/2, y+w*.46)], w*.12))
        o += soft(x+14, y+w*.4, w*.8, w*.4, .5) + cel(d, '#7A4650', 9, 5) + p(T(d, 0, (x, y), .82), '#B0705A') + p(T(d, 0, (x+6, y+8), .56), '#5A3046', opacity=.7)
    return o
