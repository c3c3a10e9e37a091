using System.Reflection;

namespace Engine;

/// <summary>
/// A page for developers: one click through it in a window, and the same page runs as a test and leaves its pictures.
/// </summary>
public abstract class GalleryPage
{
    public string Name => GetType().Name.Replace("Page", "");

    /// <summary>Whether its pictures must show every text whole.</summary>
    public virtual bool IsReadable => true;

    /// <summary>Puts the page's objects into the empty active scene.</summary>
    public abstract void Open();

    /// <summary>Leads from picture to picture, with taps and checks. The test takes them, and in a window a developer goes on by hand from any of them.</summary>
    public virtual void Play(GalleryVisit visit) => visit.Settle();

    public static IEnumerable<GalleryPage> In(Assembly assembly) =>
        from type in assembly.GetTypes()
        where type.IsAssignableTo(typeof(GalleryPage)) && !type.IsAbstract
        orderby type.FullName
        select (GalleryPage)Activator.CreateInstance(type)!;
}
