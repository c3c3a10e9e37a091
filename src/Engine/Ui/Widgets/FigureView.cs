using System.Numerics;

namespace Engine;

/// <summary>A living figure in a screen, standing on the lower edge of its rectangle and as large as that allows.</summary>
public sealed class FigureView : UiBehaviour
{
    SceneObject? stand;

    public Figure Figure { get; }

    /// <summary>Enlarges it beyond its rectangle, feet in place.</summary>
    public float Zoom { get; set { field = value; Fit(); } } = 1;

    public FigureView(string look) => Figure = new Figure(look);

    public string Look
    {
        get => Figure.Look.Id;
        set
        {
            Figure.Look = FigureLibrary.Current.GetLook(value);
            Fit();
        }
    }

    protected override void OnAttached()
    {
        stand = Object.Add(new SceneObject("Stand", Figure));
        Fit();
    }

    protected internal override void OnResized() => Fit();

    void Fit()
    {
        if (stand is null) return;
        var (box, size) = (Figure.Look.Box, Figure.Look.Size);
        var scale = MathF.Min(Rect.Width / (box.Width * size), Rect.Height / (-box.Top * size)) * Zoom;
        stand.Transform.Scale = new Vector2(scale);
        stand.Transform.Position = new Vector2(Rect.Width / 2, Rect.Height);
    }
}
