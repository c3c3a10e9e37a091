namespace Engine;

/// <summary>
/// Plays a timeline and says when it is over. Each Play is answered by exactly one completion, never before Play
/// has returned, and also when the object goes away meanwhile; only Stop ends it without an answer.
/// </summary>
public sealed class FeedbackPlayer(Timeline? timeline = null) : MovingComponent
{
    float time = -1;

    public Timeline Timeline { get; set; } = timeline ?? [];
    public bool IsPlaying { get; private set; }
    public float TotalDuration => Timeline.Duration;

    /// <summary>Goes on while the game stands still.</summary>
    public bool IsUnscaled { get; set; }

    public event Action? Completed;

    public void Play()
    {
        // The run that this one cuts short still owes its answer, and so does one that can never run.
        if (IsPlaying || !IsRunning) MotionSystem.Current.Next(Complete);
        IsPlaying = IsRunning;
        time = -1;
    }

    public void Stop() => IsPlaying = false;

    protected override void OnMotion()
    {
        if (!IsPlaying) return;
        var since = time;
        time = Math.Max(0, time) + (since < 0 ? 0 : IsUnscaled ? Clock.UnscaledDelta : Clock.Delta);
        try { Timeline.Play(since, time); }
        finally
        {
            if (IsPlaying && time >= TotalDuration) Finish();
        }
    }

    protected override void OnDisabled()
    {
        if (IsPlaying) Finish();
    }

    void Finish()
    {
        IsPlaying = false;
        Complete();
    }

    void Complete() => Completed?.Invoke();
}
