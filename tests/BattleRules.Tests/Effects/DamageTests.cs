/*
 * Pins the numbers behind damage and healing: rounding, shields, drains, bombs, merging of lasting
 * effects, and the modifiers of a hit. Effects land through the Duel helpers, and the change in
 * hit points is read from the results. Lasting damage shows up when the bearer ends its turn, so
 * these tests call EndTurn where the others just hit. Targets with 1000 hit points are used where
 * a hit would otherwise kill and hide the full amount.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class DamageTests
{
    readonly Duel duel = new();

    [Fact]
    public void HitsRoundUpAndTicksRoundDown()
    {
        // The hit of 12.2 counts as 13, the tick of 12.7 as 12.
        Assert.Equal(13, duel.Hit(12.2f));
        Land(duel.hero, duel.foe, Lasting(Poison, 12.7f, duration: 2));
        Assert.Equal(-12, EndTurn(duel.foe)!.targetHPChange);
    }

    [Fact]
    public void DrainHealsByTheDamageBeforeTheShield()
    {
        duel.hero.currentHp = 10;
        Land(duel.foe, duel.foe, Lasting(Shield, 50));
        // The shield of 50 takes the whole hit, so the target loses nothing. The hero still gains
        // 40 x 0.3 = 12 and goes from 10 to 22.
        var drain = Land(duel.hero, duel.foe, Arena.Effect(Drain, 40, 0.3f)).Single();
        Assert.Equal((40, 12, 0, 12), (drain.value, drain.secondaryValue, drain.targetHPChange, drain.sourceHPChange));
        Assert.Equal(22, duel.hero.currentHp);
    }

    /// <summary>What weakens a unit may weaken it further than it was strong.</summary>
    [Theory]
    [InlineData(Damage)]
    [InlineData(Drain)]
    [InlineData(Poison)]
    [InlineData(Bomb)]
    [InlineData(Heal)]
    [InlineData(Regen)]
    public void AnAttackBelowZeroDoesNothing(SkillEffectType type)
    {
        // Half health leaves room for a change either way, so an attack of 20 - 50 = -30 that
        // healed by damage, or hurt by healing, would be seen.
        duel.hero.currentHp = duel.foe.currentHp = 50;
        Land(duel.hero, duel.hero, Lasting(AttackModifier, -50));
        Land(duel.hero, duel.foe, Lasting(type, secondary: 0.5f, duration: 1, dynamic: 1));
        StartTurn(duel.foe);
        EndTurn(duel.foe);
        Assert.Equal((50, 50), (duel.hero.currentHp, duel.foe.currentHp));
    }

    [Fact]
    public void BombGoesOffAtTheEndOfItsLastTurnWithTheStatsOfThen()
    {
        // On landing the bomb reports 20 x 2 = 40. The first end of turn is silent; by the second
        // the attack has risen to 25, so it takes 50.
        Assert.Equal(40, Land(duel.hero, duel.foe, Lasting(Bomb, duration: 2, dynamic: 2)).Single().value);
        Assert.Null(EndTurn(duel.foe));
        Land(duel.hero, duel.hero, Lasting(AttackModifier, 5));
        Assert.Equal(-50, EndTurn(duel.foe)!.targetHPChange);
        Assert.Empty(duel.foe.attachedSkillEffects);
    }

    [Fact]
    public void BombWithoutItsConditionLeavesInSilence()
    {
        Land(duel.hero, duel.foe, When(SkillEffectConditionType.effectTargetHPBelowEq, 50, Lasting(Bomb, 40, duration: 1)));
        // The bomb is due now, but the foe has 100 hit points and the condition asks for 50 at
        // most. It is removed without a result.
        Assert.Null(EndTurn(duel.foe));
        Assert.Empty(duel.foe.attachedSkillEffects);
        Assert.Equal(100, duel.foe.currentHp);
    }

    /// <summary>
    /// Each row gives the first effect, the second one, and what should be left: the number
    /// attached, then value and turns of the first. Poison and Burn do not merge, so two remain and
    /// the first is unchanged.
    /// </summary>
    [Theory]
    [InlineData(Poison, 5, 3, Poison, 5, 2, 1, 5, 2)] // no longer than what is left: keeps counting
    [InlineData(Poison, 5, 3, Poison, 5, 4, 1, 5, 4)] // longer
    [InlineData(Poison, 5, 3, Poison, 7, 1, 1, 7, 1)] // another value, even if shorter
    [InlineData(Poison, 5, 3, Burn, 5, 3, 2, 5, 2)]
    [InlineData(Bomb, 5, 3, Bomb, 9, 4, 1, 9, 4)]
    [InlineData(Bomb, 5, 3, Bomb, 5, 2, 1, 5, 2)]
    [InlineData(Shield, 5, 3, Shield, 8, 1, 1, 8, 1)]
    [InlineData(Undying, 5, 3, Undying, 5, 3, 1, 5, 3)]
    [InlineData(Regen, 5, 3, Regen, 5, 5, 1, 5, 5)]
    public void ASecondEffectMergesWithItsLike(SkillEffectType first, float value, int duration, SkillEffectType second, float newValue,
        int newDuration, int attached, float expectedValue, int expectedTurns)
    {
        var kept = Attach<SkillEffect>(duel.hero, duel.foe, Lasting(first, value, duration: duration));
        // Goes from 3 turns to 2 without ending a turn, which would also let the effect tick.
        kept.remainingTurn--;
        var result = Land(duel.hero, duel.foe, Lasting(second, newValue, duration: newDuration)).Single();
        Assert.Equal(attached, duel.foe.attachedSkillEffects.Count);
        // After a merge the result names the older effect object, which has taken over the new
        // value and turns.
        Assert.Equal(attached == 1, result.source == kept);
        Assert.Equal((expectedValue, expectedTurns), (kept.finalValue, kept.remainingTurn));
    }

    [Fact]
    public void PoisonKeptAfterDeathCountsDownWithoutATick()
    {
        var poison = Attach<SkillEffectPoison>(duel.hero, duel.foe, Lasting(Poison, 5, duration: 2, flags: SkillEffectFlags.KeepAfterDeath));
        // The flag keeps the poison on the dead unit; it goes from 2 turns to 1 but gives no
        // result.
        duel.Hit(200);
        Assert.Null(EndTurn(duel.foe));
        Assert.Equal(1, poison.remainingTurn);
    }

    /// <summary>Worth a hit of 100 on a unit with 1000 hit points.</summary>
    [Theory]
    [InlineData(InflictedDamageModifier, 10, 0, 0, 10)] // the factor 0 comes before the fixed part
    [InlineData(InflictedDamageModifier, 5, 1.2f, 0, 125)]
    [InlineData(ReceivedDamageModifier, 0, 0, -0.3f, 70)]
    [InlineData(ReceivedDamageModifier, 0, 0, 0.3f, 131)] // the unavoidable pass adds 0.39, rounded up
    [InlineData(ReceivedDamageModifier, 0, 0, -1.5f, 1)]
    [InlineData(ReceivedDamageModifier, -20, 0, 0, 80)]
    [InlineData(Freeze, 0, 0, 50, 150)]
    public void ModifiersChangeTheDamage(SkillEffectType type, float hard, float dynamic, float secondary, float expected)
    {
        // InflictedDamageModifier sits on the attacker, the others on the target. The factor comes
        // first, then the fixed part: 100 x 1.2 + 5 = 125. A reduction of 1.5 would go below zero,
        // but 1 point of damage remains.
        var target = duel.arena.AddRight(1000);
        var bearer = type == InflictedDamageModifier ? duel.hero : target;
        Land(duel.hero, bearer, Lasting(type, hard, secondary, dynamic: dynamic));
        Assert.Equal(expected, duel.Hit(100, target));
    }

    [Fact]
    public void FactorsMultiplyAndSharesPerUnitAddUp()
    {
        var target = duel.arena.AddRight(1000);
        duel.arena.AddLeft();
        duel.arena.AddLeft();
        Land(duel.hero, duel.hero, Lasting(InflictedDamageModifier, dynamic: 1.5f, flags: SkillEffectFlags.Stackable));
        Land(duel.hero, duel.hero, Lasting(InflictedDamageModifier, dynamic: 2, flags: SkillEffectFlags.Stackable));
        // Two factors multiply: 100 x 1.5 x 2 = 300.
        Assert.Equal(300, duel.Hit(100, target));

        // Another attacker is taken, since the hero still bears the factors from above.
        var other = duel.arena.left.unitSlots[1].unit!;
        const int livingAllies = 1 | 4 | 16;
        Land(other, other, Lasting(InflictedDamageModifierOnUnitCount, secondary: livingAllies, dynamic: 0.1f, flags: SkillEffectFlags.Stackable));
        Land(other, other, Lasting(InflictedDamageModifierOnUnitCount, secondary: livingAllies, dynamic: 0.1f, flags: SkillEffectFlags.Stackable));
        // Three allies live, so each effect gives 3 x 0.1 = 0.3. The shares are added to 1.6;
        // multiplied they would give 169.
        Assert.Equal(160, -Land(other, target, Arena.Effect(Damage, 100)).Single().targetHPChange);
    }

    [Theory]
    [InlineData(NoFlags, NoFlags, 70)]
    [InlineData(NoFlags, SkillEffectFlags.IgnoreMitigations, 100)]
    [InlineData(SkillEffectFlags.CannotByPass, SkillEffectFlags.IgnoreMitigations, 70)]
    public void IgnoringMitigationsSkipsModifiersThatAllowIt(SkillEffectFlags ofModifier, SkillEffectFlags ofHit, float expected)
    {
        Land(duel.hero, duel.foe, Lasting(ReceivedDamageModifier, secondary: -0.3f, flags: ofModifier));
        // The modifier cuts 100 to 70. A hit with IgnoreMitigations passes it by, unless the
        // modifier carries CannotByPass.
        Assert.Equal(expected, duel.Hit(100, flags: ofHit));
    }

    [Fact]
    public void ModifierThatCountsEnemiesChangesOnceItWasReported()
    {
        var dying = duel.arena.AddLeft(10);
        var target = duel.arena.AddRight(1000);
        var effect = Attach<SkillEffectReceivedDamageModifierOnCurrentEnemyCount>(duel.foe, target,
            Lasting(ReceivedDamageModifierOnCurrentEnemyCount, secondary: 0.5f, boolValue: true));
        duel.Hit(50, dying);
        Land(duel.foe, dying, Arena.Effect(Damage, 50));
        // One enemy of the target is dead by now, but the damage is still 100: the new count takes
        // effect after the reaction check has reported it.
        Assert.Equal(100, duel.Hit(100, target));

        var update = Assert.Single(target.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA)!);
        Assert.Same(effect, update.skillResult!.unitEffects.Single().skillEffectResults.Single()!.source);
        // One dead enemy adds 0.5, so 100 becomes 150. The next check finds the count unchanged
        // and returns null.
        Assert.Equal(150, duel.Hit(100, target));
        Assert.Null(target.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA));

        // Somebody mends it.
        dying.AddHp(10, 0);
        // The way back needs a check too before the bonus is dropped.
        target.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA);
        Assert.Equal(100, duel.Hit(100, target));
    }
}
