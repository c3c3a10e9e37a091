namespace BattleLib;

/// <summary>Makes an ally join the attack.</summary>
public sealed class SkillEffectAssist(SkillEffectData skillEffectData, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
    : SkillEffect(skillEffectData, sender, target, false, baseSender, false)
{
    public override SkillEffectResult? Apply(UnitSlot target) => throw new NotImplementedException();
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => throw new NotImplementedException();
}
