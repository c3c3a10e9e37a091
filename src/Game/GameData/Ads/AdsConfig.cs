namespace TinAndThread;

/// <summary>Where an ad is shown, for each ad service.</summary>
public sealed partial class AdsConfig : MediatedAdsConfig
{
    public string placementId = "";
}
