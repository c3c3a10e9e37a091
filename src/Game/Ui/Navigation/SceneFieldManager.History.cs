using System.Text;

namespace TinAndThread;

/// <summary>The history of every screen of the run, oldest first, across all scenes.</summary>
public sealed partial class SceneFieldManager
{
    static readonly ScreenType[] eventMenus = [ScreenType.HERO_EVENT, ScreenType.MINING, ScreenType.SPECIAL_EVENT];

    readonly List<NavigationLayerData> navigationHistories = [];
    readonly NavigationReplacer navigationReplacer = new();

    public IReadOnlyList<NavigationLayerData> NavigationHistories => navigationHistories;
    public NavigationLayerData? CurrentNavigationData => navigationHistories.LastOrDefault();
    public int HistoriesCount => navigationHistories.Count;
    public bool CanGoBack => HistoriesCount > 1;

    public List<NavigationLayerData> ReplacerNavigationScreen { get => navigationReplacer.CurrentScreen; set => navigationReplacer.CurrentScreen = value; }
    public NavigationLayerData? LastNavigationReplacer => navigationReplacer.LastNavigationLayer;

    public void AddHistory(NavigationLayerData navigationData)
    {
        CurrentSceneType = navigationData.sceneType;
        // The download's place holder never stays under the first real screen.
        if (navigationHistories is [{ sceneType: SceneType.DLC, screenType: ScreenType.NOTHING }]) navigationHistories.Clear();
        navigationHistories.Add(navigationData);
        if (navigationReplacer.IsActive) navigationReplacer.AddNavigationLayerData(navigationData);
        TrackNavigationHistories();
    }

    public void ClearHistory()
    {
        navigationHistories.Clear();
        ClearNavigationReplacer();
        TrackNavigationHistories();
    }

    /// <summary>Takes off the entry of a closed popup, the last one unless another is named, and tells which screen is on top now.</summary>
    public void NavigationPopBack(NavigationLayerData? closed = null)
    {
        if (navigationHistories is [var only])
        {
            only.screenType = ScreenType.NOTHING;
            return;
        }
        if (!CanGoBack) return;
        if (closed is null) ForceRemoveNavigationData();
        else ForceRemoveNavigationData(closed);
        NotifyLoaded(CurrentNavigationData!);
    }

    /// <summary>Takes off that very entry, or else the oldest one of the same screen.</summary>
    public void ForceRemoveNavigationData(NavigationLayerData navigationData)
    {
        Remove(navigationHistories, navigationData);
        Remove(navigationReplacer.NavigationToReplace, navigationData);
        TrackNavigationHistories();
    }

    static void Remove(List<NavigationLayerData> entries, NavigationLayerData entry)
    {
        var index = entries.FindLastIndex(other => ReferenceEquals(other, entry));
        if (index < 0) index = entries.IndexOf(entry);
        if (index >= 0) entries.RemoveAt(index);
    }

    public void ForceRemoveNavigationData()
    {
        if (HistoriesCount == 0) return;
        navigationHistories.RemoveAt(HistoriesCount - 1);
        navigationReplacer.RemoveLast();
        TrackNavigationHistories();
    }

    public int CountNavigationRepetition(ScreenType screenType) => navigationHistories.Count(entry => entry.screenType == screenType);
    public bool AnEventMenuIsOpen() => navigationHistories.Exists(entry => eventMenus.Contains(entry.screenType));

    /// <summary>Asks for the very same entry, not for an equal one.</summary>
    public bool IsNavigationdDataLast(NavigationLayerData data) => ReferenceEquals(CurrentNavigationData, data);

    public void AddNavigationReplacer(NavigationLayerData navigationData) => navigationReplacer.AddNavigationLayerData(navigationData);

    public void ClearNavigationReplacer()
    {
        navigationReplacer.CurrentScreen = [];
        navigationReplacer.ClearNavigation();
    }

    /// <summary>The history as a path, such as SPLASH/Menu_HOME/Popup_VIP_POPUP/.</summary>
    public string GetStringNavigation(bool removeLastNav)
    {
        var last = CurrentNavigationData;
        var path = new StringBuilder();
        foreach (var entry in navigationHistories)
        {
            if (removeLastNav && ReferenceEquals(entry, last)) continue;
            if (entry.screenType == ScreenType.NOTHING) path.Append(entry.sceneType);
            else path.Append(entry.isMenu ? "Menu_" : "Popup_").Append(entry.screenType);
            path.Append('/');
        }
        return path.ToString();
    }

    static void NotifyLoaded(NavigationLayerData entry) => NotificationManager.GetInstance()?.Notify(new MenuLoadedNotification(entry.sceneType, entry.screenType));

    void TrackNavigationHistories() =>
        CrashReportManager.AddKey("navigation histories", string.Concat(navigationHistories.Select(entry => entry + "\n")));
}
