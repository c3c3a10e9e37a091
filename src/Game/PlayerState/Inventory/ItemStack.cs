using Newtonsoft.Json;

namespace TinAndThread;

/// <summary>How many of an item the player holds.</summary>
public sealed partial class ItemStack
{
    public int itemId = -1;
    public long quantity;

    /// <summary>With everything gained since.</summary>
    public long total;

    /// <summary>What the screens show; it waits for the reward animations.</summary>
    [JsonIgnore] public long visualQuantity;

    /// <summary>The item's record, once the game data is there.</summary>
    [JsonIgnore] public ItemData? ItemData { get; set; }
}
