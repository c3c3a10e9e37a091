namespace TinAndThread;

/// <summary>The look of a unit, in battles and in menus.</summary>
public partial class UnitVisualConfig : Component;

public sealed record UnitVisualConfigAssetReference(string id) : ComponentReference<UnitVisualConfig>(id);
