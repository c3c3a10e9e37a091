namespace TinAndThread;

/// <summary>What accounts, services and reports may ask of the screens, which they don't know.</summary>
public interface IScreens
{
    private static readonly GameLocal<IScreens?> current = new(() => null);

    /// <summary>None in a game without screens.</summary>
    static IScreens? Current
    {
        get => World.IsRunning ? current.Value : null;
        set => current.Value = value;
    }

    SceneType CurrentSceneType { get; }

    /// <summary>The way to the open screen, such as SPLASH/Menu_HOME/Popup_VIP_POPUP/.</summary>
    string GetStringNavigation(bool removeLastNav);
    bool AnEventMenuIsOpen();
    void OpenSplashScene();

    /// <summary>Holds the screen while something is waited for.</summary>
    void ShowLoading(bool isShown);
    void ShowError(string title, string text);

    /// <summary>Tells what the player has to agree to before the game goes on. False when nobody can be asked.</summary>
    bool Insist(string title, string text, Action agreed);
}
