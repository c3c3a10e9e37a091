namespace TinAndThread;

/// <summary>A unit on a run through a castle: its wounds stay.</summary>
public sealed class AccountCastlePlayerUnit : AccountPlayerUnit
{
    /// <summary>Percent.</summary>
    public float currentHp = 100;
    public CastleUnitType unitType;

    PlayableUnitConfig? unitConfig;

    public AccountCastlePlayerUnit() { }
    public AccountCastlePlayerUnit(float currentHp, CastleUnitType unitType) => (this.currentHp, this.unitType) = (currentHp, unitType);

    /// <summary>An owned unit fights as strong as it is when first asked for.</summary>
    public PlayableUnitConfig GetPlayableUnitConfig()
    {
        if (unitConfig is not null) return unitConfig;
        if (unitType == CastleUnitType.OWNED && UserInfo.Get()?.GetUnitManager().GetUnitConfig(id) is { } owned)
            (starLevel, level) = (owned.star, owned.level);
        unitConfig = new PlayableUnitConfig();
        unitConfig.InitMercenary(this);
        return unitConfig;
    }
}
