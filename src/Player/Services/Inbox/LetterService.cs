namespace TinAndThread;

/// <summary>
/// The message service of a game that runs by itself: the house writes to the player, and any mode may.
/// </summary>
public sealed class LetterService : IInboxService
{
    /// <summary>Nobody sees the postman: letters come at four in the morning.</summary>
    static readonly TimeSpan delivery = TimeSpan.FromHours(4);

    static LetterBox? Box => UserInfo.Get()?.LetterBox;

    /// <summary>
    /// Sends the player a letter, with gifts if there are any. Like every change of the player's state it is saved by the caller, together with whatever earned it.
    /// </summary>
    /// <param name="inputs">For the places in its title and text.</param>
    public static void Send(InboxNotificationData message, IReadOnlyList<Loot> gifts, params string[] inputs)
    {
        if (Box is not { } box) throw new InvalidOperationException("There is no player to write to.");
        box.Add(message, gifts, inputs, TickSpan.Now);
        User.GetInstance()?.GetInbox().CheckUpdateStats();
    }

    public void ListNotificationIds(NotificationsListRequest request, NetworkCallback callback) =>
        OfflineService.Call(callback, new NetworkResult(new NotificationsListResponse { notifications = [.. Delivered().Select(letter => letter.id)] }));

    public void LoadNotificationMessages(NotificationsListRequest request, NetworkCallback callback)
    {
        var letters = Delivered();
        OfflineService.Call(callback, new NetworkResult(new NotificationsLoadResponse
        {
            notifications = [.. letters.Select(letter => letter.ToMessage())],
            status = [.. letters.Select(letter => new NotificationsDeliveredStatus { delivered = true, consumed = letter.isCollected })],
        }));
    }

    public void DeleteNotificationMessages(NotificationsDeleteRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        Box?.letters.RemoveAll(letter => request.ids.Contains(letter.id));
        return new NetworkResult(new BaseResponse());
    });

    public void CollectNotificationMessagesItems(NotificationCollectRequest request, NetworkCallback callback) => OfflineService.Answer(callback, () =>
    {
        var letters = Delivered().FindAll(letter => request.notificationId.Contains(letter.id));
        if (letters.Count == 0) return NetworkResult.Failure("INBOX_ERROR_COLLECT_MESSAGE");
        var response = new BaseLootResponse { baseSource = ReceivableSourceEnum.GIFT };
        letters.RemoveAll(letter => letter.isCollected);
        OfflineHelper.AddRewardsLocally([.. letters.SelectMany(letter => letter.gifts).Select(ToReward).OfType<LongReward>()], response, ReceivableSourceEnum.GIFT);
        letters.ForEach(letter => letter.isCollected = true);
        return new NetworkResult(response);
    });

    /// <summary>An item may have left the game since.</summary>
    static LongReward? ToReward(Receivable gift) => GameDataManager.Current?.GetItemData(gift.instanceId) is { } item ? new(item, gift.quantity) : null;

    static List<Letter> Delivered()
    {
        // Before the clock is set, everybody would have been away for ages.
        if (Box is not { } box || !TimeSyncManager.IsInitialized()) return [];
        WriteWhatIsDue(box);
        var now = TickSpan.Now;
        if (!UserInfo.Get()!.IsDateDoubtful) box.letters.RemoveAll(letter => letter.expiredAt + DateLeap.Doubt <= now);
        return box.letters.FindAll(letter => letter.HasCome && now < letter.expiredAt);
    }

    /// <summary>What happened since the last visit happened then: its evening may long be over.</summary>
    static void WriteWhatIsDue(LetterBox box)
    {
        var now = TickSpan.Now;
        var visit = box.lastVisit == 0 ? now : Math.Min(box.lastVisit, now);
        foreach (var letter in GameDataManager.Current?.Letters ?? [])
        {
            if (letter.daysAway > 0)
            {
                if (now - visit >= letter.daysAway * TimeSpan.TicksPerDay) box.Add(letter.message, letter.loots, [], now);
            }
            else if (IsEarned(letter) && box.written.Add(letter.AssetName))
            {
                // Who writes the same night cannot have done so before it.
                box.Add(letter.message, letter.loots, [], Math.Max(visit, MorningAfter(visit, letter.evenings)));
            }
        }
        // After a start in the past he has not been away.
        box.lastVisit = UserInfo.Get()!.IsDateDoubtful ? Math.Max(box.lastVisit, now) : now;
    }

    /// <summary>So many evenings later, when the house has slept. By the player's own clock.</summary>
    public static long MorningAfter(long ticks, int evenings)
    {
        var zone = TimeSyncManager.GetLocalTimeByOffset(0) * TimeSpan.TicksPerMillisecond;
        return (new DateTime(Math.Max(ticks + zone, TimeSpan.TicksPerDay)) - delivery).Date.AddDays(evenings).Add(delivery).Ticks - zone;
    }

    static bool IsEarned(LetterData letter)
    {
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        return (letter.battle is null || history.IsBattleFinished(letter.battle.internalId)) && (letter.climbs.Count == 0 || letter.climbs.Exists(history.IsRegionCompleted));
    }
}
