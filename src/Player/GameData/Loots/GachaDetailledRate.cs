namespace TinAndThread;

/// <summary>How likely a draw gives this amount of an item; 1 is certain.</summary>
public sealed class GachaDetailledRate
{
    public int itemId;
    public int quantity;
    public float rate;
}
