using SkiaSharp;

namespace Engine;

/// <summary>The drawing surface in pixels and the part of it that nothing covers.</summary>
public sealed class ScreenInfo
{
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public SKRect SafeArea { get; private set; } = new(0, 0, 1280, 720);
    public event Action? Resized;

    public void Resize(int width, int height, SKRect? safeArea = null)
    {
        var area = safeArea ?? new SKRect(0, 0, width, height);
        if (width == Width && height == Height && area == SafeArea) return;
        (Width, Height, SafeArea) = (Math.Max(1, width), Math.Max(1, height), area);
        Resized?.Invoke();
    }
}
