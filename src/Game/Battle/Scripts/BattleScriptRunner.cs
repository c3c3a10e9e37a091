namespace TinAndThread;

/// <summary>Starts the scripts of a battle when their time has come, one at a time.</summary>
public class BattleScriptRunner(BattleRunner? battleRunner)
{
    /// <summary>What scripts may ask about the battle. One that was never set is 0.</summary>
    public enum Flag { StartBattle, EndBattle, EndBattleVictory, EndBattleDefeat, TurnCount, PlayerTurnId, StartTurn, Wave }

    /// <summary>Those that wait for a certain unit are checked when a unit begins to act, the others between the turns.</summary>
    readonly List<BattleScript> battleScripts = [], battleUnitScripts = [];
    readonly Dictionary<Flag, int> flags = [];
    BattleScript? currentScript;
    bool victoryFlag, defeatFlag;

    IEnumerable<BattleScript> All => battleScripts.Concat(battleUnitScripts);

    /// <summary>None for a battle without a screen.</summary>
    public BattleRunner? GetBattleRunner() => battleRunner;
    public bool HasUnitConditionScript() => battleUnitScripts.Count > 0;
    public bool IsScriptRunning() => currentScript is not null;

    public void SetFlagValue(Flag name, int value) => flags[name] = value;
    public void IncreaseFlagValue(Flag name, int value) => flags[name] = GetFlagValue(name) + value;
    public int GetFlagValue(Flag name) => flags.GetValueOrDefault(name);

    /// <summary>The battle ends so at the next turn.</summary>
    public void SetVictoryFlag() => victoryFlag = true;
    public void SetDefeatFlag() => defeatFlag = true;
    public bool IsVictoryFlagSet() => victoryFlag;
    public bool IsDefeatFlagSet() => defeatFlag;

    // Headless battles answer these without a scene.
    public virtual int GetCurrentUnitIndex() => battleRunner?.GetCurrentUnitIndex() ?? -1;
    public virtual void AddCustomSkillEnergy(float energy) => battleRunner?.AddCustomSkillEnergy(energy, null);

    public void AddScript(BattleScript script)
    {
        (script.HasUnitCondition() ? battleUnitScripts : battleScripts).Add(script);
        script.SetBattleScriptRunner(this);
    }

    public void Update(float time)
    {
        if (currentScript is null) return;
        try { currentScript.Update(time); }
        catch (Exception fault)
        {
            Log.Error(fault, "A script ends early");
            currentScript = null;
        }
        if (currentScript is null || currentScript.IsRunning()) return;
        currentScript = null;
        CheckForScriptToStart();
    }

    public bool CheckForScriptToStart() => Start(battleScripts);
    public bool CheckForUnitScriptToStart() => Start(battleUnitScripts);

    public void PreloadContent()
    {
        foreach (var script in All) script.PreloadContent();
    }

    public bool IsContentPreloaded() => All.All(static script => script.IsContentPreloaded());

    public void UnloadPreloadedContent()
    {
        foreach (var script in All) script.UnloadPreloadedContent();
    }

    /// <summary>For the same battle from its beginning; an outcome that was forced is forgotten.</summary>
    public void Restart()
    {
        currentScript = null;
        flags.Clear();
        victoryFlag = defeatFlag = false;
        foreach (var script in All) script.Restart();
    }

    bool Start(List<BattleScript> scripts)
    {
        if (currentScript is not null || scripts.Find(static script => script.IsConditionMet()) is not { } next) return false;
        currentScript = next;
        next.Start();
        return true;
    }
}
