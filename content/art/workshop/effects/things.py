"""What toys throw, shoot and steal: things from the toy box, flying right."""
import more_toys as more, signs, toys
from pen import draw, move

SIZE = .62
RIGHT = 90

# name: the parts, and how they are turned to point right
THINGS = {
    'acorn': (toys.acorn(), 0), 'boat': (toys.boat(), 0), 'bomb': (toys.bomb(), 0), 'book': (more.closed_book(), 0), 'bottle': (toys.flask(), 0), 'button': (toys.button(), 0),
    'can': (toys.can(), 0), 'cheese': (more.cheese(), 0), 'coin': (toys.coins(), 0), 'cotton': (toys.cotton_bud(), RIGHT), 'feather': (toys.feather(), 45), 'honey': (signs.drop('#F2A93A'), -RIGHT),
    'ink': (toys.blot(), 0), 'lid': (more.lid(), 0), 'marble': (toys.marble(), 0), 'match': (toys.match(), RIGHT), 'note': (more.notes(), 0), 'page': (more.page(), 0), 'pea': (toys.marble('#7CC84F', '#C9F08A'), 0),
    'peg': (more.peg(), RIGHT), 'pin': (toys.pin(), -RIGHT), 'plane': (toys.plane(), 35), 'snowball': (more.snowball(), 0), 'sock': (toys.sock(), 0), 'star': (signs.stars(), 0), 'tack': (more.tack(), -RIGHT),
    'toast': (toys.toast(True), 0), 'wax': (signs.drop('#F3E3F7'), -RIGHT), 'wool': (more.wool(), 0), 'chilli': (more.chilli(), 0), 'plug': (toys.plug(), RIGHT), 'key': (toys.key(), 0),
}


def paint(name):
    parts, turn = THINGS[name]
    return '<g transform="translate(-64 -64)">' + draw(move(parts, turn=turn, size=SIZE)) + '</g>'


BLOCKS = {f'thing-{name}': (lambda name=name: paint(name), (-52, -52, 104, 104)) for name in THINGS}
