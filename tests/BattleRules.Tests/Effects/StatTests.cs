/*
 * Verifies how attached effects feed into the total stats of a unit: plain modifiers, conditional
 * ones, and bonuses that grow with units, missing health or blessings. Most tests land an effect,
 * read GetTotalStats, change the situation and read again, since totals have to follow without the
 * effect landing anew. Bonuses that depend on deaths are refreshed through CheckSkillReactions, so
 * the tests call it between a death and the next reading. A change of the maximum also moves the
 * current hit points, and those are checked alongside.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class StatTests
{
    /// <summary>
    /// Bits of the rule that says which units count. They are added together and passed as the
    /// second value of an effect.
    /// </summary>
    const int Living = 1, Dead = 2, PlayerSide = 4, OpponentSide = 8, Self = 16;

    readonly Duel duel = new();

    /// <summary>
    /// The hero sends the modifier, but it runs out at the end of the bearer's turn.
    /// </summary>
    [Theory]
    [InlineData(AttackModifier, Stats.Attack)]
    [InlineData(CritRateModifier, Stats.CritRate)]
    [InlineData(CritDamageModifier, Stats.CritDamage)]
    [InlineData(StaminaModifier, Stats.Stamina)]
    [InlineData(SpeedModifier, Stats.Speed)]
    [InlineData(UltraGaugeModifier, Stats.UltaModifier)]
    public void ModifiersChangeTheirStatUntilTheyEnd(SkillEffectType type, Stats stat)
    {
        var before = duel.foe.GetTotalStats()[stat];
        Land(duel.hero, duel.foe, Lasting(type, 7, duration: 1));
        Assert.Equal(before + 7, duel.foe.GetTotalStats()[stat]);
        EndTurn(duel.foe);
        Assert.Equal(before, duel.foe.GetTotalStats()[stat]);
    }

    [Fact]
    public void ConditionOnHitPointsReadsTheTotalsFromBefore()
    {
        Land(duel.hero, duel.foe, When(SkillEffectConditionType.effectTargetHPBelowEq, 50, Lasting(AttackModifier, 10)));
        Assert.Equal(20, duel.foe.GetTotalStats().attack);
        // Lands exactly on the limit of 50, which still meets the condition. The modifier stays
        // attached throughout; health alone switches it on at 50 and off again at 70.
        duel.Hit(50);
        Assert.Equal(30, duel.foe.GetTotalStats().attack);
        duel.foe.AddHp(20, 0);
        Assert.Equal(20, duel.foe.GetTotalStats().attack);
    }

    /// <summary>Whether or not somebody has looked at the stats meanwhile.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ModifiersRestWhileTheirSenderIsOffTheField(bool isReadMeanwhile)
    {
        var place = duel.foe.unitSlot!;
        Land(duel.foe, duel.hero, Lasting(AttackModifier, -5));
        if (isReadMeanwhile) Assert.Equal(15, duel.hero.GetTotalStats().attack);
        // Nothing on the hero himself changes here, yet his totals must lose the -5 at once and
        // regain it when the sender is back in his slot.
        place.unit = null;
        Assert.Equal(20, duel.hero.GetTotalStats().attack);
        place.unit = duel.foe;
        Assert.Equal(15, duel.hero.GetTotalStats().attack);
    }

    [Fact]
    public void ABonusByMissingHealthGrowsWhenItIsRenewed()
    {
        foreach (var health in new[] { 90, 50 })
        {
            duel.foe.currentHp = health;
            Land(duel.foe, duel.foe, Lasting(AttackModifier, dynamic: 1, stat: Stats.MissingHpValue));
            // The new bonus replaces the old one: at 50 hit points the attack is 20 + 50 = 70, not
            // 80 with the earlier 10 still included.
            Assert.Equal(20 + 100 - health, duel.foe.GetTotalStats().attack);
        }
    }

    [Fact]
    public void MaximumHitPointsFollowTheNumberOfAllies()
    {
        duel.arena.AddRight();
        duel.arena.AddRight();
        duel.foe.currentHp = 80;
        // The bearer and two allies count, 10 each, for a maximum of 130. The share of health is
        // kept, so 80 of 100 becomes 104.
        var effect = Attach<SkillEffectStatChangeOnUnitCount>(duel.foe, duel.foe,
            Lasting(StatChangeOnUnitCount, 10, Living + PlayerSide + Self, stat: Stats.MaxHp));
        Assert.Equal((130, 104), (duel.foe.GetTotalStats().hp, duel.foe.currentHp));

        duel.arena.right.unitSlots[1].unit!.AddHp(-100, 0);
        duel.arena.right.unitSlots[2].unit!.AddHp(-100, 0);
        // Lies above the maximum of 110 that is left with the bearer alone, so the update has to
        // cut it.
        duel.foe.currentHp = 120;
        var update = Assert.Single(duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA)!);
        // Even a mere update of the count is reported as a linked result of the type Counter.
        Assert.Equal(LinkedSkillType.Counter, update.linkedSkillType);
        Assert.Equal((1, 110, 110), (effect.currentCount, duel.foe.GetTotalStats().hp, duel.foe.currentHp));

        duel.foe.RemoveSkillEffect(effect);
        Assert.Equal((100, 100), (duel.foe.GetTotalStats().hp, duel.foe.currentHp));
    }

    /// <summary>
    /// Seen from the foe there are himself, one living and one dead ally, and the living hero
    /// opposite. Without a side nobody counts. Self adds the bearer only if his state fits too, so
    /// among the dead he is missing.
    /// </summary>
    [Theory]
    [InlineData(PlayerSide + Living, 1)]
    [InlineData(PlayerSide + Living + Self, 2)]
    [InlineData(PlayerSide, 1)]
    [InlineData(PlayerSide + Dead, 1)]
    [InlineData(PlayerSide + Dead + Self, 1)]
    [InlineData(PlayerSide + Living + Dead + Self, 3)]
    [InlineData(OpponentSide + Living, 1)]
    [InlineData(PlayerSide + OpponentSide + Living + Self, 3)]
    [InlineData(Living, 0)]
    public void RuleSaysWhoCounts(int rule, int expected)
    {
        duel.arena.AddRight();
        duel.arena.AddRight().AddHp(-100, 0);
        var data = Lasting(InflictedDamageModifierOnUnitCount, secondary: rule);
        var effect = (SkillEffectOnUnitCount)SkillEffectBuilder.Build(data, duel.foe.unitSlot!, duel.foe.unitSlot!, null)!;
        Assert.Equal(expected, effect.ComputeCount());
    }

    /// <summary>
    /// Here the dead ally counts as well, unlike under a rule for the living: three units at 10
    /// give 30, or 20 without the bearer. A cap of 0 means there is none.
    /// </summary>
    [Theory]
    [InlineData(10, 25, true, 25)] // three count for 30, capped
    [InlineData(10, 0, true, 30)]
    [InlineData(10, 0, false, 20)]
    public void BoostPerAllyIsCapped(float perAlly, float cap, bool countsSelf, float expected)
    {
        duel.arena.AddRight();
        duel.arena.AddRight().AddHp(-100, 0);
        Land(duel.foe, duel.foe, Lasting(StatBoostOnAllyCount, perAlly, cap, boolValue: countsSelf));
        Assert.Equal(20 + expected, duel.foe.GetTotalStats().attack);
    }

    [Fact]
    public void BoostsOfAKindAddUpOnOneStatAndExcludeEachOtherOnTwo()
    {
        Land(duel.foe, duel.foe, Lasting(StatBoostOnAllyCount, 10, boolValue: true));
        Land(duel.foe, duel.foe, Lasting(StatBoostOnAllyCount, 10, boolValue: true));
        Assert.Equal(40, duel.foe.GetTotalStats().attack);
        // A boost on another stat is refused while two on attack are present: stamina stays 0 and
        // no third effect is attached.
        Land(duel.foe, duel.foe, Lasting(StatBoostOnAllyCount, 10, boolValue: true, stat: Stats.Stamina));
        Assert.Equal((40, 0, 2), (duel.foe.GetTotalStats().attack, duel.foe.GetTotalStats().stamina, duel.foe.attachedSkillEffects.Count));
    }

    /// <summary>Else a heal would find more hit points than there may be, and take them away.</summary>
    [Fact]
    public void ALifeBoostThatBecameAnAttackBoostEndsWithIt()
    {
        var effect = Attach<SkillEffectStatBoostOnAllyCount>(duel.foe, duel.foe, Lasting(StatBoostOnAllyCount, 50, boolValue: true, stat: Stats.MaxHp));
        // The attack boost takes hold on top of the raised maximum, so the removal below has to
        // undo both stats with one call.
        Land(duel.foe, duel.foe, Lasting(StatBoostOnAllyCount, 10, boolValue: true));
        Assert.Equal((150, 150, 30), (duel.foe.GetTotalStats().hp, duel.foe.currentHp, duel.foe.GetTotalStats().attack));

        duel.foe.RemoveSkillEffect(effect);
        Assert.Equal((100, 100, 20), (duel.foe.GetTotalStats().hp, duel.foe.currentHp, duel.foe.GetTotalStats().attack));
        // AddHp returns the change it made, and 0 shows that health already stands at its maximum.
        Assert.Equal(0, duel.foe.AddHp(20, 0));
    }

    /// <summary>Which a spell makes a tenth as strong.</summary>
    [Theory]
    [InlineData(StatChangeOnUnitCount, 0, 0.5f)]
    [InlineData(GrowingPassive, 0.5f, 0)]
    public void ABonusFollowsTheShapeOfItsBearer(SkillEffectType type, float hard, float dynamic)
    {
        Land(duel.foe, duel.foe, Lasting(type, hard, Dead + OpponentSide, dynamic: dynamic));
        // Four deaths are enough for both kinds to raise the attack, which the growing passive
        // does not do at the first one.
        for (var death = 0; death < 4; death++) duel.arena.AddLeft().AddHp(-100, 0);
        duel.foe.CheckSkillReactions(duel.hero.unitSlot!, SkillType.ActionA);
        // Cloned so that the figures from before the spell last, even if the totals are later
        // worked out in the same object.
        var before = duel.foe.GetTotalStats().Clone();
        var spell = Lasting(Polymorph, duration: 1);
        // The shape's figures are percentages, so the 10s leave a tenth of each stat, bonus
        // included.
        spell.linkedUnitConfig = Arena.Config(10, 10);
        Land(duel.hero, duel.foe, spell);
        // Without this, the comparison below would also pass if the bonus had never been there.
        Assert.True(before.attack > 20);
        Assert.Equal((before.attack / 10, before.hp / 10), (duel.foe.GetTotalStats().attack, duel.foe.GetTotalStats().hp));
    }

    [Theory]
    [InlineData(StatChangeOnBlessingBattleCount, 0, 4)]
    [InlineData(StatChangeOnBlessingRarityCount, 1, 2)]
    [InlineData(StatChangeOnBlessingRarityCount, 9, 0)]
    public void BlessingsCountToo(SkillEffectType type, float rarity, float expected)
    {
        // Indexed by rarity: rarity 1 finds 2 blessings, and rarity 9 lies beyond the list and
        // counts as 0.
        duel.arena.left.SetBlessingRarityCount([5, 2]);
        var data = Lasting(type, 1, rarity);
        // Built for its side effect: it ties the data to a blessing, whose last argument is the 4
        // expected for the battle count.
        _ = new Blessing(Arena.Skill(SkillType.Passive1, 0, data), 0, "", 4);
        Land(duel.hero, duel.hero, data);
        Assert.Equal(20 + expected, duel.hero.GetTotalStats().attack);
    }
}
