namespace TinAndThread;

/// <summary>The hint that a first shelter level shows.</summary>
public sealed class ShelterFTUEConfig
{
    public bool hasFTUE;
    public string text = "";
    public bool useHand;
    public int handBehaviorIndex;
    public bool fillInvisibility;
}
