namespace TinAndThread;

public sealed class CastleFloorData : DataAsset
{
    public string floorName = "";
    public CastleFloorAssetReference? prefabFloorRef;

    /// <summary>The layout of the cells.</summary>
    public string mapString = "";
    public List<Loot> lootEndChest = [];

    /// <summary>By <see cref="CastleBattleType"/>.</summary>
    public CastleBattleData[] variousCastleBattles = [];

    public string GetFloorName() => floorName;
    public CastleFloorAssetReference? GetPrefabFloor() => prefabFloorRef;
    public void SetMapString(string map) => mapString = map;
    public CastleBattleData[] GetCastleBattleData() => variousCastleBattles;
    public CastleBattleData GetCastleBattleData(CastleBattleType type) => variousCastleBattles[(int)type];
    public List<Loot> GetLootsOfBattle(CastleBattleType type) => GetCastleBattleData(type).GetBattleLoots();

    protected override void OnLoaded() => TextKeys.Complete(this, ref floorName);
}
