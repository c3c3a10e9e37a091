using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>What states do to the parts of their widget. Those that are prepared apply to whatever is named next.</summary>
public partial class MultiStateUI
{
    SKColor preparedColor = SKColors.White;
    Vector2 vector;
    float scale = 1;

    public string Text { set { if (text is not null) text.Text = value; } }
    public float Scale { set => scale = value; }

    public void ApplyScale(Transform transform) => transform.Scale = new Vector2(scale);

    public void PrepareColor(string colorHex)
    {
        if (TryParse(colorHex, out var colour)) preparedColor = colour;
    }

    public void ApplyColor(Graphic graphic) => graphic.Colour = preparedColor;

    public void ApplyColorSpriteRenderer(Renderer spriteRenderer)
    {
        if (spriteRenderer.Material == Material.Plain) spriteRenderer.Material = new Material();
        spriteRenderer.Material.Tint = preparedColor;
    }

    public void SetTextColor(string colorHex)
    {
        if (text is not null && TryParse(colorHex, out var colour)) text.Colour = colour;
    }

    public void ResetMaterial(Image graphic) => graphic.Material = Material.Plain;
    public void RebuildLayout(RectTransform rect) => Layout.RebuildNow(rect);

    public void HorizontalFlip(Transform rect) => rect.ScaleX = -rect.ScaleX;
    public void VerticalFlip(Transform rect) => rect.ScaleY = -rect.ScaleY;

    /// <summary>Two numbers with a semicolon between them.</summary>
    public void PresetVector(string vector)
    {
        var numbers = vector.Split(';');
        if (numbers.Length != 2) throw new FormatException($"\"{vector}\" is not two numbers with a semicolon between them.");
        this.vector = new Vector2(float.Parse(numbers[0], CultureInfo.InvariantCulture), float.Parse(numbers[1], CultureInfo.InvariantCulture));
    }

    public void ApplyXAnchor(RectTransform rect) => RectTransformExtension.Place(rect, 0, vector);
    public void ApplyYAnchor(RectTransform rect) => RectTransformExtension.Place(rect, 1, vector);
    public void InverseXOffset(RectTransform rect) => InverseOffset(rect, 0);
    public void InverseYOffset(RectTransform rect) => InverseOffset(rect, 1);
    public void InverseXPivot(RectTransform rect) => InversePivot(rect, 0);
    public void InverseYivot(RectTransform rect) => InversePivot(rect, 1);
    public void InverseXAnchor(RectTransform rect) => Mirror(rect, 0);
    public void InverseYAnchor(RectTransform rect) => Mirror(rect, 1);

    public void InverseXBorder(LayoutGroup layout)
    {
        layout.Padding = new Edges(layout.Padding.Right, layout.Padding.Top, layout.Padding.Left, layout.Padding.Bottom);
        Layout.RebuildNow(layout.Rect);
    }

    public static Vector2 Inverse(Vector2 v, int axis) => RectTransformExtension.SetAxis(v, axis, 1 - v[axis]);

    static void InverseOffset(RectTransform rect, int axis)
    {
        var (min, max) = (rect.OffsetMin, rect.OffsetMax);
        rect.SetOffsets(RectTransformExtension.SetAxis(min, axis, -max[axis]), RectTransformExtension.SetAxis(max, axis, -min[axis]));
    }

    /// <summary>The rectangle stays where it is.</summary>
    static void InversePivot(RectTransform rect, int axis)
    {
        var (min, max) = (rect.OffsetMin, rect.OffsetMax);
        rect.Pivot = Inverse(rect.Pivot, axis);
        rect.SetOffsets(min, max);
    }

    /// <summary>Puts the rectangle to the other side of its parent.</summary>
    static void Mirror(RectTransform rect, int axis)
    {
        var (min, max) = (rect.OffsetMin, rect.OffsetMax);
        rect.Pivot = Inverse(rect.Pivot, axis);
        rect.SetAnchors(
            RectTransformExtension.SetAxis(rect.AnchorMin, axis, 1 - rect.AnchorMax[axis]),
            RectTransformExtension.SetAxis(rect.AnchorMax, axis, 1 - rect.AnchorMin[axis]));
        rect.SetOffsets(RectTransformExtension.SetAxis(min, axis, -max[axis]), RectTransformExtension.SetAxis(max, axis, -min[axis]));
    }

    bool TryParse(string colorHex, out SKColor colour)
    {
        if (HtmlColours.TryParse(colorHex, out colour)) return true;
        Log.Error($"Invalid color {colorHex} {Object.Name}");
        return false;
    }
}
