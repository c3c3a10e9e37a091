/*
 * Checks which slot the target selectors of the unit AI pick for one steered unit on the left that
 * faces four foes on the right. Select ties a selector to an action of that unit and turns the
 * chosen slot into a number the tests can compare. xUnit builds a new instance for each test case,
 * so wounds, deaths and effects stay within the arena of that case.
 */
using BattleLib;
using static BattleRules.Tests.Arena;

namespace BattleRules.Tests.Ai;

public class TargetSelectorTests
{
    readonly Arena arena = new();
    readonly Unit steered;
    readonly Unit[] foes;

    public TargetSelectorTests()
    {
        steered = arena.AddLeft(skills: [Skill(SkillType.ActionA, UnitActionTargetSide.Opponent), Skill(SkillType.ActionB, UnitActionTargetSide.Self)]);
        arena.AddLeft();
        // Foes 0 and 1 stand in front, 2 and 3 behind, and slots 4 and 5 stay empty. Foes 1 and 2
        // are alike, so a tie between them must go to the first.
        foes = [arena.AddRight(50, 5), arena.AddRight(90, 20), arena.AddRight(90, 20), arena.AddRight(30, 1)];
    }

    /// <summary>
    /// Gives the index of the slot within its side, plus 100 on the left: 100 is the steered unit,
    /// 101 its friend, and null means that no target was found.
    /// </summary>
    int? Select(UnitAITargetSelector selector, UnitAIActionType type = UnitAIActionType.LaunchActionA, UnitSlot? proposed = null)
    {
        var action = new UnitAIAction { actionType = type };
        action.SetUnit(steered.unitSlot);
        action.SetTargetSelector(selector);
        return selector.SelectTarget(proposed) is { } slot ? slot.player.unitSlots.IndexOf(slot) + (slot.player == arena.left ? 100 : 0) : null;
    }

    /// <summary>
    /// Position 5 exists but is empty, while 6 lies past the last slot; both must give null. Asking
    /// for the back line only moves the tie for the highest maximum from foe 1 to foe 2.
    /// </summary>
    public static TheoryData<UnitAITargetSelector, int?> Kinds => new()
    {
        { new UnitAITargetSelectorInOrder(), 0 },
        { new UnitAITargetSelectorHighestMaxHp(), 1 },
        { new UnitAITargetSelectorLowestMaxHp(), 3 },
        { new UnitAITargetSelectorHighestCurrentHp(), 2 },
        { new UnitAITargetSelectorLowestCurrentHp(), 3 },
        { new UnitAITargetSelectorMostHurt(), 1 },
        { new UnitAITargetSelectorHighestAtk(), 1 },
        { new UnitAITargetSelectorLowestAtk(), 3 },
        { new UnitAITargetSelectorFixedPosition2(), 2 },
        { new UnitAITargetSelectorFixedPosition(5), null },
        { new UnitAITargetSelectorFixedPosition(6), null },
        { new UnitAITargetSelectorFreeSlot(), 4 },
        { new UnitAITargetSelectorDeadUnit(), null },
        { new UnitAITargetSelectorSelf(), 100 },
        { new UnitAITargetSelectorHighestMaxHp { lineType = LineTypeTarget.BACK }, 2 },
    };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EachKindFindsItsTarget(UnitAITargetSelector selector, int? expected)
    {
        // With 31 of 90 left foe 1 is the most hurt, yet foe 3 with 30 still has the lowest
        // health, and foe 2 alone has the highest.
        foes[1].currentHp = 31;
        Assert.Equal(expected, Select(selector));
    }

    [Fact]
    public void DeadUnitsAreFoundOnTheLinesAskedOnly()
    {
        foes[0].AddHp(-100, 0);
        Assert.Equal(0, Select(new UnitAITargetSelectorDeadUnit { lineType = LineTypeTarget.FRONT }));
        Assert.Null(Select(new UnitAITargetSelectorDeadUnit { lineType = LineTypeTarget.BACK }));
        // Without a line type nothing is found, although a dead unit lies in slot 0.
        Assert.Null(Select(new UnitAITargetSelectorDeadUnit()));
    }

    [Fact]
    public void WhoeverTurnsOnHisFriendsSparesHimself()
    {
        for (var i = 0; i < 20; i++) Assert.Equal(101, Select(new UnitAITargetSelectorRandomOther { defaultSideForAction = UnitActionTargetSide.Self }));
        // Once the friend is dead only the steered unit is left on its side, and null shows that
        // it is not taken instead.
        arena.left.unitSlots[1].unit!.AddHp(-100, 0);
        Assert.Null(Select(new UnitAITargetSelectorRandomOther { defaultSideForAction = UnitActionTargetSide.Self }));
    }

    [Fact]
    public void ARandomChoiceReachesTheLivingOnly()
    {
        foes[2].AddHp(-100, 0);
        // With 200 draws it is next to impossible that an even choice misses one of the three
        // living foes.
        var chosen = Enumerable.Range(0, 200).Select(_ => Select(new UnitAITargetSelectorRandom())).ToHashSet();
        Assert.Equal([0, 1, 3], chosen.Order());
    }

    [Fact]
    public void AProposedTargetCountsOnTheSideOfTheActionOnly()
    {
        Assert.Equal(3, Select(new UnitAITargetSelectorInOrder(), proposed: foes[3].unitSlot));
        // ActionA aims at opponents, so a proposal from the unit's own side is dropped and the
        // selector decides as usual.
        Assert.Equal(0, Select(new UnitAITargetSelectorInOrder(), proposed: steered.unitSlot));
    }

    [Theory]
    [InlineData(BattleLib.Skill.SkillInfoFlags.Distance, 100)]
    [InlineData(BattleLib.Skill.SkillInfoFlags.CannotTargetSelf, 101)]
    public void ASkillMayRefuseItsOwnUnit(Skill.SkillInfoFlags flags, int expected)
    {
        steered.GetSkillFromType(SkillType.ActionB)!.flags = flags;
        // ActionB aims at the own side, so a unit that may not target itself gives way to its
        // friend at 101.
        Assert.Equal(expected, Select(new UnitAITargetSelectorSelf(), UnitAIActionType.LaunchActionB));
    }

    [Fact]
    public void ATauntDrawsEveryChoiceAndAnUntargetableUnitNone()
    {
        void Attach(Unit unit, SkillEffectData data, Unit sender) =>
            unit.AttachSkillEffect(SkillEffectBuilder.Build(data, sender.unitSlot!, unit.unitSlot!, null)!);

        Attach(foes[0], Effect(SkillEffectType.PreventTargeting, (int)UnitActionTargetSide.Opponent, duration: 3), foes[0]);
        Assert.Equal(1, Select(new UnitAITargetSelectorInOrder()));
        // The sender of the taunt draws the choices: foe 3 wins over the highest attack, the free
        // slot and even a proposed target.
        Attach(steered, Effect(SkillEffectType.Taunt, duration: 3), foes[3]);
        Assert.Equal(3, Select(new UnitAITargetSelectorHighestAtk()));
        Assert.Equal(3, Select(new UnitAITargetSelectorFreeSlot()));
        Assert.Equal(3, Select(new UnitAITargetSelectorInOrder(), proposed: foes[1].unitSlot));
    }

    [Fact]
    public void BothSidesCostARollForEachQuestion()
    {
        var position = RandomHelper.GetDeterministicPos();
        Select(new UnitAITargetSelectorInOrder { defaultSideForAction = UnitActionTargetSide.Both });
        // The position wraps after 54, and the choice between the sides must move it by exactly
        // one.
        Assert.Equal((position + 1) % 55, RandomHelper.GetDeterministicPos());
    }
}
