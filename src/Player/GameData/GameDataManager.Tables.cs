using Newtonsoft.Json;

namespace TinAndThread;

public sealed partial class GameDataManager
{
    readonly Dictionary<JsonGameDataType, JsonGameData> jsonGameDatas = [];

    /// <summary>Reads the tables. Called once after loading.</summary>
    public void Init()
    {
        InitJsonGameData<UnitLevelingCostData>(JsonGameDataType.UNIT_LEVELING_COST, unitLevelingCostJson);
        InitJsonGameData<UnitUpgradingCostData>(JsonGameDataType.UNIT_UPGRADING_COST, unitUpgradingCostJson);
        InitJsonGameData<IdleModeLootData>(JsonGameDataType.IDLE_MODE, idleModeJson);
        InitJsonGameData<PlayerLevelData>(JsonGameDataType.PLAYER_LEVEL, playerLevelJson);
    }

    public void InitJsonGameData<T>(JsonGameDataType dataType, TextAsset data) where T : JsonGameData
    {
        if (jsonGameDatas.ContainsKey(dataType)) return;
        var settings = new JsonSerializerSettings { NullValueHandling = NullValueHandling.Ignore };
        jsonGameDatas[dataType] = Content.Named(data.Name, () => JsonConvert.DeserializeObject<T>(data.Text, settings) ?? throw new JsonReaderException("it is empty"));
    }

    public T? GetJsonGameData<T>(JsonGameDataType dataType) where T : JsonGameData => jsonGameDatas.GetValueOrDefault(dataType) as T;
}
