namespace TinAndThread;

/// <summary>Leads into a shop, right to one of its sections if wanted.</summary>
public sealed class OpenShopButton : Component
{
    public int menuShopId;
    public MenuShopData.ForceSection section = new();

    /// <summary>In place of the shop's own.</summary>
    public string menuTitle = "";
    EventData? eventData;
    ShopBadge? badge;

    /// <summary>Makes a button the way to a stall, with a mark for new goods.</summary>
    public static OpenShopButton On(Button button)
    {
        var badge = Badge.Count(new ShopBadge());
        button.Object.Add(badge.Get<Image>()!.At(Align.TopRight, 10, -10).Object);
        var way = new OpenShopButton { badge = badge };
        button.Object.Add(way);
        button.Clicked += way.OnShopButton;
        return way;
    }

    public void Follow(int menuShopId, string menuTitle)
    {
        (this.menuShopId, this.menuTitle) = (menuShopId, menuTitle);
        Object.IsActive = ShopManager.GetMenuShop(menuShopId) is not null;
        badge?.ChangeMenuID(menuShopId);
    }

    /// <summary>To the event's own stall, if it has one.</summary>
    public void Follow(EventData eventData)
    {
        (this.eventData, section) = (eventData, eventData.ForceSection);
        Follow(eventData.MenuShopId, "EVENT_STALL");
    }

    public void OnShopButton() => OpenShop(section);

    public void OpenShop(MenuShopData.ForceSection specifiedSection)
    {
        if (MenuManager.GetInstance()?.CurrentMenu?.CanInteract == false) return;
        var shop = ShopManager.GetMenuShop(menuShopId);
        MenuLoader.GetInstance()!.OpenMenu(eventData is null ? new MenuShopLayerData(shop, specifiedSection, menuTitle) : new EventMenuShopLayerData(shop, eventData, specifiedSection, menuTitle));
    }
}
