namespace TinAndThread;

/// <summary>
/// Finds the page of a screen type: the method marked <see cref="ScreenAttribute"/>.
/// A type that has none yet shows its name and the way back, so that every way through the game can be walked.
/// </summary>
public static class ScreenTemplates
{
    public static Template? FindMenu(ScreenType type) => Find<BaseMenu>(type, GeneralMenu.Template);
    public static Template? FindPopup(ScreenType type) => Find<BasePopup>(type, GeneralPopup.Template);

    /// <summary>False for a screen that shows only its name so far.</summary>
    public static bool IsBuilt(ScreenType type) => Find(type) is not null;

    /// <summary>Whether a change of scene builds it again on the way back: popups and passing menus stay behind.</summary>
    public static bool ComesBack(NavigationLayerData entry) => Find(entry.screenType) is { } page
        ? Is<BaseMenu>(page) && page.Mark is ScreenAttribute { IsPassing: false }
        : entry.isMenu;

    static Template? Find<TLayer>(ScreenType type, Func<SceneObject> general) where TLayer : NavigationLayer => Find(type) is { } page
        ? Is<TLayer>(page) ? page : null
        // These two are scenes of their own.
        : type is ScreenType.NOTHING or ScreenType.START ? null : new Template(ScreenAttribute.IdOf(type), general);

    static Template? Find(ScreenType type) => World.Current.Assets.GetTemplate(ScreenAttribute.IdOf(type));
    static bool Is<TLayer>(Template page) => typeof(TLayer).IsAssignableFrom(page.Owner);
}
