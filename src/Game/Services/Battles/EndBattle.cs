namespace TinAndThread;

/// <summary>How a battle ended.</summary>
public class EndBattleRequest : BaseRequest
{
    public bool isVictory;
    public int battleToken;
    public int battleId;
    public int star;
    public List<int> aliveUnitIds = [];
    public List<int> unitIds = [];
    public int enemyPower;
    public string? replay;
}

public class EndBattleResponse : BaseLootResponse
{
    public IdleManager? idleManager;
    public HashSet<int>? takenTowers;
    public BattleHistorySummary? battleHistorySummary;
    public List<NetworkLeaderboardStateData>? leaderboards;
}
