namespace TinAndThread;

public sealed partial class GameDataManager
{
    readonly GameDataDictionary<PlayableUnitData> unitDataDict = new();
    readonly GameDataDictionary<ItemData> itemDataDict = new();
    readonly GameDataDictionary<ShopData> shopDataDict = new();
    readonly GameDataDictionary<MinigameData> minigameDict = new();
    readonly GameDataDictionary<MissionListData> missionListDict = new();
    readonly GameDataDictionary<BattleData> battleListDict = new();
    readonly GameDataDictionary<DailyLoginData> dailyLoginDict = new();
    readonly GameDataDictionary<LeaderboardData> leaderboardListDict = new();

    RegistryPlayableUnitData registryPlayableUnitData = new();
    RegistryItemData registryItemData = new();
    RegistryShopData registryShopData = new();
    RegistryShopSectionData registryShopSectionData = new();
    readonly RegistryMinigameData registryMinigameData = new();
    readonly RegistryMissionListData registryMissionListData = new();
    readonly RegistryBattleData registryBattleData = new();
    readonly RegistryRegionData registryRegionData = new();
    readonly RegistryCastleData registryCastleData = new();
    readonly RegistryBlessingData registryBlessingData = new();
    readonly RegistryProfilePictureData registryProfilePicture = new();
    readonly RegistryDailyLoginData registryDailyLoginData = new();
    readonly RegistryGameModeConfigData registryGameModeConfig = new();
    readonly RegistryEventData registryEventData = new();
    readonly RegistryLeaderboardData registryLeaderboardData = new();
    readonly RegistryIapRewardData registryIapRewardData = new();
    readonly RegistryAdsEvent registryAds = new();

    public RegistryPlayableUnitData GetRegistryPlayableUnitData() => registryPlayableUnitData;
    public RegistryItemData GetRegistryItemData() => registryItemData;
    public RegistryShopData GetRegistryShopData() => registryShopData;
    public RegistryShopSectionData GetRegistryShopSectionData() => registryShopSectionData;
    public RegistryMinigameData GetRegistryMinigameData() => registryMinigameData;
    public RegistryMissionListData GetRegistryMissionListData() => registryMissionListData;
    public RegistryBattleData GetRegistryBattleData() => registryBattleData;
    public RegistryRegionData GetRegistryRegionData() => registryRegionData;
    public RegistryCastleData GetRegistryCastleData() => registryCastleData;
    public RegistryBlessingData GetRegistryBlessingData() => registryBlessingData;
    public RegistryProfilePictureData ProfilePictureRegistry => registryProfilePicture;
    public RegistryGameModeConfigData GetRegistryGameModeConfig() => registryGameModeConfig;
    public RegistryEventData GetRegistryEventData() => registryEventData;
    public RegistryLeaderboardData GetRegistryLeaderboardData() => registryLeaderboardData;
    public RegistryIapRewardData GetRegistryIapTriggerData() => registryIapRewardData;
    public RegistryAdsEvent AdsRegistry => registryAds;
    public IReadOnlyList<LetterData> Letters { get; private set; } = [];

    /// <summary>These replace a registry; what was already looked up by number stays.</summary>
    public void SetRegistryPlayableUnitData(RegistryPlayableUnitData registry) => registryPlayableUnitData = registry;
    public void SetRegistryItemData(RegistryItemData registry) => registryItemData = registry;
    public void SetRegistryShopData(RegistryShopData registry) => registryShopData = registry;
    public void SetShopSectionRegistry(RegistryShopSectionData registry) => registryShopSectionData = registry;

    public IReadOnlyDictionary<int, PlayableUnitData> GetPlayableUnitDataList() => unitDataDict.GetData(registryPlayableUnitData);
    public IReadOnlyDictionary<int, ItemData> GetItemDataList() => itemDataDict.GetData(registryItemData);
    public IReadOnlyDictionary<int, ShopData> GetShopDataList() => shopDataDict.GetData(registryShopData);
    public IReadOnlyDictionary<int, MinigameData> GetMinigameDataList() => minigameDict.GetData(registryMinigameData);
    public IReadOnlyDictionary<int, MissionListData> GetMissionListDataList() => missionListDict.GetData(registryMissionListData);
    public IReadOnlyDictionary<int, BattleData> GetBattleDataList() => battleListDict.GetData(registryBattleData);
    public IReadOnlyDictionary<int, DailyLoginData> GetDailyLoginList() => dailyLoginDict.GetData(registryDailyLoginData);
    public IReadOnlyDictionary<int, LeaderboardData> GetLeaderboardDataList() => leaderboardListDict.GetData(registryLeaderboardData);

    public int GetCurrentDataVersion() => registryPlayableUnitData.version;
    public RegionListData? GetRegionList(BattleModeEnum mode) => registryGameModeConfig.GetGameModeConfigData(mode)?.regionListData;
    public IReadOnlyList<ShopSectionData> GetShopSectionDatas() => [.. registryShopSectionData.Records];

    public ItemData? GetItemData(int id)
    {
        if (GetItemDataList().TryGetValue(id, out var item)) return item;
        Log.Warning($"Item missing {id}");
        return null;
    }

    public ItemData? GetCurrencyItemData(CurrencyEnum currencyEnum) => CurrencyItem(ItemType.CURRENCY, currencyEnum);
    public ItemData? GetMaxCurrencyItemData(CurrencyEnum currencyEnum) => CurrencyItem(ItemType.MAX_CURRENCY, currencyEnum);

    ItemData? CurrencyItem(ItemType type, CurrencyEnum currency) =>
        GetItemDataList().Values.FirstOrDefault(item => item.itemType == type && item is CurrencyItemData money && money.currencyType == currency);

    internal void FillRegistries(RecordSet records)
    {
        Fill(registryPlayableUnitData);
        Fill(registryItemData);
        Fill(registryShopData);
        Fill(registryShopSectionData);
        Fill(registryMinigameData);
        Fill(registryMissionListData);
        Fill(registryBattleData);
        Fill(registryRegionData);
        Fill(registryCastleData);
        Fill(registryBlessingData);
        Fill(registryProfilePicture);
        Fill(registryDailyLoginData);
        Fill(registryGameModeConfig);
        Fill(registryEventData);
        Fill(registryLeaderboardData);
        Fill(registryIapRewardData);
        Fill(registryAds);
        Letters = [.. records.All<LetterData>()];
        foreach (var region in registryRegionData.Records) region.FindBattles(registryBattleData);
        BattleData[] story = [.. GetRegionList(BattleModeEnum.NORMAL)?.regionList.SelectMany(region => region.battleDatasV2 ?? []).OfType<BattleData>() ?? []];
        foreach (var battle in registryRegionData.Records.SelectMany(region => region.Climb(story)).ToArray()) registryBattleData.Add(battle);

        void Fill<T>(Registry<T> registry) where T : RegistryDataObject
        {
            registry.version = version;
            foreach (var record in records.All<T>()) registry.Add(record);
        }
    }
}
