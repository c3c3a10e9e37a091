namespace TinAndThread;

/// <summary>One change of the player's state. Values are absolute: applying a change sets them.</summary>
public class ChangeTracer
{
    /// <summary>One of the numbers in <see cref="ChangeType"/>.</summary>
    public int changeType;

    /// <summary>A <see cref="ReceivableSourceEnum"/>; -1 is that of the whole answer.</summary>
    public int source = -1;
}

/// <summary>Numbers, not an enumeration: others than these may come, and are passed over.</summary>
public static class ChangeType
{
    public const int Level = 0, Currency = 1, Item = 2, Units = 3, MaxCurrency = 4, MissionCriteria = 5, CastleUnit = 6, VipLevel = 9;
}

public class QuantityChangeTracer : ChangeTracer
{
    public long oldValue;
    public long newValue;
}

public class CurrencyChangeTracer : QuantityChangeTracer
{
    /// <summary>A <see cref="CurrencyEnum"/>.</summary>
    public int currencyType;
}

public sealed class MaxCurrencyChangeTracer : CurrencyChangeTracer
{
    public bool isBaseValue;
}

public sealed class ItemChangeTracer : QuantityChangeTracer
{
    /// <summary>An <see cref="ItemType"/>.</summary>
    public int itemType;
    public int itemId;
}

/// <summary>The units are the player's already; screens learn of them here.</summary>
public sealed class UnitChangeTracer : ChangeTracer
{
    public List<AccountPlayerUnit>? playerUnits;
}

public sealed class MissionCriteriaChangeTracer : QuantityChangeTracer
{
    public int missionListId;

    /// <summary>A <see cref="MissionObjectiveType"/>.</summary>
    public int type;
    public List<int> parameters = [];

    public bool IsCorresponding(int source, int missionListId, int type, List<int> parameters) =>
        (this.source, this.missionListId, this.type) == (source, missionListId, type) && this.parameters.SequenceEqual(parameters);
}

public sealed class CastleUnitChangeTracer : ChangeTracer
{
    public int unitId = -1;
    public int castleId = -1;

    /// <summary>Percent of its health.</summary>
    public float newValue;
    public CastleUnitType unitType;
}
