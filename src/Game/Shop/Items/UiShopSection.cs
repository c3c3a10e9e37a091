namespace TinAndThread;

/// <summary>Offers that stand together in the shop, under their name.</summary>
public sealed class UiShopSection : UiBehaviour
{
    const float Apart = 24, Head = 56, BelowHead = 26;

    public required Label titleText;

    /// <summary>Until the section closes.</summary>
    public required UiTimer uiTimer;
    public required SceneObject container;

    /// <summary>A cloth under the offers.</summary>
    public required Image bgImage;

    /// <summary>The looks that <see cref="ShopSectionData.prefabState"/> chooses from: the bare counter, and the cloth.</summary>
    public required MultiStateUI.State[] states;
    readonly MultiStateUI multiState = new();
    readonly List<UiShopItemBase> items = [];
    ShopSectionData? sectionData;

    /// <summary>What was sold out before the player came stands last.</summary>
    List<ShopData> offers = [];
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
        var cloth = Ui.Colour(Palette.Plum, radius: 26).Fill((-12, -12, -18, -14));
        cloth.Object.IsActive = false;
        return Ui.Column(BelowHead, cloth, Ui.Row(20, title.Wide(), timer.Container!).Height(Head), offers.Tall()).With(new UiShopSection
        {
            titleText = title, uiTimer = timer, container = offers.Object, bgImage = cloth, states = [new(() => cloth.Object.IsActive = false), new(() => cloth.Object.IsActive = true)],
        });
    }

    public void Init(ShopSectionData section, MenuShopData.Skin skin)
    {
        sectionData = section;
        offers = [.. section.GetShopDatas().Where(offer => !IsPossessed(offer)).OrderBy(ShopManager.IsAtMaxPull)];
        titleText.Key = section.title;
        multiState.ChangeState(states.ElementAtOrDefault(section.prefabState));
        if (skin.sectionBgColor.Alpha > 0) bgImage.Colour = skin.sectionBgColor;
        if (skin.sectionHeaderColor.Alpha > 0) titleText.Colour = skin.sectionHeaderColor;
        if (skin.sectionTimerColor.Alpha > 0) uiTimer.timerText!.Colour = skin.sectionTimerColor;
        Repeat(0, 1, Refresh);
    }

    /// <summary>Back from another page, the player may be richer or poorer.</summary>
    protected override void OnEnabled()
    {
        this.Hears([Notification.Type.SHOP_DONE], Refresh);
        if (sectionData is not null) Repeat(0, 1, Refresh);
    }

    /// <summary>Whoever leaves has seen what was new.</summary>
    protected override void OnDisabled()
    {
        if (sectionData is not null) ShopManager.GetInstance()?.AddItemSaves(sectionData);
    }

    public UiShopItemBase? Find(ShopData offer) => items.Find(item => item.ShopData == offer);

    /// <summary>High windows have room for more rows.</summary>
    protected override void OnFrame()
    {
        if (grid is not null) grid.ConstraintCount = (int)((Rect.Height - Head - BelowHead + Apart) / (ShopCards.Small.Y + Apart));
    }

    /// <summary>
    /// Offers come and go while the shop is open: by the clock, with a level, with the last purchase. What has run out of time stays and says so.
    /// </summary>
    void Refresh()
    {
        if (Data.isScheduled) uiTimer.CountDown(ShopManager.GetShopScheduled(Data.internalId), "SHOP_TIME_OUT");
        else uiTimer.Container!.IsActive = false;

        foreach (var item in items.FindAll(item => item.IsSoldOut != IsSoldOut(item.ShopData, item.Chance)))
        {
            var at = items.IndexOf(item);
            items.RemoveAt(at);
            item.Object.DestroyNow();
            // A chance that is spent shows nowhere else, so its card stays and says so. What the player has by now says it once for all chances.
            if (item.Chance is { used: true } spent && !IsPossessed(item.ShopData)) Add(item.ShopData, spent, at);
        }
        var place = 0;
        foreach (var offer in offers)
        {
            foreach (var chance in Chances(offer).Where(chance => !items.Exists(item => item.ShopData == offer && item.Chance == chance))) Add(offer, chance, items.Count);
            foreach (var item in items.Where(item => item.ShopData == offer))
            {
                if (item.Object.Index != place) item.Object.Index = place;
                place++;
            }
        }
        foreach (var item in items) item.UpdateTimer();
    }

    /// <summary>An offer that opens for a while has a card for every chance to buy it.</summary>
    static IReadOnlyList<UnlockExpireItems?> Chances(ShopData offer)
    {
        if (IsPossessed(offer)) return [null];
        if (!offer.IsOpen()) return [];
        return offer.IsUnlock ? [.. ShopManager.GetUnlocked(offer.UnlockId)] : [null];
    }

    static bool IsSoldOut(ShopData offer, UnlockExpireItems? chance) => chance?.used == true || ShopManager.IsAtMaxPull(offer) || IsPossessed(offer);

    /// <summary>The player has what it is there to bring, and not from this shelf.</summary>
    static bool IsPossessed(ShopData offer) => offer.conditions.Any(condition => condition is { unlockType: GlobalUnlockType.ItemNotPossessed } && condition.ConditionIsLocked());

    void Add(ShopData offer, UnlockExpireItems? chance, int at)
    {
        var isSoldOut = IsSoldOut(offer, chance);
        if (offer.GetPrefab(Data.itemPrefabConfig, isSoldOut) is not { } look || World.Current.Assets.GetTemplate(look.id) is not { } template) return;
        var item = template.Place(container).GetInChildren<UiShopItemBase>(alsoInactive: true)!;
        (item.Chance, item.IsSoldOut) = (chance, isSoldOut);
        if (item is UiShopItem available) available.Selected = tapped => Selected?.Invoke(tapped);
        item.Init(offer, Data.internalId, Data.itemPrefabConfig);
        items.Insert(at, item);
    }
}
