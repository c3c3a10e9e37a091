namespace BattleLib;

/// <summary>
/// The game's random numbers: a deterministic source for all that a replay must repeat, and a free one for the rest.
/// Each thread has its own state, so battles may run side by side.
/// </summary>
public static class RandomHelper
{
    const int FirstSeed = 1323564;

    [ThreadStatic] static SubtractiveGenerator? randomDeterministic;
    [ThreadStatic] static Random? random;

    static SubtractiveGenerator Deterministic => randomDeterministic ??= new(FirstSeed);
#pragma warning disable RS0030 // This is where all others find it.
    static Random Free => random ?? Random.Shared;
#pragma warning restore RS0030

    public static void SetDetermenisticSeed(int seed) => randomDeterministic = new(seed);
    public static int GetNextDeterministic() => Deterministic.Next();

    /// <summary>0 to max - 1.</summary>
    public static int GetNextDeterministic(int max) => Deterministic.Next(max);

    /// <summary>Both bounds can come out, unlike in <see cref="GetNext(int, int)"/>.</summary>
    public static int GetNextDeterministic(int min, int max) => Deterministic.Next(min, max);

    public static double GetNextDeterministicDouble() => Deterministic.NextDouble();
    public static int GetDeterministicPos() => Deterministic.Pos;

    public static void SetSeed(int seed) => random = new(seed);
    public static int GetNext() => Free.Next();
    public static int GetNext(int max) => Free.Next(max);
    public static int GetNext(int min, int max) => Free.Next(min, max);
    public static double GetNextDouble() => Free.NextDouble();
    public static float GetNextSingle() => Free.NextSingle();
}
