namespace TinAndThread;

/// <summary>The saved form of <see cref="MinigameStatusManager"/>.</summary>
public sealed class AccountMinigameManager
{
    /// <summary>By the minigame's number.</summary>
    public Dictionary<int, AccountMinigame> minigames = [];
}

public sealed class AccountMinigame
{
    public int id;
    public MinigameStatuses minigameStatus;
}
