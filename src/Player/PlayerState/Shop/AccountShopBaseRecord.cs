namespace TinAndThread;

/// <summary>What the player bought in one shop.</summary>
public class AccountShopBaseRecord
{
    public enum Type { BASE, SHOP, ADS, SCHEDULED }

    /// <summary>A <see cref="Type"/>; it tells the reader of a saved record what to make.</summary>
    public int type = (int)Type.SHOP;
    public int count;

    /// <summary>Server time in milliseconds.</summary>
    public long lastBuyTimestamp;
}

/// <summary>What the player got for watching ads.</summary>
public sealed class AccountShopAdsRecord : AccountShopBaseRecord
{
    /// <summary>Counts against the ad's limit.</summary>
    public int currentCount;

    public AccountShopAdsRecord() => type = (int)Type.ADS;
}
