namespace TinAndThread;

/// <summary>Asks the player to rate the game where he got it. Whoever did, or wants to hear no more of it, is not asked again for this version.</summary>
public sealed class RatingPopup : BasePopup
{
    Toggle dontShowAgainToggle = null!;
    bool rating;

    [Screen(ScreenType.RATING_POPUP)]
    [Screen(ScreenType.RATING_UPDATE_POPUP)]
    static SceneObject Template() => Ui.For<RatingPopup>(popup => Ui.Popup("RATING_TITLE", 820, Ui.Column(34,
        Ui.Row(0, Ui.Space(), Ui.Figure("bear-medic", 300, 280), Ui.Space()),
        Ui.Paragraph("RATING_TEXT", Style.Label).Aligned(Align.Centre),
        Ui.Card(popup.dontShowAgainToggle = Ui.Switch("RATING_NEVER", static _ => { })),
        Ui.Row(24,
            Ui.Button("RATING_LATER", Look.Second, popup.OnLaterButton).Share(),
            Ui.Button("RATING_RATE", Look.Go, popup.OnRateButton).Share()))));

    /// <summary>There is a place to rate it, and this version isn't rated yet.</summary>
    public static bool IsDue => GameDataManager.Current?.storeUrl is { Length: > 0 } && UserHelper.GetGameRated() != Versioning.GetGameVersion();

    /// <summary>Who rated an earlier version is asked in another page's name.</summary>
    public static RatingPopup? Ask() =>
        PopupManager.OpenPopup<RatingPopup>(new NavigationLayerData(SceneType.MENU, UserHelper.GetGameRated() == "" ? ScreenType.RATING_POPUP : ScreenType.RATING_UPDATE_POPUP));

    void OnRateButton()
    {
        if (rating) return;
        rating = true;
        UserHelper.SetGameRated();
        Track(TrackingManager.UiActionType.OK);
        if (Links.Open(GameDataManager.Current!.storeUrl)) Close();
        else GenericErrorPopup.ShowError("RATING_POPUP_ERROR", "RATING_POPUP_ERROR_TEXT")?.AddOnPostCloseCallback(Close);
    }

    /// <summary>Whoever wants to hear no more of it may leave by any way.</summary>
    public override void OnReturnButton()
    {
        if (!CanClickToClose()) return;
        if (rating) Close();
        else OnLaterButton();
    }

    void OnLaterButton()
    {
        if (rating) return;
        if (dontShowAgainToggle.IsOn) UserHelper.SetGameRated();
        Track(TrackingManager.UiActionType.CLOSE);
        Close();
    }
}
