namespace TinAndThread;

/// <summary>Toys say a word before a step begins, and the level waits for them. Whoever tries again has heard it.</summary>
public sealed class CustomLaunchDialogFeedback
{
    readonly HashSet<DialogSequence> said = [];

    public void OnStepStarted(ShooterLevelStructure.GameStep step)
    {
        if (step.dialog is { } sequence && said.Add(sequence)) ShooterPause.LaunchDialog(sequence);
    }
}
