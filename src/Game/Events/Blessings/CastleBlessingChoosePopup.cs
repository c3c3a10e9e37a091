namespace TinAndThread;

/// <summary>
/// One of several blessings to keep. The castle opens it, and so do the battles in which blessings are bought on the way: what they take for a card
/// or for other cards is up to them, the popup only tells what the player wants.
/// </summary>
public sealed partial class CastleBlessingChoosePopup : BasePopup
{
    public enum ChooseBlessingCallbackInfo { NONE, REFRESH_PURCHASE, REFRESH_AD, ALL_PURCHASE }

    /// <param name="castleId">0 outside of the castle, where the player may also go without a blessing.</param>
    /// <param name="callbackClose">Told once, before the popup closes: the chosen blessing, or -1 with what is wanted instead.</param>
    /// <param name="blessingLevels">How many of each are held; without it blessings are free.</param>
    /// <param name="refreshCost">Of other cards, in what the cards cost; 0 where there are none.</param>
    /// <param name="showAd">Other cards can also be had for <paramref name="refreshAdsCost"/>.</param>
    /// <param name="refreshAdsCost">Without it, as for the two below, a sponsor's card is the price.</param>
    /// <param name="purchaseCost">Of a card whose own price is too high.</param>
    public sealed class NavigationData(SceneType sceneType, int castleId, List<int> blessingsId, Action<int, ChooseBlessingCallbackInfo>? callbackClose,
        Dictionary<int, int>? blessingLevels = null, int refreshCost = 0, long currencyAmount = 0, bool showAd = false,
        List<Cost>? refreshAdsCost = null, List<Cost>? purchaseCost = null, List<Cost>? purchaseAllCost = null)
        : NavigationLayerData(sceneType, ScreenType.CASTLE_CHOOSE_BLESSING_POPUP)
    {
        public int castleId = castleId;
        public List<int> blessingsId = blessingsId;
        public Action<int, ChooseBlessingCallbackInfo>? OnClose = callbackClose;
        public Dictionary<int, int>? blessingLevels = blessingLevels;
        public int refreshCost = refreshCost;
        public long currencyAmount = currencyAmount;
        public bool showAd = showAd;
        public List<Cost>? refreshAdsCost = refreshAdsCost, purchaseCost = purchaseCost, purchaseAllCost = purchaseAllCost;

        /// <summary>Who can't pay for a card gives what he holds all the same, and the other price for the rest. For all cards together that is always so.</summary>
        public bool takesHoldings;
    }

    public AdsConfig refreshAdConfig = new() { placementId = "blessing-refresh" },
        completePowerUpAdConfig = new() { placementId = "blessing-one" }, completeAllPowerUpAdConfig = new() { placementId = "blessing-all" };

    /// <summary>How often of 100 times all cards can be had together.</summary>
    public int purchaseAllRate = 20;
    readonly List<BlessingCard> skillCards = [];
    NavigationData popupNavigationData = null!;
    BlessingCard? selected;
    bool hasAnswered;

    bool IsInCastle => popupNavigationData.castleId != 0;
    bool CanPayForAll => skillCards.Sum(static card => card.Price?.quantity) <= popupNavigationData.currencyAmount;
    bool IsRefreshTooExpensive => popupNavigationData.currencyAmount < popupNavigationData.refreshCost;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        popupNavigationData = (NavigationData)navigationData;
        foreach (var id in popupNavigationData.blessingsId)
        {
            if (GameDataManager.Current?.GetRegistryBlessingData().Get(id) is not { } blessing) continue;
            var card = BlessingCard.Make();
            cards.Add(card.Object);
            card.Init(MenuManager.GetInstance()?.RewardDetail, blessing, DeActivateAllButtons, OnSelectedCard, canSelect: true,
                popupNavigationData.blessingLevels is { } levels ? levels.GetValueOrDefault(id) : -1);
            card.sponsor.IsActive = card.WithAd && popupNavigationData.purchaseCost is not { Count: > 0 };
            skillCards.Add(card);
        }
        if (popupNavigationData.showAd && popupNavigationData.refreshAdsCost is not { Count: > 0 }) AdsManager.GetInstance()?.Load(refreshAdConfig.GetIdForCurrentPlatform());
        SetCanClickToClose(!IsInCastle);
    }

    /// <summary>Nobody waits for a choice that can't be made.</summary>
    public override void SecondInit()
    {
        base.SecondInit();
        ShowWays();
        if (skillCards.Count == 0) Answer(-1, ChooseBlessingCallbackInfo.NONE);
    }

    /// <param name="withCost">Its own price is too high, so the other one is taken here.</param>
    public void OnSelectedCard(int id, bool withCost)
    {
        if (withCost) Pay(popupNavigationData.purchaseCost, completePowerUpAdConfig, id, ChooseBlessingCallbackInfo.NONE);
        else Answer(id, ChooseBlessingCallbackInfo.NONE);
    }

    public void DeActivateAllButtons(BlessingCard blessingSelected)
    {
        selected = blessingSelected;
        foreach (var card in skillCards)
            if (card != blessingSelected) card.UnselectCard();
        ShowChoice();
    }

    public void OnRefreshBlessings()
    {
        if (!IsRefreshTooExpensive) Answer(-1, ChooseBlessingCallbackInfo.REFRESH_PURCHASE);
    }

    public void OnRefreshBlessingsWithAd() => Pay(popupNavigationData.refreshAdsCost, refreshAdConfig, -1, ChooseBlessingCallbackInfo.REFRESH_AD);
    public void OnPurchaseAllBlessingsWithAd() => Pay(popupNavigationData.purchaseAllCost, completeAllPowerUpAdConfig, -1, ChooseBlessingCallbackInfo.ALL_PURCHASE);

    public override void OnTapBeside() { }

    /// <summary>Dust is worth nothing after the battle: who can still buy something is asked first.</summary>
    public override void OnReturnButton()
    {
        if (!CanClickToClose()) return;
        if (skillCards.Exists(static card => !card.WithAd)) PopupManager.OpenPopup(new ConfirmPopupData("", TextProvider.GetText("BLESSING_LEAVE"), Close, loss: "BLESSING_LEAVE_YES"));
        else Close();
    }

    void OnChoose()
    {
        if (selected is not null) selected.OnChooseBlessing();
        else Notify("BLESSING_TAP_ONE");
    }

    void Pay(List<Cost>? costs, AdsConfig ad, int id, ChooseBlessingCallbackInfo wanted)
    {
        if (hasAnswered) return;
        if (costs is not { Count: > 0 })
        {
            if (AdsManager.GetInstance() is { IsAdPlaying: false } ads)
                ads.ShowRewarded(ad.GetTrackingName(), ad.GetIdForCurrentPlatform(), null, state => AdFinished(state, id, wanted));
            return;
        }
        if (!OfflineHelper.TakeCosts(costs, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE)) return;
        User.GetInstance()!.SaveLocally();
        Answer(id, wanted);
    }

    void AdFinished(AdsShowCompletionState state, int id, ChooseBlessingCallbackInfo wanted)
    {
        if (state.IsEarned()) Answer(id, wanted);
    }

    void Answer(int id, ChooseBlessingCallbackInfo wanted)
    {
        if (hasAnswered || !this.Exists()) return;
        hasAnswered = true;
        popupNavigationData.OnClose?.Invoke(id, wanted);
        Close();
    }
}
