using System.Collections;

namespace TinAndThread;

/// <summary>
/// Plays the actions of a cinematic one after the other over its background, and goes back to where the player came from.
/// The player may leave it at any moment.
/// </summary>
public sealed partial class CinematicManager : Singleton<CinematicManager>, ISceneStage<CinematicConfig>, IBackTarget
{
    public required VideoOverlay video;
    CinematicConfig? cinematicConfig;
    SceneLoad? sceneAsyncLoadHandler;
    TimelineDirector? director;
    int currentAction = -1;

    public void Launch(CinematicConfig cinematicConfig) => StartRoutine(LoadCinematicSceneAsync(cinematicConfig));

    /// <summary>The back key skips it too.</summary>
    public void OnReturnButton() => Skip();

    public void Skip()
    {
        if (cinematicConfig is null) return;
        PopupManager.GetInstance()?.CurrentDialogRunner.OrNull()?.Clear();
        End();
    }

    IEnumerator LoadCinematicSceneAsync(CinematicConfig config)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.AddHistory(new NavigationLayerData(SceneType.CINEMATIC, ScreenType.NOTHING));
        (cinematicConfig, currentAction) = (config, -1);
        var film = config.cinematicData;
        film.Load();
        if (film.GetSceneReference() is { } background && World.Current.Scenes.Has(background.id))
        {
            sceneAsyncLoadHandler = World.Current.Scenes.Load(background.id, additive: true);
            yield return sceneAsyncLoadHandler;
            // The camera of a battle's ground rests until it is wanted.
            foreach (var camera in sceneAsyncLoadHandler.Scene!.All<Camera>(alsoInactive: true)) camera.Object.IsActive = true;
            light.Closed = 0;
        }
        SoundManager.GetInstance()?.PlayMusic(film.GetMusicConfigReference());
        scenes.FadeOut();
        while (scenes.IsFadingInOrActive) yield return null;
        LaunchNextAction();
    }

    void LaunchNextAction()
    {
        if (cinematicConfig is not { cinematicData.cinematicActions: var actions }) return;
        // Those that take no time follow each other in this frame.
        while (++currentAction < actions.Count)
            if (Start(actions[currentAction])) return;
        End();
    }

    /// <summary>False for what is over at once; what is missing is left out.</summary>
    bool Start(CinematicAction action)
    {
        switch (action.cinematicType)
        {
            case CinematicActionType.DIALOG when action.dialogSequence is not null && PopupManager.GetInstance() is { } popups:
                // A talk has such a button of its own, and it is for all of the film.
                skip.Object.IsActive = false;
                popups.LaunchDialog(action.dialogSequence, (line, lines, status) =>
                {
                    if (!DialogRunner.IsOver(line, lines, status)) return;
                    skip.Object.IsActive = true;
                    LaunchNextAction();
                });
                if (popups.CurrentDialogRunner is { } talk) talk.SkipAll = Skip;
                return true;
            case CinematicActionType.BACKGROUND_ANIMATION when World.Current.Scenes.Find(action.nodeName)?.GetInChildren<Figure>() is { } figure && (action is { animationName: "", animationLoop: true } || MotionLibrary.Find(action.animationName) is not null):
                figure.Waiting = action.animationLoop ? action.animationName : "";
                if (!action.animationLoop) figure.Play(action.animationName);
                return false;
            case CinematicActionType.TIMELINE when FindDirector(action) is { } found:
                director = found;
                found.Stopped += LaunchNextAction;
                if (action.autoStart) found.Play();
                return true;
            case CinematicActionType.DELAY:
                StartRoutine(WaitTime(action.delayTime));
                return true;
            case CinematicActionType.SOUND:
                if (action.soundToPlay?.GetMenuSound() is { } sound) SoundManager.GetInstance()?.PlayMenuSound(sound);
                return false;
            case CinematicActionType.VIDEO when action.videoref?.GetVideoClip() is { } clip:
                video.Object.IsActive = true;
                video.PlayVideo(clip, () =>
                {
                    video.Object.IsActive = false;
                    LaunchNextAction();
                });
                return true;
            default:
                Log.Error($"A cinematic leaves out its part {currentAction + 1} ({action.cinematicType}): what it needs is missing.");
                return false;
        }
    }

    TimelineDirector? FindDirector(CinematicAction action)
    {
        if (action.film is not { } film) return World.Current.Scenes.Find(action.timelineName)?.GetInChildren<TimelineDirector>();
        var stage = new FilmStage(film) { caption = caption, light = light, skip = skip };
        World.Current.Scenes.Place(new SceneObject("Film", stage));
        return stage;
    }

    IEnumerator WaitTime(float seconds)
    {
        yield return Wait.Seconds(seconds);
        LaunchNextAction();
    }

    /// <summary>The way back begins before whoever asked for the cinematic hears of its end.</summary>
    void End()
    {
        var ended = cinematicConfig;
        cinematicConfig = null;
        StopRoutines();
        ended?.cinematicData.Release();
        SceneFieldManager.GetInstance()!.NavigationGoBack();
        ended?.callback?.Invoke();
    }

    protected override void OnDestroyed()
    {
        if (sceneAsyncLoadHandler?.Scene is { } background) World.Current.Scenes.Unload(background);
    }
}
