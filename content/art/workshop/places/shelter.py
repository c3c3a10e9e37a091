"""The Shelter: a fort of blankets, cushions and chairs, with a torch for a sun."""
from scenery import *


def blankets():
    o = shape(R(0, 0, W, HT), [(0, '#3A2F74'), (1, '#6A5CA8')], 0, 620)
    folds = ((-200, '#7A62B8', 2), (300, '#5C78C0', 0), (860, '#8A6AB4', 1), (1460, '#5C78C0', 0), (2010, '#7A62B8', 2))
    for i, (x, c, k) in enumerate(folds):                                  # cloths hung over a line, sagging between pegs
        w = 640; d = f'M{x} 70Q{x+w/2} 190 {x+w} 70L{x+w+40} 640L{x-40} 640Z'; inner = ''
        for j in range(10):
            a = x+j*w/10
            inner += (p(P((a, 0), (a+26, 0), (a+30, 660), (a-4, 660)), li(c, .3), opacity=.35) if k == 0 else ''.join(p(E(a+20+(m % 2)*30, 110+m*64, 12), li(c, .4), opacity=.4) for m in range(9)) if k == 1 else ''.join(p(star(a+24+(m % 2)*30, 120+m*84, 17, .5), li(c, .4), opacity=.4) for m in range(7)))
        o += clip(d, p(d, c) + inner + ''.join(line(f'M{x+a} 60Q{x+a*.9+30} 300 {x+a*.96+20} 660', sh(c, .5), 22, opacity=.35) for a in (90, 240, 400, 560))) + line(f'M{x} 72Q{x+w/2} 192 {x+w} 72', li(c, .5), 5, opacity=.7)
        o += bar(x-10, 44, 20, 62, '#D9A86E') + bar(x+w-12, 44, 20, 62, '#D9A86E')
    o += line(f'M-20 66L2420 66', '#E0D2C0', 6)
    for i, x in enumerate(range(60, W, 120)): c = ['#FFD27A', '#FF9E8A', '#8FE0D0', '#FFE9A8', '#B9A4FF'][i % 5]; b = 84+30*math.sin(x/190); o += glow(x, b+18, 56, c, .6) + p(E(x, b+18, 10, 14), c)
    return o + glow(1200, 360, 900, '#FFD9A0', .36, 420)


def chairs():
    o = ''
    for x, k in ((470, 1), (1930, -1)):                                     # chair backs hold the roof
        c = '#A8746A'; o += ''.join(bar(x+a, 120, 30, 520, c, 10, 8) for a in (-110, 90)) + bar(x-124, 130, 258, 42, c, 16, 9) + bar(x-110, 330, 230, 26, c, 8, 7) + ''.join(bar(x+a, 170, 16, 162, c, 5, 5) for a in (-62, -10, 42))
    x, y = 1200, 400                                                        # the torch hangs by its loop
    o += line(P((x, 60), (x, 190), close=False), '#E0D2C0', 6) + glow(x, 380, 560, '#FFE2A0', .6, 400) + cel(R(x-30, 186, 60, 130, 12), '#C8566A', 10, 6) + cel(RP([(x-30, 312), (x+30, 312), (x+54, 366), (x-54, 366)], 5), '#B9C4DC', 8, 5) + p(E(x, 366, 54, 13), '#FFF6D0') + p(R(x-8, 220, 16, 30, 7), '#F0D08A')
    o += beam((x-50, x+50, 366), (x-620, x+620, 800), '#FFEBB0', .13, 360, 790, 5)
    for x, y, w, h, c in ((130, 640, 330, 150, '#C8788A'), (300, 560, 260, 110, '#6FA6B8'), (2240, 640, 340, 160, '#6FA6B8'), (2090, 560, 250, 110, '#D9A860'), (760, 640, 250, 96, '#D9A860'), (1650, 640, 250, 96, '#C8788A')):
        d = S((x-w/2, y-h*.1), (x-w*.46, y-h*.8), (x-w*.2, y-h*.94), (x+w*.2, y-h*.94), (x+w*.46, y-h*.8), (x+w/2, y-h*.1), (x+w*.3, y), (x-w*.3, y)); o += cel(d, mix(c, '#6A5CA8', .2), 14, 8) + line(T(d, 0, (x, y-h/2), .86), li(c, .4), 3, stroke_dasharray='11 9', opacity=.6) + p(E(x, y-h*.5, 9, 7), sh(c, .4))
    return o + fade(400, 630, '#A896DC', 0, .4)


def wall():
    o = ''; r = random.Random(5)
    for row, (y, n) in enumerate(((600, 24), (548, 24))):                   # a breastwork of building bricks, gaps to shoot through
        for i in range(n):
            x = i*104+(50 if row else 0)-20
            if row and i % 4 == 2: continue
            c = mix(r.choice(['#C8686E', '#6C8CC8', '#D0A85E', '#6CAE98']), '#6A5CA8', .24); o += cel(R(x, y-52, 100, 54, 5), c, 8, 5) + ''.join(cel(R(x+a, y-62, 26, 12, 4), c, 3, 2) for a in (14, 60))
    return o + fade(556, 626, '#332A6A', 0, .45)


def carpet():
    d = R(0, 592, W, HT); o = shape(d, [(0, '#9A86C4'), (.3, '#7A6CB0'), (1, '#352C68')], 592, 1080) + p(R(0, 588, W, 8), '#C9B8E4'); q = ''
    ys = rows(600, 7, 1.054)
    for j, (y, n) in enumerate(zip(ys, ys[1:])): k = n-y; q += line(f'M{f(-20-(j%2)*k*1.1)} {f(y)}L{W+20} {f(y)}', '#E6DAFF', k*.34, opacity=.12, stroke_dasharray=f'{f(k*1.1)} {f(k*1.1)}')
    road = lambda s: oval(560*s, .27)                                       # a play carpet with a road on it
    q += p(oval(640), '#6C9C9C', opacity=.4) + line(road(.95), '#4A4478', 56, opacity=.55) + line(road(.95), '#FFE9B0', 4, stroke_dasharray='34 24', opacity=.6) + p(oval(470), '#7FB09A', opacity=.35)
    for x, y, c in ((1050, 800, '#D98A8E'), (1330, 860, '#7F9CE0'), (1200, 770, '#E0BC70')): q += p(P((x-46, y), (x, y-22), (x+46, y)), c, opacity=.45) + p(R(x-36, y, 72, 18), li(c, .3), opacity=.4)
    q += glow(1200, 730, 820, '#FFE6A8', .46, 190) + fade(850, 1080, '#221B50', 0, .6) + sides('#221B50')
    return o + clip(d, q)


def near():
    r = random.Random(2); o = shade_foot('#191440')
    for i in range(15):
        x = i*172; h = low(x)*.9; w = 220; c = r.choice(['#332B68', '#3C2F70', '#2A2560']); y = 1100; d = S((x-w/2, y), (x-w*.48, y-h*.9), (x-w*.2, y-h*1.2), (x+w*.2, y-h*1.2), (x+w*.48, y-h*.9), (x+w/2, y)); o += p(d, c) + line(T(d, 0, (x, y), .9), '#7F6CC0', 3, stroke_dasharray='12 10', opacity=.5)
    return o


LAYERS = {'1-blankets': blankets, '2-chairs': chairs, '3-wall': wall, '4-carpet': carpet, '5-near': near}
