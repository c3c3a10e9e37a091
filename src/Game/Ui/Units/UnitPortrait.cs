/*
 * Sizes and places a unit's picture so that its face gets the asked width and height on the card.
 * When a new sprite arrives, a face picture is swapped for the full figure of the same name, if
 * there is one, and Arrange lays it out. SetShadow arranges again, because a shadow shows the
 * whole figure.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>A toy from the waist up, all faces of one size and at one height.</summary>
public sealed class UnitPortrait : LoadedImage
{
    const string Faces = "faces/", Figures = "figures/";

    float faceSize, faceTop;
    /// <summary>
    /// Name of the figure shown, or null when the sprite itself is used.
    /// </summary>
    string? look;
    bool isShadow;

    public static UnitPortrait Make(float faceSize, float faceTop)
    {
        var icon = Ui.Make(new Image(), []).At(Align.Top);
        return icon.With(new UnitPortrait { icon = icon, faceSize = faceSize, faceTop = faceTop });
    }

    /// <summary>Only the outline of a toy that nobody has met yet, from head to foot.</summary>
    public void SetShadow(SKColor? colour)
    {
        isShadow = colour is not null;
        // A plain material has no flash to take off.
        if (!isShadow && icon!.Material == Material.Plain) return;
        icon!.OwnMaterial.Flash = isShadow ? 1 : 0;
        if (colour is { } shadow) icon.OwnMaterial.FlashColour = shadow;
        Arrange();
    }

    protected override void OnNewSpriteSet(Picture? sprite, Vector2? offset, float? scale)
    {
        // So "faces/fox" gives "fox", provided that "figures/fox" is found.
        look = sprite?.Id.StartsWith(Faces) == true && Pictures.Find(Figures + sprite.Id[Faces.Length..]) is not null ? sprite.Id[Faces.Length..] : null;
        base.OnNewSpriteSet(look is null ? sprite : Pictures.Find(Figures + look), offset, scale);
        Arrange();
    }

    void Arrange()
    {
        var rect = icon!.Rect;
        if (look is null)
        {
            // Without a figure the square is 1.3 faces wide and starts 0.15 higher, which keeps it
            // centred on the face: 128 at 50 becomes 166.4 at 30.8.
            rect.Size = new Vector2(faceSize * 1.3f);
            rect.Position = new Vector2(0, faceTop - faceSize * 0.15f);
            return;
        }
        var figure = FigureLibrary.Current.GetLook(look);
        var (face, box) = (figure.Face, figure.Box);
        // A shadow takes the smaller scale, so the whole box fits both limits. Otherwise the
        // face's width decides: 64 wide for a faceSize of 128 gives 2.
        var size = isShadow ? MathF.Min(faceSize * 1.5f / box.Height, faceSize * 1.35f / box.Width) : faceSize / face.Width;
        icon.Size(box.Width * size, box.Height * size);
        // Moves the face, not the box, to the middle and to faceTop. A face 10 below the box's top
        // at scale 2 puts the box at 50 - 20 = 30.
        rect.Position = isShadow ? new Vector2(0, faceTop * 0.4f) : new Vector2((box.MidX - face.MidX) * size, faceTop - (face.Top - box.Top) * size);
    }
}
