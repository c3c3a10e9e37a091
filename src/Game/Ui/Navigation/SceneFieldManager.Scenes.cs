using System.Collections;

namespace TinAndThread;

/// <summary>
/// Changes of scene. Each request runs as a routine that hides the screen, leaves the old scene through an empty one and loads the new one;
/// it gives up quietly when a newer request has taken over.
/// </summary>
public sealed partial class SceneFieldManager
{
    const string EmptyScene = "load", ShooterScene = "shooter";

    /// <param name="Name">Of the scene's template.</param>
    sealed record SceneRequest(SceneType Type, string Name);

    /// <summary>The newest one; what screens do meanwhile never makes it look outdated.</summary>
    SceneRequest? wanted;

    /// <summary>When the pictures of the scene before were done with.</summary>
    long sceneStart;

    /// <summary>The name of each scene's template.</summary>
    public static string SceneName(SceneType type) => type.ToString().ToLowerInvariant();

    public void OpenSplashScene()
    {
        var covered = MenuManager.GetInstance()?.CurrentMenu?.Data is { screenType: not ScreenType.START };
        var mustLoad = HistoriesCount > 1 || CurrentSceneType != SceneType.SPLASH || covered;
        ClearHistory();
        if (mustLoad) StartRoutine(SplashRoutine(Wants(SceneType.SPLASH)));
    }

    /// <summary>With the home page, the root of all screens.</summary>
    public void OpenMenuScene()
    {
        ClearHistory();
        StartRoutine(HomeRoutine(Wants(SceneType.MENU, keepsMenu: true)));
    }

    public void OpenDLCScene() => StartRoutine(DownloadRoutine(Wants(SceneType.DLC, keepsMenu: true)));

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
        StartRoutine(StageRoutine(Wants(SceneType.BATTLE, battleConfig.battle.IsShooter ? ShooterScene : null), battleConfig));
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
        if (sceneType is not (SceneType.SPLASH or SceneType.MENU))
        {
            Log.Error("Cannot happen here!");
            sceneType = SceneType.MENU;
        }
        var request = Wants(sceneType, keepsMenu: true);
        if (sceneType == SceneType.SPLASH) yield return SplashRoutine(request);
        else
        {
            yield return LoadSceneWithProgressAsync(request);
            if (wanted != request) yield break;
            EndSceneChange();
            var loader = MenuLoader.GetInstance()!;
            // On the loader, whose scene may be left again before all menus stand.
            yield return loader.StartRoutine(loader.ReconstructMenus(EntriesOnTop(sceneType), keeploadingScreen));
        }
    }

    List<NavigationLayerData> EntriesOnTop(SceneType sceneType) =>
        navigationHistories[(navigationHistories.FindLastIndex(entry => entry.sceneType != sceneType) + 1)..];

    SceneRequest Wants(SceneType type, string? name = null, bool keepsMenu = false)
    {
        if (!keepsMenu) CurrentMenu = null;
        CurrentSceneType = type;
        SelectSceneTransition();
        return wanted = new SceneRequest(type, name ?? SceneName(type));
    }

    void SelectSceneTransition() => GetFadingTransition().SetTransitionAnimation(AnimatedTransition.SCENE_TRANSITION);

    IEnumerator SplashRoutine(SceneRequest request)
    {
        yield return LoadSceneWithProgressAsync(request);
        if (wanted != request) yield break;
        if (CurrentNavigationData is null or { sceneType: SceneType.SPLASH }) FadeOut();
        EndSceneChange();
    }

    IEnumerator HomeRoutine(SceneRequest request)
    {
        yield return LoadSceneWithProgressAsync(request);
        if (wanted != request) yield break;
        MenuLoader.BasicMenuOpen(ScreenType.HOME);
        EndSceneChange();
    }

    IEnumerator DownloadRoutine(SceneRequest request)
    {
        AddHistory(new NavigationLayerData(SceneType.DLC, ScreenType.NOTHING));
        yield return LoadSceneWithProgressAsync(request);
        if (wanted == request) EndSceneChange();
    }

    IEnumerator StageRoutine<T>(SceneRequest request, T content)
    {
        yield return LoadSceneWithProgressAsync(request);
        if (wanted != request) yield break;
        // A popup of the old scene that opened while it was being left: with it, the way back would end in the new scene.
        navigationHistories.RemoveAll(entry => entry.sceneType == request.Type);
        if (TryLaunch(content)) EndSceneChange();
        else yield return ReconstructScene(SceneType.MENU, keeploadingScreen: false);
    }

    /// <summary>False when the scene has nothing that could begin it; the player must not be left in front of a closed curtain.</summary>
    static bool TryLaunch<T>(T content)
    {
        try
        {
            World.Current.Scenes.All<ISceneStage<T>>().First().Launch(content);
            return true;
        }
        catch (Exception fault)
        {
            Log.Error(fault, $"{content} cannot begin");
            return false;
        }
    }

    IEnumerator MenuPopupRoutine(IReadOnlyList<NavigationLayerData> layers)
    {
        var scene = wanted;
        var fade = GetFadingTransition();
        fade.Transition(autoFadeOut: false, showText: false);
        while (fade.IsFadingIn()) yield return null;
        if (wanted != scene) yield break;
        MenuLoader.GetInstance()!.OpenMenu(layers[0]);
        while (wanted == scene && CurrentMenu is not { IsReadyForDisplay: true }) yield return null;
        if (wanted != scene) yield break;
        foreach (var popup in layers.Skip(1)) PopupManager.OpenPopup(popup);
        fade.FadeOut();
    }

    /// <summary>
    /// The fade stays closed afterwards: whoever fills the new scene opens it. The old scene goes before the new one comes,
    /// so that two full scenes never lie in memory together.
    /// </summary>
    IEnumerator LoadSceneWithProgressAsync(SceneRequest request)
    {
        isSceneLoading = true;
        var fade = GetFadingTransition();
        do
        {
            // Again and again, because a screen of the old scene may still open the fade for itself.
            fade.Transition(autoFadeOut: false, showText: true);
            yield return null;
            if (wanted != request) yield break;
        }
        while (!fade.IsInStay());

        yield return sceneWilleChangeCallback.Invoke(this);
        var scenes = World.Current.Scenes;
        if (scenes.Active.Name != EmptyScene) LeaveScene(scenes);

        var load = scenes.Load(request.Name);
        load.MayActivate = false;
        while (load.Progress < SceneLoad.Held) yield return null;
        if (wanted != request)
        {
            Log.Info("Scene is discarded");
            load.Discard();
            yield break;
        }
        // Not on the way from battle to battle, which need the same things again.
        if (isUntidy && request.Name == SceneName(SceneType.MENU)) Tidy();
        load.MayActivate = true;
        yield return load;
        CurrentSceneType = wanted!.Type;
        if (wanted == request) isSceneLoading = false;
    }

    /// <summary>Pictures go with their scene. Those of the title and the home page stay, as everybody comes back there.</summary>
    void LeaveScene(Scenes scenes)
    {
        var mayReturn = scenes.Active.Name == SceneName(SceneType.MENU) || scenes.Active.Name == SceneName(SceneType.SPLASH);
        isUntidy |= !mayReturn && sceneStart > 0;
        scenes.OpenEmpty(EmptyScene);
        if (!mayReturn) Pictures.ForgetSince(sceneStart);
        sceneStart = Pictures.Now;
    }

    void EndSceneChange() => sceneLoadedCallback?.Invoke();
}

/// <summary>What a minigame scene is opened for.</summary>
public sealed record MinigameLaunch(MinigameData Data, bool ShowVictoryScreen);
