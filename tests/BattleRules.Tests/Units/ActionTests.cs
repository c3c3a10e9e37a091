/*
 * Follows a unit through its turns: how often it may act, when a skill is ready again, what an
 * ultimate costs, and when passives take effect. The cases put units into an Arena, call StartTurn
 * and UseSkill or the methods for passives, and then read hit points, energy, cooldowns or the
 * list of results. The order of these calls matters, since the start of a turn counts cooldowns
 * down and the use of a skill sets them.
 */
using BattleLib;
using static BattleRules.Tests.Arena;

namespace BattleRules.Tests.Units;

public class ActionTests
{
    static Skill Attack(SkillType type = SkillType.ActionA, float damage = 10) =>
        Skill(type, UnitActionTargetSide.Opponent, Effect(SkillEffectType.Damage, damage));

    [Fact]
    public void AUnitHasOneActionUnlessItGetsMore()
    {
        var arena = new Arena();
        var (unit, target) = (arena.AddLeft(skills: Attack()), arena.AddRight());
        arena.battle.StartTurn(out _);
        Assert.Same(target.unitSlot, unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _));
        // The one action of the turn is gone, so the use is refused with null; force gets past
        // that.
        Assert.Null(unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _));
        Assert.NotNull(unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _, force: true));
        unit.AddAllowedActions(1);
        Assert.False(unit.HasPlayed());
        Assert.NotNull(unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _));
        // Three of the four uses went through, hence 100 - 3 * 10 = 70. The refused one did no
        // damage, and the forced one did not eat up the action added later.
        Assert.Equal(70, target.currentHp);
    }

    [Fact]
    public void ACooldownKeepsTheSkillOutOfThatManyTurns()
    {
        var arena = new Arena();
        var skill = Attack();
        skill.cooldown = 2;
        var (unit, target) = (arena.AddLeft(skills: skill), arena.AddRight());
        var uses = new List<bool>();
        for (var turn = 0; turn < 7; turn++)
        {
            // After the use in turn 0 the cooldown of 2 stands at 3. The starts of turns 1, 2 and
            // 3 bring it to 2, 1 and 0, so the skill is ready again in turn 3.
            unit.StartTurn(out _);
            uses.Add(unit.CanUseSkill(SkillType.ActionA));
            unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _);
        }
        Assert.Equal([true, false, false, true, false, false, true], uses);
    }

    /// <summary>
    /// In the first row the gauge of 10 is emptied and gains 2, so it ends at 2 and the result
    /// reports 2 - 10 = -8. Fear leaves all 10 in place and reports 0, yet there is still a result
    /// to read.
    /// </summary>
    [Theory]
    [InlineData(false, 1, 2, -8)]
    [InlineData(false, 2, 8, -6)]
    [InlineData(true, 1, 10, 0)]
    public void AnUltimateSpendsTheGaugeUnlessItIsPrevented(bool afraid, float multiplier, float energyAfter, float reported)
    {
        var arena = new Arena();
        var skill = Attack(SkillType.Ultimate);
        skill.ultimateSkillEnergyGain = 2;
        var (unit, target) = (arena.AddLeft(skills: skill), arena.AddRight());
        unit.AddUltimateSkillEnergy(10);
        if (afraid) Attach(unit, Effect(SkillEffectType.Fear, secondary: 1, duration: 3));
        // Set after the gauge is filled, so that the multiplier cannot act on those 10.
        unit.ultimateEnergyMultiplier = multiplier;

        unit.UseSkill(SkillType.Ultimate, target.unitSlot!, out var result);
        Assert.Equal(afraid ? SkillResultStatus.Prevented : SkillResultStatus.Success, result!.status);
        Assert.Equal((energyAfter, reported), (unit.ultimateSkillEnergy, result.energyUnitOnAction));
    }

    [Theory]
    [InlineData(false, false, false, false, false)]
    [InlineData(true, false, false, true, true)]
    [InlineData(true, false, true, false, false)]
    [InlineData(false, true, true, false, true)]
    [InlineData(false, true, false, true, false)]
    public void AUsedPassiveComesAgainOnlyWithTheWaveItWaitsFor(bool onOpponents, bool onRespawn, bool playerComes, bool opponentComes, bool expected)
    {
        var arena = new Arena();
        var passive = Skill(SkillType.Passive1, UnitActionTargetSide.Self, Effect(SkillEffectType.Heal, 1, target: SkillEffectTarget.Self));
        passive.reapplyOnNewOpponentWave = onOpponents;
        passive.restartOnRespawn = onRespawn;
        var unit = arena.AddLeft(skills: passive);
        // A passive not used so far takes effect without any new wave. The second call is the one
        // the table is about: reapplyOnNewOpponentWave answers to opponents alone, and
        // restartOnRespawn to the player's own wave alone.
        Assert.Single(unit.ApplyPassivesNewWave(UnitActionTargetSide.Self, false, false));
        Assert.Equal(expected, unit.ApplyPassivesNewWave(UnitActionTargetSide.Self, playerComes, opponentComes).Count == 1);
    }

    [Fact]
    public void PassivesTakeEffectSideBySideAndByPriority()
    {
        var arena = new Arena();
        Skill Passive(SkillType type, UnitActionTargetSide side, int priority, int id) =>
            new(id, [Effect(SkillEffectType.Heal, 1, target: SkillEffectTarget.Self)]) { skillType = type, targetSide = side, passivePriority = priority };
        arena.AddLeft(skills: [Passive(SkillType.Passive1, UnitActionTargetSide.Opponent, 0, 1), Passive(SkillType.Passive2, UnitActionTargetSide.Self, 0, 2)]);
        arena.AddRight(skills: [Passive(SkillType.Passive1, UnitActionTargetSide.Both, 0, 3), Passive(SkillType.Passive2, UnitActionTargetSide.Both, 4, 4)]);
        arena.battle.ApplyPassivesEffects(out var results, null);
        // Skill 4 leads by its priority of 4. The other three share priority 0 and follow by side:
        // Both, then Self, then Opponent, although 1 is listed before 2 on the same unit.
        Assert.Equal([4, 3, 2, 1], results.Select(result => result.skill!.skillId));
    }

    [Fact]
    public void ATransformedUnitKeepsTheCooldownsOfSharedSkills()
    {
        var arena = new Arena();
        var skill = Attack();
        skill.cooldown = 3;
        var (unit, target) = (arena.AddLeft(skills: skill), arena.AddRight());
        // Copied before the skill is used, so its own cooldown is still 0 and the 4 seen below
        // must have been carried over by the change of form.
        var otherForm = unit.unitConfig.Clone();
        unit.StartTurn(out _);
        unit.UseSkill(SkillType.ActionA, target.unitSlot!, out _);

        unit.ChangeUnitConfig(otherForm);
        Assert.Equal(4, otherForm.actionSkills[0]!.currentCooldownValue);
        // The new turn takes the cooldown from 4 to 3 in the other form, and the change with null
        // has to keep that 3.
        unit.StartTurn(out _);
        unit.ChangeUnitConfig(null);
        Assert.Equal(3, unit.GetSkillFromType(SkillType.ActionA)!.currentCooldownValue);
    }

    [Fact]
    public void ACopiedConfigurationStartsWithAnEmptyGauge()
    {
        var config = Config();
        config.initialGaugeValue = 5;
        // The copy drops the starting value, while a unit made from the configuration itself
        // begins with 5.
        Assert.Equal(0, config.Clone().initialGaugeValue);
        Assert.Equal(5, new Unit(new(new()), config).ultimateSkillEnergy);
    }

    /// <summary>
    /// The unit is both sender and bearer, so no second unit is needed to put an effect on it.
    /// </summary>
    static void Attach(Unit unit, SkillEffectData data) =>
        unit.AttachSkillEffect(SkillEffectBuilder.Build(data, unit.unitSlot!, unit.unitSlot!, null)!);
}
