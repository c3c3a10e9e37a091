namespace BattleLib;

/// <summary>Base of the effects whose strength grows with a number of units.</summary>
public abstract class SkillEffectOnUnitCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    public int currentCount;
    public SkillEffectUnitCountRule countRule => (SkillEffectUnitCountRule)(int)skillEffectData.secondaryValue;

    public int ComputeCount() => UnitCount.Of(this, countRule);
    public int GetCountForSide(IReadOnlyList<UnitSlot> unitList) => UnitCount.ForSide(this, countRule, unitList);
}
