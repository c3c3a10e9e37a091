namespace TinAndThread;

/// <summary>The whole house with its front taken off. Each room is a region; a tap on it tells about it and leads there.</summary>
public sealed class WorldMapMenu : BaseMenu
{
    WorldMap worldMap = null!;

    [Screen(ScreenType.WORLD_MAP)]
    static SceneObject Template() => Ui.For<WorldMapMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT)];
        (menu.title, menu.musicConfig) = ("WORLD_MAP_TITLE", MusicEnum.SUB_MENU);
        return Ui.Layers(menu.worldMap = WorldMap.Make()).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        worldMap.Show();
    }
}
