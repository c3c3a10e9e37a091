using System.Collections;
using System.Numerics;

namespace TinAndThread;

/// <summary>Plays a film: builds the set of each shot, lets everything happen at its time, and closes the light between two shots.</summary>
public sealed class FilmStage(FilmData film) : TimelineDirector
{
    const float Cut = 0.28f;
    static readonly Vector2 size = Canvas.ReferenceSize;

    public required FilmCaption caption;
    public required FilmLight light;
    public required Button skip;

    readonly Camera camera = new() { LeastWidth = size.X, Background = FilmLight.Night };
    FilmSet? set;

    protected override void OnCreated() => Object.Add(new SceneObject("Camera", new Transform { Position = size / 2 }, camera));

    public override void Play() => StartRoutine(Run());

    /// <summary>Who talks over the last picture has left it, so that nobody is seen twice.</summary>
    protected override void OnFrame()
    {
        if (PopupManager.GetInstance()?.CurrentDialogRunner.OrNull() is { } dialog && dialog.IsDialogRunning()) set?.Hide(dialog.TakesPart);
    }

    public override void Stop()
    {
        StopRoutines();
        caption.Clear();
        base.Stop();
    }

    IEnumerator Run()
    {
        var next = film.shots.Count > 0 ? new FilmSet(film.shots[0]) : null;
        for (var i = 0; i < film.shots.Count; i++)
        {
            set = next!;
            Object.Add(set.Object);
            Begin(film.shots[i]);
            // What comes next is painted meanwhile.
            var isNextPainted = i + 1 == film.shots.Count;
            if (!isNextPainted) (next = new FilmSet(film.shots[i + 1])).PaintAhead(ScaleOf(film.shots[i + 1]), () => isNextPainted = true);
            Tween.Value(1, 0, Cut, value => light.Closed = value).Of(Object);
            yield return StartRoutine(Run(film.shots[i]));
            if (film.shots[i].stays) break;
            // Rather a longer look than a dark screen.
            while (!isNextPainted) yield return null;
            yield return Tween.Value(0, 1, Cut, value => light.Closed = value).Of(Object);
            caption.Clear();
            set.Object.DestroyNow();
        }
        Stop();
    }

    void Begin(FilmShot shot)
    {
        (camera.Transform.Position, camera.Height, camera.LeastWidth, camera.Zoom, camera.Shake) = (size / 2, size.Y, size.X, 1, default);
        (light.Middle, light.Radius, light.Dark) = (size / 2, size.X, 0);
        foreach (var cue in shot.cues.Where(cue => cue.at == 0 && cue.seconds == 0)) Rest(cue);
        camera.Focus = camera.Transform.Position;
    }

    float ScaleOf(FilmShot shot) => Math.Min(camera.Area.Height / size.Y, camera.Area.Width / size.X) * (shot.cues.FindLast(static cue => cue is { at: 0, seconds: 0, zoom: not null })?.zoom ?? 1);

    /// <summary>How the shot is framed from its beginning. Later the camera only goes nearer, and back.</summary>
    void Rest(FilmCue cue)
    {
        var zoom = cue.zoom ?? size.Y / camera.Height;
        (camera.Height, camera.LeastWidth) = (size.Y / zoom, size.X / zoom);
        var room = size / 2 / zoom;
        camera.Transform.Position = Vector2.Clamp(cue.view ?? camera.Transform.Position, room, size - room);
    }

    IEnumerator Run(FilmShot shot)
    {
        var start = Clock.Time;
        foreach (var cue in shot.cues.OrderBy(cue => cue.at))
        {
            while (Clock.Time - start < cue.at) yield return null;
            Do(cue);
        }
        while (Clock.Time - start < shot.seconds) yield return null;
    }

    void Do(FilmCue cue)
    {
        if (cue.sound is { } sound) SoundManager.GetInstance()?.PlayMenuSound(new MenuSound { clip = sound });
        if (cue.music is { } music) SoundManager.GetInstance()?.PlayMusic(music);
        if (cue.takesPicture) StoryPicture.Take(caption.Object, skip.Object);
        MoveLight(cue);
        if (cue.at > 0 || cue.seconds > 0) MoveCamera(cue);
        var actors = set!.Find(cue.who);
        foreach (var actor in actors) actor.Do(cue);
        if (cue.words == "") return;
        caption.Say(actors.FirstOrDefault()?.NameKey, cue.words);
        actors.FirstOrDefault()?.Speak(TextProvider.GetText(cue.words).Length);
    }

    void MoveLight(FilmCue cue)
    {
        if (cue.light is null && cue.reach is null && cue.dark is null) return;
        var (middle, reach, dark) = (light.Middle, light.Radius, light.Dark);
        Over(cue.seconds, done =>
        {
            light.Middle = Vector2.Lerp(middle, cue.light ?? middle, done);
            light.Radius = float.Lerp(reach, cue.reach ?? reach, done);
            light.Dark = float.Lerp(dark, cue.dark ?? dark, done);
        });
    }

    void MoveCamera(FilmCue cue)
    {
        if (cue.view is null && cue.zoom is null) return;
        var (rest, resting) = (camera.Transform.Position, size.Y / camera.Height);
        var (zoom, shake) = (camera.Zoom, camera.Shake);
        var nearer = Math.Max(1, (cue.zoom ?? resting * zoom) / resting);
        var room = size / 2 / resting * (1 - 1 / nearer);
        var view = Vector2.Clamp(cue.view ?? rest, rest - room, rest + room);
        Over(cue.seconds, done => (camera.Zoom, camera.Shake) = (float.Lerp(zoom, nearer, done), Vector2.Lerp(shake, (rest - view) * nearer, done)));
    }

    void Over(float seconds, Action<float> apply)
    {
        if (seconds <= 0) apply(1);
        else Tween.Start(seconds, apply).Ease(Easing.InOut).Of(set!.Object);
    }
}
