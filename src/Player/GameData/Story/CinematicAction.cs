namespace TinAndThread;

public enum CinematicActionType { DIALOG, BACKGROUND_ANIMATION, TIMELINE, DELAY, SOUND, VIDEO }

/// <summary>One step of a cinematic; each type reads its own fields.</summary>
public sealed class CinematicAction
{
    public CinematicActionType cinematicType;
    public DialogSequence? dialogSequence;
    public string nodeName = "";
    public string animationName = "";
    public bool animationLoop;
    public string timelineName = "";

    /// <summary>A timeline that toys play; it needs no name.</summary>
    public FilmData? film;

    /// <summary>Whether the timeline is started, or only waited for.</summary>
    public bool autoStart = true;
    public float delayTime;
    public MenuSoundRef? soundToPlay;
    public VideoRef? videoref;
}
