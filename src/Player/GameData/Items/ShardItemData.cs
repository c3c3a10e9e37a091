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

    /// <summary>The face on a snippet of cloth.</summary>
    protected virtual PictureReference PictureOf(PlayableUnitData unit) => new($"frames/patch-{unit.rarity.ToString().ToLowerInvariant()}/{unit.Look}");

    /// <summary>All shards are explained alike.</summary>
    protected virtual void NameAfter(PlayableUnitData unit)
    {
        if (descriptionLoca == "") descriptionLoca = "SHARD_DESC";
    }

    /// <summary>The player's shards are found by the unit's number.</summary>
    protected override void OnLoaded()
    {
        if (playableUnitDataV2 is { } unit)
        {
            playableUnitDataId = unit.internalId;
            iconRef ??= PictureOf(unit);
            NameAfter(unit);
        }
        base.OnLoaded();
    }
}

/// <summary>A whole unit.</summary>
public sealed class UnitItemData() : ShardItemData(ItemType.UNIT)
{
    protected override PictureReference PictureOf(PlayableUnitData unit) => unit.Medallion;
    protected override void NameAfter(PlayableUnitData unit) => TextKeys.Complete(unit, ref nameLoca, ref descriptionLoca);
}
