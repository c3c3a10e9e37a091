namespace TinAndThread;

/// <summary>A battle to play at once, without anything to see.</summary>
public sealed class InstantBattleLaunchConfig : BattleLaunchConfigBase
{
    /// <summary>For units of the first wave without an AI, by slot.</summary>
    public UnitAIData[] autoBattleAI = [];

    /// <summary>The toys aim as they do while auto battle stays on from one battle to the next. Without it each chooses for itself, as for whoever presses its button.</summary>
    public bool aimsLikeAutoBattle;
}

/// <summary>How a battle ended. Each side's turn counts.</summary>
public sealed record BattleExecutionResult(bool victory, int turnCount);
