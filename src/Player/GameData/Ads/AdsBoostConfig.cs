/*
 * Hands through the id, names and factor of an optional ad, and without one answers -1, null and a
 * factor of 1, which leaves amounts unchanged.
 */
namespace TinAndThread;

/// <summary>The ad boost of an event, if it has one.</summary>
public sealed class AdsBoostConfig
{
    public AdsEventBoost? ad;
    public TextProvider.LocaInfo title = "";
    public TextProvider.LocaInfo desc = "";

    public TextProvider.LocaInfo Title => title;
    public TextProvider.LocaInfo Desc => desc;
    public int ID => ad?.internalId ?? -1;
    public string? GetIdForCurrentPlatform() => ad?.GetIdForCurrentPlatform();
    public string? GetTrackingName() => ad?.GetTrackingName();
    public float GetBoost(ItemData? item) => ad?.GetBoost(item) ?? 1;
}
