using System.Collections;

namespace TinAndThread;

/// <summary>
/// Calls the player back: after days of silence, and when something in the game waits. Each kind has its own number, so that
/// scheduling it again replaces what was scheduled before.
/// </summary>
public sealed partial class LocalNotificationsManager : Singleton<LocalNotificationsManager>
{
    public enum Channel { GENERIC, FREE_GACHA, IDLE, RESET_CASTLE, MISSION }

    public sealed class ChannelData
    {
        public string id = "";
        public string title = "";
        public string desc = "";
    }

    /// <summary>Previews have the number of what they show, plus this.</summary>
    const int PreviewIds = 1038;

    /// <summary>Reminders come after minutes instead of days, and every scheduling is logged.</summary>
    public bool debugNotifications;

    /// <summary>Everything is also shown two seconds after it was scheduled.</summary>
    public bool addPreviewNotification;
    public bool enableIdleNotifications = true;
    public bool enableFreeGachaNotifications = true;
    public bool enableResetcastleNotifications = true;
    public bool enableMissionNotifications = true;

    /// <summary>Hours without the player after which reminders come.</summary>
    public List<int> inactiveNotificationTimers = [];

    readonly List<ChannelData> channels = [];
    INotificationsPlatform? platform;

    /// <summary>What the player can switch on and off in the system's settings.</summary>
    public IReadOnlyList<ChannelData> Channels => channels;

    protected override void OnStarted()
    {
        platform = new DesktopNotificationsPlatform();
        if (!UserHelper.IdleNotificationDefaultExists()) UserHelper.SetIdleNotificationDefaultIsDisabled(!platform.IsAllowed);
        // Each account has its own, and after a change of language they are written anew.
        this.Hears<AccountLoadedNotification>([Notification.Type.ACCOUNT_LOADED], _ => StartRoutine(UpdateWhenReady()), alsoLast: true);
        this.Hears<MenuLoadedNotification>([Notification.Type.MENU_LOADED], OnPageOpened);
        this.Hears<MissionListUpdateNotification>([Notification.Type.MISSION_LIST_UPDATE], OnMissionsChanged);
        // The toys' pockets begin to fill, are emptied, or grow.
        this.Hears([Notification.Type.IDLE_MANAGER_UPDATE, Notification.Type.VIP_LVL], OnPocketsChanged);
        if (User.GetInstance() is { } user) user.LocalDataCleared += ForgetPlayer;
    }

    protected override void OnDestroyed()
    {
        if (User.GetInstance() is { } user) user.LocalDataCleared -= ForgetPlayer;
    }

    /// <summary>The program may run for days: whoever plays in it is not missed. Entering the castle begins a run in it.</summary>
    void OnPageOpened(MenuLoadedNotification opened)
    {
        if (User.GetInstance()?.IsAccountLoaded() != true) return;
        UpdateInactiveNotifications();
        if (opened.screenType == ScreenType.CASTLE) UpdateResetCastleNotification();
    }

    /// <summary>From the first battle on that fills them. An account that still loads is looked at afterwards.</summary>
    void OnPocketsChanged()
    {
        if (User.GetInstance()?.IsAccountLoaded() == true) UpdateIdleNotification();
    }

    /// <summary>A season that has begun since the last evening is known only after the account.</summary>
    void OnMissionsChanged(MissionListUpdateNotification changed)
    {
        if (User.GetInstance()?.IsAccountLoaded() != true) return;
        if (GameDataManager.Current?.GetMissionListDataList().GetValueOrDefault(changed.missionListId)?.NeedToBeNotify() == true) UpdateMissionNotification();
    }

    /// <summary>Nobody is called to a chest that is no longer his.</summary>
    void ForgetPlayer()
    {
        foreach (var id in (ReadOnlySpan<int>)[LocalNotificationIds.IDLE_FULL, LocalNotificationIds.FREE_GACHA, LocalNotificationIds.RESET_CASTLE, LocalNotificationIds.MISSION]) ClearNotification(id);
    }

    /// <summary>What should have been said earlier isn't said at all: it would come anew with every start.</summary>
    public void ScheduleLocalNotification(string titleKey, string textKey, DateTime fireTime, int id, Channel channel)
    {
        if (platform is null || fireTime <= TimeSyncManager.GetCurrentLocalTimeAsDateTime()) return;
        if (debugNotifications) Log.Info($"Scheduling notification for {fireTime}");
        var title = TextProvider.GetText(titleKey);
        Schedule(debugNotifications ? $"{title} {fireTime}" : title, TextProvider.GetText(textKey), fireTime, id, channel);
        if (addPreviewNotification)
            Schedule($"[PREVIEW] {title}", $"Scheduled for {fireTime}", TimeSyncManager.GetCurrentLocalTimeAsDateTime().AddSeconds(2), id + PreviewIds, channel);
    }

    public void ClearNotification(int id) => platform?.ClearNotification(id);

    /// <summary>Explains why nothing comes when the system shows no notifications.</summary>
    public void CheckNotificationStatus()
    {
        if (platform is { IsAllowed: false }) IScreens.Current?.ShowError("SETTINGS_NOTIFICATION_INACTIVE_POPUP_TITLE", "SETTINGS_NOTIFICATION_INACTIVE_POPUP_MESSAGE");
    }

    public void InitChannels()
    {
        channels.Clear();
        InintChannel(Channel.GENERIC);
        if (enableFreeGachaNotifications) InintChannel(Channel.FREE_GACHA);
        if (enableIdleNotifications) InintChannel(Channel.IDLE);
        if (enableResetcastleNotifications) InintChannel(Channel.RESET_CASTLE);
        if (enableMissionNotifications) InintChannel(Channel.MISSION);
    }

    public void InintChannel(Channel c) =>
        channels.Add(new ChannelData { id = c.ToString(), title = TextProvider.GetText($"NOTIF_TITLE_{c}"), desc = TextProvider.GetText($"NOTIF_DESC_{c}") });

    IEnumerator UpdateWhenReady()
    {
        while (GameDataManager.Current is null) yield return null;
        while (!TimeSyncManager.IsInitialized()) yield return null;
        while (User.GetInstance()?.IsAccountLoaded() != true) yield return null;
        InitChannels();
        UpdateInactiveNotifications();
        UpdateIdleNotification();
        UpdateFreeGachaNotification();
        UpdateMissionNotification();
        while (UserInfo.Get()?.GetCastleHistoryManager().IsLoaded() != true) yield return null;
        UpdateResetCastleNotification();
    }

    void Schedule(string title, string text, DateTime fireTime, int id, Channel channel)
    {
        var notification = platform!.CreateNotification();
        (notification.Title, notification.Text, notification.FireTime, notification.Id, notification.ChannelId) = (title, text, fireTime, id, channel.ToString());
        platform.ScheduleNotification(notification);
    }
}
