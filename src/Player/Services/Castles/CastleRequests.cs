namespace TinAndThread;

public class CastleBaseRequest : BaseRequest
{
    public int castleId = -1;
}

public sealed class CastleMoveToCellRequest : CastleBaseRequest
{
    public CastlePosition? castlePosition;
    public MoveToCellActionData? actionData;
}

public sealed class MoveToCellActionData
{
    public int actionId;
}

public sealed class CastleStartBattleRequest : CastleBaseRequest
{
    public List<UnitBattleData> listUnitHp = [];
    public List<int> blessingList = [];
    public int difficulty;
}

/// <summary>Wounds stay in a castle, on both sides.</summary>
public sealed class CastleEndBattleRequest : EndBattleRequest
{
    public int castleId = -1;

    /// <summary>Health in percent, by the enemy's place.</summary>
    public Dictionary<int, float> mapEnemyHp = [];
    public List<UnitBattleData> listUnitHp = [];
    public float ultimate;
    public int turns = -1;
}

public sealed class CastleSelectBlessingRequest : BaseRequest
{
    public int castleId = -1;
    public int blessingId = -1;
}

public sealed class CastleUsePotionRequest : BaseRequest
{
    public int castleId = -1;
}
