"""The Attic of Dust: cold moonbeams between the rafters, white sheets that could be ghosts, one old lantern."""
from scenery import *


def roof():
    o = shape(R(0, 0, W, HT), [(0, '#1E2748'), (.5, '#3C5070'), (1, '#4A5F7C')], 0, 640)
    for j in range(8): o += p(R(0, j*72, W, 66), '#7F9CB8', opacity=.07) + p(R(0, j*72+62, W, 6), '#141A38', opacity=.35)
    # the round gable window
    x, y, q = 1190, 190, 178
    o += glow(x, y, 700, '#BFE6FF', .5, 480) + clip(E(x, y, q), shape(E(x, y, q), [(0, '#23407E'), (1, '#8CC4E4')], 0, 360) + stars(x-q, 10, x+q, 300, 24, 11) + moon(x-42, y-22, 94, '#F3F6E2', '#C9D4D8') +
         p(S((x-190, y+110), (x-90, y+92), (x+10, y+116), (x+100, y+86), (x+190, y+110), (x, y+230)), '#5E8EB8', opacity=.7))
    o += p(R(x-8, y-q, 16, 2*q), '#56688C') + p(R(x-8, y-q, 5, 2*q), '#9DB6CC') + p(R(x-q, y-8, 2*q, 16), '#56688C') + p(R(x-q, y-8, 2*q, 5), '#9DB6CC') + line(E(x, y, q+8), '#3A4A70', 34) + line(E(x, y, q+6), '#6E86A4', 24) + line(E(x-2, y-3, q+13), '#B4CCDA', 5, opacity=.8)
    for k in (1, -1):                                                      # rafters lean towards the ridge
        for a, w in ((430, 58), (860, 66), (1290, 74)):
            c = lambda v: x+k*v; d = P((c(a-320), -20), (c(a-320+w), -20), (c(a+w+90), 660), (c(a+90), 660)); o += p(d, '#4C4868') + line(P((c(a-318), -20), (c(a+93), 660), close=False), '#7F86A4', 7) + line(P((c(a-322+w), -20), (c(a+w+87), 660), close=False), '#2C2A4C', 9)
    o += p(R(0, 8, W, 44), '#56506E') + p(R(0, 8, W, 9), '#8A8EAA') + p(R(0, 42, W, 10), '#2F2B4E')
    o += web(905, 50, 170, 20, 100, 5) + web(1500, 50, 150, 88, 168, 5) + web(1940, 50, 190, 60, 150, 6)
    return o + beam((1040, 1340, 60), (560, 1500, 780), '#D8F0FF', .085) + beam((1110, 1190, 60), (860, 1080, 780), '#EAF8FF', .06, sheets=3)


def sheet(pts, folds, c='#A9B9CE'):
    """Something hides under a white sheet. Folds: (top x, top y, foot x, width at the foot)."""
    falls = ''.join(p(f'M{a} {b}Q{f((a+e)/2)} {f((b+640)/2+30)} {f(e-w/2)} 660L{f(e+w/2)} 660Q{f((a+e)/2+w*.2)} {f((b+640)/2)} {a} {b}Z', '#7A8AAE', opacity=.55) +
                    line(f'M{a+4} {b}Q{f((a+e)/2+w*.34)} {f((b+640)/2)} {f(e+w/2+7)} 660', '#E2EBF0', 4, opacity=.55) for a, b, e, w in folds)
    return cel(S(*pts), c, 16, 9, shade='#6E7CA2', light='#DDE8EE', extra=falls)


def trunk(x, y, w, h, c):
    o = p(R(x, y-h, w, h, 9), c) + p(R(x, y-h, w, h*.34, 9), li(c, .14)) + p(R(x, y-h, w, 7, 4), li(c, .45)) + p(R(x, y-h*.68, w, 7), sh(c, .5)) + p(R(x, y-9, w, 9, 4), sh(c, .4))
    return o + ''.join(p(R(x+a*w, y-h, 16, h), '#A98A6A') + p(R(x+a*w, y-h, 4, h), '#D6BC94') for a in (.14, .8)) + p(R(x+w/2-14, y-h*.74, 28, 30, 5), '#C9A56C') + p(E(x+w/2, y-h*.6, 4.5), '#4A3A5A')


def lumber():
    o = ''
    # a wardrobe and an armchair under their sheets
    o += sheet([(286, 660), (292, 420), (310, 250), (336, 208), (400, 200), (444, 176), (488, 200), (556, 208), (580, 250), (596, 420), (606, 660)],
               ((338, 214, 318, 30), (402, 206, 384, 40), (444, 184, 462, 34), (500, 206, 532, 42), (556, 214, 584, 22)))
    o += sheet([(664, 660), (668, 500), (690, 456), (730, 452), (740, 380), (778, 344), (850, 336), (922, 344), (960, 380), (970, 452), (1010, 456), (1032, 500), (1038, 660)],
               ((738, 460, 716, 34), (790, 352, 792, 36), (860, 344, 858, 44), (920, 352, 926, 30), (966, 460, 996, 34)), '#9FB2C8')
    o += line('M746 500Q850 530 956 500', '#7A8AAE', 7, opacity=.6)
    # dressmaker's dummy with a crooked hat
    x, y = 190, 620
    o += p(R(x-7, 470, 14, 170), '#7E6A72') + line(f'M{x-56} 640L{x} 596L{x+56} 640', '#7E6A72', 12) + cel(S((x-36, 240), (x-66, 300), (x-44, 380), (x-72, 470), (x+72, 470), (x+44, 380), (x+66, 300), (x+36, 240)), '#8F84A8', 14, 8) + p(R(x-14, 206, 28, 40, 6), '#8F84A8') + p(E(x, 204, 26, 9), '#B09A84')
    o += line(P((x, 250), (x, 468), close=False), '#6C6088', 4, stroke_dasharray='10 8') + cel(T(f'M{x-86} 190L{x+86} 190C{x+78} 214 {x-78} 214 {x-86} 190Z', -8, (x, 190)), '#5E6F98', 6, 4) + cel(T(R(x-48, 110, 96, 84, 20), -8, (x, 190)), '#5E6F98', 9, 5) + p(T(R(x-48, 168, 96, 16), -8, (x, 190)), '#B9807E')
    # trunks, a lantern on top: the one warm light
    o += trunk(1790, 640, 400, 150, '#6E5C82') + trunk(1850, 490, 290, 112, '#5A7090') + trunk(2200, 640, 250, 190, '#7A5A72') + trunk(1560, 640, 210, 92, '#5A7090')
    x, y = 1990, 378
    o += glow(x, y-66, 470, '#FFC878', .6, 360) + p(R(x-52, y-16, 104, 16, 7), '#8A6A52') + p(R(x-40, y-126, 80, 112, 16), '#FFDF94') + p(E(x, y-62, 17, 28), '#FFFFFF', opacity=.85) + ''.join(p(R(x+a, y-126, 6, 112), '#8A6A52') for a in (-42, -3, 36)) + cel(RP([(x-54, y-126), (x-26, y-162), (x+26, y-162), (x+54, y-126)], 6), '#A9805C', 7, 4) + line(f'M{x-30} {y-160}C{x-30} {y-214} {x+30} {y-214} {x+30} {y-160}', '#A9805C', 7)
    # a birdcage left open
    x = 1640; o += line(P((x, 0), (x, 190), close=False), '#6C7694', 5) + ''.join(line(f'M{x} 190C{x+a} 200 {x+a*1.2} 260 {x+a*1.2} 340', '#A9A88E', 4.5) for a in (-64, -40, -14, 14, 40, 64)) + p(R(x-84, 336, 168, 14, 7), '#A9A88E') + p(E(x, 188, 9), '#D6CC9E') + line(P((x-40, 300), (x+40, 300), close=False), '#8A7A7E', 6)
    o += moth(1450, 300, .9, -12, '#5A6890', '#7F92B4') + moth(1020, 420, .6, 20, '#5A6890', '#7F92B4')
    r = random.Random(4)
    o += ''.join(p(E(r.uniform(500, 1560), r.uniform(90, 560), r.choice([2, 2.6, 3.6])), '#EAF6FF', opacity=r.choice([.3, .5, .75])) for _ in range(80))
    return o + fade(350, 620, '#A3BCD0', 0, .52)


def puff(x, y, h, c, seed=1):
    """Lint that stands like a thistle."""
    r = random.Random(seed); o = line(f'M{f(x)} {f(y)}Q{f(x+6)} {f(y-h*.4)} {f(x)} {f(y-h*.7)}', '#8A8494', 7)
    n = 16; ball = S(*[(x+h*.25*(1.12 if i % 2 else .92)*math.cos(i*2*math.pi/n), y-h*.8+h*.25*(1.12 if i % 2 else .92)*math.sin(i*2*math.pi/n)) for i in range(n)])
    return o + cel(ball, c, h*.07, h*.05, shade=sh(c, .3), light='#EEF2F2') + ''.join(line(P((x+r.uniform(-.16, .16)*h, y-h*r.uniform(.66, .95)), (x+r.uniform(-.16, .16)*h, y-h*r.uniform(.66, .95)), close=False), '#F2F6F6', 2.4, opacity=.5) for _ in range(5))


def drifts():
    r = random.Random(13); o = ''
    back = swell(516, (330, 240, 58), (900, 240, 36), (1460, 260, 62), (2180, 260, 84))
    front = swell(560, (60, 260, 92), (640, 220, 48), (1180, 240, 30), (1740, 230, 64), (2340, 220, 96))

    def drift(y, top, low_, hair):
        q = ''
        for x in range(-20, W+40, 22):                                      # fluffy edge
            k = r.uniform(15, 29); q += p(E(x, y(x)+k*.45, k*1.15, k), top)
        q += shape(hill(lambda x: y(x)+6), [(0, top), (1, low_)], 440, 680)
        for _ in range(120):
            x = r.uniform(-20, W); yy = y(x)+r.uniform(0, 100); s = r.uniform(14, 34); q += line(f'M{f(x)} {f(yy)}Q{f(x+s*.6)} {f(yy-s*.6)} {f(x+s*1.1)} {f(yy+s*.1)}', hair, 3, opacity=r.choice([.25, .4]))
        return q
    o += drift(back, '#8A9BB8', '#66789E', '#C6D6E2')
    for i, (x, h, c) in enumerate(((150, 90, '#A9B4CA'), (520, 74, '#B3A6C4'), (1090, 66, '#A9B4CA'), (1400, 86, '#B3A6C4'), (2080, 92, '#A9B4CA'))): o += puff(x, back(x)+10, h, c, i)
    x, y = 1240, back(1240)+16                                              # a suitcase makes a house
    o += glow(x+60, y-44, 130, '#FFD08A', .45) + trunk(x-30, y, 180, 106, '#8A6A7C') + p(R(x+44, y-52, 34, 52, 14), '#FFDA94') + line(f'M{x+36} {f(y-104)}C{x+36} {f(y-132)} {x+86} {f(y-132)} {x+86} {f(y-104)}', '#6A5068', 9)
    o += drift(front, '#A5B3C6', '#76869E', '#E2ECF0')
    for i, (x, h, c) in enumerate(((90, 150, '#C3CBD8'), (230, 96, '#B9AFCC'), (720, 84, '#C3CBD8'), (1700, 106, '#B9AFCC'), (1800, 76, '#C3CBD8'), (2270, 150, '#C3CBD8'))): o += puff(x, front(x)+12, h, c, i+9)
    for x, c, q in ((470, '#B9808E', 44), (556, '#7FA08E', 32), (2060, '#C4A067', 40)):            # glass balls from last winter
        y = front(x)+8; o += cel(E(x, y-q, q), c, q*.26, q*.16) + p(R(x-9, y-2*q-10, 18, 14, 4), '#C9B184') + p(T(E(x-q*.4, y-q*1.45, q*.2, q*.1), -35, (x-q*.4, y-q*1.45)), '#FFFFFF', opacity=.8)
    return o + fade(566, 630, '#2E3558', 0, .45)


def boards():
    d = R(0, 592, W, HT); o = shape(d, [(0, '#8FA0A6'), (.28, '#718296'), (1, '#343A62')], 592, 1080) + p(R(0, 588, W, 9), '#B9C6C8'); q = ''
    r = random.Random(8); ys = rows(600, 20, 1.16)
    for j, (y, n) in enumerate(zip(ys, ys[1:])):
        k = n-y; q += p(R(0, y, W, k), r.choice(['#D6DCD0', '#4E5A80', '#A9A4B4']), opacity=.12) + p(R(0, n-k*.05-1, W, k*.05+2), '#272B52', opacity=.55) + p(R(0, y, W, k*.05+1), '#DCE8E6', opacity=.3)
        for i in range(-1, 6):
            x = i*470+(j*197) % 470; q += p(R(x, y, 3+k*.03, k), '#272B52', opacity=.5) + ''.join(p(E(x+a*(9+k*.12), y+k*b, 2+k*.035, 1.4+k*.025), '#272B52', opacity=.5) for a in (-1, 1) for b in (.28, .72))
            for _ in range(3): a = x+r.uniform(40, 330); yy = y+k*r.uniform(.2, .8); q += line(f'M{f(a)} {f(yy)}Q{f(a+50)} {f(yy-k*.09)} {f(a+r.uniform(80, 150))} {f(yy+k*.02)}', '#2E3460', 1.4+k*.02, opacity=.28)
            if (i+j) % 4 == 0: q += line(E(x+240, y+k*.5, 20+k*.2, k*.17), '#2E3460', 1.6+k*.02, opacity=.3) + p(E(x+240, y+k*.5, 9+k*.1, k*.08), '#2E3460', opacity=.3)
    # the window lies on the floor in moonlight, cross and all; many small feet have swept the dust away
    lit = oval(520); q += p(oval(560), '#E2F2F6', opacity=.1) + clip(lit, p(lit, '#DDF2FA', opacity=.3) + p(P((1178, 600), (1222, 600), (1240, 1080), (1160, 1080)), '#4A5A80', opacity=.34) + p(R(600, 818, 1200, 22), '#4A5A80', opacity=.34)) + line(oval(520), '#F0FAFC', 5, opacity=.22)
    for i in range(60):
        t = r.uniform(0, 6.28); s = r.uniform(1.1, 1.9); x, y = 1200+520*s*math.cos(t), 830+141*s*math.sin(t)*1.05; q += p(E(x, y, r.uniform(14, 46), r.uniform(4, 9)), '#C9D6DC', opacity=.13)
    q += glow(1980, 690, 560, '#FFC878', .36, 140) + fade(850, 1080, '#1F2148', 0, .58) + sides('#1F2148')
    o += clip(d, q)
    for x, y, s in ((90, 656, 1), (640, 650, .8), (1560, 652, .8), (2290, 664, 1.1), (380, 1010, 2), (1990, 1020, 2.1)): o += ''.join(p(E(x+a*s, y-b*s, q*s, q*.72*s), c, opacity=.75) for a, b, q, c in ((-18, 4, 13, '#8E9CB0'), (14, 5, 15, '#A3B0C0'), (-2, 9, 15, '#B9C4CE')))
    return o


def near():
    r = random.Random(2); o = shade_foot('#171A3C')
    for col, hi, n, k in (('#333C66', '#6C7EA8', 60, 1.15), ('#23284E', '#4E5C8C', 56, .85)):     # tufts of dust
        for j in range(n):
            x = (j+.5)*W/n+r.uniform(-16, 16); h = low(x)*k*r.uniform(.8, 1.15); q = r.uniform(26, 44)
            o += p(S(*[(x+q*(1.16 if i % 2 else .86)*math.cos(i*math.pi/7), 1086-h*.62+q*(1.16 if i % 2 else .86)*math.sin(i*math.pi/7)) for i in range(14)]), col) + p(R(x-q, 1086-h*.62, 2*q, 160), col)
            if j % 2: o += line(f'M{f(x-q*.6)} {f(1080-h*.62)}Q{f(x-q*.3)} {f(1080-h*.62-q*.8)} {f(x+q*.3)} {f(1080-h*.62-q*.6)}', hi, 3, opacity=.45)
    return o + web(0, 1080, 330, -88, -4, 6, '#8FA4C8', .4) + web(2400, 1080, 300, -176, -92, 6, '#8FA4C8', .4)


LAYERS = {'1-roof': roof, '2-lumber': lumber, '3-drifts': drifts, '4-boards': boards, '5-near': near}
