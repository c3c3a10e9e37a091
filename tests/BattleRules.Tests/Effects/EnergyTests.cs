/*
 * Pins down how effects change a unit's energy: the ultimate gauge, the gain each skill gives, the
 * multiplier per counted unit and the number of actions in a turn. Each case lands effects through
 * the helpers of Duel and then reads the fields of the unit or of its skill directly. xUnit
 * creates the class anew for each case, so the duel starts fresh and no energy carries over.
 * Within a test the order matters, because later steps merge with, replace or remove what earlier
 * ones left on the foe.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class EnergyTests
{
    readonly Duel duel = new();

    /// <summary>
    /// The sum is clamped at both ends: 4 + 30 = 34 is held to 10, the size of this gauge, and 4 -
    /// 30 = -26 is held to 0.
    /// </summary>
    [Theory]
    [InlineData(4, 3, 7)]
    [InlineData(4, 30, 10)]
    [InlineData(4, -30, 0)]
    public void GaugeStaysWithinItsSize(float energy, float change, float expected)
    {
        duel.foe.ultimateSkillEnergy = energy;
        Land(duel.hero, duel.foe, Arena.Effect(GaugeModifier, change));
        Assert.Equal(expected, duel.foe.ultimateSkillEnergy);
    }

    [Fact]
    public void BuffGivesAgainAtEachMergeAndTakesAllBack()
    {
        var attack = duel.foe.GetSkillFromType(SkillType.ActionA)!;
        // Most attacks name no side.
        attack.targetSide = UnitActionTargetSide.ActionDefault;
        // An attack without a named side counts as aimed at the opponent, so this filter reaches
        // it and raises its gain from 0 to 2.
        Land(duel.foe, duel.foe, Lasting(GaugeBuff, 1, 2, dynamic: (int)UnitActionTargetSide.Opponent, duration: 2));
        Assert.Equal((1, 2), (duel.foe.ultimateSkillEnergy, attack.ultimateSkillEnergyGain));
        // Landing on a unit that already bears the buff raises the gain from 2 to 4, and the gauge
        // jumps from 1 to 6, by more than the 3 this effect carries.
        var buff = Attach<SkillEffectGaugeBuff>(duel.foe, duel.foe, Lasting(GaugeBuff, 3, 2, duration: 3));
        Assert.Equal((6, 4), (duel.foe.ultimateSkillEnergy, attack.ultimateSkillEnergyGain));
        // One removal must undo both landings, so the gain falls by the whole 4 and not by the 2
        // of the last one.
        duel.foe.RemoveSkillEffect(buff);
        Assert.Equal(0, attack.ultimateSkillEnergyGain);
        // A filter for the own side must pass the attack by, while the one for ActionDefault below
        // matches it as it stands.
        Land(duel.foe, duel.foe, Lasting(GaugeBuff, 0, 2, dynamic: (int)UnitActionTargetSide.Self));
        Assert.Equal(0, attack.ultimateSkillEnergyGain);
        Land(duel.foe, duel.foe, Lasting(GaugeBuff, 0, 2, dynamic: (int)UnitActionTargetSide.ActionDefault, duration: 4));
        Assert.Equal(2, attack.ultimateSkillEnergyGain);
    }

    [Fact]
    public void ABuffThatEndsInAnotherShapeTakesNothingFromIt()
    {
        // Fetched before the change of shape, since afterwards the same lookup finds the skill of
        // the new shape. The old skill must end at 0, and the new one must not drop to -2 for a
        // bonus it never got.
        var own = duel.foe.GetSkillFromType(SkillType.ActionA)!;
        var buff = Attach<SkillEffectGaugeBuff>(duel.foe, duel.foe, Lasting(GaugeBuff, 0, 2, dynamic: (int)UnitActionTargetSide.Both));
        duel.foe.ChangeUnitConfig(Arena.Config(skills: Attack(1)));
        duel.foe.RemoveSkillEffect(buff);
        Assert.Equal((0, 0), (own.ultimateSkillEnergyGain, duel.foe.GetSkillFromType(SkillType.ActionA)!.ultimateSkillEnergyGain));
    }

    [Fact]
    public void MultiplierPerUnitEndsWithItsEffect()
    {
        const int livingOpponents = 1 | 8;
        duel.arena.AddLeft();
        var buff = Attach<SkillEffectGaugeBuffOnUnitCount>(duel.foe, duel.foe, Lasting(UltimateGaugeBuffOnUnitCount, 0, livingOpponents, dynamic: 0.25f));
        // Landing the same data again must not stack: two living opponents at 0.25 each give 1 +
        // 0.5 = 1.5, not 2.
        Land(duel.foe, duel.foe, buff.skillEffectData);
        Assert.Equal(1.5f, duel.foe.GetMultiplierEnergy());
        const int livingFriends = 1 | 4;
        // The foe has no ally and the rule leaves out the bearer, so nobody counts and the
        // multiplier returns to 1. Removing the earlier buff afterwards must not push it below 1.
        Land(duel.foe, duel.foe, Lasting(UltimateGaugeBuffOnUnitCount, 0, livingFriends, dynamic: 0.25f, duration: 5));
        Assert.Equal(1, duel.foe.GetMultiplierEnergy());
        duel.foe.RemoveSkillEffect(buff);
        Assert.Equal(1, duel.foe.GetMultiplierEnergy());
    }

    [Fact]
    public void EffectOfAUnitOffTheFieldLeavesItsSuccessorAlone()
    {
        const int livingOpponents = 1 | 8;
        var player = duel.arena.right;
        Land(duel.foe, duel.foe, Lasting(UltimateGaugeBuffOnUnitCount, 0, livingOpponents, dynamic: 0.5f, flags: SkillEffectFlags.KeepAfterDeath));
        var successor = player.CreateUnit(Arena.Config(), null, 1, -1)!;
        duel.Hit(100);
        player.EndWave();
        player.StartWave();
        // The check below needs the successor in slot 0, where the foe stood when the effect
        // landed; KeepAfterDeath lets that effect survive its bearer.
        Assert.Same(successor, player.unitSlots[0].unit);

        new Battle().CreatePlayer(player);
        Assert.Equal((1, 1), (duel.foe.GetMultiplierEnergy(), successor.GetMultiplierEnergy()));
    }

    /// <summary>
    /// A turn starts with one action, to which the draws are added if the chance succeeds: 1 + 2 =
    /// 3, or 1 - 1 = 0, which counts as having played. Chances of 0 and 1 keep the result free of
    /// the dice.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 3, false)]
    [InlineData(0, 2, 1, false)]
    [InlineData(1, -1, 0, true)]
    public void EnergizeDrawsAnewEachTurn(float chance, float draws, int actions, bool hasPlayed)
    {
        duel.foe.StartTurn(out _);
        Land(duel.foe, duel.foe, Lasting(Energize, chance, draws, duration: 2));
        Assert.Equal((actions, hasPlayed), (duel.foe.nbAllowedActionsThisTurn, duel.foe.HasPlayed()));
        Land(duel.foe, duel.foe, Lasting(Energize, chance, draws, duration: 2));
        Assert.Equal(actions, duel.foe.nbAllowedActionsThisTurn);

        // Starting again counts from one action, so the result is 3 once more and not 5.
        duel.foe.StartTurn(out _);
        Assert.Equal(actions, duel.foe.nbAllowedActionsThisTurn);
        EndTurn(duel.foe);
        duel.foe.StartTurn(out _);
        EndTurn(duel.foe);
        Assert.Empty(duel.foe.attachedSkillEffects);
    }
}
