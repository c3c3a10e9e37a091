namespace TinAndThread;

/// <summary>
/// Castle runs, missions, calendars, events and their boards belong to one occurrence of the schedule each, and are over with it. But a computer may start
/// with a wrong date. So the account keeps the last ones, and at each start the player goes on with those that the date belongs to.
/// </summary>
public sealed class PastOccurrences
{
    /// <summary>Of each calendar, list of missions and so on: tonight's, and a whole week of others.</summary>
    const int Most = 8;

    public sealed class Kept<T>
    {
        public int occurrence;

        /// <summary>In ticks.</summary>
        public long start, end;
        public required T progress;

        /// <summary>Of the item that began at nothing with it.</summary>
        public long points, totalPoints;
    }

    public Dictionary<int, List<Kept<AccountCastle>>> castles = [];
    public Dictionary<int, List<Kept<AccountDailyLoginStatus>>> calendars = [];
    public Dictionary<int, List<Kept<AccountMissionList>>> missions = [];
    public Dictionary<int, List<Kept<AccountEvent>>> events = [];
    public Dictionary<string, EventBoard> boards = [];

    /// <summary>To be asked at each start.</summary>
    public void Follow(AccountPlayer player)
    {
        Keep(player, returns: true);
        BringBoardsBack(player.accountEventManager!, player.letterBox ??= new());
        if (player.dateLeaptAt != 0) return;
        foreach (var (key, _) in boards.Where(static entry => entry.Value.endTimeTick + DateLeap.Doubt <= TickSpan.Now).ToList()) boards.Remove(key);
    }

    /// <summary>To be asked at each save: what was won since the start may be over before the next one.</summary>
    public void Keep(AccountPlayer player) => Keep(player, returns: false);

    void Keep(AccountPlayer player, bool returns)
    {
        var data = GameDataManager.Current;
        var items = player.inventoryManager ??= new();
        Keep(returns, castles, (player.accountCastleManager ??= new()).accountCastleMap, static run => (run.schedulerEventId, run.startTimeTicks, run.endTimeTick));
        Keep(returns, calendars, (player.accountDailyLoginManager ??= new()).dailyCalendarMap ??= [], static calendar => (calendar.eventId, calendar.startTime.Ticks, calendar.endTime.Ticks));
        Keep(returns, missions, (player.accountMissionsManager ??= new()).missions, static list => (list.eventId, list.startTime.Ticks, list.endTime.Ticks),
            id => items.GetStack(data?.GetMissionListDataList().GetValueOrDefault(id)?.chestData.chestItem));
        Keep(returns, events, (player.accountEventManager ??= new()).enteredEvents, static entered => (entered.schedulerEventId, entered.startTimeTick, entered.endTimeTick),
            id => items.GetStack((data?.GetRegistryEventData().GetRegistryPairWithId(id)?.dataObject as RulesEventData)?.RunScoreItem));
        var open = player.accountEventManager.boards;
        foreach (var (key, board) in open) boards[key] = AccountJson.Copy(board);
        // Whose prize is taken doesn't come back, also when the letter is thrown away later.
        foreach (var (key, _) in boards.Where(entry => !open.ContainsKey(entry.Key) && PrizeOf(entry.Value, player.letterBox)?.isCollected == true).ToList()) boards.Remove(key);
    }

    static void Keep<T>(bool returns, Dictionary<int, List<Kept<T>>> kept, Dictionary<int, T> current, Func<T, (int Id, long Start, long End)> occurrenceOf, Func<int, ItemStack?>? pointsOf = null)
    {
        foreach (var (id, progress) in current)
        {
            var (occurrence, start, end) = occurrenceOf(progress);
            // What never ends doesn't go by the date.
            if (end <= 0) continue;
            var points = pointsOf?.Invoke(id);
            kept.GetValueOrDefault(id)?.RemoveAll(past => past.occurrence == occurrence);
            kept.AddInKey(id, new() { occurrence = occurrence, start = start, end = end, progress = AccountJson.Copy(progress), points = points?.quantity ?? 0, totalPoints = points?.total ?? 0 });
            if (kept[id].Count > Most) kept[id].RemoveAt(0);
        }
        if (!returns) return;
        foreach (var (id, past) in kept)
        {
            // What has begun comes first, and the latest of it: a week that begins with the player cuts into one from before his time. Of castles only the end is known.
            var present = past.Where(static one => one.end > TickSpan.Now).MinBy(static one => (one.start <= TickSpan.Now ? -one.start : one.start, one.end));
            if (present is null || current.TryGetValue(id, out var known) && occurrenceOf(known).Id == present.occurrence) continue;
            current[id] = AccountJson.Copy(present.progress);
            if (pointsOf?.Invoke(id) is { } points) (points.quantity, points.total) = (present.points, present.totalPoints);
        }
    }

    /// <summary>A board that closed too early goes on, and the letter with its prize is taken back. That of a guild which the player has left is gone.</summary>
    void BringBoardsBack(AccountEventManager events, LetterBox box)
    {
        foreach (var (key, board) in boards.Where(entry => !entry.Value.IsOver && !events.boards.ContainsKey(entry.Key)).ToList())
        {
            boards.Remove(key);
            if (board.IsOfGuilds && events.enteredEvents.GetValueOrDefault(board.eventId)?.guildLb != key) continue;
            events.boards[key] = board;
            if (PrizeOf(board, box) is { } prize) box.letters.Remove(prize);
        }
    }

    static Letter? PrizeOf(EventBoard board, LetterBox? box) =>
        box?.letters.Find(letter => letter.sentAt >= board.endTimeTick && board.Record?.rewardNotification is { } message && (letter.title, letter.sender) == (message.title, message.sender));
}
