namespace TinAndThread;

/// <summary>A unit after it was levelled up.</summary>
public sealed class UnitLevelUpResponse : BaseLootResponse
{
    public AccountPlayerUnit? unit;
}

/// <summary>A unit after its gear was changed.</summary>
public sealed class GearResponse : BaseLootResponse
{
    public required AccountPlayerUnit accountPlayerUnit;
}

public sealed class UpgradeMultipleUnitsResponse : BaseLootResponse
{
    public List<AccountPlayerUnit> units = [];

    public UpgradeMultipleUnitsResponse() => baseSource = ReceivableSourceEnum.UNIT_DETAILS_SPENDING;
}
