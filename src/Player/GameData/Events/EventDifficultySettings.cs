using SkiaSharp;

namespace TinAndThread;

public sealed class EventDifficultySettings : DataAsset
{
    public SKColor[] difficultiesGradients = new SKColor[4];

    /// <summary>The last one serves all that follow.</summary>
    public SKColor GetColor(int i) => difficultiesGradients[Math.Min(i, difficultiesGradients.Length - 1)];
}
