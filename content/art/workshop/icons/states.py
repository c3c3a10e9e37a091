"""What lasts on a toy, small over its life bar: a green tag points up for what helps, a red one points down for what harms."""
from draw import BRASS, E, P, R, RP, T
from pen import Part, bare, cord, mark, move
from signs import *
from more_toys import dice, eraser
from toys import *

GLOVE = 'M30 124L30 74C18 62 6 48 14 40C22 34 32 46 38 54L34 20C34 8 50 8 51 20L54 44L56 14C57 2 74 2 74 14L74 44L80 20C83 9 98 12 96 24L92 56C98 48 112 46 114 56C114 66 98 82 92 90L92 124Z'
TAG = RP([(64, 0), (122, 30), (122, 122), (6, 122), (6, 30)], 14)
SIDES = {'+': 'help', '-': 'harm'}
HELP, HARM = '#35A583', '#C93F62'


def on_tag(parts, harms):
    tag = Part(T(TAG, 180, (64, 64), dy=2) if harms else TAG, HARM if harms else HELP, 8, 5)
    return move([tag], size=.96) + move(parts, 0, -6 if harms else 7, size=.78)


def with_(*things):
    """Several things, each as (parts, x, y, turn, size)."""
    return [part for parts, *how in things for part in move(parts, *how)]


def trend(parts, harms):
    """The arrow stays above the number of turns, which covers the lower right corner."""
    return with_((parts, -12, 8, 0, .9), (down(ORANGE) if harms else up(YELLOW), 38, -20, 0, .66))


def toy(colour): return [Part(E(64, 36, 28), colour, 5, 3), Part('M22 116C22 84 40 70 64 70C88 70 106 84 106 116Z', colour, 6, 3)]
def crowd(colour='#FFD9A0'): return with_((toy('#D99A58'), 30, -10, 0, .7), (toy(colour), -16, 10, 0, .9))
def ghost(): return [Part('M16 112C16 30 34 8 64 8C94 8 112 30 112 112L92 98L78 114L64 98L50 114L36 98Z', '#E6E0F6', 8, 0, shade='#A99CD6', marks=(mark(E(46, 52, 9, 13), INK), mark(E(82, 52, 9, 13), INK), mark(E(64, 82, 10, 12), INK)))]
def strings(): return [Part(R(14, 8, 100, 15, 6), WOOD, 3, 2), bare('M28 22L34 78M64 22L64 52M100 22L94 78', PAPER, 4), *move(toy('#FFD9A0'), 0, 24, 0, .66)]
def sword(): return [Part(RP([(64, 0), (82, 20), (80, 78), (48, 78), (46, 20)], 4), '#D5E2F6', 8, 4, marks=(mark('M64 16L64 80', '#8FA3CC', 5),)), Part(R(54, 84, 20, 30, 6), WOOD, 4, 2), Part(R(26, 74, 76, 18, 8), RED, 5, 3), Part(E(64, 118, 11), BRASS, 3, 2)]
def swords(): return with_((needle(), 0, 0, 42, .96), (needle(BLUE), 0, 0, -42, .96))
def sprout(): return [cord('M64 118L64 62', GREEN, 9), *with_((leaf(), 28, -22, 0, .56), (leaf('#8ED13F'), -28, -10, 0, .5, True))]
def jack(): return with_((spring(), 0, 4, 0, .8), (stars(64, 64, 44), 0, -34, 0, .8))
def broom(): return [Part(R(58, 2, 12, 66, 5), WOOD, 3, 2), Part(R(40, 58, 48, 16, 6), RED, 3, 2), Part('M40 74L88 74L108 120L20 120Z', YELLOW, 7, 3, marks=(mark('M48 78L38 122M64 78L64 122M80 78L90 122', '#B5713A', 4),))]
def glove(colour=PAPER): return [Part(GLOVE, colour, 6, 0, shade='#D9BCC0')]
def wound(): return with_((heart(), 0, 0, 0, 1)) + [bare('M64 26L50 52L72 66L56 106', INK, 8)]


# Kind of effect: whom it can concern (+ helps, - harms), and how it is drawn.
KINDS = {
    'damage': ('-', burst), 'heal': ('+', lambda: heart(PINK)), 'drain': ('-', lambda: with_((heart(PINK), 0, 14, 0, .88), (fangs(), 0, -16, 0, .96))),
    'resurrect': ('+', lambda: with_((key(), 0, 0, 30, 1))), 'invocation': ('+', jack), 'steal': ('-', sack),
    'energize': ('+', lambda: with_((key(YELLOW), 0, 0, 30, 1))), 'dispel-category': ('+-', broom), 'dispel-type': ('+-', eraser), 'polymorph': ('-', bunny),
    'poison': ('-', flask), 'burn': ('-', flame), 'freeze': ('-', snow), 'stun': ('-', lambda: with_((swirl(), 0, 8, 0, 1), (stars(colour=PAPER), 36, -40, 0, .4))),
    'bomb': ('-', bomb), 'fear': ('-', ghost), 'lock-actions': ('-', padlock), 'taunt': ('+-', trumpet), 'reverse-taunt': ('+-', whistle), 'forced-ai': ('-', strings),
    'counter': ('+', lambda: with_((sword(), 14, 4, 30, .84)) + [cord('M26 108C2 70 20 24 62 14', ORANGE, 9), Part(P((58, -2), (82, 12), (60, 30)), ORANGE, 3, 2)]),
    'prevent-targeting': ('+', lambda: eye() + [cord('M18 18L110 110', RED, 12)]), 'launch-skill-on-ally-death': ('+', lambda: candle('#8FB8FF')),
    'regen': ('+', honey_pot), 'shield': ('+', shield), 'undying': ('+', candle), 'dodge-all': ('+', feather), 'counter-effect-type': ('+', mirror),
    'assist': ('+', glove), 'add-effects': ('+', spool), 'growing-passive': ('+', sprout), 'reaction-on-condition': ('+', trap),
    'launch-skill-on-enemy-death': ('+', skull), 'stat-boost-on-ally-count': ('+', crowd),
    'stat-change-on-blessing-battle-count': ('+', lambda: with_((moon(), 0, 0, 0, 1), (stars(), 24, -22, 0, .5))), 'stat-change-on-blessing-rarity-count': ('+', crown),
}

# What can be more or less; an arrow tells which.
TRENDS = {
    'attack-modifier': sword, 'inflicted-damage-modifier': burst, 'received-damage-modifier': shield, 'received-heal-modifier': cross, 'hp-buff': heart,
    'crit-rate-modifier': target, 'crit-damage-modifier': skull, 'speed-modifier': boot, 'stamina-modifier': cup, 'gauge-modifier': key, 'gauge-buff': bolt,
    'ultra-gauge-modifier': cog, 'category-chance-modifier': flask, 'category-resistance-modifier': umbrella, 'effect-type-chance-modifier': dice,
    'effect-type-resistance-modifier': thimble, 'stat-change-on-unit-count': crowd, 'inflicted-damage-modifier-on-unit-count': bomb,
    'received-damage-modifier-on-current-enemy-count': pillow, 'received-damage-modifier-on-current-on-unit-count': acorn, 'ultimate-gauge-buff-on-unit-count': lantern,
    'category-chance-modifier-on-unit-count': drum, 'effect-type-resistance-modifier-on-unit-count': button,
}


def icons():
    yield 'ui/icon-stat-crit-rate', target()
    yield 'ui/icon-stat-crit-damage', with_((burst(), 0, 0, 0, 1.1), (sword(), 0, 0, 38, .76))
    for kind, (sides, paint) in KINDS.items():
        for side in sides: yield f'states/{SIDES[side]}/{kind}', on_tag(paint(), side == '-')
    for kind, paint in TRENDS.items():
        for harms, side in enumerate(SIDES.values()): yield f'states/{side}/{kind}', on_tag(trend(paint(), harms), harms)
