/*
 * Puts a linked AI on the bearer and names itself as its source. On removal it hands over to
 * another effect of this kind, or clears the forced AI if there is none.
 */
namespace BattleLib;

/// <summary>Hands turns of the bearer to another AI, by chance.</summary>
public sealed class SkillEffectForcedAI(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        Impose(target.unit!);
        return Report();
    }

    /// <summary>
    /// The clone gives the unit an AI instance of its own.
    /// </summary>
    void Impose(Unit unit) => unit.SetForcedAI(skillEffectData.linkedUnitAI?.Clone(), skillEffectData.dynamicValue, this);

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => newEffect is SkillEffectForcedAI ? Absorb(newEffect, true) : null;

    public override void OnSkillRemoval()
    {
        base.OnSkillRemoval();
        // When another effect has become the source, removing this one must leave that effect's AI
        // alone.
        if (Bearer is not { } unit || unit.forcedActionAISource != this) return;
        if (FindOther<SkillEffectForcedAI>() is { } other) other.Impose(unit);
        else unit.SetForcedAI(null, 0, null);
    }
}
