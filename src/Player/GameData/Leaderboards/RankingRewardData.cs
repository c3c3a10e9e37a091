namespace TinAndThread;

public enum RankingRewardObjectiveType { RANKING_CUMULATIVE, RANKING_RELATIVE }

/// <summary>What a band of ranks earns. The goal of its first objective is the last rank of the band.</summary>
public sealed class RankingRewardData
{
    public int id;
    public List<RankingRewardObjective> objectives = [];
    public List<Loot> loots = [];
    public bool enabled = true;
    public string localizationText = "";

    public int Id => id;
    public bool Enabled => enabled;
    public List<RankingRewardObjective> Objectives => objectives;
    public List<Loot> Loots => loots;
    public string LocalizationText => localizationText;
}

public sealed class RankingRewardObjective
{
    public RankingRewardObjectiveType type = RankingRewardObjectiveType.RANKING_RELATIVE;

    /// <summary>A rank, or a share of the ranking in percent.</summary>
    public int goal;
    public List<string> strParameters = [];

    public RankingRewardObjective() { }
    public RankingRewardObjective(RankingRewardObjectiveType type, int goal) => (this.type, this.goal) = (type, goal);

    public RankingRewardObjectiveType Type => type;
    public int Goal => goal;
    public List<string> StrParameters { get => strParameters; set => strParameters = value; }
}
