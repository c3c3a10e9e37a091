namespace TinAndThread;

/// <summary>The player's place in the ranking of an event, as it changes.</summary>
public sealed class EventRankWidget : Component
{
    static readonly Notification.Type[] changes = [Notification.Type.ITEM_UPDATE, Notification.Type.RANK_UPDATE];

    public required Label rank;

    RulesEventData? eventData;

    public static EventRankWidget Make(TextStyle style)
    {
        var rank = Ui.Text("", style);
        return rank.With(new EventRankWidget { rank = rank });
    }

    public void InitEventWidget(RulesEventData shown)
    {
        eventData = shown;
        Refresh();
    }

    protected override void OnEnabled()
    {
        foreach (var change in changes) NotificationManager.GetInstance()?.AddListener(change, OnChange, ignorePreviousNotifications: true);
        Refresh();
    }

    protected override void OnDisabled()
    {
        foreach (var change in changes) NotificationManager.GetInstance()?.RemoveListener(change, OnChange);
    }

    void OnChange(Notification notification) => Refresh();

    void Refresh()
    {
        if (eventData is null) return;
        var history = UserInfo.Get()!.GetEventHistoryManager();
        SetRank(rank, eventData.eventSharedData.isTutorial ? eventData.GetFakeRank() : history.GetLeaderboardRank(history.GetCurrentLeaderboardPersonalKey(eventData.internalId)));
    }

    /// <summary>Who has no place yet sees a dash.</summary>
    public static void SetRank(Label text, int currentRank) => text.Text = currentRank > 0 ? currentRank.ToString("n0", TextProvider.NumberFormat) : "-";
}
