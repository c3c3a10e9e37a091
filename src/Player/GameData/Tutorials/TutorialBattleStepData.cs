/*
 * Describes a tutorial step of type BATTLE: the battle, the team and the options around it, read
 * through plain getters.
 */
namespace TinAndThread;

public sealed class TutorialBattleStepData() : TutorialStepData(TutorialStepType.BATTLE)
{
    /// <summary>
    /// Must be filled in by the record, since GetBattleData returns it unchecked.
    /// </summary>
    public BattleData battle = null!;
    public bool restartOnLost;

    /// <summary>Instead of the waves below.</summary>
    public bool usePlayerTeam;
    public bool offlineBattle;
    public bool requireNavigationPopBack;
    /// <summary>
    /// Starts with one default wave, not empty.
    /// </summary>
    public PlayableWave[] waves = [new()];

    public BattleData GetBattleData() => battle;
    public bool RestartOnLost() => restartOnLost;
    public bool UsePlayerTeam() => usePlayerTeam;
    public PlayableWave[] GetPlayerWaves() => waves;
    public bool IsOfflineBattle() => offlineBattle;
    public bool RequireNavigationPopBack() => requireNavigationPopBack;
}
