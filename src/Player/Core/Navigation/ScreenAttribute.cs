namespace TinAndThread;

/// <summary>
/// Marks the static method that builds the page of a screen type. The class around it says whether that is a menu or a popup.
/// Pages that look alike and differ in their arguments are one method with a mark for each.
/// </summary>
public sealed class ScreenAttribute(ScreenType type) : TemplateAttribute(IdOf(type))
{
    /// <summary>For a menu that a change of scene leaves behind, in place of building it again on the way back.</summary>
    public bool IsPassing { get; init; }

    public static string IdOf(ScreenType type) => $"screen/{type}";
}
