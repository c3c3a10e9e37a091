/*
 * Builds a small bar for one fighter and keeps it over that fighter's head. Make lays out the
 * widgets and subscribes to Hurt, so the life bar moves when the fighter reports damage and isn't
 * polled. OnLateFrame follows the figure, and destroys the bar once the fighter is dead or gone.
 */
using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Life, element and ultimate of a fighter, over its head.</summary>
sealed class LifeBar : UiBehaviour
{
    Fighter fighter = null!;
    ProgressBar life = null!;

    public static LifeBar Make(Fighter fighter)
    {
        var width = fighter.Figure.Look.Size > 1.5f ? 190 : 112;
        var bar = Ui.For<LifeBar>(bar => Ui.Layers(
            bar.life = Ui.Bar(fighter.IsFoe ? "red" : "green", fighter.Life, isThin: true).Width(width).At(Align.Top),
            fighter.IsFoe ? null : Ui.Colour(Palette.Gold, 2).Size((width - 14) * fighter.Ultimate, 5).At(Align.TopLeft, 8, 18),
            Ui.Icon($"element-{fighter.Figure.Look.Element}", 38).At(Align.TopLeft, -26, -9)).Size(width, 20).At(Align.TopLeft));
        bar.fighter = fighter;
        fighter.Hurt += () => bar.life.MoveTo(fighter.Life);
        return bar;
    }

    protected override void OnLateFrame()
    {
        if (!fighter.Exists() || !fighter.IsAlive) { Object.Destroy(); return; }
        var place = fighter.Top - new Vector2(((RectTransform)Transform).Width / 2 - 8, 20);
        // The distance is squared, so shifts under about 0.32 units are left out.
        if (Vector2.DistanceSquared(place, Transform.Position) > 0.1f) Transform.Position = place;
    }
}
