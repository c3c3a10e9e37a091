namespace TinAndThread;

/// <summary>Begins to move a little later, so that neighbours don't move alike.</summary>
public sealed class RandomEnableAnimator : Component
{
    static readonly MinMaxRange delay = new(1, 3.5f);

    protected override void OnStarted()
    {
        if (Get<Animator>() is not { } am) return;
        am.IsEnabled = false;
        After(delay.GetRandomFloat(), () => am.IsEnabled = true);
    }
}
