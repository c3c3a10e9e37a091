using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>Auto battle and the enemy that it attacks first.</summary>
public partial class HumanController
{
    protected bool isAutoBattleRunning;
    SlotSelecter? autoBattleSelectedUnit;

    /// <summary>The player wants no target, or there was none: don't choose one again.</summary>
    bool autoTargetDeactivate;

    /// <summary>The unit whose death calls for a new target. Its place may hold somebody else by then.</summary>
    Unit? watchedTarget;

    /// <summary>The only one whose ultimate auto battle may use; none when all may.</summary>
    Unit? ultimateUnit;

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
        if (!isAutoBattleRunning) FreeUltimates();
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

    public virtual void AutoTargetUnit() => SetAutoBattleSelectedUnit(battleLibPlayer.GetOpponent()?.unitSlots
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

    /// <summary>Another try begins without a target, too. After a wave there is none: nobody was left to be chosen, and from then on each toy goes for whom it thinks best.</summary>
    void ReplaceFallenTarget()
    {
        if (!autoTargetDeactivate && ViewOn(autoBattleSelectedUnit)?.IsDead() != false) AutoTargetUnit();
    }

    void ForgetTarget()
    {
        Watch(null);
        (autoBattleSelectedUnit, autoTargetDeactivate) = (null, false);
    }

    public void SetUnitAllowedToLaunchUltimate(Unit? unit)
    {
        ultimateUnit = unit;
        RecordUnitAction(unit?.GetSlotSelecter(), BattleTurnAction.SPECIAL_ACION_CODE_SET_AUTO_ULTI_UNIT, null);
        foreach (var other in GetUnits())
            if (unit is null || unit == other) other.battleLibUnit.UnlockSkillFromAI(SkillType.Ultimate);
            else other.battleLibUnit.LockSkillFromAI(SkillType.Ultimate);
    }

    void FreeUltimates()
    {
        if (ultimateUnit is not null) hud?.SetUnitAllowedToLaunchUltimate(null);
    }

    /// <summary>Where several friends have one, a tap on a friend keeps auto battle to his ultimate, another one frees those of the others.</summary>
    void ChooseUltimate(Unit unit)
    {
        if (unit == ultimateUnit)
        {
            FreeUltimates();
            PopupManager.NotifyUserLoca("AUTO_ULTIMATE_OF_ALL");
        }
        else if (HasOne(unit) && GetUnits().Count(HasOne) > 1)
        {
            hud?.SetUnitAllowedToLaunchUltimate(unit);
            PopupManager.NotifyUserLoca("AUTO_ULTIMATE_OF", unit.unitConfig!.GetUnitData()!.GetNameLoca());
        }

        static bool HasOne(Unit friend) => !friend.IsDead() && friend.HasUltimate();
    }

    /// <summary>A tap on an enemy makes it the target, another one lets it go.</summary>
    void CheckForAutoUnitSelectionUpdate()
    {
        if (preventPlayerAction || FollowTap() is not { } slot || ViewOn(slot) is not { } unit) return;
        if (unit.GetController() == this)
        {
            ChooseUltimate(unit);
            return;
        }
        var isSame = slot == autoBattleSelectedUnit;
        if (!isSame && unit.IsDead()) return;
        SetAutoBattleSelectedUnit(isSame ? null : slot);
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

    /// <summary>The place that a finger means, unless it went down on a button.</summary>
    public SlotSelecter? GetUnitUnderSelector(Vector3 selectorPosition) =>
        InputManager.IsPointerOverUIElement() ? null : FindPlace(new Vector2(selectorPosition.X, selectorPosition.Y));

    /// <summary>The place under a point of the screen; somebody who is seen there comes before an empty one. Of fallen foes nothing stays.</summary>
    protected SlotSelecter? FindPlace(Vector2 onScreen)
    {
        if (playerCamera is null) return null;
        var point = playerCamera.GetCamera().ToScene(onScreen);
        return battleRunner.GetPlayers().SelectMany(side => side.GetSlotSelecters())
            .Select(slot => (Slot: slot, Distance: slot.DistanceOf(point)))
            .Where(static found => found.Distance <= 1)
            .OrderBy(static found => ViewOn(found.Slot) is not { } unit || unit.GetUnitGraphObject()?.IsActive == false).ThenBy(static found => found.Distance)
            .FirstOrDefault().Slot;
    }
}
