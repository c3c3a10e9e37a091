namespace TinAndThread;

/// <summary>The battle stands still: sound, auto battle, and the ways out of it.</summary>
public sealed class BattlePausePopup : BasePopup
{
    public Button forfeitButton = null!;
    public RetryButton retry = null!;
    public Slider music = null!, sfx = null!;
    public Toggle auto = null!;
    AbstractBattleRunner battleRunner = null!;
    Label stage = null!, wave = null!;
    Button film = null!;

    [Screen(ScreenType.BATTLE_PAUSE_POPUP)]
    static Appear Template() => Ui.For<BattlePausePopup>(popup => Ui.Popup("PAUSE", width: 880, Ui.Column(24,
        Ui.Row(20, popup.stage = Ui.Text("").Shrinks().Wide(), popup.wave = Ui.Text("", Style.Note.Sized(28))).Pad(8, 0, 8, -8),
        Ui.Card(
            popup.music = Ui.Slider("MUSIC", popup.MusicSettings, icon: "mark-note"),
            popup.sfx = Ui.Slider("EFFECTS", popup.SFXSettings, icon: "mark-speaker", colour: "orange"),
            popup.auto = Ui.Switch("KEEP_AUTO_BATTLE", popup.AutoSettings, icon: "sign-battle")),
        Ui.Row(24,
            popup.forfeitButton = Ui.Button("GIVE_UP", Look.Danger, popup.ForfeitBattle).Share(),
            (popup.retry = RetryButton.Make(popup.RetryBattle)).Share(),
            (popup.film = Ui.Button("SAVE_FILM", Look.Way, popup.OnSaveBattleRequestButton, "mark-film")).Share()).Pad(8, 8, 8, 0),
        Ui.Button("RESUME", Look.Go, popup.OnResumeBattleButton, "sign-play", height: 108).In((8, 0))))).Get<Appear>()!;

    public override void Init(NavigationLayerData navigationData)
    {
        audioFilterName = "Paused";
        base.Init(navigationData);
        var pause = (BattlePauseData)navigationData;
        battleRunner = pause.battleRunner;
        var isOver = battleRunner.IsEndRegistered();
        forfeitButton.IsInteractable = !isOver && !BattleRunner.IsBattleScriptRunning();
        // To give up would lead into the same fight again.
        forfeitButton.Object.IsActive = FtueManager.GetInstance()?.isRunning != true && !pause.config.beginsAnewWhenLost;
        retry.Object.IsActive = pause.config.eventData?.GetEventType() != GameEventType.PVP;
        retry.Init(pause.config, isOver ? TextProvider.GetText("RETRY_CASTLE_LOST") : pause.config.CanRetry() ? null : TextProvider.GetText("RETRY_NOT_AVAILABLE"));

        // Its file is for whoever looks into a fault.
        film.Object.IsActive = battleRunner.MakesFilms && DeveloperViews.ArePlaced;
        stage.Text = pause.config.battle.GetNameLoca();
        // Nobody shall lose to the clock because he believed that it stands still, too.
        if (battleRunner is BattleRunner timed && timed.GetCurrentBattleTimer() > 0) wave.Key = "PAUSE_CLOCK";
        // While the player digs, one wave is over and the next one hasn't come.
        else if (battleRunner is BattleRunner fight && fight.GetHumanController()?.IsBusyElsewhere != true && fight.GetPlayers() is [_, { battleLibPlayer: { teams.Count: > 1 } foes }, ..])
            wave.Says("WAVE_OF", $"{foes.currentTeam + 1}", $"{foes.teams.Count}");
        if (SoundManager.GetInstance() is { } sound)
        {
            music.Set(sound.GetMusicVolume(), tells: false);
            sfx.Set(sound.GetSfxVolume(), tells: false);
        }
        auto.Set(UserHelper.GetAutoModeKeepForBattleSave(), tells: false);
    }

    public void OnResumeBattleButton() => Close();

    /// <summary>What was reached so far would be lost, and so is what the fight has cost.</summary>
    public void ForfeitBattle()
    {
        var isPaid = ((BattlePauseData)data).config is { offlineMode: false, battle.costs.Count: > 0 };
        PopupManager.OpenPopup(new ConfirmPopupData("", TextProvider.GetText(isPaid ? "GIVE_UP_ASK_PAID" : "GIVE_UP_ASK"), battleRunner.ForfeitBattle, loss: "GIVE_UP"));
    }

    /// <summary>It costs another entry, too.</summary>
    public void RetryBattle() => PopupManager.OpenPopup(new ConfirmPopupData("", TextProvider.GetText("BATTLE_AGAIN_ASK"), battleRunner.RetryBattle, ((BattlePauseData)data).config.battle.costs, loss: "BATTLE_AGAIN"));
    public void MusicSettings(float value) => SoundManager.GetInstance()?.SetMusicVolume(value);
    public void SFXSettings(float value) => SoundManager.GetInstance()?.SetSfxVolume(value);

    /// <summary>Whoever wants it kept means what he has now.</summary>
    public void AutoSettings(bool value)
    {
        UserHelper.SetAutoModeKeepForBattleSave(value);
        if (value && battleRunner is BattleRunner fight) UserHelper.SetAutoModeKeepForBattleSave(fight.GetCurrentModeEnum(), fight.GetHumanController()?.IsAutoBattleRunning() == true);
    }

    public void OnSaveBattleRequestButton()
    {
        var isSaved = battleRunner.SaveReplay("", true);
        film.IsInteractable = !isSaved;
        PopupManager.NotifyUserLoca(isSaved ? "FILM_SAVED" : "FILM_REFUSED");
    }
}
