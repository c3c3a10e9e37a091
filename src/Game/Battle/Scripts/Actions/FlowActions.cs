/*
 * Steps that act on the runner's flags, the outcome, the energy, auto mode or a unit's next skill.
 * Init copies what the step needs from its record, and Start applies it. Apart from the timer they
 * leave isRunning false, so the script goes on to its next action within the same call. The timer
 * holds the script until its updates have added up to the delay.
 */
using BattleLib;

namespace TinAndThread;

public sealed class BattleScriptActionSetFlag : BattleScriptAction
{
    /// <summary>
    /// Null when ReadFlag did not know the name; Start then sets nothing and the script simply goes
    /// on.
    /// </summary>
    BattleScriptRunner.Flag? flagName;
    int flagValue;

    public override void Init(BattleScriptActionData data) => (flagName, flagValue) = (BattleScriptFactory.ReadFlag(data.flagName), data.flagValue);

    public override void Start()
    {
        if (flagName is { } flag) battleScriptRunner.SetFlagValue(flag, flagValue);
    }
}

public sealed class BattleScriptActionTimer : BattlePreventAutoAction
{
    float timer, currentTime;

    public override void Init(BattleScriptActionData data)
    {
        base.Init(data);
        timer = data.delayTime;
    }

    public override void Start()
    {
        currentTime = 0;
        Begin();
    }

    public override void Update(float time)
    {
        currentTime += time;
        // Checked only after an update, so even a delay of 0 waits for one. A delay of 1 with
        // updates of 0.4 ends at the third, at 1.2.
        if (timer <= currentTime) End();
    }
}

public sealed class BattleScriptActionForceVictory : BattleScriptAction
{
    public override void Start() => battleScriptRunner.SetVictoryFlag();
}

public sealed class BattleScriptActionForceDefeat : BattleScriptAction
{
    public override void Start() => battleScriptRunner.SetDefeatFlag();
}

public sealed class BattleScriptActionFillUltimateGauge : BattleScriptAction
{
    float energy;

    public override void Init(BattleScriptActionData data) => energy = data.valueGaugeAdd;
    public override void Start() => battleScriptRunner.AddCustomSkillEnergy(energy);
}

public sealed class BattleScriptActionPreventAutomodeForBattle : BattleScriptAction
{
    public override void Start() => Battle?.PreventAutoModeForBattle();
}

/// <summary>The unit's next action by its AI uses this skill.</summary>
public sealed class BattleScriptActionForceNextSkill : BattleScriptAction
{
    int targetPlayer, targetUnit;
    SkillType skillType;

    public override void Init(BattleScriptActionData data) => (targetPlayer, targetUnit, skillType) = (data.sourcePlayer, data.targetUnit, data.skillType);
    public override void Start() => PlaceOf(targetPlayer, targetUnit)?.unitOnSpot.OrNull()?.SetNextForcedSkillType(skillType);
}
