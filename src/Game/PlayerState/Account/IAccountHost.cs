namespace TinAndThread;

/// <summary>What the account needs of the screens around it.</summary>
public interface IAccountHost
{
    bool IsOnSplashScreen { get; }
    void OpenSplashScreen();

    /// <summary>What waited for an account need not wait any more.</summary>
    void OnLoadingCancelled();

    /// <summary>Title and text are keys.</summary>
    void ShowMessage(string title, string text);

    /// <summary>Lists what came from these sources.</summary>
    void ShowRewards(List<Receivable> rewards, ReceivableSourceEnum[] sources);

    /// <summary>The saved game is lost. <paramref name="accept"/> begins a new one.</summary>
    void OfferFreshStart(Action accept);
}

/// <summary>Without screens nobody can be asked.</summary>
sealed class UnattendedAccountHost : IAccountHost
{
    public bool IsOnSplashScreen => true;
    public void OpenSplashScreen() { }
    public void OnLoadingCancelled() { }
    public void ShowMessage(string title, string text) => Log.Warning($"{title}: {text}");
    public void ShowRewards(List<Receivable> rewards, ReceivableSourceEnum[] sources) { }
    public void OfferFreshStart(Action accept) => accept();
}
