namespace TinAndThread;

/// <summary>An offer that can be had: now, or again after some time.</summary>
public sealed class UiShopItem : UiShopItemBase
{
    public required UIShopCost cost;
    public required UiTimer uiTimer;
    public required TextBadge badge;

    /// <summary>A word on cloth over the picture.</summary>
    public Image? remark;

    /// <summary>Shown while there is only one of it.</summary>
    public required Image oneTime;

    /// <summary>Shown when it brings coins of an event.</summary>
    public required LoadedImage coinImage;
    public Label? description;

    /// <summary>Shows everything that is in a bundle.</summary>
    public SceneObject? loots;
    bool isNew;

    /// <summary>Where it is shown, for the reports of purchases.</summary>
    public string Mode { get; set; } = "SHOP";

    /// <summary>Asks the player; set by the screen.</summary>
    public Action<UiShopItem>? Selected { get; set; }
    public ShopPurchase Purchase { get; private set; } = null!;

    public override void Init(ShopData shopData, int sectionId, int look)
    {
        base.Init(shopData, sectionId, look);
        Purchase = new(shopData, sectionId, Mode);
        Purchase.LoadAdIfNeeded();
        cost.Init(shopData);
        oneTime.Object.IsActive = shopData.maxPull == 1;
        coinImage.LoadIcon(shopData.GetVisualLoots().Find(loot => loot.item is EventItemData { IsCoin: true })?.item.iconRef);
        description?.Key = shopData.rewardDescriptionLoca;
        if (remark is not null)
        {
            remark.Object.IsActive = shopData.DisplayedLoca is [{ key.Length: > 0 }, ..];
            if (remark.Object.IsActive) remark.Object.GetInChildren<Label>(alsoInactive: true)!.Says(shopData.DisplayedLoca[0]);
        }
        if (loots is not null)
            foreach (var loot in shopData.GetVisualLoots())
                RewardUtils.Create(true, loot.item, loot.quantity, loots, () => UIReward.Tile(ShopCards.SizeOfTile(shopData.GetVisualLoots().Count)), preview: true, popupAnim: false);
        isNew = ShopManager.GetInstance()!.HasNewBadge(shopData, Chance);
        UpdateTimer();
    }

    /// <summary>What is over only says so.</summary>
    public void OnSelect()
    {
        if (End == 0) PopupManager.NotifyUserLoca("SHOP_NOTIFICATION_EXPIRED");
        else Selected?.Invoke(this);
    }

    /// <summary>Server time; -1 for what stays, 0 for what is over.</summary>
    long End => Chance is not { } chance ? Purchase.ExpiringTime : chance.endTimestamp > TimeSyncManager.GetCurrentServerTime() ? chance.endTimestamp : 0;

    public override void UpdateTimer()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        var wait = ShopManager.GetInstance()!.GetNextTime(ShopData) - now;

        // The end of a whole section stands over it.
        var end = ShopData.IsSpecial || End == 0 ? End : -1;
        uiTimer.Container!.IsActive = wait > 0 || end != -1;
        uiTimer.UpdateTimer(TimeSyncManager.GetTimeString(wait > 0 ? wait : end - now, upRounded: true) ?? TextProvider.GetText("SHOP_ITEM_EXPIRED"));
        cost.Refresh();
        cost.button.IsInteractable &= End != 0;
        var state = wait > 0 || End == 0 ? TextBadge.BadgeState.NOTHING : ShopData.CostsNothing ? TextBadge.BadgeState.FREE : isNew ? TextBadge.BadgeState.NEW : TextBadge.BadgeState.NOTHING;
        badge.ChangeState(state);
        uiTimer.Container.Get<Image>()!.At(Align.Top, 0, state == TextBadge.BadgeState.NOTHING ? ShopCards.OnEdge : ShopCards.BelowBadge);
    }
}
