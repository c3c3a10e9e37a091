namespace TinAndThread;

/// <summary>The regions of one map, in order.</summary>
public sealed class RegionListData : DataAsset
{
    public List<RegionData> regionList = [];

    public List<RegionData> GetRegionList() => regionList;

    /// <summary>The number of a battle across the whole map, from 1; 0 when it is not on the map.</summary>
    public int GetBattleIndex(BattleData battle)
    {
        var before = 1;
        foreach (var battles in regionList.Select(region => region.GetBattleDatas()))
        {
            if (battles.IndexOf(battle) is >= 0 and var index) return before + index;
            before += battles.Count;
        }
        return 0;
    }

    /// <summary>The number of the battle's region, from 1; 0 when it is not on the map.</summary>
    public int GetRegionIndex(BattleData battle) => regionList.FindIndex(region => region.GetPosition(battle) > 0) + 1;
}

public sealed record RegionListDataAssetReference(string id) : AssetReference(id);
