using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A toy from the waist up, all faces of one size and at one height.</summary>
public sealed class UnitPortrait : LoadedImage
{
    const string Faces = "faces/", Figures = "figures/";

    float faceSize, faceTop;

    public static UnitPortrait Make(float faceSize, float faceTop)
    {
        var icon = Ui.Make(new Image(), []).At(Align.Top);
        return icon.With(new UnitPortrait { icon = icon, faceSize = faceSize, faceTop = faceTop });
    }

    /// <summary>Only the outline of a toy that nobody has met yet.</summary>
    public void SetShadow(SKColor? colour)
    {
        if (colour is null && icon!.Material == Material.Plain) return;
        icon!.OwnMaterial.Flash = colour is null ? 0 : 1;
        if (colour is { } shadow) icon.OwnMaterial.FlashColour = shadow;
    }

    protected override void OnNewSpriteSet(Picture? sprite, Vector2? offset, float? scale)
    {
        var look = sprite?.Id.StartsWith(Faces) == true ? sprite.Id[Faces.Length..] : null;
        var body = look is null ? null : Pictures.Find(Figures + look);
        base.OnNewSpriteSet(body ?? sprite, offset, scale);
        var rect = icon!.Rect;
        if (body is null || look is null)
        {
            rect.Size = new Vector2(faceSize * 1.3f);
            rect.Position = new Vector2(0, faceTop - faceSize * 0.15f);
            return;
        }
        var figure = FigureLibrary.Current.GetLook(look);
        var (face, box) = (figure.Face, figure.Box);
        var size = faceSize / face.Width;
        icon.Size(box.Width * size, box.Height * size);
        rect.Position = new Vector2((box.MidX - face.MidX) * size, faceTop - (face.Top - box.Top) * size);
    }
}
