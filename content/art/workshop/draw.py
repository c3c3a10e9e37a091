"""Drawing helpers: paths, three-value shading, outlines.
All path strings use absolute M L C Q Z only, so T() can move, turn, scale or mirror them."""
import math, os, re
INK = '#2A1F3D'; CREAM = '#FFF3DC'; BRASS = '#E0A93B'
_n = 0
def uid(p='i'):
    global _n; _n += 1; return f'{p}{_n}'
def reset():
    global _n; _n = 0
def f(v):
    s = f'{v:.1f}'
    return s[:-2] if s.endswith('.0') else s
def rgb(c): c = c.lstrip('#'); return [int(c[i:i+2], 16) for i in (0, 2, 4)]
def mix(a, b, t): return '#' + ''.join(f'{round(x+(y-x)*t):02X}' for x, y in zip(rgb(a), rgb(b)))
def sh(c, t=.34): return mix(c, '#3A1C6E', t)      # one shade, towards violet
def li(c, t=.5): return mix(c, '#FFF2C0', t)       # one light, towards warm yellow
# ---- paths
def P(*p, close=True): return 'M' + 'L'.join(f'{f(x)} {f(y)}' for x, y in p) + ('Z' if close else '')
def E(cx, cy, rx, ry=None):
    ry = rx if ry is None else ry; k = .5523
    return (f'M{f(cx-rx)} {f(cy)}C{f(cx-rx)} {f(cy-k*ry)} {f(cx-k*rx)} {f(cy-ry)} {f(cx)} {f(cy-ry)}'
            f'C{f(cx+k*rx)} {f(cy-ry)} {f(cx+rx)} {f(cy-k*ry)} {f(cx+rx)} {f(cy)}'
            f'C{f(cx+rx)} {f(cy+k*ry)} {f(cx+k*rx)} {f(cy+ry)} {f(cx)} {f(cy+ry)}'
            f'C{f(cx-k*rx)} {f(cy+ry)} {f(cx-rx)} {f(cy+k*ry)} {f(cx-rx)} {f(cy)}Z')
def R(x, y, w, h, r=0):
    r = min(r, w/2, h/2); k = r*.4477
    if r <= 0: return P((x, y), (x+w, y), (x+w, y+h), (x, y+h))
    X, Y = x+w, y+h
    return (f'M{f(x+r)} {f(y)}L{f(X-r)} {f(y)}C{f(X-k)} {f(y)} {f(X)} {f(y+k)} {f(X)} {f(y+r)}L{f(X)} {f(Y-r)}'
            f'C{f(X)} {f(Y-k)} {f(X-k)} {f(Y)} {f(X-r)} {f(Y)}L{f(x+r)} {f(Y)}C{f(x+k)} {f(Y)} {f(x)} {f(Y-k)} {f(x)} {f(Y-r)}'
            f'L{f(x)} {f(y+r)}C{f(x)} {f(y+k)} {f(x+k)} {f(y)} {f(x+r)} {f(y)}Z')
def S(*p, close=True, t=1/6):
    """smooth curve through points"""
    n = len(p); g = (lambda i: p[i % n]) if close else (lambda i: p[max(0, min(n-1, i))])
    d = f'M{f(p[0][0])} {f(p[0][1])}'
    for i in range(n if close else n-1):
        a, b, c, e = g(i-1), g(i), g(i+1), g(i+2)
        d += f'C{f(b[0]+(c[0]-a[0])*t)} {f(b[1]+(c[1]-a[1])*t)} {f(c[0]-(e[0]-b[0])*t)} {f(c[1]-(e[1]-b[1])*t)} {f(c[0])} {f(c[1])}'
    return d + ('Z' if close else '')
def RP(pts, r):
    """polygon with rounded corners"""
    n = len(pts); d = ''
    for i in range(n):
        a, b, c = pts[i-1], pts[i], pts[(i+1) % n]
        def tow(q):
            L = math.dist(b, q); k = min(r, L*.48)/L; return b[0]+(q[0]-b[0])*k, b[1]+(q[1]-b[1])*k
        s, e = tow(a), tow(c)
        d += f'{"L" if d else "M"}{f(s[0])} {f(s[1])}Q{f(b[0])} {f(b[1])} {f(e[0])} {f(e[1])}'
    return d + 'Z'
def star(cx, cy, r, k=.52, n=5, rot=-90, round=.16):
    return RP([(cx+(r if i % 2 == 0 else r*k)*math.cos(math.radians(rot+i*180/n)),
                cy+(r if i % 2 == 0 else r*k)*math.sin(math.radians(rot+i*180/n))) for i in range(2*n)], r*round)
def gear(cx, cy, r, n=8, depth=.2, rot=0):
    p = []
    for i in range(n):
        for a, q in ((-.30, 1-depth), (-.2, 1), (.2, 1), (.30, 1-depth)):
            t = math.radians(rot)+2*math.pi*(i+a)/n; p.append((cx+r*q*math.cos(t), cy+r*q*math.sin(t)))
    return RP(p, r*.07)
def T(d, rot=0, c=(0, 0), s=1, sy=None, dx=0, dy=0):
    sy = s if sy is None else sy; a = math.radians(rot); co, si = math.cos(a), math.sin(a)
    def q(m):
        x, y = float(m[1])-c[0], float(m[2])-c[1]; x *= s; y *= sy
        return f'{f(c[0]+x*co-y*si+dx)} {f(c[1]+x*si+y*co+dy)}'
    return re.sub(r'(-?\d*\.?\d+)[ ,]+(-?\d*\.?\d+)', q, d)
# ---- paint
def p(d, fill='none', **k):
    a = ''.join(f' {n.replace("_", "-")}="{v if isinstance(v, str) else f2(v)}"' for n, v in k.items())
    return f'<path d="{d}" fill="{fill}"{a}/>'
def f2(v): return f'{v:.2f}'.rstrip('0').rstrip('.')
def line(d, c=INK, w=3, **k): return p(d, 'none', stroke=c, stroke_width=w, stroke_linecap='round', stroke_linejoin='round', **k)
def g(inner, t='', **k):
    a = ''.join(f' {n.replace("_", "-")}="{v}"' for n, v in k.items())
    return f'<g{f" transform={chr(34)}{t}{chr(34)}" if t else ""}{a}>{inner}</g>'
def at(inner, x, y, s=1, sy=None): return g(inner, f'translate({f2(x)} {f2(y)})' + ('' if s == 1 and sy is None else f' scale({f2(s)}{"" if sy is None else " "+f2(sy)})'))
def lg(stops, x1=0, y1=0, x2=0, y2=1, user=False):
    i = uid('g'); u = ' gradientUnits="userSpaceOnUse"' if user else ''
    return i, f'<linearGradient id="{i}" x1="{f2(x1)}" y1="{f2(y1)}" x2="{f2(x2)}" y2="{f2(y2)}"{u}>' + stopx(stops) + '</linearGradient>'
def rg(stops, cx=.5, cy=.5, r=.5, user=False):
    i = uid('g'); u = ' gradientUnits="userSpaceOnUse"' if user else ''
    return i, f'<radialGradient id="{i}" cx="{f2(cx)}" cy="{f2(cy)}" r="{f2(r)}"{u}>' + stopx(stops) + '</radialGradient>'
def stopx(st): return ''.join(f'<stop offset="{f2(s[0])}" stop-color="{s[1]}"' + (f' stop-opacity="{f2(s[2])}"' if len(s) > 2 else '') + '/>' for s in st)
def grad(d, stops, kind='v', **k):
    """a path filled with its own gradient: v(ertical), h(orizontal), r(adial)"""
    if kind == 'r': i, x = rg(stops)
    elif kind == 'h': i, x = lg(stops, 0, 0, 1, 0)
    else: i, x = lg(stops)
    return f'<defs>{x}</defs>' + p(d, f'url(#{i})', **k)
def glow(cx, cy, r, c, o=.6, ry=None): return grad(E(cx, cy, r, ry), [(0, c, o), (.45, c, o*.42), (1, c, 0)], 'r')
def clip(d, inner):
    i = uid('c'); return f'<defs><clipPath id="{i}"><path d="{d}"/></clipPath></defs><g clip-path="url(#{i})">{inner}</g>'
def cel(d, c, s=5, l=3, shade=None, light=None, extra=''):
    """three values from one path: base, shade crescent lower right, light crescent upper left"""
    shade = shade or sh(c); light = light or li(c)
    big = 'M-4000 -4000L8000 -4000L8000 8000L-4000 8000Z'
    return clip(d, p(d, light if l else c) + (p(T(d, dx=l*.8, dy=l), c) if l else '') +
                (p(big + T(d, dx=-s*.8, dy=-s), shade, fill_rule='evenodd') if s else '') + extra)
def fig(parts, outer=7, inner=3, ink=INK):
    """parts: (path, colour[, dict(s,l,shade,light,extra,top)]). Thick outline outside, thin inside."""
    a = ''.join(p(q[0], ink) for q in parts if not (len(q) > 2 and q[2].get('noout')))
    o = f'<g stroke="{ink}" stroke-width="{f2(outer*2)}" stroke-linejoin="round" stroke-linecap="round">{a}</g>'
    for q in parts:
        k = dict(q[2]) if len(q) > 2 else {}; k.pop('noout', 0); top = k.pop('top', ''); w = k.pop('w', inner)
        o += cel(q[0], q[1], **k) + (line(q[0], ink, w) if w else '') + top
    return o
def svg(inner, w, h, vb=None):
    return f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{vb or f"0 0 {f(w)} {f(h)}"}" width="{f(w)}" height="{f(h)}">{inner}</svg>\n'
def save(path, inner, w, h, vb=None):
    os.makedirs(os.path.dirname(path) or '.', exist_ok=True)
    open(path, 'w').write(svg(inner, w, h, vb))
