namespace TinAndThread;

public enum MinigameStatuses { LOCKED, UNLOCKED, COMPLETED, NEW }

/// <summary>How far the player is with each minigame, by its number.</summary>
public sealed partial class MinigameStatusManager
{
    readonly Dictionary<int, MinigameStatuses> minigamesStatus = [];

    public int GetCompletedCount() => minigamesStatus.Values.Count(status => status == MinigameStatuses.COMPLETED);
}
