namespace TinAndThread;

/// <summary>Lets a content update speak through the game's screens.</summary>
sealed class GameDlcHost : IDlcHost
{
    GenericErrorPopup? shown;

    public bool IsAccountLoaded => User.GetInstance()?.IsAccountLoaded() == true;
    public bool IsSceneLoading => SceneFieldManager.IsSceneLoading;
    public bool MayInterrupt => FtueManager.GetInstance() is { isComplete: true } && TutorialStepHelper.GetInstance()?.IsStepRunning != true;

    public bool IsAsking => shown.Exists();

    public void ShowLoading(bool instantly) => NetworkHelper.DisplayLoadingOverlay(true, instantly);
    public void HideLoading() => NetworkHelper.DisplayLoadingOverlay(false);
    public void ReturnToStart() => User.GetInstance()!.ClearLoadedAccountAndRedirectToSplashScreen();

    public void Open(DlcPopup popup)
    {
        shown = GenericErrorPopup.ShowError(popup.Title, popup.Text, okButton: false);
        if (shown is null)
        {
            (popup.Cancel ?? popup.Ok)?.Invoke();
            return;
        }
        // Whoever closes it has chosen: the update waits for an answer.
        shown.SetCanClickToClose(false);
        if (popup.Cancel is { } cancel) shown.AddCancelButton(_ => cancel());
        if (popup.Ok is { } ok) shown.AddOkButton(_ => ok());
        if (popup.Retry is { } retry) shown.AddRetryButton(_ => retry());
        if (popup.Closed is { } closed) shown.onDestroyWithoutActionCallback = _ => closed();
    }

    public void Report(DlcReport report, float mebibytes)
    {
        if (report == DlcReport.LoadBegan) TrackingManager.LoadPrepareEvent();
        else if (report == DlcReport.Succeeded) TrackingManager.ExtraDownloadCompletionEvent();
    }
}
