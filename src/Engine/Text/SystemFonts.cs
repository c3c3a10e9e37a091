using SkiaSharp;

namespace Engine;

/// <summary>The fonts that are installed. Where Skia cannot ask the system for them, the usual folders are searched.</summary>
static class SystemFonts
{
    static readonly Lazy<IReadOnlyList<SKTypeface>> found = new(() => [.. Files().Select(static file => SKTypeface.FromFile(file)).OfType<SKTypeface>()]);

    public static SKTypeface? With(int character, int weight) =>
        SKFontManager.Default.MatchCharacter(null, new SKFontStyle(weight, 5, SKFontStyleSlant.Upright), null, character)
        ?? (OperatingSystem.IsLinux() ? Search(character, weight) : null);

    static SKTypeface? Search(int character, int weight)
    {
        SKTypeface? best = null;
        foreach (var face in found.Value)
        {
            if (best is not null && Distance(face, weight) >= Distance(best, weight)) continue;
            using var font = new SKFont(face);
            if (font.ContainsGlyph(character)) best = face;
        }
        return best;
    }

    /// <summary>Upright plain faces first, then the nearest weight.</summary>
    static int Distance(SKTypeface face, int weight) =>
        Math.Abs(face.FontWeight - weight) + (face.FontSlant == SKFontStyleSlant.Upright ? 0 : 2000)
        + (face.FamilyName.Contains("Sans") ? 0 : 1000) + (face.IsFixedPitch ? 500 : 0);

    static IEnumerable<string> Files()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".fonts"), Path.Combine(home, ".local/share/fonts")];
        return folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .Where(static file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .Order(StringComparer.Ordinal);
    }
}
