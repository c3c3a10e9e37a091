namespace TinAndThread;

/// <summary>Pieces of a unit: enough of them raise its star, or make it.</summary>
public class ShardItemData : ItemData
{
    public PlayableUnitData? playableUnitDataV2;
    public int playableUnitDataId = -1;

    public ShardItemData() : this(ItemType.SHARD) { }
    protected ShardItemData(ItemType type) : base(type) => fx = true;

    public override Rarity Rarity => GetPlayableUnitData()?.rarity ?? TinAndThread.Rarity.COMMON;

    public PlayableUnitData? GetPlayableUnitData()
    {
        if (playableUnitDataV2 is null && playableUnitDataId > 0)
            playableUnitDataV2 = GameDataManager.Current?.GetPlayableUnitDataList().GetValueOrDefault(playableUnitDataId);
        return playableUnitDataV2;
    }

    /// <summary>The player's shards are found by the unit's number.</summary>
    protected override void OnLoaded()
    {
        base.OnLoaded();
        if (playableUnitDataV2 is null) return;
        playableUnitDataId = playableUnitDataV2.internalId;
        iconRef ??= new($"ui/icon-shard-{playableUnitDataV2.rarity.ToString().ToLowerInvariant()}");
    }
}

/// <summary>A whole unit.</summary>
public sealed class UnitItemData() : ShardItemData(ItemType.UNIT);
