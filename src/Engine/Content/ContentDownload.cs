namespace Engine;

/// <summary>A download that runs beside the game, which looks at it once a frame.</summary>
public sealed class ContentDownload : IWait
{
    readonly CancellationTokenSource cancelling = new();
    readonly Task running;
    long received;

    internal ContentDownload(long size, Func<ContentDownload, Task> run)
    {
        Size = size;
        running = Task.Run(() => run(this));
    }

    public long Size { get; }
    public long Received { get => Interlocked.Read(ref received); internal set => Interlocked.Exchange(ref received, value); }
    public float Progress => Size == 0 ? 1 : (float)((double)Received / Size);
    public bool IsDone => running.IsCompleted;

    /// <summary>Why it failed; none while it runs and after a success.</summary>
    public Exception? Fault => running.Exception?.InnerException ?? (running.IsCanceled ? new OperationCanceledException() : null);

    public void Cancel() => cancelling.Cancel();

    internal CancellationToken Cancelled => cancelling.Token;
}
