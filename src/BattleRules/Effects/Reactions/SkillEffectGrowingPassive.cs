/*
 * Deaths only raise nextStep; the next CheckSkillReactions sees that currentStep lags behind,
 * catches up and runs Apply through ReportUpdate. Apply keeps the attack and hit point bonuses in
 * currentModifiers, which CalulateStats adds to the stats, but writes the drain growth into the
 * skill's own effect data. Apply must have run once before deaths are heard, and EndOnRemoval
 * undoes both kinds of growth.
 */
namespace BattleLib;

/// <summary>Grows with every enemy that dies: first the attack, then the hit points, then the drains of the basic attack.</summary>
public sealed class SkillEffectGrowingPassive(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffectOnAnyDeath(data, sender, target, origin)
{
    const int AttackStep = 1, HpStep = 2, DrainStep = 3;

    /// <summary>The step applied; the first death leads to step 0, which changes nothing yet.</summary>
    public int currentStep = -1;

    /// <summary>The step reached.</summary>
    public int nextStep = -1;

    /// <summary>The shares of the drains from before they grew.</summary>
    public Dictionary<SkillEffectData, float> previousDrainValues = [];
    /// <summary>
    /// Holds whole bonuses, not the growth of one step; GrowHp reads the old one from here to find
    /// the difference.
    /// </summary>
    public UnitStats currentModifiers = new();

    /// <summary>The enemies counted already: one that dies twice counts once.</summary>
    public List<Unit> deadUnits = [];
    public Skill? sourceSkill = sender.unit?.GetSkillFromType(SkillType.Passive1);

    protected override bool NeedsSender => false;

    public override void OnAnyUnitDeath(UnitSlot unitSlot)
    {
        if (!IsBearerAlive || unitSlot.player == targetSlot.player || unitSlot.unit is not { } dead || deadUnits.Contains(dead)) return;
        nextStep++;
        deadUnits.Add(dead);
    }

    public override LinkedUnitSkillResult? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType)
    {
        if (currentStep == nextStep) return null;
        // Jumps straight to the step reached: two deaths between questions lead from 0 to 2 with a
        // single Apply.
        currentStep = nextStep;
        return ReportUpdate(sourceSkill);
    }

    public override SkillEffectResult Apply(UnitSlot target)
    {
        ListenToDeaths();
        var result = Report(currentStep);
        var unit = target.unit!;
        if (currentStep == 0) currentModifiers.Clear();
        if (currentStep >= AttackStep) GrowAttack(unit);
        if (currentStep >= HpStep) GrowHp(unit, result);
        if (currentStep >= DrainStep) GrowDrains(unit);
        return result;
    }

    void GrowAttack(Unit unit)
    {
        // Set, not added, so repeated calls do not stack: a hardValue of 0.1 and a base attack of
        // 205 give 21 each time.
        currentModifiers.attack = ShareOf(unit.GetBaseStats().attack);
        unit.SetAdditionalStatsUpdated();
    }

    void GrowHp(Unit unit, SkillEffectResult result)
    {
        var hpRatio = HpRatio(unit);
        var bonus = ShareOf(unit.GetBaseStats().hp);
        // With a share of 100, the first call changes the maximum by 100, and a later one by 0,
        // which leaves the hit points alone.
        var change = bonus - currentModifiers.hp;
        currentModifiers.hp = bonus;
        if (change != 0) FollowMaxHp(result, unit, hpRatio, change);
    }

    float ShareOf(float baseStat) => Rounding.Up(skillEffectData.hardValue * baseStat);

    void GrowDrains(Unit unit)
    {
        if (unit.GetSkillFromType(SkillType.ActionA) is not { } skill) return;
        foreach (var drain in skill.skillEffectDatas)
        {
            if (drain.type != SkillEffectType.Drain) continue;
            // TryAdd keeps the value from before the first growth, the one that EndOnRemoval must
            // put back.
            previousDrainValues.TryAdd(drain, drain.secondaryValue);
            // Unlike the stats, this adds up with each Apply from DrainStep on: 0.2 with a
            // hardValue of 0.1 becomes 0.3, then 0.4.
            drain.secondaryValue += skillEffectData.hardValue;
        }
    }

    public override void CalulateStats(UnitStats unitStats, UnitStats baseStats) => unitStats.Add(currentModifiers);

    protected override void EndOnRemoval()
    {
        foreach (var (drain, value) in previousDrainValues)
            drain.secondaryValue = value;
        previousDrainValues.Clear();
        // Cleared before EndMaxHpBonus, which must compare the hit points with a maximum that
        // lacks the bonus.
        currentModifiers.Clear();
        if (currentStep >= HpStep) EndMaxHpBonus();
        else Bearer?.SetAdditionalStatsUpdated();
    }

    public override void Override(SkillEffect skillEffect)
    {
        base.Override(skillEffect);
        sourceSkill = senderSlot.unit?.GetSkillFromType(SkillType.Passive1);
    }

    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) =>
        newEffect is SkillEffectGrowingPassive
            ? Absorb(newEffect, newEffect.skillEffectData.hardValue > skillEffectData.hardValue)
            : null;

    /// <summary>The hit points follow the new shape by themselves.</summary>
    public override void OnUnitBaseStatChanged()
    {
        if (Bearer is not { } unit) return;
        // Shares depend on the base stats, so they are taken anew, but only for steps already
        // reached.
        if (currentStep >= AttackStep) currentModifiers.attack = ShareOf(unit.GetBaseStats().attack);
        if (currentStep >= HpStep) currentModifiers.hp = ShareOf(unit.GetBaseStats().hp);
    }
}
