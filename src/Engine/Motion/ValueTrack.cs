namespace Engine;

/// <summary>A value at a time. The easing says how the value arrives there.</summary>
public readonly record struct ValueKey(float Time, float Value, Easing Easing = Easing.Linear)
{
    public static implicit operator ValueKey((float Time, float Value) key) => new(key.Time, key.Value);
    public static implicit operator ValueKey((float Time, float Value, Easing Easing) key) => new(key.Time, key.Value, key.Easing);
}

/// <summary>
/// How one value of a target changes. A first key later than 0 is reached from where the target is,
/// so that clips follow each other without a jump.
/// </summary>
public sealed class ValueTrack(string channel, params ValueKey[] keys)
{
    public string Channel => channel;
    public IReadOnlyList<ValueKey> Keys => keys;

    public float At(float time, float start)
    {
        var (value, since) = (start, 0f);
        foreach (var key in keys)
        {
            if (time < key.Time) return value + (key.Value - value) * key.Easing.At((time - since) / (key.Time - since));
            (value, since) = (key.Value, key.Time);
        }
        return value;
    }
}
