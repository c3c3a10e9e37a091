using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Engine;

/// <summary>What an object does. Override only the callbacks that are needed: the others cost nothing.</summary>
public abstract class Component
{
    bool isEnabled = true, isCreated, isRunning, isWaking;
    List<Routine>? routines;
    Action? atRest, atDeath;

    public SceneObject Object { get; private set; } = null!;
    public Transform Transform => Object.Transform;
    public bool IsDestroyed { get; private set; }
    internal bool IsStarted { get; set; }

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            if (isCreated) RefreshActive();
        }
    }

    /// <summary>In a scene, enabled, and no parent inactive: it gets its frame steps.</summary>
    public bool IsRunning => isRunning;

    protected static Clock Clock => World.Current.Clock;

    /// <summary>Once, as soon as the object stands in a scene; its whole tree exists, but is not started.</summary>
    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    /// <summary>Once, before the first frame step.</summary>
    protected virtual void OnStarted() { }
    protected virtual void OnFrame() { }
    /// <summary>After all frame steps, routines and motion.</summary>
    protected virtual void OnLateFrame() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>Runs the part up to the first wait now and the rest frame by frame, until this component stops running.</summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        if (!isRunning)
        {
            Log.Warning($"{this} is not active: a routine was not started.");
            routine.Stop();
            return routine;
        }
        (routines ??= []).Add(routine);
        routine.Begin();
        return routine;
    }

    /// <summary>Something that was started here hasn't come to its end.</summary>
    protected bool HasRoutines => routines is { Count: > 0 };

    public void StopRoutines()
    {
        if (routines is null) return;
        foreach (var routine in routines.ToArray()) routine.Stop();
    }

    /// <summary>Calls once after so many scaled seconds.</summary>
    public Routine After(float seconds, Action action) => StartRoutine(Delayed(seconds, action));

    /// <summary>Calls again and again, first after the given delay.</summary>
    public Routine Repeat(float delay, float interval, Action action) => StartRoutine(Repeated(delay, interval, action));

    /// <summary>Calls when what begins now has to end: begun in OnEnabled, as soon as this component ceases to run; else when it is destroyed.</summary>
    public void AtEnd(Action end)
    {
        if (IsDestroyed) end();
        else if (isWaking) atRest += end;
        else atDeath += end;
    }

    static IEnumerator Delayed(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    static IEnumerator Repeated(float delay, float interval, Action action)
    {
        yield return Wait.Seconds(delay);
        while (true)
        {
            action();
            yield return Wait.Seconds(interval);
        }
    }

    public T? Get<T>() where T : class => Object.Get<T>();

    public void Destroy() => World.Current.Life.ToDestroy(this);

    /// <summary>Lets components stand where a layout expects objects.</summary>
    [return: NotNullIfNotNull(nameof(component))]
    public static implicit operator SceneObject?(Component? component) => component?.Object;

    public override string ToString() => $"{GetType().Name} on {Object?.ToString() ?? "nothing"}";

    internal void Attach(SceneObject owner)
    {
        Object = owner;
        OnAttached();
    }

    /// <summary>When added to its object, before any scene; for parts that belong together.</summary>
    protected virtual void OnAttached() { }

    internal void Create()
    {
        if (isCreated) return;
        isCreated = true;
        World.Current.Guard(OnCreated, this);
    }

    internal void RefreshActive()
    {
        var run = isCreated && !IsDestroyed && isEnabled && Object.IsActiveInTree;
        if (run == isRunning) return;
        isRunning = run;
        if (run)
        {
            World.Current.Life.Add(this);
            isWaking = true;
            World.Current.Guard(OnEnabled, this);
            isWaking = false;
        }
        else
        {
            StopRoutines();
            Finish(ref atRest);
            World.Current.Guard(OnDisabled, this);
        }
    }

    internal void End()
    {
        if (IsDestroyed) return;
        isEnabled = false;
        if (isRunning) RefreshActive();
        IsDestroyed = true;
        Finish(ref atDeath);
        if (isCreated) World.Current.Guard(OnDestroyed, this);
    }

    void Finish(ref Action? ends)
    {
        if (ends is null) return;
        var due = ends;
        ends = null;
        World.Current.Guard(due, this);
    }

    internal void Ended(Routine routine) => routines?.Remove(routine);

    internal void RunStarted() => OnStarted();
    internal void RunFrame() => OnFrame();
    internal void RunLateFrame() => OnLateFrame();

    internal static (bool Frame, bool Late) Needs(Type type) =>
        (Overrides(type, nameof(OnFrame)), Overrides(type, nameof(OnLateFrame)));

    static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}

public static class Existence
{
    /// <summary>The one question to ask a kept reference: is it there and not destroyed?</summary>
    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false, Object.IsDestroyed: false };
    public static bool Exists([NotNullWhen(true)] this SceneObject? thing) => thing is { IsDestroyed: false };

    /// <summary>The reference itself, or null once it is destroyed, for use with ?. and ??.</summary>
    public static T? OrNull<T>(this T? component) where T : Component => component.Exists() ? component : null;
}
