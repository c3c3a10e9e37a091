namespace TinAndThread;

/// <summary>The events that the player has entered, and the ranks reached.</summary>
public sealed partial class EventHistoryManager
{
    public sealed class LeaderboardScoreRank
    {
        public long score = -1;
        public int rank;
    }

    /// <summary>By the event's number.</summary>
    public Dictionary<int, AccountEvent> enteredEvents = [];
    public readonly Dictionary<string, LeaderboardScoreRank> leaderboardRanks = [];
    public int currentEventId = -1;

    CastleHistoryManager? castleHistoryManager;
    bool isLoaded;

    public void SetCastleHistory(CastleHistoryManager castles) => castleHistoryManager = castles;

    /// <summary>Takes the events of an account, once until the next reset.</summary>
    public void SetEventHistory(Dictionary<int, AccountEvent>? events)
    {
        if (events is null || isLoaded) return;
        enteredEvents = events;
        isLoaded = true;
    }

    public void UpdateAccountModel(AccountEventManager accountEventManager) => accountEventManager.enteredEvents = enteredEvents;

    public void Reset()
    {
        enteredEvents = [];
        isLoaded = false;
    }

    public bool EventIsRunning(EventData eventData) => enteredEvents.GetValueOrDefault(eventData.internalId)?.IsActiveAndRunning() == true;

    public string GetCurrentLeaderboardKey(LeaderboardData? leaderboard)
    {
        if (leaderboard is null || !enteredEvents.TryGetValue(leaderboard.eventInternalId, out var entered)) return "";
        return leaderboard.leaderboardType == LeaderboardTypeEnum.GUILD ? entered.guildLb : entered.leaderboardKey;
    }

    /// <summary>-1 for a board without a score.</summary>
    public long GetLeaderboardScore(string leaderboardKey) => leaderboardRanks.GetValueOrDefault(leaderboardKey)?.score ?? -1;
}
