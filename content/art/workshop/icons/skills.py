"""What each skill of a hero does, in one look. The button behind it brings the colour."""
from draw import P
from pen import Part, bare, cord, mark, specks
from signs import *
from items import stuffing
from states import broom, crowd, ghost, glove, with_
from toys import *
from more_toys import *


def rush(): return hits('M6 38L20 38M-4 64L14 64M6 90L20 90', colour='#DDF1FF')
def sewn_heart(): return [Part(HEART, PINK, 9, 5, marks=(mark('M26 40L98 96', INK, 4), mark('M34 58L46 42M50 70L62 54M66 82L78 66M82 96L94 80', INK, 4.5)))]
def snow_heap(): return [Part('M4 116C4 88 24 84 34 70C46 46 82 46 94 70C104 84 124 88 124 116Z', WHITE, 11, 0, shade='#A9CDEE', marks=(specks(INK, 6, (52, 84), (76, 84)),))]


SKILLS = {
    # assault
    'cork-shot': lambda: with_((burst(), -26, 0, 0, .74), (cork(), 26, 0, 0, .62)),
    'pop-and-drop': lambda: with_((burst(), 6, 34, 0, .86), (boot(), 0, -12, 12, .86)),
    'snowball': lambda: rush() + with_((snowball(), 18, 0, 0, 1)),
    'snowed-in': lambda: with_((snow(), 0, -34, 0, .6), (snow_heap(), 0, 12, 0, 1)),
    'rusty-hook': lambda: with_((hook(), 0, 0, 0, 1)),
    'finders-keepers': lambda: with_((up(), 22, -34, 0, .6), (glove(), -6, 18, 24, .86)),
    # sub-machine guns
    'flicker': lambda: with_((bolt(), -34, 6, -24, .72), (bolt(), 34, 6, 24, .72), (bolt(ORANGE), 0, -8, 0, .86)),
    'blown-fuse': lambda: with_((burst(), 0, -36, 0, .8), (plug(RED), 0, 14, 0, .9)),
    'scribble': lambda: [cord('M10 70C24 44 34 112 48 84C58 60 66 118 82 96C92 82 98 112 116 104', VIOLET, 8)] + with_((pencil(), 14, -18, 40, .84)),
    'catch-me': lambda: rush() + with_((boot(AQUA), 4, 0, 0, 1.06)),
    'strike-a-light': lambda: with_((match(), 0, 0, 18, 1)),
    'whole-box': lambda: with_((flame(), -30, -22, -14, .56), (flame(), 30, -22, 14, .56), (flame(), 0, -36, 0, .66), (matchbox()[-1:], 0, 8, 0, 1)),
    # shotguns
    'nutcracker': lambda: with_((burst(), 0, 0, 0, 1.1), (walnut(), 0, 0, 12, .66)) + [bare('M64 34L54 52L72 66L60 92', INK, 6)],
    'hard-shell': lambda: with_((shield(WOOD), 0, 0, 0, 1), (acorn(), 0, -4, 0, .5)),
    'dust-off': lambda: with_((puff(), -26, 30, 0, .56), (brush(), 12, -8, 32, .92)),
    'the-big-broom': lambda: with_((broom(), 2, -6, 22, 1.04)) + hits('M8 98C28 126 92 128 118 92M20 110C44 126 84 126 104 104M16 36L4 24M104 34L118 22', colour='#FFE27A'),
    'clean-sweep': lambda: with_((broom(), 0, -4, -28, .96)) + hits('M30 120C66 128 102 114 116 86', colour='#DDF1FF'),
    'pin-push': lambda: with_((tack(BLUE), 0, 0, 24, 1)),
    'pins-out': cushion,
    'prick': lambda: with_((burst(), -28, 36, 0, .5), (pin(), 8, -8, 40, 1)),
    'rollover': lambda: rush() + with_((marble(GREEN, YELLOW), 18, 0, 30, 1)),
    'strike': lambda: with_((skittle(), -10, -14, -24, .74), (skittle(), 34, -14, 16, .74), (marble(), -12, 30, 0, .56)),
    # snipers
    'sharp-fold': lambda: with_((plane(), 0, 0, 0, 1)),
    'forty-folds': lambda: with_((bird(), 0, 0, 0, 1)),
    'thorn-from-nowhere': lambda: with_((leaf(), -22, 22, -10, .62), (arrow('#8A5A36', GREEN), 8, -6, 42, 1)),
    'potted-plant': pot,
    'beam': lambda: with_((beam(), 0, 0, -24, .96)),
    'your-turn-to-be-scared': lambda: with_((ghost(), 20, -8, 8, .78), (lantern(), -30, 26, -8, .58)),
    # medics
    'honey-dip': lambda: with_((honey_spoon(), 0, 0, 35, 1)),
    'honey-for-everyone': lambda: with_((honey_pot(), 0, 18, 0, .88), (heart(), -30, -38, -14, .34), (heart(), 30, -38, 14, .34), (heart(), 0, -46, 0, .34)),
    'cold-compress': lambda: with_((hot_bottle(BLUE), 0, 0, 10, .98), (snow(), 0, 14, 0, .5)),
    'cotton-wool': lambda: with_((stuffing(), 0, 0, 0, 1), (cross(GREEN), 0, 6, 0, .42)),
    'ribbon-whip': lambda: with_((streamer(), 0, 0, 0, 1)) + [cord('M12 112L34 92', WOOD, 10)],
    'safety-knot': lambda: with_((knot(PINK), 0, -12, 0, .98), (heart(), 0, 34, 0, .36)),
    # artificers
    'pin-prick': lambda: with_((drop('#8ED13F'), -28, 30, 0, .42), (pin(VIOLET), 8, -8, 40, 1)),
    'stitch-in-time': lambda: with_((sewn_heart(), -6, -6, 0, .9), (needle(YELLOW), 22, 18, -40, .8)),
    'spring-tongue': lambda: with_((frog(), 0, -10, 0, .92)) + [cord('M64 78C50 100 90 100 84 118', PINK, 12)],
    'turn-the-key': lambda: [cord('M22 92C-6 40 42 -4 92 14', GREEN, 9), Part(P((88, -2), (114, 22), (82, 34)), GREEN, 3, 2)] + with_((key(), 6, 12, 24, .84)),
    'hot-wax': lambda: with_((candle(), -2, -14, 130, .9), (drop('#F5C9A0'), 28, 46, 0, .3), (drop('#F5C9A0'), -16, 44, 0, .22)),
    'hocus-pocus': magic_hat,
    'whirl': pinwheel,
    'tailwind': lambda: with_((wind(), -10, 6, 0, .96), (up(), 36, 10, 0, .56)),
    # rocket launchers
    'trial-and-error': lambda: with_((burst(), -30, 32, 0, .56), (rocket(), 8, -8, 42, .92)),
    'do-not-press': press_button,
    'paper-boat': lambda: with_((boat(), 0, -14, -8, .92)) + [cord('M6 108C22 94 36 94 50 108C64 120 78 120 92 106C102 96 112 98 120 104', '#3FA7E0', 10)],
    'high-tide': wave,
    'boom-boom': lambda: with_((drum(BLUE), 0, 18, 0, .84), (stick(), -26, -24, 130, .66), (stick(), 26, -24, -130, .66)),
    'all-together-now': lambda: with_((crowd(), 4, 14, 0, .92), (notes(YELLOW), -38, -38, -6, .5)),
    'straight-ahead': lambda: with_((tower(), -24, 0, 0, .8), (up(ORANGE), 36, 6, 90, .6)),
    'castle-walls': wall,
    # the gunship and blessings
    'big-cork': lambda: rush() + with_((cork(), 12, 0, 0, 1.08)),
    'twinkle': lambda: with_((stars(colour='#FFE27A'), -6, 8, 0, 1), (stars(colour=WHITE), 40, -36, 0, .36)),
    'pepper': shaker,
}


def icons():
    for name, paint in SKILLS.items(): yield f'skills/{name}', paint()
