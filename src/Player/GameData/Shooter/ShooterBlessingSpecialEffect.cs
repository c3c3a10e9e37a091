namespace TinAndThread;

public sealed class ShooterBlessingSpecialEffect
{
    public enum SpecialEffectType { maxHpModifier, heal, healOverTime, stun, damageBoostIfDead, damageReduction, doubleWeapon }

    public SpecialEffectType type;
    public float value;
    public float timer;
}
