namespace TinAndThread;

/// <summary>Lets toys talk once the screen that they talk about is on display.</summary>
public sealed class DialogInterruption : ScreenInterruption<DialogInterruption>
{
    readonly Dictionary<ScreenType, List<DialogSequence>> waiting = [];

    public override ScreenInterruptionType Type => ScreenInterruptionType.DIALOG;
    public override bool IsWaiting => Waiting is { Count: > 0 };

    List<DialogSequence>? Waiting => SceneFieldManager.GetInstance()?.CurrentNavigationData is { } current ? waiting.GetValueOrDefault(current.screenType) : null;

    public void AddDialog(ScreenType screen, DialogSequence dialog)
    {
        if (!waiting.TryGetValue(screen, out var dialogs)) waiting[screen] = dialogs = [];
        dialogs.Add(dialog);
    }

    public void Remove(ScreenType screen, DialogSequence dialog) => waiting.GetValueOrDefault(screen)?.Remove(dialog);

    public override void Run()
    {
        if (Waiting is not [var dialog, ..] dialogs) return;
        IsRunning = true;
        PopupManager.GetInstance()!.LaunchDialog(dialog, (line, lines, status) =>
        {
            if (!DialogRunner.IsOver(line, lines, status)) return;
            dialogs.Remove(dialog);
            IsRunning = false;
        });
    }

    public override void Reset()
    {
        base.Reset();
        waiting.Clear();
    }
}
