namespace TinAndThread;

/// <summary>The cut-in of ultimates.</summary>
public sealed partial class UltimateSkillCinematicController : Component
{
    public bool running;

    public void ForceStop() => running = false;
}
