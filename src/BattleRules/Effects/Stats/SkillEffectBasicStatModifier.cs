namespace BattleLib;

/// <summary>Raises or lowers one stat, as long as its conditions hold.</summary>
public sealed class SkillEffectBasicStatModifier(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin, Stats modifiedStat)
    : SkillEffect(data, sender, target, false, origin, false)
{
    public Stats modifiedStat = modifiedStat;

    public override SkillEffectResult Apply(UnitSlot target) => Report(finalValue);

    public override void CalulateStats(UnitStats unitStats, UnitStats baseStats)
    {
        if (IsTriggered()) unitStats[modifiedStat] += finalValue;
    }

    /// <summary>A sender may leave the field, and any condition may begin or cease to hold.</summary>
    public override bool AreStatsConditional => senderSlot != Bearer?.unitSlot || skillEffectData.triggerConditions is { Count: > 0 };

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectBasicStatModifier newer && newer.modifiedStat == modifiedStat
            ? Absorb(newer, IsOutlastedBy(newer) || finalValue != newer.finalValue)
            : null;

    public override void OnUnitBaseStatChanged() => ComputeFinalValue();
}
