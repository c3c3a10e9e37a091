using BattleLib;

namespace TinAndThread;

/// <summary>What the flow of a battle asks of its HUD. A battle also runs without one.</summary>
public interface IBattleHud
{
    void Init(IHudControllerInterface humanController);
    void Restart();
    void SetupAuraWidgets(IReadOnlyList<PlayableUnitConfig?> units, IReadOnlyList<BattleData.Enemy?> enemies, BattleModeEnum gameMode);

    // Auto battle

    /// <summary>False while something else decides who plays.</summary>
    bool SwitchAutoBattle();

    void DisplayAutoTargetOnUnit(SlotSelecter? slot);

    /// <summary>Auto battle uses this unit's ultimate only, and the others' gauges show it. None allows all.</summary>
    void SetUnitAllowedToLaunchUltimate(Unit? unit);
    bool PreventAutoButtonPress();
    bool PreventAutoButtonPressForBattle();
    void SetPreventAutoButtonPress(bool prevent);
    void SetPreventAutoButtonPressForBattle(bool prevent);
    void SetPreventPlayerAction(bool prevent);

    // The player's turn
    IHudActionButton? GetActionButton(SkillType skillType);
    IHudActionButton? GetUltimateButton();
    IHudActionButton? GetPassiveButton();
    void SetSelectorOnUnit(Unit? unit);
    void SetActionIcon(Unit unit, SkillType selectedAction);
    void RemoveActionIcons();
    void ShowSkillName(Skill skill, Unit unit);

    /// <summary>The unit that the swap button leads to.</summary>
    void SetNextUnit(Unit? unit);
    void ShowSwapButton();
    void HideSwapButton();

    // The end of the battle
    void HideLifeBars();
    void EnablePauseButton(bool enable);
    void EnableSpeedButton(bool enable);

    // Ultimates and auras
    void AddUltimateSkillEnergy(float energy, Unit? unit);
    void PlayUltimateFeedback(ClassEnum classEnum);
    void StopUltimateFeedback();
    void ChangeStateDivineAura(DivineAuraState state);

    // Tutorials
    void DisplayTutorialArrow(string nodeName, TransformLite? displacement, ArrowTargetType targetType);
    void DisplayTutorialArrwOnButton(string buttonName, TransformLite? displacement);
    bool TryRemovingTutorialArrow(string nodeName);
    void BlackListArrow(string nodeName);
    void DeactivateAllTutorialArrows();

    /// <summary>Lets the player do only one thing; answers once when it is done. What it returns takes the layer away.</summary>
    Action ForceAction(BattleScriptForceActionConfig config, string? buttonName, Action completed);
}

/// <summary>One skill button as the manual controller uses it.</summary>
public interface IHudActionButton
{
    event Action? OnButtonClick;
    void SetSkill(BattleLib.Unit? unit, bool forceDisabled);
    void SetSelected(bool selected);
    void SetInteractable(bool interactable);
    void SetAutoBattleActive(bool active);
    void Show();
    void Hide();
}
