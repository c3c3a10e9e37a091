using SkiaSharp;

namespace Engine;

/// <summary>The drawing surface in pixels and the part of it that nothing covers.</summary>
public sealed class ScreenInfo
{
    (int Width, int Height, SKRect SafeArea) window = (1280, 720, new SKRect(0, 0, 1280, 720));
    int? heightLimit;

    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public SKRect SafeArea { get; private set; } = new(0, 0, 1280, 720);

    /// <summary>The place that the surface fills; larger than the surface while its height is limited.</summary>
    public (int Width, int Height) Window => (window.Width, window.Height);

    /// <summary>For slow machines: fewer lines are drawn, in the same proportions, and the host stretches the picture.</summary>
    public int? HeightLimit
    {
        get => heightLimit;
        set
        {
            heightLimit = value;
            Fit();
        }
    }

    /// <summary>The display does not go dark, however long nobody touches anything.</summary>
    public bool StaysAwake { get; set; }

    /// <summary>Drawn pixels for one of the window.</summary>
    public float Fineness => (float)Height / window.Height;

    public event Action? Resized;

    public void Resize(int width, int height, SKRect? safeArea = null)
    {
        window = (Math.Max(1, width), Math.Max(1, height), safeArea ?? new SKRect(0, 0, width, height));
        Fit();
    }

    void Fit()
    {
        var height = Math.Min(window.Height, heightLimit ?? window.Height);
        var width = Math.Max(1, window.Width * height / window.Height);
        var scale = (float)height / window.Height;
        var area = scale == 1 ? window.SafeArea : new SKRect(window.SafeArea.Left * scale, window.SafeArea.Top * scale, window.SafeArea.Right * scale, window.SafeArea.Bottom * scale);
        if (width == Width && height == Height && area == SafeArea) return;
        (Width, Height, SafeArea) = (width, height, area);
        Resized?.Invoke();
    }
}
