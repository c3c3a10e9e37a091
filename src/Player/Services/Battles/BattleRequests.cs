namespace TinAndThread;

public sealed class StartBattleRequest : BaseRequest
{
    public int battleId;
    public List<int> unitIds = [];
    public TeamConfig? teamConfig;
    public PvpNetworkHelper.Opponent? pvpOpponent;
}

/// <summary>How a battle ended.</summary>
public class EndBattleRequest : BaseRequest
{
    public bool isVictory;
    public int battleToken;
    public int battleId;

    /// <summary>From 1 to 3.</summary>
    public int star;
    public List<int> aliveUnitIds = [];
    public List<int> unitIds = [];
    public int enemyPower;
    public PvpNetworkHelper.Opponent? pvpOpponent;
    public string? replay;
}
