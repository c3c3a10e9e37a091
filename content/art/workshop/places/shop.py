"""Cloth of the shop: awnings for its stalls, and the puppet stage on which the greatest chests open."""
from scenery import *
from places.home import drape

RED = dict(c='#A8325A', dark='#6E1F4A', light='#CF5578', edge='#E58AA0')
WIDE, STAGE, FLOOR = 2560, (1920, 1080), 628


def awning(*colours):
    """What hangs over the counter; the header stands before it."""
    step, hem = 160, 104
    tongue = lambda x, w=0: f'M{x} -20L{x+step} -20L{x+step} {hem}C{x+step} {hem+58+w} {x} {hem+58+w} {x} {hem}Z'
    places = list(enumerate(range(0, WIDE, step)))
    o = grad(R(0, hem, WIDE, 90), [(0, '#120C28', .55), (1, '#120C28', 0)]) + ''.join(line(tongue(x), INK, 12) for _, x in places)
    for i, x in places: o += p(tongue(x), colours[i % 2]) + line(f'M{x+14} {hem+8}C{x+20} {hem+34} {x+step-20} {hem+34} {x+step-14} {hem+8}', li(colours[i % 2], .3), 4, stroke_dasharray='12 10', opacity=.7)
    return o + grad(R(0, 0, WIDE, hem), [(0, '#120C28', .5), (1, '#120C28', 0)])


def stage():
    """A chest stands in the middle, at y 696."""
    o = grad(R(0, 0, 1920, FLOOR), [(0, '#2C1440'), (.6, '#6A2458'), (1, '#4A1B4C')])
    for x in range(-40, 1960, 120): o += line(f'M{x} -20C{x+18} 200 {x-14} 420 {x+6} {FLOOR}', '#2C1440', 44, opacity=.38) + line(f'M{x+58} -20C{x+70} 200 {x+42} 420 {x+62} {FLOOR}', '#A8486E', 26, opacity=.32)
    o += p(P((820, -20), (1100, -20), (1480, FLOOR+160), (440, FLOOR+160)), '#FFE9B0', opacity=.16) + glow(960, 470, 620, '#FFD98A', .5, 520)
    o += grad(R(0, FLOOR, 1920, 1080-FLOOR), [(0, '#7C4A56'), (.35, '#5A3450'), (1, '#231338')]) + p(R(0, FLOOR, 1920, 8), '#D99A78')
    for x in range(-1200, 3200, 190): o += line(f'M{960+(x-960)*.72} {FLOOR+8}L{x} 1080', '#3A1F42', 4, opacity=.5)
    o += glow(960, 720, 700, '#FFE3A0', .4, 170)
    for dy, rx, c in ((34, 318, INK), (26, 306, '#B8863A'), (0, 306, '#E8B54A'), (0, 282, '#7A2F6E')): o += p(E(960, 706+dy, rx, rx*.2), c)
    o += line(E(960, 706, 254, 50), '#E9A8C4', 4, stroke_dasharray='16 12', opacity=.7)
    return o


def curtain():
    """Half of what hangs before the stage, tied back; the other half is its mirror image."""
    frill = ''.join(p(f'M{x} 60L{x+96} 60C{x+96} 168 {x} 168 {x} 60Z', RED['c']) + line(f'M{x+6} 104C{x+14} 152 {x+82} 152 {x+90} 104', '#E8B54A', 9) for x in range(-48, 1000, 96))
    return drape(0, 1, 1100, 400, **RED) + grad(R(0, 100, 960, 110), [(0, '#120C28', .5), (1, '#120C28', 0)]) + frill + shape(R(0, -20, 960, 104), [(0, RED['dark']), (1, RED['c'])], -20, 84) + p(R(0, 76, 960, 10), '#E8B54A')


LAYERS = {}
PICTURES = {
    'awning-fair': (lambda: awning('#A8325A', '#5B2A78'), (WIDE, 200)), 'awning-castle': (lambda: awning('#4B3A86', '#2F2C66'), (WIDE, 200)),
    'puppet-stage': (stage, STAGE), 'puppet-curtain': (curtain, (960, 1080)),
}
