/*
 * Checks how a unit AI picks an action from its list: by order, launch limits, conditions, locked
 * skills and an AI imposed from outside. The helpers Action and Unit build a left unit with its
 * list, and Play runs whole turns and writes one letter for each. In most tests a limited ActionB
 * stands before a plain ActionA, so B means that the first entry was allowed and A that it was
 * passed over.
 */
using BattleLib;
using static BattleRules.Tests.Arena;

namespace BattleRules.Tests.Ai;

public class UnitAITests
{
    readonly Arena arena = new();

    static Skill Attack(SkillType type, int id = -1) =>
        new(id, [Effect(SkillEffectType.Damage, 1)]) { skillType = type, targetSide = UnitActionTargetSide.Opponent };

    /// <summary>
    /// The conditions are added in the order given, which matters because a failing one keeps later
    /// ones from being asked.
    /// </summary>
    static UnitAIAction Action(UnitAIActionType type, params UnitAICondition[] conditions)
    {
        var action = new UnitAIAction { actionType = type };
        action.SetTargetSelector(new UnitAITargetSelectorInOrder());
        foreach (var condition in conditions)
            action.AddCondition(condition);
        return action;
    }

    /// <summary>
    /// The unit owns ActionA, ActionB and an ultimate, so a missing letter comes from the AI's
    /// decision and not from a missing skill.
    /// </summary>
    Unit Unit(params UnitAIAction[] actions)
    {
        var ai = new UnitAI { actionList = [.. actions] };
        return arena.Add(arena.left, Config(100, 10, Attack(SkillType.ActionA), Attack(SkillType.ActionB), Attack(SkillType.Ultimate)), ai);
    }

    /// <summary>A letter for what the unit does in each turn.</summary>
    string Play(Unit unit, int turns)
    {
        // Attacks need a living target; one with 1000 health is added only if the right side has
        // none, so a second call goes on with the same foe.
        if (arena.right.GetAliveUnitsCount() == 0) arena.AddRight(1000);
        var played = "";
        for (var i = 0; i < turns; i++)
        {
            unit.StartTurn(out _);
            unit.PlayAI(out var result, null);
            // A turn without a skill gives a dash.
            played += result?.skillResult?.skill?.skillType switch
            {
                SkillType.ActionA => 'A',
                SkillType.ActionB => 'B',
                SkillType.Ultimate => 'U',
                _ => '-',
            };
            // The turn must count as played even if no action was found.
            Assert.True(unit.HasPlayed());
        }
        return played;
    }

    /// <summary>
    /// A limit of -1 is no limit and 0 forbids the action altogether. Two for the battle give BBAA,
    /// while one for each turn still gives BBBB, since every turn here has a single action.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, "BBBB")]
    [InlineData(2, -1, "BBAA")]
    [InlineData(0, -1, "AAAA")]
    [InlineData(-1, 1, "BBBB")]
    public void TheFirstActionWithinItsLimitsIsPlayed(int perBattle, int perTurn, string expected)
    {
        var limited = Action(UnitAIActionType.LaunchActionB);
        limited.SetLaunchLimitation(perBattle);
        limited.SetPerTurnLaunchLimitation(perTurn);
        Assert.Equal(expected, Play(Unit(limited, Action(UnitAIActionType.LaunchActionA)), 4));
    }

    [Fact]
    public void ALimitForTheTurnHoldsWithinTheTurn()
    {
        var limited = Action(UnitAIActionType.LaunchActionB);
        limited.SetPerTurnLaunchLimitation(1);
        var unit = Unit(limited, Action(UnitAIActionType.LaunchActionA));
        Play(unit, 1);
        // Grants a second action without a new StartTurn, so the limit of one is still used up and
        // ActionA must follow.
        unit.AddAllowedActions(1);
        unit.PlayAI(out var result, null);
        Assert.Equal(SkillType.ActionA, result!.skillResult!.skill!.skillType);
    }

    /// <summary>
    /// The string shows in which of six turns the condition held. After 2 turns it holds from the
    /// third on; every 3 turns means the third and the sixth; every 0 turns means never. Both
    /// health conditions include the limit itself, so 50 satisfies either of them.
    /// </summary>
    public static TheoryData<UnitAICondition, int, string> Conditions => new()
    {
        { new UnitAIConditionAfterXTurns(), 2, "AABBBB" },
        { new UnitAIConditionEveryXTurns(), 3, "AABAAB" },
        { new UnitAIConditionEveryXTurns(), 0, "AAAAAA" },
        { new UnitAIConditionHpBelow(), 50, "BBBBBB" },
        { new UnitAIConditionHpBelow(), 49, "AAAAAA" },
        { new UnitAIConditionHpAbove(), 50, "BBBBBB" },
        { new UnitAIConditionHpAbove(), 51, "AAAAAA" },
        { new UnitAIConditionUltimateGaugeFull(), 0, "AAAAAA" },
        { new UnitAIConditionRandom(), 100, "BBBBBB" },
        { new UnitAIConditionRandom(), 0, "AAAAAA" },
        { new UnitAIConditionNever(), 0, "AAAAAA" },
    };

    [Theory]
    [MemberData(nameof(Conditions))]
    public void ConditionsHoldWhenTheySay(UnitAICondition condition, int parameter, string expected)
    {
        condition.Init(parameter);
        var unit = Unit(Action(UnitAIActionType.LaunchActionB, condition), Action(UnitAIActionType.LaunchActionA));
        // The maximum is 100, so 50 is the same figure in points and in percent.
        unit.currentHp = 50;
        Assert.Equal(expected, Play(unit, 6));
    }

    [Fact]
    public void AHealerWaitsUntilAFriendIsHurt()
    {
        var condition = new UnitAIConditionFriendHpBelow();
        condition.Init(50);
        var unit = Unit(Action(UnitAIActionType.LaunchActionB, condition), Action(UnitAIActionType.LaunchActionA));
        var friend = arena.AddLeft();
        Assert.Equal("A", Play(unit, 1));
        // Exactly 50 is low enough for the friend too; the unit itself stays at full health, so
        // only the friend can change the outcome.
        friend.currentHp = 50;
        Assert.Equal("B", Play(unit, 1));
    }

    [Fact]
    public void AfterAConditionThatFailsNothingIsRolled()
    {
        // The condition that never holds stands before the random one. If both were asked, the
        // position of the random numbers would move and the last check would fail.
        var unit = Unit(Action(UnitAIActionType.LaunchActionB, new UnitAIConditionNever(), new UnitAIConditionRandom()));
        var position = RandomHelper.GetDeterministicPos();
        Assert.Equal("-", Play(unit, 1));
        Assert.Equal(position, RandomHelper.GetDeterministicPos());
    }

    [Fact]
    public void LockedSkillsArePassedOver()
    {
        var unit = Unit(Action(UnitAIActionType.LaunchActionB), Action(UnitAIActionType.LaunchActionA));
        unit.LockSkillFromAI(SkillType.ActionB);
        Assert.Equal("A", Play(unit, 1));
        unit.UnlockSkillFromAI(SkillType.ActionB);
        Assert.Equal("B", Play(unit, 1));
    }

    [Theory]
    [InlineData(0, "AAAA")]
    [InlineData(100, "BBBB")]
    public void AnImposedAIDecidesByItsChance(float chance, string expected)
    {
        var unit = Unit(Action(UnitAIActionType.LaunchActionA));
        // The chance is in percent: at 0 the unit's own list decides in each turn, at 100 the
        // imposed one.
        unit.SetForcedAI(new() { actionList = [Action(UnitAIActionType.LaunchActionB)] }, chance, null);
        Assert.Equal(expected, Play(unit, 4));
        // Passing null takes the imposed AI away, and the unit's own list decides again.
        unit.SetForcedAI(null, 0, null);
        Assert.Equal("A", Play(unit, 1));
    }

    [Fact]
    public void MovingForwardGivesUpTheTurnAndSaysSo()
    {
        var unit = Unit(Action(UnitAIActionType.MoveForward));
        arena.AddRight();
        unit.StartTurn(out _);
        // Called directly, because Play makes its letters from skills only and would not show
        // which AI action was chosen.
        unit.PlayAI(out var result, null);
        Assert.Equal(UnitAIActionType.MoveForward, result!.aiAction.actionType);
        Assert.True(unit.HasPlayed());
    }

    [Fact]
    public void ACopyKeepsAnOwnSkillAndItsSharedEntryOne()
    {
        var own = Attack(SkillType.ActionB);
        // The same skill object sits in the action and in sharedSkills.
        var action = Action(UnitAIActionType.LaunchActionB, new UnitAIConditionNever());
        action.SetSkill(own);
        // The copy must not share the skill with its source, yet its action and its shared list
        // must still hold one and the same object. The parents of conditions and selector must
        // point to the copied action, or they would work on the source's state.
        var copy = new UnitAI { actionList = [action], sharedSkills = [own] }.Clone();
        Assert.NotSame(own, copy.actionList[0].skill);
        Assert.Same(copy.sharedSkills![0], copy.actionList[0].skill);
        Assert.Same(copy.actionList[0], copy.actionList[0].conditions[0].parent);
        Assert.Same(copy.actionList[0], copy.actionList[0].targetSelector!.parent);
    }
}
