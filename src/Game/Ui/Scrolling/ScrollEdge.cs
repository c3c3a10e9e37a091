namespace TinAndThread;

/// <summary>Darkens the end of a list as long as there is more behind it.</summary>
public sealed class ScrollEdge(ScrollView view) : UiBehaviour
{
    const float Width = 70, Softness = 40;

    public static Gradient Make(ScrollView view, float height)
    {
        var fade = Ui.Make(new Gradient { From = Palette.Veil.WithAlpha(0), To = Palette.Veil, IsAcross = true }, []).Size(Width, height);
        fade.Object.Add(new ScrollEdge(view));
        return fade;
    }

    protected override void OnLateFrame() => this.Group().Opacity = Math.Clamp((view.Farthest.X - view.Position.X) / Softness, 0, 1);
}
