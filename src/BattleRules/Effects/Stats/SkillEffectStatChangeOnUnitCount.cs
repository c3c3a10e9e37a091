namespace BattleLib;

/// <summary>Follows the number of units during the battle, unless the data fixes it at the start.</summary>
public sealed class SkillEffectStatChangeOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectStatChangeOnCount(data, sender, target, origin)
{
    /// <summary>Named as the origin of the updates.</summary>
    public Skill? sourceSkill = FindSourceSkill(data, sender);
    public SkillEffectUnitCountRule countRule => (SkillEffectUnitCountRule)(int)skillEffectData.secondaryValue;

    public override int ComputeCount() => UnitCount.Of(this, countRule);
    public int GetCountForSide(IReadOnlyList<UnitSlot> unitList) => UnitCount.ForSide(this, countRule, unitList);

    public override LinkedUnitSkillResult? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType) =>
        skillEffectData.boolValue || ComputeCount() == currentCount ? null : ReportUpdate(sourceSkill);
}
