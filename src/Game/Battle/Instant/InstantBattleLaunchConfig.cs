namespace TinAndThread;

/// <summary>A battle to play at once, without anything to see.</summary>
public sealed class InstantBattleLaunchConfig : BattleLaunchConfigBase
{
    /// <summary>For units without an AI, by place.</summary>
    public UnitAIData[] autoBattleAI = [];

    /// <summary>The toys go for whoever hits hardest, as for a player who knows one rule. Without it each chooses for itself, as in auto battle.</summary>
    public bool goesForTheStrongest;
}

/// <summary>How a battle ended. Each side's turn counts.</summary>
public sealed record BattleExecutionResult(bool victory, int turnCount);
