"""Kitchen Dunes: flour and sugar as far as one can see, warmed by the embers of the stove."""
from scenery import *


def wall():
    o = shape(R(0, 0, W, HT), [(0, '#3B2350'), (.5, '#74405F'), (1, '#8A5068')], 0, 640)
    r = random.Random(2)
    for j, y in enumerate(range(150, 480, 74)):
        for i in range(-1, 33):
            if r.random() < .66: o += p(R(i*76+3+(38 if j % 2 else 0), y+3, 70, 68, 6), r.choice(['#B8768A', '#A3688A', '#C98A86']), opacity=r.choice([.12, .17, .22]))
    # a high window, deep blue against the warm wall
    x, w, h = 420, 420, 250
    o += p(R(x-28, -60, w+56, h+86, 8), '#6E4570') + clip(R(x, -60, w, h+60), shape(R(x, -60, w, h+60), [(0, '#1E2A6A'), (1, '#6C7FC8')], 0, h) + stars(x, 0, x+w, 170, 26, 9) + moon(x+306, 82, 52) + p('M420 250L420 196L520 196L520 160L560 160L560 196L700 210L760 180L840 214L840 250Z', '#3B3F8C'))
    o += p(R(x+w/2-9, -60, 18, h+60), '#8E6088') + p(R(x+w/2-9, -60, 5, h+60), '#C79AB0') + p(R(x, 108, w, 14), '#8E6088') + bar(x-50, h+10, w+100, 24, '#8E6088')
    for a, c in ((0, '#C8848C'), (1, '#C8848C')):                          # half curtains with a hem
        X = x-20 if not a else x+w/2+8; d = S((X, -20), (X+216, -20), (X+216, 66), (X+180, 84), (X+144, 68), (X+108, 86), (X+72, 68), (X+36, 84), (X, 66)); o += p(d, c) + clip(d, ''.join(p(R(X+i*36, -20, 15, 120), '#A8607A', opacity=.6) for i in range(7)))
    # rail with pans and tools
    o += bar(1010, 66, 560, 14, '#B88468')
    for a, q, c in ((1070, 62, '#A86A78'), (1226, 50, '#8A6A9C'), (1352, 40, '#A86A78')):
        o += line(P((a, 78), (a, 176-q*.3), close=False), '#6A4468', 15) + line(P((a-3, 80), (a-3, 170-q*.3), close=False), '#B88A94', 4) + cel(E(a, 176+q*.6, q), c, 12, 7) + p(E(a, 176+q*.6, q*.72), sh(c, .28)) + p(E(a+2, 179+q*.6, q*.68), sh(c, .16))
    for a, k in ((1436, 0), (1486, 1), (1532, 2)):
        o += line(P((a, 78), (a, 190), close=False), '#9C7088', 9)
        o += (p(E(a, 214, 24, 31), '#9C7088') + p(E(a-3, 210, 15, 21), '#B98CA0') if k == 0 else ''.join(line(E(a, 222, q, 40), '#B98CA0', 4) for q in (6, 16, 25)) if k == 1 else p(R(a-22, 186, 44, 62, 8), '#9C7088') + ''.join(p(R(a-13+i*11, 196, 5, 40, 2), '#6A4468') for i in range(3)))
    return o


def jar(x, y, w, h, c, fill):
    return (p(R(x, y-h, w, h, w*.16), '#D9BED0', opacity=.35) + p(R(x+6, y-h*fill, w-12, h*fill-6, w*.12), c, opacity=.85) + p(R(x+12, y-h+18, 9, h-40, 5), '#FFF0E6', opacity=.5) +
            p(R(x+w*.2, y-h*.5, w*.6, h*.24, 5), '#E6CDC4', opacity=.8) + p(R(x-5, y-h-16, w+10, 24, 8), '#A8716A') + p(R(x-5, y-h-16, w+10, 8, 4), '#DDA48A'))


def stove():
    o = bar(-20, 330, 560, 24, '#8A5878') + cast(260, 356, 300, 26, .5)
    for x, w, h, c, q in ((40, 92, 150, '#C98A6A', .7), (152, 76, 112, '#8FA06E', .8), (248, 96, 166, '#D9B07A', .55), (372, 72, 104, '#9A5A72', .8)): o += jar(x, 330, w, h, c, q)
    # the stove: a mountain with fire inside
    x, y = 1540, 190
    o += glow(x+330, 440, 680, '#FF9A4E', .6, 430)
    o += shape(R(x, y, 660, 460, 26), [(0, '#6C4A86'), (1, '#4A3268')], y, 620) + p(R(x, y, 660, 10, 5), '#B58CC0') + p(R(x+10, y+14, 8, 420), '#9A76AE', opacity=.7) + p(R(x-26, y-18, 712, 28, 10), '#7E5A96') + p(R(x-26, y-18, 712, 8, 5), '#C39ACB')
    for i in range(5): a = x+90+i*120; o += p(E(a, y+56, 24), '#3B2858') + cel(E(a, y+53, 21), '#C99A6E', 5, 4) + line(P((a, y+53), (a+(i-2)*5, y+37), close=False), '#5A3A52', 5)
    d = R(x+70, y+112, 520, 210, 26); o += p(R(x+52, y+94, 556, 246, 34), '#3B2858') + shape(d, [(0, '#8E3A50'), (.55, '#E0703E'), (1, '#FFC05E')], y+112, y+322)
    flames = ''.join(p(T('M0 0C-34 -20 -30 -60 -4 -96C0 -70 34 -54 30 -24C28 -6 16 0 0 0Z', 0, (0, 0), s, dx=x+a, dy=y+326), c, opacity=.9) for a, s, c in ((130, 1.1, '#FF9A4A'), (220, 1.5, '#FFB452'), (320, 1.2, '#FF9A4A'), (420, 1.6, '#FFB452'), (510, 1.1, '#FF9A4A'), (226, .8, '#FFE89A'), (424, .9, '#FFE89A'), (324, .6, '#FFE89A')))
    o += clip(d, flames + ''.join(p(R(x+70, y+a, 520, 7), '#5A2C4E', opacity=.75) for a in (180, 250))) + line(d, '#A97A9E', 7) + bar(x+120, y+344, 420, 18, '#C99A6E')
    # a sleepy kettle and a pot on top
    k = x+170; ky = y-18
    o += line(f'M{k-62} {ky-96}C{k-60} {ky-200} {k+60} {ky-200} {k+62} {ky-96}', '#5E3F70', 13) + cel(S((k+70, ky-70), (k+120, ky-110), (k+138, ky-126), (k+142, ky-108), (k+90, ky-30)), '#4F8A96', 6, 4) + cel(f'M{k-92} {ky}C{k-104} {ky-70} {k-60} {ky-116} {k} {ky-116}C{k+60} {ky-116} {k+104} {ky-70} {k+92} {ky}Z', '#5FA0A4', 16, 9) + p(E(k, ky-118, 12, 9), '#E0B070')
    for a, b, s in ((k+150, ky-150, 1), (k+176, ky-196, 1.4), (k+150, ky-250, 1.9)): o += p(E(a, b, 18*s, 14*s), '#F0D6DC', opacity=.28/s)
    k = x+470; o += cel(R(k-104, ky-92, 208, 92, 16), '#A8607A', 14, 8) + bar(k-114, ky-104, 228, 18, '#C98A92') + p(E(k, ky-112, 16, 10), '#E0B070') + p(R(k-134, ky-78, 32, 16, 8), '#7A4668') + p(R(k+102, ky-78, 32, 16, 8), '#7A4668')
    return o + fade(330, 620, '#E3A79A', 0, .5)


def cube(x, y, s):
    """A sugar cube."""
    return p(P((x-s/2, y-s*.8), (x+s*.2, y-s*.8), (x+s*.2, y), (x-s/2, y)), '#D9C3D2') + p(P((x+s*.2, y-s*.8), (x+s/2, y-s*.94), (x+s/2, y-s*.16), (x+s*.2, y)), '#9C7F9E') + p(P((x-s/2, y-s*.8), (x-s*.2, y-s*.94), (x+s/2, y-s*.94), (x+s*.2, y-s*.8)), '#F6E6DE')


def broccoli(x, y, h):
    c = '#7E9E86'; o = p(S((x-h*.07, y), (x-h*.05, y-h*.5), (x-h*.2, y-h*.66), (x+h*.2, y-h*.66), (x+h*.05, y-h*.5), (x+h*.08, y)), '#A9B88C')
    return o + ''.join(cel(E(x+a*h, y-b*h, q*h), c, q*h*.3, q*h*.2, shade='#54707C', light='#B8CC9A') for a, b, q in ((-.24, .7, .17), (.25, .72, .16), (0, .9, .2), (-.1, .68, .15), (.12, .7, .14)))


def dunes():
    back = swell(520, (180, 240, 70), (700, 260, 96), (1250, 240, 60), (1750, 260, 40), (2260, 260, 100))
    front = swell(566, (0, 300, 96), (520, 210, 56), (1040, 260, 84), (1530, 190, 30), (2060, 260, 80))

    def dune(y, top, low_, shade_, crests):
        d = hill(y); q = shape(d, [(0, top), (1, low_)], 430, 680); inner = ''
        for c, k in crests:                                                 # the lee side of a crest lies in the shade
            name, gradient = lg([(0, shade_, .6), (1, shade_, 0)], c, 0, c+k*1.5, 0, True)
            inner += f'<defs>{gradient}</defs>' + p(f'M{f(c)} {f(y(c)-4)}Q{f(c+k*.1)} {f(y(c)+46)} {f(c+k*.5)} 700L{f(c+k*1.6)} 700L{f(c+k*1.6)} 300L{f(c)} 300Z', f'url(#{name})')
        for j in range(4): inner += line(ridge(lambda x: y(x)+22+j*19+5*math.sin(x/70+j), -40, W+40), li(top, .5), 4, opacity=.32)
        return q + clip(d, inner) + line(ridge(y, -40, W+40, 40, 2), li(top, .6), 7, opacity=.75)
    o = dune(back, '#C79AA8', '#9A6C92', '#6C4A84', ((700, 300), (2240, 260), (190, 260)))
    x, y = 1270, back(1270)+14                                              # the pyramid of sugar
    for row, n in enumerate((5, 4, 3, 2, 1)): o += ''.join(cube(x+(i-(n-1)/2)*44, y-row*33, 43) for i in range(n))
    o += broccoli(560, back(560)+8, 92) + broccoli(1620, back(1620)+8, 84) + broccoli(1690, back(1690)+8, 60)
    o += dune(front, '#E2B9A8', '#B27F98', '#80548C', ((0, 300), (1040, 320), (2060, 300)))
    o += broccoli(150, front(150)+10, 150) + broccoli(250, front(250)+10, 96) + broccoli(2210, front(2210)+10, 146)
    x, y = 480, front(480)+14                                               # a tea bag makes a good tent
    o += glow(x, y-40, 140, '#FFCF85', .55) + p(P((x-88, y), (x-10, y-118), (x+10, y-118), (x+88, y)), '#D9C0B4') + p(P((x+10, y-118), (x+88, y), (x+30, y)), '#A88398') + p(P((x, y-80), (x+26, y), (x-26, y)), '#FFD894') + line(f'M{x} {f(y-118)}C{x+30} {f(y-170)} {x+70} {f(y-150)} {x+96} {f(y-120)}', '#F0DCCB', 4) + p(R(x+84, y-120, 34, 40, 4), '#C87A7E')
    x, y = 1840, front(1840)+18                                             # a wooden spoon, half buried
    o += line(P((x, y), (x+150, y-108), close=False), '#7A4E62', 24) + line(P((x, y-3), (x+150, y-112), close=False), '#C08A6E', 15) + cel(T(E(x+176, y-128, 50, 32), -36, (x+176, y-128)), '#C08A6E', 9, 5) + p(T(E(x+180, y-130, 34, 19), -36, (x+180, y-130)), '#8E5E62') + p(S((x-40, y+12), (x, y-14), (x+50, y+12)), '#E2B9A8')
    return o + fade(570, 640, '#52306A', 0, .42)


def sand():
    top = lambda x: 590+7*math.sin(x/230)
    d = hill(top, step=40); o = shape(d, [(0, '#E3B79E'), (.26, '#C08F90'), (1, '#573766')], 588, 1080); q = ''
    ys = rows(612, 12, 1.095)
    r = random.Random(6)
    for j, (y, n) in enumerate(zip(ys, ys[1:])):                           # ripples of the draught under the door
        k = n-y; wave = lambda x, j=j, k=k, y=y: y+k*.28*math.sin(x/(k*6+50)+j*1.7)+k*.16*math.sin(x/(k*2.6+30)+j)
        x = -60 + r.uniform(0, 60)
        while x < W+20:
            w = r.uniform(9, 26)*k*1.1; m = 6; top_ = [(x+w*i/m, wave(x+w*i/m)) for i in range(m+1)]; t_ = k*.2
            q += p(S(*top_, *[(a, b+t_*math.sin(math.pi*i/m)) for i, (a, b) in reversed(list(enumerate(top_)))][1:-1]), '#FFE2C0', opacity=.24) + line(S(*[(a, b+t_*1.5) for a, b in top_[1:-1]], close=False), '#5A3468', k*.09+.8, opacity=.2); x += w*r.uniform(1.05, 1.3)
    # a doily pressed into the sugar
    lace = lambda rx, n, a: P(*[(CENTRE[0]+rx*(1+a*abs(math.sin(n*t/2)))*math.cos(t), CENTRE[1]+rx*.27*(1+a*abs(math.sin(n*t/2)))*math.sin(t)) for t in [i*2*math.pi/(n*8) for i in range(n*8)]])
    q += p(lace(530, 26, .06), '#FFEBD6', opacity=.26) + p(oval(470), '#A46E86', opacity=.34) + p(lace(420, 18, .07), '#FFEBD6', opacity=.2)
    for n, rx, a, b in ((26, 504, 9, 5), (18, 400, 13, 6), (12, 300, 20, 9)): q += ''.join(p(E(CENTRE[0]+rx*math.cos(i*2*math.pi/n), CENTRE[1]+rx*.27*math.sin(i*2*math.pi/n), a, b), '#7E4E7A', opacity=.34) for i in range(n))
    for i in range(12): t = i*math.pi/6; q += p(S((1200+80*math.cos(t), 830+22*math.sin(t)), (1200+170*math.cos(t-.18), 830+46*math.sin(t-.18)), (1200+250*math.cos(t), 830+67*math.sin(t)), (1200+170*math.cos(t+.18), 830+46*math.sin(t+.18))), '#FFEBD6', opacity=.24)
    q += glow(1860, 700, 820, '#FFA75E', .5, 200) + glow(720, 720, 620, '#C9CCFF', .26, 160) + fade(850, 1080, '#351F52', 0, .58) + sides('#351F52')
    o += clip(d, q)
    for _ in range(46):                                                     # rice and peppercorns keep out of the way
        x = r.uniform(0, W); y = r.choice([r.uniform(608, 646), r.uniform(970, 1050)]); s = .6+(y-600)/330; c = r.choice(['#F6E3D0', '#F6E3D0', '#7A4A6A'])
        o += p(T(E(0, 0, 8*s, 3.6*s) if c[1] == 'F' else E(0, 0, 5*s, 4.4*s), r.uniform(-40, 40), dx=x, dy=y), c, opacity=.75)
    return o


def near():
    r = random.Random(9); o = shade_foot('#24153F')
    for col, hi, n, k in (('#44285C', '#8A5A84', 44, 1.3), ('#301C4A', '#6E4674', 40, .95)):     # ears of wheat
        for j in range(n):
            x = (j+.5)*W/n+r.uniform(-16, 16); h = low(x)*k*r.uniform(.8, 1.2); b = r.uniform(-26, 26)
            o += line(f'M{f(x)} 1096Q{f(x)} {f(1080-h*.5)} {f(x+b)} {f(1080-h)}', col, 8)
            for i in range(5): yy = 1080-h+i*15; xx = x+b*(1-i*.13); o += p(T(E(0, 0, 13, 6.4), 52, dx=xx-8, dy=yy), col) + p(T(E(0, 0, 13, 6.4), -52, dx=xx+8, dy=yy), col) + (line(P((xx-11, yy-4), (xx-4, yy+5), close=False), hi, 2.4, opacity=.5) if i % 2 else '')
    x, y = 2250, 1040                                                       # a rolling pin waits in the corner
    o += T(R(x-150, y-42, 320, 96, 40), -12, (x, y)) and p(T(R(x-150, y-42, 360, 100, 40), -12, (x, y)), '#4A2C5C') + p(T(R(x-140, y-36, 340, 14, 7), -12, (x, y)), '#9A6886', opacity=.6) + p(T(R(x-230, y-14, 90, 42, 20), -12, (x, y)), '#5C3768')
    return o


LAYERS = {'1-wall': wall, '2-stove': stove, '3-dunes': dunes, '4-sand': sand, '5-near': near}
