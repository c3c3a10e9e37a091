namespace Engine;

/// <summary>A load under way or finished. It always finishes, on a later frame than the request, with or without a result.</summary>
public sealed class AssetLoad<T> : IWait, IPendingLoad where T : class
{
    readonly Assets assets;
    readonly LoadedAsset entry;
    Action<AssetLoad<T>>? completed;
    bool isReleased;

    internal AssetLoad(Assets assets, LoadedAsset entry) => (this.assets, this.entry) = (assets, entry);

    public string Id => entry.Id;
    public bool IsDone { get; private set; }
    public T? Result => IsDone && !isReleased ? entry.Value as T : null;
    public bool Succeeded => IsDone && Result is not null;

    /// <summary>Called once; at once when the load is already done.</summary>
    public event Action<AssetLoad<T>> Completed
    {
        add { if (IsDone) value(this); else completed += value; }
        remove => completed -= value;
    }

    /// <summary>Gives the asset back; the last one to do so unloads it. Asking twice does nothing.</summary>
    public void Release()
    {
        if (isReleased) return;
        isReleased = true;
        assets.Release(entry);
    }

    void IPendingLoad.Await() => entry.Await();

    bool IPendingLoad.TryFinish()
    {
        if (!entry.IsReady) return false;
        IsDone = true;
        if (entry.Fault is { } fault && !isReleased) Log.Error($"{Id} could not be loaded: {fault.Message}");
        var callbacks = completed;
        completed = null;
        callbacks?.Invoke(this);
        return true;
    }
}

interface IPendingLoad
{
    bool TryFinish();
    void Await();
}

sealed class Errand(Task work, Action done) : IPendingLoad
{
    public void Await() => Task.WaitAny(work);

    public bool TryFinish()
    {
        if (!work.IsCompleted) return false;
        if (work.Exception?.InnerException is { } fault) Log.Error($"{fault}");
        done();
        return true;
    }
}

/// <summary>One asset in memory, shared by all who asked for it.</summary>
sealed class LoadedAsset(Type type, string id, Task<object?> loading)
{
    public Type Type => type;
    public string Id => id;
    public int References { get; set; }
    public bool IsReady => loading.IsCompleted;
    public void Await() => Task.WaitAny(loading);

    /// <summary>Also when it was still loading as the last one gave it back.</summary>
    public void Unload() => loading.ContinueWith(static done => (done.Result as IDisposable)?.Dispose(),
        CancellationToken.None, TaskContinuationOptions.OnlyOnRanToCompletion | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    public object? Value => loading.IsCompletedSuccessfully ? loading.Result : null;
    public Exception? Fault => loading.Exception?.InnerException;
}
