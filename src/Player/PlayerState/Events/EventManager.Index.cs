namespace TinAndThread;

/// <summary>
/// Sorts the events of the schedule by their kind and by the state that they are in for this player. The answers are those of the last look;
/// whatever changes a state asks for the next one, and <see cref="Notification.Type.EVENTS_REFRESH"/> tells of it.
/// </summary>
public partial class EventManager
{
    /// <summary>The events of one kind.</summary>
    public sealed class EventsCategory
    {
        /// <summary>By <see cref="EventData.EventState"/>, then by the event's entry in the schedule.</summary>
        public readonly Dictionary<int, List<ScheduleEvent>>[] events = [.. Enum.GetValues<EventData.EventState>().Select(static _ => new Dictionary<int, List<ScheduleEvent>>())];

        public int EventCount => events.Sum(static state => state.Values.Sum(static list => list.Count));
        public Dictionary<int, List<ScheduleEvent>> In(EventData.EventState state) => events[(int)state];

        public void Clear()
        {
            foreach (var state in events) state.Clear();
        }
    }

    static readonly Notification.Type[] changes =
    [
        Notification.Type.EVENT_UPDATE, Notification.Type.TIME_CHANGED, Notification.Type.ACCOUNT_LOADED, Notification.Type.APPLICATION_RESUME,
        Notification.Type.ITEM_UPDATE, Notification.Type.CASTLE_UPDATE, Notification.Type.CASTLE_WAITING_UPDATE, Notification.Type.SCHEDULEDEVENT_UPDATED,
    ];

    /// <summary>By <see cref="GameEventType"/>.</summary>
    readonly EventsCategory[] eventsCategory = [.. Enum.GetValues<GameEventType>().Select(static _ => new EventsCategory())];

    /// <summary>When the next announced event opens, which the schedule itself doesn't tell.</summary>
    long nextOpening = long.MaxValue;
    bool needRefresh;

    static RegistryEventData? Events => GameDataManager.Current?.GetRegistryEventData();

    public EventsCategory GetCategory(GameEventType type) => eventsCategory[(int)type];

    /// <summary>One that isn't in the schedule has not begun.</summary>
    public EventData.EventState FindEventState(EventData eventData) => Find(eventData)?.State ?? EventData.EventState.NOT_STARTED;
    public List<ScheduleEvent>? GetScheduleEventList(EventData eventData) => Find(eventData)?.Scheduled;

    /// <summary>-1 for an event that isn't in the schedule.</summary>
    public long GetCurrentEventSchedulerId(int eventInternalId) =>
        Events?.GetRegistryPairWithId(eventInternalId)?.dataObject is EventData data && Find(data) is { Scheduled: [var first, ..] } ? first.id : -1;

    /// <summary>The first that the player can enter now.</summary>
    public static (ScheduleEvent? Scheduled, EventData? Event) GetFirstAvailableEventData(EventsCategory category) =>
        (from scheduled in category.In(EventData.EventState.RUNNING).Values.SelectMany(static list => list)
         let data = RecordOf(scheduled)
         where data is not null && !data.eventSharedData.unlockCondtion.ConditionIsLocked()
         select (scheduled, data)).FirstOrDefault();

    /// <summary>The record that an occurrence of the schedule is about.</summary>
    public static EventData? RecordOf(ScheduleEvent scheduled) =>
        scheduled.GetDataAsIfKindMatch<EventScheduleEventData>(ScheduleManager.Kind.PlayerEvent) is { } data
            ? Events?.Records.FirstOrDefault(record => record.schedulerId == data.eventId)
            : null;

    /// <summary>When the event can be played next, in ticks; null when that isn't planned. What runs now doesn't count.</summary>
    public static long? GetNextOpening(EventData eventData)
    {
        var occurrences = ScheduleManager.GetInstance()?.eventList.Values.ToArray() ?? [];
        var gameplay = occurrences.Where(scheduled => scheduled.GetDataAsIfKindMatch<EventGameplayScheduleEventData>(ScheduleManager.Kind.EventGameplay)?.eventId == eventData.internalId)
            .Select(static scheduled => scheduled.startTimeTicks).ToArray();
        var openings = gameplay.Length > 0 ? gameplay : occurrences.Where(scheduled => RecordOf(scheduled) == eventData).Select(static scheduled => Math.Max(scheduled.startTimeTicks, OpeningOf(scheduled)));
        return openings.Where(static opening => opening > TickSpan.Now).Select(static opening => (long?)opening).Min();
    }

    protected override void OnStarted()
    {
        this.Hears(changes, ShouldRefreshEvents);
        ShouldRefreshEvents();
    }

    protected override void OnFrame()
    {
        if (needRefresh || TickSpan.Now >= nextOpening) ShouldRefreshEvents();
    }

    (EventData.EventState State, List<ScheduleEvent> Scheduled)? Find(EventData eventData)
    {
        var category = GetCategory(eventData.GetEventType());
        foreach (var state in Enum.GetValues<EventData.EventState>())
            if (category.In(state).TryGetValue(eventData.schedulerId, out var scheduled)) return (state, scheduled);
        return null;
    }

    /// <summary>At once, or as soon as the records and the schedule are there.</summary>
    void ShouldRefreshEvents()
    {
        needRefresh = true;
        if (GameDataManager.Current is not null && ScheduleManager.GetInstance() is { Initialized: true }) RefreshEvents();
    }

    void RefreshEvents()
    {
        foreach (var category in eventsCategory) category.Clear();
        gameplayEvents.Clear();
        needRefresh = false;
        var occurrences = ScheduleManager.GetInstance()!.eventList.Values.ToArray();
        var opened = new HashSet<int>();
        // The openings come first: the state of an event goes by them.
        foreach (var scheduled in occurrences)
        {
            if (scheduled.GetDataAsIfKindMatch<EventGameplayScheduleEventData>(ScheduleManager.Kind.EventGameplay) is not { } data) continue;
            if (!gameplayEvents.TryGetValue(data.eventId, out var known)) gameplayEvents[data.eventId] = known = new();
            else if (!known.IsMoreImportant(scheduled)) continue;
            known.UpdateFromScheduler(scheduled);
            opened.Add(data.eventId);
        }
        foreach (var scheduled in occurrences)
            if (RecordOf(scheduled) is { } data) Sort(data, scheduled);
        nextOpening = occurrences.Select(OpeningOf).Where(static opening => opening > TickSpan.Now).DefaultIfEmpty(long.MaxValue).Min();
        if (UserInfo.Get()?.GetEventHistoryManager().PayClosedBoards() == true) User.GetInstance()!.SaveLocally();
        foreach (var eventId in opened) NotificationManager.GetInstance()?.Notify(new GameplayUpdateNotification(eventId), forced: true);
        NotificationManager.GetInstance()?.Notify(new Notification(Notification.Type.EVENTS_REFRESH), forced: true);
    }

    /// <summary>When an announced event opens, in ticks; 0 for one that opens with its occurrence.</summary>
    internal static long OpeningOf(ScheduleEvent scheduled) => (scheduled.data as EventScheduleEventData)?.subEventStartTimeTicks ?? 0;

    /// <summary>Of what is over only the latest counts, of what comes only the next.</summary>
    void Sort(EventData data, ScheduleEvent scheduled)
    {
        var state = data.GetCurrentEventState(scheduled);
        if (state == EventData.EventState.ENDED && data.GetEventType() == GameEventType.MINING) return;
        var bucket = GetCategory(data.GetEventType()).In(state);
        if (!bucket.TryGetValue(data.schedulerId, out var held)) bucket[data.schedulerId] = [scheduled];
        else if (state is EventData.EventState.RUNNING or EventData.EventState.ENDING) held.Add(scheduled);
        else if (state == EventData.EventState.ENDED ? scheduled.endTimeTicks > held[0].endTimeTicks : scheduled.startTimeTicks < held[0].startTimeTicks) held[0] = scheduled;
    }
}
