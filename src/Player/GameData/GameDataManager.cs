using SkiaSharp;

namespace TinAndThread;

/// <summary>
/// All that the game is made of. Its fields are the lists and single records that content names;
/// its registries hold every record of their kind. Read-only once loaded.
/// </summary>
public sealed partial class GameDataManager : DataExporter
{
    /// <summary>The battle whose first win unlocks a feature.</summary>
    public sealed class LockedFeature
    {
        public enum Feature { FACTION_TOWER, EVENT_MINING, EVENT_SPECIAL, GUILD, CRUSH_MACHINE, LINKED_LVL, MISSIONS, MINIGAMES, SHOOTER, CASTLE, MIRROR, PVP_ARENA, MAGIC_BEAN }

        public int battleId = -1;
        public BattleData? battle;
        public Feature type;

        /// <summary>The home page names what opens next.</summary>
        public string nameLoca = "";

        /// <summary>What it promises on the evening on which it opens, and its picture. Smaller things open without a word.</summary>
        public string promiseLoca = "";
        public PictureReference? picture;

        public int BattleId => battle?.internalId ?? battleId;
        public Feature Type => type;
    }

    static readonly GameLocal<GameDataManager?> current = new(() => null);

    /// <summary>The data of the running game; none before it is loaded.</summary>
    public static GameDataManager? Current
    {
        get => World.IsRunning ? current.Value : null;
        set => current.Value = value;
    }

    public GuildIconLibrary guildIcons = new();
    public LinkedLvlData linkedLvlData = new();
    public ConversionCosts conversionCosts = new();
    public PromoPopupList shopPopups = new();
    public VipData vipData = new();
    public LocalSchedulerConfig schedule = new();

    /// <summary>The steps of the first run, and the tutorials after it.</summary>
    public TutoStepListData ftueStepListData = new();
    public TutorialSequenceListData tutorialSequenceListData = new();
    public PostBattleEventListData postBattleEventData = new();

    /// <summary>Pages of the web: more about the story, and where players rate the game. Without one nothing leads out of the game.</summary>
    public string endStoryUrl = "", storeUrl = "";
    public string textLocalizeUnlockMinigame = "";
    public string textLocalizeCompletedMinigame = "";
    public MinigameOrder minigameOrder = new();
    public AttributionBattleTracker[] attributionBattleTrackers = [];
    public ShopData? shopDataHomepageShortcut;
    public List<MenuShopData> shopMenuList = [];

    /// <summary>Where missions that ask for a unit lead.</summary>
    public MenuShopData? missionGetUnitShopToOpen;
    public TabShopData? missionGetUnitTabToOpen;
    public ItemData? noAdsUnlockItem;
    public ShopData? noAdsShopData;
    public List<ClassData> classDatas = [];
    public List<TraitData> traitDatas = [];
    public List<RarityData> rarityDatas = [];

    /// <summary>The level shown for units that the player doesn't own: the highest, or this one.</summary>
    public bool displayMaxLevel;
    public int lockedUnitDisplayLevel = 1;
    public BattleConfigData defaultBattleConfig = null!;
    public ItemData? speedUpUnlockItem;
    public ShopData? speedUpUnlockShopData;
    public PromoPopupData? speedUpUnlockPromoData;

    /// <summary>For a revive, and for the loot of a battle once more.</summary>
    public AdsConfig reviveAds = new();

    /// <summary>How often an evening; without one as often as the player likes.</summary>
    public ShopData? reviveOffer, doubleLootOffer;
    public BlessingData? blessingForRevive;
    public int castleId = 1;

    /// <summary>Minutes until one energy is back; 0 when none comes back.</summary>
    public int energyRefillTime;
    public EventItemData? castleItem;
    public TextAsset unitLevelingCostJson = null!;
    public TextAsset unitUpgradingCostJson = null!;
    public TextAsset idleModeJson = null!;
    public TextAsset playerLevelJson = null!;
    public IdleBattleConfigData idleBattleConfig = new();
    public string idleAdsPlacementId = "";
    public MediatedAdsConfig idleMediatedAdsPlacementId = new();
    public EventDifficultySettings eventDifficultySettings = new();
    public List<LockedFeature> features = [];
    public List<ProfilePictureData> botAllowedProfilePictures = [];

    /// <summary>By <see cref="Rarity"/>.</summary>
    public SKColor[] rarityHaloColors = new SKColor[Enum.GetValues<Rarity>().Length];

    /// <summary>Until an inbox message expires.</summary>
    public int hourAutoExpire = 1;

    /// <summary>How many lines the guild chat keeps.</summary>
    public int numberMessageMinToDisplay = 10;

    /// <summary>The texts that came with the data.</summary>
    public LocaSettings Loca { get; set; } = new();
    public GuildIconLibrary GuildIcons => guildIcons;
    public LinkedLvlData LinkedLvlData => linkedLvlData;
    public ConversionCosts ConversionCosts => conversionCosts;
    public PromoPopupList ShopPopups => shopPopups;
    public TutoStepListData FtueStepListData => ftueStepListData;
    public TutorialSequenceListData TutorialSequenceListData => tutorialSequenceListData;
    public PostBattleEventListData PostBattleEventData => postBattleEventData;
    public MinigameOrder MinigameOrder => minigameOrder;
    public VipData VipData => vipData;
    public IdleBattleConfigData IdleBattleConfig => idleBattleConfig;
    public string IdleAdsPlacementId => AdsManager.Choose(idleAdsPlacementId, idleMediatedAdsPlacementId.GetIdForCurrentPlatform());
    public string IdleAdsTrackingName => AdsManager.Choose(idleAdsPlacementId, idleMediatedAdsPlacementId.trackingName);
    public int HourAutoExpire => hourAutoExpire;
    public EventDifficultySettings EventDifficultySettings => eventDifficultySettings;
    public List<ProfilePictureData> BotAllowedProfilePictures => botAllowedProfilePictures;
    public SKColor[] RarityHaloColors => rarityHaloColors;
    public MenuShopData? MissionGetUnitShopToOpen => missionGetUnitShopToOpen;
    public string GetUnlockMinigameText() => textLocalizeUnlockMinigame;
    public string GetCompleteMinigameText() => textLocalizeCompletedMinigame;
    public int GetCastleId() => castleId;
    public EventItemData? GetCastleItem() => castleItem;
    public AttributionBattleTracker[] GetAttributionBattleTrackers() => attributionBattleTrackers;
    public ShopData? GetShopDataShortcut() => shopDataHomepageShortcut;
    public List<MenuShopData> GetShopMenuList() => shopMenuList;
    public BattleConfigData GetDefaultBattleConfigData() => defaultBattleConfig;
    public ItemData? GetSpeedUpUnlockItem() => speedUpUnlockItem;
    public ShopData? GetSpeedUpShopData() => speedUpUnlockShopData;
    public PromoPopupData? GetSpeedUpPromoData() => speedUpUnlockPromoData;
    public ItemData? GetNoAdsUnlockItem() => noAdsUnlockItem;
    public ShopData? GetNoAdsShopData() => noAdsShopData;
    public AdsConfig GetReviveAdsConfig() => reviveAds;
    public BlessingData? GetBlessingForRevive() => blessingForRevive;
    public int GetLockedUnitDisplayLevel() => displayMaxLevel ? GameConstants.maxUnitLevel : lockedUnitDisplayLevel;
    public int GetUnlockId(LockedFeature.Feature type) => features.Find(feature => feature.type == type)?.BattleId ?? -1;

    /// <summary>What no battle locks is open from the start.</summary>
    public bool IsOpen(LockedFeature.Feature type) => GetUnlockId(type) is var battle && (battle == -1 || UserInfo.Get()?.GetBattleHistoryManager().IsBattleFinished(battle) == true);

    /// <summary>Where the shop opens for missions that ask for a unit.</summary>
    public MenuShopData.ForceSection MissionGetUnitGetForceSection()
    {
        var tab = missionGetUnitTabToOpen is null ? -1 : missionGetUnitShopToOpen?.tabs.IndexOf(missionGetUnitTabToOpen) ?? -1;
        return tab == -1 ? new() : new(tab, 0);
    }
}
