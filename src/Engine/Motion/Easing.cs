namespace Engine;

/// <summary>How a value travels from one end to the other; all begin at 0 and end at 1.</summary>
public enum Easing { Linear, In, Out, InOut, QuadIn, QuadOut, BackOut, Spring, Bounce, Hold }

public static class Easings
{
    public static float At(this Easing easing, float t) => t >= 1 ? 1 : t <= 0 ? 0 : easing switch
    {
        Easing.In => t * t * t,
        Easing.Out => 1 - Cube(1 - t),
        Easing.InOut => t * t * (3 - 2 * t),
        Easing.QuadIn => t * t,
        Easing.QuadOut => 1 - (1 - t) * (1 - t),
        Easing.BackOut => 1 + 2.7f * Cube(t - 1) + 1.7f * (t - 1) * (t - 1),
        Easing.Spring => 1 - MathF.Exp(-5.5f * t) * MathF.Cos(11 * t),
        Easing.Bounce => Bounce(t),
        Easing.Hold => 0,
        _ => t,
    };

    /// <summary>The names that clip files use.</summary>
    public static Easing Parse(string name) => name switch
    {
        "lin" => Easing.Linear,
        "in" => Easing.In,
        "out" => Easing.Out,
        "io" => Easing.InOut,
        "back" => Easing.BackOut,
        "spring" => Easing.Spring,
        "bounce" => Easing.Bounce,
        "hold" => Easing.Hold,
        _ => Enum.Parse<Easing>(name, ignoreCase: true),
    };

    static float Cube(float t) => t * t * t;

    /// <summary>Falls, then jumps twice, each time lower.</summary>
    static float Bounce(float t) => t switch
    {
        < 0.55f => t / 0.55f * (t / 0.55f),
        < 0.85f => 1 - 0.16f * (1 - Square((t - 0.7f) / 0.15f)),
        _ => 1 - 0.04f * (1 - Square((t - 0.925f) / 0.085f)),
    };

    static float Square(float t) => t * t;
}
