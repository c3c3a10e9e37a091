using SkiaSharp;

namespace TinAndThread;

/// <summary>The background of a screen: a colour and a pattern over it.</summary>
public sealed class PatternBg : Component
{
    public ShaderImage? bg;
    public Image? pattern;
    public SKColor defaultColor = SKColors.White;
    bool init;

    public void Init(SKColor color, Picture? patternSprite)
    {
        Paint(color);
        if (pattern is not null && patternSprite is not null) pattern.Picture = patternSprite;
        init = true;
    }

    protected override void OnCreated()
    {
        if (!init) Paint(defaultColor);
    }

    void Paint(SKColor color)
    {
        if (color != SKColor.Empty) bg?.SetColor("_Color", color);
    }
}
