namespace BattleLib;

/// <summary>Base of the taunts: they end with the unit that their bearer is made to target.</summary>
public abstract class SkillEffectForcedTarget(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, true, origin, false)
{
    Unit? watchedUnit;

    protected abstract Unit? FindUnitToWatch();

    public override SkillEffectResult Apply(UnitSlot target)
    {
        Watch(FindUnitToWatch());
        return Report();
    }

    public override SkillEffectResult? ApplyEndTurn(UnitSlot target)
    {
        if (senderSlot.unit is { } sender && !sender.IsDead()) return base.ApplyEndTurn(target);
        remainingTurn = 0;
        return null;
    }

    /// <summary>The newer one always wins.</summary>
    public override SkillEffectResult? TryToOverride(SkillEffect newEffect) => newEffect.GetType() == GetType() ? Absorb(newEffect, true) : null;

    public override void Override(SkillEffect skillEffect)
    {
        base.Override(skillEffect);
        Watch(FindUnitToWatch());
    }

    public override void OnSkillRemoval()
    {
        base.OnSkillRemoval();
        Watch(null);
    }

    void Watch(Unit? unit)
    {
        if (watchedUnit is not null) watchedUnit.OnUnitDeathEvent -= Leave;
        watchedUnit = unit;
        if (watchedUnit is not null) watchedUnit.OnUnitDeathEvent += Leave;
    }

    void Leave() => Bearer?.RemoveSkillEffect(this);

    /// <summary>The unit while it is alive and the conditions hold; its death ends the effect.</summary>
    protected Unit? IfStillForced(Unit? unit)
    {
        if (unit is null || unit.IsDead())
        {
            remainingTurn = 0;
            return null;
        }
        return IsTriggered() ? unit : null;
    }
}
