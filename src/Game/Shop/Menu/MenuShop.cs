using System.Collections;

namespace TinAndThread;

/// <summary>A shop: all its offers in one strip, with bookmarks into it.</summary>
public sealed partial class MenuShop : TabMenu<ShopTab>
{
    readonly ResultScreenIncrement increment = new([ReceivableSourceEnum.SHOP, ReceivableSourceEnum.VIP], false, ScreenType.SHOP_RESULT_POPUP);

    /// <summary>In the order of the strip.</summary>
    readonly List<UiShopSection> sections = [];
    ScrollView scroll = null!;
    LayerLayout place = null!;
    Image background = null!;
    SceneObject strip = null!;
    MenuShopData? shop;

    /// <summary>The strip follows a bookmark, so no bookmark follows the strip.</summary>
    bool isLed;

    /// <summary>The strip finds its place behind the closed curtain.</summary>
    public MenuShop() => disableDuringLoading = false;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var asked = navigationData as MenuShopLayerData;
        if (asked is EventMenuShopLayerData own)
        {
            musicConfig = MusicEnum.NONE;
            place.Object.Add(EventPlace.Of(own.eventData).Object);
        }
        if (asked?.title is { Length: > 0 } name) title = name;
        shop = asked?.data ?? ShopManager.GetMenuShop(0);
        if (shop is null) return;
        if (shop.skin.bgColor.Alpha > 0) background.Colour = shop.skin.bgColor;
        backgroundPattern.icon!.Fit = ImageFit.Cover;
        backgroundPattern.LoadIcon(shop.skin.pattern);
        Stock();
        var start = asked?.overrideSection is { tab: not -1 } wanted ? wanted : shop.defaultSection;
        if ((tabs.Find(tab => tab.Data == shop.tabs.ElementAtOrDefault(start.tab)) ?? tabs.FirstOrDefault()) is { } opened) OnSelect(opened);
        var behind = Behind(selected);
        var only = start.section.Select(id => behind.Find(section => section.Data.internalId == id)).FirstOrDefault(section => section is not null);
        StartRoutine(ShowFirst(only is null ? behind : [only]));
        Repeat(1, 1, Stock);
    }

    /// <summary>Back from another page, the player may have found what opens a shelf.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (shop is not null) Repeat(0, 1, Stock);
    }

    public override void InitHeader()
    {
        if (data is EventMenuShopLayerData own) EventItemComponent.Event = own.eventData;
        base.InitHeader();
    }

    public override bool ShouldIncrementCurrency(ScreenType currentScreen, bool isPopup) => increment.ShouldIncrement(currentScreen, isPopup);

    /// <summary>Leads back to a section that the hand has pushed away.</summary>
    public override void OnSelect(ShopTab tab)
    {
        if (tab == selected) tab.ForceSelectCall();
        else base.OnSelect(tab);
    }

    /// <summary>The widget of an offer, brought into view.</summary>
    public UiShopItemBase? Show(ShopData offer)
    {
        var item = sections.Select(section => section.Find(offer)).FirstOrDefault(found => found is not null);
        if (item is not null) scroll.Show((RectTransform)item.Transform, atOnce: true);
        return item;
    }

    List<UiShopSection> Behind(ShopTab? tab) => sections.FindAll(section => tab?.Data.sections.Contains(section.Data) == true);

    /// <summary>Puts on the counter what has opened. What has closed stays there and says so, until the player leaves.</summary>
    void Stock()
    {
        foreach (var data in shop!.tabs.Where(static tab => tab.GetState() == TabShopData.State.BASIC))
        {
            var added = data.sections.Where(section => section.IsAvailable() && HasWares(section) && !sections.Exists(shown => shown.Data == section)).Select(Place).OfType<UiShopSection>().ToList();
            if (added.Count == 0) continue;
            sections.AddRange(added);
            Arrange(sections, [.. shop.tabs.SelectMany(static tab => tab.sections)], static section => section.Data);
            (tabs.Find(tab => tab.Data == data) ?? AddTab(data)).InitData(data);
            Arrange(tabs, shop.tabs, static tab => tab.Data);
            if (added.Exists(static section => section.Data.headers.Count > 0)) Refresh();
        }
    }

    static bool HasWares(ShopSectionData section) => section.shopDatas.Exists(offer => offer.IsOpen() && offer.GetPrefab(section.itemPrefabConfig, soldout: false) is not null);

    static void Arrange<T, TData>(List<T> shown, List<TData> order, Func<T, TData> dataOf) where T : Component
    {
        shown.Sort((one, other) => order.IndexOf(dataOf(one)).CompareTo(order.IndexOf(dataOf(other))));
        for (var i = 0; i < shown.Count; i++) shown[i].Object.Index = i;
    }

    ShopTab AddTab(TabShopData data)
    {
        ShopTab tab = null!;
        return tab = CreateTab(() =>
        {
            isLed = true;
            Show(Behind(tab));
        }, null, data.nameLoca, data.iconRef);
    }

    void Show(List<UiShopSection> shown, bool atOnce = false)
    {
        if (shown is [var first, ..]) scroll.Show(first.Rect, shown[^1].Rect, atOnce);
    }

    UiShopSection? Place(ShopSectionData data)
    {
        if (data.prefab is not { } look || World.Current.Assets.GetTemplate(look.id) is not { } template) return null;
        var section = template.Place(strip).Get<UiShopSection>()!;
        section.Selected = SelectPurchase;
        section.Init(data, shop!.skin);
        headers.AddRange(data.headers);
        return section;
    }

    /// <summary>When everything has its place.</summary>
    IEnumerator ShowFirst(List<UiShopSection> shown)
    {
        yield return null;
        yield return null;
        Show(shown, atOnce: true);
        if (selected is not null) marks.Show((RectTransform)selected.Transform, atOnce: true);
        isLed = false;
        scroll.Scrolled += FollowHand;
    }

    /// <summary>The tab belongs to what is at the left when the strip begins, and to what is at the right when it ends.</summary>
    void FollowHand()
    {
        if (isLed || scroll.Farthest.X <= 0)
        {
            isLed = scroll.IsGliding;
            return;
        }
        var part = Math.Clamp(scroll.Position.X / scroll.Farthest.X, 0, 1);
        var seen = scroll.Position.X + part * scroll.Rect.Width;
        var tab = tabs.FindLast(tab => Behind(tab)[0].Rect.OffsetMin.X <= seen);
        if (tab is null || tab == selected) return;
        bar.SelectWithoutCallback(tab);
        marks.Show((RectTransform)tab.Transform);
    }

    /// <summary>What missions earn leads to them.</summary>
    static void SelectPurchase(UiShopItem item)
    {
        if (item.ShopData.GetMissionListShortcut() is { } missions) MenuLoader.GetInstance()!.OpenMenu(MenuMissions.WithOffer(missions));
        else Ask(item.Purchase);
    }

    /// <summary>Nobody packs a box that he can't have yet: its purchase says why.</summary>
    public static void Ask(ShopPurchase purchase)
    {
        if (!purchase.ShopData.IsCustom()) PopupManager.OpenPopup(new ShopPurchaseData(purchase));
        else if (ShopManager.GetInstance()!.CanDoShop(purchase.ShopData).IsAvailable()) MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(purchase));
        else purchase.OnPurchaseConfirmed();
    }
}
