using System.Numerics;

namespace Engine;

public enum FingerPhase { Began, Held, Ended, Cancelled }

/// <summary>A touch or the pressed mouse, from its first frame to the one in which it ends. Positions are in pixels.</summary>
public sealed class Finger(int id, Vector2 position)
{
    public int Id => id;
    public FingerPhase Phase { get; internal set; } = FingerPhase.Began;
    public Vector2 Start { get; } = position;
    public Vector2 Position { get; private set; } = position;
    public Vector2 Delta { get; private set; }
    public bool HasEnded => Phase is FingerPhase.Ended or FingerPhase.Cancelled;

    /// <summary>Set by whatever takes the finger first (a button, a dragged list), so that nothing below acts on it too.</summary>
    public object? Owner { get; set; }

    internal void MoveTo(Vector2 to)
    {
        Delta += to - Position;
        Position = to;
    }

    internal void Rest() => (Phase, Delta) = (FingerPhase.Held, default);
}
