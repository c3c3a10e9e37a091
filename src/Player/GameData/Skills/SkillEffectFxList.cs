/*
 * Groups the visuals of one effect so that they load and unload together; the list counts as
 * preloaded once each entry does, and an empty list does at once.
 */
namespace TinAndThread;

public enum SkillEffectFxTarget { launcher, target }

public sealed class SkillEffectFxWithTarget : PreloadedTemplate<SkillEffectFxComponentReference>
{
    public SkillEffectFxTarget target;
}

/// <summary>The visuals of one effect.</summary>
public sealed class SkillEffectFxList
{
    public List<SkillEffectFxWithTarget> fxList = [];

    public void PreloadFx() => fxList.ForEach(fx => fx.PreloadFx());
    public void UnloadFx() => fxList.ForEach(fx => fx.UnloadFx());
    public bool isFXPreloaded() => fxList.TrueForAll(fx => fx.IsPreloaded);
}
