namespace TinAndThread;

/// <summary>Plays what has its own time in the scene, and waits for its end.</summary>
public sealed class TutorialTimelineRunner : TutorialStepRunner
{
    TimelineDirector? director;

    public override void Start(TutorialStepData stepData)
    {
        base.Start(stepData);
        var name = ((TutorialTimelineStepData)stepData).timelineName;
        director = World.Current.Scenes.Find(name)?.GetInChildren<TimelineDirector>();
        if (director is null)
        {
            GiveUp($"there is no timeline {name}.");
            return;
        }
        director.Stopped += End;
        director.Play();
    }

    public override void End()
    {
        if (director is not null) director.Stopped -= End;
        director = null;
        base.End();
    }
}
