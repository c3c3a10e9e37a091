namespace Engine;

/// <summary>
/// A sound from a WAV or Ogg file. Only its length is read at first: the samples are decoded beside the game once a device
/// wants to play them, and it can be heard while that goes on.
/// </summary>
public sealed class SoundClip : IDisposable
{
    readonly Func<SoundReader> open;
    DecodedSound? decoded;

    public SoundClip(string name, byte[] file)
    {
        Name = name;
        var isWave = file.AsSpan().StartsWith("RIFF"u8);
        if (!isWave && !file.AsSpan().StartsWith("OggS"u8)) throw new InvalidDataException($"{name} is neither a WAV nor an Ogg file.");
        (SampleRate, Channels, Frames) = isWave ? WaveReader.ReadHead(file) : OggReader.ReadHead(file);
        if (SampleRate <= 0 || Channels is < 1 or > 2) throw new InvalidDataException($"{name} has {Channels} channels at {SampleRate} Hz.");
        open = isWave ? () => new WaveReader(file) : () => new OggReader(file);
    }

    public static SoundClip Read(string path) => new(Path.GetFileNameWithoutExtension(path), File.ReadAllBytes(path));

    public string Name { get; }
    public int SampleRate { get; }
    public int Channels { get; }
    public int Frames { get; }

    /// <summary>In seconds, at its own pitch.</summary>
    public float Duration => Frames / (float)SampleRate;

    internal DecodedSound Decoded => decoded ??= DecodedSound.Begin(this, open);

    /// <summary>All samples at once, channel by channel in turn; for tools and checks.</summary>
    public float[] Decode()
    {
        using var reader = open();
        var samples = new float[Frames * Channels];
        var filled = 0;
        while (filled < samples.Length && reader.Read(samples.AsSpan(filled)) is > 0 and var count) filled += count;
        return samples;
    }

    /// <summary>Frees the samples. What still plays goes on to its end.</summary>
    public void Dispose() => decoded = null;

    public override string ToString() => Name;
}
