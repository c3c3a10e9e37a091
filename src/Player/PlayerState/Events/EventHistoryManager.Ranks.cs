namespace TinAndThread;

/// <summary>The player's places on the leaderboards of events, by the leaderboard's key, until the game ends.</summary>
public sealed partial class EventHistoryManager
{
    public sealed class LeaderboardScoreRank
    {
        public long score = -1;
        public int rank;
    }

    public readonly Dictionary<string, LeaderboardScoreRank> leaderboardRanks = [];

    /// <summary>Those on which the player competes in an event.</summary>
    public List<LeaderboardData> GetRelatedLeaderboards(EventData eventData)
    {
        if (!enteredEvents.TryGetValue(eventData.internalId, out var entered)) return [];
        var personal = entered.leaderboardKey == "" ? null : eventData.eventSharedData.leaderBoardData;
        var ofGuild = entered.guildLb == "" ? null : eventData.eventSharedData.guildLeaderBoardData;
        return [.. new[] { personal, ofGuild }.OfType<LeaderboardData>()];
    }

    public string? GetCurrentLeaderboardPersonalKey(int eventId) => enteredEvents.GetValueOrDefault(eventId)?.leaderboardKey;
    public string? GetCurrentLeaderboardGuildKey(int eventId) => enteredEvents.GetValueOrDefault(eventId)?.guildLb;
    public long GetGuildId(int eventId) => enteredEvents.GetValueOrDefault(eventId)?.guildId ?? 0;

    public string GetCurrentLeaderboardKey(LeaderboardData? leaderboard) => (leaderboard?.leaderboardType switch
    {
        LeaderboardTypeEnum.GUILD => GetCurrentLeaderboardGuildKey(leaderboard.eventInternalId),
        LeaderboardTypeEnum.PERSONAL => GetCurrentLeaderboardPersonalKey(leaderboard.eventInternalId),
        _ => null,
    }) ?? "";

    public static string GenerateGuildLeaderboardKey(ScheduleEvent eventScheduleEvent, int eventId, int leaderboardId) =>
        GetMatchingLeaderboardScheduleEvent(eventScheduleEvent, eventId, leaderboardId) is not -1 and var id ? GuildKeyOf(id) : "";

    internal static string GuildKeyOf(int occurrence) => $"guild_{occurrence}_out";

    /// <summary>The leaderboard's occurrence within the event's; -1 is none.</summary>
    public static int GetMatchingLeaderboardScheduleEvent(ScheduleEvent eventScheduleEvent, int eventId, int leaderboardId) =>
        Occurrences(eventId, leaderboardId).FirstOrDefault(scheduled =>
            scheduled.startTimeTicks >= eventScheduleEvent.startTimeTicks && scheduled.endTimeTicks <= eventScheduleEvent.endTimeTicks)?.id ?? -1;

    public static ScheduleEvent? GetCurrentLeaderboardScheduleEvent(int eventId, int leaderboardId) =>
        Occurrences(eventId, leaderboardId).FirstOrDefault(scheduled => scheduled.IsActiveAndRunning());

    static IEnumerable<ScheduleEvent> Occurrences(int eventId, int leaderboardId) =>
        from scheduled in ScheduleManager.GetInstance()?.eventList.Values ?? Enumerable.Empty<ScheduleEvent>()
        let data = scheduled.GetDataAsIfKindMatch<LeaderboardScheduleEventData>(ScheduleManager.Kind.Leaderboard)
        where data is not null && data.EventId == eventId && data.Id == leaderboardId
        select scheduled;

    public void SetLeaderboardRank(string? leaderboardKey, int rank, long score)
    {
        if (leaderboardKey is not null) leaderboardRanks[leaderboardKey] = new() { rank = rank, score = score };
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.RANK_UPDATE), forced: true);
    }

    public void SetLeaderboardRank(LeaderboardData leaderboard, int rank, long score) => SetLeaderboardRank(GetCurrentLeaderboardKey(leaderboard), rank, score);

    public void SetLeaderboardRanks(List<NetworkLeaderboardStateData>? leaderboards)
    {
        foreach (var state in leaderboards ?? []) SetLeaderboardRank(state.leaderboardKey, state.leaderboardData.rank, state.leaderboardData.score);
    }

    /// <summary>-1 for a board without a rank.</summary>
    public int GetLeaderboardRank(string? leaderboardKey) => string.IsNullOrEmpty(leaderboardKey) ? -1 : leaderboardRanks.GetValueOrDefault(leaderboardKey)?.rank ?? -1;

    /// <summary>-1 for a board without a score.</summary>
    public long GetLeaderboardScore(string? leaderboardKey) => leaderboardKey is null ? -1 : leaderboardRanks.GetValueOrDefault(leaderboardKey)?.score ?? -1;

    public void OnBattleComplete(List<NetworkLeaderboardStateData>? leaderboards)
    {
        SetLeaderboardRanks(leaderboards);
        RefreshEventCurrentRanks(GetCurrentEventData() as RulesEventData);
    }

    /// <summary>In a tutorial the player always leads.</summary>
    public void RefreshEventCurrentRanks(RulesEventData? eventData)
    {
        if (eventData is null) return;
        if (eventData.eventSharedData.isTutorial) SetLeaderboardRank(GetCurrentLeaderboardPersonalKey(eventData.internalId), 1, 0);
        else ScoreOnBoard(eventData);
    }

    void TakeRanks(RulesEventData eventData, EventStartResponse response)
    {
        var key = response.accountEvent.leaderboardKey;
        if (response is { leaderboardData: null, leaderboards: null }) RefreshEventCurrentRanks(eventData);
        else if (response.leaderboardData is { } place) SetLeaderboardRank(key, place.rank, place.score);
        else SetLeaderboardRanks(response.leaderboards);
    }
}
