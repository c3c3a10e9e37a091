using BattleLib;

namespace TinAndThread;

/// <summary>What stands round a level: time and star dust, the task, the squad's cards, the magazine and the skill of the led toy.</summary>
public sealed partial class ShooterGUIManager : Component, IShooterAudience
{
    const int MostCards = 5;

    readonly List<ShooterToyCard> playerUnitHealthBars = [];
    ShooterTheatre theatre = null!;
    ShooterHands hands = null!;
    int shownSeconds = -1, shownDust = -1, shownAmmo = -1;
    string? shownStep, shownSkill;

    ShooterLevelManager Level => theatre.Level;

    public void AddPlayerUnit(ShooterCharacter character)
    {
        // Whoever was called along the way fights without a card.
        if (character.Data.look != "" || playerUnitHealthBars.Count >= MostCards) return;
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
        if (Level.Gunship is { WeaponA: { } big } ship)
        {
            ShowMagazine(big);
            ShowSkill(ship.WeaponB is { } lamp ? lamp.Reloading > 0 ? 1 - lamp.Reloading / lamp.ReloadTime : (float)lamp.Ammo / lamp.MagazineSize : 0, ship.WeaponB?.IsReady == true, "skills/twinkle");
        }
        else if (Level.Leader is { CurrentWeapon: { } gun } led)
        {
            ShowMagazine(gun);
            ShowSkill(led.Skill?.Gauge ?? 0, led.Skill?.IsReady == true, led.Stats.UnitConfig?.GetSkillData(SkillType.ActionB)?.GetIcon()?.id);
        }
    }

    void ShowMagazine(ShooterWeapon gun)
    {
        var ammo = gun.Reloading > 0 ? -gun.MagazineSize : gun.Ammo * 1000 + gun.MagazineSize;
        magazine.Value = gun.Reloading > 0 ? 1 - gun.Reloading / gun.ReloadTime : (float)gun.Ammo / gun.MagazineSize;
        if (ammo == shownAmmo) return;
        shownAmmo = ammo;
        ammoText.Text = gun.Reloading > 0 ? "..." : $"{gun.Ammo}<size=60%> / {gun.MagazineSize}</size>";
    }

    void ShowSkill(float part, bool isReady, string? icon)
    {
        skillGauge.Value = part;
        skill.IsInteractable = isReady;
        if (shownSkill == icon || skill.Icon is not { } image) return;
        shownSkill = icon;
        image.Picture = icon is null ? null : Pictures.Find(icon);
    }
}
