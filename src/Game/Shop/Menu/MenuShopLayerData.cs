namespace TinAndThread;

/// <summary>Opens a shop, at one of its sections if asked.</summary>
public sealed class MenuShopLayerData(MenuShopData? data, MenuShopData.ForceSection? overrideSection = null, string title = "") : NavigationLayerData(SceneType.MENU, ScreenType.SHOP)
{
    public MenuShopData? data = data;
    public MenuShopData.ForceSection? overrideSection = overrideSection;
    public string title = title;
}
