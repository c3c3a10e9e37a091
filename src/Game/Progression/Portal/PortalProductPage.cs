using System.Numerics;

namespace TinAndThread;

/// <summary>All about one game: what it is, pictures of it, and others like it.</summary>
public sealed class PortalProductPage : BaseMenu
{
    const float PictureWidth = 500, PictureHeight = 281, Gap = 20, Widest = 3 * PictureWidth + 2 * Gap, SlideTime = 0.4f;

    LayerLayout page = null!, panel = null!;
    ScrollView about = null!;
    Button forceBackButton = null!;

    [Screen(ScreenType.PORTAL_PRODUCT_PAGE)]
    static SceneObject Template() => Ui.For<PortalProductPage>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT)];
        menu.page = Ui.Layers().Fill((120, 130, 120, 40));
        return Ui.Layers(Room.Of("world/portal-stage"), Ui.Colour(Palette.Veil.WithAlpha(170)).Fill(),
            Ui.Safe(menu.page, (menu.forceBackButton = Ui.Button("PORTAL_TO_SHELF", Look.Second, menu.ForceBackHomepage, height: 84)).At(Align.TopRight, -32, 28))).Fill();
    }).Object;

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var game = ((ProductPageLayerData)navigationData).gamePortalData;
        forceBackButton.Object.IsActive = SceneFieldManager.GetInstance()!.CountNavigationRepetition(ScreenType.PORTAL_PRODUCT_PAGE) > 1;
        var words = Ui.Text(game.keyWords, Style.Note.Sized(28));
        var icon = game.icon is { } own ? Ui.Picture(own.id, 200, 200) : game.banner is null ? Ui.Picture("ui/logo", 300, 194) : null;
        page.Object.Add((panel = Ui.Panel(Ui.Column(24,
            Ui.Layers(Banner(game), Ui.Row(34, icon, Ui.Column(10, Title(game), Ui.Row(16, Age(game), words)).Wide(), Play(game, 104).Width(360))),
            about = Ui.Scroll(Ui.Column(24, Ui.Paragraph(game.synopsis, Style.Label.Sized(30)), Gallery(game), Similar(game))))).Pad(56, 48, 56, 44).At(Align.Centre)).Object);
    }

    /// <summary>However much there is to tell, the button stays in the window.</summary>
    protected override void OnLateFrame()
    {
        var rest = panel.Rect.Height - about.Rect.Height;
        about.Height(MathF.Min(about.Content.Height, page.Rect.Height - rest)).Get<LayoutElement>()!.PreferredWidth = MathF.Min(Layout.PreferredSize(about.Content, 0), Widest);
    }

    /// <summary>As the fade opens.</summary>
    protected override void OnStarted() => Slide(1, 0);

    public override void Back()
    {
        Slide(0, 1);
        base.Back();
    }

    /// <summary>In from its side, or out again.</summary>
    void Slide(float from, float to)
    {
        if (Ui.ReducesMotion) return;
        var aside = ((ProductPageLayerData)Data).triggerAppear == "Right" ? new Vector2(Rect.Width, 0) : new Vector2(0, Rect.Height);
        Tween.Value(aside * from, aside * to, SlideTime, shift => page.Rect.Shift = shift).Unscaled().Of(Object);
    }

    /// <summary>Starts the game, once there is something to start.</summary>
    public static Button Play(GamePortalData game, float height, string? icon = null) =>
        game.gameCanBeLaunch ? Ui.Button("PORTAL_PLAY", Look.Go, StartScene.PlayAtOnce, icon, height) : Ui.Button("PORTAL_SOON", Look.Resting, Wait, height: height);

    /// <summary>Behind the game's name, and dark enough to read it.</summary>
    static SceneObject? Banner(GamePortalData game) => game.banner is not { } banner ? null
        : Ui.Layers(Ui.Make(new Image { Picture = Pictures.Find(banner.id), Fit = ImageFit.Cover }, []).Fill(), Ui.Colour(Palette.Veil.WithAlpha(110)).Fill()).Clipped(16).Fill((-24, -18, -24, -6)).Object;

    /// <summary>In its own lettering, where it has one to show.</summary>
    static SceneObject Title(GamePortalData game)
    {
        const float height = 90;
        if (game is not { displayLogo: true, logo: { } logo }) return PortalThumbnail.Name(game, Style.Hero).Shrinks();
        var size = Pictures.Get(logo.id).Size;
        return Ui.Row(0, Ui.Layers(PortalThumbnail.Behind(game.featureLogoBackgoundSprite, game.featureLogoBackgoundColor), Ui.Picture(logo.id, height * size.Width / size.Height, height).In((16, 0))));
    }

    /// <summary>From game to game the way back grows long.</summary>
    void ForceBackHomepage()
    {
        Slide(0, 1);
        SceneFieldManager.GetInstance()!.ForceBackMenu(ScreenType.PORTAL_MENU, needTransition: true);
    }

    /// <summary>There is nothing yet that could start.</summary>
    static void Wait() => PopupManager.NotifyUserLoca("PORTAL_NOT_YET");

    public static SceneObject? Age(GamePortalData game) => game.ageLimit == "" ? null : Ui.Piece(Kit.Tag("green"), Ui.Text(game.ageLimit, Style.Picture.Sized(26)).Aligned(Align.Centre).In((16, 0))).Height(46).Object;

    static SceneObject? Gallery(GamePortalData game)
    {
        var pictures = game.refImages.Select(static reference => Pictures.Find(reference.id)).OfType<Picture>().ToArray();
        if (pictures.Length == 0) return null;
        return Ui.ScrollAcross(Ui.Row(Gap, [.. pictures.Select((picture, i) => Ui.Touchable(
            () => PopupManager.OpenPopup(new ImageViewerData(pictures, i)), PortalViewerImages.Frame(picture, PictureWidth, PictureHeight)).Size(PictureWidth, PictureHeight).Object)])).Size(Widest, PictureHeight + 10).Object;
    }

    static SceneObject? Similar(GamePortalData game) => game.similarGames.Count == 0 ? null : Ui.Column(12,
        Ui.Text("PORTAL_SIMILAR", Style.Heading), Ui.ScrollAcross(Ui.Row(Gap, [.. game.similarGames.Select(static other => PortalThumbnail.Make(other, isSimilar: true).Object)]))
            .Size(MathF.Min(game.similarGames.Count * (PortalThumbnail.Width + Gap) - Gap, Widest), PortalThumbnail.Height)).Object;
}

/// <summary>The pictures of a game, one at a time.</summary>
public sealed class PortalViewerImages : BasePopup
{
    const float Width = 1440, Height = 810;

    SceneObject place = null!;

    [Screen(ScreenType.IMAGE_VIEWER)]
    static PortalViewerImages Template() => Ui.For<PortalViewerImages>(popup =>
    {
        var frame = Ui.Layers().Size(Width, Height + 40).At(Align.Centre);
        popup.place = frame.Object;
        return frame.With(new Appear());
    });

    public static Image Frame(Picture picture, float width, float height)
    {
        var shown = Ui.Make(new Image { Picture = picture, Fit = ImageFit.Cover }, []);
        return Ui.Piece(Kit.Card, Ui.Layers(shown.Fill()).Clipped(16).Fill((10, 10, 10, 18))).Size(width, height);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var entry = (ImageViewerData)navigationData;
        var carousel = Carousel.Make(Width, Height, [.. entry.sprites.Select(static picture => Frame(picture, Width, Height).Object)]);
        place.Add(carousel.Object);
        place.Add(Ui.RoundButton("nav-close", Look.Danger, OnReturnButton, 76).At(Align.TopRight, 24, -26).Object);
        carousel.Reset();
        carousel.GoTo(Math.Max(0, entry.id));
    }
}
