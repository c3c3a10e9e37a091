namespace TinAndThread;

/// <summary>A kind of item to filter by.</summary>
public sealed class ItemFilterData : FilterData
{
    public ItemType itemType;

    public override Enum Filter => itemType;
    public override string NameKey => "";
    public override string DescKey => "";
}
