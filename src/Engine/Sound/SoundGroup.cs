namespace Engine;

/// <summary>Sources that are turned up and down together. What its parents do holds for it too.</summary>
public sealed class SoundGroup
{
    /// <summary>In decibels, as good as nothing.</summary>
    public const float Silence = -80;

    internal SoundGroup(string path, SoundGroup? parent) => (Path, Parent) = (path, parent);

    public string Path { get; }
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];
    public SoundGroup? Parent { get; }

    /// <summary>What the player chose, in decibels. It adds to what the snapshots do.</summary>
    public float Fader { get; set; }

    /// <summary>1 is as recorded, 2 an octave higher and twice as fast.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Set by the mixer's snapshots, as a factor.</summary>
    public float Level { get; internal set; } = 1;

    /// <summary>The factor for everything that plays here.</summary>
    public float TotalGain => Level * ToFactor(Fader) * (Parent?.TotalGain ?? 1);
    public float TotalPitch => Pitch * (Parent?.TotalPitch ?? 1);

    public static float ToFactor(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
}
