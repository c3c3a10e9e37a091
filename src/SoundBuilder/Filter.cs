namespace SoundBuilder;

/// <summary>Lets the low or the high part of a sound through. It may be tuned while it runs.</summary>
struct Filter
{
    double first, second, a1, a2, a3, damping;

    public void Tune(double hertz, double resonance)
    {
        var g = Math.Tan(Math.PI * Math.Clamp(hertz, 10, Sound.Rate * 0.45) / Sound.Rate);
        damping = 1 / resonance;
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }

    public double Low(double value) => Run(value).Low;

    public double High(double value)
    {
        var (band, low) = Run(value);
        return value - damping * band - low;
    }

    (double Band, double Low) Run(double value)
    {
        var v3 = value - second;
        var band = a1 * first + a2 * v3;
        var low = second + a2 * first + a3 * v3;
        first = 2 * band - first;
        second = 2 * low - second;
        return (band, low);
    }
}
