using System.Numerics;

namespace TinAndThread;

/// <summary>Auto battle and the enemy that it attacks first.</summary>
public partial class HumanController
{
    protected bool isAutoBattleRunning;
    SlotSelecter? autoBattleSelectedUnit;

    /// <summary>The player wants no target, or there was none: don't choose one again.</summary>
    bool autoTargetDeactivate;
    bool hasPlayerRefused;

    /// <summary>The unit whose death calls for a new target. Its place may hold somebody else by then.</summary>
    Unit? watchedTarget;

    public bool IsAutoBattleRunning() => isAutoBattleRunning;
    public bool HasAutoTarget() => autoBattleSelectedUnit.Exists();
    public SlotSelecter? GetAutoTarget() => autoBattleSelectedUnit.OrNull();

    static Unit? ViewOn(SlotSelecter? slot) => slot.OrNull()?.unitOnSpot.OrNull();

    public virtual void ToggleAutoBattle()
    {
        if (isAutoBattleRunning) unscaledTimeToWait = 0;
        isAutoBattleRunning = !isAutoBattleRunning;
        tappedUnit = null;
        ShowTarget();
    }

    public virtual void SetAutoBattle()
    {
        unscaledTimeToWait = timeBeforeAutoPlay;
        SetAutoBattle(true);
    }

    public void SetAutoBattle(bool setter)
    {
        if (setter != isAutoBattleRunning) ToggleAutoBattle();
        // Who plays by hand from now on needs nobody who aims for him.
        Watch(setter ? ViewOn(autoBattleSelectedUnit) : null);
        if (setter) ReplaceFallenTarget();
    }

    public void AutoTargetUnit() => SetAutoBattleSelectedUnit(battleLibPlayer.GetOpponent()?.unitSlots
        .Select(SlotSelecter.Of).FirstOrDefault(static slot => ViewOn(slot)?.IsDead() == false));

    public void SetAutoBattleSelectedUnit(SlotSelecter? unit)
    {
        autoTargetDeactivate = unit is null;
        Watch(ViewOn(unit));
        autoBattleSelectedUnit = unit;
        ShowTarget();
        RecordUnitAction(unit, BattleTurnAction.SPECIAL_ACION_CODE_SET_AUTO_TARGET_UNIT, null);
    }

    void ShowTarget() => hud?.DisplayAutoTargetOnUnit(isAutoBattleRunning ? GetAutoTarget() : null);

    void Watch(Unit? target)
    {
        if (watchedTarget is not null) watchedTarget.OnUnitDeathEvent -= SelectTargetAndDisplay;
        watchedTarget = target;
        if (target is not null) target.OnUnitDeathEvent += SelectTargetAndDisplay;
    }

    void SelectTargetAndDisplay(Unit _) => ReplaceFallenTarget();

    /// <summary>Also when a new wave or another try has left its place empty.</summary>
    void ReplaceFallenTarget()
    {
        if (!autoTargetDeactivate && ViewOn(autoBattleSelectedUnit)?.IsDead() != false) AutoTargetUnit();
    }

    /// <summary>For a battle that begins anew: what the player wanted is kept, what only came of the last battle is not.</summary>
    void ForgetTarget()
    {
        Watch(null);
        (autoBattleSelectedUnit, autoTargetDeactivate) = (null, hasPlayerRefused);
    }

    /// <summary>A tap on an enemy makes it the target, another one lets it go.</summary>
    void CheckForAutoUnitSelectionUpdate()
    {
        if (preventPlayerAction || FollowTap() is not { } slot || ViewOn(slot) is not { } unit) return;
        var isSame = slot == autoBattleSelectedUnit;
        if (!isSame && (unit.GetController() == this || unit.IsDead())) return;
        SetAutoBattleSelectedUnit(isSame ? null : slot);
        hasPlayerRefused = isSame;
    }

    /// <summary>The place that was pressed and released without leaving it.</summary>
    protected SlotSelecter? FollowTap()
    {
        var input = InputManager.GetInputEvent();
        if (input.inputType == InputType.None) return null;
        var under = GetUnitUnderSelector(input.position);
        if (input.inputType == InputType.Press) tappedUnit = under;
        else if (tappedUnit != under) tappedUnit = null;
        if (input.inputType != InputType.Release) return null;
        var tapped = tappedUnit;
        tappedUnit = null;
        return tapped;
    }

    /// <summary>The place under a point of the screen; somebody who stands there comes before an empty one.</summary>
    public SlotSelecter? GetUnitUnderSelector(Vector3 selectorPosition)
    {
        if (InputManager.IsPointerOverUIElement() || playerCamera is null) return null;
        var point = playerCamera.GetCamera().ToScene(new Vector2(selectorPosition.X, selectorPosition.Y));
        return battleRunner.GetPlayers().SelectMany(side => side.GetSlotSelecters())
            .Select(slot => (Slot: slot, Distance: slot.DistanceOf(point)))
            .Where(static found => found.Distance <= 1)
            .OrderBy(static found => !found.Slot.unitOnSpot.Exists()).ThenBy(static found => found.Distance)
            .FirstOrDefault().Slot;
    }
}
