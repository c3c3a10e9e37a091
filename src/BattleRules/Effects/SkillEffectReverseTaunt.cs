namespace BattleLib;

/// <summary>Forces the bearer to target the unit that the sender aimed at last.</summary>
public class SkillEffectReverseTaunt(SkillEffectData skillEffectData, UnitSlot sender, UnitSlot target, UnitSlot? baseSender)
    : SkillEffect(skillEffectData, sender, target, true, baseSender, false)
{
    public Unit? GetFocusUnit() => throw new NotImplementedException();
    public override SkillEffectResult? Apply(UnitSlot target) => throw new NotImplementedException();
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => throw new NotImplementedException();
}
