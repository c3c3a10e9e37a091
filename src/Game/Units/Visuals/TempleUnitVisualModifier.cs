using SkiaSharp;

namespace TinAndThread;

/// <summary>Keeps the toy of a temple in the dark until it is to be seen.</summary>
public sealed class TempleUnitVisualModifier : UnitVisualModifier
{
    public SKColor baseColor = new(0xff241b46);
    public required UnitTemple temple;

    protected override IUnitColor? GetUnit() => temple.UnitViewer.GetUnitVisualConfig();

    public void ResetColor() => color = baseColor;
    public void FadeOut(float duration) => Tween.Value(color.Alpha, 1, duration, alpha => color = color.WithAlpha((byte)alpha)).Of(Object);
}
