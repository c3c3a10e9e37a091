using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Moves a value over time. It starts with the next motion step, so that everything can still be said about it:
/// <c>Tween.Value(0, 1, 0.3f, v => panel.Opacity = v).Ease(Easing.BackOut).Then(Close)</c>
/// </summary>
public sealed class Tween : IWait
{
    readonly float duration;
    readonly Action<float> apply;
    Action? completed, ended;
    SceneObject? owner;
    Easing easing = Easing.QuadOut;
    float elapsed, delay;
    int rounds = 1;
    bool isYoyo, isUnscaled;

    Tween(float duration, Action<float> apply) => (this.duration, this.apply) = (duration, apply);

    public bool IsDone { get; private set; }

    [OverloadResolutionPriority(1)]
    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        Start(seconds, t => set(float.Lerp(from, to, t)));

    public static Tween Value(Vector2 from, Vector2 to, float seconds, Action<Vector2> set) =>
        Start(seconds, t => set(Vector2.Lerp(from, to, t)));

    public static Tween Value(SKColor from, SKColor to, float seconds, Action<SKColor> set) =>
        Start(seconds, t => set(Colours.Mix(from, to, t)));

    /// <summary>Gives the eased progress itself: 0 at the start, 1 at the end.</summary>
    public static Tween Start(float seconds, Action<float> apply)
    {
        var tween = new Tween(seconds, apply);
        Tweens.Current.Add(tween);
        return tween;
    }

    public Tween Ease(Easing value) { easing = value; return this; }
    public Tween Delay(float seconds) { delay = seconds; return this; }

    /// <summary>Goes on while the game stands still or runs slowly.</summary>
    public Tween Unscaled() { isUnscaled = true; return this; }

    /// <summary>So many rounds; -1 = until killed. With yoyo every other round runs backwards.</summary>
    public Tween Loop(int count = -1, bool yoyo = false) { (rounds, isYoyo) = (count, yoyo); return this; }

    /// <summary>Killed when this object is destroyed.</summary>
    public Tween Of(SceneObject value) { owner = value; return this; }

    /// <summary>Called once when the end is reached, never after a kill.</summary>
    public Tween Then(Action action) { completed += action; return this; }

    /// <summary>Called once when it is over in any way.</summary>
    public Tween Finally(Action action) { ended += action; return this; }

    /// <summary>Stops where it is.</summary>
    public void Kill()
    {
        if (IsDone) return;
        IsDone = true;
        ended?.Invoke();
    }

    /// <summary>Jumps to the end at once.</summary>
    public void Complete()
    {
        if (IsDone) return;
        apply(EndValue);
        Finish();
    }

    float EndValue => isYoyo && rounds % 2 == 0 ? 0 : 1;

    internal void Step(Clock clock)
    {
        if (IsDone) return;
        if (owner is { IsDestroyed: true }) { Kill(); return; }
        elapsed += isUnscaled ? clock.UnscaledDelta : clock.Delta;
        var time = elapsed - delay;
        if (time < 0) return;
        var progress = duration > 0 ? time / duration : float.MaxValue;
        if (rounds >= 0 && progress >= rounds)
        {
            Complete();
            return;
        }
        var round = (int)progress;
        var t = easing.At(progress - round);
        apply(isYoyo && round % 2 == 1 ? 1 - t : t);
    }

    void Finish()
    {
        IsDone = true;
        completed?.Invoke();
        ended?.Invoke();
    }
}
