/*
 * Pins how the chance of an effect is worked out, what raises or lowers it, and what record a
 * failure leaves. The tests fix the coming draws with NextRolls and let an effect land through the
 * Duel helpers. A draw from 0 to 99 succeeds when it is below the chance. A plain miss gives no
 * result, whereas a failure brought about by another effect comes back as a SkillFailureEffect
 * that names its cause.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class ChanceTests
{
    const int Debuff = (int)SkillEffectCategory.Debuff, Buff = (int)SkillEffectCategory.Buff, LivingAllies = 1 | 4 | 16;

    readonly Duel duel = new();

    /// <summary>How many of the 100 rolls land a stun on the foe.</summary>
    [Theory]
    [InlineData(CategoryChanceModifier, Debuff, 0.5f, 0, 40, 60)]
    [InlineData(CategoryChanceModifier, Buff, 0.5f, 0, 40, 40)]
    [InlineData(EffectTypeChanceModifier, (int)Stun, 0.25f, 0, 40, 50)]
    [InlineData(EffectTypeChanceModifier, (int)Freeze, 0.25f, 0, 40, 40)]
    [InlineData(CategoryChanceModifierOnUnitCount, Debuff, LivingAllies, 0.3f, 40, 52)]
    [InlineData(CategoryResistanceModifier, Debuff, 0.5f, 0, 80, 40)]
    [InlineData(EffectTypeResistanceModifier, (int)Stun, 0.3f, 0, 100, 70)]
    [InlineData(EffectTypeResistanceModifier, (int)Stun, 0.7f, 0, 80, 24)]
    [InlineData(EffectTypeResistanceModifierOnUnitCount, (int)Stun, LivingAllies, 20, 100, 80)]
    public void ModifiersChangeTheChance(SkillEffectType type, float match, float secondary, float dynamic, int chance, int expected)
    {
        // Chance modifiers work from the attacker, resistances from the target. The bearer is also
        // the sender, and so is expected as the source of the failure below.
        var bearer = type is CategoryChanceModifier or EffectTypeChanceModifier or CategoryChanceModifierOnUnitCount ? duel.hero : duel.foe;
        var modifier = Attach<SkillEffect>(bearer, bearer, Lasting(type, match, secondary, duration: 99, dynamic: dynamic));
        var failures = new List<SkillFailureEffect>();
        var landed = 0;
        // Going once through the 100 draws makes the number that land equal to the chance in
        // percent. A bonus of 0.5 turns 40 into 40 x 1.5 = 60; a resistance of 0.7 turns 80 into
        // 80 x 0.3 = 24.
        for (var roll = 0; roll < 100; roll++)
        {
            NextRolls(roll);
            var results = Land(duel.hero, duel.foe, Arena.Effect(Stun, duration: 1, category: SkillEffectCategory.Debuff, chance: chance));
            // No result means the draw missed even the unmodified chance.
            if (results.SingleOrDefault() is not { } result) continue;
            if (result.source is SkillFailureEffect failure) failures.Add(failure);
            else landed++;
        }
        Assert.Equal(expected, landed);
        // Failures are recorded for draws between the lowered and the plain chance, 80 - 24 = 56
        // in the example. A bonus leaves none, hence the floor of 0.
        Assert.Equal(Math.Max(0, chance - expected), failures.Count);
        Assert.All(failures, failure => Assert.Equal((modifier, bearer.unitSlot, false), (failure.failureCause, failure.failureSource, failure.causeByOpposedEffect)));
    }

    /// <summary>Nobody would see why nothing happened.</summary>
    [Fact]
    public void WhatOnlySeveralPreventTogetherHasACauseToo()
    {
        Attach<SkillEffect>(duel.hero, duel.hero, Lasting(EffectTypeChanceModifier, (int)Stun, -0.2f, duration: 99));
        Attach<SkillEffect>(duel.foe, duel.foe, Lasting(EffectTypeResistanceModifier, (int)Stun, 0.3f, duration: 99));
        Attach<SkillEffect>(duel.foe, duel.foe, Lasting(CategoryResistanceModifier, Debuff, 0.3f, duration: 99));
        // The two resistances add up: 100 x 0.8 x (1 - 0.6) = 32, so draws from 32 on fail. Alone,
        // the modifiers would stop draws from 80 or 70 on, so between 32 and 69 no single one is
        // to blame, yet a cause must be named.
        for (var roll = 32; roll < 100; roll++)
        {
            NextRolls(roll);
            var result = Land(duel.hero, duel.foe, Arena.Effect(Stun, duration: 1, category: SkillEffectCategory.Debuff)).Single();
            Assert.NotNull(Assert.IsType<SkillFailureEffect>(result.source).failureCause);
        }
    }

    [Theory]
    [InlineData(CategoryResistanceModifier, Debuff, Debuff, 5)]
    [InlineData(CategoryResistanceModifier, Debuff, Buff, 3)]
    [InlineData(EffectTypeChanceModifier, (int)Stun, (int)Stun, 5)]
    [InlineData(EffectTypeChanceModifier, (int)Stun, (int)Freeze, 3)]
    public void ModifierForSomethingElseIsDropped(SkillEffectType type, float match, float newMatch, int expectedTurns)
    {
        var modifier = Attach<SkillEffect>(duel.foe, duel.foe, Lasting(type, match));
        // With the same match the modifiers merge and the turns go from 3 to 5. With another match
        // the newcomer is lost and the first keeps its 3 turns.
        Land(duel.foe, duel.foe, Lasting(type, newMatch, duration: 5));
        Assert.Same(modifier, Assert.Single(duel.foe.attachedSkillEffects));
        Assert.Equal((match, expectedTurns), (modifier.skillEffectData.hardValue, modifier.remainingTurn));
    }

    [Theory]
    [InlineData(100, 0, true)]
    [InlineData(40, 39, true)]
    [InlineData(40, 40, false)]
    public void OpposedEffectsResistAndAreDrivenOff(float percent, int roll, bool isOpposed)
    {
        var duel = new Duel(new() { incompatibleEffects = [new() { skillEffectType = Heal, oppositeEffect = Poison, percentToPreventEffect = percent }] });
        Land(duel.hero, duel.foe, Lasting(Poison, 1), Lasting(Stun));
        // The first draw decides whether the heal lands, the second whether it drives off the
        // poison: 39 is below 40, 40 is not. The stun has no opposite and stays.
        NextRolls(Any, roll);
        var heal = Land(duel.foe, duel.foe, Arena.Effect(Heal, 1)).Single();
        Assert.Equal(isOpposed, heal.removedSkillEffects.SingleOrDefault()?.skillEffectData.type == Poison);
        Assert.Equal(!isOpposed, duel.foe.HasEffect(Poison));

        var other = duel.arena.AddRight();
        Land(other, other, Lasting(Heal, 1, duration: 5));
        // Now the heal is there first and lowers the chance of the poison to 100 - percent. The
        // draw equals that chance, 60 for 40 percent, and so just fails. Just the full 100 percent
        // counts as caused by the opposed effect.
        NextRolls(100 - (int)percent);
        var poison = Land(duel.hero, other, Lasting(Poison, 1)).Single();
        var failure = Assert.IsType<SkillFailureEffect>(poison.source);
        Assert.Equal((Poison, percent == 100), (failure.GetOriginalSkillType(), failure.IsCausedByOpposedEffect()));
    }

    [Fact]
    public void PlainMissLeavesNoRecordButDrawsItsRoll()
    {
        NextRolls(50);
        var before = RandomHelper.GetDeterministicPos();
        Assert.Empty(Use(duel.hero, duel.foe, Arena.Effect(Heal, 1, chance: 50)).unitEffects);
        // The position runs in a ring of 55. A miss has to move it by one as a hit does, or later
        // draws would depend on the outcome.
        Assert.Equal((before + 1) % 55, RandomHelper.GetDeterministicPos());
    }
}
