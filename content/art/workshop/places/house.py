"""The big old house at night, seen from the garden gate. One attic window is lit: somebody is awake."""
from scenery import *

WALL, ROOF, TRIM = '#4A4F98', '#2C2E6C', '#8288CC'


def sky():
    o = shape(R(0, 0, W, HT), [(0, '#10174E'), (.5, '#2E459E'), (1, '#8AA6E4')], 0, 860) + stars(0, 0, W, 640, 240, 14) + moon(640, 250, 150)
    for x, y, s, c in ((400, 420, 2, '#7E98DA'), (980, 360, 1.6, '#6E88CC'), (1700, 250, 2.2, '#5C74BC'), (2180, 430, 1.8, '#7E98DA'), (1300, 560, 2.4, '#8FA8E4')): o += p(S((x-120*s, y+16), (x-70*s, y-14*s), (x-30*s, y-10*s), (x+14*s, y-34*s), (x+62*s, y-8*s), (x+118*s, y+16), (x, y+22)), c, opacity=.45)
    return o + p(hill(swell(720, (300, 400, 70), (1300, 500, 90), (2200, 400, 110))), '#4A62B4') + p(hill(swell(780, (100, 300, 60), (800, 400, 50), (1900, 500, 70))), '#3A4F9E')


def pane(x, y, w, h, lit=0, arch=0):
    """A sash window. lit: 0 = dark with a little moon in it, 1 = warm."""
    d = R(x, y, w, h, 3) if not arch else f'M{x} {y+h}L{x} {f(y+w*.5)}C{x} {f(y-w*.16)} {x+w} {f(y-w*.16)} {x+w} {f(y+w*.5)}L{x+w} {y+h}Z'
    o = (glow(x+w/2, y+h/2, w*2.4, '#FFCB72', .6) if lit else '') + line(d, TRIM, 12) + (shape(d, [(0, '#FFE9A8'), (1, '#FFB95C')], y, y+h) if lit else shape(d, [(0, '#26307A'), (1, '#4460B4')], y, y+h) + clip(d, p(P((x, y+h*.7), (x+w, y+h*.1), (x+w, y+h*.34), (x, y+h*.94)), '#9CB6F0', opacity=.35)))
    return o + p(R(x+w/2-3, y, 6, h), TRIM) + p(R(x, y+h*.46, w, 6), TRIM) + p(R(x-10, y+h, w+20, 10, 3), li(TRIM, .3))


def gable(x, y, w, h, over=26):
    """A roof with its ridge above the middle of x..x+w, eaves at y."""
    return p(P((x-over, y+8), (x+w/2, y-h), (x+w+over, y+8)), ROOF) + p(P((x-over, y+8), (x+w/2, y-h), (x+w/2, y-h+26), (x-over+30, y+8)), TRIM) + p(P((x+w+over, y+8), (x+w/2, y-h), (x+w/2, y-h+26), (x+w+over-30, y+8)), sh(TRIM, .3))


def front(x, y, w, h, c=WALL):
    """A wall of boards; its foot is at y."""
    return p(R(x, y-h, w, h), c) + ''.join(p(R(x, y-h+i*26, w, 4), sh(c, .35), opacity=.5) for i in range(int(h/26)+1)) + p(R(x, y-h, 12, h), li(c, .3), opacity=.7) + p(R(x+w-16, y-h, 16, h), sh(c, .4), opacity=.8)


def house(asleep=False):
    """With the toys' window lit, or all dark."""
    y = 830; o = p(hill(swell(838, (1200, 900, 40))), '#2C3A80')
    # chimney and round tower stand behind the main roof
    o += front(1470, 420, 62, 250, '#5A4A88') + bar(1458, 160, 86, 22, TRIM) + ''.join(p(E(1500+i*26, 130-i*44, 22+i*9, 15+i*6), '#B9C8F0', opacity=.3-i*.07) for i in range(4))
    o += front(700, y, 210, 500) + p(P((676, y-496), (805, y-760), (934, y-496)), ROOF) + p(P((676, y-496), (805, y-760), (760, y-496)), '#4A4E96') + line(P((805, y-760), (805, y-830), close=False), TRIM, 7) + p(P((808, y-830), (856, y-812), (808, y-794)), '#E0A86A') + p(R(686, y-506, 238, 18, 5), TRIM)
    o += pane(770, y-440, 70, 108, 0, 1) + pane(770, y-270, 70, 110)
    # main house
    o += front(890, y, 660, 400) + p(P((860, y-392), (960, y-590), (1490, y-590), (1590, y-392)), ROOF) + ''.join(line(P((884+i*3+k*44, y-400-i*33), (912+i*3+k*44, y-400-i*33), close=False), '#5A60AC', 5, opacity=.5) for i in range(6) for k in range(1+i//3, 15-i//3)) + p(R(850, y-404, 750, 18, 5), TRIM)
    # the dormer where the toys live
    o += ('' if asleep else glow(1220, y-500, 300, '#FF9A5E', .5)) + front(1120, y-404, 200, 150, '#5A5CA8') + gable(1120, y-552, 200, 150) + pane(1176, y-530, 88, 104, 0 if asleep else 1, 1)
    if not asleep: o += p(E(1203, y-452, 15, 17), '#5A3A66') + p(E(1192, y-470, 6), '#5A3A66') + p(E(1214, y-470, 6), '#5A3A66') + p(R(1236, y-474, 18, 40, 4), '#5A3A66') + p(R(1232, y-482, 26, 9, 3), '#5A3A66')
    o += ''.join(pane(a, y-330, 76, 112) for a in (950, 1090, 1274, 1414)) + ''.join(pane(a, y-160, 76, 112) for a in (950, 1414))
    # porch
    o += front(1110, y, 220, 190, '#3C4088') + pane(1184, y-146, 72, 146, 0) + p(R(1184, y-146, 72, 146, 4), '#7A3F6C') + p(R(1196, y-132, 48, 50, 4), '#9A5C86') + p(E(1244, y-66, 6), '#F0CB80') + ''.join(bar(a, y-190, 20, 190, TRIM) for a in (1084, 1336)) + gable(1070, y-186, 300, 84, 20) + p(R(1060, y-8, 320, 22, 4), TRIM) + p(R(1030, y+12, 380, 22, 4), sh(TRIM, .2))
    # wing
    o += front(1550, y, 320, 290, '#44498E') + gable(1550, y-286, 320, 200) + pane(1672, y-396, 76, 80, 0, 1) + pane(1600, y-220, 76, 112) + pane(1744, y-220, 76, 112)
    return o + fade(640, 900, '#6E8AD8', 0, .25)


def garden():
    o = ''; r = random.Random(6)
    for x, h, s in ((250, 640, 1), (2120, 700, -1)):                        # old trees lean over the fence
        o += line(S((x, 1000), (x+10*s, 1000-h*.4), (x+60*s, 1000-h*.72), close=False), '#1E2660', 62) + ''.join(line(S((x+a*s, 1000-h*b), (x+c*s, 1000-h*e), close=False), '#1E2660', w) for a, b, c, e, w in ((20, .5, -150, .76, 26), (40, .62, 190, .84, 24), (60, .7, 60, .95, 22)))
        o += ''.join(p(E(x+a*s, 1000-h*b, q, q*.86), c) for a, b, q, c in ((-170, .8, 120, '#26306E'), (190, .86, 130, '#26306E'), (20, .98, 150, '#2C3880'), (-70, .92, 110, '#344492'), (110, .98, 100, '#344492'))) + ''.join(p(E(x+r.uniform(-220, 250)*s, 1000-h*r.uniform(.72, 1.1), 12, 8), '#5670C4', opacity=.5) for _ in range(30))
    o += shape(hill(swell(900, (300, 400, 40), (2100, 400, 40))), [(0, '#2C3C84'), (1, '#141A4A')], 880, 1080)
    o += p(S((1150, 868), (1270, 868), (1330, 960), (1520, 1090), (880, 1090), (1080, 960)), '#6A78C4', opacity=.6) + ''.join(p(E(1200+r.uniform(-1, 1)*(40+i*9), 880+i*8, 12+i*1.2, 4+i*.4), '#94A4E4', opacity=.4) for i in range(24))
    for x in list(range(-10, 1000, 62))+list(range(1420, 2420, 62)): o += p(RP([(x, 1010), (x, 880), (x+17, 856), (x+34, 880), (x+34, 1010)], 4), '#1B2158') + p(R(x+4, 884, 5, 120), '#5C70C0', opacity=.5)
    for x0, x1 in ((-20, 990), (1420, 2420)): o += p(R(x0, 910, x1-x0, 16), '#1B2158') + p(R(x0, 966, x1-x0, 16), '#1B2158')
    for x, k in ((1000, 1), (1390, -1)): o += p(R(x-26, 830, 52, 200, 5), '#232A66') + p(R(x-20, 836, 8, 180), '#6A7CC8', opacity=.5) + p(R(x-36, 818, 72, 18, 5), '#343E86') + glow(x, 790, 130, '#FFD68A', .55) + p(R(x-14, 766, 28, 50, 8), '#FFE2A0') + p(P((x-24, 768), (x, 744), (x+24, 768)), '#343E86')
    for _ in range(26): x, y = r.uniform(0, W), r.uniform(640, 1000); o += glow(x, y, 20, '#FFE9A0', .8) + p(E(x, y, 3.4), '#FFF6CC')
    for x in range(-10, W+20, 17): h = r.uniform(26, 74); o += line(f'M{x} 1090Q{f(x+r.uniform(-8, 8))} {f(1080-h*.6)} {f(x+r.uniform(-18, 18))} {f(1080-h)}', r.choice(['#10153E', '#161D50', '#1D2660']), 13)
    return o


LAYERS = {'1-sky': sky, '2-house': house, '3-garden': garden}
