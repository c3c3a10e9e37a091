namespace TinAndThread;

/// <summary>Introduces a region.</summary>
public sealed class RegionIntroLayerData(RegionData regionData) : NavigationLayerData(SceneType.MENU, ScreenType.INTRO_REGION_POPUP)
{
    public RegionData regionData = regionData;
}
