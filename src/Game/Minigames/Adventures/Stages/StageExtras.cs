using System.Numerics;

namespace TinAndThread;

/// <summary>
/// Whoever and whatever only stands about on a stage. They answer a finger that has found nothing better: toys hop or complain, things give way.
/// The wall behind them feels for them, so that nobody stands in the way of fingers that are meant for something else.
/// </summary>
sealed class StageExtras : Component, IClicked
{
    const float WobbleTime = 0.35f, Softness = 0.05f;

    readonly List<UiBehaviour> all = [];
    readonly Dictionary<UiBehaviour, Tween> wobbles = [];
    int pokes;

    public void Add(UiBehaviour extra) => all.Add(extra);

    void IClicked.OnClicked(Finger finger)
    {
        if (MinigameManager.GetInstance()?.ResultIsLaunch == true) return;
        var found = all.FindLast(extra => extra.Object.IsActive && Holds(extra, finger.Position));
        if (found is FigureView toy) Tickle(toy);
        else if (found is not null) Press(found);
    }

    static bool Holds(UiBehaviour extra, Vector2 place)
    {
        var at = extra.Rect.ToLocal(place);
        return at == Vector2.Clamp(at, default, extra.Rect.Size);
    }

    void Tickle(FigureView toy)
    {
        toy.Figure.Play(++pokes % 3 == 0 ? "hurt-small" : "cheer");
        PlaygroundSounds.Play("minigames/wake", 0.9f + 0.1f * (pokes % 3));
    }

    void Press(UiBehaviour thing)
    {
        // It has its own form again before it gives way once more, or quick fingers would knead it for good.
        wobbles.GetValueOrDefault(thing)?.Complete();
        var size = thing.Rect.Scale;
        wobbles[thing] = Tween.Start(WobbleTime, t => thing.Rect.Scale = size * (Vector2.One + new Vector2(Softness, -Softness) * MathF.Sin(t * MathF.Tau * 1.5f) * (1 - t))).Of(thing.Object);
        PlaygroundSounds.Play("battle/hit-felt", 1.2f, 0.5f);
    }
}
