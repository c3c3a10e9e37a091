"""What each skill of a foe does."""
from draw import P
from pen import Part, cord, mark, specks
from signs import *
from items import vest
from skills import rush
from states import ghost, with_, wound
from toys import *
from more_toys import *


def stink(): return hits('M26 30C18 20 34 14 26 2M52 24C44 14 60 8 52 -4', colour='#B6E05A')


SKILLS = {
    # rug meadows
    'dusty-bite': lambda: with_((puff(), 0, 16, 0, .98), (fangs(), 0, -10, 0, .84)),
    'wool-nibble': lambda: vest('#6FA8D8', mark('M30 66L98 66M30 84L98 84', WHITE, 6), specks('#4B3A6B', 11, (46, 54), (82, 92)), specks('#4B3A6B', 7, (60, 50), (92, 82), (44, 104))),
    'rug-butt': lambda: with_((burst(), 0, -30, 0, .96), (beetle(), 0, 18, 0, .84)),
    'brave-in-company': lambda: with_((shield(VIOLET), 26, -10, 12, .7), (shield(BLUE), -24, -10, -12, .7), (heart(), 2, 28, 0, .62)),
    'wobbly-knees': lambda: with_((boot('#B5654A'), 30, -6, 10, .72), (boot(), -24, 2, -10, .8)) + hits('M6 112C14 104 22 120 30 112M100 112C108 104 116 120 124 112', colour='#BFF0FF'),
    'smelly-slap': lambda: stink() + with_((sock(), 8, 14, 0, .9)),
    'where-is-the-other': lambda: with_((sock(VIOLET), 28, 10, 10, .7, True), (sock(), -22, -4, -6, .88)),
    'lid-slam': lambda: with_((lid(), -4, -6, 0, .96), (burst(), 34, 34, 0, .48)),
    'royal-clatter': lambda: with_((crown(), 0, 12, 14, .84)) + hits('M16 34L4 26M50 14L46 0M98 22L106 8'),
    'stainless': lambda: with_((can(), 0, 6, 0, .94)) + spark(104, 22, 22) + spark(20, 50, 15),
    # bookshelf cliffs
    'spoiler': lambda: with_((book(GREEN), 0, 8, 0, .96), (wound(), 0, -20, 0, .46)),
    'snip': scissors,
    'smudge': blot,
    'big-words': speech,
    'the-last-page': lambda: with_((page(), -10, -6, -8, .9), (bomb(), 26, 28, 0, .52)),
    'happy-ending': lambda: with_((book(), 0, 12, 0, .96), (heart(PINK), 0, -24, 0, .5)),
    'close-the-chapter': closed_book,
    # bathtub bay
    'sour-squeak': lambda: with_((duck('#C3D94A'), -10, 6, 0, .9)) + hits('M104 22L114 12M110 42L124 40M108 62L120 68'),
    'spore-puff': lambda: with_((puff('#A9CC7A'), 26, -24, 0, .56), (puff('#A9CC7A'), -34, -34, 0, .36), (mushrooms('#B9586B'), -8, 18, -8, .78)),
    'grows-on-you': lambda: with_((mushrooms('#8ED13F'), 30, 16, 10, .64), (mushrooms(), -16, -2, -6, .84), (cross(), 28, -36, 0, .34)),
    'pegged': lambda: with_((peg(), 0, 0, 16, 1)),
    'tentacle-slap': tentacle,
    'pull-the-plug': lambda: with_((drain(), 0, 18, 0, .8)) + [cord('M64 74L64 54', TIN, 7), *with_((ring(TIN, 38, 22), 0, -28, 0, .44))],
    'eight-arms': octopus,
    # kitchen dunes
    'tin-roll': lambda: rush() + with_((can(), 14, 0, 68, .98)),
    'sharp-lid': lid,
    'lid-cut': lambda: [Part('M4 84C16 34 66 4 122 12C84 24 56 48 44 108C30 116 10 108 4 84Z', '#DDF1FF', 8, 3, shade='#58B9EC'), *with_((lid(), 20, 22, 0, .62))],
    'hot-crumbs': lambda: with_((flame(), 6, -12, 0, .84), (toast(True), -34, 34, -24, .36), (toast(True), 34, 38, 18, .32), (toast(True), 2, 46, 8, .26)),
    'tiny-bites': lambda: with_((fangs(), 16, -30, 10, .76), (fangs(), -14, 28, -8, .76)),
    'ant-trail': lambda: with_((ant('#E8704F'), 14, -28, 0, .78), (ant('#E8704F'), -14, 30, 0, .78)),
    'snap': lambda: with_((burst(), 0, -24, 0, .8), (trap(), 0, 16, 0, .92)),
    'cheese': cheese,
    'snap-back': lambda: with_((trap(), 0, 18, 0, .84)) + [cord('M108 50C104 6 40 2 26 30', ORANGE, 9), Part(P((10, 24), (42, 26), (22, 50)), ORANGE, 3, 2)],
    'hot-slot': lambda: with_((flame(), 0, -28, 0, .74), (toaster()[1:], 0, 14, 0, .94)),
    'crumb-storm': lambda: with_((tornado('#FF9A4A'), 0, 0, 0, 1), (toast(), -40, 24, -20, .3), (toast(), 40, 14, 24, .34)),
    'never-cold': lambda: with_((snow(), 0, 0, 0, 1), (flame(), 0, -2, 0, .6)),
    'flare': lambda: with_((burst(RED, ORANGE), 0, 0, 0, 1.05), (flame(), 0, -4, 0, .6)),
    # attic of dust
    'eighth-sock': lambda: [cord('M64 36L64 2', PAPER, 4), *with_((spider('#8E6FD0'), 0, 12, 0, 1))],
    'cold-drip': lambda: with_((drop('#A8E4FF'), -6, 0, 0, .98), (snow(), 30, 30, 0, .44)),
    'sting': lambda: with_((stinger(), 0, 0, -34, 1)),
    # toy castle
    'acid-drip': lambda: with_((battery(RED), -10, -12, 130, .84), (drop('#8ED13F'), 34, 40, 0, .34), (drop('#8ED13F'), 6, 50, 0, .22)),
    'overcharge': lambda: with_((battery(), -12, 0, -8, .9), (bolt(), 34, 6, 10, .74)),
    'surprise': jack,
    'boo': lambda: ghost(),
    'last-laugh': lambda: with_((laugh(), 0, 0, 0, 1)),
    'cackle': lambda: with_((laugh(ORANGE), -10, 8, -14, .8)) + hits('M92 18L102 6M106 38L122 32M110 62L126 66'),
    'polished-lance': lambda: with_((lance(), 0, 0, 42, 1)) + spark(34, 38, 22, WHITE),
    'that-one': lambda: with_((target(), -8, 14, 0, .82), (down(YELLOW), 24, -26, 30, .6)),
    'sip-of-light': lambda: [cord('M70 66L92 4L112 10', RED, 7)] + with_((bulb(), -6, 10, 0, .9)),
    'moth-dust': lambda: with_((moth(), 0, -10, 0, .9)) + spark(30, 108, 15) + spark(64, 118, 11, WHITE) + spark(98, 106, 17),
    'lights-out': lambda: with_((bulb(False), -12, -4, -10, .94), (moth('#7A4FB5'), 28, 28, 14, .6)),
    'all-of-it': lambda: with_((sun(), 0, -6, 0, 1), (crown('#D6455A'), 0, 24, 0, .62)),
}


def icons():
    for name, paint in SKILLS.items(): yield f'skills/{name}', paint()
