namespace TinAndThread;

public enum CastleBattleType { Standard, Elite, Boss }

[Flags]
public enum CastleBattleTypeFlag { Standard = 1, Elite = 2, Boss = 4 }

/// <summary>One kind of battle on a castle floor.</summary>
public sealed class CastleBattleData
{
    /// <summary>Where the enemies come from.</summary>
    public MetaLootGroupData? units;
    public List<Loot> lootBattle = [];
    public SceneReference? battleSceneRef;
    public MusicConfigAssetReference? music;

    public SceneReference? GetBattleSceneRef() => battleSceneRef;
    public MusicConfigAssetReference? GetMusic() => music;
    public MetaLootGroupData? GetUnits() => units;
    public MetaLootGroupData? GetUnitMetaLootGroup() => units;
    public List<Loot> GetBattleLoots() => lootBattle;
}
