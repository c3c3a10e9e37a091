namespace TinAndThread;

/// <summary>The VIP levels; entry i describes level i + 1.</summary>
public sealed class VipData : DataExporter
{
    public PictureReference? basicIcon;
    public VipLevel[] lvls = [];

    /// <summary>The player's quantity of it is the VIP score.</summary>
    public ItemData? item;
}
