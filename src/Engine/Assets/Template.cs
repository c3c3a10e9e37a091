using System.Reflection;

namespace Engine;

/// <summary>Marks a static method that builds a template, and gives it the id that content and code ask for. Two marks make two templates that look the same.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public class TemplateAttribute(string id) : Attribute
{
    public string Id => id;
}

/// <summary>A recipe for a tree of objects: a plain method, so that it is typed, found and renamed like code.</summary>
public class Template(string id, Func<SceneObject> build)
{
    public string Id => id;

    /// <summary>The mark that made it known; none for a template made in code.</summary>
    public TemplateAttribute? Mark { get; private init; }

    /// <summary>The class that the marked method stands in.</summary>
    public Type? Owner { get; private init; }

    /// <summary>Builds a tree that sleeps until it is placed.</summary>
    public SceneObject Build()
    {
        var built = build();
        built.Source = this;
        if (built.Name == "") built.Name = id;
        return built;
    }

    /// <summary>Builds and places it. Everything in it is created when this returns, and started before its first frame.</summary>
    public SceneObject Place(SceneObject? parent = null)
    {
        var built = Build();
        World.Current.Scenes.Place(built, parent);
        return built;
    }

    /// <summary>Every marked method of an assembly.</summary>
    public static IEnumerable<Template> In(Assembly assembly) =>
        from type in assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        from mark in method.GetCustomAttributes<TemplateAttribute>()
        select new Template(mark.Id, Builder(method)) { Mark = mark, Owner = type };

    static Func<SceneObject> Builder(MethodInfo method)
    {
        if (method.ReturnType == typeof(SceneObject)) return method.CreateDelegate<Func<SceneObject>>();
        var build = method.CreateDelegate<Func<Component>>();
        return () => build().Object;
    }
}

/// <summary>A template of which one component matters to the one who places it.</summary>
public sealed class Template<T>(string id, Func<SceneObject> build) : Template(id, build) where T : class
{
    public Template(Func<T> build) : this(typeof(T).Name, () => (build() as Component)!.Object) { }

    public static implicit operator Template<T>(Func<T> build) => new(build);

    public new T Place(SceneObject? parent = null) =>
        base.Place(parent).GetInChildren<T>(alsoInactive: true) ?? throw new InvalidOperationException($"Template {Id} has no {typeof(T).Name}.");
}

public static class Copies
{
    /// <summary>A new tree from the template that built this one; changes made since then are not copied.</summary>
    public static SceneObject Copy(this SceneObject prototype, SceneObject? parent = null) =>
        prototype.Source?.Place(parent) ?? throw new InvalidOperationException($"{prototype} was not built by a template.");

    public static T Copy<T>(this T prototype, SceneObject? parent = null) where T : Component =>
        prototype.Object.Copy(parent).GetInChildren<T>(alsoInactive: true)!;
}
