using BattleLib;

namespace TinAndThread;

/// <summary>A battle with a team ready to fight it, to try it out.</summary>
public sealed class PreConfiguredBattleData : DataAsset
{
    public BattleData battleData = null!;
    public ComponentReference? hudPrefab;
    public ComponentReference? playerCameraPrefab;
    public List<PlayableUnitConfig> units = [];
    public List<BlessingData> blessingAllyDatas = [];
    public List<BlessingData> blessingEnnemyDatas = [];
    public bool useRandomSeed;
    public int fixedRandomSeed;
    public int maxUnitPerTeam = GameConstants.maxUnitsPerTeam;
    public List<LineTypeTarget> lineTypePerSlot = [.. GameConstants.lineTypePerSlot];
}
