namespace TinAndThread;

/// <summary>Takes part in the cut-in before an ultimate.</summary>
public interface IUltimateSkillCinematicListener
{
    void OnUltimateSkillCinematicStart(float fadeAnimDuration);
    void OnUltimateSkillCinematicEndAnimationStart(float fadeAnimDuration);
    void OnUltimateSkillCinematicEnd();
}
