namespace TinAndThread;

/// <summary>Ways out of an account.</summary>
public sealed partial class User
{
    /// <summary>For whatever else remembers something of the player.</summary>
    public event Action? LocalDataCleared;

    /// <summary>What waits for an account need not wait any more.</summary>
    public event Action? LoginFlowCancelled;

    /// <summary>The next start makes a new account.</summary>
    public void Logout(bool forceSplash)
    {
        Log.Info("Logout called");
        TrackingManager.AppLogout();
        ClearLocalData();
        NotificationManager.GetInstance()?.ClearNotifications();
        OnLoginFlowCancelled();
        UserHelper.Reset(false);
        if (forceSplash && !IsOnSplashScreen) OpenSplashScreen();
    }

    /// <summary>The first steps begin again, too.</summary>
    public void ResetGuestAccount(bool forceSplash)
    {
        UserHelper.FullGuestReset();
        Logout(forceSplash);
    }

    /// <summary>Leaves the account in memory only; what is saved stays.</summary>
    public void ClearLocalData()
    {
        userInfo.Reset();
        loadedAccount = null;
        CancelCheckRemainingMessage();
        inbox = new();
        PromoPopupManager.GetInstance()?.Clear();
        SaveState.Current = new();
        AdsManager.GetInstance()?.Reset();
        LocalDataCleared?.Invoke();
    }

    public void OnLoginFlowCancelled() => LoginFlowCancelled?.Invoke();

    public void ClearLoadedAccountAndRedirectToSplashScreen()
    {
        if (loadedAccount is not null) ClearLocalData();
        OpenSplashScreen();
    }

    public void RedirectToSplashScreen()
    {
        ClearLocalData();
        if (IsOnSplashScreen) OnLoginFlowCancelled();
        else OpenSplashScreen();
    }

    static bool IsOnSplashScreen => IScreens.Current is not { CurrentSceneType: not SceneType.SPLASH };
    static void OpenSplashScreen() => IScreens.Current?.OpenSplashScene();
}
