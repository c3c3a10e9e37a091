/*
 * Holds a placement's ids; GetIdForCurrentPlatform gives androidAdId unless overridden.
 */
namespace TinAndThread;

public class MediatedAdsConfig
{
    public string androidAdId = "";
    public string iosAdId = "";
    public string trackingName = "";

    public virtual string GetIdForCurrentPlatform() => androidAdId;
}
