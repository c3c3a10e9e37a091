namespace TinAndThread;

public enum SkillFxTarget { launcher, target, launcher_team, target_team, world }

/// <summary>One visual of a skill: which, where, and how long after the skill begins.</summary>
public sealed class SkillFxWithTarget : PreloadedTemplate<SkillFxComponentReference>
{
    public SkillFxTarget target;
    public float delay;
}

/// <summary>A visual that whoever plays it places.</summary>
public sealed class SkillFxWithoutTarget : PreloadedTemplate<SkillFxComponentReference>;

/// <summary>The visuals of one skill.</summary>
public sealed class SkillFxData
{
    public List<SkillFxWithTarget> skillFxList = [];

    public void PreloadFx() => skillFxList.ForEach(fx => fx.PreloadFx());
    public void UnloadFx() => skillFxList.ForEach(fx => fx.UnloadFx());
    public bool isFXPreloaded() => skillFxList.TrueForAll(fx => fx.IsPreloaded);
}
