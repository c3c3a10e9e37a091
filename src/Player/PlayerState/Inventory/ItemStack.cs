using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>How many of an item the player holds.</summary>
public sealed class ItemStack
{
    public int itemId = -1;
    public long quantity;

    /// <summary>With everything gained since.</summary>
    public long total;

    /// <summary>What the screens show.</summary>
    [JsonIgnore] public long visualQuantity;

    /// <summary>The item's record, once the game data is there.</summary>
    [JsonIgnore] public ItemData? ItemData { get; set; }

    /// <summary>False for an item that the game does not know.</summary>
    public bool Load()
    {
        ItemData = GameDataManager.Current?.GetItemData(itemId);
        visualQuantity = quantity;
        if (ItemData is null) Log.Warning($"Stack load failed {itemId}");
        return ItemData is not null;
    }
}
