namespace BattleLib;

/// <summary>Turns the bearer into another unit, whose stats are percentages of its own.</summary>
public sealed class SkillEffectPolymorph(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    /// <summary>What this effect has made of the bearer.</summary>
    UnitConfig? form;
    UnitAI? aiOfForm;

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var result = Report();
        var unit = target.unit!;
        if (skillEffectData.linkedUnitConfig is not { } linkedConfig) return result;

        (form, aiOfForm) = (ScaledTo(unit.GetBaseUnitConfig(), linkedConfig), skillEffectData.linkedUnitAI?.Clone());
        Transform(unit, form, result);
        unit.SetAI(aiOfForm);
        return result;
    }

    static UnitConfig ScaledTo(UnitConfig own, UnitConfig form)
    {
        var scaled = form.Clone();
        scaled.traitMask = own.traitMask;
        scaled.classMask = own.classMask;
        scaled.baseStats.attack = MathF.Truncate(form.baseStats.attack * own.baseStats.attack / 100);
        scaled.baseStats.hp = Math.Max(1, MathF.Truncate(form.baseStats.hp * own.baseStats.hp / 100));
        return scaled;
    }

    /// <summary>The unit keeps its share of full health, and does not die of the change.</summary>
    static void Transform(Unit unit, UnitConfig? newConfig, SkillEffectResult result)
    {
        var hp = unit.GetCurrentHp();
        var hpBefore = unit.GetTotalStats().hp;
        unit.ChangeUnitConfig(newConfig);
        var newHp = MathF.Truncate(hp * unit.GetTotalStats().hp / Math.Max(1, hpBefore));
        if (newHp < 1 && hp >= 1) newHp = 1;
        result.value = newHp - hp;
        result.targetHPChange = AddHp(unit, result.value, Untouched);
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => newEffect is SkillEffectPolymorph ? Absorb(newEffect, true) : null;

    /// <summary>Under two spells the unit stays what one of them has made of it until both are over.</summary>
    public override void OnSkillRemoval()
    {
        var result = new SkillEffectResult(this);
        if (Bearer is { } unit && unit.GetUnitConfig() == form)
        {
            var other = FindOther<SkillEffectPolymorph>();
            Transform(unit, other?.form, result);
            unit.SetAI(other?.aiOfForm);
        }
        SendSkillEffectEnd(result);
    }
}
