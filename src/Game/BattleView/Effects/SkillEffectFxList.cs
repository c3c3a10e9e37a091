namespace TinAndThread;

public enum SkillEffectFxTarget { launcher, target }

public sealed partial class SkillEffectFxWithTarget
{
    public SkillEffectFxTarget target;
    public SkillEffectFxComponentReference prefabRef = null!;
}

/// <summary>The visuals of one effect.</summary>
public sealed partial class SkillEffectFxList
{
    public List<SkillEffectFxWithTarget> fxList = [];
}
