namespace TinAndThread;

/// <summary>Plays the motions that a figure's template allows, by name.</summary>
public sealed class SkeletalGraphicUpdater : Component
{
    public string[] animationName = [];
    public required Figure skeletonGraphic;

    public bool ContainsAnimation(string s) => animationName.Contains(s);
    public void SetAnimationOnce(string animation) => SetAnimation(animation, false);
    public void SetAnimationLoop(string animation) => SetAnimation(animation, true);

    public void SetAnimation(string animation, bool loop)
    {
        if (ContainsAnimation(animation) && MotionLibrary.Find(animation) is { } motion) skeletonGraphic.Play(motion.Looping(loop));
        else Log.Error($"No animation {animation} found in skeleton");
    }
}

/// <summary>Lets a figure appear with one motion and go on with another.</summary>
public sealed class SkeletalAnimationTransition : Component
{
    public Figure? anim;
    public string appear = "", idle = "";

    protected override void OnCreated()
    {
        if (anim is null || MotionLibrary.Find(appear) is not { } first) return;
        anim.Motion.Ended += Continue;
        anim.Play(first.Looping(false));
    }

    void Continue(Clip ended)
    {
        anim!.Motion.Ended -= Continue;
        if (MotionLibrary.Find(idle) is { } next) anim.Play(next.Looping(true));
    }
}
