/*
 * Decides what a bookmark's badge says. InitData gathers the free offers and looks for news once;
 * CheckFree then weighs them against the clock and purchases, whenever the tab is enabled or left,
 * or a notification comes.
 */
namespace TinAndThread;

/// <summary>A bookmark in the shop. It tells when something behind it is free now, or new.</summary>
public sealed class ShopTab : Tab
{
    public required TextBadge badge;
    public TabShopData Data { get; private set; } = null!;
    List<ShopData> free = [];
    bool hasNews;

    public static ShopTab Make()
    {
        var badge = TextBadge.Make(22);
        var tab = Bookmark((button, title) => new ShopTab { button = button, title = title, badge = badge });
        tab.Object.Add(badge.At(Align.TopRight, -18, -32).Object);
        return tab;
    }

    public void InitData(TabShopData tabData)
    {
        Data = tabData;
        var sections = tabData.sections.Where(section => section.IsAvailable()).ToList();
        var offers = sections.SelectMany(section => section.shopDatas).Where(offer => !offer.IsHidden).ToList();
        // Closed and used-up offers are kept here too, because CheckFree tests that anew each
        // time.
        free = offers.FindAll(offer => offer.CostsNothing);
        hasNews = offers.Exists(ShopBadge.IsNewAvailable) || sections.Exists(ShopBadge.IsNewAvailable);
        CheckFree();
    }

    public override void Unselect()
    {
        base.Unselect();
        // News stays off until InitData runs again, as it does when the shop adds sections to this
        // tab.
        hasNews = false;
        CheckFree();
    }

    protected override void OnEnabled()
    {
        this.Hears([Notification.Type.SHOP_DONE, Notification.Type.SHOP_CHECK, Notification.Type.VIP_LVL], CheckFree);
        CheckFree();
    }

    void CheckFree()
    {
        var now = TimeSyncManager.GetCurrentServerTime();
        var isFree = free.Exists(offer => offer.IsOpen() && !ShopManager.IsAtMaxPull(offer) && ShopBadge.IsFreeAvailable(offer, now));
        // Free goes before new, so news shows only once nothing is free.
        badge.ChangeState(isFree ? TextBadge.BadgeState.FREE : hasNews ? TextBadge.BadgeState.NEW : TextBadge.BadgeState.NOTHING);
    }
}
