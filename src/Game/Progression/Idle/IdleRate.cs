namespace TinAndThread;

/// <summary>What the toys gather of a currency in a given time.</summary>
public sealed class IdleRate : Component, IToolTipHandler
{
    public required Label rateText, boostedRateText;
    public required LoadedImage icon;
    public CurrencyEnum currency = CurrencyEnum.GOLD;
    ItemData? item;

    public static IdleRate Make(CurrencyEnum currency)
    {
        var icon = LoadedImage.Icon(52, 52);
        Label rate = Ui.Text("", Style.Label.Sized(26)), boosted = Ui.Text("", Style.Label.Sized(26) with { Colour = Palette.Gold });
        var chip = Ui.Piece(Kit.Chip, Ui.Row(8, icon, rate, boosted).Pad(10, 0, 20, 0)).Height(60);
        chip.TakesFingers = true;
        chip.Object.Add(new ClickToolTipOpener());
        return chip.With(new IdleRate { rateText = rate, boostedRateText = boosted, icon = icon, currency = currency });
    }

    PictureReference? IToolTipHandler.Icon => item?.iconRef;
    public Picture? IconSprite => null;
    public string? NameKey => item?.nameLoca;
    public string? DescKey => item?.descriptionLoca;
    public Camera? RefCamera => null;
    public Transform IconTransform => Transform;
    public bool ToolTipCondition => true;
    public UIToolTip? ToolTip => MenuManager.GetInstance()?.RewardDetail;
    public bool HasOutline => item?.IconHasOutline() == true;
    public Rarity Rarity => item?.Rarity ?? Rarity.COMMON;

    public void Init(bool boost, IdleModeLoot idleModeLoot)
    {
        item = GameDataManager.Current?.GetCurrencyItemData(currency);
        if (item is null) return;
        var rate = "0";
        if (idleModeLoot.GetLoot((int)ItemType.CURRENCY, item.internalId) is { } loot)
        {
            var amount = boost ? loot.quantity * 2 : loot.quantity;
            if (UserInfo.Get()?.VipManager.IdleBoost(item.internalId) is > 0 and var share) amount += (int)(share * amount);
            rate = $"+{TextProvider.BigNumbers(amount)}{TimeUnit.GetText(loot.timeUnit)}";
        }
        UpdateBoostStatus(boost, rate);
        icon.LoadIcon(item.iconRef);
    }

    public void UpdateBoostStatus(bool boost, string rate) => (rateText.Text, boostedRateText.Text) = boost ? ("", rate) : (rate, "");
}
