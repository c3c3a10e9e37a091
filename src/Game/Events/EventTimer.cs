namespace TinAndThread;

/// <summary>How long the event that the player is in can still be played, or, when that is over, how long it stays.</summary>
public sealed class EventTimer : HeaderTimer
{
    /// <summary>In place of the event entered last.</summary>
    public EventData? customEventData;
    readonly Label name = Ui.Text("", Style.Note.Sized(20));

    static EventHistoryManager? History => UserInfo.Get()?.GetEventHistoryManager();

    [Template("header/GAMEPLAY_EVENT_TIMER")]
    static SceneObject Template()
    {
        var timer = new EventTimer();
        return Countdown(timer, new EventTimerComponent(), timer.name);
    }

    public override bool IsValid() => History is not null;

    /// <summary>None when there is nothing to wait for.</summary>
    static string? GetText(EventData eventData, bool areFightsOn)
    {
        if (areFightsOn) return eventData.GetRemainingGameplay();
        if (!eventData.IsEventEnteredAndRunning() || eventData is RulesEventData && eventData.IsGameplayRunning()) return null;
        return History?.GetRemainingTime(eventData.internalId);
    }

    public override bool RefreshTimer()
    {
        var eventData = customEventData ?? History?.GetCurrentEventData();
        // Their doors stay open for a while after the last fight.
        var hasTwoEnds = eventData is RulesEventData;
        var areFightsOn = hasTwoEnds && eventData!.IsCurrentGameplayRunning();
        var left = eventData is null ? null : GetText(eventData, areFightsOn);
        if (left is null && customEventData is not null) left = TextProvider.GetText("SHOP_ITEM_EXPIRED");
        name.Object.IsActive = hasTwoEnds;
        name.Key = areFightsOn ? "EVENT_FIGHTS_END" : "EVENT_DOORS_CLOSE";
        NullCheck.SetActive(timer?.Container, left is not null);
        if (left is not null) timer?.UpdateTimer(left);
        return left is not null;
    }
}

/// <summary>The place of the countdown in the header.</summary>
public sealed class EventTimerComponent : HeaderComponent;
