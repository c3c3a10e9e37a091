namespace Engine;

/// <summary>Plays clips on one target, one after the other. It is stepped by its owner.</summary>
public sealed class ClipPlayer(IAnimated target)
{
    int[] channels = new int[8];
    float[] starts = new float[8];
    float seen;

    public Clip? Clip { get; private set; }
    public float Time { get; private set; }
    public float Speed { get; set; } = 1;
    public bool IsPlaying { get; private set; }

    public event Action<ClipEvent>? Happened;

    /// <summary>The clip has come to its end; not called when another one took its place.</summary>
    public event Action<Clip>? Ended;

    public void Play(Clip clip, float from = 0)
    {
        Clip = clip;
        (Time, seen, IsPlaying) = (from, -1, true);
        if (channels.Length < clip.Values.Count)
        {
            channels = new int[clip.Values.Count];
            starts = new float[clip.Values.Count];
        }
        for (var i = 0; i < clip.Values.Count; i++)
        {
            channels[i] = target.FindChannel(clip.Values[i].Channel);
            if (channels[i] != IAnimated.None) starts[i] = target[channels[i]];
        }
        if (clip.Words.Count > 0) target.BeginWords();
    }

    /// <summary>Another target takes the place of the last one, and nothing plays on it yet.</summary>
    public void BeginOn(IAnimated next) => (target, Clip, Time, IsPlaying) = (next, null, 0, false);

    /// <summary>Leaves the target as it is.</summary>
    public void Stop() => IsPlaying = false;

    public void Step(float seconds)
    {
        if (!IsPlaying || Clip is not { } clip) return;
        Time += seconds * Speed;
        while (clip.Loops && clip.Length > 0 && Time >= clip.Length)
        {
            Tell(clip, clip.Length);
            if (Clip != clip) return;
            Time -= clip.Length;
            seen = -1;
        }
        var hasEnded = !clip.Loops && Time >= clip.Length;
        if (hasEnded) Time = clip.Length;
        Apply(clip);
        if (hasEnded) IsPlaying = false;
        Tell(clip, Time);
        if (hasEnded && Clip == clip && !IsPlaying) Ended?.Invoke(clip);
    }

    /// <summary>The target takes on the first moment at once, not with the next step.</summary>
    public void Show()
    {
        if (Clip is { } clip) Apply(clip);
    }

    void Apply(Clip clip)
    {
        for (var i = 0; i < clip.Values.Count; i++)
            if (channels[i] != IAnimated.None) target[channels[i]] = clip.Values[i].At(Time, starts[i]);
        for (var i = 0; i < clip.Words.Count; i++)
        {
            var (from, to, progress) = clip.Words[i].At(Time);
            target.ShowWord(clip.Words[i].Channel, from, to, progress);
        }
    }

    void Tell(Clip clip, float until)
    {
        var since = seen;
        seen = until;
        for (var i = 0; i < clip.Events.Count && Clip == clip; i++)
            if (clip.Events[i].Time > since && clip.Events[i].Time <= until) Happened?.Invoke(clip.Events[i]);
    }
}
