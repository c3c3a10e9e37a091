namespace TinAndThread;

/// <summary>All events: those that run, those that come or were, and each kind by itself.</summary>
public sealed partial class MenuEvents : TabMenu<EventTab>
{
    static readonly EventData.EventState[] active = [EventData.EventState.RUNNING, EventData.EventState.ENDING], inactive = [EventData.EventState.NOT_STARTED, EventData.EventState.ENDED];

    /// <summary>Calendars follow the schedule by themselves, and later than the events.</summary>
    static readonly Notification.Type[] changes = [Notification.Type.EVENTS_REFRESH, Notification.Type.SCHEDULEDEVENT_UPDATED, Notification.Type.ACCOUNT_LOADED, Notification.Type.APPLICATION_RESUME];

    readonly List<MenuEventItem> items = [];

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        MakeTab("MENU_EVENT_ACTIVE_TAB", active, null);
        MakeTab("MENU_EVENT_INACTIVE_TAB", inactive, null);
        foreach (var category in Enum.GetValues<EventList.Category>()) MakeTab($"MENU_EVENT_TAB_{category}", null, category);
        OnSelect(tabs[0]);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.Hears(changes, OnChange);
        OnChange();
    }

    /// <summary>A calendar may give its gift here.</summary>
    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => !isPopup;

    void MakeTab(string title, IReadOnlyList<EventData.EventState>? states, EventList.Category? category)
    {
        EventTab tab = null!;
        tab = CreateTab(() => Open(tab), () => tab.Scrolled = scroll.Position.X, title);
        (tab.States, tab.Category) = (states, category);
    }

    /// <summary>The tickets stand where the player left them for a look at another tab.</summary>
    void Open(EventTab tab)
    {
        scroll.Halt();
        Display(tab);
        Layout.RebuildNow(scroll.Content);
        scroll.Position = new(tab.Scrolled, 0);
    }

    void OnChange()
    {
        foreach (var tab in tabs) tab.SetState(EventList.Get(tab.States, tab.Category).Count == 0 ? EventTab.State.LOCKED : EventTab.State.BASIC);
        if (selected is { } open) Display(open);
    }

    /// <summary>The newest kind of event stands first and wide.</summary>
    void Display(EventTab tab)
    {
        var shown = EventList.Get(tab.States, tab.Category);
        while (items.Count < shown.Count) items.Add(AddCard());
        for (var i = 0; i < items.Count; i++)
        {
            items[i].Object.IsActive = i < shown.Count;
            if (i < shown.Count) items[i].Init(shown[i], isFirst: i == 0);
        }
        nothing.IsActive = shown.Count == 0;
    }
}
