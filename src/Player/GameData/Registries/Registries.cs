namespace TinAndThread;

public sealed class RegistryPlayableUnitData : Registry<PlayableUnitData>;
public sealed class RegistryItemData : Registry<ItemData>;
public sealed class RegistryBattleData : Registry<BattleData>;
public sealed class RegistryBlessingData : Registry<BlessingData>;
public sealed class RegistryRegionData : Registry<RegionData>;
public sealed class RegistryProfilePictureData : Registry<ProfilePictureData>;
public sealed class RegistryDailyLoginData : Registry<DailyLoginData>;
public sealed class RegistryMinigameData : Registry<MinigameData>;
public sealed class RegistryLeaderboardData : Registry<LeaderboardData>;
public sealed class RegistryAdsEvent : Registry<AdsEvent>;
public sealed class RegistryMissionListData : Registry<MissionListData>;
public sealed class RegistryShopData : Registry<ShopData>;
public sealed class RegistryShopSectionData : Registry<ShopSectionData>;
public sealed class RegistryIapRewardData : Registry<IapRewardData>;

public sealed class RegistryGameModeConfigData : Registry<GameModeConfigData>
{
    public GameModeConfigData? GetGameModeConfigData(BattleModeEnum battleModeEnum) => Records.FirstOrDefault(config => config.modeEnum == battleModeEnum);
}

public sealed class RegistryEventData : Registry<EventData>
{
    public EventData? GetDataWithSchedulerId(int schedulerId) => Records.FirstOrDefault(data => data.schedulerId == schedulerId);

    /// <summary>The event that the battle belongs to; none for those that are always open. Castles make their battles themselves.</summary>
    public EventData? GetEventOf(BattleData battle) => battle.regionDataId < 1 ? null : GetPlayed(data => data.Regions.Any(region => region.internalId == battle.regionDataId));

    /// <summary>Of several events that share something the one that the player is in, and of those the one that he entered last.</summary>
    public EventData? GetPlayed(Predicate<EventData> shares)
    {
        var history = UserInfo.Get()?.GetEventHistoryManager();
        return Records.Where(data => shares(data)).MaxBy(data => (history?.EventIsRunning(data) == true, data.internalId == history?.currentEventId));
    }
}

public sealed class RegistryCastleData : Registry<CastleData>
{
    public CastleData? GetCastleDataWithSheetName(string sheetName) => Records.FirstOrDefault(castle => castle.castleSheetName == sheetName);
}
