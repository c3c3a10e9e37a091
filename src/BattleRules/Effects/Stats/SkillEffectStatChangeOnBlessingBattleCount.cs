namespace BattleLib;

/// <summary>Grows with the battles that its blessing has lasted.</summary>
public sealed class SkillEffectStatChangeOnBlessingBattleCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectStatChangeOnCount(data, sender, target, origin)
{
    public override int ComputeCount() => skillEffectData.parentBlessing?.battleCount ?? 0;
}
