using BattleLib;

namespace TinAndThread;

/// <summary>What stands round a level: time and star dust, the task, the squad's cards, the magazine and the skill of the led toy.</summary>
public sealed partial class ShooterGUIManager : Component, IShooterAudience
{
    readonly List<ShooterToyCard> playerUnitHealthBars = [];
    ShooterTheatre theatre = null!;
    ShooterHands hands = null!;
    int shownSeconds = -1, shownDust = -1, shownAmmo = -1;
    string? shownStep;
    ShooterCharacter? shownLeader;

    ShooterLevelManager Level => theatre.Level;

    public void AddPlayerUnit(ShooterCharacter character)
    {
        var card = ShooterToyCard.Make(character, () => hands.Choose(Level.Players.IndexOf(character)));
        playerUnitHealthBars.Add(card);
        team.Object.Add(card.Object);
    }

    public void OnSpawned(ShooterCharacter character)
    {
        if (character.Side == GroundLayers.Player) AddPlayerUnit(character);
    }

    public void OnStepStarted(ShooterLevelStructure.GameStep step)
    {
        shownStep = null;
        SetWaveCount(Level.CurrentStepIndex + 1, Level.StepCount);
        UpdateProgress((float)Level.CurrentStepIndex / Level.StepCount);
        missionTitle.Key = step.targetLoca;
        Tween.Value(1.25f, 1, 0.4f, size => ribbon.Rect.Scale = new(size)).Ease(Easing.BackOut).Of(Object);
    }

    public void OnStepFinished(ShooterLevelStructure.GameStep step) => UpdateProgress((Level.CurrentStepIndex + 1f) / Level.StepCount);

    public void OnEnded(bool isWon)
    {
        missionTitle.Key = isWon ? "VICTORY" : "GAME_OVER";
        SetStepText("");
        bottom.Object.IsActive = false;
    }

    public void OnBlessing(BlessingData blessing) => NotifyPowerUp(blessing.GetNameLoca());

    public void UpdateProgress(float part) => misisonProgressBar.MoveTo(part, 0.5f);
    public void SetWaveCount(int current, int max) => waveCountText.Says("WAVE_OF", $"{current}", $"{max}");
    public void NotifyPowerUp(string name) => PopupManager.NotifyUserLoca(name);

    public void SetStepText(string text)
    {
        if (shownStep == text) return;
        missionStepText.Text = shownStep = text;
    }

    /// <summary>Seconds of fight, or what is left of them.</summary>
    public void UpdateMissionTime(float time)
    {
        if ((int)time == shownSeconds) return;
        shownSeconds = (int)time;
        missionTimeText.Text = $"{shownSeconds / 60}:{shownSeconds % 60:00}";
    }

    protected override void OnFrame()
    {
        UpdateMissionTime(Level.GlobalTimer > 0 ? Level.GlobalTimer : Level.Time);
        if (Level.Coins != shownDust) gemsText.Text = $"{shownDust = Level.Coins}";
        if (Level is { CurrentState: ShooterLevelManager.GameState.Wave, CurrentRunner: { } runner })
            SetStepText(TextProvider.GetText(runner.BaseText) + (runner.Remaining is { } left ? $" {left:0.0}" : ""));
        auto.SetAutoMode(Level.Control.IsAuto ? AutoModeButton.AutoState.AUTO : AutoModeButton.AutoState.MANUAL);
        foreach (var card in playerUnitHealthBars) card.Refresh(Level.Leader);
        ShowWeapon();
    }

    void ShowWeapon()
    {
        if (Level.Leader is not { CurrentWeapon: { } gun } led) return;
        if (shownLeader != led && skill.Icon is { } icon)
        {
            shownLeader = led;
            icon.Picture = led.Stats.UnitConfig?.GetSkillData(SkillType.ActionB)?.GetIcon() is { } own ? Pictures.Find(own.id) : null;
        }
        var ammo = gun.Reloading > 0 ? -gun.MagazineSize : gun.Ammo * 1000 + gun.MagazineSize;
        magazine.Value = gun.Reloading > 0 ? 1 - gun.Reloading / gun.ReloadTime : (float)gun.Ammo / gun.MagazineSize;
        skillGauge.Value = led.Skill?.Gauge ?? 0;
        skill.IsInteractable = led.Skill?.IsReady == true;
        if (ammo == shownAmmo) return;
        shownAmmo = ammo;
        ammoText.Text = gun.Reloading > 0 ? "..." : $"{gun.Ammo}<size=60%> / {gun.MagazineSize}</size>";
    }
}
