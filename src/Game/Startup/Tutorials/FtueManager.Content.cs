using System.Collections;

namespace TinAndThread;

/// <summary>The first steps may begin before all content has come: the download page shows what is still missing for the next one.</summary>
public sealed partial class FtueManager
{
    bool dlcSceneIsLoading, dlcSceneIsRunning;

    IEnumerator TransitionToDlc()
    {
        var content = DLCManager.GetInstance()!;
        dlcSceneIsLoading = true;
        content.OnDlcStepDownloadCompleted += OnDlcStepDownloadCompleted;
        while (SceneFieldManager.IsSceneLoading) yield return null;
        while (MenuManager.GetInstance()?.IsPopupActive == true) yield return null;
        content.DisableLoadingOverlay();
        if (!dlcSceneIsLoading) yield break;
        Scenes.sceneLoadedCallback += OnDLCSceneLoaded;
        Scenes.OpenDLCScene();
    }

    void OnDLCSceneLoaded()
    {
        Scenes.sceneLoadedCallback -= OnDLCSceneLoaded;
        (dlcSceneIsLoading, dlcSceneIsRunning) = (false, true);
        DLCManager.GetInstance()!.PreventPopupDisplay(false);
    }

    void OnDlcStepDownloadCompleted()
    {
        var content = DLCManager.GetInstance()!;
        if (!content.IsTagDownloaded(Pending is { DlcName: not "" } step ? step.DlcName : "all")) return;
        content.OnDlcStepDownloadCompleted -= OnDlcStepDownloadCompleted;
        StartRoutine(QuitDLCSceneWhenPossible());
    }

    IEnumerator QuitDLCSceneWhenPossible()
    {
        while (dlcSceneIsLoading) yield return null;
        if (!dlcSceneIsRunning) yield break;
        dlcSceneIsRunning = false;
        while (GameDataManager.Current is null) yield return null;
        if (Pending is { } step)
        {
            Scenes.NavigationPopBack();
            DLCManager.GetInstance()!.PreventPopupDisplay(true);
            RunStep(step);
        }
        else
        {
            Scenes.NavigationGoBack();
            Leave();
        }
    }

    /// <summary>After a failure the start screen waits for another tap.</summary>
    void OnDlcUpdateEnd(bool success)
    {
        if (success)
        {
            if (!isReady) StartRoutine(LoadFTUESteps());
            return;
        }
        dlcSceneIsLoading = isRunning = false;
        ServerListManager.GetInstance()?.OnLoadingCancelled();
        DLCManager.GetInstance()!.OnDlcStepDownloadCompleted -= OnDlcStepDownloadCompleted;
    }
}
