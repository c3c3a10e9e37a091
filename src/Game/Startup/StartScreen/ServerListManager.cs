using System.Collections;

namespace TinAndThread;

/// <summary>The way from the tap on the start screen into the game: content is checked, the game data loads, and the first steps take over.</summary>
public sealed class ServerListManager : SingletonCurrentInstance<ServerListManager>
{
    static readonly GameLocal<Routine?> starting = new(static () => null);

    public List<SceneObject> objectsToDisplayWhenServerIsReady = [];
    bool isLoadingServer;

    static SceneFieldManager Scenes => SceneFieldManager.GetInstance()!;
    static DLCManager Downloads => DLCManager.GetInstance()!;

    /// <summary>From the tap until the game has begun, or until it is called off.</summary>
    public bool IsLoadingServer() => isLoadingServer;

    public void GoToServer()
    {
        if (isLoadingServer) return;
        Scenes.ClearHistory();
        isLoadingServer = true;
        StartRoutine(GoToServerWhenReady());
    }

    public void OnLoadingCancelled()
    {
        isLoadingServer = false;
        ShowObjectsWhenReady();
    }

    public void ShowObjectsWhenReady()
    {
        foreach (var shown in objectsToDisplayWhenServerIsReady) shown.IsActive = true;
    }

    /// <summary>Nothing of the player stays, on the disk or in memory.</summary>
    public void ResetAccount() => User.GetInstance()!.ResetGuestAccount(forceSplash: true);

    protected override void OnStarted()
    {
        ShowObjectsWhenReady();
        this.Hears<AccountLoadedNotification>([Notification.Type.ACCOUNT_LOADED], OnAccountLoaded);
        User.GetInstance()!.LoginFlowCancelled += OnLoadingCancelled;
    }

    protected override void OnDestroyed()
    {
        if (User.GetInstance() is { } user) user.LoginFlowCancelled -= OnLoadingCancelled;
    }

    void OnAccountLoaded(AccountLoadedNotification loaded)
    {
        if (loaded.success) ScheduleManager.GetInstance()!.StartUpdateSchedule();
        else isLoadingServer = false;
    }

    /// <summary>Who plays for the first time does not wait for content: the first steps fetch what they need.</summary>
    IEnumerator GoToServerWhenReady()
    {
        yield return null;
        if (!isLoadingServer) yield break;
        if (UserHelper.IsFtueFinished())
        {
            TrackingManager.InitializeTracker();
            Downloads.OnDlcUpdateEnd += OnDlcUpdateEnd;
            Downloads.OnDlcUpdateStart += OnDlcUpdateStart;
            Downloads.CheckForUpdates(fTUEMode: false);
            yield break;
        }
        if (UserHelper.GetFTUEValidateTerms() != 0) TrackingManager.InitializeTracker();
        Downloads.CheckForUpdates(fTUEMode: true);
        Start();
    }

    static void OnDlcUpdateStart()
    {
        Downloads.DisableLoadingOverlay();
        Scenes.OpenDLCScene();
    }

    /// <summary>May come when this start screen is gone already.</summary>
    void OnDlcUpdateEnd(bool success)
    {
        Downloads.OnDlcUpdateEnd -= OnDlcUpdateEnd;
        Downloads.OnDlcUpdateStart -= OnDlcUpdateStart;
        if (!success)
        {
            Scenes.OpenSplashScene();
            isLoadingServer = false;
            return;
        }
        if (FtueManager.GetInstance()!.isRunning) return;
        Log.Info("DLC check done, starting game");
        if (Scenes.CurrentNavigationData is { sceneType: not SceneType.SPLASH })
        {
            MenuStart.preventCleaningDuringNextLoad = true;
            Scenes.OpenSplashScene();
        }
        Start();
    }

    /// <summary>Whoever still waits since an update that failed gives way: a game begins once.</summary>
    static void Start()
    {
        starting.Value?.Stop();
        starting.Value = Scenes.StartRoutine(StartWhenReady());
    }

    static IEnumerator StartWhenReady()
    {
        while (GameDataManager.Current is null)
        {
            if (GameManager.GetInstance()!.TakeContentFault() is { } fault)
            {
                TellContentFault(fault);
                yield break;
            }
            yield return null;
        }
        while (GetInstance() is null) yield return null;
        Log.Info("start FTUE");
        var ftue = FtueManager.GetInstance()!;
        while (!ftue.isReady) yield return null;
        ftue.Activate();
    }

    /// <summary>The first one is enough to find the file. Another tap tries again.</summary>
    static void TellContentFault(string faults)
    {
        NetworkHelper.DisplayLoadingOverlay(false);
        GetInstance()?.OnLoadingCancelled();
        GenericErrorPopup.ShowError("DAMAGED_CONTENT_TITLE", ("DAMAGED_CONTENT_TEXT", faults.Split('\n')[0]));
    }
}
