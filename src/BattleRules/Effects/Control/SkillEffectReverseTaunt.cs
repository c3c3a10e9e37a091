namespace BattleLib;

/// <summary>Forces the bearer to target the unit that the sender aimed at last.</summary>
public class SkillEffectReverseTaunt(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectForcedTarget(data, sender, target, origin)
{
    public Unit? unitToFocus;

    protected override Unit? FindUnitToWatch() => unitToFocus = senderSlot.unit?.GetLastUnitTargeted();
    public Unit? GetFocusUnit() => IfStillForced(unitToFocus);
}
