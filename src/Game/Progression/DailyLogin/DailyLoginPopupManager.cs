/*
 * Queues the nights whose gifts are due, by calendar id, and shows one popup at a time. NewDay
 * fills the queue and SetIsWaiting announces it; Run takes out one night and opens its popup. When
 * that closes it calls OnPopupClose, which announces whatever is left.
 */
namespace TinAndThread;

/// <summary>Opens the login calendars that have a gift for today, one after the other.</summary>
public sealed class DailyLoginPopupManager : ScreenInterruption<DailyLoginPopupManager>
{
    /// <summary>What waits for the player now is his, also when midnight passes before its turn comes.</summary>
    readonly Dictionary<int, DailyLoginManager.Night> due = [];
    DailyLoginManager? calendars;

    public override ScreenInterruptionType Type => ScreenInterruptionType.DAILY_LOGIN_POPUP;

    protected override void OnStarted()
    {
        calendars = UserInfo.Get()?.GetDailyLoginManager();
        if (calendars is not null) calendars.NewDay += OnNewDay;
    }

    protected override void OnDestroyed()
    {
        if (calendars is not null) calendars.NewDay -= OnNewDay;
    }

    void OnNewDay(IReadOnlyList<int> ids)
    {
        if (IsRunning) return;
        // A night already queued is kept as long as it is still there; only a missing or vanished
        // one gives way to tonight's.
        foreach (var id in ids)
            if (!due.TryGetValue(id, out var night) || !calendars!.IsStillThere(id, night)) due[id] = calendars!.GetTonight(id)!;
        SetIsWaiting();
    }

    public void SetIsWaiting()
    {
        IsWaiting = due.Count > 0;
        if (IsWaiting) Announce();
    }

    /// <summary>The most important calendar first.</summary>
    public override void Run()
    {
        (IsRunning, IsWaiting) = (true, false);
        DailyLoginManager.Night? night = null;
        // The test itself takes the night out of the queue. A vanished night is thus dropped and
        // the search goes on, while the calendars after the first match are not touched and stay
        // due. If the first of three has vanished, the second opens and the third waits.
        var next = GameDataManager.Current!.GetDailyLoginList().Values.OrderByDescending(calendar => calendar.popupPriority)
            .FirstOrDefault(calendar => due.Remove(calendar.internalId, out night) && calendars!.IsStillThere(calendar.internalId, night));
        // No popup opened, so no OnPopupClose will come to end the run.
        if (next is null) IsRunning = false;
        else PopupManager.OpenDailyLoginPopup(next, canCollect: true, night);
    }

    public void OnPopupClose()
    {
        IsRunning = false;
        SetIsWaiting();
    }

    public override void Reset()
    {
        base.Reset();
        due.Clear();
    }
}
