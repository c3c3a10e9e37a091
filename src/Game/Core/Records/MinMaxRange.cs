namespace TinAndThread;

public sealed class MinMaxRange
{
    public float rangeStart;
    public float rangeEnd;

    public MinMaxRange() { }
    public MinMaxRange(float rangeStart, float rangeEnd) => (this.rangeStart, this.rangeEnd) = (rangeStart, rangeEnd);
    public MinMaxRange(int rangeStart, int rangeEnd) : this((float)rangeStart, rangeEnd) { }

    /// <summary>Both ends included.</summary>
    public float GetRandomFloat() => rangeStart + (rangeEnd - rangeStart) * Random.Shared.NextSingle();
    public int GetRandomInt() => Random.Shared.Next((int)rangeStart, (int)rangeEnd + 1);
}
