/*
 * Covers effects that act on other effects, on skills or on places: dispels, theft, effects added
 * to a skill, and summons. The tests compare what a result reports with what is then found on the
 * unit, the skill or the slot, because both have to agree. Several run the same step twice to show
 * what the first run left behind. Values travel through the general number fields of an effect,
 * whose meaning depends on its type.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class FieldTests
{
    /// <summary>
    /// An int, as the number fields of an effect take no enum. Dispels get the category as their
    /// first value, Steal as its second.
    /// </summary>
    const int Debuff = (int)SkillEffectCategory.Debuff;

    readonly Duel duel = new();

    /// <summary>
    /// Five effects land, but only Poison and Stun can go: asking for 9 still removes 2, and asking
    /// for the Stun type removes 1.
    /// </summary>
    [Theory]
    [InlineData(DispelCategory, 0, 2, 2)]
    [InlineData(DispelCategory, 0, 9, 2)]
    [InlineData(DispelCategory, 0, 1, 1)]
    [InlineData(DispelType, (int)Stun, 9, 1)]
    public void DispelsSpareWhatIsProtected(SkillEffectType type, float dispelled, float count, int expected)
    {
        // Burn is protected by being a blessing, Freeze by its flag and Shield by its category, so
        // each way of being spared has one effect to prove it.
        var blessed = Lasting(Burn, 1);
        blessed.ForceAsBlessing();
        Land(duel.hero, duel.foe, Lasting(Poison, 1), Lasting(Stun), Lasting(Freeze, flags: SkillEffectFlags.CannotDispel), blessed,
            Lasting(Shield, 5, category: SkillEffectCategory.Buff));
        var result = Land(duel.hero, duel.foe, Arena.Effect(type, Debuff, dispelled, dynamic: count)).Single();
        Assert.Equal((expected, 5 - expected), (result.removedSkillEffects.Count, duel.foe.attachedSkillEffects.Count));
        Assert.All(result.removedSkillEffects, effect => Assert.True(effect.skillEffectData.type is Poison or Stun));
    }

    [Fact]
    public void ThiefGetsAFreshCopyOfItsOwnStrength()
    {
        Land(duel.foe, duel.foe, Lasting(Shield, dynamic: 1));
        // Shortened so that the copy can be told from the original: it must show 3 turns, not the
        // 1 that was left.
        duel.foe.attachedSkillEffects[0].remainingTurn = 1;
        // The shield is worth one full attack of its bearer, so the copy must hold 50 from the
        // thief and not the strength it had on the foe.
        duel.hero.baseUnitConfig.baseStats.attack = 50;
        // Stealing from oneself takes nothing, and the shield stays for the real theft below.
        Assert.Empty(Land(duel.foe, duel.foe, Arena.Effect(Steal, 1, Debuff)).Single().removedSkillEffects);

        var result = Land(duel.hero, duel.foe, Arena.Effect(Steal, 3, Debuff)).Single();
        Assert.Single(result.removedSkillEffects);
        Assert.Empty(duel.foe.attachedSkillEffects);
        var copy = Assert.IsType<SkillEffectShield>(Assert.Single(duel.hero.attachedSkillEffects));
        Assert.Equal((50, 3), (copy.GetRemainingStrength(), copy.remainingTurn));
        Assert.Same(copy, ((SkillEffectSteal)result.source).effects.Single().source);
    }

    [Fact]
    public void AddedEffectsStayOnTheSkill()
    {
        var poison = Lasting(Poison, 1);
        // The first value names the skill that receives the effects, and the linked skill merely
        // carries them.
        var data = Lasting(AddEffects, (int)SkillType.ActionA, duration: 1, linked: Arena.Skill(SkillType.ActionA, 0, poison));
        Land(duel.foe, duel.foe, data);
        // The second landing must not list Poison twice.
        Land(duel.foe, duel.foe, data);
        var skill = duel.foe.GetSkillFromType(SkillType.ActionA)!;
        Assert.Equal([Damage, Poison], skill.skillEffectDatas.Select(effect => effect.type));
        // This ends the carrying effect, which lasts one turn, yet the next use of the skill still
        // poisons.
        EndTurn(duel.foe);
        duel.foe.UseSkill(SkillType.ActionA, duel.hero.unitSlot!, out _);
        Assert.True(duel.hero.HasEffect(Poison));
    }

    [Fact]
    public void EffectsAddedUnderASpellOutlastIt()
    {
        duel.foe.ChangeUnitConfig(Arena.Config(50, 10, Attack(1)));
        Land(duel.foe, duel.foe, Lasting(AddEffects, (int)SkillType.ActionA, linked: Arena.Skill(SkillType.ActionA, 0, Lasting(Poison, 1))));
        // The first pass reads the skill of the borrowed shape, the second that of the unit's own
        // shape, to which the null config returns it. Poison must be on both.
        for (var shape = 0; shape < 2; shape++)
        {
            Assert.Equal([Damage, Poison], duel.foe.GetSkillFromType(SkillType.ActionA)!.skillEffectDatas.Select(effect => effect.type));
            duel.foe.ChangeUnitConfig(null);
        }
    }

    [Fact]
    public void SkillThatAddsEffectsToItselfGetsThemForItsNextUse()
    {
        // The skill holds nothing but this effect at first, so its first use costs the foe
        // nothing. The added damage of 5 takes part from the second use on.
        var adding = Arena.Effect(AddEffects, (int)SkillType.ActionA, target: SkillEffectTarget.Self, linked: Arena.Skill(SkillType.ActionA, 0, Arena.Effect(Damage, 5)));
        var duel = new Duel(null, Arena.Skill(SkillType.ActionA, UnitActionTargetSide.Opponent, adding));
        duel.hero.UseSkill(SkillType.ActionA, duel.foe.unitSlot!, out _, true);
        Assert.Equal(100, duel.foe.currentHp);
        duel.hero.UseSkill(SkillType.ActionA, duel.foe.unitSlot!, out _, true);
        Assert.Equal(95, duel.foe.currentHp);
    }

    /// <summary>
    /// With -1 the config decides, its figures read as percentages of the summoner: 50% of 100 hit
    /// points is 50, and 10% of 20 attack is 2. Other values are taken as they are.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, 50, 2)]
    [InlineData(70, 7, 70, 7)]
    public void SummonTakesAnEmptyPlaceOrThatOfADeadUnit(float hp, float attack, float expectedHp, float expectedAttack)
    {
        var dead = duel.arena.AddLeft();
        dead.AddHp(-100, 0);
        var data = Arena.Effect(Invocation, hp, dynamic: attack, target: SkillEffectTarget.FreeOrDeathAllyRandomSlot);
        data.linkedUnitConfig = Arena.Config(50, 10);
        data.linkedUnitAI = new();
        // The side has six places, two of them held by the hero and the dead ally. Four summons
        // fill the empty ones and the fifth takes the place of the dead, reusing the same Unit
        // object, which therefore has to pass for a summon in every respect.
        for (var i = 0; i < 5; i++)
        {
            var slot = Use(duel.hero, duel.hero, data).unitEffects.Single().unitSlot;
            var summon = slot.unit!;
            Assert.Equal(i == 4, summon == dead);
            Assert.Equal((expectedHp, expectedHp, expectedAttack), (summon.currentHp, summon.GetTotalStats().hp, summon.GetTotalStats().attack));
            Assert.True(summon.IsSummon() && !summon.CanBeSkeleton() && summon.unitAI is not null && summon.unitSlot == slot);
        }
        // With no empty place and nobody dead, the skill still runs but reports no affected unit.
        Assert.Empty(Use(duel.hero, duel.hero, data).unitEffects);
    }
}
