"""The title: the moon so close that the logo fits into it, and a stage between two curtains."""
from scenery import *
from places.home import cloud, drape, plank


def night():
    o = grad(R(0, 0, W, HT), [(0, '#141C5C'), (.45, '#2F46A4'), (.8, '#7898E4'), (1, '#7898E4')]) + stars(200, 0, 2200, 620, 160, 8)
    x, y, r = 1200, 400, 352
    o += glow(x, y, r*2.3, '#C9DCFF', .75) + p(E(x, y, r), '#FBF3CC') + clip(E(x, y, r), p('M-9 -9L4000 -9L4000 4000L-9 4000Z'+E(x-r*.13, y-r*.12, r*1.02), '#EADDB8', fill_rule='evenodd') +
        ''.join(p(E(x+a*r, y+b*r, q*r), '#EFE3B8') + p(E(x+(a+.02)*r, y+(b+.02)*r, q*r*.86), '#F3E9C4') for a, b, q in ((-.62, .12, .13), (.64, .3, .2), (.5, -.5, .12), (-.5, -.5, .16), (-.34, .58, .1), (.1, .72, .14), (.83, -.1, .08))))
    o += ''.join(cloud(*a) for a in ((660, 640, 1.9, '#A9C3F6'), (1780, 600, 2.1, '#A9C3F6'), (1200, 720, 2.7, '#B9CFFA'), (420, 520, 1.3, '#8FAEEA'), (2000, 470, 1.2, '#8FAEEA')))
    o += p('M0 800L0 700L240 690L360 600L480 690L480 660L520 660L520 716L640 716L770 630L900 720L1090 766L1250 700L1400 766L1500 730L1640 640L1780 730L1840 730L1840 690L1880 690L1880 716L2020 616L2160 716L2400 690L2400 900L0 900Z', '#3A4C9E')
    o += ''.join(p(R(a, b, 22, 28, 4), '#F7D48A', opacity=.9) for a, b in ((352, 668), (756, 690), (1630, 696), (1664, 696), (2010, 676)))
    return o + moth(1476, 560, 1.1, 18, '#3B3F8C', '#4A4F9E') + moth(1562, 500, .7, -14, '#3B3F8C', '#4A4F9E') + moth(916, 600, .8, -10, '#3B3F8C', '#4A4F9E')


def stage():
    o = p(R(0, 0, 250, 900), '#4A3878') + p(R(W-250, 0, 250, 900), '#4A3878') + drape(240, 1, 880) + drape(W-240, -1, 880) + p(R(0, -10, W, 20), '#6E5AA6') + glow(1200, 730, 760, '#FFE3B0', .3, 300) + plank(886)
    for x, books in ((370, ((330, 52, '#5E4A90'), (290, 46, '#4F74A2'), (306, 50, '#8F5F86'))), (1640, ((340, 50, '#4F74A2'), (300, 48, '#8F5F86')))):
        y = 880
        for i, (w, h, c) in enumerate(books): o += lying_book(x+(0, 22, 8)[i], y, w, h, c, 0); y -= h
    for x, y, s, c in ((2066, 888, 1.1, '#C07A92'), (1992, 892, .72, '#5E9FC0')):       # reels of thread
        o += cel(R(x-34*s, y-84*s, 68*s, 76*s, 5*s), c, 9*s, 4*s) + ''.join(line(P((x-32*s, y-(74-k*12)*s), (x+32*s, y-(78-k*12)*s), close=False), li(c, .35), 2.6*s, opacity=.7) for k in range(6)) + ''.join(cel(R(x-46*s, y+a*s, 92*s, h*s, 8*s), '#C79A6C', 5*s, 3*s) for a, h in ((-16, 18), (-98, 18)))
    return o + block(332, 880, 96, '#6C8CC0', -4, 0)


LAYERS = {'1-night': night, '2-stage': stage}
