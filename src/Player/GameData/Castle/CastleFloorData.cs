namespace TinAndThread;

public sealed class CastleFloorData : DataAsset
{
    public string floorName = "";
    public CastleFloorAssetReference? prefabFloorRef;

    /// <summary>
    /// Maps to draw from, "|" between them: rooms are letters, columns words. S is the start, b a fight, e a gang, B the lord, c a chest, f a fire, a a circle, K the floor's chest.
    /// </summary>
    public string mapString = "";
    public List<Loot> lootEndChest = [];

    /// <summary>By <see cref="CastleBattleType"/>.</summary>
    public CastleBattleData[] variousCastleBattles = [];

    public IReadOnlyList<CastleCellType[][]> Maps =>
        [.. mapString.Split('|').Select(static map => map.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static column => column.Select(Room).ToArray()).ToArray())];

    public string GetFloorName() => floorName;
    public CastleFloorAssetReference? GetPrefabFloor() => prefabFloorRef;
    public void SetMapString(string map) => mapString = map;
    public CastleBattleData[] GetCastleBattleData() => variousCastleBattles;

    /// <summary>A floor without gangs or a lord has its usual fights there.</summary>
    public CastleBattleData GetCastleBattleData(CastleBattleType type) => variousCastleBattles.Take((int)type + 1).LastOrDefault(static battle => battle.units is not null) ?? new();
    public List<Loot> GetLootsOfBattle(CastleBattleType type) => GetCastleBattleData(type).GetBattleLoots();

    internal static CastleCellType Room(char letter) => letter switch
    {
        'S' => CastleCellType.START_NODE,
        'b' => CastleCellType.STANDARD_BATTLE,
        'e' => CastleCellType.ELITE_BATTLE,
        'B' => CastleCellType.BOSS_BATTLE,
        'c' => CastleCellType.CHEST,
        'f' => CastleCellType.CAMP_FIRE,
        'a' => CastleCellType.ALCHEMIC_CIRCLE,
        'K' => CastleCellType.FLOOR_END_CHEST,
        _ => CastleCellType.EMPTY,
    };

    protected override void OnLoaded() => TextKeys.Complete(this, ref floorName);
}
