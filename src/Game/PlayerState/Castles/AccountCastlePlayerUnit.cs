namespace TinAndThread;

/// <summary>A unit on a run through a castle: its wounds stay.</summary>
public sealed partial class AccountCastlePlayerUnit
{
    /// <summary>The number of the playable unit.</summary>
    public int id;
    public int starLevel;
    public int level;

    /// <summary>Percent.</summary>
    public float currentHp = 100;
    public CastleUnitType unitType;
}
