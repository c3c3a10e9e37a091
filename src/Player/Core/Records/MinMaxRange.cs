/*
 * A pair of floats from which random numbers are drawn, fractional or whole.
 */
using BattleLib;

namespace TinAndThread;

public sealed class MinMaxRange
{
    public float rangeStart;
    public float rangeEnd;

    public MinMaxRange() { }
    public MinMaxRange(float rangeStart, float rangeEnd) => (this.rangeStart, this.rangeEnd) = (rangeStart, rangeEnd);
    public MinMaxRange(int rangeStart, int rangeEnd) : this((float)rangeStart, rangeEnd) { }

    /// <summary>Both ends included.</summary>
    public float GetRandomFloat() => rangeStart + (rangeEnd - rangeStart) * RandomHelper.GetNextSingle();
    /// <summary>
    /// The ends are cut to whole numbers first: 1.5 to 3.9 calls GetNext(1, 4).
    /// </summary>
    public int GetRandomInt() => RandomHelper.GetNext((int)rangeStart, (int)rangeEnd + 1);
}
