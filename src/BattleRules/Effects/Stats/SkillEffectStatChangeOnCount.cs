namespace BattleLib;

/// <summary>Changes one stat of its bearer, the more the higher a count is.</summary>
public abstract class SkillEffectStatChangeOnCount(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    /// <summary>The count that was applied last.</summary>
    public int currentCount;
    public UnitStats currentModifiers = new();

    protected override bool NeedsSender => false;

    public abstract int ComputeCount();

    /// <summary>Bounds what the count makes of the values, when at least 1.</summary>
    public virtual int GetMaxValue() => -1;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        currentCount = ComputeCount();
        var result = Report(currentCount);
        var unit = target.unit!;
        var stat = skillEffectData.dynamicStat;
        var modifier = ComputeModifier(unit);
        if (stat == Stats.MaxHp)
        {
            var hpRatio = HpRatio(unit);
            var change = modifier - currentModifiers.hp;
            currentModifiers.hp = modifier;
            if (change != 0) FollowMaxHp(result, unit, hpRatio, change);
        }
        else
        {
            currentModifiers[stat] = modifier;
            unit.SetAdditionalStatsUpdated();
        }
        return result;
    }

    float ComputeModifier(Unit unit) =>
        Rounding.Up(Capped(skillEffectData.hardValue) + Capped(skillEffectData.dynamicValue) * unit.GetBaseStats()[skillEffectData.dynamicStat]);

    float Capped(float valuePerCount)
    {
        var value = valuePerCount * currentCount;
        var maximum = GetMaxValue();
        return maximum >= 1 ? Math.Min(value, maximum) : value;
    }

    public override void CalulateStats(UnitStats unitStats, UnitStats baseStats) => unitStats.Add(currentModifiers);

    /// <summary>An effect that took over another one may have raised two stats: both bonuses end.</summary>
    public override void OnSkillRemoval()
    {
        var raisedHp = skillEffectData.dynamicStat == Stats.MaxHp || currentModifiers.hp != 0;
        currentModifiers.Clear();
        if (raisedHp) EndMaxHpBonus();
        else Bearer?.SetAdditionalStatsUpdated();
    }

    /// <summary>The hit points follow the new shape by themselves.</summary>
    public override void OnUnitBaseStatChanged()
    {
        if (Bearer is { } unit) currentModifiers[skillEffectData.dynamicStat] = ComputeModifier(unit);
    }

    /// <summary>Effects of one kind on the same stat add up. One on another stat is dropped, or takes this one's place when it brings more.</summary>
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect)
    {
        var (mine, newer) = (skillEffectData, newEffect.skillEffectData);
        if (newEffect.GetType() != GetType() || newer.dynamicStat == mine.dynamicStat) return null;
        return Absorb(newEffect, mine.duration < newer.duration || mine.hardValue != newer.hardValue || mine.dynamicValue != newer.dynamicValue);
    }
}
