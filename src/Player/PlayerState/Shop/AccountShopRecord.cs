namespace TinAndThread;

public class AccountShopRecord : AccountShopBaseRecord
{
    /// <summary>None until the first ad.</summary>
    public AccountShopAdsRecord? adsRecord;
}

/// <summary>For a shop that opens by the schedule: its purchases start again with every occurrence.</summary>
public sealed class AccountShopScheduledRecord : AccountShopRecord
{
    public int countDuringScheduler;

    /// <summary>0 is no end.</summary>
    public long endTimeTick;

    /// <summary>The occurrence of the schedule.</summary>
    public int eventId;

    public AccountShopScheduledRecord() => type = (int)Type.SCHEDULED;

    public bool IsRunning() => endTimeTick == 0 || TickSpan.Now < endTimeTick;
}
