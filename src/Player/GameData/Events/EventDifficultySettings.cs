using SkiaSharp;

namespace TinAndThread;

public sealed class EventDifficultySettings : DataAsset
{
    public SKColor[] difficultiesGradients = new SKColor[4];

    public SKColor GetColor(int i) => difficultiesGradients[i];
}
