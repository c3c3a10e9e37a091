namespace TinAndThread;

public enum LootDropEnum { AVERAGE, SPECIFIED, NESTED, SIMPLE, CUSTOM, PENDING, NONE = 99999 }

/// <summary>How the amount of a loot is decided. The base gives nothing.</summary>
public class LootData
{
    public readonly LootDropEnum dropCalculationType;

    public LootData() : this(LootDropEnum.NONE) { }
    protected LootData(LootDropEnum kind) => dropCalculationType = kind;

    public LootDropEnum GetDropCalculationType() => dropCalculationType;

    /// <summary>The item to show in previews.</summary>
    public virtual ItemData? GetFeatureItem() => null;
    public virtual List<GachaDetailledRate>? GetDetailledGachaRates() => null;

    public bool BaseEquals(object? other) => other?.GetType() == GetType();
    public override bool Equals(object? other) => BaseEquals(other);
    public override int GetHashCode() => (int)dropCalculationType;
}
