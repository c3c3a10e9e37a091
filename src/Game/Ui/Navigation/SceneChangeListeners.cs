using System.Collections;

namespace TinAndThread;

/// <summary>What screens do before their scene is left, mostly giving back what they loaded. Routines run to their end first.</summary>
public sealed class SceneChangeListeners
{
    readonly List<Action> callbacks = [];
    readonly List<Func<IEnumerator>> routines = [];

    public void Add(Action callback) => callbacks.Add(callback);
    public void Add(Func<IEnumerator> routine) => routines.Add(routine);
    public void Remove(Action callback) => callbacks.Remove(callback);
    public void Remove(Func<IEnumerator> routine) => routines.Remove(routine);

    /// <summary>Each runs by itself, so that a fault in one holds up neither the others nor the change of scene.</summary>
    public IEnumerator Invoke(Component runner)
    {
        foreach (var callback in callbacks.ToArray()) runner.StartRoutine(Once(callback));
        foreach (var routine in routines.ToArray()) yield return runner.StartRoutine(routine());
    }

    static IEnumerator Once(Action callback)
    {
        callback();
        yield break;
    }
}
