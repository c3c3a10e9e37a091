namespace BattleLib;

/// <summary>What happened in one slot.</summary>
public sealed class UnitEffect(UnitSlot unitSlot)
{
    public UnitSlot unitSlot = unitSlot;

    /// <summary>In the order in which the effects were applied. In turn results an entry is null when an attached effect had nothing to report.</summary>
    public List<SkillEffectResult?> skillEffectResults = [];
}
