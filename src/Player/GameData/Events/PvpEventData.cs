namespace TinAndThread;

/// <summary>The arena, where the player's team meets those of others.</summary>
public sealed class PvpEventData : RulesEventData, IEnergyEvent
{
    public RegionData region = null!;
    public ItemData? scoreItem;
    public ItemData? gachaItem;
    public EnergyConfig energyConfig = new();
    public EventItemData? additionalItem;
    public PictureReference? customEventMenuWidgetBackground;
    public ComponentReference? customMenuBackground;
    public PictureReference? customOpponentBackground;
    public List<BlessingData> blessings = [];
    public AdsRefill? refillAd;

    // How opponents are looked for.
    public float opponentRange = 0.1f;
    public int minOpponentRange = 10;

    /// <summary>How strong they are, measured by the player's best team. One opponent for each.</summary>
    public List<float> opponentPowers = [0.94f, 0.98f, 1.03f];

    /// <summary>What a victory brings at least; it brings more where the opponent has more.</summary>
    public int victoryScore = 10;

    /// <summary>Nobody takes it: to look for others is free.</summary>
    public List<Cost> opponentRefreshCost = [];
    public long refreshOpponentsCd = 3000;

    /// <summary>Seconds.</summary>
    public int battleTimeLimit = 300;

    public override string BaseLoca => "PVP_" + eventKey;
    public override BattleModeEnum battleMode => BattleModeEnum.PVP_ARENA;
    public override bool HeaderEventTimer => true;
    public override int BattleTimeLimit => battleTimeLimit;
    public override GameEventType GetEventType() => GameEventType.PVP;
    public override ItemData? ScoreItem => scoreItem;
    public override ItemData? GachaItem => gachaItem;
    public override List<BlessingData> StartingBlessings => blessings;
    public RegionData Region => region;
    public override IEnumerable<RegionData> Regions => [region];
    public EnergyConfig Energy => energyConfig;
    public AdsRefill? RefillAd => refillAd;
    public bool IsEnding => !IsCurrentGameplayRunning();
    public override bool IsGameplayRunning() => EventManager.GetInstance()?.IsGameplayActive(internalId) == true;
    public override bool TutoEventIsVisible() => false;
    protected override AdsEvent? OtherAd => refillAd;
    public GameEventType EventType => GetEventType();
    public long RefreshOpponentsCd => refreshOpponentsCd;
    public PictureReference? CustomBackground => customEventMenuWidgetBackground;
    public ComponentReference? CustomMenuBackground => customMenuBackground;
    public PictureReference? CustomOpponentBackground => customOpponentBackground;
    public EventItemData? AddtionItemData => additionalItem;
}
