namespace BattleLib;

/// <summary>Turns the bearer into another unit, whose stats are percentages of its own.</summary>
public sealed class SkillEffectPolymorph(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var result = Report();
        var unit = target.unit!;
        if (skillEffectData.linkedUnitConfig is not { } form) return result;

        Transform(unit, ScaledTo(unit.GetBaseUnitConfig(), form), result);
        unit.SetAI(skillEffectData.linkedUnitAI?.Clone());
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

    public override void OnSkillRemoval()
    {
        var result = new SkillEffectResult(this);
        if (Bearer is { } unit)
        {
            Transform(unit, null, result);
            unit.SetAI(null);
        }
        SendSkillEffectEnd(result);
    }
}
