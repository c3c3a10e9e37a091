/*
 * Simulates a string with a delay line about one period long. Pluck fills it with shaped noise;
 * AddTo reads it round and round, and writes each value back softened, weakened and delayed by a
 * fraction of a sample.
 */
namespace SoundBuilder;

/// <summary>A plucked string: a short noise that runs round and loses its edge.</summary>
sealed class StringLayer(double decibels, double decay, double brightness, double pluckedAt) : Layer
{
    /// <summary>
    /// The given decay holds at 440 Hz; an octave higher it is about 0.76 of that.
    /// </summary>
    double Decay(Tone tone) => decay * Math.Pow(440 / tone.From, 0.4);

    public override double Length(Voice voice, Tone tone) => voice.Heard(tone, Decay(tone));

    public override void AddTo(Span<float> samples, Voice voice, Tone tone)
    {
        var turn = Math.Tau * tone.From / Sound.Rate;
        var soft = 1 - brightness;
        // What the softening filter delays is taken off the string's length, or it would sound flat.
        var filterDelay = Math.Atan2(soft * Math.Sin(turn), 1 - soft * Math.Cos(turn)) / turn;
        var period = Sound.Rate / tone.From - filterDelay;
        // The line holds whole samples only. The rest, 0.3 to 1.3 unless the minimum of 2 applies,
        // is left to the all-pass filter, whose coefficient is bend; without it high notes would
        // be out of tune.
        var length = Math.Max(2, (int)(period - 0.3));
        var rest = period - length;
        var bend = (1 - rest) / (1 + rest);
        // Only the wanted decay takes from the fundamental; the filter's own loss is given back.
        var filterGain = brightness / Math.Sqrt(1 - 2 * soft * Math.Cos(turn) + soft * soft);
        // The loss per round for 60 decibels over the decay. More than 1 could make the string
        // grow instead of fade.
        var keep = Math.Min(1, Math.Exp(-6.9 / (tone.From * Decay(tone))) / filterGain);
        var line = Pluck(length, tone);
        double filtered = 0, before = 0, passed = 0;
        var level = Sound.Factor(decibels);
        for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            var value = line[at];
            samples[i] += (float)(value * level);
            filtered = value * brightness + filtered * soft;
            var next = keep * filtered;
            // Needs the previous input and output, so before is set only afterwards.
            passed = bend * next + before - bend * passed;
            before = next;
            line[at] = passed;
        }
    }

    double[] Pluck(int length, Tone tone)
    {
        var random = new Random(tone.Seed);
        var line = new double[length];
        // Harder strokes let more of the raw noise through and sound brighter: a gain of 0.4 gives
        // 0.65.
        var edge = Math.Clamp(0.25 + tone.Gain, 0.2, 0.9);
        var last = 0.0;
        for (var i = 0; i < length; i++) line[i] = last += (random.NextDouble() * 2 - 1 - last) * edge;
        var distance = Math.Max(1, (int)(length * pluckedAt));
        var plucked = new double[length];
        // Taking away a shifted copy weakens the overtones that have a node where the string is
        // plucked; at 0.25 that is every fourth.
        for (var i = 0; i < length; i++) plucked[i] = line[i] - line[(i + length - distance) % length];
        // A constant offset would pass the softening filter undiminished and linger in the line.
        var mean = plucked.Average();
        var size = Math.Sqrt(plucked.Average(value => (value - mean) * (value - mean))) + 1e-9;
        // Brings every pluck to the same strength, so here the tone's gain changes only the
        // colour.
        for (var i = 0; i < length; i++) plucked[i] = (plucked[i] - mean) / size * 0.5;
        return plucked;
    }
}
