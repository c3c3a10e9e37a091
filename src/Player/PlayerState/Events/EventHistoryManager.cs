namespace TinAndThread;

/// <summary>The events that the player has entered, and the ranks reached.</summary>
public sealed partial class EventHistoryManager : ScheduleFollower
{
    /// <summary>By the event's number.</summary>
    public Dictionary<int, AccountEvent> enteredEvents = [];

    /// <summary>The event entered last; -1 is none.</summary>
    public int currentEventId = -1;

    CastleHistoryManager? castleHistoryManager;
    bool isLoaded;

    static EventData? EventWithId(int id) => GameDataManager.Current?.GetRegistryEventData().GetRegistryPairWithId(id)?.dataObject as EventData;

    public int GetCurrentEventId() => currentEventId;
    public void SetCurrentEventId(int id) => currentEventId = id;
    public EventData? GetCurrentEventData() => EventWithId(currentEventId);
    public bool EventIsRunning(EventData eventData) => enteredEvents.GetValueOrDefault(eventData.internalId)?.IsActiveAndRunning() == true;

    /// <summary>Who bought something in the event, as its pass, needs no sponsors there.</summary>
    public bool IsPatron(EventData eventData) => enteredEvents.GetValueOrDefault(eventData.internalId)?.madeAPurchase == true
        || eventData.MissionList is { missions: [_, { passItem: not null } premium, ..] } list && UserInfo.Get() is { } player && premium.HasPass(player.GetMissionsStatusManager(), list.internalId);

    /// <summary>None without an end or outside the time.</summary>
    public string? GetRemainingTime(int eventId) => enteredEvents.GetValueOrDefault(eventId) is { endTimeTick: not 0 } entered && entered.IsActiveAndRunning()
        ? TimeSyncManager.GetTimeString(entered.getMillisecondsBeforeEnd(), true)
        : null;

    public void SetCastleHistory(CastleHistoryManager castles) => castleHistoryManager = castles;

    /// <summary>Takes the events of an account, once until the next reset.</summary>
    public void SetEventHistory(AccountEventManager? saved)
    {
        if (saved is null || isLoaded) return;
        (enteredEvents, boards, closedBoards) = (saved.enteredEvents, saved.boards, saved.closedBoards);
        foreach (var board in boards.Values.Concat(closedBoards.Values)) SetLeaderboardRank(board.Key, board.GetRank(), board.score);
        isLoaded = true;
        RefreshScheduledEvents();
        StartScheduleListening();
    }

    public void UpdateAccountModel(AccountEventManager accountEventManager) =>
        (accountEventManager.enteredEvents, accountEventManager.boards, accountEventManager.closedBoards) = (enteredEvents, boards, closedBoards);

    public void Reset()
    {
        (enteredEvents, boards, closedBoards) = ([], [], []);
        leaderboardRanks.Clear();
        currentEventId = -1;
        EndScheduleListening();
        isLoaded = false;
    }
}
