namespace BattleLib;

/// <summary>The guards that the modifiers of received damage and healing share.</summary>
public abstract partial class SkillEffect
{
    protected bool ModifiesReceived(float currentValue, bool ignoreMitigation) =>
        currentValue >= 0 && (!ignoreMitigation || skillEffectData.CannotByPass()) && IsTriggered();

    /// <summary>Adds to an amount that reaches the bearer even when mitigations are ignored: at least 1 comes through.</summary>
    protected float AddUnavoidable(float currentValue, float change)
    {
        var changed = Rounding.Up(change) + currentValue;
        return changed > 0 ? changed : 1;
    }
}
