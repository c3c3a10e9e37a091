namespace TinAndThread;

/// <summary>
/// A second history that a shortcut prepares. While it holds entries it follows the real one, and a battle started meanwhile goes back along it.
/// </summary>
public sealed class NavigationReplacer
{
    /// <summary>Screens that a shortcut wants opened again above the home page.</summary>
    public List<NavigationLayerData> CurrentScreen { get; set; } = [];
    public List<NavigationLayerData> NavigationToReplace { get; set; } = [];

    public int NavigationCount => NavigationToReplace.Count;
    public bool IsActive => NavigationCount > 0;
    public NavigationLayerData? LastNavigationLayer => CurrentScreen.LastOrDefault();

    public void AddNavigationLayerData(NavigationLayerData entry) => NavigationToReplace.Add(entry);
    public void ClearNavigation() => NavigationToReplace.Clear();

    public void RemoveLast()
    {
        if (IsActive) NavigationToReplace.RemoveAt(NavigationCount - 1);
    }
}
