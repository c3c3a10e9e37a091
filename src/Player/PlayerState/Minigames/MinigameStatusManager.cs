namespace TinAndThread;

public enum MinigameStatuses { LOCKED, UNLOCKED, COMPLETED, NEW }

/// <summary>How far the player is with each minigame, by its number.</summary>
public sealed class MinigameStatusManager
{
    readonly Dictionary<int, MinigameStatuses> minigamesStatus = [];
    readonly Dictionary<int, long> rewardedDays = [];
    readonly Dictionary<int, int> bestScores = [];

    public void SetMinigameCompleted(Dictionary<int, AccountMinigame>? minigames)
    {
        foreach (var saved in minigames?.Values ?? Enumerable.Empty<AccountMinigame>()) (minigamesStatus[saved.id], rewardedDays[saved.id], bestScores[saved.id]) = (saved.minigameStatus, saved.rewardedDay, saved.bestScore);
    }

    public void UpdateAccountModel(AccountMinigameManager accountMinigameManager) => accountMinigameManager.minigames =
        minigamesStatus.ToDictionary(entry => entry.Key, entry => new AccountMinigame { id = entry.Key, minigameStatus = entry.Value, rewardedDay = rewardedDays.GetValueOrDefault(entry.Key), bestScore = GetBestScore(entry.Key) });

    public void Reset()
    {
        minigamesStatus.Clear();
        rewardedDays.Clear();
        bestScores.Clear();
    }

    /// <summary>Once a day. One that lies ahead was a wrong date.</summary>
    public bool MayReward(int id) => rewardedDays.GetValueOrDefault(id) != TimeSyncManager.GetServerNewDayTime();

    public int GetBestScore(int id) => bestScores.GetValueOrDefault(id);

    public void Complete(int id, int score = 0)
    {
        (minigamesStatus[id], rewardedDays[id]) = (MinigameStatuses.COMPLETED, TimeSyncManager.GetServerNewDayTime());
        bestScores[id] = Math.Max(score, GetBestScore(id));
    }

    /// <summary>Whoever has looked at it needs no more news of it.</summary>
    public void See(int id)
    {
        if (GetMinigameStatuses(id) != MinigameStatuses.COMPLETED) SetStatus(id, MinigameStatuses.UNLOCKED);
        UserHelper.SetMinigameSeen(id, true);
    }

    public MinigameStatuses GetMinigameStatuses(int id) => minigamesStatus.GetValueOrDefault(id);
    public void SetStatus(int id, MinigameStatuses status) => minigamesStatus[id] = status;
    public int GetCompletedCount() => minigamesStatus.Values.Count(status => status == MinigameStatuses.COMPLETED);
    public int GetNewCount() => minigamesStatus.Values.Count(status => status == MinigameStatuses.NEW);
}
