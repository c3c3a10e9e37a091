namespace TinAndThread;

public sealed class ShooterPassiveSkillEffects
{
    public ShooterStatModifiers bonusStats = new();
    public float defenseModifier;
}
