/*
 * Checks what moves or protects hit points: a changed maximum, shields, the floor of Undying,
 * heals, resurrections and regeneration. Most cases set currentHp directly, land one effect and
 * compare the health afterwards with a figure worked out by hand. The duel starts with units at
 * 100 hit points and 20 attack, on which those figures rest.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class LifeTests
{
    readonly Duel duel = new();

    /// <summary>
    /// The share is kept on the way up: 50 of 100 becomes 70 of 140, and 30 of 100 becomes 33 of
    /// 110. When the effect ends, health is only cut to the old maximum and not scaled back, so 70
    /// stays 70 while 140 falls to 100.
    /// </summary>
    [Theory]
    [InlineData(50, 40, 70, 70)]
    [InlineData(100, 40, 140, 100)]
    [InlineData(30, 10, 33, 33)]
    [InlineData(100, -20, 80, 80)]
    public void RaisedMaximumKeepsTheShareOfHealth(float hp, float raise, float expected, float afterwards)
    {
        duel.foe.currentHp = hp;
        SkillEffectResult? end = null;
        var effect = Attach<SkillEffectHp>(duel.hero, duel.foe, Lasting(HpBuff, raise, duration: 1));
        // Has to be subscribed before the turn ends, as the result of the ending is handed out
        // through this event alone.
        effect.OnSkillEffectEnd += result => end = result;
        Assert.Equal((expected, 100 + raise), (duel.foe.currentHp, duel.foe.GetTotalStats().hp));

        // A second landing must not raise the maximum again, so it reports 0.
        Assert.Equal(0, Land(duel.hero, duel.foe, Lasting(HpBuff, raise, duration: 1)).Single().value);
        EndTurn(duel.foe);
        Assert.Equal((afterwards, 100), (duel.foe.currentHp, duel.foe.GetTotalStats().hp));
        Assert.Equal(afterwards - expected, end!.targetHPChange);
    }

    /// <summary>
    /// A hit of 50 on a shield of 30 lets 20 through. A hit of exactly 30 costs nothing but uses
    /// the shield up, and an empty shield leaves the unit.
    /// </summary>
    [Theory]
    [InlineData(50, 20, 0)]
    [InlineData(30, 0, 0)]
    [InlineData(10, 0, 20)]
    public void ShieldAbsorbsAndBreaks(float damage, float lost, float left)
    {
        var shield = Attach<SkillEffectShield>(duel.foe, duel.foe, Lasting(Shield, 30));
        Assert.Equal(lost, duel.Hit(damage));
        Assert.Equal(left, shield.GetRemainingStrength());
        Assert.Equal(left > 0 ? 1 : 0, duel.foe.attachedSkillEffects.Count);
    }

    /// <summary>
    /// The floor stops a fall but lifts nobody: a unit at 5 under a floor of 10 stays at 5. A hit
    /// that ends above the floor, 30 - 10 = 20, is not touched.
    /// </summary>
    [Theory]
    [InlineData(5, 10, 50, NoFlags, 5)]
    [InlineData(30, 1, 50, NoFlags, 1)]
    [InlineData(30, 1, 10, NoFlags, 20)]
    [InlineData(30, 1, 50, SkillEffectFlags.BypassUndying, 0)]
    public void UndyingKeepsTheUnitAtItsFloor(float hp, float floor, float damage, SkillEffectFlags flags, float expected)
    {
        duel.foe.currentHp = hp;
        Land(duel.foe, duel.foe, Lasting(Undying, floor));
        duel.Hit(damage, flags: flags);
        Assert.Equal(expected, duel.foe.currentHp);
    }

    /// <summary>
    /// The modifier scales a heal of 20 by one plus itself: 0.5 gives 30, -0.5 gives 10, and -2
    /// would give -20 but is held to 0. A resurrection ignores it and gives the full 20.
    /// </summary>
    [Theory]
    [InlineData(Heal, false, 0.5f, 30)]
    [InlineData(Heal, false, -0.5f, 10)]
    [InlineData(Heal, false, -2, 0)]
    [InlineData(Heal, true, -0.5f, 0)] // nothing for the dead
    [InlineData(Resurrect, true, -0.5f, 20)]
    [InlineData(Resurrect, false, -0.5f, 0)]
    public void HealsReachTheLivingAndResurrectionsTheDead(SkillEffectType type, bool isDead, float modifier, float expected)
    {
        duel.foe.currentHp = isDead ? 0 : 40;
        var before = duel.foe.currentHp;
        Land(duel.foe, duel.hero, Lasting(Heal));
        // Added straight to the list, without going through Land, so that the dead unit bears the
        // modifier as well.
        duel.foe.attachedSkillEffects.Add(SkillEffectBuilder.Build(Lasting(ReceivedHealModifier, secondary: modifier), duel.foe.unitSlot!, duel.foe.unitSlot!, null)!);
        Land(duel.hero, duel.foe, Arena.Effect(type, 20));
        Assert.Equal(expected, duel.foe.currentHp - before);
    }

    [Fact]
    public void RegenHealsAtEachTurnStartWithTheStatsOfThen()
    {
        duel.hero.currentHp = 10;
        // Landing heals nothing yet and merely reports the amount in secondaryValue: half of 20
        // attack is 10.
        Assert.Equal(10, Land(duel.hero, duel.hero, Lasting(Regen, duration: 2, dynamic: 0.5f)).Single().secondaryValue);
        Assert.Equal(10, StartTurn(duel.hero)!.targetHPChange);
        EndTurn(duel.hero);
        // Attack rises to 40 between two ticks, so the next one gives 20. The total is 10 + 10 +
        // 20 = 40, which also shows that landing gave no health.
        Land(duel.hero, duel.hero, Lasting(AttackModifier, 20));
        duel.hero.StartTurn(out var effects);
        Assert.Equal(20, effects.skillEffectResults[0]!.targetHPChange);
        EndTurn(duel.hero);
        Assert.False(duel.hero.HasEffect(Regen));
        Assert.Equal(40, duel.hero.currentHp);
    }
}
