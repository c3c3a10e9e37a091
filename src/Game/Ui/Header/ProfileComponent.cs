/*
 * Keeps the player's entry in the header up to date and opens the profile popup when it is
 * touched. Refresh writes level, name and picture at once and has ShowExperience fill the gauge
 * after timeBeforeUpdate. The level table is fetched only when the level differs from the one
 * remembered, and a rename notification changes the name between two refreshes.
 */
namespace TinAndThread;

/// <summary>The player: picture, name, level, and how far the next one is.</summary>
public sealed class ProfileComponent : HeaderComponent
{
    public required Label levelText, nameText;
    public required PlayerPicture icon;
    public required Image xpGauge;
    public float timeBeforeUpdate = 0.5f;
    /// <summary>
    /// The level at the last Refresh; -1 makes the first one count as a change for a level of 0 or
    /// more, so the table is fetched.
    /// </summary>
    int level = -1;
    PlayerLevelData? playerLevelData;

    public ProfileComponent() => type = HeaderEnum.PLAYER_PROFILE;

    [Template("header/PLAYER_PROFILE")]
    static ProfileComponent Template()
    {
        Label levelText = Ui.Text("", Style.Picture.Sized(22)).Aligned(Align.Centre), nameText = Ui.Text("", Style.Label).Shrinks();
        var icon = PlayerPicture.Round(92);
        var gauge = Ui.Bar("blue", 0, isThin: true).Width(190);
        nameText.ReadsTags = false;
        var component = new ProfileComponent { levelText = levelText, nameText = nameText, icon = icon, xpGauge = gauge.Fill! };
        return Ui.Touchable(component.AppearProfilePopup,
            Ui.Row(16, Ui.Layers(icon, Ui.Piece(Kit.Chip, levelText.In((10, 0))).Height(32).At(Align.BottomRight, 8, 4)).Size(92, 92), Ui.Column(4, nameText.Width(230), gauge).Height(66)))
            .With(component);
    }

    public override void Refresh()
    {
        if (UserInfo.Get() is not { } player) return;
        if (player.GetLevel() != level)
        {
            level = player.GetLevel();
            playerLevelData = GameDataManager.Current?.GetJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL);
        }
        levelText.Says("HEADER_LEVEL", level.ToString());
        nameText.Text = player.GetName();
        icon.LoadMine();
        if (playerLevelData is not null && IsRunning) After(timeBeforeUpdate, ShowExperience);
    }

    /// <summary>Only where nothing else goes on.</summary>
    public void AppearProfilePopup()
    {
        // A missing FtueManager doesn't stand in the way, but a missing MenuManager does, as the
        // pattern fails on null.
        if (PopupManager.HasPopupPrefab(ScreenType.PROFILE_POPUP) && FtueManager.GetInstance()?.isRunning != true
            && MenuManager.GetInstance() is { IsPopupActive: false, AreActionsLocked: false, IsReadyForDisplay: true })
            ProfilePopup.Open(new ProfilePopupData());
    }

    protected override void OnStarted() => this.Hears<RenameNotification>([Notification.Type.PROFILE_RENAME], renamed => nameText.Text = renamed.newName);

    void ShowExperience()
    {
        // The pattern also keeps zero out of the division, and the cast keeps the fraction: 150 of
        // 600 fills 0.25.
        if (playerLevelData?.Get(level) is { upgrade.upgradePlayerXP: > 0 and var needed } && UserInfo.Get() is { } player)
            xpGauge.Fill = (float)player.GetCurrencyManager().GetCurrency(CurrencyEnum.PLAYER_XP) / needed;
    }
}
