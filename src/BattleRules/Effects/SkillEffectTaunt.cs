namespace BattleLib;

/// <summary>Forces the bearer to target the sender.</summary>
public class SkillEffectTaunt(SkillEffectData skillEffectData, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
    : SkillEffect(skillEffectData, sender, target, true, baseSender, false)
{
    public UnitSlot? GetTaunterUnit() => throw new NotImplementedException();
    public override SkillEffectResult? Apply(UnitSlot target) => throw new NotImplementedException();
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => throw new NotImplementedException();
}
