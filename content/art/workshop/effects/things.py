"""What toys throw, shoot and steal: things from the toy box, flying right."""
import more_toys as more, signs, toys
from draw import E, R
from pen import Part, draw, move

SIZE = .62
RIGHT = 90


def cotton_bud():
    tips = [Part(E(64, y, 13, 18), signs.WHITE, 5, 0, shade='#CDC3E2') for y in (20, 108)]
    return [Part(R(60, 20, 8, 88, 3), signs.AQUA, 2, 1), *tips]


# name: the parts, and how they are turned to point right
THINGS = {
    'acorn': (toys.acorn(), 0), 'boat': (toys.boat(), 0), 'bomb': (toys.bomb(), 0), 'book': (more.closed_book(), 0),
    'cheese': (more.cheese(), 0), 'coin': (toys.coins(), 0), 'cotton': (cotton_bud(), RIGHT), 'feather': (toys.feather(), 45), 'honey': (signs.drop('#F2A93A'), -RIGHT),
    'ink': (toys.blot(), 0), 'lid': (more.lid(), 0), 'marble': (toys.marble(), 0), 'match': (toys.match(), RIGHT), 'note': (more.notes(), 0), 'page': (more.page(), 0), 'pea': (toys.marble('#7CC84F', '#C9F08A'), 0),
    'peg': (more.peg(), RIGHT), 'pin': (toys.pin(), -RIGHT), 'plane': (toys.plane(), 35), 'snowball': (more.snowball(), 0), 'sock': (toys.sock(), 0), 'star': (signs.stars(), 0), 'tack': (more.tack(), -RIGHT),
    'toast': (toys.toast(True), 0), 'wax': (signs.drop('#F3E3F7'), -RIGHT), 'key': (toys.key(), 0),
}


def paint(name):
    parts, turn = THINGS[name]
    return '<g transform="translate(-64 -64)">' + draw(move(parts, turn=turn, size=SIZE)) + '</g>'


BLOCKS = {f'thing-{name}': (lambda name=name: paint(name), (-52, -52, 104, 104)) for name in THINGS}
