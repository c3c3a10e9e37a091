namespace TinAndThread;

/// <summary>A screen about one offer.</summary>
public class ShopLayerData(ShopData shopData, SceneType sceneType, ScreenType screenType) : NavigationLayerData(sceneType, screenType)
{
    public ShopData shopData = shopData;
}

/// <summary>Asks whether the player wants an offer.</summary>
public sealed class ShopPurchaseData(ShopPurchase purchase) : ShopLayerData(purchase.ShopData, SceneType.MENU, ScreenType.SHOP_CONFIRMATION_POPUP)
{
    public ShopPurchase purchase = purchase;

    /// <summary>Makes room when the player goes to look at the chances, and brings the offer back itself. Without it the question is asked again.</summary>
    public Action? onDetailMenu;
}
