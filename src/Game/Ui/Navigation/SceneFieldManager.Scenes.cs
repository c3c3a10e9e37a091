using System.Collections;

namespace TinAndThread;

/// <summary>
/// Changes of scene. Each request runs as a routine that hides the screen, leaves the old scene through an empty one and loads the new one;
/// it gives up quietly when a newer request has taken over.
/// </summary>
public sealed partial class SceneFieldManager
{
    const string EmptyScene = "load";

    /// <summary>The name of each scene's template.</summary>
    public static string SceneName(SceneType type) => type.ToString().ToLowerInvariant();

    public void OpenSplashScene()
    {
        var mustLoad = HistoriesCount > 1 || CurrentSceneType != SceneType.SPLASH;
        ClearHistory();
        if (mustLoad) StartRoutine(SplashRoutine(Wants(SceneType.SPLASH)));
    }

    public void OpenMenuScene()
    {
        Wants(SceneType.MENU, keepsMenu: true);
        StartRoutine(MenuRoutine(new NavigationLayerData(SceneType.MENU, ScreenType.HOME)));
    }

    public void OpenDLCScene()
    {
        Wants(SceneType.DLC, keepsMenu: true);
        StartRoutine(DownloadRoutine());
    }

    /// <summary>The history under a battle always leads back to the home page at least.</summary>
    public void StartBattle(BattleLaunchConfig battleConfig, bool needOneOnHistory = true)
    {
        if (needOneOnHistory)
        {
            if (navigationHistories is [{ sceneType: SceneType.SPLASH, screenType: ScreenType.NOTHING }]) ClearHistory();
            if (HistoriesCount == 0) navigationHistories.Add(new NavigationLayerData(SceneType.MENU, ScreenType.HOME));
        }
        if (navigationReplacer.IsActive)
        {
            navigationHistories.Clear();
            navigationHistories.AddRange(navigationReplacer.NavigationToReplace);
            ClearNavigationReplacer();
        }
        StartRoutine(StageRoutine(Wants(SceneType.BATTLE), battleConfig));
    }

    public void StartCinematic(CinematicConfig cinematicConfig) => StartRoutine(StageRoutine(Wants(SceneType.CINEMATIC), cinematicConfig));

    public void StartMinigame(MinigameData minigameData, bool showVictoryScreen) =>
        StartRoutine(StageRoutine(Wants(SceneType.MINIGAME), new MinigameLaunch(minigameData, showVictoryScreen)));

    /// <summary>Opens a menu and the popups above it behind one fade; the menu comes first.</summary>
    public void OpenMenuPopup(IReadOnlyList<NavigationLayerData> layers)
    {
        CurrentSceneType = layers[^1].sceneType;
        StartRoutine(MenuPopupRoutine(layers));
    }

    /// <summary>Loads the scene of a history entry and builds its menus again from the history.</summary>
    public IEnumerator ReconstructScene(SceneType sceneType, bool keeploadingScreen)
    {
        CurrentSceneType = sceneType;
        if (sceneType == SceneType.SPLASH) yield return SplashRoutine(sceneType);
        else if (sceneType == SceneType.MENU) yield return MenuRoutine(null);
        else Log.Error("Cannot happen here!");
        if (CurrentSceneType != sceneType) yield break;

        var start = navigationHistories.FindLastIndex(entry => entry.sceneType != sceneType) + 1;
        var entries = navigationHistories[start..];
        if (MenuLoader.GetInstance() is { } loader) yield return loader.ReconstructMenus(entries, keeploadingScreen);
        else FadeOut();
    }

    SceneType Wants(SceneType type, bool keepsMenu = false)
    {
        if (!keepsMenu) CurrentMenu = null;
        CurrentSceneType = type;
        SelectSceneTransition();
        return type;
    }

    void SelectSceneTransition() => GetFadingTransition().SetTransitionAnimation(AnimatedTransition.SCENE_TRANSITION);

    IEnumerator SplashRoutine(SceneType type)
    {
        yield return LoadSceneWithProgressAsync(type);
        if (CurrentNavigationData is null or { sceneType: SceneType.SPLASH }) FadeOut();
        EndSceneChange();
    }

    IEnumerator MenuRoutine(NavigationLayerData? entry)
    {
        yield return LoadSceneWithProgressAsync(SceneType.MENU);
        if (CurrentSceneType != SceneType.MENU) yield break;
        if (entry is not null) MenuLoader.GetInstance()!.OpenMenu(entry);
        EndSceneChange();
    }

    IEnumerator DownloadRoutine()
    {
        AddHistory(new NavigationLayerData(SceneType.DLC, ScreenType.NOTHING));
        yield return LoadSceneWithProgressAsync(SceneType.DLC);
        if (CurrentSceneType == SceneType.DLC) EndSceneChange();
    }

    IEnumerator StageRoutine<T>(SceneType type, T content)
    {
        yield return LoadSceneWithProgressAsync(type);
        if (CurrentSceneType != type) yield break;
        if (World.Current.Scenes.All<ISceneStage<T>>().FirstOrDefault() is { } stage) stage.Launch(content);
        else
        {
            Log.Error($"The scene {type} has nothing that starts {content}.");
            FadeOut();
        }
        EndSceneChange();
    }

    IEnumerator MenuPopupRoutine(IReadOnlyList<NavigationLayerData> layers)
    {
        var fade = GetFadingTransition();
        fade.Transition(autoFadeOut: false, showText: false);
        while (fade.IsFadingIn()) yield return null;
        MenuLoader.GetInstance()!.OpenMenu(layers[0]);
        while (CurrentMenu is not { IsReadyForDisplay: true }) yield return null;
        foreach (var popup in layers.Skip(1)) PopupManager.OpenPopup(popup);
        fade.FadeOut();
    }

    /// <summary>
    /// The fade stays closed afterwards: whoever fills the new scene opens it. The old scene goes before the new one comes,
    /// so that two full scenes never lie in memory together.
    /// </summary>
    IEnumerator LoadSceneWithProgressAsync(SceneType sceneType)
    {
        isSceneLoading = true;
        var fade = GetFadingTransition();
        fade.Transition(autoFadeOut: false, showText: true);
        while (fade.IsFadingIn()) yield return null;
        if (CurrentSceneType != sceneType) yield break;

        yield return sceneWilleChangeCallback.Invoke();
        var scenes = World.Current.Scenes;
        if (scenes.Active.Name != EmptyScene) scenes.OpenEmpty(EmptyScene);

        var load = scenes.Load(SceneName(sceneType));
        load.MayActivate = false;
        while (load.Progress < SceneLoad.Held) yield return null;
        if (CurrentSceneType != sceneType)
        {
            Log.Info("Scene is discarded");
            load.Discard();
            yield break;
        }
        load.MayActivate = true;
        yield return load;
        isSceneLoading = false;
    }

    void EndSceneChange() => sceneLoadedCallback?.Invoke();
}

/// <summary>What a minigame scene is opened for.</summary>
public sealed record MinigameLaunch(MinigameData Data, bool ShowVictoryScreen);
