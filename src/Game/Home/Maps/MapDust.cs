using System.Numerics;

namespace TinAndThread;

/// <summary>Dust lies over all of the way that isn't open yet. It breathes, and gives way when a region opens.</summary>
public sealed class MapDust : UiBehaviour
{
    const float Breath = 14, Seconds = 5, FliesFor = 1.5f;

    /// <summary>So much of a closed region can be seen before it.</summary>
    const float Free = 300;

    float from;
    Tween? flight;

    public static MapDust Make()
    {
        var dust = Ui.Picture("maps/dust", UiRegion.Size.X, UiRegion.Size.Y).At(Align.TopLeft).With(new MapDust());
        dust.Object.IsActive = false;
        return dust;
    }

    /// <summary>Where the first closed region begins; nowhere when all are open.</summary>
    public void LieOn(float? start)
    {
        flight?.Kill();
        Object.IsActive = start is not null;
        from = (start ?? 0) + Free;
    }

    /// <summary>Away to the next closed region, or for good.</summary>
    public void FlyTo(float? start)
    {
        if (!Object.IsActive) return;
        var target = (start ?? from + UiRegion.Size.X) + Free;
        flight = Tween.Value(from, target, FliesFor, at => from = at).Ease(Easing.InOut).Of(Object).Then(() => LieOn(start));
    }

    protected override void OnFrame() =>
        Rect.Position = new Vector2(from + (Ui.ReducesMotion ? 0 : Breath * MathF.Sin((float)Clock.UnscaledTime * MathF.Tau / Seconds)), 0);
}
