using SkiaSharp;

namespace TinAndThread;

/// <summary>One entry of a list filter.</summary>
public abstract class FilterData
{
    public PictureReference? icon;
    public float scaleIcon;
    public string text = "";
    public SKColor color = SKColors.White;
    public bool noFilterButton;

    public abstract Enum Filter { get; }
    public abstract string NameKey { get; }
    public abstract string DescKey { get; }
}
