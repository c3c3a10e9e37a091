namespace TinAndThread;

/// <summary>What a content update needs of the game around it: its screens, its account and its reports.</summary>
public interface IDlcHost
{
    bool IsAccountLoaded { get; }
    bool IsSceneLoading { get; }

    /// <summary>The first steps are done and no tutorial runs.</summary>
    bool MayInterrupt { get; }

    /// <summary>A message still waits for its answer.</summary>
    bool IsAsking { get; }

    void ShowLoading(bool instantly);
    void HideLoading();
    void Open(DlcPopup popup);

    /// <summary>Forgets the loaded account and opens the start screen.</summary>
    void ReturnToStart();
    void Report(DlcReport report, float mebibytes = 0);
}

public enum DlcReport { SizeKnown, LoadBegan, LoadCompleted, Succeeded }

/// <summary>
/// A message about an update. Its title and text are keys or plain texts. It has a button for each action that is set,
/// and calls exactly one of them: <see cref="Closed"/> when the player closes it without a choice.
/// </summary>
public sealed record DlcPopup(string Title, string Text)
{
    public Action? Ok { get; init; }
    public Action? Retry { get; init; }
    public Action? Cancel { get; init; }
    public Action? Closed { get; init; }
}

/// <summary>Without screens nobody can be asked: messages go to the log, and what failed is given up.</summary>
sealed class UnattendedDlcHost : IDlcHost
{
    public bool IsAccountLoaded => false;
    public bool IsSceneLoading => false;
    public bool MayInterrupt => false;
    public bool IsAsking => false;
    public void ShowLoading(bool instantly) { }
    public void HideLoading() { }
    public void ReturnToStart() { }
    public void Report(DlcReport report, float mebibytes) { }

    public void Open(DlcPopup popup)
    {
        Log.Warning($"{TextProvider.GetText(popup.Title)}: {TextProvider.GetText(popup.Text)}");
        (popup.Cancel ?? popup.Ok)?.Invoke();
    }
}
