namespace TinAndThread;

public enum LeaderboardTypeEnum { PERSONAL, GUILD }

/// <summary>A ranking and what its places earn.</summary>
public sealed class LeaderboardData : RegistryDataObject
{
    public enum LeaderboardTypeServerEnum { HERO_EVENT, COMMUNITY_GOAL, SPECIAL_EVENT, GUILD_EVENT, GUILD_ENTER, PVP }

    /// <summary>The event that it belongs to.</summary>
    public int eventInternalId = -1;
    public int roomSize = 5000;
    public List<BracketData> brackets = [];

    /// <summary>The message that brings the rewards.</summary>
    public InboxNotificationData rewardNotification = new();
    public LeaderboardTypeServerEnum leaderboardTypeServer;
    public LeaderboardTypeEnum leaderboardType;
    public LeaderboardBots bots = new();

    public int EventInternalId { get => eventInternalId; set => eventInternalId = value; }
    public LeaderboardBots Bots => bots;
    public LeaderboardTypeServerEnum LeaderboardTypeServer => leaderboardTypeServer;
    public LeaderboardTypeEnum LeaderboardType => leaderboardType;
    public List<BracketData> Brackets => brackets;

    /// <summary>From the best band down.</summary>
    public IEnumerable<RankingRewardData> Rewards => brackets.FirstOrDefault()?.rankingRewards.Where(static reward => reward is { enabled: true, objectives.Count: > 0 }) ?? [];

    /// <summary>The reward for a rank; none behind the last band.</summary>
    public RankingRewardData? GetReward(int rank) => Rewards.FirstOrDefault(reward => rank <= GetLastRank(reward));

    /// <summary>The last one in the band of a reward. Even the smallest share of a ranking holds its first.</summary>
    public int GetLastRank(RankingRewardData reward) => reward.objectives[0] is { type: RankingRewardObjectiveType.RANKING_RELATIVE, goal: var share }
        ? Math.Max(1, (roomSize + 1) * share / 100)
        : reward.objectives[0].goal;
}

public sealed class LeaderboardBots
{
    /// <summary>The shards in it name the units that bots may field.</summary>
    public MetaLootGroupData? allowedUnits;

    /// <summary>What the best of them reach by the end.</summary>
    public int bestScore = 1000;

    /// <summary>The share of it that they have when the ranking opens.</summary>
    public float headStart;

    public MetaLootGroupData? AllowedUnits => allowedUnits;
}

public sealed class BracketData
{
    public List<RankingRewardData> rankingRewards = [];

    public List<RankingRewardData> RankingRewards { get => rankingRewards; set => rankingRewards = value; }
}
