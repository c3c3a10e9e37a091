/*
 * Holds the pictures and colours for guild emblems; pictures are fetched by list position, so
 * reordering a list changes what an index shows.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>The two layers and the colours of guild emblems.</summary>
public sealed class GuildIconLibrary : DataAsset
{
    public List<PictureReference> backgrounds = [];
    public List<PictureReference> fronts = [];
    public List<SKColor> colors = [];

    public List<PictureReference> Backgrounds => backgrounds;
    public List<PictureReference> Fronts => fronts;
    public List<SKColor> Colors => colors;
    /// <summary>
    /// Null for an index outside the list, negative ones included.
    /// </summary>
    public PictureReference? GetBackground(int i) => backgrounds.ElementAtOrDefault(i);
    public PictureReference? GetFront(int i) => fronts.ElementAtOrDefault(i);
}
