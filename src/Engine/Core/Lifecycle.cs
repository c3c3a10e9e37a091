/*
 * Holds what one game has to start, step and destroy, and works through it when the phase methods
 * are called. A component that begins to run waits for Starts, then joins the frame and late lists
 * if its type overrides those callbacks. Lists can grow while they are walked, so entries leave
 * only after the loop.
 */
using System.Collections.Concurrent;

namespace Engine;

/// <summary>Calls the running components of one game, phase by phase, in the order in which they came.</summary>
sealed class Lifecycle(World world)
{
    static readonly ConcurrentDictionary<Type, (bool Frame, bool Late)> needs = new();

    readonly List<Component> starting = [], frame = [], late = [];
    readonly List<Routine> routines = [];
    readonly List<SceneObject> endingObjects = [];
    readonly List<Component> endingComponents = [];

    public void Add(Component component)
    {
        if (!component.IsStarted) starting.Add(component);
        else Join(component);
    }

    public void Add(Routine routine) => routines.Add(routine);
    public void ToDestroy(SceneObject thing) => endingObjects.Add(thing);
    public void ToDestroy(Component component) => endingComponents.Add(component);

    public void Starts()
    {
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            // A component switched off and on before its start is listed twice; the flag skips the
            // second entry. One not running is dropped here and added again once it runs.
            if (component.IsStarted || !component.IsRunning) continue;
            component.IsStarted = true;
            Join(component);
            Call(component, static c => c.RunStarted());
        }
        starting.Clear();
    }

    public void Steps() => Run(frame, static c => c.RunFrame());
    public void LateSteps() => Run(late, static c => c.RunLateFrame());

    public void Routines()
    {
        // Routines started meanwhile have already run up to their first wait.
        var count = routines.Count;
        for (var i = 0; i < count; i++) routines[i].Step();
        routines.RemoveAll(static routine => routine.IsDone);
    }

    public void Destroys()
    {
        // Reading Count each time includes what OnDestroyed callbacks queue meanwhile. A component
        // queued during the object loop waits for the next call.
        for (var i = 0; i < endingComponents.Count; i++) endingComponents[i].End();
        endingComponents.Clear();
        for (var i = 0; i < endingObjects.Count; i++) endingObjects[i].DestroyNow();
        endingObjects.Clear();
    }

    void Join(Component component)
    {
        var (steps, lateSteps) = needs.GetOrAdd(component.GetType(), Component.Needs);
        // A component that stopped and resumed before the sweep in Run is still listed.
        if (steps && !frame.Contains(component)) frame.Add(component);
        if (lateSteps && !late.Contains(component)) late.Add(component);
    }

    void Run(List<Component> list, Action<Component> call)
    {
        // Components that join during the pass get their first call in the next one.
        var count = list.Count;
        var gone = false;
        for (var i = 0; i < count; i++)
            if (list[i].IsRunning) Call(list[i], call);
            else gone = true;
        if (gone) list.RemoveAll(static component => !component.IsRunning);
    }

    void Call(Component component, Action<Component> call)
    {
        // One failing callback is logged and the others still run.
        try { call(component); }
        catch (Exception fault) { world.Write(LogLevel.Error, $"{component}: {fault}"); }
    }
}
