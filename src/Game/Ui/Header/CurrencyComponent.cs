namespace TinAndThread;

/// <summary>How much the player has of a currency.</summary>
public sealed class CurrencyComponent : ResourceComponent
{
    const float Height = 56;

    /// <summary>What the shop sells.</summary>
    static readonly CurrencyEnum[] sold = [CurrencyEnum.ENERGY, CurrencyEnum.GOLD, CurrencyEnum.HARD];

    public Transform? iconT;
    public LoadedImage? dynamicIcon;

    /// <summary>Counts down too; else a loss shows at once.</summary>
    public bool showDecrement = true;
    public bool showMax = true;
    public required CurrencyEnum currency;

    /// <summary>Leads to the shop; not there in the shop itself.</summary>
    public Button? more;

    static CurrencyManager? Manager => UserInfo.Get()?.GetCurrencyManager();
    ItemData? ItemData => field ??= GameDataManager.Current?.GetCurrencyItemData(currency);

    [Template("header/ENERGY")]
    static SceneObject Energy()
    {
        var pill = Pill(CurrencyEnum.ENERGY);
        var time = Ui.Text("", Style.Label.Sized(22)).At(Align.Bottom, 0, 30);
        pill.Add(time.Object);
        pill.Add(new EnergyTimer { timer = new UiTimer { timerText = time, container = time.Object } });
        return pill;
    }

    [Template("header/NECTAR")]
    static SceneObject Nectar() => Pill(CurrencyEnum.NECTAR);

    [Template("header/GOLD")]
    static SceneObject Gold() => Pill(CurrencyEnum.GOLD);

    [Template("header/HARD_CURRENCY")]
    static SceneObject Hard() => Pill(CurrencyEnum.HARD);

    [Template("header/LEVELING_CURRENCY")]
    static SceneObject Leveling() => Pill(CurrencyEnum.UNIT_LEVELING);

    [Template("header/MAGIC_DUST")]
    static SceneObject MagicDust() => Pill(CurrencyEnum.MAGIC_DUST);

    static SceneObject Pill(CurrencyEnum currency)
    {
        var icon = LoadedImage.Icon(64, 64);
        var text = Ui.Text("", Style.Label).Aligned(Align.Right).Shrinks();
        CurrencyComponent counter = null!;
        var more = sold.Contains(currency) ? Ui.Button(null, Look.Go, () => counter.OpenShop(), "sign-plus", 42).Width(40) : null;
        more?.Object.Add(new OpenShopButton());
        var pill = Ui.Piece(Kit.Pill, Ui.Row(8, icon, text.Wide(), more).Pad(-8, -4, more is null ? 24 : 8, 4)).Size(more is null ? 210 : 240, Height);
        pill.TakesFingers = true;
        pill.Object.Add(new ClickToolTipOpener());
        pill.Object.Add(new ParticleForceFieldProvider());
        counter = pill.With(new CurrencyComponent
        {
            currency = currency, showMax = currency == CurrencyEnum.ENERGY, more = more, dynamicIcon = icon, iconT = icon.Transform, count = pill.With(new AnimatedCount { text = text, bigNumbersMode = false }),
        });
        return counter.Object;
    }

    public override PictureReference? Icon => ItemData?.iconRef;
    public override string NameKey => ItemData?.nameLoca ?? "";
    public override string DescKey => ItemData?.descriptionLoca ?? "";
    public override Transform? IconTransform => iconT;
    public override bool HasOutline => ItemData?.IconHasOutline() == true;
    public override Rarity Rarity => ItemData?.Rarity ?? Rarity.COMMON;

    public override void Refresh()
    {
        if (Manager is not { } manager) return;
        if (showMax && manager.GetCurrencyMax(currency) is > 0 and var max) count.Text = $"{{0}}/{max}";
        dynamicIcon?.LoadIcon(Icon);
        if (ItemData is { } item) Get<ParticleForceFieldProvider>()?.SetDataId(item);
        if (count.Increment is null) count.DisplayValue(manager.GetVisualCurrency(currency));
        NullCheck.SetActive(more, MenuManager.GetInstance()?.CurrentMenu?.Data?.screenType != ScreenType.SHOP);
    }

    /// <summary>A greeting shows the counter that its offers need, and waits until the player comes back with more.</summary>
    void OpenShop()
    {
        if (MenuManager.GetInstance() is not { AreActionsLocked: false, ActivePopup: null or PopupPromo } menus || FtueManager.GetInstance()?.isRunning == true || ItemData is not { } item) return;
        (menus.ActivePopup as PopupPromo)?.TemporaryClose();
        more!.Get<OpenShopButton>()!.OpenShop(ShopManager.GetInstance()!.GetForceSectionOf(item));
    }

    public override void Increment(CurrencyIncrementManager incrementManager) => CountUp(incrementManager.GetIncrement(currency), showDecrement);
}
