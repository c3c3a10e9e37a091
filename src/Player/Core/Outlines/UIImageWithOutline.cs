using SkiaSharp;

namespace TinAndThread;

/// <summary>An interface picture with an outline, as for the rarity of an item.</summary>
public sealed class UIImageWithOutline : Image
{
    const float Width = 6;

    SKColor outlineColor;
    float outlineSaturation = 1.5f;

    public SKColor OutlineColor { get => outlineColor; set { outlineColor = value; Refresh(); } }
    public float OutlineSaturation { get => outlineSaturation; set { outlineSaturation = value; Refresh(); } }

    /// <summary>Takes "#rgb", "#argb", "#rrggbb", "#rrggbbaa" and colour names; anything else changes nothing.</summary>
    public void SetOutlineColorFromHex(string hexColor)
    {
        if (HtmlColours.TryParse(hexColor, out var colour)) OutlineColor = colour;
    }

    void Refresh()
    {
        OutlineColour = OutlineGraphic.Saturate(outlineColor, outlineSaturation);
        OutlineWidth = outlineColor.Alpha > 0 ? Width : 0;
    }
}

/// <summary>The same for code that knows only <see cref="OutlineGraphic"/>.</summary>
public sealed class UIOutline : OutlineGraphic
{
    public required UIImageWithOutline image;

    public override SKColor OutlineColor { get => image.OutlineColor; set => image.OutlineColor = value; }
    public override float OutlineSaturation { get => image.OutlineSaturation; set => image.OutlineSaturation = value; }
}
