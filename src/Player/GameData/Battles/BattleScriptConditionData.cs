/*
 * Describes one condition of a battle script as plain data; when the type is left out, it is
 * StartBattle, the first value.
 */
namespace TinAndThread;

public enum BattleScriptConditionType
{
    StartBattle, EndBattle, Victory, Defeat, FlagValue, Turn, HasUltimate, HasEnoughAliveUnits, Unit, CanChooseAutoUltimate, FTUEIsRunning, Wave, PlayedByHand,
}

public sealed class BattleScriptConditionData
{
    public BattleScriptConditionType conditionType;
    public int turn;
    public int player;
    public string flagName = "";
    public int flagValue;
}
