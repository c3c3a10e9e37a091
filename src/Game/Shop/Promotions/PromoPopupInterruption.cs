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
        get => Here is { } screen && screen != lastMenu && PromoPopupManager.GetInstance()?.IsPopupAvailable(screen) == true;
        set { }
    }

    public override void Run()
    {
        lastMenu = Here;
        if (PromoPopupManager.GetInstance()!.GetPopups(lastMenu!.Value) is not { Count: > 0 } popups) return;
        IsRunning = true;
        PopupManager.OpenPopup(new PromoPopupNavigationData(popups), betweenInit: popup => popup.AddOnPostCloseCallback(() => IsRunning = false));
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
