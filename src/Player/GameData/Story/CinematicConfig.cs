namespace TinAndThread;

/// <summary>A cinematic to play, and what to do after it.</summary>
public sealed class CinematicConfig(CinematicData cinematicData)
{
    public readonly CinematicData cinematicData = cinematicData;
    public Action? callback;
}
