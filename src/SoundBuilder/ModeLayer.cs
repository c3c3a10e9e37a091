namespace SoundBuilder;

/// <summary>One way in which a struck body rings: a sine at a multiple of the pitch that dies away.</summary>
sealed class ModeLayer(double ratio, double decibels, double decay) : Layer
{
    const int Block = 64;

    /// <summary>Small bodies ring shorter: the decay is that of the a above the middle c.</summary>
    double Decay(Tone tone) => decay * Math.Pow(440 / tone.From, 0.45);

    public override double Length(Voice voice, Tone tone) => voice.Heard(tone, Decay(tone) * 1.1);

    public override void AddTo(Span<float> samples, Voice voice, Tone tone)
    {
        if (tone.From * ratio > Sound.Rate * 0.45) return;
        // Soft strokes excite the high modes less.
        var level = Sound.Factor(decibels) * (ratio > 1.5 ? Math.Pow(Math.Min(1, tone.Gain * 2), 0.4) : 1);
        var fall = Math.Exp(-6.9 / (Decay(tone) * Sound.Rate));
        var isSteady = voice.IsSteady(tone);
        double x = level, y = 0, turnX = 0, turnY = 0;
        for (var at = 0; at < samples.Length; at += Block)
        {
            if (at == 0 || !isSteady)
            {
                var (sine, cosine) = Math.SinCos(Math.Tau * voice.PitchAt(tone, at / (double)Sound.Rate) * ratio / Sound.Rate);
                (turnX, turnY) = (cosine * fall, sine * fall);
            }
            foreach (ref var sample in samples.Slice(at, Math.Min(Block, samples.Length - at)))
            {
                (x, y) = (x * turnX - y * turnY, x * turnY + y * turnX);
                sample += (float)y;
            }
        }
    }
}
