namespace TinAndThread;

/// <summary>Where an item can be found.</summary>
public sealed class FindShortcutData(ScreenType screenType, string titleKey, PictureReference? icon, List<IShortcutData> shortcuts, List<int> battleShortcuts)
    : NavigationLayerData(SceneType.MENU, screenType)
{
    public TextProvider.LocaInfo title = titleKey;
    public PictureReference? icon = icon;

    /// <summary>Whose pieces they are, if they are a toy's.</summary>
    public UnitData? toy;

    public List<IShortcutData> shortcuts = shortcuts;

    /// <summary>Battles that give it.</summary>
    public List<int> battleShortcuts = battleShortcuts;

    /// <summary>The screens that lead here, this one last; whoever opens it fills them in.</summary>
    public List<NavigationLayerData> path = [];
}
