namespace BattleLib;

/// <summary>A heal, or the resurrection of a dead unit, which skips the modifiers of the one who receives it.</summary>
public sealed class SkillEffectHeal(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectInstant(data, sender, target, true, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        var heal = senderSlot.unit!.ApplyInflictedHealModifiers(finalValue);
        if (skillEffectData.type != SkillEffectType.Resurrect)
            heal = unit.ApplyReceivedHealModifiers(heal, skillEffectData.IsIgnoringMitigations());

        var result = Report(Math.Max(0, Rounding.Up(heal)));
        result.targetHPChange = AddHp(unit, result.value, 0);
        return result;
    }
}
