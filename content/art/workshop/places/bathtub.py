"""Bathtub Bay: a moonlit sea between the tiles, a night-light for a lighthouse, a beach of terry cloth."""
from scenery import *

SEA = 404                                                               # the horizon


def tiles():
    o = shape(R(0, 0, W, HT), [(0, '#1E3E68'), (.55, '#3A7C98'), (1, '#3A7C98')], 0, 620)
    r = random.Random(8)
    for j, y in enumerate(range(-30, 420, 92)):
        for i in range(-1, 19):
            x = i*136 + (68 if j % 2 else 0); c = r.choice(['#5FA8BC', '#4F95B0', '#78BCC8', '#4F95B0', '#5FA8BC'])
            o += p(R(x+4, y+4, 128, 84, 9), c, opacity=r.choice([.16, .2, .26])) + p(R(x+10, y+8, 90, 5, 2), '#D2F2F6', opacity=.16)
    o += p(R(0, 330, W, 26), '#7FC0C8', opacity=.55) + ''.join(p(star(x, 343, 10, .45, 4), '#E6F6EC', opacity=.6) for x in range(30, W, 68))
    # the porthole and the moon's way across the water
    x, y, q = 1010, 176, 170
    o += glow(x, y, 620, '#B8E6FF', .45, 420) + clip(E(x, y, q), shape(E(x, y, q), [(0, '#1B2E70'), (1, '#5E9AD6')], 0, 350) + stars(x-q, 0, x+q, 260, 30, 5) + moon(x+34, y-18, 78) +
         p(S((x-190, y+130), (x-110, y+78), (x-30, y+110), (x+60, y+84), (x+190, y+130), (x, y+220)), '#8CB8EA', opacity=.6))
    o += line(E(x, y, q+12), '#2E5A80', 36) + line(E(x, y, q+10), '#9CC8D6', 26) + line(E(x-2, y-3, q+17), '#DDF6F6', 5, opacity=.8)
    for i in range(8): t = i*math.pi/4+.4; o += p(E(x+(q+11)*math.cos(t), y+(q+11)*math.sin(t), 7), '#4C7E9C') + p(E(x+(q+11)*math.cos(t)-1, y+(q+11)*math.sin(t)-2, 4), '#E6FAFA')
    o += towels(1640) + towels(250, -1)
    d = R(0, SEA, W, 300); o += shape(d, [(0, '#7FD0DC'), (.16, '#4FA4C4'), (1, '#2E6C9E')], SEA, 640)
    r = random.Random(3); q = ''
    for _ in range(130): y = r.uniform(SEA+6, 620); s = .4+(y-SEA)/120; a = r.uniform(0, W); q += line(f'M{f(a)} {f(y)}Q{f(a+22*s)} {f(y-5*s)} {f(a+46*s)} {f(y)}', '#CFF4F2', 2+s, opacity=.3)
    for i in range(17): y = SEA+5+i*11; w = 66+i*13+r.uniform(-30, 30); q += p(E(1030+r.uniform(-14, 14), y, w, 3.4+i*.16), '#F4F8DC', opacity=.55 - i*.016)
    return o + clip(d, q)


def towels(x, k=1):
    """A rail with two towels, and their stripes."""
    o = bar(x-10, 60, 420, 15, '#9CC8D6')
    for a, w, h, c, d in ((40, 150, 236, '#5D6FB4', '#9FB0E6'), (210, 140, 190, '#B07FA4', '#E3B9CC')):
        o += p(R(x+a, 56, w, h, 12), c) + p(R(x+a, 56, w*.2, h, 10), li(c, .3), opacity=.6) + p(R(x+a+w*.74, 60, w*.26, h-4, 8), sh(c, .35), opacity=.7)
        o += ''.join(p(R(x+a, 56+h-q, w, 12), d, opacity=.8) for q in (72, 48)) + ''.join(line(P((x+a+8+i*13, 56+h-4), (x+a+8+i*13, 56+h+10), close=False), d, 5) for i in range(int(w/13)))
    return o


def foam(x, y, w, n, seed, c='#DDF2F6', low_='#8FBFDA'):
    """An island of suds that floats at the height y."""
    r = random.Random(seed); balls = []
    for i in range(n): t = (i+.5)/n*2-1; q = w*.17*(1.3-abs(t))*r.uniform(.8, 1.15); balls.append((x+t*w*.5, y-q*.5-(1-t*t)*w*.1*r.uniform(.4, 1.2), q))
    body = ''.join(p(E(a, b, q), low_) for a, b, q in balls) + ''.join(p(E(a-q*.1, b-q*.13, q*.88), c) for a, b, q in balls)
    gleam = ''.join(line(f'M{f(a-q*.5)} {f(b-q*.2)}Q{f(a-q*.4)} {f(b-q*.6)} {f(a)} {f(b-q*.62)}', '#FFFFFF', q*.12+1, opacity=.8) for a, b, q in balls[::2])
    return clip(R(x-w, y-w, 2*w, w), body + gleam) + p(E(x, y, w*.62, 7), '#E8FBF8', opacity=.65)


def bay():
    o = ''
    # the duck, as large as a hill, sleeps out in the bay
    x, y, c = 560, 500, '#D9B45E'
    o += p(E(x-10, y+10, 216, 14), '#1E4C7C', opacity=.4)
    body = S((x-206, y-118), (x-150, y-98), (x-70, y-84), (x+20, y-100), (x+112, y-92), (x+158, y-44), (x+150, y+14), (x+60, y+44), (x-90, y+44), (x-176, y-4))
    o += clip(R(x-300, y-400, 600, 408), cel(E(x+64, y-128, 78, 74), c, 14, 8, shade='#96706C', light='#F6E2A0') + cel(body, c, 20, 9, shade='#96706C', light='#F6E2A0') +
              cel(S((x-136, y-62), (x-50, y-72), (x+34, y-56), (x+20, y-20), (x-40, y-4), (x-104, y-20)), '#C9A25C', 8, 5, shade='#8A6468', light='#F0D890') +
              cel(S((x+124, y-134), (x+186, y-132), (x+192, y-114), (x+136, y-98)), '#D9825E', 7, 3) + line(f'M{x+74} {y-142}Q{x+88} {y-130} {x+102} {y-142}', '#4A3560', 6))
    # the lighthouse: a night-light on a soap dish
    x, y = 1730, 470
    o += glow(x, 186, 460, '#FFD98C', .55, 400)
    name, gradient = lg([(0, '#FFE6A0', .5), (1, '#FFE6A0', 0)], x, 0, x-900, 0, True)
    o += f'<defs>{gradient}</defs>' + p(P((x-30, 176), (x-30, 200), (x-920, 330), (x-920, 120)), f'url(#{name})')
    o += cel(RP([(x-74, y+30), (x-50, 236), (x+50, 236), (x+74, y+30)], 8), '#C9D6E6', 18, 8, shade='#7F93BC', extra=''.join(p(P((x-90, a), (x+90, a-16), (x+90, a+22), (x-90, a+38)), '#C8788A', opacity=.85) for a in (270, 350, 430)))
    o += p(R(x-66, 222, 132, 18, 8), '#5C7CA8') + p(R(x-66, 222, 132, 6, 4), '#A9CBE4') + p(R(x-38, 150, 76, 74, 10), '#FFE9A8') + p(E(x, 188, 20, 26), '#FFFFFF', opacity=.8)
    o += ''.join(p(R(x+a, 150, 7, 74), '#B4834E') for a in (-38, -4, 31)) + cel(P((x-54, 152), (x, 92), (x+54, 152)), '#C8788A', 8, 4) + p(E(x, 88, 9), '#F0D08A')
    o += cel(S((x-170, y+30), (x-120, y+2), (x, y-6), (x+130, y+2), (x+176, y+30), (x+90, y+58), (x-90, y+58)), '#B9A3C4', 12, 7)
    # a paper boat and suds
    o += ship(1240, 476, 1) + ship(930, 440, .5) + foam(170, 470, 260, 7, 2) + foam(1420, 452, 170, 6, 6) + foam(2150, 486, 330, 9, 4) + foam(2330, 440, 150, 5, 9) + foam(830, 500, 130, 5, 12)
    for a, b, q in ((400, 250, 26), (452, 180, 15), (1130, 300, 18), (1480, 240, 30), (1536, 160, 14), (2060, 270, 36), (2010, 180, 18), (2240, 130, 24)): o += bubble(a, b, q)
    return o + fade(420, 600, '#A9E2E6', 0, .32)


def ship(x, y, s):
    q = lambda *a: P(*[(x+u*s, y+v*s) for u, v in a])
    return p(E(x, y+6*s, 96*s, 8*s), '#1E4C7C', opacity=.35) + p(q((-86, -40), (86, -40), (50, 4), (-50, 4)), '#B7C6EE') + p(q((-36, -40), (0, -112), (36, -40)), '#E2E9FB') + p(q((0, -112), (36, -40), (0, -40)), '#95A6D8') + p(q((-86, -40), (0, -22), (-50, 4)), '#D2DCF6')


def bubble(x, y, r): return p(E(x, y, r), '#D8F6FA', opacity=.18) + line(E(x, y, r), '#E6FBFA', 2.6, opacity=.6) + line(f'M{f(x-r*.6)} {f(y-r*.1)}Q{f(x-r*.5)} {f(y-r*.6)} {f(x-r*.05)} {f(y-r*.64)}', '#FFFFFF', 4, opacity=.8)


def palm(x, y, h, c, lean=1):
    """A toothbrush that grows on the beach, its bristles in the wind."""
    top = (x+h*.2*lean, y-h); o = line(f'M{f(x)} {f(y)}Q{f(x-h*.05*lean)} {f(y-h*.5)} {f(top[0])} {f(top[1])}', sh(c, .3), 20) + line(f'M{f(x-3)} {f(y)}Q{f(x-h*.05*lean-3)} {f(y-h*.5)} {f(top[0]-3)} {f(top[1])}', li(c, .25), 11)
    for i in range(9): a = math.radians(-172+i*20.5); n = h*(.34+.05*(i % 2)); o += line(f'M{f(top[0])} {f(top[1])}Q{f(top[0]+n*.7*math.cos(a))} {f(top[1]+n*.9*math.sin(a)-6)} {f(top[0]+n*math.cos(a)*1.1)} {f(top[1]+n*math.sin(a)+n*.34)}', ['#7FC7BE', '#A9E0CE', '#5FA8B0'][i % 3], 9)
    return o + p(E(*top, 13), li(c, .4))


def sponge(x, y, w, h, c):
    r = random.Random(int(x)); d = S((x-w/2, y), (x-w*.46, y-h*.7), (x-w*.2, y-h), (x+w*.16, y-h*.94), (x+w*.44, y-h*.66), (x+w/2, y), (x, y+8))
    holes = ''.join(p(E(x+r.uniform(-.42, .42)*w, y-r.uniform(.08, .85)*h, r.uniform(4, 11), r.uniform(3, 8)), sh(c, .38)) for _ in range(13))
    return cel(d, c, w*.08, w*.04, extra=holes)


def shore():
    y = lambda x: 552+10*math.sin(x/260)+6*math.sin(x/90)
    o = ''
    for k, (dy, c, op) in enumerate(((-26, '#7FD0D4', .5), (-10, '#BDEEE8', .7), (2, '#F2FCF6', .95))): o += p(hill(lambda x: y(x)+dy+5*math.sin(x/60+k*2)), c, opacity=op)
    o += shape(hill(lambda x: y(x)+16), [(0, '#A39AB4'), (.4, '#B6A6B4'), (1, '#A394AE')], 560, 660)
    o += palm(150, 590, 240, '#D98A94') + palm(262, 586, 170, '#7F9ED0', -1) + palm(2210, 590, 230, '#8FC4B0', -1) + palm(2080, 584, 150, '#D9B06E')
    o += sponge(420, 590, 130, 66, '#C4AD7C') + sponge(1940, 590, 170, 88, '#B893AC') + sponge(1560, 580, 90, 44, '#C4AD7C')
    x = 980                                                                # a bar of soap, washed ashore
    return o + cel(R(x, 536, 170, 52, 24), '#B4A7D8', 11, 7) + line(R(x+18, 546, 132, 28, 14), '#8C7CBC', 4, opacity=.6) + foam(x+170, 588, 90, 5, 3) + fade(580, 630, '#3E3C70', 0, .4)


def beach():
    top = lambda x: 592+6*math.sin(x/170)
    d = hill(top, step=40); o = ''
    r = random.Random(7)
    for x in range(-10, W+10, 12): o += line(P((x, top(x)+4), (x+r.uniform(-5, 5), top(x)-6-r.uniform(0, 7)), close=False), r.choice(['#CDB9B4', '#BBA7AE', '#D8C6BA']), 7)
    o += shape(d, [(0, '#CDB6B0'), (.3, '#AE98A8'), (1, '#544C82')], 590, 1080); q = ''
    ys = rows(604, 7, 1.055)
    for j, (y, n) in enumerate(zip(ys, ys[1:])):                           # loops of terry cloth
        k = n-y; q += line(f'M{f(-20-(j % 2)*k)} {f(y)}L{W+20} {f(y)}', '#FFF0DA', k*.34, opacity=.2, stroke_dasharray=f'0 {f(k*1.5)}') + line(f'M{f(-20-(j % 2)*k)} {f(y+k*.3)}L{W+20} {f(y+k*.3)}', '#4A3E78', k*.3, opacity=.14, stroke_dasharray=f'0 {f(k*1.5)}')
    for y, h, c, op in ((630, 12, '#6FB6C0', .5), (650, 5, '#6FB6C0', .5), (988, 26, '#4F90B4', .4), (1026, 10, '#4F90B4', .4)): q += p(R(0, y, W, h), c, opacity=op)
    wave = lambda rx, ry, n, a: P(*[(CENTRE[0]+rx*(1+a*math.sin(n*t))*math.cos(t), CENTRE[1]+ry*(1+a*math.sin(n*t))*math.sin(t)) for t in [i*math.pi/160 for i in range(320)]])
    q += p(wave(540, 146, 24, .025), '#5F9FB8', opacity=.42) + p(wave(500, 135, 24, .025), '#C6B2B4', opacity=.4) + line(oval(440), '#F2E4CC', 5, opacity=.45) + p(oval(420), '#6FAEC0', opacity=.26)
    for i in range(9):                                                     # a shell, woven in
        a = math.radians(-160+i*17.5); q += p(S((1200, 906), (1200+300*math.cos(a-.1), 906+150*math.sin(a-.1)), (1200+340*math.cos(a), 906+168*math.sin(a)), (1200+300*math.cos(a+.1), 906+150*math.sin(a+.1))), '#F4E2CE', opacity=.3)
    q += p(E(1200, 904, 46, 13), '#F4E2CE', opacity=.4)
    q += glow(1010, 720, 760, '#D6FAFF', .4, 170) + glow(1760, 680, 520, '#FFDA8C', .3, 130) + fade(840, 1080, '#2A2A62', 0, .55) + sides('#2A2A62')
    o += clip(d, q)
    for x, y, s, c in ((140, 664, 1, '#E3A9A4'), (700, 652, .7, '#A9C9E6'), (1510, 654, .8, '#E9CE9A'), (2230, 668, 1.1, '#C4A5DA')):
        o += cast(x+6, y+2, 34*s, 8*s) + cel(S((x-22*s, y), (x-18*s, y-18*s), (x, y-28*s), (x+18*s, y-18*s), (x+22*s, y), (x, y+5*s)), c, 4*s, 3*s) + ''.join(line(P((x, y+2*s), (x+a*s, y-21*s), close=False), sh(c, .3), 2, opacity=.7) for a in (-12, 0, 12))
    return o


def near():
    r = random.Random(5); o = shade_foot('#1B2350')
    for col, hi, n, k in (('#2C4480', '#5C8CC0', 46, 1.2), ('#212C62', '#4A6EAC', 40, .85)):
        for j in range(n):
            x = (j+.5)*W/n+r.uniform(-14, 14); h = low(x)*k; q = r.uniform(24, 46)
            o += p(E(x, 1084-h*.55, q, q), col) + p(R(x-q, 1084-h*.55, 2*q, 200), col) + line(f'M{f(x-q*.6)} {f(1080-h*.55-q*.2)}Q{f(x-q*.5)} {f(1080-h*.55-q*.66)} {f(x)} {f(1080-h*.55-q*.7)}', hi, 3.4, opacity=.6)
    for x, y, q in ((60, 880, 30), (196, 930, 16), (2330, 860, 38), (2230, 922, 18)): o += line(E(x, y, q), '#7FB4D8', 3, opacity=.45) + line(f'M{f(x-q*.6)} {f(y-q*.1)}Q{f(x-q*.5)} {f(y-q*.6)} {f(x)} {f(y-q*.62)}', '#BFE4F2', 4, opacity=.5)
    return o


LAYERS = {'1-tiles': tiles, '2-bay': bay, '3-shore': shore, '4-beach': beach, '5-near': near}
