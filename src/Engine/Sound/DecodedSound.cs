namespace Engine;

/// <summary>Samples that one thread fills while another already plays them.</summary>
sealed class DecodedSound(int rate, int channels, int frames)
{
    const int Portion = 8192;
    volatile int ready;

    public int Rate => rate;
    public int Channels => channels;
    public int Frames => frames;
    public short[] Samples { get; } = new short[frames * channels];

    /// <summary>So many frames can be played by now.</summary>
    public int Ready => ready;

    public static DecodedSound Begin(SoundClip clip, Func<SoundReader> open)
    {
        var sound = new DecodedSound(clip.SampleRate, clip.Channels, clip.Frames);
        // What is short is there at once, so that a hit is heard on its frame.
        if (clip.Duration < 0.5f) sound.Fill(clip.Name, open);
        else Task.Run(() => sound.Fill(clip.Name, open));
        return sound;
    }

    void Fill(string name, Func<SoundReader> open)
    {
        try
        {
            using var reader = open();
            var portion = new float[Portion];
            var filled = 0;
            while (filled < Samples.Length && reader.Read(portion.AsSpan(0, Math.Min(Portion, Samples.Length - filled))) is > 0 and var count)
            {
                for (var i = 0; i < count; i++) Samples[filled + i] = (short)Math.Clamp(portion[i] * 32767f, short.MinValue, short.MaxValue);
                filled += count;
                ready = filled / channels;
            }
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or ArgumentException or InvalidOperationException)
        {
            // Silent from there on; its length is known, so nobody waits for it.
            Log.Warning($"The sound {name} is damaged: {fault.Message}");
        }
        ready = frames;
    }
}
