namespace TinAndThread;

public enum SkillFxTarget { launcher, target, launcher_team, target_team, world }

/// <summary>One visual of a skill: which, where, and how long after the skill begins.</summary>
public sealed partial class SkillFxWithTarget
{
    public SkillFxTarget target;
    public SkillFxComponentReference prefabRef = null!;
    public float delay;
}

/// <summary>The visuals of one skill.</summary>
public sealed partial class SkillFxData
{
    public List<SkillFxWithTarget> skillFxList = [];
}
