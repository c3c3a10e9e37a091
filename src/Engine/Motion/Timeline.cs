using System.Collections;

namespace Engine;

/// <summary>
/// What happens when: clips on targets, values over time and calls.
/// <c>new Timeline { { 0, Shake }, { 0.2f, popup, appear }, { 0.5f, 1, t => bar.Fill = t } }</c>
/// </summary>
public sealed class Timeline : IEnumerable
{
    readonly List<Cue> cues = [];

    /// <summary>The end of the last cue, or later when set so.</summary>
    public float Duration { get; set; }

    public void Add(float at, Action call) => Add(new Cue(at, 0, _ => call()));

    /// <summary>Gives the progress from 0 to 1, both included.</summary>
    public void Add(float at, float duration, Action<float> apply) => Add(new Cue(at, duration, apply));

    public void Add(float at, SceneObject target, Clip clip) => Add(at, new ObjectChannels(target), clip);

    public void Add(float at, IAnimated target, Clip clip)
    {
        var player = new ClipPlayer(target);
        Add(new Cue(at, clip.Length, t =>
        {
            if (!player.IsPlaying) player.Play(clip);
            player.Step(t * clip.Length - player.Time);
        }));
    }

    /// <summary>Plays what lies between two moments; every cue is called at its end at the latest.</summary>
    internal void Play(float since, float until)
    {
        foreach (var cue in cues)
            if (cue.At <= until && cue.At + cue.Duration > since)
                cue.Apply(cue.Duration > 0 ? Math.Min(1, (until - cue.At) / cue.Duration) : 1);
    }

    void Add(Cue cue)
    {
        cues.Add(cue);
        Duration = Math.Max(Duration, cue.At + cue.Duration);
    }

    IEnumerator IEnumerable.GetEnumerator() => cues.GetEnumerator();

    readonly record struct Cue(float At, float Duration, Action<float> Apply);
}
