namespace TinAndThread;

public sealed class StartBattleResponse : BaseLootResponse
{
    public int battleToken;
}

public class EndBattleResponse : BaseLootResponse
{
    public IdleManager? idleManager;
    public HashSet<int>? takenTowers;
    public BattleHistorySummary? battleHistorySummary;
    public List<NetworkLeaderboardStateData>? leaderboards;
}

public sealed class EndCastleBattleResponse : EndBattleResponse
{
    public List<int> blessingsToChoose = [];
    public bool victory;

    public EndCastleBattleResponse() => baseSource = ReceivableSourceEnum.CASTLE_BATTLE;
}

/// <summary>A stage was fought again at once, without being shown.</summary>
public sealed class InstantFightRequestResponse : BaseLootResponse
{
    public List<NetworkLeaderboardStateData>? leaderboards;

    public InstantFightRequestResponse() => baseSource = ReceivableSourceEnum.INSTANT_REPLAY;
}
