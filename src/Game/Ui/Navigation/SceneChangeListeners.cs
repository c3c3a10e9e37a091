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

    public IEnumerator Invoke()
    {
        foreach (var callback in callbacks.ToArray()) callback();
        foreach (var routine in routines.ToArray()) yield return routine();
    }
}
