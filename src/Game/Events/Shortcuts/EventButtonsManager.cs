namespace TinAndThread;

/// <summary>The events that matter now, one tap away.</summary>
public sealed class EventButtonsManager : Component
{
    const int Most = 2;

    static readonly GameEventType[] displayRules = [GameEventType.SEASONAL, GameEventType.REGIONAL, GameEventType.HERO];
    static readonly EventData.EventState[] order = [EventData.EventState.RUNNING, EventData.EventState.ENDING];

    EventButton[] buttons = null!;

    public static StackLayout Make()
    {
        EventButton[] buttons = [.. Enumerable.Range(0, Most).Select(static _ => EventButton.Make())];
        return Ui.Column(14, [.. buttons.Select(static button => button.Object)]).With(new EventButtonsManager { buttons = buttons }).Object.Get<StackLayout>()!;
    }

    protected override void OnEnabled()
    {
        this.Hears([Notification.Type.EVENTS_REFRESH, Notification.Type.APPLICATION_RESUME], RefreshButtons);
        RefreshButtons();
    }

    void RefreshButtons()
    {
        var shown = EventManager.GetInstance() is { } manager
            ? displayRules.Select(manager.GetCategory).SelectMany(category => order.SelectMany(state => GetClosestScheduleEvent(category.In(state)))).Take(Most).ToList()
            : [];
        for (var i = 0; i < Most; i++)
            if (i < shown.Count) buttons[i].Init(shown[i].Scheduled, shown[i].Event);
            else buttons[i].Clear();
    }

    /// <summary>Of each event what ends first, and of these, too.</summary>
    static IEnumerable<(ScheduleEvent Scheduled, EventData Event)> GetClosestScheduleEvent(Dictionary<int, List<ScheduleEvent>> bucket) =>
        from occurrences in bucket.Values
        let scheduled = occurrences.MinBy(static scheduled => scheduled.endTimeTicks)
        let data = EventManager.RecordOf(scheduled)
        where data is not null && !data.eventSharedData.unlockCondtion.ConditionIsLocked()
        orderby scheduled.endTimeTicks
        select (scheduled, data);
}
