/*
 * Holds a stereo sound of fixed length as two arrays that others read and change in place, with
 * the means to mix and scale it. Positions and lengths are in samples at the one Rate.
 */
namespace SoundBuilder;

/// <summary>Left and right samples.</summary>
sealed class Sound(int length)
{
    public const int Rate = 44100;

    public int Length => length;
    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];

    /// <summary>
    /// Decibels to a factor for samples: -20 gives 0.1, -6 about 0.5.
    /// </summary>
    public static double Factor(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>Adds a mono sound between left, -1, and right, 1. What passes the end goes on at the beginning of a loop, or is lost.</summary>
    public void Add(ReadOnlySpan<float> samples, int at, double pan, double gain, bool wraps)
    {
        // The squares of both sides add up to the square of the gain, so loudness holds across the
        // pan: the middle gives 0.707 each.
        var angle = (pan + 1) * Math.PI / 4;
        var (right, left) = ((float)(Math.Sin(angle) * gain), (float)(Math.Cos(angle) * gain));
        for (var i = 0; i < samples.Length; i++, at++)
        {
            if (at >= length)
            {
                if (!wraps) return;
                // The remainder also brings in a start that lies beyond the end.
                at %= length;
            }
            Left[at] += samples[i] * left;
            Right[at] += samples[i] * right;
        }
    }

    /// <summary>
    /// The other sound must be at least as long as this one.
    /// </summary>
    public void Add(Sound other, double gain)
    {
        for (var i = 0; i < length; i++)
        {
            Left[i] += (float)(other.Left[i] * gain);
            Right[i] += (float)(other.Right[i] * gain);
        }
    }

    public void Scale(double factor)
    {
        for (var i = 0; i < length; i++)
        {
            Left[i] *= (float)factor;
            Right[i] *= (float)factor;
        }
    }

    public double Peak => Math.Max(Left.Max(Math.Abs), Right.Max(Math.Abs));
}
