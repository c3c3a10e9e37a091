namespace TinAndThread;

/// <summary>Toys say a word before a step begins, and the level waits for them. Whoever tries again has heard it.</summary>
public sealed class CustomLaunchDialogFeedback(ShooterBattleRunner runner) : IShooterAudience
{
    readonly HashSet<DialogSequence> said = [];

    public void OnStepStarted(ShooterLevelStructure.GameStep step)
    {
        if (step.dialog is { } sequence && said.Add(sequence)) runner.LaunchDialog(sequence);
    }
}
