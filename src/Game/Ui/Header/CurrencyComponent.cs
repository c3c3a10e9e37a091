namespace TinAndThread;

/// <summary>How much the player has of a currency.</summary>
public sealed class CurrencyComponent : ResourceComponent
{
    const float Height = 56;

    public Transform? iconT;
    public LoadedImage? dynamicIcon;

    /// <summary>Counts down too; else a loss shows at once.</summary>
    public bool showDecrement = true;
    public bool showMax = true;
    public required CurrencyEnum currency;

    static CurrencyManager? Manager => UserInfo.Get()?.GetCurrencyManager();
    ItemData? ItemData => field ??= GameDataManager.Current?.GetCurrencyItemData(currency);

    [Template("header/ENERGY")]
    static SceneObject Energy() => Pill(CurrencyEnum.ENERGY);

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
        var pill = Ui.Piece(Kit.Pill, Ui.Row(8, icon, text.Wide()).Pad(-8, -4, 24, 4)).Size(210, Height);
        pill.TakesFingers = true;
        pill.Object.Add(new ClickToolTipOpener());
        pill.Object.Add(new ParticleForceFieldProvider());
        return pill.With(new CurrencyComponent
        {
            currency = currency, dynamicIcon = icon, iconT = icon.Transform, count = pill.With(new AnimatedCount { text = text, bigNumbersMode = false }),
        }).Object;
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
    }

    public override void Increment(CurrencyIncrementManager incrementManager) => CountUp(incrementManager.GetIncrement(currency), showDecrement);
}
