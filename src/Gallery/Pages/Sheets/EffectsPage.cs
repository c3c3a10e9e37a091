namespace TinAndThread.Gallery;

/// <summary>All that skills are drawn with: blocks in the colours of the eight elements, and the things that toys throw.</summary>
public sealed class EffectsPage : SheetPage
{
    const float Size = 74;

    static readonly string[] elements = ["water", "fire", "nature", "wind", "earth", "electric", "darkness", "light"];

    protected override IEnumerable<Sheet> Sheets
    {
        get
        {
            var blocks = Content.Current.Files("art/effects", "*.svg").ToLookup(static file => Content.Current.Text(file).Contains("{base"));
            return [new("elements", blocks[true].Select(static file => Views(file, elements))), new("things", blocks[false].Select(static file => Views(file, ["gold"])))];
        }
    }

    static SheetEntry Views(string file, string[] colours)
    {
        var block = Path.GetFileNameWithoutExtension(file);
        return new(block, [.. colours.Select(colour => new SheetCell("", Size, Size) { Drawn = EffectArt.Get(block, colour) })]);
    }
}
