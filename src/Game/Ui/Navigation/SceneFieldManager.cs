using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// Knows where the player is: which scene, which menu, and how he came there. It outlives all scenes, and every change of scene goes through it.
/// </summary>
public sealed partial class SceneFieldManager : Singleton<SceneFieldManager>
{
    public required FadingTransition fading;

    SceneType currentSceneType;
    bool isSceneLoading;

    public BaseMenu? CurrentMenu { get; set; }

    /// <summary>The scene shown or being loaded.</summary>
    public SceneType CurrentSceneType
    {
        get => currentSceneType;
        set
        {
            currentSceneType = value;
            CrashReportManager.AddKey("scene", value.ToString());
        }
    }

    public static bool IsSceneLoading => GetInstance()?.isSceneLoading == true;

    /// <summary>A screen is open and the fade is gone.</summary>
    public static bool IsAtRest => GetInstance() is { isSceneLoading: false } scenes && scenes.fading.IsInStandBy();

    /// <summary>Run before the old scene is left.</summary>
    public SceneChangeListeners sceneWilleChangeCallback { get; } = new();
    public event Action? sceneLoadedCallback;
    public event Action<NavigationLayerData?>? historyWentBackCallback;

    /// <summary>A menu or popup was opened or came to the top again.</summary>
    public event Action<ScreenVisit>? ScreenVisited;

    public bool IsFadingInOrActive => !fading.IsFadingOut() && !fading.IsInStandBy();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (GetInstance() != this) return;
        IScreens.Current = this;
        fading.Object.IsActive = false;
        AddHistory(new NavigationLayerData(SceneType.SPLASH, ScreenType.NOTHING));
    }

    public T? GetCurrentMenu<T>() where T : BaseMenu => CurrentMenu.OrNull() as T;

    /// <summary>True while nothing may be done to the menu yet.</summary>
    public static bool IsMenuWaitingToBeReadyAndActionUnlocked()
    {
        if (IsSceneLoading || MenuManager.GetInstance() is not { CurrentMenu: not null, IsReadyForDisplay: true } menus) return true;
        return menus.AreActionsLocked;
    }

    /// <summary>The fade that all share, as violet as the walls unless another colour is asked for.</summary>
    public FadingTransition GetFadingTransition(SKColor? transitionColor = null)
    {
        fading.SetColor(transitionColor ?? Palette.Veil);
        return fading;
    }

    public void NoteVisit(ScreenType screen, bool isPopup) => ScreenVisited?.Invoke(new ScreenVisit(screen, isPopup, GetStringNavigation(removeLastNav: true)));

    public void FadeOut() => fading.FadeOut();
}

/// <summary>Which screen the player sees, and the path on which he came there.</summary>
public readonly record struct ScreenVisit(ScreenType Screen, bool IsPopup, string History);
