using SkiaSharp;

namespace TinAndThread;

/// <summary>A value of a unit, marked while the shared level raises it.</summary>
public sealed class ModifiedStat : MultiStateUI
{
    public enum Type { BASIC, LINKED_LVL }

    static readonly SKColor linked = new(0xff9adcff), linkedOnPaper = new(0xff1c6cb8);

    /// <summary>By <see cref="Type"/>.</summary>
    public State[] states = [new(), new()];

    /// <summary>A text that turns blue when the shared level raises it.</summary>
    public static ModifiedStat Of(Label text, SKColor colour, bool isOnPaper = false) => new()
    {
        text = text, states = [new(() => text.Colour = colour), new(() => text.Colour = isOnPaper ? linkedOnPaper : linked)],
    };

    public void SetState(Type type) => ChangeState(states[(int)type]);
}
