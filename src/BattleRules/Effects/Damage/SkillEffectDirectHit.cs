namespace BattleLib;

/// <summary>Takes hit points at once; may be critical.</summary>
public abstract class SkillEffectDirectHit(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectInstant(data, sender, target, true, origin, true)
{
    /// <summary>The damage as it arrives at the shields of the target.</summary>
    protected float ComputeDamage(Unit target)
    {
        var damage = senderSlot.unit!.ApplyInflictedDamageModifiers(finalValue);
        damage = target.ApplyReceivedDamageModifiers(damage, skillEffectData.IsIgnoringMitigations());
        return Math.Max(0, Rounding.Up(target.ApplyReceivedDamageModifiersBypassingIgnoreMitigation(damage)));
    }
}
