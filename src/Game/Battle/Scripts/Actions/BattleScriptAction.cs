namespace TinAndThread;

/// <summary>One step of a script. It is over when it no longer runs, for many at once.</summary>
public abstract class BattleScriptAction
{
    public BattleScriptRunner battleScriptRunner = null!;
    protected bool isRunning;

    protected BattleRunner? Battle => battleScriptRunner.GetBattleRunner();

    public bool IsRunning() => isRunning;
    public virtual void Init(BattleScriptActionData data) { }
    public virtual void Restart() => isRunning = false;
    public abstract void Start();
    public virtual void Update(float time) { }
    public virtual void PreloadContent() { }
    public virtual bool IsContentPreloaded() => true;
    public virtual void UnloadPreloadedContent() { }

    /// <summary>Where the unit stands; none when there is no such place.</summary>
    protected SlotSelecter? PlaceOf(int player, int unit) => Battle?.GetPlayers().ElementAtOrDefault(player)?.GetUnitList().ElementAtOrDefault(unit);
}

/// <summary>An action that takes a while, and may hold the button of auto battle as long.</summary>
public abstract class BattlePreventAutoAction : BattleScriptAction
{
    bool preventAuto;

    public override void Init(BattleScriptActionData data) => preventAuto = data.preventAutoButtonDuringAction;

    protected void Begin()
    {
        isRunning = true;
        if (preventAuto) Battle?.SetPreventAutoButtonPress(true);
    }

    protected void End()
    {
        if (!isRunning) return;
        isRunning = false;
        if (preventAuto) Battle?.SetPreventAutoButtonPress(false);
    }

    public override void Restart() => End();
}
