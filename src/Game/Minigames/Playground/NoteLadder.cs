namespace TinAndThread;

/// <summary>
/// Whatever is counted plays the next note of a scale, so that a flood of marbles sounds like music: twelve notes up, then it stays on top,
/// and begins again at the bottom after a moment of quiet.
/// </summary>
public sealed class NoteLadder(string clip)
{
    const float Quiet = 0.6f, Closest = 0.04f;
    static readonly int[] scale = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24, 26];

    double last = double.MinValue;

    /// <summary>The note that was played last.</summary>
    public int Step { get; private set; } = -1;

    /// <summary>For a row that counts its steps itself.</summary>
    public static MinMaxRange PitchOf(int step)
    {
        var pitch = PlaygroundSounds.PitchOf(scale[Math.Min(step, scale.Length - 1)]);
        return new(pitch, pitch);
    }

    public void Next()
    {
        var since = World.Current.Clock.UnscaledTime - last;
        if (since < Closest) return;
        last += since;
        Step = since > Quiet ? 0 : Math.Min(Step + 1, scale.Length - 1);
        PlaygroundSounds.PlayNote(clip, scale[Step]);
    }
}
