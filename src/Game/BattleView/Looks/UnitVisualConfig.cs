namespace TinAndThread;

/// <summary>The look of a unit, in battles and in menus.</summary>
public partial class UnitVisualConfig : Component
{
    public FeedbackPlayer? introFb, victoryFb, stopVictoryFb;

    /// <summary>Answers once, also without an intro.</summary>
    public void PlayIntroFeedback(Action onComplete)
    {
        if (introFb is null)
        {
            onComplete();
            return;
        }
        introFb.Completed += onComplete;
        introFb.Play();
    }

    public void PlayVictoryFeedback() => victoryFb?.Play();
    public void StopVictoryFeedback() => stopVictoryFb?.Play();
}

public sealed record UnitVisualConfigAssetReference(string id) : ComponentReference<UnitVisualConfig>(id);
