using BattleLib;

namespace TinAndThread;

/// <summary>Begins the figure's motion at a point of its own, so that copies side by side don't move in step.</summary>
public sealed class SkeletalRandomDelay : Component
{
    Clip? motion;
    float startingSecond;

    protected override void OnEnabled()
    {
        if (Get<Figure>() is not { } figure) return;
        if (motion is null && figure.Motion.Clip is { } playing) (motion, startingSecond) = (playing, RandomHelper.GetNextSingle() * playing.Length);
        if (motion is not null) figure.Play(motion, startingSecond);
    }
}
