using System.Collections;

namespace TinAndThread;

/// <summary>The ways back: one step, to a screen of this scene, or to a screen of another one.</summary>
public sealed partial class SceneFieldManager
{
    public void OnReturnButton()
    {
        if (!fading.IsInStandBy()) return;
        if (CurrentSceneType == SceneType.DLC && PopupManager.GoBack()) return;
        if (backBlockers.Exists(isBusy => isBusy()))
        {
            PopupManager.NotifyUserLoca("ACTION_NOT_AVAILABLE");
            return;
        }
        if (CurrentSceneType is SceneType.BATTLE or SceneType.MINIGAME)
        {
            if (!PopupManager.GoBack()) World.Current.Scenes.All<IBackTarget>().FirstOrDefault()?.OnReturnButton();
        }
        else MenuManager.GetInstance()?.OnReturnButton();
    }

    public void NavigationGoBack(bool needTransition = true) => StartRoutine(GoBackAsync(needTransition));

    /// <summary>
    /// Leaves the scene for that of the entry and opens the entry's screen there. With <paramref name="goBackInHistoryIfAlreadyPresent"/>
    /// what was opened after an earlier visit of that screen is forgotten.
    /// </summary>
    public void ForceBackScene(NavigationLayerData navigationData, bool goBackInHistoryIfAlreadyPresent) =>
        StartRoutine(ForceBackSceneAsync(navigationData, goBackInHistoryIfAlreadyPresent));

    /// <summary>Closes the menus above the screen, which must stand in this scene.</summary>
    public void ForceBackMenu(ScreenType screenType, bool needTransition)
    {
        var found = navigationHistories.FindLastIndex(entry => entry.screenType == screenType);
        if (found < 0 || found == HistoriesCount - 1 || MenuManager.GetInstance() is not { } menus) return;

        var fade = GetFadingTransition();
        if (needTransition) fade.Transition(autoFadeOut: false, showText: true);
        while (menus.CurrentMenu is { } menu && menu.Data?.screenType != screenType) menus.DeleteMenu(needTransition);
        if (!needTransition) menus.TransitionStateChanged(FadingTransition.State.FADE_OUT);
        CurrentMenu = menus.CurrentMenu;
        navigationHistories.RemoveRange(found + 1, HistoriesCount - found - 1);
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
                SelectSceneTransition();
                yield return ReconstructScene(target.sceneType, keeploadingScreen: false);
            }
            else if (MenuManager.GetInstance() is { CurrentMenu: not null } menus) CurrentMenu = menus.PopMenu(autoFadeOut: true, needTransition);
            historyWentBackCallback?.Invoke(CurrentNavigationData);
            NotifyLoaded(CurrentNavigationData ?? target);
        }
        else historyWentBackCallback?.Invoke(CurrentNavigationData);
    }

    IEnumerator ForceBackSceneAsync(NavigationLayerData forcedData, bool goBackInHistoryIfAlreadyPresent)
    {
        while (CanGoBack && CurrentNavigationData!.sceneType == CurrentSceneType) RemoveLastAndItsShadow();
        if (goBackInHistoryIfAlreadyPresent && HistoriesCount > 1)
        {
            var found = navigationHistories.FindLastIndex(HistoriesCount - 2, forcedData.Equals);
            if (found >= 0) navigationHistories.RemoveRange(found + 1, HistoriesCount - found - 1);
        }
        while (CanGoBack && CurrentNavigationData!.screenType == forcedData.screenType) RemoveLastAndItsShadow();

        SelectSceneTransition();
        var target = CurrentNavigationData ?? forcedData;
        Log.Info($"DoForceBackScene:NavigationLayerData:{target}");
        var forceopen = !target.Equals(forcedData);
        yield return ReconstructScene(forcedData.sceneType, keeploadingScreen: forceopen);
        historyWentBackCallback?.Invoke(CurrentNavigationData);
        if (forceopen) MenuLoader.GetInstance()?.OpenMenu(forcedData);
        else NotifyLoaded(target);
        TrackNavigationHistories();
    }

    void RemoveLastAndItsShadow()
    {
        var last = CurrentNavigationData!;
        navigationHistories.RemoveAt(HistoriesCount - 1);
        navigationReplacer.NavigationToReplace.Remove(last);
    }
}
