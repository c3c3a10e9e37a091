namespace BattleLib;

/// <summary>Base of the effects that follow the deaths of the battle while they are attached.</summary>
public abstract class SkillEffectOnAnyDeath(SkillEffectData data, UnitSlot sender, UnitSlot target, UnitSlot? origin)
    : SkillEffect(data, sender, target, false, origin, false)
{
    bool isListening;

    public abstract void OnAnyUnitDeath(UnitSlot unitSlot);

    /// <summary>To be called when the effect is applied. An effect that is not going to be attached hears nothing.</summary>
    protected void ListenToDeaths()
    {
        if (isListening || IsFinished()) return;
        isListening = true;
        targetSlot.player.battle.OnAnyUnitDeathEvent += OnAnyUnitDeath;
    }

    public override void OnSkillRemoval()
    {
        isListening = false;
        targetSlot.player.battle.OnAnyUnitDeathEvent -= OnAnyUnitDeath;
        EndOnRemoval();
    }

    protected virtual void EndOnRemoval() => base.OnSkillRemoval();

    protected bool IsBearerAlive => Bearer is { } unit && !unit.IsDead();
}
