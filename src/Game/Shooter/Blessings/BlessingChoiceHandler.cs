namespace TinAndThread;

/// <summary>The cards between two steps: draws them, lets the player buy with what his foes have dropped, and hands on what he bought.</summary>
public sealed class BlessingChoiceHandler(ShooterLevelManager level, BlessingWeightList blessings)
{
    const CurrencyEnum RunCurrency = CurrencyEnum.MAGIC_DUST;

    readonly Dictionary<int, int> blessingLevels = [];
    readonly ShooterBlessingWeightModifierRule rule = new(level);
    int refreshCost;

    BlessingChoicePrices Prices => level.Map.choicePrices;
    static CurrencyManager? Purse => UserInfo.Get()?.GetCurrencyManager();

    /// <summary>Each level begins with an empty purse.</summary>
    public void SetInitialAmount(int amount) => Purse?.SetCurrency(RunCurrency, amount, ReceivableSourceEnum.MINIGAME, ReceivableSourceEnum.MINIGAME, false);

    public int GetCurrency() => (int)(Purse?.GetCurrency(RunCurrency) ?? 0);

    public void ShowBlessingChoice()
    {
        SetInitialAmount(level.Coins);
        rule.SetupRulesForNextDraw();
        refreshCost = Prices.initialRefreshCost;
        Offer(mayWatch: true, []);
    }

    public List<int> ChooseBlessings(List<int> seen) => blessings.DrawOffer(blessingLevels, rule, seen);

    void Offer(bool mayWatch, List<int> seen)
    {
        var (offer, isAnswered) = (ChooseBlessings(seen), false);
        var data = new CastleBlessingChoosePopup.NavigationData(SceneType.BATTLE, 0, offer, Answer, blessingLevels, refreshCost, GetCurrency(), mayWatch,
            Prices.refresh, Prices.purchaseOne, Prices.purchaseAll) { takesHoldings = true };
        var popup = PopupManager.OpenPopup<BasePopup>(data, betweenInit: popup => popup.AddOnCloseCallback(() => Answer(-1, CastleBlessingChoosePopup.ChooseBlessingCallbackInfo.NONE)));
        // Without cards the fight goes on.
        if (popup is null) Answer(-1, CastleBlessingChoosePopup.ChooseBlessingCallbackInfo.NONE);

        void Answer(int id, CastleBlessingChoosePopup.ChooseBlessingCallbackInfo wanted)
        {
            if (isAnswered) return;
            isAnswered = true;
            switch (wanted)
            {
                case CastleBlessingChoosePopup.ChooseBlessingCallbackInfo.REFRESH_PURCHASE:
                    SetInitialAmount(level.Coins = Math.Max(0, GetCurrency() - refreshCost));
                    refreshCost += Prices.incrementRefreshCost;
                    level.Defer(() => Offer(mayWatch, [.. seen, .. offer]));
                    return;
                case CastleBlessingChoosePopup.ChooseBlessingCallbackInfo.REFRESH_AD:
                    level.Defer(() => Offer(mayWatch: false, [.. seen, .. offer]));
                    return;
                case CastleBlessingChoosePopup.ChooseBlessingCallbackInfo.ALL_PURCHASE:
                    offer.ForEach(Buy);
                    break;
                default:
                    if (id >= 0) Buy(id);
                    break;
            }
            level.Coins = GetCurrency();
            level.Defer(level.OnblessingChoiceFinished);
        }
    }

    void Buy(int id)
    {
        if (GameDataManager.Current?.GetRegistryBlessingData().Get(id) is not { } blessing || !blessing.CanPurchase(blessingLevels.GetValueOrDefault(id), checkCanPay: false)) return;
        // Of all cards at once the last ones may cost more than is left.
        if (blessing.GetCost(blessingLevels.GetValueOrDefault(id)) is { } cost)
            OfflineHelper.TakeCosts([new(cost.item, (int)Math.Min(cost.quantity, cost.item.GetQuantity()))], ReceivableSourceEnum.MINIGAME, ReceivableSourceEnum.MINIGAME);
        blessingLevels[id] = blessingLevels.GetValueOrDefault(id) + 1;
        rule.AddPurcchasedBlessing(blessing);
        level.OnBlessingSelectedCallback(blessing);
    }
}
