namespace TinAndThread;

/// <summary>A sound that is loaded before it is played.</summary>
public class MenuSoundRef : BaseSound
{
    public AssetReference? clipref;

    AssetLoad<SoundClip>? load;

    /// <summary>None until it is loaded.</summary>
    public SoundClip? Clip => load?.Result;

    public void Load()
    {
        if (clipref is not null) load ??= World.Current.Assets.Load<SoundClip>(clipref.id);
    }

    public void Release()
    {
        load?.Release();
        load = null;
    }
}
