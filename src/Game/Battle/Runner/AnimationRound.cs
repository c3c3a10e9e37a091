namespace TinAndThread;

/// <summary>
/// Several animations that run side by side; when the last one has ended, the battle goes on, once.
/// All are counted before any may end it, and each counts only once however often it reports.
/// </summary>
public sealed class AnimationRound(Action goOn)
{
    readonly List<Part> running = [];
    bool isStarted, isOver;

    public int Count => running.Count;
    public IEnumerable<string> Names => running.Select(part => part.Name);

    /// <summary>What it returns reports the end of the animation.</summary>
    public Action Add(string name)
    {
        var part = new Part(name);
        running.Add(part);
        return () =>
        {
            if (running.Remove(part)) GoOnWhenDone();
        };
    }

    /// <summary>All have been added.</summary>
    public void Start()
    {
        isStarted = true;
        GoOnWhenDone();
    }

    /// <summary>Goes on without those that still run.</summary>
    public void Finish()
    {
        running.Clear();
        Start();
    }

    /// <summary>The battle goes another way: nothing follows.</summary>
    public void Cancel() => isOver = true;

    void GoOnWhenDone()
    {
        if (!isStarted || isOver || running.Count > 0) return;
        isOver = true;
        goOn();
    }

    sealed class Part(string name)
    {
        public string Name => name;
    }
}
