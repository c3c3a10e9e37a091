namespace TinAndThread;

public enum CastleType { NORMAL, EVENT }

/// <summary>A castle to run through: what it gives, how strong its enemies are, and its floors.</summary>
public sealed class CastleData : RegistryDataObject, IBoostConfig
{
    public enum CastleMissionTag { NONE, WEEKLY, EVENT_TYPE1, EVENT_TYPE2 }

    public string castleName = "";
    public string castleSheetName = "";

    /// <summary>The potion that heals the player's units.</summary>
    public ItemData? regenUnitsItemData;

    /// <summary>The period of the free potion; 0 is none.</summary>
    public int freeRegenTimer;
    public CastleMissionTag missionTag;
    public CastleType castleType;
    public ItemData? scoreResourceItem;
    public ItemData? shopResourceItem;

    /// <summary>The section of the shop that sells for the castle's coin.</summary>
    public ShopSectionData? gachaCoins;

    /// <summary>How many columns ahead the map hints at, and shows fully.</summary>
    public int playerPreviewRange = 2;
    public int playerViewRange = 1;
    public CastlePowerCoefficient powerCoefficients = new();
    public MetaLootGroupData? mercenariesList;
    public List<Loot> chestLoots = [];
    public List<BlessingData> startingBlessingList = [];

    /// <summary>The blessings that battles can give.</summary>
    public List<BlessingData> blessingList = [];
    public BlessingRateOnBattleData[] blessingRateRules = [];
    public CastleBattleTypeFlag battlesGivingBlessings;
    public List<CastleFloorData> floorDatas = [];

    public BattleModeEnum battleMode => BattleModeEnum.CASTLE;
    public int PlayerPreviewRange => playerPreviewRange;
    public int PlayerViewRange => playerViewRange;
    public string GetSheetName() => castleSheetName;
    public string GetCastleName() => castleName;
    public ItemData? GetRegenItemData() => regenUnitsItemData;
    public int GetFreeRegenTimer() => freeRegenTimer;
    public CastleMissionTag GetMissionTag() => missionTag;
    public CastleType GetCastleType() => castleType;
    public CastlePowerCoefficient GetCastlePowerCoefficient() => powerCoefficients;
    public MetaLootGroupData? GetMercenaryLootGroup() => mercenariesList;
    public EventItemData? GetGachaCoin() => shopResourceItem as EventItemData;
    public EventItemData? GetScoreCoin() => scoreResourceItem as EventItemData;

    /// <summary>Those of the schedule, then the castle's own.</summary>
    public List<BlessingData> GetStartingBlessings(int eventId) =>
        [.. ScheduledBlessingsManager.GetActiveScheduledBlessingsAsData(BattleModeEnum.CASTLE, eventId), .. startingBlessingList];

    IEnumerable<BlessingData> BlessingsOf(UnitData unit, int teamId) => GetStartingBlessings(-1).Where(blessing => blessing.IsBoostedByBlessing(unit, teamId, battleMode));

    public bool IsUnitBoosted(UnitData unit, int teamId) => BlessingsOf(unit, teamId).Any();

    public void GetStartingBoost(UnitData unitData, Dictionary<string, BoostData> boostDatas, int teamId)
    {
        foreach (var blessing in BlessingsOf(unitData, teamId)) blessing.GetBoostOfBlessing(boostDatas, teamId, battleMode, null);
    }

    public int GetFloorCount() => floorDatas.Count;

    /// <summary>The floor, or the last one beyond the end.</summary>
    public CastleFloorData GetFloorData(int index) => floorDatas[Math.Min(index, floorDatas.Count - 1)];
    public string GetFloorName(int index) => GetFloorData(index).GetFloorName();

    /// <summary>In the player's language. It may say which floor it is.</summary>
    public string GetFloorTitle(int index) => TextProvider.GetText(GetFloorName(index), $"{index + 1}");
    public CastleBattleData GetCastleBattleData(int floorId, CastleBattleType type) => GetFloorData(floorId).GetCastleBattleData(type);
    public List<Loot> GetLootsOfBattle(int index, CastleBattleType type) => GetFloorData(index).GetLootsOfBattle(type);

    /// <summary>Nobody needs one after the last fight.</summary>
    public bool GivesBlessings(int floor, CastleBattleType type) =>
        battlesGivingBlessings.HasFlag((CastleBattleTypeFlag)(1 << (int)type)) && (type != CastleBattleType.Boss || floor + 1 < GetFloorCount());

    protected override void OnLoaded() => TextKeys.Complete(this, ref castleName);
}
