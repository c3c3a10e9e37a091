/*
 * A reverberation made of a network of delay lines. Step takes one sample for each side through
 * two all-pass filters, feeds them into eight ring buffers that mix into each other, and taps
 * these for the output. The buffers keep their contents between calls, so a Room still rings with
 * what it was given before.
 */
namespace SoundBuilder;

/// <summary>The echo of a big old house: eight corridors that lead into each other.</summary>
sealed class Room
{
    /// <summary>
    /// Delays in samples, about 25 to 67 ms. They are primes, so their repeats seldom fall
    /// together.
    /// </summary>
    static readonly int[] lengths = [1123, 1327, 1559, 1801, 2053, 2311, 2657, 2969];

    readonly float[][] corridors = [.. lengths.Select(length => new float[length])];
    readonly int[] places = new int[lengths.Length];
    readonly float[] damped = new float[lengths.Length], keeps;
    readonly float[] doorway = new float[743], secondDoorway = new float[557];
    readonly float damping;
    int first, second;

    public Room(double seconds = 1.5, double damping = 0.42)
    {
        this.damping = (float)damping;
        // Longer corridors lose more per pass, so that each falls by 60 decibels in the given
        // seconds: 1123 samples at 1.5 s keep about 0.89.
        keeps = [.. lengths.Select(length => (float)Math.Exp(-6.9 * length / (seconds * Sound.Rate)))];
    }

    /// <summary>Adds the echo of one sound to another. A loop is sent in twice, so that its end rings on in its beginning.</summary>
    public void AddEcho(Sound from, Sound to, bool isLoop)
    {
        if (isLoop)
            for (var i = Math.Max(0, from.Length - 4 * Sound.Rate); i < from.Length; i++) Step(from.Left[i], from.Right[i]);
        for (var i = 0; i < from.Length; i++)
        {
            var (left, right) = Step(from.Left[i], from.Right[i]);
            to.Left[i] += left;
            to.Right[i] += right;
        }
    }

    (float Left, float Right) Step(float left, float right)
    {
        left = Pass(doorway, ref first, left);
        right = Pass(secondDoorway, ref second, right);
        Span<float> ends = stackalloc float[8];
        var sum = 0f;
        for (var i = 0; i < 8; i++)
        {
            damped[i] += (corridors[i][places[i]] - damped[i]) * (1 - damping);
            ends[i] = damped[i] * keeps[i];
            sum += ends[i];
        }
        for (var i = 0; i < 8; i++)
        {
            // Taking a quarter of the sum from each of eight ends mixes them without changing
            // their energy, so only keeps and the damping make the echo die.
            corridors[i][places[i]] = ends[i] - sum / 4 + (i % 2 == 0 ? left : right) * 0.35f;
            if (++places[i] == lengths[i]) places[i] = 0;
        }
        return (ends[0] - ends[2] + ends[4] - ends[6], ends[1] - ends[3] + ends[5] - ends[7]);
    }

    /// <summary>
    /// An all-pass filter: it smears a click over time but leaves all frequencies equally loud.
    /// </summary>
    static float Pass(float[] line, ref int place, float value)
    {
        var late = line[place];
        var entering = value + late * 0.6f;
        line[place] = entering;
        if (++place == line.Length) place = 0;
        return late - entering * 0.6f;
    }
}
