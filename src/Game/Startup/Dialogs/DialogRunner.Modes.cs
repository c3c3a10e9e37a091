namespace TinAndThread;

public enum DialogPlayMode { DEFAULT, AUTO, SKIP }

/// <summary>Dialogs that go on by themselves, and dialogs that the player has had enough of.</summary>
public sealed partial class DialogRunner
{
    static readonly GameLocal<DialogPlayMode> defaultPlayMode = new(() => DialogPlayMode.DEFAULT);

    /// <summary>Seconds that a line stays at most once all of it is shown.</summary>
    public float autoPlayTimeToNextElement = 2, skipPlayTimeToNextElement = 0.5f;

    /// <summary>The dialog is a part of something that is skipped as a whole. Only for the dialog that runs.</summary>
    public Action? SkipAll { get; set; }

    DialogPlayMode playMode;
    Button autoButton = null!;

    /// <summary>For all dialogs from the next one on.</summary>
    public static void SetDefaultPlayMode(DialogPlayMode playMode) => defaultPlayMode.Value = playMode;

    StackLayout ModeButtons() => Ui.Row(16,
        autoButton = Ui.Button("AUTO", Look.Way, ToggleAuto, "sign-play", 68).Width(170),
        Ui.Button("SKIP", Look.Way, Skip, "sign-fast", 68).Width(170));

    void ToggleAuto()
    {
        SetDefaultPlayMode(playMode == DialogPlayMode.AUTO ? DialogPlayMode.DEFAULT : DialogPlayMode.AUTO);
        SetPlayMode(defaultPlayMode.Value);
    }

    /// <summary>Another tap does not even wait for the lines.</summary>
    void Skip()
    {
        if (SkipAll is { } all)
        {
            all();
            return;
        }
        if (playMode == DialogPlayMode.SKIP)
        {
            MoveToNextDialog();
            return;
        }
        SetPlayMode(DialogPlayMode.SKIP);
        dialogText.Finish();
    }

    void SetPlayMode(DialogPlayMode mode)
    {
        playMode = mode;
        autoButton.Look = mode == DialogPlayMode.AUTO ? Look.Go : Look.Way;
    }

    /// <summary>None when the line waits for a tap.</summary>
    float? TimeOf(DialogElement line)
    {
        float? longest = playMode switch
        {
            DialogPlayMode.AUTO => autoPlayTimeToNextElement,
            DialogPlayMode.SKIP => skipPlayTimeToNextElement,
            _ => null,
        };
        if (longest is not { } most) return line.runMode == DialogRunMode.AUTO ? line.displayTime : null;
        return line.displayTime < 0.001f ? most : Math.Min(line.displayTime, most);
    }
}
