namespace SoundBuilder;

/// <summary>Air, dust, sand, the click of a hammer: noise between two edges. Without a decay it lasts as long as the tone is held.</summary>
sealed class NoiseLayer(double low, double high, bool followsPitch, double decibels, double decay) : Layer
{
    const int Block = 32;

    public override double Length(Voice voice, Tone tone) => decay > 0 ? voice.Heard(tone, decay) : tone.Seconds + voice.Release;

    public override void AddTo(Span<float> samples, Voice voice, Tone tone)
    {
        var random = new Random(tone.Seed + (int)low);
        Filter bottom = new(), top = new();
        // Narrow bands hold less of the noise: the level is that of what is heard.
        var width = Math.Min(high * (followsPitch ? tone.From : 1), 20000) - low * (followsPitch ? tone.From : 1);
        var level = Sound.Factor(decibels) * Math.Sqrt(11025 / Math.Max(100, width));
        var fall = decay > 0 ? Math.Exp(-6.9 / (decay * Sound.Rate)) : 1;
        for (var at = 0; at < samples.Length; at += Block)
        {
            if (at == 0 || followsPitch)
            {
                var scale = followsPitch ? voice.PitchAt(tone, at / (double)Sound.Rate) : 1;
                bottom.Tune(low * scale, 0.7);
                top.Tune(high * scale, 0.7);
            }
            foreach (ref var sample in samples.Slice(at, Math.Min(Block, samples.Length - at)))
            {
                sample += (float)(top.Low(bottom.High(random.NextDouble() * 2 - 1)) * level);
                level *= fall;
            }
        }
    }
}
