"""The Toy Castle: towers of wooden blocks under a red moon, moths around every light."""
from scenery import *

STONE = '#7A68B4'


def night():
    o = shape(R(0, 0, W, HT), [(0, '#1C1450'), (.45, '#5A2C7E'), (1, '#B8558E')], 0, 620) + stars(0, 0, W, 420, 150, 21, '#F3DDF6')
    x, y = 1250, 210
    o += glow(x, y, 760, '#FF8FA8', .55, 560) + p(E(x, y, 176), '#FFD9B8') + clip(E(x, y, 176), p('M-9 -9L4000 -9L4000 4000L-9 4000Z'+E(x-32, y-28, 184), '#E59A9C', fill_rule='evenodd') + ''.join(p(E(x+a, y+b, q), '#F0B4A6', opacity=.8) for a, b, q in ((-60, -50, 34), (54, 44, 46), (30, -98, 20), (-66, 74, 22), (104, -36, 16))))
    for a, b, s, t in ((1130, 150, 1.2, -16), (1330, 120, .8, 20), (1390, 260, 1.5, 8), (1080, 300, .7, -30), (900, 130, 1, 24), (1640, 110, 1.1, -14), (560, 210, .9, 12), (1880, 260, .8, 30)): o += moth(a, b, s, t, '#4A2468', '#6B3684')
    r = random.Random(3)
    for cx, cy, s, c in ((260, 330, 1.5, '#8E4A92'), (760, 400, 1.8, '#A85694'), (1700, 380, 1.9, '#A85694'), (2200, 300, 1.5, '#8E4A92'), (1240, 440, 2, '#C76A98')):
        o += ''.join(p(E(cx+a*s, cy-b*s, q*s, q*.72*s), c, opacity=.55) for a, b, q in ((-110, 0, 46), (-50, 20, 58), (20, 30, 64), (80, 12, 52), (130, -2, 38))) + p(R(cx-150*s, cy, 310*s, 40*s, 20*s), c, opacity=.55)
    for x, h, c in ((140, 130, 1), (420, 220, 0), (640, 90, 1), (1820, 170, 0), (2060, 110, 1), (2290, 230, 0)):                 # stars of tin foil on threads
        o += line(P((x, 0), (x, h), close=False), '#D8A9D0', 2.6, opacity=.6) + p(star(x, h+22, 26, .5), '#F5C98A' if c else '#C79AD8') + p(star(x-2, h+20, 17, .5), '#FFE6B8' if c else '#E6C6EE')
    return o


def tower(x, y, w, h, roof='#B0486E', c=STONE, windows=((.5, .3),), flag=1):
    o = p(R(x-w/2, y-h, w, h+20), c); r = random.Random(int(x))
    for j in range(int(h/34)+1):
        yy = y-h+j*34; o += p(R(x-w/2, yy, w, 3), sh(c, .4), opacity=.6) + ''.join(p(R(x-w/2+a, yy, 3, 34), sh(c, .4), opacity=.5) for a in range(20 if j % 2 else 46, int(w), 56))
    o += p(R(x-w/2, y-h, w*.13, h+20), li(c, .3), opacity=.7) + p(R(x+w*.32, y-h, w*.18, h+20), sh(c, .4), opacity=.75)
    n = max(3, int(w/32)); m = w*1.2/(2*n-1)
    o += p(R(x-w*.6, y-h-14, w*1.2, 26, 4), li(c, .14)) + ''.join(p(R(x-w*.6+2*i*m, y-h-36, m, 28, 3), li(c, .14)) + p(R(x-w*.6+2*i*m, y-h-36, m, 6, 3), li(c, .5)) for i in range(n))
    if roof:
        t = y-h-30-w*.95; o += p(RP([(x, t), (x+w*.56, y-h-26), (x-w*.56, y-h-26)], 7), roof) + p(P((x, t+5), (x+w*.54, y-h-27), (x+w*.12, y-h-27)), sh(roof, .42)) + p(P((x-2, t+8), (x-w*.36, y-h-27), (x-w*.5, y-h-27)), li(roof, .3), opacity=.7)
        if flag: o += line(P((x, t), (x, t-52), close=False), '#E8C79A', 5) + p(S((x+2, t-52), (x+30, t-58), (x+58, t-44), (x+30, t-34), (x+2, t-28)), '#F0A45A')
    for a, b in windows: X, Y = x-w/2+a*w, y-h+b*h; o += glow(X, Y, 62, '#FFCF7A', .6) + p(R(X-14, Y-25, 28, 50, 14), '#4A3380') + p(R(X-10, Y-20, 20, 42, 10), '#FFDB8C') + p(R(X-1.6, Y-20, 3.2, 42), '#B8804E')
    return o


def keep():
    o = tower(520, 640, 150, 330, windows=((.4, .25), (.4, .55))) + tower(1940, 640, 160, 350, windows=((.45, .25), (.45, .6))) + tower(740, 640, 190, 270, '#6C5AB8', windows=((.5, .3),)) + tower(1720, 640, 200, 280, '#6C5AB8', windows=((.5, .3),))
    # curtain wall with the gate, and the highest tower behind it
    o += tower(1234, 560, 170, 360, '#B0486E', '#6A58A4', ((.5, .18), (.5, .46))) + tower(1234, 660, 800, 250, None, STONE, ((.06, .34), (.94, .34)))
    g0 = 'M1144 660L1144 500C1144 420 1324 420 1324 500L1324 660Z'
    o += p(T(g0, 0, (1234, 660), 1.17), '#9C88CC') + p(g0, '#2C1C58') + clip(g0, ''.join(p(R(1154+i*28, 400, 9, 300), '#B98A5E') for i in range(7)) + ''.join(p(R(1140, a, 200, 9), '#B98A5E') for a in (490, 544, 598)) + glow(1234, 640, 130, '#FFB45E', .6))
    for x in (960, 1076, 1392, 1508):                                       # banners with the queen's eye
        d = P((x-34, 440), (x+34, 440), (x+34, 566), (x, 540), (x-34, 566)); o += p(d, '#A83C6A') + p(R(x-34, 440, 11, 116), '#D0708A', opacity=.7) + p(R(x-40, 434, 80, 10, 5), '#E0B070') + p(E(x, 490, 18, 16), '#F4D79A') + p(E(x, 490, 10, 9), '#5A2C7E')
    # a dark lilac cloth hangs over the left wing: here she has eaten
    r = random.Random(7)
    for x, y, q in ((470, 420, 20), (1890, 520, 24), (800, 560, 18), (1660, 440, 16)): o += p(S(*[(x+q*r.uniform(.7, 1.2)*math.cos(i*.7), y+q*r.uniform(.7, 1.2)*math.sin(i*.7)) for i in range(9)]), '#2C1C58', opacity=.8)
    o += tower(180, 660, 230, 430, '#B0486E', '#665398', ((.35, .2), (.35, .5), (.7, .36))) + tower(2260, 660, 240, 440, '#B0486E', '#665398', ((.35, .2), (.7, .36), (.35, .52)))
    return o + fade(370, 630, '#C77AB4', 0, .5)


def ramparts():
    o = ''; y = swell(560, (100, 300, 60), (700, 260, 30), (1700, 260, 30), (2300, 300, 64))
    o += shape(hill(lambda x: y(x)-26), [(0, '#8A66AE'), (1, '#5C4490')], 470, 660)
    r = random.Random(5)
    for x in range(-10, W, 15): o += line(P((x, y(x)-22), (x+r.uniform(-6, 6), y(x)-36-r.uniform(0, 10)), close=False), r.choice(['#A884C4', '#8A66AE']), 5)
    o += pom(330, y(330)-12, 74, 46, '#A0649C') + pom(450, y(450)-12, 50, 32, '#7C6CB8') + pom(2020, y(2020)-12, 76, 48, '#A0649C') + pom(1900, y(1900)-12, 50, 32, '#7C6CB8') + pom(60, y(60)-12, 88, 56, '#7C6CB8') + pom(2360, y(2360)-12, 90, 58, '#7C6CB8')
    for x, s, c, a, k in ((620, 70, '#6E8CC8', -3, 0), (694, 70, '#B06A94', 4, 1), (658, 62, '#C79A6E', 5, 2), (1760, 72, '#C79A6E', 4, 3), (1836, 70, '#6E8CC8', -4, 1), (1800, 60, '#B06A94', -6, 0)): o += block(x, y(x)-(76 if s < 65 else 6), s, c, a, k)
    x = 960                                                                 # a row of dominoes as a fence, a few already down
    for i in range(15):
        a = x+i*34
        if 4 < i < 10: continue
        t = 0 if i not in (4, 10) else (24 if i == 4 else -24); d = T(R(a, 522, 24, 56, 5), t, (a+12, 578)); o += p(T(d, dx=5), '#4E3A84') + p(d, '#D0BEE0') + ''.join(p(T(E(a+12+u, 536+v, 3), t, (a+12, 578)), '#5A3F8C') for u, v in ((-5, -4), (5, 4), (0, 26), (-5, 32), (5, 20))[:3+i % 3])
    return o + fade(560, 626, '#3A1E66', 0, .5)


def court():
    d = R(0, 590, W, HT); o = shape(d, [(0, '#A27AB4'), (.3, '#8462A6'), (1, '#3E2C74')], 590, 1080) + p(R(0, 586, W, 9), '#D6B0D2')
    q = paving(596, 1080, 9, 150, ['#E8C4D8', 'none'], o=.2) + paving(596, 1080, 9, 150, ['none', '#3A2470'], o=.16)
    ys = rows(596, (1080-596)/9*.45, 1.16)
    q += ''.join(p(R(0, y-1, W, 2+(y-590)*.006), '#2E1C60', opacity=.35) for y in ys) + ''.join(line(P((joint(1200+j*150, 590), 590), (joint(1200+j*150, 1080), 1080), close=False), '#2E1C60', 2.6, opacity=.3) for j in range(-20, 21))
    q += p(oval(556), '#5A3E90', opacity=.5) + line(oval(548), '#F0C890', 8, opacity=.4) + p(oval(500), '#8E68AE', opacity=.5) + line(oval(490), '#F0C890', 3, opacity=.4)
    for k in (1, -1):                                                      # two wings of a moth, laid in stone
        c = lambda x, y: (1200+k*x, 830+y); q += p(S(c(24, -10), c(130, -84), c(330, -104), (c(430, -50)), c(330, 4), c(130, 14)), '#E8B0C4', opacity=.3) + p(S(c(24, 8), c(170, 20), c(300, 50), c(240, 98), c(110, 84)), '#D898BC', opacity=.26)
        q += p(E(*c(290, -52), 58, 20), '#F4D79A', opacity=.36) + p(E(*c(290, -52), 28, 10), '#5A2C7E', opacity=.5) + p(E(*c(196, 62), 26, 9), '#F4D79A', opacity=.3)
    q += p(E(1200, 832, 26, 68), '#5A3E90', opacity=.6)
    q += glow(1250, 690, 820, '#FFB4B8', .34, 170) + glow(330, 690, 420, '#FFCF7A', .26, 120) + glow(2080, 690, 420, '#FFCF7A', .26, 120) + fade(850, 1080, '#221450', 0, .6) + sides('#221450')
    return o + clip(d, q)


def near():
    r = random.Random(6); o = shade_foot('#170E3C')
    for i in range(30):                                                     # a broken parapet
        x = i*82-10; h = low(x)*r.uniform(.55, .95); c = r.choice(['#35246A', '#2B1C5A', '#3F2C78'])
        o += p(R(x, 1080-h, 78, h+30, 6), c) + p(R(x+4, 1080-h, 70, 5, 3), '#7E62B4', opacity=.55)
    for x, k in ((120, 1), (2290, -1)):                                     # a knight of a chess set on either side
        c = lambda a, b: (x+k*a, 1080-b); o += p(S(c(-64, 0), c(-50, 40), c(-40, 110), c(-58, 180), c(-30, 236), c(4, 262), c(14, 236), c(66, 196), c(84, 160), c(60, 146), c(30, 160), c(44, 110), c(48, 40), c(66, 0)), '#2A1B58') + line(S(c(-46, 60), c(-38, 110), c(-54, 176), c(-28, 230), close=False), '#8466BC', 5, opacity=.6) + p(E(*c(26, 204), 6), '#F0A45A', opacity=.8)
    return o


LAYERS = {'1-night': night, '2-keep': keep, '3-ramparts': ramparts, '4-court': court, '5-near': near}
