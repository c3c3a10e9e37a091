namespace TinAndThread;

/// <summary>A map of battles.</summary>
public abstract partial class BaseMapUi : Component
{
    /// <summary>The region that is shown.</summary>
    public virtual RegionData? CurrentRegionData => null;
}
