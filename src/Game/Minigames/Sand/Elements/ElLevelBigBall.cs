namespace TinAndThread;

/// <summary>The big one. He is full of small ones.</summary>
public sealed class ElLevelBigBall : BaseElLevel
{
    public const float R = 0.4f;

    public bool Sleeping;

    protected override void Build() => Table.Add(new GameBall(Position, R) { IsBig = true, Sleeping = Sleeping });
}
