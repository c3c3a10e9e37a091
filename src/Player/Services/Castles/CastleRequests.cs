namespace TinAndThread;

public class CastleBaseRequest : BaseRequest
{
    public int castleId = -1;
}

/// <summary>Into a room behind one of the doors.</summary>
public class CastleMoveToCellRequest : CastleBaseRequest
{
    /// <summary>Counted from 1.</summary>
    public int cell;
}

public sealed class CastleStartBattleRequest : CastleMoveToCellRequest
{
    public List<UnitBattleData> listUnitHp = [];
}

/// <summary>Wounds stay in a castle, on both sides.</summary>
public sealed class CastleEndBattleRequest : CastleBaseRequest
{
    public bool isVictory;

    /// <summary>Health in percent, by the enemy's place.</summary>
    public Dictionary<int, float> mapEnemyHp = [];
    public List<UnitBattleData> listUnitHp = [];
    public float ultimate;
}

public sealed class CastleSelectBlessingRequest : CastleBaseRequest
{
    public int blessingId = -1;
}

public sealed class CastleUsePotionRequest : CastleBaseRequest;
