using System.Collections;
using BattleLib;

namespace TinAndThread;

/// <summary>The player's side: it has the HUD and the camera, and plays by itself in auto battle.</summary>
public partial class HumanController : PlayerController, IHudControllerInterface
{
    public Template<IBattleHud>? hudPrefab;
    public Template<PlayerCamera>? playerCameraPrefab = BattleCameras.Player;

    /// <summary>For units without an AI, by place.</summary>
    public UnitAIData?[] autoBattleAI = new UnitAIData?[GameConstants.maxUnitsPerTeam];

    /// <summary>Real seconds between switching auto battle on and its first action.</summary>
    public float timeBeforeAutoPlay = 1;

    /// <summary>The camera has shown the field; or there is none.</summary>
    public event Action? OnBattleIntroAnimEnd, OnTurnIntroAnimEnd;

    protected IBattleHud? hud;
    protected PlayerCamera? playerCamera;
    protected SlotSelecter? tappedUnit;
    protected float unscaledTimeToWait;
    bool battleStartCameraLaunched;

    /// <summary>Taps on the field do nothing.</summary>
    public bool preventPlayerAction;

    public override bool IsHuman() => true;

    /// <summary>A unit stands ready and nothing but a choice of the player is missing.</summary>
    public bool IsWaitingForPlayer => isMyTurn && !isAutoBattleRunning && CanSelectedUnitAct() && !selectedUnit!.IsForcedAITriggered();

    /// <summary>The player does something else between two waves, and the battle waits for him.</summary>
    public virtual bool IsBusyElsewhere => false;
    public PlayerController GetController() => this;
    public IBattleHud? GetHud() => hud;
    public PlayerCamera? GetPlayerCamera() => playerCamera;
    public void PreventPlayerAction(bool prevent) => preventPlayerAction = prevent;

    public virtual void Init(Player battleLibPlayer, BattleSceneManager battleSceneManager, BattleSceneManager.TeamSide teamSide, int teamSlotId, bool instantiateHud, bool instantiateCamera)
    {
        Init(battleLibPlayer, battleSceneManager, teamSide, teamSlotId);
        if (instantiateHud && hudPrefab is not null)
        {
            hud = hudPrefab.Place(Object);
            hud.Init(this);
        }
        if (instantiateCamera && playerCameraPrefab is not null) CreateCamera(playerCameraPrefab);
    }

    public override void ResetController()
    {
        (isAutoBattleRunning, unscaledTimeToWait, tappedUnit, ultimateUnit) = (false, 0, null, null);
        ForgetTarget();
        hud?.DisplayAutoTargetOnUnit(null);
        hud?.Restart();
        playerCamera?.Restart(battleSceneManager.GetCameraPlacement());
        base.ResetController();
    }

    /// <summary>A script that begins with a unit is about this unit.</summary>
    public override void SkipCurrentUnit(bool isNextUnit)
    {
        if (isMyTurn && !waitUntilEndOfScriptAction && selectedUnit.OrNull() is { unitIsPlaying: false }) base.SkipCurrentUnit(isNextUnit);
    }

    public override void OnBattleStartEvent()
    {
        battleStartCameraLaunched = true;
        if (playerCamera is not null) playerCamera.OnBattleStart();
        else OnBattleIntroAnimEnd?.Invoke();
    }

    public override void OnNewTurnEvent(PlayerController playerController)
    {
        battleStartCameraLaunched = false;
        base.OnNewTurnEvent(playerController);
        if (playerCamera is null) StartRoutine(NextTurn());
        else if (isMyTurn) playerCamera.OnPlayerTurnStart();
        else playerCamera.OnOpponentTurnStart();
    }

    public override void OnEndTurnEvent(PlayerController playerController)
    {
        base.OnEndTurnEvent(playerController);
        if (playerController == this) hud?.SetSelectorOnUnit(null);
    }

    /// <summary>The battle ends in the middle of a turn: nothing is left to choose.</summary>
    public virtual void WithdrawChoices()
    {
        hud?.SetSelectorOnUnit(null);
        hud?.RemoveActionIcons();
    }

    protected override void StartUnitAction(Unit unit)
    {
        hud?.SetSelectorOnUnit(unit.GetController() == this ? unit : null);
        tappedUnit = null;
        RaiseUnitActionStart();
    }

    protected override void OnFrame()
    {
        if (isAutoBattleRunning) CheckForAutoUnitSelectionUpdate();
        if (!isMyTurn || !selectedUnit.Exists()) return;
        if (unscaledTimeToWait > 0) unscaledTimeToWait -= Clock.UnscaledDelta;
        else if (CanSelectedUnitAct()) PlayAction();
    }

    protected virtual void PlayAction() => TryPlayAI();

    /// <summary>Whether the unit plays by itself, now or as soon as everything before has been shown.</summary>
    protected bool TryPlayAI()
    {
        if (selectedUnit is not { } unit || !isAutoBattleRunning && !unit.IsForcedAITriggered()) return false;
        if (waitUntilEndOfScriptAction || !battleRunner.IsAutoReady()) return true;
        if (isAutoBattleRunning && HasAutoTarget()) ReplaceFallenTarget();
        if (ultimateUnit.OrNull()?.IsDead() != false) FreeUltimates();
        RecordUnitAction(unit.GetSlotSelecter(), BattleTurnAction.SPECIAL_ACION_CODE_USE_AI, null);
        hud?.DeactivateAllTutorialArrows();
        hud?.RemoveActionIcons();
        unit.PlayAI(GetAutoTarget());
        return true;
    }

    void CreateCamera(Template<PlayerCamera> template)
    {
        playerCamera = template.Place(Object);
        playerCamera.Init(battleSceneManager.GetCameraPlacement(), battleSceneManager.CenterPoint, battleSceneManager.CameraMovementCurve, battleSceneManager.MovementDuration);
        battleRunner.OnUnitTurn += playerCamera.OnNewUnitTurn;
        playerCamera.OnAnimationEndEventReceived += CameraAnimationFinished;
    }

    void CameraAnimationFinished(int tag)
    {
        if (tag == PlayerCamera.BattleIntroTag && battleStartCameraLaunched) OnBattleIntroAnimEnd?.Invoke();
        else if (tag == PlayerCamera.TurnIntroTag && !battleStartCameraLaunched) OnTurnIntroAnimEnd?.Invoke();
    }

    IEnumerator NextTurn()
    {
        yield return null;
        OnTurnIntroAnimEnd?.Invoke();
    }

    protected override UnitAIData? GetAutoBattleAI(int place) => autoBattleAI.ElementAtOrDefault(place);
}
