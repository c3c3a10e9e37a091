"""What the player owns: things, and gear for toys."""
from draw import BRASS, E, P, R, RP, sh
from pen import Part, bare, cord, mark, move, specks
from signs import *
from states import GLOVE, with_
from toys import *

VEST = 'M36 12C44 26 84 26 92 12L118 30L106 58L98 54L100 114C100 120 28 120 28 114L30 54L22 58L10 30Z'


def vest(colour, *marks, **more): return [Part(VEST, colour, 8, 4, marks=marks, **more)]
def sewn(r, colour, *at): return [bare(*specks(INK, r + 2, *at)), bare(*specks(colour, r, *at)), bare(*specks(INK, r * .2, *((x + r * d, y) for x, y in at for d in (-.35, .35))))]
def gauntlet(colour, cuff): return [Part(GLOVE, colour, 7, 4), Part(RP([(26, 92), (98, 92), (106, 122), (18, 122)], 8), cuff, 6, 3)]
def wheels(*places, colour=YELLOW): return [Part(E(x, 112, 12), colour, 4, 2) for x in places] + [bare(E(x, 112, 3.5), INK) for x in places]


def thimble_helm(): return [cord('M24 84C28 126 100 126 104 84', '#8A5A36', 8), Part('M24 80L34 34C38 12 90 12 94 34L104 80Z', TIN, 9, 5, marks=(specks(sh(TIN, .5), 3.6, *((36 + x * 14, 36 + y * 15) for y in range(3) for x in range(5))),)), Part(R(10, 70, 108, 20, 10), BRASS, 6, 3), Part(E(64, 80, 7), RED, 3, 2, 3)]
def button_mail(): return vest('#8FA3D8', mark('M64 24L64 122', sh('#8FA3D8', .5), 4)) + sewn(8, YELLOW, (47, 50), (47, 74), (47, 98)) + sewn(8, RED, (81, 50), (81, 74), (81, 98))
def peg_gauntlets(): return gauntlet('#D6604A', '#A8433F') + [Part(RP([(52, 42), (72, 42), (78, 108), (64, 108), (62, 80), (60, 108), (46, 108)], 3), '#F2C98A', 5, 3, 3.5), bare('M49 68L75 68', TIN, 8)]
def cork_boots(): return [Part('M42 14L82 14C84 34 82 50 86 60C98 68 118 72 120 90L120 98L38 98C34 74 40 44 42 14Z', '#8A5A36', 8, 4, marks=(mark('M70 62L86 58M74 74L92 70', PAPER, 5),)), Part(R(32, 90, 92, 26, 9), '#DFA76A', 6, 3, marks=(specks('#A66F42', 3, (46, 100), (64, 106), (82, 99), (104, 105)),)), Part(R(38, 10, 48, 14, 6), '#DFA76A')]
def needle_and_thread(): return [cord('M20 108C60 128 96 104 60 88C26 74 60 50 92 36C110 28 112 14 98 16', RED, 6), *move([Part(P((60, 8), (68, 8), (72, 30), (65, 122), (63, 122), (56, 30)), '#D5E2F6', 4, 2), bare('M64 16L64 32', INK, 5)], 0, 0, 45)]
def walnut_helm(): return [Part('M12 92C4 40 32 10 64 10C96 10 124 40 116 92C96 104 32 104 12 92Z', '#C08A52', 9, 5, marks=(mark('M64 8L64 102M44 26C30 44 52 56 34 84M84 26C98 44 76 56 94 84', '#7A4A2A', 5),)), Part('M8 88C32 100 96 100 120 88L120 104C96 118 32 118 8 104Z', BRASS, 5, 3)]
def zipper_mail(): return vest('#4F8F9E', mark('M64 24L64 122', '#D5E2F6', 14), mark('M58 30L70 30M58 42L70 42M58 54L70 54M58 66L70 66M58 78L70 78M58 90L70 90M58 102L70 102', INK, 4)) + [Part(RP([(54, 54), (74, 54), (70, 84), (58, 84)], 4), BRASS, 3, 2, 3)]
def magnet_gloves(): return gauntlet('#7E6BB8', FELT) + with_((magnet(), -2, 12, 180, .5))
def spring_boots(): return with_((boot(GREEN), 0, -16, 0, .86)) + [cord('M54 94L98 98L54 105L98 110L54 116', TIN, 5)]
def pocket_compass(): return [cord(E(64, 14, 9), BRASS, 6), Part(E(64, 70, 50), BRASS, 7, 4), Part(E(64, 70, 36), PAPER, 5, 0, 3, shade='#E0BFA8'), *move([Part(P((64, 34), (75, 64), (53, 64)), RED, 3, 0, 3), Part(P((64, 94), (75, 64), (53, 64)), BLUE, 3, 0, 3)], 0, 6, 35)]
def crown_of_pins(): return [Part(RP([(x - 3, 20 + d), (x + 3, 20 + d), (x + 4, 80), (x - 4, 80)], 2), '#D5E2F6', 2, 0, 3) for x, d in ((24, 12), (64, -2), (104, 12))] + [Part(E(x, y, 12), c, 4, 3) for x, y, c in ((22, 30, RED), (64, 16, BLUE), (106, 30, RED))] + [Part(RP([(14, 58), (44, 74), (64, 50), (84, 74), (114, 58), (106, 112), (22, 112)], 5), YELLOW, 8, 4), *sewn(8, ORANGE, (64, 92))]
def golden_thread_coat(): return vest('#F2B833', mark('M64 26L64 122', '#A8622A', 4), mark('M38 44C52 54 38 66 52 76C38 86 52 94 40 108M90 44C76 54 90 66 76 76C90 86 76 94 88 108', '#FFF0B0', 5)) + [Part('M36 12C44 26 84 26 92 12L100 18L82 48L64 36L46 48L28 18Z', '#B8453F', 5, 3)]
def music_box_gloves(): return gauntlet('#D6557A', YELLOW) + [Part(E(62, 72, 21), BRASS, 5, 3), bare('M56 84L56 62L72 59L72 80', INK, 4.5), bare(*specks(INK, 5, (52, 84), (68, 80)))]
def roller_boots(): return with_((boot(BLUE), 0, -14, 0, .92)) + wheels(50, 102, colour=RED)
def night_light(): return [Part(R(50, 84, 28, 36, 8), FELT, 5, 3), Part(R(30, 108, 68, 13, 6), FELT, 4, 2), *with_((moon('#FFE27A'), 0, -14, 0, .92), (stars(), 28, -26, 0, .34))]

def stuffing(): return [Part('M28 108C6 104 4 80 20 72C8 50 30 34 46 44C50 18 88 14 92 42C116 38 126 62 110 76C124 94 106 112 90 106C78 120 44 120 28 108Z', '#FFF8EA', 10, 0, shade='#C9BBE2', marks=(mark('M40 66C48 58 60 64 56 74M78 54C90 54 92 68 82 72M52 92C60 100 72 98 74 88', '#C9BBE2', 5),))]
def bigger_purse(): return [Part('M22 50C4 76 8 118 34 118L94 118C120 118 124 76 106 50Z', '#A2557E', 9, 4), cord('M16 48C40 34 88 34 112 48', BRASS, 9), Part(E(54, 26, 9), BRASS, 3, 2), Part(E(74, 26, 9), BRASS, 3, 2), *with_((button(), 0, 18, 0, .4))]
def vip_points(): return with_((ticket('#FFC93C'), 0, 0, -10, 1))
def lucky_find(): return with_((sock(GREEN), -4, 8, 0, .98), (stars(colour='#FFE27A'), 28, -26, 0, .5))
def grandmas_drawer():
    return [Part(RP([(26, 44), (102, 44), (120, 76), (8, 76)], 4), '#6B4138', 7, 0),
            *with_((teddy(), -23, -21, -8, .6), (stamp(VIOLET), 25, -15, 10, .52)),
            Part(R(6, 70, 116, 50, 9), '#C08A52', 8, 5, marks=(mark(R(17, 81, 94, 28, 5), '#8A5A36', 4),)), Part(E(64, 95, 9), BRASS, 4, 2, 3)]
def castle_stars(): return [Part(RP([(22, 20), (40, 20), (40, 32), (54, 32), (54, 20), (74, 20), (74, 32), (88, 32), (88, 20), (106, 20), (106, 54), (98, 62), (98, 118), (30, 118), (30, 62), (22, 54)], 3), VIOLET, 8, 4), *with_((stars(), 0, 14, 0, .62))]
def castle_coins(): return [Part(E(64, 64, 54), '#B9A3E8', 8, 5), Part(E(64, 64, 39), '#8E6FD0', 0, 0, 3), Part(RP([(42, 40), (51, 40), (51, 48), (59, 48), (59, 40), (69, 40), (69, 48), (77, 48), (77, 40), (86, 40), (86, 88), (42, 88)], 2), '#FFF3DC', 4, 0, 3, marks=(mark('M64 90L64 74', INK, 11),), shade='#D9C3D6')]
def healing_tea(): return [cord('M44 30C36 22 52 16 44 6M68 30C60 22 76 16 68 6', '#E6F8FF', 5), *with_((cup(GREEN), 0, 10, 0, .94), (cross(), -9, 22, 0, .3))]
def pickaxe(): return [Part(R(58, 24, 12, 98, 5), WOOD, 3, 2), Part('M6 44C28 8 100 8 122 44C96 28 32 28 6 44Z', TIN, 5, 3)]
def mine_ticket(): return with_((ticket('#4FA6A0'), 0, 16, -10, .96), (pickaxe(), 18, -22, 38, .62))
def fair_energy(): return [Part(RP([(40, 8), (88, 8), (120, 40), (120, 88), (88, 120), (40, 120), (8, 88), (8, 40)], 10), BLUE, 8, 5, marks=(mark(RP([(45, 21), (83, 21), (107, 45), (107, 83), (83, 107), (45, 107), (21, 83), (21, 45)], 6), '#CFE6FF', 4),)), *with_((key('#FFE27A'), 0, 0, 32, .62))]
def stamp(colour): return [Part(RP([(x, y) for x, y in ((10, 10), (118, 10), (118, 118), (10, 118))], 4), PAPER, 7, 0, shade='#E0BFA8', marks=(specks(INK, 5.5, *(at for i in range(7) for e in (10, 118) for at in ((10 + i * 18, e), (e, 10 + i * 18)))),)), Part(R(28, 28, 72, 72, 4), colour, 5, 3, 3), *with_((stars(), 0, 2, 0, .58))]
def daily_stamps(): return stamp(BLUE)
def weekly_stamps(): return stamp('#A34EE0')
def first_stamps(): return stamp('#5CC24A')
def errand_book(): return with_((book('#4FA6A0'), 0, 8, 0, .96), (feather(), 26, -22, 14, .62))
def season_album(): return with_((book('#8A5AC8'), 0, 6, 0, 1), (stamp(ORANGE), 0, -4, -8, .5))
def fair_album(): return with_((book('#D6604A'), 0, 6, 0, 1), (fair_stars(), 0, -4, -8, .5))
def arena_album(): return with_((book('#4A78C8'), 0, 6, 0, 1), (arena_cups(), 0, -4, -8, .5))
# The number of hours stands in the lower right corner.
def hours_of(thing, size): return with_((chest(), 8, 10, 0, .86), (hourglass(), 40, -32, 12, .46), (thing, -32, 32, 0, size))
def gold_hours(): return hours_of(button(), .54)
def honey_hours(): return hours_of(honey_pot(), .6)


def cork_cannon(): return with_((cannon(RED), -8, 8, 0, .92), (cork(), 40, -38, -24, .34))
def star_lamp(): return [Part(RP([(40, 52), (88, 52), (100, 120), (28, 120)], 8), FELT, 7, 3), *with_((stars(colour='#FFE27A'), 0, -14, 0, .98)), bare(E(54, 52, 5), INK), bare(E(76, 52, 5), INK), bare('M56 62C60 68 70 68 74 62', INK, 4)]

def fair_stars(): return [Part(E(64, 64, 54), '#E5708A', 8, 4, marks=(mark(E(64, 64, 40), '#FFC2CE', 4),)), *with_((stars(colour='#FFE27A'), 0, 0, 0, .74))]
def fair_coins(): return [Part(E(64, 64, 54), BRASS, 8, 4, marks=(mark(E(64, 64, 41), '#A8622A', 4),)), Part(P((64, 30), (98, 62), (30, 62)), '#E5708A', 4, 2, 3.5), Part(RP([(36, 62), (92, 62), (88, 92), (40, 92)], 3), PAPER, 4, 2, 3.5), bare(P((56, 92), (64, 68), (72, 92)), INK)]
def trail_energy(): return move([Part(P((38, 6), (90, 6), (90, 122), (64, 102), (38, 122)), RED, 8, 4, marks=(mark('M48 12L48 112M80 12L80 112', YELLOW, 4),)), *with_((stars(colour='#FFE27A'), 0, -14, 0, .5))], 0, 0, 12, .94)
def arena_energy(): return [*gauntlet('#E5533F', PAPER), *with_((stars(colour='#FFE27A'), -2, 10, 0, .42))]
def arena_cups(): return cup_prize()
def hot_cocoa(): return [*with_((cup('#4F9FC8'), 2, 14, 0, .94)), cord('M40 30C30 18 50 14 42 2M64 28C54 16 74 12 66 0', '#F4F0FF', 6)]


def icons():
    yield 'ui/icon-currency-stuffing', stuffing()
    yield 'ui/icon-weapon-cannon', cork_cannon()
    yield 'ui/icon-weapon-lamp', star_lamp()
    for paint in (vip_points, lucky_find, grandmas_drawer, castle_stars, castle_coins, healing_tea, mine_ticket, fair_energy, fair_stars, fair_coins, hot_cocoa, trail_energy, arena_energy, arena_cups, daily_stamps, weekly_stamps, first_stamps, season_album, fair_album, arena_album, errand_book, gold_hours, honey_hours,
                  thimble_helm, button_mail, peg_gauntlets, cork_boots, needle_and_thread, walnut_helm, zipper_mail, magnet_gloves, spring_boots, pocket_compass,
                  crown_of_pins, golden_thread_coat, music_box_gloves, roller_boots, night_light):
        yield f'items/{paint.__name__.replace("_", "-")}', paint()
