/*
 * Keeps the free offer's chest up to date on the home page. Refresh compares the offer's next time
 * with server time once a second and sets the status, which OnFrame reads for the hop and
 * PressButton for where a tap leads. The status is also stored through UserHelper and read back
 * when the shortcut is enabled.
 */
namespace TinAndThread;

/// <summary>The chest that the shop gives away, on the home page: it hops when it can be had, and tells the time until then.</summary>
public sealed class UIShopShortcut : Component
{
    public enum ShortcutStatus { READY, NOT_TO_READY, NOT_READY }

    const float Size = 112, HopTime = 0.5f, HopHeight = 22, Pause = 2.6f;

    Label text = null!;
    SceneObject chest = null!, shine = null!;
    LoadedImage icon = null!;
    Image chip = null!;
    ShortcutStatus shortcutStatus;
    float time;

    static ShopData? Offer => GameDataManager.Current?.GetShopDataShortcut();

    public static UIShopShortcut Make() => Ui.For<UIShopShortcut>(shortcut => Ui.Row(0, shortcut.chest = Ui.Touchable(() => shortcut.PressButton(), Ui.Column(2,
        Ui.Layers(
            shortcut.shine = Ui.Glow(Palette.Gold.WithAlpha(120)).Size(Size * 1.7f, Size * 1.7f).At(Align.Centre).Object,
            (shortcut.icon = LoadedImage.Icon(Size, Size)).icon!.At(Align.Centre)).Size(Size, Size),
        shortcut.chip = Ui.Piece(Kit.Chip, (shortcut.text = Ui.Text("", Style.Label.Sized(23))).Aligned(Align.Centre).Shrinks(16).In((10, 0))).Size(Size + 8, 42)).Width(Size + 8)).Object)).Object.Get<UIShopShortcut>()!;

    protected override void OnEnabled()
    {
        shortcutStatus = (ShortcutStatus)UserHelper.GetShortcutStatut();
        icon.LoadIcon(Offer?.GetIcon());
        Repeat(0, 1, Refresh);
    }

    void Refresh()
    {
        // Without an offer this is false too, so the code below can count on one. Only the chest
        // is hidden, not the shortcut's own object.
        chest.IsActive = Offer?.IsNotLocked() == true;
        if (!chest.IsActive) return;
        var next = ShopManager.GetInstance()!.GetNextTime(Offer!);
        var isReady = next <= TimeSyncManager.GetCurrentServerTime();
        // Stores the status only when readiness flips, and restarts the hop from the ground. A
        // stored NOT_TO_READY counts as not ready and stays as it is until the chest is ready.
        if (isReady != (shortcutStatus == ShortcutStatus.READY))
        {
            (shortcutStatus, time) = (isReady ? ShortcutStatus.READY : ShortcutStatus.NOT_READY, 0);
            UserHelper.SetShortcutStatus((int)shortcutStatus);
        }
        shine.IsActive = isReady;
        icon.icon!.OwnMaterial.Grey = isReady ? 0 : 0.5f;
        if (isReady) text.Key = "SHOP_FREE";
        else text.Text = TimeSyncManager.GetTimeString(next - TimeSyncManager.GetCurrentServerTime(), true) ?? "";
    }

    protected override void OnFrame()
    {
        // One round lasts 2.6 seconds: half a second of hop, then rest. At 0.25 the sine is 1 and
        // the icon stands 22 higher; from 0.5 on it is down.
        time = shortcutStatus == ShortcutStatus.READY ? (time + Clock.Delta) % Pause : 0;
        var hop = time < HopTime ? MathF.Sin(MathF.PI * time / HopTime) * HopHeight : 0;
        icon.icon!.Rect.Y = -hop;
    }

    void PressButton()
    {
        if (MenuManager.GetInstance()?.CurrentMenu?.CanInteract == false || Offer is not { } offer) return;
        // Goes by the last Refresh, not by the clock at the tap.
        if (shortcutStatus == ShortcutStatus.READY) MenuLoader.GetInstance()!.OpenMenu(new MenuShopLayerData(ShopManager.GetMenuShopByItemId(offer.internalId), ShopManager.GetForceSectionByItemId(offer.internalId)));
        else PopupManager.NotifyUserLoca(offer.GetConfig<VirtualCurrencyConfig>()?.freeMessageNotAvailable ?? "NOT_AVAILABLE");
    }
}
