namespace TinAndThread;

/// <summary>Offers that stand together in the shop, under their name.</summary>
public sealed class UiShopSection : UiBehaviour
{
    const float Apart = 24, Head = 56, BelowHead = 26;

    public required Label titleText;

    /// <summary>Until the section closes.</summary>
    public required UiTimer uiTimer;
    public required SceneObject container;
    readonly List<UiShopItemBase> items = [];
    ShopSectionData? sectionData;
    GridLayout? grid;

    public ShopSectionData Data => sectionData!;

    /// <summary>What to do with an offer that was tapped.</summary>
    public Action<UiShopItem>? Selected { get; set; }

    /// <summary>Small cards, one below the other as far as there is room.</summary>
    [Template("shop/section")]
    static UiShopSection Grid()
    {
        var grid = Ui.Make(new GridLayout { CellSize = ShopCards.Small, Spacing = new(Apart), StartAxis = 1, Constraint = GridConstraint.FixedRowCount, ConstraintCount = 2 }, []);
        var section = Make(grid);
        section.grid = grid;
        return section;
    }

    [Template("shop/shelf")]
    static UiShopSection Shelf() => Make(Ui.Row(Apart).Stretched());

    static UiShopSection Make(LayoutGroup offers)
    {
        var (title, timer) = (Ui.Text("", Style.Heading), ShopCards.Timer(26));
        return Ui.Column(BelowHead, Ui.Row(20, title.Wide(), timer.Container!).Height(Head), offers.Tall()).With(new UiShopSection { titleText = title, uiTimer = timer, container = offers.Object });
    }

    public void Init(ShopSectionData section)
    {
        sectionData = section;
        titleText.Key = section.title;
        foreach (var offer in section.GetShopDatas().Where(offer => offer.IsOpen())) Add(offer);
        Repeat(0, 1, UpdateTimer);
    }

    /// <summary>Back from another page, the player may be richer or poorer.</summary>
    protected override void OnEnabled()
    {
        NotificationManager.GetInstance()?.AddListener(Notification.Type.SHOP_DONE, OnShopDone, ignorePreviousNotifications: true);
        if (sectionData is null) return;
        foreach (var item in items.OfType<UiShopItem>()) item.cost.Refresh();
        Repeat(0, 1, UpdateTimer);
    }


    public UiShopItemBase? Find(ShopData offer) => items.Find(item => item.ShopData == offer);

    /// <summary>High windows have room for more rows.</summary>
    protected override void OnFrame()
    {
        if (grid is not null) grid.ConstraintCount = (int)((Rect.Height - Head - BelowHead + Apart) / (ShopCards.Small.Y + Apart));
    }

    protected override void OnDisabled() => NotificationManager.GetInstance()?.RemoveListener(Notification.Type.SHOP_DONE, OnShopDone);

    UiShopItemBase? Add(ShopData offer)
    {
        if (offer.GetPrefab(Data.itemPrefabConfig, ShopManager.IsAtMaxPull(offer)) is not { } look || World.Current.Assets.GetTemplate(look.id) is not { } template) return null;
        var item = template.Place(container).GetInChildren<UiShopItemBase>(alsoInactive: true)!;
        if (item is UiShopItem available) available.Selected = tapped => Selected?.Invoke(tapped);
        item.Init(offer, Data.internalId);
        items.Add(item);
        return item;
    }

    /// <summary>What money is left changes every price, and an offer may be sold out now.</summary>
    void OnShopDone(Notification notification)
    {
        foreach (var item in items.OfType<UiShopItem>().ToArray())
            if (ShopManager.IsAtMaxPull(item.ShopData)) Replace(item);
            else item.cost.Refresh();
        UpdateTimer();
    }

    void Replace(UiShopItem item)
    {
        var place = item.Object.Index;
        items.Remove(item);
        item.Object.DestroyNow();
        if (Add(item.ShopData) is { } soldOut) soldOut.Object.Index = place;
    }

    void UpdateTimer()
    {
        var window = Data.isScheduled ? ShopManager.GetInstance()?.GetShopScheduled(Data.internalId) : null;
        uiTimer.Container!.IsActive = Data.isScheduled;
        uiTimer.UpdateTimer(window?.getRemainingTime() ?? TextProvider.GetText("SHOP_TIME_OUT"));
        foreach (var item in items) item.UpdateTimer();
    }
}
