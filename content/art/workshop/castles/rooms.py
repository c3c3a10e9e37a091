"""What stands in the rooms of a castle, and the rooms themselves, each with its feet on the floor line."""
from draw import *

TIN = '#AFC0E0'
FLAME = 'M64 4C74 22 92 32 92 60C92 96 84 120 64 120C40 120 28 100 28 78C28 62 38 52 42 38C50 46 54 52 58 54C66 44 64 24 64 4Z'
KINDS = dict(start='#5E86C8', foe='#8A4F86', elite='#A8445E', boss='#B23A4E', chest='#C08A3A', fire='#B8683E', circle='#3F9480', end='#D09A3C')
SMALL, LORD, END = (226, 178), (304, 356), (320, 280)


def campfire():
    logs = fig([(T(R(-58, -16, 116, 20, 10), 9, (0, 0)), '#B5743F', dict(s=5)), (T(R(-58, -16, 116, 20, 10), -9, (0, 0)), '#C98A4B', dict(s=5))], 6, 3)
    return glow(0, -50, 130, '#FFB050', .8) + at(fig([(T(FLAME, 0, (64, 64), .86), '#F2603C', dict(s=7, l=4, light='#FFC070'))], 6, 3) + p(T(FLAME, 0, (64, 64), .46, dy=20), '#FFD65A'), -64, -128) + logs


def thimble():
    """The circle brews in a thimble over a tea light."""
    dots = ''.join(p(E(x + (j % 2) * 8, y, 3.4), '#6F7FB0') for j, y in enumerate((-70, -56, -42)) for x in range(-40, 44, 16))
    pot = [(R(-56, -22, 20, 24, 5), BRASS), (R(36, -22, 20, 24, 5), BRASS), (R(-26, -14, 52, 16, 6), CREAM), ('M-52 -92L52 -92L42 -30L-42 -30Z', TIN, dict(s=9, extra=dots)), (R(-62, -104, 124, 20, 9), '#C6D5F0'), (E(0, -104, 50, 11), '#5CD8A0', dict(s=0, l=3))]
    bubbles = ''.join(fig([(E(x, y, r), '#8CF0C4', dict(s=2, l=2))], 4, 0) for x, y, r in ((-22, -126, 9), (14, -140, 12), (34, -118, 6)))
    return glow(0, -90, 120, '#7CF0C0', .7) + fig(pot, 6, 3) + bubbles + p(S((0, -28), (7, -19), (0, -12), (-7, -19)), '#FFD65A')


def chest(c, is_open=False):
    metal = '#F0BE4E'
    dots = lambda y0, y1: ''.join(p(star(x, y, 8, .5), li(c, .42)) for j, y in enumerate(range(y0, y1, 30)) for x in range(-88 + (j % 2) * 22, 100, 44))
    straps = lambda y, h: [(R(a, y, 22, h, 6), metal, dict(s=4, l=3)) for a in (-70, 48)]
    body = [(E(-70, -2, 15, 10), metal), (E(70, -2, 15, 10), metal), (R(-92, -88, 184, 88, 16), c, dict(s=11, l=0, extra=dots(-70, 0))), *straps(-86, 84)]
    rim = (R(-100, -98, 200, 22, 9), metal, dict(s=4, l=4))
    if is_open:
        lid = [('M-94 -92L-86 -150C-82 -192 -56 -206 0 -206C56 -206 82 -192 86 -150L94 -92Z', metal, dict(s=5, l=4)), ('M-74 -92L-68 -148C-64 -176 -44 -188 0 -188C44 -188 64 -176 68 -148L74 -92Z', '#3A2C66', dict(s=0, l=5))]
        return fig([*lid, *body, rim], 8, 3.2)
    lid = 'M-98 -86C-98 -142 -78 -166 -44 -166L44 -166C78 -166 98 -142 98 -86Z'
    return fig([
        *body, (lid, li(c, .12), dict(s=9, l=6, extra=dots(-152, -90))), *[(f'M{a} -86L{a} -{150 if a < 0 else 163}L{a + 22} -{163 if a < 0 else 150}L{a + 22} -86Z', metal, dict(s=4, l=3)) for a in (-70, 48)],
        rim, (R(-25, -112, 50, 54, 14), metal, dict(s=5, l=4)), (star(0, -85, 15), '#EE3B6B', dict(s=2, l=2))], 8, 3.2)


def flag(): return fig([(R(-6, -112, 12, 112, 5), '#B5743F', dict(s=3)), ('M6 -108C26 -118 44 -98 70 -108L70 -56C44 -46 26 -66 6 -56Z', '#E8553F', dict(s=6, l=4))], 6, 3)


def stairs():
    door = p('M88 0L88 -190C88 -238 152 -238 152 -190L152 0Z', INK) + grad('M94 0L94 -190C94 -230 146 -230 146 -190L146 0Z', [(0, '#FFFBE0'), (1, '#FFD98A')])
    return door + ''.join(p(R(-16 + i * 24, -(i + 1) * 26, 220, 30, 3), INK) + p(R(-13 + i * 24, -(i + 1) * 26 + 3, 220, 27, 2), mix('#C98A4B', '#FFE3B0', i * .1)) + p(R(-13 + i * 24, -(i + 1) * 26 + 3, 220, 6, 2), '#FFE3B0') for i in range(4, -1, -1))


def inside(kind, size, art=''):
    """A room without its frame, so that frames can show whether it can be entered."""
    w, h = size; c = KINDS[kind]; d = R(0, 0, w, h, 16); floor = 30
    wall = grad(d, [(0, mix(c, '#2B2458', .5)), (1, mix(c, '#2B2458', .12))]) + ''.join(p(R(i * 36 + 8, 0, 16, h), '#FFFFFF', opacity=.05) for i in range(int(w / 36) + 1)) + glow(w / 2, h * .55, w * .5, li(c, .55), .75)
    boards = p(R(0, h - floor, w, floor), '#8A5A52') + p(R(0, h - floor, w, 5), '#D9A27A') + ''.join(p(R(i * 58, h - floor + 5, 3, floor), '#6A4048') for i in range(1, int(w / 58) + 1))
    return clip(d, wall + boards + at(art, w / 2, h - 10))


def fallen():
    w, h = SMALL; d = R(0, 0, w, h, 16)
    bricks = ''.join(p(T(R(q * w, h - e, 44, 24, 5), t, (q * w, h)), '#5E5398') for q, e, t in ((.08, 26, -4), (.3, 24, 7), (.56, 27, -9), (.74, 25, 4), (.42, 46, 12)))
    return p(d, '#231A48') + clip(d, p(R(0, 0, w, 18), '#130D2C', opacity=.7) + bricks) + line(R(3, 3, w - 6, h - 6, 13), '#4C4186', 6)


def pointer(): return at(fig([(RP([(-26, -52), (26, -52), (26, -28), (44, -28), (0, 14), (-44, -28), (-26, -28)], 6), '#FFD65A', dict(s=5, l=3, shade='#EE8A22'))], 6, 3), 52, 62)


def gift():
    """A fight that leaves a blessing behind."""
    card = lambda c, turn, x: g(fig([(R(-30, -42, 60, 84, 9), c, dict(s=6, l=4)), (R(-21, -33, 42, 66, 5), '#33274D', dict(s=0, l=0)), (star(0, 0, 16), '#FFE07A', dict(s=2, l=2))], 5, 2.5), f'translate({x} 66) rotate({turn})')
    return card('#3F8EF0', -16, 40) + card('#F5A623', 16, 88) + card('#A34EE0', 0, 64)


PARTS = {
    'room-start': (lambda: inside('start', SMALL, at(flag(), -30, 0, .95)), SMALL),
    'room-foe': (lambda: inside('foe', SMALL), SMALL),
    'room-elite': (lambda: inside('elite', SMALL), SMALL),
    'room-boss': (lambda: inside('boss', LORD, ''.join(p(P((0, -150), (420 * math.cos(a), -150 + 420 * math.sin(a)), (420 * math.cos(a + .2), -150 + 420 * math.sin(a + .2))), '#FF9A8A', opacity=.13) for a in [i * math.tau / 14 for i in range(14)])), LORD),
    'room-chest': (lambda: inside('chest', SMALL, glow(0, -50, 110, '#FFE07A', .8) + at(chest('#3F8EF0'), 0, 0, .66)), SMALL),
    'room-chest-open': (lambda: inside('chest', SMALL, at(chest('#3F8EF0', is_open=True), 0, 0, .66)), SMALL),
    'room-fire': (lambda: inside('fire', SMALL, at(campfire(), 0, 0, .84)), SMALL),
    'room-circle': (lambda: inside('circle', SMALL, at(thimble(), 0, 0, .86)), SMALL),
    'room-end': (lambda: inside('end', END, glow(-70, -60, 150, '#FFE07A', .7) + glow(110, -200, 150, '#FFF3C0', .7) + stairs() + at(chest('#A34EE0'), -92, 2, .62)), END),
    'room-end-open': (lambda: inside('end', END, glow(110, -200, 150, '#FFF3C0', .7) + stairs() + at(chest('#A34EE0', is_open=True), -92, 2, .62)), END),
    'room-fallen': (fallen, SMALL),
    'pointer': (pointer, (104, 84)),
    'gift': (gift, (128, 128)),
}
