namespace TinAndThread;

/// <summary>Knows which events are open, and which of them are being played.</summary>
public partial class EventManager : Singleton<EventManager>
{
    /// <summary>By the event's number.</summary>
    readonly Dictionary<int, EventGameplayStatus> gameplayEvents = [];

    /// <summary>The occurrence of its present opening; 0 is none.</summary>
    public int GetCurrentGameplaySchedulerId(int eventInternalId) => gameplayEvents.GetValueOrDefault(eventInternalId)?.schedulerEventId ?? 0;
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
}
