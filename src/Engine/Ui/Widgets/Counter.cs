/*
 * Writes a number into a label, at once through Value or gradually through CountTo, during which
 * Value already holds the target.
 */
using System.Globalization;

namespace Engine;

/// <summary>Shows an amount, and counts up or down to a new one.</summary>
public sealed class Counter : UiBehaviour
{
    const float CountTime = 0.6f;

    Tween? motion;

    public required Label Label { get; init; }
    public Func<long, string> Format { get; set; } = static value => value.ToString("#,0", CultureInfo.InvariantCulture);

    public long Value
    {
        get;
        set
        {
            motion?.Kill();
            field = value;
            Label.Text = Format(value);
        }
    }

    public Tween CountTo(long value)
    {
        // Taken before the setter overwrites it: an interrupted count restarts from its old
        // target, not from the number on show.
        var from = Value;
        Value = value;
        return motion = Tween.Start(CountTime, t => Label.Text = Format(from + (long)Math.Round((value - from) * (double)t))).Ease(Easing.Out).Unscaled().Of(Object);
    }
}
