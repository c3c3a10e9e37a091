using SkiaSharp;

namespace TinAndThread;

/// <summary>One price: an icon and an amount, coloured when the player has too little.</summary>
public sealed class UICost : LoadedImage
{
    public required Label text;

    /// <summary>What the price is paid with; may be set by the template.</summary>
    public ItemData? itemData;
    public SKColor ressourceMissingColor = SKColors.White, ressourceAvailableColor = SKColors.White;
    bool init;

    public int ItemID => itemData?.internalId ?? -1;

    /// <summary>For buttons and dark ground.</summary>
    public static UICost Make(TextStyle? style = null)
    {
        var own = style ?? Style.Button;
        var icon = Ui.Make(new Image(), []).Size(own.Size * 1.5f, own.Size * 1.5f);
        var text = Ui.Text("", own);
        return Ui.Row(8, icon, text).With(new UICost { icon = icon, text = text, ressourceMissingColor = new(0xffffb3a6), ressourceAvailableColor = own.Colour });
    }

    /// <summary>Without a price it is free.</summary>
    public void Init(ILongItemReward? reward)
    {
        if (icon is not null) icon.Object.IsActive = reward is not null;
        if (reward is not null)
        {
            Take(reward.Item);
            UpdateUI(reward.LQuantity);
            return;
        }
        if (loading is not null) loading.IsActive = false;
        text.Says("SHOP_FREE");
        text.Colour = ressourceAvailableColor;
        Object.IsActive = true;
    }

    public void SetItemData(ItemData item)
    {
        if (icon is not null) icon.Object.IsActive = true;
        Take(item);
    }

    /// <summary>Less than 1 is no price and hides it.</summary>
    public void UpdateUI(long quantity)
    {
        Object.IsActive = quantity >= 1;
        if (quantity < 1) return;
        text.Text = TextProvider.BigNumbers(quantity);
        text.Colour = (itemData is null ? 0 : EventEnergy.GetSpendable(itemData)) < quantity ? ressourceMissingColor : ressourceAvailableColor;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (itemData is not null && !init) Take(itemData);
    }

    void Take(ItemData item)
    {
        if (init && item == itemData) return;
        (itemData, init) = (item, true);
        LoadIcon(item.iconRef);
    }
}
