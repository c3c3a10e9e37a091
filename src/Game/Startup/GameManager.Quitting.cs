namespace TinAndThread;

public sealed partial class GameManager
{
    const float QuitDelay = 0.1f;

    bool quitAppRunning;

    public void ShowQuitPopupIfSupported()
    {
        var popup = GenericErrorPopup.ShowError("EXIT_TITLE", "EXIT_DESCRIPTION", okButton: false);
        popup?.AddOkButton(_ =>
        {
            PopupManager.BlockInputs(true);
            After(QuitDelay, QuitApplication);
        }).AddCancelButton();
    }

    public void QuitApplication()
    {
        if (quitAppRunning) return;
        quitAppRunning = true;
        World.Current.Quit();
    }
}
