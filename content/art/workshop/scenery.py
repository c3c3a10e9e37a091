"""What the places have in common: sky, moon, light, hills, floors in perspective, and small things that lie about."""
import random
from draw import *

W, HT = 2400, 1080
CENTRE = (1200, 830)                                                  # middle of the fighting band


def shape(path, stops, y0, y1):
    """A path with one gradient over the height of the picture, so that neighbours match."""
    name, gradient = lg(stops, 0, y0, 0, y1, True)
    return f'<defs>{gradient}</defs>' + p(path, f'url(#{name})')


def hill(y, x0=0, x1=W, step=60, bottom=HT):
    """Closed shape under the curve y(x)."""
    return ridge(y, x0, x1, step) + f'L{x1} {bottom}L{x0} {bottom}Z'


def ridge(y, x0=0, x1=W, step=40, dy=0):
    return S(*[(x0 + i*step, y(x0 + i*step) + dy) for i in range(int((x1 - x0)/step) + 1)], close=False)


def bump(c, w, h): return lambda x: h*math.exp(-((x - c)/w)**2)


def swell(base, *bumps):
    """A curve at the height `base` with bumps (middle, width, height)."""
    return lambda x: base - sum(bump(*b)(x) for b in bumps)


def fade(y0, y1, colour, o0, o1): return grad(R(0, y0, W, y1 - y0), [(0, colour, o0), (1, colour, o1)])


def sides(colour, strength=.5, width=420, y=560):
    """The light falls off towards both ends."""
    o = ''
    for x0, x1 in ((0, width), (W, W - width)):
        name, gradient = lg([(0, colour, strength), (1, colour, 0)], x0, 0, x1, 0, True)
        o += f'<defs>{gradient}</defs>' + p(R(min(x0, x1), y, width, HT - y), f'url(#{name})')
    return o


def moon(x, y, r, light='#F7F1CF', dark='#DCD3C6'):
    spots = ((-.32, -.28, .18), (.26, .2, .26), (.15, -.5, .11), (-.35, .37, .12), (.5, -.2, .09))
    return glow(x, y, r*3.3, '#DCE8FF', .7) + p(E(x, y, r), light) + clip(E(x, y, r),
        p('M-9 -9L4000 -9L4000 4000L-9 4000Z' + E(x - r*.17, y - r*.15, r*1.04), dark, fill_rule='evenodd') +
        ''.join(p(E(x + a*r, y + b*r, c*r), mix(light, dark, .7)) for a, b, c in spots))


def stars(x0, y0, x1, y1, n, seed=1, colour='#E9F1FF'):
    r = random.Random(seed)
    o = ''.join(p(E(r.uniform(x0, x1), r.uniform(y0, y1), r.choice([1.6, 2, 2.6, 3.4])), colour, opacity=r.choice([.45, .65, .9])) for _ in range(n))
    return o + ''.join(p(star(r.uniform(x0, x1), r.uniform(y0, y1), r.uniform(7, 12), .28, 4), '#F6F4DA') for _ in range(n//14))


def beam(top, foot, colour='#D6E4FF', o=.08, y0=60, y1=720, sheets=6, soft=.06):
    """A soft shaft of light between two edges (x0, x1, y), built from nested sheets."""
    out = ''
    for i in range(sheets):
        k = soft*i
        name, gradient = lg([(0, colour, 0), (.3, colour, o), (1, colour, 0)], 0, y0, 0, y1, True)
        a, b, c, e = top[0], top[1], foot[0], foot[1]
        out += f'<defs>{gradient}</defs>' + p(P((a + (b-a)*k, top[2]), (b - (b-a)*k, top[2]), (e - (e-c)*k, foot[2]), (c + (e-c)*k, foot[2])), f'url(#{name})')
    return out


def cast(x, y, rx, ry, o=.4, colour='#191238'): return glow(x, y, rx, colour, o, ry)


def bar(x, y, w, h, colour, r=4, edge=7):
    """A plank or post: face, light edge, dark edge."""
    if w > h: return p(R(x, y, w, h, r), colour) + p(R(x, y, w, min(edge, h*.3), r), li(colour, .4)) + p(R(x, y + h - edge, w, edge, r), sh(colour, .4))
    return p(R(x, y, w, h, r), colour) + p(R(x, y, min(edge, w*.3), h, r), li(colour, .4)) + p(R(x + w - edge, y, edge, h, r), sh(colour, .4))


def rows(y0, first, growth, y1=HT):
    """Heights of floor rows that grow towards the viewer."""
    out, y, k = [], y0, first
    while y < y1: out.append(y); y += k; k *= growth
    return out + [y]


def joint(x, y, vy=200): return CENTRE[0] + (x - CENTRE[0])*(y - vy)/(HT - vy)


def paving(y0, y1, n, width, colours, vy=200, growth=1.16, o=1):
    """A chequered floor in perspective: (x of row i, column j) takes colours in turn."""
    ys, out = rows(y0, (y1 - y0)/n*.45, growth, y1), {c: '' for c in colours}
    for i, (a, b) in enumerate(zip(ys, ys[1:])):
        for j in range(-int(W/width) - 3, int(W/width) + 3):
            x0, x1 = CENTRE[0] + j*width, CENTRE[0] + (j + 1)*width
            if joint(x1, b, vy) < -20 and joint(x1, a, vy) < -20 or joint(x0, a, vy) > W + 20: continue
            c = colours[(i + j) % len(colours)]
            out[c] += P((joint(x0, a, vy), a), (joint(x1, a, vy), a), (joint(x1, b, vy), b), (joint(x0, b, vy), b))
    return ''.join(p(d, c, opacity=o) for c, d in out.items() if c != 'none')


def oval(rx, k=.27, dx=0, dy=0): return E(CENTRE[0] + dx, CENTRE[1] + dy, rx, rx*k)


def lying_star(r, n=5, k=.5, rot=-90, squash=.27, cx=CENTRE[0], cy=CENTRE[1]): return T(star(0, 0, r, k, n, rot, .04), 0, (0, 0), 1, squash, dx=cx, dy=cy)


def book(x, y, w, h, c, k=0):
    """A standing book; its foot is at x y."""
    o = p(R(x, y-h, w, h, 5), c) + p(R(x, y-h, min(7, w*.2), h, 3), li(c, .3)) + p(R(x+w-min(9, w*.24), y-h, min(9, w*.24), h, 3), sh(c, .4))
    b = li(c, .45)
    if k == 0: return o + p(R(x+4, y-h+18, w-8, 7), b, opacity=.7) + p(R(x+4, y-30, w-8, 7), b, opacity=.7)
    if k == 1: return o + p(star(x+w/2, y-h*.62, w*.28), b, opacity=.75) + p(R(x+4, y-24, w-8, 5), b, opacity=.6)
    if k == 2: return o + p(R(x+w*.24, y-h+26, w*.52, h*.36, 5), b, opacity=.55)
    return o + ''.join(p(E(x+w/2, y-h+24+j*20, 5), b, opacity=.7) for j in range(3))


def lying_book(x, y, w, h, c, pages=1):
    """A book on its side, seen from the spine (pages=0) or from its pages; left end and foot at x y."""
    if pages:
        k = h*.16
        o = p(R(x, y-h, w, h, 5), c) + p(R(x+10, y-h+k, w-10, h-2*k, 3), '#B9AECB') + ''.join(p(R(x+12, y-h+k+(h-2*k)*t, w-14, 2.5), '#84779F', opacity=.6) for t in (.22, .42, .6, .8))
        return o + p(R(x, y-h, w, 5, 3), li(c, .4)) + p(R(x, y-k, w, k, 3), sh(c, .3))
    return (p(R(x, y-h, w, h, h*.2), c) + p(R(x+4, y-h, w-8, 7, 4), li(c, .4)) + p(R(x, y-h*.22, w, h*.22, 5), sh(c, .35)) +
            ''.join(p(R(x+a, y-h, 9, h), li(c, .45), opacity=.65) for a in (26, 42, w-52, w-36)) + p(R(x+w*.34, y-h*.66, w*.32, h*.3, 5), li(c, .4), opacity=.4))


def block(x, y, s, c, rot=0, k=0):
    """A wooden toy block on its edge x y."""
    t = T(R(x-s/2, y-s, s, s, 7), rot, (x, y)); u = T(R(x-s/2+s*.14, y-s+s*.14, s*.72, s*.72, 5), rot, (x, y))
    m = (star(x, y-s/2, s*.27), E(x, y-s/2, s*.22), RP([(x, y-s*.74), (x+s*.25, y-s*.3), (x-s*.25, y-s*.3)], 4), star(x, y-s/2, s*.27, .4, 4))[k]
    return cel(t, c, s*.08, s*.05) + p(u, li(c, .28)) + p(T(m, rot, (x, y)), sh(c, .3))


def pom(x, y, h, r, c):
    """A tree: pencil trunk, wool ball crown."""
    o = p(R(x-8, y-h, 16, h+10, 3), '#A9825F') + p(R(x-8, y-h, 5, h+10, 2), '#D9B384') + p(R(x+3, y-h, 5, h+10, 2), '#6E5070')
    cy = y-h-r*.5; k = sh(c, .42)
    o += p(S(*[(x+(r+(5 if i % 2 else -2))*math.cos(i*math.pi/9), cy+(r+(5 if i % 2 else -2))*math.sin(i*math.pi/9)) for i in range(18)]), c)
    o += clip(E(x, cy, r+2), p('M-99 -99L2600 -99L2600 1200L-99 1200Z'+E(x-r*.22, cy-r*.22, r*1.02), k, fill_rule='evenodd', opacity=.7))
    return o + ''.join(line(S((x-r*.75, cy+a*r), (x, cy+a*r-r*.32), (x+r*.78, cy+a*r+r*.05), close=False), li(c, .35), r*.07, opacity=.6) for a in (-.5, -.05, .42))


def moth(x, y, s, t=0, dark='#4A3A7A', light='#6A55A0'):
    wings = (('M2 0C10 -26 38 -34 48 -22C48 -4 26 8 2 4Z', light), ('M2 3C20 4 34 14 28 26C14 30 4 18 2 3Z', dark))
    return ''.join(p(T(q, t, (0, 0), s*k, s, dx=x, dy=y), c) for k in (1, -1) for q, c in wings) + p(T(E(0, 4, 5, 14), t, (0, 0), s, dx=x, dy=y), dark)


def web(x, y, r, a0, a1, n=5, c='#C9CDEE', o=.35):
    """A cobweb in a corner, between two angles."""
    at_ = lambda a, q: (x + q*math.cos(math.radians(a)), y + q*math.sin(math.radians(a)))
    rays = [a0 + (a1 - a0)*i/n for i in range(n + 1)]
    out = ''.join(line(P((x, y), at_(a, r), close=False), c, 2.6, opacity=o) for a in rays)
    for q in (.28, .48, .68, .88):
        d = 'M' + '%s %s' % tuple(map(f, at_(rays[0], r*q)))
        for a, b in zip(rays, rays[1:]): m, e = at_((a+b)/2, r*q*.86), at_(b, r*q); d += f'Q{f(m[0])} {f(m[1])} {f(e[0])} {f(e[1])}'
        out += line(d, c, 2.2, opacity=o)
    return out


def low(x): return 34 + 92*(abs(x - W/2)/(W/2))**2.4                 # the near edge: low in the middle, tall in the corners


def shade_foot(colour='#1E1A42', o=.85): return grad(R(0, 1000, W, 80), [(0, colour, 0), (1, colour, o)])
