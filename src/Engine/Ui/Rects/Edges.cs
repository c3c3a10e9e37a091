/*
 * Carries four side distances as one value; a lone number, a pair or a four-part tuple converts to
 * it implicitly.
 */
namespace Engine;

/// <summary>Distances from the four edges of a rectangle.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float across, float down) : this(across, down, across, down) { }
    public Edges(float all) : this(all, all, all, all) { }

    /// <summary>
    /// Both sides together: Edges(8, 4) gives 16 across and 8 down.
    /// </summary>
    public float Across => Left + Right;
    public float Down => Top + Bottom;

    /// <summary>Left or top, by axis.</summary>
    public float Near(int axis) => axis == 0 ? Left : Top;
    /// <summary>
    /// Axis 0 is across; any other number counts as down.
    /// </summary>
    public float Both(int axis) => axis == 0 ? Across : Down;

    public static implicit operator Edges(float all) => new(all);
    public static implicit operator Edges((float Across, float Down) sides) => new(sides.Across, sides.Down);
    public static implicit operator Edges((float Left, float Top, float Right, float Bottom) sides) => new(sides.Left, sides.Top, sides.Right, sides.Bottom);
}
