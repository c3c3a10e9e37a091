/*
 * Has the base class watch the sender, whose death removes the taunt; asking for the taunter also
 * ends the effect if the sender is gone or dead.
 */
namespace BattleLib;

/// <summary>Forces the bearer to target the sender.</summary>
public class SkillEffectTaunt(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectForcedTarget(data, sender, target, origin)
{
    protected override Unit? FindUnitToWatch() => senderSlot.unit;
    public UnitSlot? GetTaunterUnit() => IfStillForced(senderSlot.unit) is null ? null : senderSlot;
}
