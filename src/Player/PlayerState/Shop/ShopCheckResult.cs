namespace TinAndThread;

/// <summary>Whether an offer can be bought now, and what stands against it.</summary>
public sealed class ShopCheckResult
{
    /// <summary>The first item that the player has too little of.</summary>
    public ItemData? lackingResource;

    /// <summary>Milliseconds until it can be bought again.</summary>
    public long activeRefreshTime;

    /// <summary>It was bought as often as is allowed.</summary>
    public bool atMaxPull;

    public bool IsOkToBuy() => IsAvailable() && lackingResource is null;

    /// <summary>Whatever it costs.</summary>
    public bool IsAvailable() => activeRefreshTime < 1 && !atMaxPull;
}
