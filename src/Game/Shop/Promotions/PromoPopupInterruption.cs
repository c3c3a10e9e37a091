namespace TinAndThread;

/// <summary>Greets the player with what is worth a look, once in each visit of a screen.</summary>
public sealed class PromoPopupInterruption : ScreenInterruption<PromoPopupInterruption>
{
    /// <summary>Where the last greeting was, until the player goes elsewhere.</summary>
    ScreenType? lastMenu;

    static ScreenType? Here => SceneFieldManager.GetInstance()?.CurrentNavigationData?.screenType;

    public override ScreenInterruptionType Type => ScreenInterruptionType.SHOP_POPUP;

    public override bool IsWaiting
    {
        get => Here is { } screen && PromoPopupManager.GetInstance() is { } manager && (manager.HasWaitingPopup(screen) || screen != lastMenu && manager.IsPopupAvailable(screen));
        set { }
    }

    public override void Run()
    {
        lastMenu = Here;
        var (manager, screen) = (PromoPopupManager.GetInstance()!, lastMenu!.Value);
        var greeting = manager.PopWaitingPopup(screen) ?? new PromoPopupNavigationData(manager.GetPopups(screen));
        if (greeting.FindShown() is null) return;
        RunWhileOpen(PopupManager.OpenPopup<BasePopup>(greeting));
    }

    public override void Reset()
    {
        base.Reset();
        lastMenu = null;
    }

    protected override void OnStarted() => NotificationManager.GetInstance()?.AddListener(Notification.Type.MENU_LOADED, OnMenuLoaded, ignorePreviousNotifications: true);
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        NotificationManager.GetInstance()?.RemoveListener(Notification.Type.MENU_LOADED, OnMenuLoaded);
    }

    void OnMenuLoaded(Notification notification)
    {
        if (((MenuLoadedNotification)notification).screenType != lastMenu) lastMenu = null;
    }
}
