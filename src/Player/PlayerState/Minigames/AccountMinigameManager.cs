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

    /// <summary>The beginning of the day on which it last paid, on the server's clock.</summary>
    public long rewardedDay;
    public int bestScore;
}
