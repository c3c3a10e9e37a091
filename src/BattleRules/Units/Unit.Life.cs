namespace BattleLib;

/// <summary>Hit points, and what the attached effects make of their changes.</summary>
public partial class Unit
{
    delegate float Modifier(SkillEffect effect, float currentValue, float originalValue, bool ignoreMitigation);

    public float GetCurrentHp() => currentHp;
    public bool IsDead() => currentHp <= 0;

    /// <summary>Answers the change really made, negative for a loss.</summary>
    public float AddHp(float adder, SkillEffectFlags flags) => AddHp(adder, out _, flags);

    /// <param name="mitigationChange">What the mitigations took away from the change.</param>
    public float AddHp(float adder, out float mitigationChange, SkillEffectFlags flags)
    {
        var wasDead = IsDead();
        adder = MathF.Truncate(adder);
        var mitigated = ApplyMitigation(adder, flags);
        mitigationChange = adder - mitigated;
        return ChangeHp(wasDead, mitigated, flags);
    }

    public float ApplyMitigation(float adder, SkillEffectFlags flags)
    {
        if ((flags & SkillEffectFlags.IgnoreMitigations) != 0) return adder;
        return adder > 0 ? ApplyHealMitigations(adder) : ApplyDamageMitigations(adder);
    }

    public float ChangeHp(bool wasDead, float adder, SkillEffectFlags flags)
    {
        if ((flags & SkillEffectFlags.BypassUndying) == 0)
            adder = ApplyLifeProtection(adder);
        currentHp += MathF.Truncate(adder);
        if (currentHp <= 0)
        {
            var change = adder - currentHp;
            currentHp = 0;
            if (!wasDead) OnUnitDeath();
            return change;
        }

        var maximum = GetTotalStats().hp;
        if (currentHp > maximum)
        {
            adder -= currentHp - maximum;
            currentHp = maximum;
        }
        if (wasDead) OnUnitResurrect();
        return adder;
    }

    public float ApplyInflictedDamageModifiers(float originalValue) =>
        Modify(originalValue, false, static (effect, current, original, _) => effect.ApplyInflictedDamageModifiers(current, original));

    public float ApplyReceivedDamageModifiers(float originalValue, bool ignoreMitigation) =>
        Modify(originalValue, ignoreMitigation, static (effect, current, original, ignore) => effect.ApplyReceivedDamageModifiers(current, original, ignore));

    public float ApplyReceivedDamageModifiersBypassingIgnoreMitigation(float originalValue) =>
        Modify(originalValue, false, static (effect, current, original, _) => effect.ApplyReceivedDamageModifiersBypassingIgnoreMitigation(current, original));

    public float ApplyDamageMitigations(float originalValue) =>
        Modify(originalValue, false, static (effect, current, original, _) => effect.ApplyDamageMitigations(current, original));

    public float ApplyInflictedHealModifiers(float originalValue) =>
        Modify(originalValue, false, static (effect, current, original, _) => effect.ApplyInflictedHealModifiers(current, original));

    public float ApplyReceivedHealModifiers(float originalValue, bool ignoreMitigation) =>
        Modify(originalValue, ignoreMitigation, static (effect, current, original, ignore) => effect.ApplyReceivedHealModifiers(current, original, ignore));

    public float ApplyHealMitigations(float originalValue) =>
        Modify(originalValue, false, static (effect, current, original, _) => effect.ApplyHealMitigations(current, original));

    public virtual float ApplyLifeProtection(float currentHpChangeValue) =>
        Modify(currentHpChangeValue, false, static (effect, current, _, _) => effect.ApplyLifeProtection(current));

    /// <summary>Each effect in turn sees the value so far and the one that came in. An effect used up by the change leaves at once.</summary>
    float Modify(float originalValue, bool ignoreMitigation, Modifier modifier)
    {
        var value = originalValue;
        for (var i = 0; i < attachedSkillEffects.Count; i++)
            value = modifier(attachedSkillEffects[i], value, originalValue, ignoreMitigation);
        if (value != originalValue) CheckForFinishedSkills();
        return value;
    }

    public void OnUnitDeath()
    {
        for (var i = 0; i < attachedSkillEffects.Count;)
        {
            var effect = attachedSkillEffects[i];
            if (effect.skillEffectData.KeepAfterDeath()) i++;
            else RemoveSkillEffect(effect);
        }
        unitStatDirty = true;
        OnUnitDeathEvent?.Invoke();
        if (unitSlot is not null) player.battle.OnUnitDeath(unitSlot);
    }

    public void OnUnitResurrect()
    {
        OnUnitResurrectEvent?.Invoke();
        if (unitSlot is not null) player.battle.OnUnitResurrect(unitSlot);
    }
}
