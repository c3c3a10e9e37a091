/*
 * Tests the arithmetic beneath the effects: their final value, critical hits, the scale of
 * elements, chances and rounding. Several cases only build an effect with SkillEffectBuilder and
 * read finalValue, so nothing that happens on landing can blur the figure. The last two tests call
 * Chance and Rounding directly, at fractions that single precision cannot hold exactly.
 */
using BattleLib;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class ValueTests
{
    /// <summary>
    /// The sender has 50 of 200 hit points and 100 attack. Missing health thus gives 10 + 1.5 x 150
    /// = 235, and its ratio 10 + 1.5 x 0.75 = 11.125.
    /// </summary>
    [Theory]
    [InlineData(SkillEffectType.Damage, Stats.Attack, 190)] // 10 + 1.5 x (100 + 20)
    [InlineData(SkillEffectType.HpBuff, Stats.Attack, 160)] // without the bonus
    [InlineData(SkillEffectType.Heal, Stats.MaxHp, 310)]
    [InlineData(SkillEffectType.Heal, Stats.CurrentHpValue, 85)]
    [InlineData(SkillEffectType.Heal, Stats.CurrentHpRatio, 10.375)]
    [InlineData(SkillEffectType.Heal, Stats.MissingHpValue, 235)]
    [InlineData(SkillEffectType.Heal, Stats.MissingHpRatio, 11.125)]
    public void ValueIsTheFixedPartAndAShareOfAStat(SkillEffectType type, Stats stat, float expected)
    {
        var arena = new Arena();
        var sender = arena.AddLeft(200, 100);
        // A maximum far from the sender's makes it plain if a value were taken from the target's
        // stats.
        var target = arena.AddRight(1000);
        Land(sender, sender, Lasting(SkillEffectType.AttackModifier, 20));
        sender.currentHp = 50;
        var effect = SkillEffectBuilder.Build(Arena.Effect(type, 10, dynamic: 1.5f, stat: stat), sender.unitSlot!, target.unitSlot!, null)!;
        Assert.Equal(expected, effect.finalValue, 3);
    }

    /// <summary>
    /// The roll must lie below the rate: 24 beats 25 but 25 does not, and a rate of 0 fails even on
    /// a roll of 0. A critical damage of 50 adds half, so 10 becomes 15.
    /// </summary>
    [Theory]
    [InlineData(25, 24, true, 15)]
    [InlineData(25, 25, false, 10)]
    [InlineData(0, 0, false, 10)]
    [InlineData(100, 99, true, 15)]
    public void CriticalHitsBeatTheRoll(float critRate, int roll, bool isCrit, float damage)
    {
        var duel = new Duel();
        duel.hero.baseUnitConfig.baseStats.critRate = critRate;
        duel.hero.baseUnitConfig.baseStats.critDamage = 50;
        duel.hero.SetAdditionalStatsUpdated();
        // The second roll of a landing decides the critical hit; the first is left open.
        NextRolls(Any, roll);
        var hit = Land(duel.hero, duel.foe, Arena.Effect(SkillEffectType.Damage, 10)).Single();
        Assert.Equal((isCrit, damage, -damage), (hit.isCrit, hit.value, hit.targetHPChange));
    }

    [Theory]
    [InlineData(SkillEffectType.Damage, NoFlags, 15)]
    [InlineData(SkillEffectType.Drain, NoFlags, 15)]
    [InlineData(SkillEffectType.Poison, NoFlags, 15)]
    [InlineData(SkillEffectType.Bomb, NoFlags, 15)]
    [InlineData(SkillEffectType.Burn, NoFlags, 10)]
    [InlineData(SkillEffectType.Heal, NoFlags, 10)]
    [InlineData(SkillEffectType.Damage, SkillEffectFlags.NeutralDamage, 10)]
    public void ElementsScaleFourKinds(SkillEffectType type, SkillEffectFlags flags, float expected)
    {
        // The row belongs to the target and the column to the attacker: the 1.5 in row 1, column 0
        // applies to mask 2 being hit by mask 1.
        var duel = new Duel(new() { elementalModifierGrid = [[1, 1], [1.5f, 1]] });
        duel.hero.baseUnitConfig.classMask = 1;
        duel.foe.baseUnitConfig.classMask = 2;
        var data = Arena.Effect(type, 10, flags: flags);
        Assert.Equal(expected, SkillEffectBuilder.Build(data, duel.hero.unitSlot!, duel.foe.unitSlot!, null)!.finalValue);
        // The skill's own answer has to agree with the value that was built, or it would promise
        // an influence that the damage lacks.
        Assert.Equal(expected == 15, Arena.Skill(SkillType.ActionA, 0, data).IsInfluencedByElements());
    }

    [Fact]
    public void EveryTypeInUseBuildsAnEffect()
    {
        var duel = new Duel();
        // Walks the whole enum, so a new member that the builder does not know fails here without
        // a test of its own.
        foreach (var type in Enum.GetValues<SkillEffectType>())
        {
            var effect = SkillEffectBuilder.Build(Arena.Effect(type), duel.hero.unitSlot!, duel.foe.unitSlot!, null);
            Assert.Equal(type is SkillEffectType.DefenseBuffDeprecated or SkillEffectType.MagBuffDeprecated, effect is null);
        }
    }

    /// <summary>
    /// Rolls run from 0 to 99 and must stay below the chance, so 0.3 wins on 0 to 29. In single
    /// precision 0.3 x 100 lies slightly above 30, and an exact comparison would let the roll of 30
    /// win too.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 30)]
    [InlineData(0.29f, 29)]
    [InlineData(0.07f, 7)]
    [InlineData(0, 0)]
    [InlineData(1, 100)]
    public void AStoredFractionSucceedsOnAsManyOfTheHundredRolls(float fraction, int expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 100).Count(roll => Chance.Beats(fraction * 100, roll)));

    /// <summary>
    /// An ordinary ceiling would turn 0.3 x 100 into 31. The tolerance has to stay below 0.001,
    /// which still rounds up to 1. Negative amounts go towards zero, -12.7 to -12.
    /// </summary>
    [Theory]
    [InlineData(0.3f * 100, 30)]
    [InlineData(12.2f, 13)]
    [InlineData(-0.21f, 0)]
    [InlineData(-12.7f, -12)]
    [InlineData(0.001f, 1)]
    public void RoundingUpIgnoresTheErrorOfFractions(float amount, float expected) => Assert.Equal(expected, Rounding.Up(amount));
}
