"""What the films show beside toys and places. Each: name -> (paint, x y width height of its box)."""
from scenery import *
from places import house as home_outside

RED = '#E8486A'


def outlined(d, c, s=6, l=4, w=8): return line(d, INK, w*2) + cel(d, c, s, l)


def key():
    """On its thread, ready to be turned in a back to its right."""
    o = line(P((0, -1500), (0, -40), close=False), '#8E1F48', 7) + line(P((0, -1500), (0, -40), close=False), RED, 4)
    rings = E(0, -26, 25) + E(0, 26, 25)
    o += line(P((8, 0), (74, 0), close=False), INK, 30) + line(rings, INK, 32) + line(P((8, 0), (74, 0), close=False), '#C98A2E', 15) + line(rings, '#C98A2E', 17) + line(P((8, -3), (74, -3), close=False), '#FFD873', 7) + line(T(rings, dx=-2, dy=-2), '#FFD873', 8)
    return o


def night_light():
    o = glow(0, -56, 330, '#FFE9A0', .62) + glow(0, -56, 150, '#FFF6CC', .8)
    return o + outlined(P((-26, -22), (26, -22), (36, 0), (-36, 0)), '#E0A93B', 6, 4) + outlined(E(0, -66, 46, 48), '#FFF3B0', 10, 8) + p(E(-14, -82, 13, 17), '#FFFFFF', opacity=.85) + line(S((-16, -28), (-10, -54), (0, -38), (10, -54), (16, -28), close=False), '#F0B441', 5)


def ring():
    """Where something stood, the dust is missing."""
    q = random.Random(4); o = p(E(0, 0, 330, 62), '#B9A6C8', opacity=.5) + ''.join(p(E(q.uniform(-300, 300), q.uniform(-44, 44), q.uniform(5, 16), q.uniform(3, 7)), '#DCCFE4', opacity=.6) for _ in range(60))
    return o + p(E(0, 0, 92, 25), '#A8663F') + line(E(0, 0, 92, 25), '#EAD9C4', 5, opacity=.8) + p(E(0, 3, 78, 19), '#C07F52')


def lamp():
    d = R(-38, -56, 76, 112, 3)
    return glow(0, 0, 190, '#FFCB72', .6) + line(d, home_outside.TRIM, 12) + shape(d, [(0, '#FFE9A8'), (1, '#FFB95C')], -56, 56) + p(R(-3, -56, 6, 112), home_outside.TRIM) + p(R(-38, -5, 76, 6), home_outside.TRIM) + p(R(-48, 56, 96, 10, 3), li(home_outside.TRIM, .3))


def noon():
    """The corner tower with all lamps of the house in it: its windows can't hold the light."""
    o = glow(0, 0, 520, '#FFD27A', .75) + glow(0, 0, 300, '#FFF3C4', .7) + ''.join(p(P((0, 0), (620, a-34), (620, a+34)), '#FFE9A8', opacity=.16) + p(P((0, 0), (-620, a-34), (-620, a+34)), '#FFE9A8', opacity=.16) for a in (-330, -90, 170))
    for y in (-88, 88):
        d = f'M-40 {y+62}L-40 {y-20}C-40 {y-74} 40 {y-74} 40 {y-20}L40 {y+62}Z'
        o += line(d, home_outside.TRIM, 12) + p(d, '#FFFBE8') + p(R(-3, y-58, 6, 120), home_outside.TRIM) + p(R(-40, y, 80, 6), home_outside.TRIM)
    return o


def gable():
    """The window of the nursery from outside, close: warm, with room for two behind the glass."""
    d = 'M-210 330L-210 -90C-210 -330 210 -330 210 -90L210 330Z'
    o = p(R(-1300, -900, 2600, 1700), '#5A5CA8') + ''.join(p(R(-1300, -900+i*78, 2600, 9), sh('#5A5CA8', .35), opacity=.5) for i in range(22))
    o += p(P((-1300, -560), (0, -1150), (1300, -560), (1300, -900), (-1300, -900)), home_outside.ROOF) + line(P((-1300, -545), (0, -1130), (1300, -545), close=False), home_outside.TRIM, 44)
    return o + glow(0, 40, 820, '#FFB45E', .55) + line(d, home_outside.TRIM, 52) + shape(d, [(0, '#FFE9A8'), (1, '#FFB95C')], -300, 330)


def bars():
    """Before whoever stands behind that window."""
    t = home_outside.TRIM
    return p(R(-11, -290, 22, 620), t) + p(R(-210, 0, 420, 20), t) + outlined(R(-290, 330, 580, 54, 10), li(t, .25), 14, 8, 5)


def gable_dark():
    d = 'M-210 330L-210 -90C-210 -330 210 -330 210 -90L210 330Z'
    return shape(d, [(0, '#26307A'), (1, '#3A50A0')], -300, 330)


def rain():
    q = random.Random(9)
    return ''.join(line(P((x, y), (x-k*.28, y+k), close=False), '#C9D8FF', 3.4, opacity=o) for x, y, k, o in [(q.uniform(0, 2400), q.uniform(0, 1080), q.uniform(40, 100), q.uniform(.25, .6)) for _ in range(170)])


def label():
    o = line(P((0, -150), (0, -60), close=False), '#C9B48A', 6)
    return o + outlined(RP([(-120, -60), (104, -60), (120, -44), (120, 60), (-120, 60)], 8), '#F3E3BE', 8, 5) + ''.join(line(P((-84, y), (x, y), close=False), '#8A6A5A', 7, opacity=.8) for y, x in ((-22, 74), (6, 40), (34, 60)))


def jumper():
    """A baby's, with a hole, and in the hole an empty cocoon."""
    o = ''.join(outlined(T(RP([(62, -168), (176, -70), (140, -20), (60, -84)], 16), s=k, sy=1), '#D98CA2', 10, 6) for k in (-1, 1))
    o += outlined(RP([(-88, -172), (88, -172), (92, 70), (-92, 70)], 22), '#E9A9B8', 14, 8) + cel(RP([(-94, 52), (94, 52), (94, 78), (-94, 78)], 10), '#F6D3DC', 5, 3) + outlined(E(0, -170, 44, 20), '#F6D3DC', 4, 3, 6) + p(E(0, -172, 30, 11), '#8A4A6A')
    o += ''.join(line(P((-74, y), (74, y), close=False), '#FFF0F4', 9, opacity=.75, stroke_dasharray='2 17') for y in (-130, -104, 24)) + p(star(-34, -44, 26), '#FFD873')
    o += p(E(34, -40, 40, 36), '#4A2A52') + cel(E(36, -36, 17, 28), '#F1E6D2', 6, 4) + ''.join(line(S((20, y), (36, y+5), (52, y), close=False), '#CDBB9E', 3) for y in (-50, -38, -26))
    return o + line(S((-160, -46), (-200, 0), (-160, 34), (-224, 74), close=False), RED, 6)


def shade():
    """Of a lamp; whoever wears it sees nothing."""
    return outlined(RP([(-40, -70), (40, -70), (82, 40), (-82, 40)], 8), '#E08A5A', 12, 8) + ''.join(line(P((x*.48, -62), (x, 32), close=False), '#F6C49A', 5, opacity=.8) for x in (-52, -18, 18, 52)) + p(R(-9, -92, 18, 22, 5), '#C98A2E')


def crate():
    """A box with a handle that nobody should turn."""
    o = outlined(R(-120, -190, 240, 190, 12), '#5B4A9E', 16, 10) + ''.join(p(star(x, y, 22), '#E8B860', opacity=.85) for x, y in ((-66, -136), (60, -60), (-50, -46), (52, -140))) + outlined(R(-134, -212, 268, 40, 10), '#B8456A', 8, 5)
    return o + line(P((120, -96), (176, -96), (176, -146), close=False), INK, 24) + line(P((120, -96), (176, -96), (176, -146), close=False), '#E0A93B', 12) + outlined(E(176, -158, 20), '#E8486A', 5, 4, 6)


def book():
    """Open at its last page, which is missing."""
    o = outlined(P((-230, 6), (230, 6), (214, -36), (-214, -36)), '#7A3F6C', 8, 5) + outlined(S((-216, -32), (-110, -62), (0, -30), (0, 0), (-110, -30), (-216, -4)), '#FFF3DC', 8, 5) + outlined(S((0, -30), (110, -62), (216, -32), (216, -4), (110, -30), (0, 0)), '#EBDCC0', 8, 5)
    return o + ''.join(line(S((-190+i*4, -34-i*2), (-110, -54+i*8), (-26, -30+i*8), close=False), '#B9A68C', 4, opacity=.7) for i in range(3)) + line(P((8, -30), (18, -40), (12, -50), (26, -58), (20, -66), close=False), '#B9A68C', 6)


def bulbs():
    """All the lamps of a house, side by side."""
    q = random.Random(12); o = ''
    for i in range(11):
        x, y, s, c = -620+i*124, q.uniform(-40, 20), q.uniform(.7, 1.25), q.choice(['#FFF3B0', '#FFD98A', '#FFE9C0'])
        o += glow(x, y-60*s, 170*s, '#FFD27A', .5) + outlined(R(x-14*s, y-34*s, 28*s, 34*s, 5), '#A9A3C4', 5, 3, 6) + outlined(E(x, y-66*s, 34*s, 38*s), c, 8, 6, 6)
    return o


def guests():
    """Small lights at the fence; each is somebody."""
    q = random.Random(3); o = ''
    for x, y, s in [(q.uniform(-560, 560), q.uniform(-30, 34), q.uniform(.7, 1.3)) for _ in range(13)]: o += glow(x, y, 46*s, '#FFE9A0', .7) + p(E(x-8*s, y, 5*s, 6*s), '#FFF6CC') + p(E(x+8*s, y, 5*s, 6*s), '#FFF6CC')
    return o


def toast():
    o = ''
    for x, t in ((-34, -7), (34, 6)): o += g(outlined(S((-40, 0), (-44, -70), (-52, -104), (0, -118), (52, -104), (44, -70), (40, 0)), '#C98A4A', 9, 6) + p(S((-28, -12), (-32, -66), (-34, -92), (0, -102), (34, -92), (32, -66), (28, -12)), '#F3CF8E'), f'translate({x} 0) rotate({t})')
    return o


BLOCKS = {
    'house': (lambda: home_outside.house(asleep=True), (0, 0, 2400, 1080)), 'rain': (rain, (0, 0, 2400, 1080)), 'key': (key, (-60, -1500, 160, 1570)), 'night-light': (night_light, (-340, -400, 680, 680)),
    'ring': (ring, (-340, -70, 680, 140)), 'lamp': (lamp, (-200, -200, 400, 400)), 'noon': (noon, (-640, -540, 1280, 1080)), 'gable': (gable, (-1300, -1150, 2600, 1950)), 'gable-dark': (gable_dark, (-220, -300, 440, 640)), 'bars': (bars, (-310, -300, 620, 700)),
    'label': (label, (-140, -160, 280, 240)), 'jumper': (jumper, (-240, -210, 440, 310)), 'shade': (shade, (-100, -110, 200, 170)), 'crate': (crate, (-150, -230, 370, 250)), 'book': (book, (-250, -90, 500, 120)), 'bulbs': (bulbs, (-820, -340, 1640, 480)), 'guests': (guests, (-640, -110, 1280, 220)), 'toast': (toast, (-110, -140, 220, 160)),
}
