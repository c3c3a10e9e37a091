using System.Collections;

namespace TinAndThread;

/// <summary>
/// Lets what waits to be shown run one after the other when the player arrives on a screen, in the order of that screen's list,
/// and holds all fingers back until the screen is settled.
/// </summary>
public sealed class ScreenInterruptionManager : Singleton<ScreenInterruptionManager>
{
    /// <summary>The order on each screen. Screens without one have only the default list, which also ends every other.</summary>
    public Dictionary<ScreenType, ScreenInterruptionType[]> interruptionsConfig = [];
    public ScreenInterruptionType[] defaultInterruptionList = [ScreenInterruptionType.TUTORIAL];

    /// <summary>False until the first steps of the game are done.</summary>
    public Func<bool> mayInterrupt = () => true;

    bool interruptRunning, shouldRecheck;

    /// <summary>Where something was shown, until the player goes elsewhere.</summary>
    ScreenType? interrupted;

    public bool IsBusy => interruptRunning;

    /// <summary>What nobody has to see now can wait for the next visit.</summary>
    public bool HasInterrupted(ScreenType screen) => interrupted == screen;

    /// <summary>Nothing but a moment keeps it from the screen that the player sees.</summary>
    public bool IsNext(ScreenInterruptionType type) =>
        SceneFieldManager.GetInstance() is { CurrentNavigationData: { } last, CurrentSceneType: SceneType.MENU } && mayInterrupt() && FirstWaiting(GetInterruptionList(last.screenType)) == type;

    static ScreenInterruptionType? FirstWaiting(IReadOnlyList<ScreenInterruptionType> list) =>
        list.Cast<ScreenInterruptionType?>().FirstOrDefault(static type => All.Any(interruption => interruption.Type == type && interruption.IsWaiting));

    static IEnumerable<IScreenInterruption> All => World.Current.Scenes.All<IScreenInterruption>();

    public IReadOnlyList<ScreenInterruptionType> GetInterruptionList(ScreenType screenType) =>
        interruptionsConfig.TryGetValue(screenType, out var own) ? [.. own.Union(defaultInterruptionList)] : defaultInterruptionList;

    protected override void OnStarted()
    {
        this.Hears<Notification>([Notification.Type.MENU_LOADED, Notification.Type.SCREEN_INTERRUPTION], OnNotification);
        if (User.GetInstance() is { } user) user.LocalDataCleared += Reset;
    }

    protected override void OnDestroyed()
    {
        if (User.GetInstance() is { } user) user.LocalDataCleared -= Reset;
    }

    void OnNotification(Notification notification)
    {
        if (notification is MenuLoadedNotification { screenType: var opened } && opened != interrupted && !PopupManager.HasPopupPrefab(opened)) interrupted = null;
        var scenes = SceneFieldManager.GetInstance();
        if (scenes is not { CurrentNavigationData: { } last, CurrentSceneType: SceneType.MENU } || !mayInterrupt()) return;
        if (notification is MenuLoadedNotification loaded) CheckIfInterrupt(loaded.screenType);
        else if (notification is ScreenInterruptionNotification announced && GetInterruptionList(last.screenType).Contains(announced.interruptionType))
            CheckIfInterrupt(last.screenType);
    }

    public void CheckIfInterrupt(ScreenType screenType)
    {
        if (interruptRunning)
        {
            shouldRecheck = true;
            return;
        }
        var list = GetInterruptionList(screenType);
        if (FirstWaiting(list) is null) return;
        interruptRunning = true;
        PopupManager.BlockInputs(true);
        StartRoutine(RunInterruptions(screenType, list));
    }

    public void Reset()
    {
        interrupted = null;
        foreach (var interruption in All) interruption.Reset();
    }

    public void StopInterruptionManager()
    {
        StopRoutines();
        (interruptRunning, shouldRecheck) = (false, false);
        PopupManager.BlockInputs(false);
    }

    IEnumerator RunInterruptions(ScreenType screenType, IReadOnlyList<ScreenInterruptionType> list)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        for (var i = 0; i < list.Count;)
        {
            PopupManager.BlockInputs(true);
            BaseMenu? menu;
            do
            {
                yield return null;
                // Not the one that the player is leaving: it may never come to rest.
                menu = scenes.CurrentMenu.OrNull();
            }
            while (menu is not null && !IsSettled(scenes, menu));
            PopupManager.BlockInputs(false);

            var hasLeft = menu is null || menu.Data.sceneType != scenes.CurrentSceneType || scenes.CurrentNavigationData?.screenType != screenType;
            if (hasLeft)
            {
                shouldRecheck = true;
                break;
            }
            if (All.FirstOrDefault(interruption => interruption.Type == list[i] && interruption.IsWaiting) is not { } next)
            {
                i++;
                continue;
            }
            interrupted = screenType;
            next.Run();
            while (next.IsRunning) yield return null;
        }
        interruptRunning = false;
        PopupManager.BlockInputs(false);
        if (shouldRecheck && scenes.CurrentNavigationData is { } current && current.sceneType == scenes.CurrentSceneType)
        {
            shouldRecheck = false;
            CheckIfInterrupt(current.screenType);
        }
        shouldRecheck = false;
    }

    /// <summary>A menu that does something waits for the popup above it, and that needs the player's finger.</summary>
    bool IsSettled(SceneFieldManager scenes, BaseMenu menu) =>
        !SceneFieldManager.IsSceneLoading && mayInterrupt() && DLCManager.GetInstance()?.IsTagDownloaded("all") != false
        && !scenes.IsFadingInOrActive && (!menu.AreActionsLocked || MenuManager.GetInstance()?.IsPopupActive == true) && menu.IsReadyForDisplay;
}
