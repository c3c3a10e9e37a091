namespace TinAndThread;

/// <summary>How far a pass was when its screen last showed it.</summary>
public sealed class SaveUIMissionInfo(int currentLevel, long lastGoal, UIMissionInfoLite? uIMissionInfo, long endTime)
{
    /// <summary>The goal before that of the current step.</summary>
    public long lastGoal = lastGoal;

    /// <summary>From 1.</summary>
    public int currentLevel = currentLevel;
    public UIMissionInfoLite? missionInfo = uIMissionInfo;

    /// <summary>Of the pass, in ticks.</summary>
    public long endTime = endTime;

    public bool IsActive() => TickSpan.Now < endTime;

    public void UpdateSave(int currentLevel, long lastGoal, UIMissionInfoLite uIMissionInfo)
    {
        this.lastGoal = lastGoal;
        UpdateSave(currentLevel, uIMissionInfo);
    }

    public void UpdateSave(int currentLevel, UIMissionInfoLite uIMissionInfo) => (this.currentLevel, missionInfo) = (currentLevel, uIMissionInfo);
}
