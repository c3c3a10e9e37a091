using SkiaSharp;

namespace TinAndThread;

/// <summary>An interface picture whose colours are set by the names that art uses for them.</summary>
public sealed class ShaderImage : Image
{
    /// <summary>"_Tint" and "_Color" multiply the picture's colours; another name is a mistake in the content.</summary>
    public void SetColor(string key, SKColor color)
    {
        if (key is "_Tint" or "_Color") OwnMaterial.Tint = color;
        else Log.Warning($"{this} has no colour named '{key}'.");
    }
}
