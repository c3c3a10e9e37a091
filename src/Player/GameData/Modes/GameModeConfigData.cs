namespace TinAndThread;

/// <summary>The map and the replay prices of one game mode.</summary>
public sealed class GameModeConfigData : RegistryDataObject
{
    public BattleModeEnum modeEnum;
    public RegionListData? regionListData;
    public bool canReplayBattle = true;
    public InstantReplayConfigData instantReplayConfig = new();

    /// <summary>The days on which the mode is open, by the clock of the schedule; none is every day.</summary>
    public List<DayOfWeek> weekdays = [];

    /// <summary>How many teams the player fields in a battle.</summary>
    public int numberWavePlayer = 1;

    /// <summary>The levels begin again after the last one.</summary>
    public bool loopForInfiniteLevels;

    public BattleModeEnum GetBattleModeEnum() => modeEnum;
    public RegionListData? GetRegionListData() => regionListData;
    public int GetNumberPlayerWave() => numberWavePlayer;
    public bool CanReplayBattle => canReplayBattle;
    public bool InfiniteLevelsMode => loopForInfiniteLevels;

    /// <summary>Nothing can be won again.</summary>
    public bool IsFoughtOnce => !canReplayBattle && !loopForInfiniteLevels;
    public bool IsOpen => weekdays.Count == 0 || weekdays.Contains(new DateTime(TickSpan.Now).DayOfWeek);

    /// <summary>Until the mode closes, or until it opens again.</summary>
    public long GetMillisecondsBeforeChange()
    {
        var day = new DateTime(TickSpan.Now).Date;
        var isOpen = IsOpen;
        do day = day.AddDays(1);
        while (weekdays.Count is > 0 and < 7 && weekdays.Contains(day.DayOfWeek) == isOpen);
        return TickSpan.MillisecondsBefore(day.Ticks);
    }

    public List<Cost>? GetCost(int index) => instantReplayConfig.GetCost(index);
    public Cost? GetFirstCost(int index) => instantReplayConfig.GetFirstCost(index);
}
