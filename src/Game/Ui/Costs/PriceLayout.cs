using System.Numerics;

namespace TinAndThread;

/// <summary>Prices side by side. Where several find no room they become smaller, and more than two stand in two lines.</summary>
sealed class PriceLayout(float spacing) : LayoutGroup, ILayoutIgnorer
{
    /// <summary>What there is room for where one line is expected.</summary>
    const float SizeInTwoLines = 0.62f;

    int Lines => Members.Count > 2 ? 2 : 1;
    float Size => Lines > 1 ? SizeInTwoLines : 1;
    int PerLine => (Members.Count + Lines - 1) / Lines;

    /// <summary>Without a price it takes no gap in its parent's row.</summary>
    bool ILayoutIgnorer.ignoreLayout => Object.Children.All(static price => !price.IsActive);

    public override void CalculateLayoutInputHorizontal()
    {
        base.CalculateLayoutInputHorizontal();
        var wanted = Longest * Size;
        SetTotals(0, Members.Count > 1 ? 0 : wanted, wanted, 0);
    }

    public override void CalculateLayoutInputVertical() => SetTotals(1, Members.Count > 1 ? 0 : Highest, Highest * Lines, 0);

    public override void SetLayoutHorizontal()
    {
        foreach (var price in Members) price.Place(0, 0, Length(price, 0));
    }

    public override void SetLayoutVertical()
    {
        if (Members.Count == 0) return;
        var scale = Members.Count == 1 ? 1 : MathF.Min(Size, MathF.Min(Rect.Width / Longest, Rect.Height / (Highest * Lines)));
        var top = (Rect.Height - Highest * Lines * scale) / 2;
        foreach (var line in Members.Chunk(PerLine))
        {
            var left = (Rect.Width - LengthOf(line) * scale) / 2;
            foreach (var price in line)
            {
                (price.Pivot, price.Scale) = (default, new Vector2(scale));
                price.Place(0, left, Length(price, 0));
                price.Place(1, top + (Highest - Length(price, 1)) * scale / 2, Length(price, 1));
                left += (Length(price, 0) + spacing) * scale;
            }
            top += Highest * scale;
        }
    }

    float Longest => Members.Count == 0 ? 0 : Members.Chunk(PerLine).Max(LengthOf);
    float Highest => Members.Count == 0 ? 0 : Members.Max(static price => Length(price, 1));
    float LengthOf(RectTransform[] line) => line.Sum(static price => Length(price, 0)) + spacing * (line.Length - 1);
    static float Length(RectTransform price, int axis) => Wish(price, axis).Preferred;
}
