namespace TinAndThread;

/// <summary>Called with whether it failed.</summary>
public delegate void OnMessagesUpdated(bool isError);

/// <summary>What the inbox asks of the message service, and what it does with the answers.</summary>
public sealed partial class Inbox
{
    public void CheckUpdateStats()
    {
        lastCheckTime = Now;
        Ask(answered => InboxNetworkHelper.ListNotificationIds(new(), answered), UpdateStat);
        CheckGuildRefresh();
    }

    /// <summary>Whenever a badge is shown, and again and again while the player is there.</summary>
    public void UpdateStatRegularly()
    {
        if (lastCheckTime == 0 || Now - lastCheckTime > SecondsBetweenChecks) CheckUpdateStats();
    }

    public void LoadNotifications()
    {
        if (messages.Count > 0 && unknownMessages.Count == 0 && Now - lastCheckTime <= SecondsBetweenLoads) return;
        lastCheckTime = Now;
        Ask(answered => InboxNetworkHelper.LoadNotificationMessages(new() { outputStatus = true }, answered), UpdateNotifications);
    }

    public void CollectRewards(GiftMessage message, OnMessagesUpdated? callback) => CollectRewards([message.id], callback);

    /// <summary>Those that can still be taken.</summary>
    public IEnumerable<Message> OpenGifts =>
        messages.Values.Where(message => message is { type: Message.Type.GIFT, state: Message.State.ACTIVE } && (message.expiredAt == 0 || !message.IsExpired));

    public void CollectAllRewards(OnMessagesUpdated? callback)
    {
        if (OpenGifts.Select(gift => gift.id).ToList() is { Count: > 0 } ids) CollectRewards(ids, callback);
    }

    public void CollectRewards(List<long> ids, OnMessagesUpdated? callback) =>
        Ask(answered => InboxNetworkHelper.CollectNotificationMessagesItems(new(ids), answered), result =>
        {
            if (result is { error: null }) Collect(ids, result.GetResponse<BaseLootResponse>());
            SaveLocal();
            callback?.Invoke(result?.error is not null);
        });

    /// <summary>Gifts that are done with, and the other messages.</summary>
    public IEnumerable<Message> Deletable => messages.Values.Where(static message => message.type == Message.Type.GIFT == IsDone(message));

    static bool IsDone(Message message) => message.state != Message.State.ACTIVE || message.expiredAt != 0 && message.IsExpired;

    public void DeleteAllNotifications(OnMessagesUpdated? callback)
    {
        var ids = Deletable.Select(static message => message.id).ToList();
        if (ids.Count == 0) return;
        Ask(answered => InboxNetworkHelper.DeleteNotificationMessages(new(ids), answered), result =>
        {
            if (result is { error: null }) Delete(ids);
            callback?.Invoke(result?.error is not null);
        });
    }

    /// <summary>Without a service no answer comes, so nothing may wait for one.</summary>
    void Ask(Func<NetworkCallback, bool> request, Action<NetworkResult?> answered)
    {
        requestRunning = true;
        var isAsked = request(result =>
        {
            requestRunning = false;
            answered(result);
        });
        if (!isAsked) requestRunning = false;
    }

    void UpdateStat(NetworkResult? result)
    {
        if (result is not { error: null } || result.GetResponse<NotificationsListResponse>() is not { notifications: { Count: > 0 } ids }) return;
        total = ids.Count;
        unknownMessages.AddRange(ids.Where(id => !messages.ContainsKey(id) && !unknownMessages.Contains(id)).ToList());
        unknownMessages.RemoveAll(id => !ids.Contains(id));
        foreach (var gone in messages.Keys.Except(ids).ToList()) messages.Remove(gone);
        Notify();
    }

    void UpdateNotifications(NetworkResult? result)
    {
        if (result is not { error: null } || result.GetResponse<NotificationsLoadResponse>() is not { } response) return;
        var loaded = response.notifications.OfType<Message>().ToList();
        for (var i = 0; i < loaded.Count; i++)
        {
            if (response.status.ElementAtOrDefault(i) is { } status) Take(status, loaded[i]);
            if (messages.TryGetValue(loaded[i].id, out var known)) loaded[i].isRead |= known.isRead;
            messages[loaded[i].id] = loaded[i];
        }
        // One that can't be read isn't asked for again and again.
        unknownMessages.Clear();
        WaitForNextExpiry();
        CheckGuildRefresh();
        total = messages.Count;
        SaveLocal();
        Notify();
    }

    static void Take(NotificationsDeliveredStatus status, Message message)
    {
        if (status.consumed) (message.state, message.isRead) = (Message.State.COLLECTED, true);
        if (status.deliveryTime != "") message.sentAt = TimeSyncManager.ParseServerTimeString(status.deliveryTime).Ticks;
    }

    void Collect(List<long> ids, BaseLootResponse? response)
    {
        var player = UserInfo.Get();
        if (response is not null)
        {
            response.baseSource = ReceivableSourceEnum.GIFT;
            foreach (var change in response.changes.Where(change => change.source == (int)ReceivableSourceEnum.BATTLE)) change.source = (int)ReceivableSourceEnum.GIFT;
            foreach (var loot in response.loots.Where(loot => loot.source == (int)ReceivableSourceEnum.BATTLE)) loot.source = (int)ReceivableSourceEnum.GIFT;
            player?.TakeLoots(response, new BaseTransactionData("Gift_Transaction", response, "INBOX", null), false);
            if (response.loots.Count > 0) User.GetInstance()!.OnGiftsCollected(response);
        }
        foreach (var id in ids)
        {
            if (!messages.TryGetValue(id, out var message)) continue;
            (message.isRead, message.state) = (true, Message.State.COLLECTED);
        }
        if (nextExpireMessage is not null && ids.Contains(nextExpireMessage.id)) UpdateExpiredMessage(nextExpireMessage.id);
        Notify();
        player?.ForceReceiveSource(ReceivableSourceEnum.GIFT);
        player?.ForceReceiveSource(ReceivableSourceEnum.SOURCE_PLAYER_EVENT);
    }

    void Delete(List<long> ids)
    {
        ids.ForEach(id => messages.Remove(id));
        SaveLocal();
        total -= ids.Count;
        Notify();
    }
}
