namespace SoundBuilder;

/// <summary>How loud people find a sound (ITU-R BS.1770), in LUFS.</summary>
public static class LoudnessMeter
{
    /// <summary>Over all of it, leaving out what is much softer than the rest.</summary>
    public static double Whole(float[][] channels, int rate)
    {
        var blocks = Blocks(channels, rate, 0.4).Where(power => ToLoudness(power) > -70).ToList();
        if (blocks.Count == 0) return double.NegativeInfinity;
        var gate = ToLoudness(blocks.Average()) - 10;
        return ToLoudness(blocks.Where(power => ToLoudness(power) > gate).Average());
    }

    /// <summary>Its loudest moment; for sounds that are shorter than the time in which loudness is felt.</summary>
    public static double Loudest(float[][] channels, int rate) => ToLoudness(Blocks(channels, rate, 0.2).Max());

    static double ToLoudness(double power) => -0.691 + 10 * Math.Log10(Math.Max(1e-12, power));

    static IEnumerable<double> Blocks(float[][] channels, int rate, double seconds)
    {
        var step = (int)(rate * seconds / 4);
        var quarters = new double[channels[0].Length / step + 4];
        foreach (var channel in channels)
        {
            var ear = new Ear(rate);
            for (var i = 0; i < channel.Length; i++)
            {
                var value = ear.Hear(channel[i]);
                quarters[i / step] += value * value / step / 4;
            }
        }
        for (var i = 0; i + 3 < quarters.Length; i++)
            yield return quarters[i] + quarters[i + 1] + quarters[i + 2] + quarters[i + 3];
    }

    /// <summary>The two filters of the standard: the head, and the ear's deafness to very low tones.</summary>
    sealed class Ear
    {
        readonly double[] head, low;
        double h1, h2, l1, l2;

        public Ear(int rate)
        {
            var k = Math.Tan(Math.PI * 1681.974450955533 / rate);
            var (q, high) = (0.7071752369554196, Math.Pow(10, 3.999843853973347 / 20));
            var middle = Math.Pow(high, 0.4996667741545416);
            var a0 = 1 + k / q + k * k;
            head = [(high + middle * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - middle * k / q + k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0];
            k = Math.Tan(Math.PI * 38.13547087602444 / rate);
            q = 0.5003270373238773;
            a0 = 1 + k / q + k * k;
            low = [1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0];
        }

        public double Hear(double value) => Run(low, Run(head, value, ref h1, ref h2), ref l1, ref l2);

        static double Run(double[] c, double value, ref double s1, ref double s2)
        {
            var result = c[0] * value + s1;
            s1 = c[1] * value - c[3] * result + s2;
            s2 = c[2] * value - c[4] * result;
            return result;
        }
    }
}
