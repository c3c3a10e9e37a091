namespace TinAndThread;

/// <summary>An event, or a calendar, that can be shown now.</summary>
public sealed record EventEntry(ScheduleEvent Scheduled, EventList.Category Category, EventData? Event, DailyLoginData? Calendar = null)
{
    const long Near = 30 * TimeUnit.DAY_IN_MS;

    public EventData.EventState State => EventAnnounceHelper.IsAnnounce(Scheduled.id) ? EventData.EventState.NOT_STARTED
        : Event?.GetCurrentEventState(Scheduled) ?? StateOfCalendar;

    /// <summary>Some come once a year: until the next one is near, the last one is over.</summary>
    EventData.EventState StateOfCalendar => Scheduled.IsActiveAndRunning() ? EventData.EventState.RUNNING
        : TickSpan.MillisecondsBefore(Scheduled.startTimeTicks) is > 0 and < Near ? EventData.EventState.NOT_STARTED : EventData.EventState.ENDED;

    /// <summary>What its sign says: how long it stays, or when it opens. None for what is always there.</summary>
    public string? Time => State switch
    {
        _ when EventData.IsTuto(Scheduled.id) || Calendar?.infinitScheduler == true => null,
        EventData.EventState.RUNNING when Event is HeroEventData hero => UserInfo.Get()?.GetCastleHistoryManager().GetRemainingTimeOnAllCastle(hero.castleData.internalId),
        EventData.EventState.RUNNING when Event is RulesEventData => EventManager.GetInstance()?.GetRemainingGameplayTime(Event.internalId) ?? Scheduled.getRemainingTime(),
        EventData.EventState.RUNNING or EventData.EventState.ENDING => Scheduled.getRemainingTime(),
        EventData.EventState.NOT_STARTED when Event is null => OpensIn(Scheduled.startTimeTicks),
        _ => Event is null ? null : OpeningOf(Event),
    };

    /// <summary>"Opens in 2 d"; none when nobody knows.</summary>
    public static string? OpeningOf(EventData eventData) => EventManager.GetNextOpening(eventData) is { } opening ? OpensIn(opening) : null;

    static string OpensIn(long opening) => TextProvider.GetText("EVENT_OPENS_IN", TimeSyncManager.GetTimeString(TickSpan.MillisecondsBefore(opening), upRounded: true) ?? "");

    /// <summary>It runs, and the player was not there yet.</summary>
    public bool IsNew => State == EventData.EventState.RUNNING && Event is { } shown
        && UserInfo.Get()?.GetEventHistoryManager().enteredEvents.GetValueOrDefault(shown.internalId)?.schedulerEventId != Scheduled.id;
}

/// <summary>Chooses the events to show, and their order.</summary>
public static class EventList
{
    public enum Category { HERO, MINING, SPECIAL, FACTION_TOWER, DAILY_LOGIN }

    /// <summary>What is rare stands before what is always there.</summary>
    static readonly (Category Category, GameEventType Type)[] order =
    [
        (Category.SPECIAL, GameEventType.SEASONAL), (Category.SPECIAL, GameEventType.REGIONAL), (Category.HERO, GameEventType.HERO),
        (Category.MINING, GameEventType.MINING), (Category.FACTION_TOWER, GameEventType.FACTION_TOWER),
    ];

    static readonly EventData.EventState[] stateOrder =
        [EventData.EventState.RUNNING, EventData.EventState.ENDING, EventData.EventState.NOT_STARTED, EventData.EventState.ENDED];

    /// <summary>Nothing asked for means everything. Tutorials come first, then by state, kind and start.</summary>
    public static List<EventEntry> Get(IReadOnlyList<EventData.EventState>? states, Category? category)
    {
        List<EventEntry> all = [.. order.Where(kind => category is null || kind.Category == category).SelectMany(kind => EventsOf(kind.Category, kind.Type))];
        if (category is null or Category.DAILY_LOGIN) all.AddRange(Calendars());
        IEnumerable<EventEntry> tutorials = all.Where(entry => EventData.IsTuto(entry.Scheduled.id)), others = all.Except(tutorials);
        return
        [
            .. tutorials.Where(_ => states?.Contains(EventData.EventState.RUNNING) != false),
            .. from state in stateOrder
               where states?.Contains(state) != false
               from entry in others
               where entry.State == state
               select entry,
        ];
    }

    /// <summary>Mines take turns: the one that is open, then the next ones. Of each kind of tower only the one that is open or opens next.</summary>
    static IEnumerable<EventEntry> EventsOf(Category category, GameEventType type)
    {
        if (EventManager.GetInstance() is not { } manager || GameDataManager.Current is not { } data) yield break;
        foreach (var record in data.GetRegistryEventData().Records.Where(record => record.GetEventType() == type))
            if (record.GetTuto() is { } tutorial) yield return new(tutorial, category, record);
        var found = manager.GetCategory(type).events.SelectMany(state => state.Values).SelectMany(list => list.OrderBy(scheduled => scheduled.startTimeTicks))
            .Select(scheduled => new EventEntry(scheduled, category, EventManager.RecordOf(scheduled)))
            .Where(entry => entry.Event?.eventSharedData.unlockCondtion.ConditionIsLocked() == false).ToList();
        if (type != GameEventType.MINING)
        {
            // Who opened first stands first; what is to come keeps its order.
            foreach (var entry in found.GroupBy(static entry => entry.Event is TowerEventData tower ? tower.towerEventType : (object?)entry.Event)
                .Select(static same => same.MinBy(static entry => (entry.State, entry.Scheduled.startTimeTicks))!)
                .OrderBy(static entry => entry.State is EventData.EventState.RUNNING or EventData.EventState.ENDING ? entry.Scheduled.startTimeTicks : long.MaxValue)) yield return entry;
            yield break;
        }
        if (found.FirstOrDefault() is not { Event: ICategorizedEvent shown } open) yield break;
        yield return open;
        var others = data.GetRegistryEventData().Records.OfType<MiningEventData>().Where(mine => mine.Category != shown.Category && !mine.eventSharedData.unlockCondtion.ConditionIsLocked()).DistinctBy(mine => mine.Category);
        foreach (var mine in others.OrderBy(mine => Turn(mine, shown))) yield return new(EventAnnounceHelper.GetAnnouce(mine), category, mine);
    }

    /// <summary>How many mines later it is this one's turn.</summary>
    static int Turn(MiningEventData mine, ICategorizedEvent shown)
    {
        var order = MiningEventData.order.ToList();
        return (order.IndexOf(mine.MiningEventType) - order.FindIndex(type => (int)type == shown.Category) + order.Count) % order.Count;
    }

    static IEnumerable<EventEntry> Calendars() =>
        from calendar in (GameDataManager.Current?.GetDailyLoginList().Values ?? Enumerable.Empty<DailyLoginData>()).OrderBy(calendar => calendar.popupPriority)
        where calendar.IsUnlocked()
        let status = UserInfo.Get()?.GetDailyLoginManager().GetDailyLoginStatus(calendar.internalId)
        where status is { eventId: > 0 }
        let scheduled = ScheduleManager.GetInstance()?.GetEventInfo(status.eventId)
        where scheduled is not null
        select new EventEntry(scheduled, Category.DAILY_LOGIN, null, calendar);
}
