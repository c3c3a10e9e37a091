namespace TinAndThread;

/// <summary>Greets the player with what is worth a look, once in each visit of a screen, and only when nothing else was shown there.</summary>
public sealed class PromoPopupInterruption : ScreenInterruption<PromoPopupInterruption>
{
    static ScreenType? Here => SceneFieldManager.GetInstance()?.CurrentNavigationData?.screenType;

    public override ScreenInterruptionType Type => ScreenInterruptionType.SHOP_POPUP;

    public override bool IsWaiting
    {
        get => Here is { } screen && PromoPopupManager.GetInstance() is { } manager
            && (manager.HasWaitingPopup(screen) || Greets(screen) && manager.IsPopupAvailable(screen));
        set { }
    }

    /// <summary>The music box makes its offers only to who lacks something there.</summary>
    static bool Greets(ScreenType screen) => screen != ScreenType.LINKED_LVL && ScreenInterruptionManager.GetInstance()?.HasInterrupted(screen) != true;

    public override void Run()
    {
        var (manager, screen) = (PromoPopupManager.GetInstance()!, Here!.Value);
        var greeting = manager.PopWaitingPopup(screen) ?? new PromoPopupNavigationData(manager.GetPopups(screen));
        if (greeting.FindShown() is null) return;
        RunWhileOpen(PopupManager.OpenPopup<BasePopup>(greeting));
    }
}
