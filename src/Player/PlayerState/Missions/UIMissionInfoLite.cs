namespace TinAndThread;

/// <summary>How far a step of a mission is.</summary>
public class UIMissionInfoLite(MissionData mission, MissionData.Step step, long currentValue, long goal)
{
    public MissionData mission = mission;
    public MissionData.Step step = step;
    public long currentValue = currentValue;
    public long goal = goal;

    public bool Completed => currentValue >= goal;
}
