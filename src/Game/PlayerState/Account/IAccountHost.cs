namespace TinAndThread;

/// <summary>What the account needs of the screens around it.</summary>
public interface IAccountHost
{
    bool IsOnSplashScreen { get; }
    void OpenSplashScreen();

    /// <summary>What waited for an account need not wait any more.</summary>
    void OnLoadingCancelled();

    /// <summary>The saved game is lost. <paramref name="accept"/> begins a new one.</summary>
    void OfferFreshStart(Action accept);
}

/// <summary>Without screens nobody can be asked.</summary>
sealed class UnattendedAccountHost : IAccountHost
{
    public bool IsOnSplashScreen => true;
    public void OpenSplashScreen() { }
    public void OnLoadingCancelled() { }
    public void OfferFreshStart(Action accept) => accept();
}
