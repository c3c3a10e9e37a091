namespace TinAndThread;

/// <summary>The player's place in the ranking of an event, as it changes, and that of his guild.</summary>
public sealed class EventRankWidget : Component
{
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

    static EventHistoryManager History => UserInfo.Get()!.GetEventHistoryManager();

    int OwnRank => eventData is null ? -1 : eventData.eventSharedData.isTutorial ? eventData.GetFakeRank() : History.GetLeaderboardRank(History.GetCurrentLeaderboardPersonalKey(eventData.internalId));
    int GuildRank => eventData is null or { eventSharedData.isTutorial: true } ? -1 : History.GetLeaderboardRank(History.GetCurrentLeaderboardGuildKey(eventData.internalId));

    public void InitEventWidget(RulesEventData shown) => eventData = shown;

    protected override void OnEnabled()
    {
        this.Follow(() => OwnRank, own => SetRank(rank, own));
        this.Follow(() => GuildRank, ofGuild =>
        {
            guild.Object.IsActive = ofGuild > 0;
            SetRank(guildRank, ofGuild);
        });
    }

    /// <summary>Who has no place yet sees a dash.</summary>
    public static void SetRank(Label text, int currentRank)
    {
        if (currentRank > 0) text.Says("EVENT_RANK_ONE", currentRank.ToString("n0", TextProvider.NumberFormat));
        else text.Text = "-";
    }
}
