/*
 * Keeps minigame statuses in memory, filled from an account by SetMinigameCompleted and written
 * back as new records by UpdateAccountModel.
 */
namespace TinAndThread;

public enum MinigameStatuses { LOCKED, UNLOCKED, COMPLETED, NEW }

/// <summary>How far the player is with each minigame, by its number.</summary>
public sealed partial class MinigameStatusManager
{
    readonly Dictionary<int, MinigameStatuses> minigamesStatus = [];

    public void SetMinigameCompleted(Dictionary<int, AccountMinigame>? minigames)
    {
        // Saved entries overwrite equal numbers and leave the others, so Reset must come first
        // when nothing old may remain.
        foreach (var (id, saved) in minigames ?? []) minigamesStatus[id] = saved.minigameStatus;
    }

    public void UpdateAccountModel(AccountMinigameManager accountMinigameManager) => accountMinigameManager.minigames =
        minigamesStatus.ToDictionary(entry => entry.Key, entry => new AccountMinigame { id = entry.Key, minigameStatus = entry.Value });

    public void Reset() => minigamesStatus.Clear();

    public int GetCompletedCount() => minigamesStatus.Values.Count(status => status == MinigameStatuses.COMPLETED);
}
