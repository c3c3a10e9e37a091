namespace TinAndThread;

/// <summary>Opens the renaming with a text already in its field.</summary>
public sealed class ProfileRenameNavigationLayerData(string baseName = "") : NavigationLayerData(SceneType.MENU, ScreenType.PROFILE_RENAME_POPUP)
{
    public string baseName = baseName;
}
