namespace BattleLib;

public sealed class SkillEffectStatBoostOnAllyCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectStatChangeOnCount(data, sender, target, origin)
{
    /// <summary>Dead allies count too when they meet the conditions.</summary>
    public override int ComputeCount()
    {
        var rule = SkillEffectUnitCountRule.allUnits;
        if (skillEffectData.boolValue) rule |= SkillEffectUnitCountRule.countSelf;
        return UnitCount.ForSide(this, rule, senderSlot.player.GetUnitSlots(skillEffectData.lineType, true));
    }

    public override int GetMaxValue() => (int)skillEffectData.secondaryValue;
}
