namespace TinAndThread;

/// <summary>An amount of one item for each minute, hour or day.</summary>
public sealed class IdleModeBaseLoot
{
    public int itemType;
    public int itemId;

    /// <summary>A <see cref="TimeUnit.Type"/>.</summary>
    public int timeUnit;
    public int quantity;

    public IdleModeBaseLoot() { }
    public IdleModeBaseLoot(IdleModeBaseLoot loot) : this(loot.itemType, loot.itemId, loot.timeUnit, loot.quantity) { }
    public IdleModeBaseLoot(int itemType, int itemId, int timeUnit, int quantity) =>
        (this.itemType, this.itemId, this.timeUnit, this.quantity) = (itemType, itemId, timeUnit, quantity);

    public string GetRateText() => $"+{quantity}{TimeUnit.GetText(timeUnit)}";

    /// <summary>Milliseconds for one piece.</summary>
    internal long Interval => quantity == 0 ? 0 : TimeUnit.GetDurationInMilliseconds(timeUnit, 1) / quantity;
}
