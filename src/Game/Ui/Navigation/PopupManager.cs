namespace TinAndThread;

/// <summary>Opens popups by their screen type, shows short notices and holds all fingers back while something must not be disturbed.</summary>
public sealed class PopupManager : Singleton<PopupManager>
{
    /// <summary>Takes every finger while it is active.</summary>
    public required SceneObject blockingPanel;

    /// <summary>Where the short notices appear.</summary>
    public required SceneObject notificationNode;

    /// <summary>Parent of the dialog.</summary>
    public SceneObject? dialogNode;

    public DialogRunner? CurrentDialogRunner { get; private set; }

    public static void OpenPopup(NavigationLayerData navigationData, Template? forcedPopup = null, Action<BasePopup>? betweenInit = null) =>
        OpenPopup<BasePopup>(navigationData, forcedPopup, betweenInit);

    /// <summary>The new popup; none when the type has no popup, or one of another class. <paramref name="betweenInit"/> gets it before anybody else knows of it.</summary>
    public static T? OpenPopup<T>(NavigationLayerData navigationData, Template? forcedPopup = null, Action<BasePopup>? betweenInit = null) where T : BasePopup
    {
        if ((forcedPopup ?? GetPopupPrefab(navigationData.screenType)) is { } template) return OpenPopup(template, navigationData, betweenInit) as T;
        Log.Error($"There is no popup for {navigationData}.");
        return null;
    }

    public static BasePopup? OpenPopup(Template template, NavigationLayerData navigationData, Action<BasePopup>? betweenInit = null)
    {
        if (MenuManager.GetInstance() is not { } menus || SceneFieldManager.GetInstance() is not { } scenes)
        {
            Log.Error($"No popup can open in this scene: {navigationData}");
            return null;
        }
        // Whoever asks may not know where he is.
        navigationData.sceneType = scenes.CurrentSceneType;
        var popup = menus.CreatePopup(template);
        try { popup.Init(navigationData); }
        catch (Exception fault)
        {
            Log.Error(fault, $"{navigationData} cannot open");
            popup.Object.Destroy();
            menus.ClosePopup(popup);
            SoundManager.GetInstance()?.RestoreCurrentMusicSnapshot();
            return null;
        }
        scenes.AddHistory(navigationData);
        betweenInit?.Invoke(popup);
        scenes.NoteVisit(navigationData.screenType, isPopup: true);
        NotificationManager.GetInstance()?.Notify(new MenuLoadedNotification(navigationData.sceneType, navigationData.screenType));
        popup.SecondInit();
        return popup;
    }

    public static void BasicOpenPopup(ScreenType screen) => OpenPopup(new NavigationLayerData(SceneType.MENU, screen));

    public static Template? GetPopupPrefab(ScreenType screenType) => ScreenTemplates.FindPopup(screenType);
    public static bool HasPopupPrefab(ScreenType type) => GetPopupPrefab(type) is not null;

    /// <summary>Hands the back key to the top popup; false when there is none.</summary>
    public static bool GoBack()
    {
        if (MenuManager.GetInstance()?.ActivePopup is not { } popup) return false;
        popup.OnReturnButton();
        return true;
    }

    /// <summary>A new notice takes the place of the one still shown.</summary>
    public static void NotifyUser(string? message, bool outlivesPage = false)
    {
        if (message is null)
        {
            Log.Error("NotifyUser - message is null");
            return;
        }
        if (GetInstance()?.notificationNode is not { IsDestroyed: false } node)
        {
            Log.Error("NotifyUser - No NotificationNode available in scene to display the notification");
            return;
        }
        foreach (var shown in node.Children.ToArray()) shown.DestroyNow();
        var notice = new Template<UiNotification>(UiNotification.Template).Place(node);
        notice.outlivesPage = outlivesPage;
        notice.Display(message);
    }

    public static void NotifyUserLoca(string loca, params string[] inputs) => NotifyUser(TextProvider.GetText(loca, inputs));
    public static void NotifyUserLoca(TextProvider.LocaInfo loca) => NotifyUser(TextProvider.GetText(loca));

    /// <summary>Lets toys talk over the open screen. Without room for it nothing is said, and the caller goes on at once.</summary>
    public void LaunchDialog(DialogSequence? dialogSequence, DialogRunnerCallback onDialogProgress)
    {
        if (!dialogNode.Exists())
        {
            Log.Error("LaunchDialog - No DialogNode available in scene to display the dialog");
            onDialogProgress(-1, 0, DialogStatus.NO_LINE_STARTED);
            return;
        }
        if (!CurrentDialogRunner.Exists()) dialogNode.Add((CurrentDialogRunner = DialogRunner.Template()).Object);
        CurrentDialogRunner!.LaunchSequence(dialogSequence, onDialogProgress);
    }

    public bool IsDialogRunning() => CurrentDialogRunner.OrNull()?.IsDialogRunning() == true;

    public static void BlockInputs(bool b)
    {
        if (GetInstance() is { } manager) manager.blockingPanel.IsActive = b;
    }

    /// <summary>A calendar may bring a popup of its own, which is loaded first.</summary>
    public static void OpenDailyLoginPopup(DailyLoginData dailyLoginData, bool canCollect, DailyLoginManager.Night? night = null)
    {
        if (dailyLoginData.popupPrefabAsset is not { id.Length: > 0 } own)
        {
            OpenPopup(new DailyLoginPopupData(dailyLoginData.internalId, canCollect, night));
            return;
        }
        BlockInputs(true);
        World.Current.Assets.Load<Template>(own.id).Completed += load =>
        {
            BlockInputs(false);
            if (load.Result is null) Log.Error($"The calendar {dailyLoginData.dailyLoginName} has no popup called {own.id}.");
            OpenPopup(new DailyLoginPopupData(dailyLoginData.internalId, canCollect, night), load.Result);
            load.Release();
        };
    }
}
