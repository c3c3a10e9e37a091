namespace TinAndThread;

public sealed partial class VIPManager
{
    public int lvl;

    readonly Dictionary<int, float> idleBoosts = [];

    /// <summary>The extra share of an item's idle production.</summary>
    public float IdleBoost(int itemId) => idleBoosts.GetValueOrDefault(itemId);
}
