namespace TinAndThread;

/// <summary>The price of an offer on the button that buys it.</summary>
public sealed class UIShopCost : Component
{
    public required Button button;
    public required LoadedImage icon;
    public required Label text;
    ShopData? shopData;

    public static UIShopCost Make(ButtonLook look, Action bought, float height = 70)
    {
        var button = Ui.Button("", look, bought, height: height);
        var icon = LoadedImage.Icon(height * 0.6f, height * 0.6f);
        icon.Object.IsActive = false;
        button.Content!.Object.Add(icon.Object, at: 0);
        return button.With(new UIShopCost { button = button, icon = icon, text = button.Label! });
    }

    public void Init(ShopData shopData)
    {
        this.shopData = shopData;
        icon.Object.IsActive = false;
        switch (shopData.GetCurrencyMode())
        {
            case ShopData.CurrencyMode.ADS:
                text.Says(UserInfo.Get()?.VipManager.IsBypassed(shopData.internalId) == true ? "SHOP_FREE" : "WATCH_ADS");
                break;
            case ShopData.CurrencyMode.VIRTUAL when shopData.IsFree() || shopData.GetConfig<VirtualCurrencyConfig>()?.costs is not [var cost, ..]:
                text.Says("SHOP_FREE");
                break;
            case ShopData.CurrencyMode.VIRTUAL:
                var price = shopData.GetConfig<VirtualCurrencyConfig>()!.costs[0];
                icon.Object.IsActive = true;
                icon.LoadIcon(price.item.iconRef);
                text.Text = $"{price.quantity}";
                break;
        }
        Refresh();
    }

    public void Refresh()
    {
        if (shopData is not null) button.IsInteractable = ShopManager.GetInstance()?.CanDoShop(shopData).IsOkToBuy() == true && shopData.IsNotLocked();
    }
}
