using System.Collections;
using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// Owns the live screens of a scene. A new menu is created behind the closed fade and shown when it is ready; a closed one
/// goes when the fade has hidden it.
/// </summary>
public sealed partial class MenuManager : Singleton<MenuManager>
{
    /// <summary>Parents of the screens; the order of the children is their depth.</summary>
    public required SceneObject menuContainer, popupContainer;

    /// <summary>Darkens what lies under the top popup and takes the taps beside it.</summary>
    public required SceneObject popupOverlay;
    public Canvas? header;

    /// <summary>The shared panel that explains a reward; the back key hides it.</summary>
    public UIToolTip? rewardDetail;
    public SceneObject? worldTransform;

    readonly SceneHistory sceneHistory = new();
    BaseMenu? pushingMenu, popingMenu;
    FadingTransition? fading;

    public event Action? OnMenuManagerDestruction;

    public BaseMenu? CurrentMenu => sceneHistory.CurrentMenu;
    public BasePopup? ActivePopup => sceneHistory.CurrentPopup;
    public bool IsPopupActive => sceneHistory.IsPopupActive;
    public bool IsReadyForDisplay => CurrentMenu?.IsReadyForDisplay ?? false;
    public bool AreActionsLocked => CurrentMenu?.AreActionsLocked ?? false;
    public SceneHistory CurrentSceneHistory => sceneHistory;
    public UIToolTip? RewardDetail => rewardDetail;
    public SceneObject? WorldTransform => worldTransform;
    public Camera? MainCamera { get; set; }

    public T? GetCurrentMenu<T>() where T : BaseMenu => CurrentMenu as T;

    protected override void OnStarted()
    {
        MainCamera ??= World.Current.Scenes.All<Camera>().FirstOrDefault();
        fading = SceneFieldManager.GetInstance()?.GetFadingTransition();
        if (fading is not null) fading.callback += TransitionStateChanged;
    }

    protected override void OnDestroyed()
    {
        if (fading is not null) fading.callback -= TransitionStateChanged;
        OnMenuManagerDestruction?.Invoke();
    }

    /// <summary>Opens a menu. The first one of a scene needs no fade of its own: the scene's change has closed it.</summary>
    public void PushMenu(Template template, NavigationLayerData navigationLayerData, SKColor? transitionColor = null, bool needTransition = true)
    {
        if (sceneHistory.IsMenuActive && needTransition)
            SceneFieldManager.GetInstance()!.GetFadingTransition(transitionColor).Transition(autoFadeOut: false, showText: false);
        StartRoutine(DoPushMenu(template, navigationLayerData, transitionColor, needTransition, autoFade: true));
    }

    /// <summary>As part of a rebuild, which has closed the fade; ends when the menu is ready.</summary>
    public Routine PushMenuAndWaitLoad(Template template, NavigationLayerData navigationLayerData, SKColor? transitionColor = null, bool autoFade = true) =>
        StartRoutine(DoPushMenu(template, navigationLayerData, transitionColor, needTransition: true, autoFade));

    /// <summary>For a menu that is part of its scene.</summary>
    public void RePushMenu<T>(T menu) where T : BaseMenu => sceneHistory.Push(menu);

    IEnumerator DoPushMenu(Template template, NavigationLayerData entry, SKColor? transitionColor, bool needTransition, bool autoFade)
    {
        var scenes = SceneFieldManager.GetInstance()!;
        var transition = scenes.GetFadingTransition(transitionColor);
        while (transition.IsFadingIn()) yield return null;
        if (Create(template, entry) is not { } menu)
        {
            scenes.ForceRemoveNavigationData(entry);
            transition.FadeOut();
            yield break;
        }
        entry.isMenu = true;
        TrackVisit(menu);
        scenes.CurrentMenu = menu;
        sceneHistory.Push(menu);
        pushingMenu = menu;
        NotificationManager.GetInstance()?.Notify(new MenuLoadedNotification(entry.sceneType, entry.screenType));

        menu.Object.IsActive = !menu.IsDisabledDuringLoading();
        // Nobody sees the first menu of a scene get ready: the curtain is closed.
        if (needTransition && (menu.Object.IsActive || sceneHistory.MenuCount == 1)) RefreshVisibility();
        while (menu.Exists() && !menu.IsReadyForDisplay) yield return null;
        // Another menu may have come above it, or a change of scene has begun: they open the fade themselves.
        if (menu != CurrentMenu || SceneFieldManager.IsSceneLoading) yield break;
        if (autoFade) transition.FadeOut();
        if (!scenes.IsFadingInOrActive) TransitionStateChanged(FadingTransition.State.FADE_OUT);
    }

    /// <summary>None when the menu cannot begin with what it was given; the player then stays where he is.</summary>
    BaseMenu? Create(Template template, NavigationLayerData entry)
    {
        var thing = template.Place(menuContainer);
        try
        {
            var menu = thing.Get<BaseMenu>()!;
            menu.Init(entry);
            menu.InitHeader();
            return menu;
        }
        catch (Exception fault)
        {
            Log.Error(fault, $"{entry} cannot open");
            thing.DestroyNow();
            CurrentMenu?.InitHeader();
            return null;
        }
    }

    /// <summary>Removes the top menu and answers the one below it.</summary>
    public BaseMenu? PopMenu(bool autoFadeOut = true, bool needTransition = true)
    {
        if (needTransition) SceneFieldManager.GetInstance()?.GetFadingTransition()?.Transition(autoFadeOut, showText: false);
        DeleteMenu();
        if (!needTransition) RefreshVisibility();
        if (CurrentMenu is { } menu) TrackVisit(menu);
        return CurrentMenu;
    }

    /// <summary>
    /// Takes the top menu off the stack; it is destroyed when the fade opens. What still lies above it goes at once, except the last one
    /// without a transition, which leaves in its own time.
    /// </summary>
    public void DeleteMenu(bool needTransition = true)
    {
        // A menu still waiting for the fade would be forgotten.
        DestroyPopped();
        popingMenu = sceneHistory.PopMenu();
        if (pushingMenu == popingMenu) pushingMenu = null;
        var last = menuContainer.Children.Count - (needTransition ? 1 : 2);
        for (var i = last; i > popingMenu.Object.Index; i--) menuContainer.Children[i].DestroyNow();
    }

    /// <summary>Shows the current menu and what lies above it, and hides the menus below.</summary>
    public void RefreshVisibility()
    {
        var current = CurrentMenu?.Object.Index ?? 0;
        for (var i = 0; i < current; i++) menuContainer.Children[i].IsActive = false;
        CurrentMenu?.InitHeader();
        for (var i = current; i < menuContainer.Children.Count; i++) menuContainer.Children[i].IsActive = true;
    }

    /// <summary>Only the moment in which the fade begins to open matters: the screen changes behind it.</summary>
    public void TransitionStateChanged(FadingTransition.State state)
    {
        if (state != FadingTransition.State.FADE_OUT) return;
        if (pushingMenu is { } pushed)
        {
            pushingMenu = null;
            if (pushed.Exists() && pushed.IsDisabledDuringLoading()) pushed.Object.IsActive = true;
            RefreshVisibility();
        }
        if (popingMenu is null) return;
        DestroyPopped();
        RefreshVisibility();
        SceneFieldManager.GetInstance()?.TidyBehindTheFade();
    }

    void DestroyPopped()
    {
        if (popingMenu.Exists())
        {
            popingMenu.BeforeDestroyed();
            popingMenu.Object.DestroyNow();
        }
        popingMenu = null;
    }

    /// <summary>The back key goes to the top popup, else to the current menu.</summary>
    public void OnReturnButton()
    {
        if (NetworkHelper.IsLoadingOverlayActive) return;
        if (ActivePopup is { } popup) popup.OnReturnButton();
        else CurrentMenu?.OnReturnButton();
        if (rewardDetail.Exists()) rewardDetail.Object.IsActive = false;
    }

    static void TrackVisit(BaseMenu menu) => SceneFieldManager.GetInstance()?.NoteVisit(menu.Data?.screenType ?? ScreenType.NOTHING, isPopup: false);
}
