namespace TinAndThread;

/// <summary>A tower to climb with toys of some kinds only; its restrictions name them.</summary>
public sealed class TowerEventData : EventData, ICategorizedEvent
{
    public enum TowerType { Tank, Fighter, Ranger, Support, Caster }

    public static readonly IReadOnlyList<TowerType> order = Enum.GetValues<TowerType>();

    public TowerType towerEventType;
    public PictureReference? bg;
    public RegionData regionData = null!;

    /// <summary>Climbed as long as the player has keys for its battles.</summary>
    public override EventState GetCurrentEventState(ScheduleEvent scheduleEvent) =>
        scheduleEvent.IsActiveAndRunning() || eventSharedData.isTutorial ? EventState.RUNNING : scheduleEvent.IsFinished() ? EventState.ENDED : EventState.NOT_STARTED;
    public override bool TutoEventIsVisible() => false;

    public override string BaseLoca => "TOWER_EVENT_" + towerEventType;
    public override BattleModeEnum battleMode => BattleModeEnum.FACTION_TOWER;
    public override GameEventType GetEventType() => GameEventType.FACTION_TOWER;
    public TowerType TowerEventType => towerEventType;
    public PictureReference? BG => bg;
    public RegionData Region => regionData;
    public override IEnumerable<RegionData> Regions => [regionData];
    public int Category => (int)towerEventType;
    public int CategoryCount => order.Count;
}
