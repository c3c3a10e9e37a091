namespace TinAndThread;

/// <summary>Leads into a shop, right to one of its sections if wanted.</summary>
public sealed class OpenShopButton : Component
{
    public int menuShopId;
    public MenuShopData.ForceSection section = new();

    /// <summary>In place of the shop's own.</summary>
    public string menuTitle = "";

    public void OnShopButton() => OpenShop(section);

    public void OpenShop(MenuShopData.ForceSection specifiedSection)
    {
        if (MenuManager.GetInstance()?.CurrentMenu?.CanInteract != false)
            MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(ShopManager.GetMenuShop(menuShopId), specifiedSection, menuTitle));
    }
}
