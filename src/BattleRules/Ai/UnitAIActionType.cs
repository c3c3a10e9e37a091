namespace BattleLib;

public enum UnitAIActionType
{
    LaunchActionA = 0,
    LaunchActionB = 1,
    LaunchUltimate = 2,
    SkipTurn = 3,
    LaunchActionC = 4,
    LaunchActionD = 5,
    LaunchActionE = 6,

    /// <summary>The unit gives up its turn and asks to be moved forward.</summary>
    MoveForward = 7,
}
