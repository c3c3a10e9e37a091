/*
 * Defines a resource event that is one of several categories, fought in a single region and
 * limited by tries. Its state comes from StateOfTries in the base class, fed with tryResource, so
 * it reads ENDING once an entered event has no tries left. Its texts and category follow from
 * miningEventType.
 */
namespace TinAndThread;

/// <summary>Battles for one kind of resource, with a few tries a day.</summary>
public sealed class MiningEventData : EventData, ICategorizedEvent, ITryEventData
{
    public enum MiningType { ESSENCE, GEAR, GOLD, PARTY }

    public static readonly IReadOnlyList<MiningType> order = [MiningType.GOLD, MiningType.ESSENCE, MiningType.GEAR, MiningType.PARTY];

    public MiningType miningEventType;
    public RegionData regionData = null!;

    /// <summary>Each try costs one of it.</summary>
    public ItemData tryResource = null!;
    public int tryCount = 3;

    public bool IsCompleted() => HasNoTriesLeft(tryResource);
    public override EventState GetCurrentEventState(ScheduleEvent scheduleEvent) => StateOfTries(scheduleEvent, tryResource);
    /// <summary>
    /// Keeps GetTuto from ever returning an occurrence for this kind.
    /// </summary>
    public override bool TutoEventIsVisible() => false;

    /// <summary>
    /// The enum's name is part of the key: GOLD gives MINING_EVENT_GOLD, so renaming a value
    /// changes its texts.
    /// </summary>
    public override string BaseLoca => "MINING_EVENT_" + miningEventType;
    public override string EventName => TitleKey;
    public override BattleModeEnum battleMode => BattleModeEnum.FARMING;
    public override GameEventType GetEventType() => GameEventType.MINING;
    public MiningType MiningEventType => miningEventType;
    public RegionData Region => regionData;
    public override IEnumerable<RegionData> Regions => [regionData];
    public List<BattleData?> Battles => regionData.GetBattleDatas();
    public ItemData TryResource => tryResource;
    public int TryCount => tryCount;
    /// <summary>
    /// The enum's number, not the place in order: GOLD is 2 here but stands first there.
    /// </summary>
    public int Category => (int)miningEventType;
    public int CategoryCount => order.Count;
}
