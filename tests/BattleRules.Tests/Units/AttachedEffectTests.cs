/*
 * Covers the life of effects attached to a unit: how they are ordered and merged, what they do to
 * hits, statistics, targets and skills, and what takes them away again. Attach builds an effect
 * and hands it to the unit, and the cases then read attachedSkillEffects or provoke an end through
 * AddHp, EndTurn or RemovePassiveSwitchTeam. Several of them listen to OnSkillEffectEnd, because
 * an effect that goes must also say so, and just once.
 */
using BattleLib;
using static BattleRules.Tests.Arena;

namespace BattleRules.Tests.Units;

public class AttachedEffectTests
{
    /// <summary>
    /// Without a sender the unit itself is the source. The returned effect is the one that was
    /// built; if it merges into an earlier one, it is not in the unit's list.
    /// </summary>
    static SkillEffect Attach(Unit unit, SkillEffectData data, Unit? sender = null)
    {
        var effect = SkillEffectBuilder.Build(data, (sender ?? unit).unitSlot!, unit.unitSlot!, null)!;
        unit.AttachSkillEffect(effect);
        return effect;
    }

    [Fact]
    public void FromTheThirdOnEffectsAreOrderedByPriority()
    {
        // The array is indexed by the numeric value of the effect type, so its length has to
        // exceed the highest value used here.
        var priorities = new int[61];
        (priorities[(int)SkillEffectType.Stun], priorities[(int)SkillEffectType.Fear], priorities[(int)SkillEffectType.Shield]) = (5, 1, 3);
        var unit = new Arena(config: new() { effectsPriority = priorities }).AddLeft();
        int[] Order() => [.. unit.attachedSkillEffects.Select(effect => effect.priority)];

        Attach(unit, Effect(SkillEffectType.Stun, duration: 2));
        Attach(unit, Effect(SkillEffectType.Fear, duration: 2));
        // Two effects stay as they were attached, 5 before 1. The third brings the whole list into
        // ascending order.
        Assert.Equal([5, 1], Order());
        Attach(unit, Effect(SkillEffectType.Shield, 10, duration: 2));
        Assert.Equal([1, 3, 5], Order());
    }

    [Fact]
    public void EffectsOfAKindMergeUnlessTheyStackOrOnlyOneIsABlessing()
    {
        var unit = new Arena().AddLeft();
        var shield = Attach(unit, Effect(SkillEffectType.Shield, 10, duration: 1));
        Attach(unit, Effect(SkillEffectType.Shield, 20, duration: 2));
        // The second shield is merged into the first, so it is the first object that stays in the
        // list.
        Assert.Equal([shield], unit.attachedSkillEffects);

        Attach(unit, Effect(SkillEffectType.Shield, 20, duration: 2, flags: SkillEffectFlags.Stackable));
        var blessing = Effect(SkillEffectType.Shield, 20, duration: 2);
        blessing.isBlessing = true;
        Attach(unit, blessing);
        // The merged shield, the stackable one and the blessing: neither newcomer joined what was
        // there.
        Assert.Equal(3, unit.attachedSkillEffects.Count);
    }

    [Fact]
    public void AShieldUsedUpLeavesWithinTheSameHit()
    {
        var unit = new Arena().AddLeft();
        var ended = 0;
        Attach(unit, Effect(SkillEffectType.Shield, 30, duration: 5)).OnSkillEffectEnd += _ => ended++;
        // This hit passes the shield by, so the shield still holds its full 30 for the next one.
        Assert.Equal(-10, unit.AddHp(-10, SkillEffectFlags.IgnoreMitigations));
        // Of the 50, the shield takes 30 and the hit points 20. The shield is then empty and must
        // go at once, though it would have had turns left.
        Assert.Equal(-20, unit.AddHp(-50, out var absorbed, 0));
        Assert.Equal(-30, absorbed);
        Assert.Empty(unit.attachedSkillEffects);
        Assert.Equal(1, ended);
    }

    /// <summary>Whatever leaves the list while it is gone through.</summary>
    [Theory]
    [InlineData(20, SkillEffectType.Poison, SkillEffectType.Fear)] // breaks the shield
    [InlineData(200, SkillEffectType.Fear)] // kills, and so ends itself
    public void ATickDoesNotLengthenOtherEffects(float damage, params SkillEffectType[] left)
    {
        var unit = new Arena().AddLeft();
        Attach(unit, Effect(SkillEffectType.Shield, 10, duration: 5));
        Attach(unit, Effect(SkillEffectType.Poison, damage, duration: 5));
        var fear = Attach(unit, Effect(SkillEffectType.Fear, duration: 5, flags: SkillEffectFlags.KeepAfterDeath));
        unit.EndTurn(out _);
        // One turn ends, so 5 becomes 4. Fear comes after the shield and the poison; if the
        // removal of an earlier effect made the loop skip it, it would still show 5.
        Assert.Equal(4, fear.remainingTurn);
        Assert.Equal(left, unit.attachedSkillEffects.Select(effect => effect.skillEffectData.type));
    }

    [Fact]
    public void DeathTakesAllEffectsButThoseThatOutlastIt()
    {
        var unit = new Arena().AddLeft();
        var ended = new List<SkillEffectType>();
        void Note(SkillEffect effect) => effect.OnSkillEffectEnd += _ => ended.Add(effect.skillEffectData.type);
        Note(Attach(unit, Effect(SkillEffectType.Stun, duration: 5)));
        Note(Attach(unit, Effect(SkillEffectType.Fear, duration: 5, flags: SkillEffectFlags.KeepAfterDeath)));
        unit.AddHp(-200, 0);
        // Only the stun reports its end. Fear carries KeepAfterDeath, so it neither leaves nor
        // raises the event.
        Assert.Equal([SkillEffectType.Stun], ended);
        Assert.True(unit.HasEffect(SkillEffectType.Fear));
    }

    [Fact]
    public void ABonusMayHangOnHitPointsWhoseMaximumItChanges()
    {
        var unit = new Arena().AddLeft(hp: 100, attack: 10);
        var rage = Effect(SkillEffectType.AttackModifier, 5, duration: 9);
        // The condition looks at hit points while the statistics are being worked out, and those
        // statistics include the maximum of the same hit points. The test shows that this comes to
        // an end. The limit itself counts, so 50 meets the condition.
        rage.triggerConditions = [new() { conditionType = SkillEffectConditionType.effectTargetHPBelowEq, conditionValue = 50 }];
        Attach(unit, rage);
        Assert.Equal(10, unit.GetTotalStats().attack);
        unit.AddHp(-50, 0);
        // Asks for the bonuses to be worked out again, now with 50 hit points: 10 + 5 = 15.
        unit.SetAdditionalStatsUpdated();
        Assert.Equal((15, 5), (unit.GetTotalStats().attack, unit.GetAdditionalStats().attack));
    }

    [Fact]
    public void ATauntBeatsReverseTauntsOfWhichTheLastCounts()
    {
        var arena = new Arena();
        var (unit, ally) = (arena.AddLeft(), arena.AddLeft());
        Unit[] foes = [arena.AddRight(), arena.AddRight(), arena.AddRight()];
        UnitSlot? Forced() => unit.GetForcedTargetForPlayerTeam(arena.right);

        // Stackable keeps the second reverse taunt from merging into the first, so that there are
        // two to choose between.
        var reverse = Effect(SkillEffectType.ReverseTaunt, duration: 3, flags: SkillEffectFlags.Stackable);
        ally.lastTarget = foes[0];
        Attach(unit, reverse, ally);
        // The ally's last target changes between the two attachments, and the forced target has to
        // be the later one.
        ally.lastTarget = foes[1];
        Attach(unit, reverse, ally);
        Assert.Same(foes[1].unitSlot, Forced());
        Attach(unit, Effect(SkillEffectType.Taunt, duration: 3), foes[2]);
        Assert.Same(foes[2].unitSlot, Forced());
        // The taunter stands on the right, so a question about the left team finds nobody who is
        // forced.
        Assert.Null(unit.GetForcedTargetForPlayerTeam(arena.left));
        foes[2].AddHp(-100, 0);
        // A dead taunter no longer counts, and the reverse taunt, which was there all along, takes
        // over again.
        Assert.Same(foes[1].unitSlot, Forced());
    }

    [Fact]
    public void ASkillThatTheUnitLacksIsLocked()
    {
        var unit = new Arena().AddLeft(skills: Skill(SkillType.ActionA, UnitActionTargetSide.Opponent));
        Assert.False(unit.IsSkillLocked(SkillType.ActionA));
        Assert.True(unit.IsSkillLocked(SkillType.ActionC));
        // The stun lasts one turn, so the single EndTurn below is enough to free the skill.
        var stun = Attach(unit, Effect(SkillEffectType.Stun, duration: 1));
        Assert.Same(stun, unit.GetEffectLockingSkill(SkillType.ActionA));
        unit.EndTurn(out _);
        Assert.False(unit.IsSkillLocked(SkillType.ActionA));
    }

    [Fact]
    public void EffectsOfThoseWhoLeaveGoWithThem()
    {
        var arena = new Arena();
        var (unit, foe) = (arena.AddLeft(), arena.AddRight());
        var bound = Effect(SkillEffectType.Stun, duration: 9);
        bound.removeWhenSourceLeaveBattle = true;
        var effect = Attach(unit, bound, foe);
        Attach(unit, Effect(SkillEffectType.Fear, duration: 9), foe);
        arena.battle.RemovePassiveSwitchTeam(out var removed, [0]);
        // The unit has an entry even if it loses nothing. The bound effect goes when side 1, the
        // side of its source, leaves; the fear from the same source lacks the mark and stays.
        Assert.Empty(removed[unit]);
        arena.battle.RemovePassiveSwitchTeam(out removed, [1]);
        Assert.Equal([effect], removed[unit]);
        Assert.Single(unit.attachedSkillEffects);
    }
}
