namespace TinAndThread;

/// <summary>Opens a shop, at one of its sections if asked.</summary>
public class MenuShopLayerData(MenuShopData? data, MenuShopData.ForceSection? overrideSection = null, string title = "") : NavigationLayerData(SceneType.MENU, ScreenType.SHOP)
{
    public MenuShopData? data = data;
    public MenuShopData.ForceSection? overrideSection = overrideSection;
    public string title = title;
}

/// <summary>Opens the own shop of an event.</summary>
public sealed class EventMenuShopLayerData(MenuShopData? data, EventData eventData, MenuShopData.ForceSection? overrideSection = null, string title = "") : MenuShopLayerData(data, overrideSection, title)
{
    public EventData eventData = eventData;
}
