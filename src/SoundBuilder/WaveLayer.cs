/*
 * Adds a held wave to the samples of a voice, played by one or more oscillators. AddTo sets pitch,
 * steps and filter once for each block of 32 samples, then sums Wave over the players for every
 * sample and sends the sum through one shared filter. Corner smooths the jumps of saw and pulse.
 */
namespace SoundBuilder;

enum WaveKind { Sine, Triangle, Saw, Pulse }

/// <summary>A tone that lasts as long as it is held: reeds, whistles and bowed strings, several of them slightly apart.</summary>
sealed class WaveLayer(WaveKind kind, double decibels, double ratio, double edge, double apart, int players) : Layer
{
    const int Block = 32;

    public override double Length(Voice voice, Tone tone) => tone.Seconds + voice.Release;

    public override void AddTo(Span<float> samples, Voice voice, Tone tone)
    {
        var random = new Random(tone.Seed);
        // The players start at random phases, so their sum grows roughly with the root of their
        // number; dividing by it keeps the loudness about even.
        var level = Sound.Factor(decibels) / Math.Sqrt(players);
        var filter = new Filter();
        Span<double> phases = stackalloc double[players], steps = stackalloc double[players];
        for (var i = 0; i < players; i++) phases[i] = random.NextDouble();
        for (var at = 0; at < samples.Length; at += Block)
        {
            var pitch = voice.PitchAt(tone, at / (double)Sound.Rate) * ratio;
            // Spreads the players evenly from -apart to +apart cents: three with 10 apart get -10,
            // 0 and +10. A single one stays in tune, without a division by zero.
            for (var i = 0; i < players; i++)
                steps[i] = pitch / Sound.Rate * Math.Pow(2, apart / 1200 * (players == 1 ? 0 : i * 2.0 / (players - 1) - 1));
            filter.Tune(pitch * edge * (0.7 + 0.6 * Math.Min(1, tone.Gain)), 0.6);
            foreach (ref var sample in samples.Slice(at, Math.Min(Block, samples.Length - at)))
            {
                var sum = 0.0;
                for (var i = 0; i < players; i++)
                {
                    sum += Wave(phases[i], steps[i]);
                    phases[i] += steps[i];
                    if (phases[i] >= 1) phases[i] -= 1;
                }
                sample += (float)(filter.Low(sum) * level);
            }
        }
    }

    /// <summary>
    /// The pulse is 1.4 for 0.3 of the cycle and -0.6 for the rest, so it averages zero; adding 0.7
    /// brings its falling edge to phase 0 for Corner.
    /// </summary>
    double Wave(double phase, double step) => kind switch
    {
        WaveKind.Sine => Math.Sin(Math.Tau * phase),
        WaveKind.Triangle => 1 - 4 * Math.Abs(phase - 0.5),
        WaveKind.Saw => 2 * phase - 1 - Corner(phase, step),
        _ => (phase < 0.3 ? 1.4 : -0.6) + Corner(phase, step) - Corner((phase + 0.7) % 1, step),
    };

    /// <summary>Rounds a jump off, so that it does not whistle.</summary>
    static double Corner(double phase, double step)
    {
        if (phase < step)
        {
            var part = phase / step;
            return part + part - part * part - 1;
        }
        if (phase <= 1 - step) return 0;
        var left = (phase - 1) / step;
        return left * left + left + left + 1;
    }
}
