namespace TinAndThread;

/// <summary>How far the player is with the login calendars, by their number.</summary>
public sealed class DailyLoginManager : ProgressFollower<DailyLoginStatus>
{
    /// <summary>The gift that waited when the player looked: the occurrence of the calendar, the gift's place in it, and the day that it is for.</summary>
    public sealed record Night(int Occurrence, int Index, long Day);

    /// <summary>Calendars have a day to collect. The listener calls <see cref="CollectDay"/> and gives the rewards.</summary>
    public event Action<IReadOnlyList<int>>? NewDay;

    static IReadOnlyDictionary<int, DailyLoginData> Calendars => GameDataManager.Current?.GetDailyLoginList() ?? new Dictionary<int, DailyLoginData>();

    public int TotalCollected => progress.Values.Sum(status => status.totalCollected);
    public DailyLoginStatus? GetDailyLoginStatus(int id) => progress.GetValueOrDefault(id);
    public bool IsCompleted(int id) => GetDailyLoginStatus(id) is { } status && Calendars.GetValueOrDefault(id)?.days.Count == status.totalCollected;

    /// <summary>Calendars that are no longer in the game go.</summary>
    public void SetDailyLoginStatus(Dictionary<int, AccountDailyLoginStatus>? dailyCalendarMapStatus)
    {
        progress.Clear();
        foreach (var id in Calendars.Keys)
        {
            var status = progress[id] = new();
            if (dailyCalendarMapStatus?.GetValueOrDefault(id) is not { } saved) continue;
            (status.eventId, status.totalCollected, status.lastDayCollected) = (saved.eventId, saved.totalCollected, saved.lastDayCollected);
            (status.startTimeTick, status.endTimeTick) = (saved.startTime.Ticks, saved.endTime.Ticks);
        }
        RefreshScheduledEvents();
        StartScheduleListening();
    }

    public void UpdateAccountModel(AccountDailyLoginManager accountDailyLoginManager) => accountDailyLoginManager.dailyCalendarMap =
        progress.ToDictionary(entry => entry.Key, entry => new AccountDailyLoginStatus
        {
            eventId = entry.Value.eventId,
            lastDayCollected = entry.Value.lastDayCollected,
            totalCollected = entry.Value.totalCollected,
            startTime = new(entry.Value.startTimeTick),
            endTime = new(entry.Value.endTimeTick),
        });

    public void Reset()
    {
        progress.Clear();
        EndScheduleListening();
    }

    /// <summary>Each time the home page is shown, once the first steps are done. Who never had a gift before tonight hears of one calendar; the others wait among the events.</summary>
    public void CheckUpdateAccount()
    {
        if (!UserHelper.IsFtueFinished()) return;
        var due = progress.Keys.Where(HasDayToCollect).OrderByDescending(static id => Calendars[id].popupPriority).ToList();
        if (progress.Values.All(static status => status.totalCollected == 0 || status.totalCollected == 1 && status.lastDayCollected == TimeSyncManager.GetServerNewDayTime()))
            due = [.. due.Take(1 - TotalCollected)];
        if (due.Count > 0) NewDay?.Invoke(due);
    }

    /// <summary>One day of each calendar for each server day. One that lies ahead was a wrong date.</summary>
    public bool HasDayToCollect(int id) =>
        GetDailyLoginStatus(id) is { } status && Calendars.GetValueOrDefault(id) is { } calendar
        && status.IsActiveAndRunning() && calendar.IsUnlocked()
        && status.totalCollected < calendar.days.Count && status.lastDayCollected != TimeSyncManager.GetServerNewDayTime();

    /// <summary>Too few days are left for whoever began late or stayed away.</summary>
    public bool EndsBeforeLastGift(int id)
    {
        if (GetDailyLoginStatus(id) is not { endTimeTick: > 0 } status || !status.IsActiveAndRunning()) return false;
        var nightsAfterThis = Calendars[id].days.Count - status.totalCollected - (HasDayToCollect(id) ? 1 : 0);
        return TimeSyncManager.GetServerNewDayTime() + nightsAfterThis * TimeUnit.DAY_IN_MS >= TimeSyncManager.GetCurrentServerTime() + status.getMillisecondsBeforeEnd();
    }

    /// <summary>None when there is none to collect.</summary>
    public Night? GetTonight(int id) => HasDayToCollect(id) ? new(progress[id].eventId, progress[id].totalCollected, TimeSyncManager.GetServerNewDayTime()) : null;

    /// <summary>Also when the occurrence that it belonged to is over.</summary>
    public bool IsStillThere(int id, Night night) => GetDailyLoginStatus(id) is { } status && (status.eventId != night.Occurrence || status.totalCollected == night.Index);

    /// <summary>The day that was collected; none when there is none to collect.</summary>
    /// <param name="night">What the player was shown. It stays his when midnight passes before he takes it, and the new day has a gift of its own.</param>
    public DailyLoginDayData? CollectDay(int id, Night? night = null)
    {
        night ??= GetTonight(id);
        if (night is null || !IsStillThere(id, night)) return null;
        var status = progress[id];
        if (status.eventId == night.Occurrence) (status.lastDayCollected, status.totalCollected) = (night.Day, night.Index + 1);
        return Calendars[id].days[night.Index];
    }

    protected override void Restart(int id, DailyLoginStatus status)
    {
        base.Restart(id, status);
        if (UserInfo.Get()?.FindBegun(static past => past.calendars, id, status.eventId)?.progress is { } begun) (status.totalCollected, status.lastDayCollected) = (begun.totalCollected, begun.lastDayCollected);
    }

    protected override int? OwnerOf(ScheduleEvent scheduled) =>
        scheduled.GetDataAsIfKindMatch<DailyLoginScheduleEventData>(ScheduleManager.Kind.DailyLogin)?.dailyListId;
}
