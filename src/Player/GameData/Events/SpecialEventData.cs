namespace TinAndThread;

/// <summary>An event of battles that are paid for with energy.</summary>
public abstract class SpecialEventData : RulesEventData, IEnergyEvent, IDifficultyEvent
{
    public sealed class Difficulty : IDifficultyEvent.Difficulty
    {
        public GlobalUnlockCondition condition = new();
        public TextProvider.LocaInfo conditionLoca = "";

        /// <summary>The battles of this difficulty.</summary>
        public RegionData region = null!;
        public TextProvider.LocaInfo power = "";
        public List<LongReward> rewards = [];

        public override bool Available => !condition.ConditionIsLocked();
        public override bool HasUnlockCondition => condition.unlockType != GlobalUnlockType.None;
    }

    public ItemData? scoreItem;
    public ItemData? gachaItem;
    public EnergyConfig energyConfig = new();
    public PictureReference? customBackground;
    public List<BlessingData> blessings = [];
    public List<Difficulty> difficulties = [];
    public PictureReference? difficultyBg;
    public AdsRefill? refillAd;

    public override BattleModeEnum battleMode => BattleModeEnum.SPECIAL;
    public override bool HeaderEventTimer => true;
    public override ItemData? ScoreItem => scoreItem;
    public override ItemData? GachaItem => gachaItem;
    public override List<BlessingData> StartingBlessings => blessings;
    public EnergyConfig Energy => energyConfig;
    public AdsRefill? RefillAd => refillAd;
    public bool IsEnding => !IsCurrentGameplayRunning();
    public override bool IsGameplayRunning() => EventManager.GetInstance()?.IsGameplayActive(internalId) == true;
    public override bool TutoEventIsVisible() => false;
    protected override AdsEvent? OtherAd => refillAd;
    public GameEventType EventType => GetEventType();
    public PictureReference? CustomBackground => customBackground;
    public PictureReference? DifficultyBg => difficultyBg;
    public IReadOnlyList<IDifficultyEvent.Difficulty> Difficulties => difficulties;
    public override IEnumerable<RegionData> Regions => difficulties.Select(static difficulty => difficulty.region);
    public RegionData GetRegion(int difficulty) => difficulties[difficulty].region;
}

public sealed class RegionalEventData : SpecialEventData
{
    public override string BaseLoca => "REGIONAL_" + eventKey;
    public override GameEventType GetEventType() => GameEventType.REGIONAL;
}

public sealed class SeasonalEventData : SpecialEventData
{
    public override string BaseLoca => "SEASONAL_" + eventKey;
    public override GameEventType GetEventType() => GameEventType.SEASONAL;
}
