namespace TinAndThread;

/// <summary>A round hole in all the sand, from the start.</summary>
public sealed class ElLevelSandCutCircle : BaseElLevel
{
    public float Radius;

    public override void Settle() => Table.Cut(Position, Position, Radius);
}
