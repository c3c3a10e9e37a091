namespace Engine;

/// <summary>Steps everything that moves by itself, in the order in which it came.</summary>
sealed class MotionSystem
{
    static readonly GameLocal<MotionSystem> local = new(() => new MotionSystem());

    readonly List<IMoving> moving = [];
    readonly List<Action> next = [];

    MotionSystem() => World.Current.Every(FramePhase.Motion, Step);

    public static MotionSystem Current => local.Value;

    public void Add(IMoving component)
    {
        if (!moving.Contains(component)) moving.Add(component);
    }

    /// <summary>Calls back with the next motion step, whatever happens to the caller until then.</summary>
    public void Next(Action action) => next.Add(action);

    void Step()
    {
        if (next.Count > 0) CallBack();
        var count = moving.Count;
        var gone = false;
        for (var i = 0; i < count; i++)
            if (moving[i].IsRunning) Move(moving[i]);
            else gone = true;
        if (gone) moving.RemoveAll(static component => !component.IsRunning);
    }

    void CallBack()
    {
        var due = next.ToArray();
        next.Clear();
        foreach (var action in due) World.Current.Guard(action, "motion");
    }

    static void Move(IMoving component)
    {
        try { component.Move(); }
        catch (Exception fault) { Log.Error(fault, component.ToString()!); }
    }
}
