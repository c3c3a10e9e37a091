namespace TinAndThread;

/// <summary>A video of the content.</summary>
public sealed class VideoRef
{
    public AssetReference? clipref;
}
