namespace BattleLib;

/// <summary>
/// A landed effect: it acts once on a slot, or stays attached to a unit that consults it at each phase of the battle.
/// Every question has a neutral answer here; each kind overrides the few it needs.
/// </summary>
public abstract partial class SkillEffect : IComparable<SkillEffect>
{
    public Action<SkillEffectResult>? OnSkillEffectEnd;
    public Action<SkillEffectResult?>? OnSkillEffectOverride;

    /// <summary>Only the record of a failure has none.</summary>
    public SkillEffectData skillEffectData;
    public UnitSlot senderSlot;
    public UnitSlot targetSlot;

    /// <summary>Set once attached. The bearer may leave the field, and its slot go to another unit, while the effect stays with it.</summary>
    internal Unit? attachedTo;

    /// <summary>First source when one skill launched another.</summary>
    public UnitSlot? baseSender;
    public float finalValue;
    public bool finalValueHasCrit;
    public int remainingTurn;
    public bool includeAdditionalStats;
    public bool useElementalForFinalValue;

    /// <summary>Place among the effects of a unit, lowest first.</summary>
    public int priority;

    /// <summary>Types that this effect resists and removes, with the chance in percent; null when there are none.</summary>
    public Dictionary<SkillEffectType, float>? incompatibleEffects;
    public bool canCrit;

    protected SkillEffect(SkillEffectData? data, UnitSlot sender, UnitSlot target, bool includeAdditionalStats, UnitSlot? baseSender, bool canCrit)
    {
        skillEffectData = data!;
        senderSlot = sender;
        targetSlot = target;
        this.baseSender = baseSender;
        this.includeAdditionalStats = includeAdditionalStats;
        this.canCrit = canCrit;
        if (data is null) return;

        remainingTurn = data.duration;
        useElementalForFinalValue = ElementalModifierHelper.IsEffectTypeInfluencedByElements(data.type);
        if (target.unit is null) return;

        ComputeFinalValue();
        priority = target.player.battle.GetEffectPriority(data.type);
        CollectIncompatibleEffects(target.player.battle.GetBattleEffectOpposers());
    }

    public Unit? Bearer => attachedTo ?? targetSlot.unit;

    /// <summary>Another effect of the kind on the same unit, the latest if there are several. Blessings and what stacks never merge with others.</summary>
    protected T? FindOther<T>() where T : SkillEffect => Bearer?.GetSkillEffects().FindLast(effect => effect != this && effect is T) as T;

    public SkillEffectData GetSkillEffectData() => skillEffectData;
    public int GetRemainingTurn() => remainingTurn;
    public UnitSlot GetSenderSlot() => senderSlot;
    public UnitSlot GetTargetSlot() => targetSlot;

    public virtual int CompareTo(SkillEffect? other) => priority - (other?.priority ?? 0);
    public abstract SkillEffectResult? Apply(UnitSlot target);
    public virtual SkillEffectResult? ApplyStartTurn(UnitSlot target) => null;

    public virtual SkillEffectResult? ApplyEndTurn(UnitSlot target)
    {
        if (remainingTurn > 0) remainingTurn--;
        return null;
    }

    public virtual void CalulateStats(UnitStats unitStats, UnitStats baseStats)
    {
    }

    /// <summary>What the effect adds to the stats may change while the effects of its bearer stay the same.</summary>
    public virtual bool AreStatsConditional => false;

    /// <summary>Absorbs a newer effect and answers what came of it, or declines with null.</summary>
    public abstract SkillEffectResult? TryToOverride(SkillEffect newEffect);

    public virtual void OnSkillRemoval() => SendSkillEffectEnd(new(this));

    public virtual void Override(SkillEffect skillEffect)
    {
        skillEffectData = skillEffect.skillEffectData;
        remainingTurn = skillEffect.remainingTurn;
        senderSlot = skillEffect.senderSlot;
        targetSlot = skillEffect.targetSlot;
        baseSender = skillEffect.baseSender;
        ComputeFinalValue();
    }

    public virtual void OnUnitBaseStatChanged()
    {
    }

    public virtual bool IsFinished() => remainingTurn < 1;
    public virtual float ApplyInflictedDamageModifiers(float currentValue, float originalValue) => currentValue;
    public virtual float ApplyReceivedDamageModifiers(float currentValue, float originalValue, bool ignoreMitigation) => currentValue;
    public virtual float ApplyReceivedDamageModifiersBypassingIgnoreMitigation(float currentValue, float originalValue) => currentValue;
    public virtual float ApplyDamageMitigations(float currentValue, float originalValue) => currentValue;
    public virtual float ApplyInflictedHealModifiers(float currentValue, float originalValue) => currentValue;
    public virtual float ApplyReceivedHealModifiers(float currentValue, float originalValue, bool ignoreMitigation) => currentValue;
    public virtual float ApplyHealMitigations(float currentValue, float originalValue) => currentValue;
    public virtual bool PreventSkills(SkillType skillType, UnitActionTargetSide skillSide) => false;
    public virtual float ApplyInflictedEffectProcChanceModifier(SkillEffectData launchedEffectData, float currentValue, float originalValue) => currentValue;

    public virtual float ApplyReceivedEffectProcResistance(SkillEffectData receivedEffectData, float currentValue, float originalValue) =>
        currentValue - ResistanceCauseByIncompatibleEffect(receivedEffectData, originalValue);

    public virtual float ApplyLifeProtection(float currentHpChangeValue) => currentHpChangeValue;

    public virtual void OnUnitTargeted(UnitSlot sourceUnitSlot)
    {
    }

    /// <summary>Forgets what the effect noted during the last action.</summary>
    public virtual void ClearUnitSkillEffect()
    {
    }

    public virtual LinkedUnitSkillResult? CheckCounterOnSkillSide(UnitSlot sourceUnitSlot, UnitActionTargetSide targetSide,
        List<SkillEffectResult?> skillEffectResults) => null;

    public virtual LinkedUnitSkillResult? CheckCounterOnEffectType(UnitSlot sourceUnitSlot, SkillEffectType effectType) => null;
    public virtual LinkedUnitSkillResult? CheckSkillReactions(UnitSlot sourceUnitSlot, SkillType skillType) => null;
    public virtual bool PreventTargetingForSide(UnitActionTargetSide skillSide) => false;
    public virtual bool IsSkillLaunchPrevented(Skill skill, Unit? baseTarget) => false;
    public virtual bool CanBeLaunchOnEmptySlot() => false;

    public void SendSkillEffectEnd(SkillEffectResult result) => OnSkillEffectEnd?.Invoke(result);

    /// <summary>Tells that this effect has absorbed a newer one.</summary>
    public void SkilllEffectRefresh() => OnSkillEffectOverride?.Invoke(null);
}
