namespace TinAndThread;

/// <summary>Small services for the HUD, the unit views, scripts and tutorials.</summary>
public partial class BattleRunner
{
    readonly List<BattleLib.Unit> currentUnitResurrecting = [];
    SceneObject? frontFxPosition, backFxPosition;
    bool preventPlayerAction;

    /// <summary>Everything that was set off has been shown.</summary>
    public bool IsAutoReady() => !playerControllers.Exists(static side => side.GetUnits().Any(static unit => unit.HasDelayedEffectsInQueue()));
    public bool HasAutoTarget() => humanController?.HasAutoTarget() == true;
    public SlotSelecter? GetAutoTarget() => humanController?.GetAutoTarget();
    public bool IsPlayedByHand() => humanController is { } player && player.IsTurn() && !player.IsAutoBattleRunning();
    public void SetAutomode(bool setter) => humanController?.SetAutoBattle(setter);

    /// <summary>The player takes over: auto battle hides what he is to press.</summary>
    public void EndAutoBattle()
    {
        if (humanController?.IsAutoBattleRunning() == true) Hud?.SwitchAutoBattle();
    }

    public void PreventAutoModeForBattle() => Hud?.SetPreventAutoButtonPressForBattle(true);
    public void SetPreventAutoButtonPress(bool prevent) => Hud?.SetPreventAutoButtonPress(prevent);

    public bool PlayerTeamHasUltimate(int unitSpotIndex) => humanController?.GetUnitList().ElementAtOrDefault(unitSpotIndex)?.unitOnSpot.OrNull()?.HasUltimate() == true;
    public bool PlayerTeamCanChooseAutoUltimate() => humanController?.GetUnits().Count(static unit => !unit.IsDead() && unit.HasUltimate()) >= 2;

    /// <summary>Only auto battle can do without the player; a new try may begin without it.</summary>
    public void PreventPlayerAction(bool prevent)
    {
        if (prevent && humanController?.IsAutoBattleRunning() != true) return;
        preventPlayerAction = prevent;
        humanController?.PreventPlayerAction(prevent);
        Hud?.SetPreventPlayerAction(prevent);
    }

    public virtual void AddCustomSkillEnergy(float energy, Unit? unit)
    {
        playerControllers[0].battleLibPlayer.AddUltimateSkillEnergy(energy);
        Hud?.AddUltimateSkillEnergy(energy, unit);
    }

    public bool IsUnitAlive(int player, int unit) => playerControllers.ElementAtOrDefault(player)?.IsUnitAlive(unit) == true;
    public bool TeamHasEnoughAliveUnits(int playerValue, int flagValue) => playerControllers.ElementAtOrDefault(playerValue)?.GetAliveUnitsCount() >= flagValue;
    public void SkipCurrentUnit(int playerId) => playerControllers[playerId].ChangeFirstUnit();
    public int GetCurrentUnitIndex() => playerControllers[battle.currentPlayerTurnIndex].currentUnitIndex;
    public bool IsCurrentUnitActionRunning() => playerControllers[battle.currentPlayerTurnIndex].IsActionRunning();

    public void AddUnitToResurrect(Unit unit)
    {
        if (!currentUnitResurrecting.Contains(unit.battleLibUnit)) currentUnitResurrecting.Add(unit.battleLibUnit);
    }

    public void RemoveUnitToResurrect(Unit unit) => currentUnitResurrecting.Remove(unit.battleLibUnit);
    public int GetNumberOfResurrectingUnits() => currentUnitResurrecting.Count;
    public bool IsResurrecting(BattleLib.Unit unit) => currentUnitResurrecting.Contains(unit);

    public void PlayUltimateFeedback(ClassEnum classEnum) => Hud?.PlayUltimateFeedback(classEnum);
    public void StopUltimateFeedback() => Hud?.StopUltimateFeedback();
    public void ChangeStateDivineAura(DivineAuraState state) => Hud?.ChangeStateDivineAura(state);
    public bool TryRemovingTutorialArrow(string nodeName) => Hud?.TryRemovingTutorialArrow(nodeName) == true;
    public void BlacklistArrow(string nodeName) => Hud?.BlackListArrow(nodeName);
    public void DisplayTutorialArrow(string nodeName, TransformLite? displacement, ArrowTargetType targetType) => Hud?.DisplayTutorialArrow(nodeName, displacement, targetType);
    public void DisplayTutorialArrwOnButton(string buttonName, TransformLite? displacement) => Hud?.DisplayTutorialArrwOnButton(buttonName, displacement);

    /// <summary>None without a HUD.</summary>
    public Action? ForceAction(BattleScriptForceActionConfig config, string? buttonName, Action completed) => Hud?.ForceAction(config, buttonName, completed);

    /// <summary>For visuals before everybody, and behind all.</summary>
    public Transform? GetFrontFxTransform() => frontFxPosition?.Transform;
    public Transform? GetBackFxTransform() => backFxPosition?.Transform;

    public void ShiftFXNodes(float value)
    {
        if (frontFxPosition is not null) frontFxPosition.Transform.Z += value;
        if (backFxPosition is not null) backFxPosition.Transform.Z += value;
        foreach (var side in playerControllers) side.GetTeamSlot().ShiftFXNodes(value);
    }

    public void ComputeFxPositions()
    {
        const float margin = 0.1f;
        frontFxPosition?.Destroy();
        backFxPosition?.Destroy();
        frontFxPosition = Anchor("frontFxPosition", playerControllers.ConvertAll(side => side.GetTeamSlot().GetFrontFxTransform()), depths => depths.Min() - margin);
        backFxPosition = Anchor("backFxPosition", playerControllers.ConvertAll(side => side.GetTeamSlot().GetBackFxTransform()), depths => depths.Max() + margin);
    }

    SceneObject Anchor(string name, List<Transform> anchors, Func<IEnumerable<float>, float> depth)
    {
        var points = anchors.ConvertAll(anchor => anchor.WorldPosition);
        var middle = new System.Numerics.Vector2(points.Min(p => p.X) + points.Max(p => p.X), points.Min(p => p.Y) + points.Max(p => p.Y)) / 2;
        var node = Object.Add(new SceneObject(name));
        node.Transform.WorldPosition = middle;
        node.Transform.Z = depth(anchors.Select(anchor => anchor.WorldZ)) - Transform.WorldZ;
        return node;
    }

    /// <summary>At the first turn of a battle. Who plays by hand decides by what was kept for this mode.</summary>
    void SetAutoBattle()
    {
        OnTurnIntroFinishedEvent -= SetAutoBattle;
        if (humanController is HumanManualController
            && !(UserHelper.GetAutoModeKeepForBattleSave() && UserHelper.GetAutoModeKeepForBattleSave(GetCurrentModeEnum())
                && Hud?.PreventAutoButtonPress() != true && Hud?.PreventAutoButtonPressForBattle() != true)) return;
        humanController!.SetAutoBattle();
    }
}
