using SkiaSharp;

namespace TinAndThread;

/// <summary>A postcard from a region, and the way there.</summary>
public sealed class WorldMapPopup : BasePopup
{
    public sealed class NavigationData(RegionData region) : NavigationLayerData(SceneType.MENU, ScreenType.WORLD_MAP_POPUP)
    {
        public RegionData region = region;
    }

    const float Width = 520, Edge = 34, PictureHeight = 250, FoeSize = 190, Tilt = 1.6f;

    Label title = null!, nameTxt = null!, desc = null!, closed = null!;
    UiClassTraitItem trait = null!;
    Button go = null!;
    RectTransform image = null!;
    RegionData region = null!;

    static SKRect Window => SKRect.Create(Width - 2 * Edge, PictureHeight);

    [Screen(ScreenType.WORLD_MAP_POPUP)]
    static SceneObject Template() => Ui.For<WorldMapPopup>(popup =>
    {
        var picture = Ui.Layers().Clipped(14).Size(Window.Width, Window.Height);
        popup.image = picture.Rect;
        var stripes = Ui.Layers(Ui.Picture("ui/letter-stripes", 1160, 26).At(Align.TopLeft)).Clipped(10).Along(Align.Top, (5, 5, 5, 0)).Height(26);
        var card = Ui.Piece(Kit.Card, stripes, Ui.Column(14,
            picture,
            (popup.title = Ui.Text("", Style.Paper.Sized(46))).Shrinks().Aligned(Align.Centre),
            (popup.nameTxt = Ui.Text("", Style.PaperNote.Sized(30) with { Colour = new(0xffb3304c) })).Aligned(Align.Centre),
            popup.desc = Ui.Paragraph("", Style.PaperNote.Sized(28)),
            popup.trait = UiClassTraitItem.Named(64),
            popup.closed = Ui.Paragraph("", Style.PaperNote.Sized(26)),
            popup.go = Ui.Button("WORLD_MAP_GO", Look.Go, popup.Go, height: 96)).Pad(Edge, 48, Edge, 40)).Width(Width);
        var post = Ui.Layers(card, Ui.RoundButton("nav-close", Look.Danger, popup.Close, 84).At(Align.TopRight, 34, -30)).At(Align.Right, -70, 10);
        post.Rect.Rotation = Tilt;
        return Ui.Safe(post).Fill();
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        region = ((NavigationData)navigationData).region;
        var key = region.NameLocaKey;
        title.Says(key);
        nameTxt.Says($"WORLD_MAP_POPUP_{key}_NAME");
        desc.Says($"WORLD_MAP_POPUP_{key}_DESC");
        ShowWhoLivesThere();
        if (GameDataManager.Current!.traitDatas.Find(data => data.unitTrait == region.trait) is { } helpful)
        {
            trait.Set(helpful, 1);
            trait.text!.Colour = Style.Paper.Colour;
        }
        else trait.Object.IsActive = false;
        var first = region.GetBattleDatas()[0]!;
        var history = UserInfo.Get()!.GetBattleHistoryManager();
        var missing = history.IsUnlocked(first) ? null : history.GetMissingCondition(first);
        (go.Object.IsActive, closed.Object.IsActive) = (missing is null, missing is not null);
        if (missing is not null) closed.Say(() => missing.Explanation);
    }

    /// <summary>The lord, and one of his people before him.</summary>
    void ShowWhoLivesThere()
    {
        foreach (var layer in WorldMapRegion.Ground(region, Window, 0.42f)) image.Object.Add(layer);
        var last = region.GetBattleDatas()[^1]!;
        string[] court = [.. last.levelStructure?.FoeLooks ?? last.GetWaves()[^1].enemies.OfType<BattleData.Enemy>().Where(static enemy => enemy.unitData is not null)
            .OrderBy(static enemy => enemy.ennemyType == EnemyTypeEnum.BOSS).Select(static enemy => enemy.unitData!.Look)];
        foreach (var (who, size, x) in new[] { (court.LastOrDefault(), FoeSize * 1.2f, Window.Width - FoeSize * 1.2f - 8), (court.SkipLast(1).FirstOrDefault(), FoeSize * 0.7f, 36) })
            if (who is not null) image.Object.Add(Ui.Figure(who, size, size).At(Align.BottomLeft, x, -14).Object);
    }

    /// <summary>The story map shows a region, which the home page doesn't.</summary>
    void Go()
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.ClearNavigationReplacer();
        MenuLoader.GetInstance()!.ForceBackMenuReconstruct(new MenuMapLayerData(region.internalId, ScreenType.STORY_MAP), autoFadeOut: true);
    }
}
