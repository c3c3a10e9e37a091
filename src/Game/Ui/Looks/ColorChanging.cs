using SkiaSharp;

namespace TinAndThread;

/// <summary>Takes one of several colours.</summary>
public abstract class ColorChangingBase : Component
{
    public List<SKColor> colors = [];
}

public sealed class ColorChangingImage : ColorChangingBase
{
    public required Image image;

    public void SetColor(int colorID) => image.Colour = colors[colorID];
}

public sealed class ColorChangingText : ColorChangingBase
{
    public required Label text;

    public void SetColor(int colorID) => text.Colour = colors[colorID];
}

/// <summary>Changes slowly from one colour to another when it comes.</summary>
public sealed class ImageColorChanger : Component
{
    public SKColor from = SKColors.White, to = SKColors.White;
    public float duration;
    public required Image image;

    protected override void OnStarted()
    {
        image.Colour = from;
        Tween.Value(from, to, duration, colour => image.Colour = colour).Of(Object);
    }
}
