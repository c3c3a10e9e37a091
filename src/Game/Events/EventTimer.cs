namespace TinAndThread;

/// <summary>How long the event that the player is in can still be played, or, when that is over, how long it stays.</summary>
public sealed class EventTimer : HeaderTimer
{
    /// <summary>In place of the event entered last.</summary>
    public EventData? customEventData;

    static EventHistoryManager? History => UserInfo.Get()?.GetEventHistoryManager();

    [Template("header/GAMEPLAY_EVENT_TIMER")]
    static SceneObject Template() => Countdown(new EventTimer(), new EventTimerComponent());

    public override bool IsValid() => History is not null;

    /// <summary>None when there is nothing to wait for.</summary>
    public static string? GetText(EventData eventData)
    {
        if (eventData is RulesEventData && eventData.IsCurrentGameplayRunning()) return eventData.GetRemainingGameplay();
        if (!eventData.IsEventEnteredAndRunning() || eventData is RulesEventData && eventData.IsGameplayRunning()) return null;
        return History?.GetRemainingTime(eventData.internalId);
    }

    public override bool RefreshTimer()
    {
        var left = (customEventData ?? History?.GetCurrentEventData()) is { } eventData ? GetText(eventData) : null;
        if (left is null && customEventData is not null) left = TextProvider.GetText("SHOP_ITEM_EXPIRED");
        NullCheck.SetActive(timer?.Container, left is not null);
        if (left is not null) timer?.UpdateTimer(left);
        return left is not null;
    }
}

/// <summary>The place of the countdown in the header.</summary>
public sealed class EventTimerComponent : HeaderComponent;
