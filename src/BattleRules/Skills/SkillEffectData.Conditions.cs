/*
 * Decides whether the conditions of an effect hold for the units concerned. SkillUse.CanReach asks
 * for the start conditions before an effect is rolled; the trigger conditions pass through the
 * same check. IsConditionValidated stops at the first condition that fails, and Holds judges a
 * single one, relying on null to make a test about an absent unit fail.
 */
namespace BattleLib;

public sealed partial class SkillEffectData
{
    public bool IsStartConditionValidated(Unit? source, Unit? effectTarget, Unit? skillTarget) =>
        IsConditionValidated(source, effectTarget, skillTarget, startConditions);

    /// <summary>
    /// No skill target is known here, so a trigger condition of a skillTarget kind is never met.
    /// </summary>
    public bool IsTriggerConditionValidated(Unit? source, Unit? effectTarget) =>
        IsConditionValidated(source, effectTarget, null, triggerConditions);

    /// <summary>All conditions must hold. One about a unit that is absent does not.</summary>
    public static bool IsConditionValidated(Unit? source, Unit? effectTarget, Unit? skillTarget, List<SkillEffectCondition>? conditions)
    {
        // Comes before the check for null conditions, so that without a source even an effect with
        // no conditions is refused.
        if (source is null) return false;
        if (conditions is null) return true;
        foreach (var condition in conditions)
            if (!Holds(condition, source, effectTarget, skillTarget))
                return false;
        return true;
    }

    static bool Holds(SkillEffectCondition condition, Unit source, Unit? effectTarget, Unit? skillTarget)
    {
        var value = condition.conditionValue;
        // Both HP kinds include the border: with 50 of 200 hit points and a value of 25, CompareHp
        // gives 50 * 100 - 200 * 25 = 0, which meets Above and Below alike. A gameMode value of 0
        // accepts every mode, whereas a class or trait mask of 0 matches nothing.
        return condition.conditionType switch
        {
            SkillEffectConditionType.effectTargetUnitClass => Shares(effectTarget?.GetClassMask(), value),
            SkillEffectConditionType.effectTargetUnitTrait => Shares(effectTarget?.GetTraitMask(), value),
            SkillEffectConditionType.skillTargetUnitClass => Shares(skillTarget?.GetClassMask(), value),
            SkillEffectConditionType.skillTargetUnitTrait => Shares(skillTarget?.GetTraitMask(), value),
            SkillEffectConditionType.sourceUnitClass => Shares(source.GetClassMask(), value),
            SkillEffectConditionType.sourceUnitTrait => Shares(source.GetTraitMask(), value),

            SkillEffectConditionType.sourceHasEffect => source.HasEffect((SkillEffectType)value),
            SkillEffectConditionType.effectTargetHasEffect => effectTarget?.HasEffect((SkillEffectType)value) == true,
            SkillEffectConditionType.skillTargetHasEffect => skillTarget?.HasEffect((SkillEffectType)value) == true,

            SkillEffectConditionType.sourceHPAboveEq => CompareHp(source, value) >= 0,
            SkillEffectConditionType.sourceHPBelowEq => CompareHp(source, value) <= 0,
            SkillEffectConditionType.effectTargetHPAboveEq => CompareHp(effectTarget, value) >= 0,
            SkillEffectConditionType.effectTargetHPBelowEq => CompareHp(effectTarget, value) <= 0,
            SkillEffectConditionType.skillTargetHPAboveEq => CompareHp(skillTarget, value) >= 0,
            SkillEffectConditionType.skillTargetHPBelowEq => CompareHp(skillTarget, value) <= 0,

            SkillEffectConditionType.skillTargetPlayerMinimumAliveUnits => skillTarget?.GetPlayer().GetAliveUnitsCount() >= value,
            SkillEffectConditionType.gameMode => (value == 0 || Shares(source.GetPlayer().GameMode, value))
                && (condition.teamPos < 0 || condition.teamPos == source.TeamPos),
            _ => true,
        };
    }

    /// <summary>
    /// One common bit is enough: mask 6 and value 4 give 4. A null mask stays null through the
    /// &amp;, and null &gt; 0 is false.
    /// </summary>
    static bool Shares(uint? mask, int value) => (mask & (uint)value) > 0;

    /// <summary>The hit points against a percentage of the maximum; null, which meets no comparison, without a unit.</summary>
    static float? CompareHp(Unit? unit, int percent) => unit?.GetCurrentHp() * 100 - unit?.GetTotalStats().hp * percent;
}
