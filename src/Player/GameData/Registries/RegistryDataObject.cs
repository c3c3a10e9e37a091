namespace TinAndThread;

/// <summary>A record that saves, requests and other records refer to by a number.</summary>
public abstract class RegistryDataObject : DataAsset, INumberedAsset
{
    /// <summary>Unique among the records of its registry; -1 for a record that stands in none.</summary>
    public int internalId = -1;

    int INumberedAsset.Number { get => internalId; set => internalId = value; }

    public virtual int GetInternalId() => internalId;

    public override bool Equals(object? other) =>
        other is RegistryDataObject record && record.GetType() == GetType() && record.internalId == internalId;

    public override int GetHashCode() => HashCode.Combine(GetType(), internalId);
}
