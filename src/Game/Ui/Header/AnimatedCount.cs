using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>The number of a counter: counts from an old value to a new one.</summary>
public sealed class AnimatedCount : Component
{
    const long Unknown = -1;

    /// <summary>In heights of the number: however long a frame takes, it stays on its ground.</summary>
    const float HighestJump = 0.2f;

    /// <summary>From the progress of the time to that of the number.</summary>
    public Func<float, float> incrementSpeedCurve = static progress => progress;
    public float duration = 1;
    public Vector2 bouncingRange = new(3, 8);

    /// <summary>Large numbers are shown short.</summary>
    public bool bigNumbersMode = true;
    public required Label text;
    Tween? tween;
    long current = Unknown;

    /// <summary>A counter that has only just come shows its value at once.</summary>
    int framesToIgnore = 2;

    /// <summary>Where the number stands, with {0} for it; without it the number alone.</summary>
    public string Text { get; set; } = "";

    /// <summary>What is being counted; none when it is done.</summary>
    public BaseIncrement? Increment { get; set; }

    public void StartAnim()
    {
        if (Increment is not { } increment) return;
        tween?.Kill();
        if (framesToIgnore > 0)
        {
            DisplayValue(increment.newValue);
            return;
        }
        var (from, to) = (current == Unknown ? increment.oldValue : current, increment.newValue);
        var previous = 0f;
        var isUp = true;
        tween = Tween.Start(duration, percent =>
        {
            DisplayValue(from + (long)(Math.Clamp(incrementSpeedCurve(percent), 0, 1) * (double)(to - from)));
            if (!increment.bouncingText || Ui.ReducesMotion) return;
            var jump = MathF.Max(-HighestJump, duration * (bouncingRange.X + (bouncingRange.Y - bouncingRange.X) * RandomHelper.GetNextSingle()) * (previous - percent));
            SetOffset(isUp ? jump : -jump);
            (previous, isUp) = (percent, !isUp);
        }).Of(Object).Then(() => Increment = null).Finally(() =>
        {
            tween = null;
            if (IsDestroyed) return;
            DisplayValue(to);
            SetOffset(0);
        });
    }

    public void StopAnim() => tween?.Kill();

    public void DisplayValue(long value)
    {
        current = value;
        var number = bigNumbersMode ? TextProvider.BigNumbers(value) : value.ToString("n0", TextProvider.NumberFormat);
        text.Text = Text == "" ? number : Text.Replace("{0}", number);
    }

    /// <summary>Moves the number up by so many of its heights.</summary>
    public void SetOffset(float value) => text.Rect.Shift = new Vector2(0, -value * text.Rect.Height);

    protected override void OnFrame()
    {
        // What was shown at once is not being counted, and must not hide what comes later.
        if (framesToIgnore > 0 && --framesToIgnore == 0) Increment = null;
    }
}
