namespace TinAndThread;

/// <summary>The view of a castle floor.</summary>
public partial class CastleFloorView : Component;
