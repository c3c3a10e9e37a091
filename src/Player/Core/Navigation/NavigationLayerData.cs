namespace TinAndThread;

/// <summary>
/// One entry of the navigation: which screen of which scene. Screens that need arguments derive from it.
/// Entries are equal when scene and screen match, whatever their arguments.
/// </summary>
public class NavigationLayerData : IEquatable<NavigationLayerData>
{
    public SceneType sceneType;
    public ScreenType screenType;

    /// <summary>Set once the entry has been shown as a menu; stays unset for popups.</summary>
    public bool isMenu;

    public NavigationLayerData() { }
    public NavigationLayerData(SceneType sceneType, ScreenType screenType) => (this.sceneType, this.screenType) = (sceneType, screenType);

    public bool Equals(NavigationLayerData? other) => other is not null && other.sceneType == sceneType && other.screenType == screenType;
    public override bool Equals(object? other) => Equals(other as NavigationLayerData);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
    public override string ToString() => $"{sceneType}-{screenType}";
}
