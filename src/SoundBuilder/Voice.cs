namespace SoundBuilder;

/// <summary>One tone to be played: pitches in Hertz, gliding from the first to the last while it is held.</summary>
readonly record struct Tone(double From, double To, double Seconds, double Gain, int Seed);

/// <summary>An instrument or a noise maker: layers that sound together.</summary>
sealed class Voice(string name)
{
    public string Name => name;
    public List<Layer> Layers { get; } = [];

    /// <summary>Where a score only says that it is struck.</summary>
    public double OwnPitch { get; set; } = 440;
    public double Attack { get; set; } = 0.001;
    public double Release { get; set; } = 0.06;

    /// <summary>Nobody damps it when the note ends.</summary>
    public bool Rings { get; set; }
    public (double Rate, double Cents, double Delay) Vibrato { get; set; }

    /// <summary>Begins so many cents off and reaches its pitch in so many seconds.</summary>
    public (double Cents, double Seconds) Bend { get; set; }

    public bool IsSteady(Tone tone) => tone.From == tone.To && Vibrato.Cents == 0 && Bend.Cents == 0;

    public double PitchAt(Tone tone, double time)
    {
        var pitch = tone.From == tone.To ? tone.From : tone.From * Math.Pow(tone.To / tone.From, Math.Min(1, time / tone.Seconds));
        var cents = Bend.Cents == 0 ? 0 : Bend.Cents * Math.Exp(-4 * time / Bend.Seconds);
        if (Vibrato.Cents > 0 && time > Vibrato.Delay)
            cents += Vibrato.Cents * Math.Min(1, (time - Vibrato.Delay) * 3) * Math.Sin(Math.Tau * Vibrato.Rate * time);
        return cents == 0 ? pitch : pitch * Math.Pow(2, cents / 1200);
    }

    /// <summary>The samples of one tone, from its first to where it cannot be heard any more.</summary>
    public float[] Play(Tone tone)
    {
        var length = Layers.Max(layer => layer.Length(this, tone));
        var samples = new float[(int)(length * Sound.Rate)];
        foreach (var layer in Layers) layer.AddTo(samples, this, tone);
        Shape(samples, tone);
        return samples;
    }

    void Shape(float[] samples, Tone tone)
    {
        var attack = Math.Min(samples.Length, (int)(Attack * Sound.Rate));
        for (var i = 0; i < attack; i++) samples[i] *= i / (float)attack;
        if (!Rings)
        {
            var fall = Math.Exp(-6.9 / (Release * Sound.Rate));
            var level = 1.0;
            for (var i = (int)(tone.Seconds * Sound.Rate); i < samples.Length; i++) samples[i] *= (float)(level *= fall);
        }
        var end = Math.Min(samples.Length, 200);
        for (var i = 1; i <= end; i++) samples[^i] *= i / (float)end;
        foreach (ref var sample in samples.AsSpan()) sample *= (float)tone.Gain;
    }

    /// <summary>How long it can be heard when nothing but its own decay ends it.</summary>
    public double Heard(Tone tone, double decay) => Rings ? decay : Math.Min(decay, tone.Seconds + Release);
}
