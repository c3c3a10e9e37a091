using SkiaSharp;

namespace TinAndThread.Gallery;

/// <summary>A family side by side: as many entries in a row as there is room for.</summary>
public sealed class Sheet : Renderer
{
    public const float Width = 1920;
    const float Margin = 16, NameSize = 15;

    static readonly SKColor nameColour = new(0xfffff3dc);

    readonly List<(SheetEntry Entry, SKPoint At)> places = [];

    public Sheet(string name, IEnumerable<SheetEntry> entries)
    {
        Name = name;
        var (x, y, high) = (Margin, Margin, 0f);
        foreach (var entry in entries)
        {
            if (x > Margin && x + entry.Width > Width) (x, y, high) = (Margin, y + high, 0);
            places.Add((entry, new SKPoint(x, y)));
            x += entry.Width;
            high = Math.Max(high, entry.Height);
        }
        Height = y + high + Margin;
    }

    public string Name { get; }
    public float Height { get; }
    public override SKRect Bounds => SKRect.Create(Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        using var font = new SKFont(Fonts.Get(Fonts.Bold));
        using var paint = new SKPaint { Color = nameColour, IsAntialias = true };
        foreach (var (entry, at) in places)
        {
            if (canvas.QuickReject(SKRect.Create(at.X, at.Y, entry.Width, entry.Height))) continue;
            font.Size = Math.Min(NameSize, NameSize * entry.Width / (entry.Name.Length * NameSize * 0.62f));
            canvas.DrawText(entry.Name, at.X, at.Y + 14, SKTextAlign.Left, font, paint);
            var x = at.X;
            foreach (var cell in entry.Cells)
            {
                canvas.Save();
                canvas.Translate(x, at.Y + entry.Height - SheetEntry.Gap - cell.Height);
                cell.Draw(canvas);
                canvas.Restore();
                x += cell.Width + SheetEntry.Gap;
            }
        }
    }
}
