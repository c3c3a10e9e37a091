"""Inside the castle: a long hall of wooden bricks where matches burn for torches."""
from scenery import *

BRICKS = ['#4F6A9A', '#5C6CA8', '#5A5E98', '#6A76B0']


def masonry(y0, y1, seed, base, o=.5):
    r = random.Random(seed); q = ''
    for j, y in enumerate(range(y0, y1, 58)):
        x = -80+(j % 2)*60
        while x < W: w = r.choice([96, 120, 120, 150]); c = mix(r.choice(BRICKS), base, o); q += p(R(x+2, y+2, w-4, 54, 7), c) + p(R(x+8, y+5, w-16, 5, 2), li(c, .3), opacity=.5); x += w
    return q


def hall():
    o = p(R(0, 0, W, HT), '#26305E') + masonry(-20, 640, 3, '#3C5286', .55)
    for x, k in ((620, 1), (1200, 1.3), (1780, 1)):                         # lancets of coloured sweet paper
        w, h = 110*k, 300*k; y = 400; d = f'M{f(x-w/2)} {y}L{f(x-w/2)} {f(y-h*.6)}Q{f(x-w/2)} {f(y-h*.9)} {x} {f(y-h)}Q{f(x+w/2)} {f(y-h*.9)} {f(x+w/2)} {f(y-h*.6)}L{f(x+w/2)} {y}Z'
        cells = ''.join(p(P((x-w/2+a*w/3, y-b*h/7), (x-w/2+(a+1)*w/3, y-b*h/7), (x-w/2+(a+1)*w/3, y-(b+1)*h/7), (x-w/2+a*w/3, y-(b+1)*h/7)), ['#6FC0C8', '#7F9CE0', '#B48AD0', '#8FD0B4', '#E0A8B8'][(a*2+b*3+int(x)) % 5]) for a in range(3) for b in range(7))
        o += glow(x, y-h*.5, 300*k, '#B4E4FF', .5) + clip(d, cells + p(star(x, y-h*.62, w*.34, .45, 4), '#F6EBC0', opacity=.9) + ''.join(p(R(x-w/2+a*w/3-2.5, y-h, 5, h), '#26305E') for a in (1, 2)) + ''.join(p(R(x-w, y-b*h/7-2, 2*w, 4), '#26305E') for b in range(7)))
        o += line(d, '#26305E', 20) + line(d, '#8296C8', 11) + beam((x-w/2, x+w/2, y-h*.7), (x-w*2.4-120, x+w*1.2-120, 780), '#C4ECFF', .08, 120, 760, 4)
    return o


def torch(x, y, s=1):
    """A match in a brass holder."""
    fl = 'M0 -64C6 -40 36 -22 34 10C32 34 18 46 0 46C-18 46 -34 34 -34 10C-34 -12 -10 -30 0 -64Z'
    return (glow(x, y-30*s, 300*s, '#FFA85A', .55) + p(T(R(-7, 20, 14, 130, 4), 0, (0, 0), s, dx=x, dy=y), '#D8A878') + p(T(R(-24, 104, 48, 18, 7), 0, (0, 0), s, dx=x, dy=y), '#B88A54') + p(T(R(-24, 104, 48, 6, 3), 0, (0, 0), s, dx=x, dy=y), '#F0D08A') +
            p(T(fl, 0, (0, 0), s, dx=x, dy=y), '#FF8A4A') + p(T(fl, 0, (0, 0), s*.7, dx=x, dy=y+9*s), '#FFBE5C') + p(T(fl, 0, (0, 0), s*.4, dx=x, dy=y+19*s), '#FFF0B8'))


def pillars():
    o = ''
    for x in (-20, 380, 900, 1500, 2020, 2420):                             # cotton reels on top of each other
        o += cast(x, 630, 130, 20, .6)
        for i, y in enumerate(range(620, -60, -152)):
            c = ['#8A5C8E', '#4F8A96', '#A8707E', '#5E6CB0'][(i+x//100) % 4]
            o += shape(R(x-50, y-128, 100, 108), [(0, mix(c, '#3C4C88', .25)), (1, mix(c, '#3C4C88', .25))], 0, 1) + ''.join(line(P((x-48, y-118+j*13), (x+48, y-122+j*13), close=False), li(c, .35), 3, opacity=.4) for j in range(8)) + p(R(x+18, y-128, 32, 108), '#2A2A64', opacity=.35) + p(R(x-46, y-128, 9, 108), '#DCE4FF', opacity=.24)
            o += bar(x-72, y-24, 144, 26, '#9A7C8C', 9) + bar(x-72, y-150, 144, 26, '#8A6E84', 9)
    for x, c in ((640, '#8E3E6A'), (1200, '#3E6A96'), (1760, '#8E3E6A')):   # long banners
        if x == 1200: continue
        d = P((x-62, 60), (x+62, 60), (x+62, 356), (x, 312), (x-62, 356)); o += p(d, c) + p(R(x-62, 60, 18, 280), li(c, .3), opacity=.6) + line(P((x-50, 66), (x-50, 336), (x, 296), (x+50, 336), (x+50, 66), close=False), '#F0D08A', 4, stroke_dasharray='12 9', opacity=.8) + bar(x-74, 46, 148, 18, '#B88A54') + p(RP([(x-30, 216), (x-36, 160), (x-14, 182), (x, 148), (x+14, 182), (x+36, 160), (x+30, 216)], 4), '#F0D08A')
    o += torch(380, 250) + torch(900, 270, .9) + torch(1500, 270, .9) + torch(2020, 250)
    # the throne at the far end is a matchbox on end, and it is empty
    x = 1200
    o += p(RP([(x-190, 640), (x-150, 560), (x+150, 560), (x+190, 640)], 8), '#6A5A94') + p(R(x-150, 556, 300, 9, 4), '#A898C8') + cel(RP([(x-84, 566), (x-84, 380), (x-50, 344), (x, 326), (x+50, 344), (x+84, 380), (x+84, 566)], 10), '#B0607A', 14, 8) + p(R(x-58, 392, 116, 110, 16), '#D98E92') + ''.join(p(E(x+a, b, 5), '#F0D08A') for a in (-28, 0, 28) for b in (420, 450, 480))
    o += cel(R(x-104, 486, 40, 84, 12), '#C89A5E', 7, 4) + cel(R(x+64, 486, 40, 84, 12), '#C89A5E', 7, 4) + cel(R(x-74, 500, 148, 34, 12), '#D98E92', 6, 4) + p(star(x, 350, 17, .5), '#F0D08A')
    return o + fade(380, 630, '#7F9CD8', 0, .38)


def rubble():
    o = ''; r = random.Random(4)
    o += shape(R(0, 560, W, 80), [(0, '#5A6AA4'), (1, '#3C447E')], 560, 640) + p(R(0, 556, W, 8), '#9CAEDC')
    for x, s, c, a, k in ((120, 90, '#5E7CB8', -4, 0), (214, 80, '#A86C88', 6, 1), (166, 74, '#C2966A', 3, 2), (2170, 92, '#A86C88', 4, 3), (2272, 84, '#5E7CB8', -5, 0), (2226, 70, '#C2966A', -8, 1), (560, 52, '#5E7CB8', 14, 2), (1830, 54, '#C2966A', -12, 0)): o += block(x, 596-(84 if s in (74, 70) else 0), s, c, a, k)
    for x, w in ((700, 150), (1600, 150)):                                  # chests along the wall
        o += p(R(x, 520, w, 74, 8), '#8A5C74') + p(f'M{x} 526C{x} 490 {x+20} 478 {x+40} 478L{x+w-40} 478C{x+w-20} 478 {x+w} 490 {x+w} 526Z', '#A8738A') + ''.join(p(R(x+a, 480, 13, 114), '#D0A468') for a in (20, w-33)) + bar(x-5, 520, w+10, 14, '#D0A468') + p(R(x+w/2-13, 514, 26, 30, 6), '#F0D08A')
    return o + fade(570, 630, '#232A5C', 0, .5)


def flags():
    d = R(0, 596, W, HT); o = shape(d, [(0, '#8496C0'), (.3, '#6474A8'), (1, '#2C3266')], 596, 1080) + p(R(0, 592, W, 8), '#B4C4E4'); q = ''
    r = random.Random(12); ys = rows(600, 20, 1.2)
    for i, (a, b) in enumerate(zip(ys, ys[1:])):                            # flagstones, no two alike
        xs = [j*190+(95 if i % 2 else 0)+r.uniform(-34, 34) for j in range(-22, 24)]
        for x0, x1 in zip(xs, xs[1:]):
            t = [joint(1200+x0, a), joint(1200+x1, a), joint(1200+x1, b), joint(1200+x0, b)]
            if max(t) < -10 or min(t) > W+10: continue
            g_ = 2+(a-596)*.01; c = r.choice(['#A9B8DC', '#7F8CC0', '#5A669C', '#8E84B8']); d_ = RP([(t[0]+g_, a+g_*.5), (t[1]-g_, a+g_*.5), (t[2]-g_, b-g_*.5), (t[3]+g_, b-g_*.5)], 3+(a-596)*.03)
            q += p(d_, c, opacity=.3) + line(P((t[0]+g_*3, a+g_), (t[1]-g_*3, a+g_), close=False), '#E2ECFF', 1.5+(a-596)*.006, opacity=.2)
    w = lambda y: 130+(y-596)*.62                                           # a carpet from the throne widens into a round
    run = P((1200-w(596), 596), (1200+w(596), 596), (1200+w(1080), 1080), (1200-w(1080), 1080))
    q += p(run, '#8E4A78', opacity=.42) + p(oval(560), '#8E4A78', opacity=.6) + line(oval(536), '#F0D08A', 6, opacity=.42) + line(oval(512), '#F0D08A', 2.6, opacity=.42) + p(oval(430), '#B46A8A', opacity=.34)
    for i in range(20): t = i*math.pi/10; q += p(E(1200+470*math.cos(t), 830+127*math.sin(t), 15, 5), '#F0D08A', opacity=.38)
    crown = [(-200, 70), (-250, -40), (-110, 6), (0, -74), (110, 6), (250, -40), (200, 70)]
    q += p(RP([(1200+a, 832+b*.8) for a, b in crown], 10), '#F0D08A', opacity=.3) + ''.join(p(E(1200+a, 832+b*.8, 17, 7), '#F0D08A', opacity=.4) for a, b in ((-250, -52), (0, -88), (250, -52)))
    for x in (380, 900, 1500, 2020): q += glow(x, 690, 330, '#FFB060', .3, 100)
    return o + clip(d, q + fade(850, 1080, '#191C48', 0, .6) + sides('#191C48'))


def near():
    r = random.Random(8); o = shade_foot('#12153A')
    for i in range(32):
        x = i*77-20; h = low(x)*r.uniform(.5, .95); c = r.choice(['#28305E', '#222852', '#303A6C']); t = r.uniform(-7, 7)
        o += p(T(R(x, 1080-h, 82, h+40, 7), t, (x+40, 1080)), c) + p(T(R(x+6, 1082-h, 68, 5, 3), t, (x+40, 1080)), '#6C82BE', opacity=.5)
    for x, k in ((50, 1), (2350, -1)):                                      # a chain of paper clips hangs in each corner
        for i in range(6): o += line(R(x-13, 700+i*56, 26, 66, 13), '#4A5A94', 7, opacity=.85)
    return o


LAYERS = {'1-hall': hall, '2-pillars': pillars, '3-rubble': rubble, '4-flags': flags, '5-near': near}
