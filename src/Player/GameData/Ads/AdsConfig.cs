namespace TinAndThread;

/// <summary>Where an ad is shown, for each ad service.</summary>
public sealed class AdsConfig : MediatedAdsConfig
{
    public string placementId = "";

    public override string GetIdForCurrentPlatform() => AdsManager.Choose(placementId, androidAdId);

    /// <summary>Its name in analytics.</summary>
    public string GetTrackingName() => AdsManager.Choose(placementId, trackingName);
}
