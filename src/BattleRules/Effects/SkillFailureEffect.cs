namespace BattleLib;

/// <summary>Tells which effect failed to land, and which attached effect is to blame.</summary>
public sealed class SkillFailureEffect(SkillEffect? failureCause, UnitSlot? failureSource, SkillEffectData failedData, UnitSlot sender, UnitSlot target,
    bool causeByOpposedEffect) : SkillEffectInstant(null, sender, target, false, null, false)
{
    public SkillEffect? failureCause = failureCause;

    /// <summary>Where the effect to blame is attached.</summary>
    public UnitSlot? failureSource = failureSource;
    public SkillEffectType originalSkillType = failedData.type;
    public bool causeByOpposedEffect = causeByOpposedEffect;

    public SkillEffectType GetOriginalSkillType() => originalSkillType;
    public SkillEffect? GetFailureCause() => failureCause;
    public void SetCausedByOpposedEffect(bool causeByOpposedEffect) => this.causeByOpposedEffect = causeByOpposedEffect;
    public bool IsCausedByOpposedEffect() => causeByOpposedEffect;
    public override SkillEffectResult Apply(UnitSlot target) => new(this);
}
