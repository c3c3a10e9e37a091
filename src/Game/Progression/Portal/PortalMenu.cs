using System.Numerics;

namespace TinAndThread;

/// <summary>The shelf of games. The one that can be played stands open like a little theatre.</summary>
public sealed class PortalMenu : BaseMenu
{
    const float Margin = 120;

    static StaticGameConfigData Config => StaticGameConfigData.Current!;

    [Screen(ScreenType.PORTAL_MENU)]
    static SceneObject Template() => Ui.For<PortalMenu>(menu =>
    {
        menu.headers = [new(HeaderEnum.BACK_BUTTON, HeaderSide.LEFT)];
        var game = Config.PortalData!;
        return Ui.Layers(Room.Stage("world/portal-stage",
            Show(game),
            Ui.Picture("ui/logo", 540, 348).At(Align.TopLeft, 268, 116),
            Ui.Row(22, PortalProductPage.Age(game), Ui.Text(game.keyWords, Style.Picture.Sized(30))).Height(60).At(Align.TopLeft, 270, 470),
            Ui.Row(26,
                PortalProductPage.Play(game, 128, "sign-play").Width(420),
                Ui.RoundButton("mark-paper", Look.Second, () => MenuLoader.GetInstance()!.OpenMenu(new ProductPageLayerData("Bottom", game)), 96)).At(Align.TopLeft, 268, 548),
            Shelf().Height(PortalCategory.Height).Along(Align.Bottom, (0, 0, 0, 60)))).Fill();
    }).Object;

    /// <summary>The game's banner, or its cast.</summary>
    static SceneObject Show(GamePortalData game) => game.GamePrincipalFeatureBanner is { } banner && Pictures.Find(banner.id) is { } picture
        ? PortalViewerImages.Frame(picture, 760, 428).At(Align.TopLeft, 900, 190).Object
        : Ui.Layers(
            Toy("crane-archer", 1010, 670, 0.92f), Toy("rook-oakley", 1590, 676, 0.98f, facesLeft: true), Toy("rag-witch", 1470, 700, 0.98f, facesLeft: true),
            Toy("bear-medic", 1096, 716, 1.04f, "cheer"), Toy("tin-soldier", 1290, 734, 1.32f)).Fill().Object;

    static SceneObject Toy(string look, float x, float y, float size, string? motion = null, bool facesLeft = false)
    {
        var toy = new Figure(look) { FacesLeft = facesLeft };
        if (motion is not null) toy.Play(motion);
        return new SceneObject(look, new Transform { Position = new Vector2(x, y), Scale = new Vector2(size) }, toy);
    }

    /// <summary>More boxes than the room is wide lie further to the right.</summary>
    static ScrollView Shelf() => Ui.ScrollAcross(Ui.Row(48, [.. Config.CategoryPortalDatas.Select(static category => PortalCategory.Make(category).Object)]).Pad(Margin, 0, Margin, 0));

    /// <summary>Comes from the title's settings and leads back to the title.</summary>
    public override void OnReturnButton()
    {
        if (Data.sceneType == SceneType.SPLASH) SceneFieldManager.GetInstance()!.OpenSplashScene();
        else base.OnReturnButton();
    }
}
