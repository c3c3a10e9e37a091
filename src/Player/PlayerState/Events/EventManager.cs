namespace TinAndThread;

/// <summary>
/// Knows which events are open, and which of them are being played. What a mode asks it, and how its screens begin and end, stands in the
/// README of the event screens.
/// </summary>
public partial class EventManager : Singleton<EventManager>
{
    /// <summary>By the event's number.</summary>
    readonly Dictionary<int, EventGameplayStatus> gameplayEvents = [];

    /// <summary>An event is being entered; until that is answered no other can be.</summary>
    public bool EventEnterRequested { get; set; }

    /// <summary>The occurrence of its present opening; 0 is none.</summary>
    public int GetCurrentGameplaySchedulerId(int eventInternalId) => gameplayEvents.GetValueOrDefault(eventInternalId)?.schedulerEventId ?? 0;
    public EventGameplayStatus? GetGameplay(int eventInternalId) => gameplayEvents.GetValueOrDefault(eventInternalId);
    public long GetEventGameplayStart(int eventInternalId) => gameplayEvents.GetValueOrDefault(eventInternalId)?.startTimeTick ?? 0;
    public string? GetRemainingGameplayTime(int eventInternalId) => gameplayEvents.GetValueOrDefault(eventInternalId)?.GetRemainingTime();
    public bool IsGameplayActive(int eventInternalId) => gameplayEvents.GetValueOrDefault(eventInternalId)?.IsActiveAndRunning() == true;

    /// <summary>Also that the player, once in the event, plays this opening of it and not an earlier one.</summary>
    public bool IsCurrentGameplayActive(int eventInternalId)
    {
        if (!IsGameplayActive(eventInternalId)) return false;
        var entered = UserInfo.Get()?.GetEventHistoryManager().enteredEvents.GetValueOrDefault(eventInternalId);
        return entered?.IsActiveAndRunning() != true || entered.gamePlayEventId == gameplayEvents[eventInternalId].schedulerEventId;
    }

    /// <summary>The occurrence has begun, but the event itself opens later.</summary>
    public static bool IsEventAnnouncing(long startTimeTicks, long endTimeTicks, long eventOpeningTicks) =>
        TickSpan.Now >= startTimeTicks && TickSpan.Now < eventOpeningTicks && eventOpeningTicks < endTimeTicks;

    /// <summary>Milliseconds that the boost of a sponsor card still lasts; -1 is for ever, 0 is none.</summary>
    public static long GetBoostDuration(RulesEventData eventData)
    {
        if (UserInfo.Get() is not { } player) return 0;
        if (player.GetEventHistoryManager().IsPatron(eventData)) return -1;
        if (player.GetBoost(eventData.boostAd.ID) is not { } boost) return 0;
        var left = boost.endTime == -1 ? -1 : Math.Max(0, boost.endTime - TimeSyncManager.GetCurrentServerTime());
        return eventData is HeroEventData hero && boost.boostedFloors?.Contains(hero.CurrentFloor) != true ? 0 : left;
    }
}
