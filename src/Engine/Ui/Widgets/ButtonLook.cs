using SkiaSharp;

namespace Engine;

/// <summary>The faces of a button in its states.</summary>
public sealed record ButtonLook(Piece Normal, Piece Pressed, Piece Disabled)
{
    /// <summary>How far face, icon and text go down when pressed.</summary>
    public float Travel { get; init; } = 6;

    /// <summary>Height of the darker foot, which content does not stand on.</summary>
    public float Foot { get; init; } = 8;
    /// <summary>The same colour for round buttons.</summary>
    public ButtonLook? Round { get; init; }
    public SKColor DisabledText { get; init; } = new(0xffcfc6dc);
}
