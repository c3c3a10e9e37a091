namespace TinAndThread;

/// <summary>Sound, picture, battles and the language. Every change is kept at once.</summary>
public sealed class MenuGameplaySetting : SettingsPage
{
    Slider musicSlider = null!, sfxSlider = null!;
    Toggle toggleKeepBattle = null!, toggleBatterySaving = null!, toggleVideoResolutionSaving = null!, toggleEfficiencyArrowWidget = null!, toggleNotifications = null!;
    SceneObject languageContainer = null!;
    Button language = null!;

    public static MenuGameplaySetting Make() => Ui.For<MenuGameplaySetting>(page => Ui.Column(22,
        Ui.Text("SETTINGS_SOUND", Style.Title),
        Ui.Card(
            page.musicSlider = Ui.Slider("MUSIC", static volume => SoundManager.GetInstance()?.SetMusicVolume(volume), "mark-note", width: 640),
            page.sfxSlider = Ui.Slider("EFFECTS", static volume => SoundManager.GetInstance()?.SetSfxVolume(volume), "mark-speaker", "orange", 640)),
        Ui.Text("SETTINGS_GAME", Style.Title),
        Ui.Piece(Kit.Card, Ui.Row(44,
            Ui.Column(0,
                page.toggleKeepBattle = Ui.Switch("KEEP_AUTO_BATTLE", UserHelper.SetAutoModeKeepForBattleSave),
                Ui.DottedLine(),
                page.toggleVideoResolutionSaving = Ui.Switch("SHARP_PICTURE", static isOn => GameResolutionUpdater.GetInstance()?.SetLowResMode(!isOn)),
                Ui.DottedLine(),
                page.toggleEfficiencyArrowWidget = Ui.Switch("SHOW_STRONG_ELEMENTS", UserHelper.SetArrowEfficiencyWidget)).Share(),
            Ui.Column(0,
                page.toggleBatterySaving = Ui.Switch("SAVE_BATTERY", UserHelper.SetBattleSaveScreen),
                Ui.DottedLine(),
                page.toggleNotifications = Ui.Switch("SETTINGS_NOTIFICATIONS", SetNotifications)).Share()).Aligned(Align.Top).Pad(28, 8, 28, 14)),
        page.languageContainer = Ui.Row(24,
            Ui.Text("SETTINGS_LANGUAGE", Style.Title).Wide(),
            page.language = Ui.Button("", Look.Second, OpenLanguage, "mark-globe").Width(420)).Pad(0, 18, 0, 0).Object));

    public static void OpenLanguage() => PopupManager.BasicOpenPopup(ScreenType.LANGUAGE_POPUP);

    /// <summary>Where the system shows none, it is said at once why nothing will come.</summary>
    static void SetNotifications(bool isOn)
    {
        UserHelper.SetNotificationsEnabled(isOn);
        if (isOn) LocalNotificationsManager.GetInstance()?.CheckNotificationStatus();
    }

    protected override void OnStarted()
    {
        if (SoundManager.GetInstance() is { } sound)
        {
            musicSlider.Set(sound.GetMusicVolume(), tells: false);
            sfxSlider.Set(sound.GetSfxVolume(), tells: false);
        }
        toggleKeepBattle.Set(UserHelper.GetAutoModeKeepForBattleSave(), tells: false);
        toggleBatterySaving.Set(UserHelper.GetBattleSaveScreen(), tells: false);
        toggleVideoResolutionSaving.Set(GameResolutionUpdater.GetInstance()?.IsLowResActive() != true, tells: false);
        toggleNotifications.Set(UserHelper.GetNotificationsEnabled(), tells: false);
        toggleEfficiencyArrowWidget.Set(UserHelper.GetArrowEfficiencyWidget(), tells: false);
        if (TextProvider.GetInstance() is not { } texts) return;
        languageContainer.IsActive = texts.GetAvailableLanguages().Count > 1;
        language.Label!.Text = texts.GetCurrentName();
    }
}
