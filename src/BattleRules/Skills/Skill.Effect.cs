namespace BattleLib;

/// <summary>The central computation of the rules: whom one use of a skill reaches, what lands there, and what it provokes.</summary>
public sealed partial class Skill
{
    /// <param name="bypassSkillPrevention">The sender acts even when an effect would keep it from acting.</param>
    /// <param name="forcedTargets">When given, no other slot is reached.</param>
    /// <param name="ignoreCounters">No counters to the types of the effects.</param>
    /// <param name="allowPostActions">All units may react to the outcome.</param>
    /// <param name="baseSender">First source of a chain in which one skill launched another.</param>
    public SkillResult CalculateEffect(UnitSlot sender, UnitSlot target, bool bypassSkillPrevention, IReadOnlyList<UnitSlot>? forcedTargets,
        bool ignoreCounters, bool allowPostActions, UnitSlot? baseSender)
    {
        firstUsage = true;
        var result = new SkillResult { skill = this };
        if (!bypassSkillPrevention && sender.unit!.IsSkillLaunchPrevented(this, target.unit) is { } preventing)
        {
            result.status = SkillResultStatus.Prevented;
            result.statusSourceEffect = preventing;
            return result;
        }

        result.energyUnitOnAction = ultimateSkillEnergyGain * sender.unit!.ultimateEnergyMultiplier;
        var use = new SkillUse(this, result, sender, target, ignoreCounters || skillType == SkillType.Counter, baseSender);
        foreach (var data in skillEffectDatas)
        {
            if (data.canBeUseOnlyOneTime && data.isAlreadyUse) continue;
            if (data.canBeUseOnlyOneTime) data.NowItsUsed();

            var slots = data.GetTarget(sender, target);
            for (var i = 0; i < slots.Count; i++)
                if (forcedTargets is null || forcedTargets.Contains(slots[i]))
                    use.Reach(slots[i], data);
        }

        if (skillType != SkillType.Counter) use.CheckCountersOnSide();
        if (allowPostActions) sender.player.battle.CheckPostActionEffects(result, sender);
        return result;
    }
}
