using SkiaSharp;

namespace TinAndThread;

/// <summary>A value and its goal.</summary>
public class ProgressText : Component
{
    public SKColor color = new(23, 255, 3), notFillColor = new(0, 255, 0);

    /// <summary>Another colour while the goal is not reached.</summary>
    public bool useNotFillColor;
    public Label? text;

    /// <summary>Colours the value instead of the goal.</summary>
    public bool inversed;

    public void Set(long value, long max)
    {
        if (text is null) return;
        var shown = value < max && useNotFillColor ? notFillColor : color;
        text.Text = inversed ? ProgressUtils.GetInverseText(value, max, shown) : ProgressUtils.GetText(value, max, shown);
    }
}
