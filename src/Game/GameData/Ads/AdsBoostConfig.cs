namespace TinAndThread;

/// <summary>The ad boost of an event, if it has one.</summary>
public sealed partial class AdsBoostConfig
{
    public AdsEventBoost? ad;
    public TextProvider.LocaInfo title = "";
    public TextProvider.LocaInfo desc = "";

    public TextProvider.LocaInfo Title => title;
    public TextProvider.LocaInfo Desc => desc;
    public int ID => ad?.internalId ?? -1;
    public float GetBoost(ItemData? item) => ad?.GetBoost(item) ?? 1;
}
