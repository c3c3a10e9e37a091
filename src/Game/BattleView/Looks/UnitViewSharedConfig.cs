namespace TinAndThread;

/// <summary>What all unit views share.</summary>
public sealed class UnitViewSharedConfig
{
    static readonly GameLocal<UnitViewSharedConfig> current = new(() => new());

    /// <summary>Seconds between the effects of one result.</summary>
    public float delayBetweenEffects = 0.5f;

    public static UnitViewSharedConfig GetInstance() => current.Value;
}
