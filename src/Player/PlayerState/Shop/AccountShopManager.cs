namespace TinAndThread;

/// <summary>Everything that the player bought, by shop.</summary>
public sealed class AccountShopManager
{
    public Dictionary<int, AccountShopRecord> shopRecords = [];
    public List<UnlockExpireItems> shopUnlockRecordList = [];

    /// <summary>The rewards for numbers of purchases that were collected.</summary>
    public Dictionary<int, int> iapRewardsCount = [];

    /// <summary>Offers that were opened for a while and are spent, or long over, never come back.</summary>
    public void Load() => shopUnlockRecordList.RemoveAll(static record => record.used || record.endTimestamp + DateLeap.Doubt / TimeSpan.TicksPerMillisecond <= TimeSyncManager.GetCurrentServerTime());

    public AccountShopRecord? GetShopRecord(int shopId) => shopRecords.GetValueOrDefault(shopId);
    public void Update(int shopId, AccountShopRecord record) => shopRecords[shopId] = record;
    public bool IsIapRewardCollected(int id) => iapRewardsCount.ContainsKey(id);
}
