namespace TinAndThread;

/// <summary>
/// A computer may start once with a wrong date. Then everything that goes with the date is over, and something else begins. When the date comes back,
/// so does what was there before. It is kept with the account from a leap of the date on, until the new date has held for a month. Times in ticks.
/// </summary>
public sealed class DateLeap
{
    const long Least = TimeSpan.TicksPerDay;

    /// <summary>So long a new date has to hold, and what is over by it is hidden, but not thrown away.</summary>
    public const long Doubt = 30 * TimeSpan.TicksPerDay;

    /// <summary>The last save before it, and the first moment after it.</summary>
    public long from, to;

    /// <summary>Only what goes with the date.</summary>
    public AccountPlayer before = new();

    /// <summary>To be asked before an account comes into play.</summary>
    /// <param name="save">What the account was read from.</param>
    public static void Follow(AccountPlayer player, string save)
    {
        if (player.savedAt == 0 || !TimeSyncManager.IsInitialized()) return;
        var now = TickSpan.Now;
        if (player.leap is { } leap && leap.IsOver(now))
        {
            leap.PutBack(player, now);
            player.leap = null;
        }
        // Wrong again, and now too early.
        else if (now < player.leap?.from) player.leap.to = now;
        else if (Math.Abs(now - player.savedAt) >= Least) player.leap = new() { from = player.savedAt, to = now, before = Remember(AccountJson.Read(save)!.player!) };
        else if (now - player.leap?.to >= Doubt) player.leap = null;
        Free(player);
    }

    /// <summary>Farther than anything that is over is kept, or back to a time in which much has not begun.</summary>
    public bool IsDoubtful => to < from || to - from >= Doubt;

    /// <summary>A clock that is put right by some hours, as on computers with two systems, is no way back.</summary>
    bool IsOver(long now) => now >= from && (now < to - Least / 2 || to < from);

    static AccountPlayer Remember(AccountPlayer player) => new()
    {
        accountCastleManager = player.accountCastleManager,
        accountMissionsManager = player.accountMissionsManager,
        accountDailyLoginManager = player.accountDailyLoginManager,
        accountEventManager = player.accountEventManager,
        inventoryManager = new() { itemInventories = (player.inventoryManager?.itemInventories ?? []).Where(entry => (ItemType)entry.Key is ItemType.MISSIONCHEST or ItemType.EVENT).ToDictionary() },
    };

    void PutBack(AccountPlayer player, long now)
    {
        PutBack(before.accountCastleManager?.accountCastleMap, (player.accountCastleManager ??= new()).accountCastleMap, static run => run.schedulerEventId);
        PutBack(before.accountDailyLoginManager?.dailyCalendarMap, (player.accountDailyLoginManager ??= new()).dailyCalendarMap ??= [], static calendar => calendar.eventId);
        var lists = PutBack(before.accountMissionsManager?.missions, (player.accountMissionsManager ??= new()).missions, static list => list.eventId);
        var events = PutBack(before.accountEventManager?.enteredEvents, (player.accountEventManager ??= new()).enteredEvents, static entered => entered.schedulerEventId);
        if (GameDataManager.Current is { } data)
            PutBackPoints(player.inventoryManager ??= new(),
            [
                .. lists.Select(id => data.GetMissionListDataList().GetValueOrDefault(id)?.chestData.chestItem).OfType<ItemData>(),
                .. events.Select(id => (data.GetRegistryEventData().GetRegistryPairWithId(id)?.dataObject as RulesEventData)?.ScoreItem).OfType<ItemData>(),
            ]);
        PutBackBoards(player.accountEventManager.boards, player.letterBox ??= new(), now);
        if (to > from) Deliver(player.letterBox, now);
        player.letterBox.lastVisit = from;
    }

    /// <summary>What still belongs to the same occurrence has only gone on since. Answers the numbers of the others.</summary>
    static List<int> PutBack<T>(Dictionary<int, T>? before, Dictionary<int, T> current, Func<T, int> occurrenceOf)
    {
        var others = (before ?? []).Where(entry => !current.TryGetValue(entry.Key, out var now) || occurrenceOf(now) != occurrenceOf(entry.Value)).ToList();
        foreach (var (id, kept) in others) current[id] = kept;
        return others.ConvertAll(entry => entry.Key);
    }

    /// <summary>Items that began at nothing with each occurrence.</summary>
    void PutBackPoints(InventoryManager items, IEnumerable<ItemData> points)
    {
        foreach (var item in points)
        {
            if (!items.itemInventories.TryGetValue((int)item.itemType, out var current)) items.itemInventories[(int)item.itemType] = current = new();
            var kept = before.inventoryManager!.itemInventories.GetValueOrDefault((int)item.itemType)?.content.Find(stack => stack.itemId == item.internalId);
            if (current.content.Find(stack => stack.itemId == item.internalId) is { } held) (held.quantity, held.total) = (kept?.quantity ?? 0, kept?.total ?? 0);
            else if (kept is not null) current.content.Add(kept);
        }
    }

    /// <summary>A board that closed too early has paid by letter. It goes on, unless the prize was taken.</summary>
    void PutBackBoards(Dictionary<string, EventBoard> boards, LetterBox box, long now)
    {
        foreach (var (key, board) in before.accountEventManager?.boards ?? [])
        {
            if (boards.ContainsKey(key)) continue;
            var prize = box.letters.Find(letter => letter.sentAt > now && letter.title == board.Record?.rewardNotification.title);
            if (prize?.isCollected == true) continue;
            boards[key] = board;
            if (prize is not null) box.letters.Remove(prize);
        }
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

    /// <summary>Letters that were written meanwhile don't wait for that date either.</summary>
    void Deliver(LetterBox box, long now)
    {
        foreach (var letter in box.letters.Where(letter => letter.sentAt >= to)) (letter.sentAt, letter.expiredAt) = (now, now + letter.expiredAt - letter.sentAt);
    }
}
