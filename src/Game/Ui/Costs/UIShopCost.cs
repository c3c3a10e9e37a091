namespace TinAndThread;

/// <summary>The price of an offer on the button that gets it: money and things, a sponsor's card or nothing. Its colour tells which.</summary>
public sealed class UIShopCost : Component
{
    static readonly PictureReference sponsor = new("ui/icon-mark-sponsor");

    public required Button button;
    public required LoadedImage icon;
    public required Label text;

    /// <summary>In place of both when several things have to be given.</summary>
    public required UICostList costs;
    public required ButtonLook look;

    /// <summary>Something else has to be done first. A tap tells what.</summary>
    public bool rests;
    ShopData? shopData;

    /// <param name="bought">Also called while the offer cannot be had: it tells why.</param>
    public static UIShopCost Make(ButtonLook look, Action bought, float height = 70)
    {
        var button = Ui.Button("", look, bought, height: height);
        button.Refused += bought;
        var icon = LoadedImage.Icon(height * 0.6f, height * 0.6f);
        icon.Object.IsActive = false;
        button.Content!.Object.Add(icon.Object, at: 0);
        var costs = UICostList.Row(1, button.Label!.Style);
        button.Content.Object.Add(costs.Object);
        return button.With(new UIShopCost { button = button, icon = icon, text = button.Label, costs = costs, look = look });
    }

    public void Init(ShopData shopData)
    {
        this.shopData = shopData;
        var isAd = shopData.GetCurrencyMode() == ShopData.CurrencyMode.ADS && UserInfo.Get()?.VipManager.IsBypassed(shopData.internalId) != true;
        var prices = shopData.IsFree() ? [] : shopData.GetConfig<VirtualCurrencyConfig>()?.costs ?? [];
        var price = prices.FirstOrDefault();
        button.Look = rests ? Look.Resting : isAd ? Look.Way : price is null ? Look.Reward : look;
        costs.Show(prices.Count > 1 ? prices : null);
        text.Object.IsActive = prices.Count < 2;
        icon.Object.IsActive = isAd || prices.Count == 1;
        icon.LoadIcon(isAd ? sponsor : price?.item.iconRef);
        if (price is null) text.Says(isAd ? "WATCH_ADS" : "SHOP_FREE");
        else text.Text = price.quantity.ToString("n0", TextProvider.NumberFormat);
        Refresh();
    }

    protected override void OnEnabled()
    {
        this.Hears([Notification.Type.VIP_LVL], OnFriendship);
        OnFriendship();
    }

    /// <summary>Good friends of the house may need no sponsor any more.</summary>
    void OnFriendship()
    {
        if (shopData is not null) Init(shopData);
    }

    /// <summary>What can't be paid or is over rests, too; a tap tells why.</summary>
    public void Refresh()
    {
        if (shopData is not null && ShopManager.GetInstance()?.CanDoShop(shopData) is { } check) button.IsInteractable = check.IsOkToBuy() && shopData.IsOpen();
    }
}
