using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>The player chooses a skill with its button and then taps whom it shall reach.</summary>
public class HumanManualController : HumanController
{
    static readonly SkillType[] actions = [SkillType.ActionA, SkillType.ActionB, SkillType.ActionC, SkillType.ActionD, SkillType.ActionE];

    readonly Dictionary<SkillType, IHudActionButton> buttons = [];
    readonly MenuSound turnSound = new() { clip = new("battle/turn") };
    SkillType selectedAction = SkillType.ActionA;
    IHudActionButton? passiveButton;

    /// <summary>Whom a click would reach; marked before it happens.</summary>
    Unit? pointedAt;
    (Vector2 Place, SkillType Action) lookedAt;

    IEnumerable<IHudActionButton> AllButtons => passiveButton is null ? buttons.Values : buttons.Values.Append(passiveButton);

    /// <summary>Whoever plays by hand needs both, whatever the launch says.</summary>
    public override void Init(Player battleLibPlayer, BattleSceneManager battleSceneManager, BattleSceneManager.TeamSide teamSide, int teamSlotId, bool instantiateHud, bool instantiateCamera)
    {
        base.Init(battleLibPlayer, battleSceneManager, teamSide, teamSlotId, true, true);
        foreach (var action in actions) AddAction(hud?.GetActionButton(action), action);
        AddAction(hud?.GetUltimateButton(), SkillType.Ultimate);
        passiveButton = hud?.GetPassiveButton();
        passiveButton?.SetInteractable(false);
    }

    public override void ResetController()
    {
        base.ResetController();
        foreach (var button in AllButtons) button.SetAutoBattleActive(false);
    }

    public void AddAction(IHudActionButton? button, SkillType skillType)
    {
        if (button is null) return;
        button.OnButtonClick += () => OnActionSelected(skillType);
        buttons[skillType] = button;
    }

    public void SelectButton(SkillType skillType)
    {
        buttons.GetValueOrDefault(skillType)?.SetSelected(true);
        OnActionSelected(skillType);
    }

    public void OnActionSelected(SkillType action)
    {
        selectedAction = action;
        foreach (var (type, button) in buttons)
            if (type != action) button.SetSelected(false);
        passiveButton?.SetSelected(false);
        if (selectedUnit.OrNull() is { } unit) hud?.SetActionIcon(unit, action);
    }

    public void HideActionButtons()
    {
        foreach (var button in AllButtons) button.Hide();
        hud?.HideSwapButton();
    }

    public override void WithdrawChoices()
    {
        base.WithdrawChoices();
        PointAt(null);
        HideActionButtons();
    }

    public void ShowActionButtons()
    {
        foreach (var button in AllButtons) button.Show();
        hud?.ShowSwapButton();
    }

    public override void ToggleAutoBattle()
    {
        base.ToggleAutoBattle();
        PointAt(null);
        foreach (var button in AllButtons) button.SetAutoBattleActive(isAutoBattleRunning);
        if (isAutoBattleRunning) HideActionButtons();
        else if (selectedUnit.OrNull() is { unitIsPlaying: false } unit && !unit.HasPlayed()) ShowActionButtons();
    }

    /// <summary>Through the HUD, whose button shows it; the player's own choice for later battles stays.</summary>
    public override void SetAutoBattle()
    {
        unscaledTimeToWait = timeBeforeAutoPlay;
        if (isAutoBattleRunning) return;
        if (hud is null) ToggleAutoBattle();
        else hud.SwitchAutoBattle();
    }

    /// <summary>Only the player aims at somebody. When that foe has fallen, each toy chooses for itself again.</summary>
    public override void AutoTargetUnit() => SetAutoBattleSelectedUnit(null);

    protected override void StartUnitAction(Unit unit)
    {
        lookedAt = default;
        if (!isAutoBattleRunning) SoundManager.GetInstance()?.PlayMenuSound(turnSound);
        OfferActions(unit);
        base.StartUnitAction(unit);
    }

    /// <summary>Whoever came last may have had nothing to choose.</summary>
    public override void OnEndTurnEvent(PlayerController playerController)
    {
        base.OnEndTurnEvent(playerController);
        if (playerController != this) return;
        PointAt(null);
        foreach (var button in AllButtons) button.SetSkill(null, false);
        HideActionButtons();
        hud?.RemoveActionIcons();
    }

    protected override void PlayAction()
    {
        if (TryPlayAI() || preventPlayerAction || selectedUnit is not { } unit) return;
        if (unit.battleLibUnit.GetSkillFromType(selectedAction) is not { } skill) return;
        FollowPointer(unit, skill);
        if (FollowTap() is { } slot && !waitUntilEndOfScriptAction && ManualTargets.Accepts(unit, selectedAction, skill, slot, this)) Use(unit, skill, slot);
    }

    void FollowPointer(Unit unit, Skill skill)
    {
        // The camera may still move under a mouse that rests.
        var pointer = World.Current.Input.Pointer;
        var now = (playerCamera!.GetCamera().ToScene(pointer), selectedAction);
        if (now == lookedAt) return;
        var isCovered = Pointers.At(pointer) is not null;
        // A popup above him closes without the mouse.
        lookedAt = isCovered ? default : now;
        var slot = isCovered ? null : FindPlace(pointer);
        PointAt(slot is not null && ManualTargets.Accepts(unit, selectedAction, skill, slot, this) ? slot.unitOnSpot.OrNull() : null);
    }

    void PointAt(Unit? unit)
    {
        if (pointedAt == unit) return;
        pointedAt.OrNull()?.GetVisualConfig()?.GetUntargetFeedback()?.Play();
        unit?.GetVisualConfig()?.GetTargetFeedback()?.Play();
        pointedAt = unit;
    }

    void OfferActions(Unit unit)
    {
        foreach (var button in AllButtons) button.SetSkill(unit.battleLibUnit, false);
        var next = GetNextUnit(currentUnitIndex + 1, true).Unit;
        hud?.SetNextUnit(next == unit ? null : next);
        var usable = actions.FirstOrDefault(action => unit.battleLibUnit.CanUseSkill(action) && unit.SkillHasValidTarget(action));
        if (usable != 0) SelectButton(usable);
        else if (unit.CanUseUltimate() && unit.SkillHasValidTarget(SkillType.Ultimate) && unit.IsUltimateSkillReady()) SelectButton(SkillType.Ultimate);
        if (isAutoBattleRunning) HideActionButtons();
        else hud?.ShowSwapButton();
    }

    /// <summary>Who is too afraid to act is done at once: the next one has been offered his skills by the time that the call returns.</summary>
    void Use(Unit unit, Skill skill, SlotSelecter slot)
    {
        PointAt(null);
        hud?.DeactivateAllTutorialArrows();
        hud?.RemoveActionIcons();
        hud?.ShowSkillName(skill, unit);
        HideActionButtons();
        RecordUnitAction(unit.GetSlotSelecter(), (int)selectedAction, slot);
        unit.UseSkill(selectedAction, slot);
    }
}
