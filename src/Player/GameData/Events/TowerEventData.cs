namespace TinAndThread;

/// <summary>A tower to climb with units of one kind.</summary>
public sealed class TowerEventData : EventData, ICategorizedEvent, ITryEventData
{
    public enum TowerType { Tank, Fighter, Ranger, Support, Caster }

    public static readonly IReadOnlyList<TowerType> order = Enum.GetValues<TowerType>();

    public TowerType towerEventType;
    public PictureReference? bg;
    public RegionDataAssetReference? regionData;

    /// <summary>Each try costs one of it.</summary>
    public ItemData tryResource = null!;
    public int tryCount = 3;
    public string eventKey = "";

    public bool IsCompleted() => HasNoTriesLeft(tryResource);
    public override EventState GetCurrentEventState(ScheduleEvent scheduleEvent) => StateOfTries(scheduleEvent, tryResource);
    public override bool TutoEventIsVisible() => false;

    public override string BaseLoca => "TOWER_EVENT_" + towerEventType;
    public override BattleModeEnum battleMode => BattleModeEnum.FACTION_TOWER;
    public override GameEventType GetEventType() => GameEventType.FACTION_TOWER;
    public TowerType TowerEventType => towerEventType;
    public PictureReference? BG => bg;
    public RegionDataAssetReference? RegionData => regionData;
    public ItemData TryResource => tryResource;
    public int TryCount => tryCount;
    public int Category => (int)towerEventType;
    public int CategoryCount => order.Count;
}
