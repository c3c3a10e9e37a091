/*
 * Pins the effects that take control of a unit away: locks, fear, hiding, taunts, dodging,
 * polymorph and an imposed AI. The tests land such an effect through the Duel helpers, ask the
 * unit what it may do or whom it must aim at, and then end the effect by a turn, a death or a
 * change of health. Several of these answers depend on who sent the effect, so sender and bearer
 * must not be swapped.
 */
using BattleLib;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Effects;

public class ControlTests
{
    readonly Duel duel = new();

    [Theory]
    [InlineData(Stun, 0, true)]
    [InlineData(Freeze, 0, true)]
    [InlineData(LockActions, (int)UnitActionTargetSide.Opponent, true)]
    [InlineData(LockActions, (int)UnitActionTargetSide.Both, true)]
    [InlineData(LockActions, (int)UnitActionTargetSide.Self, false)]
    [InlineData(Poison, 1, false)]
    public void LocksHoldWhileTheirConditionDoes(SkillEffectType type, float side, bool expected)
    {
        // ActionA aims at the opponent, so LockActions holds it for Opponent and Both but not for
        // Self.
        Land(duel.hero, duel.foe, When(SkillEffectConditionType.effectTargetHPAboveEq, 50, Lasting(type, side)));
        Assert.Equal(expected, duel.foe.IsSkillLocked(SkillType.ActionA));
        // Health is set directly, with no turn or reaction in between, so the lock must test its
        // condition anew when asked.
        duel.foe.currentHp = 49;
        Assert.False(duel.foe.IsSkillLocked(SkillType.ActionA));
    }

    [Fact]
    public void LockedActionsLeaveTheUltimateFree()
    {
        var duel = new Duel(null, Attack(1), Arena.Skill(SkillType.Ultimate, UnitActionTargetSide.Opponent));
        Land(duel.foe, duel.hero, Lasting(LockActions, (int)UnitActionTargetSide.Both));
        // LockActions spares the ultimate even with Both; the stun that follows locks it as well.
        Assert.Equal((true, false), (duel.hero.IsSkillLocked(SkillType.ActionA), duel.hero.IsSkillLocked(SkillType.Ultimate)));
        Land(duel.foe, duel.hero, Lasting(Stun));
        Assert.True(duel.hero.IsSkillLocked(SkillType.Ultimate));
    }

    [Theory]
    [InlineData(0.3f, 29, SkillResultStatus.Prevented)]
    [InlineData(0.3f, 30, SkillResultStatus.Success)]
    [InlineData(0, 0, SkillResultStatus.Success)]
    [InlineData(1, 99, SkillResultStatus.Prevented)]
    public void FearPreventsByChance(float chance, int roll, SkillResultStatus expected)
    {
        var fear = Attach<SkillEffectFear>(duel.hero, duel.foe, Lasting(Fear, secondary: chance));
        // Must come after the fear has landed, since landing uses a draw too. With 0.3, the draws
        // 0 to 29 prevent the action and 30 lets it pass.
        NextRolls(roll);
        duel.foe.UseSkill(SkillType.ActionA, duel.hero.unitSlot!, out var result);
        Assert.Equal((expected, expected == SkillResultStatus.Prevented ? fear : null), (result!.status, result.statusSourceEffect));
    }

    [Theory]
    [InlineData(UnitActionTargetSide.Opponent, false, true)]
    [InlineData(UnitActionTargetSide.Self, true, false)]
    [InlineData(UnitActionTargetSide.Both, false, false)]
    public void HiddenUnitsCannotBeChosen(UnitActionTargetSide side, bool byOpponent, bool bySelf)
    {
        // The side in the effect tells from whose choice the unit is hidden: with Opponent its own
        // side can still choose it.
        Land(duel.foe, duel.foe, Lasting(PreventTargeting, (int)side));
        Assert.Equal(byOpponent, duel.foe.CanBeTargetForSkillsFromSide(UnitActionTargetSide.Opponent));
        Assert.Equal(bySelf, duel.foe.CanBeTargetForSkillsFromSide(UnitActionTargetSide.Self));
    }

    [Fact]
    public void TauntEndsWithTheTaunterWhoWonLast()
    {
        var second = duel.arena.AddLeft();
        Land(duel.hero, duel.foe, Lasting(Taunt));
        Assert.Same(duel.hero.unitSlot, duel.foe.GetForcedTargetForPlayerTeam(duel.arena.left));
        Land(second, duel.foe, Lasting(Taunt, duration: 1));
        // The later taunt takes over. It forces a target just when one is sought in the team of
        // the taunter, so the right team gets null.
        Assert.Same(second.unitSlot, duel.foe.GetForcedTargetForPlayerTeam(duel.arena.left));
        Assert.Null(duel.foe.GetForcedTargetForPlayerTeam(duel.arena.right));

        // The first taunter no longer owns the taunt, so this death changes nothing. The death of
        // the second ends it, with no turn having passed.
        duel.hero.AddHp(-100, 0);
        Assert.True(duel.foe.HasEffect(Taunt));
        second.AddHp(-100, 0);
        Assert.Empty(duel.foe.attachedSkillEffects);
    }

    [Fact]
    public void ReverseTauntLeadsToTheLastTargetOfItsSender()
    {
        var ally = duel.arena.AddLeft();
        // The forced target is taken from the last target of the sender, so it has to be set
        // before the effect lands.
        duel.hero.lastTarget = duel.foe;
        Land(duel.hero, ally, Lasting(ReverseTaunt));
        Assert.Same(duel.foe.unitSlot, ally.GetForcedTargetForPlayerTeam(duel.arena.right));
        // Kills the unit that the ally was led to, and the effect goes with it.
        duel.Hit(100);
        Assert.Null(ally.GetForcedTargetForPlayerTeam(duel.arena.right));
        Assert.Empty(ally.attachedSkillEffects);
    }

    [Fact]
    public void DodgeCountsOnlyActionsThatCarriedAnEffect()
    {
        var dodge = Attach<SkillEffectDodgeAll>(duel.foe, duel.foe, Lasting(DodgeAll, 2, 1, duration: 9));
        // This hit bypasses resistance, so it lands and uses up no dodge: health falls to 90 and
        // the count stays at 2.
        Assert.Equal(0, Act(duel.hero, Arena.Effect(Damage, 10, flags: SkillEffectFlags.BypassResistanceModifier), hp: 90));
        Assert.Equal(2, dodge.dodgeCount);
        Assert.Equal(1, Act(duel.hero, Arena.Effect(Damage, 10), hp: 90));
        Assert.Equal(0, Act(duel.foe, Arena.Effect(Damage, 10), hp: 80)); // its own side always hits
        // The second dodge uses up the count and removes the effect, long before its 9 turns are
        // over.
        Assert.Equal(1, Act(duel.hero, Arena.Effect(Damage, 10), hp: 80));
        Assert.Empty(duel.foe.attachedSkillEffects);

        // Lands one hit, then checks the reactions by hand because Use leaves them out. Returns
        // how many results were failures, so 1 stands for a dodged hit and 0 for one that landed.
        int Act(Unit from, SkillEffectData data, float hp)
        {
            var result = Use(from, duel.foe, data);
            duel.foe.CheckSkillReactions(from.unitSlot!, SkillType.ActionA);
            Assert.Equal(hp, duel.foe.currentHp);
            return result.unitEffects.Sum(effect => effect.skillEffectResults.Count(r => r!.source is SkillFailureEffect));
        }
    }

    [Fact]
    public void PolymorphKeepsTheShareOfHealthThereAndBack()
    {
        var sheep = Arena.Config(50, 10);
        sheep.traitMask = 8;
        duel.foe.baseUnitConfig.traitMask = 2;
        duel.foe.currentHp = 60;
        var data = Lasting(Polymorph, duration: 1);
        data.linkedUnitConfig = sheep;
        data.linkedUnitAI = new();
        var result = Land(duel.hero, duel.foe, data).Single();
        // The numbers of the form act as percentages: 50 of 100 hit points and 10 of 20 attack
        // give 50 and 2. The unit had 60 of 100, and 60 percent of 50 is 30, a change of -30. Its
        // traits stay those of the base config, 2 and not 8.
        Assert.Equal((-30, 30, 50, 2), (result.value, duel.foe.currentHp, duel.foe.GetTotalStats().hp, duel.foe.GetTotalStats().attack));
        Assert.Equal(2u, duel.foe.GetTraitMask());
        Assert.NotNull(duel.foe.unitAI);

        EndTurn(duel.foe);
        // The share is carried back as well: 30 of 50 becomes 60 of 100.
        Assert.Equal((60, 100, 20), (duel.foe.currentHp, duel.foe.GetTotalStats().hp, duel.foe.GetTotalStats().attack));
        Assert.Same(duel.foe.baseUnitConfig, duel.foe.unitConfig);
    }

    /// <summary>A blessing does not merge with a skill: one of the two ends first.</summary>
    [Theory]
    [InlineData(9, 1, 50)]
    [InlineData(1, 9, 25)]
    public void OfTwoSpellsTheOneThatIsLeftGoesOn(int turnsOfFirst, int turnsOfSecond, float hpOfForm)
    {
        var (own, first, second) = (new UnitAI(), new UnitAI(), new UnitAI());
        duel.foe.SetAI(own);
        foreach (var (hp, turns, ai) in new[] { (50, turnsOfFirst, first), (25, turnsOfSecond, second) })
            foreach (var type in new[] { Polymorph, ForcedAI })
            {
                // Stackable keeps the two spells side by side; otherwise the second would merge
                // into the first.
                var data = Lasting(type, duration: turns, dynamic: 100, flags: SkillEffectFlags.Stackable);
                (data.linkedUnitConfig, data.linkedUnitAI) = (Arena.Config(hp, 10), ai);
                // The AI is numbered with the hit points of its form, so one expected number
                // checks both.
                ai.SetReferenceId(hp);
                Land(duel.hero, duel.foe, data);
            }

        // Ends the spell with one turn left. If that is the second, the form with 50 remains; if
        // it is the first, the one with 25 does. The unit was at full health, so it has all the
        // hit points of that form.
        EndTurn(duel.foe);
        Assert.Equal((hpOfForm, hpOfForm), (duel.foe.currentHp, duel.foe.GetTotalStats().hp));
        Assert.Equal((hpOfForm, hpOfForm), (duel.foe.unitAI!.referenceId, duel.foe.forcedActionAI!.referenceId));

        // Eight more turns make nine, enough for the longer spell; the unit's own AI and its 100
        // hit points return.
        for (var turn = 0; turn < 8; turn++) EndTurn(duel.foe);
        Assert.Equal((100, 100), (duel.foe.currentHp, duel.foe.GetTotalStats().hp));
        Assert.Equal((own, false), (duel.foe.unitAI, duel.foe.HasForcedAI()));
    }

    [Fact]
    public void ImposedAILastsAsLongAsItsEffect()
    {
        var data = Lasting(ForcedAI, duration: 1, dynamic: 100);
        data.linkedUnitAI = new();
        var effect = Attach<SkillEffectForcedAI>(duel.hero, duel.foe, data);
        Assert.True(duel.foe.IsForcedAITriggered());
        Assert.Same(effect, duel.foe.forcedActionAISource);
        EndTurn(duel.foe);
        Assert.False(duel.foe.HasForcedAI());
    }
}
