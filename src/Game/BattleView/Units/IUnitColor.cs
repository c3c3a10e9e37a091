using SkiaSharp;

namespace TinAndThread;

/// <summary>What visuals may change on a unit or on its look.</summary>
public interface IUnitColor
{
    Transform transform { get; }
    void SetColor(SKColor color);
    SKColor GetColor();
    void SetCurrentMaterial(Material? material);
    void SetCustomSpriteResolverValues(string spriteResolverCategory, string value);
}
