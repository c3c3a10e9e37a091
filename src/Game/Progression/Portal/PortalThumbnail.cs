using SkiaSharp;

namespace TinAndThread;

/// <summary>A game in its box, on the shelf.</summary>
public sealed class PortalThumbnail : Component
{
    public const float Width = 264, Height = 256;

    GamePortalData game = null!;
    bool isSimilar;

    /// <param name="isSimilar">It stands on another game's page.</param>
    public static PortalThumbnail Make(GamePortalData game, bool isSimilar = false)
    {
        var box = Ui.Picture("world/game-box", Width, Height);
        box.Colour = game.thumbnailLogoBackgoundColor;
        var face = Ui.Make(new Image { Picture = game.GameIcon is { } icon ? Pictures.Find(icon.id) : null }, []).Size(150, 132).At(Align.TopLeft, 44, 44);
        face.IsEnabled = face.Picture is not null;
        var top = game.logoPlacement switch { PortalLogoPlacement.Top => 44, PortalLogoPlacement.Middle => 116, _ => 188 };
        var name = Ui.Layers(Behind(game.thumbnailLogoBackgoundSprite, SKColors.White), game.logo is { } logo ? Ui.Picture(logo.id, 196, 44) : Name(game, Style.Picture.Sized(25)).Aligned(Align.Centre).Shrinks(16)).Size(196, 44).At(Align.TopLeft, 21, top);
        var soon = game.gameCanBeLaunch ? null : Ui.Tag("PORTAL_SOON", size: 21).At(Align.TopRight, 2, -4);
        var thumbnail = new PortalThumbnail { game = game, isSimilar = isSimilar };
        return Ui.Touchable(thumbnail.ThumbnailPressed, box, face, name, soon).Size(Width, Height).With(thumbnail);
    }

    /// <summary>What a game's lettering lies on; most need nothing.</summary>
    public static SceneObject? Behind(PictureReference? sprite, SKColor colour) =>
        sprite is not null ? Ui.Make(new Image { Picture = Pictures.Find(sprite.id), Fit = ImageFit.Stretch, Colour = colour }, []).Fill().Object : colour != SKColors.White ? Ui.Colour(colour, 16).Fill().Object : null;

    public static Label Name(GamePortalData game, TextStyle style) => Ui.Text(game.gameName, game.logoColor == SKColors.White ? style : style with { Colour = game.logoColor });

    public void ThumbnailPressed() => MenuLoader.GetInstance()!.OpenMenu(new ProductPageLayerData(isSimilar ? "Right" : "Bottom", game));
}
