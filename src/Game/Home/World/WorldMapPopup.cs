namespace TinAndThread;

/// <summary>A postcard from a region, and the way there.</summary>
public sealed class WorldMapPopup : BasePopup
{
    public sealed class NavigationData(RegionData region) : NavigationLayerData(SceneType.MENU, ScreenType.WORLD_MAP_POPUP)
    {
        public RegionData region = region;
    }

    const float Width = 560, Inside = Width - 72;

    Label title = null!, nameTxt = null!, desc = null!, closed = null!;
    LoadedImage image = null!;
    UiClassTraitItem trait = null!;
    Button go = null!;
    RegionData region = null!;

    [Screen(ScreenType.WORLD_MAP_POPUP)]
    static SceneObject Template() => Ui.For<WorldMapPopup>(popup =>
    {
        var picture = Ui.Make(new Image { Fit = ImageFit.Cover }, []).Fill();
        popup.image = picture.With(new LoadedImage { icon = picture });
        var card = Ui.Piece(Kit.Card, Ui.Column(16,
            Ui.Layers(picture).Clipped(16).Size(Inside, 280),
            (popup.title = Ui.Text("", Style.Paper.Sized(46))).Shrinks().Aligned(Align.Centre),
            (popup.nameTxt = Ui.Text("", Style.PaperNote.Sized(30))).Aligned(Align.Centre),
            popup.desc = Ui.Paragraph("", Style.PaperNote.Sized(28)),
            popup.trait = UiClassTraitItem.Named(64),
            popup.closed = Ui.Paragraph("", Style.PaperNote.Sized(26)),
            popup.go = Ui.Button("WORLD_MAP_GO", Look.Go, popup.Go, height: 96)).Pad(36, 34, 36, 40)).Width(Width).At(Align.Centre);
        return Ui.Layers(card, Ui.RoundButton("nav-close", Look.Danger, popup.Close, 84).At(Align.Centre, Width / 2 - 6, -420)).Fill();
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        region = ((NavigationData)navigationData).region;
        var key = region.NameLocaKey;
        title.Says(key);
        nameTxt.Says($"WORLD_MAP_POPUP_{key}_NAME");
        desc.Says($"WORLD_MAP_POPUP_{key}_DESC");
        image.LoadIcon(region.GetRegionBannerReference());
        if (GameDataManager.Current!.traitDatas.Find(data => data.unitTrait == region.trait) is { } helpful)
        {
            trait.Set(helpful, 1);
            trait.text!.Colour = Style.Paper.Colour;
        }
        else trait.Object.IsActive = false;
        var first = region.GetBattleDatas()[0]!;
        var missing = UserInfo.Get()!.GetBattleHistoryManager().IsUnlocked(first) ? null : first.GetUnlockConditions().FirstOrDefault()?.GetBattle();
        (go.Object.IsActive, closed.Object.IsActive) = (missing is null, missing is not null);
        if (missing is not null) closed.Says("BATTLE_LOCKED", missing.GetNameLoca());
    }

    /// <summary>The story map shows a region, which the home page doesn't.</summary>
    void Go()
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.ClearNavigationReplacer();
        MenuLoader.GetInstance()!.ForceBackMenuReconstruct(new MenuMapLayerData(region.internalId, ScreenType.STORY_MAP), autoFadeOut: true);
    }
}
