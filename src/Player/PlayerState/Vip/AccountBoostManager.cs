namespace TinAndThread;

/// <summary>The player's timed boosts, by their number.</summary>
public sealed class AccountBoostManager
{
    public Dictionary<int, PlayerBoost> boosts = [];

    /// <summary>Takes what an account has; without anything it starts empty.</summary>
    public void Init(AccountBoostManager? saved) => boosts = saved?.boosts ?? [];

    public void UpdateBoost(int id, PlayerBoost boost) => boosts[id] = boost;
    public PlayerBoost? GetBoost(int id) => boosts.GetValueOrDefault(id);

    public void RemoveBoosts(IEnumerable<int> ids)
    {
        foreach (var id in ids) boosts.Remove(id);
    }

    public void Reset() => boosts = [];
}

/// <summary>Times in server milliseconds; -1 is none.</summary>
public sealed class PlayerBoost
{
    /// <summary>The castle floors that it helps on, counted from 1.</summary>
    public List<int>? boostedFloors;
    public long endTime = -1;
    public long cooldownStart = -1;
}
