using BattleLib;

namespace TinAndThread;

/// <summary>What one action takes from or gives to one unit, and how much of it has been shown.</summary>
public sealed class ActionValueTrack
{
    /// <summary>Hit points that it has really given the unit, or cost when negative, and that are not seen yet.</summary>
    public int changeToShow;

    int total, mitigedTotal, alreadyApplied;
    float totalWeight, currentAppliedPercentage;
    SkillEffectFlags flags;
    SkillFailureEffect? failureEffect;
    bool isCrit, failureApplied, wasShown;

    public bool IsFailure() => total == 0 && failureEffect is not null;
    public void FlagAsFailureApplied() => failureApplied = true;
    public bool FailureApplied() => failureApplied;
    public SkillFailureEffect? GetFailureEffect() => failureEffect;
    public void SetFailureEffect(SkillFailureEffect effect) => failureEffect = effect;
    public bool IsCrit() => isCrit;
    public bool AllIsApplied() => alreadyApplied == total;

    /// <summary>All of it has landed, be it nothing at all.</summary>
    public bool IsDone => wasShown && AllIsApplied();
    public bool IsIgnoringMitigations() => mitigedTotal < alreadyApplied;
    public int GetAlreadyApplied() => total - alreadyApplied;
    public void AddToMaxWeight(float weight) => totalWeight += weight;

    /// <summary>Where nothing else says how the hits weigh.</summary>
    public void ExpectWeight(float weight) => totalWeight = totalWeight == 0 ? weight : totalWeight;

    public SkillEffectFlags RebuildFlag() =>
        IsIgnoringMitigations() ? flags | SkillEffectFlags.IgnoreMitigations : flags & ~SkillEffectFlags.IgnoreMitigations;

    public int GetLeftToApply()
    {
        var left = total - alreadyApplied;
        alreadyApplied = total;
        return left;
    }

    /// <summary>What a hit changes that looks as if it changed so much. The last one brings the rest.</summary>
    public int TakeChange(float seen)
    {
        var change = AllIsApplied() ? changeToShow : Math.Clamp(changeToShow, -(int)seen, (int)seen);
        changeToShow -= change;
        return change;
    }

    public void IncreaseTotalValue(int value, SkillEffectFlags valueFlags, bool isCritical)
    {
        if (total == 0) flags = valueFlags;
        if (((flags ^ valueFlags) & SkillEffectFlags.BypassUndying) != 0)
            Log.Error("ActionValueTrack ERROR: we're merging damages froms effects bypassing undying and others that dont. This is not supported and will provoke errors");
        if ((valueFlags & SkillEffectFlags.IgnoreMitigations) == 0) mitigedTotal += value;
        total += value;
        isCrit |= isCritical;
    }

    /// <summary>The share that a hit of this weight delivers. What a shield may still stop comes first, apart from the rest.</summary>
    public int ApplyWeight(float percent)
    {
        wasShown = true;
        currentAppliedPercentage += percent;
        if (totalWeight == 0) totalWeight = percent;
        currentAppliedPercentage = Math.Min(currentAppliedPercentage, totalWeight);
        var target = (int)(currentAppliedPercentage * total / totalWeight);
        if (target > mitigedTotal && alreadyApplied < mitigedTotal) target = mitigedTotal;
        var amount = target - alreadyApplied;
        alreadyApplied = target;
        return amount;
    }
}
