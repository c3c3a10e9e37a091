using SkiaSharp;

namespace TinAndThread;

/// <summary>Turns the screen black.</summary>
public sealed class FadeLayer : Component
{
    public required Image background;
    float duration, elapsed;
    Action? callback;

    public void StartFade(float duration, Action? callback)
    {
        (this.duration, this.callback, elapsed) = (duration, callback, 0);
        Object.IsActive = true;
        IsEnabled = true;
    }

    protected override void OnFrame()
    {
        elapsed += Clock.Delta;
        var alpha = duration > 0 ? Math.Min(1, elapsed / duration) : 1;
        background.Colour = SKColors.Black.WithAlpha((byte)MathF.Round(255 * alpha));
        if (alpha < 1) return;
        IsEnabled = false;
        var done = callback;
        callback = null;
        done?.Invoke();
    }
}
