using System.Numerics;

namespace TinAndThread;

/// <summary>The stage on which a menu shows a unit: its feet stand in the middle of the lower edge.</summary>
public sealed class UnitViewport : UiBehaviour
{
    /// <summary>So much of the scene fits into its height; the tallest toys fill it.</summary>
    const float SceneHeight = 380;

    int layer;
    float prevDelta;

    /// <summary>Carries the unit.</summary>
    public SceneObject Stand { get; } = new("Stand");

    /// <summary>Tells viewers apart that are shown at the same time.</summary>
    public int Layer => layer;

    public static UnitViewport Make() => Ui.Make(new UnitViewport(), []).Fill();

    /// <param name="delta">How far the view is moved up, in all.</param>
    public void Init(int layer, float delta)
    {
        (this.layer, prevDelta) = (layer, delta);
        Fit();
    }

    protected override void OnAttached() => Object.Add(Stand);
    protected override void OnResized() => Fit();

    void Fit()
    {
        var scale = Rect.Height / SceneHeight;
        Stand.Transform.Scale = new Vector2(scale);
        Stand.Transform.Position = new Vector2(Rect.Width / 2, Rect.Height + prevDelta * scale);
    }
}
