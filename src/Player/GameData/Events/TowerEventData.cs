namespace TinAndThread;

/// <summary>A tower to climb with toys of some kinds only; its restrictions name them.</summary>
public sealed class TowerEventData : EventData, ICategorizedEvent, ITryEventData
{
    public enum TowerType { Tank, Fighter, Ranger, Support, Caster }

    public static readonly IReadOnlyList<TowerType> order = Enum.GetValues<TowerType>();

    public TowerType towerEventType;
    public PictureReference? bg;
    public RegionData regionData = null!;

    /// <summary>The price of a floor, where there is a number of tries. Without it one climbs as long as there are keys.</summary>
    public ItemData? tryResource;
    public int tryCount = 3;

    public override EventState GetCurrentEventState(ScheduleEvent scheduleEvent) => StateOfTries(scheduleEvent, tryResource);
    public override bool TutoEventIsVisible() => false;

    public override string BaseLoca => "TOWER_EVENT_" + towerEventType;
    public override BattleModeEnum battleMode => BattleModeEnum.FACTION_TOWER;
    public override GameEventType GetEventType() => GameEventType.FACTION_TOWER;
    public TowerType TowerEventType => towerEventType;
    public PictureReference? BG => bg;
    public RegionData Region => regionData;
    public override IEnumerable<RegionData> Regions => [regionData];
    public ItemData? TryResource => tryResource;
    public int TryCount => tryCount;
    public int Category => (int)towerEventType;
    public int CategoryCount => order.Count;
}
