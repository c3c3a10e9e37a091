#!/usr/bin/env python3
"""Draws places, maps, icons and effects anew. `build.py` = all, `build.py kitchen maps` = only these."""
import importlib, json, os, sys

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE]
from draw import reset, save

ART = os.path.dirname(HERE)
GROUNDS = ['bookshelf', 'bathtub', 'kitchen', 'attic', 'castle', 'castle-hall', 'arena', 'mine', 'shelter', 'fair', 'home', 'title', 'house', 'shop']
REGIONS = {'rug-meadows': 'meadows', 'bookshelf-cliffs': 'bookshelf', 'bathtub-bay': 'bathtub', 'kitchen-dunes': 'kitchen', 'attic-of-dust': 'attic', 'toy-castle': 'castle'}   # along the way, each with the ground of its battles
FAIRS = {'winter-fair': 'fair'}                                           # maps of events: each stands alone
ICONS = ['states', 'items', 'missions', 'skills', 'foe_skills', 'blessings', 'castle']


def module(folder, name): return importlib.import_module(f'{folder}.{name.replace("-", "_")}')


def draw_ground(name):
    place = module('places', name)
    for layer, paint in place.LAYERS.items():
        reset()
        save(f'{ART}/grounds/{name}/{layer}.svg', paint(), 2400, 1080)
    for picture, (paint, size) in getattr(place, 'PICTURES', {}).items():
        reset()
        save(f'{ART}/world/{picture}.svg', paint(), *size)


def draw_edge(region, place):
    """The middle of what stands before everybody in a region's battles, for the foot of its map."""
    folder = f'{ART}/grounds/{place}'
    near = open(f'{folder}/{max(name for name in os.listdir(folder))}').read()
    open(f'{ART}/maps/{region}/edge.svg', 'w').write(near.replace('viewBox="0 0 2400 1080" width="2400" height="1080"', 'viewBox="300 960 1800 120" width="3000" height="200"', 1))


def draw_maps():
    from maps import between, common, nodes
    for name, after in [*zip(REGIONS, [*list(REGIONS)[1:], None]), *((name, None) for name in FAIRS)]:
        region = module('maps', name); course = common.course(region.NODES, after and module('maps', after).NODES)
        reset()
        save(f'{ART}/maps/{name}.svg', region.ground() + common.way(region.WAY, course, region.GONE) + region.things() + common.dusk(), 2400, 1080)
        save(f'{ART}/maps/{name}/way.svg', common.way(region.WAY, course, region.GONE, gone=True), 2400, 1080)
    for name, place in {**REGIONS, **FAIRS}.items(): draw_edge(name, place)
    for name, paint, size in (('door', between.door, between.DOOR), ('dust', between.dust, between.DUST)):
        reset()
        save(f'{ART}/maps/{name}.svg', paint(), *size)
    for name, (paint, box) in nodes.NODES.items():
        reset()
        save(f'{ART}/maps/node-{name}.svg', paint(), box[2], box[3], ' '.join(map(str, box)))
    rows = [f'  "{name}": {json.dumps([list(node) for node in module("maps", name).NODES])}' for name in [*REGIONS, *FAIRS]]
    open(f'{ART}/maps/nodes.json', 'w').write('{\n' + ',\n'.join(rows) + '\n}\n')


def draw_icons():
    """States, items, skills, blessings and missions, and the frames for faces."""
    sys.path.append(f'{HERE}/icons')
    import pen
    for family in ICONS:
        for name, parts in importlib.import_module(family).icons(): save(f'{ART}/{name}.svg', pen.draw(pen.fit(parts)), 128, 128)
    for name, paint in importlib.import_module('frames').FRAMES.items():
        reset()
        save(f'{ART}/frames/{name}.svg', paint(), 128, 128)


def draw_effects():
    """The blocks of skills, in colours that are filled in by the game."""
    sys.path += [f'{HERE}/effects', f'{HERE}/icons']
    for family in ['blocks', 'elements', 'things']:
        for name, (paint, box) in importlib.import_module(family).BLOCKS.items():
            reset()
            save(f'{ART}/effects/{name}.svg', paint(), box[2], box[3], ' '.join(map(str, box)))


def draw_castles():
    """Each floor with room at both sides for wide windows, and the rooms that stand in it."""
    from castles import floors, rooms
    for name, paint in floors.FLOORS.items():
        reset()
        inner, width = paint(); wide = width + 2 * floors.MARGIN
        save(f'{ART}/castles/{name}.svg', inner, wide, floors.HEIGHT, f'{-floors.MARGIN} 0 {wide} {floors.HEIGHT}')
    for name, (paint, size) in rooms.PARTS.items():
        reset()
        save(f'{ART}/castles/{name}.svg', paint(), *size)


def draw_films():
    import doll_house, films
    for folder, blocks in (('films', films.BLOCKS), ('world/house', doll_house.BLOCKS)):
        for name, (paint, box) in blocks.items():
            reset()
            save(f'{ART}/{folder}/{name}.svg', paint(), box[2], box[3], ' '.join(map(str, box)))


FAMILIES = {'maps': draw_maps, 'icons': draw_icons, 'effects': draw_effects, 'castles': draw_castles, 'films': draw_films}

if __name__ == '__main__':
    for name in sys.argv[1:] or [*GROUNDS, *FAMILIES]: FAMILIES.get(name, lambda: draw_ground(name))()
