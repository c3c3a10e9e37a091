/*
 * Checks when the conditions on an effect let it start or trigger, using three units that differ
 * in class, trait, hit points and effects. The constructor sets up the units, and xUnit runs it
 * anew for each case, so changes to them do not carry over. Each case puts one condition on an
 * effect and asks both checks, first with all units and then with one missing.
 */
using BattleLib;
using static BattleLib.SkillEffectConditionType;

namespace BattleRules.Tests.Skills;

public class ConditionTests
{
    readonly Unit source;
    readonly Unit effectTarget;
    readonly Unit skillTarget;

    /// <summary>Source: class 1, half its hit points. Effect target: class 2, trait 4, 29 %. Skill target: class 4, full, poisoned.</summary>
    public ConditionTests()
    {
        // Game mode 2 is what the gameMode cases test against: 3 contains that bit and passes, 4
        // does not, and 0 passes as well.
        var arena = new Arena(1, new() { gameMode = 2 });
        (source, effectTarget, skillTarget) = (arena.AddLeft(), arena.AddRight(), arena.AddRight());
        (source.unitConfig.classMask, effectTarget.unitConfig.classMask, skillTarget.unitConfig.classMask) = (1, 2, 4);
        effectTarget.unitConfig.traitMask = 4;
        (source.currentHp, effectTarget.currentHp) = (50, 29);
        // Only the skill target is poisoned, so the three HasEffect cases show which unit was
        // looked at.
        Effects.Duel.Land(source, skillTarget, Effects.Duel.Lasting(SkillEffectType.Poison));
    }

    /// <summary>
    /// Class and trait values are masks: 6 matches class 2, 1 does not. Hit point limits include
    /// the exact percentage, so 29 passes both above and below. A type without a meaning, 99,
    /// passes. The last argument is the team position, where -1 sets no restriction.
    /// </summary>
    [Theory]
    [InlineData(effectTargetUnitClass, 6, true)]
    [InlineData(effectTargetUnitClass, 1, false)]
    [InlineData(effectTargetUnitTrait, 4, true)]
    [InlineData(skillTargetUnitClass, 4, true)]
    [InlineData(skillTargetUnitTrait, 4, false)]
    [InlineData(sourceUnitClass, 1, true)]
    [InlineData(sourceUnitTrait, 1, false)]
    [InlineData(sourceHasEffect, (int)SkillEffectType.Poison, false)]
    [InlineData(effectTargetHasEffect, (int)SkillEffectType.Poison, false)]
    [InlineData(skillTargetHasEffect, (int)SkillEffectType.Poison, true)]
    [InlineData(sourceHPAboveEq, 50, true)]
    [InlineData(sourceHPAboveEq, 51, false)]
    [InlineData(sourceHPBelowEq, 50, true)]
    [InlineData(sourceHPBelowEq, 49, false)]
    [InlineData(effectTargetHPAboveEq, 29, true)]
    [InlineData(effectTargetHPBelowEq, 29, true)]
    [InlineData(skillTargetHPAboveEq, 100, true)]
    [InlineData(skillTargetHPBelowEq, 99, false)]
    [InlineData(skillTargetPlayerMinimumAliveUnits, 2, true)]
    [InlineData(skillTargetPlayerMinimumAliveUnits, 3, false)]
    [InlineData(gameMode, 0, true)]
    [InlineData(gameMode, 3, true)]
    [InlineData(gameMode, 4, false)]
    [InlineData(gameMode, 0, false, 1)]
    [InlineData(gameMode, 0, true, 0)]
    [InlineData((SkillEffectConditionType)99, 0, true)]
    public void ConditionsLookAtTheirUnit(SkillEffectConditionType type, int value, bool expected, int teamPos = -1)
    {
        var data = Arena.Effect(SkillEffectType.Damage);
        // Both checks get the same list, so any difference between them comes from the units
        // passed in.
        data.startConditions = data.triggerConditions = [new() { conditionType = type, conditionValue = value, teamPos = teamPos }];
        Assert.Equal(expected, data.IsStartConditionValidated(source, effectTarget, skillTarget));
        // Without a source the start check fails for every type, even those that look at another
        // unit.
        Assert.False(data.IsStartConditionValidated(null, effectTarget, skillTarget));

        // The unit needed is read from the name of the enum member, so renaming one changes what
        // is expected here. The undefined 99 prints as a number and needs neither target.
        var needsSkillTarget = type.ToString().StartsWith("skillTarget");
        var needsEffectTarget = type.ToString().StartsWith("effectTarget");
        // The trigger check receives no skill target, so conditions on that unit fail there even
        // when they hold at the start.
        Assert.Equal(expected && !needsSkillTarget, data.IsTriggerConditionValidated(source, effectTarget));
        Assert.Equal(expected && !needsSkillTarget && !needsEffectTarget, data.IsTriggerConditionValidated(source, null));
    }
}
