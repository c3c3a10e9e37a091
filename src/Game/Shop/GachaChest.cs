namespace TinAndThread;

/// <summary>The chest that a gacha opens.</summary>
public partial class GachaChest : Component;

public sealed record GachaChestReference(string id) : ComponentReference<GachaChest>(id);
