namespace BattleLib;

/// <summary>Acts once. When attached all the same, it neither counts down nor merges: it stays until something removes it.</summary>
public abstract class SkillEffectInstant(SkillEffectData? data, UnitSlot sender, UnitSlot target, bool includeAdditionalStats, UnitSlot? origin, bool canCrit)
    : SkillEffect(data, sender, target, includeAdditionalStats, origin, canCrit)
{
    public override SkillEffectResult? ApplyEndTurn(UnitSlot target) => null;
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => null;
}
