"""Draws icons, 128 x 128 each: every path stands once in the file, so that an icon stays small."""
import re
from dataclasses import dataclass, replace
from draw import INK, T, f, f2, li, sh

OUTER, INNER = 6, 3.5


@dataclass(frozen=True)
class Part:
    """A shape with a shade at its lower right and a light at its upper left. `cord` makes it a thread of that width."""
    d: str
    fill: str
    s: float = 5
    l: float = 3
    w: float = INNER
    marks: tuple = ()      # (path, colour, width of the line or 0 for a filled shape), seen only inside the shape
    shade: str = ''
    cord: float = 0
    bare: bool = False     # no ink around it


def mark(d, colour=INK, width=0.0): return d, colour, width
def specks(colour, r, *at): return ''.join(f'M{f(x)} {f(y)}L{f(x)} {f(y + .1)}' for x, y in at), colour, 2 * r
def bare(d, colour, width=0.0): return Part(d, colour, 0, 0, 0, cord=width, bare=True)
def cord(d, colour, width=6.0): return Part(d, colour, cord=width)


def move(parts, x=0.0, y=0.0, turn=0.0, size=1.0, flip=False):
    """The parts, drawn around 64 64, turned and sized there and then shifted; lines keep their width."""
    def put(d): return T(d, turn, (64, 64), -size if flip else size, size, x, y)
    return [replace(part, d=put(part.d), marks=tuple((put(d), c, w * size) for d, c, w in part.marks),
                    s=part.s * min(1, size ** .5), cord=part.cord * (size if part.cord else 1)) for part in parts]


def _points(d):
    """Points on the path, close enough to tell how far it reaches."""
    last = (0, 0)
    for command, text in re.findall('([MLCQ])([^MLCQZ]*)', d):
        numbers = [float(n) for n in re.findall(r'-?\d*\.?\d+', text)]
        ends = [last, *zip(numbers[::2], numbers[1::2])]
        for t in (.25, .5, .75, 1) if command in 'CQ' else (1,):
            curve = ends
            while len(curve) > 1: curve = [((1 - t) * a[0] + t * b[0], (1 - t) * a[1] + t * b[1]) for a, b in zip(curve, curve[1:])]
            yield curve[0]
        last = ends[-1]


def fit(parts, room=126.0, most=1.15):
    """In the middle of the icon, and as large as it has room."""
    reach = [(x + side * edge, y + side * edge) for part in parts for edge in [part.cord / 2 + (0 if part.bare else OUTER)] for x, y in _points(part.d) for side in (-1, 1)]
    (left, top), (right, bottom) = (tuple(map(pick, zip(*reach))) for pick in (min, max))
    size = min(most, (room - 2 * OUTER) / (max(right - left, bottom - top) - 2 * OUTER))
    return move(parts, size * (64 - (left + right) / 2), size * (64 - (top + bottom) / 2), size=size)


def _use(name, **more): return f'<use href="#{name}"' + ''.join(f' {key.replace("_", "-")}="{value if isinstance(value, str) else f2(value)}"' for key, value in more.items()) + '/>'


def _hull(name, part):
    return '' if part.bare else _use(name, **({'fill': 'none', 'stroke_width': part.cord + 2 * OUTER} if part.cord else {}))


def _body(name, part):
    if part.cord:
        lines = [] if part.bare else [(INK, part.cord + 2 * INNER)]
        lines.append((part.fill, part.cord))
        if not part.bare and part.cord >= 5: lines.append((li(part.fill, .6), part.cord * .3))
        return '<g fill="none">' + ''.join(_use(name, stroke=colour, stroke_width=width) for colour, width in lines) + '</g>'
    line = dict(stroke=INK, stroke_width=part.w) if part.w else {}
    if not (part.s or part.l or part.marks): return _use(name, fill=part.fill, **line)
    inside = _use(name, fill=part.shade or sh(part.fill)) + _use(name, fill=part.fill, x=-part.s * .8, y=-part.s) if part.s else _use(name, fill=part.fill)
    if part.l: inside += _use(name, fill='none', stroke=li(part.fill), stroke_width=part.l + INNER, x=part.l * .4, y=part.l * .5)
    for d, colour, width in part.marks:
        inside += f'<path d="{d}" ' + (f'fill="none" stroke="{colour}" stroke-width="{f2(width)}"/>' if width else f'fill="{colour}"/>')
    return f'<g clip-path="url(#{name}c)">{inside}</g>' + (_use(name, fill='none', **line) if part.w else '')


def draw(parts):
    """The parts from back to front with one thick line around them all."""
    shapes, hull, body = '', '', ''
    for number, part in enumerate(parts):
        name = chr(97 + number) if number < 26 else 'z' + chr(71 + number)
        shapes += f'<path id="{name}" d="{part.d}"/>'
        if not part.cord and (part.s or part.l or part.marks): shapes += f'<clipPath id="{name}c">{_use(name)}</clipPath>'
        hull += _hull(name, part)
        body += _body(name, part)
    return f'<defs>{shapes}</defs><g stroke-linejoin="round" stroke-linecap="round"><g fill="{INK}" stroke="{INK}" stroke-width="{2 * OUTER}">{hull}</g>{body}</g>'
