namespace TinAndThread;

/// <summary>The map and the replay prices of one game mode.</summary>
public sealed class GameModeConfigData : RegistryDataObject
{
    public BattleModeEnum modeEnum;
    public RegionListData? regionListData;
    public bool canReplayBattle = true;
    public InstantReplayConfigData instantReplayConfig = new();

    /// <summary>How many teams the player fields in a battle.</summary>
    public int numberWavePlayer = 1;

    /// <summary>The levels begin again after the last one.</summary>
    public bool loopForInfiniteLevels;

    public BattleModeEnum GetBattleModeEnum() => modeEnum;
    public RegionListData? GetRegionListData() => regionListData;
    public int GetNumberPlayerWave() => numberWavePlayer;
    public bool CanReplayBattle => canReplayBattle;
    public bool InfiniteLevelsMode => loopForInfiniteLevels;
    public List<Cost>? GetCost(int index) => instantReplayConfig.GetCost(index);
    public Cost? GetFirstCost(int index) => instantReplayConfig.GetFirstCost(index);
}
