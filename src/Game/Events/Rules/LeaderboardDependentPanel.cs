namespace TinAndThread;

/// <summary>A page about the event's ranking: that of the players, or that of the guilds where theirs compete.</summary>
public abstract class LeaderboardDependentPanel : RulesRewardsPanel
{
    protected RulesEventData eventData = null!;
    protected LeaderboardTypeEnum shownLbType;
    readonly Dictionary<LeaderboardTypeEnum, EventBoard> lastBoards = [];
    Button switchButton = null!;

    static EventHistoryManager History => UserInfo.Get()!.GetEventHistoryManager();

    protected EventBoard? Board => BoardOf(shownLbType);
    protected LeaderboardData? Record => shownLbType == LeaderboardTypeEnum.GUILD ? eventData.eventSharedData.guildLeaderBoardData : eventData.eventSharedData.leaderBoardData;

    public override bool IsFor(RulesEventData eventData) => eventData.eventSharedData.HasRanking;

    public override void Init(RulesEventData eventData)
    {
        this.eventData = eventData;
        // Also those at which the player looks only after the end.
        foreach (var type in Enum.GetValues<LeaderboardTypeEnum>()) BoardOf(type);
    }

    public override void Open(float scrollValue)
    {
        base.Open(scrollValue);
        var ofPlayers = eventData.eventSharedData.HasPlayerRanking;
        switchButton.Object.IsActive = ofPlayers && BoardOf(LeaderboardTypeEnum.GUILD) is not null;
        if (!switchButton.Object.IsActive) shownLbType = ofPlayers ? LeaderboardTypeEnum.PERSONAL : LeaderboardTypeEnum.GUILD;
        Display();
    }

    public void SwitchLeaderboard()
    {
        shownLbType = shownLbType == LeaderboardTypeEnum.GUILD ? LeaderboardTypeEnum.PERSONAL : LeaderboardTypeEnum.GUILD;
        Display();
    }

    /// <summary>When the event ends under the page, its last ranking stays in sight.</summary>
    EventBoard? BoardOf(LeaderboardTypeEnum type)
    {
        if (History.GetBoard(eventData, type) is { } board) return lastBoards[type] = board;
        return lastBoards.GetValueOrDefault(type) is { IsOver: true } last ? last : null;
    }

    /// <summary>Leads to the other ranking, and is called after it.</summary>
    protected Button MakeSwitch() => switchButton = Ui.Button("", Look.Second, SwitchLeaderboard, "nav-guild", 64);

    protected virtual void Display() => switchButton.Label!.Key = shownLbType == LeaderboardTypeEnum.GUILD ? "BOARD_PLAYERS" : "BOARD_GUILDS";
}
