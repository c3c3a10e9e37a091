namespace TinAndThread;

/// <summary>The player's place in the ranking of an event, as it changes, and that of his guild.</summary>
public sealed class EventRankWidget : Component
{
    static readonly Notification.Type[] changes = [Notification.Type.ITEM_UPDATE, Notification.Type.RANK_UPDATE];

    public required Label rank;

    /// <summary>With its sign; only there while the guild competes.</summary>
    public required StackLayout guild;
    public required Label guildRank;

    RulesEventData? eventData;

    public static EventRankWidget Make(TextStyle style)
    {
        var rank = Ui.Text("", style);
        var guildRank = Ui.Text("", style);
        return rank.With(new EventRankWidget { rank = rank, guildRank = guildRank, guild = Ui.Row(10, Ui.Icon("nav-guild", 50), guildRank) });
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
        var ofGuild = GuildRankOf(eventData, history);
        guild.Object.IsActive = ofGuild > 0;
        SetRank(guildRank, ofGuild);
    }

    static int GuildRankOf(RulesEventData eventData, EventHistoryManager history) => eventData.eventSharedData.isTutorial ? -1 : history.GetLeaderboardRank(history.GetCurrentLeaderboardGuildKey(eventData.internalId));

    /// <summary>Who has no place yet sees a dash.</summary>
    public static void SetRank(Label text, int currentRank) => text.Text = currentRank > 0 ? currentRank.ToString("n0", TextProvider.NumberFormat) : "-";
}
