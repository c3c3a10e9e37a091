namespace TinAndThread;

/// <summary>What all life bars of a HUD have in common.</summary>
public sealed class HudLifeBarConfig
{
    public int hpPerSegment = 1000;
    public int maxSegmentCount = 10;

    /// <summary>Seconds in which the fills catch up.</summary>
    public float softDamageGaugeSpeed = 0.35f, hardDamageGaugeSpeed = 0.35f;
}
