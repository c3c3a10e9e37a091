namespace TinAndThread;

/// <summary>Lets a part of a visual say when its effects come.</summary>
public sealed class SkillEffectSkeletonEventForwarder : Component
{
    public SkillFx? parentSkillFx;

    protected override void OnStarted()
    {
        if (Get<Animator>() is { } animator) animator.Happened += happened => parentSkillFx.OrNull()?.HandleSkeletonEvent(happened);
    }
}
