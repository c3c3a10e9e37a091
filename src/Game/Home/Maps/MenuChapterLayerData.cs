namespace TinAndThread;

/// <summary>The chapters of the map that the player comes from.</summary>
public sealed class MenuChapterLayerData(IMenuMap menuMap) : NavigationLayerData(SceneType.MENU, ScreenType.CHAPTER_MENU)
{
    public IMenuMap menuMap = menuMap;
}
