/*
 * Holds the root objects of one scene and searches through them.
 */
namespace Engine;

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name => name;
    public bool IsLoaded { get; internal set; } = true;
    public List<SceneObject> Roots { get; } = [];

    public IEnumerable<T> All<T>(bool alsoInactive = false) where T : class => Roots.SelectMany(root => root.All<T>(alsoInactive));

    /// <summary>
    /// Depth first: a root's own name, then what its Find gives, then the next root; null without a
    /// match.
    /// </summary>
    public SceneObject? Find(string name)
    {
        foreach (var root in Roots)
            if (root.Name == name) return root;
            else if (root.Find(name) is { } found) return found;
        return null;
    }
}
