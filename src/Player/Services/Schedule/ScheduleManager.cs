namespace TinAndThread;

/// <summary>
/// Knows everything that opens and closes by time, and tells when something does. What the schedule lists is looked through
/// again once a minute.
/// </summary>
public sealed class ScheduleManager : Singleton<ScheduleManager>
{
    public enum Kind { Unknown, Mission, DailyLogin, Castle, ShopRefresh, PlayerEvent, EventGameplay, ShopPopup, Leaderboard, Blessing }

    const float PassInterval = 0.1f;

    public int refreshTime = 60;

    /// <summary>By the occurrence's id, finished ones too until the next look.</summary>
    public readonly Dictionary<int, ScheduleEvent> eventList = [];
    readonly List<ScheduleEvent> runningEvents = [], futureEvents = [];
    float updateTimer = PassInterval;
    double lastUpdateTime = double.NegativeInfinity;
    bool isAutoUpdateRunning;

    /// <summary>The occurrences are known; before that, nobody may conclude that one is gone.</summary>
    public bool Initialized { get; internal set; }

    public ScheduleEvent? GetEventInfo(int eventId) => eventList.GetValueOrDefault(eventId);
    public bool IsEventActive(int id) => GetEventInfo(id)?.IsActiveAndRunning() == true;
    public IReadOnlyDictionary<int, ScheduleEvent> GetAllEvents() => eventList;
    public IReadOnlyList<ScheduleEvent> GetRunningEvents() => runningEvents;

    /// <summary>What runs now; of several that are meant the one that ends last.</summary>
    public static ScheduleEvent? GetRunning(Predicate<ScheduleEvent> isMeant) => GetInstance()?.runningEvents
        .Where(occurrence => occurrence.IsActiveAndRunning() && isMeant(occurrence)).MaxBy(occurrence => occurrence.endTimeTicks == 0 ? long.MaxValue : occurrence.endTimeTicks);

    protected override void OnEnabled() => World.Current.PauseChanged += CatchUp;
    protected override void OnDisabled() => World.Current.PauseChanged -= CatchUp;

    public void StartUpdateSchedule()
    {
        if (isAutoUpdateRunning) return;
        isAutoUpdateRunning = true;
        UpdateSchedule();
    }

    public void EndUpdateSchedule() => isAutoUpdateRunning = false;

    /// <summary>While the records are read anew, what is known stays: nothing has closed.</summary>
    public void UpdateSchedule()
    {
        if (GameDataManager.Current is not { } records) return;
        lastUpdateTime = Clock.UnscaledTime;
        UpdateScheduledEventList(records.schedule.Generate(new DateTime(TickSpan.Now, DateTimeKind.Utc)));
    }

    /// <summary>Takes a new list. Occurrences that stay the same keep their object.</summary>
    public void UpdateScheduledEventList(List<ScheduleEvent> events)
    {
        var updated = events.FindAll(occurrence => GetEventInfo(occurrence.id)?.IsSame(occurrence) != true);
        var known = events.Select(occurrence => occurrence.id).ToHashSet();
        var removed = eventList.Values.Where(occurrence => !known.Contains(occurrence.id)).ToList();
        foreach (var occurrence in removed) eventList.Remove(occurrence.id);
        foreach (var occurrence in updated) eventList[occurrence.id] = occurrence;
        updated.InsertRange(0, TakeTransitions().Where(occurrence => GetEventInfo(occurrence.id) == occurrence));
        Initialized = true;
        if (updated.Count > 0 || removed.Count > 0) NotificationManager.GetInstance()?.Notify(new SchedulerNotification(updated, removed));
    }

    protected override void OnFrame()
    {
        updateTimer += Clock.UnscaledDelta;
        if (updateTimer < PassInterval) return;
        updateTimer = 0;
        // What has closed, or was slept through, makes place for what comes next.
        if (isAutoUpdateRunning && (Clock.UnscaledTime - lastUpdateTime >= refreshTime || HasChanged())) UpdateSchedule();
        else if (HasChanged()) NotificationManager.GetInstance()?.Notify(new SchedulerNotification(TakeTransitions()));
    }

    /// <summary>It has opened, and perhaps closed again while the machine slept.</summary>
    static bool IsDue(ScheduleEvent future) => future.IsActiveAndRunning() || future.IsFinished();

    bool HasChanged()
    {
        foreach (var occurrence in runningEvents)
            if (!occurrence.IsActiveAndRunning()) return true;
        foreach (var occurrence in futureEvents)
            if (IsDue(occurrence)) return true;
        return false;
    }

    /// <summary>What has closed or opened since the last time.</summary>
    List<ScheduleEvent> TakeTransitions()
    {
        List<ScheduleEvent> changed =
        [
            .. runningEvents.Where(occurrence => !occurrence.IsActiveAndRunning()),
            .. futureEvents.Where(IsDue),
        ];
        runningEvents.Clear();
        futureEvents.Clear();
        foreach (var occurrence in eventList.Values)
            if (occurrence.IsActiveAndRunning()) runningEvents.Add(occurrence);
            else if (!occurrence.IsFinished()) futureEvents.Add(occurrence);
        return changed;
    }

    /// <summary>After a pause much may have opened or closed.</summary>
    void CatchUp(bool isPaused)
    {
        if (!isPaused && isAutoUpdateRunning) UpdateSchedule();
    }
}
