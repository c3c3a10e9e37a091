"""The buttons of the story map, 160 x 190 each; the middle of the button lies at 80 110. The game writes the number."""
from draw import *


def disc(c, r=56, rim=BRASS, x=80, y=110, halo=None):
    o = (glow(x, y, r*2, halo, .9) if halo else '') + p(E(x+4, y+20, r+6, r), '#140E26', opacity=.35) + p(E(x, y+10, r+3), INK) + p(E(x, y+9, r-2), mix(rim, '#2A1250', .5)) + p(E(x, y, r+3), INK)
    return o + cel(E(x, y, r-1), rim, 5, 4) + p(E(x, y, r-11), INK) + cel(E(x, y, r-14), c, 6, 4) + p(T(E(x-r*.36, y-r*.42, r*.2, r*.1), -35, (x-r*.36, y-r*.42)), '#FFFFFF', opacity=.75)


def little_star(full):
    q = star(32, 34, 28, .54, 5, -90, .2)
    return fig([(q, '#FFC93C', dict(s=5, l=3, shade='#EE8A22', light='#FFF3B4'))], 4.5, 2.5) if full else p(q, INK, stroke=INK, stroke_width=9, stroke_linejoin='round') + cel(q, '#4B3B74', 0, 4, light='#2E2348')


def locked():
    lock = fig((('M34 60L34 44C34 24 46 10 64 10C82 10 94 24 94 44L94 60L78 60L78 44C78 34 72 27 64 27C56 27 50 34 50 44L50 60Z', '#A9BCDD', dict(s=4)), (R(20, 54, 88, 64, 16), BRASS, dict(s=8))), 6, 3.5) + p(E(64, 80, 9), INK) + p(R(60, 82, 8, 20, 3), INK)
    return disc('#6E5F92', rim='#8C7FAE') + at(lock, 56, 84, .375)


def open_():
    o = ''.join(line(E(80, 110, r), '#FFE9A0', w, opacity=q) for r, w, q in ((72, 6, .9), (84, 4, .45))) + disc('#F5A623', halo='#FFD65A')
    a = RP([(56, 4), (104, 4), (80, 36)], 6); return o + p(a, INK, stroke=INK, stroke_width=10, stroke_linejoin='round') + cel(a, '#F2603C', 4, 3)


def won(stars):
    return disc('#3F8EF0') + ''.join(g(little_star(i < stars), f'translate({a} {b}) rotate({t} {f(32*s)} {f(32*s)}) scale({s})') for i, (a, b, s, t) in enumerate(((14, 30, .66, -20), (54, 8, .82, 0), (104, 30, .66, 20))))


def wings():
    o = ''; parts = []
    for k in (1, -1):
        up = T('M84 108C92 50 140 10 206 14C214 52 200 96 160 116C136 126 108 122 84 108Z', 0, (80, 0), k, 1); low = T('M84 112C120 116 168 128 176 168C166 196 120 196 100 168C88 150 84 130 84 112Z', 0, (80, 0), k, 1); parts += [(low, '#8E5AA8', dict(s=8)), (up, '#B985B4', dict(s=9, l=5))]
    o += fig(parts, 7, 3.5)
    for k in (1, -1):
        X = 80+k*84; o += p(E(X, 66, 21, 19), '#F4D79A', stroke=INK, stroke_width=3) + p(E(X, 66, 12, 11), '#E5484D') + p(E(X, 66, 5.5), INK) + line(P((80+k*52, 104), (80+k*106, 36), close=False), '#8E5AA8', 4, opacity=.6) + p(E(80+k*62, 160, 10, 9), '#F4D79A', stroke=INK, stroke_width=2.5)
        d = f'M{80+k*10} 54C{80+k*14} 20 {80+k*34} 8 {80+k*48} 16'; o += line(d, INK, 11) + line(d, '#F4D79A', 4.5)
    return o


def boss(): return glow(80, 110, 190, '#B65CE0', .55) + wings() + p(E(84, 132, 84, 78), '#140E26', opacity=.35) + p(E(80, 110, 60), '#4B3B78')


def moth():
    """She lets go of him, and there is somebody between the wings after all."""
    body = fig([(E(80, 128, 26, 52), '#6B4A8C', dict(s=7, l=4)), (E(80, 78, 34, 30), '#8E6AB0', dict(s=6, l=4))], 6, 3) + ''.join(line(f'M{80-21+abs(y-128)*.12:.0f} {y}Q80 {y+9} {80+21-abs(y-128)*.12:.0f} {y}', '#F4D79A', 5, opacity=.8) for y in (118, 136, 154))
    return wings() + body + ''.join(p(E(80+k*13, 78, 9, 10), '#FFF3DC', stroke=INK, stroke_width=2.5) + p(E(80+k*12, 81, 4.5, 5.5), INK) for k in (-1, 1)) + line('M72 96Q80 91 88 96', INK, 3.5)


def rosette(colour):
    """Lies over the boss's face and hides the corners of its picture."""
    ring = lambda r, c, w, **k: p(E(80, 110, r), 'none', stroke=c, stroke_width=w, **k)
    edge = lambda c, w: ring(76, c, w, stroke_dasharray='0 19.9', stroke_linecap='round')
    o = edge(INK, 29) + ring(66, INK, 26) + edge(colour, 21) + ring(67, colour, 20) + ring(69, sh(colour, .5), 20, stroke_dasharray='3 15.06') + ring(73, li(colour, .4), 5, stroke_dasharray='100 400', stroke_dashoffset=-15, opacity=.8)
    return o + ring(58, INK, 13) + ring(58, BRASS, 8) + ring(59.5, li(BRASS, .6), 3, stroke_dasharray='70 400', stroke_dashoffset=-13)


def boss_ring():
    crown = T(RP([(46, 62), (36, 14), (60, 32), (80, 2), (100, 32), (124, 14), (114, 62)], 5), dy=-22)
    return rosette('#C9345A') + fig([(crown, '#FFC93C', dict(s=6, l=4))], 6, 3) + ''.join(p(E(a, 28, r), c, stroke=INK, stroke_width=2) for a, r, c in ((60, 5, '#3F8EF0'), (80, 7, '#E5484D'), (100, 5, '#3F8EF0'))) + ''.join(p(E(a, b-22, 6), '#E5484D', stroke=INK, stroke_width=3) for a, b in ((36, 12), (80, 0), (124, 12)))


def freed(): return p(E(84, 132, 84, 78), '#140E26', opacity=.3) + p(E(80, 110, 60), '#F0B866') + glow(80, 70, 70, '#FFF0C0', .8)


def light():
    """Of the lamp that a lord had kept for himself; it lies on the ground round him."""
    name, fade = rg([(0, '#FFE7A8', .3), (.5, '#FFE7A8', .15), (1, '#FFE7A8', 0)], 80, 20, 360, True)
    rays = ''.join(P((80, 20), (80+370*math.cos(a-.08), 20+370*math.sin(a-.08)), (80+370*math.cos(a+.08), 20+370*math.sin(a+.08))) for a in [i*math.tau/11+.14 for i in range(11)])
    return glow(80, 50, 380, '#FFC46A', .72) + f'<defs>{fade}</defs>' + p(rays, f'url(#{name})')


def freed_ring():
    glass = S((58, -6), (52, 18), (60, 40), (100, 40), (108, 18), (102, -6))
    lamp = [(R(66, -30, 28, 14, 6), BRASS, dict(s=4, l=3)), (RP([(50, -4), (62, -20), (98, -20), (110, -4)], 5), '#D98A3C', dict(s=5, l=3)), (glass, '#FFE9A0', dict(s=6, l=0, shade='#FFC24B')), (R(50, 38, 60, 14, 6), '#D98A3C', dict(s=5, l=3))]
    handle = 'M58 -8C40 -62 120 -62 102 -8'
    flame = 'M80 36C64 36 62 20 72 12C74 20 78 14 78 2C92 10 100 36 80 36Z'
    return rosette('#3F8EF0') + glow(80, 16, 100, '#FFD873', .7) + line(handle, INK, 13) + line(handle, BRASS, 5) + fig(lamp, 6, 3) + p(flame, '#FF9A3C') + p(T(flame, 0, (80, 34), .55), '#FFFFFF')


BOX = (-34, -12, 228, 240)
NODES = {'locked': (locked, BOX), 'open': (open_, BOX), 'won1': (lambda: won(1), BOX), 'won2': (lambda: won(2), BOX), 'won3': (lambda: won(3), BOX), 'boss': (boss, (-80, -20, 320, 250)), 'boss-ring': (boss_ring, (-20, -40, 200, 250)),
         'freed': (freed, (-20, 30, 200, 190)), 'freed-ring': (freed_ring, (-20, -70, 200, 280)), 'light': (light, (-300, -330, 760, 760)), 'moth': (moth, (-80, -20, 320, 230))}
