namespace TinAndThread;

/// <summary>A video of the content.</summary>
public sealed class VideoRef
{
    public AssetReference? clipref;
    VideoClip? clip;

    /// <summary>Without a reference there is nothing to wait for.</summary>
    public bool IsLoaded() => clipref is null || clip is not null;

    public void Load()
    {
        if (IsLoaded()) return;
        try
        {
            clip = VideoClip.Find(World.Current.Content, clipref!.id);
            if (clip is null) Log.Error($"There is no video {clipref}.");
        }
        catch (InvalidDataException fault)
        {
            Log.Error($"The video {clipref} cannot be read: {fault.Message}");
        }
        // An empty film is over at once, so that nobody waits for it.
        clip ??= new VideoClip([]);
    }

    public void Release() => clip = null;
    public VideoClip? GetVideoClip() => clip;
}
