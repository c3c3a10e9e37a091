using System.Collections;

namespace TinAndThread;

/// <summary>A shop: all its offers in one strip, with bookmarks into it.</summary>
public sealed partial class MenuShop : TabMenu<ShopTab>
{
    readonly ResultScreenIncrement increment = new([ReceivableSourceEnum.SHOP, ReceivableSourceEnum.VIP], false, ScreenType.SHOP_RESULT_POPUP);

    /// <summary>The first and the last section behind each tab, in the order of the strip.</summary>
    readonly List<(ShopTab Tab, UiShopSection First, UiShopSection Last)> marks = [];
    readonly List<UiShopSection> sections = [];
    ScrollView scroll = null!;
    LayerLayout place = null!;
    Image background = null!;
    SceneObject strip = null!;
    MenuShopData.Skin skin = new();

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
        if ((asked?.data ?? ShopManager.GetMenuShop(0)) is not { } shop) return;
        skin = shop.skin;
        if (skin.bgColor.Alpha > 0) background.Colour = skin.bgColor;
        backgroundPattern.icon!.Fit = ImageFit.Cover;
        backgroundPattern.LoadIcon(skin.pattern);
        var start = asked?.overrideSection is { tab: not -1 } wanted ? wanted : shop.defaultSection;
        for (var i = 0; i < shop.tabs.Count; i++)
            if (shop.tabs[i].GetState() == TabShopData.State.BASIC) AddTab(shop.tabs[i], isWanted: i == start.tab);
        if (selected is null && tabs.Count > 0) OnSelect(tabs[0]);
        var only = start.section.Select(id => sections.Find(section => section.Data.internalId == id)).FirstOrDefault(section => section is not null);
        var (_, first, last) = marks.Find(mark => mark.Tab == selected);
        StartRoutine(ShowFirst(only ?? first, only ?? last));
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

    void AddTab(TabShopData data, bool isWanted)
    {
        var added = data.sections.Where(section => section.IsAvailable() && !section.IsEmpty()).Select(Place).OfType<UiShopSection>().ToList();
        if (added.Count == 0) return;
        var tab = CreateTab(() =>
        {
            isLed = true;
            scroll.Show(added[0].Rect, added[^1].Rect);
        }, null, data.nameLoca, data.iconRef);
        tab.InitData(data);
        marks.Add((tab, added[0], added[^1]));
        if (isWanted) OnSelect(tab);
    }

    UiShopSection? Place(ShopSectionData data)
    {
        if (data.prefab is not { } look || World.Current.Assets.GetTemplate(look.id) is not { } template) return null;
        var section = template.Place(strip).Get<UiShopSection>()!;
        section.Selected = SelectPurchase;
        section.Init(data, skin);
        sections.Add(section);
        headers.AddRange(data.headers);
        return section;
    }

    /// <summary>When everything has its place.</summary>
    IEnumerator ShowFirst(UiShopSection? first, UiShopSection? last)
    {
        yield return null;
        yield return null;
        if (first is not null && last is not null) scroll.Show(first.Rect, last.Rect, atOnce: true);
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
        var (tab, _, _) = marks.FindLast(mark => mark.First.Rect.OffsetMin.X <= seen);
        if (tab is null || tab == selected) return;
        bar.SelectWithoutCallback(tab);
    }

    /// <summary>What missions earn leads to them. Nobody packs a box that he can't have yet: its purchase says why.</summary>
    void SelectPurchase(UiShopItem item)
    {
        if (item.ShopData.GetMissionListShortcut() is { } missions) MenuLoader.GetInstance()!.OpenMenu(MenuMissions.WithOffer(missions));
        else if (item.ShopData.IsCustom() && !ShopManager.GetInstance()!.CanDoShop(item.ShopData).IsAvailable()) item.Purchase.OnPurchaseConfirmed();
        else if (item.ShopData.IsCustom()) MenuLoader.GetInstance()!.OpenMenu(new MenuCustomPack.NavData(item.Purchase));
        else PopupManager.OpenPopup(new ShopPurchaseData(item.Purchase));
    }
}
