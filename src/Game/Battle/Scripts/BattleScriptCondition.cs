/*
 * Tests that decide whether a script may start, answered from the runner's flags or by asking the
 * battle. Init reads the record once, while IsMet looks at the current state at every check and
 * changes nothing. A script needs all its conditions at the same check, so values that pass
 * between two checks are missed. Without a BattleRunner, the conditions that ask it directly are
 * not met.
 */
using Flag = TinAndThread.BattleScriptRunner.Flag;

namespace TinAndThread;

/// <summary>When a script may start.</summary>
public abstract class BattleScriptCondition
{
    public BattleScriptRunner battleScriptRunner = null!;

    public virtual void Init(BattleScriptConditionData conditionData) { }
    public abstract bool IsMet();

    /// <summary>
    /// A flag that was never set reads as 0, so a condition that waits for 0 holds from the
    /// beginning.
    /// </summary>
    protected int this[Flag flag] => battleScriptRunner.GetFlagValue(flag);
}

public class BattleScriptConditionFlagSet : BattleScriptCondition
{
    protected Flag? flagName;
    /// <summary>
    /// The conditions of the battle's own flags keep this 1, as their Init reads nothing; the
    /// others take the value of the record.
    /// </summary>
    protected int flagValue = 1;

    public override void Init(BattleScriptConditionData conditionData) =>
        (flagName, flagValue) = (BattleScriptFactory.ReadFlag(conditionData.flagName), conditionData.flagValue);

    /// <summary>
    /// An exact match, not a minimum: a flag raised from 1 to 3 between two checks never meets a
    /// condition for 2. A null flag is never met.
    /// </summary>
    public override bool IsMet() => flagName is { } flag && this[flag] == flagValue;
}

/// <summary>One of the flags that the battle itself sets.</summary>
public abstract class BattleScriptConditionOfBattle : BattleScriptConditionFlagSet
{
    protected BattleScriptConditionOfBattle(Flag flag) => flagName = flag;
    /// <summary>
    /// Sealed and empty, so that a record cannot replace the flag given to the constructor.
    /// </summary>
    public sealed override void Init(BattleScriptConditionData conditionData) { }
}

public sealed class BattleScriptConditionBattleStart() : BattleScriptConditionOfBattle(Flag.StartBattle);
public sealed class BattleScriptConditionBattleEnd() : BattleScriptConditionOfBattle(Flag.EndBattle);
public sealed class BattleScriptConditionBattleVictory() : BattleScriptConditionOfBattle(Flag.EndBattleVictory);
public sealed class BattleScriptConditionBattleDefeat() : BattleScriptConditionOfBattle(Flag.EndBattleDefeat);

public sealed class BattleScriptConditionTurn : BattleScriptCondition
{
    int turnValue, playerValue;

    public override void Init(BattleScriptConditionData conditionData) => (turnValue, playerValue) = (conditionData.turn, conditionData.player);
    /// <summary>
    /// Both must match at once. Turn 2 for player 1 is not met in turn 2 while PlayerTurnId is 0.
    /// </summary>
    public override bool IsMet() => this[Flag.TurnCount] == turnValue && this[Flag.PlayerTurnId] == playerValue;
}

public sealed class BattleScriptConditionWave : BattleScriptCondition
{
    int playerValue, waveValue;

    /// <summary>
    /// The wave is taken from the record's flagValue, not from a field of its own.
    /// </summary>
    public override void Init(BattleScriptConditionData conditionData) => (playerValue, waveValue) = (conditionData.player, conditionData.flagValue);
    public override bool IsMet() => this[Flag.Wave] == waveValue && this[Flag.PlayerTurnId] == playerValue;
}

/// <summary>The unit of that place has its turn.</summary>
public class BattleScriptConditionUnit : BattleScriptCondition
{
    int unitValue;

    public override void Init(BattleScriptConditionData conditionData) => unitValue = conditionData.flagValue;
    /// <summary>
    /// Not met while StartTurn is 1, even if the index already fits. Without a BattleRunner the
    /// runner's own answer is -1.
    /// </summary>
    public override bool IsMet() => this[Flag.StartTurn] != 1 && battleScriptRunner.GetCurrentUnitIndex() == unitValue;
}

/// <summary>Whichever unit has its turn, the player himself chooses what it does: its skills are on the screen.</summary>
public sealed class BattleScriptConditionPlayedByHand : BattleScriptConditionUnit
{
    /// <summary>
    /// It derives from the unit condition though it ignores the unit's index: that type is what
    /// HasUnitCondition looks for, and it puts the script among those checked when a unit begins to
    /// act.
    /// </summary>
    public override bool IsMet() => battleScriptRunner.GetBattleRunner()?.IsPlayedByHand() == true;
}

public sealed class BattleScriptConditionHasUltimate : BattleScriptCondition
{
    int unitForUltimate;

    public override void Init(BattleScriptConditionData conditionData) => unitForUltimate = conditionData.flagValue;
    /// <summary>
    /// Comparing with true turns the null of a battle without a BattleRunner into false.
    /// </summary>
    public override bool IsMet() => battleScriptRunner.GetBattleRunner()?.PlayerTeamHasUltimate(unitForUltimate) == true;
}

public sealed class BattleScriptConditionHasEnoughAliveUnits : BattleScriptCondition
{
    int playerValue, flagValue;

    public override void Init(BattleScriptConditionData conditionData) => (playerValue, flagValue) = (conditionData.player, conditionData.flagValue);
    public override bool IsMet() => battleScriptRunner.GetBattleRunner()?.TeamHasEnoughAliveUnits(playerValue, flagValue) == true;
}

/// <summary>The first steps of the game are not finished.</summary>
public sealed class BattleScriptConditionFTUEIsRunning : BattleScriptCondition
{
    public override bool IsMet() => !UserHelper.IsFtueFinished();
}
