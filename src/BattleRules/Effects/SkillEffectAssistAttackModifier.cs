namespace BattleLib;

/// <summary>Scales the damage of an assistant while it assists.</summary>
public sealed class SkillEffectAssistAttackModifier(SkillEffectData skillEffectData, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
    : SkillEffect(skillEffectData, sender, target, false, baseSender, false)
{
    public override SkillEffectResult? Apply(UnitSlot target) => throw new NotImplementedException();
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => throw new NotImplementedException();
}
