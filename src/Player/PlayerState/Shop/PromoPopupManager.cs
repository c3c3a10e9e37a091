namespace TinAndThread;

/// <summary>Remembers which promotions were seen, and what they wait for.</summary>
public partial class PromoPopupManager : Singleton<PromoPopupManager>
{
    const long LongAgo = 1;

    /// <summary>When each popup was last seen, in server milliseconds.</summary>
    readonly Dictionary<string, long> save = [];
    readonly List<PromoPopupData> shownPopups = [];
    readonly Dictionary<BattleModeEnum, bool> battleResults = [];

    /// <summary>Greetings that the player has left for another page, by the screen where they go on.</summary>
    readonly Dictionary<ScreenType, PromoPopupNavigationData> waitingPopup = [];

    /// <summary>Takes what the loaded account has seen. What was seen on a wrong date ahead keeps nothing back until then: it counts as long ago.</summary>
    public void Init()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        foreach (var (popup, time) in UserHelper.GetShopPopupSave()) save[popup] = time > now ? LongAgo : time;
    }

    /// <summary>Nothing of a player who left counts for the next one.</summary>
    public void Clear()
    {
        save.Clear();
        shownPopups.Clear();
        waitingPopup.Clear();
        battleResults.Clear();
    }

    /// <summary>How many offers one greeting may hold.</summary>
    public static int Limit => Data?.limit ?? 0;

    static PromoPopupList? Data => GameDataManager.Current?.shopPopups;

    /// <summary>What may be shown over a screen now, the most important first; nothing soon after the last greeting.</summary>
    public List<PromoPopupData> GetPopups(ScreenType screen) =>
        save.Count > 0 && TimeSyncManager.GetCurrentServerTime() < save.Values.Max() + (Data?.restMinutes ?? 0) * TimeUnit.MIN_IN_MS ? [] : GetPopups<PromoPopupData>(screen);

    /// <summary>The same for somebody who asks: he needs no rest from them.</summary>
    public List<T> GetPopups<T>(ScreenType screen) where T : PromoPopupData =>
        [.. (Data?.popups ?? []).OfType<T>().Where(popup => popup.screen == screen && popup.IsAvailable()).OrderByDescending(popup => popup.Prio)];

    public void WaitingPopup(PromoPopupNavigationData greeting) => waitingPopup[greeting.data[0].screen] = greeting;
    public bool HasWaitingPopup(ScreenType screen) => waitingPopup.ContainsKey(screen);
    public PromoPopupNavigationData? PopWaitingPopup(ScreenType screen) => waitingPopup.Remove(screen, out var greeting) ? greeting : null;

    public bool IsPopupAvailable(ScreenType screen) => GetPopups(screen).Count > 0;

    /// <summary>All popups of one greeting are seen at its beginning, however long the player looks at each.</summary>
    public void OnPopupSeen(PromoPopupData popup, long time)
    {
        popup.OnSeen();
        save[popup.id] = time;
        UserHelper.SetShopPopupSave(save);
    }

    /// <summary>-1 when never.</summary>
    public long GetPopupTime(string popupId) => save.GetValueOrDefault(popupId, -1);

    /// <summary>Since the game was started.</summary>
    public bool PopupSeen(PromoPopupData popup) => shownPopups.Contains(popup);
    public void SetOneTimePopupSeen(PromoPopupData popup) => shownPopups.Add(popup);

    public void OnBattleResult(BattleModeEnum mode, bool result) => battleResults[mode] = result;
    public bool HasBattleResult(BattleModeEnum mode, bool result) => battleResults.TryGetValue(mode, out var last) && last == result;
    public void RemoveBattleResult(BattleModeEnum mode) => battleResults.Remove(mode);

    /// <summary>The time in which promotions of that schedule are shown now.</summary>
    public static ScheduleEvent? GetPopupScheduler(int id) =>
        ScheduleManager.GetRunning(occurrence => occurrence.GetDataAsIfKindMatch<ShopPopupEventData>(ScheduleManager.Kind.ShopPopup)?.SchedulerId == id);
}
