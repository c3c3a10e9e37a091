namespace TinAndThread;

/// <summary>An offer that can be had: now, or again after some time.</summary>
public sealed class UiShopItem : UiShopItemBase
{
    public required UIShopCost cost;
    public required UiTimer uiTimer;
    public required TextBadge badge;

    /// <summary>A word on cloth over the picture.</summary>
    public Image? remark;
    public Label? description;

    /// <summary>Shows everything that is in a bundle.</summary>
    public SceneObject? loots;
    bool? waits;

    /// <summary>Asks the player; set by the screen.</summary>
    public Action<UiShopItem>? Selected { get; set; }
    public ShopPurchase Purchase { get; private set; } = null!;

    public override void Init(ShopData shopData, int sectionId)
    {
        base.Init(shopData, sectionId);
        Purchase = new(shopData, sectionId, "SHOP");
        Purchase.LoadAdIfNeeded();
        cost.Init(shopData);
        description?.Key = shopData.rewardDescriptionLoca;
        if (remark is not null)
        {
            remark.Object.IsActive = shopData.DisplayedLoca.Count > 0;
            if (shopData.DisplayedLoca is [var loca, ..]) remark.Object.GetInChildren<Label>(alsoInactive: true)!.Says(loca);
        }
        if (loots is not null)
            foreach (var loot in shopData.GetVisualLoots())
                RewardUtils.Create(true, loot.item, loot.quantity, loots, () => UIReward.Tile(92), preview: true, popupAnim: false);
        UpdateTimer();
    }

    public void OnSelect() => Selected?.Invoke(this);

    public override void UpdateTimer()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        var wait = ShopManager.GetInstance()!.GetNextTime(ShopData) - now;
        var end = Purchase.ExpiringTime;
        var left = wait > 0 ? wait : end - now;
        uiTimer.Container!.IsActive = wait > 0 || end != -1;
        uiTimer.UpdateTimer(TimeSyncManager.GetTimeString(left, upRounded: true) ?? TextProvider.GetText("SHOP_ITEM_EXPIRED"));
        if (waits == wait > 0) return;
        waits = wait > 0;
        cost.Refresh();
        badge.ChangeState(!waits.Value && ShopData.IsFree() ? TextBadge.BadgeState.FREE : TextBadge.BadgeState.NOTHING);
    }
}
