namespace TinAndThread;

public sealed class ImageViewerData(Picture[] sprites, int id = -1) : NavigationLayerData(SceneType.SPLASH, ScreenType.IMAGE_VIEWER)
{
    public Picture[] sprites = sprites;

    /// <summary>The first one shown.</summary>
    public int id = id;
}

public sealed class ProductPageLayerData(string triggerAppear, GamePortalData gamePortalData) : NavigationLayerData(SceneType.SPLASH, ScreenType.PORTAL_PRODUCT_PAGE)
{
    /// <summary>The side from which the page comes: "Bottom" or "Right".</summary>
    public string triggerAppear = triggerAppear;
    public GamePortalData gamePortalData = gamePortalData;
}
