/*
 * Apply keeps the new bonus in currentAddedHp and lets the current hit points follow the
 * difference, while CalulateStats adds the stored bonus to the hp stat.
 */
namespace BattleLib;

/// <summary>Raises the maximum hit points.</summary>
public sealed class SkillEffectHp(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    /// <summary>What the effect adds to the maximum now.</summary>
    public float currentAddedHp;

    protected override bool NeedsSender => false;

    public override SkillEffectResult Apply(UnitSlot target)
    {
        var unit = target.unit!;
        // Read before currentAddedHp changes, because FollowMaxHp needs the share of health under
        // the old maximum.
        var hpRatio = HpRatio(unit);
        ComputeFinalValue();
        // Only the difference is reported: 30 after an earlier 20 gives 10.
        var result = Report(Rounding.Up(finalValue - currentAddedHp));
        currentAddedHp = finalValue;
        FollowMaxHp(result, unit, hpRatio, result.value);
        return result;
    }

    public override void CalulateStats(UnitStats unitStats, UnitStats baseStats) => unitStats.hp += Rounding.Up(currentAddedHp);

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectHp ? Absorb(newEffect, IsOutlastedBy(newEffect) || finalValue != newEffect.finalValue) : null;

    public override void OnSkillRemoval()
    {
        // Zeroed first, so that EndMaxHpBonus measures the excess over a maximum without the
        // bonus.
        currentAddedHp = 0;
        EndMaxHpBonus();
    }

    public override void OnUnitBaseStatChanged()
    {
        ComputeFinalValue();
        currentAddedHp = finalValue;
    }
}
