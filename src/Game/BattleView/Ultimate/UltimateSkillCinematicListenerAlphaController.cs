namespace TinAndThread;

/// <summary>Lets a decoration fade while the picture darkens.</summary>
public sealed class UltimateSkillCinematicListenerAlphaController : Component, IUltimateSkillCinematicListener
{
    float alpha = 1, animTime, currentTime;
    bool reverseAnim;

    public void OnUltimateSkillCinematicStart(float fadeAnimDuration) => Begin(fadeAnimDuration, isComingBack: false);
    public void OnUltimateSkillCinematicEndAnimationStart(float fadeAnimDuration) => Begin(fadeAnimDuration, isComingBack: true);
    public void OnUltimateSkillCinematicEnd() => Show(1, 0);

    protected override void OnStarted()
    {
        BattleRunner.instance?.ultimateSkillCinematicController.OrNull()?.AddUltimateSkillCinematicListener(this);
        Show(alpha, 0);
    }

    protected override void OnFrame()
    {
        if (animTime <= 0) return;
        currentTime += Clock.UnscaledDelta;
        var share = Math.Min(1, currentTime / animTime);
        Show(reverseAnim ? share : 1 - share, share < 1 ? animTime : 0);
    }

    protected override void OnDestroyed() => BattleRunner.instance?.ultimateSkillCinematicController.OrNull()?.RemoveUltimateSkillCinematicListener(this);

    void Begin(float duration, bool isComingBack) => (animTime, currentTime, reverseAnim) = (duration, 0, isComingBack);

    void Show(float newAlpha, float timeLeft)
    {
        (alpha, animTime) = (newAlpha, timeLeft);
        foreach (var renderer in Object.All<Renderer>())
        {
            if (renderer.Material == Material.Plain) renderer.Material = new Material();
            renderer.Material.Opacity = alpha;
        }
    }
}
