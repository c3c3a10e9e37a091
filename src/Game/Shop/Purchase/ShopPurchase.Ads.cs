namespace TinAndThread;

public sealed partial class ShopPurchase
{
    const string AdTitle = "ADS_ERROR_TITLE";

    int reservedToken;

    bool NeedsNoAd => UserInfo.Get()!.VipManager.IsBypassed(shopData.internalId);

    /// <summary>So that nobody waits for it later.</summary>
    public void LoadAdIfNeeded()
    {
        if (shopData.GetConfig<ShopAdsConfig>() is { } ad && !NeedsNoAd) AdsManager.GetInstance()?.Load(ad.PlacementId);
    }

    void WatchAd(BasePopup? confirmation)
    {
        if (AdsManager.GetInstance() is not { IsAdPlaying: false } ads || shopData.GetConfig<ShopAdsConfig>() is not { } config) return;
        confirmation?.OnReturnButton();
        if (NeedsNoAd) StartAd(isReserved => { if (isReserved) AdFinished(AdsShowCompletionState.COMPLETED); });
        else if (config.PlacementId != "") ads.ShowRewarded(config.TrackingName, config.PlacementId, StartAd, AdFinished);
    }

    void StartAd(Action<bool> launchAd) => ShopNetworkHelper.ReserveShopAds(
        new ShopAdsPlayRequest { shopId = shopData.internalId, listId = shopSectionId, placementId = shopData.GetConfig<ShopAdsConfig>()!.TrackingName }, result =>
        {
            var isReserved = result is { error: null, responseData: ShopAdsPlayResponse };
            if (isReserved) reservedToken = result!.GetResponse<ShopAdsPlayResponse>()!.reservedToken;
            else GenericErrorPopup.ShowError(AdTitle, "ADS_ERROR_NOT_ALLOWED");
            launchAd(isReserved);
        });

    void AdFinished(AdsShowCompletionState state)
    {
        if (state == AdsShowCompletionState.SKIPPED)
        {
            GenericErrorPopup.ShowError(AdTitle, "ADS_ERROR_SKIPPED");
            return;
        }
        ShopNetworkHelper.RewardShopAds(new ShopAdsRewardedRequest { reservedToken = reservedToken, lootGroupChoices = Choices }, result =>
        {
            if (result is not { error: null, responseData: ShopResponse response })
            {
                GenericErrorPopup.ShowError(AdTitle, "ADS_ERROR_REWARDED");
                return;
            }
            if (state == AdsShowCompletionState.UNKNOWN)
            {
                Log.Warning("The ad did not finish due to an error.");
                PopupManager.NotifyUserLoca("NO_AD_ERROR");
            }
            Announce(response);
            ShowResult(response);
            UserInfo.Get()!.ForceReceiveSource(ReceivableSourceEnum.SHOP);
        });
    }
}
