namespace TinAndThread;

public sealed partial class GameManager
{
    const float QuitDelay = 0.1f;

    bool quitAppRunning;

    public void ShowQuitPopupIfSupported() => GenericErrorPopup.Ask("EXIT_TITLE", "EXIT_DESCRIPTION", _ =>
    {
        PopupManager.BlockInputs(true);
        After(QuitDelay, QuitApplication);
    }, confirmKey: "EXIT");

    public void QuitApplication()
    {
        if (quitAppRunning) return;
        quitAppRunning = true;
        World.Current.Quit();
    }
}
