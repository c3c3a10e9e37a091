namespace TinAndThread;

/// <summary>Keeps a visual at a place of its source's body.</summary>
public sealed class SkillFxBoneLinker : Component
{
    public string boneName = "";

    protected override void OnStarted() => SkillFx.LinkToSkeletonBone(Object, Get<SkillFx>()?.GetSourceUnit()?.GetSkeleton(), boneName);
}
