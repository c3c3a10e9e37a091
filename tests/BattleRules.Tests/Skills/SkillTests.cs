/*
 * Pins down how a skill turns its list of effects into results when a hero faces a foe. Cases that
 * need an outcome go through Use, which calls CalculateEffect directly with the hero as sender and
 * so needs no turn and no allowed action. xUnit makes a new instance of the class for each case,
 * so the duel starts afresh, while energy and attached effects carry over between two uses within
 * a case.
 */
using BattleLib;
using BattleRules.Tests.Effects;
using static BattleLib.SkillEffectType;
using static BattleRules.Tests.Effects.Duel;

namespace BattleRules.Tests.Skills;

public class SkillTests
{
    readonly Duel duel = new(new() { ultimateEnergyOnDeath = 2, ultimateEnergyOnHit = 1 });

    static Skill Skill(SkillType type, params SkillEffectData[] effects) => Arena.Skill(type, UnitActionTargetSide.Opponent, effects);

    SkillResult Use(Skill skill, Unit on, IReadOnlyList<UnitSlot>? forcedTargets = null) =>
        skill.CalculateEffect(duel.hero.unitSlot!, on.unitSlot!, true, forcedTargets, false, false, null);

    [Fact]
    public void StunsComeFirstAndAllElseKeepsItsOrder()
    {
        SkillEffectData[] effects = [Arena.Effect(Damage), Arena.Effect(Stun, 1), Arena.Effect(Heal), Arena.Effect(Stun, 2)];
        // The stuns at 1 and 3 move to the front in their own order, then 0 and 2 follow in
        // theirs.
        SkillEffectData[] expected = [effects[1], effects[3], effects[0], effects[2]];
        var skill = Skill(SkillType.ActionA, effects);
        Assert.Equal(expected, skill.skillEffectDatas);
        Assert.Equal(expected, skill.Clone().skillEffectDatas);
        Assert.Equal(skill.modelRefId, skill.Clone().modelRefId);
        Assert.NotEqual(skill.modelRefId, Skill(SkillType.ActionA).modelRefId);
    }

    [Theory]
    [InlineData(SkillType.ActionA, 0, 0)]
    [InlineData(SkillType.ActionA, 2, 3)]
    [InlineData(SkillType.Counter, 2, 2)]
    public void CooldownSparesTheTurnOfUseExceptForCounters(SkillType type, int cooldown, int expected)
    {
        // An action's cooldown of 2 becomes 3, because the start of a turn takes one off, while a
        // counter's stays 2 and 0 stays 0. Taking off 9 stops at 0.
        var skill = Skill(type);
        skill.cooldown = cooldown;
        skill.StartCooldown();
        Assert.Equal(expected, skill.currentCooldownValue);
        skill.decreaseCurrentCooldownValue(9);
        Assert.Equal(0, skill.currentCooldownValue);
    }

    [Theory]
    [InlineData(UnitActionTargetSide.ActionDefault, SkillType.ActionA, UnitActionTargetSide.Opponent)]
    [InlineData(UnitActionTargetSide.ActionDefault, SkillType.ActionB, UnitActionTargetSide.Self)]
    [InlineData(UnitActionTargetSide.Both, SkillType.ActionB, UnitActionTargetSide.Both)]
    public void DefaultSideFollowsFromTheKind(UnitActionTargetSide side, SkillType type, UnitActionTargetSide expected) =>
        Assert.Equal(expected, Arena.Skill(type, side).GetSkillTargetSideNoDefault());

    [Fact]
    public void TwoHitsGiveEnergyOnceAndAKillFeedsTheKiller()
    {
        var hits = Use(Skill(SkillType.ActionA, Arena.Effect(Damage, 10), Arena.Effect(Drain, 10)), duel.foe);
        // Both hits land in one entry for the foe, and its energy rises by 1 for the whole use,
        // not by 1 for each hit.
        Assert.Equal(2, Assert.Single(hits.unitEffects).skillEffectResults.Count);
        Assert.Equal((1, 0), (duel.foe.ultimateSkillEnergy, duel.hero.ultimateSkillEnergy));

        duel.hero.ultimateEnergyMultiplier = 2;
        var kill = Use(Skill(SkillType.ActionA, Arena.Effect(Damage, 100), Arena.Effect(Damage, 100)), duel.foe);
        // The kill is worth 2, which the hero's multiplier doubles to 4. The second hit finds the
        // foe already dead and adds no result.
        Assert.Equal((4, 4), (duel.hero.ultimateSkillEnergy, kill.energyUnitOnKill[duel.hero]));
        Assert.Single(kill.unitEffects[0].skillEffectResults);
    }

    [Fact]
    public void OneTimeEffectIsSpentByTheFirstUseOfAnyClone()
    {
        var skill = Skill(SkillType.ActionA, Arena.Effect(Damage, 10, once: true, target: SkillEffectTarget.RandomDeadAlly));
        var clone = skill.Clone();
        Use(skill, duel.foe);
        // The first use has spent the effect while looking for a dead ally. Aiming it at the foe
        // now ensures that the clone comes back empty for that reason and not for want of a
        // target.
        skill.skillEffectDatas[0].target = SkillEffectTarget.SelectedEnnemy;
        Assert.Empty(Use(clone, duel.foe).unitEffects);
    }

    [Fact]
    public void ForcedTargetsShutAllOthersOut()
    {
        // The counter serves as a witness: a foe outside the forced targets takes no damage and
        // must not note the hero as somebody to strike back at.
        Land(duel.foe, duel.foe, Lasting(Counter, 0, 1));
        Assert.Empty(Use(Skill(SkillType.ActionA, Arena.Effect(Damage, 10)), duel.foe, [duel.hero.unitSlot!]).unitEffects);
        Assert.Empty(((SkillEffectCounter)duel.foe.attachedSkillEffects[0]).validCounterTargets);
    }

    [Theory]
    [InlineData(UnitTypeFlag.OWNED, BattleLib.Skill.SkillInfoFlags.CannotTargetOwnedUnit, SkillType.ActionA, 0)]
    [InlineData(UnitTypeFlag.MERCENARY, BattleLib.Skill.SkillInfoFlags.CannotTargetMercenary, SkillType.ActionA, 0)]
    [InlineData(UnitTypeFlag.MERCENARY, BattleLib.Skill.SkillInfoFlags.CannotTargetOwnedUnit, SkillType.ActionA, 1)]
    [InlineData(UnitTypeFlag.SUMMON, BattleLib.Skill.SkillInfoFlags.Distance, SkillType.Passive1, 0)]
    [InlineData(UnitTypeFlag.SUMMON, BattleLib.Skill.SkillInfoFlags.Distance, SkillType.ActionA, 1)]
    public void SomeUnitsAreSpared(UnitTypeFlag unit, Skill.SkillInfoFlags flags, SkillType type, int expected)
    {
        duel.foe.typeFlags = unit;
        var skill = Skill(type, Arena.Effect(Damage, 10));
        skill.flags = flags;
        Assert.Equal(expected, Use(skill, duel.foe).unitEffects.Count);
        skill.applyOnSummonUnit = true;
        // The switch matters to summoned units, which passives otherwise spare; owned units and
        // mercenaries keep their expected count.
        Assert.Equal(unit == UnitTypeFlag.SUMMON ? 1 : expected, Use(skill, duel.foe).unitEffects.Count);
    }

    [Fact]
    public void BlessingReachesLinkedSkillsAndStopsAtACircle()
    {
        var warnings = new List<string>();
        BattleLog.OnWarning = warnings.Add;
        var (first, second) = (Skill(SkillType.Passive1, Arena.Effect(Counter)), Skill(SkillType.Counter, Arena.Effect(Counter)));
        first.skillEffectDatas[0].linkedSkill = second;
        var blessing = new Blessing(first, 0, "", 0);
        Assert.Equal((blessing, blessing), (second.parentBlessing, second.skillEffectDatas[0].parentBlessing));
        Assert.Empty(warnings);

        // Now first leads to second and second back to first. Handing down the blessing must reach
        // second and then end with a single warning.
        second.skillEffectDatas[0].linkedSkill = first;
        blessing = new(first, 0, "", 0);
        // The hook is static and outlives this test, so it is taken off before the last checks,
        // which may throw.
        BattleLog.OnWarning = null;
        Assert.Same(blessing, second.parentBlessing);
        Assert.Single(warnings);
    }
}
