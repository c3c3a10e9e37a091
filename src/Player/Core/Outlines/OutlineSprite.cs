using SkiaSharp;

namespace TinAndThread;

/// <summary>The outline of a thing in the scene.</summary>
public sealed class OutlineSprite : OutlineGraphic
{
    SKColor outlineColor = SKColors.White;
    float outlineSaturation = 1.5f;

    public required Renderer sprite;

    public override SKColor OutlineColor { get => outlineColor; set { outlineColor = value; UpdateMaterial(); } }
    public override float OutlineSaturation { get => outlineSaturation; set { outlineSaturation = value; UpdateMaterial(); } }

    void UpdateMaterial()
    {
        if (sprite.Material == Material.Plain) sprite.Material = new Material();
        sprite.Material.Outline = Saturate(outlineColor, outlineSaturation);
    }
}
