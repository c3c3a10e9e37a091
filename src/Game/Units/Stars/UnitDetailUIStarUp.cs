namespace TinAndThread;

/// <summary>What the unit screen shows when a unit gains a star.</summary>
public partial class UnitDetailUIStarUp : Component;

public sealed record UnitDetailUIStarUpReference(string id) : ComponentReference<UnitDetailUIStarUp>(id);
