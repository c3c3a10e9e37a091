namespace BattleLib;

/// <summary>Scales the damage of an assistant while it assists.</summary>
public sealed class SkillEffectAssistAttackModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectInstant(data, sender, target, false, origin, false)
{
    public override SkillEffectResult Apply(UnitSlot target) => Report(finalValue);

    /// <summary>The unit that assists takes it off.</summary>
    public override bool IsFinished() => false;

    public override float ApplyInflictedDamageModifiers(float currentValue, float originalValue) =>
        IsTriggered() ? skillEffectData.hardValue * currentValue : currentValue;
}
