using BattleLib;

namespace TinAndThread;

/// <summary>Blows and heals as they are seen.</summary>
public sealed partial class Unit
{
    public readonly ShownLife life = new();

    /// <summary>What lasts is seen, and heard, whenever it works.</summary>
    static readonly Dictionary<SkillEffectType, (string Visual, string Sound)> workings = new()
    {
        [SkillEffectType.Burn] = ("burning", "fire"), [SkillEffectType.Poison] = ("poisoned", "poison"), [SkillEffectType.Bomb] = ("explosion", "burst"), [SkillEffectType.Regen] = ("regrowth", "heal"),
    };

    public void AddDamage(UnitDamageInfo damageInfo)
    {
        if (damageInfo.isCritical) Burst("critical", "critical");
        ShowWorking(damageInfo.skillEffectType);
        var amount = (int)damageInfo.damage;
        var absorbedValue = life.Absorb(amount, damageInfo.skillEffectFlags);
        life.Change(damageInfo.hpChange);
        var absorbed = absorbedValue > 0 && absorbedValue >= amount;
        if (absorbedValue > 0) BreakShields(effect => life.shields[effect] <= 0);
        if (IsVisuallyDead()) PrepareToDyingState();
        else if (!absorbed && damageInfo.damage != 0) GoToTakeHitState(damageInfo);
        Look?.ShowCondition();
        OnDamageReceivedEvent?.Invoke(this, damageInfo, absorbed, absorbedValue);
    }

    internal const string Worried = "worried";
    internal bool IsWorried => life.Ratio <= LifeColour.Worry;

    /// <summary>A blow outside of any action, with what it brings the attacker, who gets it also when the victim has left.</summary>
    /// <param name="saysWhy">Unless an effect follows, which says it.</param>
    public static void ShowBlow(Unit? victim, SkillEffectResult result, SkillType? skillType, bool saysWhy = true)
    {
        var (data, sender) = (result.source.skillEffectData, SlotSelecter.Of(result.source.senderSlot)?.unitOnSpot.OrNull());
        // What something that flies brings, and what lasts, is seen by itself.
        if (result.value > 0 && !workings.ContainsKey(data.type) && sender?.HasFlyingFx != true) victim?.Burst("struck", "hit-felt");
        victim?.AddDamage(UnitDamageInfo.Of(result, skillType));
        if (data.type == SkillEffectType.Drain) sender?.AddHeal(UnitDamageInfo.DrainedBy(result, skillType));
        // Whoever is hurt without being hit says why.
        if (saysWhy && data.clientRef is SkillEffectData { ingameText.Length: > 0 }) victim?.OnSkillEffectReceivedEvent?.Invoke(victim, result.source);
    }

    public void AddHeal(UnitDamageInfo damageInfo)
    {
        ShowWorking(damageInfo.skillEffectType);
        var getsUp = IsVisuallyDead() && CurrentState is State.Dying or State.Dead;
        life.Change(damageInfo.hpChange);
        if (getsUp && !life.IsOver)
        {
            // One that is still falling gets up once it lies there.
            if (CurrentState == State.Dead) GetUp();
            else BattleRunner.instance?.AddUnitToResurrect(this);
            OnUnitResurrectEvent?.Invoke();
        }
        Look?.ShowCondition();
        OnHealReceivedEvent?.Invoke(this, damageInfo);
        AddHealFx();
    }

    void ShowWorking(SkillEffectType type)
    {
        if (workings.TryGetValue(type, out var working)) Burst(working.Visual, working.Sound);
    }

    void Burst(string visual, string sound)
    {
        if (GetSkeleton() is not { } figure) return;
        SkillPlay.Burst(figure, visual);
        Play(ClipSounds.Make(sound));
    }

    /// <summary>Hit points that come or go with an effect, without a blow.</summary>
    public void UpdateHpNoVisual(float value)
    {
        life.Change(value);
        Look?.ShowCondition();
        if (IsVisuallyDead()) PrepareToDyingState();
    }

    /// <summary>Nobody is left whom it was called to help.</summary>
    public void Collapse()
    {
        UpdateHpNoVisual(-life.Hp);
        hudUnitBar.OrNull()?.UpdateLifebar();
    }

    public void GoToTakeHitState(UnitDamageInfo damageInfo)
    {
        FlashUnit();
        if (stateMachine.GetCurrentState() is UnitStateHit { } hit && hit.IsStateRunning()) hit.addDamage(damageInfo);
        else if ((!actionRunning || IsAnsweringFromAfar) && stateMachine.WouldMoveToState((int)State.Hit)) Request(State.Hit, null, new UnitStateHitParameters(this, damageInfo));
        else PlayHurtSound();
    }

    public void ApplySkillFail(SkillFailureEffect skillFailureEffect)
    {
        if (stateMachine.WouldMoveToState((int)State.Dodge)) Request(State.Dodge, null, new UnitStateDodgeParameters(this, skillFailureEffect));
        // Who has no hands free still tells what failed.
        else TellFailure(skillFailureEffect.failureCause, skillFailureEffect.causeByOpposedEffect);
    }

    public bool CanGoToDyingState() => !WillCounter() && CurrentState is not (State.Dying or State.Dead) && stateMachine.WouldMoveToState((int)State.Dying);

    /// <summary>A unit without hit points falls, as soon as what it does allows it.</summary>
    public void PrepareToDyingState()
    {
        if (!IsVisuallyDead() || !CanGoToDyingState()) return;
        GoToDyingState();
        OnUnitDeathEvent?.Invoke(this);
    }

    public void GoToDyingState() => Request(State.Dying, GoToDeadState, new StateMachineStateParameters(this));
    public void GoToDeadState() => Request(State.Dead, null, new StateMachineStateParameters(this, () => deathFeedbacks));

    public void GoToResurrectState()
    {
        if (stateMachine.WouldMoveToState((int)State.Resurrect))
            Request(State.Resurrect, () => BattleRunner.instance?.RemoveUnitToResurrect(this), new StateMachineStateParameters(this));
    }

    /// <summary>A death that something else kept waiting.</summary>
    void FallWhenFree()
    {
        if (loaded && !actionRunning) PrepareToDyingState();
    }

    /// <summary>When all that the rules have decided was shown. Whatever this mends was a fault before.</summary>
    internal void AgreeWithRules()
    {
        // What was over before it was seen to begin has nobody to tell its end.
        RemoveEffects(skillEffectList.Except(battleLibUnit.GetSkillEffects()));
        hudUnitBar.OrNull()?.GetUltimateSkillBar()?.AgreeWithRules();
        if (life.AgreeWithRules(out var seen)) return;
        Log.Error($"{Object.Name} showed {seen} hit points where the rules have {life.Hp}.");
        hudUnitBar.OrNull()?.UpdateLifebar();
        if (IsVisuallyDead()) PrepareToDyingState();
        else if (CurrentState == State.Dead) GetUp();
    }

    void GetUp()
    {
        BattleRunner.instance?.AddUnitToResurrect(this);
        GoToResurrectState();
    }

    void BreakShields(Func<SkillEffect, bool> isBroken) => RemoveEffects(life.shields.Keys.Where(isBroken));
}
