using System.Numerics;

namespace TinAndThread;

public enum InputType { None, Press, Move, Release }

/// <summary>One finger in the present frame.</summary>
public sealed class InputEvent
{
    /// <summary>In pixels; the third component is 0.</summary>
    public Vector3 position;
    public InputType inputType;
    public int inputId = -1;
}
