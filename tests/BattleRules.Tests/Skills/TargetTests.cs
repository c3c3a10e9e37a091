/*
 * Checks which slots GetTarget picks for a kind of target, with L0 as the sender, on a field that
 * has living, dead and free places on both sides. Slot and Name translate between slots and the
 * short names in the tables, so a row reads as kind, chosen slot and expected slots.
 */
using BattleLib;
using static BattleLib.SkillEffectTarget;

namespace BattleRules.Tests.Skills;

public class TargetTests
{
    readonly Arena arena = new();

    /// <summary>Left: L0 (sender), L1, L2 dead, L3 free. Right: R0, R1, R2 dead, R3 free.</summary>
    public TargetTests()
    {
        foreach (var player in arena.battle.players)
        {
            for (var i = 0; i < 3; i++)
                arena.Add(player, Arena.Config());
            // Losing 100 hit points kills the third unit. Cutting slots 4 and 5 then leaves index
            // 3 as the one free place.
            player.unitSlots[2].unit!.AddHp(-100, 0);
            player.unitSlots.RemoveRange(4, 2);
        }
    }

    /// <summary>
    /// The digit is the index, so "R2" is unitSlots[2] of the right player; an empty name means
    /// that no slot was chosen.
    /// </summary>
    UnitSlot? Slot(string name) =>
        name == "" ? null : (name[0] == 'L' ? arena.left : arena.right).unitSlots[name[1] - '0'];

    string Name(UnitSlot slot) => (slot.player == arena.left ? "L" : "R") + slot.player.unitSlots.IndexOf(slot);

    /// <summary>
    /// The kinds for whole teams take in dead and free slots too. Without a chosen slot
    /// SelectedAlly falls back on the sender, and a value outside the enumeration yields nothing.
    /// </summary>
    [Theory]
    [InlineData(SelectedAlly, "L1", "L1")]
    [InlineData(SelectedAlly, "", "L0")]
    [InlineData(OtherAllyExceptSender, "R0", "L1 L2 L3")]
    [InlineData(AllAllyTeam, "R0", "L0 L1 L2 L3")]
    [InlineData(SelectedEnnemy, "R1", "R1")]
    [InlineData(SelectedEnnemy, "", "")]
    [InlineData(AllEnnemyTeam, "R1", "R0 R1 R2 R3")]
    [InlineData(AllEnnemyTeam, "L1", "R0 R1 R2 R3")]
    [InlineData(AllEnnemyTeam, "", "R0 R1 R2 R3")]
    [InlineData(Self, "R1", "L0")]
    [InlineData(AllEnnemiesExceptTarget, "R1", "R0 R2 R3")]
    [InlineData(AllEnnemiesExceptTarget, "L1", "")]
    [InlineData((SkillEffectTarget)99, "R1", "")]
    public void KindsNameTheirSlots(SkillEffectTarget kind, string target, string expected) =>
        Assert.Equal(expected, string.Join(' ', Arena.Effect(0, target: kind).GetTarget(Slot("L0")!, Slot(target)).Select(Name)));

    [Theory]
    [InlineData(RandomAliveEnnemy, "R0", "R0 R1")]
    [InlineData(RandomAliveEnnemy, "L1", "L0 L1")]
    [InlineData(RandomAliveEnnemy, "", "R0 R1")]
    [InlineData(RandomAliveEnnemyExceptTarget, "R0", "R1")]
    [InlineData(RandomAliveEnnemyExceptTarget, "L1", "R0 R1")]
    [InlineData(RandomAliveEnnemyExceptTarget, "", "")]
    [InlineData(RandomAliveAlly, "R0", "L0 L1")]
    [InlineData(RandomAliveAllyExceptSelf, "R0", "L1")]
    [InlineData(RandomAliveAllyExceptTarget, "L1", "L0")]
    [InlineData(RandomAliveAllyExceptSelfAndTarget, "L1", "")]
    [InlineData(FreeOrDeathAllyRandomSlot, "", "L3")]
    [InlineData(RandomDeadAlly, "", "L2")]
    public void RandomKindsDrawOneRollWhenTheyHaveAChoice(SkillEffectTarget kind, string target, string expected)
    {
        // Fifty draws gather whatever can come up, and sorting makes the joined names independent
        // of the order in which they were drawn.
        var drawn = new SortedSet<string>();
        for (var i = 0; i < 50; i++)
        {
            var before = RandomHelper.GetDeterministicPos();
            var slots = Arena.Effect(0, target: kind).GetTarget(Slot("L0")!, Slot(target));
            // A pick moves the generator on by one place, wrapping at 55, even if a single slot
            // such as L3 is eligible. An empty result must not move it.
            Assert.Equal((before + (expected == "" ? 0 : 1)) % 55, RandomHelper.GetDeterministicPos());
            drawn.UnionWith(slots.Select(Name));
        }
        Assert.Equal(expected, string.Join(' ', drawn));
    }

    [Fact]
    public void DeadUnitGivesItsPlaceWhenNoneIsFree()
    {
        arena.left.unitSlots.RemoveAt(3);
        Assert.Equal("L2", Name(Arena.Effect(0, target: FreeOrDeathAllyRandomSlot).GetTarget(Slot("L0")!, null).Single()));
    }
}
