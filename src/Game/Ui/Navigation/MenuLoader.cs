using System.Collections;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Opens menus by their screen type, and builds the menus of a scene again from the history.</summary>
public sealed class MenuLoader : Singleton<MenuLoader>
{
    const int None = -1;

    MenuWithUnlockButtons? home;

    public static int CastleUnlockId => UnlockIdOf(ModeType.CASTLE);
    public static int MirrorUnlockId => UnlockIdOf(ModeType.MIRROR);
    public static int MagicBeanUnlockId => UnlockIdOf(ModeType.MAGIC_BEAN);
    public static int PvpUnlockId => UnlockIdOf(ModeType.PVP_ARENA);

    static int UnlockIdOf(ModeType modeType) => GetInstance()?.GetUnlockID(modeType) ?? None;

    /// <summary>The battle that opens the mode on the home page; -1 where no button leads to it.</summary>
    public int GetUnlockID(ModeType modeType)
    {
        home ??= GetMenuPrefab(ScreenType.HOME)?.Build().GetInChildren<MenuWithUnlockButtons>(alsoInactive: true);
        return home?.GetModeBattleId(modeType) ?? None;
    }

    public void OpenMenu(NavigationLayerData navigationData, SKColor? transitionColor = null, bool needTransition = true)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        if (GetMenuPrefab(navigationData.screenType) is not { } template)
        {
            Log.Info($"Prefab is null for: {navigationData.screenType}");
            scenes.FadeOut();
            return;
        }
        scenes.AddHistory(navigationData);
        SoundManager.GetInstance()?.PlayGenericButtonSound(GenericButtonSfxEnum.Open);
        MenuManager.GetInstance()!.PushMenu(template, navigationData, transitionColor, needTransition);
        NotificationManager.GetInstance()?.Notify(new MenuLoadedNotification(navigationData.sceneType, navigationData.screenType));
    }

    public static void BasicMenuOpen(ScreenType screen) => GetInstance()?.OpenMenu(new NavigationLayerData(SceneType.MENU, screen));

    /// <summary>A way that leads nowhere yet says so.</summary>
    public static void OpenWhenBuilt(ScreenType screen)
    {
        if (ScreenTemplates.IsBuilt(screen)) BasicMenuOpen(screen);
        else PopupManager.NotifyUserLoca("NOT_OPEN_YET");
    }

    public static bool HasMenu(ScreenType screenType) => GetMenuPrefab(screenType) is not null;
    public static Template? GetMenuPrefab(ScreenType screenType) => ScreenTemplates.FindMenu(screenType);

    /// <summary>Pushes the menus of these entries, oldest first, behind one fade. The last one opens it, unless the caller still adds a screen.</summary>
    public IEnumerator ReconstructMenus(List<NavigationLayerData> datas, bool keeploadingScreen)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.GetFadingTransition().Transition(autoFadeOut: false, showText: false);
        var rebuilt = datas.FindAll(ScreenTemplates.ComesBack);
        // What cannot be shown again must not be gone back to either.
        foreach (var entry in datas.Except(rebuilt, ReferenceEqualityComparer.Instance).Cast<NavigationLayerData>())
        {
            Log.Info("No menu or embedded menu in this scene!");
            scenes.ForceRemoveNavigationData(entry);
        }
        foreach (var entry in rebuilt)
        {
            var isMap = entry.screenType is ScreenType.STORY_MAP or ScreenType.CHAPTER_MENU;
            yield return MenuManager.GetInstance()!.PushMenuAndWaitLoad(GetMenuPrefab(entry.screenType)!, entry,
                autoFade: isMap || !keeploadingScreen && entry == rebuilt[^1]);
        }
        if (keeploadingScreen) yield break;
        if (MenuManager.GetInstance()!.CurrentMenu is null) BasicMenuOpen(ScreenType.HOME);
        else scenes.FadeOut();
    }

    /// <summary>Closes screen after screen until that one is on top.</summary>
    public void ForceBackMenu(NavigationLayerData navigationData) => StartRoutine(ForceBackMenuAsync(navigationData));

    /// <summary>Closes screens down to and with that one, and opens it again with its new arguments.</summary>
    public void ForceBackMenuReconstruct(NavigationLayerData navigationData, bool autoFadeOut) =>
        StartRoutine(ForceBackMenuAsyncReconstruct(navigationData, autoFadeOut));

    static IEnumerator ForceBackMenuAsync(NavigationLayerData target)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.GetFadingTransition().Transition(autoFadeOut: true, showText: false);
        yield return null;
        while (scenes.CurrentNavigationData is { } last && last.screenType != target.screenType)
        {
            if (!CloseScreenOfType(last.screenType)) yield break;
            yield return null;
        }
        NotificationManager.GetInstance()?.Notify(new MenuLoadedNotification(target.sceneType, target.screenType));
    }

    IEnumerator ForceBackMenuAsyncReconstruct(NavigationLayerData target, bool autoFadeOut)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.GetFadingTransition().Transition(autoFadeOut, showText: false);
        yield return null;
        for (var closed = ScreenType.NOTHING; closed != target.screenType && scenes.CurrentNavigationData is { } last;)
        {
            closed = last.screenType;
            if (!CloseScreenOfType(closed, autoFadeOut)) break;
            yield return null;
        }
        OpenMenu(target);
    }

    /// <summary>Closes the top popup or else the current menu when it is of that type, and answers whether it was.</summary>
    public static bool CloseScreenOfType(ScreenType screenType, bool autoFadeOut = true)
    {
        var menus = MenuManager.GetInstance()!;
        NavigationLayer? top = menus.ActivePopup?.Data?.screenType == screenType ? menus.ActivePopup
            : menus.CurrentMenu?.Data?.screenType == screenType ? menus.CurrentMenu : null;
        top?.TryForceDelete(autoFadeOut);
        return top is not null;
    }
}
