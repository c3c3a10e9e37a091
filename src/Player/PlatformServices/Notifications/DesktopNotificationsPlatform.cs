using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>
/// Keeps notifications with the preferences and hands them to the desktop when they are due, also while the window is hidden.
/// Those whose time passes while the program is closed are forgotten at the next start.
/// </summary>
public sealed class DesktopNotificationsPlatform : INotificationsPlatform
{
    const string Key = "scheduledNotifications";

    readonly World world = World.Current;
    readonly List<DesktopLocalNotification> scheduled;

    public DesktopNotificationsPlatform()
    {
        scheduled = JsonConvert.DeserializeObject<List<DesktopLocalNotification>>(world.Preferences.GetText(Key, "[]")) ?? [];
        if (scheduled.RemoveAll(IsDue) > 0) Save();
        world.Every(FramePhase.LateSteps, ShowDue);
        world.Idling += ShowDue;
    }

    /// <summary>By the game's clock in UTC.</summary>
    public IReadOnlyList<ILocalNotification> Scheduled => scheduled;
    public bool IsAllowed => world.ShowNotice is not null && UserHelper.GetNotificationsEnabled();
    public ILocalNotification CreateNotification() => new DesktopLocalNotification();

    public void ScheduleNotification(ILocalNotification notification)
    {
        if (notification.Id is { } id) scheduled.RemoveAll(other => other.Id == id);
        scheduled.Add(new DesktopLocalNotification
        {
            Id = notification.Id, Title = notification.Title, Text = notification.Text, ChannelId = notification.ChannelId,
            FireTime = world.Clock.UtcNow + (notification.FireTime - TimeSyncManager.GetCurrentLocalTimeAsDateTime()),
        });
        Save();
    }

    public void ClearNotification(int notificationId)
    {
        if (scheduled.RemoveAll(notification => notification.Id == notificationId) > 0) Save();
    }

    bool IsDue(DesktopLocalNotification notification) => notification.FireTime <= world.Clock.UtcNow;

    void ShowDue()
    {
        for (var i = scheduled.Count - 1; i >= 0; i--)
        {
            if (!IsDue(scheduled[i])) continue;
            var due = scheduled[i];
            scheduled.RemoveAt(i);
            Save();
            if (IsAllowed) world.ShowNotice!(due.Title, due.Text);
        }
    }

    void Save() => world.Preferences.Set(Key, JsonConvert.SerializeObject(scheduled));
}
