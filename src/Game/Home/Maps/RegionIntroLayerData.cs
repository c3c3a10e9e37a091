namespace TinAndThread;

/// <summary>Introduces a region.</summary>
/// <param name="next">The menu that opens when the player enters it.</param>
public sealed class RegionIntroLayerData(RegionData regionData, NavigationLayerData? next = null) : NavigationLayerData(SceneType.MENU, ScreenType.INTRO_REGION_POPUP)
{
    public RegionData regionData = regionData;
    public readonly NavigationLayerData? next = next;
}
