using System.Collections;

namespace Engine;

/// <summary>
/// A thing in a scene: a place, components and children. A tree that is built but not yet placed in a scene sleeps;
/// once placed, all its components are created and enabled at once, and started before their first frame.
/// </summary>
public sealed class SceneObject : IEnumerable<SceneObject>
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool isActive = true;

    public SceneObject(string name = "", params ReadOnlySpan<Component> components) : this(name, new Transform(), components) { }

    public SceneObject(string name, Transform transform, params ReadOnlySpan<Component> components)
    {
        Name = name;
        Transform = transform;
        transform.Object = this;
        foreach (var component in components) Add(component);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Cameras choose by it what they show.</summary>
    public string Layer { get; set; } = "";
    public Transform Transform { get; }
    public SceneObject? Parent { get; private set; }
    public Scene? Scene { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The template that built this tree; a copy runs it again.</summary>
    public Template? Source { get; internal set; }

    /// <summary>In a scene, created and not destroyed.</summary>
    public bool IsLive { get; private set; }
    public bool IsDestroyed { get; private set; }

    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value) return;
            isActive = value;
            if (IsLive && (Parent?.IsActiveInTree ?? true)) RefreshActive();
            Parent?.Transform.OnChildrenChanged();
        }
    }

    /// <summary>Active itself and below active parents only.</summary>
    public bool IsActiveInTree => isActive && (Parent?.IsActiveInTree ?? true);

    /// <summary>A component that stands on an object of its own comes with that object, as a child.</summary>
    public T Add<T>(T component) where T : Component
    {
if (component.Object is not null)
        {
            Add(component.Object);
            return component;
        }
        component.Attach(this);
        components.Add(component);
        if (!IsLive) return component;
        component.Create();
        component.RefreshActive();
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public SceneObject Add(SceneObject child, int at = -1)
    {
        child.MoveTo(this, at);
        return child;
    }

    /// <summary>Puts this tree below another object, which may be in another scene. Its own coordinates stay as they are.</summary>
    public void MoveTo(SceneObject parent, int at = -1)
    {
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{this} cannot stand below itself.");
        Detach();
        Parent = parent;
        parent.children.Insert(at < 0 ? parent.children.Count : Math.Min(at, parent.children.Count), this);
        Placed(parent.Scene, parent.IsLive);
        parent.Transform.OnChildrenChanged();
    }

    internal void MoveTo(Scene scene)
    {
        Detach();
        scene.Roots.Add(this);
        Placed(scene, true);
    }

    /// <summary>The place among its siblings: later ones are drawn over earlier ones.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? Scene?.Roots.IndexOf(this) ?? 0;
        set
        {
            var list = Parent?.children ?? Scene?.Roots;
            if (list is null) return;
            list.Remove(this);
            list.Insert(Math.Clamp(value, 0, list.Count), this);
            Transform.OnParentChanged();
            Parent?.Transform.OnChildrenChanged();
        }
    }

    /// <summary>The first component of a type, an interface included.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    public T? GetInChildren<T>(bool alsoInactive = false) where T : class => All<T>(alsoInactive).FirstOrDefault();

    /// <summary>Every component of a type in this tree, depth first.</summary>
    public IEnumerable<T> All<T>(bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !isActive) yield break;
        foreach (var component in components)
            if (component is T found) yield return found;
        foreach (var child in children)
            foreach (var found in child.All<T>(alsoInactive)) yield return found;
    }

    /// <summary>The first object of that name below this one.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
            else if (child.Find(name) is { } deeper) return deeper;
        return null;
    }

    /// <summary>Takes effect at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsLive) World.Current.Life.ToDestroy(this);
        else DestroyNow();
    }

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        if (IsLive) Sleep();
        End();
        Detach();
    }

    void Detach()
    {
        var parent = Parent;
        (parent?.children ?? Scene?.Roots)?.Remove(this);
        Parent = null;
        parent?.Transform.OnChildrenChanged();
    }

    void Placed(Scene? scene, bool live)
    {
        SetScene(scene);
        Transform.WorldChanged();
        Transform.OnParentChanged();
        if (live && !IsLive)
        {
            Create();
            RefreshActive();
        }
        else if (IsLive) RefreshActive();
    }

    void SetScene(Scene? scene)
    {
        Scene = scene;
        foreach (var child in children) child.SetScene(scene);
    }

    void Create()
    {
        IsLive = true;
        for (var i = 0; i < components.Count; i++) components[i].Create();
        for (var i = 0; i < children.Count; i++)
            if (!children[i].IsLive) children[i].Create();
    }

    internal void RefreshActive()
    {
        for (var i = 0; i < components.Count; i++) components[i].RefreshActive();
        for (var i = 0; i < children.Count; i++) children[i].RefreshActive();
    }

    void Sleep()
    {
        isActive = false;
        RefreshActive();
    }

    void End()
    {
        foreach (var child in children.ToArray()) child.End();
        foreach (var component in components.ToArray()) component.End();
        IsDestroyed = true;
        IsLive = false;
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    public IEnumerator<SceneObject> GetEnumerator() => children.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => children.GetEnumerator();
}
