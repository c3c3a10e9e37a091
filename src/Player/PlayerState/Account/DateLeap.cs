namespace TinAndThread;

/// <summary>A computer may start with a wrong date. That costs the player nothing: what belongs to a date comes back with it, and nothing waits for one that was wrong.</summary>
public static class DateLeap
{
    /// <summary>So long a new date has to hold, and what is over by it is hidden, but not thrown away.</summary>
    public const long Doubt = 30 * TimeSpan.TicksPerDay;

    /// <summary>Every clock is put right by moments now and then.</summary>
    public const long Least = 10 * TimeSpan.TicksPerMinute;

    /// <summary>To be asked before an account comes into play.</summary>
    public static void Follow(AccountPlayer player)
    {
        if (player.savedAt == 0 || !TimeSyncManager.IsInitialized()) return;
        var now = TickSpan.Now;
        if (now < player.savedAt - Least || now >= player.savedAt + Doubt) player.dateLeaptAt = now;
        else if (now >= player.dateLeaptAt + Doubt) player.dateLeaptAt = 0;
        (player.past ??= new()).Follow(player);
        Free(player);
    }

    /// <summary>Nothing waits until a wrong date comes again, also when the account began with it. It is rather given once more.</summary>
    static void Free(AccountPlayer player)
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        foreach (var bought in player.shopManager?.shopRecords.Values.ToArray() ?? [])
        {
            if (bought.adsRecord?.lastBuyTimestamp > now) bought.adsRecord.lastBuyTimestamp = 0;
            if (bought.lastBuyTimestamp <= now) continue;
            bought.lastBuyTimestamp = 0;
            if (bought is AccountShopScheduledRecord window) (window.eventId, window.countDuringScheduler) = (0, 0);
        }
        if (player.accountBattleHistoryManager is { } history)
        {
            if (history.mirrorInstantRefreshedTime > now) history.SetCurrentMirrorRefreshInfo(0, 0);
            foreach (var daily in history.battleHistorySummaries.Values.SelectMany(region => region.regionBattleHistories.Values).OfType<MirrorBattleHistorySummary>())
                if (daily.startTime > now) (daily.startTime, daily.dailyCount) = (0, 0);
        }
        foreach (var slot in player.accountLinkedLvlManager?.Slots.Values ?? [])
            if (slot.refreshEndTime > now + LinkedLvlHelper.Rest) slot.refreshEndTime = 0;
        foreach (var (id, boost) in player.accountBoostManager?.boosts.ToArray() ?? [])
            if (boost.cooldownStart > now) player.accountBoostManager!.boosts.Remove(id);
        foreach (var (id, refill) in player.refreshItemManager?.stateMap.ToArray() ?? [])
            if (refill.startTime > now) player.refreshItemManager!.stateMap.Remove(id);
    }
}
