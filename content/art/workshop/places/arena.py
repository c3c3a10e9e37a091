"""The Playroom Arena: a circus tent with lamps on every rope, and the whole shelf has come to watch."""
from scenery import *

TOP = (1200, -260)                                                      # where the canvas meets the mast


def tent():
    o = shape(R(0, 0, W, HT), [(0, '#173A66'), (1, '#2F6F94')], 0, 620)
    n = 22
    for i in range(n):
        a, b = -1700+i*5800/n, -1700+(i+1)*5800/n
        if i % 2: o += shape(P(TOP, (a, 700), (b, 700)), [(0, '#8FA6CC'), (.5, '#7F8FC4'), (1, '#5E6AA8')], 0, 600)
        o += line(P(TOP, (b, 700), close=False), '#12284E', 4, opacity=.4)
    o += glow(1200, 60, 900, '#CFE4FF', .4, 460)
    d = 'M-20 330'                                                          # the valance, scalloped
    for i in range(21): x = -20+i*120; d += f'Q{x+60} 404 {x+120} 330'
    o += p(d+'L2500 290L-20 290Z', '#B8586E') + line(d, '#F0C27E', 9) + p(R(-20, 284, 2460, 16), '#8A3C60') + p(R(-20, 284, 2460, 5), '#E08A8E')
    o += ''.join(p(star(40+i*120, 332, 15, .5), '#F0C27E', opacity=.9) for i in range(21))
    r = random.Random(4)
    for a, b, h in ((-40, 700, 190), (700, 1700, 130), (1700, 2440, 190)):                         # ropes with lamps
        Q = lambda t: ((1-t)**2*a+2*t*(1-t)*(a+b)/2+t*t*b, (1-t)**2*60+2*t*(1-t)*(60+h)+t*t*60); m = int((b-a)/88)
        o += line(S(*[Q(i/12) for i in range(13)], close=False), '#12284E', 5)
        for i in range(1, m): x, y = Q(i/m); c = ['#FFD27A', '#FF9A8A', '#9CE8D0', '#FFE9A8', '#C9A8F8'][i % 5]; o += glow(x, y+20, 52, c, .6) + p(R(x-5, y, 10, 10, 2), '#12284E') + p(E(x, y+20, 10, 13), c) + p(E(x-3, y+16, 3, 4), '#FFFFFF', opacity=.8)
    return o


HEADS = ('bear', 'rabbit', 'robot', 'cone', 'doll', 'cat')


def guest(x, y, s, kind, c):
    """Somebody in the audience: no face, only a shape that one knows."""
    q = p(S((x-26*s, y+50*s), (x-24*s, y+16*s), (x, y+6*s), (x+24*s, y+16*s), (x+26*s, y+50*s)), sh(c, .18)); head = p(E(x, y-10*s, 24*s, 22*s), c)
    gleam = line(f'M{f(x-17*s)} {f(y-16*s)}Q{f(x-13*s)} {f(y-27*s)} {f(x-2*s)} {f(y-28*s)}', li(c, .4), 3*s, opacity=.7)
    if kind == 'bear': head = p(E(x-18*s, y-29*s, 10*s), c) + p(E(x+18*s, y-29*s, 10*s), c) + head
    if kind == 'rabbit': head = p(T(E(x-9*s, y-46*s, 7*s, 22*s), -8, (x, y)), c) + p(T(E(x+10*s, y-46*s, 7*s, 22*s), 12, (x, y)), c) + head
    if kind == 'cat': head = p(P((x-23*s, y-12*s), (x-20*s, y-42*s), (x-2*s, y-28*s)), c) + p(P((x+23*s, y-12*s), (x+20*s, y-42*s), (x+2*s, y-28*s)), c) + head
    if kind == 'robot': head = p(R(x-23*s, y-32*s, 46*s, 40*s, 7*s), c) + line(P((x, y-32*s), (x, y-46*s), close=False), c, 4*s) + p(E(x, y-48*s, 6*s), '#F0C27E', opacity=.8)
    if kind == 'cone': head += p(P((x-19*s, y-24*s), (x+19*s, y-24*s), (x+4*s, y-64*s)), li(c, .2)) + p(E(x+4*s, y-64*s, 5*s), '#F0C27E', opacity=.8)
    if kind == 'doll': head = p(E(x-25*s, y-4*s, 9*s, 15*s), c) + p(E(x+25*s, y-4*s, 9*s, 15*s), c) + head
    return q + head + gleam


def stands():
    r = random.Random(17); o = ''
    # masts with streamers
    for x in (470, 1930):
        o += bar(x-15, -20, 30, 700, '#6F7FB8', edge=8) + ''.join(p(P((x-15, 40+i*70), (x+15, 16+i*70), (x+15, 42+i*70), (x-15, 66+i*70)), '#B8586E', opacity=.85) for i in range(9))
    for k, (y, s, n, c0) in enumerate(((402, .92, 33, '#4C5E9C'), (452, 1.06, 28, '#51558F'), (508, 1.22, 24, '#544A82'))):
        o += shape(R(0, y-8, W, 120), [(0, '#34508A'), (1, '#27386E')], y, y+90)
        for i in range(n):
            x = (i+.5+(k % 2)*.4)*W/n+r.uniform(-12, 12); c = mix(c0, r.choice(['#9A6CA8', '#5C9AB0', '#B0788A', '#6A78C8']), .42); o += guest(x, y-8+r.uniform(-9, 5), s, r.choice(HEADS), c)
            if r.random() < .16: a = r.choice([-1, 1]); o += line(P((x+22*s*a, y+12), (x+40*s*a, y-40*s), close=False), c, 9*s) + (p(P((x+40*s*a, y-66*s), (x+40*s*a+36*s, y-56*s), (x+40*s*a, y-42*s)), r.choice(['#F0C27E', '#E08A8E', '#8FD0C4'])) + line(P((x+40*s*a, y-40*s), (x+40*s*a, y-68*s), close=False), '#E6D2B4', 3))
        o += bar(-10, y+30, W+20, 26, '#5C6CAE', edge=6) + (''.join(p(R(40+i*150, y+34, 80, 5, 2), '#8FA0DC', opacity=.5) for i in range(16)))
    # the box of honour, between the stands
    x = 1200
    o += cel(R(x-190, 330, 380, 240, 18), '#8A4A78', 14, 8) + p(R(x-166, 376, 332, 110, 10), '#2C2A5E') + glow(x, 430, 170, '#FFD27A', .5, 90) + guest(x-96, 446, 1.2, 'doll', '#8E6CA8') + guest(x+96, 446, 1.2, 'rabbit', '#6C86B8') + guest(x, 440, 1.5, 'bear', '#A87C84')
    o += p(RP([(x-22, 400), (x-26, 372), (x-10, 384), (x, 364), (x+10, 384), (x+26, 372), (x+22, 400)], 2), '#F0C27E') + p(R(x-200, 480, 400, 26, 8), '#C9909A') + p(R(x-200, 480, 400, 7, 4), '#F0C9B4')
    d = 'M1000 340'
    for i in range(8): d += f'Q{1025+i*50} 396 {1050+i*50} 340'
    o += p(d+'L1400 306L1000 306Z', '#C96A78') + ''.join(p(f'M{1050+i*100} 340Q{1075+i*100} 396 {1100+i*100} 340L{1100+i*100} 306L{1050+i*100} 306Z', '#F0D8C0') for i in range(4)) + p(star(x, 540, 30, .5), '#F0C27E')
    # two followspots
    for a, b, c in ((430, 860, '#FFE3A0'), (1970, 1540, '#BFE8FF')): o += beam((a-14, a+14, -20), (b-330, b+330, 760), c, .09, -20, 760, 5)
    return o + fade(430, 620, '#7FA6D8', 0, .34)


def ring():
    o = ''
    y = lambda x: 566-26*((x-1200)/1200)**2
    d = S(*[(x, y(x)-34) for x in range(-40, W+80, 80)], close=False) + ''.join(f'L{x} {f(y(x)+60)}' for x in (2440, 1200, -40)) + 'Z'
    o += shape(d, [(0, '#C86478'), (.6, '#A04A70'), (1, '#74386A')], 500, 630)
    for x in range(0, W, 150):                                              # panels with stars, drummed in brass
        o += clip(R(x+8, 480, 134, 160, 10), shape(R(x+8, y(x+75)-16, 134, 70, 10), [(0, '#F0DCCB' if (x//150) % 2 else '#5C86B8'), (1, '#B89AB0' if (x//150) % 2 else '#44558E')], 530, 620)) + p(star(x+75, y(x+75)+18, 23, .5), '#C86478' if (x//150) % 2 else '#F0C27E')
    top = S(*[(x, y(x)-36) for x in range(-40, W+80, 80)], close=False)
    o += line(top, '#7A4A5A', 26) + line(top, '#D9A45E', 19) + line(T(top, dy=-5), '#FFE3A0', 5, opacity=.9)
    for x in range(30, W, 75): o += glow(x, y(x)-36, 34, '#FFE3A0', .7) + p(E(x, y(x)-36, 8), '#FFF3C8')
    return o + fade(580, 630, '#3A2458', 0, .4)


def sawdust():
    y = lambda x: 602-12*((x-1200)/1200)**2
    d = hill(y, step=80); o = shape(d, [(0, '#D6B08A'), (.28, '#B08A86'), (1, '#4A3A70')], 590, 1080); q = ''
    r = random.Random(3)
    for _ in range(520): yy = 606+474*r.random()**1.4; s = .4+(yy-600)/300; x = r.uniform(0, W); a = r.uniform(-.5, .5); q += line(P((x, yy), (x+9*s*math.cos(a), yy+4*s*math.sin(a)), close=False), r.choice(['#FFE9C4', '#FFE9C4', '#5C3E70']), 1.6+1.6*s, opacity=.26)
    for rx, w, c, op in ((640, 22, '#5E78B0', .4), (606, 5, '#FFE9C4', .45), (470, 5, '#FFE9C4', .4)): q += line(oval(rx), c, w, opacity=op)
    q += p(oval(590), '#A4627C', opacity=.28)
    for i in range(24): t = i*math.pi/12; q += p(P(*[(1200+a*math.cos(t+b), 830+a*.27*math.sin(t+b)) for a, b in ((486, -.09), (588, -.09), (588, .045), (486, .045))]), '#FFE9C4' if i % 2 else '#5E78B0', opacity=.28)
    q += p(lying_star(440, 5, .46), '#FFE3B0', opacity=.34) + p(lying_star(330, 5, .46), '#B8586E', opacity=.34) + p(oval(70), '#FFE3B0', opacity=.4)
    q += glow(800, 770, 620, '#FFEFC0', .36, 160) + glow(1600, 770, 620, '#CFEBFF', .36, 160)
    return o + clip(d, q + fade(850, 1080, '#1F2150', 0, .6) + sides('#1F2150', .6))


def near():
    """The first row stands up when it gets exciting."""
    r = random.Random(23); o = shade_foot('#141A42')
    for c, hi, n, k in (('#2C3A72', '#5C78B8', 26, 1.0), ('#1F2656', '#4A5E9C', 24, .62)):
        for i in range(n):
            x = (i+.5)*W/n+r.uniform(-18, 18); h = low(x)*k; o += guest(x, 1086-h*.62, 1.7, r.choice(HEADS), c)
    for x, c in ((70, '#7A3A62'), (2320, '#2F5C86')): o += line(P((x, 1080), (x+26, 850), close=False), '#2C3A72', 14) + p(S((x+26, 850), (x+90, 836), (x+150, 862), (x+146, 920), (x+84, 900), (x+20, 914)), c) + p(star(x+84, 876, 20, .5), '#F0C27E', opacity=.5)
    return o


LAYERS = {'1-tent': tent, '2-stands': stands, '3-ring': ring, '4-sawdust': sawdust, '5-near': near}
