namespace TinAndThread;

public enum SkillFxTarget { launcher, target, launcher_team, target_team, world }

/// <summary>One visual of a skill: which, where, and how long after the skill begins.</summary>
public sealed partial class SkillFxWithTarget : PreloadedTemplate<SkillFx>
{
    public SkillFxTarget target;
    public SkillFxComponentReference prefabRef = null!;
    public float delay;

    protected override void Load(AddressableAssetManager assets, AddressableAssetInstantiateCallback<SkillFx> callback) => assets.PreloadSkillFxAsync(prefabRef, callback);
    protected override void Release(AddressableAssetManager assets) => assets.ReleaseSkillFx(prefabRef);
}

/// <summary>The visuals of one skill.</summary>
public sealed partial class SkillFxData
{
    public List<SkillFxWithTarget> skillFxList = [];

    public void PreloadFx() => skillFxList.ForEach(fx => fx.PreloadFx());
    public void UnloadFx() => skillFxList.ForEach(fx => fx.UnloadFx());
    public bool isFXPreloaded() => skillFxList.TrueForAll(fx => fx.IsPreloaded);
}
