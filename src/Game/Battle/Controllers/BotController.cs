namespace TinAndThread;

/// <summary>The other side: each unit plays its AI after a moment.</summary>
public sealed class BotController : PlayerController
{
    /// <summary>Seconds between the moment a unit may act and its action.</summary>
    public float DelayBeforeAction = 0.1f;
    float timeToWait;

    public override void OnNewTurnEvent(PlayerController playerController)
    {
        base.OnNewTurnEvent(playerController);
        if (isMyTurn) timeToWait = DelayBeforeAction;
    }

    public override void ResetController()
    {
        timeToWait = DelayBeforeAction;
        base.ResetController();
    }

    protected override void OnCreated() => timeToWait = DelayBeforeAction;

    protected override void OnFrame()
    {
        if (!isMyTurn || !selectedUnit.Exists()) return;
        if (timeToWait > 0)
        {
            timeToWait -= Clock.Delta;
            return;
        }
        if (waitUntilEndOfScriptAction || !CanSelectedUnitAct()) return;
        timeToWait = DelayBeforeAction;
        RecordUnitAction(selectedUnit.GetSlotSelecter(), BattleTurnAction.SPECIAL_ACION_CODE_USE_AI, null);
        selectedUnit.PlayAI(null);
    }
}
