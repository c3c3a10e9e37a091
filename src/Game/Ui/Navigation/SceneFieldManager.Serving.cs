namespace TinAndThread;

/// <summary>What the game below the screens asks for.</summary>
public sealed partial class SceneFieldManager : IScreens
{
    void IScreens.ShowLoading(bool isShown) => NetworkHelper.DisplayLoadingOverlay(isShown);
    void IScreens.ShowError(string title, string text) => GenericErrorPopup.ShowError(title, text);

    bool IScreens.Insist(string title, string text, Action agreed)
    {
        if (MenuManager.GetInstance() is null || GenericErrorPopup.ShowError(title, text, okCallback: _ => agreed()) is not { } question) return false;
        question.SetCanClickToClose(false);
        return true;
    }
}
