namespace TinAndThread;

/// <summary>The view of a region on a map.</summary>
public partial class UiRegion : Component;

public sealed record UIRegionAssetReference(string id) : ComponentReference<UiRegion>(id);
