namespace TinAndThread;

/// <summary>Moves a value towards a target like a spring that never swings over.</summary>
public static class Damping
{
    /// <param name="velocity">Kept by the caller from frame to frame.</param>
    /// <param name="time">About how long it takes.</param>
    public static float Move(float value, float target, ref float velocity, float time, float elapsed)
    {
        if (elapsed <= 0) return value;
        var stiffness = 2 / Math.Max(0.0001f, time);
        var fading = MathF.Exp(-stiffness * elapsed);
        var distance = value - target;
        var push = (velocity + stiffness * distance) * elapsed;
        velocity = (velocity - stiffness * push) * fading;
        return target + (distance + push) * fading;
    }
}
