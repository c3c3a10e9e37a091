"""One icon for each kind of mission, from the thing that the player does for it."""
from draw import E, R, RP
from pen import bare, cord
from signs import *
from states import crowd, swords, toy, trend, with_
from toys import *


def board(): return [Part(R(18, 18, 92, 102, 14), WOOD, 7, 3), Part(R(30, 32, 68, 78, 6), PAPER, 0, 0, 3, marks=tuple(mark(f'M62 {y}L88 {y}', '#B9A0A8', 6) for y in (52, 72, 92)) + (mark('M38 51L44 57L53 45M38 71L44 77L53 65M38 91L44 97L53 85', '#4DB33C', 6),)), Part(R(42, 8, 44, 26, 9), TIN, 4, 3)]
def door(): return [Part('M20 120L20 50C20 20 40 8 64 8C88 8 108 20 108 50L108 120Z', '#8E6FD0', 8, 4), Part('M38 120L38 56C38 38 48 28 64 28C80 28 90 38 90 56L90 120Z', '#7A4A34', 5, 3, marks=(mark('M52 30L52 120M76 30L76 120', '#5E3A24', 4), mark(E(82, 82, 5), YELLOW)))]
def globe(): return [Part(E(64, 64, 54), BLUE, 8, 4, marks=(mark('M18 30C44 20 60 36 50 52C42 64 24 56 18 74L0 70L0 30Z', GREEN), mark('M76 20C100 22 118 40 122 66C104 78 88 66 84 88C70 84 62 58 76 48Z', GREEN), mark('M40 88C54 80 66 92 60 118L36 112Z', GREEN)))]
def house_link(): return [*with_((letter(), 0, -8, 0, .94)), *with_((heart(), 32, 32, 0, .4))]
def map_(): return [Part(RP([(8, 26), (44, 12), (84, 28), (120, 14), (120, 102), (84, 116), (44, 100), (8, 114)], 4), '#F2DDB0', 7, 0, shade='#CFA98A', marks=(mark('M44 8L44 102M84 24L84 118', '#CFA98A', 4), mark('M22 90C30 70 52 86 60 64C66 48 84 60 92 46', RED, 6))), *with_((flag(), 34, -24, 0, .42))]
def magnifier(): return [Part(RP([(72, 86), (86, 72), (122, 108), (108, 122)], 6), WOOD, 4, 2), Part(E(52, 52, 45), BRASS, 6, 4), Part(E(52, 52, 31), '#BFE4F5', 7, 0, shade='#8FC0DE', marks=(mark('M33 50C35 40 42 34 51 33', WHITE, 7),))]
def towers(): return [Part(R(26, 88, 76, 34, 6), RED, 6, 3), Part(R(34, 58, 60, 32, 6), YELLOW, 6, 3), Part(R(42, 30, 44, 30, 6), BLUE, 6, 3), *with_((flag(), 8, -42, 0, .42))]
def press(): return [Part(R(14, 100, 100, 20, 7), FELT, 5, 3), Part(R(20, 8, 12, 96, 4), TIN, 3, 2), Part(R(96, 8, 12, 96, 4), TIN, 3, 2), Part(R(52, 14, 24, 40, 4), TIN, 4, 2), Part(R(26, 46, 76, 20, 6), RED, 5, 3), Part(R(12, 6, 104, 18, 7), FELT, 5, 3), *with_((button(), 0, 19, 0, .25))]
def banner(): return [Part('M26 22L102 22L102 112L64 92L26 112Z', VIOLET, 8, 4), Part(R(10, 10, 108, 17, 8), WOOD, 4, 2), *with_((stars(), 0, -4, 0, .48))]
def joystick(): return [Part(R(18, 78, 92, 40, 14), BLUE, 7, 4), bare('M64 80L64 44', '#2A1F3D', 16), bare('M64 80L64 44', TIN, 9), Part(E(64, 30, 22), RED, 6, 4), *(Part(E(x, 98, 7), c, 0, 0, 3) for x, c in ((36, YELLOW), (92, GREEN)))]
def pack(): return [Part('M20 44C20 18 108 18 108 44L112 108C112 120 16 120 16 108Z', '#3FA796', 8, 4), cord('M48 24C48 4 80 4 80 24', '#2F7F78', 7), Part(R(30, 68, 68, 42, 9), '#57C2AE', 5, 3, marks=(mark('M30 80L98 80', '#2F7F78', 4),)), Part(R(54, 72, 20, 18, 4), BRASS, 3, 2, 3)]


KINDS = {
    'level-up-unit': lambda: trend(toy('#FFD9A0'), False), 'collect-gacha': chest, 'summon-unit': lambda: with_((gift(), 0, 12, 0, .84), (stars(), 0, -38, 0, .42)),
    'clear-battle-in-mode': swords, 'launch-battle-in-mode': lambda: with_((trumpet(), 0, 0, -12, .96)), 'collect-not-empty-idle-loot': sack,
    'evolve-hero': lambda: with_((stars(), -12, 10, 0, .92), (stars(colour=ORANGE), 32, -30, 0, .5)), 'collect-item-in-mode': pack, 'complete-mission-in-list': board,
    'complete-battle-with-id': map_, 'get-stars-in-mode': lambda: with_((stars(), -32, 20, -14, .6), (stars(), 32, 20, 14, .6), (stars(), 0, -16, 0, .78)),
    'upgrade-units-to-level': lambda: with_((crown(), 0, 18, 0, .86), (up(), 0, -34, 0, .46)), 'collect-heroes': crowd, 'total-currency': coins,
    'up-player-level': lambda: with_((stars(colour=BLUE), -8, 8, 0, 1.04), (up(), 36, 24, 0, .55)), 'bind-sns-account': house_link, 'complete-minigames': joystick,
    'buy-item-from-section': lambda: with_((ticket(RED), 0, 0, -12, .98)), 'complete-castle-type': door, 'total-item': gift, 'has-item': lambda: with_((mirror(), 0, 0, 28, 1)),
    'has-unit': teddy, 'equip-gear': lambda: with_((thimble(), -10, -12, 0, .8), (boot(), 22, 22, 0, .62)), 'crush': press, 'in-guild': banner, 'website': globe,
}


def doll_house(): return [Part(R(20, 50, 88, 68, 5), '#8A5A36', 6, 3), Part(RP([(64, 8), (122, 56), (6, 56)], 7), VIOLET, 7, 4),
                         *(Part(R(x, y, 36, 25, 3), colour, 3, 2, 3) for x, y, colour in ((26, 60, '#FFE27A'), (66, 60, BLUE), (26, 89, GREEN), (66, 89, ORANGE))), Part(E(64, 38, 9), '#FFE27A', 2, 2, 3)]


def icons():
    for kind, paint in KINDS.items(): yield f'missions/{kind}', paint()
    yield 'ui/icon-nav-map', map_()
    yield 'ui/icon-nav-house', doll_house()
    yield 'ui/icon-sign-find', magnifier()
    yield 'ui/icon-nav-towers', towers()
    yield 'ui/icon-mark-pencil', with_((pencil(), 0, 0, 220, 1.06))
