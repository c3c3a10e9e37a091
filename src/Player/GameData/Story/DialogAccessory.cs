/*
 * Holds a picture with its shift and scale, read through plain getters; the scale starts at 1, and
 * the picture may be null.
 */
namespace TinAndThread;

/// <summary>A picture shown beside a line.</summary>
public sealed class DialogAccessory : DataAsset
{
    public float shiftX;
    public float shiftY;
    public float scale = 1;
    public PictureReference? accessorySpriteRef;

    public PictureReference? GetSprite() => accessorySpriteRef;
    public float GetShiftX() => shiftX;
    public float GetShiftY() => shiftY;
    public float GetScale() => scale;
}
