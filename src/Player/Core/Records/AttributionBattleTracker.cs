namespace TinAndThread;

/// <summary>The analytics event that the first win of a battle sends.</summary>
public sealed class AttributionBattleTracker
{
    public string eventName = "";
    public int battleId;
}
