namespace TinAndThread;

/// <summary>What a counter of a mission list counts.</summary>
public sealed record MissionListStatusCriteria(int type, IReadOnlyList<int> parameters)
{
    public MissionListStatusCriteria(MissionData mission) : this((int)mission.stepType, mission.stepParams) { }

    public bool Equals(MissionListStatusCriteria? other) => other is not null && other.type == type && other.parameters.SequenceEqual(parameters);
    public override int GetHashCode() => parameters.Aggregate(type, HashCode.Combine);
}
