namespace TinAndThread;

/// <summary>All regions of a map.</summary>
public sealed class MenuChapter : BaseMenu
{
    const int Columns = 3;
    const float Gap = 36;

    GridLayout chapterContainer = null!;

    [Screen(ScreenType.CHAPTER_MENU)]
    static SceneObject Template() => Ui.For<MenuChapter>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT), new(HeaderEnum.TITLE, HeaderSide.LEFT)];
        (menu.title, menu.musicConfig) = ("CHAPTERS", MusicEnum.SUB_MENU);
        return Ui.Layers(
            Room.Of("world/home-shelf"),
            Ui.Colour(Palette.Veil.WithAlpha(170)).Fill(),
            Ui.Safe(Ui.Scroll(menu.chapterContainer = Ui.Grid(Columns, new(ChapterButton.Width, ChapterButton.Height), Gap).Aligned(Align.Top).Pad(0, 44, 0, Gap)).Fill((0, 130, 0, 0)))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        if (navigationData is not MenuChapterLayerData data) return;
        var regions = GameDataManager.Current!.GetRegionList(data.menuMap.GameMode)?.regionList ?? [];
        for (var i = 0; i < regions.Count; i++)
        {
            var chapter = ChapterButton.Make();
            chapterContainer.Object.Add(chapter.Object);
            chapter.Init(regions[i], i, data);
        }
    }
}
