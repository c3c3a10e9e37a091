using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>What stands round a level: time and star dust, the task, the squad, magazines and skills; each view has its own way to show them.</summary>
public sealed partial class ShooterGUIManager : Component
{
    const int MostCards = 5;
    const float ReadingTime = 7;

    readonly List<CharacterSwapButton> playerUnitHealthBars = [];
    readonly FigureView?[] guns = new FigureView?[2];
    ShooterTheatre theatre = null!;
    ShooterHands hands = null!;
    StackLayout? teamHud;
    ShooterAmmoDisplay? ammoDisplay;
    ShooterSkillButton? skill;
    ShelterEnemyListUI? enemyListUI;
    Image? zoomMin, zoomMax;
    int shownSeconds = -1, shownDust = -1;
    string? shownStep;
    float stepSaid;

    ShooterLevelManager Level => theatre.Level;

    void Listen(ShooterNews news)
    {
        news.Spawned += OnSpawned;
        news.Died += OnDied;
        news.Shot += OnShot;
        news.StepStarted += OnStepStarted;
        news.StepFinished += OnStepFinished;
        news.Blessed += OnBlessing;
        news.Ended += OnEnded;
    }

    public void AddPlayerUnit(ShooterCharacter character)
    {
        // Whoever was called along the way fights without a card.
        if (teamHud is null || character.IsGuest || playerUnitHealthBars.Count >= MostCards) return;
        Action choose = () => hands.Choose(Level.Players.IndexOf(character));
        var card = Level.Map.view == ShooterMapData.View.Shelter ? CharacterSwapButton.Medal(character, choose) : CharacterSwapButton.Card(character, choose);
        playerUnitHealthBars.Add(card);
        teamHud.Object.Add(card.Object);
    }

    void OnSpawned(ShooterCharacter character)
    {
        if (character.Side == GroundLayers.Player) AddPlayerUnit(character);
        else enemyListUI?.AddEnnemyUI(character);
    }

    void OnDied(ShooterCharacter character) => enemyListUI?.OnEnemyKilled(character);

    void OnShot(ShooterWeapon weapon, Vector3 at)
    {
        if (Level.Gunship is not { } ship || (weapon == ship.WeaponA ? guns[0] : weapon == ship.WeaponB ? guns[1] : null) is not { } gun) return;
        Tween.Value(0.86f, 1, 0.22f, size => gun.Rect.Scale = new(2 - size, size)).Ease(Easing.BackOut).Of(gun.Object);
    }

    void OnStepStarted(ShooterLevelStructure.GameStep step)
    {
        shownStep = null;
        enemyListUI?.ClearKilledEnnemyUI();
        if (Level.CurrentStepIndex == 0) SetUpFTUE(Level.Structure.shelterFTUEConfig);
        ShowWaveCount(Level.StepCount > 1);
        SetWaveCount(Level.CurrentStepIndex + 1, Level.StepCount);
        // Without words of its own a step is only told by what it asks for.
        ribbon.Object.IsActive = step.targetLoca != "";
        missionTitle.Key = step.targetLoca;
        Tween.Value(1.25f, 1, 0.4f, size => ribbon.Rect.Scale = new(size)).Ease(Easing.BackOut).Of(Object);
    }

    /// <summary>It is full when the last step begins.</summary>
    void OnStepFinished(ShooterLevelStructure.GameStep step) => UpdateProgress(Math.Min(1, (Level.CurrentStepIndex + 1f) / (Level.StepCount - 1)));

    void OnEnded(bool isWon)
    {
        missionTitle.Key = isWon ? Level.Structure.victoryStepLoca : Level.IsGivenUp ? "FORFEIT" : Level.Structure.defeatStepLoca;
        ribbon.Object.IsActive = missionTitle.Text != "";
        SetStepText("");
        bottom.Object.IsActive = false;
        HideFTUE();
    }

    void OnBlessing(BlessingData blessing) => NotifyPowerUp(blessing.GetNameLoca(), blessing.GetIcon()?.id);

    public void UpdateProgress(float part) => misisonProgressBar.MoveTo(part, 0.5f);
    public void ShowWaveCount(bool show) => waveCountText.Object.IsActive = show;
    public void SetWaveCount(int current, int max) => waveCountText.Says("WAVE_OF", $"{current}", $"{max}");
    public void NotifyPowerUp(string powerupName, string? icon) => powerupNotice.Launch(powerupName, icon is null ? null : Pictures.Find(icon));
    public void SetUpFTUE(ShelterFTUEConfig? ftueConfig) => ftueUI.SetUpFTUE(ftueConfig);
    public void HideFTUE() => ftueUI.HideFTUE();

    public void SetStepText(string text)
    {
        if (shownStep == text) return;
        missionStepText.Text = shownStep = text;
        stepSaid = Level.SpawnTimer;
    }

    /// <summary>What is left before everything is lost; most levels have all the time in the world.</summary>
    public void SetGlobalTimerValue(float value) => globalBattleTimeText.Text = value.ToString("F2", TextProvider.NumberFormat);
    public void ShowGlobalTimer(bool show) => globalTimer.IsActive = show;

    /// <summary>Seconds of fight.</summary>
    public void UpdateMissionTime(float time)
    {
        if ((int)time == shownSeconds) return;
        shownSeconds = (int)time;
        missionTimeText.Text = $"{shownSeconds / 60}:{shownSeconds % 60:00}";
    }

    protected override void OnFrame()
    {
        UpdateMissionTime(Level.MissionTime);
        ShowGlobalTimer(Level.GlobalTimer > 0);
        if (Level.GlobalTimer > 0) SetGlobalTimerValue(Level.GlobalTimer);
        if (Level.Coins != shownDust) gemsText.Text = $"{shownDust = Level.Coins}";
        if (Level is { CurrentState: ShooterLevelManager.GameState.Wave, CurrentRunner: { } runner })
        {
            SetStepText(TextProvider.GetText(runner.BaseText) + (runner.Remaining is { } left ? $" {left.ToString("0.0", TextProvider.NumberFormat)}" : ""));
            // What has been read leaves the field free.
            missionStepText.Object.IsActive = Level.SpawnTimer - stepSaid < ReadingTime || !ribbon.Object.IsActive;
        }
        automodeToggle.SetAutoMode(Level.Control.IsAuto ? AutoModeButton.AutoState.AUTO : AutoModeButton.AutoState.MANUAL);
        foreach (var card in playerUnitHealthBars) card.Refresh(Level.Leader);
        enemyListUI?.Refresh();
        if (ftueUI.Object.IsActive && hands.HasPlayed) HideFTUE();
        // One after the other: first the toys talk, then it says what the hand does. Whoever lets them fight by themselves reads it when he takes over.
        ftueUI.Group().Opacity = Clock.Scale == 0 || Level.Control.IsAuto ? 0 : 1;
        // A popup has a headline and a purse where these stand, and before the first step there is no task.
        corner.Group().Opacity = MenuManager.GetInstance()?.ActivePopup is null ? 1 : 0;
        task.Group().Opacity = Level.CurrentStep is null ? 0 : corner.Group().Opacity;
        if (Level.Gunship is { } ship)
        {
            if (ship.WeaponB is { } lamp) skill?.Show(lamp.Reloading > 0 ? 1 - lamp.Reloading / lamp.ReloadTime : (float)lamp.Ammo / lamp.MagazineSize, lamp.IsReady, ship.UnitOf(Gunship.ActiveWeapon.B)!.GetSkillData(SkillType.ActionA)?.iconRef?.id);
            ShowZoomSelection(theatre.Camera.Zoom);
        }
        else ShowLeader();
    }

    /// <summary>His gun and his skill. While he aims over an edge, nothing stands in the way.</summary>
    void ShowLeader()
    {
        if (Level.Leader is not { CurrentWeapon: { } gun } led) return;
        ammoDisplay?.UpdateAmmoDisplays(gun.Ammo, gun.MagazineSize, gun.Reloading > 0 ? 1 - gun.Reloading / gun.ReloadTime : null);
        // Friends who were called lead when nobody else is left, and have nothing to set off.
        if (skill is not null) skill.Object.IsActive = led.Skill is not null;
        skill?.Show(led.Skill?.Gauge ?? 0, led.Skill?.IsReady == true, led.Data.skillArt);
        if (Level.Map.view != ShooterMapData.View.Shelter) return;
        var aims = Level.Control.StandsUp;
        moveControlUI!.IsActive = !aims && !Level.Control.IsAuto;
        teamHud!.Object.IsActive = automodeToggle.Object.IsActive = !aims;
        ShowSkillIcon(led.Skill?.IsSpecialAbilityActivated == true, led.Data.skillArt);
    }

    /// <summary>While it lasts.</summary>
    public void ShowSkillIcon(bool show, string picture)
    {
        skillImage!.Object.IsActive = show && picture != "";
        if (skillImage.Object.IsActive) skillImage.Picture = Pictures.Find(picture);
    }

    void UseSkill()
    {
        if (Level.Leader is { } led) Level.Control.UseSkill(led);
    }

    /// <summary>The widest and the nearest view are named; between them none is.</summary>
    void ShowZoomSelection(float view)
    {
        zoomMin!.Piece = view >= GunshipHands.FovMax - 0.5f ? Kit.FilterOn : Kit.FilterOff;
        zoomMax!.Piece = view <= GunshipHands.FovMin + 0.5f ? Kit.FilterOn : Kit.FilterOff;
    }
}
