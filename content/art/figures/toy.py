#!/usr/bin/env python3
"""Tin & Thread figure kit.
  toy.py build              src/*.xml -> parts/<folder>/<name>.svg (plain SVG with colour tokens), parts/index.json, figures.json
  toy.py test LOOK[:POSE].. a quick look at some figures; scale=2 cols=4 cell=300 h=400 dark=1
Pictures go to artifacts/figures below the top folder.
"""
import colorsys, json, math, os, random, re, shutil, subprocess, sys
import xml.etree.ElementTree as ET
HERE = os.path.dirname(os.path.abspath(__file__))
P = lambda *a: os.path.join(HERE, *a)
OUT = os.environ.get('FIGURES_OUT', '../../../artifacts/figures')
OUTER, INNER = 4.8, 2.8           # outline in figure units (a hero is about 300 high)
n2 = lambda v: ('%.2f' % v).rstrip('0').rstrip('.') if v else '0'

# ---------- paths ----------
ARGS = dict(M=2, L=2, H=1, V=1, C=6, S=4, Q=4, T=2, A=7, Z=0)
def points(d):
    """Sampled points of a path: good enough for its bounds."""
    tok = re.findall(r'[A-Za-z]|-?(?:\d+\.?\d*|\.\d+)', d); i = 0; x = y = sx = sy = 0; cmd = None; out = []; lc = None
    while i < len(tok):
        if tok[i].isalpha(): cmd = tok[i]; i += 1
        U = cmd.upper(); rel = cmd.islower(); a = [float(t) for t in tok[i:i + ARGS[U]]]; i += ARGS[U]
        ox, oy = (x, y) if rel else (0, 0); pts = None
        if U == 'Z': x, y = sx, sy; continue
        if U == 'H': x = a[0] + ox
        elif U == 'V': y = a[0] + oy
        elif U == 'A':
            px, py, x, y = x, y, a[5] + ox, a[6] + oy
            if math.hypot(x - px, y - py) > 1.96 * a[0]: out += [((px + x) / 2, (py + y) / 2 + a[1]), ((px + x) / 2, (py + y) / 2 - a[1])]   # half an ellipse
        else:
            q = [(a[k] + ox, a[k + 1] + oy) for k in range(0, len(a), 2)]
            if U == 'S': q = [(2 * x - lc[0], 2 * y - lc[1]) if lc else (x, y)] + q
            if U == 'T': q = [(2 * x - lc[0], 2 * y - lc[1]) if lc else (x, y)] + q
            pts = [(x, y)] + q; x, y = q[-1]; lc = q[-2] if len(q) > 1 else None
            if U == 'M': sx, sy = x, y; cmd = 'l' if rel else 'L'; pts = None
        if U not in 'CSQT': lc = None
        if pts and len(pts) > 2:
            for k in range(1, 9):
                t = k / 8; r = pts
                while len(r) > 1: r = [((1 - t) * p[0] + t * s[0], (1 - t) * p[1] + t * s[1]) for p, s in zip(r, r[1:])]
                out.append(r[0])
        out.append((x, y))
    return out
def bounds(d):
    p = points(d); xs = [q[0] for q in p]; ys = [q[1] for q in p]
    return min(xs), min(ys), max(xs), max(ys)
def ellipse(cx, cy, rx, ry): return f'M{n2(cx-rx)} {n2(cy)}a{n2(rx)} {n2(ry)} 0 1 1 {n2(2*rx)} 0a{n2(rx)} {n2(ry)} 0 1 1 {n2(-2*rx)} 0z'
def rrect(x, y, w, h, r): return f'M{n2(x+r)} {n2(y)}h{n2(w-2*r)}q{n2(r)} 0 {n2(r)} {n2(r)}v{n2(h-2*r)}q0 {n2(r)} {n2(-r)} {n2(r)}h{n2(2*r-w)}q{n2(-r)} 0 {n2(-r)} {n2(-r)}v{n2(2*r-h)}q0 {n2(-r)} {n2(r)} {n2(-r)}z'
def fur(cx, cy, rx, ry, n, amp, seed=1, lean=0.35):
    """A tufted ellipse: n curved tufts, amp high, leaning clockwise."""
    rnd = random.Random(seed); s = ''; st = 2 * math.pi / n; pt = lambda a, k: (cx + (rx + k) * math.cos(a), cy + (ry + k) * math.sin(a))
    for i in range(n):
        a = i * st; h = amp * rnd.uniform(.65, 1.25); b0, b1, t = pt(a, 0), pt(a + st, 0), pt(a + st * (.5 + lean), h)
        c0, c1 = pt(a + st * .2, h * .75), pt(a + st * (.85 + lean * .3), h * .35)
        if not i: s = f'M{n2(b0[0])} {n2(b0[1])}'
        s += f'Q{n2(c0[0])} {n2(c0[1])} {n2(t[0])} {n2(t[1])}Q{n2(c1[0])} {n2(c1[1])} {n2(b1[0])} {n2(b1[1])}'
    return s + 'z'
def star(cx, cy, R, r, n, rot=-90):
    return 'M' + 'L'.join(f'{n2(cx + k*math.cos(a))} {n2(cy + k*math.sin(a))}' for i in range(int(n) * 2) for k, a in [((R, r)[i % 2], math.radians(rot + 180*i/n))]) + 'z'
def gear(cx, cy, R, r, n):
    """A cogwheel: n teeth from radius r out to R."""
    st = 360 / n; k = [(r, -.5), (r, -.27), (R, -.17), (R, .17), (r, .27)]
    return 'M' + 'L'.join(f'{n2(cx + q*math.cos(a))} {n2(cy + q*math.sin(a))}' for i in range(int(n)) for q, f in k for a in [math.radians((i + f) * st - 90)]) + 'z'
def taper(w0, w1, *xy):
    """A limb along a smooth line through points: w0 wide at its root, w1 at its tip."""
    p = list(zip(xy[::2], xy[1::2])); q = [(2*p[0][0] - p[1][0], 2*p[0][1] - p[1][1]), *p, (2*p[-1][0] - p[-2][0], 2*p[-1][1] - p[-2][1])]; c = []
    for i in range(1, len(q) - 2):
        for t in [k / 6 for k in range(6 + (i == len(q) - 3))]:
            c.append([.5 * (2*q[i][a] + (q[i+1][a] - q[i-1][a])*t + (2*q[i-1][a] - 5*q[i][a] + 4*q[i+1][a] - q[i+2][a])*t*t + (3*q[i][a] - q[i-1][a] - 3*q[i+1][a] + q[i+2][a])*t**3) for a in (0, 1)])
    L, R = [], []
    for i, (x, y) in enumerate(c):
        (ax, ay), (bx, by) = c[max(i - 1, 0)], c[min(i + 1, len(c) - 1)]; h = math.hypot(bx - ax, by - ay) or 1; w = (w0 + (w1 - w0) * i / (len(c) - 1)) / 2
        L.append((x - (by - ay) / h * w, y + (bx - ax) / h * w)); R.append((x + (by - ay) / h * w, y - (bx - ax) / h * w))
    (ax, ay), (bx, by) = c[-2], c[-1]; h = math.hypot(bx - ax, by - ay) or 1; o = L + [(bx + (bx - ax) / h * w1 * .55, by + (by - ay) / h * w1 * .55)] + R[::-1]
    return f'M{n2(o[0][0])} {n2(o[0][1])}' + ''.join(f'Q{n2(a[0])} {n2(a[1])} {n2((a[0]+b[0])/2)} {n2((a[1]+b[1])/2)}' for a, b in zip(o[1:], o[2:])) + f'L{n2(o[-1][0])} {n2(o[-1][1])}z'
HOLES = set()                                         # paths with holes are filled even-odd
def shape(e):
    g = lambda k: [float(v) for v in e.get(k).replace(',', ' ').split()]
    if e.get('el'): return ellipse(*g('el'))
    if e.get('rr'): return rrect(*g('rr'))
    if e.get('fur'): a = g('fur'); return fur(*a[:4], int(a[4]), *a[5:])
    d = re.sub(r'\s+', ' ', e.get('d'))               # E(cx cy rx ry) = ellipse, O(..) = elliptic hole, R(x y w h r) = rounded box, S(x y R r n) = star, G(x y R r n) = cogwheel, T(w0 w1 x y x y ..) = tapering limb
    f = lambda m: [float(v) for v in m[1].replace(',', ' ').split()]
    d = re.sub(r'E\(([^)]*)\)', lambda m: ellipse(*f(m)), d); d = re.sub(r'R\(([^)]*)\)', lambda m: rrect(*f(m)), d)
    d = re.sub(r'S\(([^)]*)\)', lambda m: star(*f(m)), d); d = re.sub(r'T\(([^)]*)\)', lambda m: taper(*f(m)), d); d = re.sub(r'G\(([^)]*)\)', lambda m: gear(*f(m)), d); hole = 'O(' in d
    d = re.sub(r'O\(([^)]*)\)', lambda m: ellipse(*f(m)), d)
    if hole: HOLES.add(d)
    return d

# ---------- shorthand -> plain SVG ----------
BIG = 'M-900-900H900V900H-900z'
EO = lambda d: ' fill-rule="evenodd"' if d in HOLES else ''
class Part:
    def __init__(s, name, mirror): s.id = re.sub(r'\W', '-', name); s.n = 0; s.hull = []; s.box = []; s.k = -1 if mirror else 1
    def clip(s, d, rule=''):
        s.n += 1; rule = ' clip-rule="evenodd"' if d in HOLES else rule; i = f'{s.id}-{s.n}'; s.defs.append(f'<clipPath id="{i}"><path d="{d}"{rule}/></clipPath>'); return i
    def form(s, e):
        d, m = shape(e), e.get('m', 'base'); x0, y0, x1, y1 = bounds(d); w, h = x1 - x0, y1 - y0
        z = min(w, h); auto = lambda f, lo, hi: max(lo, min(hi, z * f))
        v = lambda k, dx, dy: [float(t) for t in e.get(k).split()] if e.get(k) else (dx, dy)
        sx, sy = v('sh', -auto(.12, 2.2, 11), -auto(.11, 2, 10)); lx, ly = v('li', auto(.05, 1.4, 5), auto(.07, 1.6, 6)); rim = float(e.get('rim', auto(.035, 0, 3.4) if z > 24 else 0))
        sx *= s.k; lx *= s.k; o = []
        if e.get('hull') != '0': s.hull.append(f'<path d="{d}"{EO(d)}/>')
        s.box.append((x0, y0, x1, y1))
        cr = lambda dx, dy, f, op='': f'<path d="{BIG}{d}" fill-rule="evenodd" transform="translate({n2(dx)} {n2(dy)})" fill="{f}"{op}/>'
        c = s.clip(d); o.append(f'<g clip-path="url(#{c})"><path d="{d}" fill="{{{m}}}"{EO(d)}/>')
        pats = [k for k in e if k.tag == 'p']
        if lx or ly: o.append(cr(lx, ly, f'{{{m}-l}}'))
        if sx or sy: o.append(cr(sx, sy, f'{{{m}-s}}'))
        for k in pats: o.append(f'<path d="{shape(k)}" fill="{{{k.get("m")}}}"/>')
        if pats and (sx or sy):                       # the pattern lies in the same shade
            c2 = s.clip_at(d, sx, sy); o.append(f'<g clip-path="url(#{c2})">' + ''.join(f'<path d="{shape(k)}" fill="{{{k.get("m")}-s}}"/>' for k in pats) + '</g>')
        keep = len(s.hull), len(s.box); o += [s.node(k) for k in e if k.tag != 'p']; del s.hull[keep[0]:], s.box[keep[1]:]
        if z > 30 and e.get('vol') != '0': o.append(f'<path d="{d}" fill="url(#{s.vol()})"/>')
        if rim: o.append(cr(-rim * s.k, -rim * .25, '{rim}', ' fill-opacity=".62"'))
        o.append('</g>')
        lw = float(e.get('w', INNER))
        if lw: o.append(f'<path d="{d}" fill="none" stroke="{{line}}" stroke-width="{n2(lw)}"/>')
        return ''.join(o)
    def vol(s):
        i = s.id + '-vol'; x = (0, 1) if s.k > 0 else (1, 0)
        g = f'<linearGradient id="{i}" x1="{x[0]}" y1="0" x2="{x[1]*.8 if s.k > 0 else .2}" y2="1"><stop offset="0" stop-color="#FFE9A8" stop-opacity=".3"/><stop offset=".45" stop-color="#FFE9A8" stop-opacity="0"/><stop offset=".6" stop-color="#5A2C8C" stop-opacity="0"/><stop offset="1" stop-color="#5A2C8C" stop-opacity=".26"/></linearGradient>'
        if g not in s.defs: s.defs.append(g)
        return i
    def clip_at(s, d, dx, dy):
        s.n += 1; i = f'{s.id}-{s.n}'; s.defs.append(f'<clipPath id="{i}"><path d="{BIG}{d}" clip-rule="evenodd" transform="translate({n2(dx)} {n2(dy)})"/></clipPath>'); return i
    def node(s, e):
        t = e.tag
        if t in ('l', 'st', 'path'): s.box.append(bounds(shape(e)))
        if t in ('ellipse', 'circle'):
            x, y, rx, ry = (float(e.get(k) or e.get('r', 0)) for k in ('cx', 'cy', 'rx', 'ry')); s.box.append((x - rx, y - ry, x + rx, y + ry))
        if t == 'f': return s.form(e)
        if t == 'l': return f'<path d="{shape(e)}" fill="none" stroke="{e.get("c", "{line}")}" stroke-width="{e.get("w", n2(INNER))}"' + (f' stroke-opacity="{e.get("o")}"' if e.get('o') else '') + '/>'
        if t == 'st': return f'<path d="{shape(e)}" fill="none" stroke="{e.get("c", "{line}")}" stroke-width="{e.get("w", "2.6")}" stroke-dasharray="{e.get("dash", "6 5.5")}"' + (f' stroke-opacity="{e.get("o")}"' if e.get('o') else '') + '/>'
        if t == 'wire':
            d = shape(e); w = float(e.get('w', 4)); m = e.get('m', 'metal')
            if e.get('hull') != '0':
                s.hull.append(f'<path d="{d}" fill="none" stroke-width="{n2(w + 2*OUTER)}"/>'); x0, y0, x1, y1 = bounds(d); s.box.append((x0 - w/2, y0 - w/2, x1 + w/2, y1 + w/2))
            o = f'<path d="{d}" fill="none" stroke="{{line}}" stroke-width="{n2(w + INNER)}"/><path d="{d}" fill="none" stroke="{{{m}}}" stroke-width="{n2(w)}"/>'
            if w > 3: o += f'<path d="{d}" fill="none" stroke="{{{m}-l}}" stroke-width="{n2(w*.3)}" transform="translate({n2(-w*.18*s.k)} {n2(-w*.18)})"/>'
            return o
        if t == 'riv':                                # rivet or screw: x y r
            x, y, r = map(float, e.get('p').split()); m = e.get('m', 'metal')
            o = f'<circle cx="{n2(x)}" cy="{n2(y)}" r="{n2(r)}" fill="{{{m}}}" stroke="{{line}}" stroke-width="2"/><circle cx="{n2(x-r*.25*s.k)}" cy="{n2(y-r*.3)}" r="{n2(r*.4)}" fill="{{{m}-l}}"/>'
            return o + (f'<path d="M{n2(x-r*.6)} {n2(y+r*.5)}L{n2(x+r*.6)} {n2(y-r*.5)}" stroke="{{line}}" stroke-width="1.8"/>' if e.get('slot') else '')
        if t == 'btn':                                # sewn button: x y r
            x, y, r = map(float, e.get('p').split()); m = e.get('m', 'accent')
            o = s.form(ET.Element('f', dict(el=f'{x} {y} {r} {r}', m=m, hull='0', rim='0', w='2.4'))) + f'<circle cx="{n2(x)}" cy="{n2(y)}" r="{n2(r*.62)}" fill="none" stroke="{{{m}-s}}" stroke-width="1.8"/>'
            return o + ''.join(f'<circle cx="{n2(x+a*r*.24)}" cy="{n2(y+b*r*.24)}" r="{n2(max(1.1, r*.13))}" fill="{{line}}"/>' for a in (-1, 1) for b in (-1, 1))
        if t == 'ao': return f'<path d="{shape(e)}" fill="{{line}}" fill-opacity="{e.get("o", ".24")}"/>'   # contact shadow
        if t == 'use': return s.node(reuse(e))
        if t == 'hull': s.hull.append(f'<path d="{shape(e)}"/>'); return ''
        if t in ('path', 'circle', 'ellipse', 'rect', 'g'):
            a = ''.join(f' {k}="{shape(e) if k == "d" else v}"' for k, v in e.attrib.items())
            if t == 'g':
                h0, b0 = len(s.hull), len(s.box); inner = ''.join(s.node(k) for k in e); tr = e.get('transform')
                if tr: s.box[b0:] = [moved(b, tr) for b in s.box[b0:]]
                if tr and len(s.hull) > h0: s.hull[h0:] = [f'<g transform="{tr}">' + ''.join(s.hull[h0:]) + '</g>']
                return f'<g{a}>{inner}</g>'
            return f'<{t}{a}/>'
        raise SystemExit(f'{s.id}: unknown element <{t}>')
    def make(s, e):
        s.defs = []; art = ''.join(s.node(k) for k in e)
        hull = f'<g fill="{{line}}" stroke="{{line}}" stroke-width="{2*OUTER}">{"".join(s.hull)}</g>' if s.hull else ''
        b = s.box or [(-60, -60, 60, 60)]; x0, y0 = min(q[0] for q in b) - 8, min(q[1] for q in b) - 8; x1, y1 = max(q[2] for q in b) + 8, max(q[3] for q in b) + 8
        at = {k[3:]: [float(v) for v in t.split()] for k, t in e.attrib.items() if k.startswith('at-')}
        return dict(at=at, hull=hull, art=art, defs=''.join(s.defs), box=[round(v) for v in (x0, y0, x1 - x0, y1 - y0)])

def moved(box, transform):
    """The box round a box after a transform (translate, rotate, scale)."""
    q = [(x, y) for x in box[::2] for y in box[1::2]]
    for name, v in reversed(re.findall(r'(\w+)\(([^)]*)\)', transform)):
        v = [float(k) for k in v.replace(',', ' ').split()]
        if name == 'translate': q = [(x + v[0], y + v[1]) for x, y in q]
        elif name == 'scale': q = [(x * v[0], y * v[-1]) for x, y in q]
        else: c, n = math.cos(math.radians(v[0])), math.sin(math.radians(v[0])); q = [(x * c - y * n, x * n + y * c) for x, y in q]
    return min(p[0] for p in q), min(p[1] for p in q), max(p[0] for p in q), max(p[1] for p in q)
def reuse(e):
    """<use bit="pin" at="x y r s" as="gem:accent"/>: a small drawing again, moved, turned, scaled, in other colours."""
    if not BITS: BITS.update((i[4:], q) for i, q in sources() if i.startswith('bit/'))
    v = [float(q) for q in e.get('at').split()]; x, y, r, k = v + [0, 0, 0, 1][len(v):]; flip = -1 if e.get('flip') else 1
    t = ET.tostring(BITS[e.get('bit')], encoding='unicode')
    for a, b in (q.split(':') for q in e.get('as', '').split()): t = re.sub(rf'(m="|\{{){a}(?=["}}-])', lambda m: m[1] + b, t)
    g = ET.fromstring(t); g.tag = 'g'; g.attrib = {'transform': f'translate({n2(x)} {n2(y)})' + (f'rotate({n2(r)})' if r else '') + (f'scale({n2(k * flip)} {n2(k)})' if (k, flip) != (1, 1) else '')}
    return g
BITS = {}

def sources():
    for f in sorted(os.listdir(P('src'))):
        if f.endswith('.xml'):
            try: root = ET.parse(P('src', f)).getroot()
            except ET.ParseError as x: raise SystemExit(f'{f}: {x}')
            for e in root: yield e.get('id'), e
SEEN_FROM_BEHIND = ('head', 'hat', 'torso')
def heroes(): return [L for L in (load(f[:-5]) for f in sorted(os.listdir(P('looks')))) if L['rig'] == 'toy' and L.get('size', 1) == 1 and L['id'] != 'moth-guard']
def backs(drawn):
    """Heads, hats and torsos of the heroes from behind, where src/backs.xml has none: the large forms without what is on their front."""
    for i in sorted({f'{k}/{L["parts"][k]}' for L in heroes() for k in SEEN_FROM_BEHIND if L['parts'].get(k, 'none') != 'none'}):
        if i + '-back' not in drawn: yield i + '-back', behind(drawn[i], i.split('/')[0])
def behind(e, slot):
    q = ET.Element('part', e.attrib); forms = [ET.fromstring(ET.tostring(k)) for k in e if k.tag in ('f', 'wire', 'g', 'use') and k.get('hull') != '0']
    box = lambda k: bounds(shape(k)) if k.tag == 'f' else (0, 0, 0, 0)
    main = max(forms, key=lambda k: (box(k)[2] - box(k)[0]) * (box(k)[3] - box(k)[1])); front = forms.index(main); skull = box(main)
    for i, k in enumerate(forms):
        x0, y0, x1, y1 = box(k)
        if slot == 'hat':                             # badges and goggles
            if i > front and (k.tag == 'use' or k.tag == 'f' and x1 - x0 < 62 and abs(x0 + x1) > 16 and (y0 + y1) / 2 > -40): continue
        elif k.tag == 'f':
            if slot == 'head' and i > front and k.get('m') != 'skin' and x0 > skull[0] - 50 and x1 < skull[2] + 50 and y1 > -22: continue   # beards and cheeks
            for inner in list(k):                     # faces and buttons; cloth goes round
                if inner.tag not in ('ao', 'p') or (slot == 'head' and inner.tag == 'p'): k.remove(inner)
            if slot == 'head' and k.get('m') == 'skin': k.set('m', next((o.get('m', 'base') for o in forms if o.tag == 'f' and o.get('m') != 'skin'), 'hair'))
        q.append(k)
    if slot == 'head':                                # hair falls, all else has a seam
        x0, y0, x1, y1 = skull; w, h, m = x1 - x0, y1 - y0, main.get('m', 'base')
        for x, l in ((.3, .5), (.48, .62), (.66, .5)) if m == 'hair' else ():
            ET.SubElement(main, 'path', d=f'M{n2(x0+w*x)} {n2(y0+h*.24)}C{n2(x0+w*(x-.03))} {n2(y0+h*.4)} {n2(x0+w*(x-.02))} {n2(y0+h*l)} {n2(x0+w*(x+.02))} {n2(y0+h*(l+.14))}', stroke='{%s-s}' % m, fill='none', **{'stroke-width': '3.2'})
        if m != 'hair': ET.SubElement(main, 'st', d=f'M{n2(x0+w*.46)} {n2(y0+h*.08)}C{n2(x0+w*.42)} {n2(y0+h*.4)} {n2(x0+w*.42)} {n2(y0+h*.7)} {n2(x0+w*.46)} {n2(y1-h*.05)}', c='{%s-s}' % m, w='3.4')
    return q
def parts(mirror=False):
    drawn = dict(sources()); drawn.update(backs(drawn))
    return {i: Part(i + ('-m' if mirror else ''), mirror).make(e) for i, e in drawn.items() if not i.startswith('bit/')}
def build():
    lib = library(); shutil.rmtree(P('parts'), ignore_errors=True); os.makedirs(P('parts'))
    table = lambda rows: '{\n' + ',\n'.join(f' {json.dumps(k)}: {json.dumps(v)}' for k, v in rows) + '\n}\n'
    open(P('parts', 'index.json'), 'w').write(table((i, dict(box=p['box'], **({'at': p['at']} if p['at'] else {}))) for i, p in lib.items()))
    for i, p in lib.items():
        os.makedirs(os.path.dirname(P('parts', i)), exist_ok=True)
        open(P('parts', i + '.svg'), 'w').write(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{" ".join(map(str, p["box"]))}" stroke-linecap="round" stroke-linejoin="round">\n<defs>{p["defs"]}</defs>\n<g id="hull">{p["hull"]}</g>\n<g id="art">{p["art"]}</g>\n</svg>\n')
    for f in sorted(os.listdir(P('looks'))):          # every pose finds its parts and colours, or the build stops
        for p in POSES: figure(f[:-5], p)
    open(P('figures.json'), 'w').write(table((f[:-5], measures(f[:-5])) for f in sorted(os.listdir(P('looks')))))

# ---------- colour ----------
rgb = lambda h: [int(h[i:i+2], 16) / 255 for i in (1, 3, 5)]
hexc = lambda c: '#' + ''.join('%02X' % round(255 * max(0, min(1, v))) for v in c)
def shade(h):                                         # towards violet, still saturated
    r, g, b = [v * k for v, k in zip(rgb(h), (.84, .67, .82))]; H, L, S = colorsys.rgb_to_hls(r, g, b)
    return hexc(colorsys.hls_to_rgb(H, L, min(1, S * 1.12)))
def light(h):                                         # brighter, towards warm yellow, never chalky
    return hexc([min(1, v * 1.26 + .07) * .8 + k * .2 * min(1, max(rgb(h)) * 1.1) for v, k in zip(rgb(h), (1, .93, .62))])
def palette(p):
    q = dict(line='#2A1F3D', rim='#D5E6FF', white='#FFF6E4', ink='#3A2A52', blush='#F2806A', glow='#FFE58A', iris='#8A5A34', brow='#5B3A4E'); q.update(p)
    for k in list(q):
        if k[-2:] not in ('-s', '-l'): q.setdefault(k + '-s', shade(q[k])); q.setdefault(k + '-l', light(q[k]))
    return q
def far(pal):                                         # limbs on the far side: a step darker and cooler
    mix = lambda h: hexc([v * k for v, k in zip(rgb(h), (.84, .78, .9))])
    return {k: v if k in ('line', 'rim', 'glow', 'ink') else mix(v) for k, v in pal.items()}
def fill(t, pal, look):
    def f(m):
        if m[1] not in pal: raise SystemExit(f'{look}: palette has no {{{m[1]}}}')
        return pal[m[1]]
    return re.sub(r'\{([\w-]+)\}', f, t)

# ---------- figure ----------
J = lambda *a: json.load(open(P(*a)))
CACHE = {}
def library(left=False):
    if left not in CACHE: CACHE[left] = parts(left)
    return CACHE[left]
def load(look): return look if isinstance(look, dict) else {'id': look, **J('looks', look + '.json')}
def turned(L):
    """Who turns his back, as FigureLibrary does it in the game."""
    L = json.loads(json.dumps(L)); lib = library(); L['id'] += '-back'; A = L.setdefault('adjust', {}); t = J('poses', 'turned.json')
    for k, i in L['parts'].items():
        if f'{k}/{i}-back' in lib: L['parts'][k] = i + '-back'
    L['parts'].update(eyes='none', mouth='none')
    for k, v in [*t['toy'].items(), *t.get(L.get('stance'), {}).items()]: A[k] = {**A.get(k, {}), **v}
    return L
def placed(look, pose='idle', left=False):
    """The parts of a figure from back to front: slot, part id, transform."""
    L = load(look); rig = J('rigs', L['rig'] + '.json'); poses = J('poses', L['rig'] + '.json'); lib = library(left); ps = {}
    for src in (poses.get(pose), poses.get(f'{pose}.{L.get("stance")}'), L.get('poses', {}).get(pose)):
        for k, v in (src or {}).items(): ps[k] = {**ps.get(k, {}), **v}
    slots = {s['slot']: s for s in rig['slots']}; adj = L.get('adjust', {})
    def seat(s):                                      # where the pivot sits: look > parent part > rig
        if s['slot'] in adj and 'at' in adj[s['slot']]: return adj[s['slot']]['at']
        q = slots.get(s['parent']); q = q and lib.get(f'{q.get("folder", q["slot"])}/{L["parts"].get(q["slot"])}')
        return (q and q['at'].get(s['slot'])) or s['at']
    def tr(name):
        if name == 'root': s, a = {'at': [0, 0]}, {}
        else: s, a = slots[name], adj.get(name, {})
        p = ps.get(name, {}); at = seat(s) if name != 'root' else [0, 0]; x, y = p.get('x', 0) + at[0], p.get('y', 0) + at[1]
        r = s.get('r', 0) + a.get('r', 0) + p.get('r', 0); k = a.get('scale', 1) * s.get('scale', 1); kx, ky = k * p.get('sx', 1), k * p.get('sy', 1)
        t = f'translate({n2(x)} {n2(y)})' + (f'rotate({n2(r)})' if r else '') + (f'scale({n2(kx)} {n2(ky)})' if (kx, ky) != (1, 1) else '')
        return (tr(s['parent']) if s.get('parent') else '') + t
    for s in sorted(slots.values(), key=lambda s: ps.get(s['slot'], {}).get('order', adj.get(s['slot'], {}).get('order', s['order']))):
        i = ps.get(s['slot'], {}).get('part') or L['parts'].get(s['slot'])
        f = ps.get(s['slot'], {}).get('face')         # eyes and mouth change by state
        if f and i: i = L.get('faces', {}).get(f, f)
        if not i or i == 'none': continue
        i = f'{s.get("folder", s["slot"])}/{i}'
        if i not in lib: raise SystemExit(f'{L["id"]}: no part {i}')
        yield s, i, tr(s['slot'])
def figure(look, pose='idle', left=False, tag=''):
    """The inside of an SVG: feet at 0,0, facing right (or left)."""
    L = load(look); lib = library(left); pal = palette(L['palette']); defs, hull, art = {}, '', ''
    for s, i, t in placed(L, pose, left):
        q = lib[i]; defs[i] = q['defs']; c = far(pal) if s.get('far') else pal
        if s['slot'] == 'shadow': hull = f'<g transform="{t}">{q["art"]}</g>' + hull; continue
        if q['hull'] and s['slot'] not in ('eyes', 'mouth'): hull += f'<g transform="{t}">{q["hull"]}</g>'
        art += f'<g transform="{t}">{fill(q["art"], c, L["id"])}</g>'
    if L.get('line'): hull = hull.replace(f'stroke-width="{2*OUTER}"', f'stroke-width="{n2(2*OUTER*L["line"])}"')
    k = L.get('size', 1); r = fill(f'<defs>{"".join(defs.values())}</defs>{hull}{art}', pal, L["id"])
    u = f'{L["id"]}-{tag or pose}-'; r = re.sub(r'(id="|url\(#)', lambda m: m[0] + u, r)
    return f'<g stroke-linecap="round" stroke-linejoin="round" transform="scale({-k if left else k} {k})">{r}</g>'
def measures(look):
    """box: the idle figure without its shadow; face: middle and half width of a square round the face, for cards and tiles."""
    L = load(look); k = L.get('size', 1); lib = library(); B = {}
    for s, i, t in placed(L):
        if s['slot'] != 'shadow': x, y, w, h = lib[i]['box']; B[s['slot']] = moved((x + 4, y + 4, x + w - 4, y + h - 4), t)
    u = lambda q: (min(b[0] for b in q), min(b[1] for b in q), max(b[2] for b in q), max(b[3] for b in q)); x0, y0, x1, y1 = u(B.values()); e = B['eyes']
    r = 88 if L['rig'] == 'toy' else 1.1 * min(.95 * (e[2] - e[0]), 62 + .25 * (e[2] - e[0])); r *= 1.12 if k > 1 else 1; dx, dy, f = L.get('portrait', (0, 0, 1)); r *= f
    return dict(box=[round(k * v) for v in (x0, y0, x1 - x0, y1 - y0)], face=[round(k * v) for v in ((e[0] + e[2]) / 2 + dx, (e[1] + e[3]) / 2 + r * .04 + dy, r)])

# ---------- pictures ----------
def svg(w, h, inner, x=0, y=0): return f'<svg xmlns="http://www.w3.org/2000/svg" width="{w}" height="{h}" viewBox="{x} {y} {w} {h}">{inner}</svg>'
def save(path, text):
    """An SVG for the browser; a PNG beside it when SVG2PNG names a program that takes IN.svg OUT.png."""
    os.makedirs(os.path.dirname(path), exist_ok=True); open(path, 'w').write(text); print(path)
    if os.environ.get('SVG2PNG'): subprocess.run([os.environ['SVG2PNG'], path, path[:-3] + 'png'], check=True, stdout=subprocess.DEVNULL)
POSES = ['idle', 'windup', 'strike', 'cast', 'hurt', 'victory', 'fall']
black = lambda f: re.sub(r'#[0-9A-F]{6}', '#2A1F3D', f)
def row(looks, cell=300, h=400, cols=8, scale=1, dark=0, **_):
    """Some figures side by side; LOOK:pose for another pose; dark=1 for silhouettes."""
    if looks == ['backs']: looks = [turned(L) for L in heroes()]
    rows = -(-len(looks) // cols); w = cell * min(cols, len(looks)); o = f'<rect width="{w}" height="{h*rows}" fill="{"#C9BFE6" if dark else "#6E6A9C"}"/>'
    for i, l in enumerate(looks):
        l, _, p = l.partition(':') if isinstance(l, str) else (l, '', ''); f = figure(l, p or 'idle', tag=str(i))
        o += f'<g transform="translate({cell*(i%cols)+cell/2} {h*(i//cols)+h-30})">{black(f) if dark else f}</g>'
    return svg(int(w * scale), int(h * rows * scale), f'<g transform="scale({scale})">{o}</g>')
if __name__ == '__main__':
    c, a = (sys.argv[1] if len(sys.argv) > 1 else ''), sys.argv[2:]
    opt = {k: float(v) if k == 'scale' else int(v) for k, v in (q.split('=') for q in a if '=' in q)}; a = [q for q in a if '=' not in q]
    if c == 'build': build()
    elif c == 'test': save(P(OUT, 'test.svg'), row(a, **opt))
    else: print(__doc__)
