namespace TinAndThread;

/// <summary>What the unit screen shows when a unit gains a level.</summary>
public partial class UnitLevelupFx : Component;

public sealed record UnitLevelupFxAssetReference(string id) : ComponentReference<UnitLevelupFx>(id);
