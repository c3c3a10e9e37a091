namespace TinAndThread;

/// <summary>Ways out of an account.</summary>
public sealed partial class User
{
    /// <summary>For whatever else remembers something of the player.</summary>
    public event Action? LocalDataCleared;

    /// <summary>The next start makes a new account.</summary>
    public void Logout(bool forceSplash)
    {
        Log.Info("Logout called");
        ClearLocalData();
        NotificationManager.GetInstance()?.ClearNotifications();
        OnLoginFlowCancelled();
        UserHelper.Reset(false);
        if (forceSplash && !Host.IsOnSplashScreen) Host.OpenSplashScreen();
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
        ShopManager.GetInstance()?.ResetShop();
        PromoPopupManager.GetInstance()?.Clear();
        TutorialManager.GetInstance()?.ResetTutorialManager();
        LocalDataCleared?.Invoke();
    }

    public void OnLoginFlowCancelled() => Host.OnLoadingCancelled();

    public void ClearLoadedAccountAndRedirectToSplashScreen()
    {
        if (loadedAccount is not null) ClearLocalData();
        Host.OpenSplashScreen();
    }

    public void RedirectToSplashScreen()
    {
        ClearLocalData();
        if (Host.IsOnSplashScreen) Host.OnLoadingCancelled();
        else Host.OpenSplashScreen();
    }
}
