namespace BattleLib;

/// <summary>Subtractive lagged-Fibonacci generator. Replays depend on its exact sequence.</summary>
public sealed class SubtractiveGenerator
{
    const int ARRAY_COUNT = 55;
    const int WarmUpDraws = 165;
    static readonly int MAX = 1_000_000_000;

    readonly int[] state = new int[ARRAY_COUNT];
    int pos;

    public SubtractiveGenerator(int seed)
    {
        Span<int> scratch = stackalloc int[ARRAY_COUNT];
        scratch[0] = mod(seed);
        scratch[1] = 1;
        for (var i = 2; i < ARRAY_COUNT; i++)
            scratch[i] = mod(scratch[i - 2] - scratch[i - 1]);
        for (var i = 0; i < ARRAY_COUNT; i++)
            state[i] = scratch[34 * (i + 1) % ARRAY_COUNT];
        pos = ARRAY_COUNT - 1;
        for (var i = 0; i < WarmUpDraws; i++)
            Next();
    }

    /// <summary>Place of the latest value in the ring, 0 to 54.</summary>
    public int Pos => pos;

    /// <summary>0 to 999999999.</summary>
    public int Next()
    {
        var value = mod(state[(pos + 1) % ARRAY_COUNT] - state[(pos + 32) % ARRAY_COUNT]);
        pos = (pos + 1) % ARRAY_COUNT;
        state[pos] = value;
        return value;
    }

    /// <summary>0 to |max| - 1; the whole range when max is 0.</summary>
    public int Next(int max)
    {
        var value = Next() & int.MaxValue;
        return max == 0 ? value : value % max;
    }

    /// <summary>Between the two bounds, both included, in either order.</summary>
    public int Next(int minValue, int maxValue)
    {
        var low = Math.Min(minValue, maxValue);
        var high = Math.Max(minValue, maxValue);
        return (int)Math.Floor(NextDouble() * (high - low + 1) + low);
    }

    /// <summary>The product with the rounded reciprocal differs from the quotient in the last bit; replays need the product.</summary>
    public double NextDouble() => 1.0 / 1_000_000_000.0 * Next();

    public int mod(int n) => (n % MAX + MAX) % MAX;
}
