namespace TinAndThread;

/// <summary>The view of a castle floor.</summary>
public partial class CastleFloorView : Component;

public sealed record CastleFloorAssetReference(string id) : ComponentReference<CastleFloorView>(id);
