/*
 * Adds a sound to a lasting or passing effect visual, played when the unit on the effect's target
 * slot reports a blow as absorbed.
 */
using BattleLib;

namespace TinAndThread;

/// <summary>A shield that is heard when it stops a blow.</summary>
public sealed class SkillEffectFxAbsorb : SkillEffectFx
{
    public BattleAudio absorbSound = new();

    /// <summary>
    /// Remembered from Init, so that OnDestroyed unsubscribes from the same unit even if the slot
    /// has changed by then.
    /// </summary>
    Unit? unitTargeted;

    public override void Init(Unit? skillSourceUnit, Unit? fxTarget, SkillEffectResult? skillEffectResult)
    {
        base.Init(skillSourceUnit, fxTarget, skillEffectResult);
        unitTargeted = SlotSelecter.Of(skillEffectResult?.source.targetSlot)?.unitOnSpot.OrNull();
        if (unitTargeted is not null) unitTargeted.OnDamageReceivedEvent += OnDamagedAbsorbed;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (unitTargeted is not null) unitTargeted.OnDamageReceivedEvent -= OnDamagedAbsorbed;
    }

    void OnDamagedAbsorbed(Unit unit, UnitDamageInfo damageInfo, bool absorbed, float absorbedValue)
    {
        if (absorbed) Play(absorbSound, 0);
    }
}
