using System.Collections;

namespace TinAndThread;

/// <summary>The ways back: one step, to a screen of this scene, or to a screen of another one.</summary>
public sealed partial class SceneFieldManager
{
    public void OnReturnButton()
    {
        if (!fading.IsInStandBy() || AdsManager.GetInstance() is { IsAdPlaying: true }) return;
        if (CurrentSceneType == SceneType.DLC && PopupManager.GoBack()) return;
        if (IsPlayerLed())
        {
            PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE");
            return;
        }
        if (CurrentSceneType is SceneType.BATTLE or SceneType.MINIGAME or SceneType.CINEMATIC)
        {
            if (!PopupManager.GoBack()) World.Current.Scenes.All<IBackTarget>().FirstOrDefault()?.OnReturnButton();
        }
        else MenuManager.GetInstance()?.OnReturnButton();
    }

    /// <summary>The first steps, a script, a tutorial or a dialog: there the player may not walk away.</summary>
    static bool IsPlayerLed() =>
        FtueManager.GetInstance() is { isRunning: true, isComplete: false }
        || BattleRunner.IsBattleScriptRunning()
        || TutorialStepHelper.GetInstance() is { IsStepRunning: true }
        || PopupManager.GetInstance()?.IsDialogRunning() == true;

    public void NavigationGoBack(bool needTransition = true) => StartRoutine(GoBackAsync(needTransition));

    /// <summary>
    /// Leaves the scene for that of the entry and opens the entry's screen there. With <paramref name="goBackInHistoryIfAlreadyPresent"/>
    /// what was opened after an earlier visit of that screen is forgotten.
    /// </summary>
    public void ForceBackScene(NavigationLayerData navigationData, bool goBackInHistoryIfAlreadyPresent) =>
        StartRoutine(ForceBackSceneAsync(navigationData, goBackInHistoryIfAlreadyPresent));

    /// <summary>Closes the menus above the screen, and every popup. Nothing happens unless the screen stands in this scene.</summary>
    public void ForceBackMenu(ScreenType screenType, bool needTransition)
    {
        var found = navigationHistories.FindLastIndex(entry => entry.screenType == screenType);
        if (found < 0 || found == HistoriesCount - 1 || MenuManager.GetInstance() is not { } menus || !menus.CurrentSceneHistory.Has(screenType)) return;

        var fade = GetFadingTransition();
        if (needTransition) fade.Transition(autoFadeOut: false, showText: true);
        foreach (var popup in menus.CurrentSceneHistory.Popups.Reverse().ToArray()) popup.ForceClose();
        while (menus.CurrentMenu is { } menu && menu.Data?.screenType != screenType) menus.DeleteMenu(needTransition);
        if (!needTransition) menus.TransitionStateChanged(FadingTransition.State.FADE_OUT);
        CurrentMenu = menus.CurrentMenu;
        RemoveAfter(found);
        TrackNavigationHistories();
        if (needTransition) fade.FadeOut();
    }

    IEnumerator GoBackAsync(bool needTransition)
    {
        if (CanGoBack)
        {
            Log.Info($"GoBackAsync:NavigationLayerData:{CurrentNavigationData}");
            ForceRemoveNavigationData();
            var target = CurrentNavigationData!;
            if (target.sceneType != CurrentSceneType)
            {
                yield return ReconstructScene(target.sceneType, keeploadingScreen: false);
                // Somebody wants to be elsewhere by now.
                if (isSceneLoading) yield break;
            }
            else if (MenuManager.GetInstance() is { CurrentMenu: not null } menus) CurrentMenu = menus.PopMenu(autoFadeOut: true, needTransition);
            historyWentBackCallback?.Invoke(CurrentNavigationData);
            NotifyLoaded(CurrentNavigationData ?? target);
        }
        else historyWentBackCallback?.Invoke(CurrentNavigationData);
    }

    IEnumerator ForceBackSceneAsync(NavigationLayerData forcedData, bool goBackInHistoryIfAlreadyPresent)
    {
        // What was open in the scene that is left.
        while (CanGoBack && CurrentNavigationData!.sceneType == CurrentSceneType) RemoveLastAndItsShadow();
        if (goBackInHistoryIfAlreadyPresent && HistoriesCount > 1)
        {
            var found = navigationHistories.FindLastIndex(HistoriesCount - 2, forcedData.Equals);
            if (found >= 0) RemoveAfter(found);
        }
        // The screen itself opens anew on top of the others; only as the root it comes back with the scene.
        while (CanGoBack && CurrentNavigationData!.screenType == forcedData.screenType) RemoveLastAndItsShadow();

        var target = CurrentNavigationData ?? forcedData;
        Log.Info($"DoForceBackScene:NavigationLayerData:{target}");
        var opensAnew = !target.Equals(forcedData);
        yield return ReconstructScene(forcedData.sceneType, keeploadingScreen: opensAnew);
        // Somebody wants to be elsewhere by now.
        if (isSceneLoading) yield break;
        historyWentBackCallback?.Invoke(CurrentNavigationData);
        if (opensAnew) MenuLoader.GetInstance()!.OpenMenu(forcedData);
        else NotifyLoaded(target);
        TrackNavigationHistories();
    }

    void RemoveAfter(int index)
    {
        while (HistoriesCount > index + 1) RemoveLastAndItsShadow();
    }

    void RemoveLastAndItsShadow()
    {
        var last = CurrentNavigationData!;
        navigationHistories.RemoveAt(HistoriesCount - 1);
        navigationReplacer.NavigationToReplace.Remove(last);
    }
}
