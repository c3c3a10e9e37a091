namespace BattleLib;

/// <summary>A hit that heals the attacker by a share of the damage, whatever the shields of the target absorb.</summary>
public sealed class SkillEffectDrain(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectDirectHit(data, sender, target, origin)
{
    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        var sender = senderSlot.unit!;
        var damage = ComputeDamage(unit);
        var heal = sender.ApplyReceivedHealModifiers(damage * skillEffectData.secondaryValue, skillEffectData.IsIgnoringMitigations());

        var result = Report(damage, Rounding.Up(heal));
        result.isCrit = finalValueHasCrit;
        result.targetHPChange = AddHp(unit, -damage, skillEffectData.flags);
        result.sourceHPChange = AddHp(sender, result.secondaryValue, 0);
        return result;
    }
}
