namespace SoundBuilder;

/// <summary>Brings sounds to one loudness and holds their peaks down.</summary>
static class Mastering
{
    /// <summary>Leaves room for what the compression of the file adds.</summary>
    const double Ceiling = -2;

    /// <summary>Music doesn't stand out further than this, or blows over it would have to make room.</summary>
    const double Headroom = 12;
    const int Ahead = 220;

    /// <summary>Lifts the upper tones, which small loudspeakers need, and takes out what only moves the air.</summary>
    public static void Open(Sound sound)
    {
        foreach (var channel in new[] { sound.Left, sound.Right })
        {
            Filter low = new(), high = new();
            low.Tune(34, 0.7);
            high.Tune(2600, 0.6);
            // Once round before it counts, so that a loop meets itself.
            for (var i = Math.Max(0, channel.Length - Sound.Rate); i < channel.Length; i++) high.High(low.High(channel[i]));
            foreach (ref var sample in channel.AsSpan())
            {
                var clean = low.High(sample);
                sample = (float)(clean + 0.55 * high.High(clean));
            }
        }
    }

    public static void Level(Sound sound, double loudness, bool isMusic, bool isLoop = false)
    {
        // The limiter takes a little of the loudness away again, so it is met step by step.
        for (var step = 0; step < 5; step++)
        {
            float[][] channels = [sound.Left, sound.Right];
            var now = isMusic ? LoudnessMeter.Whole(channels, Sound.Rate) : LoudnessMeter.Loudest(channels, Sound.Rate);
            sound.Scale(Sound.Factor(loudness - now));
            Limit(sound, isMusic ? Math.Min(Ceiling, loudness + Headroom) : Ceiling, isLoop);
        }
    }

    /// <summary>Without the end that is softer than this many decibels, faded out.</summary>
    public static Sound Trim(Sound sound, double decibels)
    {
        var quiet = Sound.Factor(decibels);
        var end = sound.Length;
        while (end > 1 && Math.Abs(sound.Left[end - 1]) < quiet && Math.Abs(sound.Right[end - 1]) < quiet) end--;
        var trimmed = new Sound(end);
        var fade = Math.Min(end, Sound.Rate / 50);
        for (var i = 0; i < end; i++)
        {
            var factor = Math.Min(1f, (end - 1 - i) / (float)fade);
            (trimmed.Left[i], trimmed.Right[i]) = (sound.Left[i] * factor, sound.Right[i] * factor);
        }
        return trimmed;
    }

    /// <summary>Turns loud moments down shortly before they come and slowly up again; a loop is gone through twice.</summary>
    static void Limit(Sound sound, double highest, bool isLoop)
    {
        var ceiling = (float)Sound.Factor(highest);
        if (sound.Peak <= ceiling) return;
        var length = sound.Length;
        var gains = new float[length];
        for (var i = 0; i < length; i++) gains[i] = Math.Min(1, ceiling / Math.Max(1e-6f, Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]))));
        var held = Lowest(gains, Ahead, isLoop);
        var gain = 1f;
        var smooth = new float[length];
        for (var i = isLoop ? -Math.Min(length, Sound.Rate) : 0; i < length; i++)
        {
            var target = held[(i + length) % length];
            gain = target < gain ? Math.Max(target, gain - (1 - target) / Ahead * 1.5f) : gain + (target - gain) * 0.0003f;
            if (i >= 0) smooth[i] = gain;
        }
        for (var i = 0; i < length; i++)
        {
            var factor = Math.Min(smooth[i], gains[i]);
            sound.Left[i] *= factor;
            sound.Right[i] *= factor;
        }
    }

    /// <summary>For each place the lowest value of those that follow.</summary>
    static float[] Lowest(float[] values, int count, bool isLoop)
    {
        var length = values.Length;
        var result = new float[length];
        var queue = new LinkedList<int>();
        for (var i = length + (isLoop ? count : 0) - 1; i >= 0; i--)
        {
            while (queue.Last is { } last && values[last.Value % length] >= values[i % length]) queue.RemoveLast();
            queue.AddLast(i);
            while (queue.First!.Value > i + count) queue.RemoveFirst();
            if (i < length) result[i] = values[queue.First.Value % length];
        }
        return result;
    }
}
