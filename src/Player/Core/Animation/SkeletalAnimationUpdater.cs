namespace TinAndThread;

/// <summary>Switches a figure's motion by number, and may chain another one to its end.</summary>
public sealed class SkeletalAnimationUpdater : Component
{
    const int None = -1;

    public string[] animationName = [];
    public int animationId;
    public Figure? skeletonAnimation;
    int previousAnimationId, nextAnimationId = None;
    bool nextAnimationLoop;

    public void SetAnimationId(int id) => animationId = id;
    public void SetNextAnimationId(int nextId) => nextAnimationId = nextId;
    public void SetNextAnimationLoop(bool nextLoop) => nextAnimationLoop = nextLoop;

    protected override void OnStarted() => previousAnimationId = animationId;

    protected override void OnFrame()
    {
        if (animationId == previousAnimationId) return;
        previousAnimationId = animationId;
        if (skeletonAnimation is not { } figure) return;
        if (Find(animationId) is not { } motion)
        {
            figure.ResetMotion();
            return;
        }
        var hasNext = Find(nextAnimationId) is not null;
        figure.Play(hasNext ? motion.Looping(false) : motion);
        if (hasNext) figure.Motion.Ended += PlayNext;
    }

    void PlayNext(Clip ended)
    {
        var figure = skeletonAnimation!;
        figure.Motion.Ended -= PlayNext;
        if (Find(nextAnimationId) is not { } next) return;
        figure.Play(next.Looping(nextAnimationLoop));
        previousAnimationId = animationId = nextAnimationId;
        (nextAnimationId, nextAnimationLoop) = (None, false);
    }

    /// <summary>Names come from content: an unknown one is no motion.</summary>
    Clip? Find(int id) => id >= 0 && id < animationName.Length ? MotionLibrary.Find(animationName[id]) : null;
}
