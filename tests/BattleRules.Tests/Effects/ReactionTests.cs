/*
 * Tests skills that are launched in answer to something: counters, reactions to a condition or a
 * death, assists, and the growth of a passive. Counters and assists are carried out while a skill
 * is used and show up in the linkedSkillResults of that use. Reactions to conditions and deaths
 * wait until CheckSkillReactions is called, which returns null when there is nothing to answer.
 * Most tests count answers twice, in the results and by the hit points lost to them, so a reaction
 * that is reported but not carried out would be noticed.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class ReactionTests
{
    readonly Duel duel = new();

    /// <summary>
    /// Each call builds a new skill, so cooldowns are shared only where a test passes the same
    /// effect data on. At 5 damage per answer, the loss of the hero tells how many were carried
    /// out.
    /// </summary>
    static Skill Answer(float damage = 5, int cooldown = 0, Skill.SkillInfoFlags flags = 0) =>
        new(7, [Arena.Effect(Damage, damage)]) { cooldown = cooldown, flags = flags };

    /// <summary>
    /// The first value is the side a skill must be aimed at to be answered. The attack hurts twice
    /// but counts as one skill and gets one answer.
    /// </summary>
    [Theory]
    [InlineData((int)UnitActionTargetSide.Opponent, 10, 1)]
    [InlineData((int)UnitActionTargetSide.Both, 10, 1)]
    [InlineData((int)UnitActionTargetSide.Self, 10, 0)]
    [InlineData((int)UnitActionTargetSide.Opponent, 0, 0)] // nothing lost
    public void CounterAnswersASkillThatHurtOnce(float side, float damage, int expected)
    {
        Land(duel.foe, duel.foe, Lasting(Counter, side, 1, linked: Answer()));
        var result = Use(duel.hero, duel.foe, Arena.Effect(Damage, damage), Arena.Effect(Damage, damage));
        Assert.Equal(expected, result.linkedSkillResults.Count);
        Assert.Equal(100 - 5 * expected, duel.hero.currentHp);
        // Without an answer there is no first result to look at.
        if (expected == 0) return;
        var answer = result.linkedSkillResults[0];
        // The direction is reversed: the bearer sends the answer and the attacker receives it.
        Assert.Equal((duel.foe.unitSlot, duel.hero.unitSlot, LinkedSkillType.Counter), (answer.unitSlot, answer.target, answer.linkedSkillType));
    }

    /// <summary>
    /// A roll equal to the chance still answers, so even a chance of 0 succeeds on a roll of 0.
    /// Critical hits follow the stricter rule and fail on equality.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 30, true)]
    [InlineData(0.3f, 31, false)]
    [InlineData(0, 0, true)]
    public void CounterIncludesTheRollThatEqualsItsChance(float chance, int roll, bool answers)
    {
        Land(duel.foe, duel.foe, Lasting(Counter, 0, chance, linked: Answer()));
        // The counter takes the third roll of the sequence. Code that draws one more or one less
        // before it would shift the value and break this test.
        NextRolls(Any, Any, roll);
        Assert.Equal(answers, Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults.Count == 1);
    }

    [Fact]
    public void CountersNeverAnswerCountersAndStunnedUnitsAnswerTypesOnly()
    {
        Land(duel.foe, duel.foe, Lasting(Counter, 0, 1, linked: Answer()), Lasting(CounterEffectType, (int)Damage, 1, linked: Answer()));
        // A skill of the type Counter gets no answer, which keeps two countering units from
        // answering each other without end.
        Assert.Empty(Use(duel.hero, duel.foe, SkillType.Counter, Arena.Effect(Damage, 1)).linkedSkillResults);
        // Both effects react to the same blow, each with its own answer.
        Assert.Equal(2, Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults.Count);
        duel.foe.ClearSkillEffects();
        Land(duel.foe, duel.foe, Lasting(Stun));
        duel.foe.ClearSkillEffects();
        Assert.Single(Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults);
        duel.foe.ClearSkillEffects();
        Assert.Empty(Use(duel.hero, duel.foe, Arena.Effect(Damage, 1, flags: SkillEffectFlags.IgnoreCounter)).linkedSkillResults);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData((int)Skill.SkillInfoFlags.Distance, 1)]
    public void HeldUnitCountersFromAfarOnly(int flags, int expected)
    {
        // What decides is the Distance flag on the answering skill, not on the skill that hit.
        // LockActions holds the bearer, and FollowIncapacitatedRules makes the counter subject to
        // that.
        Land(duel.foe, duel.foe, Lasting(LockActions, 0),
            Lasting(Counter, 0, 1, flags: SkillEffectFlags.FollowIncapacitatedRules, linked: Answer(flags: (Skill.SkillInfoFlags)flags)));
        Assert.Equal(expected, Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults.Count);
    }

    [Fact]
    public void CounterWaitsForItsCooldown()
    {
        Land(duel.foe, duel.foe, Lasting(Counter, 0, 1, linked: Answer(cooldown: 1)));
        Assert.Single(Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults);
        Assert.Empty(Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults);
        // The cooldown of 1 runs down when the bearer starts his own turn; further attacks do not
        // shorten it.
        duel.foe.StartTurn(out _);
        Assert.Single(Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults);
    }

    [Fact]
    public void ReactionOnConditionSpendsAllLaunchesAtOnceAndLeaves()
    {
        // The source in the condition is the unit whose slot is passed to the check. At 100 hit
        // points it fails and the launches are kept; at exactly 90 it holds.
        Land(duel.foe, duel.foe, When(SkillEffectConditionType.sourceHPBelowEq, 90, Lasting(ReactionOnCondition, 3, linked: Answer())));
        Assert.Null(duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA));
        duel.hero.currentHp = 90;
        // One check spends all three launches, 90 - 3 x 5 = 75, and the used-up effect then leaves
        // its bearer.
        Assert.Equal(3, duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA)!.Count);
        Assert.Empty(duel.foe.attachedSkillEffects);
        Assert.Equal(75, duel.hero.currentHp);
    }

    /// <summary>Else it would always be the first of a side who is answered, before he has moved.</summary>
    [Fact]
    public void ReactionOnConditionWaitsUntilSomebodyActs()
    {
        var second = duel.arena.AddLeft(100, 20, Attack(10));
        // Any living unit meets this condition, so the moment of the check alone decides who takes
        // the single launch.
        Land(duel.foe, duel.foe, When(SkillEffectConditionType.sourceHPAboveEq, 1, Lasting(ReactionOnCondition, 1, linked: Answer())));
        duel.arena.battle.StartTurn(out _);
        second.UseSkill(SkillType.ActionA, duel.foe.unitSlot!, out _);
        Assert.Equal((100, 95), (duel.hero.currentHp, second.currentHp));
    }

    /// <summary>
    /// Two allies and one enemy of the bearer die. Without a cooldown each ally's death is
    /// answered; with one, the first answer blocks the second.
    /// </summary>
    [Theory]
    [InlineData(LaunchSkillOnAllyDeath, 0, 2)]
    [InlineData(LaunchSkillOnAllyDeath, 2, 1)]
    [InlineData(LaunchSkillOnEnemyDeath, 0, 1)]
    public void DeathsAreAnsweredOneByOne(SkillEffectType type, int cooldown, int expected)
    {
        Land(duel.foe, duel.foe, Lasting(type, linked: Answer(cooldown: cooldown)));
        foreach (var dying in (Unit[])[duel.arena.AddRight(), duel.arena.AddRight(), duel.arena.AddLeft()])
            dying.AddHp(-100, 0);
        // The deaths were only noted when they happened and are answered here. The next check
        // returns null because the notes are used up.
        Assert.Equal(expected, duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA)!.Count);
        Assert.Null(duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA));
        Assert.Equal(100 - 5 * expected, duel.hero.currentHp);
    }

    /// <summary>Not even when somebody brings him back.</summary>
    [Fact]
    public void WhoFallsToTheSameBlowAnswersNoDeath()
    {
        var (first, last) = (duel.arena.AddRight(), duel.arena.AddRight());
        // KeepAfterDeath leaves the effect on the dead bearer, so his silence cannot come from
        // having lost it.
        Land(duel.foe, duel.foe, Lasting(LaunchSkillOnAllyDeath, flags: SkillEffectFlags.KeepAfterDeath, linked: Answer()));
        // The bearer falls in the middle, which covers a death before his own as well as one after
        // it.
        foreach (var dying in (Unit[])[first, duel.foe, last]) dying.AddHp(-100, 0);
        Assert.Null(duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA));
        // Revival must not bring back the noted deaths, so the check after it stays empty.
        duel.foe.AddHp(50, 0);
        Assert.Null(duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA));
    }

    [Fact]
    public void EachBearerOfOneEffectHasACooldownOfHisOwn()
    {
        var friend = duel.arena.AddRight();
        // One data object, and so one answering skill, serves both bearers. A cooldown stored on
        // it would let the first answer silence the other unit.
        var counter = Lasting(Counter, 0, 1, linked: Answer(cooldown: 1));
        foreach (var bearer in (Unit[])[duel.foe, friend]) Land(duel.foe, bearer, counter);
        foreach (var bearer in (Unit[])[duel.foe, friend]) Assert.Single(Use(duel.hero, bearer, Arena.Effect(Damage, 1)).linkedSkillResults);
        // Only the friend's counter becomes ready again; the foe's has to keep waiting.
        friend.StartTurn(out _);
        Assert.Empty(Use(duel.hero, duel.foe, Arena.Effect(Damage, 1)).linkedSkillResults);
    }

    [Fact]
    public void RemovedEffectsStopListeningToDeaths()
    {
        Land(duel.foe, duel.foe, Lasting(LaunchSkillOnAllyDeath, duration: 1, linked: Answer()), Lasting(GrowingPassive, duration: 1));
        // A delegate without subscribers is null, so the null after the turn proves that both
        // effects have unsubscribed, not just one.
        Assert.NotNull(duel.arena.battle.OnAnyUnitDeathEvent);
        EndTurn(duel.foe);
        Assert.Null(duel.arena.battle.OnAnyUnitDeathEvent);
    }

    [Fact]
    public void AssistantAttacksWithItsOwnSkillAtTheStrengthOfTheAssist()
    {
        var ally = duel.arena.AddLeft(100, 20, Attack(10));
        // The value 0.5 is the strength of the assist: the ally's attack of 10 does 5 damage. No
        // effect may stay on the ally afterwards, or his later attacks would be weakened too.
        var result = Use(duel.hero, duel.foe, Arena.Effect(Assist, 0.5f));
        var assist = Assert.Single(result.linkedSkillResults);
        Assert.Equal((ally.unitSlot, duel.foe.unitSlot, LinkedSkillType.Assist), (assist.unitSlot, assist.target, assist.linkedSkillType));
        Assert.Equal(95, duel.foe.currentHp);
        Assert.Empty(ally.attachedSkillEffects);

        Assert.Empty(Use(duel.hero, duel.foe, Arena.Effect(Assist, 0.5f)).linkedSkillResults); // nobody is left to assist
        // Frees the ally who assisted in that first result, so that he can be drawn again.
        result.ResetLinkedAssists();
        // Aimed at the ally, the effect picks him as assistant, and his blow still goes to the
        // foe, who falls from 95 to 90.
        Assert.Single(Use(duel.hero, ally, Arena.Effect(Assist, 0.5f)).linkedSkillResults);
        Assert.Equal(90, duel.foe.currentHp);
    }

    [Fact]
    public void AssistOnAnAllyThatHasAssistedDrawsAnother()
    {
        var tired = duel.arena.AddLeft(100, 20, Attack(10));
        var fresh = duel.arena.AddLeft(100, 20, Attack(10));
        // Marks the unit as having assisted already, so aiming at him must fall to the other ally.
        tired.SetAsAssistSource();
        Assert.Same(fresh.unitSlot, Assert.Single(Use(duel.hero, tired, Arena.Effect(Assist, 1)).linkedSkillResults).unitSlot);
    }

    [Fact]
    public void GrowingPassiveRisesWithEachDeadEnemyAndRestoresEveryDrain()
    {
        SkillEffectData[] drains = [Arena.Effect(Drain, 1, 0.3f), Arena.Effect(Damage, 1, 0.1f), Arena.Effect(Drain, 1, 0.5f)];
        var duel = new Duel(null, Arena.Skill(SkillType.ActionA, UnitActionTargetSide.Opponent, drains));
        var passive = Attach<SkillEffectGrowingPassive>(duel.hero, duel.hero, Lasting(GrowingPassive, 0.25f));
        (float, float, float)[] expected = [(20, 100, 0.3f), (25, 100, 0.3f), (25, 125, 0.3f), (25, 125, 0.55f), (25, 125, 0.8f)];
        for (var step = 0; step < expected.Length; step++)
        {
            duel.arena.AddRight().AddHp(-100, 0);
            // The growth is taken in by this check, not by the death itself, and its result
            // reports the step reached, counted from 0.
            Assert.Equal(step, duel.hero.CheckSkillReactions(duel.foe.unitSlot!, 0)!.Single().skillResult!.unitEffects[0].skillEffectResults[0]!.value);
            var stats = duel.hero.GetTotalStats();
            Assert.Equal(expected[step], (stats.attack, stats.hp, drains[0].secondaryValue));
        }
        // Damage also has a second value, but the passive must raise that of drains only.
        Assert.Equal(0.1f, drains[1].secondaryValue);

        duel.hero.RemoveSkillEffect(passive);
        // The passive writes into the data of the skill itself, so whatever it failed to take back
        // would outlast it. Both drains have to return to their own values.
        Assert.Equal((0.3f, 0.5f), (drains[0].secondaryValue, drains[2].secondaryValue));
        Assert.Equal((20, 100), (duel.hero.GetTotalStats().attack, duel.hero.currentHp));
    }
}
